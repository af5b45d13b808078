"""The defence base: towers, traps, walls, mines and the camp itself."""
from building import *
from places import brick
from registry import WEAPONS, family
from workshops import gear


class Grade:
    """
    What every building earns, from plain wood to gold: rope and cloth (2), a stone foot (3), a stone body (4), iron bands (5), a flag (6),
    turrets and more height (7), lanterns (8), gold trim (9), a crown and a banner (10). Short rows of five levels skip through them.
    """

    def __init__(self, level, short=False):
        self.n = n = (0, 1, 3, 5, 7, 9)[level] if short else level
        self.broken = n == 0
        self.body = 'stone' if n == 0 or n >= 4 else 'wood'
        self.trim = 'gold' if n >= 9 else 'steel'
        self.band = 'gold' if n >= 9 else 'dark'        # dark iron: steel would not show on stone
        self.roof = 'gold' if n >= 10 else 'slate' if n >= 7 else 'brown'
        self.tall = 1 if n >= 7 else 0

    def __ge__(self, n):
        return self.n >= n

    def __lt__(self, n):
        return self.n < n

    def foot(self, r, y=10):
        """The ground under a round building, of stone from the third level on."""
        if self.n >= 3:
            paint = 'stone' if self.n < 9 else 'marble'
            cylinder(0, y + 16, r + 17, 10, paint)
            cylinder(0, y + 6, r, 10, paint)
        elif self.n:
            cylinder(0, y + 6, r, 5, 'sand')

    def drum(self, x, y, r, h, foot=None):
        """A round body: planks, then stones, with what holds it together."""
        f = foot or r
        cylinder(x, y, r, h, self.body, foot=f)
        if self.body == 'wood':
            line(''.join(f'M{x + r * k:.1f} {y - h + r * .5 * math.sqrt(1 - k * k) + 3:.1f}L{x + f * k:.1f} {y + f * .5 * math.sqrt(1 - k * k) - 3:.1f}' for k in (-.66, -.3, .06, .42, .76)), 'wood.s', 3)
        else:
            rows = max(2, round(h / 18))
            d = ''
            for i in range(rows):
                yy, rr = y - h * i / rows, f + (r - f) * i / rows
                if i:
                    d += f'M{x - rr:.1f} {yy:.1f}Q{x} {yy + rr:.1f} {x + rr:.1f} {yy:.1f}'
                for k in (-.7, -.1, .5) if i % 2 else (-.4, .2, .75):
                    b = rr * .5 * math.sqrt(1 - k * k)
                    d += f'M{x + rr * k:.1f} {yy + b - 2:.1f}v{-h / rows + 4:.1f}'
            line(d, 'stone.s', 2.6)
        if 2 <= self.n < 5:
            rod(f'M{x - r} {y - h * .62}Q{x} {y - h * .62 + r} {x + r} {y - h * .62}', 'tan', 3.4)
        if self.n >= 5:
            for k in (.18, .78):
                rr = f + (r - f) * k
                ring(x, y - h * k + 4, rr + 1, 8, self.band)
                for a in (-.7, -.2, .3, .75):
                    oval(x + rr * a, y - h * k + rr * .5 * math.sqrt(1 - a * a), 1.8, 1.8, self.band + '.l', False)

    def dress(self, x, y, r, top):
        """Pegs, lamps, flag and banner around a building of radius R whose upper edge is at TOP."""
        if 2 <= self.n < 4:
            for k in (-1, 1):
                rod(f'M{x + k * (r + 16)} {y + 14}L{x + k * r * .96} {top + 12}', 'tan', 2.4)
                box(x + k * (r + 16) - 3, y + 8, 6, 12, 'wood', 2)
        if self.n >= 8:
            lamp(x - r - 4, top + 10, 9)
            lamp(x + r + 4, top + 10, 9)

    def banner(self, x, y, paint='red'):
        """The heart banner of the last level."""
        if self.n < 10:
            return
        with at(x, y, 1.35):
            box(-11, 0, 22, 4, 'gold', 1)
            shape('M-9 3H9V28L0 21L-9 28z', paint)
            heart(0, 12, 5, 'cream.l')


def heart(x, y, r, paint, ink=False):
    shape(f'M{x} {y + r}Q{x - r * 1.5} {y - r * .1} {x - r * .9} {y - r * .75}Q{x - r * .3} {y - r * 1.05} {x} {y - r * .4}Q{x + r * .3} {y - r * 1.05} {x + r * .9} {y - r * .75}Q{x + r * 1.5} {y - r * .1} {x} {y + r}z', paint, ink)


def valance(x, y, r, drop, paint, other='cream', flaps=7):
    """Flaps of cloth in two colours that hang from the front edge of something round."""
    for i in range(flaps):
        (x0, y0), (x1, y1) = ((x - r * math.cos(a), y + r * .5 * math.sin(a)) for a in (math.pi * i / flaps, math.pi * (i + 1) / flaps))
        shape(f'M{x0:.1f} {y0:.1f}L{x1:.1f} {y1:.1f}v{drop * .6}Q{(x0 + x1) / 2:.1f} {(y0 + y1) / 2 + drop * 1.4:.1f} {x0:.1f} {y0 + drop * .6:.1f}z', (other if i % 2 else paint) + '.v')


def merlons(y, r, paint, angles):
    """The teeth on a tower's rim; at 90 degrees one stands in front."""
    for a in map(math.radians, angles):
        box(math.cos(a) * r - 7, y + math.sin(a) * r * .5 - 11, 14, 14, paint + '.v', 2)


def turret_beside(g, x, y, r, h, paint):
    """A slim round tower with a pointed roof."""
    body = g.body if g < 9 else 'marble'
    cylinder(x, y, r, h, body)
    box(x - 2.5, y - h * .5, 5, 10, 'yellow.l' if g >= 8 else 'dark.s', 2)
    if h > 44:
        line(''.join(f'M{x + r * a:.1f} {y - h * b:.1f}h{r * .5:.1f}' for a, b in ((-.75, .16), (.1, .28), (-.6, .7), (.15, .84), (-.8, .9))), body + '.s', 3)
    cone(x, y - h + 2, r + 5, r * 2.3, paint if g < 10 else 'gold', 2)
    if g >= 8:
        oval(x, y - h - r * 2.3, 4, 4, 'gold.o')


def overgrown(seed=0):
    """What the years leave around a ruin."""
    for i in range(4):
        a = (i * 97 + seed * 41) % 360
        brick(math.cos(math.radians(a)) * 74, 18 + math.sin(math.radians(a)) * 26, a % 40 - 20, 'stone', .9)
    grass(-64 + seed % 3 * 12, 34, 9)
    grass(58 - seed % 4 * 9, 36, 8)
    grass(84, 6, 7)


def stump(r, h):
    """The lower half of a broken tower."""
    shadow(100, 44, 2, 6)
    cylinder(0, 16, r * 1.35, 8, 'stone')
    y = 10
    oval(0, y - h, r, r * .5, 'stone.d')
    d = f'M{-r} {y - h - 6}L{-r * .6} {y - h + r * .3}L{-r * .36} {y - h + r * .18}L0 {y - h + r * .56}L{r * .3} {y - h + r * .3}L{r * .7} {y - h + r * .46}L{r} {y - h - 2}V{y}A{r} {r / 2} 0 0 1 {-r} {y}z'
    shape(d, 'stone.h')
    line(f'M{-r} {y - 14}Q0 {y - 14 + r} {r} {y - 14}M{-r * .5} {y + r * .3}v-12M{r * .2} {y + r * .4}v-12M{-r * .1} {y + r * .1}v-12M{r * .7} {y}v-10', 'stone.s', 3)
    blob(f'{-r - 4},{y - h - 4} {-r * .6},{y - h + 6} {-r * .3},{y - h + 14} {-r * .5},{y - h + 26} {-r - 2},{y - h + 18}', 'moss')
    vine(f'{r},{y + 4} {r - 8},{y - h * .5} {r + 2},{y - h - 4}', 15)


def sights(muzzle):
    """The barrel turns around (0, 0) and looks to the left; its shots leave so far from there."""
    joint('barrel', 0, 0)
    joint('attack', -muzzle, 0)
    joint('ik', -200, 0)


