"""Drawing by hand in code: put down shapes back to front, the pen does outline, shading and file.

Units are sprite pixels, y points down, and (0, 0) is the middle of the ground that the thing covers. A paint is a colour of
content/art/palette.svg with the way it takes the light:

    wood    soft light from the upper left, a crisp shade below        wood.o  round: the shade is a crescent
    wood.h  upright cylinder: the shade lies on the right              wood.v  flat, light above, darker below
    wood.a  a side that looks to the light      wood.b  a side that looks away
    wood.l  wood.m  wood.s  wood.d  the plain tones: light, middle, shade, dark      #ffcc00  any colour
"""
import math
import re
from contextlib import contextmanager
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
INK = '#5b3a21'
OUTER, INNER = 8, 3.6      # widths of the line around everything and of those within

PALETTE = {}
for _id, _tone, _fill in re.findall(r'id="(\w+)-(\w+)"[^>]*fill="(#\w+)"', (ROOT / 'content/art/palette.svg').read_text()):
    PALETTE.setdefault(_id, {})[_tone] = _fill


def mix(a, b, part):
    """The colour between two, PART of the way from A to B."""
    ca, cb = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return '#' + ''.join(f'{round(x + (y - x) * part):02x}' for x, y in zip(ca, cb))


def tone(paint):
    """The plain colour of a paint."""
    if paint[0] == '#':
        return paint
    name, _, kind = paint.partition('.')
    c = PALETTE[name]
    return {'l': c['light'], 's': c['shade'], 'd': mix(c['shade'], '#3b1f14', .4)}.get(kind, c['middle'])


# Each kind of light: gradient element, and stops as (offset, tone).
LIGHT = {
    '': ('linear', 'x1=".3" y1="0" x2=".6" y2="1"', [(0, 'l'), (.55, 'm'), (.76, 'm'), (.78, 's')]),
    'o': ('radial', 'cx=".4" cy=".34" r=".66"', [(0, 'l'), (.5, 'm'), (.8, 'm'), (.83, 's')]),
    'h': ('linear', 'x1="0" y1="0" x2="1" y2="0"', [(0, 'm'), (.2, 'l'), (.45, 'm'), (.74, 'm'), (.76, 's')]),
    'v': ('linear', 'x1="0" y1="0" x2="0" y2="1"', [(0, 'l'), (1, 'm')]),
    'a': ('linear', 'x1="0" y1="0" x2=".3" y2="1"', [(0, 'l'), (.9, 'm')]),
    'b': ('linear', 'x1="0" y1="0" x2=".3" y2="1"', [(0, 'm'), (.9, 's')]),
}


# ---- paths: lists of (command, x, y, x, y, …), absolute, with M L Q C Z only

def parse(d):
    tokens = re.findall(r'-?(?:\d+\.?\d*|\.\d+)(?:e-\d+)?|[A-Za-z]', d)
    out, i, x, y, sx, sy, cmd, last = [], 0, 0, 0, 0, 0, '', None
    while i < len(tokens):
        if tokens[i].isalpha():
            cmd = tokens[i]
            i += 1
        up, rel = cmd.upper(), cmd.islower()
        n = {'M': 2, 'L': 2, 'H': 1, 'V': 1, 'Q': 4, 'T': 2, 'C': 6, 'S': 4, 'A': 7, 'Z': 0}[up]
        v = [float(t) for t in tokens[i:i + n]]
        i += n
        if up == 'Z':
            out.append(('Z',))
            x, y = sx, sy
            continue
        if up == 'H':
            v = [v[0] + (x if rel else 0), y]
        elif up == 'V':
            v = [x, v[0] + (y if rel else 0)]
        elif up == 'A':
            v[5:] = (v[5] + x, v[6] + y) if rel else v[5:]
            out += arc(x, y, *v)
            x, y, last = v[5], v[6], None
            continue
        elif rel:
            v = [c + (x, y)[k % 2] for k, c in enumerate(v)]
        if up in 'TS':     # the handle mirrors the last one
            v = [2 * x - last[0], 2 * y - last[1], *v] if last else [x, y, *v]
        last = v[-4:-2] if up in 'QTCS' else None
        x, y = v[-2:]
        if up == 'M':
            sx, sy, cmd = x, y, 'l' if rel else 'L'
        out.append(({'M': 'M', 'Q': 'Q', 'T': 'Q', 'C': 'C', 'S': 'C'}.get(up, 'L'), *v))
    return out


