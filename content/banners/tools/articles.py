"""What stands above the articles of the town's paper: articles.py [name ...]. The columns that come in every issue share a picture.
It takes the room that the text leaves, from 908 x 370 to 908 x 600. So what matters stands in the middle, and above it there is only sky or wall."""
import sys
from posters import *
import posters
from coast import ladder
from home import cloud
AW, AH, TOP = 908, 372, -143
SEEN = 64, 780              # from where on, and how much of the width
posters.FRAME[:] = AW, AH

def ground(colour): return R(0, TOP, AW, AH - TOP, colour)

def slip(x, y, w, h, rot=0, lines=3, pin='#C4607E'):
    """A small advertisement. What it says is on another page."""
    o = R(4, 6, w, h, INK, 4, .18) + R(0, 0, w, h, lin([(0, '#FFFDF8'), (1, '#F6EADF')]), 4)
    o += ''.join(R(14, 26 + i * 15, (w - 28) * (.6 if i == lines - 1 else 1), 5, '#B79CA8', 2, .7) for i in range(lines))
    return at(o + C(w / 2, 6, 7, pin) + C(w / 2 - 2, 4, 2.4, '#FFFFFF', .8), x, y, rot=rot)

def sink():
    """The champion of the arena gives an interview. He holds the torch, and the pencil in the other hand."""
    o = ground(lin([(0, '#5E7F8C'), (1, '#3E5A6E')])) + ''.join(R(x * 76 + (y % 2) * 38 - 40, y * 40 - 10, 72, 36, '#8FB3BC', 5, .16) for x in range(14) for y in range(-4, 10))
    o += P('M206 -64H724V-34H700V40Q700 74 660 74H270Q230 74 230 40V-34H206Z', lin([(0, '#FFFFFF'), (1, '#D3DCE6')])) + S('M464 74V130Q464 168 426 168T388 206V400', '#8C97AE', 30) + S('M458 74V130Q458 162 424 162T382 206V400', '#DDE4EE', 9, .8)
    o += P('M300 250L940 60V360Z', lin([(0, '#FFF3C8', .75), (1, '#FFF3C8', 0)], 0, 0, 1, 0)) + soft(640, 220, 230, 190, '#FFF0C0', .7)
    o += neighbour('dot-farthingale', 'calm', 640, 196, .62, 5) + neighbour('lucian-vane', 'surprised', 216, 204, .62, -3)
    o += at(R(-58, -13, 80, 26, lin([(0, '#F0CF8E'), (1, '#B98D4C')]), 6) + P('M22 -13L44 -24V24L22 13Z', '#8E5A5E') + E(44, 0, 7, 24, '#FFFDF0'), 300, 262, rot=-14)
    for x, y, r in ((470, 300, 7), (472, 342, 9)): o += P(f'M{x} {y - r * 2}Q{x + r * 1.3} {y} {x} {y + r}Q{x - r * 1.3} {y} {x} {y - r * 2}Z', '#BFE0EE')
    return o

def bridge():
    """A paper sinks. Somebody has the time of it to the second."""
    rnd = random.Random(8)
    o = ground(lin([(0, '#A9C4E4'), (.5, '#F0E3E6'), (1, '#FBE3CF')])) + soft(300, 70, 360, 200, '#FFF6DC', .9) + cloud(200, 70, 240, 54, rnd, '#FFFFFF', '#F3EDF0', '#CFDBE6', .9)
    o += P('M-10 216C200 196 460 210 920 204V382H-10Z', lin([(0, '#8FC0D0'), (1, '#4F86A8')])) + ''.join(S(f'M{x} {y}q18 -9 36 0t36 0', '#FFFFFF', 4, .55) for x, y in ((40, 256), (210, 300), (60, 336), (380, 340), (470, 262)))
    o += P('M560 70H920V130H560ZM560 130Q600 320 640 382H560Z', lin([(0, '#E3C6B8'), (1, '#B98A86')])) + R(540, 56, 400, 18, '#F6E0D2', 5) + ''.join(R(560 + i * 46, 20, 12, 38, '#F0D2C2', 3) for i in range(8)) + R(540, 10, 400, 14, '#FBEDE2', 5)
    o += neighbour('anselm-pike', 'cross', 746, 150, .58)
    o += at(P('M-96 16L-40 -44L6 -18L62 -50L104 10L58 44H-56Z', lin([(0, '#FFFDF8'), (1, '#DCCFD2')])) + S('M-40 -44L-14 40M6 -18L14 42M62 -50L48 40', '#B79CA8', 3, .7) + ''.join(R(-66 + i * 34, 6 + i % 2 * 6, 26, 4, '#8A6A7E', 2, .7) for i in range(4)), 270, 256, 1.3, rot=-7)
    o += P('M110 300Q270 274 440 300V322Q270 296 110 322Z', '#6FA6C0', .75) + C(430, 66, 34, '#FFFDF8') + C(430, 66, 34, 'none', None, '#B98D4C', 7) + S('M430 66V44M430 66L444 74', '#7E2346', 5) + R(423, 18, 14, 16, '#B98D4C', 3)
    return o

