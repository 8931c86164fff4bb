"""What sets each journey apart. Things are emblems by name, or drawn in scenery.py."""
from typing import NamedTuple


class World(NamedTuple):
    id: int
    name: str
    token: str  # the sign on its keys and badges
    sky: tuple  # four colours, from the top down
    overlay: str  # bars and locked levels
    dark: str
    rim: str
    lock: str
    pale: str  # texts and signs on the overlay colour
    ground: tuple  # the top of a ledge, and its body
    ledges: tuple  # what stands on each: the large thing, and a small one
    drifters: tuple  # what floats beside the path


WORLDS = (
    World(0, "world_voyage", "plane", ("#2F74D0", "#4595E4", "#6DB6F0", "#A9D8F5"), "#1E4A96", "#153570", "#A5D2FA", "#3C7FD9", "#DCEEFF",
          ("#74C96A", "#B9825A"),
          (("statue-of-liberty", "deciduous-tree"), ("tokyo-tower", "deciduous-tree"), ("castle", "evergreen-tree"),
           ("ferris-wheel", "circus-tent"), ("moai", "palm-tree"), ("japanese-castle", "evergreen-tree")),
          ("airplane", "parachute", "kite", "small-airplane", "dove")),
    World(2, "deep_dive", "fish", ("#2CB4D6", "#1C9BCB", "#146FB0", "#0E4785"), "#0C3F73", "#082C55", "#6FC3EC", "#2B86C5", "#BFE6FA",
          ("#1A70B4", "#0F5596"),
          (("coral", "weed"), ("weed", "crab"), ("anchor", "weed"), ("weed", "spiral-shell"), ("coral", "lobster"), ("amphora", "weed")),
          ("octopus", "tropical-fish", "blowfish", "dolphin", "jellyfish")),
    World(3, "polar_expedition", "penguin", ("#16284F", "#1C4A70", "#2F7C96", "#74B9CC"), "#173659", "#0E2340", "#9FE3EE", "#3591B0", "#D6F6FB",
          ("#F4FBFF", "#9CCFE8"),
          (("penguin", "penguin"), ("igloo", "evergreen-tree"), ("snowman-without-snow", "sled"), ("seal", "ice"),
           ("evergreen-tree", "penguin"), ("deer", "evergreen-tree")),
          ("snowflake", "spouting-whale", "snowflake", "crescent-moon", "helicopter")),
    World(4, "ancient_odyssey", "harp", ("#6E2C4E", "#A04449", "#C4633F", "#D98A4A"), "#5A2330", "#3F1724", "#F0B688", "#B85A3C", "#FCE2C8",
          ("#F6D9A0", "#8A3D33"),
          (("classical-building", "amphora"), ("pyramid", "palm-tree"), ("amphora", "herb"), ("camel", "palm-tree"),
           ("column", "owl"), ("trident-emblem", "amphora")),
          ("scroll", "eagle", "coin", "sailboat", "olive")),
    World(5, "tropical_trip", "leaf", ("#2FC0B4", "#1DA89A", "#138A78", "#0C6A58"), "#0A5145", "#063A32", "#84E3C4", "#1F9E7C", "#CFF7E6",
          ("#F9E5AC", "#D9B46C"),
          (("palm-tree", "hibiscus"), ("hut", "palm-tree"), ("flamingo", "herb"), ("palm-tree", "pineapple"),
           ("umbrella-on-ground", "tropical-drink"), ("palm-tree", "monkey")),
          ("parrot", "butterfly", "sailboat", "turtle", "hibiscus")),
    World(7, "space_exploration", "rocket", ("#120F33", "#221856", "#39237A", "#5A2F92"), "#241C5E", "#130F38", "#9C8FF5", "#5A4CCB", "#DAD4FF",
          ("#B9B2DE", "#6D62A8"),
          (("telescope", "gem-stone"), ("satellite-antenna", "rock"), ("robot", "triangular-flag"), ("alien-monster", "gem-stone"),
           ("flying-saucer", "rock"), ("triangular-flag", "rock")),
          ("ringed-planet", "rocket", "satellite", "comet", "globe-showing-americas")),
)
