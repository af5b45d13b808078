"""What houses and towers are made of. Blocks stand on the board's axes: x to the lower right, y to the lower left."""
from parts import *


def slope(x, y, z, run, fall):
    """Draws on a roof that falls towards the lower left: along the ridge and, in units of the ground, down from it."""
    return through(1, .5, -1, .5 + fall / run, *iso(x, y, z))


def house(x0, y0, x1, y1, high, rise, wall, roof, over=8, front=None, tiles=True):
    """
    A house with its ridge along x: one long wall and one gable are seen. HIGH is what the roof leaves free of the long wall; FRONT draws on
    that wall, from its lower left corner.
    """
    middle, run = (y0 + y1) / 2, (y1 - y0) / 2
    fall = rise / run
    high += over * (1 + fall)
    with west(x0, y1):
        box(0, -high, x1 - x0, high, wall + '.a')
        if front:
            front()
    with east(x1, y1):
        shape(f'M0 0V{-high}L{run} {-high - rise}L{2 * run} {-high}V0z', wall + '.b')
    gable = [iso(x1 + over, y, z) for y, z in ((middle, high + rise), (y0 - over, high - over * fall), (y0 - over, high - over * fall - 7), (middle, high + rise - 9))]
    shape('M' + 'L'.join(f'{a:.1f} {b:.1f}' for a, b in gable) + 'z', roof + '.s')
    with slope(x0 - over, middle, high + rise, run, rise):
        long, deep = x1 - x0 + 2 * over, run + over
        box(0, 0, long, deep, roof)
        if tiles:
            rows = 4
            d = ''
            for i in range(1, rows + 1):
                y = deep * i / rows
                n = max(3, round(long / 20))
                step = long / n
                if i < rows:
                    d += f'M0 {y:.1f}' + f'q{step / 2:.1f} 5 {step:.1f} 0' * n
                d += ''.join(f'M{step * (k + (.5 if i % 2 else 0)):.1f} {y - deep / rows + 2:.1f}v{deep / rows - 5:.1f}' for k in range(1 if i % 2 == 0 else 0, n))
            line(d, roof + '.s', 2.6)


def cone(x, y, r, h, paint, rows=3):
    """A pointed round roof; (x, y) is the middle of its lower edge."""
    shape(f'M{x - r} {y}Q{x - r * .42} {y - h * .42} {x} {y - h}Q{x + r * .42} {y - h * .42} {x + r} {y}A{r} {r * .45} 0 0 1 {x - r} {y}z', paint + '.h')
    d = ''
    for i in range(1, rows):
        k = 1 - i / rows * .82
        yy = y - h * (i / rows) * .7
        d += f'M{x - r * k * .82:.1f} {yy:.1f}Q{x} {yy + r * k * .62:.1f} {x + r * k * .82:.1f} {yy:.1f}'
    line(d, paint + '.s', 3)


def door(x, y, w, h, paint='wood', frame=None):
    """A rounded door with its middle at (x, y)."""
    if frame:
        shape(f'M{x - w / 2 - 4} {y}V{y - h * .6}Q{x - w / 2 - 4} {y - h - 5} {x} {y - h - 5}Q{x + w / 2 + 4} {y - h - 5} {x + w / 2 + 4} {y - h * .6}V{y}z', frame)
    shape(f'M{x - w / 2} {y}V{y - h * .6}Q{x - w / 2} {y - h} {x} {y - h}Q{x + w / 2} {y - h} {x + w / 2} {y - h * .6}V{y}z', paint)
    line(f'M{x - w * .16} {y - 1}V{y - h * .93}M{x + w * .16} {y - 1}V{y - h * .93}', paint.split('.')[0] + '.s', 2.4)
    oval(x + w * .3, y - h * .42, 2, 2, 'gold.l', False)


def window(x, y, w, h, glass='yellow.l', frame='wood'):
    """Its middle at (x, y); lit from within unless told otherwise."""
    box(x - w / 2 - 2.5, y - h / 2 - 2.5, w + 5, h + 5, frame + '.m', 2)
    box(x - w / 2, y - h / 2, w, h, glass, 1, False)
    line(f'M{x} {y - h / 2}V{y + h / 2}M{x - w / 2} {y}H{x + w / 2}', frame + '.s', 2.4)


def round_window(x, y, r, glass='yellow.l', frame='wood'):
    oval(x, y, r + 3, r + 3, frame + '.m')
    oval(x, y, r, r, glass, False)
    line(f'M{x} {y - r}V{y + r}M{x - r} {y}H{x + r}', frame + '.s', 2.4)


def smoke(x, y, size=8.0):
    with before():
        for dx, dy, k in ((0, 0, .8), (size * .7, -size * 1.7, 1.1), (size * .1, -size * 3.5, .75)):
            oval(x + dx, y + dy, size * k, size * k * .9, '#ffffff', False, .72)


def chimney(x, y, w, h, paint='brick'):
    box(x - w / 2, y - h, w, h, paint + '.h', 1)
    box(x - w / 2 - 2.5, y - h - 4, w + 5, 6, paint + '.l', 1.5)


