"""The great posters on the wall of events, 800 x 800: posters.py [name ...]
Each shows whom it is about, and something that happens. What comes round pays other clothes each time, so they wear their own; only the Luggage Label always has the same. The pin stands at 400, 28 and the dot at the upper right."""
import csv, sys
from parts import *
from home import held, doll
from coast import goose, lighthouse
from lostthings import suitcase
from feasts import paper_lantern
PW = 800
FRAME = [PW, PW]         # what is seen of a piece; doors.py has another
CHIN = {r['name']: (float(r['chin_x']), float(r['chin_y'])) for r in csv.DictReader(open(os.path.join(LOOK, 'heroine', 'cast.csv'), encoding='utf-8'))}

def reach(d):
    """The corners x0, y0, x1, y1 between which a path lies, bends included."""
    t, i, x, y, sx, sy, c, xs, ys = re.findall(r'[A-Za-z]|-?(?:\d+\.?\d*|\.\d+)(?:e-?\d+)?', d), 0, 0, 0, 0, 0, 'M', [], []
    while i < len(t):
        if t[i].isalpha(): c = t[i]; i += 1
        up, rel = c.upper(), c.islower(); k = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2, A=7, Z=0)[up]
        a = [float(v) for v in t[i:i + k]]; i += k
        if up == 'Z': x, y = sx, sy; continue
        if up == 'H': p = [((x if rel else 0) + a[0], y)]
        elif up == 'V': p = [(x, (y if rel else 0) + a[0])]
        else:
            if up == 'A': a = a[5:]
            p = [(u + x * rel, v + y * rel) for u, v in zip(a[::2], a[1::2])]
        x, y = p[-1]; xs += [u for u, _ in p]; ys += [v for _, v in p]
        if up == 'M': sx, sy, c = x, y, 'l' if rel else 'L'
    return min(xs), min(ys), max(xs), max(ys)
def within(s, x0, y0, x1, y1):
    """A piece without the paths that lie outside, which would only make the file heavier."""
    out, last, inside = [], 0, 0          # inside: how deep in what is moved, or only used
    for m in re.finditer(r'<(/?)([\w:]+)((?:"[^"]*"|[^>"])*?)(/?)>', s):
        shut, tag, rest, alone = m.groups()
        if tag in ('path', 'ellipse', 'circle') and alone and not inside and 'transform' not in rest:
            if tag == 'path': a, b, c, d = reach(re.search(r'\bd="([^"]+)"', rest).group(1))
            else: cx, cy, r = (float((re.search(rf'\b{v}="([^"]+)"', rest) or [0, 0])[1]) for v in ('cx', 'cy', 'rx' if tag == 'ellipse' else 'r')); a, b, c, d = cx - r, cy - r, cx + r, cy + r
            if a > x1 + 20 or c < x0 - 20 or b > y1 + 20 or d < y0 - 20: out.append(s[last:m.start()]); last = m.end()
        elif not alone and tag in ('defs', 'clipPath', 'mask', 'symbol', 'pattern', 'marker') or inside and not alone or tag == 'g' and not shut and not alone and 'transform' in rest: inside += -1 if shut else 1
    return needed(''.join(out) + s[last:])
def needed(s):
    """Without gradients that no path uses any more, and without those that only repeat another's."""
    while True:
        used = set(re.findall(r'#([\w-]+)', s))
        t = re.sub(r'\s*<(linearGradient|radialGradient|clipPath|filter) id="([^"]+)"(?:[^>]*/>|.*?</\1>)', lambda m: m.group(0) if m.group(2) in used else '', s, flags=re.S)
        if t == s: break
        s = t
    first, same = {}, {}
    def once(m):
        k = m.group(1) + m.group(3)
        if k in first: same[m.group(2)] = first[k]; return ''
        first[k] = m.group(2); return m.group(0)
    s = re.sub(r'<((?:linear|radial)Gradient) id="([^"]+)"([^>]*[^/]>.*?</\1>)', once, s, flags=re.S)
    return re.sub(r'#([\w-]+)', lambda m: '#' + same.get(m.group(1), m.group(1)), s)

