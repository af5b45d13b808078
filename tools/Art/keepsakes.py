"""Chests, nests, gifts, eggs and little finds."""
from building import *
from registry import family


def egg(x, y, r, paint, turn=0.0, spots=None):
    """R is half its width."""
    with at(x, y, r / 30, turn):
        with inside('M0 -46C18 -46 31 -18 31 4C31 24 18 34 0 34C-18 34 -31 24 -31 4C-31 -18 -18 -46 0 -46z', paint + '.o'):
            if spots:
                for px, py, s in ((-14, -12, 5), (12, -22, 4), (8, 8, 6), (-16, 16, 4), (20, 20, 4), (-2, -32, 3)):
                    oval(px, py, s, s * .8, spots, False)
        shine(-12, -20, 8, 5, -60)


# ---- chests

def chest(paint, band, lock='gold', open_=False, glowing=None):
    """A travel chest from the front; OPEN_ shows what shines in it."""
    if open_:
        glow(0, -70, 108, glowing or 'yellow.l', 1)
        shape('M-64 -46L-70 -112Q-66 -136 -40 -138H40Q66 -136 70 -112L64 -46z', paint)
        shape('M-54 -50L-58 -106Q-54 -124 -36 -126H36Q54 -124 58 -106L54 -50z', paint + '.d', False)
        for x in (-40, 40):
            line(f'M{x} -136V-50', band + '.m', 9)
        oval(0, -46, 58, 16, 'yellow.l')
        for x, y, r in ((-30, -54, 14), (4, -60, 16), (34, -52, 13)):
            coin(x, y, r, turn=x)
    shape('M-66 -46H66L60 6Q0 18 -60 6z', paint)
    line('M-62 -26H62M-61 -8Q0 0 61 -8', paint + '.s', 3.6)
    if not open_:
        shape('M-70 -46Q-74 -92 -44 -98Q0 -106 44 -98Q74 -92 70 -46Q0 -36 -70 -46z', paint)
        line('M-66 -66Q0 -56 66 -66M-58 -84Q0 -76 58 -84', paint + '.s', 3.6)
    for x in (-42, 42):
        k = x / 42
        shape(f'M{x - 8} {-46}H{x + 8}L{x * .92 + 7} 11L{x * .92 - 7} 11z', band)
        if not open_:
            shape(f'M{x - 8} -42Q{x - 11} -84 {x * .8 - 7} -101L{x * .8 + 8} -101Q{x + 8 + k} -84 {x + 8} -42z', band)
        oval(x * .96, -18, 2.4, 2.4, band + '.l', False)
    if not open_:
        shape('M-68 -50Q0 -40 68 -50L67 -38Q0 -27 -67 -38z', band)
    shape('M-15 -54H15V-30Q0 -12 -15 -30z', lock)
    oval(0, -40, 3.6, 4.4, lock + '.d', False)
    line('M0 -38V-29', lock + '.d', 3.4)


@family(3023)
def travellers_chest(level):
    shadow(82, 28, 2, 10)
    if level == 3:
        glow(0, -50, 104, 'yellow.l', .8)
    with at(0, 0, 1 + .06 * level):
        chest(*(('brown', 'tan', 'bronze'), ('wood', 'silver', 'silver'), ('red', 'gold', 'gold'))[level - 1])
        if level == 1:      # a rolled blanket on top
            box(-34, -116, 68, 22, 'teal', 10)
            line('M-18 -116V-94M18 -116V-94', 'brown.m', 6)
        if level == 2:
            star(0, -76, 12, 'silver')
        if level == 3:
            star(0, -76, 15, 'gold')
            glint(-50, -100, 11)
            glint(56, -112, 9)


@family(7010, also=('1',))
def mystery_chest(level, opened):
    band = ('gold', 'silver', 'gold', 'gold')[level - 1]
    shadow(84, 28, 2, 10)
    if level == 4:
        glow(0, -60, 112, 'violet.l', .9)
    with at(0, 0, 1.02 + .05 * level):
        if level >= 2:
            for x in (-1, 1):
                rod(f'M{x * 64} -38Q{x * 92} -40 {x * 88} -20Q{x * 84} -6 {x * 62} -14', band, 7)
        if level == 3 and not opened:
            for x, h, p, t in ((-26, 32, 'pink', -16), (26, 32, 'pink', 16), (0, 44, 'teal', 0)):
                crystal(x, -94, 19, h, p, t)
        chest('violet', band if level > 1 else 'bronze', 'gold', opened, 'violet.l')
        if opened:
            glint(-20, -96, 14)
            glint(30, -112, 11)
            return
        line('M-8 -80Q-7 -91 2 -91Q12 -90 11 -81Q10 -75 3 -72V-66M3 -59V-58', '#ffffff', 6)
        if level >= 3:
            for x in (-42, 42):
                gem(x * .98, -44, 8, 'pink', 6)
        if level == 4:
            crown(0, -102, 20)
            glint(-62, -104, 11)
            glint(64, -92, 9)


@family(7012, also=('1',))
def captains_chest(level, opened):
    shadow(86, 28, 2, 10)
    with at(0, 0, 1.15):
        chest('teal', 'gold', 'gold', opened, 'teal.l')
        if not opened:
            line('M0 -90V-66M-8 -84H8M-13 -74Q-12 -64 0 -64Q12 -64 13 -74', 'gold.l', 5)
            oval(0, -93, 4, 4, 'gold.l', False)
        scallop(-66, 10, 11, 'peach')
        star(64, 8, 11, 'orange', 14)


