"""The court of the sea: its sailors, its mermaids and its captains."""
from stories.paint import *

from .bust import BOB, FRINGE, FUR, HEAD, LOOSE_HAIR, MOUSTACHE, NECK, ROBE, SHOULDERS, WHISKERS, features
from .card import sign, spokes

SKIN, BLUE, BRASS, SUNNY, SEA = "#F8CFA8", "#14305C", "#E3A83C", "#F8C13A", "#1E8A74"
TRICORN = "M26 152C54 178 82 160 120 160S186 178 214 152C212 190 164 204 120 198 76 204 28 190 26 152Z"


def face(rank, skin=SKIN):
    return path(HEAD, skin) + features(rank, "#17304F", "#D23B3B")


def coat(color, neck=NECK, skin=SKIN):
    return path(ROBE, color) + path(neck, skin)


def tricorn(suit, color):
    return path("M76 172C78 116 162 116 164 172Z", darker(color, 0.3)) + line(TRICORN, GOLD, 5, fill=color) + sign(suit, 120, 178, 0.24, WHITE)


def sailor():
    hair = path(BOB, "#6B4428")
    collar = path("M100 274L120 300 96 320 62 290ZM140 274L120 300 144 320 178 290Z", WHITE)
    return (
        hair + coat(BLUE) + collar + face("J") + path("M62 166Q120 126 178 166L166 186H74Z", WHITE) + box(72, 178, 96, 18, BLUE, 5)
        + oval(120, 143, 12, 10, "#4F9BD0")
    )


def cabin_boy():
    shirt = path(ROBE, WHITE) + line("M52 300Q120 270 188 300M38 324Q120 294 202 324", RED, 11)
    scarf = path("M70 204C66 146 174 146 170 204Q120 180 70 204ZM164 184L200 170 194 190 210 208 168 204Z", RED)
    dots = path("".join(ring(x, y, 4.5) for x, y in ((86, 186), (104, 176), (122, 169), (139, 176), (156, 187))), WHITE)
    patch = line("M82 232L156 192", BLUE, 4) + oval(103, 218, 14, 13, BLUE)
    return shirt + path(NECK, SKIN) + face("J") + patch + scarf + dots + line(ring(79, 244, 6), GOLD, 4)


def fisher_boy():
    hat = path("M46 218C46 198 62 186 78 182 74 122 166 122 162 182 178 186 194 198 194 218Q120 172 46 218Z", SUNNY)
    hat += (
        path("M46 218Q120 156 194 218Q120 184 46 218Z", "#E08E1E")
        + line("M120 140V172M98 148Q94 160 94 176M142 148Q146 160 146 176", "#E08E1E", 3)
    )
    clasps = path("M84 274L120 300 156 274 168 284 120 322 72 284Z", RED) + path(ring(120, 326, 6), WHITE)
    return coat(SUNNY) + clasps + path("M76 200H164V232H76Z", "#B5622B") + face("J") + hat


def diver():
    plate = (
        path("M46 296Q120 236 194 296L180 318Q120 296 60 318Z", darker(BRASS, 0.35))
        + path("".join(ring(120 + 22 * i, 296 + abs(i) ** 2 * 1.2, 5) for i in range(-2, 3)), "#FFE7A0")
    )
    helmet = (
        box(40, 194, 160, 36, darker(BRASS, 0.35), 12) + box(104, 116, 32, 36, darker(BRASS, 0.35), 8) + oval(120, 210, 70, 72, BRASS)
        + path("M64 190C72 160 92 146 112 144 92 156 80 170 74 194Z", "#FFE7A0")
    )
    window = (
        oval(120, 220, 50, 50, darker(BRASS, 0.45)) + oval(120, 220, 40, 40, SKIN) + features("J", "#17304F", RED)
        + line("M94 206L112 188", WHITE, 6, 0.8)
    )
    return path(ROBE, SEA) + plate + helmet + window


def pirate_queen():
    hair = path("M70 200H170C184 236 172 250 190 296 160 304 150 290 146 270H94C90 290 80 304 50 296 68 250 56 236 70 200Z", "#1C2440")
    feather = path("M150 166C166 124 190 108 222 112 214 146 190 168 158 176Z", WHITE)
    return (
        hair + coat(BLUE, SHOULDERS) + face("Q") + feather + tricorn("S", BLUE)
        + path(ring(77, 248, 8) + ring(163, 248, 8) + ring(120, 304, 8), GOLD)
    )


def mermaid():
    shell = (
        path("".join(leaf(120, 182, 64 - abs(a) / 4, a, 0.3) for a in range(-60, 61, 30)), "#FFC9D2")
        + line(spokes(120, 182, 12, 44, 1) + "M108 174l-24-16M132 174l24-16", "#E88CA0", 2.5)
    )
    pearls = path("".join(ring(120 + 16 * i, 178 + 1.6 * i * i, 7) for i in range(-2, 3)), WHITE)
    return path(LOOSE_HAIR, "#E2532F") + coat("#E5566E", SHOULDERS) + face("Q") + path(FRINGE, "#E2532F") + shell + pearls


