"""What grows, lies about and merges: wood, stone, crops, flowers and so on."""
from parts import *
from registry import family


@family(1005)
def wood(level):
    match level:
        case 1:
            shadow(62, 18, 4, 8)
            shape('M-66 14Q-20 6 14 -16L24 -52Q27 -60 34 -56L33 -30Q50 -44 62 -64Q72 -70 74 -62Q64 -26 24 0Q-20 26 -62 26Q-74 24 -66 14z', 'wood')
            line('M-44 18Q-10 12 14 -4M28 -14Q42 -24 52 -38', 'wood.s')
            leaf(32, -54, 46, -118)
        case 2:
            shadow(76, 24, 2, 10)
            for x, t in ((-46, -24), (-52, -8), (44, 200), (50, 186)):
                pass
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