def place(name, planes, k, x=400, y=430):
    """A scene: the middle of its horizon at x, y."""
    return put(within(scene(name, planes), 768 - x / k, 860 - y / k, 768 + (FRAME[0] - x) / k, 860 + (FRAME[1] - y) / k), x - 768 * k, y - 860 * k, k)
def orchid(x, y, r, rot=0):
    """Three petals behind, two before, and a heart."""
    o = P(''.join(leaf(0, 0, r * 1.05, a, .42) for a in (-1.57, .5, 2.64)), '#F3BFE0') + P(''.join(leaf(0, 0, r * 1.1, a, .75) for a in (-.25, 3.39)), lin([(0, '#FFF6FC'), (1, '#E58FC4')]))
    return at(o + P(leaf(0, -2, r * .62, 1.57, .6), '#B4347E') + C(0, 0, r * .16, '#FFE08A'), x, y, rot=rot)

def lighter(s):
    """Paths in whole units: enough where a piece is drawn smaller than it was made."""
    return re.sub(r' d="([^"]+)"', lambda m: f' d="{pack(m.group(1), 0)}"' if len(m.group(1)) > 60 else m.group(0), s)
def combed(s, least):
    """Hair without its finest strands, which nobody sees at this size."""
    def fine(m):
        if 'opacity' not in m.group(0): return m.group(0)
        a, b, c, d = reach(re.search(r'\bd="([^"]+)"', m.group(0)).group(1))
        return '' if (c - a) * (d - b) < least else m.group(0)
    return re.sub(r'<path[^>]*/>', fine, s)
def layer(name, s):
    """Faces stay as they are."""
    if name.startswith('hair/'): s = combed(s, 12000 if name.endswith('.back') else 4000)
    return s if name.startswith('face/') else lighter(s)
def mark(name): return inner(os.path.join(LOOK, 'icons', 'marks', name + '.svg'))
def heroine(worn, face, x, y, k, rot=0, drop=LOW, flip=False):
    """Her chin comes to lie at x, y."""
    return held(seen(figure(worn, face.split('-')[0], face, drop, layer), 540, 454, x, y, k, rot or flip), 540, 454, x, y, k, rot, flip)
def neighbour(name, mood, x, y, k, rot=0, flip=False):
    """The same for whoever else lives in the town."""
    body, face = (inner(os.path.join(LOOK, 'heroine', 'cast', f + '.svg')) for f in (name, f'{name}-{mood}'))
    return held(seen(lighter(body) + face, *CHIN[name], x, y, k, rot or flip), *CHIN[name], x, y, k, rot, flip)
def seen(s, cx, cy, x, y, k, leans=0):
    """What the picture shows of a piece whose point cx, cy lies at x, y."""
    spare = 160 if leans else 0
    return within(s, cx - x / k - spare * 3, cy - y / k - spare, cx + (FRAME[0] - x) / k + spare * 3, cy + (FRAME[1] - y) / k + spare)
def empty(items):
    """Clothes with nobody in them."""
    known = sorted((l for l in compose.layers() if any(l.startswith(i + '.') or l == i for i in items)), key=lambda l: (compose.depth(l), l))
    return lighter(''.join(inner(p) for p in compose.paths(known)))
def covered(x, y, col, rot=0):
    """Something on a hanger, in its bag: nobody sees yet what."""
    bag = 'M0 0C40 4 108 26 116 66C128 190 130 420 138 560Q0 584 -138 560C-130 420 -128 190 -116 66C-108 26 -40 4 0 0Z'
    o = S('M0 0V-22Q22 -34 14 -50Q2 -62 -10 -46', '#D9B06A', 8) + P(bag, lin([(0, mix(col, '#FFFFFF', .55)), (.5, col), (1, mix(col, INK, .25))], 0, 0, 1, .3)) + S(bag, '#FFFFFF', 3, .5)
    o += S('M0 20V470', '#FFF0DC', 5, .9, ex=' stroke-dasharray="7 7"') + at(R(-8, 0, 16, 30, BRASSG(), 6), 0, 470) + S('M-84 120Q-96 300 -92 520M84 120Q96 300 92 520M-46 150Q-52 330 -48 540M46 150Q52 330 48 540', mix(col, INK, .4), 3, .3)
    return at(o, x, y, rot=rot)
