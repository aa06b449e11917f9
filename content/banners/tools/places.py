"""The three great doors of the home screen, 480 x 288; their names stand on the lowest 88: places.py [events stages dress]"""
import sys
from parts import *
from town import *
PW, PH = 480, 288

def events():
    """Bunting over the square, and somebody who can't wait."""
    rnd = random.Random(41)
    o = R(0, 0, PW, PH, lin([(0, '#F2B8B4'), (.5, '#FBD9C0'), (1, '#FFEBC9')])) + soft(260, 120, 240, 150, '#FFF6DC', .9)
    for x, h, c in ((-10, 120, '#D9A0A8'), (70, 150, '#C98F9E'), (300, 140, '#D5A2B0'), (390, 170, '#C48D9F')): o += P(f'M{x} {PH}V{PH - h}l45 -36 45 36V{PH}z', c, .75) + R(x + 34, PH - h + 14, 22, 30, '#FFE9B4', 6)
    o += bunting(-20, 20, 500, 12, 54, 11, ['#C4607E', '#F2CE94', '#A8CBB8', '#B9A2CE'], 28) + bunting(-20, 74, 500, 58, 40, 13, ['#B9A2CE', '#FFF8F0', '#C4607E', '#A8CBB8'], 20)
    for who, x, k in (('linnea-cheer-3', 150, .47), ('marisol-cheer-5', 318, .49)): o += put(little(who), x - 200 * k, 226 - 452 * k, k)
    save('place-events', PW, PH, o + petals(rnd, 10, 20, 20, 460, 190, s=11))

def stages():
    """The hill road, with a rosette at every stop."""
    rnd = random.Random(42)
    o = R(0, 0, PW, PH, lin([(0, '#A9CFDF'), (.5, '#E6F0E4'), (1, '#FCEBDD')])) + soft(360, 30, 200, 120, '#FFF6DC', .9)
    o += P('M-10 130C80 60 180 120 280 90C360 66 420 90 490 60V290H-10Z', '#C4DCC9') + P('M-10 190C120 110 260 180 490 110V290H-10Z', '#A3C8AF')
    road = 'M-20 214C90 190 150 214 220 176S300 120 360 118S430 96 500 66'
    o += S(road, '#D9B79A', 42) + S(road, '#FBEBD6', 34) + S(road, '#E9A2B0', 4, .9, ex=' stroke-dasharray="12 10"')
    for x, y, k, mark in ((60, 196, .3, 'rosette-s'), (342, 114, .24, 'rosette-ss'), (440, 84, .18, 'rosette-a')):
        o += put(inner(os.path.join(LOOK, 'icons', 'marks', mark + '.svg')), x - 128 * k, y - 200 * k, k)
    o += put(little('odette-walk-3'), 208 - 200 * .44, 204 - 452 * .44, .44)
    save('place-stages', PW, PH, o + bush([(x, 224, 46, 22) for x in range(0, 500, 60)], rnd, GREEN, 9, .6))

def dressing():
    """A rail of clothes: what shall it be today?"""
    o = R(0, 0, PW, PH, lin([(0, '#F9E3DE'), (1, '#EFC9C9')])) + soft(240, 90, 240, 150, '#FFFFFF', .8)
    o += R(-10, 22, 500, 10, BRASSG(), 5)
    for name, x, k in (('tulip', 66, .42), ('emerald-fringe', 178, .4), ('champagne-bias', 290, .4), ('marigold-office', 404, .42)):
        o += put(f'<g transform="translate(-540 {-TOP.get(name, 505)})">{dress(name, (".shoulder",))}</g>', x, 46, k) + S(f'M{x} 30v18', '#8A5E58', 4)
    save('place-dress', PW, PH, o)

if __name__ == '__main__':
    for name, f in (('events', events), ('stages', stages), ('dress', dressing)):
        if len(sys.argv) < 2 or name in sys.argv[1:]: f()
