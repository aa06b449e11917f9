"""The river on the night of the last train: four rings, a dress that nobody catches, a lit train, and a lamp that nobody expected.
Somebody in an attic sees it all."""
import os, random, sys
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'scenes', 'tools'))
from kit import *
from town import *
from things import cat, frock, ROSE

FW, FH, SEA = 1080, 1920, 650
DECK, FOOT = 985, 1130                  # the bridge: where the rails lie, and where it stands in the water
MOON, LAMP = (672, 452), (462, 596)
LEFT, RIGHT = 1316, 1352                # where the houses on both sides stand in the water
SEEN = (226, 752)                       # what they leave of the bridge
ATTIC = (958, 890)                      # the middle of its sill
LINE = ((196, 664), (884, 742))
# How far from the left, how far down, when.
SPLASHES = ((330, 1452, .3), (468, 1690, 1), (806, 1560, 1.7), (700, 1238, 2.4))
FALLS, LANDS, LIGHTS, SECONDS = 3.6, 5.2, 11, 13.5
TRAIN = (5.6, 4.6)

# ------------------------------------------------------------ what moves
# A film keeps only what changes from one picture to the next, and overlooks a change of one shade. So light comes and goes in steps, never slowly.
# What it keeps is one rectangle: two things that move far apart cost all that lies between them, in size and in minutes of packing. So one thing happens after the other.
def animate(attribute, values, begin, seconds, times=None):
    at_ = f' keyTimes="{times}"' if times else ''
    return f'<animate attributeName="{attribute}" values="{values}" begin="{n2(begin)}s" dur="{n2(seconds)}s"{at_} fill="freeze"/>'
def flicker(values, begin, seconds, times): return f'<animate attributeName="opacity" calcMode="discrete" values="{values}" keyTimes="{times}" begin="{n2(begin)}s" dur="{n2(seconds)}s" fill="freeze"/>'
def move(kind, values, begin, seconds, ex=' fill="freeze"'):
    return f'<animateTransform attributeName="transform" type="{kind}" values="{";".join(" ".join(map(n2, v)) for v in values)}" begin="{n2(begin)}s" dur="{n2(seconds)}s"{ex}/>'
def during(art, begin, end):
    """There from one moment to another."""
    first = '' if begin == 0 else flicker('0;1', 0, begin * 2, '0;0.5')
    last = '' if end == SECONDS else flicker('1;0', begin, (end - begin) * 2, '0;0.5')
    return f'<g opacity="{int(begin == 0)}">{first}<g>{last}{art}</g></g>' if last else f'<g opacity="{int(begin == 0)}">{first}{art}</g>'
def by_turns(pieces, seconds):
    """One after the other, again and again."""
    k = len(pieces)
    times = ';'.join(n2(i / k) for i in range(k))
    return ''.join(f'<g opacity="{int(i == 0)}"><animate attributeName="opacity" calcMode="discrete" values="{";".join(str(int(i == j)) for j in range(k))}" keyTimes="{times}" begin="0s" dur="{n2(seconds)}s" repeatCount="indefinite"/>{piece}</g>' for i, piece in enumerate(pieces))

def near(y): return (y - SEA) / 780      # how large things are on the water
def lens(x, y, w, h=0): return f'M{n(x - w)} {n(y)}q{n(w)} {n(-h - w * .05 - 1.5)} {n(2 * w)} 0q{n(-w)} {n(h + w * .05 + 1.5)} {n(-2 * w)} 0z'
def splash(x, y, begin, size=1):
    """Three rings, one after the other, and the light that the drop threw up."""
    k = near(y) * size
    o = f'<g opacity="0">{flicker("0;1;0.5;0", begin, .5, "0;0.01;0.5;0.8")}{soft(x, y, 60 * k, 26 * k, "#FFF3D6", .95)}</g>'
    for i in range(3):
        r, t = (140 - 34 * i) * k, begin + .16 * i
        o += f'<ellipse cx="{x}" cy="{y}" rx="4" ry="2" fill="none" stroke="{("#FFE9C6", "#E6DEFF", "#C9C4F0")[i]}" stroke-width="{n((5.5 - i) * k)}" opacity="0">'
        o += animate('rx', f'4;{n(r * .7)};{n(r)}', t, 1, '0;0.4;1') + animate('ry', f'2;{n(r * .24)};{n(r * .34)}', t, 1, '0;0.4;1') + animate('opacity', '0;0.95;0.25;0', t, 1, '0;0.12;0.97;1') + '</ellipse>'
    return o

