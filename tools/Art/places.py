"""Ruins, homes and other places on the land."""
from building import *
from registry import family


def woven(x, y, rx, ry, paint='wood', seed=0):
    """A round nest of branches."""
    with inside(oval_path(x, y, rx, ry), paint + '.o'):
        for i in range(11):
            k = -1 + 2 * (i + .5) / 11
            bend = (i * 5 + seed) % 7 - 3
            line(f'M{x - rx} {y + ry * k + bend}Q{x} {y + ry * (k * 1.1 + .34) + bend} {x + rx} {y + ry * k - bend}', paint + ('.s' if i % 2 else '.l'), 3)
        for i in range(7):
            a = (i * 67 + seed * 31) % 360
            px, py = x + math.cos(math.radians(a)) * rx * .72, y + math.sin(math.radians(a)) * ry * .72
            line(f'M{px - 11} {py - 5 + i % 3 * 3}L{px + 11} {py + 4 - i % 3 * 4}', paint + '.d', 2.6)


@family(6004)
def monster_nest(level):
    with at(0, -4, .87 + .02 * level):
        nest_tree(level)


def nest_tree(level):
    shadow(100, 42, 2, 4)
    twig = 'gold' if level == 10 else 'wood'
    if level == 10:
        glow(0, -120, 118, 'yellow.l', .9)
    # the stump
    shape('M-50 -56Q-50 -20 -66 -6Q-84 6 -92 12Q-70 20 -48 16Q-36 28 -16 24Q0 34 20 24Q40 30 54 16Q78 20 94 12Q78 2 66 -8Q52 -22 52 -56z', 'brown')
    line('M-34 -40Q-34 -10 -48 8M-8 -34Q-10 -4 -4 16M22 -38Q20 -8 34 12M40 -44Q42 -20 56 0', 'brown.s', 3.4)
    if level >= 9:      # crystals grow at its roots
        for x, y, h, p, t in ((-84, 4, 62, 'violet', -20), (-62, 0, 44, 'teal', -6), (88, 4, 58, 'teal', 20), (68, 2, 40, 'violet', 6)):
            crystal(x, y, 22, h, p, t)
    if level >= 5:      # lanterns on a bough
        rod('M-44 -70Q-82 -66 -96 -98', 'brown', 8)
        lamp(-96, -96, 17)
    if level >= 4:      # a second room
        rod('M40 -50Q84 -50 88 -92', 'brown', 10)
        woven(86, -120, 34, 29, twig, 3)
        for x, t in ((64, -150), (84, -95), (106, -28)):
            leaf(x, -140, 32, t, 'leaf', .52)
        oval(82, -116, 13, 14, 'brown.s')
        oval(82, -115, 9, 10, '#3d2416', False)
        if level >= 9:
            crystal(104, -110, 9, 15, 'teal', 8)
    if level >= 7:      # the watch
        rod('M-42 -120V-186', 'wood', 6)
        cylinder(-42, -164, 22, 9, 'wood')
        flag(-42, -166, 34, 'red', 26)
    # the nest itself
    woven(0, -90, 70, 46, twig)
    for x, y, t in ((-62, -108, -150), (60, -112, -30), (-68, -78, 170), (66, -72, 14), (-40, -128, -120), (38, -130, -62)):
        with at(x, y, turn=t):
            shape('M0 -3.5L20 -1L20 1L0 3.5z', twig)
    if level >= 2:
        for x, y, t, n in ((-58, -118, 172, 40), (58, -120, 8, 40), (-36, -134, -154, 42), (38, -136, -26, 42), (-12, -140, -118, 38), (14, -140, -62, 38), (-22, -122, 160, 46), (24, -122, 20, 46)):
            leaf(x * .8, y + 2, n, t, 'leaf', .5)
    oval(0, -82, 27, 25, 'brown.s')
    oval(0, -81, 21, 20, '#3d2416', False)
    for x in (-8, 8):
        oval(x, -80, 5, 6, 'yellow.l', False)
        oval(x - .5, -80, 2.2, 3.4, INK, False)
    if level >= 9:
        crystal(-44, -74, 11, 20, 'teal', -8)
        crystal(44, -74, 11, 20, 'violet', 8)
    if level >= 6:      # a balcony all around
        for x in (-62, 62):
            rod(f'M{x * .7} -22L{x} -52', 'wood', 6)
        shape('M-92 -62Q0 -22 92 -62L88 -50Q0 -8 -88 -50z', 'wood')
        for x in (-88, -60, -30, 0, 30, 60, 88):
            y = -42 - x * x * .0025
            line(f'M{x} {y}v-22', INK, 8)
            line(f'M{x} {y}v-22', 'tan.m', 4)
        rod('M-90 -84Q0 -44 90 -84', 'tan', 4)
    if level >= 3:      # from far outside one climbs up
        ladder(92, 30, 40, -48 if level >= 6 else -70, 19, 7, 'tan')
    if level >= 8:
        garland('-62,-104 -44,-92 -26,-96' if level < 9 else '-62,-104 -46,-94 -28,-98')
        garland('62,-104 44,-92 26,-96')
        for x, y, r, p in ((-62, -138, 20, 'pink'), (58, -146, 18, 'white'), (12, -158, 22, 'pink'), (-24, -150, 16, 'white'))[:4 if level < 10 else 2]:
            flower(x, y, r, p, 'yellow', 6)
    if level == 10:
        shape('M0 -192C16 -192 25 -168 25 -156C25 -142 14 -134 0 -134C-14 -134 -25 -142 -25 -156C-25 -168 -16 -192 0 -192z', 'yellow.o')
        star(0, -158, 10, 'gold')
        glint(30, -186, 12)
        glint(-54, -150, 9)
    grass(70, 22, 9)
    grass(-74, 20, 7)


