"""Main miracles, great ruins and the large buildings of the village."""
from building import *
from places import brick
from registry import family


def piece(draw):
    """One of the parts: on a single cell, a little nearer than drawn."""
    with at(0, 0, 1.14):
        draw()


def wonder(kind, parts, building, light):
    """Four parts on one cell each, then a building that grows in four steps."""
    def draw(level):
        if level <= 4:
            piece(lambda: parts(level))
            return
        step = level - 4
        shadow(110, 50, 2, 6)
        glow(0, -84, 100 + 8 * step, light, .45 + .12 * step)
        with at(0, 0, .93 + .02 * step):
            building(step)
        for x, y, r in ((-84, -120, 7), (86, -104, 6), (-60, -160, 5), (64, -150, 6))[:step]:
            glint(x, y, r)
    family(kind)(draw)


# ---- the World Tree

def tree_parts(level):
    match level:
        case 1:
            shadow(40, 13, 2, 10)
            glow(0, -44, 72, 'yellow.l', 1)
            shape('M-32 -44Q-34 -8 0 10Q34 -8 32 -44z', 'yellow.o')
            with inside('M-38 -42Q-38 -74 0 -76Q38 -74 38 -42Q0 -30 -38 -42z', 'silver'):
                for x in range(-60, 60, 13):
                    line(f'M{x} -80l26 44M{x + 26} -80l-26 44', 'silver.s', 2.6)
            rod('M0 -76Q0 -88 8 -92', 'silver', 5)
            glint(24, -10, 12)
            glint(-30, -84, 9)
        case 2:
            shadow(56, 18, 2, 8)
            glow(0, -60, 74, 'yellow.l', .8)
            blob('-48,4 -36,-14 0,-20 36,-14 48,4 28,16 -28,16', 'brown')
            rod('M0 -14Q-6 -44 2 -70', 'silver', 7)
            leaf(2, -66, 56, -152, 'mint', .5)
            leaf(2, -66, 60, -32, 'mint', .5)
            leaf(2, -68, 42, -90, 'mint', .5)
            for x, y, r in ((-46, -94, 7), (50, -100, 7), (2, -114, 8), (-18, -40, 5), (22, -42, 5)):
                oval(x, y, r, r, 'yellow.o')
        case 3:
            shadow(74, 26, 2, 8)
            cylinder(0, 8, 66, 20, 'stone', 'brown.m')
            line('M-40 0V12M0 8V20M40 0V12', 'stone.s', 3.4)
            shape('M-7 -60Q-6 -30 -16 -8Q0 -2 16 -8Q6 -30 7 -60z', 'silver.h')
            bush(0, -86, 46, 42, 'mint', 9)
            for x, y, r in ((-20, -82, 6), (16, -100, 7), (24, -70, 5)):
                oval(x, y, r, r, 'yellow.o')
            glint(-40, -122, 10)
        case 4:
            shadow(84, 26, 2, 6)
            glow(0, -110, 92, 'yellow.l', .7)
            shape('M-26 -84Q-22 -36 -36 -12Q-56 4 -76 8Q-54 16 -32 10Q-10 22 8 12Q36 20 50 10Q68 12 76 6Q54 0 40 -14Q24 -40 28 -84z', 'silver')
            oval(-9, -46, 4.4, 6, INK, False)
            oval(12, -46, 4.4, 6, INK, False)
            shape('M-6 -30Q2 -24 10 -30Q8 -18 2 -18Q-4 -18 -6 -30z', '#5a4a52')
            bush(-42, -104, 36, 30, 'mint', 8)
            bush(44, -106, 36, 30, 'mint', 8)
            bush(0, -126, 52, 38, 'mint', 10)
            for x, y, r in ((-44, -96, 6), (-8, -118, 7), (34, -112, 6), (12, -146, 6), (-26, -138, 5)):
                oval(x, y, r, r, 'yellow.o')


def world_tree(n):
    def hut(x, y, s, roof='coral'):
        with at(x, y, s):
            cylinder(0, 0, 15, 20, 'cream')
            window(0, -9, 8, 9)
            cone(0, -16, 22, 22, roof)
            box(-19, 2, 38, 5, 'wood', 2)

    rock('-100,14 -78,-4 -20,-10 40,-10 92,-2 102,14 60,38 0,46 -66,36', 'leaf')
    trunk = 'M-30 -92Q-26 -44 -42 -20Q-66 6 -96 16Q-72 22 -46 16Q-30 32 -8 24Q8 36 28 24Q50 28 60 16Q84 20 98 12Q68 2 50 -20Q28 -48 34 -92z'
    shape(trunk, 'silver')
    line('M-22 -66Q-22 -30 -40 -2M30 -62Q30 -30 46 0M-6 -70Q-8 -50 -12 -40M12 -72Q12 -54 18 -44', 'silver.s', 2.6)
    if n >= 3:      # a waterfall out of the trunk into a little pool
        oval(56, 28, 30, 11, 'blue.v')
        shape('M24 -38Q42 -32 46 24H60Q58 -42 30 -50z', 'ice.m')
        line('M36 -38Q50 -20 52 22', '#ffffff', 2.6, .9)
    rod('M-28 -80Q-54 -88 -66 -104', 'silver', 11)
    rod('M30 -80Q58 -88 70 -104', 'silver', 11)
    bush(-66, -108, 38, 30, 'mint', 8)
    bush(68, -108, 38, 30, 'mint', 8)
    bush(0, -124, 74, 42, 'mint', 12)
    if n == 4:
        bush(0, -150, 50, 30, 'yellow', 9)
        bush(-52, -128, 26, 19, 'yellow', 7)
        bush(54, -128, 26, 19, 'yellow', 7)
    door(0, 20, 26, 40, 'wood', 'gold')
    round_window(0, -44, 8)
    for x, y in ((-70, -100), (-36, -112), (-4, -104), (30, -116), (64, -102), (-14, -136), (22, -140), (80, -116), (-54, -126)):
        oval(x, y, 3.6, 3.6, 'yellow.l')
    if n >= 2:      # rope bridge and lanterns
        for x in (-90, 88):
            cylinder(x, 18, 7, 44, 'wood')
        line('M-90 -22Q-60 0 -38 -30M88 -22Q62 0 42 -30', INK, 8)
        line('M-90 -22Q-60 0 -38 -30M88 -22Q62 0 42 -30', 'tan.m', 4)
        line('M-90 -36Q-60 -14 -38 -42M88 -36Q62 -14 42 -42', 'tan.s', 2.4)
        line('M-78 -27V-15M-66 -22V-10M-52 -27V-16M76 -27V-15M64 -22V-10M52 -28V-16', 'tan.s', 2.4)
        lamp(-56, -80, 8)
        lamp(56, -80, 8)
        lamp(-24, -82, 7)
    if n >= 3:
        hut(-72, -126, .9)
        hut(70, -126, .9, 'violet')
        hut(8, -158, .9, 'teal')
    if n == 4:
        for x, y, t in ((-100, -60, 20), (104, -66, 150), (-84, -168, 40), (92, -158, 10), (0, -196, 60)):
            leaf(x, y, 14, t, 'gold')
    for x, y, p in ((-78, 30, 'white'), (-58, 36, 'pink'), (24, 42, 'white'), (-24, 44, 'pink')):
        flower(x, y, 4.5, p)


