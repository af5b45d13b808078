"""The sixteen families of creatures."""
from creatures import *
from registry import family


BEASTS = {}


def creature(kind):
    def keep(cls):
        family(kind)(lambda level: cls(level).draw())
        BEASTS[kind] = cls
        return cls
    return keep


def tuft(x, y, paint='leaf.s'):
    line(f'M{x - 6} {y}q3 5 6 0q3 5 6 0', paint, 3)


@creature(5201)
class Mossling(Ball):
    skin, cloth, scarf_cloth, cape_cloth, metal = 'leaf', 'leaf', 'orange', 'orange', 'wood'
    crest = (0, -36)

    def mark(self):
        blob('-46,16 -30,6 -14,18 4,6 22,18 46,8 46,60 -46,60', 'moss.l', False)
        for x, y in ((-20, -14), (14, -26), (22, -4), (-22, 30), (4, 22), (22, 34), (-4, 42)):
            tuft(x, y)

    def feet(self):
        for x in (-14, 15):
            oval(x, -1, 9, 6, 'brown')

    def ears(self):
        for side in (1, -1):
            with at(side * 22, -30, flip=side > 0):
                shape('M10 8Q-6 -8 -18 -12Q-24 -16 -19 -21Q-12 -22 -4 -14Q-5 -24 -2 -31Q3 -35 7 -31Q6 -17 16 2z', 'wood')

    def skull(self):
        pts = [(math.cos(math.tau * i / 24) * (42 if i % 2 else 38.5), math.sin(math.tau * i / 24) * (41 if i % 2 else 37.5)) for i in range(24)]
        shape(smooth(pts, tension=.8), 'leaf.o')
        for x, y in ((-10, -30), (16, -27), (30, -8), (-31, 12), (30, 14)):
            tuft(x, y)
        blob('-28,-13 -12,-21 4,-18 17,-20 24,-5 18,10 -4,15 -24,10 -31,-3', 'cream.m', False)

    def eyes(self, **_):
        super().eyes(y=-6, apart=12.5, x=-4, r=9)

    def smile(self, *_):
        super().smile(-4, 6, 4.5)

    def charm(self):
        # a bird that has moved in
        shape('M14 -44L34 -54L30 -38z', 'yellow')
        shape('M-18 -46Q-16 -64 -2 -62Q9 -60 10 -50Q24 -46 20 -34Q8 -26 -8 -30Q-20 -34 -18 -46z', 'yellow.o')
        shape('M0 -44Q12 -48 18 -40Q10 -32 0 -36z', 'amber')
        shape('M-16 -54L-29 -48L-17 -45z', 'orange')
        oval(-8, -53, 2.8, 3.4, INK, False)

    def helmet(self):
        shape('M-27 -24Q-24 -50 0 -51Q25 -50 28 -24Q0 -36 -27 -24z', 'red')
        for x, y, r in ((-9, -37, 4), (9, -42, 4.5), (17, -32, 3)):
            oval(x, y, r, r * .8, 'cream.l', False)
        line('M-25 -27Q0 -38 26 -27', 'gold.m' if self.gold else 'cream.s', 4)
    crest = (0, -50)

    def tool(self):
        shape('M-4 22Q-3 -8 -12 -34Q-10 -50 4 -50Q16 -46 12 -32Q5 -8 4 22z', 'wood')
        line('M-2 -30Q2 -36 5 -30M0 -12V4', 'wood.s', 3)
        leaf(4, -46, 22, -40)
        if self.level >= 9:
            leaf(2, -46, 22, -130)
            band_on_stick(-26, self.trim)


def band_on_stick(y, paint, w=10):
    shape(f'M{-w} {y - 3}Q0 {y + 3} {w} {y - 3}V{y + 4}Q0 {y + 10} {-w} {y + 4}z', paint)


@creature(5202)
class Nibblin(Creature):
    skin, cloth, scarf_cloth, cape_cloth, iris, shade = 'olive', 'orange', 'red', 'brown', 'amber', 'orange'

    def mark(self):
        shape('M-46 -60H46V-4L30 8L16 -4L0 8L-16 -4L-30 8L-46 -4z', 'olive.m', False)
        shape('M-22 18Q0 26 22 16Q18 38 -2 38Q-20 36 -22 18z', '#7c2f2a', False)
        shape('M-14 20l5 9l6 -8z', '#ffffff', False)
        for x in (-14, 14):
            oval(x, -16, 7, 9, 'yellow.m', False)
            oval(x - 1, -15, 3, 6, INK, False)

    def behind(self):
        k = .8 + .05 * self.level
        with at(24, -22, k):
            shape('M-6 -14Q20 -32 30 -8Q42 18 16 24Q-12 26 -14 4z', 'tan')
            line('M4 -15Q12 -6 8 4', 'tan.s', 3)
            if self.gold:
                oval(22, 6, 6, 7, 'gold.o')

    def ears(self):
        shape('M22 -12Q44 -32 74 -33Q68 -4 32 13z', self.skin)
        shape('M34 -8Q48 -20 63 -24Q56 -8 38 4z', 'peach.s', False)
        shape('M-26 -12Q-42 -32 -66 -36Q-62 -8 -34 10z', self.skin)
        shape('M-36 -10Q-46 -21 -56 -26Q-53 -11 -38 0z', 'peach.s', False)

    def face(self):
        self.eyes(y=4)
        oval(-9, 13, 4, 3, 'olive.s', False)
        shape('M-19 18Q-6 23 8 17Q5 29 -5 29Q-16 28 -19 18z', '#7c2f2a')
        shape('M-14 20l3 6l4 -5z', '#ffffff', False)

    def charm(self):
        shape('M-9 -38Q-26 -52 -22 -70Q-14 -62 -9 -64Q-6 -78 6 -84Q6 -72 11 -66Q16 -68 22 -62Q20 -48 9 -38z', 'rust')
        band_on_stick(-44, 'orange', 12)

    def helmet(self):
        shape('M-41 -8Q-42 -47 0 -49Q42 -46 42 -8Q0 -24 -41 -8z', 'steel')
        line('M-39 -12Q0 -28 40 -12', 'gold.m' if self.gold else 'steel.s', 6 if self.gold else 4)
        oval(1, -49, 6, 5, self.trim)
    crest = (0, -50)

    def tool(self):
        shape('M-4 22L-8 -32Q-8 -46 2 -46Q12 -44 9 -32L5 22z', 'wood')
        for x, y in ((-8, -36), (9, -40), (7, -28)):
            oval(x, y, 3.4, 3.4, self.trim + '.l')
        band_on_stick(-16, self.trim, 7)


