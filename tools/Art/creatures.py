"""The wardrobe that all creatures grow into, and the order in which one is drawn."""
from parts import *

# From the first creature (level 2) to the crowned one: radius of the head, half width and height of the body as parts of it.
GROWTH = {2: (38, .58, .62), 3: (41, .64, .84), 4: (43, .7, 1.04), 5: (45, .72, 1.08), 6: (46, .73, 1.1),
          7: (49, .88, 1.13), 8: (50, .9, 1.14), 9: (51, .92, 1.16), 10: (52, .94, 1.18), 11: (54, .96, 1.22)}


def eye(x, y, r, iris='brown', white=False):
    if white:
        oval(x, y, r * 1.12, r * 1.25, '#ffffff', False)
    oval(x, y, r * .84, r, '#3a2117', False)
    oval(x, y + r * .42, r * .55, r * .42, iris + '.m', False)
    oval(x - r * .22, y - r * .36, r * .34, r * .38, '#ffffff', False)
    oval(x + r * .32, y + r * .36, r * .16, r * .16, '#ffffff', False)


class Creature:
    """
    One family at one level; it looks a little to the left. A family says how body and head look: torso, ears, skull, snout and so on are
    drawn in units of their own, the head around its middle with radius 40, the body from its feet up to -44 and 28 to each side.
    """
    skin, cloth, scarf_cloth, cape_cloth, iris, metal = 'green', 'orange', 'red', 'red', 'brown', 'steel'
    size = 1.0
    lean = 12           # of the tool, away from the face
    tip = (0, -42)      # of the tool: where shots leave
    shade = None        # of its egg, where it differs from the skin
    brow = -14          # lower edge of hats
    crest = (0, -40)    # where a crown sits
    nod = (0, 30)       # what the head turns around
    neck, waist = (-43, 21), (-17, 28)      # height and half width, in units of the body
    grip = (-44, -34)   # where a portrait holds the tool

    def __init__(self, level):
        self.level, self.gold = level, level >= 10
        self.r, w, h = GROWTH[max(level, 2)]
        self.r *= self.size
        self.w, self.h = w * self.r, h * self.r
        self.trim = 'gold' if self.gold else self.metal

    def on_head(self):
        return at(-2, -self.h - self.r * .66 - 5, self.r / 40)

    def on_body(self):
        return through(self.w / 28, 0, 0, self.h / 44, 0, -4)

    def hand(self):
        return -self.w * 1.42, -self.h * .34 - 4

    # ---- what a family draws
    def mark(self):
        """On its egg, which is 80 wide and 100 high around (0, 0)."""

    def behind(self): ...
    def feet(self):
        for x in (-13, 14):
            oval(x, 0, 11, 7, self.skin)

    def torso(self):
        shape('M-19 -46Q-31 -18 -27 -6Q0 6 27 -6Q31 -18 19 -46z', self.cloth if self.level >= 4 else self.skin)

    def ears(self): ...
    def skull(self):
        shape('M-40 4Q-42 -39 0 -40Q42 -39 40 6Q37 35 -2 35Q-38 34 -40 4z', self.skin + '.o')
        shine(-17, -25, 11)

    def face(self):
        self.eyes()
        self.smile(-6, 16)

    def helmet(self): ...
    def tool(self):
        """In its hand at (0, 0), upright."""

    # ---- help for faces
    def eyes(self, y=3, apart=15, x=-6, r=10, white=False):
        joint('eyes', x, y)
        with part('eyes'):
            eye(x - apart, y, r, self.iris, white)
            eye(x + apart, y, r * 1.06, self.iris, white)
        oval(x - apart - 9, y + 13, 5, 3.5, '#f2705f', False, .5)
        oval(x + apart + 10, y + 13, 6, 4, '#f2705f', False, .5)

    def smile(self, x, y, w=6):
        line(f'M{x - w} {y}Q{x} {y + w * 1.1} {x + w} {y - .5}', INK, 3.8)

    # ---- the wardrobe
    def shell(self):
        y = self.brow
        shape(f'M-35 {y - 3}Q-34 {y - 32} 1 {y - 34}Q36 {y - 32} 37 {y - 2}L26 {y - 10}L15 {y}L3 {y - 11}L-9 {y}L-22 {y - 10}z', 'cream')

    def scarf(self, blown=False):
        y, w = self.neck
        c = self.scarf_cloth
        if blown:
            shape(f'M{w - 6} {y}L{w + 22} {y - 5}L{w + 19} {y + 3}L{w + 25} {y + 11}L{w - 8} {y + 9}z', c)
        else:
            shape(f'M{w * .45} {y + 3}L{w * .9} {y + 26}L{w * .45} {y + 29}L{w * .1} {y + 7}z', c)
        shape(f'M{-w - 2} {y - 5}Q0 {y + 8} {w + 2} {y - 5}Q{w + 6} {y + 4} {w} {y + 9}Q0 {y + 19} {-w} {y + 9}Q{-w - 6} {y + 4} {-w - 2} {y - 5}z', c)

    def belt(self):
        y, w = self.waist
        shape(f'M{-w} {y - 4}Q0 {y + 6} {w} {y - 4}L{w} {y + 5}Q0 {y + 15} {-w} {y + 5}z', 'brown')
        box(-13, y, 12, 10.5, self.trim, 2)
        with at(w * .55, y + 6):
            shape('M-8 -5Q-11 14 0 14Q12 13 9 -6z', 'tan')
            shape('M-9 -6Q0 -9 10 -7L8 3Q0 7 -8 3z', 'brown')

    def guards(self):
        y, w = self.neck
        for side in (1, -1):
            with at(side * (w + 4), y + 9, turn=-side * 14, flip=side > 0):
                shape('M-21 8Q-25 -18 -3 -19Q16 -18 14 6Q-3 2 -21 8z', self.metal + '.o')
                shape('M-20 4Q-3 -4 13 3Q17 7 12 12Q-4 5 -17 13Q-25 11 -20 4z', 'gold' if self.gold else self.metal + '.l')

    def cape(self):
        y, w = self.neck
        shape(f'M{-w} {y}Q0 {y - 14} {w} {y}Q52 -22 56 0Q44 -3 36 5Q16 -1 0 5Q-20 0 -38 4Q-44 -20 {-w} {y}z', self.cape_cloth)
        if self.gold:
            line('M52 -5Q42 -7 35 0Q16 -6 0 0Q-18 -5 -35 -1', 'gold.m', 4.5)

    def arm(self, front):
        if front:
            shape('M-18 -39Q-38 -36 -44 -19Q-43 -10 -34 -12Q-26 -20 -18 -23z', self.skin)
        else:
            shape('M18 -39Q33 -34 36 -18Q33 -10 27 -13Q22 -20 17 -24z', self.skin)

    def charm(self):
        """What it wears on its head until it gets a helmet."""

    def wings(self):
        """Of gold, on its back; they end beside its head, however broad that is."""
        with at(0, -self.h * .78 - 4, self.r / 40):
            for side in (1, -1):
                with at(side * 16, 0, flip=side < 0):
                    for turn, long in ((2, 46), (-24, 60), (-50, 70)):
                        with at(turn=turn):
                            shape(f'M0 -8Q{long * .6} -17 {long} -6Q{long + 6} 4 {long - 5} 8Q{long * .5} 12 0 8z', 'gold')

    def crown(self):
        crown(*self.crest, 21)

    # ---- all of it
    def draw(self):
        if self.level == 1:
            return self.egg()
        shadow(self.r * 1.05, self.r * .36)
        if self.level == 11:
            glow(0, -self.h - self.r * .3, self.r * 2.1, 'yellow.l', .95)
        self.figure()

    def figure(self):
        if self.gold:
            self.wings()
        with self.on_body():
            if self.level >= 9:
                self.cape()
            self.behind()
            self.feet()
            self.arm(False)
        self.draw_torso()
        with self.on_body():
            if self.level >= 5:
                self.belt()
            if self.level >= 7:
                self.guards()
            if self.level >= 4:
                self.scarf()
        self.draw_head()
        with self.on_body():
            joint('arm', -18, -34)
        joint('attack', *self.hand())
        with part('arm'):
            if self.level >= 6:
                with at(*self.hand(), self.r / 40 * (1.25 if self.level >= 9 else 1), turn=-self.lean):
                    joint('attack', *self.tip)
                    self.tool()
            with self.on_body():
                self.arm(True)

    def draw_torso(self):
        with self.on_body():
            self.torso()

    def draw_head(self, alone=False):
        with self.on_head(), part('head'):
            self.ears()
            self.skull()
        self.finish_head()

    def finish_head(self):
        with self.on_head(), part('head'):
            joint('head', *self.nod)
            self.face()
            if self.level == 2:
                self.shell()
            if 5 <= self.level < 8:
                self.charm()
            if self.level >= 8:
                self.helmet()
            if self.level == 11:
                self.crown()

    def portrait(self):
        """Head and shoulders, always as large, with all that it has earned."""
        self.r = 40
        self.w, self.h = 36, 46
        if self.gold:
            self.wings()
        if self.level >= 9:
            self.collar()
        self.bust()
        with self.on_body():
            if self.level >= 7:
                self.guards()
            if self.level >= 4:
                self.scarf(blown=True)
        self.draw_head(alone=True)
        if self.level >= 6:
            with at(*self.grip, .8 if self.level < 9 else .95, turn=-self.lean):
                self.tool()
                oval(0, 10, 8, 7, self.skin)

    def bust(self):
        with self.on_body(), inside('M-19 -46Q-30 -34 -30 -20Q0 -6 30 -20Q30 -34 19 -46z', self.cloth if self.level >= 4 else self.skin):
            self.torso()

    def collar(self):
        """What a portrait shows of the cape."""
        with self.on_body():
            shape('M-24 -44L-38 -62Q-46 -40 -44 -14Q0 4 44 -14Q46 -40 38 -62L24 -44z', self.cape_cloth)
            if self.gold:
                line('M-37 -57Q-43 -38 -41 -17M37 -57Q43 -38 41 -17', 'gold.m', 4.5)

    def egg(self):
        shadow(52, 19, 3, 2)
        with at(0, -54, 1.18):
            with inside('M0 -56C24 -56 42 -18 42 12C42 38 24 52 0 52C-24 52 -42 38 -42 12C-42 -18 -24 -56 0 -56z', (self.shade or self.skin) + '.o'):
                self.mark()
            shine(-17, -24, 13, 7, -55)


