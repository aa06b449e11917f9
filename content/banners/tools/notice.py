"""The pictures of the notice board, 960 x 352, with the cloth of the home banners: notice.py [1 2 ...]"""
import sys
from parts import *
from home import BW, BH, cloth
from story import umbrella
from town import *

def errands():
    """Out into the town with a list: Odette and the cat on the hill road."""
    rnd = random.Random(31)
    o = R(0, 0, BW, BH, lin([(0, '#A9CFDF'), (.6, '#EDF1E4'), (1, '#FCEBDD')]))
    o += soft(760, 50, 330, 240, '#FFF6DC', .9) + cloud(620, 110, 300, 70, rnd, '#FFFFFF', '#F4E6E2', '#CFC6D6', .8)
    o += P('M380 210C500 150 640 190 760 150C850 122 920 140 980 120V360H380Z', '#C4DCC9') + P('M380 270C540 200 700 250 980 190V360H380Z', '#A3C8AF')
    o += S('M360 330C520 300 600 320 700 270S860 200 990 206', '#D9B79A', 66) + S('M360 326C520 296 600 316 700 266S860 196 990 202', '#FBEBD6', 56)
    o += S('M360 326C520 296 600 316 700 266S860 196 990 202', '#FFFFFF', 3, .9, ex=' stroke-dasharray="14 12"')
    o += bush([(x, 352 + rnd.uniform(-8, 6), 56, 38) for x in range(430, 1000, 70)], rnd, GREEN, 12, .7) + blooms(scatter(rnd, 720, 340, 300, 14, 22, 5, 10), rnd)
    for who, x, y, k in (('odette-walk-3', 640, 308, .6), ('cat-walk-3', 792, 262, .36), ('pigeon-walk-1', 880, 226, .26)):
        o += put(little(who), x - 200 * k, y - 452 * k, k)
    o += put(icon('letter'), 850, 52, .3, 12) + cloth('#FFFDFB', '#EEF5EC', '#B9D3BF')
    save('notice-1', BW, BH, o)

def coats():
    """The coat exchange: every door lends one."""
    rnd = random.Random(32)
    o = R(0, 0, BW, BH, lin([(0, '#E7C3AE'), (1, '#C98F86')])) + soft(700, 150, 330, 240, '#FFF0D2', .8)
    o += R(380, 40, 620, 12, BRASSG(), 6)
    for i, (name, x) in enumerate((('camel', 520), ('hunt-jacket', 800), ('draft-blazer', 906))):
        coat = ''.join(inner(p) for p in compose.paths(compose.files([f'coat/{name}'], 'odette', None)) if '/coat/' in p)
        o += put(coat, x - 540 * .5, 70 - 520 * .5, .5) + S(f'M{x} 52v18', '#8A5E58', 5)
    o += put(figure('camel-walk', 'marisol', 'marisol-smile', LOW), 660 - 540 * .5, 30 - 212 * .5, .5)
    o += put(icon('ticket-free'), 842, 250, .34, -10) + cloth('#FFFDFB', '#FBEEE2', '#E3BFA2')
    save('notice-2', BW, BH, o)

def market():
    """The last stall at the winter market, and who means to have it."""
    rnd = random.Random(33)
    o = R(0, 0, BW, BH, lin([(0, '#2F3A6E'), (.6, '#7E78B0'), (1, '#D9C7DE')])) + stars(rnd, 40, 150, x0=400, x1=960)
    o += soft(680, 230, 360, 220, '#FFD796', .7) + P('M380 280C560 240 760 270 980 246V360H380Z', '#F4F1FA')
    # the stall
    o += R(742, 120, 10, 200, '#8A5E58') + R(930, 120, 10, 200, '#8A5E58') + R(724, 232, 236, 110, lin([(0, '#C98F7A'), (1, '#8A5A58')]), 8)
    for i in range(6): o += P(f'M{716 + i * 42} 70h42l6 58q-24 22 -48 0z', ('#C4607E', '#FFF8F0')[i % 2])
    o += R(712, 62, 260, 14, '#FFFFFF', 7)
    for nme, x in (('food-soup', 738), ('food-pudding', 806), ('food-macaron', 876)): o += put(icon(nme), x, 168, .36)
    o += put(cast('dot-farthingale', 'smile'), 620 - 540 * .47, 40 - 560 * .47 + 120, .47)
    for _ in range(70): o += C(rnd.uniform(400, 960), rnd.uniform(0, 352), rnd.uniform(1.5, 5), '#FFFFFF', rnd.uniform(.5, .95))
    o += cloth('#FFFDFB', '#EFF0F9', '#B9BEDC')
    save('notice-3', BW, BH, o)

