"""The raffles in the ballroom, 960 x 352, and the hatch to the shop below its floor: raffle.py"""
from home import *

HAT = 584                    # where she sits: the wall of posters shows only the middle

def paw(x, y, k, c, op=1):
    return ''.join(E(x + a * k, y + b * k, w * k, h * k, c, op) for a, b, w, h in ((-17, -6, 5, 7), (-6, -15, 5.5, 7.5), (7, -15, 5.5, 7.5), (18, -6, 5, 7), (0, 6, 12, 9)))

def ticket(x, y, w, c, turn=0):
    """A number that lies on the floor, seen from where one stands."""
    h = w * .42
    body = P(f'M0 {h * .12}Q0 0 {w * .06} 0H{w * .94}Q{w} 0 {w} {h * .12}V{h * .36}Q{w * .93} {h * .5} {w} {h * .64}V{h * .88}Q{w} {h} {w * .94} {h}H{w * .06}Q0 {h} 0 {h * .88}V{h * .64}Q{w * .07} {h * .5} 0 {h * .36}Z', c)
    body += R(w * .14, h * .17, w * .5, h * .66, '#FFFDF6', 3) + S(f'M{w * .76} {h * .12}V{h * .88}', '#FFFFFF', 2.5, .9, ex=' stroke-dasharray="1 6"') + paw(w * .39, h * .52, w / 130, '#7A3550')
    return at(P(f'M4 6H{w + 4}V{h + 5}H4Z', INK, .14) + body, x, y, rot=turn)

def floor(sun, warm):
    """The ballroom, and a patch of sun that never asks whose number lies there."""
    rnd = random.Random(61)
    o = R(0, 0, BW, BH, lin([(0, '#FBE6D6'), (1, '#F3CFC6')]))
    for x in (450, 610, 770):
        w = f'M{x} 178V46Q{x} -26 {x + 58} -26Q{x + 116} -26 {x + 116} 46V178Z'
        o += P(w, lin([(0, sun), (1, '#FFF6E2')]), st='#F0D2A4', sw=9) + S(f'M{x + 58} -26V178M{x} 70H{x + 116}M{x} 128H{x + 116}', '#FFFDF6', 4)
    o += R(360, 186, 620, 14, '#F0D2A4') + R(360, 198, 620, 160, lin([(0, '#D9A27C'), (1, '#B97A5E')]))
    for i in range(-6, 16): o += S(f'M{670 + i * 46} 198L{670 + i * 108} 356', '#8A5240', 2, .4)
    for y in (216, 246, 290): o += S(f'M360 {y}H980', '#8A5240', 2, .3)
    return rnd, o + P('M560 206H800L880 350H520Z', warm, .62) + soft(690, 280, 240, 90, '#FFF6D0', .55)

def first():
    """She sits on Pike's hat. He has the number next to it."""
    rnd, o = floor('#A9D3EA', '#FFE9A6')
    for x, y, w, c, r in ((478, 226, 78, '#E2B23E', -8), (700, 246, 84, '#C4607E', 6), (716, 304, 96, '#E2B23E', -5)): o += ticket(x, y, w, c, r)
    o += put(cast('anselm-pike', 'surprised'), 846 - 540 * .4, 26 - 250 * .4, .4)
    o += ticket(884, 298, 84, '#C4607E', -6)
    # his hat, or what it was
    o += E(HAT, 322, 104, 16, INK, .2) + E(HAT, 314, 100, 17, lin([(0, '#6B5A86'), (1, '#3E3258')]))
    o += P(f'M{HAT - 56} 312C{HAT - 60} 276 {HAT - 32} 268 {HAT} 268S{HAT + 60} 276 {HAT + 56} 312Z', lin([(0, '#8273A0'), (1, '#4B3E68')])) + R(HAT - 56, 296, 112, 13, '#C4607E', 4)
    o += put(cast('quorum', 'calm'), HAT - 540 * .46, 300 - 1800 * .46, .46)
    o += cloth('#FFFDFB', '#FDF3E2', '#EBCB93')
    save('raffle/season-1', BW, BH, o)