def sewing():
    """Odette's column: something small that can be made before supper."""
    o = ground(lin([(0, '#F9E9E4'), (1, '#F3D3CF')])) + ''.join(R(i * 60, TOP, 30, AH - TOP, '#FFFFFF', op=.35) for i in range(16)) + soft(330, 110, 320, 200, '#FFFBEA', .9)
    o += R(0, 304, AW, 80, lin([(0, '#D9A06C'), (1, '#9C6847')])) + R(0, 298, AW, 9, '#F0D2A4', 3)
    o += heroine('top/bow-blouse belt/tailors-apron', 'odette-smile', 300, 172, .6)
    o += sewing_machine(600, 300, 210) + put(icon('thread'), 742, 190, .46) + put(icon('buttons'), 40, 196, .44) + put(icon('boost-scissors'), 800, 214, .4, 12)
    o += S('M300 300C360 250 430 330 500 280S560 250 596 268', '#C4375F', 5) + put(icon('cotton'), 96, 226, .36)
    return o

def wrong():
    """The corrections. The geese have brought theirs."""
    o = ground(lin([(0, '#E6DDF0'), (1, '#F9E3DC')])) + soft(470, 90, 420, 200, '#FFFBEA', .9)
    o += at(R(-190, -120, 380, 300, INK, 8, .14, ) + R(-198, -130, 380, 300, '#FFFDF8', 8) + ''.join(R(-166, -96 + i * 34, 320 if i % 3 else 210, 9, '#B79CA8', 4, .55) for i in range(8)) + S('M-176 -60Q-20 -76 164 -54M-170 12Q0 -4 120 16', '#C4375F', 8, .9) + C(70, 84, 46, 'none', None, '#C4375F', 7), 470, 190, rot=-4)
    o += at(R(-150, -13, 210, 26, lin([(0, '#E0708A'), (1, '#A8304F')]), 4) + P('M60 -13L104 0L60 13Z', '#F3D9B8') + P('M92 -4L104 0L92 4Z', '#7E2346') + R(-172, -13, 22, 26, '#E9B7C3', 5), 700, 96, 1.15, rot=140)
    for x, s, f, c in ((96, 150, 1, '#C4607E'), (214, 124, 1, None), (818, 154, -1, '#5F9C93')): o += goose(x, 336, s, f, scarf=c)
    return o + put(icon('food-soup'), 640, 250, .42)

def coats():
    """The horoscope. It is for coats, since people wouldn't believe theirs."""
    rnd = random.Random(15)
    o = ground(lin([(0, '#1F2450'), (.6, '#4F447C'), (1, '#A5739A')])) + stars(rnd, 130, 330, x0=0, x1=AW, y0=TOP + 8) + soft(452, 60, 360, 170, '#C9A3D8', .45)
    dots = [(70, 70), (150, 40), (226, 92), (330, 56), (452, 96), (560, 40), (680, 84), (770, 44), (846, 90)]
    o += S('M' + 'L'.join(f'{x} {y}' for x, y in dots), '#F3DDAE', 3, .6, ex=' stroke-dasharray="4 10"') + ''.join(C(x, y, 6, '#FFF6DC') + soft(x, y, 22, 22, '#FFE9B0', .8) for x, y in dots)
    # the fourth has been borrowed
    for items, x, rot in ((('coat/camel',), 150, -4), (('coat/first-snow',), 350, 3), (('coat/hunt-jacket',), 570, -3), ((), 762, 4)): o += hung(items, x, 176, .42, rot)
    return o + S('M-10 128H920', '#F0D2A4', 8)