@creature(5203)
class Puddle(Ball):
    skin, scarf_cloth, cape_cloth, metal = 'teal', 'yellow', 'deep', 'coral'

    def mark(self):
        for x, y, r in ((-18, -18, 10), (14, -4, 13), (-12, 22, 12), (22, 30, 8), (16, -34, 6)):
            oval(x, y, r, r, 'teal.l', False, .8)
            shine(x - r * .3, y - r * .3, r * .35)

    def feet(self):
        blob('-34,2 -20,-8 20,-8 34,2 16,7 -16,7', 'teal.s')

    def skull(self):
        shape('M2 -58Q10 -44 26 -30Q46 -10 42 14Q38 40 0 40Q-38 40 -42 14Q-44 -12 -22 -30Q-6 -42 2 -58z', 'teal.o')
        shine(-20, -20, 13, 7, -50, .75)
        oval(27, 22, 4, 5, '#ffffff', False, .5)

    def eyes(self, **_):
        super().eyes(y=-5, apart=14, x=-5, r=10.5)

    def smile(self, *_):
        shape('M-11 8Q-5 11 2 7Q1 15 -5 15Q-10 14 -11 8z', '#7c2f2a')

    def shell(self):
        with at(0, -8, .95):
            super().shell()

    def charm(self):
        star(22, -34, 23, 'orange', 20)
        for x, y in ((22, -34), (16, -42), (28, -42), (30, -30), (14, -28)):
            oval(x, y, 2.4, 2.2, 'orange.l', False)

    def helmet(self):
        with at(1, -30):
            shape('M-30 9Q-32 -14 -18 -22Q0 -34 18 -22Q33 -14 30 9Q0 -4 -30 9z', 'coral')
            line('M0 -26V0M-13 -22Q-18 -8 -17 4M13 -22Q18 -8 17 4', 'coral.s', 3)
            line('M-27 5Q0 -7 28 5', 'gold.m' if self.gold else 'coral.l', 5)
    crest = (1, -55)

    def tool(self):
        rod('M0 22V-30', 'wood', 5)
        shape('M-15 -52L-13 -30Q0 -22 13 -30L15 -52L8 -36L4 -37L0 -56L-4 -37L-8 -36z', self.trim if self.gold else 'steel')


@creature(5204)
class AcornArcher(Creature):
    tip = (-20, -2)
    skin, cloth, scarf_cloth, cape_cloth = 'rust', 'green', 'yellow', 'leaf'

    def mark(self):
        shape('M-44 -60H44V-14Q22 0 0 -12Q-22 0 -44 -14z', 'brown.m', False)
        for k in range(-3, 4):
            line(f'M{k * 14 - 10} -56L{k * 14 + 12} -12M{k * 14 + 12} -56L{k * 14 - 10} -12', 'brown.s', 2.4)
        oval(2, 30, 20, 24, 'cream.m', False)

    def behind(self):
        with at(20, -8, 1.12):
            shape('M-6 2Q24 8 30 -14Q32 -26 20 -34Q8 -50 24 -64Q44 -72 54 -52Q64 -24 48 -2Q30 18 -4 12z', self.skin)
            line('M26 -54Q40 -58 45 -42Q49 -18 34 -2', 'cream.m', 7)

    def ears(self):
        for side in (1, -1):
            with at(side * 24, -26, flip=side > 0):
                shape('M10 8Q-12 4 -12 -26Q2 -22 14 -6z', self.skin)
                shape('M4 2Q-6 -4 -7 -17Q2 -13 8 -5z', 'cream.m', False)

    def skull(self):
        super().skull()
        blob('-34,14 -22,6 -6,10 10,5 30,12 28,27 -2,34 -28,28', 'cream.m', False)

    def face(self):
        self.eyes(y=2)
        oval(-6, 11, 4.5, 3.4, INK, False)
        box(-9.5, 18, 7, 7, '#ffffff', 1)
        line('M-14 15Q-10 20 -6 15Q-2 20 3 15', INK, 3.4)
        if 4 <= self.level < 8:
            self.cap(.82)

    def charm(self):
        with at(3, -50):
            leaf(0, 0, 34, -28, 'green', .5)
            leaf(0, 0, 34, -140, 'green', .5)

    def cap(self, k):
        with at(0, -20, k):
            shape('M-4 -24Q-6 -38 4 -42L8 -38Q4 -32 4 -24z', 'brown')
            with inside('M-41 6Q-42 -24 0 -27Q42 -24 42 6Q20 14 0 11Q-20 14 -41 6z', 'brown'):
                for x in range(-60, 60, 14):
                    line(f'M{x} -30l30 44M{x + 28} -30l-30 44', 'brown.s', 2.6)

    def helmet(self):
        self.cap(1)
        line('M-39 -14Q-20 -6 0 -9Q20 -6 40 -14', 'gold.m' if self.gold else 'steel.l', 6)
        leaf(30, -24, 28, -50, 'red' if self.level > 8 else 'green')
    crest = (0, -45)

    def tool(self):
        line('M10 -40L10 36', 'cream.l', 2.6)
        rod('M10 -40Q-18 -26 -14 -2Q-18 22 10 36', self.trim if self.gold else 'wood', 6)
        rod('M-24 -2H22', 'tan', 2)
        shape('M-22 -8L-34 -2L-22 4z', 'steel')


