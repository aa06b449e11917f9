"""The maps: a road through the town for each chapter, seen from above.
STOPS are the places where one can stand, from the foot of the road. build.py also writes them to content/words/campaign/road.csv."""
from kit import *
from town import *
from things import *
from outdoors import bicycle, fountain, parasol

MW = 1080
# The last place leads on to the next chapter.
STOPS = {
    1: [(560, 4150), (280, 3950), (600, 3760), (835, 3550), (540, 3350), (255, 3150), (520, 2950), (825, 2760), (590, 2550), (270, 2350), (540, 2140), (830, 1950), (560, 1750), (260, 1550), (560, 1350), (815, 1130), (620, 900)],
    2: [(540, 2640), (270, 2440), (580, 2250), (830, 2040), (520, 1850), (255, 1640), (560, 1440), (820, 1230), (540, 1040), (280, 840), (560, 640)],
    3: [(540, 3690), (810, 3500), (520, 3300), (250, 3110), (540, 2910), (820, 2720), (560, 2520), (265, 2330), (530, 2130), (815, 1940), (545, 1740), (260, 1540), (560, 1340), (820, 1120), (600, 890)],
    4: [(560, 3690), (280, 3500), (545, 3300), (825, 3110), (560, 2910), (265, 2720), (540, 2520), (815, 2330), (550, 2130), (270, 1940), (540, 1740), (820, 1550), (540, 1350), (270, 1130), (540, 900)],
    2101: [(560, 2010), (270, 1840), (560, 1660), (825, 1480), (545, 1300), (260, 1120), (555, 940), (820, 770), (560, 600)],
    2102: [(520, 2010), (810, 1840), (520, 1660), (255, 1480), (560, 1270), (820, 1060), (530, 900), (265, 740), (540, 590)],
}
HEIGHTS = {1: 4360, 2: 3000, 3: 3900, 4: 3900, 2101: 2300, 2102: 2300}
CHERRY_ = ['#C98AA0', '#E7AFBE', '#F7D3D8', '#FFF1F0']
ROSES, MINTS, BUTTERS = ('#F9D3D6', '#E48FA4', '#A8577A'), ('#E3F0E4', '#A8CBB8', '#6E8F92'), ('#FFF1CC', '#F2CE94', '#C08A6C')

def dense(road):
    """Points along the road, to keep houses off it and to find its bridges. It runs as the game's stitches do."""
    pts = []
    for i in range(len(road) - 1):
        a, b, c, d = road[max(0, i - 1)], road[i], road[i + 1], road[min(len(road) - 1, i + 2)]
        for j in range(16):
            t = j / 16
            pts.append(tuple((2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t**3) / 2 for k in (0, 1)))
    return pts
def way(d, cap='round'): return S(d, '#9C7468', 78, .28, cap, ' transform="translate(4 9)"') + S(d, '#FFFBF2', 76, None, cap) + S(d, '#C9A06A', 68, .8, 'butt', ' stroke-dasharray="11 9"') + S(d, '#FBEBDB', 62, None, cap) + S(d, '#EFD5C4', 50, None, cap) + S(d, '#F9E6D8', 46, .9, 'butt', ' stroke-dasharray="15 4"') + S(d, '#EFD5C4', 17, .8, 'butt', ' stroke-dasharray="14 5"')
def water(d, w=92): return S(d, '#F3E6CC', w + 20) + S(d, '#8FC3D0', w) + S(d, '#B3DBDF', w * .72, .7) + S(d, '#FFFFFF', 5, .6, ex=' stroke-dasharray="46 70" transform="translate(0 -14)"') + S(d, '#FFFFFF', 4, .5, ex=' stroke-dasharray="30 90" transform="translate(30 16)"')
def bridge(x, y, a, w=150): return at(P(f'M{-w / 2} -50H{w / 2}V50H{-w / 2}Z', '#EFD6C3') + S(f'M{-w / 2} 0H{w / 2}', '#C9A08E', 84, .4, 'butt', ' stroke-dasharray="3 12"') + ''.join(R(-w / 2 - 4, s, w + 8, 13, lin([(0, '#FFFDF4'), (1, '#C9A6A6')]), 5) for s in (-54, 42)), x, y, 1, .84, a)
def place(x, y):
    """A paved round with a stitched edge."""
    return E(x + 3, y + 9, 78, 50, '#7E4A5E', .25) + P(''.join(cd(x + math.cos(a * math.tau / 22) * 74, y + math.sin(a * math.tau / 22) * 46, 9) for a in range(22)), '#FFFDFB') + E(x, y, 74, 46, '#FFFDFB') + E(x, y, 60, 36, '#F8E6E6') + E(x, y, 60, 36, 'none', .8, '#9E3159', 2.5, ' stroke-dasharray="9 7"')

