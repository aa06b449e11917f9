"""The river at night, from above: four rings, a lit train, and a lamp that nobody expected."""
import os, random, sys
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'scenes', 'tools'))
from kit import *
from town import *

FW, FH, SEA, DECK = 1080, 1920, 600, 1180
# How far down, how far from the middle, when.
SPLASHES = ((830, -.3, .8), (1040, .4, 1.9), (1420, -.4, 3.0), (1660, .3, 4.1))
LAMP = (842, 452)

def middle(y): return 540 + 110 * math.sin((y - SEA) / 250)
def half(y): return 96 + (y - SEA) * .17
def bank(side, out=0): return [(middle(y) + side * (half(y) + out), y) for y in range(SEA - 30, FH + 120, 90)]
def river(out=0):
    left, right = bank(-1, out), bank(1, out)
    return smooth(left) + 'L' + smooth(right[::-1])[1:] + 'Z'

# ------------------------------------------------------------ what moves
# A film keeps only what changes from one picture to the next, and overlooks a change of one shade. So light comes and goes in steps, never slowly.
def animate(attribute, values, begin, seconds, times=None):
    at_ = f' keyTimes="{times}"' if times else ''
    return f'<animate attributeName="{attribute}" values="{values}" begin="{begin}s" dur="{seconds}s"{at_} fill="freeze"/>'
def flicker(values, begin, seconds, times): return f'<animate attributeName="opacity" calcMode="discrete" values="{values}" keyTimes="{times}" begin="{begin}s" dur="{seconds}s" fill="freeze"/>'
def glide(x0, x1, begin, seconds): return f'<animateTransform attributeName="transform" type="translate" values="{x0} 0;{x1} 0" begin="{begin}s" dur="{seconds}s" fill="freeze"/>'
def splash(y, side, begin):
    """Three rings, one after the other, and the light that the drop threw up."""
    x = round(middle(y) + side * half(y))
    k = .7 + (y - SEA) / 1500
    o = f'<g opacity="0">{flicker("0;1;0.5;0", begin, .5, "0;0.01;0.5;0.8")}{soft(x, y, 46 * k, 26 * k, "#FFF3D6", .9)}</g>'
    for i in range(3):
        r, t = (150 - 34 * i) * k, n2(begin + .28 * i)
        o += f'<ellipse cx="{x}" cy="{y}" rx="4" ry="2" fill="none" stroke="#DCE3FF" stroke-width="{n((5 - i) * k)}" opacity="0">'
        o += animate('rx', f'4;{n(r * .7)};{n(r)}', t, 2.4, '0;0.4;1') + animate('ry', f'2;{n(r * .36)};{n(r * .52)}', t, 2.4, '0;0.4;1') + animate('opacity', '0;0.95;0.25;0', t, 2.4, '0;0.12;0.97;1') + '</ellipse>'
    return clip(river(), o)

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
    """It runs to the left. Out of its last window hangs a sleeve, and then no longer."""
    w, gap = 214, 10
    cars = ''.join(carriage(186 + i * (w + gap), w, i == 2) for i in range(3))
    x, y = 186 + 3 * (w + gap) - 46, DECK - 62
    sleeve = P(f'M{x - 10} {y - 12}C{x + 22} {y - 22} {x + 44} {y - 8} {x + 66} {y - 26}L{x + 82} {y - 4}C{x + 56} {y + 18} {x + 24} {y + 8} {x - 8} {y + 16}Z', lin([(0, '#FFE27A'), (1, '#F2B33C')], 0, 0, 1, .3)) + P(f'M{x + 64} {y - 28}L{x + 84} {y - 3}L{x + 90} {y - 9}L{x + 71} {y - 33}Z', '#FFF8E0')
    dark = P(f'M{x - 10} {y - 12}C{x + 22} {y - 22} {x + 44} {y - 8} {x + 66} {y - 26}L{x + 82} {y - 4}C{x + 56} {y + 18} {x + 24} {y + 8} {x - 8} {y + 16}Z', '#3A2C58')
    wave = f'<animateTransform attributeName="transform" type="rotate" values="-7 {x} {y};9 {x} {y};-7 {x} {y}" begin="0s" dur="0.9s" repeatCount="indefinite"/>'
    arm = f'<g>{wave}{soft(x + 40, y - 4, 90, 60, "#FFE27A", .55)}{sleeve}</g>'
    return f'<g transform="translate(1300 0)">{glide(1300, -1180, 5.2, 5.4)}{engine()}{cars}<g>{wave}{dark}</g><g opacity="1">{flicker("1;0.6;0", 8.9, .4, "0;0.01;0.5")}{arm}</g></g>'