@creature(5303)
class Boulderback(Creature):
    skin, cloth, scarf_cloth, cape_cloth, metal = 'moss', 'moss', 'brick', 'brick', 'stone'
    shade, lean = 'stone', 26

    def mark(self):
        blob('-46,-60 46,-60 46,-20 30,-8 14,-18 0,-4 -16,-16 -30,-6 -46,-16', 'moss.m', False)
        line('M-20 14l10 10l-4 12M16 10l-6 10l10 8M22 40l8 -6', 'stone.s', 3.4)

    def behind(self):
        with at(7, -27, 1.1 + .012 * self.level):
            if self.level >= 6:
                for x, y, r in ((-18, -36, 10), (14, -40, 12), (37, -16, 11)):
                    blob(f'{x - r},{y + r} {x - r * .8},{y - r * .6} {x + r * .2},{y - r} {x + r},{y - r * .2} {x + r},{y + r}', 'gold' if self.gold else 'stone')
            blob('-42,8 -43,-14 -28,-33 -2,-40 26,-34 43,-14 43,10 30,28 -22,28', 'stone')
            line('M-36 -6l10 6l-2 12M29 -20l-6 12l10 8M36 4l-8 12', 'stone.s', 3)
            blob('-29,-32 -2,-41 27,-33 33,-22 20,-25 9,-18 -4,-27 -16,-19 -25,-23', 'leaf')

    def torso(self):
        shape('M-19 -46Q-31 -18 -27 -6Q0 6 27 -6Q31 -18 19 -46z', self.skin)
        shape('M-15 -44Q-21 -18 -19 -8Q-3 -2 15 -8Q19 -20 13 -44z', 'sand.m', False)
        line('M-18 -30H14M-20 -18H17', 'sand.s', 2.6)

    def skull(self):
        shape('M-40 8Q-41 -34 0 -37Q40 -34 38 8Q34 33 -2 33Q-38 34 -40 8z', 'moss.o')
        shine(-17, -23, 11)
        line('M8 -28q5 -3 9 1M20 -20q5 -2 7 2', 'moss.s', 3)

    def face(self):
        self.eyes(y=4, apart=17)
        oval(-10, 14, 1.8, 1.5, 'moss.d', False)
        oval(-3, 14, 1.8, 1.5, 'moss.d', False)
        line('M-20 21Q-6 27 8 20', INK, 3.8)

    def charm(self):
        flower(6, -58, 17, 'white', 'yellow', 6, stalk=22)
        leaf(8, -38, 22, -20)

    def helmet(self):
        shape('M-40 -10L-36 -36L-16 -50L14 -50L36 -36L41 -9Q0 -24 -40 -10z', 'stone')
        line('M-14 -48L-8 -36L-16 -26M18 -44L14 -34', 'stone.s', 3)
        line('M-38 -13Q0 -27 39 -12', 'gold.m' if self.gold else 'stone.l', 6)
        blob('-20,-50 0,-56 16,-51 10,-44 0,-47 -10,-43', 'leaf')
    crest = (0, -51)

    def tool(self):
        rod('M0 26V-30', 'wood', 6)
        shape('M-20 -54H18L22 -50V-32L18 -28H-20L-24 -32V-50z', 'stone')
        line('M-10 -46l6 6M8 -38h6', 'stone.s', 3)
        if self.level >= 9:
            box(-7, -55, 13, 28, self.trim, 2)


@creature(5304)
class Ramhorn(Creature):
    skin, cloth, scarf_cloth, cape_cloth, metal, shade = 'cream', 'rust', 'blue', 'blue', 'bronze', 'peach'

    def mark(self):
        puffs('-50,-16 -32,-14 -17,-20 0,-22 17,-20 32,-14 50,-16 50,-60 25,-70 -25,-70 -50,-60', 'cream')
        for side in (1, -1):
            with at(side * 3, 4, .9, flip=side < 0):
                shape('M-8 -10Q14 -30 34 -12Q50 8 36 28Q24 42 8 32Q2 24 10 20Q22 22 24 10Q24 0 14 2Q4 8 -6 8z', 'rust')
                line('M12 -20L10 -2M26 -17L18 -1M37 -6L24 4M41 9L25 10M37 24L24 17M24 34L17 22', 'rust.s', 3.6)

    def feet(self):
        for x in (-13, 14):
            oval(x, 0, 11, 7, 'brown')

    def torso(self):
        puffs('-22,-42 -28,-30 -30,-16 -24,-4 -10,1 8,1 24,-3 30,-16 28,-30 20,-42 0,-46', 'cream')
        if self.level >= 4:
            shape('M-20 -40L-25 -8Q0 4 25 -8L20 -40z', self.cloth)

    def arm(self, front):
        k = -1 if front else 1
        with at(0, 0, flip=not front):
            puffs('-19,-40 -30,-36 -38,-26 -38,-14 -29,-12 -22,-22', 'cream')
            oval(-37, -14, 6, 6, 'brown')

    def ears(self):
        for side in (1, -1):
            with at(side * 24, -22, flip=side < 0):
                shape('M-8 -10Q14 -30 34 -12Q50 8 36 28Q24 42 8 32Q2 24 10 20Q22 22 24 10Q24 0 14 2Q4 8 -6 8z', 'rust')
                line('M12 -20L10 -2M26 -17L18 -1M37 -6L24 4M41 9L25 10M37 24L24 17M24 34L17 22', 'gold.m' if self.gold else 'rust.s', 3.6)

    def skull(self):
        shape('M-31 0Q-34 -34 0 -36Q34 -34 32 0Q30 26 14 36Q-4 42 -20 35Q-31 24 -31 0z', 'cream.o')
        puffs('-32,-16 -30,-30 -18,-41 -2,-44 16,-41 30,-31 34,-16 20,-14 8,-20 -6,-15 -20,-19', 'cream')

    def face(self):
        self.eyes(y=3, apart=14, x=-5, r=9)
        blob('-22,17 -5,12 13,17 13,32 -4,38 -20,32', 'peach.m', False)
        blob('-12,17 2,17 -2,23 -8,23', 'brown.d', False)
        line('M-13 29Q-9 32 -5 28Q-1 32 4 28', INK, 3.4)

    def charm(self):
        shape('M-30 -18Q-30 -52 0 -54Q30 -52 32 -18Q0 -30 -30 -18z', 'blue')
        line('M-10 -50Q-14 -38 -14 -26M12 -50Q16 -38 16 -26', 'blue.s', 3)
        shape('M-33 -25Q0 -38 34 -25L33 -12Q0 -26 -31 -12z', 'white')
        oval(1, -60, 12, 11, 'white.o')

    def helmet(self):
        shape('M-30 -10L-26 -38Q0 -48 28 -38L32 -10Q16 -14 10 2L0 12L-10 2Q-16 -14 -30 -10z', 'bronze')
        line('M-25 -32Q0 -40 28 -32', 'gold.m' if self.gold else 'bronze.l', 5)
        oval(0, -18, 6, 7, 'blue.o')
    crest = (0, -42)

    def shell(self):
        with at(0, -8, .95):
            super().shell()

    def tool(self):
        rod('M0 26V-28', 'wood', 6)
        oval(0, -42, 17, 17, (self.trim if self.level >= 9 else 'steel') + '.o')
        for a in range(0, 360, 60):
            with at(0, -42, turn=a + 20):
                shape('M-5 -16L0 -26L5 -16z', self.trim if self.level >= 9 else 'steel')