# ------------------------------------------------------------ landmarks, each round (0, 0) at its foot: (width, height, drawing)
def boat(c, sail='#FFFFFF', k=1): return at(P('M-44 0Q0 22 50 -4L38 18Q0 28 -32 18Z', c) + S('M-44 0Q0 22 50 -4', '#FFFFFF', 4) + S('M0 8V-104', '#9C7A72', 3.5) + P('M4 -102Q52 -56 48 -12Q22 -4 4 -8Z', sail) + P('M-4 -90Q-32 -44 -36 -12L-4 -8Z', mix(sail, c, .35)), 0, 0, k)
def landmarks(p, rnd, dim):
    def house(w, h, rh, s=58, **k): return (w * s * 1.5, (h + rh) * s, facade(oblique(-w * s * .62, 0, s), w, h, rh, p, rnd, 2, k.pop('floors', 2), k.pop('cols', 2), depth=1.2, **k))
    roofs, walls = p['roofs'], p['walls']
    poles = ''.join(S(f'M{x} 0V-96', '#9C7A72', 6) + C(x, -98, 5, BRASS) for x in (-88, 88))
    wash = E(0, 4, 104, 16, '#8FB98A', .5) + poles + S('M-88 -92Q0 -66 88 -92', '#FFFDF8', 3) + ''.join(frock(x, -84 + 8 * (1 - abs(x) / 60), 62, c) for x, c in ((-54, ROSES), (0, BUTTERS), (54, MINTS)))
    stalls = ''.join(P(f'M{x} {y}v-46h62v46z', '#E9C3A0') + P(f'M{x - 5} {y - 44}h72l-8 -24h-56z', c) + P(f'M{x + 8} {y - 44}l3 -24h11l-1 24zM{x + 34} {y - 44}l0 -24h11l2 24z', '#FFFBF4') for x, y, c in ((-50, -44, '#F0C080'), (-92, -2, '#D9708E'), (0, 0, '#8FB3A6')))
    theatre = R(-95, -122, 190, 120, lin([(0, '#FBEBDF'), (1, '#E3C3BC')])) + P('M-105 -120L0 -192L105 -120Z', '#B0456A') + S('M-105 -120L0 -192L105 -120Z', '#F0D29C', 6) + ''.join(R(x, -110, 13, 106, '#FFFFFF') for x in (-85, -49, -15, 21, 55, 75)) + P('M-33 -2v-60a18 18 0 0 1 36 0v60z', '#8E3A62') + C(0, -146, 13, '#FFE9B0')
    cafe = E(0, 0, 96, 26, '#F3E0CC', .8) + parasol(-44, -92, 92, 26, '#E58CA0', '#FFFDF8', 78) + parasol(44, -72, 84, 24, '#8FB3A6', '#FFFDF8', 70) + E(-44, -12, 26, 9, '#FFFDF8') + E(44, 0, 24, 8, '#FFFDF8')
    garden = E(0, -10, 104, 44, '#A9CBA0') + climber([(math.cos(a * .5) * 94, -10 + math.sin(a * .5) * 38) for a in range(13)], rnd, 20, GREEN, ROSE, 10, 1, (5, 8), .3) + fountain(0, 2, 78)
    goose = lambda x, y, f: at(P('M-16 0Q-22 -16 -4 -16Q8 -16 10 -24Q8 -38 16 -38Q24 -36 20 -28L18 -8Q10 4 -16 0Z', '#FFFFFF') + P('M21 -35l10 4l-10 2z', '#E9A05E') + C(17, -33, 1.8, INK), x, y, f * 1.1, 1.1)
    pond = E(0, -6, 104, 40, '#F3E6CC') + E(0, -8, 94, 33, '#9CCBD4') + E(-10, -14, 60, 16, '#C3E3E4', .7) + goose(-34, -4, 1) + goose(26, -14, -1) + goose(62, 6, 1)
    shop = E(0, 0, 66, 20, '#C9A0A0', .35) + form(-36, 4, 92, dress=ROSES) + form(40, 6, 84, dress=MINTS)
    # houses have colours of their own for every hour
    cafe, garden, pond, wash, stalls, theatre, shop = (dim(art, .5) for art in (cafe, garden, pond, wash, stalls, theatre, shop))
    return dict(
        bakery=house(2.3, 2.3, 1.8, wall=walls[3 % len(walls)], roof=roofs[0], shop='#D9708E'), cottage=house(2.2, 1.7, 1.6, wall=walls[0], roof=roofs[1], floors=1, flowers='#E58CA0', door=True),
        library=house(2.6, 2.6, 1.8, 52, wall=walls[1], roof=roofs[3 % len(roofs)], cols=3, door=True), hats=house(2.3, 2.4, 1.8, wall=walls[2], roof=roofs[2], shop='#8FB3A6'),
        tower=(70, 260, spire(-23, 0, 46, 180, p, 2)), wash=(210, 110, wash), market=(200, 130, stalls), theatre=(210, 195, theatre), cafe=(190, 120, cafe),
        garden=(210, 120, garden), pond=(210, 60, pond), shop=(140, 120, shop))