@family(7013, also=('1',))
def stargazers_chest(level, opened):
    shadow(84, 28, 2, 10)
    glow(0, -56, 104, 'blue.l', .7)
    with at(0, 0, 1.15):
        chest('night', 'gold', 'gold', opened, 'blue.l')
        if not opened:
            for x, y, r in ((0, -76, 12), (-24, -84, 6), (24, -80, 7), (-22, -66, 5), (26, -64, 4)):
                star(x, y, r, 'yellow.l', x, r > 10)
        for x, y in ((-20, -14), (22, -12), (-54, -24), (56, -18)):
            star(x, y, 4.5, 'yellow.l', 10, False)
        glint(-50, -112, 11)
        glint(56, -108, 9)


def battle_chest(metal, band, cloth):
    """Of one material through and through; a broad cloth falls over it."""
    def draw(level):
        shadow(76, 26, 2, 10)
        if level == 3:
            glow(0, -60, 108, 'yellow.l', .9)
        with at(0, 0, .98 + .05 * level):
            if level >= 2:
                for side in (1, -1):
                    with at(flip=side < 0):
                        rod('M34 -80L50 -138', 'wood', 5)
                        shape('M52 -136L96 -130L84 -116L94 -100L46 -106z', cloth)
            for turn in (-40, 40):      # two swords tell it from every other chest
                with at(0, -46, turn=turn):
                    box(-7, -84, 14, 84, 'steel.h')
                    box(-4.5, -106, 9, 22, 'brown', 2)
                    box(-18, -88, 36, 9, 'gold', 4)
                    oval(0, -108, 7, 7, 'gold.o')
            chest(metal, band, band)
            if metal != 'wood':     # polished
                for x in (-60, 28):
                    shape(f'M{x} -50L{x + 7} -88L{x + 15} -91L{x + 8} -48z', '#ffffff', False, .5)
                    shape(f'M{x + 2} -2L{x + 2} -32L{x + 12} -31L{x + 10} 0z', '#ffffff', False, .4)
            shape('M-27 -100Q0 -106 27 -100Q33 -70 31 -40L29 0L15 -10L0 5L-15 -10L-29 0L-31 -40Q-33 -70 -27 -100z', cloth)
            line('M-24 -93Q-28 -66 -25 -12M24 -93Q28 -66 25 -12', cloth + '.l', 3.4)
            shape('M-16 -58Q0 -64 16 -58Q18 -34 0 -22Q-18 -34 -16 -58z', 'gold' if metal != 'gold' else 'silver')
            oval(0, -47, 3.8, 4.6, 'brown.d', False)
            line('M0 -45V-35', 'brown.d', 3.6)
            for i in range(level):
                star((i - (level - 1) / 2) * 28, -82 + abs(i - (level - 1) / 2) * 2, 14, 'yellow')
            if level == 3:
                crown(0, -104, 25, 'gold', cloth)
                glint(-60, -112, 12)
                glint(66, -100, 9)
    return draw


for _kind, _look in {6101: ('wood', 'darkwood', 'green'), 6102: ('rust', 'bronze', 'orange'), 6103: ('silver', 'steel', 'blue'), 6104: ('gold', 'amber', 'red')}.items():
    family(_kind)(battle_chest(*_look))


@family(7401)
def merchants_crate(level):
    paint = 'red' if level == 3 else 'wood'
    shadow(84, 36, 2, 8)
    with at(0, 0, .94 + .1 * level):
        block(-42, -42, 42, 42, 0, 66, paint)
        trim = 'gold' if level == 3 else paint
        for side, plain in ((west(-42, 42), '.l'), (east(42, 42), '.m')):
            with side:
                line('M10 -44H74M10 -22H74', paint + '.s', 3.4)
                for a, b, w, h in ((0, -66, 84, 11), (0, -11, 84, 11), (0, -66, 11, 66), (73, -66, 11, 66)):
                    box(a, b, w, h, trim + plain)
                leaf(30, -20, 32, -50, 'gold' if level == 3 else 'green', .5)
        with flat(-42, -42, 66):
            line('M28 2V82M56 2V82', paint + '.s', 3.4)
        if level >= 2:
            with west(-42, 42):
                box(38, -66, 9, 66, 'cream.m')
            with east(42, 42):
                box(38, -66, 9, 66, 'cream.s')
            with flat(-42, -42, 66):
                box(38, 0, 9, 84, 'cream.l')
                box(0, 38, 84, 9, 'cream.l')
            if level == 2:      # a parcel rides on it
                block(-24, -24, 24, 24, 66, 98, 'green')
                with west(-24, 24, 66):
                    box(19, -32, 9, 32, 'cream.m')
                with east(24, 24, 66):
                    box(19, -32, 9, 32, 'cream.s')
                with flat(-24, -24, 98):
                    box(19, 0, 9, 48, 'cream.l')
                    box(0, 19, 48, 9, 'cream.l')
                bow(0, -100, 15, 'red')
            else:
                crown(0, -76, 27)


