"""Things that many pictures share. Each is drawn around its own foot or middle, so that `at` places it."""
from pen import *


# ---- blocks that stand on the board; x runs to the lower right, y to the lower left, z up

def iso(x, y, z=0):
    return x - y, (x + y) / 2 - z


def west(x, y, z=0):
    """Draws on a wall that looks to the lower left: to the right along it, and down."""
    return through(1, .5, 0, 1, *iso(x, y, z))


def east(x, y, z=0):
    """Draws on a wall that looks to the lower right, from its left edge."""
    return through(1, -.5, 0, 1, *iso(x, y, z))


def flat(x=0, y=0, z=0):
    """Draws on the ground or on a flat top."""
    return through(1, .5, -1, .5, *iso(x, y, z))


def block(x0, y0, x1, y1, z0, z1, paint, top=None):
    """A box between two corners of the ground and two heights."""
    with west(x0, y1, z0):
        box(0, z0 - z1, x1 - x0, z1 - z0, paint + '.a')
    with east(x1, y1, z0):
        box(0, z0 - z1, y1 - y0, z1 - z0, paint + '.b')
    with flat(x0, y0, z1):
        box(0, 0, x1 - x0, y1 - y0, top or paint + '.l')


def cylinder(x, y, r, h, paint, top=None, foot=None):
    """An upright round body on (x, y); FOOT is its radius below where it differs."""
    f = foot or r
    shape(f'M{x - r} {y - h}L{x - f} {y}A{f} {f / 2} 0 0 0 {x + f} {y}L{x + r} {y - h}z', paint + '.h')
    oval(x, y - h, r, r / 2, top or paint + '.l')


def ring(x, y, r, h, paint):
    """A band around an upright round body, its lower edge at y."""
    shape(f'M{x - r} {y - h}V{y}A{r} {r / 2} 0 0 0 {x + r} {y}V{y - h}A{r} {r / 2} 0 0 1 {x - r} {y - h}z', paint + '.h')


# ---- plants

def leaf(x, y, length, turn=0.0, paint='leaf', width=.42):
    """A leaf that grows from (x, y) to the right."""
    w = length * width
    with at(x, y, turn=turn):
        shape(f'M0 0Q{length * .3} {-w} {length * .65} {-w * .75}Q{length * .9} {-w * .5} {length} 0Q{length * .8} {w * .7} {length * .5} {w * .7}Q{length * .2} {w * .7} 0 0z', paint)
        line(f'M{length * .12} {w * .02}Q{length * .5} {-w * .25} {length * .8} {-w * .02}', paint.split('.')[0] + '.s', 2.6)


def sprout(x, y, size=30.0, turn=0.0, paint='leaf'):
    """Two leaves on a short stalk."""
    with at(x, y, turn=turn):
        rod(f'M0 0Q{-size * .05} {-size * .3} 0 {-size * .55}', paint, 5)
        leaf(0, -size * .5, size * .8, -150, paint)
        leaf(0, -size * .5, size * .9, -32, paint)


def grass(x, y, size=16.0, paint='leaf'):
    """A tuft."""
    s = size
    shape(f'M{x - s} {y}Q{x - s * 1.1} {y - s * .6} {x - s * 1.3} {y - s}Q{x - s * .5} {y - s * .8} {x - s * .35} {y - s * .4}Q{x - s * .3} {y - s} {x} {y - s * 1.5}'
          f'Q{x + s * .3} {y - s} {x + s * .3} {y - s * .4}Q{x + s * .6} {y - s * .9} {x + s * 1.3} {y - s}Q{x + s} {y - s * .5} {x + s} {y}z', paint)


def mushroom(x, y, size=20.0, paint='red', spots='cream.l', turn=0.0):
    """Its foot at (x, y), its cap about twice SIZE wide."""
    s = size
    with at(x, y, turn=turn):
        shape(f'M{-s * .36} {-s * .9}Q{-s * .3} {-s * .3} {-s * .44} 0Q0 {s * .18} {s * .44} 0Q{s * .3} {-s * .3} {s * .36} {-s * .9}z', 'cream.h')
        shape(f'M{-s} {-s * .78}Q{-s * .95} {-s * 1.85} 0 {-s * 1.9}Q{s * .95} {-s * 1.85} {s} {-s * .78}Q{s * .5} {-s * .52} 0 {-s * .52}Q{-s * .5} {-s * .52} {-s} {-s * .78}z', paint)
        if spots:
            for px, py, r in ((-.48, -1.15, .17), (.08, -1.5, .2), (.55, -1.05, .15)):
                oval(px * s, py * s, r * s, r * s * .85, spots, False)