def trunk(x, y, k, things=True):
    """The Trunk, open; the middle of its foot at x, y."""
    parts = ['trunk-open', 'trunk-glow'] + ['trunk-things'] * things + ['trunk-body', 'trunk-lock-open', 'trunk-straps-loose']
    return E(x, y, 430 * k, 34 * k, INK, .3) + put(''.join(inner(os.path.join(OUT, 'draw', p + '.svg')) for p in parts), x - 500 * k, y - 892 * k, k)
def waves(rnd, y0, y1, k, light='#FFFFFF', op=.5):
    """Strokes of light on water, larger towards us."""
    d = ''
    for i in range(k):
        t = (i + .5) / k; y = y0 + (y1 - y0) * t; w = 14 + 70 * t * rnd.uniform(.5, 1.2); x = rnd.uniform(-20, PW + 20)
        d += f'M{n(x - w)} {n(y)}q{n(w)} {n(-2 - w * .07)} {n(w * 2)} 0q{n(-w)} {n(2 + w * .07)} {n(-w * 2)} 0z'
    return P(d, light, op)
def dusk(col='#2E1B4A', op=.4, cx=400, cy=380): return R(0, 0, PW, PW, rad([(0, col, 0), (.55, col, op * .2), (1, col, op)], cx, cy, 640, True))

def keeper():
    """Whatever the river takes comes ashore below her light. Tonight it's the Trunk, and it has a second bottom."""
    rnd = random.Random(5)
    o = R(0, 0, PW, PW, lin([(0, '#23265C'), (.34, '#6C5098'), (.56, '#E08FA4'), (.66, '#FFD09A')])) + stars(rnd, 70, 260, x1=PW)
    o += cloud(560, 500, 460, 110, rnd, '#FFE0C4', '#E9A4AE', '#9A72A6', .8) + cloud(20, 470, 260, 60, rnd, '#FFE0C4', '#E9A4AE', '#9A72A6', .7)
    o += R(0, 500, PW, 310, lin([(0, '#F3B7A6'), (.2, '#8A7CB4'), (.6, '#3F5E9A'), (1, '#2A3E78')])) + waves(rnd, 512, 700, 46, '#FFE9C0', .6)
    o += put(lighthouse(rnd, True), 108, 540, .98)
    # the beam goes over her head, out to whoever is late
    o += P('M108 184L820 20V250Z', lin([(0, '#FFF6CC', .95), (.5, '#FFE9A8', .5), (1, '#FFE3A0', .15)], 0, 0, 1, 0)) + P('M108 184L-20 150V232Z', '#FFF0B4', .5)
    o += soft(400, 300, 330, 330, '#FFE3A6', .55)
    o += heroine('top/scallop-shirt skirt/mainsail coat/lighthouse-trench', 'imani-smile', 384, 318, .72)
    o += P('M-10 742C90 706 190 728 300 716S520 744 640 720S760 716 810 730V810H-10Z', '#FFFFFF', .9) + P('M-10 756C110 722 210 746 320 732S540 760 650 738S770 732 810 746V810H-10Z', lin([(0, '#F6DDB4'), (1, '#C98E86')]))
    o += trunk(608, 786, .4) + put(cast('quorum', 'smile'), 176 - 541 * .46, 792 - 1800 * .46, .46)
    for x, y, s in ((640, 250, 26), (706, 306, 20), (250, 96, 20)): o += birds([(x, y, s)], '#FFFFFF', .95)
    save('posters/keeper', PW, PW, o + dusk())