# ---- the Singing Fountain

def fountain_parts(level):
    match level:
        case 1:
            shadow(38, 12, 2, 12)
            line('M0 -104V-92', INK, 5)
            shape('M0 -96Q10 -76 26 -58Q44 -34 36 -16H-36Q-44 -34 -26 -58Q-10 -76 0 -96z', 'ice.o')
            shape('M-40 -18Q0 -8 40 -18Q42 -8 36 -6Q0 4 -36 -6Q-42 -8 -40 -18z', 'coral')
            oval(0, 2, 7, 9, 'gold.o')
            shine(-14, -48, 13, 7, -65, .9)
            line('M52 -66q10 8 4 20M62 -78q16 14 6 38', 'blue.m', 4)
        case 2:
            shadow(70, 22, 2, 8)
            shape('M-66 -42Q-56 6 0 10Q56 6 66 -42Q52 -34 40 -42Q28 -32 14 -42Q0 -32 -14 -42Q-28 -32 -40 -42Q-52 -34 -66 -42z', 'coral')
            line('M-40 -36L-18 -8M-14 -32L-7 -6M14 -32L7 -6M40 -36L18 -8', 'coral.s', 3.4)
            oval(0, -44, 54, 16, 'teal.v')
            oval(0, -45, 28, 8, 'teal.l', False)
            oval(0, -46, 12, 3.4, 'white.l', False)
            shape('M0 -88Q8 -72 8 -64Q6 -56 0 -56Q-6 -56 -8 -64Q-8 -72 0 -88z', 'blue.o')
        case 3:
            shadow(62, 20, 2, 8)
            cylinder(0, 12, 44, 10, 'coral')
            line('M-60 -66Q-84 -60 -82 0', 'ice.s', 12)
            line('M-60 -66Q-84 -60 -82 0', 'ice.l', 6)
            shape('M20 -104Q44 -126 54 -112Q52 -94 40 -82z', 'marble')
            shape('M-66 -70Q-56 -78 -44 -80Q-34 -112 4 -114Q52 -110 52 -60Q50 -28 26 -10L48 4Q26 14 10 2Q-6 14 -28 6Q-16 -6 4 -14Q20 -36 12 -56Q0 -70 -22 -62Q-44 -54 -64 -62Q-70 -64 -66 -70z', 'marble')
            shape('M-8 -66Q-14 -46 -32 -40Q-34 -56 -20 -68z', 'marble')
            line('M-58 -66Q-42 -68 -34 -72M-4 -60Q22 -58 18 -30', 'marble.s', 3.4)
            oval(-26, -86, 4, 5.4, INK, False)
            oval(-27.5, -88, 1.6, 2, '#ffffff', False)
        case 4:
            shadow(92, 32, 2, 8)
            shape('M-66 -4V-102H-54Q-50 -146 0 -150Q50 -146 54 -102H66V-4z', 'marble')
            shape('M-74 -114H-50V-100H-74zM74 -114H50V-100H74z', 'coral')
            line('M-44 -94Q-42 -134 0 -138Q42 -134 44 -94V-30M-44 -94V-30', 'marble.s', 3.6)
            scallop(0, -96, 19, 'coral')
            cylinder(0, 12, 82, 22, 'marble', 'marble.l')
            oval(0, -10, 70, 30, 'teal.v')
            for x in (-26, 26):     # two fish, each with a jet
                line(f'M{x} -68Q{x * 1.5} -58 {x * 1.5} -6', 'ice.s', 11)
                line(f'M{x} -68Q{x * 1.5} -58 {x * 1.5} -6', 'ice.l', 6)
                oval(x * 1.5, -4, 13, 5, 'white.l', False)
                shape(f'M{x - 14} -82Q{x} -96 {x + 14} -82L{x + 9} -64Q{x} -58 {x - 9} -64z', 'coral')
                oval(x - 5, -78, 2.6, 3, INK, False)
                oval(x + 5, -78, 2.6, 3, INK, False)
            ring(0, 10, 83, 8, 'coral')