@family(6100)
def gift(level):
    paint, ribbon = (('green', 'white'), ('blue', 'yellow'), ('red', 'green'), ('violet', 'pink'), ('silver', 'blue'), ('gold', 'red'),
                     ('white', 'pink'), ('teal', 'peach'), ('night', 'yellow'), ('cream', 'ice'), ('red', 'violet'), ('violet', 'gold'))[level - 1]
    shadow(80, 34, 2, 8)
    if level >= 9:
        glow(0, -60, 112, ribbon + '.l', .7)
    s, high = 40, 56
    with at(0, 0, 1 + .012 * level):
        block(-s, -s, s, s, 0, high, paint)
        for side, tone_ in ((west(-s, s), '.a'), (east(s, s), '.b')):
            with side:
                if level == 11:
                    for i, p in enumerate(('red', 'orange', 'yellow', 'green', 'blue', 'violet')):
                        box(0, -high + i * high / 6, 2 * s, high / 6, p + '.m', 0, False)
                    box(0, -high, 2 * s, high, None)
                if level == 7:
                    for x, y in ((14, -38), (62, -40), (16, -14), (64, -14)):
                        flower(x, y, 10, 'pink')
                if level == 9:
                    for x, y, r in ((14, -38, 8), (64, -42, 6), (18, -12, 6), (62, -16, 9)):
                        star(x, y, r, 'yellow.l', 8, False)
                if level == 8:
                    line('M2 -34q9 -10 18 0t18 0t18 0t18 0M2 -14q9 -10 18 0t18 0t18 0t18 0', 'teal.l', 4)
                if level == 10:
                    for x, y in ((16, -34), (64, -38), (18, -10), (64, -12)):
                        puffs(f'{x - 10},{y} {x - 6},{y - 8} {x + 5},{y - 8} {x + 10},{y}', 'white')
                if level in (4, 5, 6, 12):
                    for x in (12, 66):
                        for y in (-42, -26, -10):
                            oval(x, y, 3.4, 3.4, paint + '.l', False)
                box(s - 8, -high, 16, high, ribbon + tone_)
        block(-s - 5, -s - 5, s + 5, s + 5, high, high + 15, paint)
        if level == 11:
            with flat(-s - 5, -s - 5, high + 15):
                for i, p in enumerate(('red', 'orange', 'yellow', 'green', 'blue', 'violet')):
                    box(0, i * 15, 90, 15, p + '.l', 0, False)
                box(0, 0, 90, 90, None)
        with west(-s - 5, s + 5, high):
            box(s - 3, -15, 16, 15, ribbon + '.a')
        with east(s + 5, s + 5, high):
            box(s - 3, -15, 16, 15, ribbon + '.b')
        with flat(-s - 5, -s - 5, high + 15):
            box(s - 3, 0, 16, 2 * s + 10, ribbon + '.l')
            box(0, s - 3, 2 * s + 10, 16, ribbon + '.l')
        bow(0, -high - 17, 24 + level * .4, ribbon)
        if level == 12:
            crown(0, -high - 26, 17)
        if level == 8:
            scallop(0, -high - 16, 12, 'peach')
        if level == 7:
            flower(0, -high - 18, 13, 'white', 'yellow', 7)
        if level >= 5:
            glint(-48, -high - 34, 8 + level * .4)
            glint(52, -high - 24, 7)


# ---- nests: on the board their eggs go one by one, so there are pictures of what is behind them, of each egg and of what is before them

EGGS = {1: ((0, -48, 27, 0),), 2: ((-24, -46, 24, -10), (22, -50, 25, 10)), 3: ((-34, -46, 22, -14), (34, -46, 22, 14), (0, -54, 25, 0))}


def nest(kind, back, front, paint, spots):
    def draw(level, part):
        gold = 'gold' if level == 3 else None
        if part in ('', 'back'):
            if gold:
                glow(0, -40, 112, 'yellow.l', .85)
            shadow(92, 34, 2, 8)
        with at(0, 0, .96 + .06 * level):
            if part in ('', 'back'):
                back(level, gold)
            for i, (x, y, r, turn) in enumerate(EGGS[level]):
                if part in ('', f'egg{i + 1}'):
                    egg(x, y, r, paint, turn, spots)
            if part in ('', 'front'):
                front(level, gold)
    family(kind, also=('back', 'front', 'egg1', 'egg2', 'egg3'))(draw)


def down(x, y, length, turn):
    with at(x, y, length / 40, turn):
        shape('M0 6Q-14 -10 -8 -30Q0 -44 8 -30Q14 -10 0 6z', 'white')
        line('M0 12V-28', 'white.s', 2.6)


def straw_back(level, gold):
    oval(0, -36, 78, 26, (gold or 'straw') + '.s')
    if level >= 2:
        for x, t in ((-60, -40), (58, 36)):
            down(x, -40, 38, t)


def straw_front(level, gold):
    straw = gold or 'straw'
    for x, y, t, n in ((-80, -30, 196, 26), (80, -28, -14, 26), (-74, 0, 160, 24), (76, 0, 20, 24), (-66, -44, 220, 20), (68, -42, -36, 20)):
        with at(x, y, turn=t):
            shape(f'M0 -6L{n} -2V2L0 6z', straw)
    with inside('M-86 -42Q-60 -14 0 -14Q60 -14 86 -42Q92 -6 58 14Q0 30 -58 14Q-92 -6 -86 -42z', straw):
        for i in range(9):
            k = i * 23 - 94
            line(f'M{k} {-16 + i % 3 * 6}Q{k + 18} {-2 + i % 2 * 6} {k + 44} {-14 + i % 3 * 7}', straw + '.s', 3.4)
            line(f'M{k + 6} {2 + i % 3 * 5}Q{k + 20} {14 - i % 2 * 6} {k + 36} {6 + i % 2 * 5}', straw + '.l', 3)


def leaf_back(level, gold):
    for x, t in ((-66, -150), (66, -30), (-40, -122), (40, -58)):
        leaf(x * .6, -24, 58, t, gold or 'leaf', .55)
    oval(0, -28, 72, 24, 'fern.s')


def leaf_front(level, gold):
    for x, y, t, n in ((-70, -30, 40, 62), (70, -30, 140, 62), (-40, -14, 62, 50), (40, -14, 118, 50), (-16, -8, 80, 42), (18, -8, 100, 42)):
        leaf(x, y - 4, n, t - 8, gold or 'leaf', .62)
    for x, y, p in ((-70, -20, 'pink'), (66, -18, 'white'), (-10, 10, 'white'), (30, 12, 'pink'))[:(0, 2, 4)[level - 1]]:
        flower(x, y, 13, p, 'yellow', 6)