def tower(kind, weapon, paint, hint, r=38, h=62):
    """
    A tower at eleven levels: WEAPON draws what stands on it around (0, 0), HINT what is left of it in the ruin. Its PAINT tells it from the
    other kinds across a whole battlefield.
    """
    WEAPONS[kind] = weapon.__name__

    def draw(level):
        if level == 0:
            stump(r, h * .6)
            hint()
            overgrown(kind)
            return
        g = Grade(level)
        shadow(100, 44, 2, 6)
        if g >= 10:
            glow(0, -80, 118, 'yellow.l', .8)
        high = h + 20 * g.tall
        g.foot(r + 26)
        if g >= 10:     # its banners look over everything
            for k in (-1, 1):
                rod(f'M{k * (r + 34)} 8V{-high - 44}', 'gold', 6)
                with at(k * (r + 34), -high - 40, flip=k < 0):
                    shape('M2 0H34V62L18 50L2 62z', paint)
                    heart(18, 22, 8, 'cream.l')
                oval(k * (r + 34), -high - 48, 6, 6, 'gold.l')
        plinth = 24 if g >= 6 else 0
        if plinth:
            cylinder(0, 10, r + 19, plinth, 'stone' if g < 9 else 'marble')
            merlons(10 - plinth, r + 17, 'stone' if g < 9 else 'gold', (180, 205, 335, 0))
        with at(0, 6 - plinth):
            if 4 <= g.n < 6:    # stone is heavy and wants buttresses
                for k in (-1, 1):
                    shape(f'M{k * (r - 4)} {-high * .72}L{k * (r + 12)} {-high * .6}L{k * (r + 30)} 6L{k * r} 16z', 'stone')
            g.drum(0, 0, r, high, r + 10)
            if g.n == 3:
                ring(0, 2, r + 12, 15, 'stone')
            door(0, r * .62, 22, 26, paint, 'brown' if g < 9 else 'gold')
            g.dress(0, 0, r + 8, -high)
            rim = r + (7 if g < 5 else 15)      # teeth need room beside the weapon
            if g >= 2:
                valance(0, -high, rim, 13, paint, 'cream' if g < 9 else 'gold')
            cylinder(0, -high, rim, 9, paint, paint + '.m')
            if g >= 6:
                flag(rim - 3, -high - 8, 48, paint, 34, g >= 9)
            if g >= 5:
                merlons(-high - 9, rim - 5, 'stone' if g < 9 else 'gold', (225, 315, 180, 0, 135, 45, 90))
            with at(0, -high - 9, 1.08):
                weapon(g)
            if g >= 7:
                for k in (-1, 1):
                    turret_beside(g, k * (r + 18), 14 + plinth, 14, 30 + plinth if g < 8 else 58 + plinth, paint)
            g.banner(-r * .62, -high * .72)
        if g >= 10:
            glint(-64, -high - 40, 9)
            glint(60, -high - 70, 8)
    family(kind)(draw)


def crossbow(g):
    with at(0, -10, 1 + .03 * g.n):
        cylinder(0, 8, 13, 14, 'brown')
        joint('mount', 0, -14)
        with at(0, -14, turn=-24), part('barrel'):
            sights(50)
            line('M-2 -40L26 0L-2 40', 'cream.l', 2.4)
            rod('M-2 -40Q-34 -30 -32 0Q-34 30 -2 40', g.trim if g >= 5 else 'wood', 7)
            box(-38, -7, 78, 14, 'wood' if g < 9 else 'red', 4)
            with part('load'):
                joint('load', 0, 0)
                rod('M-50 0H26', 'tan', 3)
                shape('M-48 -8L-66 0L-48 8z', g.trim)
                shape('M20 -8L30 -12L26 0L30 12L20 8z', 'red')


def snowball(g):
    with at(0, -6, .96 + .03 * g.n):
        for x in (-26, 26):
            rod(f'M{x} 6L{x * .15} -22', 'wood', 6)
        rod('M-30 -2H30', 'brown', 6)
        joint('mount', 0, -22)
        with at(0, -22, turn=52), part('barrel'):
            sights(46)
            rod('M26 0H-34', g.trim if g >= 9 else 'wood', 7)
            box(16, -9, 16, 18, g.trim if g >= 5 else 'stone', 3)
            with at(-44, 0, turn=-52):
                with part('load'):
                    joint('load', 0, -4)
                    for x, y, r in ((0, -20, 14), (-11, -9, 12), (11, -9, 12)):
                        oval(x, y, r, r, 'white.o')
                shape('M-23 -6Q-20 18 0 18Q20 18 23 -6Q0 2 -23 -6z', g.trim if g >= 5 else 'brown')


def spinner(g):
    with at(0, -8, .96 + .03 * g.n):
        cylinder(0, 8, 18, 14, 'brown')
        joint('mount', 0, -30)
        with at(0, -30, turn=-8), part('barrel'):
            sights(62)
            with at(22, -34, .9, turn=30):
                for x, y in ((-8, -6), (0, -10), (8, -6)):
                    oval(x, y, 6, 6, 'rust.o')
                shape('M-14 -4H14L9 16H-9z', 'brown')
            box(-58, -10, 40, 20, 'dark', 3)
            box(-64, -13, 12, 26, g.trim if g >= 5 else 'wood', 4)
            oval(0, 0, 32, 32, g.trim if g >= 5 else 'brown')
            with part('wheel'):
                joint('wheel', 0, 0)
                oval(0, 0, 26, 26, ('wood' if g < 9 else 'gold') + '.m')
                for a in range(0, 360, 72):
                    with at(turn=a):
                        oval(16, 0, 6, 6, '#2a1a14', False)
                oval(0, 0, 6, 6, g.trim)


def lens(g):
    with at(0, -4, .94 + .03 * g.n):
        rod('M-22 6L-10 -22M22 6L10 -22', 'wood' if g < 5 else g.trim, 6)
        cylinder(0, -16, 12, 8, g.trim)
        joint('wheel', -2, -52)
        joint('attack', -2, -52)
        with part('wheel'):
            glow(0, -52, 56, 'amber.l', .9)
            oval(3, -52, 36, 38, (g.trim if g >= 5 else 'brown') + '.s')
            oval(-2, -52, 36, 38, g.trim if g >= 5 else 'wood')
            oval(-2, -52, 27, 29, 'amber.o')
            shine(-13, -66, 10, 6, -45, .9)
            oval(8, -38, 4, 5, '#ffffff', False, .6)
            if g >= 9:
                for a in range(0, 360, 45):
                    with at(-2, -52, turn=a):
                        shape('M-5 -40L0 -51L5 -40z', 'gold')


def water_wheel(g):
    with at(0, -2, .95 + .03 * g.n):
        cylinder(0, 8, 34, 18, 'wood' if g < 5 else g.trim, 'teal.v')
        with behind():
            for k in (-1, 1):
                line(f'M{k * 16} -44Q{k * 60} -84 {k * 76} -20', 'ice.m', 7, .9)
                line(f'M{k * 16} -44Q{k * 60} -84 {k * 76} -20', '#ffffff', 3, .8)
        oval(4, -38, 34, 34, 'brown.s')
        joint('wheel', 0, -38)
        joint('attack', 0, -76)
        with part('wheel'):
            line('M-34 -38A34 34 0 1 0 34 -38A34 34 0 1 0 -34 -38', INK, 18)
            line('M-34 -38A34 34 0 1 0 34 -38A34 34 0 1 0 -34 -38', ('gold' if g >= 9 else 'wood') + '.m', 10)
            for a in range(0, 360, 45):
                with at(0, -38, turn=a + 12):
                    line('M0 0V-32', 'wood.l', 4)
                    box(-8, -46, 16, 10, 'teal' if g >= 5 else 'brown', 2)
            oval(0, -38, 8, 8, g.trim)


def with_gear():
    oval(0, -32, 26, 26, 'grey')
    for a in (0, 60, 120, 180, 240):
        oval(math.cos(math.radians(a)) * 15, -32 + math.sin(math.radians(a)) * 15, 5.5, 5.5, 'dark.s')


tower(4101, crossbow, 'red', lambda: (rod('M-30 -22Q-10 -44 26 -34', 'brown', 6), rod('M-8 -52L10 -14', 'brown', 6), shape('M-12 -50L-14 -66L0 -56z', 'steel')), 34, 78)
tower(4102, snowball, 'blue', lambda: (rod('M20 4L-14 -48', 'brown', 7), shape('M-38 -54Q-34 -30 -12 -34Q4 -40 2 -56z', 'brown')), 44, 40)
tower(4103, spinner, 'leaf', with_gear, 42, 50)
tower(4104, lens, 'violet', lambda: (oval(8, -38, 28, 30, 'grey'), oval(8, -38, 20, 22, 'amber.o'), line('M-6 -52L10 -40L2 -28L18 -20M10 -40L24 -46', INK, 3)), 34, 76)
tower(4105, water_wheel, 'teal', lambda: (line('M-26 -20A28 28 0 1 1 22 -22', INK, 15), line('M-26 -20A28 28 0 1 1 22 -22', 'brown.m', 8), line('M0 -22V-48M0 -22L-24 -34M0 -22L22 -38', 'brown.s', 5)), 44, 36)


