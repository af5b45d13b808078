"""What grows, lies about and merges: wood, stone, crops, flowers and so on."""
from parts import *
from registry import family


def item(kind):
    """The first steps are small things: they are drawn nearer, or one would not see them on the board."""
    def keep(draw):
        def sized(level):
            with at(scale={1: 1.4, 2: 1.25}.get(level, 1.12)):
                draw(level)
        return family(kind)(sized)
    return keep


@item(1005)
def wood(level):
    match level:
        case 1:
            # A short fork with a pale end: longer ones, side by side or in a column, would read as one vine.
            shadow(40, 13, 2, 4)
            with at(6, -4):
                shape('M-25 0L-6 -25Q-18 -33 -27 -33Q-34 -40 -27 -47Q-10 -46 4 -36Q14 -48 19 -62Q27 -70 34 -61Q30 -34 12 -15L-8 9Q-20 12 -25 0z', 'wood')
                line('M-10 -6L2 -20M14 -34Q21 -44 24 -54', 'wood.s')
                oval(-17, 4, 9.5, 6, 'tan', turn=28)
                leaf(-26, -40, 30, 196)
        case 2:
            shadow(76, 24, 2, 10)
            for dx, dy, t in ((0, -26, -24), (4, -14, 18), (0, 0, -8), (-2, 12, 8), (0, -8, -2)):
                with at(dx, dy, turn=t):
                    shape('M-72 -9H70Q78 -9 78 0Q78 9 70 9H-72z', 'wood')
                    line('M-46 -1H-20M26 1H54', 'wood.s', 3)
                    rings(-72, 0, 6, 9)
            shape('M-12 -36Q6 -42 20 -34L16 22Q2 30 -12 22z', 'green')
            line('M-4 -36L-4 22M8 -36L6 22', 'green.s', 3)
            leaf(8, -34, 40, -60, 'green')
            leaf(2, -34, 32, -130, 'green')
        case 3:
            shadow(92, 30, 6, 10)
            log(-58, -8, 112, 36, -10)
            leaf(30, -52, 46, -50)
        case 4:
            shadow(100, 36, 6, 12)
            log(-64, -24, 112, 27, -8)
            log(-42, 6, 112, 28, -8)
            log(-52, -54, 108, 27, -8)
            leaf(34, -84, 42, -40)
            leaf(30, -82, 32, -130)
        case 5:
            shadow(104, 44, 4, 10)
            for z in (0, 17, 34, 51):
                k = (0, 3, -2, 1)[z // 17]
                block(-62 + k, -30, 58 + k, 30, z, z + 14, 'wood')
                with west(-62 + k, 30, z):
                    line('M14 -8H50M70 -5H104', 'wood.s', 3)
            with flat(-61, -30, 65):
                line('M0 20H120M0 40H120M20 9H60M50 30H96M12 50H48', 'wood.s', 3.4)
            for x in (-34, 26):
                with west(x, 31):
                    box(0, -66, 9, 66, 'cream')
                with flat(x, -30, 66):
                    box(0, 0, 9, 61, 'cream.l')
            with at(*iso(30, 31, 46)):
                leaf(0, 0, 34, 150, 'leaf')
                leaf(0, 0, 30, 40, 'leaf')
        case 6:
            shadow(108, 46, 4, 10)
            for y, z in ((-32, 0), (2, 0), (-15, 33)):
                block(-64, y, 60, y + 30, z, z + 33, 'wood')
                with west(-64, y + 30, z):
                    line('M16 -20H52M74 -12H100M30 -7H54', 'wood.s', 3)
                with east(60, y + 30, z):
                    box(4, -28, 22, 22, 'tan.m', 2, False)
                    line('M9 -22H21V-10H9z', 'tan.s', 3)
            for x in (-40, 26):
                with west(x, 33):
                    box(0, -33, 13, 33, 'steel.a')
                    oval(6.5, -24, 2.4, 2.4, 'steel.d', False)
                with west(x, 16, 34):
                    box(0, -33, 13, 33, 'steel.a')
                with flat(x, -15, 67):
                    box(0, 0, 13, 31, 'steel.l')
            leaf(24, -54, 40, -50)
        case 7:
            shadow(62, 26, 6, 4)
            cylinder(0, 6, 44, 12, 'stone')
            cylinder(0, -4, 27, 132, 'wood', 'tan.l', 30)
            ring(0, -20, 29, 11, 'gold')
            oval(-10, -96, 11, 13, 'tan.l')
            oval(12, -95, 11, 13, 'tan.l')
            oval(-9, -94, 4.5, 6, INK, False)
            oval(11, -93, 4.5, 6, INK, False)
            shape('M-5 -86L7 -86L1 -74z', 'orange')
            line('M-15 -62Q0 -50 16 -62M-15 -50Q0 -38 16 -50', 'wood.s', 4)
            rod('M-30 -8Q-38 -34 0 -38Q36 -44 26 -74Q18 -100 30 -116', 'leaf', 6)
            for x, y, t in ((-30, -24, 190), (4, -40, 60), (31, -60, -20), (24, -92, 10), (30, -116, -60), (-14, -36, -110)):
                leaf(x, y, 26, t)
            rings(0, -136, 27, 13)
        case 8:
            shadow(108, 34, 4, 12)
            wheel(46, -22, 28)
            for x, y in ((-30, -78), (8, -82), (-12, -106)):
                log(x, y, 56, 19, -8)
            shape('M-78 -72H74L62 -22H-64z', 'brown')
            line('M-72 -56H69M-68 -40H65', 'brown.s', 4)
            box(-84, -80, 164, 14, 'wood', 5)
            rod('M66 -34L104 -22', 'wood', 9)
            wheel(-34, -14, 32)
            for x in (-66, 62):
                oval(x, -73, 4, 4, 'gold.l', False)
            leaf(-46, -84, 34, -130)
        case 9:
            shadow(104, 40, 2, 2)
            shape('M-46 -112Q-44 -50 -58 -26Q-74 -4 -98 4Q-96 14 -72 12Q-50 10 -36 12Q-28 26 -14 26Q0 26 8 14Q34 20 56 14Q84 16 94 4Q62 -8 54 -34Q46 -70 50 -112z', 'wood')
            line('M-26 -86Q-24 -40 -38 -10M-4 -70Q-2 -40 -6 6M26 -90Q24 -50 40 -12M10 -40Q12 -20 18 -4', 'wood.s', 4.5)
            rings(2, -112, 49, 22)
            blob('-54,-116 -34,-134 -6,-138 4,-128 -16,-120 -22,-100 -32,-78 -42,-92 -52,-90', 'moss')
            blob('38,-124 56,-112 56,-84 46,-72 40,-92 30,-100', 'moss')
            mushroom(-64, 4, 20)
            mushroom(-42, 14, 14, 'orange')
            mushroom(60, -48, 15, turn=24)
            mushroom(54, -30, 11, 'orange', turn=30)
            ring(1, -32, 57, 11, 'gold')
            leaf(24, -118, 40, -70)
            leaf(24, -118, 32, -140)
        case 10:
            glow(0, -70, 120, 'amber.l', .9)
            shadow(92, 36, 2, 4)
            shape('M-78 -4Q-70 -60 -60 -112L-38 -134L-22 -112L2 -146L24 -114L44 -136L60 -104Q68 -50 82 -2Q40 26 0 24Q-44 24 -78 -4z', 'brown')
            line('M-60 -92Q-62 -50 -68 -8M62 -88Q64 -46 72 -6', 'brown.s', 5)
            with inside('M-34 0Q-50 -50 -34 -92Q0 -122 36 -92Q50 -50 36 0Q0 16 -34 0z', 'amber.o'):
                blob('-20,-16 -26,-50 -10,-86 8,-92 0,-60 10,-30 0,-8', 'yellow.l', False, .9)
                line('M22 -84Q34 -50 22 -10', 'amber.s', 4)
            glint(-14, -66, 12)
            glint(20, -34, 9)
            for y, w in ((-112, 61), (-18, 76)):
                shape(f'M{-w} {y}Q0 {y + 34} {w + 2} {y}L{w + 3} {y + 14}Q0 {y + 50} {-w - 2} {y + 14}z', 'gold')
                oval(0, y + 26, 9, 9, 'green.o')
            sprout(-50, -118, 34, -10)
            sprout(50, -116, 28, 14)


@item(1101)
def stone(level):
    match level:
        case 1:
            shadow(52, 18, 3, 8)
            rock('-46,-6 -40,-34 -12,-48 22,-44 44,-22 44,0 26,14 -26,14', cracks='M14 -22q10 4 8 14')
            shine(-16, -32, 12)
        case 2:
            shadow(82, 28, 3, 10)
            rock('-14,-22 -8,-54 18,-66 46,-56 56,-30 44,-8 4,-6', cracks='M34 -46q6 10 2 18')
            rock('-76,-2 -74,-28 -48,-42 -20,-34 -10,-8 -24,14 -60,14', 'slate', cracks='M-34 -18q8 6 2 14')
            rock('-4,8 4,-18 32,-28 62,-16 68,6 50,22 12,22')
            shine(16, -54, 11)
            shine(-54, -30, 9)
            shine(24, -16, 9)
        case 3:
            shadow(86, 30, 3, 10)
            shape('M-74 2L-62 -44L-24 -78L22 -74L62 -46L76 -4L52 20L-50 20z', 'stone')
            shape('M-62 -44L-24 -78L22 -74L8 -40L-30 -26z', 'stone.l', False)
            shape('M22 -74L62 -46L76 -4L52 20L30 -12L8 -40z', 'stone.s', False, .55)
            line('M-62 -44L-30 -26L8 -40L22 -74M-30 -26L-24 18M8 -40L30 -12L52 18', 'stone.s', 3.4)
            blob('-66,-40 -24,-82 4,-80 -2,-66 -16,-66 -22,-52 -36,-52 -42,-36 -56,-34', 'moss')
            grass(-60, 20, 13)
        case 4:
            shadow(104, 36, 3, 12)
            rock('-30,-40 -26,-78 6,-98 38,-84 46,-52 30,-32 -10,-30', cracks='M14 -70l8 12l-6 10', moss='-36,-66 -20,-96 22,-104 40,-84 20,-86 6,-74 -10,-82 -22,-66')
            rock('-94,2 -88,-38 -58,-56 -26,-46 -16,-10 -34,16 -74,18', 'slate', cracks='M-64 -28l10 8l-4 14')
            rock('10,-8 20,-46 52,-58 86,-40 94,-4 72,16 30,14', cracks='M64 -34l-6 14l10 8', moss='18,-42 50,-64 82,-46 70,-38 58,-46 44,-36 30,-40')
            rock('-44,14 -38,-16 -6,-28 24,-16 32,12 12,28 -28,28')
            rock('40,22 46,4 66,0 82,10 80,26 56,30', 'slate')
            shine(-20, -16, 10)
            shine(-66, -44, 10)
            grass(-88, 22, 13)
        case 5:
            shadow(92, 42, 4, 8)
            block(-46, -46, 46, 46, 0, 74, 'stone')
            with west(-46, 46):
                line('M12 -62l10 8M70 -20l-8 10M30 -30h14l-4 10M62 -58h12', 'stone.s', 4)
            with east(46, 46):
                line('M14 -54l10 4M60 -30l-8 8M24 -16h16M66 -60l8 4', 'stone.d', 4)
            with flat(-46, -46, 74):
                box(14, 14, 64, 64, 'stone.m', 4, False, .5)
            blob('-94,-76 -50,-100 -18,-106 -24,-92 -44,-84 -50,-70 -64,-74 -72,-58 -84,-62', 'moss')
            grass(-70, 26, 13)
        case 6:
            shadow(104, 44, 4, 8)
            block(-52, -40, 48, 8, 0, 44, 'stone')
            block(-52, 10, 0, 52, 0, 44, 'slate')
            block(4, 10, 52, 52, 0, 44, 'stone')
            block(-28, -22, 24, 26, 45, 88, 'stone')
            with west(-52, 52):
                line('M12 -30h16M30 -12l10 4M68 -32h14', 'stone.d', 4)
            with west(-28, 26, 45):
                line('M14 -32h14M30 -12h10', 'stone.s', 4)
            blob('-52,-88 -4,-112 20,-108 8,-98 -8,-94 -14,-82 -26,-86 -34,-74 -46,-78', 'moss')
            leaf(-68, -30, 30, 120, 'moss')
            grass(64, 20, 14)
        case 7:
            shadow(98, 40, 4, 6)
            cylinder(0, 6, 88, 34, 'stone')
            with at(0, -28):
                oval(0, 0, 70, 34, 'stone.m', False, .5)
                for a in range(0, 360, 45):
                    f = math.radians(a + 12)
                    line(f'M{math.cos(f) * 24:.1f} {math.sin(f) * 12:.1f}L{math.cos(f + .25) * 74:.1f} {math.sin(f + .25) * 36:.1f}', 'stone.s', 4)
            cylinder(0, -30, 58, 24, 'stone')
            oval(0, -54, 15, 8, 'brown.s')
            rod('M-2 -60Q0 -104 -10 -108L-66 -86', 'wood', 12)
            rod('M-66 -98V-74', 'wood', 12)
            blob('30,-64 58,-54 58,-38 46,-32 40,-44 26,-48', 'moss')
            blob('-90,-24 -78,-42 -62,-46 -66,-32 -74,-16 -84,-10', 'moss')
        case 8:
            shadow(72, 30, 4, 4)
            glow(0, -92, 78, 'amber.l', .95)
            cylinder(0, 6, 56, 14, 'stone')
            cylinder(0, -6, 20, 40, 'stone', foot=30)
            cylinder(0, -44, 46, 12, 'stone')
            with at(0, -58):
                shape('M-32 0L-30 -44H30L32 0Q0 14 -32 0z', 'stone')
                shape('M-17 0V-34Q0 -46 17 -34V0Q0 8 -17 0z', 'yellow.o')
                flame(0, 0, 15)
            shape('M-66 -96Q-30 -112 -14 -140H14Q30 -112 66 -96Q74 -88 64 -84Q0 -64 -64 -84Q-74 -88 -66 -96z', 'stone')
            blob('-66,-92 -40,-106 -20,-130 0,-126 -10,-106 -24,-100 -30,-86 -46,-88 -56,-80', 'moss')
            oval(0, -148, 13, 13, 'stone.o')
            grass(-50, 16, 14)
        case 9:
            shadow(108, 38, 2, 6)
            shape('M-92 8V-74Q-90 -150 0 -154Q90 -150 92 -74V8Q72 22 44 10V-68Q42 -104 0 -106Q-42 -104 -44 -68V10Q-72 22 -92 8z', 'stone')
            line('M-92 -20H-46M-92 -50H-45M-90 -84L-43 -76M-74 -122L-36 -94M-32 -148L-16 -106M32 -148L16 -106M74 -122L36 -94M90 -84L43 -76M92 -50H45M92 -20H46', 'stone.s', 4)
            shape('M-20 -160H20L15 -100H-15z', 'gold')
            oval(0, -130, 9, 10, 'blue.o')
            rod('M-84 4Q-98 -40 -76 -74Q-66 -100 -80 -120Q-70 -146 -36 -150', 'leaf', 6)
            for x, y, t in ((-88, -20, 160), (-82, -50, 10), (-72, -82, 200), (-78, -108, 10), (-66, -136, 190), (-36, -150, -10), (-44, -146, 80), (-86, 0, 20)):
                leaf(x, y, 28, t)
            leaf(70, -110, 30, 70)
            leaf(76, -108, 26, 20)
            grass(70, 14, 14)
        case 10:
            glow(0, -76, 116, 'ice.m', .8)
            shadow(62, 20, 0, 20)
            with at(0, -40, turn=-8):      # the far half of the ring
                rod('M-96 8Q-106 -4 -84 -14Q-40 -26 0 -27Q40 -26 84 -14Q106 -4 96 8', 'gold.s', 11)
            shape('M-80 -64L-48 -48L-40 -14L-12 4L8 22L26 -6L52 -20L60 -50L82 -66Q60 -92 0 -92Q-60 -92 -80 -64z', 'stone')
            line('M-48 -48L-20 -40L-10 0M60 -50L28 -38L24 -4', 'stone.s', 4)
            shape('M-60 -78L-52 -122L-20 -150L24 -148L54 -118L62 -78Q0 -54 -60 -78z', 'stone')
            blob('-78,-70 -40,-88 40,-88 80,-70 60,-58 44,-66 26,-54 0,-62 -22,-52 -42,-64 -62,-56', 'moss')
            for d in ('M-26 -126L-34 -104L-24 -88', 'M4 -134V-108M-6 -120H14', 'M34 -122L26 -106L38 -92'):
                line(d, 'blue.l', 7)
                line(d, 'blue.m', 3)
            with at(0, -40, turn=-8):
                rod('M-98 2Q-96 26 0 28Q96 26 98 2', 'gold', 11)
                line('M-92 4Q-70 18 0 21Q40 20 66 14', 'gold.l', 4)
            glint(-62, -128, 11)
            glint(70, -110, 9)


@item(1102)
def crops(level):
    def ear(x, y, size, turn=0.0, paint='gold'):
        """An ear of wheat on a straw down to its foot."""
        with at(x, y, size / 50, turn):
            blob('0,4 -11,-8 -14,-24 -13,-42 0,-66 13,-42 14,-24 11,-8', paint)
            if size > 30:
                line('M-2 -60L-5 -84M3 -60L9 -82M-9 -48L-21 -72M9 -48L22 -70', paint + '.s', 3.6)
                line('M0 0V-42M-11 -14L0 -5L11 -14M-13 -28L0 -18L13 -28M-12 -42L0 -32L12 -42M0 -48V-56', paint + '.s', 3.2)
            else:
                line('M-9 -22L0 -12L9 -22M-8 -42L0 -32L8 -42', paint + '.s', 2.8)

    def straw(d, width=5):
        rod(d, 'yellow', width)

    def soil(w=54, h=20, y=4):
        blob(f'{-w},{y} {-w * .8},{y - h * .9} 0,{y - h * 1.4} {w * .8},{y - h * .9} {w},{y} {w * .6},{y + h * .8} {-w * .6},{y + h * .8}', 'brown')

    def pumpkin(x, y, r):
        with at(x, y, r / 40):
            oval(-22, -26, 22, 28, 'orange')
            oval(22, -26, 22, 28, 'orange')
            oval(0, -26, 22, 31, 'orange')
            line('M-10 -48Q-16 -26 -10 -4M10 -48Q16 -26 10 -4', 'orange.s', 3)
            rod('M0 -56Q0 -68 10 -72', 'leaf', 7)

    def field(paint):
        """A square bed with a low fence."""
        block(-58, -58, 58, 58, 0, 10, 'brown', paint)

    def fence(z=10):
        for x in (-54, -18, 18, 54):
            with at(*iso(x, 58, z)):
                box(-4, -24, 8, 26, 'wood', 3)
            with at(*iso(58, x, z)):
                box(-4, -24, 8, 26, 'wood', 3)
        with west(-58, 58, z):
            box(0, -17, 116, 7, 'wood', 2)
        with east(58, 58, z):
            box(0, -17, 116, 7, 'wood', 2)

    def wheat_rows(skip=()):
        for y in (-44, -14, 16, 42):
            for x in (-44, -15, 15, 44):
                if (x, y) in skip:
                    continue
                px, py = iso(x + (y % 3) * 2, y, 10)
                line(f'M{px} {py}V{py - 20}', 'yellow.s', 6)
                ear(px, py - 14, 29, (x * 7 + y) % 13 - 6)

    match level:
        case 1:
            shadow(40, 13, 2, 6)
            shape('M-32 6Q-42 -26 -10 -48Q16 -62 34 -56Q42 -30 22 -4Q0 18 -32 6z', 'sand.o')
            line('M-24 2Q-28 -24 24 -50M-12 6Q0 -16 32 -40M-30 -10Q-30 -30 4 -48', 'brown.m', 5)
            shine(-12, -30, 10, 5, -50)
        case 2:
            shadow(60, 20, 2, 8)
            soil()
            rod('M0 -16Q-2 -34 2 -48', 'green', 6)
            leaf(2, -46, 54, -150, 'green', .5)
            leaf(2, -46, 62, -34, 'green', .5)
            for x, y in ((-30, -2), (22, 4), (-6, 8), (38, -8)):
                oval(x, y, 4, 3, 'brown.l', False)
        case 3:
            shadow(54, 18, 2, 8)
            soil(48, 17)
            rod('M2 -14Q-6 -60 4 -84', 'green', 5)
            leaf(0, -34, 48, -20, 'green', .34)
            leaf(0, -44, 44, -160, 'green', .34)
            ear(4, -74, 62, 8)
        case 4:
            shadow(58, 20, 2, 8)
            for x in (-26, -14, 0, 14, 26):
                straw(f'M{x * .3} -30L{x * 1.1} 12', 7)
            for x, t in ((-30, -26), (30, 26), (-16, -13), (16, 13), (0, 0)):
                straw(f'M{x * .2} -34L{x * 1.3} -74')
                ear(x * 1.3, -70, 50, t)
            shape('M-20 -46Q0 -38 22 -46L20 -24Q0 -16 -18 -24z', 'red')
            bow(0, -34, 18, 'red')
        case 5:
            shadow(88, 32, 2, 10)
            with at(0, -2):
                shape('M-40 -76H34Q74 -70 76 -32Q74 8 34 12H-40z', 'yellow')
                line('M-16 -58H44M-4 -40H62M-10 -20H56M0 -2H40', 'yellow.s', 4)
                oval(-40, -32, 34, 44, 'gold')
                line('M-40 -32Q-30 -40 -26 -28Q-26 -12 -44 -14Q-62 -22 -56 -44Q-44 -62 -28 -56', 'gold.s', 5)
                for x in (4, 36):
                    line(f'M{x} -76Q{x + 34} -32 {x} 12', 'red.m', 6)
            leaf(-14, -74, 30, -60, 'green')
        case 6:
            shadow(112, 54, 2, 12)
            field('yellow.s')
            wheat_rows()
            fence()
        case 7:
            shadow(112, 54, 2, 12)
            field('brown.m')
            for x, y, t, n in ((-70, -10, 200, 34), (0, -52, -70, 36), (60, -6, 20, 34), (20, 16, 40, 32), (-30, 4, 130, 34)):
                leaf(x, y, n, t, 'green', .6)
            pumpkin(4, -40, 24)
            pumpkin(-46, -14, 28)
            pumpkin(46, -14, 26)
            pumpkin(0, 18, 36)
            leaf(-16, 16, 36, 170, 'green', .6)
            leaf(26, 10, 32, -20, 'green', .6)
            fence()
        case 8:
            shadow(112, 54, 2, 12)
            field('yellow.s')
            wheat_rows(skip=((-15, 16), (15, 16), (15, -14), (15, 42), (44, 42), (44, 16)))
            with at(0, -4):
                rod('M0 8V-60', 'wood', 8)
                rod('M-50 -76H50', 'wood', 7)
                shape('M-48 -88Q0 -96 48 -88L46 -66L24 -66L26 -24H-26L-24 -66L-46 -66z', 'blue')
                box(8, -50, 14, 13, 'red', 2)
                for x in (-50, 50):
                    ear(x, -76, 18, 90 if x > 0 else -90)
                oval(0, -108, 26, 24, 'sand.o')
                oval(-9, -108, 3.6, 5, INK, False)
                oval(9, -108, 3.6, 5, INK, False)
                line('M-10 -99Q0 -91 10 -99', INK, 3.6)
                shape('M-40 -120Q-16 -128 -14 -154L16 -150Q18 -126 40 -118Q0 -106 -40 -120z', 'brown')
                line('M-17 -128Q0 -122 19 -126', 'red.m', 6)
            fence()
        case 9:
            shadow(112, 54, 2, 12)
            field('yellow.s')
            wheat_rows(skip=((-15, -14), (-15, 16), (15, 16), (15, -14), (15, 42), (44, 42), (44, 16)))
            cylinder(0, 4, 27, 84, 'cream', foot=36)
            shape('M-12 8V-16Q0 -28 12 -16V8Q0 12 -12 8z', 'brown')
            oval(0, -52, 8, 9, 'blue.o')
            shape('M-36 -78Q-22 -92 0 -130Q22 -92 36 -78Q0 -62 -36 -78z', 'red')
            for a in (20, 110, 200, 290):
                with at(0, -92, turn=a):
                    shape('M-3 0L-4 -66H18L15 -14L3 -10z', 'cream')
                    line('M5 -58V-18M-2 -48H15M-2 -32H14', 'tan.s', 3)
            oval(0, -92, 8, 8, 'gold.o')
            fence()
        case 10:
            shadow(104, 46, 2, 8)
            glow(0, -90, 100, 'yellow.l', .8)
            cylinder(0, 8, 92, 16, 'stone')
            cylinder(0, -8, 68, 42, 'stone')
            ring(0, -34, 69, 12, 'gold')
            shape('M-14 -14Q0 -28 14 -14Q8 4 0 8Q-8 4 -14 -14z', 'gold')
            for x, t in ((-50, -34), (50, 34), (-30, -20), (30, 20), (-10, -7), (12, 7)):
                straw(f'M{x * .5} -52L{x} -90')
                ear(x, -86, 54, t)
            shape('M-34 -78Q0 -64 36 -78L34 -54Q0 -40 -30 -54z', 'red')
            bow(0, -64, 19, 'red')
            with at(56, 12, turn=24):      # the sickle
                rod('M0 6V-16', 'wood', 8)
                shape('M-6 -18H6Q24 -26 24 -48Q22 -72 -8 -78Q6 -62 4 -46Q2 -34 -6 -28z', 'gold')
            pumpkin(-66, 12, 22)
            glint(-70, -110, 11)
            glint(60, -140, 9)


@item(1001)
def dew(level):
    def drop(x, y, r, turn=0.0):
        """Its round end around (x, y)."""
        with at(x, y, turn=turn):
            shape(f'M0 {-r * 1.75}Q{r * .25} {-r * 1.1} {r * .72} {-r * .6}A{r} {r} 0 1 1 {-r * .72} {-r * .6}Q{-r * .25} {-r * 1.1} 0 {-r * 1.75}z', 'blue.o')
            shine(-r * .42, -r * .2, r * .3, r * .17, -60, .85)
            oval(r * .45, r * .48, r * .12, r * .16, '#ffffff', False, .6)

    match level:
        case 1:
            shadow(36, 12, 2, 8)
            drop(0, -22, 30)
        case 2:
            shadow(74, 24, 2, 10)
            leaf(-74, 6, 152, -10, 'leaf', .4)
            drop(-22, -20, 15)
            drop(36, -32, 13)
            drop(8, -26, 22)
        case 3:
            shadow(58, 20, 2, 8)
            shape('M-50 -46Q-52 8 0 14Q52 8 50 -46z', 'wood.o')
            for x in (-30, -10, 10, 30):
                line(f'M{x} -30Q{x * .9} -6 {x * .4} 10', 'wood.s', 3)
            shape('M-58 -50Q0 -20 58 -50Q62 -36 54 -30Q0 -4 -54 -30Q-62 -36 -58 -50z', 'brown')
            oval(0, -52, 57, 20, 'brown.l')
            oval(0, -53, 47, 15, 'blue.v')
            oval(-14, -57, 16, 4, '#ffffff', False, .7)
            drop(20, -66, 15, 10)
            leaf(-50, -50, 46, -120)
        case 4:
            shadow(56, 20, 2, 8)
            with inside('M-15 -88V-74Q-54 -62 -54 -28Q-52 14 0 14Q52 14 54 -28Q54 -62 15 -74V-88z', '#dff4ff'):
                shape('M-60 -36Q-30 -46 0 -36Q30 -26 60 -36V30H-60z', 'blue.o', False)
                for x, y, r in ((-16, -14, 6), (14, -4, 8), (4, -26, 4)):
                    oval(x, y, r, r, 'blue.l', False, .8)
            shine(-32, -38, 15, 7, -65, .9)
            oval(0, -88, 20, 7, 'ice.m')
            box(-13, -108, 26, 22, 'wood', 5)
            rod('M-18 -72Q0 -64 18 -72', 'green', 5)
            leaf(14, -70, 38, 24)
            leaf(12, -70, 30, -24)
        case 5:
            shadow(70, 24, 2, 8)
            rod('M52 -78Q94 -78 84 -40Q76 -16 48 -18', 'ice', 9)
            with inside('M-34 -112L-40 -92Q-62 -70 -60 -34Q-56 16 0 16Q56 16 60 -34Q62 -70 40 -92L34 -112z', '#dff4ff'):
                shape('M-66 -68Q-34 -78 0 -68Q34 -58 66 -68V30H-66z', 'blue.o', False)
                for x, y, r in ((-20, -30, 7), (16, -12, 9), (6, -44, 5), (-6, -6, 5)):
                    oval(x, y, r, r, 'blue.l', False, .8)
            shine(-38, -58, 18, 8, -65, .9)
            rod('M-42 -94Q0 -80 42 -94', 'gold', 5)
            oval(0, -112, 36, 11, 'ice.m')
            leaf(-40, -112, 82, -8, 'leaf', .46)
            leaf(4, -116, 44, -60, 'leaf')
            drop(6, -126, 9)
        case 6:
            shadow(96, 36, 2, 8)
            shape('M-88 -10Q-84 24 0 28Q84 24 88 -10z', 'marble')
            oval(0, -12, 90, 32, 'gold.v')
            oval(0, -13, 79, 25, 'blue.v')
            oval(-22, -18, 30, 7, '#ffffff', False, .5)
            cylinder(0, -12, 13, 40, 'marble', foot=20)
            for k in (-1, 1):
                line(f'M{k * 36} -66Q{k * 62} -60 {k * 62} -20', 'blue.l', 8)
                line(f'M{k * 10} -62Q{k * 26} -50 {k * 28} -10', 'blue.l', 6)
            shape('M-54 -70Q-46 -34 0 -32Q46 -34 54 -70Q44 -62 34 -70Q24 -60 12 -70Q0 -60 -12 -70Q-24 -60 -34 -70Q-44 -62 -54 -70z', 'peach')
            line('M-34 -68L-12 -36M-12 -68L-4 -34M12 -68L4 -34M34 -68L12 -36', 'peach.s', 3.4)
            leaf(-8, -68, 48, -150)
            leaf(8, -68, 48, -30)
            drop(0, -86, 24)
            glint(40, -118, 10)
            glint(-52, -104, 8)


@item(1006)
def gold(level):
    match level:
        case 1:
            shadow(52, 18, 2, 8)
            shape('M-14 -62Q-56 -30 -46 0Q-40 16 0 16Q40 16 44 -2Q50 -32 14 -62z', 'green')
            shape('M-26 -84Q-14 -76 0 -84Q14 -76 28 -86Q24 -68 14 -62H-14Q-22 -70 -26 -84z', 'green.l')
            rod('M-16 -62Q0 -56 16 -62', 'gold', 6)
            line('M-18 -46Q-26 -30 -24 -14M14 -46Q18 -36 18 -26', 'green.s', 4)
            coin(26, 2, 19, turn=-14)
        case 2:
            shadow(44, 15, 2, 8)
            coin(0, -30, 37, 'bronze', -10)
            shine(-14, -48, 11)
        case 3:
            shadow(60, 24, 2, 8)
            coins(0, 0, 46, 5, 'bronze')
            coin(48, -2, 22, 'bronze', 16)
        case 4:
            shadow(52, 18, 2, 8)
            coin(0, -38, 46, 'silver', -8)
            shine(-17, -60, 14)
        case 5:
            shadow(78, 28, 2, 8)
            coins(-20, -8, 40, 7, 'silver')
            coins(34, 4, 36, 4, 'silver')
            coin(-26, 4, 28, 'silver', -20)
        case 6:
            shadow(58, 20, 2, 8)
            glow(0, -44, 80, 'yellow.l', .8)
            coin(0, -44, 54, 'gold', -8)
            shine(-20, -70, 16)
            glint(44, -86, 15)
        case 7:
            shadow(88, 32, 2, 8)
            coins(-30, -10, 38, 9)
            coins(40, -6, 36, 6)
            coins(2, 10, 38, 4)
            coin(60, 8, 22, turn=18)
            glint(-52, -108, 13)
        case 8:
            shadow(96, 32, 2, 10)
            rod('M66 -52Q82 -60 78 -74Q68 -78 68 -66', 'pink', 5)
            for x in (-34, 36):
                box(x - 12, -18, 24, 26, 'pink.s', 8)
            blob('-66,-44 -56,-84 -8,-98 46,-88 72,-52 60,-14 10,0 -44,-6', 'pink.o')
            shape('M-44 -84Q-64 -106 -50 -114Q-30 -110 -24 -92z', 'pink')
            shape('M-10 -94Q-8 -118 8 -116Q20 -104 14 -90z', 'pink')
            oval(-58, -44, 18, 20, 'pink.l')
            oval(-64, -44, 3.4, 5.5, 'pink.s', False)
            oval(-53, -44, 3.4, 5.5, 'pink.s', False)
            oval(-40, -64, 6, 8, INK, False)
            oval(-42, -67, 2.2, 2.6, '#ffffff', False)
            oval(-20, -46, 8, 5, '#f2705f', False, .5)
            box(4, -98, 30, 6, 'pink.d', 3)
            coin(18, -118, 20)
            shine(28, -74, 14)
            coins(-62, 14, 24, 2)
            coins(64, 12, 26, 3)
            coin(22, 10, 18, turn=-20)
        case 9:
            shadow(90, 32, 2, 8)
            glow(0, -100, 92, 'yellow.l', .8)
            for x, y, t in ((-34, -98, -20), (34, -98, 18), (0, -112, 0), (-14, -92, 10), (18, -92, -12)):
                coin(x, y, 23, turn=t)
            shape('M-54 -86Q-88 -50 -62 -6Q-46 18 0 18Q46 18 62 -6Q88 -50 54 -86z', 'rust')
            shape('M-60 -94Q0 -66 60 -94L62 -80Q0 -50 -62 -80z', 'rust.l')
            line('M-72 -44Q0 -14 72 -44', 'cream.m', 9)
            line('M-60 -36L-50 -24L-38 -30L-26 -18L-13 -25L0 -14L13 -25L26 -18L38 -30L50 -24L60 -36', 'rust.d', 4)
            shine(-44, -62, 14, 7, -50)
            coins(62, 14, 24, 2)
            coin(-58, 12, 20, turn=-14)
            glint(48, -122, 12)
        case 10:
            shadow(104, 42, 2, 10)
            glow(0, -90, 108, 'yellow.l', .85)
            shape('M-84 -40L-86 -124Q-30 -160 62 -130L70 -54z', 'brown')
            shape('M-74 -48L-76 -114Q-28 -146 52 -122L60 -58z', 'brown.s')
            for x, y, t in ((-58, -62, -14), (-34, -78, 8), (-8, -88, -10), (22, -84, 14), (48, -66, 0), (-20, -64, 20), (14, -64, -14)):
                coin(x, y, 23, turn=t)
            shape('M-92 -60L84 -66L76 10Q0 30 -82 16z', 'wood')
            line('M-88 -34L80 -40M-85 -10L78 -14', 'wood.s', 4)
            for x in (-66, 46):
                shape(f'M{x} -62L{x + 18} -63L{x + 17} 20L{x + 2} 19z', 'gold')
            shape('M-22 -64H14L12 -34Q-4 -24 -18 -34z', 'gold')
            oval(-4, -48, 5, 6, 'brown.d', False)
            coins(78, 16, 22, 2)
            coin(-84, 16, 19, turn=-16)
            glint(-46, -104, 13)
            glint(56, -100, 11)
        case 11:
            shadow(112, 46, 2, 10)
            glow(0, -80, 122, 'yellow.l', .9)
            blob('-106,16 -92,-22 -56,-54 -24,-86 10,-92 44,-62 84,-30 108,14 50,34 -50,34', 'gold')
            for x, y, t in ((-70, -14, -12), (-42, -42, 10), (-8, -70, -8), (28, -50, 14), (60, -18, -10), (-30, -6, 18), (16, -12, -16), (-84, 12, 4), (-2, 20, -6), (46, 16, 10), (82, 14, -14)):
                coin(x, y, 20, turn=t)
            gem(-58, 14, 13, 'red', 6)
            gem(64, -2, 12, 'blue', 6)
            gem(8, -36, 12, 'green', 6, 30)
            shape('M46 -52L44 -78H72L70 -50Q74 -36 58 -34Q42 -36 46 -52z', 'silver')
            oval(58, -78, 15, 5, 'silver.l')
            crown(-6, -90, 36)
            glint(-58, -72, 13)
            glint(88, -58, 12)
            glint(30, -122, 10)


@item(1103)
def flowers(level):
    match level:
        case 1:
            shadow(44, 13, 2, 8)
            for turn in (-172, -8, -140, -40):
                leaf(0, 4, 44, turn)
            with at(0, -14):
                oval(0, 0, 19, 19, 'pink.o')
                line('M-9 -2Q-4 -13 6 -8Q11 -1 2 3', 'pink.s', 3.4)
        case 2:
            shadow(40, 13, 2, 8)
            rod('M0 8Q6 -24 0 -56', 'leaf', 6)
            leaf(2, -8, 46, -20)
            leaf(2, -14, 42, -155)
            flower(0, -74, 36, 'white', 'yellow', 8)
        case 3:
            shadow(42, 14, 2, 8)
            rod('M0 8V-60', 'leaf', 7)
            leaf(0, 4, 76, -58, 'leaf', .3)
            leaf(0, 4, 72, -124, 'leaf', .3)
            tulip(0, -56, 44)
            shine(-12, -88, 10, 6, -60)
        case 4:
            shadow(56, 18, 2, 8)
            for x, y, t in ((-40, -78, 200), (44, -78, -20), (0, -112, -90), (-30, -98, -130), (32, -100, -50)):
                leaf(x * .6, y * .85, 34, t)
            tulip(-34, -68, 26)
            tulip(36, -68, 26, 'red')
            flower(-14, -98, 19, 'white', 'yellow', 7)
            flower(20, -102, 19, 'pink', 'yellow', 6)
            flower(2, -76, 23, 'white', 'yellow', 8)
            shape('M-48 -68L-14 -52L2 -64L18 -52L50 -68L16 8H-14z', 'cream')
            line('M-14 -52L0 4M18 -52L2 4', 'cream.s', 4)
            bow(1, -22, 16, 'pink')
        case 5:
            shadow(78, 26, 2, 8)
            rod('M-58 -50Q-50 -142 0 -142Q50 -142 58 -50', 'wood', 8)
            for x, y, t in ((-54, -50, 190), (54, -52, -10), (-24, -86, -120), (26, -88, -60)):
                leaf(x, y, 32, t)
            flower(-44, -62, 21, 'pink')
            flower(44, -62, 21, 'white', 'yellow', 7)
            tulip(-18, -66, 26, 'red')
            tulip(22, -66, 26, 'pink')
            flower(2, -66, 24, 'white', 'yellow', 8)
            with inside('M-64 -50H64L48 10Q0 22 -48 10z', 'tan'):
                for y in (-40, -24, -8, 8):
                    for x in range(-70, 70, 24):
                        line(f'M{x + (y + 40) / 16 % 2 * 12} {y}h13', 'tan.s', 5)
            box(-68, -56, 136, 12, 'wood', 6)
            bow(0, -44, 15, 'pink')
        case 6:
            shadow(106, 42, 2, 10)
            cylinder(0, 8, 98, 20, 'stone', 'brown.m')
            oval(0, -12, 84, 38, 'leaf.m')
            for x, y, r, p, n in ((-36, -38, 17, 'white', 7), (4, -44, 17, 'pink', 5), (42, -36, 17, 'white', 7), (-64, -20, 18, 'pink', 5), (68, -18, 18, 'pink', 5), (-22, -16, 20, 'pink', 5), (22, -14, 20, 'white', 7), (-46, 4, 18, 'white', 7), (46, 4, 18, 'pink', 5), (0, 10, 20, 'pink', 5)):
                flower(x, y, r, p, 'yellow', n)
            for x, y in ((-48, -56), (28, -60), (-8, -64)):
                tulip(x, y + 6, 20, 'red' if x == 28 else 'pink')
        case 7:
            shadow(96, 28, 2, 8)
            for x in (-66, 66):
                box(x - 8, -122, 16, 130, 'white.h', 3)
            rod('M-66 -114Q-60 -164 0 -166Q60 -164 66 -114', 'white', 12)
            line('M-66 -80H-50M66 -80H50M-66 -40H-50M66 -40H50', 'white.s', 4)
            for x, y, t in ((-76, -20, 160), (-56, -60, 20), (-80, -96, 200), (-50, -146, 40), (-20, -172, 200), (20, -172, -20), (50, -146, 140), (80, -96, -20), (56, -60, 160), (76, -20, 20)):
                leaf(x, y, 28, t)
            for x, y, r, p in ((-68, 0, 15, 'pink'), (-70, -42, 17, 'white'), (-68, -84, 18, 'pink'), (-58, -126, 18, 'white'), (-28, -158, 19, 'pink'), (8, -168, 20, 'white'), (40, -150, 18, 'pink'), (62, -118, 18, 'white'), (70, -76, 18, 'pink'), (68, -36, 16, 'white'), (70, 0, 15, 'pink')):
                flower(x, y, r, p, 'yellow', 6)
        case 8:
            shadow(106, 34, 2, 10)
            wheel(44, -22, 26, 'pink')
            for x, y, t in ((-66, -84, 200), (64, -86, -20), (-30, -110, -120), (30, -112, -60)):
                leaf(x, y, 34, t)
            for x, y, r, p, n in ((-56, -88, 21, 'pink', 5), (-26, -104, 21, 'white', 8), (8, -108, 22, 'red', 6), (40, -100, 21, 'white', 8), (62, -84, 20, 'pink', 5), (-38, -82, 20, 'yellow', 6), (-4, -84, 22, 'pink', 5), (30, -82, 21, 'white', 7)):
                flower(x, y, r, p, 'orange' if p == 'yellow' else 'yellow', n)
            shape('M-80 -76H76L66 -26H-66z', 'teal')
            line('M-74 -50H70', 'teal.s', 4)
            flower(0, -50, 14, 'white', 'yellow', 6)
            box(-86, -82, 168, 13, 'cream', 5)
            rod('M70 -40L106 -28', 'wood', 9)
            wheel(-34, -14, 32, 'pink')
            box(-72, -18, 9, 28, 'wood', 3)
        case 9:
            shadow(102, 40, 2, 8)
            shape('M-92 -14Q-88 24 0 30Q88 24 92 -14z', 'marble')
            oval(0, -16, 93, 34, 'gold.v')
            oval(0, -17, 82, 27, 'pink.v')
            for x, y in ((-50, -18), (-20, -6), (22, -8), (52, -20), (0, -26), (-30, -30), (34, -30)):
                oval(x, y, 8, 4.5, 'pink.s' if x % 4 else 'white.l', False, 1, 20)
            cylinder(0, -14, 15, 52, 'marble', foot=24)
            for k in (-1, 1):
                line(f'M{k * 38} -74Q{k * 66} -68 {k * 66} -26', 'pink.l', 9)
                line(f'M{k * 18} -66Q{k * 34} -50 {k * 34} -14', 'pink.l', 7)
                for x, y in ((58, -60), (67, -40), (34, -34)):
                    oval(k * x, y, 6, 4, 'pink.m', False, 1, 40)
            shape('M-56 -82Q-48 -48 0 -44Q48 -48 56 -82z', 'marble')
            oval(0, -82, 57, 18, 'gold.v')
            oval(0, -83, 48, 13, 'pink.v')
            for x, t in ((-34, 210), (34, -30), (0, -90)):
                leaf(x * .5, -86, 38, t)
            flower(-30, -96, 22, 'white', 'yellow', 7)
            flower(30, -96, 22, 'white', 'yellow', 7)
            flower(0, -112, 30, 'pink', 'yellow', 6)
            glint(-54, -126, 11)
            glint(58, -118, 9)
        case 10:
            glow(0, -104, 122, 'pink.l', .8)
            shadow(92, 34, 2, 4)
            shape('M-16 -96Q-14 -40 -34 -18Q-58 2 -84 6Q-66 18 -38 10Q-14 24 2 12Q26 22 44 10Q70 16 86 4Q56 -2 36 -18Q16 -40 20 -96z', 'gold')
            line('M-4 -80Q-4 -40 -14 -10M8 -70Q8 -40 16 -10', 'gold.s', 4)
            bush(-52, -112, 46, 40, 'pink', 8)
            bush(54, -112, 46, 40, 'pink', 8)
            bush(0, -142, 66, 52, 'pink', 10)
            for x, y, r in ((-66, -116, 14), (-26, -144, 16), (18, -166, 14), (42, -124, 16), (4, -118, 17), (72, -104, 12), (-30, -100, 12)):
                flower(x, y, r, 'white', 'yellow', 5)
            for x, y in ((-50, -40), (56, -50), (70, -20), (-76, -24)):
                oval(x, y, 7, 4, 'pink.m', False, 1, 30)
            glint(-78, -150, 12)
            glint(76, -150, 10)


@item(1104)
def bakery(level):
    def bun(x, y, w, h, paint='orange'):
        blob(f'{x - w},{y - h * .2} {x - w * .72},{y - h * .82} {x},{y - h} {x + w * .72},{y - h * .82} {x + w},{y - h * .2} {x + w * .7},{y} {x - w * .7},{y}', paint)
        shine(x - w * .4, y - h * .66, w * .24, w * .12)

    def berry(x, y, r=9):
        oval(x, y, r, r, 'red.o')
        oval(x - r * .35, y - r * .35, r * .28, r * .28, '#ffffff', False, .8)
        leaf(x, y - r * .8, r * 1.6, -30)

    def cream(x, y, w, drops=5, paint='white'):
        """Icing that runs down over a round edge."""
        d = f'M{x - w} {y}'
        for i in range(drops):
            a, b = math.pi * i / drops, math.pi * (i + 1) / drops
            m = (a + b) / 2
            d += f'Q{x - w * math.cos(a) * 1.0:.1f} {y + w * .5 * math.sin(a) + w * .34:.1f} {x - w * math.cos(m):.1f} {y + w * .5 * math.sin(m) + w * .28:.1f}'
            d += f'Q{x - w * math.cos(b):.1f} {y + w * .5 * math.sin(b) + w * .3:.1f} {x - w * math.cos(b):.1f} {y + w * .5 * math.sin(b) + 3:.1f}'
        shape(d + f'V{y}A{w} {w / 2} 0 0 0 {x - w} {y}z', paint)
        oval(x, y, w, w / 2, paint + '.l')

    match level:
        case 1:
            shadow(48, 16, 2, 8)
            shape('M-30 -66Q-52 -30 -42 4Q-34 16 0 16Q36 16 42 4Q52 -30 32 -66Q0 -76 -30 -66z', 'cream')
            shape('M-34 -84Q-18 -78 0 -86Q18 -78 36 -84L30 -64Q0 -52 -30 -64z', 'cream.l')
            rod('M-30 -64Q0 -54 31 -64', 'red', 5)
            shape('M0 -42Q-10 -30 -10 -20Q-10 -8 0 -6Q10 -8 10 -20Q10 -30 0 -42z', 'gold')
        case 2:
            shadow(62, 20, 2, 8)
            oval(0, 8, 66, 14, 'white.l')
            blob('-50,-6 -44,-34 -16,-52 22,-50 46,-32 50,-6 30,8 -30,8', 'cream')
            line('M-14 -34Q4 -42 20 -30M-26 -16Q-16 -22 -8 -16', 'cream.s', 4)
            shine(-20, -36, 11)
        case 3:
            shadow(62, 20, 2, 8)
            bun(0, 10, 58, 62)
            line('M-16 -40Q0 -46 18 -39M-22 -26Q0 -34 26 -24', 'orange.s', 4)
            for x, y in ((-6, -30), (12, -34), (-22, -20), (28, -18), (6, -16)):
                oval(x, y, 4, 2.6, 'cream.l', False, 1, 30)
        case 4:
            shadow(84, 26, 2, 10)
            with at(0, -4, turn=-8):
                blob('-78,-8 -66,-42 -20,-58 30,-56 68,-40 78,-10 54,12 -54,14', 'orange')
                for x in (-46, -14, 18, 50):
                    line(f'M{x - 12} {-44 + abs(x) * .16}Q{x + 8} -34 {x + 6} -12', 'orange.s', 13)
                    line(f'M{x - 12} {-44 + abs(x) * .16}Q{x + 8} -34 {x + 6} -12', 'cream.m', 8)
            leaf(66, -8, 30, 20, 'gold')
        case 5:
            shadow(82, 30, 2, 10)
            shape('M-74 -22L-58 14Q0 32 58 14L74 -22z', 'orange')
            for x in (-48, -24, 0, 24, 48):
                line(f'M{x * 1.16} {2 - abs(x) * .1}L{x} {20 - abs(x) * .12}', 'orange.s', 4)
            oval(0, -24, 76, 32, 'tan')
            with inside(oval_path(0, -26, 62, 24), 'red.m'):
                for k in range(-4, 5):
                    line(f'M{k * 28 - 40} -60l90 76', INK, 12)
                    line(f'M{k * 28 + 40} -60l-90 76', INK, 12)
                for k in range(-4, 5):
                    line(f'M{k * 28 - 40} -60l90 76', 'tan.l', 7)
                    line(f'M{k * 28 + 40} -60l-90 76', 'tan.m', 7)
            for x, y in ((-70, -26), (-44, -46), (0, -55), (44, -46), (70, -26), (50, -3), (0, 6), (-50, -3)):
                oval(x, y, 14, 8, 'tan.o')
            berry(0, -32, 10)
        case 6:
            shadow(80, 28, 2, 10)
            oval(0, 6, 84, 28, 'teal.l')
            cylinder(0, 2, 62, 52, 'cream')
            ring(0, -18, 62, 10, 'red')
            cream(0, -50, 63, 6)
            berry(0, -60, 14)
            for x, y in ((-38, -52), (38, -52), (0, -34)):
                oval(x, y, 9, 6, 'pink.l')
        case 7:
            shadow(86, 30, 2, 10)
            oval(0, 8, 90, 28, 'gold')
            cylinder(0, 4, 70, 40, 'cream')
            cream(0, -36, 71, 7, 'pink')
            cylinder(0, -36, 50, 38, 'cream')
            cream(0, -74, 51, 6)
            cylinder(0, -74, 31, 34, 'cream')
            cream(0, -108, 32, 5, 'pink')
            berry(0, -118, 13)
            for x, y in ((-56, -28), (56, -28), (-24, -16), (24, -16), (-38, -66), (38, -66), (0, -54)):
                berry(x, y, 7)
        case 8:
            shadow(98, 40, 2, 8)
            cylinder(0, 8, 90, 18, 'stone')
            shape('M-78 -8Q-84 -104 0 -110Q84 -104 78 -8Q0 30 -78 -8z', 'brick.o')
            for d in ('M-74 -40Q-44 -24 -36 -22M74 -40Q44 -24 36 -22', 'M-62 -74Q-40 -64 -30 -62M62 -74Q40 -64 30 -62', 'M-32 -100L-22 -88M32 -100L22 -88M0 -110V-92M-54 -60L-52 -34M54 -60L52 -34'):
                line(d, 'brick.s', 4)
            shape('M-42 6V-34Q-40 -70 0 -72Q40 -70 42 -34V6Q0 18 -42 6z', 'stone')
            with inside('M-28 2V-32Q-26 -56 0 -58Q26 -56 28 -32V2Q0 12 -28 2z', 'brick.d'):
                flame(-12, 8, 20)
                flame(12, 9, 16)
                flame(0, 12, 22)
            cylinder(44, -84, 15, 34, 'brick', 'dark.s')
            with before():
                for x, y, r in ((48, -134, 9), (58, -152, 12), (52, -172, 8)):
                    oval(x, y, r, r * .9, '#ffffff', False, .75)
            bun(-66, 12, 22, 20)
        case 9:
            shadow(110, 44, 2, 10)
            for x in (-86, 86):
                box(x - 6, -130, 12, 130, 'wood.h', 2)
            block(-52, -26, 52, 30, 0, 46, 'wood', 'cream.l')
            with west(-52, 30):
                line('M0 -23H104M34 -44V0M70 -44V0', 'wood.s', 4)
            for x, y, w in ((-60, -64, 20), (-24, -62, 22), (12, -56, 22), (-2, -76, 20), (44, -62, 20)):
                bun(x, y + 12, w, w * .95)
            with at(62, -44):
                for t in (-18, 0, 16):
                    with at(turn=t):
                        shape('M-6 4V-40Q0 -50 6 -40V4z', 'orange')
                shape('M-18 -12H18L14 18H-14z', 'tan')
            with at(0, -118):
                for i in range(8):
                    x = -100 + i * 25
                    shape(f'M{x * .82} -34H{(x + 25) * .82}L{x + 25} 8Q{x + 12.5} 24 {x} 8z', 'red' if i % 2 else 'cream')
            star(0, -158, 17, 'gold')
        case 10:
            shadow(112, 46, 2, 10)
            glow(0, -88, 112, 'yellow.l', .7)
            block(-62, -42, 62, 46, 0, 50, 'gold', 'gold.l')
            with west(-62, 46):
                shape('M0 -50H124V-26Q108 -12 93 -26Q78 -12 62 -26Q46 -12 31 -26Q16 -12 0 -26z', 'red.a')
            with east(62, 46):
                shape('M0 -50H88V-26Q73 -12 58 -26Q44 -12 29 -26Q14 -12 0 -26z', 'red.b')
            bun(-74, -46, 24, 24)
            with at(4, -66, .62):
                oval(0, 8, 84, 26, 'gold')
                cylinder(0, 4, 66, 42, 'cream')
                cream(0, -36, 67, 7, 'pink')
                cylinder(0, -36, 44, 40, 'cream')
                cream(0, -74, 45, 6)
                berry(0, -88, 18)
            with at(62, -52):
                cylinder(0, 0, 12, 5, 'gold', foot=16)
                shape('M-15 -38H15Q16 -10 0 -6Q-16 -10 -15 -38z', 'gold')
                oval(0, -38, 15, 5, 'red.m')
            blob('-46,-36 -42,-58 -20,-66 4,-58 10,-38 -6,-28 -32,-28', 'brown')
            rod('M8 -40L24 -34', 'cream', 6)
            berry(-8, -26, 8)
            bun(36, -20, 22, 20)
            glint(-66, -104, 12)
            glint(78, -116, 10)


@item(1105)
def gems(level):
    match level:
        case 1:
            shadow(54, 18, 2, 8)
            blob('-48,8 -24,-12 0,-22 26,-10 50,8 0,18', 'teal')
            for x, y, r in ((-20, -4, 5), (4, -12, 6), (22, 0, 5), (-2, 6, 4), (-34, 6, 4), (38, 8, 4)):
                gem(x, y, r + 2, 'teal', 4)
            glint(-18, -34, 11)
            glint(16, -46, 14)
            glint(38, -24, 8)
        case 2:
            shadow(36, 12, 2, 8)
            crystal(0, 6, 38, 84, 'teal', 10)
            glint(-24, -66, 10)
        case 3:
            shadow(74, 26, 2, 10)
            crystal(-18, -22, 30, 62, 'teal', -18)
            crystal(26, -20, 28, 54, 'teal', 22)
            crystal(4, -20, 36, 80, 'teal', 2)
            rock('-72,2 -64,-28 -36,-42 -14,-26 10,-34 38,-40 66,-24 72,4 44,18 -46,18', cracks='M-40 -22l8 12l-6 12M38 -20l-6 12l8 10')
        case 4:
            shadow(56, 20, 2, 8)
            with at(0, -44, turn=-6):
                shape('M-34 -46H34L50 -30V30L34 46H-34L-50 30V-30z', 'green.m')
                shape('M-34 -46H34L22 -28H-22z', 'green.l', False)
                shape('M-34 -46L-50 -30V30L-34 18V-18L-22 -28z', 'green.l', False, .7)
                shape('M50 -30V30L34 46H-34L-22 28H22L34 18V-18z', 'green.s', False)
                line('M-22 -28H22L34 -18V18L22 28H-22L-34 18V-18z', '#ffffff', 3, .6)
            shine(-16, -58, 11)
            glint(34, -86, 11)
        case 5:
            shadow(54, 18, 2, 8)
            gem(0, -46, 54, 'blue', 8, 22.5)
            shine(-18, -64, 13)
            glint(40, -88, 13)
            glint(-44, -16, 8)
        case 6:
            shadow(82, 26, 2, 10)
            crystal(-44, 0, 34, 66, 'violet', -34)
            crystal(46, 0, 34, 70, 'violet', 32)
            crystal(-22, 2, 38, 96, 'violet', -14)
            crystal(24, 2, 38, 102, 'violet', 13)
            crystal(0, 6, 44, 124, 'violet', 0)
            rock('-72,6 -58,-16 -30,-8 0,-18 30,-8 58,-16 74,6 40,20 -40,20')
            glint(-30, -104, 12)
            glint(40, -96, 10)
        case 7:
            shadow(62, 20, 2, 8)
            glow(0, -56, 92, 'red.l', .7)
            with at(0, -60):
                shape('M-46 -46L0 -54L46 -46L68 -14L0 66L-68 -14z', 'red.m')
                shape('M-46 -46L0 -54L-22 -14L-68 -14z', 'red.l', False)
                shape('M0 -54L46 -46L22 -14H-22z', 'pink.l', False)
                shape('M46 -46L68 -14H22z', 'red.m', False)
                shape('M-68 -14H-22L0 66z', 'red.m', False)
                shape('M-22 -14H22L0 66z', 'red.l', False, .6)
                shape('M68 -14L0 66L22 -14z', 'red.s', False)
                line('M-68 -14H68M-46 -46L-22 -14L0 66L22 -14L46 -46M-22 -14L0 -54L22 -14', '#ffffff', 3, .6)
            cylinder(0, 10, 26, 8, 'gold', foot=34)
            shape('M-20 2L0 -8L20 2Q0 12 -20 2z', 'gold')
            glint(-48, -112, 14)
            glint(60, -96, 10)
        case 8:
            shadow(64, 22, 2, 8)
            glow(0, -70, 100, 'yellow.l', .7)
            line('M-44 -30A44 42 0 1 0 44 -30A44 42 0 1 0 -44 -30', INK, 26)
            line('M-44 -30A44 42 0 1 0 44 -30A44 42 0 1 0 -44 -30', 'gold.m', 17)
            line('M-38 -52A44 42 0 0 0 -34 0', 'gold.l', 6)
            shape('M-34 -78L-22 -66H22L34 -78L24 -56H-24z', 'gold')
            with at(0, -98, 1.05):
                gem(0, 0, 38, 'red', 8, 22.5)
            shine(-12, -110, 10)
            for x in (-40, 40):
                oval(x, -62, 8, 8, 'blue.o')
            glint(34, -134, 14)
        case 9:
            shadow(92, 32, 2, 10)
            glow(0, -74, 114, 'yellow.l', .8)
            oval(0, -58, 78, 24, 'red.s')
            shape('M-78 -54L-92 -114L-52 -84L-28 -132L0 -90L28 -132L52 -84L92 -114L78 -54L74 -6Q0 34 -74 -6z', 'gold')
            shape('M-77 -36Q0 4 77 -36L74 -4Q0 36 -74 -4z', 'gold.l')
            for x, y, p in ((-48, 0, 'green'), (0, 12, 'red'), (48, 0, 'blue')):
                gem(x, y - 6, 14, p, 6, 30)
            for x, y, p in ((-92, -118, 'violet'), (-28, -138, 'teal'), (28, -138, 'red'), (92, -118, 'violet')):
                oval(x, y, 10, 10, p + '.o')
            gem(0, -48, 15, 'violet', 4)
            glint(-64, -78, 12)
            glint(62, -140, 12)
        case 10:
            glow(0, -76, 126, 'pink.l', .7)
            glow(0, -76, 90, 'ice.l', .9)
            shadow(70, 22, 2, 14)
            with at(0, -76, 1.22):
                shape('M-50 -46L0 -56L50 -46L74 -12L0 76L-74 -12z', 'ice.m')
                for d, p in (('M-50 -46L0 -56L-24 -12L-74 -12z', 'teal.l'), ('M0 -56L50 -46L24 -12H-24z', 'white.l'), ('M50 -46L74 -12H24z', 'pink.l'), ('M-74 -12H-24L0 76z', 'blue.l'), ('M-24 -12H24L0 76z', 'yellow.l'), ('M74 -12L0 76L24 -12z', 'violet.l')):
                    shape(d, p, False)
                line('M-74 -12H74M-50 -46L-24 -12L0 76L24 -12L50 -46M-24 -12L0 -56L24 -12', '#ffffff', 3.4)
            shape('M-56 -8Q-44 16 0 20Q44 16 56 -8Q64 24 0 34Q-64 24 -56 -8z', 'gold')
            gem(0, 22, 9, 'red', 4)
            for x, y, r in ((-76, -130, 15), (80, -116, 13), (-90, -60, 9), (30, -158, 11)):
                glint(x, y, r)


@item(1106)
def tools(level):
    match level:
        case 1:
            shadow(58, 15, 2, 8)
            for turn in (-42, 38):
                with at(0, -34, turn=turn):
                    shape('M-6 -40H6V30L0 52L-6 30z', 'steel.h')
                    line('M-5 -22H5M-5 -14H5', 'steel.s', 3)
                    shape('M-21 -52Q0 -58 21 -52Q24 -46 20 -40Q0 -35 -20 -40Q-24 -46 -21 -52z', 'steel')
                    shape('M-17 -51Q0 -55 17 -51Q0 -46 -17 -51z', 'steel.l', False)
        case 2:
            shadow(56, 18, 2, 8)
            with at(0, -34, turn=32):
                box(-8, -20, 16, 72, 'rust.h', 6)
                shape('M-34 -40H22Q36 -40 40 -24H18L12 -14H-34Q-40 -14 -40 -20V-34Q-40 -40 -34 -40z', 'steel')
                line('M-24 -40V-14', 'steel.s', 4)
        case 3:
            shadow(84, 24, 2, 8)
            with at(0, -24, turn=-16):
                shape('M-84 14L-82 0L30 -24V22L22 14L14 22L6 14L-2 22L-10 14L-18 22L-26 14L-34 22L-42 14L-50 20L-58 14L-66 20L-74 12z', 'steel')
                line('M-62 2L14 -14', 'steel.l', 5)
                shape('M24 -30Q44 -42 70 -30Q84 -14 76 10Q62 30 34 28L24 20z', 'rust')
                shape('M42 -16Q54 -22 62 -10Q62 8 46 10z', '#5b3a21')
        case 4:
            shadow(76, 24, 2, 8)
            with at(4, -40, turn=30):
                box(-9, -46, 18, 104, 'rust.h', 6)
                for y in (26, 38, 50):
                    line(f'M-9 {y}L9 {y - 8}', 'brown.s', 5)
                shape('M-78 -22Q-44 -62 0 -60Q44 -62 78 -22Q40 -42 14 -38H-14Q-40 -42 -78 -22z', 'steel')
                box(-14, -64, 28, 26, 'steel', 4)
        case 5:
            shadow(92, 36, 2, 10)
            with west(-54, -28, 48):
                box(0, -34, 108, 36, 'red', 5)
                line('M12 -17H96', 'red.s', 4)
            with flat(-54, -28, 48):
                box(0, 0, 108, 60, 'red.d')
            with at(-26, -44, turn=-16):
                box(-6, -36, 12, 54, 'rust.h', 4)
                box(-22, -52, 44, 20, 'steel', 5)
            with at(26, -32, turn=12):
                rod('M0 10V-44', 'steel', 8)
                shape('M-14 -68Q-18 -46 0 -44Q18 -46 14 -68L6 -58H-6z', 'steel')
            with at(0, -34, turn=-40):
                rod('M0 12V-12', 'gold', 8)
                rod('M0 -14V-34', 'steel', 4)
            with west(-54, 32):
                box(0, -48, 108, 48, 'red.a')
                line('M0 -30H108', 'red.s', 4)
                box(42, -38, 24, 16, 'gold', 3)
            with east(54, 32):
                box(0, -48, 60, 48, 'red.b')
                line('M0 -30H60', 'red.d', 4)
        case 6:
            shadow(82, 28, 2, 10)
            for x in (-42, 42):
                rod(f'M{x * .55} -52L{x} 6', 'rust', 10)
            rod('M-40 -6H40', 'rust', 8)
            oval(8, -66, 48, 50, 'stone.s')
            oval(-4, -64, 48, 50, 'stone.o')
            oval(-4, -64, 32, 34, 'stone.l', False, .5)
            oval(-4, -64, 11, 11, 'steel')
            rod('M-4 -64L32 -52L40 -34', 'steel', 7)
            oval(40, -30, 9, 7, 'rust.o')
            with at(-46, -98):
                for t in (-60, -25, 10):
                    with at(turn=t):
                        line('M0 -8V-22', 'orange.m', 4)
        case 7:
            shadow(108, 44, 2, 10)
            for x, y in ((-52, 26), (48, 26), (48, -26)):
                block(x, y, x + 12, y + 12, 0, 52, 'rust')
            block(-60, -34, 64, 42, 52, 68, 'rust', 'wood.l')
            with flat(-60, -34, 68):
                line('M0 26H124M0 50H124', 'wood.s', 4)
            with at(-54, -72):
                box(-16, -22, 32, 26, 'steel', 4)
                box(-26, -34, 14, 34, 'steel', 4)
                rod('M16 -10H34M34 -20V0', 'steel', 6)
            with at(34, -72, turn=62):
                box(-5, -30, 10, 48, 'rust.h', 4)
                box(-18, -42, 36, 16, 'steel', 4)
            with at(8, -50, turn=20):
                shape('M-30 0L24 -10V8L-28 8z', 'steel')
            blob('4,-96 14,-104 28,-98 30,-88 14,-88', 'wood.l')
            glint(-40, -116, 10)
        case 8:
            shadow(86, 34, 2, 10)
            cylinder(0, 8, 54, 44, 'wood', 'tan.l', 60)
            line('M-34 -14V14M-6 -8V24M28 -12V16', 'wood.s', 4)
            ring(0, -10, 57, 10, 'gold')
            with at(0, -52):
                shape('M-34 12Q-16 0 -18 -18H22Q20 0 38 12Q0 26 -34 12z', 'steel')
                shape('M-88 -42Q-62 -50 -30 -50H56V-26Q30 -16 22 -12H-16Q-28 -34 -88 -42z', 'steel')
                shape('M-30 -50H56V-40H-34z', 'steel.l', False)
            for x, y, t in ((-10, -112, -20), (10, -118, 10), (30, -110, 40), (-34, -108, -50)):
                with at(x, y, turn=t):
                    shape('M-3 4L0 -16L3 4z', 'yellow.m', False)
            glint(6, -126, 14, '#ffe27a')
        case 9:
            shadow(78, 28, 2, 8)
            glow(0, -84, 98, 'yellow.l', .6)
            with at(62, -66):
                rod('M-14 0H14', 'gold', 7)
                oval(26, -12, 14, 12, 'gold')
                oval(26, 12, 14, 12, 'gold')
                oval(26, -12, 5, 4, 'brown.d', False)
                oval(26, 12, 5, 4, 'brown.d', False)
            for x in (-24, 26):
                box(x - 12, -18, 24, 28, 'steel.h', 5)
                oval(x - 3, 8, 19, 9, 'rust.o')
            blob('-56,-60 -46,-98 0,-112 46,-98 58,-60 46,-22 0,-10 -46,-22', 'steel.o')
            ring(0, -26, 50, 10, 'gold')
            rod('M-52 -60Q-74 -56 -76 -34', 'rust', 9)
            shape('M-88 -36Q-90 -18 -76 -16Q-62 -18 -64 -36L-72 -26H-80z', 'steel')
            rod('M0 -110V-128', 'rust', 6)
            oval(0, -134, 10, 10, 'red.o')
            shape('M-40 -72Q-40 -94 -2 -96Q38 -94 38 -72Q38 -54 -2 -52Q-40 -54 -40 -72z', 'dark.s')
            oval(-18, -74, 9, 11, 'yellow.l')
            oval(14, -74, 9, 11, 'yellow.l')
            line('M-10 -58Q-2 -53 6 -58', 'yellow.m', 3.6)
            star(0, -36, 11, 'gold')
            glint(-52, -112, 12)


@item(1107)
def shells(level):
    def sand(w, h=12, y=8):
        blob(f'{-w},{y} {-w * .6},{y - h} 0,{y - h * 1.3} {w * .6},{y - h} {w},{y} {w * .6},{y + h * .8} {-w * .6},{y + h * .8}', 'sand')
        for k, t in ((-.5, .1), (.3, .4), (.6, -.2), (-.1, .5)):
            oval(k * w, y + t * h, 2.6, 2, 'sand.s', False)

    match level:
        case 1:
            shadow(58, 18, 2, 8)
            blob('-52,8 -26,-14 0,-34 24,-16 52,8 20,16 -20,16', 'sand')
            for x, y in ((-16, -4), (8, -16), (20, 2), (-30, 6), (0, 6), (-4, -22)):
                oval(x, y, 3, 2.4, 'sand.s' if x % 4 else 'teal.m', False)
        case 2:
            shadow(66, 18, 2, 10)
            sand(60, 12, 10)
            with at(2, -2, turn=-14):
                with inside('M-50 6Q-62 -22 -44 -44Q-26 -66 -2 -66Q4 -74 14 -66Q46 -58 58 -26Q64 -6 56 4Q50 12 44 5Q37 16 28 8Q20 18 10 9Q1 18 -9 9Q-18 17 -26 8Q-35 14 -40 6Q-46 11 -50 6z', 'tan.o'):
                    for r, c in ((74, 'rust.m'), (50, 'rust.m'), (26, 'rust.m')):
                        line(f'M{8 - r} -62A{r} {r} 0 0 0 {8 + r} -62', c, 8, .55)
                    for x, y in ((-58, -14), (-37, 6), (-17, 8), (5, 10), (27, 8), (46, 4), (66, -16)):
                        line(f'M8 -64Q{8 + (x - 8) * .5} {y * .3 - 42} {x} {y}', 'tan.s', 5)
                shine(-22, -46, 9, 5, -35)
        case 3:
            shadow(60, 18, 2, 8)
            sand(54)
            scallop(0, 2, 48, 'peach')
            shine(-18, -56, 10, 6, -50)
        case 4:
            shadow(78, 22, 2, 10)
            sand(70, 12, 10)
            shape('M-64 4Q-72 -14 -56 -24Q-50 -78 6 -80Q62 -74 62 -26Q58 6 20 8z', 'mint.o')
            line('M-10 -4Q-36 -20 -26 -44Q-4 -66 22 -50Q38 -32 22 -18Q6 -12 4 -26Q8 -36 18 -32', 'mint.s', 5)
            shape('M-64 4Q-72 -14 -52 -28Q-24 -20 -18 8z', 'peach')
            shine(-12, -66, 12)
            rod('M-58 -20L-66 -38', 'peach', 4)
            rod('M-48 -24L-50 -42', 'peach', 4)
            oval(-66, -40, 4, 4, INK)
            oval(-50, -44, 4, 4, INK)
        case 5:
            shadow(80, 22, 2, 10)
            sand(72, 12, 10)
            with at(0, -44, turn=6):
                pts = []
                for i in range(10):
                    f = math.radians(36 * i - 90)
                    k = 60 if i % 2 == 0 else 29
                    pts.append((math.cos(f) * k, math.sin(f) * k))
                shape(smooth(pts, tension=1.1), 'orange.o')
                for i in range(5):
                    with at(turn=72 * i):
                        for y, r in ((-42, 3.2), (-28, 4), (-14, 4.4)):
                            oval(0, y, r, r, 'yellow.l', False)
                oval(-9, 3, 4.4, 6, INK, False)
                oval(9, 3, 4.4, 6, INK, False)
                line('M-5 12Q0 16 5 12', INK, 3)
        case 6:
            shadow(86, 24, 2, 10)
            sand(78, 12, 10)
            shape('M-66 -24Q-76 -74 -40 -84Q-20 -104 0 -90Q20 -104 40 -84Q76 -74 66 -24Q0 -44 -66 -24z', 'teal.o')
            line('M-40 -40L-46 -72M-14 -44L-16 -84M14 -44L16 -84M40 -40L46 -72', 'teal.s', 4)
            shape('M-66 -26Q0 -46 66 -26Q40 -10 0 -10Q-40 -10 -66 -26z', 'pink.l')
            shape('M-70 -24Q-40 -6 0 -6Q40 -6 70 -24Q66 10 0 14Q-66 10 -70 -24z', 'teal')
            oval(0, -26, 19, 19, 'white.o')
            shine(-6, -33, 6)
            glint(24, -48, 11)
        case 7:
            shadow(72, 24, 2, 10)
            sand(64, 14, 10)
            rod('M0 8Q-6 -30 0 -60Q6 -90 -8 -118M-2 -40Q-40 -46 -42 -84M-38 -62Q-58 -64 -62 -84M2 -56Q40 -56 44 -96M42 -72Q62 -72 64 -92M-2 -84Q18 -96 20 -116', 'red', 13)
            for x, y in ((-8, -118), (-42, -84), (-62, -84), (44, -96), (64, -92), (20, -116)):
                oval(x, y, 5, 5, 'red.l', False)
            oval(-40, 6, 12, 8, 'peach.o')
            scallop(38, 12, 16, 'mint', 12)
        case 8:
            shadow(88, 26, 2, 10)
            sand(78, 13, 10)
            scallop(0, -2, 64, 'mint')
            for i in range(13):
                f = math.pi * i / 12
                oval(math.cos(f) * 62, -22 + math.sin(f) * 32, 9 + math.sin(f) * 2.4, 9 + math.sin(f) * 2.4, 'white.o')
            gem(0, 24, 12, 'coral', 6)
            glint(-40, -98, 12)
            glint(56, -70, 9)
        case 9:
            shadow(100, 28, 2, 10)
            sand(88, 14, 10)
            with at(2, -48, 1.04, turn=-58):
                shape('M-8 -66L-6 -86H6L8 -66z', 'gold')
                for y, w, h in ((-64, 13, 12), (-50, 23, 15), (-31, 36, 19)):
                    shape(f'M{-w} {y + h}Q{-w - 7} {y} {-w * .6} {y - h * .5}Q0 {y - h} {w * .6} {y - h * .5}Q{w + 7} {y} {w} {y + h}z', 'peach')
                    line(f'M{-w + 3} {y + 1}Q0 {y + 8} {w - 3} {y - 1}', 'peach.s', 3.4)
                for x, y, t in ((-46, -12, -58), (-26, -26, -24), (30, -26, 24)):
                    with at(x, y, turn=t):
                        shape('M-9 8L0 -16L9 8z', 'peach.l')
                shape('M-50 -6Q-46 -26 -14 -26H22Q48 -26 60 -40Q76 -22 72 10Q64 50 22 84Q12 90 6 82Q-4 54 -28 36Q-52 18 -50 -6z', 'peach')
                line('M-40 4Q-30 -8 -6 -10M-30 20Q-20 8 0 6M-14 34Q-8 26 6 24', 'peach.s', 4)
                shape('M60 -40Q76 -22 72 10Q64 50 22 84Q12 90 8 80Q4 40 18 6Q32 -20 60 -40z', 'gold')
                shape('M56 -24Q64 -10 60 10Q52 42 20 70Q14 42 26 12Q36 -10 56 -24z', 'pink.o')
            glint(-60, -92, 11)
            glint(66, -96, 10)
        case 10:
            glow(0, -96, 120, 'teal.l', .8)
            shadow(100, 36, 2, 10)
            cylinder(0, 10, 92, 14, 'sand')
            rod('M-70 -6Q-84 -60 -70 -104M-78 -50Q-98 -60 -96 -86', 'red', 10)
            rod('M70 -6Q84 -60 70 -104M78 -50Q98 -60 96 -86', 'red', 10)
            scallop(0, -26, 76, 'peach')
            shape('M-56 -38Q0 -58 56 -38L60 0Q0 24 -60 0z', 'teal')
            oval(0, -40, 56, 17, 'red')
            for x in (-58, 58):
                rod(f'M{x} -46V0', 'gold', 13)
                oval(x, -54, 13, 13, 'white.o')
            for x, y in ((-30, 4), (-10, 9), (10, 9), (30, 4)):
                oval(x, y, 7, 7, 'white.o')
            crown(0, -150, 20)
            glint(-50, -134, 12)
            glint(54, -128, 10)


@item(1108)
def mushrooms(level):
    match level:
        case 1:
            shadow(50, 14, 2, 10)
            blob('-50,8 -30,-6 0,-10 30,-6 50,8 24,17 -24,17', 'moss')
            shape('M-34 -4Q-42 -34 -14 -40L-9 -50L-2 -43L4 -52L10 -42L16 -48L18 -39Q42 -32 34 -4Q0 8 -34 -4z', 'cream.o')
            blob('-11,-42 2,-46 14,-41 2,-37', 'brown.d', False)
            for x, y, r in ((-22, -20, 5), (20, -22, 4), (2, -14, 5), (-8, -28, 3)):
                oval(x, y, r, r * .8, 'tan.m', False)
            for x, y, r in ((0, -64, 9), (-20, -74, 7), (18, -80, 8), (-4, -92, 6), (-32, -96, 6), (34, -100, 5), (10, -110, 5)):
                oval(x, y, r, r, 'red.o')
        case 2:
            shadow(50, 14, 2, 10)
            blob('-50,8 -30,-6 0,-10 30,-6 50,8 24,17 -24,17', 'moss')
            with at(2, 2, turn=8):
                shape('M-11 -40Q-10 -14 -18 0Q0 9 18 0Q10 -14 11 -40z', 'cream.h')
                shape('M-25 -40Q-32 -84 0 -88Q32 -84 25 -40Q14 -30 0 -32Q-14 -30 -25 -40z', 'red.o')
                for x, y, r in ((-12, -62, 6), (7, -72, 6), (14, -50, 5), (-5, -45, 4)):
                    oval(x, y, r, r, 'cream.l', False)
            leaf(-18, 6, 30, -142, 'leaf')
        case 3:
            shadow(54, 18, 2, 8)
            mushroom(0, 12, 48)
            grass(-40, 14, 12)
            grass(36, 12, 9)
        case 4:
            shadow(82, 26, 2, 10)
            mushroom(14, -4, 46)
            mushroom(-44, 10, 32, turn=-8)
            mushroom(56, 14, 25, turn=10)
            grass(-12, 18, 13)
            grass(80, 14, 10)
        case 5:
            shadow(104, 34, 2, 12)
            log(-70, -10, 128, 34, -8, 'brown')
            blob('-30,-46 20,-60 60,-56 64,-44 44,-40 30,-30 14,-40 -4,-28 -20,-34', 'moss')
            mushroom(-24, -42, 22, turn=-8)
            mushroom(16, -48, 30)
            mushroom(54, -50, 20, turn=10)
            mushroom(-4, 14, 17, turn=-6)
            mushroom(34, 8, 21)
        case 6:
            shadow(104, 40, 2, 10)
            glow(0, -20, 100, 'yellow.l', .9, 56)
            oval(0, 0, 96, 42, 'leaf.m')
            oval(0, 0, 58, 24, 'green.l', False, .9)
            for x, y, s in ((-44, -26, 20), (0, -34, 21), (44, -26, 20), (-82, -2, 23), (82, -2, 23), (-56, 26, 25), (56, 26, 25), (0, 38, 27)):
                mushroom(x, y, s)
            for x, y, r in ((-16, -40, 9), (20, -60, 11), (-36, -70, 8), (0, -16, 8)):
                glint(x, y, r)
        case 7:
            shadow(90, 32, 2, 10)
            shape('M-44 -66Q-40 -20 -58 8Q0 28 58 8Q40 -20 44 -66z', 'cream.h')
            shape('M-104 -62Q-100 -144 0 -150Q100 -144 104 -62Q54 -42 0 -42Q-54 -42 -104 -62z', 'red.o')
            for x, y, r in ((-60, -92, 13), (-14, -120, 16), (40, -102, 14), (74, -76, 9), (6, -72, 9)):
                oval(x, y, r, r * .86, 'cream.l', False)
            shape('M-20 16V-16Q-18 -34 0 -34Q18 -34 20 -16V16Q0 22 -20 16z', 'wood')
            oval(11, -6, 3, 3, 'gold.l', False)
            oval(35, -24, 10, 11, 'yellow.l')
            line('M35 -34V-14M25 -24H45', INK, 3)
            box(54, -142, 15, 30, 'brick.h', 2)
            mushroom(-66, 16, 17)
            grass(62, 16, 14)
        case 8:
            shadow(84, 28, 2, 10)
            shape('M-22 -106Q-14 -40 -34 8Q0 20 34 8Q14 -40 22 -106z', 'cream.h')
            shape('M-96 -98Q-84 -160 0 -192Q84 -160 96 -98Q50 -80 0 -80Q-50 -80 -96 -98z', 'red.o')
            for x, y, r in ((-52, -120, 12), (-8, -154, 15), (42, -128, 14), (4, -110, 9)):
                oval(x, y, r, r * .86, 'cream.l', False)
            rod('M52 -86V-66', 'brown', 3)
            with at(52, -52):
                glow(0, 0, 46, 'yellow.l', 1)
                shape('M-13 -12Q0 -22 13 -12L10 12H-10z', 'yellow.o')
                shape('M-15 -11Q0 -25 15 -11z', 'gold')
                box(-12, 9, 24, 6, 'gold', 2)
            mushroom(-50, 14, 24, turn=-6)
            mushroom(46, 16, 17, turn=8)
            line('M-26 -30Q0 -22 24 -34', 'cream.s', 5)
            grass(-16, 18, 12)
        case 9:
            glow(0, -110, 126, 'ice.m', 1)
            shadow(96, 32, 2, 10)
            shape('M-28 -86Q-18 -30 -44 8Q0 26 44 8Q18 -30 28 -86z', 'ice.h')
            shape('M-110 -80Q-104 -178 0 -184Q104 -178 110 -80Q58 -56 0 -56Q-58 -56 -110 -80z', 'blue.o')
            line('M-96 -74Q-50 -56 0 -56Q50 -56 96 -74', 'gold.m', 7)
            for x, y, r in ((-62, -112, 14), (-18, -150, 18), (42, -132, 16), (78, -98, 10), (8, -98, 11), (-34, -84, 7)):
                oval(x, y, r, r * .86, 'gold.o')
            for x in (-26, 0, 26):
                line(f'M{x * 1.2} -58Q{x} -40 {x * .7} -20', 'ice.s', 3.6)
            mushroom(-66, 14, 22, 'blue', 'gold.l')
            mushroom(62, 16, 18, 'blue', 'gold.l')
            for x, y, r in ((-92, -140, 11), (92, -150, 13), (-78, -40, 9), (80, -34, 9)):
                glint(x, y, r, '#eaffff')


def bee(x, y, size=12.0, flip=False):
    with at(x, y, size / 12, flip=flip):
        oval(2, -11, 6, 9, 'ice.l', turn=-20)
        oval(9, -10, 5, 8, 'ice.l', turn=20)
        with inside(oval_path(2, 0, 14, 10), 'yellow'):
            line('M2 -12V12M9 -12V12', INK, 4)
        oval(-7, -2, 2, 2.6, INK, False)


@item(1109)
def honey(level):
    def hexagon(x, y, r, paint='amber'):
        shape('M' + 'L'.join(f'{x + math.cos(math.radians(60 * i)) * r:.1f} {y + math.sin(math.radians(60 * i)) * r * .9:.1f}' for i in range(6)) + 'z', paint)

    def jar(x, y, s, cloth='red'):
        with at(x, y, s):
            shape('M-26 -50Q-36 -44 -36 -30V-6Q-34 10 0 10Q34 10 36 -6V-30Q36 -44 26 -50z', 'amber.o')
            shine(-20, -26, 10, 5, -80)
            box(-14, -28, 28, 20, 'cream', 4)
            shape('M-6 -18a6 6 0 1 0 12 0q0 -4 -6 -10q-6 6 -6 10z', 'amber.m', False)
            shape('M-34 -44Q0 -34 34 -44L26 -64Q0 -72 -26 -64z', cloth)
            line('M-29 -53Q0 -45 29 -53', 'cream.l', 4)

    def skep(x, y, s):
        with at(x, y, s):
            shape('M-52 6Q-62 -40 -38 -74Q-16 -100 0 -100Q16 -100 38 -74Q62 -40 52 6Q0 24 -52 6z', 'gold.o')
            line('M-56 -14Q0 8 56 -14M-54 -36Q0 -16 54 -36M-44 -60Q0 -42 44 -60M-28 -82Q0 -70 28 -82', 'gold.s', 5)
            shape('M-14 6V-8Q-12 -20 0 -20Q12 -20 14 -8V6Q0 10 -14 6z', 'brown.d')

    match level:
        case 1:
            shadow(52, 13, 2, 10)
            blob('-48,8 -36,-4 -8,-4 16,4 8,16 -28,18', 'amber')
            with at(-18, -20, turn=-32):
                rod('M10 0H76', 'wood', 8)
                for x, r in ((16, 15), (4, 20), (-8, 20), (-19, 14)):
                    oval(x, 0, 7.5, r, 'amber.o')
        case 2:
            shadow(60, 18, 2, 10)
            with at(0, -32, turn=-8):
                for x, y in ((-33, -18), (0, -36), (33, -18), (-33, 18), (0, 0), (33, 18), (0, 36)):
                    hexagon(x, y, 23, 'gold')
                    hexagon(x, y, 14, 'amber.m' if (x, y) != (0, 0) else 'yellow.l')
            shape('M28 10q-6 14 0 20q8 -2 6 -10z', 'amber')
        case 3:
            shadow(50, 17, 2, 8)
            jar(0, 0, 1.25)
        case 4:
            shadow(100, 46, 2, 6)
            with flat(-44, -44, 34):
                box(0, 0, 88, 88, 'wood.d')
            for x, y, cloth in ((0, -42, 'teal'), (-42, -20, 'red'), (42, -20, 'orange'), (0, 4, 'red')):
                jar(x, y, .74, cloth)
            for side, light in ((west(-44, 44), '.l'), (east(44, 44), '.m')):      # slats, with the jars between them
                with side:
                    for y in (-34, -13):
                        box(0, y, 88, 13, 'wood' + light, 1)
                    for x in (0, 76):
                        box(x, -42, 12, 42, 'wood' + light, 1)
        case 5:
            shadow(78, 26, 2, 10)
            cylinder(0, 10, 66, 10, 'wood')
            skep(0, -2, 1.05)
            bee(-62, -72, 15)
            bee(58, -98, 13, True)
        case 6:
            shadow(108, 38, 2, 12)
            oval(0, 6, 100, 34, 'leaf.m')
            for x, y in ((-72, -96), (74, -84)):
                rod(f'M{x} 4V{y}', 'leaf', 6)
                flower(x, y, 26, 'yellow', 'brown', 10)
            for x in (-30, 30):
                box(x - 5, -14, 10, 28, 'wood.h', 2)
            for y, paint in ((-42, 'white'), (-74, 'gold'), (-106, 'white')):
                box(-42, y, 84, 33, paint, 4)
                box(-13, y + 14, 26, 8, 'brown.d', 4, False)
            shape('M-56 -102L0 -138L56 -102z', 'red')
            for x, y, p in ((-56, 22, 'pink'), (0, 32, 'white'), (56, 22, 'pink')):
                flower(x, y - 10, 12, p, 'yellow', 6, stalk=10)
            bee(-52, -142, 14)
            bee(58, -136, 13, True)
        case 7:
            shadow(112, 36, 2, 10)
            for x, y in ((-90, -8), (-66, 8)):
                box(x - 7, y - 128, 14, 134, 'wood.h', 3)
            cylinder(-2, 0, 50, 34, 'wood', 'amber.l')
            ring(-2, -8, 51, 8, 'steel')
            for x, y in ((-30, -46), (26, -46), (-2, -40), (-16, -62), (14, -62)):
                hexagon(x, y, 19, 'gold')
                hexagon(x, y, 11, 'amber.m')
            cylinder(-2, -76, 42, 9, 'darkwood')
            box(-11, -104, 18, 22, 'darkwood', 2)
            line('M98 -78V-50', INK, 8)
            line('M98 -78V-50', 'tan.m', 4)
            blob('76,-20 80,-46 98,-54 116,-46 120,-20 98,-10', 'stone')
            with at(-78, -124, turn=14):      # the beam, which its stone pulls down
                box(-16, -9, 206, 18, 'wood', 6)
                line('M0 -2H60M90 3H160', 'wood.s', 3.4)
            shape('M4 -10H24V12Q26 26 14 26Q2 26 4 12z', 'amber')
            cylinder(14, 32, 25, 17, 'rust', 'amber.m')
            bee(50, -146, 14, True)
        case 8:
            glow(0, -100, 120, 'yellow.l', .9)
            shadow(98, 36, 2, 10)
            cylinder(0, 10, 88, 14, 'gold')
            for x, y, s in ((-52, -6, .62), (52, -6, .62)):
                skep(x, y, s)
            skep(0, -8, 1.25)
            for x, y in ((-30, -66), (30, -66), (0, -100)):
                hexagon(x, y, 15, 'gold')
                hexagon(x, y, 9, 'yellow.l')
            crown(0, -132, 27)
            for x in (-52, 52):
                star(x, -72, 12, 'gold')
            bee(-86, -108, 15)
            bee(84, -118, 14, True)
            glint(-40, -140, 11)


@item(1110)
def lanterns(level):
    def paper(x, y, r, paint='red', light='orange'):
        """A round paper lantern, hung at its top."""
        glow(x, y, r * 1.9, 'orange.l', .8)
        with at(x, y, r / 40):
            oval(0, 0, 40, 36, paint + '.o')
            line('M-18 -31Q-30 0 -18 31M0 -35V35M18 -31Q30 0 18 31', paint + '.s', 3.4)
            oval(-4, 2, 17, 20, light + '.l', False, .55)
            box(-17, -43, 34, 11, 'gold', 3)
            box(-17, 32, 34, 11, 'gold', 3)
            line('M0 44V58', 'gold.m', 6)

    match level:
        case 1:
            shadow(26, 9, 2, 12)
            glow(0, -40, 54, 'orange.l', 1)
            star(0, -40, 26, 'orange', 10)
            star(0, -40, 12, 'yellow.l', 10, False)
            glint(30, -66, 9, '#ffe9a0')
            glint(-30, -20, 8, '#ffe9a0')
        case 2:
            shadow(50, 17, 2, 8)
            glow(0, -74, 62, 'orange.l', .9)
            oval(0, 6, 44, 15, 'gold')
            rod('M42 2Q62 0 56 -14Q44 -16 40 -4', 'gold', 5)
            cylinder(0, 2, 20, 46, 'cream', 'cream.l')
            shape('M-20 -44V-22Q-14 -10 -10 -24Q-4 -32 0 -24Q4 -34 20 -34V-44z', 'cream.l')
            line('M0 -46V-54', INK, 4)
            flame(0, -52, 19)
        case 3:
            shadow(42, 14, 2, 14)
            paper(0, -56, 46)
            rod('M0 -104V-118', 'wood', 4)
        case 4:
            shadow(72, 22, 2, 8)
            glow(-72, -70, 50, 'orange.l', .9)
            shape('M-22 2Q0 12 26 2L20 -10H-16z', 'bronze')
            rod('M52 -44Q84 -56 72 -28Q62 -14 44 -22', 'bronze', 8)
            shape('M-84 -54Q-60 -56 -50 -44Q-20 -60 20 -58Q56 -54 56 -34Q50 -8 2 -6Q-46 -8 -58 -34Q-70 -38 -86 -44z', 'bronze.o')
            shape('M-20 -56Q0 -80 24 -56Q0 -50 -20 -56z', 'bronze')
            oval(2, -74, 7, 7, 'gold.o')
            line('M-40 -30Q4 -14 46 -30', 'gold.m', 5)
            flame(-80, -52, 17)
            shine(-18, -44, 12)
        case 5:
            shadow(52, 18, 2, 8)
            cylinder(0, 8, 34, 12, 'stone')
            box(-8, -162, 16, 162, 'wood.h', 4)
            rod('M2 -150H50V-138', 'wood', 8)
            rod('M4 -116L32 -148', 'wood', 6)
            paper(50, -104, 31)
            leaf(-4, -30, 26, 200)
            leaf(4, -36, 24, -20)
        case 6:
            shadow(108, 28, 2, 8)
            for x in (-88, 88):
                cylinder(x, 6, 20, 10, 'stone')
                box(x - 7, -142, 14, 142, 'wood.h', 4)
                oval(x, -146, 10, 10, 'gold.o')
            line('M-84 -132Q0 -90 84 -132', INK, 5)
            for x, y, p in ((-54, -98, 'red'), (-19, -84, 'orange'), (19, -84, 'teal'), (54, -98, 'red')):
                paper(x, y, 19, p, 'yellow')
        case 7:
            glow(0, -112, 112, 'orange.l', .9)
            shadow(44, 14, 2, 14)
            shape('M-58 -134Q-56 -190 0 -192Q56 -190 58 -134Q54 -84 36 -56H-36Q-54 -84 -58 -134z', 'orange.o')
            oval(0, -96, 32, 38, 'yellow.l', False, .7)
            line('M-28 -182Q-48 -120 -22 -58M28 -182Q48 -120 22 -58', 'orange.s', 4)
            shape('M-38 -62Q0 -52 38 -62L34 -44Q0 -34 -34 -44z', 'gold')
            flame(0, -40, 14)
            line('M-34 -44L-10 -24H10L34 -44', INK, 4)
            shape('M-6 -24Q-20 -6 -6 4Q8 14 -6 26Q8 24 10 10Q8 -4 0 -10Q-2 -18 6 -24z', 'red')
            star(0, -136, 18, 'gold')
        case 8:
            glow(0, -152, 108, 'yellow.l', .9)
            shadow(86, 32, 2, 10)
            rock('-84,6 -66,-22 -20,-34 30,-32 70,-20 86,6 40,22 -40,22', cracks='M-50 -10l10 8M44 -10l-8 10')
            with behind():
                shape('M-6 -156L-118 -184V-122z', 'yellow.l', False, .75)
                shape('M6 -156L118 -184V-122z', 'yellow.l', False, .75)
            with inside('M-26 -132L-42 -14Q0 6 42 -14L26 -132z', 'white.h'):
                for y in (-108, -62, -16):
                    shape(f'M-60 {y}Q0 {y + 20} 60 {y}V{y + 22}Q0 {y + 42} -60 {y + 22}z', 'red.h', False)
            shape('M-11 0V-20Q0 -34 11 -20V0Q0 4 -11 0z', 'wood')
            cylinder(0, -126, 36, 9, 'gold')
            box(-20, -170, 40, 40, 'yellow.l', 4)
            line('M-8 -170V-130M8 -170V-130', INK, 3.6)
            shape('M-30 -168Q-20 -196 0 -204Q20 -196 30 -168Q0 -156 -30 -168z', 'red')
            oval(0, -206, 7, 7, 'gold.o')


def plume(x, y, length, paint, turn=0.0, tip='gold', width=.26):
    """A feather that grows from (x, y) upwards."""
    with at(x, y, length / 100, turn):
        w = width * 100
        with inside(f'M0 0Q{-w * 1.3} -26 {-w} -58Q{-w * .7} -92 6 -104Q{w * 1.2} -84 {w} -50Q{w * .8} -20 0 0z', paint):
            shape('M-60 -78Q0 -92 60 -74V-120H-60z', tip + '.m', False)
        line('M0 16Q-3 -40 4 -94', 'cream.l', 4.5)
        line(f'M{-w * .95} -44L{-w * .3} -34M{w * .95} -60L{w * .3} -46', INK, 3.4)


@item(1111)
def feathers(level):
    match level:
        case 1:
            shadow(44, 13, 2, 10)
            with at(10, 4, .84, -34):
                left = '0,-12! -20,-14 -31,-27 -17,-28! -31,-35 -38,-49 -22,-48! -34,-56 -38,-72 -21,-69! -30,-77 -31,-95 -14,-90! -18,-104 -6,-119'
                blob(f'{left} 14,-127 33,-124! 26,-114 36,-102 24,-92! 39,-88 40,-71 26,-70! 39,-65 38,-48 24,-49! 36,-43 33,-27 19,-29! 27,-21 16,-12', 'white')
                line('M1 -32L-20 -44M3 -50L-20 -62M7 -68L-12 -80M1 -28L20 -40M4 -46L24 -58M8 -64L26 -76', 'white.s', 3.6)
                rod('M-9 20Q-4 2 0 -16', 'tan', 3.4)
                line('M0 -14Q0 -52 12 -84', 'tan.s', 4.4)
        case 2:
            shadow(40, 13, 2, 10)
            with at(-14, 2, turn=20):
                with inside('M0 -8Q-24 -14 -29 -38L-14 -40L-32 -54Q-32 -94 10 -118Q32 -98 32 -72L16 -66L31 -54Q26 -22 0 -8z', 'teal'):
                    shape('M-60 -88Q0 -100 60 -84V-130H-60z', 'gold.m', False)
                    line('M0 -22L-22 -36M1 -46L-26 -66M3 -68L-22 -86M2 -34L26 -50M3 -58L28 -78M6 -80L24 -94', 'teal.s', 3.4)
                rod('M-7 20Q-2 4 0 -10', 'cream', 4)
                line('M0 -8Q0 -60 8 -104', 'cream.l', 5)
        case 3:
            shadow(74, 24, 2, 10)
            with flat(-34, -44):
                box(0, 0, 76, 92, 'cream.l', 3)
                line('M12 16H62M12 30H56M12 44H60M12 58H34', 'night.m', 4)
            plume(-10, 4, 116, 'coral', 34)
            shape('M-12 -2L-20 20L-2 6z', 'night')
        case 4:
            shadow(72, 22, 2, 10)
            for x, p, t in ((-30, 'coral', -52), (30, 'teal', 52), (-16, 'white', -27), (16, 'white', 27), (0, 'teal', 0)):
                plume(x * .3, -14, 100, p, t)
            shape('M-18 -24H18L9 14Q0 20 -9 14z', 'gold')
            oval(0, -12, 6, 6, 'red.o')
        case 5:
            shadow(46, 15, 2, 10)
            rod('M0 10V-70', 'wood', 8)
            with at(0, -84):
                for k, p in enumerate(('coral', 'white', 'teal', 'gold')):
                    with at(turn=90 * k - 20):
                        shape('M0 0L-2 -58Q30 -60 38 -30L0 0z', p)
                        shape('M0 0L-2 -58L16 -30z', p + '.s', False, .5)
                oval(0, 0, 9, 9, 'gold.o')
        case 6:
            shadow(66, 18, 2, 14)
            rod('M8 -38Q44 -26 28 -4Q14 12 34 22', 'coral', 4)
            with at(-4, -96, turn=-12):
                for side in (1, -1):
                    with at(side * 40, -6, flip=side > 0):
                        shape('M12 -22Q-22 -34 -46 -14Q-28 -8 -34 2Q-18 2 -18 12Q-4 8 12 18z', 'white')
                        line('M8 -8Q-14 -14 -28 -8', 'white.s', 3.4)
                shape('M0 -70L50 -8L0 62L-50 -8z', 'teal')
                shape('M0 -70L50 -8H0zM0 62L-50 -8H0z', 'coral', False)
                line('M0 -70V62M-50 -8H50', 'wood.s', 4)
                oval(-14, -22, 7, 9, INK, False)
                oval(14, -22, 7, 9, INK, False)
                oval(-16, -25, 2.4, 3, '#ffffff', False)
                oval(12, -25, 2.4, 3, '#ffffff', False)
                shape('M-9 -12H9L0 4z', 'gold')
        case 7:
            shadow(84, 22, 2, 10)
            for side in (1, -1):
                with at(side * 10, -40, flip=side > 0):
                    for k, (t, n, p) in enumerate(((-118, 92, 'teal'), (-98, 100, 'white'), (-76, 104, 'coral'), (-54, 98, 'white'), (-34, 84, 'teal'))):
                        plume(-6, 14 - k * 7, n, p, t)
                    blob('4,-30 -18,-38 -34,-24 -30,-4 -10,12 6,12', 'white')
            shape('M-14 -52Q0 -60 14 -52L10 4Q0 12 -10 4z', 'gold')
            oval(0, -28, 7, 9, 'red.o')
            rod('M-8 6Q-14 18 -4 22M8 6Q14 18 4 22', 'brown', 4)
            glint(-60, -104, 12)
            glint(66, -98, 10)
        case 8:
            glow(0, -130, 110, 'yellow.l', .6)
            shadow(54, 18, 2, 12)
            line('M-40 -82L-20 -26M40 -82L20 -26', INK, 4.5)
            with inside('M-74 -140Q-72 -206 0 -208Q72 -206 74 -140Q70 -100 30 -66H-30Q-70 -100 -74 -140z', 'white.o'):
                for x, p in ((-54, 'teal'), (0, 'coral'), (54, 'teal')):
                    for y in (-196, -158, -120, -82):
                        shape(f'M{x - 18} {y}Q{x - 20} {y + 34} {x} {y + 44}Q{x + 20} {y + 34} {x + 18} {y}z', p + ('.m' if y != -158 else '.l'), False)
                        line(f'M{x} {y}V{y + 40}', p + '.s', 2.6)
            shape('M-44 -84Q0 -70 44 -84L32 -62Q0 -52 -32 -62z', 'gold')
            box(-24, -32, 48, 38, 'wood', 8)
            line('M-22 -16H22M-10 -30V4M10 -30V4', 'wood.s', 3.6)
            box(-28, -38, 56, 11, 'gold', 5)
            plume(34, -26, 34, 'coral', 40)
            glint(-56, -186, 12)


@item(1112)
def yarn(level):
    def ball(x, y, r, paint='coral'):
        with at(x, y, r / 40):
            with inside(oval_path(0, 0, 40, 40), paint + '.o'):
                for d in ('M-40 -10Q-6 -34 36 -24', 'M-42 8Q-4 -20 42 -6', 'M-36 26Q0 -4 44 12', 'M-26 -42Q-2 -4 -14 44', 'M-4 -46Q22 -6 10 46'):
                    line(d, paint + '.s', 3.4)
            shine(-16, -20, 9)

    match level:
        case 1:
            shadow(46, 15, 2, 10)
            puffs('-36,2 -40,-16 -26,-34 -4,-40 20,-36 38,-22 38,-2 22,10 -2,14 -22,12', 'cream')
            line('M-18 -14q8 -10 16 0M6 -24q8 -8 14 2M0 0q8 -6 14 0', 'cream.s', 4)
        case 2:
            shadow(52, 17, 2, 10)
            rod('M24 4Q52 14 60 0Q68 -12 78 -2', 'coral', 5)
            ball(0, -28, 40)
        case 3:
            shadow(78, 24, 2, 10)
            ball(-30, -54, 30, 'teal')
            ball(32, -54, 30, 'cream')
            ball(0, -62, 33)
            rod('M-52 -84L20 -40', 'wood', 5)
            oval(-54, -85, 6, 6, 'red.o')
            with inside('M-66 -48H66L52 8Q0 20 -52 8z', 'tan'):
                for y in (-34, -18, -2):
                    for x in range(-72, 72, 26):
                        line(f'M{x + (y + 34) / 16 % 2 * 13} {y}h14', 'tan.s', 5)
            box(-70, -54, 140, 13, 'wood', 6)
        case 4:
            shadow(80, 26, 2, 10)
            with inside('M-60 -74Q0 -98 60 -74Q76 -60 60 -48Q0 -30 -60 -48Q-76 -60 -60 -74z', 'coral'):
                for x in (-70, -36, -2, 32, 66):
                    line(f'M{x + 4} -100L{x - 4} -20', 'cream.m', 12)
            shape('M-44 -66Q0 -80 44 -66Q28 -56 0 -56Q-28 -56 -44 -66z', 'coral.d')
            for t, h in ((-16, 66), (16, 62)):
                with at(-t * .3, -44, turn=t):
                    with inside(f'M-17 -4H17L19 {h}H-19z', 'coral'):
                        line(f'M-24 14H24M-24 38H24', 'cream.m', 11)
                        line(f'M-24 26H24M-24 50H24', 'teal.m', 6)
                    line(f'M-14 {h + 4}v9M-4 {h + 4}v9M6 {h + 4}v9M15 {h + 4}v9', 'coral.s', 4.4)
            shape('M-20 -50Q0 -60 20 -50L16 -26Q0 -18 -16 -26z', 'coral')
        case 5:
            shadow(82, 28, 2, 10)
            with at(0, -34, turn=-4):
                shape('M-66 -34Q0 -50 66 -34Q82 0 66 34Q0 50 -66 34Q-82 0 -66 -34z', 'teal')
                line('M-50 -26Q0 -38 50 -26Q62 0 50 26Q0 38 -50 26Q-62 0 -50 -26', 'cream.m', 4)
                line('M0 0L-34 -16M0 0L34 -16M0 0L-34 16M0 0L34 16', 'teal.s', 4)
                oval(0, 0, 11, 10, 'coral.o')
                for x in (-70, 70):
                    for y in (-36, 36):
                        oval(x, y, 7, 7, 'gold.o')
                        line(f'M{x} {y + 6}v14M{x - 5} {y + 6}l-3 12M{x + 5} {y + 6}l3 12', 'gold.m', 4)
        case 6:
            shadow(98, 38, 2, 10)
            for z in (0, 16, 32, 48):
                p = ('coral', 'cream', 'teal', 'coral')[z // 16]
                block(-54, -38, 54, 40, z, z + 15, p)
            with flat(-54, -38, 63):
                for i in range(4):
                    for j in range(3):
                        p = ('coral.l', 'cream.l', 'teal.l', 'yellow.l', 'pink.l')[(i * 2 + j * 3) % 5]
                        box(i * 27, j * 26, 27, 26, p)
                        if (i + j) % 2:
                            oval(i * 27 + 13, j * 26 + 13, 6, 6, p[:-1] + 's', False)
            with west(-54, 40):
                line('M4 -8H104M4 -24H104M4 -40H104M4 -56H104', '#ffffff', 2.6, .6)
        case 7:
            shadow(92, 28, 2, 10)
            rod('M-40 -62L-62 8M30 -40L46 12M-20 -50L-6 14', 'wood', 9)
            shape('M-70 -66L60 -40L58 -26L-72 -52z', 'wood')
            line('M-22 -102A46 46 0 1 0 -21 -102', INK, 20)
            line('M-22 -102A46 46 0 1 0 -21 -102', 'rust.m', 12)
            with at(-22, -56):
                for a in range(0, 180, 30):
                    with at(turn=a):
                        line('M0 -42V42', 'wood.m', 5)
                oval(0, 0, 10, 10, 'gold.o')
            rod('M44 -38V-92', 'wood', 8)
            ball(44, -104, 22)
            line('M44 -84Q20 -70 0 -92', 'coral.m', 4)
        case 8:
            shadow(108, 40, 2, 10)
            glow(0, -70, 110, 'yellow.l', .7)
            rod('M-16 -170L6 -140M20 -172L-6 -140', 'wood', 8)
            with inside('M0 -154Q30 -60 98 0Q50 28 0 30Q-50 28 -98 0Q-30 -60 0 -154z', 'cream'):
                k = 0
                for y in range(-160, 40, 34):
                    for x in range(-104, 110, 34):
                        k += 1
                        box(x, y, 34, 34, ('coral.m', 'cream.m', 'teal.m', 'yellow.m', 'cream.m', 'pink.m', 'teal.l')[(k * 3 + y // 34) % 7], 0, False)
                for x in range(-104, 110, 34):
                    line(f'M{x} -160V40', '#ffffff', 2.6, .7)
                for y in range(-160, 40, 34):
                    line(f'M-110 {y}H110', '#ffffff', 2.6, .7)
                shape('M20 -120Q60 -40 110 0V40H40Q34 -50 20 -120z', '#5b3a21', False, .16)
            shape('M0 -84Q18 -30 32 26Q0 32 -32 26Q-18 -30 0 -84z', 'brown.d')
            shape('M0 -90Q-14 -30 -44 22L-30 28Q-10 -20 0 -84z', 'coral')
            shape('M0 -90Q14 -30 44 22L30 28Q10 -20 0 -84z', 'coral')
            oval(0, 16, 20, 8, 'yellow.l', False, .8)
            line('M-80 -20Q-50 -60 0 -66Q50 -60 80 -20', INK, 3)
            for x, y in ((-66, -30), (-44, -50), (-16, -63), (16, -63), (44, -50), (66, -30)):
                oval(x, y + 5, 5, 6, 'yellow.l')
            star(0, -172, 13, 'gold')


@item(1113)
def fruit(level):
    def apple(x, y, r, paint='red'):
        with at(x, y, r / 40):
            shape('M0 -26Q-14 -40 -30 -32Q-46 -18 -38 12Q-26 40 -10 36Q0 32 10 36Q26 40 38 12Q46 -18 30 -32Q14 -40 0 -26z', paint + '.o')
            shine(-20, -12, 9, 6, -60)
            rod('M0 -26Q0 -40 6 -46', 'brown', 4)
            if r > 12:
                leaf(4, -40, 30, -16)

    def orange(x, y, r):
        oval(x, y, r, r, 'orange.o')
        oval(x - r * .35, y - r * .35, r * .25, r * .2, '#ffffff', False, .6)

    match level:
        case 1:
            shadow(44, 13, 2, 8)
            rod('M-8 -56Q-6 -78 14 -88', 'leaf', 4)
            leaf(12, -88, 34, 14)
            oval(0, -22, 42, 40, 'red')
            oval(1, -21, 33, 31, 'coral.l', False)
            with at(2, -20, turn=24):
                shape('M0 -25Q19 -16 18 4Q15 22 0 24Q-15 22 -18 4Q-19 -16 0 -25z', 'tan.o')
                line('M0 -21Q7 0 0 20M-9 -8Q-6 4 -9 12', 'tan.s', 3.4)
        case 2:
            shadow(52, 17, 2, 8)
            rod('M-24 -16Q-20 -58 14 -82M28 -14Q30 -50 14 -82', 'leaf', 4)
            leaf(14, -80, 44, 6)
            for x, y in ((-24, -8), (28, -6)):
                oval(x, y, 23, 22, 'red.o')
                shine(x - 8, y - 9, 7)
        case 3:
            shadow(50, 17, 2, 8)
            apple(0, -30, 48)
        case 4:
            shadow(74, 24, 2, 8)
            orange(34, -48, 26)
            apple(-28, -52, 30)
            oval(4, -62, 22, 22, 'yellow.o')
            shape('M-2 -84Q6 -96 14 -88L8 -80z', 'leaf')
            shape('M-68 -40Q0 -16 68 -40Q62 12 0 14Q-62 12 -68 -40z', 'teal')
            line('M-60 -20Q0 2 60 -20', 'cream.l', 7)
        case 5:
            shadow(92, 32, 2, 10)
            for x, y in ((-48, -52), (-16, -50), (16, -52), (48, -50), (-32, -70), (0, -72), (32, -70)):
                apple(x, y, 20)
            box(-74, -44, 148, 56, 'wood', 4)
            line('M-72 -25H72M-72 -6H72', 'wood.s', 4)
            for x in (-62, 62):
                box(x - 9, -50, 18, 66, 'wood', 3)
            apple(0, -18, 14, 'red')
        case 6:
            shadow(84, 28, 2, 8)
            tree(0, 6, 84)
            for x, y in ((-40, -104), (4, -130), (40, -96), (-6, -84), (-34, -138), (46, -132)):
                apple(x, y, 11.5)
            apple(-44, 4, 12)
        case 7:
            shadow(84, 28, 2, 8)
            shape('M-40 -46H40L32 6Q0 18 -34 6z', 'rust.h')       # grown in a tub
            cylinder(0, -44, 44, 12, 'rust', 'brown.d')
            line('M-34 -18Q0 -6 34 -18', 'cream.l', 6)
            cylinder(0, -54, 8, 44, 'wood')
            bush(0, -136, 62, 54, 'green', 11)
            for x, y in ((-38, -126), (-8, -106), (32, -114), (2, -142), (42, -146), (-26, -166), (16, -174)):
                orange(x, y, 13)
                leaf(x, y - 11, 15, -20)
        case 8:
            shadow(112, 40, 2, 10)
            tree(-50, -16, 62)
            tree(50, -16, 62, 'green')
            for x, y in ((-72, -96), (-40, -84), (-52, -118)):
                apple(x, y, 10)
            for x, y in ((34, -88), (62, -110), (66, -78)):
                orange(x, y, 10)
            tree(0, 16, 72)
            for x, y in ((-32, -74), (24, -92), (-6, -106), (8, -62)):
                apple(x, y, 11)
            rod('M22 20L46 -90M44 24L64 -84', 'wood', 6)
            line('M26 2L47 5M31 -18L52 -15M35 -38L56 -35M39 -58L59 -55', INK, 10)
            line('M26 2L47 5M31 -18L52 -15M35 -38L56 -35M39 -58L59 -55', 'tan.m', 5)
        case 9:
            shadow(110, 38, 2, 10)
            for x in (-70, 14):
                box(x - 7, -134, 14, 144, 'wood.h', 3)
            box(-86, -146, 116, 18, 'wood', 5)
            rod('M-28 -152V-92', 'steel', 9)
            rod('M-52 -160H-4', 'wood', 8)
            for x, y in ((-50, -78), (-28, -84), (-6, -78)):
                apple(x, y, 15)
            cylinder(-28, -22, 40, 46, 'wood', 'brown.d')
            for x, y in ((-46, -72), (-26, -74), (-8, -72)):
                apple(x, y, 13)
            ring(-28, -30, 41, 8, 'gold')
            ring(-28, -54, 41, 8, 'gold')
            shape('M-36 -14H-20V4H-36z', 'amber')
            cylinder(-28, 16, 27, 15, 'steel', 'amber.m')
            with at(66, 8):
                shape('M-32 0Q-42 -32 -32 -62H32Q42 -32 32 0Q0 14 -32 0z', 'brown.h')
                oval(0, -62, 32, 13, 'wood.l')
                line('M-37 -16Q0 -2 37 -16M-37 -46Q0 -32 37 -46', 'gold.m', 7)
                apple(0, -24, 12)
        case 10:
            glow(0, -110, 124, 'yellow.l', .9)
            shadow(94, 32, 2, 8)
            tree(0, 8, 96, 'mint', 'white')
            for x, y in ((-52, -112), (0, -94), (50, -106), (-28, -150), (26, -156), (4, -128), (66, -140)):
                apple(x, y, 14, 'gold')
            apple(-54, 4, 14, 'gold')
            apple(52, 8, 13, 'gold')
            glint(-76, -150, 13)
            glint(78, -166, 11)
            glint(-14, -176, 9)


@item(1114)
def books(level):
    def book(x, y, w, h, paint='red', turn=0.0):
        """A closed book that lies on its side, its spine to the left."""
        with at(x, y, turn=turn):
            box(-w / 2 + 6, -h + 4, w - 8, h - 8, 'cream.m', 2)
            line(f'M{-w / 2 + 16} {-h / 2}H{w / 2 - 4}', 'cream.s', 3)
            box(-w / 2, -h, w, 7, paint, 3)
            box(-w / 2, -7, w, 7, paint, 3)
            shape(f'M{-w / 2 + 8} {-h}H{-w / 2 + 2}Q{-w / 2 - 8} {-h / 2} {-w / 2 + 2} 0H{-w / 2 + 8}z', paint)
            line(f'M{-w / 2 - 2} {-h * .7}H{-w / 2 + 6}M{-w / 2 - 2} {-h * .3}H{-w / 2 + 6}', 'gold.m', 4)

    def lines(x0, x1, y0, count, gap=9):
        line(''.join(f'M{x0} {y0 + i * gap}H{x1 - (i % 3) * 7}' for i in range(count)), 'tan.s', 3.4)

    match level:
        case 1:
            shadow(44, 14, 2, 10)
            with at(0, -34, turn=-8):
                shape('M-32 -40L26 -42Q40 -40 36 -24L30 -20L34 -8L28 2L34 14L28 38L14 34L4 42L-10 36L-22 42L-34 36Q-28 0 -32 -40z', 'cream')
                shape('M26 -42Q14 -34 18 -20L36 -24Q40 -40 26 -42z', 'cream.s')
                lines(-20, 14, -22, 6)
        case 2:
            shadow(60, 18, 2, 10)
            with at(0, -30, turn=-8):
                box(-54, -34, 108, 68, 'cream', 4)
                line('M-52 32L-10 -4M52 32L10 -4', 'cream.s', 4)
                shape('M-54 -32Q0 40 54 -32z', 'cream.l')
                oval(0, 4, 14, 14, 'red.o')
                oval(0, 4, 6, 6, 'red.s', False)
        case 3:
            shadow(70, 20, 2, 10)
            with at(0, -26, turn=-14):
                box(-62, -22, 124, 44, 'cream', 8)
                for x in (-66, 66):
                    oval(x, 0, 9, 25, 'cream.l')
                    oval(x, 0, 4, 13, 'cream.s', False)
                    oval(x, -28, 6, 5, 'gold')
                    oval(x, 28, 6, 5, 'gold')
                box(-8, -24, 16, 48, 'red', 2)
                bow(0, 0, 17, 'red')
        case 4:
            shadow(72, 20, 2, 10)
            with at(0, -8):
                shape('M0 16Q-34 -2 -72 10L-62 -50Q-30 -58 0 -40Q30 -58 62 -50L72 10Q34 -2 0 16z', 'red')
                shape('M0 8Q-32 -10 -63 0L-55 -56Q-26 -66 0 -46Q26 -66 55 -56L63 0Q32 -10 0 8z', 'cream')
                line('M0 -46V8', INK, 4)
                lines(-46, -10, -42, 3, 11)
                leaf(18, -16, 32, -50, 'gold', .5)
        case 5:
            shadow(66, 22, 2, 10)
            with at(2, -52, turn=-8):
                box(-34, -50, 82, 106, 'cream', 3)
                line('M47 -42V50M41 -42V50', 'cream.s', 3)
                shape('M28 50V76L36 68L44 76V50z', 'teal')
                box(-46, -56, 86, 112, 'red', 6)
                line('M-32 -56V56', 'red.s', 6)
                for x, y in ((30, -46), (30, 46), (-24, -46), (-24, 46)):
                    oval(x, y, 7, 7, 'gold.o')
                star(4, -4, 24, 'gold')
        case 6:
            shadow(80, 26, 2, 10)
            book(0, 14, 134, 28, 'red', 0)
            book(6, -14, 118, 25, 'teal', 2)
            book(-4, -40, 122, 27, 'gold', -2)
            book(4, -68, 104, 23, 'violet', 2)
            with at(0, -100):
                oval(-18, 0, 15, 13, '#dff4ff')
                oval(18, 0, 15, 13, '#dff4ff')
                line('M-3 0Q0 -6 3 0M-33 -2L-42 6M33 -2L42 6', INK, 4.5)
        case 7:
            shadow(72, 26, 2, 8)
            cylinder(0, 8, 42, 10, 'wood')
            cylinder(0, 0, 10, 66, 'wood', foot=14)
            shape('M-62 -58L62 -58L72 -40L-72 -40z', 'wood')
            shape('M0 -66Q-36 -84 -70 -68L-62 -134Q-30 -144 0 -124Q30 -144 62 -134L70 -68Q36 -84 0 -66z', 'cream')
            line('M0 -124V-66', INK, 4)
            for y in range(-120, -84, 11):
                line(f'M-52 {y}Q-28 {y - 8} -10 {y + 5}M52 {y}Q28 {y - 8} 10 {y + 5}', 'tan.s', 3.4)
            shape('M-70 -68Q-36 -84 0 -66Q36 -84 70 -68L72 -58Q36 -72 0 -54Q-36 -72 -72 -58z', 'red')
            shape('M8 -60L4 -26L12 -32L20 -26L18 -64z', 'gold')
        case 8:
            shadow(104, 34, 2, 10)
            wheel(48, -20, 26)
            box(-74, -124, 144, 96, 'red', 4)
            for y in (-78, -36):        # two shelves in its side
                box(-62, y - 38, 120, 38, 'brown.d', 2)
                for i, (p, h) in enumerate((('gold', 28), ('teal', 33), ('violet', 26), ('cream', 31), ('green', 29), ('blue', 33), ('gold', 26), ('pink', 31))):
                    k = i if y == -78 else 7 - i
                    box(-59 + k * 14.4, y - h, 13, h, p + '.h', 2)
                box(-68, y, 132, 8, 'wood', 2)
            shape('M-92 -118Q-86 -146 -60 -152Q0 -172 58 -152Q84 -146 90 -118Q0 -146 -92 -118z', 'teal')
            line('M-46 -133L-40 -156M0 -138V-162M46 -133L40 -156', 'teal.s', 3.6)
            box(-80, -30, 156, 11, 'wood', 4)
            rod('M74 -24L110 -12', 'wood', 8)
            wheel(-40, -10, 30)
        case 9:
            glow(0, -86, 120, 'violet.l', .9)
            shadow(64, 20, 2, 14)
            with at(0, -88, turn=-6):
                shape('M0 28Q-44 4 -96 18L-90 -72Q-42 -84 0 -58Q42 -84 90 -72L96 18Q44 4 0 28z', 'red')
                shape('M0 18Q-42 -4 -86 6L-80 -66Q-38 -76 0 -52Q38 -76 80 -66L86 6Q42 -4 0 18z', 'cream')
                line('M0 -52V18', INK, 4)
                for x, y in ((-90, -70), (90, -70), (-94, 14), (94, 14)):
                    oval(x, y, 10, 9, 'gold.o')
                for x in (-40, 38):
                    oval(x, -34, 13, 15, 'violet.s')
                    oval(x, -34, 8, 10, 'yellow.l', False)
                    oval(x - 3, -38, 3, 3.6, '#ffffff', False)
                line('M-62 -12Q-44 -2 -22 -6M62 -12Q44 -2 22 -6', 'tan.s', 3.4)
                shape('M-14 -10Q0 -4 14 -10Q12 8 0 10Q-12 8 -14 -10z', '#7c2f2a')
                line('M-56 -54Q-44 -58 -30 -52M56 -54Q44 -58 28 -52', INK, 4.5)
            for x, y, r in ((-70, -166, 13), (64, -170, 12), (0, -182, 10), (-98, -44, 9), (100, -52, 10)):
                glint(x, y, r)
