"""Makes the game's assets: python3 tools/art/make.py FOLDER. The build calls it.

A generator is a module or package beside this file with a function `make()`, which returns {path below the assets:
text or bytes}. It runs again only when a module that it imported or a file or folder that it read has changed.
"""
import hashlib
import importlib
import json
import multiprocessing
import os
import pathlib
import re
import sys
import traceback

sys.dont_write_bytecode = True
from folders import ROOT

HERE = pathlib.Path(__file__).resolve().parent
MADE = ".made.json"  # for each generator, what it read and what it wrote


def generators():
    sources = {file.stem: file for file in HERE.glob("*.py")} | {file.parent.name: file for file in HERE.glob("*/__init__.py")}
    return sorted(name for name, file in sources.items() if re.search(r"^def make\(\)", file.read_text(), re.M))


def fingerprint(name):
    path = ROOT / name
    if path.is_dir():
        return hashlib.sha1(repr(sorted(set(os.listdir(path)) - {"__pycache__"})).encode()).hexdigest()
    return hashlib.sha1(path.read_bytes()).hexdigest() if path.exists() else ""


def as_inputs(paths):
    """The paths that belong to the project. The lock file stands for all files of the packages."""
    names = set()
    for path in map(pathlib.Path, map(os.path.abspath, paths)):
        # Every import lists this folder, and a new neighbour is no reason to run again.
        if path.is_relative_to(ROOT) and path != HERE and "__pycache__" not in path.parts:
            name = path.relative_to(ROOT)
            names.add("package-lock.json" if name.parts[0] == "node_modules" else name.as_posix())
    return names


def run(name, folder):
    """Runs one generator, in a process of its own. Returns its record, or None when it failed."""
    read = {__file__}

    def watch(event, arguments):
        if event in ("open", "os.listdir", "os.scandir") and isinstance(arguments[0], (str, os.PathLike)):
            read.add(os.fspath(arguments[0]))

    sys.addaudithook(watch)
    try:
        files = importlib.import_module(name).make()
    except (Exception, SystemExit):
        print(f"The generator {name} failed:\n{traceback.format_exc()}", file=sys.stderr, flush=True)
        return None
    modules = {getattr(module, "__file__", None) for module in sys.modules.values()} - {None}
    inputs = {name: fingerprint(name) for name in as_inputs(read | modules)}
    for path, content in files.items():
        file, data = folder / path, content.encode() if isinstance(content, str) else content
        if not file.exists() or file.read_bytes() != data:
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_bytes(data)
    return {"inputs": inputs, "files": sorted(files)}


def files_in(folder):
    start = len(str(folder)) + 1
    return {f"{place}/{name}"[start:] for place, _, names in os.walk(folder) for name in names} - {MADE}


def main(folder):
    if (folder / MADE).exists():
        made = json.loads((folder / MADE).read_text() or "{}")
    elif files_in(folder):
        sys.exit(f"{folder} holds files of somebody else, which would be removed.")
    else:
        made = {}
    present, names = files_in(folder), generators()

    def is_fresh(record):
        return present.issuperset(record["files"]) and all(fingerprint(n) == known for n, known in record["inputs"].items())

    made = {name: record for name, record in made.items() if name in names and is_fresh(record)}
    due = [name for name in names if name not in made]
    folder.mkdir(parents=True, exist_ok=True)
    if due:
        (folder / MADE).write_text(json.dumps(made))  # a run that is interrupted leaves them due
        with multiprocessing.get_context("fork").Pool(maxtasksperchild=1) as pool:
            records = pool.starmap(run, [(name, folder) for name in due], chunksize=1)
        made |= {name: record for name, record in zip(due, records) if record}

    makers = {}
    for name, record in made.items():
        for path in record["files"]:
            if makers.setdefault(path, name) != name:
                sys.exit(f"{path} is made twice: by {makers[path]} and by {name}.")
    (folder / MADE).write_text(json.dumps(made))
    if len(made) < len(names):
        sys.exit(1)
    for path in present - makers.keys():
        (folder / path).unlink()
        if not any((folder / path).parent.iterdir()):
            os.removedirs((folder / path).parent)


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    main(pathlib.Path(sys.argv[1]).resolve())