def arc(x1, y1, rx, ry, turn, large, sweep, x2, y2):
    """An elliptic arc as cubics."""
    f = math.radians(turn)
    c, s = math.cos(f), math.sin(f)
    dx, dy = (x1 - x2) / 2, (y1 - y2) / 2
    px, py = c * dx + s * dy, c * dy - s * dx
    k = math.hypot(px / rx, py / ry)
    if k > 1:
        rx, ry = rx * k, ry * k
    q = max(0, (rx * ry) ** 2 - (rx * py) ** 2 - (ry * px) ** 2) / ((rx * py) ** 2 + (ry * px) ** 2)
    q = math.sqrt(q) * (-1 if large == sweep else 1)
    qx, qy = q * rx * py / ry, -q * ry * px / rx
    cx, cy = c * qx - s * qy + (x1 + x2) / 2, s * qx + c * qy + (y1 + y2) / 2
    a = math.atan2((py - qy) / ry, (px - qx) / rx)
    b = math.atan2((-py - qy) / ry, (-px - qx) / rx) - a
    if sweep and b < 0:
        b += 2 * math.pi
    if not sweep and b > 0:
        b -= 2 * math.pi
    n = max(1, math.ceil(abs(b) / (math.pi / 2) - 1e-6))
    step = b / n
    t = 4 / 3 * math.tan(step / 4)
    out = []
    for j in range(n):
        u, w = a + j * step, a + (j + 1) * step
        pts = [(math.cos(u) - t * math.sin(u), math.sin(u) + t * math.cos(u)), (math.cos(w) + t * math.sin(w), math.sin(w) - t * math.cos(w)), (math.cos(w), math.sin(w))]
        out.append(('C', *(v for ex, ey in pts for v in (c * ex * rx - s * ey * ry + cx, s * ex * rx + c * ey * ry + cy))))
    return out


def smooth(points, closed=True, tension=1.0):
    """A soft curve through points "x,y x,y …"; a point with ! is a corner."""
    if isinstance(points, str):
        raw = points.split()
        corner = [p.endswith('!') for p in raw]
        pts = [tuple(float(c) for c in p.rstrip('!').split(',')) for p in raw]
    else:
        pts, corner = list(points), [False] * len(points)
    n = len(pts)

    def tangent(i):
        if corner[i] or not closed and i in (0, n - 1):
            return 0, 0
        (ax, ay), (x, y), (bx, by) = pts[i - 1], pts[i], pts[(i + 1) % n]
        k = tension / 6
        return (bx - ax) * k, (by - ay) * k
    out = [('M', *pts[0])]
    for i in range(n if closed else n - 1):
        j = (i + 1) % n
        (ax, ay), (bx, by), (px, py), (qx, qy) = tangent(i), tangent(j), pts[i], pts[j]
        out.append(('L', qx, qy) if corner[i] and corner[j] else ('C', px + ax, py + ay, qx - bx, qy - by, qx, qy))
    return out + ([('Z',)] if closed else [])


def oval_path(x, y, rx, ry):
    return [('M', x - rx, y), *arc(x - rx, y, rx, ry, 0, 0, 1, x + rx, y), *arc(x + rx, y, rx, ry, 0, 0, 1, x - rx, y), ('Z',)]


def ellipse(path, dx, dy):
    """The short form of what oval_path made, unless it has been turned."""
    if [p[0] for p in path] != ['M', 'C', 'C', 'C', 'C', 'Z']:
        return None
    (x, y), (_, top), (right, level), (_, low) = path[0][1:], path[1][-2:], path[2][-2:], path[3][-2:]
    if abs(level - y) > .01 or abs(top + low - 2 * y) > .01 or abs(path[1][1] - x) > .01 or abs(path[1][4] - top) > .01:
        return None
    rx, ry = abs(right - x) / 2, abs(low - top) / 2
    size = f'r="{number(rx)}"' if abs(rx - ry) < .05 else f'rx="{number(rx)}" ry="{number(ry)}"'
    return f'{"circle" if abs(rx - ry) < .05 else "ellipse"} cx="{number((x + right) / 2 + dx)}" cy="{number(y + dy)}" {size}'


