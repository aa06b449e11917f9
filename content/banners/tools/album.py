"""What lies in the album, to be taken in one's hand, its reading mark, and the bookcase for all of it: album.py [stories asides ...].
The things are 480 x 420, the ground is clear. The case is 1080 wide: its back as high as the window, and four shelves of 386."""
import sys
from parts import *
from town import *
from coast import g3, stitch, lighthouse
from flat import button, thimble, bow, pin, spool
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

# ------------------------------------------------------------ the bookcase
CASE_W, SHELF_H, POST = 1080, 386, 46
WOOD = ('#E9B99C', '#B9786E', '#6E3A52')
OLD = ('#9A5670', '#A8826E', '#6E7E80', '#7E6690', '#A0685E', '#B08E72', '#66708E')
def grain(rnd, x0, x1, y0, y1, k, col, op):
    """Lines that run along a board, or down it if it stands."""
    o = ''
    for _ in range(k):
        x, y = rnd.uniform(x0, x1), rnd.uniform(y0, y1)
        o += f'M{n(x)} {n(y)}q{n(rnd.uniform(-4, 4))} {n(rnd.uniform(40, 120))} 0 {n(rnd.uniform(120, 300))}' if y1 - y0 > x1 - x0 else f'M{n(x)} {n(y)}q{n(rnd.uniform(40, 110))} {n(rnd.uniform(-3, 3))} {n(rnd.uniform(110, 260))} 0'
    return S(o, col, 2, op)
def case():
    """Its back and both sides. It goes on above and below what one sees."""
    r = random.Random(12)
    o = R(0, 0, CASE_W, 1920, lin([(0, '#8E5664'), (.5, '#7E4860'), (1, '#643656')], 0, 0, .35, 1))
    for i in range(9):
        x = POST + i * 110
        o += R(x, 0, 108, 1920, ('#9E6470', '#7A4460', '#8E5668')[i * 2 % 3], 0, .35) + R(x + 106, 0, 4, 1920, DARK, 0, .3)
    o += grain(r, POST, CASE_W - POST, 0, 1700, 60, '#4E2446', .3)
    for x, side in ((0, 1), (CASE_W - POST, -1)):
        inside = x + POST if side > 0 else x
        o += P(f'M{inside} 0h{side * 60}V1920h{-side * 60}Z', lin([(0, DARK, .5), (1, DARK, 0)], 0 if side > 0 else 1, 0, 1 if side > 0 else 0, 0))
        o += R(x, 0, POST, 1920, lin([(0, WOOD[0]), (.35, WOOD[1]), (1, mix(WOOD[1], WOOD[2], .6))], 0, 0, 1, 0)) + R(x + 12, 0, POST - 24, 1920, lin([(0, WOOD[2]), (.4, WOOD[1]), (1, WOOD[0])], 0, 0, 1, 0), 0, .55)
        o += stitch(f'M{x + POST / 2} 0V1920', '#FFE3B8', 3, .75)
    return o
def board():
    """What things stand on: its top, its edge, and the lace that lies on it."""
    top, edge = SHELF_H - 58, SHELF_H - 34
    r = random.Random(5)
    o = P(f'M{POST} {top}H{CASE_W - POST}L{CASE_W - 8} {edge}H8Z', lin([(0, WOOD[2]), (.3, WOOD[1]), (1, WOOD[0])])) + grain(r, 80, 800, top + 8, edge - 3, 12, WOOD[2], .3)
    o += R(0, edge, CASE_W, 34, lin([(0, '#F6D0B2'), (.16, '#D99E88'), (1, '#94566A')]), 5) + grain(r, 20, 800, edge + 9, SHELF_H - 5, 12, '#7A4056', .35)
    k = 30
    w = (CASE_W - 2 * POST) / k
    lace = f'M{POST} {edge - 2}H{CASE_W - POST}V{edge + 8}' + f'q{n(-w / 2)} 17 {n(-w)} 0' * k + 'Z'
    return o + P(lace, DARK, .25, ex=' transform="translate(2 4)"') + P(lace, lin([(0, '#FFFDF6'), (1, '#F3DDD3')])) + P(''.join(cd(POST + w * (i + .5), edge + 9, 2.6) for i in range(k)), '#C98A92', .8)