def airing():
    """The Trunk airs once a day. Something in it has taken root, and she waters it."""
    rnd = random.Random(7)
    o = place('winter-garden-ball', ('far', 'middle'), .74, y=420) + R(0, 0, PW, PW, '#3A3A78', op=.16) + soft(380, 360, 460, 420, '#FFF6DC', .75)
    o += trunk(620, 770, .44, False)
    for x, a, l in ((480, -2.5, 150), (520, -2.1, 180), (560, -1.8, 210), (640, -1.45, 230), (690, -1.15, 200), (735, -.8, 170), (750, -.5, 130), (600, -2.3, 150), (670, -.9, 150)): o += P(leaf(x, 620, l, a, .16), lin([(0, '#C9E6B4'), (1, '#4F8A70')]))
    # what has taken root
    for x, way, h, r in ((540, -1, 250, 27), (640, 1, 300, 30), (700, 1, 190, 25), (590, -1, 150, 22)):
        bow = [(x + way * 96 * t ** 2, 620 - h * math.sin(t * 1.9)) for t in (0, .2, .4, .6, .8, 1)]
        o += S(smooth(bow), '#5E8A62', 6) + ''.join(orchid(u, v + 10, r * (1.1 - i * .13), way * (10 + i * 8)) for i, (u, v) in enumerate(bow[2:]))
    o += bush([(490, 606, 50, 26), (580, 600, 60, 30), (668, 602, 60, 28), (738, 612, 38, 20)], rnd, GREEN, 15, .8)
    o += put(''.join(inner(os.path.join(OUT, 'draw', f'trunk-{p}.svg')) for p in ('body', 'lock-open', 'straps-loose')), 620 - 500 * .44, 770 - 892 * .44, .44)
    o += heroine('top/spot-wrap skirt/teal-pleats', 'linnea-smile', 300, 290, .66)
    save('posters/airing', PW, PW, o + petals(rnd, 16, 30, 60, 770, 760, ('#F3C9E0', '#FFFFFF'), 15) + dusk('#2A3A5E', .35))

def pegs():
    """Open your eyes for this one. Two go back, and say that they don't mind."""
    rnd = random.Random(9)
    o = R(0, 0, PW, PW, lin([(0, '#F6D6CC'), (1, '#E3A9AE')])) + ''.join(R(i * 80, 0, 40, PW, '#FFFFFF', op=.2) for i in range(10)) + soft(400, 300, 420, 380, '#FFF6DC', .9)
    o += R(-10, 66, PW + 20, 42, lin([(0, '#E9BE98'), (.5, '#C98F6A'), (1, '#9A6450')])) + S('M-10 75H810', '#FFF0DC', 3, .7)
    for x in (128, 400, 672): o += E(x + 5, 98, 25, 22, INK, .25) + C(x, 90, 24, BRASSG()) + C(x - 6, 83, 8, '#FFF6DC', .8)
    o += S('M400 108Q404 84 420 94Q428 108 402 124V140M334 172L402 140L470 172', '#B07A5A', 8)
    o += covered(128, 150, '#8FB3C9', 3) + covered(672, 150, '#B9A0D6', -3)
    o += heroine('top/bow-blouse skirt/poppy-dots', 'odette-smile', 400, 350, .78)
    o += put(mark('feeling-sadness'), 172, 108, .62) + put(mark('feeling-sadness'), 702, 112, .56)
    save('posters/pegs', PW, PW, o + dusk('#7E3A58', .35))