# ------------------------------------------------------------ the dress
SILK = ('#FFFDF4', '#F9DCD8', '#B58AB4')
def hanging():
    """Its shoulders at 0, 0."""
    return frock(0, 0, 196, SILK) + S('M-64 176Q-54 186 -42 176Q-28 187 -14 178Q0 187 14 178Q28 187 42 176Q54 186 64 176', '#FFFFFF', 4, .9) + P('M-27 66Q0 76 27 66V80Q0 90 -27 80Z', '#C4607E') + P('M20 78C34 96 34 120 46 134L34 140C26 120 22 100 14 84Z', '#C4607E')
def afloat():
    """The same, spread out on the water. Its middle at 0, 0."""
    hem = 'M-24 -30C-34 -4 -64 40 -96 78Q-88 94 -70 88Q-58 104 -40 96Q-22 110 0 100Q22 110 40 96Q58 104 70 88Q88 94 96 78C64 40 34 -4 24 -30Z'
    o = P(hem, lin([(0, SILK[1]), (.45, SILK[0]), (1, SILK[2])], 0, 0, 1, .6)) + P('M-14 -20C-26 20 -44 60 -56 92L-40 96C-28 60 -14 20 -6 -20ZM10 -20C20 20 34 60 40 96L56 94C46 60 28 20 16 -20Z', SILK[2], .5)
    o += P('M-22 -94C-48 -98 -68 -84 -78 -58L-52 -42Q-40 -52 -30 -52ZM22 -94C48 -98 68 -84 78 -58L52 -42Q40 -52 30 -52Z', lin([(0, SILK[0]), (1, SILK[2])])) + P('M-24 -96Q0 -70 24 -96L32 -58C28 -44 26 -36 26 -28H-26C-26 -36 -28 -44 -32 -58Z', lin([(0, SILK[0]), (1, SILK[1])])) + P('M-27 -40Q0 -30 27 -40V-24Q0 -14 -27 -24ZM22 -28C44 -20 60 -2 84 2L78 18C52 12 36 -4 18 -14Z', '#C4607E')
    return o + S('M-92 80Q-84 92 -70 86Q-58 102 -40 94Q-22 108 0 98Q22 108 40 94Q58 102 70 86Q84 92 92 80', '#FFFFFF', 5)
def way_down():
    """It sways like a leaf."""
    (x, y), down = middle_of_line(), LANDS - FALLS
    steps = [i / 14 for i in range(15)]
    path = [(x + math.sin(t * 8.4) * 92 * t ** .6 - 26 * t, y + 628 * (t ** 1.35)) for t in steps]
    tilt = [(math.cos(t * 8.4) * -26 * min(1, t * 4),) for t in steps]
    breeze = [(0,), (7,), (-6,), (12,), (0,)]
    held = f'<g transform="translate({n(x)} {n(y)})"><g>{move("rotate", breeze, FALLS - .8, .8)}{hanging()}</g></g>'
    falling = f'<g transform="translate({n(x)} {n(y)})">{move("translate", path, FALLS, down)}<g>{move("rotate", tilt, FALLS, down)}{hanging()}</g></g>'
    return during(held, 0, FALLS) + during(falling, FALLS, LANDS), path[-1][0], path[-1][1] + 90
def drifting(x, y):
    """To the bridge, below it while the train is above, and out to sea, smaller and smaller."""
    stops = ((LANDS, y, x), (LANDS + 1, y - 70, x - 30), (8.2, FOOT + 10, 548), (9.6, DECK - 10, 562), (11.2, 880, 574), (SECONDS, 790, 590))
    keys, k = [], 36
    for i in range(k + 1):
        t = LANDS + (SECONDS - LANDS) * i / k
        (t0, y0, x0), (t1, y1, x1) = next(pair for pair in zip(stops, stops[1:]) if t <= pair[1][0] + 1e-6)
        part = (t - t0) / (t1 - t0)
        yy = y0 + (y1 - y0) * part
        keys.append((x0 + (x1 - x0) * part + math.sin(i * .5) * 9 * near(yy), yy, near(yy)))
    seconds = SECONDS - LANDS
    turn = [(a,) for a in (16, 30, 12, -8, 6, 18, 4, -14, -24, -10)]
    dress = f'<g transform="scale(1 0.5)">{soft(0, 14, 170, 150, "#1E1C50", .4)}<g>{move("rotate", turn, LANDS, seconds)}{afloat()}</g></g>'
    return during(f'<g transform="translate({n(x)} {n(y)})">{move("translate", [key[:2] for key in keys], LANDS, seconds)}<g>{move("scale", [(1.12 * key[2],) for key in keys], LANDS, seconds)}{dress}</g></g>', LANDS, SECONDS)