def flower(x, y, r, paint='white', heart='yellow', petals=5, turn=0.0, stalk=0.0):
    """A blossom seen from the front; STALK lets it stand on (x, y + stalk)."""
    if stalk:
        rod(f'M{x} {y}Q{x + 3} {y + stalk / 2} {x} {y + stalk}', 'leaf', 4)
    step = math.tau / petals
    d, seams = '', ''
    for i in range(petals):
        a = math.radians(turn - 90) + step * i

        def on(f, k):
            return f'{x + math.cos(f) * r * k:.1f} {y + math.sin(f) * r * k:.1f}'
        valley = on(a - step / 2, .66)
        d += f'{"L" if d else "M"}{valley}C{on(a - step * .52, 1.22)} {on(a + step * .52, 1.22)} {on(a + step / 2, .66)}'
        seams += f'M{on(a - step / 2, .3)}L{valley}'
    if r < 8:       # too small for an outline
        shape(d + 'z', paint + '.m', False)
        oval(x, y, r * .4, r * .38, heart + '.m', False)
        return
    shape(d + 'z', paint + '.o')
    line(seams, paint + '.s', max(2, r * .09))
    oval(x, y, r * .34, r * .32, heart + '.o')


def tulip(x, y, size, paint='pink'):
    s = size
    with at(x, y):
        shape(f'M{-s * .62} {-s * 1.05}Q{-s * .2} {-s * .95} 0 {-s * 1.25}Q{s * .2} {-s * .95} {s * .62} {-s * 1.05}Q{s * .8} {-s * .1} 0 0Q{-s * .8} {-s * .1} {-s * .62} {-s * 1.05}z', paint + '.o')
        line(f'M{-s * .2} {-s * .75}Q{-s * .3} {-s * .35} 0 {-s * .1}M{s * .22} {-s * .75}Q{s * .3} {-s * .35} 0 {-s * .1}', paint + '.s', 3)


def bush(x, y, w, h, paint='leaf', puffs=9):
    """A round crown of leaves around (x, y)."""
    pts = []
    for i in range(puffs * 2):
        f = math.tau * i / puffs / 2 - 1.2
        k = 1 if i % 2 else 1.13
        pts.append((x + math.cos(f) * w * k, y + math.sin(f) * h * k))
    shape(smooth(pts, tension=1.25), paint + '.o')
    s = w * .13
    for px, py in ((-.45, -.25), (.1, -.5), (.35, .1), (-.2, .35), (.55, -.25)):
        line(f'M{x + px * w - s} {y + py * h}q{s * .5} {s * .9} {s} 0q{s * .5} {s * .9} {s} 0', paint + '.s', 3.2)
    shine(x - w * .5, y - h * .55, w * .17, w * .1)


def tree(x, y, size, paint='leaf', trunk='wood'):
    """A round tree with its foot at (x, y), about 2.2 × SIZE high."""
    s = size
    shape(f'M{x - s * .14} {y - s * .9}Q{x - s * .12} {y - s * .2} {x - s * .3} {y}Q{x} {y + s * .08} {x + s * .3} {y}Q{x + s * .12} {y - s * .2} {x + s * .14} {y - s * .9}z', trunk + '.h')
    bush(x, y - s * 1.35, s * .8, s * .72, paint)


# ---- wood and stone

def rings(x, y, rx, ry, turn=0.0, paint='tan'):
    """The cut end of a trunk."""
    oval(x, y, rx, ry, paint + '.v', turn=turn)
    with at(x, y, turn=turn):
        k = .62
        line(f'M{-rx * k} {ry * .1}Q{-rx * k} {-ry * k} 0 {-ry * k}Q{rx * k} {-ry * k} {rx * k} 0Q{rx * k} {ry * k} {rx * .1} {ry * k}', paint + '.s', 3)
        if rx > 9:
            line(f'M{-rx * .25} 0Q{-rx * .2} {-ry * .3} {rx * .08} {-ry * .25}Q{rx * .35} {-ry * .1} {rx * .18} {ry * .2}', paint + '.s', 3)