def coral_queen():
    branches = "M120 180V120M120 164L102 146V126M120 156L138 140V124M84 184L74 138M79 164L58 152M78 154L90 138M156 184L166 138M161 164L182 152M162 154L150 138"
    buns = path(ring(64, 222, 25) + ring(176, 222, 25), "#F2B632") + line(ring(64, 222, 12) + ring(176, 222, 12), "#D98A1E", 4)
    cap = path("M74 226C66 156 174 156 166 226 160 202 146 190 120 190S80 202 74 226Z", "#F2B632")
    necklace = path("".join(ring(120 + 14 * i, 306 - 1.6 * i * i, 6) for i in range(-3, 4)), "#E8483A")
    return buns + coat("#F08A3C", SHOULDERS) + face("Q") + cap + line(branches, "#E8483A", 9) + necklace


def sea_queen():
    hair, pale = "#2F8F5E", "#C4E8D4"
    strands = "".join(
        tube((120 + side * 34, 190), (120 + side * (74 + 8 * i), 220 + 14 * i), (120 + side * (50 + 14 * i), 300 + 6 * i), 34, 10)
        for side in (-1, 1)
        for i in range(3)
    )
    fins = path("M82 206L40 184 54 208 36 222 54 234 46 254 84 240ZM158 206L200 184 186 208 204 222 186 234 194 254 156 240Z", "#49B8A4")
    fringe = "M74 224C66 152 174 152 166 224 158 196 138 186 96 184 88 196 80 206 74 224Z"
    crown = (
        path("M84 180L78 142 98 158 104 126 120 150 136 126 142 158 162 142 156 180Q120 164 84 180Z", "#7FD9E8")
        + path(ring(78, 139, 6) + ring(104, 122, 6) + ring(136, 122, 6) + ring(162, 139, 6), WHITE)
    )
    return path(strands, hair) + coat(SEA, SHOULDERS, pale) + fins + face("Q", pale) + path(fringe, hair) + crown


def captain():
    beard = path("M78 228Q96 240 120 236 144 240 162 228C166 274 144 304 120 318 96 304 74 274 78 228Z", "#F1F1EA")
    cap = (
        path("M52 160Q120 112 188 160L168 184H72Z", WHITE) + box(72, 172, 96, 16, BLUE, 3) + path("M70 186H170Q120 218 70 186Z", "#0C1E3C")
        + path(ring(120, 158, 11), GOLD)
    )
    buttons = path(ring(60, 314, 7) + ring(180, 314, 7), GOLD)
    return path(WHISKERS, "#F1F1EA") + path(ROBE, BLUE) + buttons + face("K") + beard + line("M112 264q8 5 16 0", "#17304F", 3.2) + cap


def pirate_king():
    hair = "#8A3A1E"
    beard = (
        path("M76 226Q96 242 120 238 144 242 164 226 176 262 150 292 146 318 136 304 132 318 120 330 108 318 104 304 94 318 90 292 64 262 76 226Z", hair)
        + path(MOUSTACHE, lighter(hair, 0.25))
    )
    return (
        path("M68 190H172Q186 240 176 276H64Q54 240 68 190Z", hair) + path(ROBE, "#C8262C")
        + path("M46 300L84 280 104 340H70ZM194 300L156 280 136 340H170Z", GOLD) + face("K") + beard + tricorn("H", "#C8262C")
    )


def neptune():
    hair = "#F0A43A"
    waves = "M66 190H174C192 220 170 236 186 262 192 282 170 290 170 290H70S48 282 54 262C70 236 48 220 66 190Z"
    beard = "M76 226Q96 242 120 238 144 242 164 226 178 258 156 276 170 300 144 308 140 336 120 336 100 336 96 308 70 300 84 276 62 258 76 226Z"
    trident = line("M200 340V122M182 134V154Q182 172 200 172T218 154V134", "#E8483A", 8)
    crown = (
        path("M72 192L58 128 86 154 94 112 120 144 146 112 154 154 182 128 168 192Q120 176 72 192Z", "#E8483A")
        + path(ring(94, 172, 5) + ring(120, 168, 7) + ring(146, 172, 5), WHITE)
    )
    return trident + path(waves, hair) + path(ROBE, "#F6CF9A") + face("K") + path(beard, hair) + path(MOUSTACHE, lighter(hair, 0.4)) + crown


def viking():
    hair = "#A9793F"
    horns = path("M78 176C40 176 28 146 40 112 48 136 60 146 86 148ZM162 176C200 176 212 146 200 112 192 136 180 146 154 148Z", "#F4E6C4")
    helmet = path("M68 200C66 122 174 122 172 200Q120 180 68 200Z", "#9FB2C4") + line("M120 142V186M70 194Q120 174 170 194", "#5F7488", 9)
    beard = (
        path("M76 226Q96 242 120 238 144 242 164 226C172 262 152 280 148 290V326L136 336 126 326V296H114V326L104 336 92 326V290C88 280 68 262 76 226Z", hair)
        + line("M92 300H114M126 300H148", SEA, 7)
    )
    return (
        path("M70 190H170Q180 240 172 268H68Q60 240 70 190Z", hair) + path(ROBE, SEA) + path(FUR, "#6B5038") + face("K") + beard
        + path(MOUSTACHE, lighter(hair, 0.3)) + horns + helmet
    )


CREW = {
    "JS": sailor(), "JH": cabin_boy(), "JD": fisher_boy(), "JC": diver(),
    "QS": pirate_queen(), "QH": mermaid(), "QD": coral_queen(), "QC": sea_queen(),
    "KS": captain(), "KH": pirate_king(), "KD": neptune(), "KC": viking(),
}  # fmt: skip
