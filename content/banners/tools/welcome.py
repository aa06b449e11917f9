"""For whoever has been away for long: the table at which she was expected, the coat that came back before her, and the banner at home. welcome.py [1 2 3]"""
from story import *
from home import BW, BH, cloth, held

def table():
    """Nobody asks where she has been. The chair is warm, since the cat has only just left it."""
    rnd = random.Random(61)
    o = R(0, 0, SW, SH, lin([(0, '#C98F9E'), (.5, '#E9BDB4'), (1, '#F3D0BC')])) + ''.join(R(i * 120, 0, 60, 920, '#FFFFFF', op=.1) for i in range(9))
    arch = lambda d: f'M{300 + d} 900V{330 + d}Q{300 + d} {90 + d} 540 {90 + d}Q{780 - d} {90 + d} {780 - d} {330 + d}V900Z'
    o += P(arch(-22), '#FFF0E4') + P(arch(0), lin([(0, '#7E6AA8'), (.45, '#E0A0AE'), (.8, '#FFD9A4')])) + stars(rnd, 14, 240, x0=400, x1=700, y0=120)
    for x, w, h in ((310, 110, 190), (430, 90, 250), (590, 100, 210), (690, 90, 270)): o += P(f'M{x} 900V{900 - h}l{w / 2} -50l{w / 2} 50V900Z', '#A9788F', .55) + R(x + w * .36, 930 - h, 24, 30, '#FFE3A6', 4)
    o += S('M540 90V900M300 420H780', '#FFF0E4', 12) + soft(540, 520, 560, 420, '#FFE3AE', .5)
    o += motes(rnd, 40, 60, 120, 1020, 760, '#FFF6DF', .7, 5) + bunting(-20, 60, 1100, 40, 90, 15, ['#C4607E', '#F2CE94', '#A8CBB8', '#B9A2CE'], 40)
    o += held(cast('dot-farthingale', 'joy'), 536, 702, 208, 560, .78, -2) + held(cast('kinuko-hara', 'joy'), 532, 804, 884, 600, .8, 2)
    o += put(figure('dress/market-stripes shoes/sky-espadrilles', 'odette', 'odette-joy', LOW + ('hand-', 'dress/market-stripes.back')), 546 - 540 * .86, 340 - 230 * .86, .86)
    # the table, and what has been kept warm
    o += P('M-20 900C200 872 880 872 1100 900V1220H-20Z', lin([(0, '#FFFFFF'), (.3, '#FBEBE6'), (1, '#E3BFC4')])) + P('M-20 990C240 1030 840 1030 1100 990V1220H-20Z', '#C98FA0', .2)
    o += S('M-20 990C240 1030 840 1030 1100 990', '#FFFFFF', 6) + S('M-20 1008C240 1048 840 1048 1100 1008', '#D98FA6', 5, ex=' stroke-dasharray="18 14"')
    o += soft(540, 940, 330, 50, '#FFFFFF', .9) + put(icon('food-soup'), 424, 826, .5) + put(icon('food-cake'), 190, 812, .42)
    o += cup(92, 960, 76) + cup(372, 986, 76, '#DCE8DE') + cup(746, 966, 76, '#F6DDD9')
    o += put(cast('quorum', 'calm'), 950 - 540 * .5, 980 - 1800 * .5, .5)
    # her chair
    wood, back = lin([(0, '#F3D3B4'), (.5, '#C98F6A'), (1, '#8A5A48')], 0, 0, 1, 1), 'M350 1220V1120Q350 1040 540 1034Q730 1040 730 1120V1220H676V1138Q676 1092 540 1088Q404 1092 404 1138V1220Z'
    o += P(back, INK, .2, ex=' transform="translate(10 12)"')
    for x in (460, 514, 566, 620): o += S(f'M{x} 1100V1220', '#B07A5A', 20) + S(f'M{x - 4} 1100V1220', '#E9BE98', 5, .8)
    o += P(back, wood) + put(inner(os.path.join(LOOK, 'icons', 'marks', 'feeling-love.svg')), 486, 1010, .42)
    o += shade('#5E2A48', .3)
    save('welcome-back', SW, SH, o)

def camel():
    """Her coat, with nobody in it: its collar lies at 320 128 of a canvas of 640 x 760."""
    return put(''.join(inner(p) for p in compose.paths(compose.files(['coat/camel'], 'odette', None)) if '/coat/' in p), 320 - 540 * .76, 128 - 492 * .76, .76)