def singing_fountain(n):
    rim = 'gold' if n == 4 else 'marble'
    if n >= 3:      # a rainbow behind the water
        for i, c in enumerate(('red', 'orange', 'yellow', 'green', 'blue', 'violet')):
            with behind():
                r = 98 - i * 6
                line(f'M{-r} -56A{r} {r} 0 0 1 {r} -56', c + '.l', 6.5, .85)
    cylinder(0, 30, 104, 20, 'marble', rim + '.l')
    ring(0, 24, 104, 6, 'coral')
    oval(0, 10, 93, 43, 'teal.v')
    line('M-66 4q8 -4 16 0t16 0M30 34q8 -4 16 0t16 0M-34 34q6 -3 12 0M50 0q6 -3 12 0', '#ffffff', 2.4, .85)
    tops = [(0, 62, -34), (-34, 42, -74), (-74, 26, -106)][:min(n, 3)]
    foot = 8
    for i, (_, r, y) in enumerate(tops):
        cylinder(0, foot, r * .26, foot - y, 'marble', foot=r * .38)
        for k in (-1, 1):
            for a, w in ((.92, 8), (.45, 6)):
                d = f'M{k * r * a} {y}Q{k * r * (a + .4)} {y + 6} {k * r * (a + .36)} {foot + (4 if i else 14)}'
                line(d, 'ice.s', w)
                line(d, 'ice.l', w - 3.4)
        shape(f'M{-r} {y}Q{-r * .8} {y + r * .56} 0 {y + r * .6}Q{r * .8} {y + r * .56} {r} {y}z', 'marble')
        for k in (-.6, -.2, .2, .6):
            line(f'M{k * r} {y + r * .18}L{k * r * .5} {y + r * .5}', 'marble.s', 2.4)
        oval(0, y, r, r * .34, rim + '.l')
        oval(0, y - 1, r * .86, r * .26, 'teal.v')
        foot = y + 2
    y = tops[-1][2]
    if n < 4:
        line(f'M0 {y - 4}V{y - 34}M0 {y - 34}Q-20 {y - 40} -22 {y - 8}M0 {y - 34}Q20 {y - 40} 22 {y - 8}', 'ice.s', 8)
        line(f'M0 {y - 4}V{y - 34}M0 {y - 34}Q-20 {y - 40} -22 {y - 8}M0 {y - 34}Q20 {y - 40} 22 {y - 8}', 'ice.l', 4)
    else:           # the mermaid who sings
        with at(0, y - 2):
            shape('M-10 -8Q-22 -2 -18 6Q4 12 22 2Q34 -6 40 -18L50 -14L46 -26L56 -34L38 -32Q28 -16 12 -16z', 'teal')
            shape('M-9 -8Q-12 -26 -6 -30H6Q12 -26 10 -8z', 'marble')
            rod('M-6 -26Q-20 -30 -24 -42M6 -26Q20 -28 22 -40', 'marble', 3.6)
            shape('M-12 -40Q-18 -14 -12 -6L-4 -26L12 -10Q18 -30 12 -44z', 'coral')
            oval(0, -41, 11, 11, 'marble.o')
            shape('M-12 -40Q-14 -56 1 -55Q15 -54 13 -38Q4 -48 -12 -40z', 'coral')
            oval(-4, -39, 1.6, 2.2, INK, False)
            oval(4, -39, 1.6, 2.2, INK, False)
            oval(0, -33, 2, 2.4, '#7c2f2a', False)
            star(8, -54, 6, 'gold')
    for i, (x, yy) in enumerate(((-72, 34), (-44, 46), (46, 46), (74, 33))):       # the choir of frogs
        with at(x, yy - 2, .62):
            oval(0, 0, 17, 12, 'green.o')
            for k in (-8, 8):
                oval(k, -12, 6.4, 6.4, 'green.l')
                oval(k, -12, 2.6, 3.2, INK, False)
            oval(0, 2, 5, 5 if i % 2 else 3, '#7c2f2a', False)
    if n >= 2:
        for k in (-1, 1):
            rod(f'M{k * 96} 8Q{k * 106} -20 {k * 98} -44M{k * 102} -12Q{k * 114} -18 {k * 114} -34', 'coral', 5)
    with before():
        for x, y in ((-108, -78), (104, -86), (-88, -100)):
            line(f'M{x} {y}v-12l8 -3v11', 'deep.s', 2.6)
            oval(x - 2.6, y, 3.4, 2.6, 'deep.s', False)
            oval(x + 5.4, y - 4, 3.4, 2.6, 'deep.s', False)


# ---- the Cloud Castle

def cloud(x, y, w, h, paint='white', shade='ice.m'):
    """A cloud that carries things; (x, y) is the middle of its flat back."""
    with at(x, y):
        puffs(f'{-w},{h * .2} {-w * .82},{-h * .45} {-w * .42},{-h * .75} {w * .05},{-h * .85} {w * .5},{-h * .7} {w * .86},{-h * .4} {w},{h * .25} {w * .66},{h * .75} {w * .2},{h} {-w * .3},{h} {-w * .74},{h * .7}', paint)
        line(f'M{-w * .6} {h * .3}q{w * .12} {-h * .3} {w * .24} 0M{w * .2} {h * .5}q{w * .12} {-h * .3} {w * .24} 0M{w * .56} {h * .05}q{w * .09} {-h * .2} {w * .18} 0', shade, 3)


def castle_parts(level):
    match level:
        case 1:
            shadow(48, 15, 2, 12)
            with at(0, -12):
                block(-32, -20, 32, 20, 0, 30, 'white')
                with west(-32, 20):
                    line('M0 -15H64M22 -15V0M44 -15V0M12 -30V-15M34 -30V-15M54 -30V-15', 'ice.s', 3)
                with east(32, 20):
                    line('M0 -15H40M14 -15V0M28 -30V-15', 'ice.s', 3)
            cloud(-26, 4, 28, 12)
            cloud(28, 4, 28, 12)
            cloud(0, 12, 34, 12)
        case 2:
            shadow(72, 22, 2, 12)
            for x, y, w in ((26, -64, 34), (2, -38, 40), (-24, -8, 46)):
                cloud(x, y, w, 15)
        case 3:
            shadow(74, 22, 2, 12)
            for x in (-32, 32):
                cylinder(x, -10, 13, 62, 'cream')
                cone(x, -68, 21, 32, 'lilac')
            shape('M-22 -12V-48Q0 -78 22 -48V-12z', 'cream')
            door(0, -10, 26, 34, 'wood', 'lilac')
            cloud(0, 0, 70, 17)
        case 4:
            shadow(62, 20, 2, 12)
            cylinder(0, -10, 27, 78, 'cream')
            window(0, -46, 14, 18)
            ring(0, -78, 30, 11, 'cream')
            cone(0, -84, 42, 52, 'violet')
            flag(0, -134, 24, 'yellow', 24)
            cloud(0, 0, 62, 17)


