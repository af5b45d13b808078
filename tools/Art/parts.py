"""Things that many pictures share. Each is drawn around its own foot or middle, so that `at` places it."""
import math
from pen import *


def leaf(x, y, length, turn=0.0, paint='leaf', width=.42):
    """A leaf that grows from (x, y) to the right."""
    w = length * width
    with at(x, y, turn=turn):
        shape(f'M0 0Q{length * .3} {-w} {length * .65} {-w * .75}Q{length * .9} {-w * .5} {length} 0Q{length * .8} {w * .7} {length * .5} {w * .7}Q{length * .2} {w * .7} 0 0z', paint)
        line(f'M{length * .12} {w * .02}Q{length * .5} {-w * .25} {length * .8} {-w * .02}', paint.split('.')[0] + '.s', 2.6)


def sprout(x, y, size=30, turn=0.0, paint='leaf'):
    """Two leaves on a short stalk."""
    with at(x, y, turn=turn):
        rod(f'M0 0Q{-size * .05} {-size * .3} 0 {-size * .55}', paint, 5)
        leaf(0, -size * .5, size * .8, -150, paint)
        leaf(0, -size * .5, size * .9, -32, paint)


def rings(x, y, rx, ry, turn=0.0, paint='tan'):
    """The cut end of a trunk."""
    oval(x, y, rx, ry, paint + '.v', turn=turn)
    with at(x, y, turn=turn):
        k = .62
        line(f'M{-rx * k} {ry * .1}Q{-rx * k} {-ry * k} 0 {-ry * k}Q{rx * k} {-ry * k} {rx * k} 0Q{rx * k} {ry * k} {rx * .1} {ry * k}', paint + '.s', 3)
        line(f'M{-rx * .25} 0Q{-rx * .2} {-ry * .3} {rx * .08} {-ry * .25}Q{rx * .35} {-ry * .1} {rx * .18} {ry * .2}', paint + '.s', 3)


def log(x, y, length, r, turn=0.0, paint='wood', end='tan'):
    """A lying log; (x, y) is the middle of its near, left end."""
    with at(x, y, turn=turn):
        e = r * .55
        shape(f'M0 {-r}H{length}Q{length + e} {-r} {length + e} 0Q{length + e} {r} {length} {r}H0z', paint)
        for k, (a, b) in enumerate([(.25, .6), (.55, .85), (.2, .42), (.62, .95)]):
            line(f'M{length * a + r * .4} {r * (-.5 + k * .33)}H{length * b}', paint + '.s', 3)
        rings(0, 0, e, r, 0, end)


def band(x, y, r, width, turn=0.0, paint='gold', e=.55):
    """A ring around a lying log or barrel at the place (x, y) of its axis."""
    with at(x, y, turn=turn):
        k = r * e
        shape(f'M0 {-r - 2}H{width}Q{width - k * 1.0} {-r} {width - k} 0Q{width - k} {r} {width} {r + 2}H0Q{-k} {r} {-k} 0Q{-k} {-r} 0 {-r - 2}z', paint)