def dolls():
    """The dolls set out, in order of size. The boat is theirs; she has only come to wave, and to carry nothing."""
    from maps import boat
    rnd = random.Random(11)
    o = R(0, 0, PW, PW, lin([(0, '#7FBCE4'), (.3, '#CFE6EA'), (.42, '#FFEBC8')])) + soft(180, 90, 380, 300, '#FFF6DC', .95)
    o += cloud(140, 230, 360, 90, rnd, '#FFFFFF', '#FBE9E4', '#C9C9E0', .95) + cloud(640, 130, 300, 70, rnd, '#FFFFFF', '#FBE9E4', '#C9C9E0', .9)
    o += R(0, 300, PW, 260, lin([(0, '#BFE3E2'), (.4, '#6FB8CB'), (1, '#4C8FB8')])) + waves(rnd, 312, 450, 36) + put(lighthouse(rnd), 96, 326, .5) + at(boat('#C4607E', '#FFF3DC', 2.1), 664, 404) + S('M680 196Q772 284 764 374M680 200V384', '#E9A2B0', 4, ex=' stroke-dasharray="12 9"') + E(668, 452, 120, 7, '#FFFFFF', .7)
    shore = 'C130 426 250 490 400 462S660 446 810 472'
    o += S('M-10 466' + shore, '#FFFFFF', 20, .9) + P('M-10 474' + shore.replace('462', '470').replace('472', '480') + 'V810H-10Z', lin([(0, '#FFF6DE'), (.5, '#F3DDB4'), (1, '#DDAE88')]))
    o += P(''.join(cd(30 + i * 30, 770 + i % 2 * 14, 5) for i in range(26)), '#C98F66', .6)
    o += heroine('top/tide-tee trousers/shell-linen', 'linnea-joy', 356, 292, .8)
    for name, x, y, k, r in (('rag-rabbit-smile', 92, 768, .58, -7), ('curtain-ghost-smile', 262, 752, .58, 5), ('tin-soldier-smile', 500, 776, .6, -4), ('porcelain-bear-smile', 686, 770, .8, 5)): o += E(x, 778, 76 * k + 20, 9, INK, .18) + at(doll(name, 0, 0, k, True), x, y, rot=r)
    for x, y, k, r in ((214, 104, .46, -14), (566, 90, .44, 16)): o += put(icon('postcard'), x - 60, y - 60, k, r)
    save('posters/dolls', PW, PW, o)

def again():
    """Force seven. The dolls have come back for what they forgot; it has left without them."""
    rnd = random.Random(13)
    o = R(0, 0, PW, PW, lin([(0, '#6F8FBE'), (.4, '#B9CBDD'), (.6, '#F1E3D6')])) + soft(200, 120, 380, 300, '#FFF6DC', .7)
    for x, y, w, h in ((640, 190, 460, 110), (180, 150, 420, 90), (420, 330, 520, 90)): o += cloud(x, y, w, h, rnd, '#FFFFFF', '#DCE3EE', '#9AA8C6', .9)
    o += P('M-10 420C120 372 220 440 340 404S560 372 660 412S780 392 810 400V810H-10Z', lin([(0, '#A9D3DA'), (.3, '#4F93B4'), (1, '#2C5A8C')])) + waves(rnd, 430, 640, 44, op=.6)
    o += R(-10, 640, PW + 20, 180, lin([(0, '#D9B79A'), (1, '#8E6A62')])) + R(-10, 632, PW + 20, 16, '#F3D9BC', 4) + ''.join(S(f'M{x} 650L{x * 1.5 - 200} 800', '#7E5A5A', 3, .5) for x in range(-40, 860, 90))
    # the harbour's scarf, which measures the wind
    o += P('M400 330C500 270 570 400 660 320S770 250 830 200L850 286C790 340 744 380 680 404S540 440 420 430Z', lin([(0, '#F3919F'), (1, '#C4486C')])) + S('M420 356C510 310 580 420 668 344S780 280 836 226M430 410C540 420 620 410 690 382S800 320 846 268', '#FFFFFF', 5, .8, ex=' stroke-dasharray="16 12"')
    o += heroine('top/argyle-vest trousers/slim-jeans coat/lantern-bomber', 'marisol-surprised', 392, 300, .8, 2, drop=LOW + ('hand-',))
    for name, x, k, r in (('summer-soldier-smile', 96, .66, -9), ('mended-bear-cry', 694, .74, 9)): o += E(x, 780, 70, 9, INK, .25) + at(doll(name, 0, 0, k), x, 772, rot=r)
    o += at(doll('second-rabbit-smile', 0, 0, .5), 262, 782, rot=6) + at(put(suitcase('#E0B04E'), 0, 0, 1.3), 640, 180, rot=-18)
    for x, y, k, r in ((96, 250, .5, -24), (190, 110, .42, 20)): o += put(icon('postcard'), x - 60, y - 60, k, r)
    save('posters/again', PW, PW, o + S(''.join(f'M{x} {y}q60 -18 120 0t120 -10' for x, y in ((40, 60), (520, 90), (30, 360), (560, 560))), '#FFFFFF', 4, .6))