def bramble(x, y, w, h, flowers=4, berries=False):
    """A thorny bush; (x, y) is the middle of its foot."""
    bush(x, y - h * .5, w, h * .52, 'fern', 9)
    for k, (a, b, c) in enumerate(((-.9, -.1, -1.05), (-.4, .3, -1.16), (.2, .85, -1.0))):
        line(f'M{x + w * a} {y - h * .1}Q{x + w * (a + b) / 2} {y + h * c} {x + w * b} {y - h * .2}', 'fern.d', 5)
        for t in (.3, .55, .75):
            px = x + w * (a + (b - a) * t)
            py = y - h * (.15 + (-c - .15) * 1.0 * math.sin(math.pi * t) * .52 + .06)
            shape(f'M{px - 4} {py + 1}L{px + 3 * (k - 1)} {py - 11}L{px + 4} {py + 1}z', 'fern.d', False)
    for i in range(flowers):
        a = i / max(1, flowers - 1) * 2 - 1
        flower(x + a * w * .72, y - h * (.42 + .36 * ((i * 3) % 4) / 3), 8.5, 'pink', 'yellow', 5, i * 20)
    if berries:
        for a, b in ((-.55, .3), (-.1, .66), (.3, .26), (.62, .55), (-.3, .9), (.1, .12)):
            oval(x + a * w, y - b * h, 5, 5, 'violet.o')


@family(3001)
def fallen_tree(level):
    match level:
        case 1:
            shadow(108, 38, 2, 10)
            log(-70, 0, 122, 33, -9, 'brown')
            shape('M66 -44L92 -48L80 -36L98 -28L82 -18L94 -4L64 6Q78 -20 66 -44z', 'tan')
            blob('-30,-36 10,-46 52,-50 56,-36 38,-34 26,-22 10,-32 -6,-24 -20,-30', 'moss')
            rod('M-20 -38L-34 -66L-46 -70M-34 -66L-26 -78', 'brown', 7)
            sprout(14, -44, 30)
            mushroom(-4, 24, 11, turn=-6)
            mushroom(10, 26, 8, 'orange', turn=6)
            grass(-72, 26, 10)
        case 2:
            shadow(112, 44, 2, 8)
            shape('M38 -66Q70 -100 66 -126Q74 -132 78 -122Q82 -104 74 -84Q94 -100 108 -98Q112 -92 104 -88Q88 -80 84 -62Q104 -66 114 -54Q114 -46 104 -48Q90 -48 84 -38Q98 -28 100 -12Q94 -6 88 -14Q78 -24 66 -20Q76 0 66 12Q58 12 58 2Q54 -10 40 -10z', 'brown')
            oval(58, -40, 26, 34, 'brown.s', False)
            log(-86, -2, 128, 42, -11, 'brown')
            blob('-50,-42 0,-56 42,-64 50,-50 30,-46 18,-30 0,-42 -14,-30 -32,-38', 'moss')
            rod('M-36 -42L-46 -76L-64 -86M-46 -76L-34 -92', 'brown', 8)
            leaf(-64, -86, 24, 190)
            leaf(-34, -92, 22, -70)
            rod('M4 -50L10 -74', 'brown', 7)
            sprout(24, -54, 26, 8)
            for x, y, s in ((-46, 24, 12), (-30, 28, 9), (0, 18, 10)):
                mushroom(x, y, s, 'orange')
            grass(-90, 32, 9)
            grass(60, 22, 8)
        case 3:
            shadow(112, 50, 2, 6)
            log(30, -24, 56, 17, 34, 'brown')
            log(-92, -20, 150, 24, -20, 'brown')
            rod('M10 -62L22 -100L12 -116M22 -100L38 -110', 'brown', 6)
            log(-62, -54, 132, 21, 16, 'wood')
            log(-84, 14, 150, 25, -8, 'brown')
            blob('-54,-8 -10,-14 40,-20 56,-16 40,-8 24,0 8,-8 -10,0 -30,-4', 'moss')
            rod('M-50 -72L-62 -108L-76 -116M-62 -108L-52 -122', 'wood', 6)
            shape('M66 -22L92 -30L84 -20L96 -12L84 -4L92 8L66 12Q76 -6 66 -22z', 'tan')
            for x, y, t in ((-76, -116, 190), (-52, -122, -60), (12, -116, -110), (38, -110, -20), (84, -48, 10), (-30, -70, -90)):
                leaf(x, y, 20, t)
            bramble(68, 26, 27, 30, 2)
            bramble(-74, 34, 26, 26, 2)
            mushroom(-22, 36, 9)
            mushroom(-8, 38, 7, 'orange')
            sprout(10, -14, 22)