def as_path(d):
    return parse(d) if isinstance(d, str) else d


def number(v, places=1):
    t = f'{v:.{places}f}'.rstrip('0').rstrip('.')
    return '0' if t in ('-0', '') else t.replace('0.', '.', 1) if t.startswith(('0.', '-0.')) else t


def write_path(path, dx, dy):
    """Path data, relative and short; rounding never adds up."""
    out, x, y, sx, sy = [], 0, 0, 0, 0
    for cmd, *v in path:
        if cmd == 'Z':
            out.append('z')
            x, y = sx, sy
            continue
        v = [round(c + (dx, dy)[k % 2], 1) for k, c in enumerate(v)]
        if cmd == 'M':
            out.append('M' + pack(v))
            sx, sy = v
        elif cmd == 'L' and v[1] == y:
            out.append('h' + number(v[0] - x))
        elif cmd == 'L' and v[0] == x:
            out.append('v' + number(v[1] - y))
        else:
            out.append(cmd.lower() + pack([c - (x, y)[k % 2] for k, c in enumerate(v)]))
        x, y = v[-2:]
    return ''.join(out)


def pack(values):
    text = ''
    for t in map(number, values):
        text += t if not text or t[0] == '-' else ' ' + t
    return text


# ---- one picture

class Picture:
    """What has been drawn: lists behind, within and before the outlined body."""

    def __init__(self):
        self.back, self.body, self.front = [], [], []
        self.into = self.body
        self.matrix = (1, 0, 0, 1, 0, 0)
        self.box = [1e9, 1e9, -1e9, -1e9]
        self.defs = {}
        self.clipped = False
        self.weight = 1.0       # of all lines
        self.only = None        # the part that is wanted, or all of them
        self.part = 'body'
        self.joints = {'body': (0, 0)}
        self.about = ''

    def grow(self, path, by):
        x = y = 0
        for cmd, *v in path:
            if cmd == 'Z':
                continue
            pts = [(x, y), *zip(v[::2], v[1::2])]
            for t in (1,) if cmd in 'ML' else (.15, .3, .5, .7, .85, 1):
                p = pts
                while len(p) > 1:
                    p = [(a + (c - a) * t, b + (d - b) * t) for (a, b), (c, d) in zip(p, p[1:])]
                b = self.box
                self.box = [min(b[0], p[0][0] - by), min(b[1], p[0][1] - by), max(b[2], p[0][0] + by), max(b[3], p[0][1] + by)]
            x, y = v[-2:]

    def paint(self, paint):
        if paint is None:
            return 'none'
        if paint[0] == '#':
            return paint
        name, _, kind = paint.partition('.')
        if kind not in LIGHT:
            return tone(paint)
        element, attributes, stops = LIGHT[kind]
        return self.gradient(f'{name}-{kind}', element, attributes, ''.join(f'<stop offset="{number(o, 2)}" stop-color="{tone(f"{name}.{t}")}"/>' for o, t in stops))

    def gradient(self, key, element, attributes, stops):
        if key not in self.defs:
            name = f'g{len(self.defs) + 1}'
            self.defs[key] = name, f'<{element}Gradient id="{name}"{attributes and " " + attributes}>{stops}</{element}Gradient>\n'
        return f'url(#{self.defs[key][0]})'

    def svg(self, x=0.0, y=0.0):
        x0, y0, x1, y1 = math.floor(self.box[0]), math.floor(self.box[1]), math.ceil(self.box[2]), math.ceil(self.box[3])
        self.clips = 0
        w, h = x1 - x0, y1 - y0
        pivot = f' data-pivot="{(x - x0) / w:.3f} {1 - (y - y0) / h:.3f}"'
        back, body, front = (self.write(part, -x0, -y0) for part in (self.back, self.body, self.front))
        defs = ''.join(xml for _, xml in self.defs.values())
        if body:
            defs += f'<g id="body">{body}</g>\n'
            pen = f'<use href="#body" stroke="{INK}" stroke-width="'
            body = f'{pen}{number(OUTER * self.weight)}"/>\n{pen}{number(INNER * self.weight)}"/>\n'
        return (f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {w} {h}"{self.about or pivot}>\n'
                f'<defs>{defs}</defs>\n<g stroke-linejoin="round" stroke-linecap="round">\n{back}{body}{front}</g>\n</svg>\n')

    def write(self, items, dx, dy):
        out = []
        for item in items:
            if item[0] == 'clip':
                _, path, paint, inner = item
                self.clips += 1
                c, d = f'c{self.clips}', write_path(path, dx, dy)
                out.append(f'<clipPath id="{c}"><path id="{c}p" d="{d}"/></clipPath><use href="#{c}p" fill="{self.paint(paint)}"/>'
                           f'<g clip-path="url(#{c})">{self.write(inner, dx, dy)}</g><use href="#{c}p" fill="none"/>')
            elif item[0] == 'group':
                out.append(f'<g {item[1]}>{self.write(item[2], dx, dy)}</g>')
            else:
                _, path, attributes = item
                element = ellipse(path, dx, dy) or f'path d="{write_path(path, dx, dy)}"'
                out.append(f'<{element}{attributes}/>')
        return '\n'.join(out) + '\n' if out else ''