def crystal_back(level, gold):
    glow(0, -50, 90, 'violet.l', .9)
    for x, t, h in ((-62, -40, 46), (62, 40, 46), (-38, -22, 56), (38, 22, 56)):
        crystal(x, -20, 24, h, gold or 'violet', t)
    oval(0, -28, 66, 22, 'violet.d')


def crystal_front(level, gold):
    for x, t, h in ((-78, -48, 44), (78, 48, 44), (-54, -24, 42), (54, 24, 42), (-28, -10, 36), (28, 10, 36), (0, 0, 30)):
        crystal(x, 14 - abs(x) * .18, 26, h, gold or 'violet', t)
    if level >= 2:
        blob('-60,6 -36,0 -20,10 2,4 22,10 40,2 60,8 40,20 -40,20', 'moss')
    glint(-54, -70, 10)
    glint(60, -60, 8)


nest(7000, straw_back, straw_front, 'cream', 'brown.m')
nest(7002, leaf_back, leaf_front, 'blue', 'blue.l')
nest(7006, crystal_back, crystal_front, 'lilac', 'violet.m')


@family(6009)
def mystery_egg(level):
    paint = ('grey', 'green', 'blue', 'violet', 'gold')[level - 1]
    shadow(56, 20, 2, 4)
    if level >= 4:
        glow(0, -62, 96, paint + '.l', .9)
    with at(0, -58, 1.22):
        with inside('M0 -56C24 -56 42 -18 42 12C42 38 24 52 0 52C-24 52 -42 38 -42 12C-42 -18 -24 -56 0 -56z', paint + '.o'):
            match level:
                case 1:
                    for x, y, r in ((-26, -14, 7), (26, -6, 6), (-28, 24, 6), (24, 32, 8), (6, -42, 5)):
                        oval(x, y, r, r * .8, 'grey.s', False, .7)
                case 2:
                    for x, y, t in ((-34, 40, -60), (-12, 48, -90), (14, 48, -80), (36, 40, -120), (-34, -16, 200), (36, -10, -20)):
                        leaf(x, y, 22, t, 'leaf')
                case 3:
                    for y in (-34, 34):
                        line(f'M-46 {y}q8 -12 16 0t16 0t16 0t16 0t16 0t16 0', 'blue.l', 6)
                case 4:
                    for x, y, r in ((-26, -18, 8), (26, -22, 6), (-26, 28, 6), (26, 28, 9), (2, -42, 5)):
                        star(x, y, r, 'yellow.l', 10, False)
                case 5:
                    shape('M-46 30L-30 14L-16 30L0 12L16 30L30 14L46 30V60H-46z', 'yellow.l', False)
                    line('M-46 40H46', 'red.m', 5)
        line('M-14 -10Q-14 -27 1 -27Q17 -26 16 -12Q14 -3 2 1V11M2 22V23', INK, 15)
        line('M-14 -10Q-14 -27 1 -27Q17 -26 16 -12Q14 -3 2 1V11M2 22V23', '#ffffff', 8)
        shine(-22, -34, 9, 5, -55)
    if level >= 4:
        glint(44, -112, 12)
        glint(-48, -84, 9)


# ---- keepsakes

@family(6110)
def gnome(level):
    shadow(58, 20, 2, 8)
    gold = level == 3
    if gold:
        glow(0, -70, 104, 'yellow.l', .8)
    with at(0, 0, 1.08):
        for x in (-18, 18):
            oval(x, 6, 18, 9, 'brown')
        shape('M-38 -58Q-50 -10 -34 2Q0 14 34 2Q50 -10 38 -58z', 'gold' if gold else 'blue')
        shape('M-40 -24Q0 -12 40 -24L42 -14Q0 -2 -42 -14z', 'brown')
        box(-7, -22, 14, 12, 'gold.l', 2)
        if level == 1:
            rod('M-52 8V-104', 'wood', 5)
            line('M-70 -104H-34', INK, 10)
            line('M-70 -104H-34M-68 -104V-118M-58 -104V-118M-46 -104V-118M-36 -104V-118', 'steel.m', 4.5)
        if level == 2:
            rod('M-40 -10L-84 -112', 'wood', 4)
            line('M-84 -112Q-92 -60 -86 -12', 'white.m', 2.4)
            with at(-86, -4, turn=80):
                shape('M-14 0Q0 -12 12 0L22 -8V8L12 0Q0 12 -14 0z', 'orange')
        for x in (-40, 40):
            oval(x, -34, 10, 10, 'gold.l' if gold else 'cream')
        shape('M-34 -70Q-44 -30 -20 -18Q0 -4 20 -18Q44 -30 34 -70z', 'gold.l' if gold else 'white')
        line('M-14 -40Q-12 -26 -4 -20M14 -40Q12 -26 6 -20', 'white.s', 3.4)
        oval(0, -76, 28, 20, 'gold.l' if gold else 'skin')
        oval(-11, -80, 3.6, 5, INK, False)
        oval(11, -80, 3.6, 5, INK, False)
        oval(0, -70, 8, 7, 'gold.o' if gold else 'peach.o')
        shape('M-20 -62Q0 -68 20 -62Q14 -52 0 -58Q-14 -52 -20 -62z', 'gold.l' if gold else 'white')
        shape('M-36 -86Q-30 -130 14 -166Q18 -120 36 -86Q0 -72 -36 -86z', 'gold' if gold else 'red')
        line('M-34 -90Q0 -76 34 -90', 'gold.s' if gold else 'cream.m', 5)
        if gold:
            lamp(48, -44, 15)
            glint(-44, -124, 12)