@family(3002)
def brambles(level):
    match level:
        case 1:
            shadow(98, 32, 2, 8)
            bramble(-34, 6, 56, 60, 3)
            bramble(42, 10, 52, 50, 3)
            bramble(0, 20, 60, 50, 3)
        case 2:
            shadow(108, 44, 2, 8)
            bramble(-8, -20, 74, 100, 4, True)
            bramble(-58, 8, 46, 74, 3, True)
            bramble(60, 4, 46, 82, 3, True)
            bramble(0, 26, 62, 62, 4, True)
        case 3:
            shadow(112, 50, 2, 6)
            bush(-60, -66, 38, 40, 'fern')
            bush(62, -62, 38, 38, 'fern')
            # the gate
            for x in (-34, 34):
                box(x - 10, -112, 20, 118, 'stone.h', 2)
                box(x - 13, -120, 26, 11, 'stone.l', 2)
                oval(x, -128, 9, 9, 'stone.o')
            line('M-24 -96Q0 -134 24 -96', INK, 9)
            line('M-24 -96Q0 -134 24 -96', 'steel.m', 4)
            line('M-16 -8V-104M-6 -8V-112M6 -8V-112M16 -8V-104', INK, 7)
            line('M-16 -8V-104M-6 -8V-112M6 -8V-112M16 -8V-104', 'steel.m', 3)
            line('M-24 -56H24M-24 -14H24', INK, 7)
            line('M-24 -56H24M-24 -14H24', 'steel.l', 3)
            # a sleeping statue
            with at(72, 0):
                cylinder(0, 4, 19, 16, 'stone')
                shape('M-12 -12Q-16 -36 -6 -44H6Q16 -36 12 -12Q0 -6 -12 -12z', 'stone')
                oval(0, -54, 12, 13, 'stone.o')
                line('M-7 -54q3 3 5 0M2 -54q3 3 5 0', 'stone.d', 2.6)
                blob('-13,-60 0,-70 13,-60 6,-56 0,-60 -6,-56', 'moss')
            vine('-40,2 -46,-30 -34,-60 -44,-90 -32,-122 -10,-118', 15)
            vine('40,0 30,-34 42,-66 32,-100 22,-112', 15)
            bramble(-70, 20, 36, 46, 3)
            bramble(44, 32, 34, 36, 3)
            bramble(-22, 38, 36, 32, 3)
            bramble(96, 16, 20, 26, 2)


def brick(x, y, turn=0.0, paint='brick', s=1.0):
    with at(x, y, s, turn):
        shape('M-13 -5L9 -9L15 -3V7L-7 11L-13 5z', paint)
        line('M-13 -5L-7 1L15 -3M-7 1V11', paint + '.s', 2.6)