# ------------------------------------------------------------ the line
def along_line(t, sag=150):
    (x0, y0), (x1, y1) = LINE
    return x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 4 * sag * t * (1 - t) * .5
def middle_of_line(): return along_line(.5)
def line():
    def rope(sag): return S(smooth([along_line(i / 10, sag) for i in range(11)]), '#F6DFD2', 3.5)
    def peg(t): x, y = along_line(t); return R(x - 4, y - 8, 8, 20, '#E8C98E', 3)
    shirt = P('M-40 0C-60 6 -70 18 -74 34L-54 46L-44 36V104Q0 114 44 104V36L54 46L74 34C70 18 60 6 40 0Q0 18 -40 0Z', lin([(0, '#C9CDF0'), (1, '#7E80B8')])) + S('M0 14V106', '#6A6CA6', 2.5, .6)
    socks = ''.join(P(f'M{x - 11} 0H{x + 11}V70Q{x + 10} 92 {x - 16} 92Q{x - 30} 90 {x - 24} 76Q{x - 10} 72 {x - 11} 60Z', lin([(0, '#E9A6B6'), (1, '#9A5A86')])) + R(x - 12, 0, 24, 10, '#F9D9D8') for x in (-20, 22))
    (ax, ay), (bx, by) = along_line(.17), along_line(.83)
    hung = at(shirt, ax, ay, .92, rot=4) + at(socks, bx, by, .9, rot=-3)
    return during(rope(150), 0, FALLS) + during(rope(136), FALLS, SECONDS) + hung + ''.join(map(peg, (.13, .21, .805, .855, .47, .53)))

# ------------------------------------------------------------ who sees it
def attic():
    """A window in the gable. She sews; then she looks up; then it is too late to catch anything."""
    x, y = ATTIC
    hole = archp(-66, -178, 132, 178)
    skin, hair, gown, dark = '#E6A894', '#6A2E4E', '#F3CFCB', '#A8648A'
    head = lambda a, b, r: at(P('M-4 -20C-26 -22 -30 4 -20 18C-8 12 -14 0 -12 -6Z', hair) + E(0, 0, 15, 18, skin) + P('M-16 2C-18 -22 2 -30 14 -18C22 -10 24 8 18 22C14 10 12 -2 4 -8C-2 -4 -10 -4 -16 2Z', hair) + C(16, -20, 10, hair), a, b, 1, rot=r)
    room = P(hole, lin([(0, '#FFF6D2'), (.6, '#FFDB9A'), (1, '#F2A878')])) + P('M-66 -60H66V0H-66Z', '#E08E78', .35) + soft(40, -96, 80, 80, '#FFFDEB', .9) + P('M26 -84L32 -112H50L56 -84Z', '#FFFBE6') + R(39, -84, 4, 84, '#B9806E')
    sewing = P('M-30 0C-32 -34 -22 -62 4 -66C28 -62 34 -30 32 0Z', lin([(0, gown), (1, dark)], 0, 0, 1, 0)) + head(-6, -84, -16)
    sewing += P('M-60 0C-58 -24 -40 -34 -20 -28L-8 0Z', '#FFFDF4') + S('M-4 -50C-14 -40 -24 -34 -36 -32', skin, 9)
    looks = P('M-34 0C-36 -40 -24 -70 0 -74C24 -70 36 -40 34 0Z', lin([(0, gown), (1, dark)], 0, 0, 1, 0)) + head(-6, -96, 4) + S('M-22 -50C-32 -30 -34 -18 -36 -4M22 -50C30 -30 32 -18 32 -4', gown, 12)
    reaches = P('M-20 4C-44 -20 -50 -52 -30 -70C-4 -76 30 -40 40 4Z', lin([(0, gown), (1, dark)], 0, 0, 1, 0)) + S('M-36 -56C-70 -50 -96 -36 -118 -26', gown, 13) + S('M-112 -29L-134 -20M-130 -22l-12 -2M-130 -20l-10 7', skin, 7) + S('M8 -30C6 -14 2 -6 -6 0', gown, 12) + head(-50, -86, -14) + P('M-38 -84C-24 -74 -24 -50 -34 -30C-44 -44 -46 -66 -44 -78Z', hair)
    waits = P('M-40 2C-42 -34 -34 -64 -10 -70C18 -68 34 -36 36 2Z', lin([(0, gown), (1, dark)], 0, 0, 1, 0)) + S('M-30 -48C-48 -34 -54 -18 -44 -4M14 -46C20 -26 10 -10 -22 -4', gown, 12) + S('M-48 -5H-14', skin, 8) + head(-20, -92, -8)
    inside = clip(hole, room + during(sewing, 0, FALLS + .5) + during(looks, FALLS + .5, LANDS - .5))
    curtains = clip(hole, P('M-66 -178V0H-44C-52 -60 -34 -110 -10 -178ZM66 -178V0H52C56 -60 44 -110 20 -178Z', '#FFF3E0', .75))
    frame = '#D9B6C0'
    o = soft(0, -90, 250, 270, '#FFC98A', .6) + P(archp(-80, -194, 160, 196), frame) + inside + curtains
    # both leaves stand open
    for s in (-1, 1): o += P(f'M{s * 66} 0V-116L{s * 112} -134V16Z', '#FFE3B0', .3) + S(f'M{s * 66} 0V-116L{s * 112} -134V16ZM{s * 66} -56L{s * 112} -58', frame, 6)
    o += during(reaches, LANDS - .5, LANDS + 2.8) + during(waits, LANDS + 2.8, SECONDS)
    o += R(-92, 0, 184, 14, lin([(0, '#FFE9D0'), (1, '#B98AA0')]), 4) + P(''.join(cd(a, 15, 8) for a in range(-84, 85, 14)), '#E9C6C4')
    return at(o, x, y)