def log(x, y, length, r, turn=0.0, paint='wood', end='tan'):
    """A lying log; (x, y) is the middle of its near, left end."""
    with at(x, y, turn=turn):
        e = r * .55
        shape(f'M0 {-r}H{length}Q{length + e} {-r} {length + e} 0Q{length + e} {r} {length} {r}H0z', paint)
        for k, (a, b) in enumerate([(.25, .6), (.55, .85), (.2, .42), (.62, .95)]):
            line(f'M{length * a + r * .4} {r * (-.5 + k * .33)}H{length * b}', paint + '.s', 3)
        rings(0, 0, e, r, 0, end)


def rock(points, paint='stone', cracks='', moss=''):
    """A stone from its outline, with cracks and a cap of moss."""
    with inside(smooth(points, tension=.7), paint):
        if cracks:
            line(cracks, paint + '.s', 3.6)
        if moss:
            blob(moss, 'moss')


def wheel(x, y, r, paint='wood', spokes=6, turn=0.0):
    """A wheel seen from the side."""
    oval(x, y, r, r, paint)
    oval(x, y, r * .7, r * .7, 'brown.s')
    for i in range(spokes):
        with at(x, y, turn=turn + 180 / spokes * 2 * i):
            line(f'M0 0V{-r * .7}', paint + '.l', r * .2)
    oval(x, y, r * .26, r * .26, 'steel.o')


# ---- gold and glitter

def coin(x, y, r, paint='gold', turn=0.0):
    """A coin from the front with a leaf stamp."""
    with at(x, y, turn=turn):
        oval(r * .1, r * .07, r, r, paint + '.s')
        oval(0, 0, r, r, paint + '.o')
        oval(0, 0, r * .74, r * .74, paint + '.l', False)
        oval(r * .03, r * .03, r * .7, r * .7, paint + '.m', False)
        shape(f'M{-r * .38} {r * .36}Q{-r * .46} {-r * .32} {r * .36} {-r * .42}Q{r * .44} {r * .28} {-r * .2} {r * .28}z', paint + '.s', False)
        line(f'M{-r * .36} {r * .38}L{r * .14} {-r * .18}', paint + '.l', max(2.5, r * .09))


def coins(x, y, r, count, paint='gold', lean=0.0):
    """A stack of lying coins; (x, y) is the middle of the lowest."""
    h = r * .3
    for i in range(count):
        dx = (0, 3, -2, 2, -3)[i % 5] * r / 30 + lean * i
        cylinder(x + dx, y - i * h, r, h, paint)
    dx = (0, 3, -2, 2, -3)[(count - 1) % 5] * r / 30 + lean * (count - 1)
    oval(x + dx, y - count * h, r * .66, r * .32, paint + '.m', False)


def gem(x, y, r, paint, sides=6, turn=0.0, squash=1.0):
    """A cut stone from above."""
    with at(x, y):
        with through(1, 0, 0, squash, 0, 0):
            def corner(i, k):
                f = math.radians(360 / sides * i + turn)
                return f'{math.cos(f) * r * k} {math.sin(f) * r * k}'
            shape('M' + 'L'.join(corner(i, 1) for i in range(sides)) + 'z', paint + '.m')
            for i in range(sides):
                f = (360 / sides * (i + .5) + turn) % 360
                lit = 'l' if 160 < f < 290 else 's' if f < 110 or f > 340 else 'm'
                shape(f'M{corner(i, 1)}L{corner(i + 1, 1)}L{corner(i + 1, .58)}L{corner(i, .58)}z', f'{paint}.{lit}', False)
            line('M' + 'L'.join(corner(i, .58) for i in range(sides)) + 'z', '#ffffff', 2.4, .55)


def crystal(x, y, w, h, paint, turn=0.0):
    """A pointed crystal that grows from (x, y)."""
    with at(x, y, turn=turn):
        shape(f'M{-w * .42} 4L{-w / 2} {-h * .68}L{-w * .05} {-h}L{w / 2} {-h * .62}L{w * .42} 4Q0 {w * .18} {-w * .42} 4z', paint + '.m')
        shape(f'M{-w * .42} 4L{-w / 2} {-h * .68}L{-w * .05} {-h}L{-w * .1} {-h * .6}L{-w * .06} 6z', paint + '.l', False)
        shape(f'M{w * .42} 4L{w / 2} {-h * .62}L{w * .24} {-h * .56}L{w * .2} 6z', paint + '.s', False)
        line(f'M{-w * .1} {-h * .6}L{-w * .05} {-h * .96}M{-w * .1} {-h * .6}L{w * .24} {-h * .56}', '#ffffff', 2.4, .6)