def ball():
    """The floor leads. Whoever says that he hasn't come to dance already has one foot in the air."""
    rnd = random.Random(17)
    o = place('ballroom', ('far', 'middle'), .8, y=330) + R(0, 0, PW, PW, '#5A3A7C', op=.14) + soft(430, 320, 480, 400, '#FFE9C0', .8)
    o += neighbour('anselm-pike', 'surprised', 196, 236, .66, -7) + heroine('top/ferry-halter skirt/poppy-dots', 'marisol-joy', 490, 272, .64, 4, drop=LOW + ('hand-',))
    for x, y, k, r in ((300, 60, .62, -12), (650, 90, .7, 12)): o += put(mark('feeling-music'), x, y, k, r)
    save('posters/ball', PW, PW, o + petals(rnd, 18, 20, 60, 780, 760, s=18) + dusk())

def line():
    """The line's birthday: it gives back what was forgotten on it. The duck is visiting; the cake is as long as the line."""
    from postcards import sock
    rnd = random.Random(19)
    o = R(0, 0, PW, PW, lin([(0, '#8FC0E6'), (.45, '#E6EEF0'), (.62, '#FFE9CC')])) + soft(400, 260, 460, 360, '#FFFBEA', .9)
    o += cloud(120, 330, 320, 90, rnd, '#FFFFFF', '#FBE9E4', '#C9C9E0', .95) + cloud(700, 350, 340, 90, rnd, '#FFFFFF', '#FBE9E4', '#C9C9E0', .95)
    at_ = lambda x: 112 + 52 * math.sin(math.pi * (x + 10) / 820)
    o += S(smooth([(x, at_(x)) for x in range(-20, 840, 60)]), '#7E5A74', 6)
    for item, x, k, top in (('belt/tailors-apron', 92, .62, 770), ('dress/tulip', 738, .46, 585)):
        o += held(seen(empty([item]), 540, top, x, at_(x), k), 540, top, x, at_(x), k) + ''.join(R(x + d - 6, at_(x + d) - 16, 12, 34, lin([(0, '#F3DDAE'), (1, '#A5773A')]), 4) for d in (-34, 34))
    for x, c in ((196, '#C4607E'), (236, '#5F9C93')): o += sock(x, at_(x) + 10, c, 1.9, 3)
    o += goose(452, at_(452) - 18, 122, -1, scarf='#E0B04E')
    o += neighbour('tobias-wren', 'surprised', 606, 420, .74, 3) + heroine('top/bow-blouse skirt/poppy-dots', 'odette-joy', 310, 420, .84, -2)
    # the cake, from this bank to the other
    o += P('M-10 730Q400 700 810 730V810H-10Z', lin([(0, '#FFFFFF'), (1, '#E9CBD0')])) + S('M-10 780Q400 752 810 780', '#D98FA6', 5, ex=' stroke-dasharray="18 14"')
    o += P('M-10 660Q400 620 810 660V744Q400 712 -10 744Z', lin([(0, '#F6D3A4'), (1, '#D99A72')])) + S('M-10 706Q400 668 810 706', '#C4486C', 13) + P('M-10 640Q400 600 810 640V668' + 'q-20.5 28 -41 0' * 20 + 'Z', lin([(0, '#FFFFFF'), (1, '#F9DDE2')]))
    for i in range(9):
        x = 40 + i * 90; y = 644 - 20 * math.sin(math.pi * x / 800); c = ('#C4607E', '#5F9C93', '#E0B04E', '#8FB3C9')[i % 4]
        o += C(x + 45, y - 8, 15, rad([(0, '#FF9AA8'), (.5, '#D93A58'), (1, '#8E1F40')], .36, .3, .8)) + R(x - 7, y - 62, 14, 66, lin([(0, mix(c, '#FFFFFF', .5)), (1, c)]), 4) + soft(x, y - 82, 40, 46, '#FFE08A', .8) + P(f'M{x} {y - 106}q15 24 0 40q-15 -16 0 -40z', '#FFB04E') + P(f'M{x} {y - 90}q7 12 0 21q-7 -9 0 -21z', '#FFF6C8')
    save('posters/line', PW, PW, o + petals(rnd, 14, 20, 60, 780, 560, s=15))