def cloud_castle(n):
    roof = 'gold' if n == 4 else 'violet'

    def tower(x, y, r, h, roof_=roof, k=1.0):
        cylinder(x, y, r, h, 'cream')
        ring(x, y - h + 5, r + 2.4, 7, 'cream')
        window(x - r * .1, y - h * .56, r * .56, r * .8)
        cone(x, y - h, r * 1.5, r * 2.2 * k, roof_)
        oval(x, y - h - r * 2.2 * k, 3, 3, 'gold.l')

    cloud(-66, -4, 44, 26, 'white')
    cloud(68, -4, 44, 26, 'white')
    cloud(0, -10, 84, 34)
    if n >= 3:
        tower(-80, -12, 12, 50, 'lilac')
        tower(82, -12, 12, 50, 'lilac')
        tower(0, -34, 22, 102)
        oval(0, -106, 12, 12, 'gold.o')       # the moon in its window
        shape('M3 -115Q-8 -112 -7 -104Q-6 -96 4 -97Q-2 -101 -2 -106Q-1 -112 3 -115z', 'white.l', False)
    if n >= 2:      # the great hall
        house(-44, -40, 30, 6, 30, 28, 'cream', roof, 6, lambda: [window(x, -18, 9, 15, 'yellow.l', 'violet') for x in (14, 34, 54)])
        tower(-58, 0, 15, 66)
        tower(60, 0, 15, 66)
        shape('M16 16Q50 -4 78 14L78 22Q50 8 18 24z', 'cream')     # the bridge
        line('M24 10V2M38 5V-3M54 6V-2M68 11V3', INK, 5)
        line('M24 10V2M38 5V-3M54 6V-2M68 11V3', 'cream.m', 2.4)
    else:
        tower(-36, 2, 18, 62)
        tower(40, -4, 15, 48, 'lilac')
        box(-20, -36, 48, 40, 'cream', 2)
        for x in (-16, 0, 16):
            box(x - 3, -43, 11, 9, 'cream.l', 1)
    door(4, 16, 26, 36, 'wood', 'violet')
    flag(-36 if n == 1 else -58, -100 if n == 1 else -98, 26, 'red', 24, n == 4)
    if n >= 2:
        flag(60, -98, 26, 'yellow', 22, n == 4)
    cloud(-50, 26, 52, 20)
    cloud(52, 28, 52, 20)
    cloud(0, 36, 58, 19)
    if n == 4:
        star(0, -204, 14, 'yellow')
        glow(0, -204, 40, 'yellow.l', 1)
        line('M-40 -52L24 -20', 'gold.l', 3)
    for x, y, w in ((-100, -70, 16), (104, -82, 17))[:max(0, n - 1)]:
        cloud(x, y, w, 7)


wonder(2001, tree_parts, world_tree, 'yellow.l')
wonder(2010, fountain_parts, singing_fountain, 'teal.l')
wonder(2018, castle_parts, cloud_castle, 'white.l')


# ---- great ruins

def sun(x, y, r, paint='gold', rays=8, face=True):
    for i in range(rays):
        with at(x, y, r / 20, 360 / rays * i):
            shape('M-5.5 -18L0 -32L5.5 -18z', paint)
    oval(x, y, r, r, paint + '.o')
    if face:
        line(f'M{x - r * .5} {y - r * .1}q{r * .16} {r * .16} {r * .32} 0M{x + r * .18} {y - r * .1}q{r * .16} {r * .16} {r * .32} 0M{x - r * .25} {y + r * .36}q{r * .25} {r * .2} {r * .5} 0', paint + '.d', max(2, r * .12))


def tile(paint, picture):
    """A square slab that lies on the ground."""
    shadow(84, 38, 2, 10)
    block(-50, -50, 50, 50, 0, 18, paint)
    with flat(0, 0, 18):
        box(-40, -40, 80, 80, paint + '.m', 3)
        picture()


@family(3110)
def sun_temple(level):
    match level:
        case 1:
            shadow(60, 20, 2, 8)
            with at(0, 0, 1.15):
                shape('M-48 4L-40 -38L-14 -50L6 -36L34 -44L46 -10L24 14L-22 16z', 'sand')
                shape('M-46 4L-22 16L24 14L46 -10L47 -2L26 24L-22 26L-49 14z', 'sand.s')
                shape('M-26 6L-8 -14L14 -26L4 -2z', 'gold')
                oval(-26, 4, 12, 10, 'gold.l')
        case 2:
            def half():
                for a in (-80, -40, 0, 40, 80):
                    with at(0, 36, turn=a):
                        shape('M-7 -32L0 -66L7 -32z', 'gold')
                shape('M-30 38A30 30 0 0 1 30 38z', 'gold')
            tile('sand', half)
        case 3:
            shadow(66, 20, 2, 8)
            with at(0, -56):
                oval(6, 3, 66, 66, 'sand.s')
                oval(0, 0, 66, 66, 'sand.o')
                oval(0, 0, 56, 56, 'sand.m', False)
                sun(0, 0, 28, 'gold', 10)
                line('M40 -48l8 12l-6 10', 'sand.d', 3.4)
            grass(-42, 12, 11)
        case 4:
            shadow(98, 30, 2, 8)
            for x, h in ((-62, 112), (62, 84)):
                box(x - 18, -h, 36, h + 8, 'sand.h', 2)
                line(f'M{x - 18} -26H{x + 18}M{x - 18} -56H{x + 18}', 'sand.s', 3.4)
                box(x - 23, 0, 46, 12, 'sand', 3)
            shape('M-86 -112H22L38 -100L26 -90L34 -80H-86z', 'sand')
            sun(-24, -110, 18)
            vine('-78,6 -86,-30 -74,-62 -84,-92 -66,-110', 16)
            shape('M46 -84L52 -96L64 -88L78 -98V-84z', 'sand')
            with at(22, 12):
                block(-11, -11, 11, 11, 0, 14, 'sand')
            grass(-30, 14, 11)
        case 5:
            shadow(112, 52, 2, 6)
            glow(0, -90, 112, 'yellow.l', .7)
            block(-78, -78, 78, 78, 0, 24, 'sand')
            block(-58, -58, 58, 58, 24, 48, 'sand')
            block(-38, -38, 38, 38, 48, 74, 'sand')
            for s, z in ((78, 0), (58, 24), (38, 48)):
                with west(-s, s, z):
                    line(f'M0 -12H{2 * s}' + ''.join(f'M{x} {-12 if x // 22 % 2 else -23}v11' for x in range(14, 2 * s, 22)), 'sand.s', 2.4)
                with east(s, s, z):
                    line(f'M0 -12H{2 * s}' + ''.join(f'M{x} {-12 if x // 22 % 2 else -23}v11' for x in range(14, 2 * s, 22)), 'sand.d', 2.4)
            for i in range(9):      # the stairs
                z = 74 - i * 8.2
                s = 38 + i * 5
                with west(-12, s, z):
                    box(0, 0, 24, 9, 'sand.l')
            with at(0, -74):
                cylinder(0, -4, 26, 16, 'sand', 'gold.l')
                sun(0, -50, 25, 'gold', 12)
            for x, y in ((-78, 0), (78, 0)):
                with at(x * .98, y - 22):
                    cylinder(0, 0, 9, 8, 'gold', foot=6)
                    flame(0, -8, 9)
            vine('-110,-2 -92,-14 -80,-6 -62,-20 -50,-12', 14)
            vine('104,0 90,-18 74,-10 60,-26', 14)
            blob('-72,-40 -50,-54 -34,-50 -42,-38 -54,-34 -62,-28', 'moss')
            blob('30,48 44,36 60,32 56,42 44,50 36,58', 'moss')
            tree(-104, 22, 15, 'fern')
            grass(92, 28, 7)


