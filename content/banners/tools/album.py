"""What lies in the album, to be taken in one's hand, and its reading mark: album.py [stories asides ...]. 480 x 420, the ground is clear."""
import sys
from parts import *
from town import *
from coast import g3, stitch, lighthouse
from flat import button, thimble, bow, pin
from feasts import paper_lantern
W_, H_ = 480, 420
DARK = '#3A1430'

def shade(x, y, w, h, rot=0): return at(soft(0, 0, w * .54, h * .58, DARK, .42), x, y, rot=rot)
def book(w, h, c, thick=22):
    """A bound book from above; its spine is on the left, its pages show below and on the right."""
    o = R(-w / 2 + 8, -h / 2 + 12, w - 2, h + thick - 6, mix(c, DARK, .5), 12)
    o += R(-w / 2 + 14, -h / 2 + 10, w - 18, h + thick - 16, lin([(0, '#FFFDF6'), (1, '#E3CDB8')]), 6) + S(''.join(f'M{n(-w / 2 + 26)} {n(h / 2 + k)}H{n(w / 2 - 10)}' for k in range(3, thick - 8, 4)), '#C9A994', 1.4, .7)
    o += R(-w / 2, -h / 2, w, h, lin([(0, mix(c, '#FFFFFF', .26)), (.4, c), (1, mix(c, DARK, .3))], 0, 0, 1, 1), 14)
    o += R(-w / 2, -h / 2, 40, h, lin([(0, mix(c, DARK, .34)), (.5, mix(c, '#FFFFFF', .16)), (1, mix(c, DARK, .34))], 0, 0, 1, 0), 12)
    o += stitch(f'M{n(-w / 2 + 56)} {n(-h / 2 + 14)}H{n(w / 2 - 14)}V{n(h / 2 - 14)}H{n(-w / 2 + 56)}Z', '#FFF3DC', 3, .75)
    return o
def corners(w, h):
    c = P('M0 0H46L0 46Z', BRASSG()) + S('M6 32L32 6', '#FFF6DC', 2.4, .8)
    return at(c, w / 2, -h / 2, -1, 1) + at(c, w / 2, h / 2, -1, -1)
def ribbon_end(x, y, l, c='#F0CF8E', w=26): return P(f'M{x} {y}h{w}v{l}l{-w / 2} -14l{-w / 2} 14z', lin([(0, mix(c, DARK, .25)), (.3, c), (1, mix(c, '#FFFFFF', .3))]))

def stories():
    """The campaign: five dresses on the line, stamped into the cloth."""
    o = shade(250, 232, 400, 330) + ribbon_end(300, 352, 60)
    b = book(370, 312, '#A53360') + corners(370, 312)
    b += S('M-112 -70Q30 -34 168 -72', '#FFE9B8', 4)
    for x, y, c, s in ((-86, -62, '#F9D9D8', 1), (-32, -53, '#BFE0D4', 1.06), (24, -50, '#FFE7A8', 1.14), (80, -54, '#C9D6F0', 1.06), (134, -64, '#F3C4A8', 1)):
        d = 'M-9 0L-13 22L-26 74Q0 86 26 74L13 22L9 0Q0 9 -9 0Z'
        b += at(P(d, DARK, .3, ex=' transform="translate(3 5)"') + P(d, lin([(0, '#FFFFFF'), (.35, c), (1, mix(c, DARK, .2))])) + S('M-13 24Q0 30 13 24M-20 60Q0 70 20 60', '#FFFFFF', 2.4, .8) + R(-11, -9, 5, 16, '#F0CF8E', 2) + R(6, -9, 5, 16, '#F0CF8E', 2), x, y, s)
    b += S('M-70 78Q-20 56 30 78T130 78M-40 100Q0 84 40 100T110 100', '#FFE9B8', 4, .85)
    return o + at(b, 240, 196, rot=-4)

def asides():
    """Two thimbles and a taut thread, on a notebook that fits a pocket."""
    o = shade(246, 234, 320, 330)
    b = book(276, 316, '#3F8478', 18)
    b += at(thimble(), -40, -66, 1.25, rot=-14) + at(thimble(), 84, 54, 1.25, rot=12) + S('M-28 -112C20 -150 120 -90 60 -40S20 10 76 8', '#FFE9B8', 4)
    b += R(96, -158, 18, 334, lin([(0, '#F5B9C4'), (.5, '#D9708E'), (1, '#A8446A')], 0, 0, 1, 0), 2) + at(button('#F0CF8E'), 105, -6, .62)
    o += at(book(270, 306, '#C98A5E', 18), 262, 214, rot=9)
    return o + at(b, 232, 200, rot=-5)