@creature(5305)
class Wisp(Ball):
    skin, scarf_cloth, cape_cloth, iris, metal, shade = 'ice', 'deep', 'night', 'deep', 'silver', 'night'

    def mark(self):
        shape('M-25 2Q-26 -32 0 -33Q26 -32 25 2L27 34Q18 40 13 31Q7 42 0 32Q-7 42 -13 31Q-18 40 -27 34z', 'white')
        for x in (-9, 9):
            oval(x, -6, 5, 8, 'night.s', False)
        oval(0, 12, 4.5, 6, 'night.s', False)

    def feet(self):
        glow(0, -38, 48, 'ice.m', .8)

    def skull(self):
        shape('M-38 8Q-42 -42 0 -44Q42 -42 40 6Q40 30 48 42Q34 46 26 38Q18 50 4 42Q-8 52 -20 42Q-34 48 -40 38Q-36 26 -38 8z', 'ice.o')
        shine(-17, -26, 12, 7, -40, .9)

    def eyes(self, **_):
        super().eyes(y=-8, apart=14, x=-5, r=10)

    def smile(self, *_):
        oval(-5, 8, 4, 5, '#42306a')

    def charm(self):
        oval(0, -42, 21, 7, self.metal)
        box(-9, -58, 18, 17, 'cream.h', 3)
        flame(0, -57, 16)
        glow(0, -68, 30, 'yellow.m', .9)

    def helmet(self):
        shape('M-38 -14Q-30 -50 8 -76Q22 -84 28 -72Q20 -66 24 -52Q36 -34 40 -14Q0 -34 -38 -14z', 'night')
        line('M-36 -17Q0 -38 38 -17', 'gold.m' if self.gold else 'silver.m', 6)
        oval(26, -72, 6, 6, 'yellow.o')
        shape('M-2 -54l3 6l7 1l-5 5l1 7l-6 -3l-6 3l1 -7l-5 -5l7 -1z', 'yellow.m', False)
    crest = (4, -46)

    def crown(self):
        with at(-1, 18, 1.35):
            super().crown()

    def tool(self):
        rod('M4 24L0 -46Q0 -56 -12 -54', 'wood', 5)
        with at(-16, -36, 1.1):
            line('M0 -16V-8', INK, 4)
            oval(0, 6, 11, 12, 'yellow.o')
            shape('M-9 -6Q0 -14 9 -6V-2H-9z', self.trim)
            shape('M-9 15H9V20H-9z', self.trim)
            glow(0, 4, 30, 'yellow.m', .9)


@creature(5306)
class Fizzle(Ball):
    skin, scarf_cloth, cape_cloth, iris, metal = 'black', 'yellow', 'red', 'red', 'red'

    def mark(self):
        for x, y, r in ((-20, -20, 11), (18, -30, 8), (10, 2, 12), (-20, 26, 10), (26, 30, 9)):
            oval(x, y, r, r, 'red.m', False)

    def ears(self):
        with at(10, -38):
            rod('M0 8Q-2 -12 14 -18Q24 -20 24 -28', 'tan', 4)
            shape('M-9 8Q-9 -4 0 -5Q11 -4 10 8z', 'steel')
            with before():
                oval(24, -31, 9, 9, 'orange.m', False, .8)
                glint(24, -31, 13 + self.level * .6, '#fff3a0')

    def skull(self):
        oval(0, 0, 41, 40, 'black.o')
        for x, y, rx, ry in ((-25, -23, 8, 7), (25, -20, 9, 8), (33, 10, 6, 9), (2, -31, 8, 5)):
            oval(x, y, rx, ry, 'red.m', False)
        shine(-12, -28, 9, 5, -25, .4)

    def eyes(self, **_):
        super().eyes(y=-6, apart=13.5, x=-5, r=9.5, white=True)

    def smile(self, *_):
        shape('M-14 9Q-5 13 6 8Q4 18 -5 18Q-12 17 -14 9z', 'cream.l')

    def shell(self):
        with at(0, -3):
            super().shell()

    def charm(self):
        with at(-16, -30, turn=-26):
            with inside('M-20 0L0 -52L20 0Q0 8 -20 0z', 'white'):
                for y in (-46, -24, -2):
                    line(f'M-26 {y + 8}L26 {y - 8}', 'red.m', 10)
            oval(0, -53, 7, 7, 'yellow.o')

    def helmet(self):
        shape('M-38 -14Q-36 -46 0 -47Q36 -46 39 -13L46 -8Q0 -28 -44 -9z', 'yellow')
        line('M-6 -46Q-12 -34 -12 -24M12 -45Q18 -34 17 -24', 'yellow.s', 3.4)
        oval(0, -28, 9, 9, self.trim if self.gold else 'steel')
        oval(0, -28, 5, 5, 'cream.l', False)
    crest = (-6, -46)

    def tool(self):
        rod('M2 24V-26', 'tan', 6)
        oval(2, -32, 10, 12, 'red.o')
        if self.level >= 9:
            with at(2, -38):
                shape('M-10 4Q-16 -12 -4 -24Q-4 -14 4 -18Q2 -28 8 -34Q20 -14 12 2Q2 12 -10 4z', 'orange')
                shape('M-4 2Q-6 -6 2 -12Q8 -4 4 2z', 'yellow.l', False)