def supper():
    """The cat has had supper, whatever she says."""
    rnd = random.Random(34)
    o = R(0, 0, BW, BH, lin([(0, '#F6D7D4'), (1, '#FCEFE3')])) + soft(690, 120, 330, 260, '#FFFFFF', .9)
    o += ''.join(C(440 + i % 9 * 66 + (i // 9 % 2) * 33, 24 + i // 9 * 62, 5, '#E9B7C3', .6) for i in range(54))
    o += put(cast('quorum', 'calm'), 680 - 540 * .66, 372 - 1800 * .66, .66)
    o += P('M380 322Q680 300 980 322V360H380Z', lin([(0, '#FFFFFF'), (1, '#F0D5D2')]))
    for nme, x, k in (('food-cake', 452, .4), ('food-sandwich', 800, .36), ('food-macaron', 874, .3)): o += put(icon(nme), x, 330 - 230 * k, k)
    o += cloth('#FFFDFB', '#FDEFEC', '#EBC3C8')
    save('notice-4', BW, BH, o)

def found():
    """Lost Property has a new shelf, and it is full."""
    rnd = random.Random(35)
    o = R(0, 0, BW, BH, lin([(0, '#9DBDB0'), (1, '#6E9486')])) + soft(640, 130, 300, 240, '#F2F5DF', .7)
    for y in (150, 318): o += R(380, y, 620, 14, lin([(0, '#C9A692'), (1, '#8A6A66')]))
    for i, c in enumerate(('#C4607E', '#E3B57E', '#9DB7C4', '#B9A2CE', '#F2CE94')): o += umbrella(742 + i * 46, 96 + i % 2 * 5, .58, c, -4 + i * 2)
    for nme, x, y, k in (('key', 726, 226, .36), ('thimble', 794, 226, .36), ('letter', 862, 230, .36)): o += put(icon(nme), x, y, k)
    o += put(figure('silver-commute', 'linnea', 'linnea-smile', LOW), 600 - 540 * .5, 30 - 212 * .5, .5)
    o += cloth('#FFFDFB', '#EEF4F0', '#B4CDC2')
    save('notice-5', BW, BH, o)

def soup():
    """Perpetua has found a topic."""
    rnd = random.Random(36)
    o = R(0, 0, BW, BH, lin([(0, '#C9A9CF'), (1, '#F6D9C9')])) + soft(650, 120, 320, 240, '#FFF6DC', .85)
    o += bunting(380, 14, 980, -6, 50, 12, ['#C4607E', '#FFF8F0', '#F2CE94', '#A8CBB8'], 26)
    o += put(cast('perpetua-lisle', 'joy'), 630 - 540 * .5, 40 - 560 * .5 + 130, .5)
    o += put(icon('food-soup'), 774, 176, .66) + cloth('#FFFDFB', '#F6EEF6', '#CBB3D2')
    save('notice-6', BW, BH, o)

def ferry():
    """The last boat leaves with the sun."""
    rnd = random.Random(37)
    o = R(0, 0, BW, BH, lin([(0, '#7E78B0'), (.45, '#F0A9A0'), (.66, '#FFD9A0')])) + soft(820, 214, 190, 130, '#FFF3C8', 1) + C(820, 214, 46, '#FFF3D6')
    o += R(380, 214, 620, 150, lin([(0, '#F3B7A6'), (.4, '#9C78A6'), (1, '#4F447C')]))
    o += ''.join(S(f'M{n(820 - w)} {y}h{n(w * 2)}', '#FFE9C0', 3, .7) for y, w in ((228, 58), (244, 40), (262, 66), (284, 34), (306, 52)))
    k = .56
    o += put(little('marisol-idle-1'), 606 - 200 * k, 296 - 452 * k, k)
    o += P('M480 268C540 292 680 292 744 262C738 306 706 330 668 334H560C514 330 484 302 480 268Z', lin([(0, '#C4607E'), (1, '#5E1E40')])) + S('M488 282C550 304 676 304 736 276', '#E0BA7C', 3, ex=' stroke-dasharray="10 7"')
    o += S('M690 190L726 330', '#8A5E58', 7) + cloth('#FFFDFB', '#FBEEE6', '#DDB6B4')
    save('notice-7', BW, BH, o)

if __name__ == '__main__':
    for k, f in enumerate((errands, coats, market, supper, found, soup, ferry), 1):
        if len(sys.argv) < 2 or str(k) in sys.argv[1:]: f()