def archp(x, y, w, h): r = w / 2; return f'M{x} {y + h}V{y + r}A{r} {r} 0 0 1 {x + w} {y + r}V{y + h}Z'

# ------------------------------------------------------------ the train
def carriage(x, w, last=False):
    o = P(f'M{x} {DECK - 6}V{DECK - 84}Q{x} {DECK - 100} {x + 16} {DECK - 100}H{x + w - 16}Q{x + w} {DECK - 100} {x + w} {DECK - 84}V{DECK - 6}Z', lin([(0, '#B4557E'), (.5, '#8A3A66'), (1, '#5A2650')]))
    o += R(x + 4, DECK - 106, w - 8, 10, '#4A2A52', 5) + R(x, DECK - 32, w, 5, '#E8C98E')
    k = 4
    for i in range(k):
        u = x + 14 + i * (w - 20) / k
        o += soft(u + 20, DECK - 62, 44, 40, '#FFD58E', .5) + R(u, DECK - 84, 40, 42, lin([(0, '#FFF6D2'), (1, '#FFC97E')]), 8, None, '#FFF6E8', 3)
        if not last and i % 2: o += P(f'M{u + 11} {DECK - 42}c0 -16 4 -20 9 -20s9 4 9 20z', '#9A5A7A', .75) + C(u + 20, DECK - 67, 6, '#9A5A7A', .75)
    return o + ''.join(C(x + d, DECK - 6, 10, '#33274E', None, '#B9A2CE', 3) for d in (30, 58, w - 58, w - 30))
def engine():
    o = P(f'M0 {DECK - 10}V{DECK - 52}Q0 {DECK - 62} 12 {DECK - 62}H104V{DECK - 104}H176V{DECK - 10}Z', lin([(0, '#6E5A9A'), (1, '#33274E')])) + R(96, DECK - 112, 88, 10, '#4A2A52', 4)
    o += P(f'M26 {DECK - 60}l-6 -36h28l-6 36z', '#4A3A70') + R(18, DECK - 100, 32, 7, '#E8C98E', 3) + E(74, DECK - 62, 13, 11, '#E8C98E') + R(122, DECK - 92, 36, 34, '#FFDD9A', 6, None, '#FFF6E8', 3) + R(0, DECK - 34, 176, 5, '#E8C98E')
    return soft(-40, DECK - 40, 190, 70, '#FFE9B0', .7) + o + C(2, DECK - 40, 8, '#FFF9DC') + ''.join(C(x, DECK - 8, r, '#33274E', None, '#B9A2CE', 3) for x, r in ((26, 11), (64, 15), (104, 15), (146, 11)))
