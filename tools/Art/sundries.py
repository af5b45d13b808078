"""Pictures beside the object table: what flies in battle, rings around what shoots, landscapes for explorers."""
from building import *
from defence import heart
from registry import FAMILIES
from wonders import cloud

PICTURES = {}       # (folder, name): function, and options for `finish`


def picture(folder, name, **options):
    def keep(draw):
        PICTURES[folder, str(name)] = draw, options
        return draw
    return keep


# ---- bullets fly to the right

def bullet(name):
    return picture('Bullets', name)


def arrow(long, paint, head):
    rod(f'M{-long} 0H{long * .6}', 'tan', 4)
    shape(f'M{long * .5} -9L{long} 0L{long * .5} 9z', head)
    for x in (-long, -long + 12):
        shape(f'M{x} 0L{x - 11} -10H{x + 3}L{x + 14} 0L{x + 3} 10H{x - 11}z', paint)


bullet(4101)(lambda: arrow(44, 'red', 'steel'))
bullet(5204)(lambda: arrow(30, 'leaf', 'steel'))


@bullet(4102)
def snow():
    with behind():
        for x, y, r in ((-34, -6, 8), (-50, 5, 6), (-24, 10, 7)):
            oval(x, y, r, r, '#ffffff', False, .8)
    oval(0, 0, 21, 21, 'white.o')
    shine(-7, -8, 6)


@bullet(4103)
def acorn():
    with at(turn=90):
        shape('M-15 2Q-16 -18 0 -28Q16 -18 15 2z', 'rust')
        shape('M-18 0Q-16 20 0 20Q16 20 18 0Q0 -6 -18 0z', 'brown')
        rod('M0 20V27', 'brown', 4)


@bullet(4104)
def sunbeam():
    glow(0, 0, 46, 'amber.l', 1)
    shape('M34 0Q10 -16 -12 -11Q-38 -4 -58 0Q-38 4 -12 11Q10 16 34 0z', 'amber.o')
    oval(10, 0, 12, 7, 'yellow.l', False)


@bullet(4105)
def jet():
    with at(turn=90):
        shape('M0 34Q-6 18 -17 4A19 19 0 1 1 17 4Q6 18 0 34z', 'blue.o')
        shine(-6, -10, 7, 4, -50, .9)


@bullet(4805)
def pellet():
    with behind():
        shape('M-8 -12L-46 -4L-34 0L-48 6L-8 12z', 'orange.l', False, .8)
    oval(0, 0, 15, 15, 'dark.o')
    oval(-5, -5, 4, 3, '#ffffff', False, .6)


@bullet(5305)
def spark():
    glow(0, 0, 38, 'ice.m', 1)
    star(0, 0, 22, 'ice', 10)
    oval(0, 0, 6, 6, '#ffffff', False)


@bullet(5402)
def moon():
    glow(0, 0, 42, 'yellow.l', 1)
    shape('M-8 -26Q28 -22 28 0Q28 22 -8 26Q10 14 10 0Q10 -14 -8 -26z', 'yellow')


def knife(long, blade, grip):
    shape(f'M-4 -7H{long * .5}L{long} 0L{long * .5} 7H-4z', blade)
    rod('M-8 0H-26', grip, 6)
    oval(-32, 0, 5, 5, blade)


bullet(5403)(lambda: knife(36, 'steel', 'violet'))


@bullet(5409)
def piercing_knife():
    with behind():
        shape('M0 -14L-78 0L0 14z', 'violet.l', False, .7)
    knife(52, 'gold', 'violet')


@bullet(5505)
def lightning():
    glow(0, 0, 44, 'yellow.l', 1)
    shape('M40 2L6 -16L10 -4L-38 -10L-8 14L-12 3z', 'yellow')


@bullet(5506)
def flake():
    glow(0, 0, 40, 'ice.l', 1)
    for a in (0, 60, 120):
        with at(turn=a):
            line('M0 -24V24M-7 -20L0 -13L7 -20M-7 20L0 13L7 20', INK, 11)
    for a in (0, 60, 120):
        with at(turn=a):
            line('M0 -24V24M-7 -20L0 -13L7 -20M-7 20L0 13L7 20', 'ice.l', 5)


@bullet(5507)
def shadow_rose():
    with behind():
        shape('M0 -14Q-30 -10 -56 0Q-30 10 0 14z', 'violet.s', False, .5)
    oval(0, 0, 17, 17, 'black.o')
    heart(0, 0, 8, 'pink.m')


@bullet(5508)
def ankh():
    glow(0, 0, 42, 'yellow.l', 1)
    d = 'M-32 0H2M-12 -14V14M2 0Q10 -15 22 -13Q34 -8 34 0Q34 8 22 13Q10 15 2 0'
    line(d, INK, 15)
    line(d, 'gold.m', 8)


# ---- what a miracle or the nest is fed with, as the windows about growing show it

