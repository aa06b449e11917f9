"""Pictures that explain something without a word: the help shows them on the whole screen."""
import os, sys
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, os.path.join(HERE, '..', '..', 'scenes', 'tools'))
from kit import *
from town import *
from things import *

PAIRS = (('graceful', 'lively'), ('sweet', 'cool'), ('classic', 'modern'), ('breezy', 'cosy'), ('simple', 'splendid'))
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

def pairs():
    """Each line has an end that it can't be at together with the other: what a piece gains of one, it lacks of the other."""
    rnd = random.Random(5)
    o = R(0, 0, 1080, 1500, lin([(0, '#BFD9E8'), (.55, '#F3E6E6'), (1, '#FDE9D6')])) + soft(250, 190, 420, 340, '#FFF6DC', .8)
    o += cloud(880, 250, 460, 130, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .8) + cloud(170, 560, 380, 90, rnd, '#FFFFFF', '#F6E9EE', '#D6DCEA', .6) + cloud(900, 1010, 420, 100, rnd, '#FFFFFF', '#F9EBE6', '#E6D6DE', .6)
    o += air(row(-60, 1140, 1530, 60, DAY, rnd, 2, 1.0, 1.5), '#F6E0DA', .35)
    for x in (92, 988): o += R(x - 9, 90, 18, 1420, lin([(0, '#D9B48E'), (1, '#A87A6A')], 0, 0, 1, 0), 9) + C(x, 84, 17, '#E8C98E')
    for i, ((left, right), (warm, cold)) in enumerate(zip(PAIRS, CLOTHS)):
        y = 150 + i * 262
        sag = lambda x: y + 44 * (1 - ((x - 540) / 448) ** 2)
        o += S(f'M92 {y}Q540 {y + 88} 988 {y}', '#FFFFFF', 7, .7) + S(f'M92 {y}Q540 {y + 88} 988 {y}', '#9E6A7A', 3)
        for x, c, s in ((362, warm, 176), (718, cold, 176)): o += frock(x, sag(x) - 4, s, c)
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
    o += plate(780, 1130) + frock(780, 1034, 190, ('#FFDCE4', '#F08FA8', '#A8476A'))
    o += plate(300, 720) + ''.join(icon(f'items/match-{k}', 300 + dx, 720 + dy, 92) for k, dx, dy in (('rose', -74, 30), ('rose', 0, 30), ('rose', 74, 30), ('button', -38, -52), ('bow', 38, -52)))
    o += plate(780, 310) + icon('tower/gift-box', 780, 316, 210) + icon('tower/gift-lid', 780, 316, 210)
    return o

TIPS = {'tip-pairs': pairs, 'tip-tower': tower}
for name, draw in TIPS.items():
    with open(os.path.join(HERE, '..', name + '.svg'), 'w') as f: f.write(doc(draw(), vb=(1080, 1500)))