now = Picture()


def start(cells=1, only=None):
    """
    A new picture of a thing CELLS wide. Whatever its size, it is drawn as if it stood on one cell of 300 × 150. ONLY leaves out all but one
    part of a figure that moves.
    """
    global now
    now = Picture()
    now.matrix = (cells, 0, 0, cells, 0, 0)
    now.weight = 1 + .38 * (cells - 1)
    now.only = only


def finish(square=False, joint=(0, 0), frame=None, density=None):
    """The file; SQUARE where a frame expects it, or cut to a FRAME (left, top, right, bottom). It hangs on JOINT."""
    if frame:
        now.box = list(frame)
        now.about = ' data-pivot="0.5 0.5"' + (f' data-density="{number(density)}"' if density else '')
    if square:
        x0, y0, x1, y1 = now.box
        side, x, y = max(x1 - x0, y1 - y0) / 2, (x0 + x1) / 2, (y0 + y1) / 2
        now.box = [x - side, y - side, x + side, y + side]
    return now.svg(*joint)


# ---- where the next shapes go

@contextmanager
def at(x=0, y=0, scale=1.0, turn=0.0, flip=False, wide=1.0):
    """Draws around another point, larger, turned (degrees, clockwise), mirrored. Lines keep their width."""
    f = math.radians(turn)
    sx, sy = scale * wide * (-1 if flip else 1), scale
    with through(math.cos(f) * sx, math.sin(f) * sx, -math.sin(f) * sy, math.cos(f) * sy, x, y):
        yield


@contextmanager
def through(a, b, c, d, e, f):
    old = now.matrix
    A, B, C, D, E, F = old
    now.matrix = (A * a + C * b, B * a + D * b, A * c + C * d, B * c + D * d, A * e + C * f + E, B * e + D * f + F)
    yield
    now.matrix = old


@contextmanager
def part(name):
    """What is drawn now moves by itself, around its joint."""
    was, now.part = now.part, name
    yield
    now.part = was


def wanted():
    return now.only in (None, now.part)


def joint(name, x, y):
    a, b, c, d, e, f = now.matrix
    now.joints[name] = a * x + c * y + e, b * x + d * y + f


@contextmanager
def into(items, clipped=None):
    old, was = now.into, now.clipped
    now.into, now.clipped = items, was if clipped is None else clipped
    yield
    now.into, now.clipped = old, was


def behind():
    """Glows and other things without an outline, behind everything."""
    return into(now.back)


def before():
    """Light, steam and sparkles before everything."""
    return into(now.front)


