"""The sign that each journey puts on its keys and badges: strokes in a square of 24, like the line icons."""
import icons

OWN = {
    "fish": '<path d="M7 12c2-3.8 5-5.8 8.4-5.8S21 8.8 22.4 12c-1.4 3.2-3.6 5.8-7 5.8S9 15.8 7 12l-5 4.6c1-3 1-6.2 0-9.2z"/>'
    '<path fill="none" d="M17.8 10.8h.01M13.6 9.6q-1.4 2.4 0 4.8"/>',
    "penguin": '<path d="M7.4 10.5C5 12 3.4 14.4 3 17l3.5-1.5M16.6 10.5C19 12 20.6 14.4 21 17l-3.5-1.5"/>'
    '<path d="M12 2C9 2 7.5 4.2 7.5 7v3C6.6 12 6.3 14 6.3 16c0 3.4 2.4 5 5.7 5s5.7-1.6 5.7-5c0-2-.3-4-1.2-6V7C16.5 4.2 15 2 12 2z"/>'
    '<path d="M10.2 6.6h.01M13.8 6.6h.01M11 9.3l1 1 1-1zM7 22h3.4M13.6 22H17"/>',
    "harp": '<path fill="none" stroke-width="1.2" d="M9.6 6.5v10M12 6.5v10M14.4 6.5v10"/>'
    '<path fill="none" d="M4 3c2-1.6 4 .4 3.4 3S4 10.5 4.6 14M20 3c-2-1.6-4 .4-3.4 3s3.4 4.5 2.8 8M7.4 6h9.2M8 22h8"/>'
    '<path d="M4.6 14c2 1.6 4.4 2.3 7.4 2.3s5.4-.7 7.4-2.3c-.6 3.8-3.4 6-7.4 6s-6.8-2.2-7.4-6z"/>',
}


def token(name, size, stroke, fill="none"):
    """Round the origin."""
    strokes = OWN.get(name) or icons.drawing(name)
    head = f'<g transform="scale({size / 24:.3f}) translate(-12 -12)" stroke-linecap="round" stroke-linejoin="round"'
    # The fill lies below all strokes, so that no shape covers the lines of another.
    return f'{head}><g fill="{fill}">{strokes}</g><g fill="none" stroke="{stroke}" stroke-width="1.9">{strokes}</g></g>'.replace("currentColor", stroke)