@family(6118)
def pennants(level):
    match level:
        case 1:
            shadow(36, 12, 2, 8)
            cylinder(0, 8, 22, 9, 'stone')
            rod('M0 0V-140', 'wood', 7)
            shape('M4 -136Q40 -146 82 -120Q40 -112 4 -84z', 'red')
            star(28, -114, 12, 'yellow')
            oval(0, -144, 8, 8, 'gold.o')
        case 2:
            shadow(106, 26, 2, 8)
            for x in (-88, 88):
                cylinder(x, 8, 17, 8, 'stone')
                rod(f'M{x} 2V-132', 'wood', 7)
                oval(x, -136, 8, 8, 'gold.o')
            line('M-88 -122Q0 -88 88 -122', INK, 5)
            for i, p in enumerate(('red', 'yellow', 'teal', 'pink', 'green')):
                x = -64 + i * 32
                y = -104 - abs(x) * .17 + 2
                shape(f'M{x - 15} {y - abs(x + 15) * .03}L{x + 15} {y}L{x} {y + 42}z', p)
        case 3:
            shadow(96, 34, 2, 8)
            cylinder(0, 10, 40, 12, 'stone')
            for i, (p, a) in enumerate((('red', -92), ('yellow', -56), ('teal', -20), ('pink', 20), ('green', 56), ('violet', 92))):
                line(f'M0 -160Q{a * .4} -90 {a} {6 - abs(a) * .14}', INK, 12)
                line(f'M0 -160Q{a * .4} -90 {a} {6 - abs(a) * .14}', p + '.m', 6.5)
            rod('M0 2V-168', 'white', 8)
            for i in range(5):
                line(f'M-5 {-16 - i * 30}L5 {-30 - i * 30}', 'red.m', 5)
            for x, y, p, n in ((-30, -152, 'pink', 5), (30, -152, 'white', 7), (-14, -142, 'white', 7), (14, -142, 'pink', 5), (0, -160, 'yellow', 6)):
                flower(x, y, 14, p, 'orange' if p == 'yellow' else 'yellow', n)
            flag(0, -166, 30, 'red', 28)


@family(7020, also=('1',))
def blessed_statue(level, awake):
    shadow(86, 38, 2, 8)
    glow(0, -80, 118, 'yellow.l', 1 if awake else .8)
    cylinder(0, 12, 84, 16, 'stone')
    cylinder(0, -4, 68, 16, 'gold')
    shape('M-66 -24Q-70 -52 -36 -56H36Q70 -52 66 -24Q40 -8 0 -8Q-40 -8 -66 -24z', 'stone')
    line('M-44 -30Q-10 -14 6 -26M44 -30Q24 -16 10 -20', 'stone.s', 3.4)
    shape('M-36 -50Q-48 -90 -30 -106H30Q48 -90 36 -50Q0 -38 -36 -50z', 'stone')
    shape('M-40 -100Q0 -84 40 -100L42 -88Q0 -72 -42 -88z', 'gold')
    oval(0, -126, 34, 32, 'stone.o')
    for x in (-36, 36):
        shape(f'M{x - 5} -128Q{x} -140 {x + 5} -128L{x + 4} -108Q{x} -102 {x - 4} -108z', 'gold')
    if awake:
        for x in (-12, 12):
            oval(x, -127, 5, 6.5, INK, False)
            oval(x - 1.6, -129.6, 1.9, 2.3, '#ffffff', False)
        shape('M-9 -113Q0 -110 9 -113Q6 -101 0 -101Q-6 -101 -9 -113z', 'red.s')
    else:
        line('M-18 -128Q-12 -122 -6 -128M6 -128Q12 -122 18 -128M-9 -112Q0 -105 9 -112', INK, 3.4)
    oval(-20, -116, 5, 3, '#f2705f', False, .45)
    oval(20, -116, 5, 3, '#f2705f', False, .45)
    crown(0, -152, 18)
    for side in (-1, 1):
        shape(f'M{side * 36} -88Q{side * 60} -70 {side * 40} -46L{side * 14} -44L{side * 14} -54L{side * 34} -60Q{side * 40} -70 {side * 30} -78z', 'stone')
    for x, t in ((-14, -20), (0, 4), (14, 22)):
        with at(x, -58, turn=t):
            box(-8, -28, 16, 30, 'pink', 2)
            line('M-4 -20H4M-4 -14H4', 'cream.l', 2.6)
    shape('M-32 -58Q0 -46 32 -58Q28 -32 0 -30Q-28 -32 -32 -58z', 'gold')
    gem(0, -44, 6, 'red', 6)
    glint(-60, -132, 11)
    glint(62, -120, 9)


@family(7323)
def music_box(level):
    shadow(68, 24, 2, 8)
    glow(0, -80, 96, 'pink.l', .8)
    cylinder(0, 8, 62, 38, 'pink')
    ring(0, 4, 63, 8, 'gold')
    ring(0, -24, 63, 8, 'gold')
    oval(0, -30, 50, 22, 'white.l')
    for x in (-34, 0, 34):
        star(x, -4 + 6 * (x == 0), 8, 'yellow.l', 0, False)
    rod('M62 -14H80V-26', 'gold', 6)
    oval(80, -30, 6, 6, 'red.o')
    # the dancing pair
    for x, cloth, skin_, t in ((-13, 'teal', 'skin', 6), (14, 'white', 'skin', -6)):
        with at(x, -34, turn=t):
            shape('M-4 -36Q-20 -8 -19 2Q0 10 19 2Q20 -8 4 -36z' if cloth == 'white' else 'M-9 -36Q-13 -12 -10 2H10Q13 -12 9 -36z', cloth)
            oval(0, -48, 13, 13, skin_)
            shape('M-13 -48Q-13 -64 0 -64Q14 -64 13 -46Q4 -56 -13 -48z', 'brown' if x < 0 else 'gold')
            oval(-4, -46, 1.8, 2.6, INK, False)
            oval(4, -46, 1.8, 2.6, INK, False)
    line('M-8 -62Q0 -74 10 -64', INK, 8)
    line('M-8 -62Q0 -74 10 -64', 'skin.m', 4)
    for x, y in ((-56, -92), (54, -108), (-30, -122)):
        with before():
            line(f'M{x} {y}v-18l12 -4v16', 'violet.s', 4)
            oval(x - 4, y, 5, 4, 'violet.s', False)
            oval(x + 8, y - 6, 5, 4, 'violet.s', False)