@contextmanager
def inside(d, paint):
    """A shape that cuts off whatever is drawn in it."""
    items = []
    path = put(d, '', OUTER / 2 * now.weight, keep=False)
    if wanted():
        now.into.append(('clip', path, paint, items))
    with into(items, clipped=True):
        yield


@contextmanager
def faded(alpha):
    items = []
    now.into.append(('group', f'opacity="{number(alpha, 2)}"', items))
    with into(items):
        yield


# ---- shapes

def put(d, attributes, grow, keep=True):
    a, b, c, d_, e, f = now.matrix
    path = [(cmd, *(w for x, y in zip(v[::2], v[1::2]) for w in (a * x + c * y + e, b * x + d_ * y + f))) for cmd, *v in as_path(d)]
    if not wanted():
        return path
    if not now.clipped:
        now.grow(path, grow)
    if keep:
        now.into.append(('path', path, attributes))
    return path


def shape(d, paint, ink=True, alpha=1.0):
    """A filled shape. Without INK it is a spot on a surface and has no outline."""
    if not wanted():
        return
    outside = now.into is now.back or now.into is now.front
    line = '' if ink and not outside else f' stroke="{INK}" stroke-width="{number((INNER + 1) * now.weight)}"' if ink else ' stroke="none"'
    put(d, f' fill="{now.paint(paint)}"{line}' + (f' opacity="{number(alpha, 2)}"' if alpha < 1 else ''), OUTER / 2 * now.weight if ink else 0)


def blob(points, paint, ink=True, alpha=1.0):
    shape(smooth(points), paint, ink, alpha)


def oval(x, y, rx, ry, paint, ink=True, alpha=1.0, turn=0):
    with at(x, y, turn=turn):
        shape(oval_path(0, 0, rx, ry), paint, ink, alpha)


def box(x, y, w, h, paint, r=0, ink=True, alpha=1.0):
    """A rectangle from its upper left corner."""
    r = min(r, w / 2, h / 2)
    shape(f'M{x + r} {y}h{w - 2 * r}q{r} 0 {r} {r}v{h - 2 * r}q0 {r} {-r} {r}h{2 * r - w}q{-r} 0 {-r} {-r}v{2 * r - h}q0 {-r} {r} {-r}z'
          if r else f'M{x} {y}h{w}v{h}h{-w}z', paint, ink, alpha)


def line(d, paint='#5b3a21', width=INNER, alpha=1.0, cut=False):
    """A drawn line: grain, a seam, a whisker. CUT ends it square, where another picture goes on."""
    width *= now.weight
    put(d, f' fill="none" stroke="{tone(paint)}" stroke-width="{number(width)}"' + (f' opacity="{number(alpha, 2)}"' if alpha < 1 else '') + (' stroke-linecap="butt"' if cut else ''), 0 if cut else width / 2)


def rod(d, paint, width):
    """A line with an outline: rope, stalk, stick."""
    line(d, INK, width + OUTER)
    line(d, paint, width)


def shine(x, y, rx, ry=None, turn=-30, alpha=.6):
    """The light's reflection."""
    oval(x, y, rx, ry or rx * .55, '#ffffff', False, alpha, turn)


def shadow(rx, ry=None, x=0.0, y=0.0):
    """What stands throws one, flat and soft."""
    with behind():
        oval(x, y, rx, ry or rx * .36, '#3b2412', False, .2)


def glow(x, y, r, colour, alpha=.7, ry=None):
    """A soft light behind everything."""
    if not wanted():
        return
    colour = tone(colour)
    stops = f'<stop stop-color="{colour}" stop-opacity="{number(alpha, 2)}"/><stop offset="1" stop-color="{colour}" stop-opacity="0"/>'
    fill = now.gradient(f'glow{colour}{alpha}', 'radial', '', stops)
    with behind():
        put(oval_path(x, y, r, ry or r), f' fill="{fill}"', 0)


def glint(x, y, r, paint='#fffbe0'):
    """A sparkle."""
    with before():
        k = r * .16
        shape(f'M{x} {y - r}Q{x + k} {y - k} {x + r} {y}Q{x + k} {y + k} {x} {y + r}Q{x - k} {y + k} {x - r} {y}Q{x - k} {y - k} {x} {y - r}z', paint, False)