@family(4301)
def sentry_tower(level):
    if level == 0:
        shadow(100, 44, 2, 6)
        for x, y, a, b in ((-44, 0, -38, -46), (44, 4, 40, -26), (0, 26, 6, -34)):
            rod(f'M{x} {y}L{a} {b}', 'grey', 8)
        shape('M-58 -30L-4 -56L20 -40L-30 -14z', 'grey')
        line('M-44 -36L-18 -22M-26 -44L0 -30', 'grey.s', 3)
        rod('M24 -8L70 14', 'grey', 7)
        vine('-46,8 -38,-18 -46,-40', 15)
        overgrown(2)
        return
    shadow(100, 44, 2, 6)
    cylinder(0, 18, 64, 8, 'sand')
    for x, y in ((-40, -8), (40, -8), (0, 14)):
        rod(f'M{x * 1.2} {y + 4}L{x} {y - 74}', 'wood', 9)
    rod('M-42 -28L2 -4M42 -28L-2 -4M-42 -56L40 -30M42 -56L-40 -30', 'brown', 5)
    ladder(18, 28, 12, -54, 15, 7, 'tan')
    block(-44, -44, 44, 44, 76, 86, 'wood')
    with flat(-44, -44, 86):
        line('M0 18H88M0 36H88M0 54H88M0 72H88', 'wood.s', 2.6)
    for x, y in ((-44, -44), (44, -44), (-44, 44)):
        with at(*iso(x, y, 86)):
            box(-3.5, -26, 7, 28, 'wood', 2)
    with west(-44, -44, 86):
        box(0, -22, 88, 6, 'tan', 2)
    with east(-44, 44, 86):
        box(0, -22, 88, 6, 'tan', 2)
    flag(*iso(-44, -44, 108), 30, 'red', 26)
    with east(44, 44, 86):
        box(0, -22, 88, 6, 'tan', 2)
    with west(-44, 44, 86):
        box(0, -22, 34, 6, 'tan', 2)
        box(60, -22, 28, 6, 'tan', 2)
    with at(*iso(44, 44, 86)):
        box(-3.5, -26, 7, 28, 'wood', 2)


@family(4001)
def base_camp(level):
    g = Grade(level)
    shadow(112, 52, 2, 6)
    if g >= 10:
        glow(0, -96, 120, 'yellow.l', .9)
    if g >= 3:
        cylinder(0, 26, 106, 10, 'stone' if g < 9 else 'marble')
    if g >= 4:      # a wall around the yard
        merlons(8, 104, 'stone' if g < 9 else 'gold', (203, 222, 318, 337))
    if g >= 6:
        for k in (-1, 1):
            top = -106 - 46 * g.tall - (34 if g >= 9 else 0)
            rod(f'M{k * 92} 24V{top}', 'wood' if g < 9 else 'gold', 6)
            with at(k * 92, top + 6, flip=k < 0):
                shape('M2 0H30V58L16 46L2 58z', 'yellow')
                heart(16, 20, 8, 'red.m')
            oval(k * 92, top - 4, 6, 6, 'gold.l')
    high = 48 + 16 * g.tall + (14 if g >= 4 else 0)
    with at(0, 8, .94 + .012 * level):
        side = high * (.7 if g < 5 else 1.1 if g < 9 else 1.5)
        for x in (-76, 76) if g >= 2 else ():     # the side rooms, which grow into towers
            g.drum(x, 0, 25, side)
            cone(x, 2 - side, 34, 42, 'cream' if g < 5 else 'deep' if g < 10 else 'gold')
        g.drum(0, 10, 62, high, 66)
        if g < 4:
            line('M-60 -20Q0 12 60 -20', 'cream.m', 5)
        roof = 'red' if g < 10 else 'gold'
        y = 10 - high
        eaves = 84 if g < 4 else 74
        if g >= 3:
            valance(0, y + 5, eaves - 1, 11, 'cream', 'red' if g < 6 else 'yellow', 11)
        cone(0, y + 8, eaves, 84, roof)
        if g >= 8:
            for x in (-46, 46):
                cylinder(x, y - 12, 11, 26, 'cream')
                cone(x, y - 36, 17, 26, roof, 2)
        if g >= 7:
            cylinder(0, y - 38, 20, 16, 'cream')
            cone(0, y - 52, 30, 36, roof)
        peak = y - 78 if g < 7 else y - 86
        if g >= 10:
            crown(0, peak + 8, 14)
        else:
            flag(0, peak + 6, 26, 'red', 28, g >= 9)
        # the big door under the heart
        shape('M-25 42V4Q-23 -22 0 -22Q23 -22 25 4V42Q0 48 -25 42z', g.trim if g >= 5 else 'brown')
        shape('M-19 42V5Q-18 -15 0 -15Q18 -15 19 5V42Q0 47 -19 42z', 'wood')
        line('M0 -14V44M-10 -10V43M10 -10V43', 'wood.s', 2.6)
        oval(-4, 18, 2.4, 2.4, 'gold.l', False)
        oval(4, 18, 2.4, 2.4, 'gold.l', False)
        shape(f'M-15 {y + 20}H15V{y + 46}L0 {y + 38}L-15 {y + 46}z', 'cream')
        heart(0, y + 32, 8.5, 'red.m')
        for x in (-44, 44):
            window(x, -2 - high * .3, 11, 14)
        if 2 <= g.n < 4:
            for k in (-1, 1):
                rod(f'M{k * 104} 16L{k * 66} {y + 26}', 'tan', 2.4)
                box(k * 104 - 3, 12, 6, 12, 'wood', 2)
        if g >= 8:
            for x in (-31, 31):
                lamp(x, -4, 9)
            lamp(-66, -high * .4, 8)
            lamp(66, -high * .4, 8)
    if g >= 4:
        wall = 'stone' if g < 9 else 'marble'
        ring(0, 28, 109, 18, wall)
        line('M-104 30Q-84 62 -40 74M104 30Q84 62 40 74', wall + '.s', 3)
        merlons(8, 106, wall if g < 9 else 'gold', (184, 356, 165, 15, 146, 34, 127, 53, 109, 71))
    if g >= 10:
        glint(-76, -130, 9)
        glint(70, -140, 8)


@family(4601)
def guild_post(level):
    shadow(112, 52, 2, 6)
    if level == 0:
        cylinder(0, 24, 98, 8, 'stone')
        ruins(-50, -40, 50, 30)
        rod('M-34 0L-12 -88M18 -10L-2 -70', 'brown', 6)
        shape('M-14 -86L22 -76L14 -62L24 -48L-6 -54z', 'grey')
        heart(4, -66, 6, 'grey.s')
        rod('M-70 30H-30M-64 34V42M-36 34V42', 'grey', 6)
        overgrown(1)
        return
    g = Grade(level, short=True)
    cylinder(0, 26, 104, 12 if g >= 3 else 7, 'stone' if g >= 3 else 'sand', 'green.l')
    high = 40 + 14 * g.tall

    def front():
        line(f'M3 0V-80M38 0V-80M74 0V-80M109 0V-80M0 {-high * .5}H112M3 0L38 {-high * .5}M74 {-high * .5}L109 0', 'brown.m', 4)
        door(56, 0, 26, 36, 'wood', 'brown')
        window(20, -high * .72, 16, 13)
        window(92, -high * .72, 16, 13)
        if g >= 5:
            line(f'M0 -3H112', g.trim + '.m', 5)

    if g >= 7:      # a lookout rises behind the roof
        turret_beside(g, 12, -34, 19, high + 74, 'red' if g < 9 else 'gold')
    with at(6, -8):
        house(-56, -44, 56, 40, high, 42, 'cream', 'deep', 8, front)
        if g >= 3:
            chimney(-14, -high - 56, 15, 26)
        with east(56, 40):
            window(42, -high * .6, 22, 16)
            line(f'M3 0V{-high - 8}M81 0V{-high - 8}', 'brown.s', 4)
        if g >= 9:
            with slope(-64, -2, high + 8 + 8 + 42 * (1 + 0), 42, 42):
                line('M2 1H124', 'gold.m', 5)
    if g >= 5:
        turret_beside(g, 82, 26, 23, 84 + 6 * g.n, 'deep' if g < 9 else 'gold')
    elif g >= 3:      # where the tower will stand, an annexe
        house(62, -22, 106, 26, 34, 26, 'cream', 'red', 6, lambda: window(20, -18, 14, 14))
    if g >= 3:
        garland('-58,50 -44,56 -30,60 -14,62', r=8)
    # the banner, and a bench to wait on
    rod('M-72 34V-92', 'wood' if g < 9 else 'gold', 6)
    rod('M-88 -86H-40', 'wood' if g < 9 else 'gold', 4)
    shape('M-84 -84H-44V-34L-64 -46L-84 -34z', 'blue')
    heart(-64, -62, 9, 'cream.l')
    oval(-72, -96, 6, 6, 'gold.o')
    with at(40, 46):
        line('M-18 4V12M18 4V12', INK, 7)
        box(-26, -4, 52, 8, 'wood', 2)
        box(-26, -16, 52, 7, 'wood', 2)
    if g >= 7:
        lamp(-40, -20, 9)
        lamp(14, 8, 9)
        flag(40, -high - 42, 40, 'red', 30, g >= 9)
    if g >= 9:
        glow(0, -84, 116, 'yellow.l', .7)
        glint(60, -116, 8)