def heap(kind, best):
    for x, y, level in ((0, -50, best), (-85, 10, best - 2), (85, 15, best - 1)):
        with at(x, y, .8):
            FAMILIES[kind](level)


for _kind in (2001, 2010, 2018):
    picture('MiracleUpgradeTip', _kind)(lambda kind=_kind: heap(kind, 4))
for _kind in (*range(2101, 2110), 2111):
    picture('MiracleUpgradeTip', _kind)(lambda kind=_kind: heap(kind, 3))
picture('MiracleUpgradeTip', 6004)(lambda: heap(1005, 4))


# ---- landscapes that scroll behind exploring creatures: 800 wide, and what leaves on the right comes in on the left

def landscape(name, high):
    def keep(draw):
        def thrice():
            for shift in (-800, 0, 800):
                with at(shift):
                    draw()
        return picture('pictures', name, frame=(0, 0, 800, high))(thrice)
    return keep


def sky(colour, low):
    with behind():
        for i in range(6):
            box(0, i * 40, 801, 41, mix(colour, low, i / 5), 0, False)


def hills(paint, high, *tops):
    """Soft hills from edge to edge; the first and the last height must be the same."""
    step = 800 / (len(tops) - 1)
    shape(f'M0 {high}V{tops[0]}' + ''.join(f'C{step * (i + .5):.0f} {a} {step * (i + .5):.0f} {b} {step * (i + 1):.0f} {b}' for i, (a, b) in enumerate(zip(tops, tops[1:]))) + f'V{high}z', paint, False)


@landscape('2001_item_bg', 220)
def forest_far():
    sky('#a8e2f2', '#eafbe6')
    with before():
        hills('#b9e6b4', 220, 110, 70, 120, 80, 110)
        hills('#8fd39a', 220, 150, 120, 160, 118, 150)
        for x, y, r in ((60, 150, 30), (180, 134, 24), (300, 150, 34), (450, 150, 26), (560, 128, 30), (700, 146, 34)):
            box(x - 3, y, 6, 40, '#7fae8c', 2, False)
            oval(x, y - r * .4, r, r, '#79c58c', False)
        for x, y, w in ((120, 36, 44), (520, 52, 36)):
            oval(x, y, w, 11, '#ffffff', False, .8)
            oval(x + w * .3, y - 10, w * .5, 11, '#ffffff', False, .8)


@landscape('2001_item_bottom', 90)
def forest_near():
    hills('leaf.m', 90, 44, 34, 46, 36, 44)
    with before():
        for x, y, p in ((60, 70, 'pink'), (130, 58, 'white'), (270, 66, 'pink'), (400, 60, 'yellow'), (470, 74, 'white'), (540, 58, 'white'), (680, 68, 'pink')):
            flower(x, y, 7.5, p, 'orange' if p == 'yellow' else 'yellow', 6)


@landscape('2010_item_bg', 220)
def sea_far():
    sky('#9fdcf5', '#e8fbff')
    with before():
        box(0, 120, 801, 100, '#6fd0da', 0, False)
        for x, y in ((40, 140), (170, 160), (290, 136), (420, 166), (560, 144), (690, 170)):
            line(f'M{x} {y}q10 -6 20 0t20 0t20 0', '#c9f3f2', 4)
        blob('520,122 550,96 600,84 650,100 690,122', '#8fc9a6', False)
        blob('90,122 120,106 160,110 190,122', '#8fc9a6', False)
        for x, y in ((300, 44), (340, 60), (700, 40)):
            line(f'M{x} {y}q7 -8 13 0q7 -8 13 0', '#ffffff', 4)


@landscape('2010_item_bottom', 90)
def sea_near():
    hills('sand.m', 90, 48, 40, 50, 38, 48)
    for x, y, p in ((90, 56, 'peach'), (360, 54, 'pink'), (640, 56, 'mint')):
        oval(x, y, 13, 10, p + '.o')
        line(f'M{x} {y + 8}L{x - 7} {y - 6}M{x} {y + 8}V{y - 8}M{x} {y + 8}L{x + 7} {y - 6}', p + '.s', 2.4)
    star(230, 58, 13, 'orange', 12)
    star(520, 56, 11, 'orange', 30)


@landscape('2018_item_bg', 220)
def clouds_far():
    sky('#c9b8f2', '#fdf0fa')
    with before():
        for x, y, r in ((70, 40, 6), (210, 70, 4), (380, 30, 6), (520, 64, 4), (660, 34, 5), (760, 80, 4)):
            star(x, y, r, '#fff6c9', 0, False)
        for x, y, w in ((130, 130, 80), (400, 150, 110), (660, 126, 84)):
            for dx, dy, k in ((-.6, .1, .5), (0, -.16, .62), (.6, .1, .5)):
                oval(x + dx * w, y + dy * w, w * k, w * k * .56, '#ffffff', False, .75)


@landscape('2018_item_bottom', 90)
def clouds_near():
    for x, w in ((0, 96), (160, 90), (320, 96), (480, 90), (640, 96)):
        cloud(x, 66, w, 28)
