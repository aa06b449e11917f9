"""Moments from the stories that the album keeps, 1080 x 1200: moments.py [1 2 ...]"""
from story import *

def guest():
    """A cup is poured every night. The chair is empty, and the cup isn't, as yet."""
    rnd = random.Random(21)
    o = put(scene('teahouse-garden', ('far', 'middle', 'near')), -228, -500, .95) + R(0, 0, SW, SH, '#4A3468', op=.3)
    o += soft(720, 900, 420, 300, '#FFD98C', .5)
    o += put(cast('kinuko-hara', 'calm'), 330 - 540 * .86, 1160 - 1850 * .7, .86)
    o += R(-10, 1010, SW + 20, 40, lin([(0, '#F3CDA6'), (1, '#B57F6A')]), 6) + R(-10, 1050, SW + 20, 160, lin([(0, '#8E5A50'), (1, '#5E3A4A')]))
    o += soft(780, 900, 130, 150, '#FFFFFF', .55) + cup(780, 1010, 150, '#FFFDF8', '#9FBF8A') + cup(470, 1012, 110, '#F6DDD9', '#9FBF8A')
    o += S('M770 850q-16 -30 4 -56t2 -54M806 856q18 -26 2 -52t4 -48', '#FFFFFF', 7, .6) + motes(rnd, 60, 80, 120, 960, 980, '#FFE9A8', .8, 5) + shade('#2E1B4A', .5)
    save('moment-1', SW, SH, o)

def minute():
    """The bell is on time. Somebody has done up seven buttons."""
    rnd = random.Random(22)
    o = put(scene('rooftop', ('far', 'middle', 'near')), -228, -480, .95) + R(0, 0, SW, SH, '#6A3A78', op=.22)
    o += soft(560, 420, 520, 460, '#FFD9A0', .5)
    o += put(figure('dress/moon-tulle shoes/moon-slippers', 'imani', 'imani-joy', LOW), 560 - 540 * .94, 210 - 230 * .94, .94) + put(cast('quorum', 'calm'), 180 - 540 * .5, 1150 - 1800 * .5, .5)
    o += motes(rnd, 60, 60, 60, 1020, 1050, '#FFF6DF', .8, 5) + shade('#3A1F50', .5)
    save('moment-2', SW, SH, o)

def beam():
    """Twenty-seven times a light crosses the shelves. She isn't dusting."""
    rnd = random.Random(23)
    o = put(scene('shop', ('far', 'middle', 'near')), -228, -420, .9) + R(0, 0, SW, SH, '#2E2A66', op=.6)
    o += P('M-20 250L1100 120V560L-20 400Z', lin([(0, '#FFF3C8', .1), (.5, '#FFEFB4', .62), (1, '#FFEFB4', .3)], 0, 0, 1, 0)) + soft(640, 330, 420, 260, '#FFF3C8', .5)
    o += put(figure('dress/mulberry-gown shoes/garnet-heels', 'marisol', 'marisol-surprised', LOW), 600 - 540 * .9, 200 - 230 * .9, .9)
    o += put(cast('quorum', 'calm'), 210 - 540 * .5, 1150 - 1800 * .5, .5) + motes(rnd, 90, 60, 130, 1040, 620, '#FFF6DF', .9, 4) + shade('#1F1640', .6)
    save('moment-3', SW, SH, o)

def filed():
    """One letter, addressed to everybody, filed under Umbrellas."""
    rnd = random.Random(24)
    o = put(scene('station', ('far', 'middle', 'near')), -228, -460, .95) + R(0, 0, SW, SH, '#2A2C66', op=.5)
    o += soft(540, 560, 520, 520, '#FFE0A4', .5)
    o += put(figure('first-morning-linnea', 'linnea', 'linnea-sad', LOW), 540 - 540 * .9, 190 - 230 * .9, .9)
    o += R(-10, 1030, SW + 20, 44, lin([(0, '#F9DDBE'), (1, '#C99B7A')]), 6) + R(-10, 1074, SW + 20, 140, lin([(0, '#8E5A50'), (1, '#5E3A4A')]))
    o += umbrella(250, 1006, 1.4, '#5F7FB0', 78) + at(letter(0, 0, 190), 770, 990, 1, rot=-6)
    o += soft(770, 980, 190, 130, '#FFF3C8', .45) + motes(rnd, 60, 60, 80, 1020, 940, '#FFF6DF', .7, 4) + shade('#1F1640', .55)
    save('moment-4', SW, SH, o)

if __name__ == '__main__':
    for k, f in enumerate((guest, minute, beam, filed), 1):
        if len(sys.argv) < 2 or str(k) in sys.argv[1:]: f()