@family(3111)
def tide_palace(level):
    def column(x, y, h, broken=False):
        cylinder(x, y, 11, h, 'mint')
        line(f'M{x - 4} {y - h + 6}V{y + 2}M{x + 4} {y - h + 6}V{y + 2}', 'mint.s', 2.6)
        cylinder(x, y + 3, 15, 6, 'teal')
        if broken:
            shape(f'M{x - 11} {y - h + 4}L{x - 6} {y - h - 10}L{x} {y - h - 2}L{x + 6} {y - h - 8}L{x + 11} {y - h + 4}z', 'mint')
        else:
            cylinder(x, y - h, 15, 6, 'teal')

    match level:
        case 1:
            shadow(60, 20, 2, 8)
            with at(0, 0, 1.15):
                shape('M-46 2L-36 -40L-4 -50L26 -38L44 -14L34 12L-16 16z', 'mint')
                shape('M-46 2L-16 16L34 12L44 -14L46 -4L36 22L-16 26L-48 12z', 'mint.s')
                line('M-30 -20Q-8 -34 6 -18Q18 -6 34 -14', 'teal.s', 4)
                oval(-8, -4, 8, 8, 'white.o')
        case 2:
            def picture():
                for y in (-22, 6, 32):
                    line(f'M-38 {y}q10 -18 19 0t19 0t19 0t19 0', 'white.l', 6)
            tile('mint', picture)
        case 3:
            shadow(60, 20, 2, 8)
            with at(0, 2, 1.8):
                column(0, 0, 52, True)
            rod('M24 10Q36 -16 24 -40M32 -10Q44 -18 44 -32', 'fern', 6)
            with at(-40, 10):
                cylinder(0, 0, 17, 16, 'mint')
            for x, y in ((-12, -20), (-6, -12), (10, -46)):
                oval(x, y, 5, 4.4, 'cream')
        case 4:
            shadow(92, 28, 2, 8)
            shape('M-78 8V-44Q-84 -100 -54 -108Q-40 -132 -18 -124Q0 -138 18 -124Q40 -132 54 -108Q84 -100 78 -44V8H42V-44Q40 -72 0 -74Q-40 -72 -42 -44V8z', 'mint')
            line('M-62 -48L-58 -98M-34 -70L-30 -118M0 -76V-126M34 -70L30 -118M62 -48L58 -98', 'mint.s', 4)
            for x, y in ((-60, -30), (-60, -8), (60, -30), (60, -8), (-50, -62), (50, -62), (0, -86), (-28, -80), (28, -80)):
                oval(x, y, 6, 6, 'white.o')
            rod('M-78 8Q-92 -20 -82 -44', 'fern', 6)
            rod('M76 8Q92 -10 84 -30', 'fern', 6)
            star(66, 8, 13, 'orange', 14)
        case 5:
            shadow(112, 52, 2, 6)
            with behind():
                oval(0, 8, 112, 52, 'teal.l', False, .9)
            cylinder(0, 22, 96, 16, 'mint')
            cylinder(0, 6, 84, 12, 'marble', 'teal.l')
            for x, y in ((-62, -10), (62, -10), (-32, -22), (32, -22)):
                column(x, y, 52)
            cylinder(0, -8, 34, 50, 'mint')
            for x in (-18, 18):
                shape(f'M{x - 6} 2V-22Q{x} -34 {x + 6} -22V2z', 'night.s')
            cylinder(0, -62, 78, 12, 'mint')
            ring(0, -64, 78, 5, 'teal')
            glow(0, -110, 64, 'white.l', .9)
            oval(0, -98, 46, 42, 'white.o')
            for k in (-1, 1):
                shape(f'M{k * 46} -70Q{k * 60} -96 {k * 30} -134Q{k * 44} -100 {k * 24} -66z', 'teal')
            shape('M-78 -70Q0 -40 78 -70Q70 -52 0 -42Q-70 -52 -78 -70z', 'teal')
            shine(-18, -116, 13, 8, -40, .9)
            oval(0, -142, 6, 6, 'gold.o')
            for x, y, b in ((-70, 12, False), (72, 12, True)):
                column(x, y, 70 if not b else 40, b)
            door(0, 14, 24, 34, 'teal', 'marble')
            for x, y in ((-84, 22), (-78, 26), (84, 22), (40, 32), (-34, 34)):
                oval(x, y, 3.6, 3, 'cream')
            rod('M-96 18Q-108 -8 -98 -30', 'fern', 5)
            rod('M98 16Q108 -4 100 -24M92 20Q96 4 90 -8', 'fern', 5)
            rod('M52 34Q48 16 56 4M54 18L64 8', 'coral', 4.4)
            star(-50, 40, 8, 'orange', 10)
            line('M-104 18q8 -4 16 0t16 0M60 48q8 -4 16 0t16 0', '#ffffff', 2.6, .9)


