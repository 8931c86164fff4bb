"""The tables that the cards lie on, each in both orientations, and the records that name them."""
import json

from . import cloths, country, indoors, night, water, wilds
from .stage import LANDSCAPE, PORTRAIT, Stage

# fmt: off
# id: drawing, ground of the play mode's badge, its text, labels of the stats
TABLES = {
    600: (cloths.green_baize,    "#0F3D1C", "#FFD35C", "#C4EBC8"),
    601: (cloths.blue_weave,     "#10264A", "#FFD35C", "#BFD8F7"),
    602: (cloths.wine_rings,     "#3D0F1D", "#FFD35C", "#F5C6CE"),
    603: (wilds.pine_hills,      "#0F3338", "#FFE08A", "#BFE5DD"),
    604: (water.lagoon,          "#053E5C", "#FFE08A", "#BDF0F2"),
    605: (wilds.dunes,           "#241743", "#FFC47A", "#E3C8EE"),
    606: (night.aurora,          "#081A33", "#7DFFC9", "#A9D8E0"),
    607: (indoors.cafe,          "#2A1609", "#FFD9A0", "#F0D5B2"),
    608: (country.blossom,       "#1A2F63", "#FFCFDF", "#D5DDFA"),
    609: (night.lanterns,        "#0C1430", "#FFC15C", "#C5C6EA"),
    610: (country.lavender,      "#251C55", "#FFD9A0", "#D9CEF7"),
    611: (water.reef,            "#052850", "#FFD35C", "#B2E2F5"),
    612: (country.autumn,        "#35161C", "#FFC15C", "#F7D2B5"),
    613: (water.lighthouse,      "#111F36", "#FFE28A", "#BDD0E6"),
    614: (wilds.bamboo,          "#0C2C20", "#E4F29A", "#C6E5BE"),
    615: (night.skyline,         "#150F36", "#FFD98A", "#CFC4F2"),
    616: (country.balloons,      "#123A66", "#FFD35C", "#CDE6FA"),
    617: (country.snowfall,      "#15244A", "#FFE28A", "#CADBF5"),
    618: (wilds.savanna,         "#36121A", "#FFC65C", "#FAD0B0"),
    619: (water.lily_pond,       "#082C33", "#FFC9DC", "#B5E0D6"),
    620: (wilds.canyon,          "#12303F", "#FFC48A", "#C2E2E6"),
    621: (indoors.library,       "#1E1210", "#F2CE74", "#D9CFA8"),
    622: (night.fireflies,       "#061A1F", "#EEF58A", "#B0D6C4"),
    623: (country.vineyard,      "#2C1733", "#FFDB8A", "#EBCFDD"),
    624: (water.waterfall,       "#082F36", "#C9F5E4", "#B8E6DE"),
    625: (night.planets,         "#0D0A28", "#FFCF8A", "#C4BDF0"),
    626: (night.fireworks,       "#0B0D26", "#FFD35C", "#C4C6EE"),
    627: (night.golden_palace,   "#220C2E", "#FFD35C", "#F0D9A8"),
    628: (cloths.dark,           "#0E1B1E", "#E0B84C", "#8FA9AC"),
    629: (cloths.standard,       "#0B3A36", "#FFD35C", "#A9D6CC"),
}
# fmt: on
# Bare felt is stretched to the screen. All others keep their proportions, or moons would be eggs on a tall phone.
STRETCHED = {628, 629}


def make():
    files = {}
    for table, (draw, badge, badge_text, labels) in TABLES.items():
        portrait, landscape = f"backgrounds/{table}.svg", f"backgrounds/{table}_landscape.svg"
        for name, size in ((portrait, PORTRAIT), (landscape, LANDSCAPE)):
            stage = Stage(*size)
            files[f"art/{name}"] = stage.picture(draw(stage), table in STRETCHED)
        record = {
            "differentSpritesPerOrientation": table in STRETCHED,
            "portraitArt": portrait,
            "landscapeArt": landscape,
            "backgroundColor": "#FFFFFF",
            "playModeBadgeBackgroundColor": badge,
            "playModeBadgeForegroundColor": badge_text,
            "statsTextColor": labels,
        }
        files[f"BackgroundsPrefabs/BackgroundSetup{table}.json"] = json.dumps(record, indent=2) + "\n"
    return files
