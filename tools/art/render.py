"""Draws SVG files into PNG pictures with the same library the game uses, to look at them."""
import ctypes as c

cairo = c.CDLL("libcairo.so.2")
rsvg = c.CDLL("librsvg-2.so.2")
for library, names in ((cairo, ("cairo_image_surface_create", "cairo_create")), (rsvg, ("rsvg_handle_new_from_data",))):
    for name in names:
        getattr(library, name).restype = c.c_void_p


class Box(c.Structure):
    _fields_ = [(n, c.c_double) for n in ("x", "y", "width", "height")]


class Sheet:
    def __init__(self, width, height, color=(0.08, 0.35, 0.31)):
        self.surface = c.c_void_p(cairo.cairo_image_surface_create(0, int(width), int(height)))
        self.context = c.c_void_p(cairo.cairo_create(self.surface))
        cairo.cairo_set_source_rgb(self.context, *map(c.c_double, color))
        cairo.cairo_paint(self.context)

    def draw(self, svg, x, y, width, height):
        data = svg.encode()
        error = c.c_void_p()
        handle = rsvg.rsvg_handle_new_from_data(data, c.c_size_t(len(data)), c.byref(error))
        if not handle:
            raise ValueError("not an SVG: " + svg[:80])
        box = Box(x, y, width, height)
        if not rsvg.rsvg_handle_render_document(c.c_void_p(handle), self.context, c.byref(box), c.byref(error)):
            raise ValueError("can't be drawn: " + svg[:80])
        rsvg.g_object_unref(c.c_void_p(handle))

    def save(self, path):
        cairo.cairo_surface_write_to_png(self.surface, str(path).encode())
