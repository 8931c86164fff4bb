"""The court on a grid: left halves up to the middle column. Spaces separate the rows, and a dot is an empty cell.

x robe, c cloth, g gold, h hair, s skin, e eye, m mouth, w white, l leaf, t steel
"""

PIXEL_COURT = {
    "JS": ".......g ......gg .....ttt ...ttttt ..tttttt ..tttttt ..ttssst ..tsesst ..tsesst ..tsssst ..ttssmm ..tttsss ..tttttt .xxttttt xxxxxxtt xxgxxxxx",
    "JH": ".......g ......gg ....xxxx ...xxxxx ..xxxxxx ..gggggg ..hhssss ..hsesss ..hsesss ..hsssss ...sssmm ....ssss ..xxwwss .xxxxwww xxgxxxxg xxgxxxxx",
    "JD": ".xxx.... xxxxxx.c xx.xxxcc gg.xxxcc gg.xxccc ..gggggg ...sssss ...sesss ...sesss ...sssss ...sssmm ....ssss ..gggggg .gxgxgxg xxcxxcxx xxcxxxcx",
    "JC": ".......x ......xx .....xxx ....xxxx ...xxxxx ..xxxxhh ..xxhhss ..xsesss ..xsesss ..xsssss ..xxssmm ...xxsss ..cccccc .xccccgg xxxxcccg xxxxxxcc",
    "QS": ".......g .......g ...g..gg ...ggggx ..hhhhhh ..hhhhhh ..hhhhhh ..hsesss c.hsesss c.hsssss cchsssmm cchhssss ccccxsss .cccxxss .cxxxxxg .xxxxxxx",
    "QH": "...g...g ...gg.gg ...ggggx ...ggggg ..hhhhhh .hhhhsss .hhsssss .hhsesss .hhsesss .hhsssss .hhsssmm hhhhssss hhxxxsss hxxxxgss xxxxxxgg xxxxxxxx",
    "QD": "......hh .....hhh .....hhh ...g..gg ...ggggx ...hhhhh ..hhssss ..hsesss ...sesss ..gsssss ..gsssmm ....ssss ..xxxsss .xxcgsss xxccxggx xxcxxxxx",
    "QC": "........ ...l.l.l ..lglglg ..lllhlh ..hhhhhh .hhhhhss .hhhssss .hhsesss hhhsesss hh.sssss hh.sssmm gg..ssss hhxxwwss hhxxxwww hhxxxxxx ggxxxxxx",
    "KS": ".g..g..g .gg.gg.g .ggggggg ..ggxggx ..gggggg ..hsssss ..hsesss .hhsesss .hhsssss .hhhhhhh .hhhhhmm ..hhhhhh wwwxhhhh wwwwxxhh xxwwwxxh xxxwwxxx",
    "KH": "......gg ...xxxgg ..xxxxxx ..gggggg ..wsssss .wwwwsss .wwsesss .wwsesss ..wsswww ..wwwwmm ..wwwwww .xxwwwww xxggwwww xxxggwww xxxxggxw xxxxxggg",
    "KD": ".......g ......gg ...wwwgg ..wwwwwx .wwccccc .wcccwww ..wwwwww ...sesss ...sesss .h.sssss .hhhhhhs ..hhsssm ...gxshh .xxggxsh xxxxggxx xxcxxggx",
    "KC": "...g...g ..ggg.gg ...g...g ..gggggg ..gxggxg .hhsssss .hhsesss hhhsesss hhhhssss hhhhhhhh hhhhhhmm hhhhhhhh .hhhhhhh xxhhhhhh xxxxhhhh xxcxxxhh",
}
# Whole figures, as on a sampler.
STITCHED_COURT = {
    "JS": ".......g ......gg .....ttt ....tttt ....tses ....tsss ...ttttt ..xxxxgx .xxxxxgx .xt.xxgx .s..gggg ....xxxx ....tttt ....tt.. ...ttt..",
    "JH": ".......g ......gg ....xxxx ....hsss ....hses .....sss ......ww ...xxxxg ..xxxxxx ..x.xxxg ..s.gggg ....llll ....lll. .....ll. ....hhh.",
    "JD": "...xxx.. ..xx.xxx ..g..xcx ....gggg .....ses .....sss ...g.g.g ...ggggg ..xcxcxc ..x.cxcx ..s.xcxc ....cccc ....xxx. ....ccc. ...ggg..",
    "JC": ".......x ......xx .....xxx ...xxxxx ....hses ....hsss ......gg ...xxxgx ..xxxgxx ..x.gxxx ..s.hhhh ....xxxx ....ccc. ....ccc. ....hhh.",
    "QS": ".......g .....g.g .....ggg ....hhhh ..x.hses ..xxhsss ..xxxhss ...xxxxg ...xxxxx ..s..ggg ....xxxx ....xcxx ...xxcxx ..xxxcxx .xxxxcxx",
    "QH": ".....g.g .....ggg ....hhhh ....hses ....hsss ...hh.ss ....xxxg ...x.xxx ..s..ggg ....xxxw ...xxxww ..xxxwwl .xxxxwww .xxxwwlw .ggggggg",
    "QD": "......hh .....ghg .....ggg ....hhhh ....hses ....gsss ......ss ....xxss ..xxxxxx ..s..ggg ..xxxxxx .xxcxxcx xxcxxcxx xcxxcxxc gggggggg",
    "QC": "........ .....g.g ....gggg ....hhhh ....hses ...h.sss ...h..ss ...hxxww ..xgxwww ..s.xggg ....xwww ...xxwww ...xxwxw ..xxxwww ..cccccc",
    "KS": "....g..g ....gg.g ....gggg ....hsss ....hses ....hhhh ...xxhhh ..xxxxhh .xx.ccch .xx.cccc .sx.gggg .xx.cccc .xx.cccc xxx.cc.. xxx.hh..",
    "KH": "....g.gg ....gggx ....gggg ....wsss ....wses ....wwss ...xxwww ..xxgxww .xxxgxxw .xxxgxxx .sxxgggg .xxxgxxx .xxxgxxg xxxxgxxx ggggghh.",
    "KD": ".......g .....wgg ....wwwg ...wwwww .....ses ....hhhs ......ss ...xxxxg ..xxxxgx .xxxxxgx .xx.gggg .s..xxgx ...xxxgx ...xxxgx ..gggg..",
    "KC": "....g..g ....gggg ....xxxx ...hhsss ...hhses ...hhhhh ...hhhhh ..xxhhhh .xxxxhhh .xxxxxhh .sxxgggg ..xxxxxx ..xxxxxx ...hhh.. ...hhh..",
}