# ---- walls: a post on each cell and half a wall towards each neighbour

WALLS = {1: ('wood', 30), 2: ('wood', 44), 3: ('tan', 40), 4: ('stone', 44), 5: ('stone', 48), 6: ('stone', 50), 7: ('dark', 50), 8: ('slate', 52), 9: ('marble', 54), 10: ('marble', 56)}
THICK, POST = 13, 19        # half of a wall and of its post


def pale(x, y, h, sharp, r=9.5):
    """One round post of a fence."""
    cylinder(x, y, r, h, 'wood', 'tan.l')
    if sharp:
        shape(f'M{x - r} {y - h}L{x} {y - h - 17}L{x + r} {y - h}A{r} {r / 2} 0 0 1 {x - r} {y - h}z', 'tan')


def wall_run(level, along_x, a, b):
    """
    A stretch of wall from A to B on one of the board's axes. Its ends have no outline, so that stretches of two cells become one; light
    falls on what looks to the lower left.
    """
    paint, h = WALLS[level]
    long = b - a
    if level <= 2:
        n = round(long / 15)
        for i in range(n):
            t = a + (i + .5) * long / n
            pale(*(iso(t, 0) if along_x else iso(0, t)), h - 4 * (i % 2) if level == 2 else h, level == 2)
        return
    face = west(a, THICK) if along_x else east(THICK, b)
    with face:
        light, grain = ('.a', '.s') if along_x else ('.b', '.d')
        box(0, -h, long, h, paint + light, ink=False)
        match level:
            case 3:
                line(f'M0 -9H{long}M0 -20H{long}M0 -31H{long}', 'brown.m', 4)
                line(''.join(f'M{x} {-h + 3}V-2' for x in range(6, int(long), 12)), 'brown.s', 3)
            case 4:
                line(f'M0 -16L{long * .4} -13L{long} -17M0 -31L{long * .6} -28L{long} -31M{long * .3} -14V0M{long * .8} -15V0M{long * .5} -29V-15M{long * .16} -{h}V-30M{long * .72} -{h}V-30', paint + grain, 3)
            case _:
                line(f'M0 {-h / 3:.0f}H{long}M0 {-h * 2 / 3:.0f}H{long}M{long * .3} 0v{-h / 3:.0f}M{long * .8} 0v{-h / 3:.0f}M{long * .55} {-h / 3:.0f}v{-h / 3:.0f}M{long * .2} {-h * 2 / 3:.0f}v{-h / 3:.0f}M{long * .75} {-h * 2 / 3:.0f}v{-h / 3:.0f}', paint + grain, 2.8)
        if level in (6, 10):
            box(0, -h, long, 10, ('dark' if level == 6 else 'gold') + light, ink=False)
        line(f'M0 0H{long}', INK, 6, cut=True)
        line(f'M0 {-h}H{long}', INK, 4, cut=True)
    top = {6: 'dark', 8: 'deep', 10: 'gold'}.get(level, paint)
    with flat(a if along_x else -THICK, -THICK if along_x else a, h):
        w, d = (long, 2 * THICK) if along_x else (2 * THICK, long)
        box(0, 0, w, d, top + '.l', ink=False)
        line(f'M0 0H{w}' if along_x else f'M0 0V{d}', INK, 6, cut=True)
    if level == 7:
        for i in range(round(long / 18)):
            t = a + 9 + i * 18
            x, y = iso(t, 0, h) if along_x else iso(0, t, h)
            shape(f'M{x - 5} {y + 2}L{x} {y - 17}L{x + 5} {y + 2}z', 'steel')


def wall_post(level, straight=False):
    paint, h = WALLS[level]
    if straight:        # between two neighbours the wall runs through
        if level <= 2:
            pale(0, 4, h, level == 2, 11)
            return
        s = THICK + 2
        block(-s, -s, s, s, 0, h, paint, ({6: 'dark', 8: 'deep', 10: 'gold'}.get(level, paint)) + '.l')
        return
    s, high = POST, h + 14
    if level <= 2:
        cylinder(0, 6, 18, high, 'wood', 'tan.l')
        line('M-9 -2V-26M2 4V-22M10 0V-18', 'wood.s', 3)
        if level == 2:
            shape(f'M-18 {6 - high}L0 {-22 - high}L18 {6 - high}A18 9 0 0 1 -18 {6 - high}z', 'tan')
            rod('M-18 -18Q0 -6 18 -18', 'cream', 4)
        return
    block(-s, -s, s, s, 0, high, paint)
    for side in (west(-s, s), east(s, s)):
        with side:
            line(f'M0 -18H{2 * s}M0 -36H{2 * s}M{s} 0V-18M{s * .5} -18V-36M{s * 1.5} -18V-36M{s} -36V{-high}', paint + '.s', 2.8)
    cap = {3: 'brown', 4: 'stone', 5: 'stone', 6: 'dark', 7: 'dark', 8: 'deep', 9: 'marble', 10: 'gold'}[level]
    block(-s - 4, -s - 4, s + 4, s + 4, high, high + 7, cap)
    top = -high - 7
    match level:
        case 5 | 6:
            shape(f'M-22 {top}L0 {top - 20}L22 {top}L0 {top + 11}z', cap + '.a')
            shape(f'M0 {top - 20}L22 {top}L0 {top + 11}z', cap + '.s', False, .6)
            if level == 6:
                oval(0, top - 20, 5, 5, 'steel.o')
        case 7:
            shape(f'M-16 {top + 2}L0 {top - 32}L16 {top + 2}Q0 {top + 10} -16 {top + 2}z', 'steel')
        case 8:
            shape(f'M-24 {top + 1}L0 {top - 30}L24 {top + 1}L0 {top + 13}z', 'deep')
            lamp(-21, top + 14, 9)
            lamp(21, top + 14, 9)
        case 9:
            oval(0, top - 11, 14, 14, 'marble.o')
        case 10:
            oval(0, top - 12, 15, 15, 'gold.o')
            crown(0, top - 22, 9)
            with west(-s, s):
                heart(s, -high * .56, 8, 'red.m', True)


@family(4501, also=('1', 'up', 'left', 'right', 'down'))
def wall(level, part):
    """Rows run to the upper left, columns to the upper right."""
    if level == 0:
        if part in ('', '1'):
            shadow(46, 18, 2, 6)
            shape('M-24 4L-26 -26L-14 -36L-6 -26L4 -40L16 -30L24 -12L24 4Q0 16 -24 4z', 'grey')
            line('M-24 -8Q-4 2 4 -4M4 8V-20M4 -8L24 -6', 'grey.s', 3)
            brick(-40, 10, 10, 'grey', .9)
            brick(38, 14, -16, 'grey', 1)
            blob('-28,-24 -14,-38 -4,-28 -12,-20 -22,-12', 'moss')
            grass(-8, 16, 8)
        else:
            a, b = (-75, -POST) if part in ('up', 'right') else (POST, 75)
            for i, t in enumerate((a + 10, (a + b) / 2, b - 8)):
                x, y = iso(t, 0) if part in ('up', 'down') else iso(0, t)
                brick(x, y, i * 34, 'grey', .9 + .15 * (i % 2))
        return
    if part in ('', '1'):
        shadow(36, 16, 3, 4)
        wall_post(level, part == '1')
    else:
        wall_run(level, part in ('up', 'down'), *((THICK + 2 - 150, 0) if part in ('up', 'right') else (THICK + 2, 75)))