def shelf(number):
    """The space above a board, with what has always stood there. Whatever is new is put before it."""
    r = random.Random(40 + number)
    foot = SHELF_H - 46
    o = R(POST, 0, CASE_W - 2 * POST, 96, lin([(0, DARK, .62), (.3, DARK, .34), (1, DARK, 0)])) + soft(420, 210, 420, 190, '#FFD9B0', .22)
    o += soft(540, foot + 6, 520, 26, DARK, .5)
    old = lambda x, w, h: books(x, foot, w, h, r, OLD)
    if number == 1: o += old(POST + 4, 66, 230) + old(944, 84, 250)
    if number == 2: o += old(POST + 4, 210, 262) + at(R(-17, -226, 34, 226, g3('#8E5A78'), 4) + R(-17, -196, 34, 12, '#E8C98E', 0, .7), 282, foot - 2, rot=-9) + at(hatbox(0, 0, 150, 92, '#B58AA0', '#F3DDD3'), 806, foot) + old(892, 138, 250)
    if number == 3: o += old(POST + 4, 60, 240) + at(spool('#C98A92'), 1000, foot - 44, .9)
    if number == 4: o += old(POST + 4, 150, 240) + at(thimble(), 240, foot - 44, 1.3) + at(teapot(0, 0, 110, '#D9B6B4'), 806, foot) + old(888, 142, 262)
    return o + board()

