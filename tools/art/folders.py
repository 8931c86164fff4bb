"""Where the generators find what they work from."""
import pathlib

ROOT = pathlib.Path(__file__).resolve().parents[2]


def package(name):
    """The folder of an npm package of package.json."""
    folder = ROOT / "node_modules" / name
    if not folder.is_dir():
        raise RuntimeError(f"The package {name} is not installed: run tools/setup.")
    return folder


def below(folder, files):
    """The same files, with a folder before their names."""
    return {f"{folder}/{name}": content for name, content in files.items()}
