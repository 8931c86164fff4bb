"""The icons of bars and windows: white line icons that the game tints."""
ICONS = """
activity archive-restore arrow-down arrow-down-up arrow-left arrow-right arrow-up award badge-check ban bell book-open
calendar calendar-check calendar-days chart-column check chevron-down chevron-left chevron-right chevron-up chevrons-right
circle-check circle-help circle-play circle-plus circle-x clock cloud-off coins crown dices download eye eye-off fast-forward
flag flame gift globe grip-horizontal hand hash heart history hourglass house image images info languages layers layout-grid
lightbulb list lock lock-open log-out mail map map-pin maximize medal menu message-circle minimize minus moon move
palette party-popper pause pencil play plus puzzle refresh-cw repeat rocket rotate-ccw rotate-cw route save search settings
share-2 shield shuffle skip-forward sliders-horizontal smartphone sparkles square square-check star sun target thumbs-down
thumbs-up timer trash-2 trending-up triangle-alert trophy undo-2 user users video volume-2 volume-x wand-sparkles wifi-off x
zap zoom-in zoom-out
""".split()


def make(sources):
    """Answers the files of the icons."""
    head = (
        '<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="#fff"'
        ' stroke-width="2" stroke-linecap="round" stroke-linejoin="round">'
    )
    return {f"icons/{name}.svg": head + (sources / f"{name}.txt").read_text().strip() + "</svg>\n" for name in ICONS}