@family(3112)
def star_observatory(level):
    match level:
        case 1:
            shadow(60, 20, 2, 8)
            with at(0, 0, 1.15):
                shape('M-46 0L-34 -42L0 -50L30 -36L46 -8L30 14L-18 16z', 'night')
                shape('M-46 0L-18 16L30 14L46 -8L47 2L32 24L-18 26L-48 10z', 'night.s')
                star(0, -18, 15, 'yellow', 10)
            glint(26, -52, 9)
        case 2:
            def picture():
                pts = ((-26, -22), (0, -30), (26, -10), (10, 14), (-18, 26), (28, 30))
                line('M-26 -22L0 -30L26 -10L10 14L-18 26M10 14L28 30', 'blue.l', 3.4)
                for x, y in pts:
                    star(x, y, 8, 'yellow.l', 0, False)
            tile('night', picture)
        case 3:
            shadow(74, 20, 2, 8)
            with at(0, -54, turn=-12):
                d = 'M30 -52A60 60 0 1 0 58 -16'
                line(d, INK, 24)
                line(d, 'gold.m', 15)
                line('M24 -54A60 60 0 0 0 -56 -22', 'gold.l', 5)
                for a in range(70, 330, 40):
                    with at(turn=a):
                        line('M0 -66V-54', 'gold.d', 3.4)
                star(-52, -30, 12, 'yellow')
            grass(30, 10, 11)
        case 4:
            shadow(66, 22, 2, 8)
            glow(4, -80, 72, 'blue.l', .8)
            rod('M0 -50L-40 10M0 -50L42 8M0 -50V16', 'brown', 7)
            cylinder(0, -46, 16, 14, 'gold')
            oval(4, -88, 44, 46, 'gold.o')
            oval(4, -88, 34, 36, 'ice.o')
            line('M-10 -118L6 -96L-4 -84L12 -62M6 -96L26 -100', INK, 3.4)
            shine(-10, -104, 11, 7, -50, .9)
            star(46, -126, 11, 'yellow')
        case 5:
            shadow(112, 52, 2, 6)
            glow(0, -100, 110, 'blue.l', .7)
            cylinder(0, 24, 98, 16, 'night')
            cylinder(0, 10, 66, 74, 'night')
            line('M-64 -12Q0 24 64 -12M-65 -40Q0 -4 65 -40M-40 -26V-2M0 -10V16M40 -26V-2M-54 -52V-34M20 -34V-12M-22 -34V-12', 'night.s', 2.6)
            for x, y, r in ((-46, -20, 6), (-30, -46, 5), (46, -24, 7), (28, -2, 5), (-14, -50, 4), (50, -48, 4)):
                star(x, y, r, 'yellow.l', 10, False)
            ring(0, -60, 69, 9, 'gold')
            shape('M-66 -66Q-62 -132 0 -136Q62 -132 66 -66Q0 -34 -66 -66z', 'deep.o')
            shape('M8 -136Q30 -132 42 -122L30 -50Q18 -46 4 -48z', 'night.s')
            line('M-44 -58Q-46 -104 -12 -132M-22 -52Q-28 -100 2 -134M56 -62Q60 -100 44 -120', 'deep.s', 2.8)
            # the telescope
            with at(26, -92, turn=-38):
                box(-14, -14, 44, 28, 'gold', 3)
                box(26, -17, 42, 34, 'gold', 3)
                box(64, -20, 12, 40, 'gold.l', 3)
                line('M0 -14V14M46 -17V17', 'gold.s', 3.4)
            blob('-68,-66 -60,-96 -46,-98 -52,-80 -40,-70 -50,-58', 'moss')
            door(-2, 42, 28, 40, 'wood', 'gold')
            vine('-66,10 -56,-12 -66,-30 -52,-48', 14)
            for x, h in ((-86, 40), (86, 22)):
                cylinder(x, 18, 10, h, 'slate')
                star(x, 18 - h - 12, 9, 'yellow')
            line('M-96 -80Q-108 -140 -50 -172', 'gold.m', 5)
            oval(-96, -78, 6, 6, 'gold.o')
            oval(-48, -172, 8, 8, 'red.o')
            for x, y, t in ((56, 40, 0), (74, 32, 12), (-56, 44, -8)):
                brick(x, y, t, 'night', .9)


# ---- the large buildings of the village

