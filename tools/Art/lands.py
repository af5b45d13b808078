"""The advanced lands as their offers show them: each with what lies on it in the village's layout, so that nobody buys what he won't get."""
import json
import re

from pen import ROOT

ART = ROOT / 'content/art'
SIZE = (560, 372)       # of each picture
CELL = 118              # how wide a cell is drawn; on the board it is 300


def picture(row, rows):
    """The land of a ROW of the table of blocks. ROWS are those of the objects, by id."""
    layout = {(cell['x'], cell['y']): cell for cell in json.loads((ROOT / 'content/maps/Base_Camp.json').read_text())['dataList']}
    cells = sorted(zip(row['area'][::2], row['area'][1::2]), key=lambda cell: -sum(cell))     # the far ones first
    (left, right), (far, near) = ((min(v), max(v)) for v in zip(*(on_screen(*cell) for cell in cells)))
    x0, y0 = (SIZE[0] - left - right) / 2, SIZE[1] - 52 - near

    grass, shore, things = [], [], []
    for x, y in cells:
        place = on_screen(x, y)
        middle = place[0] + x0, place[1] + y0
        grass.append(tile(f'grass_{"bright" if (x + y) % 2 else "dark"}', *middle))
        shore += [tile(f'shore_{side}', *middle) for side, beside in (('sw', (x - 1, y)), ('se', (x, y - 1))) if beside not in cells]
        if 'entity' in layout[x, y]:
            thing = rows[layout[x, y]['entity']]
            wide, deep = thing['area']
            place = on_screen(x + (wide - 1) / 2, y + (deep - 1) / 2)
            folder = f'MapObject_{thing["group"]}' + ('_large' if wide > 1 else '')
            things.append((place[1], use(f'{folder}/{thing["id"]}', place[0] + x0, place[1] + y0, CELL / 300)))
    lines = '\n'.join([shadow(cells, x0, y0)] + grass + shore + [line for _, line in sorted(things)])
    return f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {SIZE[0]} {SIZE[1]}">\n{lines}\n</svg>\n'


def on_screen(x, y):
    """Columns run to the upper right, rows to the upper left."""
    return (x - y) * CELL / 2, -(x + y) * CELL / 4


def shadow(cells, x0, y0):
    """Below the two near edges."""
    places = [on_screen(*cell) for cell in cells]
    (left, left_y), (right, right_y), (tip, tip_y) = min(places), max(places), max(places, key=lambda place: place[1])
    return (f'<path d="M{left + x0 - CELL / 2:.1f} {left_y + y0:.1f}v26L{tip + x0:.1f} {tip_y + y0 + CELL / 4 + 26:.1f}'
            f'L{right + x0 + CELL / 2:.1f} {right_y + y0 + 26:.1f}v-26z" fill="#3b2412" opacity=".13"/>')


def tile(name, x, y):
    """A cell's ground, or an edge of it; the middle of the cell is the 87th of 216 lines."""
    return use(f'Terrain/{name}', x, y, CELL / 300, (.5, 129 / 216))


def use(name, x, y, scale, pivot=None):
    """Another picture, standing with its pivot at this point."""
    head = (ART / f'{name}.svg').read_text().split('>', 1)[0]
    wide, high = (float(n) * scale for n in re.search(r'viewBox="(.+?)"', head)[1].split()[2:])
    right, up = pivot or (float(n) for n in re.search(r'data-pivot="(.+?)"', head)[1].split())
    return f'<use href="../{name}.svg" x="{x - right * wide:.1f}" y="{y - (1 - up) * high:.1f}" width="{wide:.1f}" height="{high:.1f}"/>'