def train():
    """It runs to the left. Out of its last window hangs a sleeve, and then no longer. Returns it, and its lights in the water."""
    w, gap, cars = 214, 10, 2
    body = ''.join(carriage(186 + i * (w + gap), w, i == cars - 1) for i in range(cars))
    x, y = 186 + cars * (w + gap) - 46, DECK - 62
    arm = f'M{x - 10} {y - 12}C{x + 22} {y - 22} {x + 44} {y - 8} {x + 66} {y - 26}L{x + 82} {y - 4}C{x + 56} {y + 18} {x + 24} {y + 8} {x - 8} {y + 16}Z'
    sleeve = P(arm, lin([(0, '#FFE27A'), (1, '#F2B33C')], 0, 0, 1, .3)) + P(f'M{x + 64} {y - 28}L{x + 84} {y - 3}L{x + 90} {y - 9}L{x + 71} {y - 33}Z', '#FFF8E0')
    wave = f'<animateTransform attributeName="transform" type="rotate" values="-7 {x} {y};9 {x} {y};-7 {x} {y}" begin="0s" dur="0.9s" repeatCount="indefinite"/>'
    begin, seconds = TRAIN
    start, end = SEEN[1] + 240, SEEN[0] - x - 110
    gone = begin + seconds * (start + x - 430) / (start - end)           # the sleeve is in the middle of the bridge
    run = move('translate', [(start, 0), (end, 0)], begin, seconds)
    lit = f'<g>{wave}{soft(x + 40, y - 4, 90, 60, "#FFE27A", .55)}{sleeve}</g>'
    seen = f'<g transform="translate({start} 0)">{run}{engine()}{body}<g>{wave}{P(arm, "#3A2C58")}</g><g opacity="1">{flicker("1;0.6;0", gone, .4, "0;0.01;0.5")}{lit}</g></g>'
    top = 2 * FOOT - DECK
    panes = [140] + [186 + i * (w + gap) + 34 + j * (w - 20) / 4 for i in range(cars) for j in range(4)]
    shine = P(''.join(lens(a + (j % 3 - 1) * 5, top + 22 + j * 13, 21 - j * 2.4) for a in panes for j in range(5)), '#FFD58E', .8) + P(''.join(lens(a + 3, top + 28 + j * 22, 9) for a in panes for j in range(2)), '#FFF9DC', .9)
    return seen, f'<g transform="translate({start} 0)">{run}{shine}</g>'
def lamp():
    """What it throws into the sky, and its way across the water."""
    x, y = LAMP
    beams = soft(x, y, 300, 260, '#FFF6D6', .7) + P(f'M{x} {y - 5}L120 {y - 96}V{y + 44}ZM{x} {y - 5}L900 {y - 70}V{y + 34}Z', lin([(0, '#FFF9E3', 0), (.36, '#FFF9E3', .8), (.54, '#FFF9E3', .7), (1, '#FFF9E3', 0)], 120, 0, 900, 0, True))
    way = soft(x, y - 2, 46, 46, '#FFFFFF', 1, .5) + P(''.join(lens(x + d, yy, w) for yy, w, d in ((657, 30, 0), (664, 46, 4), (672, 36, 12), (681, 56, 22), (691, 40, 40), (702, 46, 60), (716, 30, 76), (730, 40, 84), (748, 26, 90))), '#FFF9E3', .95)
    return tuple(f'<g opacity="0">{flicker("0;0.5;1;0.6;1", LIGHTS, 1, "0;0.01;0.15;0.5;0.65")}{art}</g>' for art in (beams, way))

# ------------------------------------------------------------ what rests
NIGHTS = dict(NIGHT, lit=.07, walls=['#8A76A8', '#9A7CA6', '#7A74A6', '#A487A8'], roofs=['#5A4A80', '#6A4C7E', '#4E4C84'], frame='#C4A9C2', gs=.5)
def middle(y): return 540 + 78 * (max(0, FOOT - y) / 480) ** 2
def half(y): return 26 + (y - SEA) * .62
def far_water():
    """From the bridge to the sea."""
    left, right = ([(middle(y) + s * half(y), y) for y in (SEA + 34, 720, 780, 860, 960, FOOT + 4)] for s in (-1, 1))
    return smooth(left) + 'L' + smooth(right[::-1])[1:] + 'Z'