@family(3003)
def rubble(level):
    match level:
        case 1:
            glow(0, -20, 84, 'orange.l', 1)
            shadow(98, 32, 2, 10)
            rock('-80,8 -70,-18 -44,-28 -22,-12 -26,14 -56,18', 'slate')
            block(-26, -34, 12, 2, 0, 40, 'brick')
            with west(-26, 2):
                line('M0 -13H38M0 -26H38M12 -13V0M24 -26V-13M12 -40V-26', 'brick.s', 3)
            rock('24,10 30,-22 58,-30 82,-12 84,12 54,22', 'stone', cracks='M54 -18l6 10l-4 10')
            for x, y, t in ((-36, 22, 0), (4, 20, 20), (30, 30, -10), (-8, 34, 8), (-58, 28, -16), (74, 26, 6)):
                brick(x, y, t)
            with before():
                oval(8, -2, 20, 9, 'yellow.l', False, .35)
            glint(8, -16, 12, '#ffe9a0')
            glint(-20, 6, 8, '#ffe9a0')
            glint(40, 6, 7, '#ffe9a0')
            grass(-88, 22, 10)
            blob('-24,-62 12,-44 10,-34 0,-42 -12,-38 -22,-46 -30,-50', 'moss')
        case 2:
            glow(0, -50, 100, 'orange.l', .9)
            shadow(104, 42, 2, 8)
            oval(0, -96, 50, 24, 'stone.d')
            shape('M-56 8L-54 -104L-40 -92L-30 -114L-16 -84L0 -80L14 -66L30 -84L40 -70L52 -86L56 8A56 27 0 0 1 -56 8z', 'stone.h')
            line('M-55 -60Q-30 -40 -4 -38M-55 -24Q0 6 55 -24M10 -34Q34 -40 54 -50M-30 -48V-12M6 -36V-6M-14 -12V28M30 -16V22M-42 -90V-56M34 -42V-14', 'stone.s', 3.4)
            shape('M-18 30V-4Q-16 -26 2 -26Q20 -26 22 -4V30Q0 36 -18 30z', 'slate')
            shape('M-12 30V-4Q-10 -20 2 -20Q14 -20 16 -4V30Q0 34 -12 30z', 'amber.o')
            blob('-56,-104 -40,-92 -30,-114 -16,-84 -26,-78 -34,-92 -42,-72 -54,-80', 'moss')
            vine('56,0 46,-24 56,-46 44,-72', 16)
            for x, y, t, s in ((-76, 18, 0, 1.1), (-56, 34, 14, 1), (70, 24, -12, 1.2), (46, 38, 6, 1), (88, 12, 20, .9), (-88, 2, -20, .9)):
                brick(x, y, t, 'stone', s)
            glint(2, -8, 11, '#ffe9a0')
            grass(-36, 40, 8)
        case 3:
            glow(0, -40, 110, 'orange.l', .8)
            shadow(112, 50, 2, 6)
            with flat(-66, -48):
                box(0, 0, 126, 96, 'dark.l')
                line('M0 24H126M0 48H126M0 72H126M32 0V96M64 0V96M96 0V96', 'dark.m', 2.6)
            with west(-66, -48):
                box(0, -50, 120, 50, 'brick.b')
                line('M0 -16H120M0 -33H120M20 0V-16M52 0V-16M84 0V-16M36 -16V-33M68 -16V-33M100 -16V-33', 'brick.s', 2.6)
            with west(-66, 48):
                shape('M0 0V-46L20 -58L34 -40L50 -46L62 -24L80 -30L96 -12L118 -16L122 0z', 'brick.a')
                line('M0 -16H88M0 -32H48M16 0V-16M44 0V-16M72 0V-16M30 -16V-32', 'brick.s', 2.6)
            with east(60, 48):
                shape('M0 0V-18L18 -40L34 -28L50 -60L70 -66L96 -70V0z', 'brick.b')
                line('M6 -16H96M26 -32H96M54 -48H96M22 0V-16M54 0V-16M40 -16V-32M72 -16V-32', 'brick.d', 2.6)
            # the caved-in roof
            shape('M-96 -70L-10 -108L26 -62L-58 -20z', 'slate')
            line('M-76 -58L8 -96M-66 -44L16 -80M-72 -80L-34 -32M-44 -94L-6 -44', 'slate.s', 3)
            shape('M14 -96L70 -70L52 -24L6 -52z', 'slate')
            line('M30 -88L20 -46M50 -78L36 -34', 'slate.s', 3)
            rod('M-30 -6L30 -84M-12 10L62 -46', 'brown', 6)
            with at(10, 6):
                shape('M-14 4Q-8 -2 -8 -8H10Q10 -2 16 4Q0 9 -14 4z', 'steel')
                shape('M-32 -20Q-14 -22 0 -22H22V-10H-6Q-14 -16 -32 -20z', 'steel')
            with at(-34, 34, turn=-60):
                box(-2.5, -14, 5, 28, 'wood.h', 2)
                box(-10, -20, 20, 9, 'steel', 2)
            wheel(78, 20, 15)
            for x, y, t in ((-70, 36, 0), (-8, 48, 12), (30, 42, -10), (50, 30, 10), (-52, 46, 20)):
                brick(x, y, t, 'brick', .8)
            vine('-92,-20 -80,-44 -88,-66 -70,-78', 14)
            blob('-98,-68 -56,-88 -50,-80 -70,-70 -80,-58', 'moss')
            glint(-4, -26, 10, '#ffe9a0')
            grass(84, 36, 8)


def puddle(w=100, h=42, y=0):
    """A patch of water with an edge of foam."""
    with behind():
        oval(0, y, w, h, 'blue.l', False, .9)
        oval(0, y, w * .93, h * .9, 'teal.m', False, .85)
        for x, yy, n in ((-.55, -.2, 20), (.3, .5, 24), (.5, -.5, 16), (-.2, .62, 18)):
            line(f'M{x * w - n / 2} {y + yy * h}q{n / 4} -4 {n / 2} 0t{n / 2} 0', '#ffffff', 2.6, .8)