@creature(5402)
class MoonPriest(Creature):
    skin, cloth, scarf_cloth, cape_cloth, metal, iris, shade = 'marble', 'lilac', 'violet', 'violet', 'silver', 'violet', 'violet'

    def mark(self):
        shape('M14 -34Q-28 -24 -25 6Q-20 38 20 36Q-2 24 -3 3Q-3 -20 14 -34z', 'yellow.l')
        for x, y, r in ((18, -4, 8), (26, 20, 5), (-27, -30, 5), (-24, 40, 5)):
            star(x, y, r, 'yellow.l', 10, False)

    def feet(self):
        for x in (-11, 12):
            oval(x, 0, 9, 6, 'dark')

    def torso(self):
        if self.level < 4:
            puffs('-20,-42 -27,-30 -28,-14 -20,-3 0,1 20,-3 28,-14 27,-30 18,-42', 'marble')
            return
        shape('M-19 -46Q-30 -18 -32 -2Q0 8 32 -2Q30 -18 19 -46z', self.cloth)
        line('M-28 -6Q0 3 28 -6', 'gold.m' if self.gold else 'silver.l', 4.5)

    def arm(self, front):
        with at(0, 0, flip=not front):
            shape('M-18 -40Q-36 -36 -44 -20L-32 -9Q-24 -16 -18 -22z', self.cloth if self.level >= 4 else 'marble')
            oval(-40, -14, 6, 5, 'peach.l')

    def ears(self):
        for side in (1, -1):
            with at(side * 33, -4, flip=side > 0):
                shape('M4 -8Q-16 -10 -26 6Q-24 16 -12 12Q0 8 6 4z', 'peach')

    def skull(self):
        oval(0, 2, 35, 35, 'peach.o')
        puffs('-34,-4 -37,-18 -28,-31 -14,-40 2,-42 18,-40 31,-31 38,-17 35,-3 24,-12 14,-21 2,-14 -10,-21 -22,-13', 'marble')

    def face(self):
        self.eyes(y=4, apart=14)
        blob('-10,14 -2,14 -6,18', 'pink.s', False)
        self.smile(-6, 21, 5)

    def charm(self):
        line('M-35 -12Q0 -36 36 -12', INK, 10)
        line('M-35 -12Q0 -36 36 -12', 'violet.m', 5)
        star(0, -40, 21, 'yellow')

    def helmet(self):
        shape('M-41 16Q-50 -26 -22 -44Q0 -58 24 -46Q50 -28 42 16Q36 22 30 14Q34 -14 16 -24Q0 -30 -16 -24Q-32 -14 -28 14Q-36 24 -41 16z', 'silver')
        line('M-33 15Q-38 -16 -18 -28Q0 -36 18 -29Q40 -16 35 15', 'gold.m' if self.gold else 'silver.s', 4.5)
        shape('M3 -48Q-10 -46 -9 -36Q-6 -26 5 -27Q-2 -32 -2 -38Q-2 -44 3 -48z', 'yellow')
    crest = (0, -48)

    def tool(self):
        rod('M0 28V-30', 'lilac', 5)
        shape('M14 -64Q-20 -60 -19 -40Q-16 -20 12 -22Q0 -28 -2 -42Q0 -56 14 -64z', 'gold' if self.level >= 9 else 'silver')
        if self.level >= 9:
            oval(10, -42, 5, 5, 'blue.o')


@creature(5403)
class Whisker(Creature):
    skin, cloth, scarf_cloth, cape_cloth, iris = 'black', 'slate', 'violet', 'violet', 'yellow'

    def mark(self):
        box(-46, -16, 92, 22, 'violet.m', 0, False)
        for x in (-13, 12):
            oval(x, -5, 8, 7, 'yellow.l', False)
            oval(x, -5, 2.5, 6, INK, False)
        line('M-40 26H-22M-38 36H-20M40 26H22M38 36H20', 'black.l', 3)

    def behind(self):
        rod('M22 -8Q48 -4 46 -28Q44 -44 54 -50', 'black', 9)

    def ears(self):
        for side in (1, -1):
            with at(side * 22, -28, flip=side > 0):
                shape('M16 2L-14 -26Q-20 -10 -16 14z', self.skin)
                shape('M6 -2L-9 -15Q-13 -6 -10 4z', 'pink.m', False)

    def face(self):
        self.eyes(y=2, apart=16, r=11)
        with part('eyes'):
            for x, r in ((-22, 11), (10, 11.6)):
                oval(x, 2, r * .9, r, 'yellow.m', False)
                oval(x, 2, r * .42, r * .86, '#2c1c1c', False)
                oval(x - 3, -2, 3, 3.6, '#ffffff', False)
        blob('-10,13 -2,13 -6,17', 'pink.m', False)
        line('M-13 19Q-9 23 -6 18Q-3 23 1 19', 'cream.s', 3)
        line('M-32 14L-47 11M-31 19L-46 21M22 14L41 11M22 19L40 21', 'cream.m', 2.4)

    def charm(self):
        with at(-2, -50, turn=-10):
            shape('M18 0L40 -17L35 1L40 17z', 'blue')
            shape('M-33 3Q-14 -22 24 0Q-10 24 -33 3z', 'blue')
            line('M-6 -9Q3 1 -6 12', 'blue.s', 3.6)
            oval(-18, -1, 3.4, 3.8, INK, False)

    def helmet(self):
        shape('M-41 -4Q-42 -42 0 -43Q42 -41 42 -4L38 -10Q0 -22 -38 -10z', 'violet')
        shape('M-13 -36H13V-23Q0 -27 -13 -23z', self.trim)
        shape('M38 -14L58 -22L54 -10L62 -2L40 -6z', 'violet')
    crest = (0, -42)

    def tool(self):
        for t in ((-30, 0, 30) if self.level >= 9 else (-14,)):
            with at(0, 0, turn=t - 12):
                shape('M-6 -14L0 -44L6 -14z', self.trim if self.gold else 'steel')
                rod('M0 -12V0', 'violet', 4)