def heavens(rnd):
    x, y = MOON
    o = R(-80, -80, FW + 160, SEA + 100, lin([(0, '#151943'), (.34, '#34366F'), (.62, '#675593'), (.82, '#A8769E'), (1, '#DFA59C')])) + stars(rnd, 110, 430, '#FFF4DC', 0, FW)
    o += soft(x, y, 620, 520, '#FFC99A', .62) + soft(x, y, 250, 240, '#FFF0CC', .8) + C(x, y, 80, lin([(0, '#FFFDF0'), (1, '#FFE3AE')])) + P(f'M{x - 34} {y - 26}q20 -16 36 2q-10 22 -32 16zM{x + 10} {y + 18}q26 -12 34 10q-14 18 -34 6z', '#F2C998', .4)
    o += cloud(200, 420, 520, 96, rnd, '#F3C6BC', '#9A7CAA', '#5A5590', .7) + cloud(930, 330, 420, 74, rnd, '#F3C6BC', '#9A7CAA', '#5A5590', .6) + cloud(770, 560, 460, 60, rnd, '#FFE3C0', '#D39CAA', '#9A7CAA', .75)
    return o
def sea(rnd):
    x, y = LAMP
    o = R(-80, SEA - 2, FW + 160, 130, lin([(0, '#E3AE9E'), (.25, '#A9809E'), (1, '#5E5896')]))
    o += P(''.join(lens(rnd.uniform(200, 960), SEA + 4 + rnd.random() * 40, rnd.uniform(10, 40)) for _ in range(50)), '#FFE3BE', .4)
    o += P(f'M{x - 104} {SEA + 10}C{x - 60} {SEA - 14} {x - 36} {SEA - 16} {x} {SEA - 17}S{x + 50} {SEA - 8} {x + 92} {SEA + 10}Z', lin([(0, '#7A6496'), (1, '#4E4480')]))
    return o + P(f'M{x - 15} {SEA - 14}L{x - 9} {y + 9}H{x + 9}L{x + 15} {SEA - 14}Z', lin([(0, '#E3C3C8'), (1, '#8A6C9C')], 0, 0, 1, 0)) + P(f'M{x - 12} {y + 24}H{x + 12}L{x + 13} {y + 34}H{x - 13}Z', '#9E5A84') + R(x - 12, y + 5, 24, 5, '#5A4478', 2) + R(x - 7, y - 9, 14, 15, '#6E5A92', 2) + P(f'M{x - 11} {y - 8}L{x} {y - 23}L{x + 11} {y - 8}Z', '#7A3E68')
def hill(rnd):
    """The town sleeps on both sides of the river, higher on the left."""
    lift = lambda k: (lambda x: -k * ((x - 560) / 560) ** 2 * (1.24 if x < 560 else .9))
    greens = ['#3A3E6C', '#4E5480', '#6E7096', '#A88E9E']
    def green(y, l, r, k, w, h, size):
        return bush([(x, y + lift(k)(x), w * rnd.uniform(.8, 1.2), h * rnd.uniform(.8, 1.3)) for x in range(-40, 1130, int(w * 2)) if x < l - w * .6 or x > r + w * .6], rnd, greens, size, .15)
    haze = '#B98CA4'
    o = P(f'M-80 {SEA - 170}C140 {SEA - 170} 260 {SEA - 30} 400 {SEA + 30}L{n(middle(700) - half(700))} 700L540 {FOOT}H-80ZM1160 {SEA - 120}C960 {SEA - 110} 850 {SEA - 40} 740 {SEA + 30}L{n(middle(700) + half(700))} 700L540 {FOOT}H1160Z', lin([(0, '#8A6C9E'), (1, '#5A4C84')]))
    for base, s, k, detail, far in ((704, 13, 46, 0, .5), (744, 19, 104, 1, .4), (802, 28, 170, 1, .28), (886, 42, 236, 1, .14)):
        l, r = min(middle(base) - half(base) - s * .5, 400 if s < 28 else FW), middle(base) + half(base) + s * .5
        if s == 42: o += air(spire(176, 800, 60, 372, dict(NIGHTS, lit=.7), 2), haze, .12)
        o += (air(green(base - s * .9, l, r, k, s * 2, s * 1.2, s * .55), haze, far) if s > 13 else '') + air(row(-60 if s > 20 else 190, 900, base, s, NIGHTS, rnd, detail, lift=lift(k), gap=(l, r)), haze, far)
    return o + facade(oblique(224, 976, 56), 1.5, 2, 1.5, NIGHTS, rnd, 2, 2, 1, depth=.8, roof='#6A4C7E') + bush([(322, 956, 22, 26), (300, 972, 30, 18)], rnd, greens, 9, .5)