class Ball(Creature):
    """A creature that is all head; it wears its scarf under the chin."""
    neck, waist = (-22, 30), (-9, 23)
    nod = (0, 0)

    def on_body(self):
        return at(0, -4, self.r / 30)

    def on_head(self):
        return at(0, -4 - 38 * self.r / 30, self.r / 30 * .9)

    def draw_torso(self):
        with self.on_head():
            self.ears()
            self.skull()

    def draw_head(self, alone=False):
        if alone:
            self.draw_torso()
        self.finish_head()
        if alone:
            with self.on_body():
                if self.level >= 7:
                    self.guards()
                if self.level >= 4:
                    self.scarf()

    def bust(self): ...
    def scarf(self, blown=True):
        super().scarf(True)

    def collar(self):
        with self.on_body():
            shape('M-24 -50L-46 -60Q-38 -28 -55 1Q-26 8 0 1Q26 8 55 1Q38 -28 46 -60L24 -50z', self.cape_cloth)
            if self.gold:
                line('M-52 -2Q-26 4 0 -3Q26 4 52 -2', 'gold.m', 4.5)

    def hand(self):
        return -self.r * 1.18, -self.r * .5

    def belt(self):
        """Without a waist there is none."""

    def arm(self, front):
        """Little hands that hold what is to be held."""
        if front and self.level >= 6:
            oval(-35, -15, 6, 6, self.skin)