def lamp():
    x, y = LAMP
    glow = soft(x, y, 250, 210, '#FFE6A6', .9) + P(f'M{x} {y - 5}L-80 {y - 96}V{y + 70}ZM{x} {y - 5}L1160 {y - 40}V{y + 40}Z', lin([(0, '#FFE9B0', .08), (.74, '#FFE9B0', .5), (1, '#FFE9B0', .1)], -80, 0, 1160, 0, True)) + R(x - 9, y - 13, 18, 24, '#FFF9DC', 3)
    way = P(''.join(f'M{x - w} {yy}q{w} -4 {2 * w} 0q{-w} 4 {-2 * w} 0z' for yy, w in ((506, 30), (522, 46), (540, 34), (558, 58), (578, 40))), '#FFE9B0', .8)
    return f'<g opacity="0">{flicker("0;0.5;1;0.6;1", 11, 1, "0;0.01;0.15;0.5;0.65")}{glow}{way}</g>'

# ------------------------------------------------------------ what rests
def town():
    rnd = random.Random(77)
    p = dict(NIGHT, lit=.16)
    sky = R(-80, -80, FW + 160, 640, lin([(0, '#141A42'), (.5, '#2E2F68'), (1, '#6A5A94')])) + stars(rnd, 90, 380, '#FFF4DC', 0, FW) + cloud(230, 300, 460, 80, rnd, '#8E86BE', '#5F5A94', '#3A3A70', .5)
    sea = R(-80, SEA - 130, FW + 160, 220, lin([(0, '#4A4E8C'), (1, '#2C3270')]))
    sea += P(''.join(f'M{n(x)} {n(y)}q{n(w)} -3 {n(2 * w)} 0q{n(-w)} 3 {n(-2 * w)} 0z' for x, y, w in [(rnd.uniform(-60, 1040), SEA - 122 + rnd.random() * 110, rnd.uniform(12, 50)) for _ in range(46)]), '#8E92CC', .4)
    x, y = LAMP
    rock = P(f'M{x - 130} {y + 52}C{x - 80} {y + 20} {x - 40} {y + 14} {x} {y + 16}S{x + 90} {y + 26} {x + 150} {y + 52}Z', '#2A2C60') + P(f'M{x - 17} {y + 22}L{x - 10} {y - 16}H{x + 10}L{x + 17} {y + 22}Z', '#4A4880') + P(f'M{x - 13} {y - 15}L{x} {y - 34}L{x + 13} {y - 15}Z', '#33316A')
    land = P(f'M-80 {SEA - 20}C160 {SEA - 60} 330 {SEA - 20} 440 {SEA + 6}L1160 {SEA}V{FH + 80}H-80Z', '#33386A') + P(f'M660 {SEA + 4}C800 {SEA - 34} 960 {SEA - 40} 1160 {SEA - 34}V{FH + 80}H660Z', '#33386A')
    land += R(-80, SEA + 20, FW + 160, FH, lin([(0, '#33386A'), (.5, '#3A3C66'), (1, '#4A4470')]))
    w = river()
    water = P(river(16), '#8A82B0') + P(river(9), '#5A5590') + P(w, lin([(0, '#2C3270'), (.35, '#232B66'), (1, '#1A2358')], 0, SEA, 0, FH, True))
    glints = P(''.join(f'M{n(middle(y) + u * half(y) * .8)} {n(y)}q{n(k)} -5 {n(2 * k)} 0q{n(-k)} 5 {n(-2 * k)} 0z' for y, u, k in [(rnd.uniform(SEA + 20, FH), rnd.uniform(-1, .7), rnd.uniform(10, 40)) for _ in range(80)]), '#7E86CC', .38)
    stitches = S(smooth(bank(-1, 13)) + smooth(bank(1, 13)), '#E8C98E', 2.5, .5, ex=' stroke-dasharray="12 9"')
    kinds = 9
    ws = [1.5 + .5 * (i * 5 % 9) / 9 for i in range(kinds)]
    defs, house = stamps([facade(oblique(0, 0, 50), ws[i], 1.3 + .8 * (i * 7 % 9) / 9, ws[i] * (.76 + .02 * i), p, rnd, 1, 1 + i % 2, 2, depth=.9, wall=p['walls'][i % 4], roof=p['roofs'][i % 3]) for i in range(kinds)])
    greens = ['#26325A', '#344470', '#4A5E84', '#6E82A0']
    defs2, tree_ = stamps([bush([(0, -26, 24, 22), (-12, -16, 16, 14), (12, -14, 16, 14)], rnd, greens, 9, .5) for _ in range(4)])
    things, yy = [], SEA + 50
    while yy < FH + 130:
        k = .55 + (yy - SEA) / 1500
        for x0, x1 in ((-70, middle(yy) - half(yy) - 40), (middle(yy) + half(yy) + 44, FW + 60)):
            xx = x0 + rnd.uniform(0, 30)
            while xx < x1:
                i = rnd.randrange(kinds); hw = ws[i] * 50 * k; b = yy + rnd.uniform(-10, 10)
                if xx + hw * 1.25 < x1 and not DECK + 40 < b < DECK + 250 and rnd.random() < .86: things.append((b, house(i, xx, b, k)))
                else: things.append((b, tree_(rnd.randrange(4), min(xx + 12, x1 - 8), b, k)))
                xx += hw * rnd.uniform(1.2, 1.5)
        yy += 92 * k
    things.sort(key=lambda t: t[0])
    before, after = (''.join(s for b, s in things if (b < DECK + 60) == t) for t in (True, False))
    arches = ''.join(f'M{x} {DECK + 92}V{DECK + 52}a42 34 0 0 1 84 0V{DECK + 92}Z' for x in range(-60, FW, 120))
    viaduct = P(f'M-80 {DECK}H{FW + 80}V{DECK + 92}H-80Z' + arches, lin([(0, '#8A7EB0'), (.3, '#6A6096'), (1, '#443F78')]), ex=' fill-rule="evenodd"')
    viaduct += R(-80, DECK - 2, FW + 160, 10, '#A99BC8') + P(''.join(cd(x, DECK + 10, 8) for x in range(-72, FW + 80, 16)), '#A99BC8') + S(f'M-80 {DECK + 26}H{FW + 80}', '#E8C98E', 2.5, .6, ex=' stroke-dasharray="12 9"')
    shade = R(-80, -80, FW + 160, FH + 160, lin([(0, '#0E1238', .25), (.4, '#0E1238', 0), (.75, '#0E1238', 0), (1, '#0E1238', .45)]))
    return sky + sea + rock + land + water + glints + stitches + defs + defs2 + before + viaduct + after + shade

def film():
    sounds = [('music/story_mystery', 0, .9), *(('effects/twinkle', t, .5) for _, _, t in SPLASHES), ('effects/reveal_1', 11, .6)]
    heard = ''.join(f'<audio href="sound/{name}" begin="{at_}s" volume="{volume}"/>' for name, at_, volume in sounds)
    drawn = doc(town(), ''.join(splash(*s) for s in SPLASHES) + train() + lamp(), vb=(FW, FH))
    return drawn.replace('<svg ', '<svg data-seconds="13.5" ', 1).replace('<defs>', heard + '<defs>', 1)

with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'first-morning.svg'), 'w') as f: f.write(film())