@family(6005)
def merge_stone(level):
    match level:
        case 1:
            shadow(44, 15, 2, 8)
            shape('M-38 0L-26 -40L6 -52L36 -30L40 2L12 14L-24 12z', 'marble')
            shape('M-26 -40L6 -52L2 -24L-14 -18z', 'white.l', False)
            line('M-14 -18L2 -24L14 14M2 -24L36 -30', 'marble.s', 3.4)
            line('M-22 -4Q-10 -16 6 -8', 'lilac.s', 5)
        case 2:
            shadow(54, 17, 2, 8)
            shape('M-48 -6Q-52 -60 4 -78L24 -64L14 -46Q-14 -38 -14 -8L-28 6z', 'marble')
            shape('M20 10L34 -6L48 4L38 16z', 'marble')
            line('M-34 -14Q-32 -46 6 -60', 'lilac.s', 6)
            line('M-14 -8L-28 -16M14 -46L4 -58', 'marble.s', 3.4)
        case 3:
            shadow(62, 20, 2, 8)
            glow(0, -50, 80, 'lilac.l', .7)
            shape('M14 -106L2 -84L12 -66L-4 -44L10 -26L-2 8Q-62 8 -62 -48Q-62 -104 14 -106z', 'marble')
            line('M-6 -32Q-30 -22 -34 -46Q-32 -76 2 -86M-46 -46Q-48 -14 -14 -4', 'lilac.s', 6)
            glint(-44, -96, 10)
        case 4:
            shadow(62, 20, 2, 10)
            glow(0, -58, 112, 'lilac.l', 1)
            with at(0, -58):
                oval(0, 0, 60, 60, 'marble.o')
                for i, c in enumerate(('red.m', 'orange.m', 'yellow.m', 'green.m', 'blue.m', 'violet.m')):
                    with at(turn=i * 60):
                        line('M4 -2Q22 -6 24 14Q22 34 4 46', c, 8)
                oval(0, 0, 10, 10, 'white.l')
            shine(-26, -92, 14)
            glint(50, -106, 14)
            glint(-58, -26, 10)
            glint(-40, -118, 9)


@family(6006, also=('1',))
def reward_bubble(level, window):
    glow(0, -62, 100, 'yellow.l', .8)
    if not window:      # on the board it shows the real reward
        coin(-23, -50, 25)
        gem(24, -49, 21, 'blue', 6)
        star(1, -84, 29, 'yellow')
    with before():
        oval(0, -62, 57, 57, '#fff0b0', False, .36)
        line('M-57 -62A57 57 0 1 0 57 -62A57 57 0 1 0 -57 -62', 'gold.s', 7)
        line('M-57 -62A57 57 0 1 0 57 -62A57 57 0 1 0 -57 -62', 'gold.l', 3)
        line('M-34 -31A47 47 0 0 0 34 -31', 'pink.m', 5, .8)
        shine(-25, -97, 15, 8, -40, .95)
        oval(27, -97, 5, 5, '#ffffff', False, .9)
        bow(0, -10, 20, 'red')
    glint(48, -116, 14)


@family(6013)
def sky_visitor(level):
    # The wind blows to the right.
    with at(flip=level != 3):
        visitor(level)