family(4502)(lambda level: wall_run(1, False, -75, 75))
family(4503)(lambda level: wall_run(1, True, -75, 75))


# ---- mines and shops

def hill(w, h, paint):
    """A rounded rock that holds something precious."""
    blob(f'{-w},10 {-w * .92},{-h * .34} {-w * .62},{-h * .78} {-w * .2},{-h} {w * .24},{-h * .94} {w * .66},{-h * .7} {w * .94},{-h * .28} {w},10 {w * .5},34 {-w * .5},34', paint)
    line(f'M{-w * .6} {-h * .5}l12 10l-6 14M{w * .4} {-h * .66}l10 12l-8 12M{w * .7} {-h * .2}l-8 12', paint + '.s', 3)


def mine_door(x, y, g, s=1.0):
    with at(x, y, s):
        shape('M-22 4V-34Q0 -48 22 -34V4Q0 10 -22 4z', '#2f1c14')
        for k in (-22, 22):
            box(k - 5, -40, 10, 46, g.body if g.n < 9 else 'gold', 2)
        box(-32, -48, 64, 12, g.body if g.n < 9 else 'gold', 3)
        if g >= 5:
            for k in (-22, 22):
                oval(k, -42, 3, 3, g.trim + '.l')


def cart(x, y, s, what, g):
    with at(x, y, s):
        for px, py in ((-16, -24), (0, -30), (16, -24)):
            what(px, py)
        shape('M-32 -24H32L24 2H-24z', 'steel' if g >= 5 else 'brown')
        box(-35, -28, 70, 7, g.trim if g >= 5 else 'wood', 3)
        for k in (-14, 14):
            oval(k, 4, 8, 8, 'dark.o')
            oval(k, 4, 2.6, 2.6, 'steel.l', False)


def ruined_mine(rock_, what, doors, wheel_, top):
    """A caved-in hill that still tells what was dug here."""
    shadow(104, 46, 2, 6)
    if top:
        for x, h, t in ((-50, 34, -26), (-22, 52, -10), (6, 30, 6), (34, 56, 16), (56, 30, 30)):
            crystal(x, -44, 22, h, 'slate', t)
    hill(88, 72, rock_)
    if wheel_:      # it has come down
        rod('M-34 -62L-50 -108M20 -66L-2 -96', 'brown', 7)
        with at(40, -70, turn=24):
            oval(0, 0, 30, 27, 'brown')
            oval(0, 0, 21, 18, 'dark')
            line('M0 -24V24M-27 0H27', 'tan.s', 5)
        shape('M34 20V-6Q36 -18 52 -18Q70 -18 70 -4V12Q54 22 34 20z', '#2f1c14')
        rod('M30 -14L74 6', 'brown', 6)
    shape('M-20 22V-12Q0 -26 20 -12V22Q0 28 -20 22z', '#2f1c14')
    rod('M-24 22L-14 -28M24 24L30 -12M-34 -18L18 -32', 'brown', 7)
    for x, y in ((-56, -20), (-40, -42), (-66, 4)):
        what(x, y)
    if doors == 1:
        with at(50, 28, turn=24):
            for x in (-10, 6):
                what(x, -18)
            shape('M-24 -16H24L18 6H-18z', 'grey')
            oval(-10, 8, 6, 6, 'dark')
    blob('-70,-44 -40,-72 0,-76 20,-66 -4,-60 -18,-50 -36,-56 -54,-36', 'moss')
    overgrown(3)


def mine(level, short, rock_, what, doors=1, wheel_=False, top=None):
    if level == 0:
        ruined_mine('stone' if rock_ == 'stone' else 'slate' if wheel_ else 'ice', what, doors, wheel_, top)
        return
    g = Grade(level, short)
    shadow(108, 48, 2, 6)
    if g >= 9:
        glow(0, -70, 116, 'yellow.l', .7)
    if g >= 3:
        cylinder(0, 26, 102, 8, 'stone')
    size = .94 + .016 * g.n
    with at(0, 4, size):
        if top:
            top(g)
        if 2 <= g.n < 7:      # a hoist on three legs, until a tower takes its place
            for x in (34, 92):
                rod(f'M{x} -16L66 -122', 'wood' if g < 4 else 'brown', 7)
            line('M66 -116V-80', INK, 5)
            shape('M53 -84H79L74 -62H58z', 'steel' if g >= 4 else 'wood')
        if g >= 4:      # a bastion holds the slope
            bastion = 58 if g < 6 else 88
            cylinder(-80, 4, 25, bastion, 'stone' if g < 9 else 'marble')
            with at(-80, 4 - bastion):
                merlons(0, 22, 'stone' if g < 9 else 'gold', (225, 315, 180, 0, 135, 45, 90))
                if g >= 6:
                    flag(0, 0 if g < 8 else -38, 44 if g < 8 else 26, 'red', 34, g >= 9)
                if g >= 8:
                    cone(0, -4, 29, 44, 'red' if g < 10 else 'gold')
        if g >= 5 and not top:      # bad air leaves through a chimney
            chimney(-46, -58, 18, 46, 'dark')
            smoke(-46, -116, 8)
        hill(90, 82 + 8 * g.tall, rock_)
        blob('-60,-60 -26,-84 20,-84 52,-66 34,-62 18,-70 2,-58 -18,-70 -36,-54 -48,-58' if not g.tall else '-60,-68 -26,-92 20,-92 52,-74 34,-70 18,-78 2,-66 -18,-78 -36,-62 -48,-66', 'moss')
        for x, y in ((-62, -18), (56, -34), (70, 2), (-40, -40), (36, -52), (-76, 2), (74, -18), (-58, -42), (16, -50), (44, -14), (-20, -52))[:2 + g.n]:
            what(x, y)
        if wheel_:
            for k in (-1, 1):
                rod(f'M{k * 26} -78L0 -136', g.body, 7)
            oval(0, -126, 21, 21, 'brown')
            line('M0 -146V-106M-20 -126H20M-14 -140L14 -112M14 -140L-14 -112', 'tan.m', 3.4)
            oval(0, -126, 6, 6, g.trim)
            line('M20 -126L30 -20', 'tan.s', 2.6)
        mine_door(-6, 24, g)
        if g >= 5:      # a roof over the door
            shape('M-46 -26L-6 -52L34 -26L38 -12L-6 -36L-50 -12z', 'red' if g < 10 else 'gold')
        if g >= 7 and not top:
            turret_beside(g, 62 if wheel_ else 52, -52, 13, 24, 'red')
        if doors > 1:
            mine_door(52, 10, g, .8)
        line('M-24 30L-46 52M-2 34L-20 56', 'steel.s', 4)
        line('M-28 38L-8 41M-38 47L-16 50', 'brown.s', 4)
        cart(-44, 40, .96, what, g)
        if g >= 2:      # what has been dug out piles up
            for x, y in ((50, 22), (42, 33), (58, 33), (34, 44), (50, 44), (66, 42), (74, 30), (82, 40), (66, 20), (58, 10))[:g.n + 1][::-1]:
                what(x, y + 2)
        if 2 <= g.n < 5:
            rod('M-30 -18Q-6 -6 18 -18', 'tan', 3.4)
        if g >= 8:
            lamp(-36, -24, 9)
            lamp(24, -24, 9)
    if g >= 10:
        crown(0, -100, 18)
        g.banner(60, -50)


family(4701)(lambda level: mine(level, False, 'stone', lambda x, y: coin(x, y, 8.5, turn=x)))
family(4702)(lambda level: mine(level, False, 'slate', lambda x, y: coin(x, y, 8.5, turn=x), doors=2, wheel_=True))


def ice_top(g):
    for x, h, t in ((-52, 62, -22), (52, 66, 22), (-22, 84, -8), (24, 78, 10), (0, 60 + 6 * g.n, 0)):
        crystal(x, -48, 24, h, 'blue' if abs(x) > 30 else 'teal', t)


family(4710)(lambda level: mine(level, True, 'ice', lambda x, y: gem(x, y, 9, 'blue', 6), top=ice_top))