def second():
    """Spring: the sun has moved, and so has she. Wren has washed the curtains again."""
    rnd, o = floor('#B8E0C8', '#F7F2A8')
    for x, y, w, c, r in ((474, 226, 80, '#5F9C93', -7), (688, 250, 84, '#C4607E', 6), (700, 306, 92, '#5F9C93', -3)): o += ticket(x, y, w, c, r)
    o += put(cast('tobias-wren', 'surprised'), 850 - 540 * .42, 24 - 250 * .42, .42)
    o += E(HAT, 328, 110, 14, INK, .18) + ticket(HAT - 62, 296, 132, '#E2B23E', 2) + put(cast('quorum', 'joy'), HAT - 540 * .46, 318 - 1800 * .46, .46)
    o += petals(rnd, 16, 440, 10, 960, 330, s=14) + cloth('#FFFDFB', '#EEF6EE', '#B3D0BE')
    save('raffle/season-2', BW, BH, o)

def hatch():
    """What lies under the floorboards. The light comes from above, and so does a tail."""
    o = R(0, 0, BW, BH, lin([(0, '#5B3B4E'), (1, '#33223A')]))
    for i in range(12): o += R(i * 84 - 12, 0, 80, 44, lin([(0, '#D9A27C'), (1, '#9C6450')]), 4)
    o += P('M330 0H630V44H330Z', '#FFF3D0') + P('M330 44H630L790 352H170Z', lin([(0, '#FFF0C4'), (1, '#F6C9A8')]), .38)
    for y in (190, 330): o += R(40, y, 880, 16, lin([(0, '#D9A06C'), (1, '#8A5A3C')]), 4)
    rnd = random.Random(67)
    for row, base in ((0, 190), (1, 330)):
        x = 70
        while x < 860:
            w, c = rnd.choice((34, 44, 56)), rnd.choice(('#C4607E', '#E2B23E', '#5F9C93', '#8E7FB4', '#E9B7C3', '#7FA3D0'))
            h = rnd.choice((70, 84, 96))
            if rnd.random() < .5:
                o += R(x, base - h, w, h, '#FFFDF6', 5, None, '#C9A06A', 2) + S(f'M{x + 8} {base - h + 18}h{w - 16}M{x + 8} {base - h + 30}h{w - 20}', c, 4)
            else: o += E(x + w / 2, base - 20, w * .56, 20, c) + E(x + w / 2, base - 48, w * .5, 18, mix(c, '#FFFFFF', .3)) + E(x + w / 2, base - 50, w * .16, 6, '#5B3B4E')
            x += w + rnd.uniform(16, 40)
    o += S('M560 -10C566 50 596 76 588 112C582 138 556 140 552 122', '#E6DCE4', 24) + S('M560 -10C566 50 596 76 588 112C582 138 556 140 552 122', '#FFFDFB', 18)
    save('raffle/hatch', BW, BH, o)

def white(c):
    """The cat of the street as Quorum: only her fur changes."""
    r, g, b = rgb(c)
    return mix('#FFFFFF', c, .2) if b > g + 12 and abs(r - g) < 34 else c

def walking():
    for i in range(1, 9):
        path = os.path.join(LOOK, 'small', f'cat-walk-{i}.svg')
        with open(path, encoding='utf-8') as f: s = f.read()
        with open(path.replace('cat-walk', 'quorum-walk'), 'w', encoding='utf-8') as f: f.write(re.sub(r'#[0-9A-Fa-f]{6}\b', lambda m: white(m.group()), s))

if __name__ == '__main__':
    os.makedirs(os.path.join(OUT, 'raffle'), exist_ok=True)
    first(); second(); hatch(); walking()
    for name, mood in (('cat', 'calm'), ('cat-asleep', 'asleep')): save('raffle/' + name, 420, 460, put(cast('quorum', mood), -370, -1370))