def river(rnd):
    d = far_water()
    o = P(d, lin([(0, '#F3C3A0'), (.2, '#C08CA0'), (.55, '#6E609A'), (1, '#3E4282')], 0, SEA + 30, 0, FOOT, True)) + S(d, '#C9A6BC', 5, .8)
    o += clip(d, P(''.join(lens(middle(y) + rnd.gauss(.1, .34) * half(y), y, (4 + 26 * near(y)) * rnd.uniform(.4, 1.2)) for y in [SEA + 40 + rnd.random() ** 1.4 * 420 for _ in range(90)]), '#FFE3AE', .62))
    return o
def bridge(rnd):
    arches = ''.join(f'M{x - r} {FOOT}V{FOOT - 20}a{r} {h} 0 0 1 {2 * r} 0V{FOOT}Z' for x, r, h in ((540, 128, 86), (286, 88, 78), (794, 88, 78)))
    wall = f'M60 {DECK}H1010V{FOOT}H60Z'
    o = clip(arches, P(''.join(f'M{x + r - 26} {FOOT}V{FOOT - 20}a{r} {h} 0 0 0 {-2 * r + 10} -18V{FOOT - h - 60}H{x + r}V{FOOT}Z' for x, r, h in ((540, 128, 86), (286, 88, 78), (794, 88, 78))), lin([(0, '#2E2A5E'), (1, '#5A4C84')])))
    o += P(wall + arches, lin([(0, '#BFA0BC'), (.3, '#8E7AA8'), (1, '#51498A')]), ex=' fill-rule="evenodd"')
    o += S(''.join(f'M{x - r - 5} {FOOT}V{FOOT - 20}a{r + 5} {h + 5} 0 0 1 {2 * r + 10} 0V{FOOT}' for x, r, h in ((540, 128, 86), (286, 88, 78), (794, 88, 78))), '#D9BCC8', 8, .8, ex=' stroke-dasharray="17 3"', cap='butt')
    stones = ''
    for _ in range(46):
        x, y = rnd.uniform(220, 770), DECK + 30 + 18 * rnd.randrange(5)
        if all((x + 14 - a) ** 2 / (r + 26) ** 2 + min(0, y - FOOT + 20) ** 2 / (h + 16) ** 2 > 1 for a, r, h in ((540, 128, 86), (286, 88, 78), (794, 88, 78))): stones += f'M{n(x)} {y}h{n(rnd.uniform(16, 30))}v12h-20z'
    o += P(stones, '#D3B6C6', .22)
    o += R(40, DECK - 4, 1000, 14, lin([(0, '#F0D3CC'), (1, '#A98CB2')])) + P(''.join(cd(x, DECK + 11, 9) for x in range(52, 1030, 18)), '#C9A9BE') + S(f'M50 {DECK + 32}H1030', '#F2D09A', 3, .75, ex=' stroke-dasharray="13 10"')
    return o
def houses(rnd):
    """Both near ones. They stand in the water, as everything does here."""
    a = facade(oblique(-176, LEFT, 118), 3.1, 3.3, 2.5, NIGHTS, rnd, 2, 2, 2, depth=1.1, wall='#A888AE', roof='#6E4C82', flowers='#D98CAA')
    b = facade(oblique(734, RIGHT, 118), 3.8, 3.3, 3.9, NIGHTS, rnd, 2, 2, 2, depth=1.2, wall='#B08CAE', roof='#7A4A7C', flowers='#D98CAA')
    return a, b