@creature(5404)
class Bramblehorn(Creature):
    skin, cloth, scarf_cloth, cape_cloth, size, lean = 'brown', 'leaf', 'red', 'moss', 1.06, 24

    def mark(self):
        line('M-44 10Q-20 -20 0 4Q20 28 44 -6', 'leaf.s', 7)
        for x, y in ((-26, -4), (-8, -2), (12, 12), (28, 10)):
            shape(f'M{x - 4} {y}l4 -12l5 11z', 'cream.m', False)
        oval(-24, 30, 7, 7, 'pink.m', False)

    def behind(self):
        rod('M24 -14Q42 -20 46 -6', 'brown', 5)
        blob('42,-10 52,-4 48,8 42,2', 'dark')

    def ears(self):
        for side in (1, -1):
            with at(side * 27, -20, flip=side > 0):
                shape('M2 10Q-16 16 -24 8Q-16 -2 2 -2z', self.skin)
                shape('M6 2Q-18 2 -28 -10Q-34 -24 -26 -36Q-20 -22 -8 -18Q2 -16 12 -12z', 'gold' if self.gold else 'cream')
                for x, y, t in ((-27, -14, -70), (-14, -16, 10), (-18, 0, -130)):
                    with at(x, y, turn=t):
                        shape('M-4 0L0 -10L4 0z', 'leaf')

    def skull(self):
        shape('M-38 -2Q-40 -37 0 -38Q40 -37 38 0Q36 37 -3 37Q-38 36 -38 -2z', 'brown.o')
        blob('-14,-38 0,-44 12,-38 8,-26 0,-22 -8,-28', 'dark')

    def face(self):
        self.eyes(y=-1, apart=15.5, r=9.5)
        blob('-30,20 -20,10 -4,9 14,11 22,21 14,34 -4,37 -24,33', 'peach')
        for x in (-14, 4):
            oval(x, 18, 3, 3.6, 'brown.d', False)
        line('M-14 28Q-5 31 5 27', INK, 3.4)
        line('M-11 22Q-12 31 -5 31Q2 31 1 22', 'gold.m' if self.level >= 5 else 'steel.m', 4)

    def charm(self):
        leaf(-10, -36, 24, 200)
        leaf(12, -36, 24, -20)
        flower(0, -44, 18, 'pink', 'yellow', 5)

    def helmet(self):
        shape('M-34 -10Q-32 -44 0 -46Q32 -44 35 -10Q18 -20 0 -14Q-18 -20 -34 -10z', 'dark')
        line('M0 -45V-17', self.trim + '.m', 7)
        line('M-32 -14Q-16 -22 0 -17Q18 -22 33 -14', self.trim + '.m', 5)
    crest = (0, -46)

    def shell(self):
        with at(0, -4, .95):
            super().shell()

    def tool(self):
        rod('M0 30V-44', 'wood', 6)
        shape('M2 -50Q-18 -58 -30 -46Q-34 -28 -26 -14Q-14 -22 2 -22z', self.trim if self.gold else 'steel')
        line('M-26 -44Q-29 -30 -24 -20', 'steel.l' if not self.gold else 'gold.l', 4)
        if self.level >= 9:
            shape('M-2 -50Q18 -58 28 -46Q32 -28 25 -14Q14 -22 -2 -22z', self.trim if self.gold else 'steel')


@creature(5505)
class ThunderBunny(Creature):
    skin, cloth, scarf_cloth, cape_cloth, iris, shade = 'white', 'blue', 'yellow', 'yellow', 'blue', 'yellow'

    def mark(self):
        shape('M12 -44L-27 8H-5L-15 46L28 -10H7L22 -44z', 'white')

    def behind(self):
        puffs('22,-4 18,-16 28,-24 40,-20 46,-8 38,2 28,4', 'lilac')

    def ears(self):
        for x, t in ((-17, -14), (18, 16)):
            with at(x, -26, turn=t, flip=x > 0):
                shape('M-11 8L-15 -26L-6 -26L-12 -62L14 -30L5 -28L12 8z', 'yellow')

    def face(self):
        self.eyes(y=3)
        blob('-10,13 -2,13 -6,17', 'pink.s', False)
        box(-9.5, 22, 7, 6, '#ffffff', 1)
        line('M-13 18Q-9 22 -6 18Q-3 22 1 18', INK, 3.4)

    def charm(self):
        shape('M-31 -18Q-30 -51 0 -52Q30 -51 33 -18Q0 -32 -31 -18z', 'red')
        shape('M-10 -51Q-16 -38 -14 -25Q2 -28 15 -25Q18 -38 11 -51Q0 -53 -10 -51z', 'blue')
        rod('M0 -52V-64', 'steel', 3.4)
        for side in (1, -1):
            with at(0, -65, flip=side < 0):
                shape('M0 0Q12 -13 29 -7Q32 3 22 5Q10 6 0 0z', 'yellow')
        oval(0, -65, 4.6, 4.6, 'red.l')

    def helmet(self):
        shape('M-40 -4Q-42 -41 0 -43Q42 -41 41 -4Q38 -10 34 -14Q0 -24 -34 -14Q-38 -10 -40 -4z', 'brown')
        for x in (-16, 13):
            oval(x, -23, 12, 9.5, self.trim)
            oval(x, -23, 7.5, 5.5, 'blue.o', False)
        line('M-28 -24H-38M25 -24H38', self.trim + '.m', 5)
    crest = (0, -41)

    def shell(self):
        with at(0, 0, 1):
            super().shell()

    def tool(self):
        rod('M0 26V-20', 'blue', 5)
        shape('M4 -66L-20 -34H-6L-14 -14L18 -46H4L14 -66z', 'gold' if self.gold else 'yellow')
        if self.level >= 9:
            glow(0, -40, 30, 'yellow.l', .9)


@creature(5506)
class FrostQueen(Creature):
    skin, cloth, scarf_cloth, cape_cloth, iris, metal, shade = 'marble', 'ice', 'white', 'blue', 'blue', 'silver', 'white'

    def mark(self):
        shape('M-46 -60H46V-22L36 -4L26 -26L14 -12L4 -30L-8 -6L-20 -28L-32 -10L-46 -24z', 'blue.m', False)
        self.flake(0, 16, 22, 'blue.m', 5)

    @staticmethod
    def flake(x, y, r, paint, w):
        for a in (0, 60, 120):
            with at(x, y, turn=a):
                line(f'M0 {-r}V{r}M{-r * .3} {-r * .85}L0 {-r * .55}L{r * .3} {-r * .85}M{-r * .3} {r * .85}L0 {r * .55}L{r * .3} {r * .85}', paint, w)

    def behind(self):
        shape('M16 -14Q36 2 50 -16Q60 -36 48 -58Q42 -42 30 -36Q16 -30 16 -14z', 'marble')
        shape('M50 -28Q56 -44 48 -58Q43 -44 36 -39Q42 -36 50 -28z', 'blue.l', False)

    def torso(self):
        if self.level < 4:
            return super().torso()
        shape('M-18 -46Q-24 -26 -38 -2Q-20 8 0 6Q22 8 39 -2Q25 -26 18 -46z', 'ice')
        line('M-33 -5Q-18 2 0 0Q20 2 34 -5', 'gold.m' if self.gold else 'white.l', 5)

    def feet(self):
        if self.level < 4:
            super().feet()

    def ears(self):
        for side in (1, -1):
            with at(side * 23, -26, flip=side > 0):
                shape('M15 4L-13 -32Q-23 -12 -16 16z', self.skin)
                shape('M5 0L-9 -20Q-14 -8 -10 6z', 'blue.l', False)

    def skull(self):
        shape('M-36 -4Q-36 -38 0 -39Q37 -38 37 -2Q44 14 48 16Q36 26 20 31Q-2 40 -24 31Q-38 26 -50 16Q-42 12 -36 -4z', 'marble.o')
        shine(-16, -24, 10)

    def face(self):
        self.eyes(y=2)
        blob('-10,13 -2,13 -6,18', INK, False)
        self.smile(-6, 21, 5)
        line('M-34 -9l-5 -3M22 -9l5 -4', INK, 3)

    def charm(self):
        for side in (1, -1):
            with at(0, -42, flip=side < 0):
                shape('M0 0Q8 -22 28 -19Q35 -2 27 13Q10 12 0 0z', 'blue')
                line('M7 -2Q14 -8 21 -8', 'blue.s', 3)
        oval(0, -42, 7, 8, 'blue.l')

    def helmet(self):
        crystal(-16, -32, 12, 18, 'blue', -14)
        crystal(17, -32, 12, 18, 'blue', 14)
        crystal(0, -34, 18, 34, 'blue')
        self.band()

    def band(self):
        k = 'gold' if self.gold else 'silver'
        shape('M-35 -12Q0 -32 36 -12L34 -24Q0 -42 -33 -24z', k)
        oval(0, -30, 5, 5, 'blue.l')

    def crown(self):
        for x, y, h, t in ((-30, -26, 26, -34), (31, -26, 26, 34), (-17, -32, 36, -16), (18, -32, 36, 16), (0, -34, 54, 0)):
            crystal(x, y, 15 if x else 20, h, 'blue' if x else 'teal', t)
        self.band()

    def guards(self):
        y, w = self.neck
        puffs('-30,-43 -16,-36 -4,-34 8,-34 18,-36 32,-43 45,-36 46,-24 36,-17 26,-21 18,-26 6,-24 -6,-24 -18,-26 -26,-21 -35,-17 -45,-24 -44,-36', 'white')
        gem(0, -25, 8, 'blue')

    def tool(self):
        rod('M0 28V-26', self.trim, 4)
        with at(0, -42):
            for a in range(0, 360, 60):
                with at(turn=a):
                    shape('M-4 0L-5 -12L0 -21L5 -12L4 0z', 'ice')
            oval(0, 0, 5, 5, 'blue.o')


