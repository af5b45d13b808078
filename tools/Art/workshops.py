"""Branch miracles: three pieces, then a building that grows in four steps."""
from building import *
from keepsakes import egg
from registry import family


def gear(x, y, r, paint='bronze', teeth=9, turn=0.0):
    d = ''
    for i in range(teeth):
        for k, f in ((.8, -.3), (1, -.2), (1, .2), (.8, .3)):
            a = math.tau * (i + f) / teeth + math.radians(turn)
            d += f'{"L" if d else "M"}{x + math.cos(a) * r * k:.1f} {y + math.sin(a) * r * k:.1f}'
    shape(d + 'z', paint + '.o')
    oval(x, y, r * .5, r * .5, paint + '.s', False)
    oval(x, y, r * .26, r * .26, paint + '.d')


def sign(x, y, draw, paint='wood'):
    """A board on two posts; DRAW puts a picture on it around (0, 0)."""
    for k in (-12, 12):
        rod(f'M{x + k} {y}V{y - 22}', 'brown', 3.4)
    box(x - 19, y - 38, 38, 23, paint, 4)
    with at(x, y - 26.5):
        draw()


def workshop(kind):
    """BUILDING draws the house at steps 1 to 4; what stands on one cell comes from PIECE."""
    def keep(cls):
        def draw(level):
            if level < 4:
                with at(0, 0, 1.2 if level == 1 else 1.12):
                    cls.piece(level)
            else:
                step = level - 3
                shadow(106, 46, 2, 6)
                if step == 4:
                    glow(0, -80, 124, cls.light + '.l', .9)
                with at(0, 0, .93 + .025 * step):
                    cls.building(step)
                if step == 4:
                    glint(-74, -132, 8)
                    glint(78, -118, 7)
        family(kind)(draw)
        return cls
    return keep


@workshop(2101)
class ClockworkForge:
    light = 'orange'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(48, 15, 2, 8)
                gear(0, -40, 46, 'gold', 8, 10)
                shine(-18, -58, 11)
            case 2:
                shadow(78, 30, 2, 8)
                gear(-22, -62, 30, 'gold', 8)
                gear(24, -66, 26, 'bronze', 8, 20)
                gear(4, -86, 20, 'steel', 8, 8)
                crate(0, 2, 40, 40)
            case 3:
                shadow(70, 28, 2, 8)
                cylinder(0, 8, 58, 12, 'stone')
                cylinder(0, -2, 48, 72, 'brick', 'brick.d', 52)
                line('M-50 -18Q0 4 50 -18M-48 -40Q0 -18 48 -40M-20 -18V-8M20 -18V-8M-34 -40V-22M0 -30V-12M34 -40V-22M-20 -60V-34M20 -60V-34', 'brick.s', 3.4)
                shape('M-22 8V-14Q-20 -34 0 -34Q20 -34 22 -14V8Q0 16 -22 8z', 'dark')
                with inside('M-15 8V-13Q-13 -26 0 -26Q13 -26 15 -13V8Q0 13 -15 8z', 'brown.d'):
                    flame(0, 12, 20)
                ring(0, -64, 50, 10, 'gold')
                smoke(0, -100, 10)

    @staticmethod
    def building(n):
        top = 36 if n < 3 else 60
        chimney(-30, -top - 46, 15, 46)
        smoke(-30, -top - 102, 7 + n)
        if n >= 2:      # the side room
            house(44, -34, 84, 12, 20, 16, 'brick', 'slate', 5)
            with east(84, 12):
                window(23, -12, 14, 12)

        def front():
            line('M0 -14H96M0 -28H96M0 -44H96', 'brick.s', 2.4)
            shape('M56 0V-20Q56 -32 70 -32Q84 -32 84 -20V0z', 'dark')
            shape('M61 0V-18Q61 -27 70 -27Q79 -27 79 -18V0z', 'amber')
            flame(70, 0, 11)
            gear(28, -20, 17, 'gold', 9, 8)
            if n >= 3:
                for x in (20, 48, 76):
                    window(x, -50, 13, 12)

        house(-50, -42, 46, 42, top, 34, 'brick', 'slate', 7, front)
        with east(46, 42):
            line('M0 -14H84M0 -28H84', 'brick.d', 2.4)
            round_window(42, -top - 16, 8)
            window(42, -20, 22, 16)
            gear(68, -44 if n > 2 else -30, 10, 'bronze', 8)
        if n >= 2:
            sign(-64, 38, lambda: gear(0, 0, 9, 'gold', 7))
        if n >= 3:
            lamp(-2, -top + 44, 10)
            lamp(58, -38, 8)
        if n == 4:
            with slope(-57, 0, 106.7, 42, 34):
                line('M0 48H110M2 1H108', 'gold.m', 5)
            flag(4, -top - 44, 34, 'orange', 26, True)
            flag(44, -top - 24, 30, 'orange', 24, True)


