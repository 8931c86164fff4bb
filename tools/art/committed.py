"""What no build can make (deals, levels, settings) is copied from assets/, so the game finds everything in one folder."""
from folders import ROOT


def make():
    folder = ROOT / "assets"
    return {file.relative_to(folder).as_posix(): file.read_bytes() for file in folder.rglob("*") if file.is_file()}