@family(3004)
def wreck(level):
    def barnacles(*at_points):
        for x, y in at_points:
            oval(x, y, 4.5, 4, 'cream')
            oval(x, y, 1.8, 1.5, 'cream.d', False)

    match level:
        case 1:
            puddle(104, 40, 4)
            with at(-4, -4, turn=-10):
                oval(0, -26, 82, 24, 'wood.l')
                shape('M-72 -28Q0 -52 72 -28Q40 -12 0 -10Q-40 -12 -72 -28z', 'brown.d')
                for x in (-32, 6, 40):
                    box(x - 7, -38, 15, 24, 'tan', 2)
                shape('M-82 -26Q-40 -2 0 -2Q40 -2 82 -26Q74 10 50 26Q0 18 -54 20Q-74 4 -82 -26z', 'wood')
                line('M-76 -10Q0 16 76 -10M-66 4Q0 28 66 4', 'wood.s', 3.6)
            rod('M14 -30L78 -70', 'tan', 5)
            shape('M72 -74L92 -90Q100 -88 98 -80L80 -62z', 'tan')
            barnacles((-50, 10), (-38, 15), (20, 12), (30, 6))
            with before():
                line('M-84 20Q-40 30 0 26Q50 28 88 10', '#ffffff', 5, .9)
        case 2:
            puddle(112, 48, 4)
            shape('M-70 20Q-88 -30 -60 -92L-74 -118L-44 -112Q-8 -90 30 -84L64 -96L48 -60L70 -40L52 -18L64 12Q0 36 -70 20z', 'wood')
            line('M-72 -24Q-20 -2 54 -16M-70 -50Q-20 -28 50 -48M-64 -76Q-20 -54 38 -70M-74 0Q-10 18 56 6', 'wood.s', 3.6)
            shape('M-64 -96Q-10 -76 36 -82L34 -72Q-10 -64 -66 -84z', 'gold')
            rod('M-56 -102L-96 -134', 'brown', 7)
            # the figurehead: a smiling fish
            with at(-80, -84, turn=20):
                shape('M-16 -6Q-14 -26 6 -24Q22 -18 18 -2L30 16L10 10Q-14 14 -16 -6z', 'gold')
                oval(-5, -10, 3, 4, INK, False)
                line('M-13 0Q-8 5 -2 1', INK, 2.6)
            rod('M22 -86L44 -150', 'brown', 7)
            shape('M28 -106L44 -146L92 -128L84 -112L96 -96L78 -92L80 -78z', 'cream')
            line('M50 -134L80 -118M42 -114L78 -100', 'cream.s', 3)
            shape('M-14 -14L-2 -34L12 -22L8 -6L-6 0z', 'brown.d')
            barnacles((-52, 8), (-42, 13), (-48, -2), (36, 2), (44, -6))
            with before():
                line('M-90 18Q-40 32 0 28Q50 30 84 14', '#ffffff', 4.5, .9)
        case 3:
            puddle(116, 54, 4)
            rod('M-52 -70L-64 -176', 'brown', 6)
            shape('M-60 -166L-22 -150L-30 -132L-14 -118L-36 -108L-28 -92L-56 -92z', 'cream')
            line('M-56 -146L-28 -136M-58 -122L-30 -114', 'red.m', 6)
            rod('M30 -90L40 -150L64 -158', 'brown', 5)
            shape('M-98 16Q-106 -30 -84 -74L-62 -68Q-20 -52 30 -64L44 -112L90 -106Q104 -60 84 20Q0 42 -98 16z', 'wood')
            line('M-98 -14Q0 10 90 -12M-94 -36Q-20 -14 92 -36M-88 -56Q-30 -36 32 -44M40 -64H94', 'wood.s', 3)
            shape('M42 -114H94L98 -104Q70 -96 38 -104z', 'gold')
            for x in (54, 74):
                window(x, -82, 13, 15, 'yellow.l', 'gold')
            glow(64, -82, 46, 'yellow.l', .9)
            shape('M48 -58H86V-50H48z', 'gold')
            round_window(60, -24, 7, 'teal.l', 'gold')
            round_window(-54, -28, 7, '#3d2416', 'gold')
            shape('M-24 -22L-8 -38L14 -28L10 -10L-10 -4z', '#3d2416')
            line('M-16 -30L4 -12', 'wood.m', 5)
            barnacles((-84, 4), (-76, 10), (-80, -6), (24, 10), (32, 4), (74, 8))
            vine('-96,-20 -86,-44 -92,-66 -76,-72', 13, 'fern')
            with before():
                line('M-108 14Q-60 36 0 32Q60 34 104 10', '#ffffff', 4, .9)
            lamp(30, -140, 8)