@family(4720)
def ticket_press(level):
    shadow(102, 46, 2, 6)
    if level == 0:
        ruins(-50, -42, 50, 42)
        log(-26, -16, 34, 14, 20, 'cream', 'white')
        shape('M14 0Q30 4 30 22L16 18Q18 10 6 8z', 'cream')
        overgrown(0)
        return
    g = Grade(level, short=True)
    if g >= 9:
        glow(0, -80, 112, 'yellow.l', .7)
    if g >= 3:
        cylinder(0, 24, 92, 8, 'stone')
    high = 38 + 14 * g.tall

    def front():
        line('M0 -3H92' if g < 5 else 'M0 -4H92', ('brown' if g < 5 else g.trim) + '.m', 6)
        door(24, 0, 22, 30, 'teal', 'white')
        box(46, -26, 36, 17, 'dark.s', 2)
        for i, p in enumerate(('pink', 'yellow')):
            box(50 + i * 15, -14, 12, 18 + i * 6, p + '.l', 1)
            line(f'M{53 + i * 15} -6H{59 + i * 15}', p + '.s', 2)

    if g >= 7:
        chimney(-44, -high + 8, 22, 100)
        smoke(-40, -high - 108, 9)
    house(-46, -38, 46, 38, high, 32, 'cream' if g < 4 else 'white', 'pink' if g < 9 else 'gold', 7, front)
    with east(46, 38):
        window(38, -high * .5, 22, 15)
    # the paper roll on the roof
    with at(6, -high - 52):
        rod('M-30 14V-12M26 30V4', 'steel' if g < 9 else 'gold', 5)
        log(-34, -14, 54, 19, 24, 'cream', 'white')
        shape('M26 6Q46 14 44 40L28 34Q32 22 16 18z', 'cream')
        line('M36 20l6 3M34 28l6 3', 'pink.m', 3)
    if g >= 3:
        crate(-44, 38, 9, 13, 'pink')
    if g >= 5:
        turret_beside(g, 74, 20, 17, 62 + 5 * g.n, 'violet' if g < 9 else 'red')
        gear(-74, 6, 25, g.trim, 9, 8)
        gear(-50, 30, 14, 'bronze', 8, 4)
    if g >= 7:
        lamp(-44, -18, 8)
    if g >= 9:      # the finest ticket of all
        with at(22, -high - 108, turn=-10):
            shape('M-36 -15H36V-6Q28 0 36 6V15H-36V6Q-28 0 -36 -6z', 'pink')
            line('M20 -11V11', 'white.l', 3)
            star(-6, 0, 11, 'yellow')
        glint(54, -104, 9)


@family(4801)
def trap_shop(level):
    def spring(x, y, h, w=15.0, paint='steel', turns=5):
        d = f'M{x - w} {y}'
        for i in range(turns):
            d += f'L{x + w} {y - h * (i + .5) / turns:.1f}L{x - w} {y - h * (i + 1) / turns:.1f}'
        line(d, INK, 9)
        line(d, paint + '.m', 4.6)

    shadow(102, 46, 2, 6)
    if level == 0:
        ruins(-50, -42, 50, 42)
        with at(-4, 10, turn=38):
            spring(0, 0, 60, 13, 'steel')
            box(-16, -74, 32, 9, 'grey', 3)
        overgrown(2)
        return
    g = Grade(level)
    if g >= 3:
        cylinder(0, 24, 92, 8, 'stone')
    high = 38 + 14 * g.tall
    body = 'wood' if g < 4 else 'stone'

    def front():
        line('M18 0V-70M46 0V-70M74 0V-70' if g < 4 else 'M0 -14H92M0 -28H92M20 0V-14M52 0V-14M36 -14V-28M70 -14V-28', body + '.s', 3)
        if g >= 5:
            line('M0 -3H92', g.trim + '.m', 6)
        door(26, 0, 24, 32, 'violet', 'brown')
        window(66, -20, 20, 16, 'green.l')

    with through(1, 0, .12, 1, 0, 0):       # it never stood quite straight
        house(-46, -38, 46, 38, high, 34, body, 'violet', 8, front)
        with east(46, 38):
            oval(38, -high * .55, 13, 13, 'red')
            oval(38, -high * .55, 8, 8, 'white.l', False)
            oval(38, -high * .55, 3.6, 3.6, 'red.m', False)
        for x, y, size, paint in ((0, 0, 1, 'red.o'), (-58, 16, .74, 'yellow.o'), (6, 54, .74, 'blue.o'))[:3 if g >= 8 else 1]:
            with at(x, -high - 44 + y, size):       # who jumps out of it
                spring(0, 0, 40 + 2 * g.n, 15, g.trim)
                with at(0, -42 - 2 * g.n):
                    box(-20, -7, 40, 10, 'wood', 4)
                    oval(0, -20, 15, 14, paint)
                    oval(-6, -22, 4, 5, '#ffffff', False)
                    oval(6, -22, 4, 5, '#ffffff', False)
                    oval(-6, -21, 1.8, 2.4, INK, False)
                    oval(6, -21, 1.8, 2.4, INK, False)
                    line('M-5 -12Q0 -8 5 -12', INK, 2.6)
    if 2 <= g.n < 5:
        rod('M-88 10L-44 -40', 'tan', 2.4)
        box(-92, 6, 7, 12, 'wood', 2)
    crate(-52, 40, 9, 13)
    if g >= 2:
        mushroom(-22, 52, 13)
    if g >= 5:
        turret_beside(g, 78, 22, 16, 46 + 6 * g.n, 'green')
    if g >= 6:
        flag(44, -high - 14, 56, 'green', 42)
    if g >= 7:
        turret_beside(g, -80, 22, 13, 52, 'green')
    if g >= 8:
        lamp(-40, -22, 9)
        lamp(10, -4, 9)


# ---- traps: one cell, five levels, and what is left when they have gone off

def trap(kind, draw, spent):
    def picture(level):
        shadow(72, 26, 2, 8)
        if level == 0:
            spent()
            return
        g = Grade(level, short=True)
        if g >= 9:
            glow(0, -44, 92, 'yellow.l', .8)
        with at(0, 0, .98 + .05 * level):
            trap_foot(g)
            draw(g)
            if g >= 9:
                glint(-44, -84, 10)
                glint(48, -70, 8)
    family(kind)(picture)


def trap_foot(g):
    """Earth, then two steps of stone, iron spikes, slate and gold."""
    if g < 3:
        cylinder(0, 8, 62, 7, 'brown')
        return
    paint = 'stone' if g < 7 else 'slate'
    if g >= 7:      # torches, which become golden banners
        for x in (-58, 58):
            rod(f'M{x} 0V-66', 'brown' if g < 9 else 'gold', 6)
            if g < 9:
                shape(f'M{x - 10} -72H{x + 10}L{x + 6} -58H{x - 6}z', g.trim)
                flame(x, -70, 17)
            else:
                with at(x, 0, flip=x < 0):
                    shape('M2 -100H32L24 -88L32 -76H2z', 'red')
                rod(f'M{x} -60V-98', 'gold', 6)
                oval(x, -104, 6, 6, 'gold.l')
    cylinder(0, 18, 76, 11, paint)
    cylinder(0, 7, 62, 11, paint)
    if g >= 5:
        ring(0, 6, 63, 6, g.trim)
        for turn in (206, 334, 180, 0, 154, 26, 128, 52):
            x, y = math.cos(math.radians(turn)), math.sin(math.radians(turn))
            with at(x * 70, y * 35 + 8, turn=x * 22):
                shape('M-8 0L0 -32L8 0Q0 6 -8 0z', g.trim)


def dull(w=50):
    """A flat patch of earth with a hole."""
    blob(f'{-w - 8},6 {-w * .7},-8 0,-14 {w * .7},-8 {w + 8},6 {w * .6},20 {-w * .6},20', 'brown')
    oval(0, 2, w * .6, w * .22, 'brown.d', False)


def fuse(x, y, dx, dy, g):
    rod(f'M{x} {y}Q{x + dx * .1} {y + dy * .8} {x + dx} {y + dy}', 'tan', 4)
    with before():
        oval(x + dx, y + dy, 7, 7, 'orange.m', False, .8)
    glint(x + dx, y + dy, 10 + g.n * .5, '#fff3a0')


def pop_mushroom(g):
    with at(0, 6):
        shape('M-16 -16Q-14 -6 -20 0H20Q14 -6 16 -16z', 'cream')
        shape('M-48 -14Q-48 -66 0 -68Q48 -66 48 -14Q24 -2 0 -2Q-24 -2 -48 -14z', 'red.o')
        for x, y, r in ((-26, -32, 7), (0, -52, 8), (26, -36, 7), (-4, -22, 5)):
            oval(x, y, r, r * .85, 'cream.l', False)
        if g >= 5:
            line('M-46 -20Q0 -2 46 -20', g.trim + '.m', 6)
        if g >= 7:
            shape('M-30 -54Q0 -82 30 -54Q0 -44 -30 -54z', 'slate' if g < 9 else 'gold')
    fuse(4, -60 if g < 7 else -70, 22, -24, g)