@creature(5507)
class Shadowmime(Creature):
    skin, cloth, scarf_cloth, cape_cloth, iris = 'dark', 'white', 'pink', 'pink', 'pink'

    def mark(self):
        box(0, -60, 50, 120, 'white.l', 0, False)
        oval(-15, -4, 8, 10, 'white.l', False)
        oval(15, -4, 8, 10, 'dark.s', False)
        line('M-18 20Q0 32 0 24', 'white.l', 4)
        line('M0 26Q8 28 18 20', 'dark.s', 4)

    def behind(self):
        shape('M16 -10Q40 4 52 -14Q58 -32 50 -44Q44 -30 32 -28Q18 -24 16 -10z', self.skin)
        if self.level >= 4:
            shape('M-18 -42Q0 -52 18 -42Q36 -20 34 -6Q20 -12 0 -6Q-20 -12 -34 -6Q-34 -20 -18 -42z', 'pink')

    def torso(self):
        shape('M-19 -46Q-31 -18 -27 -6Q0 6 27 -6Q31 -18 19 -46z', self.cloth if self.level >= 4 else self.skin)
        if self.level >= 4:
            for y in (-34, -23, -12):
                line(f'M-24 {y}Q0 {y + 8} 24 {y}', 'black.m', 4.5)

    def ears(self):
        for side in (1, -1):
            with at(side * 25, -27, flip=side > 0):
                oval(-2, -3, 13, 12, self.skin)
                oval(-2, -1, 7, 6, 'white.s', False)

    def face(self):
        blob('-40,4 -30,-16 -14,-17 -5,-10 6,-17 24,-16 36,4 24,24 -4,32 -30,24', 'white.l', False)
        blob('-37,-2 -24,-12 -9,-7 -4,-1 4,-7 20,-12 32,-2 24,11 8,10 -4,5 -16,11 -30,11', 'black.m', False)
        self.eyes(y=0, r=9, white=True)
        oval(-6, 14, 4.5, 3.4, INK, False)
        self.smile(-6, 20, 5)
        shape('M20 16l3 6l-3 5l-3 -5z', 'pink.s', False)

    def charm(self):
        with at(3, -32, turn=10):
            rod('M-2 -18V-30', 'red', 4)
            shape('M-42 2Q-46 -22 -8 -24Q40 -24 46 -2Q42 10 0 6Q-36 10 -42 2z', 'red')
            line('M-34 3Q0 -3 38 2', 'red.s', 4)

    def helmet(self):
        shape('M-27 -25L-24 -62Q0 -70 24 -62L28 -24Q0 -34 -27 -25z', 'black')
        shape('M-27 -31Q0 -42 27 -30L28 -20Q0 -32 -27 -22z', 'gold' if self.gold else 'pink')
        shape('M-46 -16Q0 -42 47 -14Q50 -6 38 -10Q0 -30 -38 -12Q-50 -8 -46 -16z', 'black')
    crest = (0, -64)

    def tool(self):
        shape('M-3 -8L0 -62L4 -8z', 'gold' if self.gold else 'steel')
        rod('M1 -4V10', 'black', 4)
        shape('M-14 -12Q0 -2 15 -12L12 -4Q0 4 -11 -4z', 'pink' if self.level < 9 else self.trim)
        if self.level >= 9:
            oval(1, 14, 5, 5, 'pink.o')