@workshop(2102)
class HerbHut:
    light = 'green'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(52, 17, 2, 8)
                for x, t in ((-28, -130), (-14, -110), (0, -90), (14, -70), (28, -50)):
                    leaf(x * .2, -20, 72, t, 'leaf' if x % 28 else 'green', .3)
                shape('M-13 -26L-20 10H20L13 -26z', 'green')
                line('M-6 -20L-9 8M6 -20L9 8', 'green.s', 3.4)
                rod('M-16 -24Q0 -16 16 -24', 'red', 7)
            case 2:
                shadow(62, 20, 2, 8)
                with at(16, -56, turn=28):
                    shape('M-6 20L-8 -44Q0 -56 8 -44L6 20z', 'stone.h')
                for x, t in ((-30, -150), (-14, -110), (-34, -120)):
                    leaf(x, -46, 30, t, 'green')
                shape('M-54 -52Q-50 -4 -24 4H24Q50 -4 54 -52z', 'stone.o')
                oval(0, -52, 54, 17, 'stone.l')
                oval(0, -52, 43, 12, 'green.m')
                shape('M-26 0Q0 12 26 0L30 10Q0 20 -30 10z', 'stone')
            case 3:
                shadow(66, 21, 2, 8)
                rod('M-40 -56Q-40 -118 0 -118Q40 -118 40 -56', 'brown', 7)
                shape('M48 -34Q66 -40 74 -66L88 -60Q84 -22 50 -10z', 'bronze')
                shape('M-54 -32Q-54 -66 -22 -72H22Q54 -66 54 -32Q54 6 0 10Q-54 6 -54 -32z', 'bronze.o')
                shape('M-28 -68Q0 -94 28 -68Q0 -58 -28 -68z', 'bronze')
                oval(0, -88, 7, 7, 'green.o')
                shine(-28, -44, 14, 7, -50)
                leaf(-16, -16, 36, -30, 'green')
                smoke(84, -86, 9)

    @staticmethod
    def building(n):
        if n >= 2:
            with at(66, -18):
                cylinder(0, 16, 27, 32, 'cream')
                cone(0, -12, 36, 42, 'leaf')
                window(2, 6, 12, 12)
        high = 44 if n < 3 else 50
        cylinder(-6, 20, 58, high, 'cream', foot=60)
        if n >= 3:
            cone(-6, 20 - high + 4, 76, 34, 'leaf')
            cylinder(-6, -44, 40, 34, 'cream')
            for x in (-28, 14):
                window(x, -60, 12, 13)
            cone(-6, -74, 56, 72, 'leaf')
            y = -146
        else:
            cone(-6, 20 - high + 6, 78, 96, 'leaf')
            y = -114
        chimney(30, -44 if n < 3 else -96, 11, 34, 'stone')
        smoke(30, -88 if n < 3 else -140, 7)
        door(-16, 42, 26, 36, 'green', 'brown')
        round_window(28, 12, 8)
        for x, p in ((-54, 'green'), (-42, 'fern'), (-30 + 24, 'leaf')):
            with at(x, 2 + abs(x + 30) * .1):
                line('M0 -6V2', INK, 2.6)
                shape('M-5 2Q-8 16 0 22Q8 16 5 2z', p)
        # the kettle over its fire
        with at(42, 42):
            rod('M-16 8L0 -34L16 8', 'brown', 3.4)
            line('M0 -32V-16', INK, 2.4)
            flame(0, 10, 9)
            shape('M-11 -14Q-13 2 0 2Q13 2 11 -14z', 'bronze')
            smoke(2, -26, 5)
        if n >= 2:
            sign(-72, 34, lambda: leaf(-12, 2, 24, -12, 'green'))
        if n >= 3:
            lamp(-40, -30, 9)
            lamp(44, -26, 9)
        if n == 4:
            oval(-6, y, 8, 8, 'gold.o')
            flag(-6, y - 4, 28, 'green', 26, True)
            line('M-58 -70Q-6 -44 46 -70', 'gold.m', 5)
            flag(66, -68, 26, 'yellow', 22, True)
        else:
            oval(-6, y, 6, 6, 'leaf.o')


@workshop(2103)
class PearlPool:
    light = 'teal'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(44, 14, 2, 8)
                blob('-42,6 -24,-8 0,-12 24,-8 42,6 24,14 -24,14', 'sand')
                oval(0, -18, 15, 15, 'white.o')
                shine(-5, -24, 5)
                glint(20, -40, 10)
            case 2:
                shadow(84, 26, 2, 8)
                blob('-82,8 -40,-8 0,-12 40,-8 82,8 40,18 -40,18', 'sand')
                for x, y, k in ((-46, -2, .5), (46, -2, .5), (0, 8, .62)):
                    with at(x, y, k):
                        shape('M-50 -14Q-58 -58 -30 -64Q-16 -80 0 -70Q16 -80 30 -64Q58 -58 50 -14Q0 -30 -50 -14z', 'teal.o')
                        line('M-30 -24L-34 -54M0 -28V-66M30 -24L34 -54', 'teal.s', 3.4)
                        shape('M-54 -14Q-30 0 0 0Q30 0 54 -14Q50 12 0 14Q-50 12 -54 -14z', 'teal')
                        oval(0, -16, 15, 15, 'white.o')
            case 3:
                shadow(84, 32, 2, 8)
                oval(0, -4, 70, 27, 'teal.v')
                line('M-30 -8q8 -4 16 0t16 0M0 6q8 -4 16 0t16 0', '#ffffff', 3.4, .8)
                for i in range(12):
                    a = math.tau * i / 12 - 1.3
                    x, y = math.cos(a) * 72, -4 + math.sin(a) * 29
                    oval(x, y, 17, 13, 'marble.o')

    @staticmethod
    def building(n):
        stone = 'gold' if n == 4 else 'marble'

        def stones(a, b, count, x0=0, y0=6, rx=84, ry=36, r=15):
            for i in range(count):
                f = math.radians(a + (b - a) * i / (count - 1))
                oval(x0 + math.cos(f) * rx, y0 + math.sin(f) * ry, r, r * .76, (stone if i % 2 else 'marble') + '.o')

        if n >= 2:
            oval(78, -20, 30, 13, 'teal.v')
            stones(-200, 60, 8, 78, -20, 32, 14, 9)
        oval(0, 6, 84, 36, 'teal.v')
        stones(180, 360, 9)
        for x in (-62, 62)[:n - 1]:      # the great shell's sisters
            scallop(x, -8, 40, 'pink', x * .3)
        # out of her runs the water
        scallop(0, -8, 64 if n < 3 else 78, 'peach')
        shape('M-22 -22Q0 -12 22 -22Q34 -2 40 14Q0 26 -40 14Q-34 -2 -22 -22z', 'ice')
        line('M-12 -12Q-18 2 -20 12M0 -10V14M12 -12Q18 2 20 12', '#ffffff', 3, .9)
        oval(0, -34, 21, 21, 'white.o')
        shine(-7, -42, 6)
        line('M-62 10q8 -4 16 0M44 12q8 -4 16 0M-14 30q8 -4 16 0t16 0', '#ffffff', 2.8, .8)
        stones(8, 172, 9)
        if n >= 3:
            for x in (-90, 90):
                rod(f'M{x} 18V-52', stone, 5)
                lamp(x, -58, 11)
        if n >= 2:
            sign(-78, 40, lambda: oval(0, 0, 7, 7, 'white.o'), 'teal')
        if n == 4:
            crown(0, -146, 20)
            for x in (-74, 74):
                oval(x, -84, 9, 9, 'white.o')