def notices():
    """Small advertisements. Two of them have found each other."""
    o = ground(lin([(0, '#D9A98A'), (1, '#B97E6A')])) + ''.join(C((i * 97) % AW, TOP + (i * 61) % (AH - TOP), 3 + i % 4, '#8E5A50', .28) for i in range(200)) + R(0, TOP, AW, 14, '#F0D2A4') + R(0, AH - 14, AW, 14, '#8A5A4C')
    for i, (x, y, w, h, r) in enumerate(((40, 44, 150, 110, -5), (216, 60, 132, 92, 4), (52, 196, 140, 126, 3), (226, 188, 160, 112, -4), (560, 40, 150, 100, 3), (736, 62, 132, 124, -6), (700, 222, 160, 106, 5), (90, -100, 140, 104, 4), (282, -92, 120, 96, -6), (566, -104, 136, 100, -3), (716, -88, 110, 112, 5))): o += slip(x, y, w, h, r, 3 + i % 3, ('#C4607E', '#5F9C93', '#E0B04E')[i % 3])
    o += ladder(430, 380, 500, 20, 54, 9) + put(little('cat-idle-1'), 494 - 200 * .5, 92 - 452 * .5, .5)
    return o + put(icon('key'), 596, 196, .5, 14) + S('M318 232C380 250 420 150 560 92', '#C4375F', 4, ex=' stroke-dasharray="12 9"')

def tea():
    """Two people are very polite. One of them notices."""
    rnd = random.Random(3)
    o = place('teahouse-garden', ('far', 'middle'), .56, 454, 170) + soft(454, 120, 380, 200, '#FFF6DC', .55)
    o += neighbour('kinuko-hara', 'smile', 262, 182, .62, -2) + neighbour('lucian-vane', 'joy', 650, 178, .6, 3)
    o += P('M-10 382C40 300 240 288 454 288S860 300 918 382Z', lin([(0, '#FFFFFF'), (1, '#F3DEDC')])) + teapot(452, 300, 120) + cup(330, 326, 56) + cup(588, 326, 56)
    return o + petals(rnd, 14, 20, 20, 890, 270, s=13)