def coat():
    """It goes out now and then. It was home before her, took the chair, and would like to be asked to the hook: each part on the same 640 x 760."""
    save('home-coat/coat', 640, 760, camel())
    save('home-coat/peg', 640, 760, R(262, 18, 116, 76, lin([(0, '#E9BE98'), (1, '#A06A50')]), 18) + R(270, 26, 100, 60, 'none', 12, None, '#F6DCC0', 3) + C(320, 56, 15, rad([(0, '#FFF0C4'), (1, '#B98D4C')], .36, .3, .8)))
    save('home-coat/hanger', 640, 760, S('M300 62Q304 40 322 42Q344 46 338 68Q332 84 320 92V128', '#D9B06A', 8) + S('M196 176L320 128L444 176', '#B07A5A', 18) + S('M204 170L320 125', '#E3B48A', 5, .8))
    save('home-coat/hat', 640, 760, hat(320, 106, 190, '#7E2346', '#F2CE7E'))
    wood, dark = lin([(0, '#E9BE98'), (.5, '#C98F6A'), (1, '#8A5A48')], 0, 0, 1, 0), '#8A5A48'
    o = E(320, 742, 230, 16, INK, .22)
    for x in (150, 490): o += R(x - 13, 470, 26, 268, wood, 10)
    for x in (196, 444): o += R(x - 10, 520, 20, 196, dark, 8)
    o += P('M176 520V210Q176 96 320 96Q464 96 464 210V520Z', wood) + P('M200 520V216Q200 122 320 122Q440 122 440 216V520Z', lin([(0, '#D9708C'), (1, '#96294F')]))
    for x, y in ((260, 220), (320, 190), (380, 220), (290, 290), (350, 290)): o += C(x, y, 7, '#F2CE7E')
    o += P('M132 496Q320 460 508 496L522 548Q320 580 118 548Z', lin([(0, '#E58AA2'), (1, '#A63A5E')])) + P('M118 548Q320 580 522 548V574Q320 606 118 574Z', wood)
    for f in (1, -1): o += S(f'M{320 - 196 * f} 506V404', '#A06A50', 22) + S(f'M{320 - 140 * f} 366L{320 - 200 * f} 396', '#8A5A48', 30) + S(f'M{320 - 146 * f} 362L{320 - 200 * f} 390', '#E9BE98', 12, .8) + C(320 - 200 * f, 396, 19, wood)
    save('home-coat/chair', 640, 760, o)
    # sitting, the skirt of it comes towards us
    top = '<clipPath id="sitting"><path d="M0 0H640V490H404V452H174V490H0Z"/></clipPath><clipPath id="lap"><path d="M158 450H408V476H640V760H0V476H158Z"/></clipPath>'
    o = top + f'<g clip-path="url(#lap)">' + f'<g transform="translate(-38.4 198) scale(1.12 .56)">' + camel() + '</g></g>'
    o += f'<g clip-path="url(#sitting)">' + camel() + '</g>'
    save('home-coat/seated', 640, 760, o)

def kept():
    """She was away for long, and so was her coat. Dot has kept the chair warm, by standing next to it."""
    o = R(0, 0, BW, BH, lin([(0, '#F6E3C8'), (1, '#EFC3B4')])) + ''.join(R(380 + i * 64, 0, 32, BH, '#FFFFFF', op=.22) for i in range(10)) + soft(690, 130, 340, 240, '#FFF6DC', .9)
    o += R(380, 300, 620, 60, lin([(0, '#C98F6A'), (1, '#8E5A50')])) + R(380, 296, 620, 6, '#F0D2A4')
    coat = ''.join(inner(p) for p in compose.paths(compose.files(['coat/camel'], 'odette', None)) if '/coat/' in p)
    o += S('M892 -4V44', '#8A5E58', 5) + S('M852 60L892 44L932 60', '#B07A5A', 7) + put(coat, 892 - 540 * .27, 46 - 492 * .27, .27) + hat(892, 38, 70, '#7E2346', '#F2CE7E')
    o += held(cast('dot-farthingale', 'smile'), 536, 702, 552, 178, .5)
    o += chair(772, 346, 200, '#E3B48A', '#C4607E') + cat(772, 244, 74, '#FFFDFA', '#D9BFC6')
    o += cloth('#FFFDFB', '#FDF3E4', '#EBCB9C')
    save('home-chair', BW, BH, o)

if __name__ == '__main__':
    for k, f in enumerate((table, coat, kept), 1):
        if len(sys.argv) < 2 or str(k) in sys.argv[1:]: f()