@workshop(2104)
class MoonWell:
    light = 'blue'

    @staticmethod
    def moon(x, y, r, paint='silver'):
        with at(x, y, r / 30):
            shape('M10 -30Q-30 -26 -28 4Q-24 32 12 28Q-6 18 -8 0Q-6 -20 10 -30z', paint)

    @staticmethod
    def piece(level):
        match level:
            case 1:
                glow(0, -26, 66, 'ice.m', 1)
                shadow(44, 14, 2, 8)
                rock('-40,-4 -34,-34 -8,-48 24,-42 40,-18 34,6 4,14 -28,10', 'ice')
                MoonWell.moon(0, -18, 15, 'white')
                glint(34, -56, 10)
            case 2:
                shadow(54, 18, 2, 8)
                line('M-44 -52Q-40 -108 0 -108Q40 -108 44 -52', INK, 12)
                line('M-44 -52Q-40 -108 0 -108Q40 -108 44 -52', 'silver.m', 5)
                shape('M-50 -54L-36 6Q0 18 36 6L50 -54z', 'silver.h')
                oval(0, -54, 50, 17, 'silver.l')
                oval(0, -54, 40, 12, 'blue.v')
                line('M-45 -32Q0 -16 45 -32', 'silver.s', 5)
                MoonWell.moon(0, -12, 13, 'gold')
                glow(0, -64, 50, 'ice.l', .9)
            case 3:
                shadow(80, 30, 2, 8)
                glow(0, -34, 84, 'ice.m', .9, 56)
                cylinder(0, 10, 72, 34, 'stone')
                line('M-71 -8Q0 28 71 -8M-40 2V16M0 12V28M40 2V16M-58 -20V-4M-20 -6V10M20 -6V10M58 -20V-4', 'stone.s', 3.4)
                oval(0, -24, 54, 25, 'night.s')
                oval(0, -18, 48, 18, 'blue.v')

    @staticmethod
    def building(n):
        if n >= 2:      # a little washhouse
            house(40, -52, 84, -8, 20, 16, 'slate', 'deep', 5)
            with east(84, -8):
                window(22, -13, 13, 12, 'ice.l')
        glow(0, -30, 80, 'ice.m', 1, 60)
        cylinder(0, 24, 92, 10, 'stone')
        top = -92 if n < 3 else -104
        for x in (-50, 50):
            box(x - 5, top, 10, -top - 12, 'wood.h', 2)
        cylinder(0, 18, 58, 36, 'stone')
        line('M-57 2Q0 34 57 2M-30 10V24M6 16V34M36 8V22M-46 -10V6M-12 0V16M24 0V16', 'stone.s', 3)
        oval(0, -18, 46, 21, 'night.s')
        oval(0, -13, 41, 15, 'blue.v')
        MoonWell.moon(0, -12, 9, 'white.l')
        rod(f'M-52 {top + 16}H60L66 {top + 26}', 'brown', 6)
        line(f'M10 {top + 16}V-44', 'tan.m', 3)
        shape('M0 -46H20L17 -28H3z', 'silver')
        roof = 'deep' if n < 4 else 'night'
        shape(f'M-82 {top + 12}Q-40 {top - 12} -12 {top - 50}H12Q40 {top - 12} 82 {top + 12}Q0 {top + 34} -82 {top + 12}z', roof)
        line(f'M-60 {top + 8}Q-22 {top - 14} -8 {top - 46}M60 {top + 8}Q22 {top - 14} 8 {top - 46}M-28 {top + 18}Q-8 {top - 12} -2 {top - 46}M28 {top + 18}Q8 {top - 12} 2 {top - 46}', roof + '.s', 3)
        if n >= 3:
            cylinder(0, top - 40, 17, 20, 'slate')
            window(0, top - 48, 10, 12, 'ice.l')
            cone(0, top - 58, 28, 34, roof)
            top -= 46
            lamp(-68, -80, 9, 'blue')
            lamp(68, -80, 9, 'blue')
        MoonWell.moon(2, top - 64, 20, 'gold' if n == 4 else 'silver')
        if n >= 2:
            sign(-78, 36, lambda: MoonWell.moon(0, 0, 8, 'silver'), 'slate')
        if n == 4:
            line('M-80 -92Q0 -68 80 -92', 'gold.m', 5)
            flag(-72, -94, 30, 'blue', 22, True)
            flag(74, -94, 30, 'blue', 22, True)
            star(-26, -176, 6, 'yellow.l')
            star(32, -188, 5, 'yellow.l')