def lanterns():
    """Nobody lights her own way. Septima's lantern is new and was never to be lit; the goose has lent her its light."""
    from feasts import bearer
    rnd = random.Random(23)
    o = place('lantern-night', ('far', 'middle'), .66, y=400) + R(0, 0, PW, PW, '#1F1A50', op=.42) + soft(400, 560, 520, 380, '#FFB870', .7) + motes(rnd, 60, 20, 60, 780, 780, '#FFE9A8', .8, 5)
    for x, y, s, c, k in ((58, 96, 36, '#F09A5E', 0), (420, 84, 30, '#F0C06E', 1), (748, 190, 40, '#E0708E', 2)): o += S(f'M{x} -10V{y}', '#3A2650', 3) + paper_lantern(x, y, s, c, k)
    o += neighbour('septima-holt', 'surprised', 588, 300, .7, 2) + heroine('top/argyle-vest skirt/heather-pencil coat/maple-cape', 'linnea-joy', 232, 330, .72, -2)
    o += dusk('#140F3A', .5) + soft(560, 690, 330, 200, '#FFD690', .6) + bearer(430, 752, 220, '#C4607E', '#F09A5E', flip=1) + soft(612, 640, 120, 120, '#FFF0B8', .6)
    save('posters/lanterns', PW, PW, o)

def coats():
    """The morning after: everybody has the wrong coat. This one goes home by train, and has taken her along."""
    rnd = random.Random(29)
    o = place('winter-market', ('far', 'middle'), .7, y=410) + R(0, 0, PW, PW, '#FFFFFF', op=.1) + soft(400, 300, 460, 380, '#FFF3D6', .7)
    o += P(''.join(cd(rnd.uniform(0, PW), rnd.uniform(0, PW), rnd.uniform(2, 7)) for _ in range(110)), '#FFFFFF', .9)
    o += heroine('top/bow-blouse skirt/heather-pencil coat/hunt-jacket hat/mulberry-beret', 'odette-surprised', 634, 330, .7, drop=LOW + ('hand-',))
    o += heroine('top/ink-polo-neck skirt/teal-pleats coat/camel', 'marisol-surprised', 300, 316, .8, drop=LOW + ('hand-',))
    grey = lambda c: mix(c, hexa([sum(rgb(c)) / 3 + v for v in (4, 0, 6)]), .8)
    for who, x, k, flip, fur in (('dog-idle-1', 140, .84, False, lambda c: mix(grey(c), '#FFFDF8', .4)), ('dog-idle-2', 520, .8, True, str)): o += E(x, 782, 96 * k, 10, '#7C86B0', .3) + held(tone(little(who), fur), 200, 452, x, 784, k, flip=flip)
    o += put(mark('feeling-love'), 40, 520, .66) + put(mark('feeling-question'), 480, 120, .72)
    save('posters/coats', PW, PW, o)