def ticket(w, h, c):
    d = f'M{-w / 2} {-h / 2}H{w / 2}V-14A14 14 0 0 0 {w / 2} 14V{h / 2}H{-w / 2}V14A14 14 0 0 0 {-w / 2} -14Z'
    return P(d, DARK, .24, ex=' transform="translate(4 8)"') + P(d, lin([(0, mix(c, '#FFFFFF', .5)), (1, c)], 0, 0, 1, 1)) + stitch(f'M{w / 2 - 62} {-h / 2 + 8}V{h / 2 - 8}', mix(c, DARK, .4), 3, .7) + R(-w / 2 + 26, -h / 2 + 18, w - 112, h - 36, 'none', 6, .6, mix(c, DARK, .3), 3)
def events():
    """What is left of a feast: tickets on a string, and a lantern that has gone home."""
    o = shade(240, 262, 400, 260)
    o += at(ticket(330, 138, '#A9CBBE') + at(bow('#C4607E'), -52, 0, .6), 232, 136, rot=-13)
    o += at(ticket(330, 138, '#F0C3A8') + P('M-96 34C-86 -20 -60 -34 -40 -34S6 -20 16 34Z', '#B5603E', .55) + S('M-40 -34V-44', '#B5603E', 4, .55), 252, 218, rot=7)
    o += at(ticket(330, 138, '#F6DFA2') + at(button('#C4607E'), -52, 0, .74), 226, 290, rot=-5)
    o += S('M150 60C120 170 190 280 150 372M150 60C176 170 124 280 164 372', '#C4607E', 7) + at(bow('#D9708E'), 152, 214, .9, rot=8)
    return o + at(paper_lantern(0, 0, 54, '#F0955E'), 376, 160, rot=12)

def trunk():
    o = shade(240, 330, 420, 170)
    for part in ('body', 'lid', 'straps', 'lock'): o += put(inner(os.path.join(OUT, 'draw', f'trunk-{part}.svg')), -14, -96, .508)
    return o

def frame(w, h, c='#D9AC6C'):
    d = f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2}H{-w / 2}ZM{-w / 2 + 26} {-h / 2 + 26}V{h / 2 - 26}H{w / 2 - 26}V{-h / 2 + 26}Z'
    return P(d, lin([(0, '#FFF3CC'), (.4, c), (1, '#8A5A48')], 0, 0, 1, 1), ex=' fill-rule="evenodd"') + R(-w / 2 + 12, -h / 2 + 12, w - 24, h - 24, 'none', 2, .7, '#FFF6DC', 3)
def pictures():
    """A cat who sat still, and two prints that slipped out from behind her."""
    o = shade(244, 236, 390, 330)
    def print_(a, b, extra=''): return R(-98, -116, 204, 244, DARK, 4, .22) + R(-102, -124, 204, 244, '#FFFDF8', 4) + R(-88, -110, 176, 176, lin([(0, a), (1, b)]), 2) + extra
    o += at(print_('#8FB9D9', '#F9DCC4', C(30, -50, 24, '#FFF6D6') + P('M-88 66V24Q-40 -6 0 24T88 14V66Z', '#7FA892')), 118, 206, rot=-15)
    o += at(print_('#F3B6B4', '#FBE6C6', P('M-88 66V30Q-20 46 88 10V66Z', '#C4607E', .7) + at(bow('#A53360'), 0, -30, .8)), 362, 206, rot=14)
    o += at(R(-112, -146, 236, 300, DARK, 6, .3) + R(-100, -132, 200, 264, lin([(0, '#F6CBD0'), (1, '#B9587E')]), 2), 240, 204, rot=-2)
    o += put(little('cat-idle-1'), 116, 30, CAT) + at(frame(232, 296), 240, 204, rot=-2)
    return o + at(bow('#C4607E'), 240, 62, .9)

def card(sky, sea, more=''):
    return R(-148, -96, 304, 206, DARK, 8, .24) + R(-152, -102, 304, 204, '#FFFDF8', 8) + clip('M-138 -88H138V88H-138Z', R(-140, -90, 280, 180, lin([(0, sky), (.6, '#FBE3D0'), (1, '#FBEBD6')])) + more + R(-140, 34, 280, 60, lin([(0, sea), (1, mix(sea, DARK, .3))])) + S('M-120 52q16 -8 32 0t32 0M0 66q16 -8 32 0t32 0M50 50q14 -7 28 0', '#FFFFFF', 3, .8))