@workshop(2105)
class CandyMill:
    light = 'pink'

    @staticmethod
    def cane(x, y, h, w=8.0):
        """A candy-cane post."""
        rod(f'M{x} {y}V{y - h}', 'white', w)
        line(''.join(f'M{x - w / 2} {y - i * w * 1.6 - 2:.1f}L{x + w / 2} {y - i * w * 1.6 - w * .9 - 2:.1f}' for i in range(int(h / w / 1.6))), 'red.m', w * .5)

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(54, 20, 2, 8)
                for x, y in ((-20, 2), (24, 6)):
                    with at(x, y):
                        block(-20, -20, 20, 20, 0, 38, 'white')
                        with west(-20, 20):
                            for a, b in ((8, -26), (26, -12), (20, -30), (10, -10)):
                                oval(a, b, 2, 2, 'pink.m', False)
                glint(40, -58, 10)
            case 2:
                shadow(40, 13, 2, 8)
                with at(0, -10, turn=10):
                    d = 'M-14 14V-74Q-14 -104 14 -104Q40 -102 40 -74V-66'
                    line(d, INK, 29)
                    line(d, 'white.l', 20)
                    line('M-24 4L-4 -8M-24 -20L-4 -32M-24 -44L-4 -56M-26 -70L-4 -80M-8 -104L-4 -88M18 -112L12 -94M48 -86L30 -78', 'red.m', 9)
                bow(-4, -40, 15, 'green')
            case 3:
                shadow(70, 20, 2, 8)
                oval(0, -58, 64, 64, 'pink.o')
                oval(0, -58, 44, 44, 'cream.l')
                for a in range(0, 180, 45):
                    with at(0, -58, turn=a):
                        line('M0 -60V60', 'pink.s', 8)
                for a in range(0, 360, 45):
                    with at(0, -58, turn=a + 22):
                        box(-9, -72, 18, 12, 'red', 3)
                oval(0, -58, 14, 14, 'red.o')
                box(-40, 4, 80, 10, 'wood', 4)

    @staticmethod
    def building(n):
        if n >= 2:
            house(42, -46, 84, 0, 20, 16, 'cream', 'red', 5)
            with east(84, 0):
                window(23, -13, 14, 12)
        high = 76 if n < 3 else 100
        cylinder(-4, 22, 44, high, 'cream', foot=56)
        line(f'M-54 2Q-4 30 47 2M-49 {-high * .5 + 16}Q-4 {-high * .5 + 40} 42 {-high * .5 + 16}', 'pink.m', 9)
        y = 22 - high
        cone(-4, y + 6, 60, 62, 'pink')
        puffs(f'-62,{y + 6} -50,{y + 18} -32,{y + 24} -12,{y + 30} 8,{y + 30} 28,{y + 24} 44,{y + 18} 54,{y + 6} 30,{y + 10} -4,{y + 16} -38,{y + 10}', 'white')
        oval(-4, y - 58, 9, 9, 'red.o')
        door(-4, 48, 26, 36, 'pink', 'white')
        if n >= 3:
            window(-24, -46, 12, 14)
            window(18, -46, 12, 14)
        for a in (25, 115, 205, 295):
            with at(-4, y + 34, turn=a):
                shape('M-3 0L-5 -58H16L13 -12L3 -8z', 'white')
                line('M-4 -46L15 -52M-3 -30L14 -36M-2 -14L13 -20', 'red.m', 5)
        oval(-4, y + 34, 9, 9, 'gold.o')
        for x, yy in ((-66, 30), (54, 36)):
            CandyMill.cane(x, yy, 52)
            oval(x, yy - 56, 8, 8, 'red.o')
        if n >= 2:
            sign(-84, 12, lambda: oval(0, 0, 7, 7, 'red.o'), 'pink')
        if n >= 3:
            lamp(-58, -14, 9)
            lamp(62, -10, 9)
        if n == 4:
            line(f'M-50 {y + 32}Q-4 {y + 52} 42 {y + 32}', 'gold.m', 5)
            flag(-4, y - 62, 28, 'pink', 26, True)
            flag(58, -64, 28, 'pink', 22, True)