def pumpkin_bomb(g):
    with at(0, 6):
        for x in (-26, 26):
            oval(x, -32, 26, 31, 'orange.o')
        oval(0, -32, 26, 35, 'orange.o')
        line('M-12 -60Q-19 -32 -11 -4M12 -60Q19 -32 11 -4', 'orange.s', 3)
        shape('M-30 -42L-12 -34L-28 -28z', '#4a2413')
        shape('M30 -42L12 -34L28 -28z', '#4a2413')
        shape('M-28 -18L-16 -14L-8 -20L0 -13L8 -20L16 -14L28 -18Q18 0 0 0Q-18 0 -28 -18z', '#4a2413')
        shape('M-18 -12L-8 -16L0 -9L8 -16L18 -12Q10 -4 0 -4Q-10 -4 -18 -12z', 'yellow.l', False)
        if g >= 5:
            line('M-50 -44Q0 -60 50 -44', g.trim + '.m', 6)
        if g >= 7:
            shape('M-22 -62Q0 -84 22 -62Q0 -54 -22 -62z', 'slate' if g < 9 else 'gold')
    fuse(0, -60 if g < 7 else -72, 24, -18, g)


def puffball(g):
    with before():
        for x, y, r in ((-44, -68, 12), (44, -72, 14), (-16, -92, 12), (18, -98, 10), (-58, -44, 8), (60, -46, 9)):
            oval(x, y, r, r * .85, 'yellow.l', False, .7)
    with at(0, 4):
        oval(0, -32, 42, 36, 'green.o')
        for x, y, r in ((-22, -48, 6), (16, -54, 7), (28, -30, 6), (-30, -22, 5)):
            oval(x, y, r, r * .8, 'green.s')
        oval(0, -66, 13, 6, 'green.s')
        oval(-12, -32, 4, 5, INK, False)
        oval(12, -32, 4, 5, INK, False)
        line('M-10 -18Q-5 -24 0 -18Q5 -12 10 -18', INK, 3.4)
        if g >= 5:
            line('M-40 -18Q0 12 40 -18', g.trim + '.m', 6)
        if g >= 7:
            shape('M-34 -54L-22 -66L-12 -58L0 -70L12 -58L22 -66L34 -54Q0 -44 -34 -54z', 'slate' if g < 9 else 'gold')


def springs(x, y, h, w=13.0, paint='steel', turns=3):
    d = f'M{x - w} {y}'
    for i in range(turns):
        d += f'L{x + w} {y - h * (i + .5) / turns:.1f}L{x - w} {y - h * (i + 1) / turns:.1f}'
    line(d, INK, 10)
    line(d, paint + '.m', 5)