def walk(chapter, marks, rivers, p, rnd, ground, end, top, dusk=None, foot=None, leaves=None, onward=True):
    """The town along the road of a chapter. marks: what stands beside its places; end: where the road leads; the houses begin at top;
    dusk: what daylight colours are multiplied by; foot: where a shore ends the town; leaves: ramps for the trees of another season; onward: whether there is a place for the way to the next chapter."""
    stops, mh = STOPS[chapter], HEIGHTS[chapter]
    dim = (lambda s, t=1: mult(s, dusk, t)) if dusk else (lambda s, t=1: s)
    road = [(stops[0][0] + 40, mh + 90), *stops, end]
    pts, d = dense(road), smooth(road, k=1 / 3)
    o = R(-80, -80, MW + 160, mh + 160, lin(ground))
    for _ in range(mh // 55):
        x, y = rnd.uniform(0, MW), rnd.uniform(420, mh); o += P(bump(x, y, rnd.uniform(60, 150), rnd.uniform(24, 60), rnd), '#FFFFFF', .1)
    streams = [[(x, y + rnd.uniform(-26, 26)) for x in range(-100, 1300, 190)] for y in rivers]
    over = ''
    for s in streams:
        o += water(smooth(s))
        near = min(range(1, len(pts)), key=lambda i: min(math.dist(pts[i], q_) for q_ in dense(s)))
        (x0, y0), (x1, y1) = pts[near - 1], pts[min(near + 1, len(pts) - 1)]
        over += bridge(*pts[near], math.degrees(math.atan2(y1 - y0, x1 - x0)))
    in_river = lambda x, y, r: any(abs(y - ((b1 - b0) * (x - a0) / (a1 - a0) + b0)) < r for s in streams for (a0, b0), (a1, b1) in zip(s, s[1:]) if a0 <= x <= a1) or (foot and y > foot - 20)
    o = dim(o) + dim(way(d) + over, .6)

    def clear(x0, x1, top, base, r):
        for px, py in pts:
            dx, dy = max(x0 - px, 0, px - x1), max(top - py, 0, py - base)
            if dx * dx + dy * dy < r * r: return False
        # a rosette stands on every place, and its name below
        return all((max(x0 - x, 0, x - x1) / 96)**2 + (max(top - y - 20, 0, y + 20 - base) / 84)**2 >= 1 for x, y in stops)
    things, land = [], []
    kinds = landmarks(p, rnd, dim)
    for (x, y), kind in zip(stops, marks):
        w, h, art = kinds[kind]
        # beside its place, where the road leaves most room
        spots = [(abs(dx) + abs(dy) * .7, x + dx, y + dy) for dx in range(-420, 421, 15) for dy in range(-70, 150, 20)]
        for _, a, b in sorted(spots):
            if w * .36 < a < MW - w * .36 and clear(a - w / 2, a + w / 2, b - h * .8, b, 44) and not in_river(a, b, 70) and not in_river(a, b - h * .5, 56) and all(abs(a - u) > (w + v) / 2 or b - h > g or b < g - k for u, g, v, k in land):
                things.append((b, soft(a + 10, b, w * .56, 22, INK, .3) + at(art, a, b))); land.append((a, b, w, h)); break
        else: print('no room for', kind, 'at', (x, y))
    kh = 12
    ws = [1.5 + .5 * ((i * 5) % 9) / 9 for i in range(kh)]; hs = [1.3 + .9 * ((i * 7) % 11) / 11 for i in range(kh)]
    d1, house_ = stamps([facade(oblique(0, 0, 50), ws[i], hs[i], ws[i] * (.76 + .02 * (i % 9)), p, rnd, 2 if i % 4 == 0 else 1, 1 if hs[i] < 1.7 else 2, 2, depth=.9, wall=p['walls'][i % len(p['walls'])], roof=p['roofs'][i % len(p['roofs'])], flowers='#E58CA0' if i % 4 == 0 else None) for i in range(kh)])
    tg = [GREEN, ['#6E9A7E', '#94B98E', '#C0D6A4', '#EEF0C6'], ['#7E9A78', '#A3B98A', '#CDD6A6', '#F0EBC4'], CHERRY_, ['#D09A7A', '#EBBE92', '#F9DFB6', '#FFF3D6']]
    tg = leaves or tg
    d2, tree_ = stamps([dim(E(8, 0, 24, 8, INK, .18) + tree(0, 0, 62 + 9 * (i % 4), rnd, tg[i % len(tg)], dens=.35, blobs=5)) for i in range(8)])
    d3, cyp_ = stamps([dim(E(6, 0, 14, 5, INK, .18) + bush([(0, -h * t, h * .13 * (1.1 - t) + 3, h * .15) for t in (.12, .3, .48, .66, .82)], rnd, g_, 8, .4)) for h, g_ in ((70, GREEN), (90, tg[1]))])
    free = lambda x0, x1, top, base: all(x1 < a - v / 2 or x0 > a + v / 2 or base < b - k * .9 or top > b + 14 for a, b, v, k in land)
    y, last = top, -1
    while y < (foot or mh + 90):
        x = rnd.uniform(-70, -10)
        while x < 1090:
            i = rnd.choice([j for j in range(kh) if j != last]); w, h, b = ws[i] * 50, (hs[i] + ws[i] * .9) * 50, y + rnd.uniform(-12, 12)
            if clear(x - 6, x + w + 24, b - h, b, 44) and free(x - 6, x + w + 24, b - h * .6, b) and not in_river(x + w / 2, b, 76) and not in_river(x + w / 2, b - h * .6, 60) and rnd.random() < .9:
                things.append((b, house_(i, x, b))); last = i; x += w * rnd.uniform(1.12, 1.4); continue
            for _ in range(2):
                tx, tb = x + rnd.uniform(0, 60), b + rnd.uniform(-40, 10)
                if clear(tx - 20, tx + 20, tb - 74, tb, 42) and not in_river(tx, tb, 68) and free(tx - 22, tx + 22, tb - 40, tb): things.append((tb, cyp_(rnd.randrange(2), tx, tb) if rnd.random() < .2 else tree_(rnd.randrange(8), tx, tb, rnd.choice([.8, 1, 1.15]))))
            x += 66
        y += rnd.uniform(84, 100)
    return o + d1 + d2 + d3 + ''.join(place(*s) for s in (stops if onward else stops[:-1])) + ''.join(s for _, s in sorted(things, key=lambda t: t[0])), road, rnd

def drift(rnd, heights, lit, mid, low, op=.8): return ''.join(cloud(rnd.choice((10, 1070)) if i % 2 else (1070 if i % 4 else 10), y, rnd.uniform(330, 430), rnd.uniform(74, 94), rnd, lit, mid, low, op) for i, y in enumerate(heights))

# ------------------------------------------------------------ up the hill, from morning to the rose of the palace
def hill():
    rnd = random.Random(161)
    marks = ['bakery', 'cafe', 'pond', 'library', 'wash', 'garden', 'hats', 'tower', 'cottage', 'theatre', 'shop', 'market', 'bakery', 'garden', 'cottage', 'wash']
    m, road, _ = walk(1, marks, (3245, 1650), DAY, rnd, [(0, '#DDB3B0'), (.12, '#E3C6A6'), (.4, '#DCD9A9'), (.7, '#C6DCB4'), (1, '#B9DAC0')], (540, 710), 750)
    # the palace on its hill
    pal = P('M-80 760C160 640 300 540 560 540S960 640 1160 760V960H-80Z', lin([(0, '#E3C3A6'), (1, '#DDB9A4', 0)]))
    for x, w, h in ((380, 46, 190), (690, 46, 190), (450, 56, 250), (612, 56, 250)): pal += spire(x, 590, w, h, GOLD, 2, False)
    pal += R(420, 450, 280, 142, lin([(0, '#FFF3E6'), (1, '#EFC9BC')])) + ''.join(P(f'M{x} 560v-50a13 13 0 0 1 26 0v50z', '#FFE7B5', None, '#FFFFFF', 4) for x in (440, 484, 610, 654)) + P('M524 592v-70a36 36 0 0 1 72 0v70z', '#B0587A', None, '#F6E3B8', 7) + spire(524, 456, 72, 130, GOLD, 2)
    sky = R(-80, -80, MW + 160, 760, lin([(0, '#8E84BE'), (.4, '#D9A6C0'), (.8, '#F9CDB0'), (1, '#F9CDB0', 0)])) + soft(300, 360, 460, 300, '#FFE9B8', .8) + cloud(900, 550, 620, 190, rnd, '#FFF1DC', '#F7CFC4', '#D3A6BD', .9) + cloud(120, 560, 460, 140, rnd, '#FFF4DE', '#F9D3BE', '#E0B0B8', .85) + birds([(300, 270, 14), (340, 250, 10), (770, 230, 12)], '#7E5A86', .7)
    top = way(smooth([(road[-2]), (560, 690), (560, 590)]), 'butt')
    # the road's last stretch belongs to the hill, the houses stand before it
    cut = m.index('<defs><g id=')
    m = m[:cut] + sky + pal + top + m[cut:]
    # the day passes from the foot of the map to the top
    light = drift(rnd, (860, 1270, 1840, 2460, 3060, 3660), '#FFFFFF', '#FBEEE6', '#DFD3DC') + R(-80, -80, MW + 160, HEIGHTS[1] + 160, lin([(0, '#C98FB0', 0), (.16, '#E08FA0', .24), (.36, '#F6B98A', .18), (.6, '#FFE9C0', .05), (1, '#D9ECF4', .04)]))
    return doc('', m, '', light, vb=(MW, HEIGHTS[1]))

# ------------------------------------------------------------ the other bank, from dusk at the ferry to night at the lighthouse
def bank():
    rnd = random.Random(171); mh = HEIGHTS[2]; shore = mh - 215
    p = dict(DUSK, lit=.8)
    marks = ['cottage', 'market', 'theatre', 'tower', 'pond', 'cafe', 'library', 'wash', 'garden', 'hats']
    m, road, _ = walk(2, marks, (1745,), p, rnd, [(0, '#9FA8B8'), (.3, '#B9C4B0'), (.7, '#D3D3AE'), (1, '#E3CFAE')], (760, 430), 600, '#A58CC0', shore)
    # the ferry, and the line that hangs over the river
    sea = P(f'M-80 {shore}C200 {shore - 36} 420 {shore + 30} 640 {shore}S980 {shore - 30} 1160 {shore + 6}V{mh + 90}H-80Z', lin([(0, '#B98AA8'), (.3, '#8A7FB4'), (1, '#5E6AA4')])) + S(f'M-80 {shore}C200 {shore - 36} 420 {shore + 30} 640 {shore}S980 {shore - 30} 1160 {shore + 6}', '#FBE3D0', 7, .8)
    sea += P(''.join(f'M{x} {y}q{w} -5 {2 * w} 0q{-w} 5 {-2 * w} 0z' for x, y, w in [(rnd.uniform(-60, 1080), shore + 26 + rnd.random() * 230, rnd.uniform(14, 52)) for _ in range(46)]), '#FFDFC4', .5)
    pier = P(f'M520 {shore - 30}h84l16 96h-116z', '#C79A92') + S(''.join(f'M{518 - i} {shore - 20 + i * 14}h{90 + i * 3}' for i in range(6)), '#8A5E72', 3, .6)
    ferry = at(P('M-130 0Q0 40 140 -8L112 44Q0 66 -100 44Z', '#9E3159') + S('M-130 0Q0 40 140 -8', '#FFE9C8', 7) + R(-66, -50, 130, 60, '#F9DCCB', 8) + ''.join(R(x, -38, 22, 26, '#FFDD9A', 6) for x in (-54, -22, 10, 38)) + P('M-80 -48H78L64 -66H-66Z', '#C4607E') + soft(0, -24, 150, 80, '#FFD79A', .5), 300, shore + 110)
    line = S(f'M-80 {shore + 66}Q700 {shore + 130} 1160 {shore + 30}', '#FFF3DC', 3.5) + ''.join(frock(-80 * (1 - t)**2 + 1400 * t * (1 - t) + 1160 * t * t, shore + 52 * (1 - t)**2 + 236 * t * (1 - t) + 16 * t * t, 86, c) for t, c in ((.59, ROSES), (.66, MINTS), (.735, BUTTERS), (.81, ('#E6DAF0', '#B9A2CE', '#7E6798'))))
    # night, the sea and the lighthouse
    sky = R(-80, -80, MW + 160, 640, lin([(0, '#262A5C'), (.5, '#5C4F8E'), (.85, '#A97CA4'), (1, '#A97CA4', 0)])) + stars(rnd, 70, 330, '#FFF4DC', 0, MW) + soft(250, 150, 190, 190, '#FFF0CC', .55) + C(250, 150, 46, '#FFF6E0')
    sky += P('M-80 380H1160V560H-80Z', lin([(0, '#6A68A6'), (1, '#8A7FB0', 0)])) + P(''.join(f'M{250 - w} {y}q{w} -3 {2 * w} 0q{-w} 3 {-2 * w} 0z' for y, w in ((392, 60), (408, 44), (424, 66), (442, 36), (462, 50))), '#FFF0CC', .7)
    rock = P('M420 560C520 470 620 420 740 400S940 430 1160 470V640H420Z', lin([(0, '#8E7AA4'), (1, '#8E86A0', 0)]))
    beam = P('M772 168L-80 20V190ZM772 168L1160 90V210Z', '#FFE9B0', .28)
    house = P('M738 404L752 190H792L808 404Z', lin([(0, '#F3DDE3'), (1, '#A98AB0')], 0, 0, 1, 0)) + P('M744 330l4 -50h48l4 50zM750 236l2 -40h40l2 40z', '#C4607E') + R(742, 182, 60, 12, '#FFFBF4', 3) + R(754, 146, 36, 38, '#FFEFB8', 4) + P('M746 148H798L772 112Z', '#9E3159') + soft(772, 166, 120, 110, '#FFE6A6', .8)
    cut = m.index('<defs><g id=')
    m = m[:cut] + sky + rock + beam + house + mult(way(smooth([road[-2], (640, 530), (770, 408)], k=.6), 'butt'), '#A58CC0') + m[cut:] + sea + pier + line + ferry + at(boat('#5F5A98', '#F9D9CC', .62), 590, shore + 176)
    glow = ''.join(soft(x, y - 8, 170, 120, '#FFC98A', .5) for x, y in STOPS[2])
    light = R(-80, -80, MW + 160, mh + 160, lin([(0, '#2C2F6E', .3), (.35, '#4A3F86', .22), (.75, '#B0608E', .12), (1, '#F09A86', .12)])) + glow + drift(rnd, (760, 1350, 1960), '#E9C9D9', '#B79AC4', '#7E6AA0', .6)
    return doc('', m, '', light, vb=(MW, mh))

# ------------------------------------------------------------ the lower town, from the foot of the stairs to the water gate, on the morning after a flood
def lower():
    rnd = random.Random(201); mh = HEIGHTS[3]; canals = (3400, 2610, 1840)
    p = dict(DAY, walls=['#E3EBE4', '#F3E3D6', '#DCE6E8', '#F6DFD3', '#E9E6D3', '#E3DAE6'], roofs=['#6F9298', '#B5868E', '#7E8FA8', '#C2947E', '#86A08F'], lit=.4)
    marks = ['cottage', 'wash', 'shop', 'market', 'wash', 'hats', 'cottage', 'cafe', 'market', 'tower', 'bakery', 'wash', 'library', 'cottage']
    m, road, _ = walk(3, marks, canals, p, rnd, [(0, '#C9D6CF'), (.3, '#D3DACB'), (.65, '#DCD6C3'), (1, '#D6D3D3')], (600, 700), 760, '#DCE3EA')
    # the harbour, and the gate through which the tide comes in
    sky = R(-80, -80, MW + 160, 700, lin([(0, '#8FB3C9'), (.45, '#CFDCDC'), (.7, '#F9E3CC'), (1, '#F9E3CC', 0)])) + soft(800, 300, 420, 220, '#FFE9BE', .8) + cloud(220, 260, 460, 130, rnd, '#FFFDF6', '#E9E6E6', '#B9C6D0', .9) + birds([(430, 190, 14), (480, 168, 10), (700, 210, 12)], '#5E6A86', .7)
    sea = P('M-80 400H1160V690C900 740 760 700 600 716S200 740 -80 700Z', lin([(0, '#A9C9CF'), (1, '#7FAEB6')])) + P(''.join(f'M{x} {y}q{w} -4 {2 * w} 0q{-w} 4 {-2 * w} 0z' for x, y, w in [(rnd.uniform(-60, 1060), 412 + rnd.random() * 270, rnd.uniform(14, 46)) for _ in range(44)]), '#FFF6E3', .55)
    far = at(P('M-16 0L-10 -92H10L16 0Z', '#F3E6E3') + R(-13, -104, 26, 13, '#C4607E', 2) + P('M-16 -104H16L0 -122Z', '#9E3159') + soft(0, -98, 54, 40, '#FFE6A6', .9) + P('M-60 4Q0 -18 70 4Z', '#8E9AA8'), 250, 404)
    wall = lambda x, w: R(x, 452, w, 190, lin([(0, '#E9E0DC'), (.75, '#B9B3BE'), (1, '#7E9AA0')])) + S(f'M{x} 470H{x + w}M{x} 520H{x + w}M{x} 570H{x + w}', '#9A8A9A', 2.5, .4) + R(x - 8, 440, w + 16, 20, '#FFFBF4', 5) + S(f'M{x} 604H{x + w}', '#5E8F86', 9, .6)
    gate = wall(-80, 470) + wall(730, 430) + spire(372, 640, 62, 120, p, 2, False) + spire(690, 640, 62, 120, p, 2) + P('M434 470Q562 400 690 470V520Q562 446 434 520Z', lin([(0, '#FFFBF4'), (1, '#B9A8B6')])) + S(''.join(f'M{x} {486 - (1 - ((x - 562) / 128)**2) * 34}V{540 + 6 * (i % 2)}' for i, x in enumerate(range(446, 690, 18))), '#6E5A72', 5)
    gate += at(boat('#C4607E', '#FFF6E3', .8), 530, 676) + at(boat('#5F8A98', '#F9D9CC', .6), 176, 690)
    cut = m.index('<defs><g id=')
    m = m[:cut] + sky + sea + far + gate + way(smooth([road[-2], (590, 780), (575, 706)]), 'butt') + m[cut:]
    # what the water has left: puddles with the sky in them, boats in the canals, and everybody’s washing
    free = lambda x, y, r: all(math.dist((x, y), q_) > r for q_ in dense(road))
    wet = ''.join(E(x, y, w, w * .34, '#A9CBD3', .75) + E(x - w * .2, y - w * .06, w * .5, w * .1, '#FFFDF6', .7) for x, y, w in [(rnd.uniform(20, 1060), rnd.uniform(820, mh - 40), rnd.uniform(22, 54)) for _ in range(90)] if free(x, y, 76 + w) and all(abs(y - c) > 90 for c in canals))
    boats = ''.join(at(boat(c, s, .62), x, y + 12) for x, y, c, s in ((150, 3400, '#C4607E', '#FFF6E3'), (950, 3396, '#5F8A98', '#F9D9CC'), (180, 2606, '#8A6A92', '#FFFDF6'), (330, 2622, '#C99A5E', '#E3F0E4'), (930, 1836, '#C4607E', '#FFF1CC'), (90, 1846, '#5F8A98', '#FFFDF6')) if free(x, y, 110))
    lines = ''
    for y in (3215, 2440, 2045, 1250):
        at_ = lambda t: (-30 + t * 1140, y - 60 + 150 * t * (1 - t))
        lines += S(f'M-30 {y - 60}Q540 {y + 15} 1110 {y - 60}', '#FFFDF4', 3.5) + ''.join(frock(*at_(t), 64, c) for t, c in zip((.06, .13, .2, .8, .87, .94), rnd.sample([ROSES, MINTS, BUTTERS, ('#E6DAF0', '#B9A2CE', '#7E6798'), ('#DCE9F3', '#9DBAD3', '#62809E'), ROSES], 6)))
    light = drift(rnd, (800, 1480, 2200, 2960, 3620), '#FFFFFF', '#EEF1F0', '#C3D0D6', .62) + R(-80, -80, MW + 160, mh + 160, lin([(0, '#FFE0A8', .2), (.3, '#FFE9C8', .06), (1, '#8FB0C9', .14)]))
    return doc('', m + wet + boats + lines, '', light, vb=(MW, mh))

# ------------------------------------------------------------ the sea bed, dry for an afternoon, from the last houses to a lighthouse in a coat
def dressed():
    """The lighthouse, done up at the back with twenty-seven buttons. It stands at 560, 640."""
    coat = P('M478 236Q560 262 642 236L700 620Q650 660 560 640T420 620Z', lin([(0, '#D9708E'), (.5, '#C4607E'), (1, '#8E3A62')], 0, 0, 1, 0)) + P('M478 236Q560 262 642 236L640 214Q560 236 480 214Z', '#F9DCD6') + P('M478 250L428 470Q404 480 398 452L440 270Z', '#B0507A') + P('M642 250L692 470Q716 480 722 452L680 270Z', '#9E3F6C')
    coat += S('M560 250V640', '#7E2F56', 4, .7) + ''.join(C(560, 262 + i * 14, 5.2, '#F3DDAE') + C(559, 261 + i * 14, 2, '#FFFDF4') for i in range(27)) + S('M424 604Q500 642 560 624T698 604', '#FFE9C8', 4, .9, ex=' stroke-dasharray="12 9"')
    tower = R(486, 150, 148, 74, '#F3E6E3', 8) + R(504, 96, 112, 62, '#FFEFB8', 8) + S('M532 96V158M560 96V158M588 96V158', '#9E3159', 4) + P('M490 98H630L560 34Z', '#9E3159') + C(560, 30, 8, '#F3DDAE') + R(478, 152, 164, 13, '#FFFBF4', 4) + soft(560, 126, 190, 130, '#FFE6A6', .75)
    return tower + coat

def sands():
    rnd = random.Random(211); mh = HEIGHTS[4]; stops = STOPS[4]
    road = [(stops[0][0] + 40, mh + 90), *stops, (560, 640)]
    pts, d = dense(road), smooth(road, k=1 / 3)
    free = lambda x, y, r: all(math.dist((x, y), q_) > r for q_ in pts) and all((abs(x - a) / 104)**2 + (abs(y - b - 20) / 92)**2 >= 1 for a, b in stops)
    o = R(-80, -80, MW + 160, mh + 160, lin([(0, '#D9B8BC'), (.25, '#EBCFB4'), (.6, '#F3DFBC'), (1, '#E9D8B4')]))
    # ripples that the water has left, and pools that it has forgotten
    o += S(''.join(f'M{x} {y}q{w / 4} -9 {w / 2} 0t{w / 2} 0' for x, y, w in [(rnd.uniform(-60, 1040), rnd.uniform(740, mh + 40), rnd.uniform(50, 130)) for _ in range(420)]), '#C9A088', 3.5, .42) + S(''.join(f'M{x} {y}q{w / 4} -8 {w / 2} 0t{w / 2} 0' for x, y, w in [(rnd.uniform(-60, 1040), rnd.uniform(740, mh + 40), rnd.uniform(40, 110)) for _ in range(260)]), '#FFF6E3', 3.5, .6)
    streams = [[(x, y + rnd.uniform(-30, 30)) for x in range(-100, 1300, 190)] for y in (3010, 2030)]
    for s in streams:
        o += water(smooth(s), 70)
        near = min(range(1, len(pts)), key=lambda i: min(math.dist(pts[i], q_) for q_ in dense(s)))
        (x0, y0), (x1, y1) = pts[near - 1], pts[min(near + 1, len(pts) - 1)]
        o += bridge(*pts[near], math.degrees(math.atan2(y1 - y0, x1 - x0)), 130)
    dry = lambda y, r: all(abs(y - b) > r for b in (3010, 2030))
    for _ in range(70):
        x, y, w = rnd.uniform(-20, 1100), rnd.uniform(800, mh), rnd.uniform(36, 104)
        if free(x, y, 60 + w) and dry(y, 110): o += P(bump(x, y, w + 9, w * .42 + 6, rnd), '#D3A98E', .55) + P(bump(x, y, w, w * .4, rnd), lin([(0, '#B9D3D6'), (1, '#8FB9C3')])) + E(x - w * .2, y - w * .12, w * .46, w * .08, '#FFFDF6', .7)
    o += way(d)
    # what the river has kept, where the sea has laid it down
    lost = [
        lambda: chair(0, 0, 74, flip=rnd.choice((1, -1))), lambda: parasol(0, -74, 104, 30, rnd.choice(('#E58CA0', '#8FB3A6', '#C99A5E')), '#FFFDF8', 76), lambda: boat(rnd.choice(('#C4607E', '#5F8A98', '#8A6A92')), rnd.choice(('#FFF6E3', '#F9D9CC')), .95),
        lambda: hatbox(0, -2, 54, 40, rnd.choice(('#E9B7C0', '#A9CBBA', '#E9D6B0'))), lambda: teapot(0, -4, 52), lambda: frock(0, -84, 84, rnd.choice((ROSES, MINTS, BUTTERS))) + S('M-40 -86H40M-40 -86V4M40 -86V4', '#9C7A72', 5),
        lambda: bicycle(0, 0, 84, rnd), lambda: form(0, 0, 96, dress=rnd.choice((ROSES, MINTS, BUTTERS))),
    ]
    things, taken = [], []
    def put(art, x, y, r):
        things.append((y, soft(x + 8, y + 2, r, r * .26, INK, .3) + at(art, x, y, 1.42))); taken.append((x, y, r))
    for i in range(1600):
        x, y = rnd.uniform(40, 1040), rnd.uniform(900, mh - 170)
        if free(x, y - 50, 118) and free(x, y, 104) and dry(y - 30, 96) and all(math.dist((x, y), (a, b)) > 74 + r for a, b, r in taken): put(lost[len(taken) % len(lost)](), x, y, 72)
    # bathing huts stand where the sand ends
    p = dict(DAY, walls=['#F9DCD6', '#DCE9E3', '#FBEFD3', '#E3DCEB'], lit=.2)
    d1, hut = stamps([facade(oblique(0, 0, 50), 1.3, 1.3, 1.1, p, rnd, 1, 1, 1, depth=.8, wall=p['walls'][i], roof=p['roofs'][i], door=True) for i in range(4)])
    for i, x in enumerate(range(-40, 1100, 104)):
        for y in (mh - 6, mh - 120):
            if free(x + 34, y - 40, 104): things.append((y, hut((i + y) % 4, x, y + rnd.uniform(-10, 10))))
    grass = S(''.join(f'M{x} {y}q{rnd.uniform(-12, 12)} {-h / 2} {rnd.uniform(-16, 16)} {-h}' for x, y, h in [(a + rnd.uniform(-16, 16), b + rnd.uniform(-5, 5), rnd.uniform(20, 44)) for a, b in [(rnd.uniform(0, MW), rnd.uniform(2300, mh)) for _ in range(60)] if free(a, b, 90) for _ in range(6)]), '#8FA878', 3.5, .8)
    # the lighthouse on its rock
    sky = R(-80, -80, MW + 160, 840, lin([(0, '#6F86BE'), (.4, '#C9A9CC'), (.72, '#F9C9B0'), (1, '#F9D9B8', 0)])) + soft(250, 420, 420, 240, '#FFE3AE', .8) + cloud(160, 300, 420, 120, rnd, '#FFF1DC', '#F7CFC4', '#C9A0C0', .85) + cloud(960, 240, 400, 110, rnd, '#FFF4DE', '#F3CBC4', '#B99AC0', .8) + birds([(300, 170, 14), (350, 148, 10), (850, 330, 12)], '#5E5A86', .7)
    sea = P('M-80 560H1160V690Q900 650 700 700T300 690T-80 720Z', lin([(0, '#8F9AC6'), (1, '#B9C3D0')])) + P(''.join(f'M{x} {y}q{w} -4 {2 * w} 0q{-w} 4 {-2 * w} 0z' for x, y, w in [(rnd.uniform(-60, 1060), 570 + rnd.random() * 90, rnd.uniform(14, 46)) for _ in range(34)]), '#FFE9CC', .6)
    rock = P('M300 720C340 640 420 620 470 610H660C740 626 800 650 840 730Q560 770 300 720Z', lin([(0, '#B9A0AE'), (1, '#D9B8AE')])) + P('M360 690Q470 640 560 650T780 700Q560 736 360 690Z', '#FFF1DC', .3)
    o += sky + sea + rock + at(P('M586 112L1340 -20V200ZM534 112L-260 0V210Z', '#FFF1C0', .3) + dressed(), 112, 128, .8) + way(smooth([road[-2], (566, 790), (562, 690)], k=.5), 'butt')
    m = o + d1 + ''.join(place(*s) for s in stops) + grass + ''.join(s for _, s in sorted(things, key=lambda t: t[0]))
    return doc('', m, '', drift(rnd, (860, 1640, 2440, 3240), '#FFFDF4', '#FBE9DC', '#E0C3C0', .6) + R(-80, -80, MW + 160, mh + 160, lin([(0, '#C98FB0', .12), (.3, '#FFD9A8', .14), (1, '#FFF3D0', .05)])), vb=(MW, mh))

# ------------------------------------------------------------ events: a morning after with everybody's lamps still on, and two banks that glare
FROST = [['#8E93BC', '#B9BFDC', '#DDE1F1', '#FFFFFF'], ['#9A8FB4', '#C6BEDA', '#E6E0F0', '#FFFFFF'], ['#7F9BAE', '#AFC8D4', '#D9E8EE', '#FFFFFF']]
def coats():
    rnd = random.Random(181); mh = HEIGHTS[2101]
    p = dict(DAY, walls=['#EBD3DA', '#E3CBD9', '#F0DCD3', '#DCD0E4', '#E8D5DC'], roofs=['#F2F1FA', '#E8EAF6', '#F7F3F8', '#EDEBF7'], lit=.75, glow='#FFD98E')
    m, road, _ = walk(2101, ['cottage', 'theatre', 'bakery', 'shop', 'hats', 'tower', 'library', 'market', 'cottage'], (1390,), p, rnd, [(0, '#C9CBE6'), (.35, '#E3E2F0'), (.7, '#EFE9F2'), (1, '#E2DCEB')], (540, 420), 560, '#D9D6F0', leaves=FROST, onward=False)
    sky = R(-80, -80, MW + 160, 560, lin([(0, '#7E84BE'), (.5, '#C3A6CC'), (.85, '#F3CBC8'), (1, '#F3CBC8', 0)])) + stars(rnd, 24, 200, '#FFF4DC', 0, MW)
    cut = m.index('<defs><g id=')
    m = m[:cut] + sky + m[cut:]
    flakes = ''.join(C(rnd.uniform(0, MW), rnd.uniform(0, mh), rnd.uniform(2.5, 6), '#FFFFFF', .75) for _ in range(150))
    glow = ''.join(soft(x, y - 8, 150, 104, '#FFD08A', .45) for x, y in STOPS[2101])
    return doc('', m, '', glow + flakes + drift(rnd, (520, 1200, 1900), '#FFFFFF', '#EFEAF6', '#CFC9E2', .7), vb=(MW, mh))

def glaring():
    rnd = random.Random(191); mh = HEIGHTS[2102]
    m, road, _ = walk(2102, ['cottage', 'wash', 'market', 'shop', 'cafe', 'tower', 'pond', 'hats', 'cottage'], (1370,), DAY, rnd, [(0, '#C9DDB4'), (.5, '#DCE0B0'), (.62, '#E6D3B0'), (1, '#E3C3B4')], (540, 420), 560, onward=False)
    sky = R(-80, -80, MW + 160, 560, lin([(0, '#9CC3DC'), (.6, '#D9E3E0'), (.85, '#F6E6CC'), (1, '#F6E6CC', 0)])) + cloud(860, 300, 420, 120, rnd, '#FFFFFF', '#F3EEF0', '#CFD6E0', .9) + birds([(300, 270, 14), (340, 250, 10)], '#7E5A86', .7)
    cut = m.index('<defs><g id=')
    m = m[:cut] + sky + m[cut:]
    return doc('', m, '', drift(rnd, (520, 1000, 1950), '#FFFFFF', '#FBEEE6', '#DFD3DC', .75), vb=(MW, mh))

def write_road(path):
    with open(path, 'w') as f:
        f.write('# The places on the maps where one can stand, from the foot of the road. content/scenes/tools/maps.py draws them and writes this.\nchapter,x,y\n')
        f.writelines(f'{chapter},{x},{y}\n' for chapter, stops in STOPS.items() for x, y in stops)