@workshop(2106)
class IronKiln:
    light = 'red'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(48, 16, 2, 8)
                rock('-42,0 -38,-30 -14,-46 18,-42 42,-20 40,4 10,14 -26,12', 'rust', cracks='M8 -32l10 10l-6 12')
                for x, y in ((-18, -26), (20, -12), (-6, -8)):
                    gem(x, y, 7, 'orange', 5)
            case 2:
                shadow(80, 24, 2, 8)
                for x, y, r in ((-34, -56, 18), (-2, -64, 20), (32, -56, 18)):
                    rock(f'{x - r},{y + 6} {x - r * .7},{y - r * .7} {x + r * .2},{y - r} {x + r},{y - r * .2} {x + r * .8},{y + 8}', 'rust')
                shape('M-66 -54H66L50 -10H-50z', 'slate')
                line('M-60 -38H60', 'slate.s', 4)
                box(-70, -60, 140, 11, 'steel', 4)
                wheel(-30, -4, 19, 'steel')
                wheel(30, -4, 19, 'steel')
            case 3:
                shadow(86, 22, 2, 8)
                with at(0, -20, turn=-8):
                    shape('M-30 -34L60 -44V-32L-30 -22z', 'wood')
                    shape('M-30 -22L60 -32Q70 -12 60 10L-30 8z', 'brown')
                    line('M-20 -20Q-12 -8 -20 6M2 -22Q10 -8 2 6M26 -26Q34 -8 26 8', 'brown.s', 5)
                    shape('M-30 8L60 10V22L-30 20z', 'wood')
                    shape('M-30 -12L-74 -6V0L-30 4z', 'steel')
                    oval(62, -38, 8, 8, 'gold.o')
                    oval(62, 16, 8, 8, 'gold.o')

    @staticmethod
    def building(n):
        if n >= 2:
            house(42, -40, 86, 8, 20, 16, 'slate', 'dark', 5)
            with east(86, 8):
                window(24, -13, 14, 12, 'orange.l')
        high = 96 if n < 3 else 112
        glow(-4, 16 - high, 40, 'red.l', .9)
        shape(f'M-66 18Q-74 -34 -38 {20 - high * .8}L-26 {14 - high}H18L30 {20 - high * .8}Q66 -34 58 18Q-4 52 -66 18z', 'dark.o')
        oval(-4, 14 - high, 22, 9, 'red.m')
        for y, w in ((-4, 67), (-44, 56)) if n < 3 else ((-4, 67), (-40, 58), (-72, 44)):
            shape(f'M{-4 - w} {y}Q-4 {y + w * .5} {w - 4} {y}L{w - 4} {y + 9}Q-4 {y + 9 + w * .5} {-4 - w} {y + 9}z', 'gold' if n == 4 else 'blue')
            for k in (-.6, 0, .6):
                oval(-4 + w * k, y + 5 + w * .25 * (1 - k * k), 2.4, 2.4, 'steel.l', False)
        shape('M-28 38V12Q-26 -10 -4 -10Q18 -10 20 12V38Q-4 48 -28 38z', 'steel')
        with inside('M-20 38V12Q-18 -2 -4 -2Q10 -2 12 12V38Q-4 44 -20 38z', 'red.s'):
            flame(-10, 44, 17)
            flame(4, 44, 20)
        smoke(-6, -high - 2, 9)
        if n >= 2:
            sign(-82, 34, lambda: gem(0, 0, 8, 'orange', 5), 'steel')
        if n >= 3:
            cylinder(-70, -20, 15, 74, 'slate', 'red.m')
            ring(-70, -76, 16, 7, 'blue')
            smoke(-70, -104, 6)
            lamp(38, -20, 9)
        if n == 4:
            flag(44, -66, 32, 'red', 24, True)
            flag(24, -78, 44, 'red', 26, True)


@workshop(2107)
class BlessedSpring:
    light = 'yellow'

    @staticmethod
    def sun(x, y, r, paint='gold'):
        for i in range(8):
            with at(x, y, r / 20, 45 * i):
                shape('M-5 -17L0 -29L5 -17z', paint)
        oval(x, y, r * .86, r * .86, paint + '.o')

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(34, 11, 2, 8)
                glow(0, -40, 68, 'yellow.l', .9)
                shape('M0 -76Q8 -52 22 -36A25 25 0 1 1 -22 -36Q-8 -52 0 -76z', 'ice.o')
                shine(-9, -26, 8, 5, -60, .9)
                line('M-24 -86A24 8 0 1 0 24 -86A24 8 0 1 0 -24 -86', INK, 10)
                line('M-24 -86A24 8 0 1 0 24 -86A24 8 0 1 0 -24 -86', 'gold.m', 5)
            case 2:
                shadow(50, 17, 2, 8)
                shape('M-20 -92L-24 -72Q-52 -56 -50 -24Q-46 10 0 12Q46 10 50 -24Q52 -56 24 -72L20 -92z', 'white.o')
                rod('M-46 -50Q-74 -52 -64 -22M46 -50Q74 -52 64 -22', 'gold', 6)
                oval(0, -92, 22, 8, 'gold.l')
                oval(0, -92, 15, 5, 'blue.m', False)
                BlessedSpring.sun(0, -32, 16)
                line('M-40 -2Q0 10 40 -2', 'gold.m', 5)
            case 3:
                shadow(74, 20, 2, 8)
                shape('M-60 8V-58Q-56 -108 0 -110Q56 -108 60 -58V8Q46 16 32 8V-56Q30 -80 0 -82Q-30 -80 -32 -56V8Q-46 16 -60 8z', 'marble')
                line('M-60 -50H-32M60 -50H32M-46 -90L-28 -72M46 -90L28 -72', 'marble.s', 3.4)
                BlessedSpring.sun(0, -104, 15)
                for x in (-46, 46):
                    box(x - 19, 4, 38, 10, 'gold', 3)

    @staticmethod
    def building(n):
        gold = 'gold' if n == 4 else 'marble'
        if n >= 2:
            house(44, -56, 86, -12, 22, 16, 'marble', 'gold' if n == 4 else 'amber', 5)
            with east(86, -12):
                door(22, 0, 14, 22, 'wood')
        # rock behind, the arch, the pool before
        rock('-74,-8 -66,-66 -30,-86 20,-88 56,-64 66,-10 20,10 -40,10', 'stone', cracks='M-44 -56l8 12M38 -52l-6 12', moss='-76,-40 -60,-78 -20,-94 30,-94 60,-70 68,-44 44,-60 20,-74 -10,-70 -34,-72 -52,-50')
        high = 112 if n < 3 else 130
        shape(f'M-18 {-high + 50}H18L26 2H-26z', 'ice.m')
        line(f'M-8 {-high + 54}L-14 0M8 {-high + 54}L12 0', '#ffffff', 4, .8)
        d = f'M-62 18V{-high + 50}Q-58 {-high} 0 {-high - 2}Q58 {-high} 62 {-high + 50}V18Q48 26 36 18V{-high + 54}Q32 {-high + 28} 0 {-high + 26}Q-32 {-high + 28} -36 {-high + 54}V18Q-48 26 -62 18z'
        shape(d, 'marble')
        line(f'M-62 {-high + 56}H-36M62 {-high + 56}H36M-62 -20H-36M62 -20H36', 'marble.s', 3)
        cylinder(0, 30, 74, 12, 'marble', gold + '.l')
        oval(0, 18, 64, 28, 'blue.v')
        line('M-36 16q8 -4 16 0t16 0M8 30q8 -4 16 0t16 0', '#ffffff', 3, .85)
        BlessedSpring.sun(0, -high + 10, 18 + 2 * n)
        for x in (-49, 49):
            box(x - 18, -high + 48 if n > 2 else -2, 36, 8, gold, 2)
        if n >= 2:
            sign(-84, 34, lambda: BlessedSpring.sun(0, 0, 7), 'white')
        if n >= 3:
            lamp(-24, -high + 40, 9)
            lamp(24, -high + 40, 9)
            for x in (-49, 49):
                tulip(x, -high + 22, 14, 'white')
        if n == 4:
            flag(-49, -96, 34, 'yellow', 24, True)
            flag(49, -96, 34, 'yellow', 24, True)