def words():
    """She returns a newspaper: every word in it had been used before."""
    rnd = random.Random(4)
    o = ground(lin([(0, '#F3E6F0'), (1, '#F9DCD6')])) + soft(430, 110, 420, 220, '#FFFBEA', .9)
    o += neighbour('septima-holt', 'cross', 300, 180, .6)
    o += at(P('M-130 -96H130V110H-130Z', INK, .14, ex=' transform="translate(8 10)"') + P('M-130 -96H130V110H-130Z', lin([(0, '#FFFDF8'), (1, '#EBDDD8')])) + R(-112, -80, 224, 26, '#7E2346', 3) + ''.join(R(-112 + (i % 2) * 116, -40 + i // 2 * 20, 104, 6, '#B79CA8', 3, .6) for i in range(12)), 560, 210, 1.15, rot=10)
    # what falls out of it: strokes, since a picture holds no letters
    for i in range(40):
        x, y = rnd.uniform(500, 880), rnd.uniform(40, 350)
        o += at(S(rnd.choice(('M-8 8L0 -10L8 8', 'M-7 -9V9M-7 0Q8 -10 7 8', 'M7 -6Q-8 -12 -7 0T7 8', 'M-7 -9H7L-7 9H7')), ('#7E2346', '#8A6A7E', '#5F9C93')[i % 3], 4, .8), x, y, rnd.uniform(.7, 1.5), rot=rnd.uniform(-50, 50))
    return o + put(icon('feather'), 740, 236, .44, -18)

def quorum():
    """She has never spoken to the press. It has come with a longer microphone."""
    o = ground(lin([(0, '#7E2346'), (1, '#4E1A3C')])) + ''.join(R(i * 64, TOP, 32, AH - TOP, '#FFFFFF', op=.05) for i in range(15)) + soft(330, 150, 330, 240, '#F6C9B0', .6)
    o += E(330, 330, 250, 44, '#3A0E2E', .5) + E(330, 318, 230, 40, '#C4486C') + E(330, 308, 230, 40, '#E0708A')
    o += held(cast('quorum', 'calm'), *CHIN['quorum'], 330, 176, .62) + neighbour('lucian-vane', 'smile', 716, 186, .62, -4)
    o += at(R(-130, -6, 190, 12, '#8E8CB0', 4) + C(74, 0, 26, rad([(0, '#DDE4EE'), (1, '#5E6488')])) + S('M58 -8H90M54 0H94M58 8H90', '#3A3A5E', 2.4, .6), 560, 250, 1, rot=188)
    return o

def chimneys():
    """The smoke of one bank hams the other."""
    rnd = random.Random(6)
    o = ground(lin([(0, '#8E8CC6'), (.55, '#F0B8B4'), (1, '#FFDDB4')])) + soft(454, 250, 460, 170, '#FFF0CC', .8)
    for x, w, h, c, roof in ((-20, 130, 150, '#F6DCD6', '#C4607E'), (100, 110, 190, '#FBEFE2', '#5F9C93'), (700, 120, 180, '#F3DDCB', '#9A7AB0'), (806, 130, 150, '#F6DCD6', '#C4607E')):
        y = AH - h
        o += R(x + w * .64, y - 74, 22, 60, '#A8685E') + R(x, y, w, h, c) + P(f'M{x - 12} {y + 4}L{x + w / 2} {y - 56}L{x + w + 12} {y + 4}Z', roof) + ''.join(R(x + w * k, y + 36, 22, 32, '#FFE3A0', 4) for k in (.2, .6))
    o += S('M196 92C270 40 350 96 440 56S620 70 716 60', '#FFFFFF', 30, .55) + S('M196 92C270 40 350 96 440 56S620 70 716 60', '#FFFFFF', 14, .6) + P('M214 300H700V382H214Z', '#7FAFC6') + ''.join(S(f'M{x} {y}q18 -9 36 0t36 0', '#FFFFFF', 4, .6) for x, y in ((250, 326), (420, 346), (560, 322)))
    for x in (742, 786, 830): o += S(f'M{x} 96v26', '#8E5A50', 3) + P(f'M{x} 118C{x + 22} 122 {x + 20} 160 {x} 172C{x - 20} 160 {x - 22} 122 {x} 118Z', lin([(0, '#E59B8E'), (1, '#A8485A')]))
    return o + S('M716 96H860', '#8A5A3C', 6) + goose(452, 336, 90, 1, swim=True, scarf='#C4607E')

def minutes():
    """Five minutes with the clock. It is standing on four of them."""
    o = place('tower-works', ('far', 'middle'), .6, 454, 190) + soft(600, 140, 340, 220, '#FFE9B0', .6)
    o += neighbour('lucian-vane', 'surprised', 250, 190, .6, -3) + heroine('top/clockwork-shirt trousers/tower-pockets', 'imani-joy', 640, 178, .6, 3)
    return o + put(icon('wheel-tooth'), 440, 224, .5, 12) + put(icon('key'), 780, 240, .42, -20)

def ices():
    """Too warm to be cross. One takes an ice between two."""
    rnd = random.Random(12)
    o = ground(lin([(0, '#8FCBDE'), (.6, '#FBEBCB'), (1, '#F9D3B4')])) + C(454, 70, 54, '#FFF6D0') + soft(454, 70, 220, 180, '#FFF0B8', .9)
    o += P('M-10 290C200 276 600 280 918 288V382H-10Z', lin([(0, '#E9D0B8'), (1, '#C9A08E')]))
    o += neighbour('anselm-pike', 'cross', 250, 184, .58, -3) + neighbour('perpetua-lisle', 'joy', 660, 196, .54, 3) + put(icon('food-parfait'), 392, 190, .6)
    o += ''.join(P(f'M{x} {TOP - 6}h56v66q-28 24 -56 0Z', '#C4486C' if i % 2 else '#FFFDFB') for i, x in enumerate(range(0, 910, 56)))
    return o + petals(rnd, 8, 20, 60, 890, 260, s=12)

if __name__ == '__main__':
    for f in (sink, bridge, tea, words, quorum, chimneys, minutes, ices, sewing, wrong, coats, notices):
        if len(sys.argv) < 2 or f.__name__ in sys.argv[1:]: save('magazine/' + f.__name__, SEEN[1], AH - TOP, at(f(), -SEEN[0], -TOP))
