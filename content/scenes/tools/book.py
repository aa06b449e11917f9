"""The book of suits, open on the cutting table. What the game shows lies on its page: x 240 to 1240, y 200 to 1800 stay calm."""
from kit import *
from flat import button, bow, pin, spool, thimble
from things import *

PAGE = (208, 168, 1074, 1690)
PAPER, WARM, EDGE, COVER = '#FFFCF6', '#F7EBDD', '#E6D2C0', '#8E2F55'
def pinked(w, h, t=13):
    """A swatch, cut with pinking shears."""
    xs, ys = round(w / t), round(h / t); d = 'M0 0'
    for i in range(xs): d += f'l{n(w / xs / 2)} {n(-t * .4)}l{n(w / xs / 2)} {n(t * .4)}'
    for i in range(ys): d += f'l{n(t * .4)} {n(h / ys / 2)}l{n(-t * .4)} {n(h / ys / 2)}'
    for i in range(xs): d += f'l{n(-w / xs / 2)} {n(t * .4)}l{n(-w / xs / 2)} {n(-t * .4)}'
    for i in range(ys): d += f'l{n(-t * .4)} {n(-h / ys / 2)}l{n(t * .4)} {n(-h / ys / 2)}'
    return d + 'Z'
def swatch(w, h, c, pattern):
    d = pinked(w, h)
    return at(P(d, '#5A2440', .22), 5, 9) + P(d, lin([(0, mix(c, '#FFFFFF', .35)), (.6, c), (1, mix(c, INK, .16))], 0, 0, .7, 1)) + clip(d, pattern(w, h, c))
