"""The journeys' postcards, one module per journey: bronze, silver and gold. The place is the hero and Zid its visitor."""
import importlib
import pkgutil

POSTCARDS = {
    module.name: importlib.import_module(f"{__name__}.{module.name}").PICTURES
    for module in pkgutil.iter_modules(__path__)
}