# ------------------------------------------------------------ whom the town has written down
def quorum():
    """The seat without which no contest counts: a cushion in the window, a bell to begin with, and what is owed to her. 904 x 1140; she sits on it, her feet at y 935."""
    r = random.Random(21)
    velvet, cloth = ('#E38CA2', '#A83A66', '#5E1A48'), ('#F3C4C8', '#C4607E', '#7A2A56')
    o = R(0, 0, 904, 1140, lin([(0, '#8E4468'), (.6, '#A85A78'), (1, '#6E2E58')])) + P(''.join(leaf(x, y, 22, -2.3, .4) + leaf(x, y, 22, -.85, .4) + cd(x, y - 26, 4) for i in range(10) for j in range(12) for x, y in [(20 + i * 96, 60 + j * 92 + (i % 2) * 46)]), '#D98AA0', .4)
    hole = 'M150 900V452A302 302 0 0 1 754 452V900Z'
    view = vista('dusk', r, 640, 100, 804, 100, .8, None, ((30, 17, 0, .5), (78, 27, 1, .36), (150, 42, 1, .2)), 330)
    view += R(100, 786, 704, 130, lin([(0, '#E3A9A8'), (1, '#6E5A92')])) + P(''.join(f'M{n(x)} {n(y)}q{n(w)} -3 {n(2 * w)} 0q{n(-w)} 3 {n(-2 * w)} 0z' for x, y, w in [(r.uniform(140, 740), r.uniform(794, 870), r.uniform(12, 46)) for _ in range(40)]), '#FFE9D0', .55)
    o += P(hole, DARK, .35, ex=' transform="translate(6 12)"') + clip(hole, view + soft(250, 560, 330, 260, '#FFD9B0', .5))
    o += S(hole, '#7A3A5A', 34, cap=None) + S(hole, '#E3B08E', 24, cap=None) + S('M142 900V452A310 310 0 0 1 452 142', '#FFE9C8', 5, .9)
    o += S('M452 150V330M150 620H250M654 620H754', '#E3B08E', 13, cap=None)
    o += drape(-60, 196, 30, 960, velvet, -1, .62, .56, 7, .8) + drape(708, 964, 30, 960, velvet, 1, .62, .56, 7, .8) + pelmet(-20, 924, 40, 92, velvet, 11) + R(-10, 0, 924, 46, lin([(0, '#FFF0CC'), (.5, BRASS), (1, '#8A5A48')]))
    # the sill
    o += P('M-10 946H914V1140H-10Z', lin([(0, '#F6D0B2'), (.12, '#D99E88'), (1, '#8A4A66')])) + P('M30 890H874L914 950H-10Z', lin([(0, '#C98A82'), (1, '#FBDDC0')])) + stitch('M0 972H904', '#FFF0D6', 3, .8)
    o += P('M0 986H904V996' + 'q-18.8 26 -37.6 0' * 24 + 'Z', '#FFF6EC', .9)
    # her cushion
    o += soft(460, 990, 380, 46, DARK, .6)
    o += P('M130 930C110 890 180 874 250 880C380 866 540 866 664 880C734 874 800 890 782 930C800 984 740 1006 664 996C540 1012 380 1012 250 996C176 1006 112 984 130 930Z', lin([(0, cloth[0]), (.4, cloth[1]), (1, cloth[2])], 0, 0, .25, 1))
    o += soft(452, 916, 250, 34, cloth[2], .75) + S('M138 934C240 958 660 958 776 934', '#F0CF8E', 7) + S('M138 934C240 958 660 958 776 934', '#8A5A48', 7, .5, 'butt', ' stroke-dasharray="4 7"') + S('M190 898C260 886 300 886 330 888', '#FFE9E6', 7, .6)
    for x in (134, 780): o += at(tassel(0, 0, 58), x, 934)
    # a bell, and a fish for afterwards
    o += at(soft(0, 4, 60, 12, DARK, .5) + P('M-44 0C-40 -20 -30 -28 -28 -52C-26 -76 26 -76 28 -52C30 -28 40 -20 44 0Z', lin([(0, '#FFF3CC'), (.4, '#E3B45E'), (1, '#8A5638')], 0, 0, 1, 0)) + C(0, -74, 9, BRASS) + R(-48, -4, 96, 10, BRASSG(), 4), 74, 958, .95)
    o += at(soft(0, 8, 92, 14, DARK, .5) + E(0, 0, 78, 17, '#D9B6C0') + E(0, -4, 78, 17, '#FFFDF8') + E(0, -4, 58, 11, '#E9DCE6') + P('M-46 -12C-26 -32 14 -32 32 -14L54 -28L50 -2L32 -12C14 4 -26 4 -46 -12Z', lin([(0, '#DCEAF2'), (.5, '#8FB3CC'), (1, '#5A7AA0')])) + C(-30, -15, 3, DARK), 836, 984, .8)
    return o + R(0, 0, 904, 1140, rad([(0, '#FFE9C0', .25), (.5, '#FFE9C0', 0), (1, DARK, .45)], 330, 380, 900, True))

THINGS = dict(stories=stories, asides=asides, events=events, trunk=trunk, pictures=pictures, postcards=postcards, town=town, paper=paper)
CAT = .62
if __name__ == '__main__':
    os.makedirs(os.path.join(OUT, 'album'), exist_ok=True)
    for name, draw in THINGS.items():
        if len(sys.argv) < 2 or name in sys.argv[1:]: save('album/' + name, W_, H_, draw())
    if len(sys.argv) < 2 or 'ribbon' in sys.argv[1:]: save('album/ribbon', 44, 128, ribbon())
    if len(sys.argv) < 2 or 'case' in sys.argv[1:]:
        save('album/case', CASE_W, 1920, case())
        for number in (1, 2, 3, 4): save(f'album/shelf-{number}', CASE_W, SHELF_H, shelf(number))
    if len(sys.argv) < 2 or 'quorum' in sys.argv[1:]: save('album/place-quorum', 904, 1140, quorum())