def scarecrow(g, spring=True):
    if spring:
        springs(0, 4, 30, 14, g.trim)
    else:
        rod('M0 6V-40', 'wood', 8)
    with at(0, -26):
        rod('M-48 -34H48', 'wood', 6)
        shape('M-46 -44Q0 -52 46 -44L44 -26L20 -26L24 6H-24L-20 -26L-44 -26z', ('blue', 'green', 'violet', 'red', 'gold')[min(4, g.n // 2)])
        box(6, -14, 12, 11, 'yellow', 2)
        if g >= 5:
            line('M-21 -4H21', g.trim + '.m', 6)
        for k in (-1, 1):
            for t in (-20, 0, 20):
                with at(k * 48, -34, turn=90 * k + t):
                    shape('M-2 0L0 -15L2 0z', 'straw.m')
        oval(0, -64, 23, 22, 'sand.o')
        oval(-8, -66, 4, 5, INK, False)
        oval(9, -66, 6, 7, '#ffffff')
        oval(9, -66, 2.4, 3, INK, False)
        shape('M-9 -54Q0 -48 10 -55Q8 -44 0 -44Q-6 -44 -9 -54z', '#7c2f2a')
        shape('M-3 -47Q2 -36 6 -46z', 'pink')
        hat = 'brown' if g < 7 else 'slate' if g < 9 else 'gold'
        shape('M-34 -76Q-14 -82 -12 -104L14 -100Q14 -80 34 -74Q0 -64 -34 -76z', hat)
        line('M-15 -84Q0 -78 16 -82', 'red.m', 5)


def hammer(g):
    rod('M26 2L14 -78', 'wood' if g < 5 else g.trim, 9)
    oval(26, 2, 15, 8, g.trim)
    with at(4, -82, turn=-16):
        shape('M-44 -20H20Q26 -20 26 -14V14Q26 20 20 20H-44z', 'wood' if g < 7 else 'slate' if g < 9 else 'gold')
        oval(-44, 0, 9, 20, 'tan.l')
        for x in (-26, 8):
            box(x - 4, -21, 9, 42, g.trim if g >= 5 else 'brown', 1)
    line('M-46 -32l-12 -4M-52 -16H-66M-44 -2l-12 6', 'orange.m', 4)
    oval(-30, 0, 24, 9, 'brown.d', False)


def sky_anvil(g):
    with at(0, -30):
        line('M0 -50V-30', INK, 4)
        shape('M-20 20Q-10 12 -11 0H13Q12 12 22 20Q0 28 -20 20z', 'steel' if g < 9 else 'gold')
        shape('M-54 -20Q-38 -26 -18 -26H36V-8Q20 -2 14 0H-12Q-20 -14 -54 -20z', 'steel' if g < 9 else 'gold')
        shape('M-18 -26H36V-19H-22z', ('steel' if g < 9 else 'gold') + '.l', False)
    with at(0, -84):
        puffs('-46,4 -48,-10 -32,-24 -8,-30 18,-28 38,-16 46,0 34,12 8,16 -18,16 -38,14', 'white' if g < 7 else 'lilac')
        oval(-10, -8, 3.6, 5, INK, False)
        oval(10, -8, 3.6, 5, INK, False)
        line('M-5 2Q0 6 5 2', INK, 3)
    oval(0, 0, 34, 12, 'brown.d', False, .6)
    if g >= 5:
        line('M-30 -46L-26 -70M30 -46L26 -70', g.trim + '.m', 4)


def pop_turret(g):
    barrel(0, 8, 42, 46, 'wood' if g < 7 else 'slate', 'brown.d')
    if g >= 5:
        ring(0, -2, 44, 7, g.trim)
    cylinder(0, -38, 22, 20, 'steel' if g < 9 else 'gold')
    with at(-6, -56, turn=-12):
        shape('M-44 -9H0V9H-44z', 'dark')
        oval(-44, 0, 5, 11, 'dark.l')
        oval(4, 0, 18, 17, 'red.o' if g < 9 else 'gold.o')
        oval(0, -4, 4, 5, '#ffffff', False)
        oval(-1, -3, 2, 3, INK, False)
    with at(34, -70, turn=40):
        oval(0, 0, 34, 13, 'wood' if g < 7 else 'slate')
        oval(0, -3, 6, 4, g.trim)


def love_flower(g):
    rod('M0 4V-40', 'leaf', 8)
    leaf(0, 0, 48, -16, 'leaf')
    leaf(0, 0, 48, -164, 'leaf')
    flower(0, -64, 42, 'pink', 'yellow', 6, 30)
    oval(-6, -66, 3, 4.4, INK, False)
    oval(6, -66, 3, 4.4, INK, False)
    line('M-4 -58Q0 -54 4 -58', INK, 2.8)
    for x, y, r in ((-56, -94, 8), (54, -100, 9), (-38, -122, 6), (34, -126, 7)):
        heart(x, y, r, 'red.m', True)
    if g >= 5:
        rod('M-8 -24Q0 -18 8 -24', g.trim, 5)
    if g >= 7:
        shape('M-26 -96L-30 -112L-14 -104L0 -116L14 -104L30 -112L26 -96Q0 -88 -26 -96z', 'silver' if g < 9 else 'gold')


def bell(g):
    frame = 'wood' if g < 7 else 'slate'
    for x in (-44, 44):
        box(x - 6, -98, 12, 104, frame, 3)
    box(-56, -110, 112, 14, frame, 4)
    if g >= 7:
        shape('M-62 -106L0 -136L62 -106Q0 -98 -62 -106z', 'slate' if g < 9 else 'gold')
    line('M0 -96V-86', INK, 7)
    shape('M-32 -22Q-24 -40 -22 -62Q-20 -86 0 -86Q20 -86 22 -62Q24 -40 32 -22Q0 -10 -32 -22z', 'gold')
    line('M-25 -38Q0 -28 25 -38', 'gold.s', 4)
    oval(0, -14, 7, 8, 'gold.s')
    heart(0, -56, 8, 'red.m', True)
    shine(-12, -68, 7, 4, -70)
    if g >= 5:
        for x in (-44, 44):
            box(x - 8, -34, 16, 8, g.trim, 1)
    line('M-62 -60q-8 8 0 16M62 -60q8 8 0 16', 'yellow.m', 4)


trap(4201, pop_mushroom, lambda: (dull(), shape('M-40 2Q-30 -16 0 -14Q34 -16 42 0Q20 12 0 6Q-20 12 -40 2z', 'red.s'), oval(-14, -4, 5, 3, 'cream.s', False), oval(16, -3, 5, 3, 'cream.s', False)))
trap(4202, pumpkin_bomb, lambda: (dull(), shape('M-44 4Q-50 -20 -28 -22L-14 -10L0 -24L14 -10L30 -22Q50 -18 44 4Q0 20 -44 4z', 'orange.s'), rod('M24 -14L40 -22', 'leaf.s', 5)))
trap(4203, puffball, lambda: (dull(), shape('M-40 4Q-36 -22 -20 -16L-12 -30L0 -18L13 -32L21 -16Q36 -22 40 4Q0 22 -40 4z', 'green.s'), blob('-22,-8 0,-14 22,-8 0,0', 'green.d', False)))
trap(4205, scarecrow, lambda: (dull(), springs(0, 6, 22, 14, 'steel', 2), shape('M-46 8Q-20 -4 4 4L0 16H-40z', 'blue.s'), shape('M14 8Q28 2 30 -10L46 -6Q44 6 56 10Q36 18 14 8z', 'brown')))
trap(4206, hammer, lambda: (dull(), rod('M-6 8L56 -4', 'wood.s', 8), box(-52, -16, 46, 30, 'brown', 6)))
trap(4207, sky_anvil, lambda: (dull(), shape('M-22 6Q-12 0 -12 -8H14Q14 0 24 6Q0 14 -22 6z', 'steel.s'), shape('M-50 -24Q-30 -28 -14 -28H34V-14Q20 -8 14 -8H-12Q-20 -18 -50 -24z', 'steel.s')))
trap(4208, pop_turret, lambda: (dull(), barrel(0, 10, 36, 18, 'grey', 'dark.s'), oval(40, 4, 26, 10, 'grey')))
trap(4209, love_flower, lambda: (dull(), rod('M0 4Q4 -24 26 -18', 'moss', 6), blob('16,-20 30,-30 46,-20 42,-4 28,2 16,-6', 'pink.s'), leaf(0, 2, 36, 190, 'moss')))
trap(4210, bell, lambda: (dull(), rod('M-44 6L-30 -46M44 8V-26', 'brown', 8), with_turn(10, 2, 70, lambda: shape('M-26 12Q-20 -4 -18 -20Q-14 -38 0 -38Q14 -38 18 -20Q20 -4 26 12Q0 20 -26 12z', 'gold.s'))))


def with_turn(x, y, turn, draw):
    with at(x, y, turn=turn):
        draw()


@family(4805)
def turret(level):
    g = Grade(level, short=True)
    shadow(64, 24, 2, 8)
    with at(0, 0, .94 + .05 * level):
        trap_foot(g)
        springs(0, 0, 26, 17, g.trim)
        with at(0, -24):
            cylinder(0, 0, 32, 30, 'wood' if g < 3 else 'stone' if g < 9 else 'gold')
            if g >= 5:
                ring(0, -6, 33, 7, g.trim)
            joint('mount', 0, -44)
            with at(0, -44, turn=20), part('barrel'):
                sights(58)
                shape('M-58 -10H0V10H-58z', 'dark')
                oval(-58, 0, 5.5, 12, 'dark.l')
            with part('mount'):
                oval(0, -44, 21, 20, 'teal.o' if g < 9 else 'gold.o')
                oval(-5, -44, 5, 6, '#ffffff', False)
                oval(-6, -43, 2.4, 3.4, INK, False)
                if g >= 7:
                    cone(3, -58, 20, 22, g.roof if g < 9 else 'red')


WEAPONS[4805] = 'turret'


@family(4806)
def helper_scarecrow(level):
    g = Grade(level, short=True)
    shadow(56, 20, 2, 8)
    with at(0, 0, .96 + .05 * level):
        if g >= 3:
            cylinder(0, 8, 28, 9, 'stone')
        scarecrow(g, spring=False)


@family(4401)
def obstacle(level):
    match level:
        case 1:
            shadow(78, 26, 2, 8)
            for x, y, s in ((-34, 4, 26), (32, 2, 24), (0, -8, 30), (-8, 16, 24), (46, 14, 16), (-58, 12, 15)):
                grass(x, y, s, 'fern' if x % 4 else 'leaf')
            flower(-22, -34, 11, 'yellow', 'orange', 6)
            flower(40, -26, 10, 'yellow', 'orange', 6)
        case 2:
            shadow(72, 24, 2, 8)
            rod('M0 10Q-4 -20 -10 -40L-36 -78M-8 -36L-52 -50M0 -10Q10 -40 30 -54L46 -90M20 -46L58 -50M-2 -24L10 -84M8 -70L24 -92M-30 -70L-46 -88', 'grey', 7)
            leaf(46, -88, 20, -40, 'rust')
            leaf(-52, -50, 18, 190, 'rust')
            grass(-24, 14, 11, 'moss')
            grass(24, 14, 9, 'moss')
        case 3:
            shadow(86, 30, 2, 10)
            rock('-80,2 -74,-40 -42,-72 2,-80 44,-70 74,-38 80,2 50,20 -50,20', 'stone', cracks='M20 -56l12 14l-8 14M-40 -24l12 8', moss='-80,-30 -44,-78 20,-84 50,-70 26,-66 4,-70 -16,-56 -34,-62 -52,-42')
            grass(-70, 18, 12)
        case 4:
            shadow(100, 42, 2, 6)
            shape('M-52 -52Q-50 -14 -70 2Q-92 14 -96 20Q-70 26 -48 20Q-36 34 -14 28Q2 40 22 28Q44 34 58 20Q84 24 96 16Q78 8 66 0Q52 -16 54 -52z', 'brown')
            line('M-34 -34Q-34 -8 -48 12M-8 -28Q-10 0 -4 20M24 -32Q22 0 36 16M42 -40Q46 -16 58 4', 'brown.s', 3.2)
            rings(0, -54, 54, 24)
            with at(22, -62, turn=24):
                rod('M0 0V-64', 'wood', 7)
                shape('M-2 -8Q-28 -14 -34 2Q-34 14 -24 20Q-14 8 0 8z', 'steel')
            mushroom(-66, 20, 10)
            grass(66, 26, 9)
        case 5:
            shadow(104, 42, 2, 8)
            with at(0, -8, turn=10):
                shape('M-72 -40L60 -40L70 10L-66 12z', 'wood')
                line('M-70 -22H64M-68 -6H66M-20 -40V10M24 -40V12', 'wood.s', 3)
                shape('M20 -40L34 -22L44 -30L60 -40z', 'brown.d', False)
                rod('M70 -8L106 6', 'brown', 7)
            wheel(-54, 14, 24)
            with at(54, 30):
                with through(1, 0, 0, .42, 0, 0):
                    wheel(0, 0, 26)
            for x, y, t in ((-10, 34, 20), (10, 40, -30)):
                with at(x, y, turn=t):
                    box(-16, -3, 32, 6, 'wood', 1)
            grass(-88, 26, 9)
            vine('-70,-10 -56,-30 -62,-52', 14)
        case 6:
            shadow(104, 42, 2, 8)
            block(-34, -30, 30, 30, 0, 20, 'stone')
            line('M-20 10L-6 18M10 24L24 12', 'stone.s', 3)
            shape('M-30 -14L-24 -38L-8 -30L4 -44L18 -34L30 -14Q0 2 -30 -14z', 'stone')
            with at(58, 20, turn=74):       # the upper half lies beside it
                shape('M-24 22Q-30 -14 -16 -24H16Q30 -14 24 22L10 16L0 24L-12 16z', 'stone')
                oval(0, -42, 19, 20, 'stone.o')
                line('M-10 -44q4 4 7 0M4 -44q4 4 7 0M-4 -34Q0 -31 5 -34', 'stone.d', 3)
                crown(0, -58, 11, 'stone', 'stone')
            vine('-66,20 -48,-4 -34,-16 -18,-42', 15)
            vine('70,40 60,18 76,4', 13)
            blob('-60,-4 -34,-22 -24,-14 -34,-4 -48,6', 'moss')
            grass(-70, 28, 9)
            grass(20, 42, 8)
