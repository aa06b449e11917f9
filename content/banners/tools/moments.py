"""Moments from the stories that the album keeps, 1080 x 1200: moments.py [1 2 ...]"""
from story import *
from maps import boat, dressed, BUTTERS, MINTS, ROSES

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

def stairs():
    """Yellow on the line means a flood, in the lower town. It was a false alarm, until six."""
    rnd = random.Random(25)
    o = put(scene('street', ('far', 'middle', 'near')), -228, -620, .95) + R(0, 0, SW, SH, '#3E4A86', op=.42) + soft(760, 330, 420, 260, '#FFD9A0', .5)
    o += R(0, 800, SW, 410, lin([(0, '#8FB3C9', .82), (.4, '#6F93B4', .95), (1, '#4A5E90')])) + S('M-20 804Q260 786 540 804T1100 800', '#FFF3E2', 6, .8)
    o += P(''.join(f'M{n(x - w)} {n(y)}q{n(w)} -6 {n(2 * w)} 0q{n(-w)} 6 {n(-2 * w)} 0z' for x, y, w in [(rnd.uniform(-20, 1100), 830 + i * 4, rnd.uniform(16, 70)) for i in range(84)]), '#FFE9C8', .45)
    step = lambda x, y, w, h: R(x, y, w, h, lin([(0, '#E3C9C6'), (1, '#8E6A86')])) + R(x - 10, y - 20, w + 20, 26, lin([(0, '#FFF8E9'), (1, '#D9B3B0')]), 6)
    o += step(560, 930, 560, 300) + step(640, 850, 480, 110) + clip('M-10 -10H1090V838H-10Z', put(cast('dot-farthingale', 'surprised'), 850 - 540 * .86, 842 - 1850 * .86 + 640, .86)) + step(640, 850, 480, 90)
    o += hatbox(312, 1006, 250, 120, '#E9B7C0') + put(cast('quorum', 'calm'), 312 - 540 * .5, 905 - 1800 * .5, .5) + P('M120 1006Q310 970 500 1006Q420 1046 310 1046T120 1006Z', '#6F93B4', .9) + S('M130 1004Q310 972 492 1004', '#FFF3E2', 5, .7)
    save('moment-5', SW, SH, o + motes(rnd, 40, 60, 60, 1020, 780, '#FFF6DF', .7, 4) + shade('#241F50', .5))

def gloves():
    """A boat without oars brings a parcel for somebody with cold hands."""
    rnd = random.Random(26)
    o = put(scene('seaside', ('far', 'middle', 'near')), -228, -520, .95) + R(0, 0, SW, SH, '#5A3A78', op=.34) + soft(300, 420, 460, 300, '#FFD39A', .6)
    o += put(cast('lucian-vane', 'sad'), 730 - 540 * .8, 1290 - 1850 * .8 + 120, .8)
    o += R(0, 1010, SW, 200, lin([(0, '#B983A6'), (1, '#4F447C')])) + P(''.join(f'M{n(x - w)} {n(y)}q{n(w)} -5 {n(2 * w)} 0q{n(-w)} 5 {n(-2 * w)} 0z' for x, y, w in [(rnd.uniform(-20, 1100), 1020 + i * 3, rnd.uniform(20, 80)) for i in range(56)]), '#FFE9C0', .5)
    hull = 'M70 930Q330 1010 620 916Q590 1060 500 1086Q330 1120 190 1090Q100 1050 70 930Z'
    o += hatbox(210, 946, 200, 120, '#F2CE94') + at(letter(0, 0, 120), 440, 900, rot=12) + P(hull, lin([(0, '#C4607E'), (1, '#5E1E40')])) + S('M70 930Q330 1010 620 916', '#FFF3E2', 16) + S('M106 990Q330 1060 588 978', '#E0BA7C', 5, ex=' stroke-dasharray="22 14"')
    save('moment-6', SW, SH, o + motes(rnd, 50, 60, 60, 1020, 960, '#FFF6DF', .7, 4) + shade('#2A1F50', .5))

def coat():
    """Red wool, down to the rocks. Nobody buttons her own back."""
    rnd = random.Random(27)
    o = R(0, 0, SW, SH, lin([(0, '#6F86BE'), (.45, '#C9A9CC'), (.75, '#F9C9B0'), (1, '#F3DFBC')])) + soft(250, 640, 460, 300, '#FFE3AE', .9) + cloud(170, 420, 460, 130, rnd, '#FFF1DC', '#F7CFC4', '#C9A0C0', .9) + cloud(930, 300, 420, 120, rnd, '#FFF4DE', '#F3CBC4', '#B99AC0', .85)
    o += R(0, 900, SW, 320, lin([(0, '#E9CDB4'), (1, '#D3A98E')])) + P('M-20 820H1100V930Q800 880 540 904T-20 920Z', lin([(0, '#8F9AC6'), (1, '#C3C9D6')]))
    o += E(560, 1010, 420, 80, '#B9A0AE') + P('M586 200L1100 90V330ZM534 200L-20 90V330Z', '#FFF1C0', .35) + at(dressed(), 560 - 560 * 1.45, 1010 - 640 * 1.45, 1.45)
    o += put(cast('septima-holt', 'surprised'), 190 - 540 * .5, 1230 - 1850 * .5, .5) + put(cast('quorum', 'calm'), 900 - 540 * .42, 1160 - 1800 * .42, .42)
    save('moment-7', SW, SH, o + birds([(250, 200, 20), (310, 170, 14), (860, 160, 16)], '#5E5A86', .7) + motes(rnd, 40, 60, 60, 1020, 1050, '#FFF6DF', .7, 4) + shade('#4A2A60', .4))