def water(houses_, bridge_, rnd):
    """Everything once more, upside down and softer."""
    d, use = stamps([houses_[0], houses_[1], bridge_])
    edge = f'M-80 {FOOT - 2}H1160V{FH + 80}H-80Z'
    turned = lambda i, y: f'<g transform="translate(0 {2 * y}) scale(1 -1)">{use(i, 0, 0)}</g>'
    o = R(-80, FOOT - 4, FW + 160, FH, lin([(0, '#5A5292'), (.2, '#8A6C9C'), (.42, '#5E5494'), (.7, '#343A78'), (1, '#1C2156')]))
    o += soft(MOON[0], 1500, 330, 420, '#F6B99A', .55)
    o += grp(turned(2, FOOT) + turned(0, LEFT) + turned(1, RIGHT), .62, ex=blur(7))
    o += S(f'M-80 {LEFT + 4}H190L254 {LEFT - 34}M736 {RIGHT + 4}H1160M226 {FOOT + 4}H752', '#1E1C50', 14, .45)
    for col, op, k, size in (('#2A2C68', .42, 120, 1), ('#A896CC', .3, 110, .8)):
        o += P(''.join(lens(rnd.uniform(-60, 1140), y, (10 + 70 * near(y)) * rnd.uniform(.3, 1) * size) for y in [FOOT + 10 + rnd.random() ** 1.2 * 800 for _ in range(k)]), col, op)
    return d, use, clip(edge, o)
def glitter(rnd):
    """The moon comes down the river to us, in three pictures that take turns."""
    def some(k, col, op, high): return P(''.join(lens(MOON[0] - 40 + rnd.gauss(0, 1) * (22 + 46 * near(y)), y, (5 + 26 * near(y)) * rnd.uniform(.4, 1.2)) for y in [1296 + rnd.random() * high for _ in range(k)]), col, op)
    return some(70, '#FFD9A8', .6, 600) + some(14, '#FFF6DC', .95, 600) + by_turns([some(8, '#FFF6DC', .95, 170) for _ in range(3)], 3)
def ferry():
    """Tied up for the night, with somebody white on board."""
    o = soft(150, 1836, 420, 90, '#12143E', .7) + P('M-80 1700C60 1752 240 1752 392 1664C384 1768 300 1850 180 1872H-80Z', lin([(0, '#B4557E'), (.5, '#7A3468'), (1, '#3A2256')])) + P('M-80 1690C60 1742 240 1742 396 1652L392 1678C240 1768 60 1768 -80 1716Z', lin([(0, '#FFE3BE'), (1, '#C98A9A')], 0, 0, 1, 0))
    o += S('M-80 1756C70 1806 230 1800 356 1736', '#F2D09A', 3.5, .7, ex=' stroke-dasharray="14 11"') + S('M384 1664C420 1790 470 1880 580 1960', '#D9B6A8', 6, .8)
    return o + cat(268, 1716, 176, '#FFF6EC', '#B99AC0', 1)

def film():
    rnd = random.Random(77)
    stone, both = bridge(rnd), houses(rnd)
    defs, use, below = water(both, stone, rnd)
    falling, x, y = way_down()
    coming, lights = train()
    strip = f'M{SEEN[0]} {DECK - 140}H{SEEN[1]}V{FOOT + 400}H{SEEN[0]}Z'
    shade = R(-80, -80, FW + 160, FH + 160, lin([(0, '#0E1238', .3), (.25, '#0E1238', 0), (.72, '#0E1238', 0), (1, '#0E1238', .5)]))
    beams, path = lamp()
    rests = heavens(rnd) + sea(rnd) + beams + hill(rnd) + river(rnd) + defs + below
    moves = path + clip(strip, lights) + glitter(rnd) + ''.join(splash(*s) for s in SPLASHES) + splash(round(x), round(y), LANDS, 1.3) + drifting(x, y)
    before = use(2, 0, 0) + clip(strip, coming) + use(0, 0, 0) + use(1, 0, 0) + shade + attic() + line() + falling + ferry()
    sounds = [('music/story_mystery', 0, .9), *(('effects/twinkle', t, .5) for _, _, t in SPLASHES), ('effects/reveal_1', LIGHTS, .6)]
    heard = ''.join(f'<audio href="sound/{name}" begin="{at_}s" volume="{volume}"/>' for name, at_, volume in sounds)
    drawn = doc(rests, moves, before, vb=(FW, FH))
    # Every picture of the film blurs the water anew, so only what is seen of it.
    drawn = drawn.replace('<filter id="b7" x="-40%" y="-40%" width="180%" height="180%">', f'<filter id="b7" filterUnits="userSpaceOnUse" x="0" y="{FOOT}" width="{FW}" height="{FH - FOOT}">')
    return drawn.replace('<svg ', f'<svg data-seconds="{SECONDS}" ', 1).replace('<defs>', heard + '<defs>', 1)

with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'first-morning.svg'), 'w') as f: f.write(film())