def scallop(x, y, r, paint='peach', turn=0.0):
    """A scallop, its hinge at (x, y)."""
    with at(x, y, r / 50, turn):
        shape('M-14 4L-18 -8Q-50 -24 -50 -50Q-50 -66 -38 -70Q-34 -84 -18 -84Q-8 -94 0 -86Q8 -94 18 -84Q34 -84 38 -70Q50 -66 50 -50Q50 -24 18 -8L14 4Q0 10 -14 4z', paint + '.o')
        line('M-8 -6Q-30 -36 -36 -62M-4 -8Q-14 -44 -17 -76M4 -8Q14 -44 17 -76M8 -6Q30 -36 36 -62', paint + '.s', r * .08)


def star(x, y, r, paint='yellow', turn=0.0, ink=True):
    pts = []
    for i in range(10):
        f = math.radians(36 * i - 90 + turn)
        k = r if i % 2 == 0 else r * .5
        pts.append(f'{x + math.cos(f) * k:.2f} {y + math.sin(f) * k:.2f}')
    shape('M' + 'L'.join(pts) + 'z', paint, ink)


def crown(x, y, w, paint='gold', jewel='red'):
    """(x, y) is the middle of its lower edge, W half its width."""
    h = w
    shape(f'M{x - w} {y}L{x - w * 1.18} {y - h}L{x - w * .45} {y - h * .5}L{x} {y - h * 1.3}L{x + w * .45} {y - h * .5}L{x + w * 1.18} {y - h}L{x + w} {y}Q{x} {y + w * .48} {x - w} {y}z', paint)
    for k, t in ((-1.18, 1), (0, 1.3), (1.18, 1)):
        oval(x + w * k, y - h * t, max(3.6, w * .16), max(3.6, w * .16), paint + '.l')
    oval(x, y - w * .12, w * .2, w * .22, jewel + '.m', False)


def bow(x, y, size, paint='red'):
    """A tied ribbon."""
    s = size
    for side in (1, -1):
        with at(x, y, flip=side < 0):
            shape(f'M0 {s * .1}L{s * .9} {s * .95}L{s * .5} {s * .9}L{s * .38} {s * 1.25}L0 {s * .3}z', paint)
            shape(f'M0 0Q{s * .3} {-s * .9} {s * 1.05} {-s * .75}Q{s * 1.35} {-s * .2} {s} {s * .22}Q{s * .4} {s * .35} 0 0z', paint)
            line(f'M{s * .2} {-s * .06}Q{s * .5} {-s * .3} {s * .75} {-s * .35}', paint + '.s', 3)
    oval(x, y + s * .02, s * .26, s * .28, paint)


def flame(x, y, size):
    """A small fire on (x, y)."""
    s = size
    shape(f'M{x} {y}Q{x - s * .7} {y - s * .1} {x - s * .55} {y - s * .7}Q{x - s * .4} {y - s * 1.1} {x - s * .05} {y - s * 1.6}Q{x + s * .1} {y - s * 1.15} {x + s * .3} {y - s * 1.1}Q{x + s * .75} {y - s * .1} {x} {y}z', 'orange')
    shape(f'M{x} {y - s * .1}Q{x - s * .32} {y - s * .2} {x - s * .22} {y - s * .55}Q{x} {y - s * .95} {x + s * .04} {y - s * 1}Q{x + s * .45} {y - s * .25} {x} {y - s * .1}z', 'yellow.l', False)


def puffs(points, paint, size=1.0):
    """A closed line of round puffs through points: wool, clouds, foam."""
    pts = [tuple(map(float, p.split(','))) for p in points.split()]
    d = f'M{pts[0][0]} {pts[0][1]}'
    for (ax, ay), (bx, by) in zip(pts, pts[1:] + pts[:1]):
        r = math.hypot(bx - ax, by - ay) * .56 * size
        d += f'A{r:.1f} {r:.1f} 0 0 1 {bx} {by}'
    shape(d + 'z', paint)
