"""Pictures that explain something without a word: the help shows them on the whole screen."""
import os, sys
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, os.path.join(HERE, '..', '..', 'scenes', 'tools'))
import posters
from kit import *
from town import *
from things import *

posters.FRAME[:] = 1080, 1500
PAIRS = ((('graceful', 'dress/mulberry-gown'), ('lively', 'dress/club-pleats')), (('sweet', 'dress/tulip'), ('cool', 'top/taut-tank skirt/chart-kilt coat/draft-blazer')),
         (('classic', 'dress/night-train'), ('modern', 'dress/mooring-shirt')), (('breezy', 'dress/market-stripes'), ('cosy', 'dress/snowflower-knit')),
         (('simple', 'dress/slipway'), ('splendid', 'dress/palace-windows')))
CLOTHS = ((('#F6E3EC', '#D9A0BC', '#8E4E78'), ('#FFE3B8', '#F0A45E', '#B0603A')), (('#FFDCE4', '#F08FA8', '#A8476A'), ('#D6DCEE', '#7E8CB4', '#3A4470')),
          (('#F3E4CC', '#C9A06A', '#80591F'), ('#D3EBE6', '#6EB3A8', '#2F6F5E')), (('#E6F3FA', '#A3CDE2', '#5A86A4'), ('#F6D3C0', '#C97E6A', '#7E3E48')),
          (('#FFFFFF', '#E6DCD8', '#A8969C'), ('#F3D0F0', '#B06EC0', '#6A3080')))

def icon(path, x, y, width):
    """A finished drawing, its middle at x, y."""
    name = path.replace('/', '-')
    svg = open(os.path.join(HERE, '..', '..', 'icons', path + '.svg')).read()
    w, h = map(float, re.search(r'viewBox="0 0 (\S+) (\S+)"', svg).groups())
    inside = re.sub(r'^.*?<svg[^>]*>|</svg>\s*$', '', svg, flags=re.S)
    inside = re.sub(r'(id="|url\(#|href="#)([\w-]+)', lambda m: f'{m.group(1)}{name}-{m.group(2)}', inside)
    return at(inside, x - width / 2, y - width * h / w / 2, width / w)

def clothes_at(items, x, y, height, widest=1080):
    """Pieces from the wardrobe with nobody in them: the middle of their upper edge at x, y."""
    s = posters.empty(items.split())
    edges = [e for e in map(posters.reach, re.findall(r'<path[^>]*\bd="([^"]+)"', s)) if e[1] > 60]     # what is moved, or only cuts something out, begins further up
    x0, y0, x1, y1 = (f(e[i] for e in edges) for i, f in enumerate((min, min, max, max)))
    k = min(height / (y1 - y0), widest / (x1 - x0))
    return posters.held(posters.combed(s, 420 / k ** 2), (x0 + x1) / 2, y0, x, y, k)

def pairs():
    """Each line has an end that it can't be at together with the other: what a piece gains of one, it lacks of the other."""
    rnd = random.Random(5)
    o = R(0, 0, 1080, 1500, lin([(0, '#BFD9E8'), (.55, '#F3E6E6'), (1, '#FDE9D6')])) + soft(250, 190, 420, 340, '#FFF6DC', .8)
    o += cloud(880, 250, 460, 130, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .8) + cloud(170, 560, 380, 90, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .6) + cloud(900, 1010, 420, 100, rnd, '#FFFFFF', '#F9EBE6', '#E6D6DE', .6)
    o += air(row(-60, 1140, 1530, 60, DAY, rnd, 2, 1.0, 1.5), '#F6E0DA', .35)
    for x in (92, 988): o += R(x - 9, 90, 18, 1420, lin([(0, '#D9B48E'), (1, '#A87A6A')], 0, 0, 1, 0), 9) + C(x, 84, 17, '#E8C98E')
    for i, ((left, warm), (right, cold)) in enumerate(PAIRS):
        y = 150 + i * 262
        sag = lambda x: y + 44 * (1 - ((x - 540) / 448) ** 2)
        o += S(f'M92 {y}Q540 {y + 88} 988 {y}', '#FFFFFF', 7, .7) + S(f'M92 {y}Q540 {y + 88} 988 {y}', '#9E6A7A', 3)
        for x, worn in ((362, warm), (718, cold)): o += clothes_at(worn, x, sag(x) - 4, 218, 200)
        # a tape from one to the other: more of this is less of that
        o += S(f'M470 {y + 128}H610', '#C9A06A', 4, .9, ex=' stroke-dasharray="14 9"') + S(f'M488 {y + 112}l-18 16l18 16M592 {y + 112}l18 16l-18 16', '#C9A06A', 5)
        for x, m in ((180, left), (900, right)): o += E(x + 5, y + 124, 74, 74, '#7E4A72', .16) + C(x, y + 116, 72, '#FFFDFB') + C(x, y + 116, 62, 'none', None, '#E9B7C3', 3) + S(f'M{x} {sag(x)}V{y + 46}', '#9E6A7A', 3) + icon(f'marks/{m}', x, y + 116, 96)
    return o