@family(3005)
def caravan(level):
    match level:
        case 1:
            shadow(88, 28, 2, 8)
            with at(-8, 0, turn=-8):
                shape('M-42 -52Q-70 -20 -56 8Q-10 20 40 10Q58 -16 36 -50Q20 -62 14 -46L4 -58L-6 -44L-18 -58L-28 -44z', 'tan')
                line('M-34 -36Q-44 -16 -38 0M20 -34Q28 -16 24 0', 'tan.s', 4)
                shape('M-14 -24L14 -28L18 -2L-10 2z', 'red')
                line('M-10 -18l4 -1M-2 -21l4 -1M8 -24l4 -1', 'cream.l', 3)
            coin(54, 6, 13, turn=10)
            coin(72, 14, 11, turn=-14)
            oval(40, 18, 10, 10, 'red.o')
            leaf(40, 9, 12, -30)
            oval(-70, 12, 9, 9, 'orange.o')
        case 2:
            shadow(108, 40, 2, 8)
            with at(4, -14, turn=18):
                shape('M-66 -46L58 -46L64 16L-72 16z', 'wood')
                line('M-68 -26H60M-70 -6H62', 'wood.s', 3.4)
                with inside('M-70 -45Q-90 -96 -30 -100Q40 -104 62 -45z', 'cream'):
                    for x in (-64, -26, 12, 50):
                        line(f'M{x} -50Q{x + 12} -80 {x * .8 + 6} -110', 'red.m', 15)
            wheel(66, 12, 24)
            wheel(-62, -6, 22)
            rod('M-72 -26L-108 -4', 'brown', 6)
            for x, y in ((-84, 24), (-60, 34), (-34, 38)):
                oval(x, y, 9, 9, 'orange.o')
            crate(10, 34, 11, 18)
            coin(40, 38, 9)
            grass(92, 30, 9)
        case 3:
            shadow(114, 50, 2, 6)
            # the tent
            with at(-56, -22):
                shape('M0 -88Q12 -40 46 -8Q0 16 -46 -8Q-12 -40 0 -88z', 'cream')
                for a, b in ((-34, -22), (-10, 4), (18, 32)):
                    shape(f'M0 -86Q{a * .3} -30 {a} {2 - abs(a) * .16}L{b} {3 - abs(b) * .16}Q{b * .3} -30 0 -86z', 'teal', False)
                shape('M0 -40Q8 -14 14 4Q0 8 -14 4Q-8 -14 0 -40z', 'brown.d')
                line('M0 -88Q12 -40 46 -8Q0 16 -46 -8Q-12 -40 0 -88z', INK, 3.6)
                flag(0, -86, 20, 'red', 20)
            # one wagon stands, one lies
            with at(46, -24, .62):
                wheel(44, 0, 22)
                shape('M-70 -40H70L58 2H-58z', 'wood')
                line('M-64 -22H64', 'wood.s', 3)
                with inside('M-74 -44Q-80 -112 0 -114Q80 -112 74 -44z', 'cream'):
                    for x in (-54, -18, 18, 54):
                        line(f'M{x} -40Q{x} -90 {x * .7} -120', 'red.m', 16)
                wheel(-40, 4, 24)
            with at(30, 26, .52, 24):
                shape('M-66 -40L62 -40L66 14L-70 14z', 'wood')
                line('M-68 -14H64', 'wood.s', 3)
                with inside('M-70 -46Q-70 -90 0 -94Q60 -90 66 -46z', 'cream'):
                    for x in (-44, -6, 32):
                        line(f'M{x} -40V-100', 'violet.m', 16)
                wheel(-44, 20, 22)
                wheel(46, 20, 22)
            crate(-16, 30, 10, 16)
            crate(-34, 38, 8, 12)
            barrel(94, 18, 10, 20)
            for x, y, p in ((-60, 36, 'orange'), (-72, 30, 'red'), (66, 40, 'orange'), (0, 48, 'red')):
                oval(x, y, 5, 5, p + '.o')
            coin(-48, 46, 6)


@family(3017)
def old_oak(level):
    shadow(102, 42, 2, 4)
    shape('M-34 -86Q-30 -44 -44 -18Q-60 2 -90 10Q-72 20 -46 14Q-30 26 -10 18Q6 28 26 18Q48 24 58 14Q78 18 92 8Q64 0 50 -18Q36 -44 40 -86z', 'wood')
    line('M-26 -60Q-26 -20 -44 2M34 -56Q30 -24 44 2M-4 -20Q-8 0 -6 14M14 -18Q16 0 22 12', 'wood.s', 3.2)
    rod('M30 -70Q60 -80 78 -92', 'wood', 11)
    line('M64 -84V-22M88 -90V-24', 'tan.s', 2.6)
    shape('M58 -24H94L92 -17H60z', 'red')
    oval(-14, -46, 6, 8, '#3d2416')
    oval(16, -46, 6, 8, '#3d2416')
    oval(-15, -48, 2, 2.6, '#ffffff', False)
    oval(15, -48, 2, 2.6, '#ffffff', False)
    shape('M-12 -28Q2 -20 16 -28Q14 -12 2 -12Q-10 -12 -12 -28z', '#3d2416')
    oval(-26, -36, 5, 3, '#e8765f', False, .5)
    oval(28, -36, 5, 3, '#e8765f', False, .5)
    bush(-60, -108, 44, 34, 'leaf', 8)
    bush(58, -114, 48, 34, 'leaf', 8)
    bush(0, -134, 68, 46, 'leaf', 11)
    for x, y in ((-70, -96), (-30, -120), (20, -108), (66, -104), (4, -156)):
        with at(x, y):
            shape('M-5 0Q-5 9 0 11Q5 9 5 0z', 'gold')
            shape('M-6 1Q0 -7 6 1z', 'brown')
    grass(-66, 22, 8)
    flower(70, 18, 6, 'white', 'yellow', 6)