def visitor(level):
    match level:
        case 1 | 2:
            p, light = (('orange', 'yellow'), ('violet', 'pink'))[level - 1]
            glow(-16, -48, 74, p + '.l', .9)
            with behind():
                shape('M-20 -80L110 -134L86 -104L122 -98L70 -74L104 -54L10 -16z', light + '.l', False, .6)
                shape('M-10 -70L76 -104L60 -82L84 -74L50 -58L0 -24z', light + '.m', False, .7)
            rock('-58,-44 -46,-76 -16,-90 18,-80 34,-52 26,-20 -2,-4 -38,-12', p, cracks='M-8 -66l10 10l-6 12')
            oval(-28, -34, 8, 6, p + '.s', False)
            oval(10, -28, 6, 5, p + '.s', False)
            shine(-28, -70, 12)
            for x, y, r in ((70, -128, 11), (96, -76, 9), (48, -34, 8)):
                star(x, y, r, 'yellow.l', 12, False) if level == 2 else glint(x, y, r)
        case 3:
            rod('M4 30Q12 -6 0 -40', 'leaf', 4)
            leaf(7, 20, 34, -24, 'leaf')
            edge = []
            for i in range(44):
                f = math.tau * i / 44
                k = 62 if i % 2 else 51
                edge.append((math.cos(f) * k, -66 + math.sin(f) * k))
            shape('M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in edge) + 'z', 'white.o')
            for r, n, turn in ((46, 16, 0), (28, 10, 18)):      # seeds, each under its own parasol
                for i in range(n):
                    with at(0, -66, turn=turn + 360 * i / n):
                        line(f'M0 -8V{-r}M0 {-r}l-7 -6M0 {-r}v-9M0 {-r}l7 -6', 'grey.m' if r > 30 else 'grey.s', 2.6)
            oval(0, -66, 9, 9, 'brown.o')
            for x, y, t in ((76, -120, 30), (98, -70, 52), (66, -158, 14)):
                with at(x, y, turn=t):
                    shape('M-3 10Q0 22 3 10z', 'brown')
                    line('M0 10V-6', INK, 3)
                    shape('M-16 -8Q-14 -22 -6 -18Q0 -28 6 -18Q14 -22 16 -8Q0 -1 -16 -8z', 'white')
        case 4:
            shape('M-6 -34L-58 -64L-92 -40L-66 -50L-24 -10z', 'blue')
            shape('M-24 -12L22 -98L34 -20L8 0z', 'blue.l')
            shape('M-24 -12L54 -78L26 -4L4 8z', 'blue')
            shape('M-24 -12L4 8L26 -4L2 -26z', 'blue.s')
            shape('M18 -12L78 -46L40 -2L8 4z', 'blue.l')
            shape('M-92 -40L-66 -50L-58 -64z', 'orange')


@family(6001, also=('1',))
def find(level, empty):
    if empty and level != 2:
        return
    with at(0, 0, 1.2 if level != 14 else 1.08):
        little_find(level, empty)


def little_find(level, empty):
    def bubble(r, y):
        with before():
            oval(0, y, r, r, '#e3f5ff', False, .42)
            line(f'M{-r} {y}A{r} {r} 0 1 0 {r} {y}A{r} {r} 0 1 0 {-r} {y}', '#7fc4e6', 5)
            for k, c in ((.87, 'pink.m'), (.77, 'yellow.m'), (.67, 'teal.m')):
                line(f'M{-r * k * .7:.1f} {y + r * k * .7:.1f}A{r * k:.1f} {r * k:.1f} 0 0 0 {r * k * .7:.1f} {y + r * k * .7:.1f}', c, 5, .8)
            shine(-r * .42, y - r * .5, r * .27, r * .14, -40, .95)
            oval(r * .45, y - r * .5, r * .08, r * .08, '#ffffff', False, .9)

    match level:
        case 1:
            shadow(34, 11, 2, 12)
            bubble(42, -58)
        case 2:
            shadow(50, 16, 2, 12)
            if not empty:       # the board shows the real offer
                with at(0, -46, .85):
                    block(-22, -22, 22, 22, 0, 32, 'red')
                    with flat(-22, -22, 32):
                        box(17, 0, 10, 44, 'yellow.l')
                    with west(-22, 22):
                        box(17, -32, 10, 32, 'yellow.a')
                    with east(22, 22):
                        box(17, -32, 10, 32, 'yellow.b')
                    bow(0, -32, 13, 'yellow')
            bubble(66, -68)
        case 3:
            shadow(78, 24, 2, 8)
            with at(0, -26, turn=-18):
                shape('M-66 -22Q-78 0 -66 22H30Q44 20 50 10H66V-10H50Q44 -20 30 -22z', 'mint')
                box(-44, -11, 58, 22, 'cream', 8)
                line('M-18 -10V10', 'red.m', 6)
                box(62, -13, 20, 26, 'wood', 4)
                shine(-34, -16, 20, 4, 0, .8)
        case 4:
            shadow(44, 14, 2, 8)
            rod('M2 10Q14 -12 2 -42', 'green', 6)
            for a in (45, 135, 225, 315):
                with at(0, -56, turn=a):
                    shape('M0 0Q-26 -10 -22 -30Q-14 -44 0 -34Q14 -44 22 -30Q26 -10 0 0z', 'green.o')
                    line('M0 -4V-24', 'green.l', 3.4)
            with at(16, -74):
                shape('M0 -12Q9 0 6 7Q0 13 -6 7Q-9 0 0 -12z', 'blue.o')
            glint(-38, -96, 10)
        case 5:
            shadow(34, 11, 2, 12)
            line('M-16 -62L-14 -22M16 -62L14 -22', INK, 3.4)
            shape('M0 -56Q-46 -84 -44 -120Q-40 -160 0 -160Q40 -160 44 -120Q46 -84 0 -56z', 'red.o')
            shape('M-7 -50L0 -60L7 -50z', 'red')
            shine(-20, -134, 13, 8, -50)
            box(-20, -28, 40, 30, 'wood', 6)
            line('M-19 -13H19', 'wood.s', 3.4)
            box(-15, -40, 30, 18, 'cream', 3)
            line('M-14 -38L0 -28L14 -38', 'cream.s', 3)
        case 6:
            shadow(72, 28, 2, 8)
            block(-36, -32, 36, 32, 0, 42, 'tan')
            with flat(-36, -32, 42):
                box(28, 0, 14, 64, 'cream.l')
            with west(-36, 32):
                box(28, -42, 14, 42, 'cream.a')
                box(46, -34, 20, 15, 'red.l')
            with at(6, -58, turn=-14):
                shape('M-40 -6L4 -10L34 -30Q46 -8 38 20L6 8L-40 6z', 'gold')
                oval(36, -4, 9, 26, 'gold.s', turn=-8)
                oval(-42, 0, 5, 8, 'gold.l')
            line('M62 -84l12 -6M66 -68h14M60 -98l10 -12', 'orange.m', 4.5)
        case 7:
            shadow(52, 16, 2, 8)
            line('M-30 -10Q-54 -54 -32 -80Q0 -104 32 -80Q54 -54 30 -10', INK, 30)
            line('M-30 -10Q-54 -54 -32 -80Q0 -104 32 -80Q54 -54 30 -10', 'steel.m', 21)
            line('M-32 -14Q-52 -54 -30 -78Q-8 -92 10 -88', 'steel.l', 6)
            for x, y in ((-38, -26), (-42, -50), (-26, -74), (26, -74), (42, -50), (38, -26)):
                oval(x, y, 3, 3, 'steel.d', False)
            bow(0, -88, 18, 'red')
        case 8:
            shadow(50, 16, 2, 8)
            with at(0, -40, turn=-12):
                shape('M-26 34L-30 -20Q-28 -52 2 -54Q30 -52 30 -14L46 -24Q60 -22 54 -6L28 20L26 34z', 'red')
                shape('M-32 28Q0 36 32 28L30 48Q0 56 -30 48z', 'white')
                line('M-14 -30L-4 -14L6 -30M-4 -14V6', 'white.l', 5)
        case 9:
            shadow(56, 20, 2, 8)
            shape('M-48 -14H48L54 8Q0 24 -54 8z', 'red')
            line('M-48 0Q0 12 48 0', 'gold.m', 6)
            with inside(oval_path(0, -58, 52, 52), 'ice.o'):
                oval(0, -10, 60, 26, 'white.l', False)
                for x, p in ((-24, 'red'), (6, 'teal')):
                    box(x, -50, 20, 18, 'cream.m')
                    shape(f'M{x - 4} -48L{x + 10} -64L{x + 24} -48z', p)
                    box(x + 7, -42, 6, 10, 'brown.m', 0, False)
                shape('M34 -32L42 -62L50 -32z', 'fern')
            with before():
                for x, y in ((-30, -78), (-10, -92), (14, -80), (32, -88), (-36, -56), (26, -66)):
                    oval(x, y, 2.8, 2.8, '#ffffff', False)
                shine(-26, -86, 15, 7, -40, .8)
        case 10:
            shadow(76, 20, 2, 8)
            shape('M-10 -26L16 -88L36 -24z', 'cream')
            shape('M16 -88L36 -24L14 -22z', 'cream.s')
            shape('M-76 -36L-8 -22L4 -22L76 -36L46 8H-44z', 'white')
            shape('M-8 -22L4 -22L46 8H-44z', 'white.s', False, .6)
            line('M-76 -36L-44 8M76 -36L46 8M-8 -22L-44 8M4 -22L46 8', INK, 3)
        case 11:
            shadow(40, 13, 2, 12)
            glow(0, -54, 78, 'yellow.l', 1)
            with at(0, -54, turn=8):
                star(0, 0, 44, 'yellow')
                oval(-9, 0, 3.6, 5, INK, False)
                oval(9, 0, 3.6, 5, INK, False)
                line('M-5 9Q0 13 5 9', INK, 3.4)
            glint(42, -92, 11)
        case 12:
            shadow(68, 18, 2, 8)
            with at(-4, -34, turn=-28):
                line('M-30 0H54M40 0V16M52 0V18', INK, 17)
                line('M-30 0H54M40 0V16M52 0V18', 'gold.m', 9)
                line('M-56 0A18 18 0 1 0 -20 0A18 18 0 1 0 -56 0', INK, 18)
                line('M-56 0A18 18 0 1 0 -20 0A18 18 0 1 0 -56 0', 'gold.m', 10)
            line('M-34 -2L-18 10', 'red.m', 4)
            with at(-8, 14, turn=14):
                box(-14, -10, 30, 22, 'cream', 3)
                line('M-6 -2H8M-6 5H4', 'cream.s', 3)
        case 13:
            shadow(74, 20, 2, 8)
            shape('M-66 6Q-74 -14 -52 -22Q-40 -20 -34 -4Q20 -10 62 -2Q76 6 64 10H-56z', 'tan')
            oval(14, -38, 38, 36, 'violet.o')
            line('M14 -30Q4 -36 12 -44Q30 -46 30 -28Q22 -10 0 -16Q-18 -28 -8 -52', 'violet.s', 5)
            line('M-58 -8q4 4 8 0', INK, 3)
            rod('M-52 -22L-48 -36', 'tan', 3)
            shape('M-72 -20Q-64 -40 -40 -44Q-14 -48 -12 -34Q-24 -34 -36 -16Q-54 -8 -72 -20z', 'blue')
            line('M-70 -20Q-54 -10 -38 -17', 'white.m', 6)
            oval(-10, -32, 6, 6, 'white.o')
            with before():
                line('M-78 -54h10l-10 12h10M-94 -76h13l-13 15h13', '#ffffff', 4)
        case 14:
            shadow(88, 36, 2, 8)
            def front():
                line('M14 0V-60M70 0V-60', 'wood.s', 3)
                door(42, 0, 34, 42, 'brown')
                shape('M31 -30Q42 -36 53 -30Q54 -14 42 -7Q30 -14 31 -30z', 'blue')
                line('M42 -32V-10', 'silver.l', 4)

            house(-42, -36, 42, 36, 38, 32, 'wood', 'red', 7, front)
            with east(42, 36):
                round_window(36, -50, 7)
                line('M18 -8L54 -34M18 -34L54 -8', INK, 9)
                line('M18 -8L54 -34M18 -34L54 -8', 'steel.l', 4)
        case _:
            shadow(86, 30, 2, 10)
            glow(0, -60, 104, 'yellow.l', .8)
            for x, y, t in ((-34, -98, -20), (30, -104, 18), (0, -116, 0), (-56, -70, -30), (58, -74, 24)):
                coin(x, y, 18, turn=t)
            shape('M-48 -66Q-80 -30 -62 2Q0 22 62 2Q80 -30 48 -66L36 -84L22 -74L8 -90L-8 -76L-24 -90L-34 -74z', 'tan')
            line('M-40 -54Q-54 -28 -48 -6M38 -54Q50 -30 46 -8', 'tan.s', 4)
            shape('M0 -58L22 -32L10 -28L24 -2L2 -18L-8 -34L4 -38z', 'gold.s')
            coin(-14, -30, 15, turn=-10)
            coin(-62, 14, 15, turn=-10)
            coin(56, 16, 17, turn=12)
            coin(20, 20, 13)
            glint(-48, -120, 12)
            glint(58, -116, 10)
