"""Pictures of the activities' windows: the banners' backgrounds, and what stands on them."""
import math
from building import *
from sundries import picture


def activity(name, **options):
    return picture('Activities', name, **options)


def present(x, y, w, h, paint, band):
    box(x - w / 2, y - h, w, h, paint, 6)
    box(x - w * .1, y - h, w * .2, h, band)
    box(x - w * .56, y - h - w * .14, w * 1.12, w * .24, paint, 6)
    box(x - w * .11, y - h - w * .14, w * .22, w * .24, band)
    bow(x, y - h - w * .2, w * .36, band)


def sparkle(*places):
    with before():
        for x, y, r in places:
            glint(x, y, r)


@activity('presents')
def presents():
    shadow(120, 20)
    present(-62, -6, 76, 62, 'teal', 'pink')
    present(66, -6, 68, 78, 'violet', 'yellow')
    present(0, 6, 98, 84, 'red', 'gold')
    coin(-92, -4, 17)
    gem(84, -2, 20, 'blue')
    sparkle((-84, -124, 15), (58, -146, 11), (112, -96, 9))


@activity('treasure')
def treasure():
    shadow(116, 20)
    box(-84, -150, 168, 76, 'darkwood', 30)
    box(-68, -136, 136, 60, 'red.s', 20)
    for x, y, r, paint in ((-48, -84, 26, 'violet'), (46, -86, 26, 'teal'), (0, -98, 36, 'blue')):
        gem(x, y, r, paint)
    box(-88, -74, 176, 78, 'wood', 8)
    for x in (-70, 50):
        box(x, -74, 20, 78, 'gold')
    box(-93, -80, 186, 18, 'gold', 6)
    box(-16, -68, 32, 38, 'gold', 8)
    oval(0, -50, 5, 7, 'dark', False)
    coin(-100, -6, 18)
    coins(102, 4, 20, 3)
    sparkle((-100, -130, 14), (22, -124, 12), (104, -110, 10))


@activity('crown')
def cushion():
    shadow(104, 18)
    blob([(-98, -12), (-84, -52), (0, -62), (84, -52), (98, -12), (0, 4)], 'violet')
    for x in (-96, 96):
        oval(x, -10, 10, 12, 'gold')
    crown(0, -36, 70)
    sparkle((-88, -124, 14), (86, -140, 11), (100, -84, 8))


@activity('card')
def card():
    with at(turn=-8):
        box(-150, -96, 300, 192, 'violet', 22)
        line('M-120 -80H120Q134 -80 134 -66V66Q134 80 120 80H-120Q-134 80 -134 66V-66Q-134 -80 -120 -80z', '#ffd447', 4)
        glow(0, -8, 90, 'yellow.l', .6)
        crown(0, 26, 58)
        for x in (-40, 0, 40):
            star(x, 56, 13)
    sparkle((-150, -84, 18), (146, -122, 14), (160, 62, 11))


@activity('letter')
def letter():
    shadow(104, 18)
    with at(y=-62, turn=-6):
        shape('M-92 -40L0 -104L92 -40V56H-92z', 'tan')
        with at(y=-42, turn=8):
            box(-62, -40, 124, 84, 'pink', 8)
            star(0, -10, 22)
        shape('M-92 -40L0 18L92 -40V56H-92z', 'cream')
        line('M-92 56L-22 4M92 56L22 4')
        oval(0, 16, 17, 17, 'red.o')
    sparkle((-104, -140, 14), (100, -150, 11))


@activity('phone')
def phone():
    shadow(70, 14)
    with at(y=-78, turn=-8):
        box(-48, -80, 96, 160, 'slate', 18)
        box(-38, -64, 76, 122, 'ice', 8)
        present(0, 30, 46, 38, 'red', 'gold')
    sparkle((-78, -130, 14), (72, -146, 11))


@activity('lanterns')
def lanterns():
    rod('M-120 -130Q0 -84 120 -130', 'darkwood', 4)
    for x, y, r, paint in ((-76, -68, 32, 'orange'), (76, -68, 32, 'pink'), (0, -46, 44, 'red')):
        with behind():
            glow(x, y, r * 1.7, 'yellow.l', .8)
        rod(f'M{x} {y + r}V{y + r * 1.45}', 'gold', 7)
        box(x - r * .42, y - r * 1.3, r * .84, r * 2.35, 'gold', 4)
        oval(x, y, r, r * .92, f'{paint}.o')
        line(f'M{x} {y - r * .9}Q{x - r * .9} {y} {x} {y + r * .9}Q{x + r * .9} {y} {x} {y - r * .9}', '#5b3a21', 2, .45)


@activity('burst')
def burst():
    corners = [(math.sin(i * math.pi / 12) * (64, 54)[i % 2], math.cos(i * math.pi / 12) * (64, 54)[i % 2]) for i in range(24)]
    shape('M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in corners) + 'z', 'red.o')


@activity('magnifier', square=True)
def magnifier():
    rod('M14 14L40 40', 'wood', 13)
    oval(-6, -6, 32, 32, 'gold')
    oval(-6, -6, 22, 22, 'ice.o')
    shine(-14, -15, 8)


def banner(name, sky, hills):
    """A sky with bunting over two hills; words go on its left half."""
    @activity(name, frame=(-435, -70, 435, 70), density=1)
    def draw():
        outline = 'M-410 -65H410Q430 -65 430 -45V45Q430 65 410 65H-410Q-430 65 -430 45V-45Q-430 -65 -410 -65z'
        with inside(outline, sky):
            oval(300, 10, 190, 190, '#ffffff', False, .16)
            oval(300, 10, 120, 120, '#ffffff', False, .2)
            oval(-200, 130, 420, 92, hills, False, .35)
            oval(330, 112, 300, 72, hills, False, .7)
            for x, y, r in ((-392, -42, 6), (-60, -48, 5), (96, -36, 8), (150, 22, 5), (404, -40, 7), (20, 40, 4)):
                star(x, y, r, '#fffbe0', ink=False)


banner('banner_blue', 'blue', 'green.l')
banner('banner_violet', 'violet', 'pink.l')
banner('banner_orange', 'orange', 'yellow.l')
banner('banner_teal', 'teal', 'green.l')