@workshop(2108)
class CluckDiner:
    light = 'yellow'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(66, 19, 2, 8)
                rod('M34 -22L86 -50', 'wood', 10)
                shape('M-56 -26Q-54 6 -10 8Q34 6 38 -26z', 'dark')
                oval(-9, -26, 48, 17, 'dark.l')
                oval(-12, -28, 26, 10, 'white.l')
                oval(-8, -30, 10, 6, 'yellow.o')
            case 2:
                shadow(78, 22, 2, 8)
                for x, p in ((-44, 'red'), (-15, 'green'), (14, 'orange'), (43, 'yellow')):
                    box(x - 12, -78, 24, 36, '#e8f6fb', 5)
                    box(x - 9, -64, 18, 20, p + '.m', 3, False)
                    box(x - 13, -86, 26, 11, 'wood', 3)
                box(-66, -44, 132, 12, 'wood', 4)
                for x, p in ((-36, 'violet'), (0, 'teal'), (36, 'pink')):
                    box(x - 12, -26, 24, 28, '#e8f6fb', 5)
                    box(x - 9, -16, 18, 16, p + '.m', 3, False)
                    box(x - 13, -33, 26, 10, 'wood', 3)
                box(-66, 0, 132, 12, 'wood', 4)
                for x in (-66, 58):
                    box(x, -92, 9, 104, 'brown', 3)
            case 3:
                shadow(64, 20, 2, 8)
                rod('M-30 -24L-40 12M30 -24L40 12M0 -22V16', 'dark', 6)
                shape('M-56 -48Q-50 -10 0 -8Q50 -10 56 -48z', 'red')
                oval(0, -50, 57, 19, 'dark.m')
                line('M-44 -56L44 -44M-34 -62L50 -50M-50 -48L34 -38', 'steel.m', 4)
                for x, y, t in ((-18, -58, -10), (18, -54, 14)):
                    with at(x, y, turn=t):
                        shape('M-16 0Q-14 -14 2 -14Q18 -10 16 2Q4 12 -16 0z', 'orange')
                        rod('M14 2L26 8', 'cream', 5)
                smoke(2, -84, 9)

    @staticmethod
    def building(n):
        if n >= 2:
            house(40, -46, 84, 0, 20, 16, 'cream', 'red', 5)
            with east(84, 0):
                window(23, -13, 14, 12)
        up = 0 if n < 3 else 26
        for x, t in ((58, -20), (64, 2), (54, -42)):       # tail feathers
            leaf(x - 16, -66 - up, 46, t, 'red' if t else 'orange', .5)
        if up:
            shape('M-62 22Q-72 -20 -58 -34H50Q66 -20 56 22Q0 48 -62 22z', 'cream')
            line('M-64 -4Q-2 20 58 -4', 'red.m', 6)
        with at(0, -up):
            shape('M-58 20Q-76 -38 -50 -70Q-30 -92 4 -92Q44 -90 56 -60Q70 -26 54 20Q0 42 -58 20z', 'red.o')
            # the head looks out over the door
            shape('M-42 -112Q-50 -132 -34 -134Q-28 -146 -16 -138Q-2 -146 0 -130Q10 -122 2 -108z', 'orange')
            blob('-52,-70 -54,-100 -36,-116 -10,-116 6,-98 4,-70 -24,-62', 'white')
            shape('M-50 -96Q-74 -96 -78 -84Q-64 -74 -48 -82z', 'yellow')
            shape('M-52 -78Q-60 -60 -48 -56Q-38 -62 -40 -76z', 'red')
            eye_(-34, -96, 8)
            with at(36, -34):
                shape('M-18 -14Q14 -28 26 -8Q22 18 -4 20Q-22 12 -18 -14z', 'red.l')
                line('M-6 -8Q6 -12 14 -4M-6 4Q4 2 12 6', 'red.s', 3)
        door(-14, 34, 26, 36, 'teal', 'white')
        window(-46, 4, 16, 16)
        window(24, 8, 20, 16)
        for i in range(6 if n > 1 else 0):
            x = -60 + i * 19
            shape(f'M{x} {-22 - abs(i - 2.5) * 1.6}h19v14q-9 9 -19 0z', 'white' if i % 2 else 'red.l')
        if n >= 2:
            sign(-84, 32, lambda: egg(0, 2, 6, 'white'), 'yellow')
        if n >= 3:
            lamp(-60, -46, 9)
            lamp(60, -46, 9)
        if n == 4:
            line('M-62 -34Q-2 -8 56 -34', 'gold.m', 5)
            flag(24, -112, 34, 'yellow', 26, True)
            crown(-20, -160, 13)
        chimney(26, -80 - up, 12, 28, 'steel')
        smoke(26, -118 - up, 6)