@family(3018)
def quarry(level):
    shadow(108, 48, 2, 8)
    with at(0, -4):
        block(-72, -72, 72, -30, 0, 66, 'stone')
        block(-72, -30, -26, 72, 0, 40, 'stone')
        with west(-72, 72):
            line('M10 -26h16M20 -10h14', 'stone.s', 3)
        with west(-26, -30):
            line('M10 -50h18M44 -36h16M20 -22h14M66 -56h14M60 -12h20', 'stone.s', 3)
        with east(-26, 72):
            line('M10 -26h16M50 -14h16M60 -30h14M24 -10h12', 'stone.d', 3)
        with east(72, -30):
            line('M10 -46h12M20 -24h12', 'stone.d', 3)
        with flat(-26, -30):
            box(0, 0, 98, 102, 'sand.m')
        with flat(-72, -72, 66):
            blob('4,4 60,2 70,14 50,22 30,16 12,24', 'moss')
    # the crane
    rod('M20 10L4 -104M-8 18L4 -104', 'wood', 5)
    rod('M4 -104L78 -84M4 -70L50 -90', 'wood', 5)
    line('M76 -82V-30', 'tan.s', 3)
    wheel(6, -60, 9)
    with at(76, -18):
        block(-9, -9, 9, 9, 0, 16, 'stone')
    for x, y, s in ((36, 24, 10), (14, 38, 9), (56, 14, 9)):
        with at(x, y):
            block(-s, -s, s, s, 0, s * 1.4, 'stone')
    with at(-10, 36, turn=60):
        rod('M0 10V-14', 'wood', 4)
        shape('M-14 -12Q0 -24 14 -12Q0 -16 -14 -12z', 'steel')
    grass(-96, 14, 8)


def butterfly(x, y, s, paint='violet', turn=0.0):
    with at(x, y, s / 10, turn):
        for side in (1, -1):
            with at(flip=side < 0):
                shape('M1 0Q6 -14 15 -11Q18 -2 6 3z', paint)
                shape('M1 2Q12 2 12 9Q6 14 1 4z', paint)
        line('M0 -5V7', INK, 3)


@family(3019)
def meadow(level):
    shadow(102, 44, 2, 8)
    oval(0, 4, 100, 44, 'green.m')
    for x, y in ((-70, -6), (-40, -22), (0, -30), (42, -22), (72, -6), (-54, 14), (-18, 0), (22, 2), (56, 16), (-30, 30), (6, 36), (40, 34), (-84, 14), (84, 14)):
        grass(x, y, 13, 'green')
    tall = ((-58, -20, 'violet', 46), (-24, -34, 'white', 56), (14, -34, 'pink', 60), (48, -20, 'white', 48), (-78, 4, 'pink', 34), (76, 4, 'violet', 36), (-40, 8, 'yellow', 46), (-6, 2, 'violet', 52), (30, 8, 'yellow', 44), (-20, 30, 'pink', 36), (14, 34, 'white', 38), (50, 26, 'pink', 34), (-56, 26, 'white', 32))
    for x, y, p, h in tall:
        flower(x, y - h, 11, p, 'orange' if p == 'yellow' else 'yellow', 6 if p == 'white' else 5, x, stalk=h)
    butterfly(-46, -92, 12, 'blue', -20)
    butterfly(60, -88, 13, 'orange', 16)
    with at(22, -116, .8):
        from resources import bee
        bee(0, 0, 10)