@family(2030)
def ruined_factory(level):
    shadow(112, 52, 2, 6)
    with flat(-70, -50):
        box(0, 0, 140, 100, 'dark.l')
    with west(-70, -50):
        box(0, -46, 140, 46, 'brick.b')
        line('M0 -15H140M0 -30H140', 'brick.d', 2.4)
    with at(-52, -52):      # half a chimney
        shape('M-17 10V-62L-8 -54L-2 -72L6 -58L17 -66V10z', 'brick.h')
        line('M-17 -10H17M-17 -30H17M-17 -48H17', 'brick.s', 2.6)
    shape('M-36 -54L40 -90L84 -64L10 -24z', 'slate')
    line('M-16 -44L62 -78M4 -70L50 -42M-12 -62L34 -34', 'slate.s', 2.6)
    with west(-70, 50):
        shape('M0 0V-52L14 -58L26 -46L46 -52L60 -34L74 -48L92 -50L108 -38L124 -46L140 -44V0z', 'brick.a')
        line('M0 -15H140M0 -30H140M20 0V-15M52 0V-15M84 0V-15M116 0V-15M36 -15V-30M100 -15V-30M8 -30V-46M28 -30V-44M92 -30V-48', 'brick.s', 2.6)
        window(22, -28, 17, 18, '#3d2416', 'dark')
        shape('M84 0V-26Q96 -38 108 -26V0z', '#3d2416')
    with east(70, 50):
        shape('M0 0V-44L20 -54L38 -70L50 -86L58 -70L78 -56L86 -42L100 -40V0z', 'brick.b')
        line('M0 -15H100M0 -30H100M24 -45H78M18 0V-15M50 0V-15M82 0V-15M34 -15V-30M66 -15V-30', 'brick.d', 2.6)
        window(26, -24, 16, 16, '#3d2416', 'dark')
        window(76, -24, 16, 16, '#3d2416', 'dark')
    from workshops import gear
    with east(70, 50):
        gear(50, -50, 19, 'bronze', 9, 6)
    gear(-14, 46, 13, 'bronze', 8, 20)
    smoke(-52, -122, 6)
    vine('-118,0 -104,-22 -114,-42 -96,-58', 15)
    vine('112,6 100,-16 110,-34', 14)
    blob('-84,-46 -56,-62 -44,-54 -56,-48 -64,-38 -76,-34', 'moss')
    for x, y, t in ((-52, 40, 0), (-34, 52, 10), (24, 56, -12), (48, 44, 8), (66, 34, 0), (-74, 32, 20)):
        brick(x, y, t, 'brick', .9)
    grass(84, 32, 7)
    grass(-92, 26, 7)


@family(6002)
def guild_hall(level):
    with behind():      # it has an island of its own: water breaks around it
        oval(0, 27, 126, 62, '#d5f6f2', False, .6)
        oval(0, 27, 116, 56, '#ffffff', False, .65)
    cylinder(0, 26, 108, 12, 'sand', 'green.l')
    high = 42 + 5 * level
    if level >= 3:
        with at(-36, -32):      # the clock tower
            block(-20, -20, 20, 20, 0, 164, 'cream')
            for side in (west(-20, 20), east(20, 20)):
                with side:
                    line('M0 -118H40', 'brown.m', 4)
                    oval(20, -140, 14, 14, 'white.l')
                    line('M20 -140V-150M20 -140L27 -136', INK, 3)
            shape('M-46 -162L0 -218L46 -162L0 -138z', 'deep')
            shape('M0 -218L46 -162L0 -138z', 'deep.s', False, .6)
            flag(0, -214, 24, 'red', 26, True)

    def front():
        line(f'M3 0V-90M40 0V-90M78 0V-90M115 0V-90M0 {-high * .5}H118M3 0L40 {-high * .5}M78 {-high * .5}L115 0', 'brown.m', 4)
        window(21, -high * .76, 18, 14)
        window(97, -high * .76, 18, 14)
        if level >= 2:      # the porch
            for x in (36, 76):
                box(x, -40, 6, 40, 'wood', 1)
        door(59, 0, 28, 38, 'wood', 'brown')
        if level >= 2:
            shape('M30 -40L59 -56L88 -40L89 -33H29z', 'deep')

    house(-62, -48, 56, 46, high, 46, 'cream', 'deep', 8, front)
    with east(56, 46):
        line(f'M3 0V{-high - 14}M91 0V{-high - 14}M47 0V{-high - 58}M0 {-high - 14}H94M0 {-high * .5}H94', 'brown.s', 4)
        window(24, -high * .74, 17, 14)
        window(70, -high * .74, 17, 14)
        # the guild's banner, still blank
        shape(f'M30 {-high - 18}H64V{-high + 26}L47 {-high + 16}L30 {-high + 26}z', 'white')
        line(f'M27 {-high - 18}H67', 'gold.m', 5)
    if level >= 2:
        lamp(-32, -18, 9)
        lamp(8, 2, 9)
        for x in (-78, 84):
            tree(x, 26, 14, 'leaf')
    if level == 3:
        with slope(-70, -1, high + 62, 47, 46):
            line('M2 1H132M0 53H134', 'gold.m', 4)
    flag(38, -high - 46, 30, 'blue', 24)
    for x, y, p in ((-84, 34, 'white'), (-66, 42, 'pink'), (60, 44, 'white')):
        flower(x, y, 5, p)