def eye_(x, y, r):
    oval(x, y, r * .84, r, INK, False)
    oval(x - r * .25, y - r * .3, r * .34, r * .38, '#ffffff', False)


def stork(x, y, s=1.0, flip=False):
    with at(x, y, s, flip=flip):
        line('M-3 -6V16M5 -6V16', 'red.s', 3)
        blob('-18,-16 -8,-28 14,-26 26,-14 14,-4 -8,-4', 'white')
        shape('M8 -22L32 -10L12 -8z', 'black')
        rod('M-12 -22Q-22 -36 -14 -48', 'white', 6)
        oval(-14, -52, 9, 8, 'white')
        shape('M-21 -54L-42 -46L-20 -48z', 'red')
        oval(-16, -54, 1.8, 2.2, INK, False)


@workshop(2109)
class StorkPost:
    light = 'blue'

    @staticmethod
    def bag(x, y, s=1.0):
        with at(x, y, s):
            rod('M-26 -36Q0 -72 26 -36', 'brown', 5)
            shape('M-38 -38Q-46 -2 -34 6Q0 16 34 6Q46 -2 38 -38z', 'blue')
            shape('M-40 -40H40L32 -14Q0 -2 -32 -14z', 'blue.l')
            egg(0, -20, 7, 'white')

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(80, 17, 2, 8)
                with at(-62, 2, turn=72):       # a wing's longest: it lies, and its black end has fingers
                    with inside('M0 -12Q-24 -30 -24 -66Q-26 -104 -15 -132L-8 -114L-2 -146L6 -118L16 -140Q27 -100 23 -62Q20 -26 0 -12z', 'white'):
                        shape('M-40 -90L-14 -80L0 -92L14 -78L40 -90V-160H-40z', 'black.m', False)
                        line('M0 -30L-18 -44M1 -52L-18 -68M1 -32L18 -46M2 -54L18 -70', 'white.s', 3.4)
                    rod('M-3 20Q0 4 0 -14', 'cream', 4)
                    line('M0 -12Q-1 -70 3 -112', 'cream.s', 4.5)
                bow(-50, -4, 15, 'blue')
            case 2:
                shadow(58, 18, 2, 8)
                StorkPost.bag(0, 4, 1.35)
            case 3:
                shadow(70, 22, 2, 8)
                rod('M-48 -40Q-40 -112 0 -112Q40 -112 48 -40', 'wood', 8)
                puffs('-48,-40 -40,-54 -18,-60 0,-62 18,-60 40,-54 48,-40 0,-34', 'white')
                egg(0, -58, 18, 'blue', 0, 'blue.l')
                with inside('M-58 -42H58L44 6Q0 18 -44 6z', 'tan'):
                    for y in (-30, -14, 2):
                        for x in range(-64, 64, 24):
                            line(f'M{x + (y + 30) / 16 % 2 * 12} {y}h13', 'tan.s', 5)
                box(-62, -48, 124, 12, 'wood', 6)
                bow(0, -40, 14, 'blue')

    @staticmethod
    def building(n):
        house(-10, -44, 62, 14, 30, 22, 'cream', 'blue', 6, lambda: (door(20, 0, 18, 25, 'wood', 'brown'), window(52, -14, 16, 13)))
        with east(62, 14):
            window(29, -14, 16, 13)
            round_window(29, -40, 5)
        if n >= 2:
            house(62, -40, 92, -6, 16, 13, 'cream', 'blue', 4)
        top = -112 if n < 3 else -128
        rod(f'M-50 28V{top}', 'wood', 13)
        line(f'M-48 10V-10M-52 -30V-60M-48 -74V{top + 14}', 'wood.s', 3)
        rod(f'M-50 {top + 34}L-78 {top + 4}M-50 {top + 34}L-22 {top + 4}', 'wood', 7)
        if n >= 3:
            rod('M-50 -52H-96M-50 -52H-14', 'wood', 6)
            StorkPost.bag(-92, -26, .36)
            lamp(-18, -48, 9)
            stork(-82, -70, .72)
        stork(-60, top - 16, .95)
        if n >= 2:
            stork(-34, top - 14, .8, True)
        straw = 'gold' if n == 4 else 'straw'
        with inside(f'M-96 {top - 16}Q-50 {top + 4} -4 {top - 16}Q-2 {top + 12} -26 {top + 16}H-74Q-98 {top + 12} -96 {top - 16}z', straw):
            for i in range(6):
                line(f'M{-100 + i * 17} {top - 8 + i % 2 * 7}l26 {6 - i % 3 * 5}', straw + '.s', 3)
        StorkPost.bag(-28, 48, .42)
        StorkPost.bag(-66, 42, .5)
        if n >= 2:
            sign(20, 56, lambda: egg(0, 2, 6, 'white'), 'blue')
        if n == 4:
            with slope(-16, -15, 62.5, 29, 22):
                line('M0 34H84M2 1H82', 'gold.m', 4.5)
            flag(34, -50, 32, 'blue', 24, True)
            flag(-50, top - 60, 26, 'yellow', 24, True)


