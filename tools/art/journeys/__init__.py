"""The art of the journeys: for each its design record, buttons, keys and scenery. Postcards are with the stories."""
import json

from folders import below

from . import buttons, scenery
from .worlds import WORLDS


def record(world):
    """What JourneyDesign reads."""
    colors = {name: int(getattr(world, name)[1:], 16) for name in ("overlay", "dark", "pale")}
    return json.dumps({"name": world.name, "ledges": len(world.ledges), "drifters": len(world.drifters)} | colors)


def make():
    files = below("art/journeys", buttons.shared())
    for world in WORLDS:
        files |= below(f"art/journeys/{world.name}", buttons.of(world) | scenery.of(world))
        files[f"JourneysDesigns/journey{world.id}DesignPrefab.json"] = record(world)
    return files