@family(3020)
def cottage(level):
    shadow(108, 48, 2, 8)
    walls = 'cream' if level >= 3 else 'tan'
    if level == 1:
        with flat(-46, -44):
            box(0, 0, 92, 88, 'brown.l')
            line('M0 22H92M0 44H92M0 66H92', 'brown.s', 2.6)
        with west(-46, -44):
            shape('M0 0V-30L20 -24L44 -34L62 -16L92 -20V0z', 'tan.s')
        with west(-46, 44):
            shape('M0 0V-46L16 -52L30 -38L48 -42L60 -20L76 -14L92 0z', 'tan.a')
            line('M0 -14H60M0 -28H44M18 0V-14M40 -14V-28', 'tan.s', 2.6)
        with east(46, 44):
            shape('M0 0L10 -12L24 -36L44 -70L60 -46L88 -44V0z', 'tan.b')
            line('M14 -14H88M28 -30H88M40 0V-14M64 -14V-30', 'tan.s', 2.6)
            shape('M36 0V-26Q48 -36 60 -26V0z', '#3d2416')
        rod('M-40 -24L14 -86M20 -20L30 -94M-10 -40L66 -62', 'brown', 5)
        for x, y, t in ((-56, 30, 10), (-30, 44, -8), (0, 50, 12), (30, 44, 0), (-78, 12, 20)):
            brick(x, y, t, 'tan', .9)
        vine('-88,8 -78,-16 -86,-36 -68,-46', 15)
        blob('-90,-22 -74,-48 -62,-42 -70,-30 -80,-14', 'moss')
        grass(70, 32, 9)
        grass(-50, 50, 8)
        return
    if level >= 3:
        chimney(-24, -104, 15, 34)

    def front():
        door(62, 0, 22, 34, 'wood' if level == 2 else 'teal', 'brown')
        window(24, -22, 19, 17, 'yellow.l' if level > 2 else 'blue.l')
        if level == 2:
            line('M12 -30L36 -12M12 -12L36 -30', 'wood.l', 4)
        if level >= 3:
            box(12, -11, 24, 6, 'brown', 1)
            for x in (15, 21, 27, 33):
                flower(x, -13, 4, 'pink' if x % 2 else 'white')

    house(-46, -44, 46, 44, 38, 40, walls, 'straw' if level == 2 else 'red', 8, front, tiles=level > 2)
    if level == 2:
        with slope(-54, 0, 93, 44, 40):
            line('M4 14H104M10 28H108M2 42H100M14 6v46M40 6v46M66 6v46M92 6v46', 'straw.s', 2.6)
            box(58, 14, 22, 20, 'wood', 1)
    with east(46, 44):
        round_window(44, -60, 7, 'yellow.l' if level > 2 else '#3d2416')
        window(44, -22, 20, 17, 'yellow.l' if level > 2 else 'blue.l')
        if level >= 3:
            box(32, -11, 24, 6, 'brown', 1)
            for x in (35, 41, 47, 53):
                flower(x, -13, 4, 'white' if x % 2 else 'red')
    if level == 2:
        crate(-60, 30, 10, 14)
        grass(72, 30, 9)
        return
    for x, y, p in ((-78, 16, 'pink'), (-62, 26, 'white'), (-46, 36, 'red'), (66, 30, 'white'), (82, 20, 'pink')):
        flower(x, y - 8, 6, p, stalk=9)
    if level == 4:
        smoke(-22, -148, 7)
        rod('M-2 54V18', 'wood', 4)
        lamp(-2, 16, 9)
        with at(26, -84):
            rod('M0 4V-20', 'gold', 3)
            shape('M-16 -22Q-8 -30 -2 -24Q2 -38 12 -34Q10 -22 4 -18H-10z', 'gold')
        tree(96, 18, 30, 'leaf')
        for x, y in ((88, -16), (100, -24), (106, -10)):
            oval(x, y, 3.6, 3.6, 'red.o')
        garland('-50,-32 -34,-20 -14,-14 6,-2', ('red', 'white'), 5)


@family(3021)
def tide_pool(level):
    shadow(106, 46, 2, 8)
    rock('-100,8 -92,-24 -56,-44 -10,-50 40,-48 82,-32 102,2 84,32 40,48 -20,50 -76,36', 'stone')
    oval(0, 0, 76, 31, 'slate')
    oval(0, 3, 69, 26, 'teal.v')
    line('M-40 -4q8 -4 16 0t16 0M6 12q8 -4 16 0t16 0M14 -8q6 -3 12 0', '#ffffff', 3, .8)
    for x, y, r in ((-62, -36, 15), (-30, -46, 17), (52, -42, 16), (84, -10, 13), (-88, 12, 13)):
        oval(x, y, r, r * .72, 'stone.o')
    scallop(-10, 46, 20, 'peach')
    with at(48, 26):
        for k in (-1, 1):
            line(f'M{k * 10} 4L{k * 18} 9M{k * 9} 7L{k * 14} 13', INK, 4)
            rod(f'M{k * 10} -2Q{k * 20} -6 {k * 19} -14', 'red', 3.4)
            shape(f'M{k * 13} -14Q{k * 16} -28 {k * 25} -24L{k * 20} -19L{k * 27} -17Q{k * 22} -10 {k * 13} -14z', 'red')
        oval(0, 0, 15, 10, 'red.o')
        for x in (-5, 5):
            line(f'M{x} -8V-13', INK, 3)
            oval(x, -15, 4, 4.4, '#ffffff')
            oval(x, -15, 1.8, 2.2, INK, False)
        line('M-4 3Q0 6 4 3', INK, 2.6)
    rod('M-46 -18Q-52 -40 -44 -60M-46 -30L-58 -46', 'coral', 5)
    grass(-70, 30, 8, 'fern')
    star(16, -34, 11, 'orange', 12)
    glint(-16, 2, 8)
    glint(28, -2, 7)