@workshop(2111)
class OwlLibrary:
    light = 'violet'

    @staticmethod
    def piece(level):
        match level:
            case 1:
                shadow(50, 16, 2, 8)
                with at(-6, -20, turn=26):
                    rod('M0 8V-34', 'cream', 4)
                    with inside('M0 -26Q-20 -32 -26 -52L-15 -54L-28 -66Q-30 -112 6 -138Q32 -116 32 -84L19 -80L30 -68Q26 -38 0 -26z', 'brown'):
                        for y in (-114, -90, -66, -42):
                            line(f'M-44 {y - 12}L2 {y + 6}L44 {y - 12}', 'tan.m', 7)
                    line('M0 -28Q0 -80 5 -122', 'cream.l', 5)
                shape('M-27 -26H15L22 2Q22 12 -6 13Q-34 12 -34 2z', 'wood')      # in its cup
                shape('M-30 -32H18V-22Q-6 -14 -30 -22z', 'gold')
                for x in (-15, 3):      # with the eyes of an owl
                    oval(x, -6, 7, 7, 'yellow.l')
                    oval(x, -6, 2.6, 3, INK, False)
            case 2:
                shadow(62, 18, 2, 8)
                with inside('M-24 -66H24V-54Q50 -46 52 -26L46 4Q40 12 0 12Q-40 12 -46 4L-52 -26Q-50 -46 -24 -54z', 'lilac.l'):
                    shape('M-60 -30Q-30 -38 0 -30Q30 -22 60 -32V20H-60z', 'night.m', False)
                    shape('M-60 -30Q-30 -38 0 -30Q30 -22 60 -32V-24Q30 -14 0 -22Q-30 -30 -60 -22z', 'night.l', False)
                    line('M-38 -36L-34 -4', '#ffffff', 7, .6)
                shape('M-30 -76H30V-64Q0 -56 -30 -64z', 'violet')
                shape('M-17 -98Q0 -104 17 -98L14 -76H-14z', 'tan.h')
                shape('M4 -24Q18 -6 4 0Q-10 -6 4 -24z', 'white')        # a drop for a label
            case 3:
                shadow(54, 18, 2, 8)
                glow(-4, -50, 70, 'yellow.l', .9)
                cylinder(0, 8, 34, 8, 'gold')
                rod('M0 0V-54Q0 -76 -8 -80', 'gold', 7)
                shape('M-62 -66Q-58 -112 -8 -114Q42 -112 46 -66Q-8 -52 -62 -66z', 'fern.o')
                line('M-58 -70Q-8 -56 42 -70', 'gold.m', 5)
                line('M20 -62V-40', 'gold.m', 3.4)
                oval(20, -38, 4, 4, 'gold.l')

    @staticmethod
    def building(n):
        if n >= 2:
            house(38, -44, 84, 4, 20, 16, 'tan', 'violet', 5)
            with east(84, 4):
                window(24, -13, 14, 12)
        high = 88 if n < 3 else 110
        cylinder(-6, 24, 50, high, 'tan', foot=56)
        y = 24 - high
        if n >= 3:
            ring(-6, -10, 54, 8, 'violet')
            window(-34, -2, 10, 14)
            window(22, -2, 10, 14)
        line('M-56 12Q-50 18 -44 20M30 18L40 14M-50 -20L-38 -14M36 -16L44 -22', 'tan.s', 3)
        # the face of an owl
        for x in (-28, 16):
            oval(x, y + 45, 21, 22, 'brown')
            oval(x, y + 45, 16, 17, 'yellow.o')
            line(f'M{x} {y + 29}V{y + 61}M{x - 15} {y + 45}H{x + 15}', 'brown.m', 3)
            oval(x, y + 45, 7, 8, '#3d2416', False)
            oval(x - 2.4, y + 41, 2.6, 3, '#ffffff', False)
        shape(f'M-14 {y + 58}H2L-6 {y + 74}z', 'orange')
        for k in (-1, 1):
            shape(f'M{-6 + k * 34} {y + 2}L{-6 + k * 62} {y - 38}L{-6 + k * 58} {y + 12}z', 'violet')
        cone(-6, y + 8, 64, 66, 'violet')
        oval(-6, y - 58, 7, 7, 'gold.o')
        door(-6, 50, 26, 32, 'wood', 'violet')
        for x, yy, k in ((-48, 46, 1), (34, 50, .9)):
            with at(x, yy, k):
                for i, (p, w) in enumerate((('red', 26), ('teal', 22), ('gold', 24))):
                    box(-w / 2, -9 - i * 9, w, 9, p, 2)
                    line(f'M{-w / 2 + 5} {-4.5 - i * 9}H{w / 2 - 2}', 'cream.l', 2.6)
        if n >= 2:
            sign(-86, 26, lambda: (shape('M0 6Q-8 0 -14 3V-7Q-7 -9 0 -4Q7 -9 14 -7V3Q8 0 0 6z', 'cream'), line('M0 -4V6', INK, 2)), 'violet')
        if n >= 3:
            lamp(-54, -44, 9)
            lamp(44, -44, 9)
        if n == 4:
            line(f'M-68 {y + 12}Q-6 {y + 42} 56 {y + 12}', 'gold.m', 5)
            flag(-6, y - 62, 28, 'violet', 26, True)
            flag(60, -62, 28, 'yellow', 22, True)
