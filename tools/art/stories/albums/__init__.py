"""One module per album, named after it; its PICTURES are the six cards in the order of the story."""
import importlib
import pkgutil

ALBUMS = {
    module.name: importlib.import_module(f"{__name__}.{module.name}").PICTURES
    for module in pkgutil.iter_modules(__path__)
}