def glaring():
    """Two banks at war. Nobody blinks; the river between them has brought lunch."""
    rnd = random.Random(31)
    o = R(0, 0, PW, PW, lin([(0, '#8FC4E0'), (.4, '#E3EEE4'), (.55, '#FFF0D2')])) + soft(400, 150, 400, 280, '#FFF6DC', .9)
    o += cloud(120, 180, 320, 80, rnd, '#FFFFFF', '#FBE9E4', '#D9C3D2', .9) + cloud(700, 170, 320, 80, rnd, '#FFFFFF', '#FBE9E4', '#D9C3D2', .9)
    o += P('M-10 300C120 250 260 280 400 340V810H-10Z', lin([(0, '#CFE0B4'), (1, '#6FA884')])) + P('M810 290C680 250 540 280 400 340V810H810Z', lin([(0, '#DCE3B0'), (1, '#8CB07A')]))
    o += P('M394 334H406C400 420 500 560 580 810H220C300 560 400 420 394 334Z', lin([(0, '#E3F3F0'), (1, '#4F9CBC')])) + waves(rnd, 560, 790, 12)
    o += neighbour('anselm-pike', 'cross', 618, 330, .72, -5) + heroine('top/lost-property skirt/ticket-pockets held/rainy-season-umbrella', 'linnea-cross', 196, 326, .76, 5, drop=LOW + ('hand-',))
    # between them sits whoever has to be there, with lunch
    o += E(404, 782, 190, 40, '#FFFDFB') + S('M226 780a178 34 0 0 0 356 0', '#C4486C', 5, ex=' stroke-dasharray="16 12"') + put(cast('quorum', 'calm'), 404 - 541 * .5, 776 - 1800 * .5, .5)
    o += put(icon('food-sandwich'), 236, 684, .5) + put(icon('food-cake'), 482, 672, .5)
    save('posters/glaring', PW, PW, o)

def label():
    """Whoever writes on the label what she's looking for finds it in the Trunk. It reads slowly, and wants to see the last word, too."""
    rnd = random.Random(37)
    o = place('magic-wood', ('far', 'middle'), .72, y=400) + soft(420, 330, 460, 400, '#FFF3C8', .8)
    o += heroine('dress/queens-hive hat/nine-cells gloves/only-the-fingertips necklace/down-the-chin earrings/late-drops', 'imani-smile', 300, 318, .74, -2)
    o += S('M664 284C730 250 770 330 720 470', '#C4486C', 6) + trunk(560, 778, .46)
    # what she has written is tied to the lid
    tag = P('M-104 -58H84L128 -18V18L84 58H-104Q-116 58 -116 46V-46Q-116 -58 -104 -58Z', lin([(0, '#FFF8E6'), (1, '#EBCB9A')])) + S('M-104 -58H84L128 -18V18L84 58H-104Q-116 58 -116 46V-46Q-116 -58 -104 -58Z', '#B07A5A', 4)
    tag += C(98, 0, 13, BRASSG()) + C(98, 0, 6, '#6E3F4E') + S('M-92 -26q10 -14 20 0t20 0t20 0t20 0t20 0M-92 4q10 -14 20 0t20 0t20 0t20 0M-92 34q10 -14 20 0t20 0', '#5A3A7C', 5)
    o += at(E(6, 10, 120, 62, INK, .16) + tag, 566, 300, rot=-8)
    o += put(cast('quorum', 'calm'), 130 - 541 * .44, 792 - 1800 * .44, .44)
    save('posters/label', PW, PW, o + motes(rnd, 40, 20, 60, 780, 780, '#FFE9A8', .8, 5) + dusk('#2A3A5E', .35))

ALL = keeper, airing, pegs, dolls, again, ball, line, lanterns, coats, glaring, label
if __name__ == '__main__':
    for f in ALL:
        if len(sys.argv) < 2 or f.__name__ in sys.argv[1:]: f()