@family(6003)
def trading_post(level):
    shadow(112, 52, 2, 6)

    def planks(x0, y0, x1, y1, z=9):
        block(x0, y0, x1, y1, 0, z, 'wood')
        with flat(x0, y0, z):
            line(''.join(f'M0 {y}H{x1 - x0}' for y in range(14, y1 - y0, 14)), 'wood.s', 2.4)

    def awning(x, y, z, long, deep, paint='red', drop=16):
        """Striped cloth over a stall's front, its upper edge on a wall that looks to the lower left."""
        n = max(4, round(long / 11))
        step = long / n
        with through(1, .5, -1, .5 + drop / deep, *iso(x, y, z)):
            for i in range(n):
                box(i * step, 0, step, deep, (paint if i % 2 == 0 else 'cream') + '.m')
            box(0, 0, long, deep, None)
        with west(x, y + deep, z - drop):
            for i in range(n):
                shape(f'M{i * step:.1f} 0h{step:.1f}v4q{-step / 2:.1f} 7 {-step:.1f} 0z', (paint if i % 2 == 0 else 'cream') + '.l')

    if level == 0:
        planks(-75, -74, 75, 75)
        with at(0, 0):
            rod('M-64 -16V-64M-20 20V-26M54 -4V-30', 'brown', 6)
            rod('M10 -50L60 -8M-70 10L-14 -40', 'brown', 5)
            shape('M-80 -24L-8 -64L40 -36L-22 -2L-36 -20L-52 0z', 'red')
            for d in ('M-62 -34L-40 -14', 'M-36 -49L-14 -26', 'M-10 -62L18 -38'):
                line(d, 'cream.s', 9)
            shape('M-80 -24L-8 -64L40 -36L-22 -2L-36 -20L-52 0z', None)
            crate(46, 22, 12, 16)
            barrel(-60, 24, 10, 18)
            with at(4, 32, turn=70):
                barrel(0, 0, 10, 18)
            vine('-104,0 -88,-14 -76,-6 -62,-22', 14)
            grass(-36, 42, 8)
            grass(72, 32, 8)
            blob('-10,-66 14,-54 26,-44 12,-42 0,-50 -14,-54', 'moss')
        return
    gold = level == 8
    if gold:
        glow(0, -90, 118, 'yellow.l', .9)
    planks(-76, -74, 75, 75)
    for x, y in ((-100, 20), (-52, 44), (0, 70), (50, 44), (98, 20)):
        box(x - 4, y - 8, 8, 20, 'brown', 2)
    if level >= 7:
        with at(84, -24, 1.75):
            with inside('M-11 -70L-17 6Q0 14 17 6L11 -70z', 'white.h'):
                line('M-20 -50L20 -42M-20 -18L20 -10', 'red.m', 12)
            box(-9, -86, 18, 17, 'yellow.l', 2)
            glow(0, -78, 46, 'yellow.l', 1)
            cylinder(0, -68, 15, 4, 'gold')
            cone(0, -86, 15, 17, 'red')
    def post(x, y, high):
        a, b = iso(x, y)
        rod(f'M{a} {b}V{b - high}', 'wood', 5)

    if level < 3:       # a stall, then its neighbour; the house comes later
        for x, paint, goods in ((-66, 'red', ('orange', 'red', 'green', 'yellow')), (6, 'blue', ('violet', 'teal', 'pink', 'orange')))[:level]:
            post(x, -30, 62)
            post(x + 58, -30, 62)
            block(x, 2, x + 58, 16, 0, 20, 'wood')
            for i, p in enumerate(goods):
                oval(*iso(x + 8 + i * 14, 8, 25), 7, 7, p + '.o')
            post(x, 18, 44)
            post(x + 58, 18, 44)
            awning(x - 7, -34, 68, 72, 58, paint, 22)
        crate(34, 50, 12, 16)
        return
    high = 42
    roof = 'gold' if gold else 'teal'
    if level >= 4:
        with at(-8, -14):
            block(-44, -38, 44, 26, 0, high, 'cream')
            def front():
                line(f'M0 {-high}H88', 'brown.m', 5)
                for x in (18, 44, 70):
                    window(x, -high - 14, 13, 15)

            house(-44, -38, 44, 26, high + 26, 30, 'cream', roof, 7, front)
            with east(44, 26):
                line(f'M0 {-high}H64', 'brown.s', 5)
                window(20, -high - 17, 13, 15)
                window(45, -high - 17, 13, 15)
            with west(-44, 26):
                box(10, -26, 68, 26, 'brown.d', 2)
    else:
        with at(-8, -14):
            house(-44, -38, 44, 26, high - 6, 30, 'cream', roof, 7)
            with west(-44, 26):
                box(10, -26, 68, 26, 'brown.d', 2)
            with east(44, 26):
                window(32, -20, 18, 15)
    with at(-8, -14):
        awning(-48, 26, high - 6, 96, 26, 'red')
        with west(-34, 38):
            box(0, -15, 68, 15, 'wood')
        for x, p in ((-64, 'orange'), (-52, 'red'), (-40, 'green'), (-28, 'orange'), (-16, 'yellow')):
            oval(x, (x + 72) * .5 - 14, 5, 5, p + '.o')
    crate(30, 44, 12, 16)
    with at(52, 6):
        for x in (-20, 20):
            rod(f'M{x} {x * -.25 + 8}V{x * -.25 - 34}', 'brown', 4)
        with east(-4, 24, 34):
            for i in range(4):
                shape(f'M{i * 12} 0h12l6 18h-12z', ('blue' if i % 2 == 0 else 'cream') + '.m')
            shape('M0 0H48L54 18H6z', None)
    with at(60, 14):
        crate(-4, 4, 9, 12)
        oval(-4, -12, 5, 5, 'red.o')
    barrel(-88, 10, 9, 18)
    barrel(-74, 18, 9, 18)
    with at(4, 50):
        rod('M0 6V-24', 'gold', 3.4)
        line('M-14 -20L14 -26', INK, 6)
        line('M-14 -20L14 -26', 'gold.m', 3)
        for x, y in ((-14, -12), (14, -18)):
            line(f'M{x} {y - 8}L{x - 5} {y}M{x} {y - 8}L{x + 5} {y}', INK, 2)
            shape(f'M{x - 8} {y}Q{x} {y + 9} {x + 8} {y}z', 'gold')
    if level >= 5:      # the crane looks over the roof
        with at(-98, 12):
            rod('M-8 4L0 -150M8 8L0 -150', 'wood', 6)
            line('M-6 -34L6 -34M-4 -66L4 -66M-3 -98L3 -98', 'brown.m', 4)
            rod('M-22 -142L62 -166M0 -112L34 -156', 'wood', 6)
            box(-34, -150, 18, 20, 'stone', 3)
            line('M58 -162V-124', INK, 6)
            line('M58 -162V-124', 'tan.m', 3)
            with at(58, -112):
                crate(0, 2, 10, 14)
    if level >= 6:      # and pennants hang from the mast to the gable
        rod('M98 18V-132', 'wood' if not gold else 'gold', 6)
        line('M98 -122Q66 -70 32 -74', INK, 4)
        for x, y, p in ((87, -105, 'red'), (74, -88, 'yellow'), (59, -76, 'blue'), (44, -72, 'pink')):
            shape(f'M{x - 8} {y - 5}L{x + 7} {y + 1}L{x - 3} {y + 17}z', p)
        with inside('M100 -122Q142 -108 144 -36L100 -24z', 'cream'):      # a trader's sail
            line('M96 -96L150 -84M96 -62L150 -52', 'blue.m', 15)
        oval(98, -136, 6, 6, 'gold.l')
        lamp(-58, -36, 8)
        lamp(-16, -16, 8)
    if gold:
        coins(40, 26, 8, 4)
        coins(54, 32, 8, 3)
        crate(76, 34, 8, 12)
        barrel(-40, 46, 8, 15)
        star(-8, -138, 11, 'gold')
        glint(-72, -116, 8)
        glint(56, -118, 7)