def tower():
    """Three kinds of door, one above the other: dress, play, take what it pays."""
    rnd = random.Random(12)
    o = R(0, 0, 1080, 1500, lin([(0, '#8E7FB4'), (.45, '#C9A0B8'), (1, '#F3CDB4')]))
    for y in range(0, 1500, 74):                     # the wall, in courses of stone
        o += S(f'M0 {y}H1080', '#7E4A72', 2.5, .13) + S(''.join(f'M{x} {y}v74' for x in range(60 * (y // 74 % 2) + 20, 1080, 122)), '#7E4A72', 2.5, .1)
    o += soft(540, 700, 640, 620, '#FFE9C0', .55)
    doors = (('dress-done', 300, 1130), ('board-next', 780, 720), ('reward-closed', 300, 310))
    steps = ''
    for (_, x0, y0), (_, x1, y1) in zip(doors, doors[1:]):
        for i in range(9):
            t = (i + .5) / 9; x, y = x0 + (x1 - x0) * t, y0 + 190 + (y1 - y0) * t
            steps += R(x - 64, y + 6, 128, 20, '#7E4A72', 8, .2) + R(x - 64, y, 128, 18, lin([(0, '#FFF6EA'), (1, '#D9B4A8')]), 8)
    o += steps
    for name, x, y in doors:
        o += soft(x, y + 200, 250, 46, '#5E3A66', .4) + R(x - 210, y + 186, 420, 30, lin([(0, '#FFFDF6'), (1, '#D3AFA8')]), 12) + S(f'M{x - 196} {y + 201}H{x + 196}', '#C9A06A', 3, .8, ex=' stroke-dasharray="12 9"')
        o += icon(f'tower/door-{name}', x, y, 280)
    def plate(x, y): return E(x + 6, y + 10, 150, 150, '#5E3A66', .22) + C(x, y, 148, '#FFFDFB') + C(x, y, 134, 'none', None, '#E9B7C3', 3.5)
    o += plate(780, 1130) + clothes_at('dress/rose-tea', 780, 1026, 208)
    o += plate(300, 720) + ''.join(icon(f'items/match-{k}', 300 + dx, 720 + dy, 92) for k, dx, dy in (('rose', -74, 30), ('rose', 0, 30), ('rose', 74, 30), ('button', -38, -52), ('bow', 38, -52)))
    o += plate(780, 310) + icon('tower/gift-box', 780, 316, 210) + icon('tower/gift-lid', 780, 316, 210)
    return o

def plate(x, y, r=72, ring='#E9B7C3'): return E(x + 5, y + 8, r + 2, r + 2, '#7E4A72', .18) + C(x, y, r, '#FFFDFB') + C(x, y, r - 9, 'none', None, ring, 3)
def light(x, y, r, rnd, k=7):
    """Glow with a few sparks: this one it is."""
    spark = lambda x, y, s: P(f'M{x} {y - s}Q{x + s * .16} {y - s * .16} {x + s} {y}Q{x + s * .16} {y + s * .16} {x} {y + s}Q{x - s * .16} {y + s * .16} {x - s} {y}Q{x - s * .16} {y - s * .16} {x} {y - s}Z', '#FFF6D6')
    return soft(x, y, r, r, '#FFE9A8', .95) + ''.join(spark(x + math.cos(a) * r * d, y + math.sin(a) * r * d, rnd.uniform(14, 30)) for a, d in ((i * math.tau / k + .4, rnd.uniform(.62, .82)) for i in range(k)))

def heroines():
    """The contest asks for one thing, and each of them is good at another. Who goes?"""
    rnd = random.Random(8)
    o = R(0, 0, 1080, 1500, lin([(0, '#CFE3E4'), (.6, '#F3EBE2'), (1, '#F6DCD2')])) + soft(540, 220, 620, 360, '#FFFDF0', .9)
    o += cloud(180, 330, 420, 100, rnd, '#FFFFFF', '#F1F0EC', '#D2E0E2', .8) + cloud(930, 250, 380, 90, rnd, '#FFFFFF', '#F1F0EC', '#D2E0E2', .7)
    for x in (250, 830): o += R(x - 9, 60, 18, 330, lin([(0, '#D9B48E'), (1, '#A87A6A')], 0, 0, 1, 0), 9)
    o += R(214, 84, 652, 250, '#7E4A72', 34, .16) + R(206, 70, 652, 250, lin([(0, '#FFFEFB'), (1, '#FBEDE6')]), 34) + R(226, 90, 612, 210, 'none', 24, None, '#E9B7C3', 4, ' stroke-dasharray="16 11"')
    o += icon('marks/cool', 532, 195, 170)
    for i, (name, mark) in enumerate((('odette', 'graceful'), ('marisol', 'cool'), ('linnea', 'classic'), ('imani', 'lively'))):
        x, y, chosen = 290 + i % 2 * 500, 860 + i // 2 * 510, mark == 'cool'
        if chosen: o += S(f'M620 316Q{x + 60} 330 {x + 6} 430', '#C9A06A', 7, .9, ex=' stroke-dasharray="20 14"') + S(f'M{x - 22} 404l26 30l26 -28', '#C9A06A', 7) + light(x, y - 190, 290, rnd)
        o += E(x, y, 150, 22, '#7E4A72', .2) + icon(f'../small/{name}-{"cheer-3" if chosen else "idle-1"}', x, y - 170, 350)
        o += plate(x + 168, y - 60, 66, '#E8C06A' if chosen else '#E9B7C3') + icon(f'marks/{mark}', x + 168, y - 60, 88)
    return o

def suits():
    """Three pieces that have never met, and three of one cloth: the second lot is worth more."""
    rnd = random.Random(9)
    o = R(0, 0, 1080, 1500, lin([(0, '#E6DCEC'), (.55, '#F6E6E4'), (1, '#F9E4D2')])) + soft(540, 1090, 620, 460, '#FFF3CE', .9)
    odd, same = ('hat/mulberry-beret', 'dress/market-stripes', 'shoes/garnet-heels'), ('hat/rose-straw', 'dress/rose-tea', 'shoes/rose-janes')
    for y, (above, worn, below), grade in ((130, odd, 'a'), (850, same, 'ss')):
        best = grade == 'ss'
        o += S(f'M60 {y}Q540 {y + 70} 1020 {y}', '#FFFFFF', 8, .7) + S(f'M60 {y}Q540 {y + 70} 1020 {y}', '#9E6A7A', 3.5)
        if best: o += light(540, y + 190, 420, rnd, 9)
        o += S(f'M230 {y + 26}V{y + 96}M850 {y + 26}V{y + 96}', '#9E6A7A', 3) + clothes_at(above, 230, y + 92, 170, 240) + clothes_at(worn, 540, y + 32, 400, 330) + clothes_at(below, 850, y + 92, 130, 190)
        if best: o += S(f'M230 {y + 214}C300 {y + 330} 420 {y + 250} 540 {y + 214}S780 {y + 330} 850 {y + 214}', '#C9A06A', 9)
        o += icon(f'marks/rosette-{grade}', 540, y + 500, 210 if best else 150)
    return o

def clothes():
    """Whence new clothes come: won, drawn, climbed for, bought. All of them end on one rail."""
    rnd = random.Random(10)
    o = R(0, 0, 1080, 1500, lin([(0, '#BFD3E4'), (.5, '#F0E4EA'), (1, '#FBE4D0')])) + soft(540, 1180, 640, 420, '#FFF6DC', .9)
    for x, y, path, wide in ((290, 250, 'marks/rosette-s', 230), (790, 250, '../banners/draw/trunk-body', 270), (290, 660, 'tower/gift-box', 250), (790, 660, 'items/coin', 200)):
        to = 420 if x < 540 else 660
        o += S(f'M{x} {y + 150}Q{x} {940 if y < 500 else 900} {to} 1000', '#C9A06A', 6, .8, ex=' stroke-dasharray="18 13"') + plate(x, y, 176) + icon(path, x, y, wide)
        if 'gift' in path: o += icon('tower/gift-lid', x, y, wide)
        if 'trunk' in path: o += ''.join(icon(f'../banners/draw/trunk-{part}', x, y, wide) for part in ('lid', 'straps', 'lock'))
    o += S('M390 986l34 18l-6 -38M690 986l-34 18l6 -38', '#C9A06A', 7)
    for x in (120, 960): o += R(x - 12, 1030, 24, 400, lin([(0, '#E8C98E'), (1, '#A87A6A')], 0, 0, 1, 0), 12) + E(x, 1436, 70, 14, '#7E4A72', .3)
    o += R(90, 1040, 900, 20, lin([(0, '#FCE9BE'), (1, '#C99A55')]), 10)
    rail = 'emerald-fringe', 'rose-tea', 'market-stripes', 'club-pleats', 'night-train', 'tulip', 'snowflower-knit'
    for i, c in enumerate(rail): x = 190 + i * 117; o += S(f'M{x} 1052v34M{x - 30} 1100Q{x} 1074 {x + 30} 1100', '#9E6A7A', 4) + clothes_at(f'dress/{c}', x, 1094, 330 + i % 3 * 14, 250)
    return o

def ribbon():
    """What one keeps, at the left, becomes stitches; each medal holds something, at the right."""
    rnd = random.Random(14)
    o = R(0, 0, 1080, 1500, lin([(0, '#F6DCD6'), (.6, '#F6E6E4'), (1, '#F9E4D2')])) + soft(540, 700, 560, 760, '#FFFDF0', .8)
    for y in range(-20, 1500, 240): o += icon('ribbon/sewn' if y < 1100 else 'ribbon/bare', 540, y + 120, 170) + icon('ribbon/sewn' if y < 1100 else 'ribbon/bare', 540, y + 200, 170)
    for i, (kept, prize, medal) in enumerate((('marks/rosette-s', 'items/coin', 'medal'), ('items/food-cake', 'items/ticket-gacha', 'medal'), ('items/ticket-gold', 'items/diamond', 'medal-gold'))):
        y = 240 + i * 400
        if medal == 'medal-gold': o += light(850, y + 90, 240, rnd)
        o += S(f'M330 {y}Q420 {y - 30} 470 {y + 36}', '#C9A06A', 6, .9, ex=' stroke-dasharray="18 13"') + S(f'M442 {y + 22}l30 18l4 -36', '#C9A06A', 6)
        o += S(f'M630 {y + 90}H700', '#C9A06A', 6, .9, ex=' stroke-dasharray="18 13"') + S(f'M680 {y + 70}l22 20l-22 20', '#C9A06A', 6)
        o += plate(210, y, 132) + icon(kept, 210, y, 170) + icon(f'ribbon/{medal}', 540, y + 90, 200).replace('ribbon-medal', f'medal-{i}') + plate(850, y + 90, 132) + icon(prize, 850, y + 90, 170)
    o += icon('items/tacking-thread', 210, 1360, 190) + icon('ribbon/medal-chalk', 540, 1360, 190)
    return o

def doll(name, x, y, height):
    """Her feet stand at x, y."""
    svg = open(os.path.join(HERE, '..', 'dolls', name + '.svg')).read()
    vx, vy, vw, vh = map(float, re.search(r'viewBox="(\S+) (\S+) (\S+) (\S+)"', svg).groups())
    inside = re.sub(r'(id="|url\(#|href="#)([\w-]+)', lambda m: f'{m.group(1)}{name}-{m.group(2)}', re.sub(r'^.*?<svg[^>]*>|</svg>\s*$', '', svg, flags=re.S))
    k = height / vh
    return E(x + 8, y, height * .17, height * .03, '#7E4A72', .25) + at(inside, x - (vx + vw / 2) * k, y - (vy + vh * .97) * k, k)

def dolls():
    """She leaves the town, something happens in each place, and her pockets are full when she is back."""
    rnd = random.Random(15)
    o = R(0, 0, 1080, 1500, lin([(0, '#A9CFE6'), (.3, '#F3E6DC'), (1, '#FCE3C0')])) + soft(800, 180, 420, 300, '#FFF6DC', .9)
    o += cloud(250, 150, 400, 110, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .8) + cloud(880, 330, 360, 90, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .6)
    road = 'M230 470C520 330 900 420 850 640S210 700 230 900S720 1010 800 1230'
    o += S(road, '#8E6A6E', 76, .2, ex=' transform="translate(5 10)"') + S(road, '#FFFBF2', 74) + S(road, '#EBCDB4', 62) + S(road, '#B0486C', 6, .8, ex=' stroke-dasharray="20 16"')
    o += doll('rag-rabbit-smile', 240, 490, 380)
    for x, y, path in ((620, 400, 'items/ribbon'), (860, 650, 'items/buttons'), (280, 830, 'items/feather')):
        o += P(f'M{x - 20} {y - 40}L{x} {y + 14}L{x + 24} {y - 44}Z', '#FFFDFB') + C(x, y - 110, 92, '#FFFDFB') + C(x, y - 110, 80, 'none', None, '#E9B7C3', 4) + icon(path, x, y - 110, 116)
    o += doll('rag-rabbit-idle', 560, 1010, 330) + doll('curtain-ghost-smile', 730, 1010, 330)
    o += icon('items/postcard', 300, 1220, 300) + icon('items/sand', 800, 1270, 300)
    return o

def arrow(d, x, y, a):
    """A tacked line, and the point in which it ends at x, y; a = its direction."""
    return S(d, '#C9A06A', 6, .9, ex=' stroke-dasharray="18 13"') + at(S('M-24 -20L0 0L-24 20', '#C9A06A', 6), x, y, rot=a)

def person(name, x, y, height): return E(x, y, height * .4, height * .06, '#7E4A72', .2) + icon(f'../small/{name}', x, y - height * .485, height)

def shop():
    """Three ways to live by a counter: dress whoever comes in, write to whoever doesn't, and let the window sell meanwhile."""
    rnd = random.Random(21)
    o = R(0, 0, 1080, 1500, lin([(0, '#E4C9D6'), (.5, '#F6E6E4'), (1, '#FBE4D0')])) + soft(540, 760, 620, 620, '#FFFDF0', .8)
    for i in range(12): o += P(f'M{i * 90} 0h90v118q-45 66 -90 0Z', '#B0486C' if i % 2 else '#FFFBF4') + P(f'M{i * 90} 96h90v22q-45 66 -90 0Z', '#7E4A72', .1)
    o += R(0, 0, 1080, 18, lin([(0, '#FCE9BE'), (1, '#C99A55')]))
    # she says what she would like, and wears it home
    o += person('linnea-idle-1', 170, 560, 290) + P('M262 330L236 372L300 350Z', '#FFFDFB') + plate(330, 290, 78) + icon('marks/cool', 330, 290, 100)
    o += arrow('M290 470H420', 430, 470, 0) + light(550, 440, 200, rnd) + person('linnea-cheer-3', 550, 560, 290) + plate(672, 330, 56, '#E8C06A') + icon('marks/complete', 672, 330, 74)
    o += arrow('M690 470H770', 780, 470, 0) + plate(900, 460, 118) + icon('items/coin', 900, 460, 150).replace('items-coin', 'coin-1')
    # nobody there: a letter fetches somebody
    o += plate(190, 830, 118) + icon('items/letter', 190, 830, 160) + arrow('M330 830Q450 740 560 820', 568, 828, 44)
    for i, who in enumerate(('imani-walk-3', 'marisol-walk-3')): o += person(who, 660 + i * 210, 960, 270)
    # the window stays awake
    o += R(96, 1096, 430, 340, '#7E4A72', 26, .2) + R(86, 1084, 430, 340, lin([(0, '#E8C98E'), (1, '#A87A6A')]), 26) + R(108, 1106, 386, 296, lin([(0, '#5E4A86'), (1, '#C9A0B8')]), 14)
    o += soft(300, 1270, 190, 170, '#FFE9A8', .9) + form(300, 1398, 250, dress=CLOTHS[2][1]) + P('M424 1140a44 44 0 1 0 40 66a36 36 0 1 1 -40 -66Z', '#FFF6D6')
    return o + arrow('M560 1260H730', 740, 1260, 0) + plate(880, 1260, 118) + icon('items/coin', 880, 1260, 150)

def vote():
    """Dress for the topic and be hung up; everybody gives stars, and the stars become roses."""
    rnd = random.Random(22)
    o = R(0, 0, 1080, 1500, lin([(0, '#D9CBE4'), (.55, '#F3E4E6'), (1, '#FBE6D6')])) + soft(540, 330, 480, 420, '#FFF6DC', .95)
    o += R(0, 70, 1080, 14, lin([(0, '#FCE9BE'), (1, '#C99A55')]), 7)
    star = lambda x, y, r: P('M' + 'L'.join(f'{n(x + math.sin(i * math.pi / 5) * (r if i % 2 == 0 else r * .46))} {n(y - math.cos(i * math.pi / 5) * (r if i % 2 == 0 else r * .46))}' for i in range(10)) + 'Z', lin([(0, '#FFE9A8'), (1, '#E8A94E')]), None, '#FFFDF6', r * .12)
    for x, y, w, who, stars in ((200, 250, 250, 'marisol-idle-1', 2), (540, 190, 330, 'odette-cheer-3', 5), (880, 250, 250, 'imani-idle-1', 3)):
        h = w * 1.3
        o += S(f'M{x} 78L{x - w * .3} {y}M{x} 78L{x + w * .3} {y}', '#9E6A7A', 3) + R(x - w / 2 + 7, y + 12, w, h, '#7E4A72', 14, .2) + R(x - w / 2, y, w, h, lin([(0, '#FCE9BE'), (1, '#B98548')]), 14)
        o += R(x - w / 2 + 18, y + 18, w - 36, h - 36, lin([(0, '#CFE3E4'), (1, '#F6DCD2')]), 6) + icon(f'../small/{who}', x, y + h * .5, w * .74)
        o += ''.join(star(x + (i - (stars - 1) / 2) * 52, y + h + 44, 25) for i in range(stars))
    # everybody has something to say
    for i, who in enumerate(('linnea-cheer-3', 'cat-idle-1', 'marisol-cheer-3', 'imani-cheer-3')):
        x, tall = 170 + i * 247, 150 if 'cat' in who else 250
        o += person(who, x, 1050, tall) + S(f'M{x} {1040 - tall}Q{(x + 540) / 2} 760 {540 + (x - 540) * .3} 712', '#C9A06A', 5, .8, ex=' stroke-dasharray="14 12"') + star(x, 1024 - tall, 30)
    # a letter after the last day
    o += arrow('M540 1090V1140', 540, 1150, 90) + light(540, 1310, 230, rnd, 9) + icon('items/letter', 540, 1330, 330)
    return o + ''.join(icon('items/match-rose', 540 + x, 1230 + y, w) for x, y, w in ((-120, 10, 110), (0, -30, 140), (120, 10, 110)))

TIPS = {'tip-pairs': pairs, 'tip-tower': tower, 'tip-heroines': heroines, 'tip-suits': suits, 'tip-clothes': clothes, 'tip-ribbon': ribbon, 'tip-dolls': dolls, 'tip-shop': shop, 'tip-vote': vote}
for name, draw in TIPS.items():
    if len(sys.argv) < 2 or name in sys.argv[1:]: posters.save(name, 1080, 1500, draw())
