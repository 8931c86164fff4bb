"""A jack, a queen and a king seen from the front, as outlines that each front paints in its own way."""
from stories.paint import line, path, ring

ROBE = "M22 340C26 292 70 278 120 278S214 292 218 340Z"
HEAD = ring(120, 220, 41, 49)
EYES = "M95 217q8 8 16 0M129 217q8 8 16 0"

# From back to front: (what it is, outline).
PARTS = {
    "J": [
        ("hair", "M68 206C68 160 172 160 172 206V246Q160 262 146 254H94Q80 262 68 246Z"),
        ("robe", ROBE),
        ("skin", "M104 258H136V284L120 300 104 284Z"),
        ("trim", "M100 274L120 300 96 316 76 284ZM140 274L120 300 144 316 164 284Z"),
        ("skin", HEAD),
        ("gold", "M140 168C140 136 168 118 206 118 202 150 180 172 140 168Z"),
        ("robe", "M62 186C52 146 150 132 176 172L170 192H72Z"),
        ("gold", "M70 184Q120 170 172 184V198Q120 186 70 198Z"),
    ],
    "Q": [
        ("hair", "M64 214C60 150 180 150 176 214 174 246 196 262 188 300H52C44 262 66 246 64 214Z"),
        ("robe", ROBE),
        ("skin", "M105 258H135V278L154 282Q146 320 120 326 94 320 86 282L105 278Z"),
        ("skin", HEAD),
        ("hair", "M76 220C72 184 96 168 120 170 116 196 98 212 76 220ZM164 220C168 184 144 168 120 170 124 196 142 212 164 220Z"),
        ("gold", "M84 176L74 130 100 150 120 118 140 150 166 130 156 176Q120 162 84 176Z"),
        ("gold", ring(77, 246, 8) + ring(163, 246, 8) + ring(120, 302, 9)),
        ("jewel", ring(120, 153, 7)),
    ],
    "K": [
        ("beard", "M70 190H170C182 220 180 246 166 262H74C60 246 58 220 70 190Z"),
        ("robe", ROBE),
        ("trim", "M48 296Q80 272 120 274T192 296L168 340H72Z"),
        ("skin", HEAD),
        ("beard", "M78 228Q96 240 120 236 144 240 162 228C166 274 144 304 120 318 96 304 74 274 78 228Z"),
        ("beard", "M120 236C106 230 98 246 86 248 98 260 114 254 120 246 126 254 142 260 154 248 142 246 134 230 120 236Z"),
        ("gold", "M74 190L64 132 88 154 98 124 120 148 142 124 152 154 176 132 166 190Z"),
        ("jewel", ring(120, 172, 8) + ring(92, 174, 5) + ring(148, 174, 5)),
    ],
}
MOUTHS = {"J": "M108 245q12 10 24 0", "Q": "M111 247q5-5 9-1 4-4 9 1-9 9-18 0Z", "K": "M112 264q8 5 16 0"}


def features(rank, ink, lips, width=4):
    is_queen = rank == "Q"
    mouth = line(MOUTHS[rank], lips if is_queen else ink, width * 0.8, fill=lips if is_queen else "none")
    return line(EYES, ink, width) + line("M121 222l-3 12h5", ink, width * 0.6, 0.55) + mouth


def painted(rank, colors, edge=None, width=4, parts=None):
    """`colors` has one for each kind of part."""
    shapes = parts or PARTS[rank]
    return "".join(line(d, edge, width, fill=colors[kind]) if edge else path(d, colors[kind]) for kind, d in shapes)