def postcards():
    """They got home first."""
    r = random.Random(3)
    o = shade(240, 236, 420, 290)
    o += at(card('#F0A6B4', '#7E6AB0', C(-40, 0, 40, '#FFF3CC')), 206, 126, rot=-13)
    o += at(card('#A9CFDF', '#4F97A8', C(70, -40, 20, '#FFFBE6')), 276, 204, rot=10)
    o += at(card('#8FC6D6', '#3F7FA0', soft(-70, -30, 90, 70, '#FFFBE6', .9) + at(lighthouse(r, True), 60, 52, .36)), 226, 284, rot=-5)
    o += at(R(-30, -36, 60, 72, '#FFFDF8', 2) + R(-24, -30, 48, 60, '#D9708E', 2) + at(button('#FFF3DC'), 0, 0, .42), 338, 214, rot=-5) + S('M270 196q16 -12 32 0t32 0M272 212q16 -12 32 0t32 0M274 228q16 -12 32 0t32 0', DARK, 3.4, .4)
    return o

def town():
    """The road up the hill, folded as nobody ever folds it again."""
    o = shade(244, 236, 420, 310); m = ''
    cols = ('#CFE3C6', '#B9D6BA', '#D6E6C6', '#BCD8BE')
    for i in range(4):
        x, up = -196 + i * 98, (-16, 10)[i % 2]; a, b = up, (-16, 10)[(i + 1) % 2]
        d = f'M{x} {-132 + a}L{x + 98} {-132 + b}V{132 + b}L{x} {132 + a}Z'
        m += P(d, lin([(0, mix(cols[i], '#FFFFFF', .4)), (1, mix(cols[i], DARK, .06 + .08 * (i % 2)))], 0, 0, 1, 0), None, '#FFFDF8', 5)
    m += P('M-196 40C-120 20 -90 96 -10 84S110 60 196 96V142L98 122L0 116L-98 142L-196 116Z', '#8FC3D0') + S('M-160 40q14 -8 28 0', '#FFFFFF', 3)
    way = 'M-150 96C-60 110 -130 20 -30 16S60 40 84 -10S0 -60 40 -88S130 -80 150 -104'
    m += S(way, '#D9A98A', 22) + S(way, '#FFF3E0', 16) + stitch(way, '#D9708E', 4, 1)
    for x, y, c in ((-120, -44, '#D9708E'), (-84, -80, '#8E9AC6'), (-26, -56, '#E0A45E'), (110, 26, '#D9708E'), (152, -20, '#8E9AC6'), (18, 50, '#E0A45E')):
        m += at(R(-16, -14, 32, 26, '#FFF9EE', 2) + P('M-22 -12L0 -36L22 -12Z', g3(c)) + R(-5, -2, 10, 14, '#A8686A', 2), x, y, 1.15)
    m += at(button('#C4375F'), 150, -104, .5) + at(pin(), -158, -112, .8, rot=30)
    return o + at(m, 240, 204, rot=-5)

def paper():
    """The town's paper, read more than once."""
    o = shade(244, 236, 360, 330)
    o += at(R(-132, -160, 280, 330, DARK, 4, .24) + R(-140, -168, 280, 330, '#EADFD6', 4), 250, 204, rot=8)
    p = R(-140, -168, 280, 336, lin([(0, '#FFFDF6'), (1, '#EFE2D6')], 0, 0, 1, 1), 4) + R(-118, -146, 236, 40, '#3A2633', 3) + S('M-104 -126H104', '#FFF3DC', 7, None, ex=' stroke-dasharray="26 9"') + R(-118, -92, 236, 124, lin([(0, '#F3B6B4'), (1, '#C4607E')]), 3)
    p += at(goose_(), 0, 18, .92) + S(''.join(f'M-118 {y}H-10M12 {y}H{118 - (y % 3) * 16}' for y in range(54, 150, 14)), '#A08B96', 5, .6) + S('M-140 2H140', DARK, 3, .1)
    return o + at(p, 232, 200, rot=-6)
def goose_():
    from coast import goose
    return goose(0, 0, 100, 1, None, False, '#3F8478')

def ribbon():
    """It hangs out of whatever was read last."""
    d = 'M4 0H40V124L22 106L4 124Z'
    return P(d, DARK, .25, ex=' transform="translate(2 4)"') + P(d, lin([(0, '#84244E'), (.14, '#D9486E'), (.5, '#C4375F'), (1, '#E9708C')])) + stitch('M10 0V104M34 0V104', '#FFE3E6', 2.4, .85)

THINGS = dict(stories=stories, asides=asides, events=events, trunk=trunk, pictures=pictures, postcards=postcards, town=town, paper=paper)
CAT = .62
if __name__ == '__main__':
    os.makedirs(os.path.join(OUT, 'album'), exist_ok=True)
    for name, draw in THINGS.items():
        if len(sys.argv) < 2 or name in sys.argv[1:]: save('album/' + name, W_, H_, draw())
    if len(sys.argv) < 2 or 'ribbon' in sys.argv[1:]: save('album/ribbon', 44, 128, ribbon())