@creature(5508)
class PharaohSqueak(Creature):
    skin, cloth, scarf_cloth, cape_cloth, metal, iris = 'tan', 'cream', 'teal', 'deep', 'gold', 'teal'

    def mark(self):
        for k in range(-3, 5):
            line(f'M-46 {k * 16 - 6}L46 {k * 16 + 8}', 'tan.s', 3)
        shape('M-24 2Q-4 -18 18 2Q-4 16 -24 2z', '#fffaf0')
        oval(-4, 1, 7, 8, 'teal.m', False)
        oval(-4, 1, 3.4, 4, INK, False)

    def behind(self):
        rod('M20 -6Q44 2 50 -12Q52 -24 42 -26', 'pink.l', 5)

    def torso(self):
        shape('M-19 -46Q-31 -18 -27 -6Q0 6 27 -6Q31 -18 19 -46z', 'cream')
        line('M-22 -34Q2 -28 22 -38M-26 -22Q0 -14 26 -26M-27 -10Q2 -2 28 -14', 'tan.s', 3)

    def ears(self):
        for x, r in ((-29, 20), (31, 22)):
            oval(x, -25, r, r, self.skin + '.o')
            oval(x + 1, -23, r * .6, r * .6, 'pink.l', False)

    def skull(self):
        super().skull()
        if self.level >= 3:
            shape('M-38 -12Q0 -30 38 -14L39 -4Q0 -20 -40 -2z', 'cream')
            line('M-20 -20L-16 -10M8 -23L8 -13', 'tan.s', 3)

    def face(self):
        self.eyes(y=5)
        oval(-6, 15, 4.5, 3.6, 'pink.s', False)
        self.smile(-6, 20, 5)
        line('M-30 17L-44 15M-29 21L-43 24M19 17L37 15M19 21L36 24', 'tan.s', 2.4)

    def charm(self):
        with at(2, -26):
            for t in (-56, 56, -28, 28, 0):
                with at(turn=t):
                    shape('M-8 -4Q-11 -24 0 -38Q11 -24 8 -4z', 'pink' if t else 'pink.l')
            oval(0, 0, 12, 8, 'teal')

    def helmet(self):
        shape('M-36 34Q-54 28 -46 -8Q-40 -46 0 -47Q40 -46 47 -8Q56 28 38 34Q34 14 35 -2Q30 -18 0 -20Q-32 -18 -35 -2Q-32 14 -36 34z', 'gold')
        line('M-44 0L-36 2M-47 12L-36 14M-46 24L-36 25M45 0L36 2M48 12L36 14M47 24L37 25M-30 -37L-24 -20M-14 -44L-11 -22M14 -44L12 -22M30 -37L26 -20', 'deep.m', 5)
        shape('M-6 -26Q-10 -44 0 -52Q10 -44 6 -26z', 'teal')
        oval(0, -42, 2.5, 2.5, 'gold.l', False)
    crest = (0, -47)

    def tool(self):
        rod('M0 28V-30Q0 -48 -12 -46Q-20 -42 -16 -34', 'gold', 5)
        line('M-3 12H3M-3 0H3M-3 -12H3M-3 -24H3', 'deep.m', 4)
        if self.level >= 9:
            oval(0, -18, 6, 6, 'red.o')


@creature(5401)
class Gallop(Creature):
    """A fox on a rooster: the rider is drawn as any other, only smaller and higher."""
    skin, cloth, scarf_cloth, cape_cloth = 'orange', 'blue', 'red', 'red'
    saddle = 44

    def mark(self):
        blob('-46,14 -22,4 0,20 22,4 46,14 46,60 -46,60', 'white.l', False)
        shape('M-8 -54Q-14 -36 -2 -34Q2 -46 8 -34Q20 -38 12 -54z', 'red.m', False)
        for x in (-14, 14):
            oval(x, -8, 5, 7, INK, False)

    def figure(self):
        k = self.r / 40
        with at(0, 0, k):
            self.rooster()
        with at(7 * k, -38 * k, .8):
            super().figure()
        with at(0, 0, k), part('front'):
            joint('front', -22, -44)
            self.rooster_head()

    def rooster(self):
        for x in (-10, 14):
            line(f'M{x} -16V-2M{x - 9} 0L{x} -5L{x + 7} 0', 'orange.s', 5)
        for x, y, t in ((32, -40, -28), (32, -34, -4), (30, -28, 20)):
            leaf(x, y, 34, t, 'red' if t > -10 else 'blue', .5)
        blob('-38,-34 -20,-56 14,-50 40,-52 42,-30 24,-13 -10,-11 -32,-18', 'white')
        if self.level >= 5:
            shape('M-14 -50Q8 -42 30 -50L28 -24Q8 -14 -10 -24z', self.cape_cloth)
            line('M-9 -27Q8 -18 27 -27', self.trim + '.m', 4)

    def rooster_head(self):
        with at(-34, -52):
            shape('M-10 -22Q-18 -36 -8 -38Q-4 -32 0 -40Q8 -42 8 -33Q18 -36 14 -18z', 'red')
            blob('-14,-6 -10,-22 4,-26 16,-16 18,4 10,18 -8,18 -16,6', 'white')
            shape('M-12 -8Q-28 -8 -30 0Q-20 6 -11 2z', 'orange')
            shape('M-14 4Q-20 14 -12 18Q-5 14 -7 4z', 'red')
            eye(-3, -8, 5)
        if self.level >= 8:
            with at(-34, -52):
                shape('M-14 -12Q-12 -28 4 -29Q18 -26 18 -8Q4 -16 -14 -12z', self.trim)

    def feet(self):
        oval(-4, 2, 11, 8, 'brown')

    def ears(self):
        for side in (1, -1):
            with at(side * 23, -26, flip=side > 0):
                shape('M15 4L-13 -30Q-23 -12 -16 16z', self.skin)
                shape('M5 0L-9 -19Q-14 -8 -10 6z', 'dark.m', False)

    def skull(self):
        shape('M-36 -4Q-36 -38 0 -39Q37 -38 37 -2Q44 14 48 16Q36 26 20 31Q-2 40 -24 31Q-38 26 -50 16Q-42 12 -36 -4z', 'orange.o')
        blob('-46,16 -32,10 -18,16 -6,8 8,16 26,10 45,16 22,29 -3,35 -26,29', 'white.l', False)
        shine(-16, -24, 10)

    def face(self):
        self.eyes(y=2)
        blob('-11,13 -1,13 -6,19', INK, False)
        self.smile(-6, 22, 5)

    def charm(self):
        for k in range(5):
            for side in (1, -1):
                with at(flip=side < 0):
                    leaf(8 + 7.5 * k, -39 + k * k * 1.6, 18, -62 + 17 * k, 'green', .5)

    def helmet(self):
        shape('M-38 -6Q-40 -42 0 -44Q40 -42 39 -6Q24 -20 0 -20Q-24 -20 -38 -6z', 'blue')
        line('M-36 -11Q-22 -24 0 -24Q24 -24 37 -11', self.trim + '.m', 5)
        leaf(6, -42, 34, -30, 'red', .5)
    crest = (0, -42)

    def hand(self):
        return -self.w * 1.5, -self.h * .5

    def tool(self):
        rod('M0 26V-62', 'wood', 5)
        shape('M-2 -60L-38 -50L-30 -42L-38 -30L-2 -32z', 'red')
        shape('M-6 -62L0 -80L6 -62z', self.trim)
        if self.level >= 9:
            oval(-16, -45, 5, 5, 'gold.l', False)