def nine():
    """One for each birthday, on the side where the ferry never came."""
    rnd = random.Random(28)
    o = R(0, 0, SW, SH, lin([(0, '#4F447C'), (.35, '#B983A6'), (.6, '#FBCDA6'), (.62, '#C48CA6'), (1, '#4F447C')])) + soft(760, 640, 420, 260, '#FFE3AE', .8) + cloud(200, 330, 480, 130, rnd, '#F9D9C8', '#D9A6B8', '#8E6A9C', .8)
    o += P(''.join(f'M{n(x - w)} {n(y)}q{n(w)} -5 {n(2 * w)} 0q{n(-w)} 5 {n(-2 * w)} 0z' for x, y, w in [(rnd.uniform(-20, 1100), 760 + i * 3.6, 14 + i * .5 * rnd.uniform(.4, 1.4)) for i in range(120)]), '#FFE9C0', .5)
    sail = lambda i: (-30 + 1140 * (i + .5) / 9, 330 + 300 * ((i + .5) / 9) * (1 - (i + .5) / 9))
    o += S('M-30 330Q540 480 1110 330', '#FFF8E9', 6)
    for i, c in enumerate((('#FFFDF8', '#F3EBE6', '#C9B9C6'), ('#FFF8F0', '#F3DCD6', '#C9A0A8'), BUTTERS, MINTS, ROSES, ('#E6DAF0', '#B9A2CE', '#7E6798'), BUTTERS, ('#DCE9F3', '#9DBAD3', '#62809E'), ROSES)): o += frock(*sail(i), 150, c)
    for x, y, k, c, t in ((130, 800, 1.1, '#5F8A98', '#F9D9CC'), (350, 830, 1.3, '#C4607E', '#FFF6E3'), (960, 810, 1.2, '#8A6A92', '#FFFDF6'), (780, 860, 1.5, '#5F8A98', '#FFF1CC')):
        o += at(P('M-44 0Q0 22 50 -4L38 18Q0 28 -32 18Z', c) + S('M-44 0Q0 22 50 -4', '#FFFFFF', 4) + S('M0 8V-104', '#7E5A66', 4), x, y, k * 1.5)
    o += clip('M-10 -10H1090V1010H-10Z', put(figure('mulberry-evening', 'marisol', 'marisol-sad', LOW), 500 - 540 * .62, 560 - 230 * .62, .62))
    o += P('M150 960Q500 1040 860 944Q840 1080 720 1120Q500 1160 290 1120Q180 1080 150 960Z', lin([(0, '#C4607E'), (1, '#4E1E40')])) + S('M150 960Q500 1040 860 944', '#FFF3E2', 18) + S('M184 1020Q500 1096 832 1004', '#E0BA7C', 5, ex=' stroke-dasharray="22 14"')
    save('moment-8', SW, SH, o + shade('#241A48', .5))

def kept():
    """Won, and hung up by the window. Nobody sees which of them is the first to go."""
    rnd = random.Random(29)
    o = put(scene('atelier', ('far', 'middle')), -228, -500, .95) + R(0, 0, SW, SH, '#6A3A68', op=.2) + soft(560, 470, 620, 460, '#FFE0A8', .6)
    wood = lin([(0, '#F3CDA6'), (.5, '#C98F6E'), (1, '#8E5A50')])
    o += ''.join(R(x - 11, 236, 22, 850, wood, 8) + R(x - 70, 1070, 140, 24, wood, 10) for x in (60, 1020)) + R(30, 226, 1020, 26, wood, 13)
    for name, x, y, k, r in (('rose-tea', 170, 306, .56, -2), ('mulberry-gown', 356, 264, .5, 1), ('club-pleats', 540, 306, .56, -1), ('moon-tulle', 734, 268, .5, 1), ('marigold-office', 918, 306, .54, 3)):
        o += S(f'M{x - 4} 240q-2 -26 16 -24t6 26q-12 10 -14 30M{x - 44} 318L{x + 4} 272L{x + 52} 318', '#8E5A50', 7)
        o += put(f'<g transform="translate(-540 {-TOP.get(name, 505)})">{dress(name, (".shoulder",))}</g>', x + 4, y, k, r)
        # What has no shoulders is pegged.
        if y < 306: o += ''.join(R(x + d, 304, 10, 36, lin([(0, '#F3DDAE'), (1, '#A5773A')]), 4) for d in (-40, 38))
    o += put(cast('quorum', 'calm'), 900 - 540 * .5, 1176 - 1800 * .5, .5) + motes(rnd, 60, 60, 80, 1020, 1000, '#FFF6DF', .8, 5) + shade('#3A1F50', .5)
    save('moment-9', SW, SH, o)

if __name__ == '__main__':
    for k, f in enumerate((guest, minute, beam, filed, stairs, gloves, coat, nine, kept), 1):
        if len(sys.argv) < 2 or str(k) in sys.argv[1:]: f()