def dots(w, h, c): return P(''.join(cd(x + (y // 26 % 2) * 13, y, 4.5) for y in range(10, h, 26) for x in range(8, w, 26)), '#FFFDF6', .85)
def checks(w, h, c): return S(''.join(f'M{x} 0V{h}' for x in range(14, w, 30)), '#FFFDF6', 10, .4, 'butt') + S(''.join(f'M0 {y}H{w}' for y in range(14, h, 30)), '#FFFDF6', 10, .4, 'butt') + S(''.join(f'M{x} 0V{h}' for x in range(28, w, 30)), mix(c, INK, .4), 1.5, .5, 'butt')
def stripes(w, h, c): return S(''.join(f'M{x} -10L{x - 60} {h + 10}' for x in range(0, w + 90, 22)), '#FFFDF6', 7, .6, 'butt')

def suit_book():
    rnd = random.Random(77)
    x, y, w, h = PAGE
    # the cutting table, with chalk on it
    far = R(-80, -60, 1700, 2200, lin([(0, '#6E4A5E'), (.5, '#5C3B50'), (1, '#452A3E')], 0, 0, .4, 1))
    far += S(''.join(f'M-60 {v}C420 {v + rnd.uniform(-20, 20):.0f} 980 {v + rnd.uniform(-20, 20):.0f} 1620 {v + rnd.uniform(-14, 14):.0f}' for v in range(20, 2140, 58)), '#8A6478', 3, .3)
    far += S('M-40 1950C300 1890 520 2030 860 1960S1400 1900 1600 1990M40 130C300 60 560 150 900 90', '#F6E3E4', 4, .35, ex=' stroke-dasharray="18 13"')
    # the cover and the leaves below the open one
    m = soft(x + w / 2 + 10, y + h / 2 + 40, w * .64, h * .6, '#2E1424', .75, .7)
    cover = f'M{x - 60} {y - 26}H{x + w + 22}Q{x + w + 38} {y - 26} {x + w + 38} {y - 8}V{y + h + 18}Q{x + w + 38} {y + h + 34} {x + w + 20} {y + h + 34}H{x - 60}Z'
    m += P(cover, lin([(0, '#B4476E'), (.5, COVER), (1, '#64203E')], 0, 0, 1, .8)) + S(f'M{x - 60} {y - 14}H{x + w + 16}Q{x + w + 26} {y - 14} {x + w + 26} {y}V{y + h + 12}Q{x + w + 26} {y + h + 22} {x + w + 14} {y + h + 22}H{x - 60}', '#F0CF9E', 3, .8, ex=' stroke-dasharray="14 10"')
    for i in range(5, 0, -1):
        m += P(f'M{x - 60} {y - i * 2}H{x + w + i * 4}V{y + h + i * 4}H{x - 60}Z', mix(EDGE, '#FFFFFF', .18 * (i % 2)), None, mix(EDGE, INK, .14), 1)
    # the leaf itself: a little shade in the fold, and a turned corner
    c = 92
    leafd = f'M{x - 60} {y}H{x + w}V{y + h - c}L{x + w - c} {y + h}H{x - 60}Z'
    m += P(leafd, lin([(0, mix(WARM, '#B98C88', .5)), (.07, WARM), (.2, PAPER), (.82, PAPER), (1, '#FBF1E4')], 0, 0, 1, 0))
    m += P(''.join(cd(rnd.uniform(x, x + w - 20), rnd.uniform(y + 10, y + h - 110), rnd.uniform(.8, 2)) for _ in range(260)), '#C9A58F', .35)
    m += P(f'M{x + w - c} {y + h}C{x + w - c * .9} {y + h - c * .5} {x + w - c * 1.02} {y + h - c * .86} {x + w - c * .98} {y + h - c * .98}C{x + w - c * .7} {y + h - c * 1.06} {x + w - c * .4} {y + h - c * .96} {x + w} {y + h - c}Z', lin([(0, '#FFFFFF'), (.5, '#F3E2D2'), (1, '#D3B49E')], 0, 0, 1, 1))
    # stitched round by hand
    a, b, r = x + 20, y + 26, 30
    hem = f'M{a + r} {b}H{x + w - 26 - r}Q{x + w - 26} {b} {x + w - 26} {b + r}V{y + h - c - 34}M{x + w - c - 34} {y + h - 26}H{a + r}Q{a} {y + h - 26} {a} {y + h - 26 - r}V{b + r}Q{a} {b} {a + r} {b}'
    m += S(hem, '#D98CA0', 4, .75, ex=' stroke-dasharray="17 12"')
    # the ribbon that keeps the place comes out below
    bx, by = x + 250, y + h - 6
    rib = f'M{bx} {by}C{bx + 14} {by + 50} {bx - 18} {by + 96} {bx - 4} {by + 168}L{bx + 22} {by + 146}L{bx + 46} {by + 166}C{bx + 34} {by + 96} {bx + 62} {by + 50} {bx + 50} {by}Z'
    near = at(P(rib, '#2E1424', .35), 7, 9) + P(rib, lin([(0, '#7E2346'), (.35, '#D2587F'), (.6, '#B4476E'), (1, '#7E2346')], 0, 0, 1, 0))
    # what has been put between the leaves, and sticks out
    near += at(swatch(150, 112, '#8FC3B2', checks), x + w - 54, 470, rot=7) + at(swatch(136, 120, '#E59BB0', dots), x + w - 46, 640, rot=-6) + at(swatch(150, 104, '#EBCF9E', stripes), x + w - 50, 812, rot=5)
    deco = at(pin(), x + w - 2, 520, .8, rot=58) + at(button('#C4607E'), 1430, 1120, .9) + at(thimble(), 1440, 1330, 1.1, rot=8) + at(spool('#7FA892'), 128, 1500, 1.5, rot=-14) + S('M150 1560C260 1700 60 1790 190 1920', '#7FA892', 5)
    deco += at(blooms([(0, 0, 44), (58, 26, 30), (-46, 34, 28)], rnd) + P(leaf(40, 44, 66, .8, .5) + leaf(-40, 40, 66, 2.4, .5) + leaf(0, -30, 50, -1.3, .5), '#8FB196'), 1330, 1874, .95) + at(bow('#C4607E'), 134, 330, 1.1, rot=-16)
    light = R(-80, -60, 1700, 2200, rad([(0, '#FFF3DC', .34), (.55, '#FFF3DC', .05), (1, '#2E1424', .34)], 520, 500, 1750, True))
    return doc(far, m, near + deco, light)