def flag(x, y, h, paint='red', wide=26, gold=False):
    """A pole on (x, y) with a pennant that blows to the right."""
    rod(f'M{x} {y}V{y - h}', 'gold' if gold else 'wood', 3.4)
    shape(f'M{x + 2} {y - h + 2}Q{x + wide * .5} {y - h - 4} {x + wide} {y - h + 5}L{x + wide * .78} {y - h + 10}L{x + wide} {y - h + 17}Q{x + wide * .5} {y - h + 10} {x + 2} {y - h + 16}z', paint)
    oval(x, y - h - 1, 3.4, 3.4, 'gold.l')


def lamp(x, y, size=10.0, light='yellow'):
    """A little hanging lantern; (x, y) is where it hangs."""
    s = size
    glow(x, y + s, s * 3, 'orange.l', .7)
    line(f'M{x} {y}V{y + s * .5}', INK, 2.6)
    shape(f'M{x - s * .62} {y + s * .6}Q{x} {y + s * .1} {x + s * .62} {y + s * .6}L{x + s * .5} {y + s * 1.7}H{x - s * .5}z', light + '.l')
    box(x - s * .62, y + s * 1.55, s * 1.24, s * .35, 'gold', 1)
    shape(f'M{x - s * .75} {y + s * .66}Q{x} {y - s * .15} {x + s * .75} {y + s * .66}z', 'gold')


def barrel(x, y, r, h, paint='wood', top=None):
    shape(f'M{x - r * .86} {y - h}Q{x - r * 1.2} {y - h / 2} {x - r * .86} {y}A{r * .86} {r * .4} 0 0 0 {x + r * .86} {y}Q{x + r * 1.2} {y - h / 2} {x + r * .86} {y - h}z', paint + '.h')
    for k in (.24, .74):
        line(f'M{x - r * 1.02} {y - h * k}Q{x} {y - h * k + r * .62} {x + r * 1.02} {y - h * k}', 'steel.s', 3.6)
    oval(x, y - h, r * .86, r * .4, top or paint + '.l')


def crate(x, y, s, h, paint='wood'):
    """A wooden box around (x, y) on the ground, S half its side."""
    with at(x, y):
        block(-s, -s, s, s, 0, h, paint)
        with west(-s, s):
            line(f'M3 {-h + 3}L{2 * s - 3} -3M2 {-h / 2}', paint + '.s', 3)
            box(0, -h, 2 * s, h * .2, paint + '.l')
        with east(s, s):
            line(f'M3 -3L{2 * s - 3} {-h + 3}', paint + '.s', 3)
            box(0, -h, 2 * s, h * .2, paint + '.m')


def ladder(x0, y0, x1, y1, w=12, steps=6, paint='wood'):
    for k in (-.5, .5):
        rod(f'M{x0 + w * k} {y0}L{x1 + w * k} {y1}', paint, 3.4)
    d = ''.join(f'M{x0 + (x1 - x0) * i / steps - w / 2:.1f} {y0 + (y1 - y0) * i / steps:.1f}h{w}' for i in range(1, steps))
    line(d, INK, 6)
    line(d, paint + '.l', 2.8)


def garland(points, paints=('pink', 'white'), r=6):
    """A rope of flowers along points."""
    pts = [tuple(map(float, p.split(','))) for p in points.split()]
    line(smooth(points, closed=False), 'leaf.s', 4)
    for i, (x, y) in enumerate(pts):
        flower(x, y, r, paints[i % len(paints)], 'yellow', 5, 20 * i)


def vine(points, size=12, paint='leaf'):
    """A climbing plant along points, with leaves to both sides."""
    pts = [tuple(map(float, p.split(','))) for p in points.split()]
    line(smooth(points, closed=False), INK, 7)
    line(smooth(points, closed=False), paint + '.m', 3)
    for i, ((ax, ay), (bx, by)) in enumerate(zip(pts, pts[1:])):
        t = math.degrees(math.atan2(by - ay, bx - ax))
        leaf((ax + bx) / 2, (ay + by) / 2, size, t + (60 if i % 2 else -60), paint)


def ruins(x0, y0, x1, y1, paint='grey', floor='dark'):
    """What is left of a house: a floor, broken walls around it, weeds."""
    long, deep = x1 - x0, y1 - y0
    with flat(x0, y0):
        box(0, 0, long, deep, floor + '.l')
        line(f'M0 {deep / 3:.0f}H{long}M0 {deep * 2 / 3:.0f}H{long}M{long / 2:.0f} 0V{deep}', floor + '.m', 2.4)
    with west(x0, y0):
        shape(f'M0 0V-40L{long * .2} -34L{long * .34} -46L{long * .5} -26L{long * .74} -30L{long} -16V0z', paint + '.b')
    with east(x0, y1):
        shape(f'M0 0V-12L{deep * .3} -30L{deep * .6} -24L{deep} -40V0z', paint + '.b')
    with west(x0, y1):
        shape(f'M0 0V-30L{long * .18} -40L{long * .34} -22L{long * .5} -26L{long * .66} -8L{long} -4V0z', paint + '.a')
        line(f'M{long * .1} -12h12M{long * .34} -9h12M{long * .14} -24h10', paint + '.s', 2.6)
    with east(x1, y1):
        shape(f'M0 0V-4L{deep * .3} -12L{deep * .46} -30L{deep * .7} -22L{deep * .86} -38L{deep} -34V0z', paint + '.b')
        line(f'M{deep * .5} -12h10M{deep * .76} -14h10', paint + '.s', 2.6)
