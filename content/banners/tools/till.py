"""A till that can't stop, 720 x 300, and the torn end of what it prints: till.py"""
from parts import *

def till():
    """Its foot lies on y 300, its slot on y 12."""
    red, deep = lin([(0, '#C9587A'), (.5, '#A63A62'), (1, '#7E2850')]), '#6A2146'
    o = E(360, 292, 350, 14, INK, .22) + P('M96 26H624L672 232H48Z', red) + P('M112 34H608L616 66H104Z', '#FFFFFF', .16)
    o += R(86, 6, 548, 26, BRASSG(), 10) + R(118, 12, 484, 9, '#3A2633', 4)
    # the window with the sum
    o += R(164, 38, 392, 76, BRASSG(), 16) + R(174, 46, 372, 60, lin([(0, '#3A2633'), (1, '#5E2A48')]), 10) + P('M180 50H360L330 102H180Z', '#FFFFFF', .08)
    # keys like buttons, and one that is stuck
    for j in range(2):
        for i in range(9):
            x, y = 128 + i * 58 - j * 4 + (i - 4) * j * 2, 146 + j * 46
            stuck = (i, j) == (6, 1)
            o += E(x, y + (7 if not stuck else 3), 20, 15, deep, .7) + E(x, y + (3 if stuck else 0), 20, 15, lin([(0, '#FFFFFF'), (1, '#EBD3D6')] if (i + j) % 4 else [(0, '#F9DFA8'), (1, '#C98F4C')]))
            o += ''.join(C(x + a, y + b + (3 if stuck else 0), 2, mix(deep, '#FFFFFF', .3)) for a in (-5, 5) for b in (-4, 4))
    # the drawer, and a little door of a bank
    o += R(36, 232, 648, 60, lin([(0, '#8E2F55'), (1, '#5E1E40')]), 10) + R(48, 242, 624, 40, 'none', 7, .8, '#E0BA7C', 3, ' stroke-dasharray="9 7"')
    o += R(316, 252, 88, 20, BRASSG(), 10) + S('M40 233H680', '#E0BA7C', 3)
    # the crank
    return o + R(642, 138, 34, 18, BRASSG(), 6) + S('M672 147C700 147 704 122 700 96', '#C98F4C', 11) + S('M672 145C698 145 701 122 697 98', '#FBE3AC', 3) + C(700, 84, 17, lin([(0, '#FFFDFB'), (1, '#E3B9C3')]))

if __name__ == '__main__':
    save('till', 720, 300, till())
    save('receipt-edge', 600, 24, P('M0 24V12' + 'l12 -12l12 12' * 25 + 'V24Z', '#FFFDFB'))
