"""What is sewn on in the fish hall: three patches of cloth with a fish, and the borders of the finer two: badges.py [NAME ...]
All of them 256 x 256, so that a border lies around its patch."""
import marks
from marks import *
MARKS.clear()

def patch(p, r, cloth, ground):
    d = scallop(128, 128, r, 20, 1.05); p.form(d, cloth, .9)
    inner = disc(128, 128, r * .8); p.shadow(d, inner, 1, 4, 4, .35); c = RAMPS[ground]
    p.fill(inner, p.lin(0, 128 - r, 0, 128 + r, c[0], mix(c[0], c[1], .8)))
    stitches(p, disc(128, 128, r * .9), RAMPS[cloth][0], 3.6, .9, '9 8')
    p.inside(inner)
    for i, y in enumerate((.38, .56, .72)): p.line(f'M{n(128 - r - i * 9)} {n(128 + r * y)}' + 'q11 10 22 0' * 12, RAMPS[ground][2], 3.4, .45 + .12 * i)
    p.end()

def fish(p, ramp, belly, long, high, y=120, fins=.5):
    """looks to the left; the tail is cut from the same cloth"""
    x0, x1 = 128 - long * .56, 128 + long * .34
    tail = smooth((x1 - 8, y, 1), (x1 + long * .22, y - high * .62, 1), (x1 + long * .15, y), (x1 + long * .22, y + high * .62, 1)); p.form(tail, ramp, .35)
    for s in (-1, 1): p.form(smooth((128 - long * .1, y + s * high * .34, 1), (128 + long * .06, y + s * high * (.5 + fins * .5), 1), (128 + long * .16, y + s * high * .3, 1)), ramp, .3)
    body = smooth((x0, y + 2, 1), (x0 + long * .2, y - high * .4), (128, y - high * .5), (x1, y - high * .1), (x1 + 2, y + high * .1), (128, y + high * .48), (x0 + long * .2, y + high * .38)); p.form(body, ramp, .5)
    p.inside(body); p.fill(smooth((x0 - 4, y + 6, 1), (128, y + high * .16), (x1 + 8, y + 3, 1), (x1, y + high), (x0, y + high)), RAMPS[belly][0], .85); p.end()
    p.line(f'M{n(x0 + long * .27)} {n(y - high * .3)}q{n(long * .06)} {n(high * .3)} 0 {n(high * .58)}', RAMPS[ramp][3], 3.2, .6)
    p.fill(disc(x0 + long * .15, y - high * .07, 6.4), '#FFFFFF'); p.fill(disc(x0 + long * .145, y - high * .06, 3.9), INK)
    return body, x0, x1

@mark('badge-1', 256)
def sprat(p):
    patch(p, 112, 'ivory', 'sky'); body, x0, x1 = fish(p, 'blue', 'white', 128, 46); stitches(p, f'M{n(x0 + 48)} 112H{n(x1 - 6)}', '#FFFFFF', 3, .8, '7 7')

@mark('badge-2', 256)
def mackerel(p):
    patch(p, 92, 'teal', 'paper'); body, x0, x1 = fish(p, 'teal', 'white', 122, 58)
    p.inside(body)
    for i in range(6): p.line(f'M{n(x0 + 46 + i * 11)} 88q7 9 0 17q-6 7 1 14', RAMPS['night'][3], 4.2, .7)
    p.end()

@mark('badge-3', 256)
def swordfish(p):
    patch(p, 92, 'mulberry', 'butter'); bill = smooth((46, 113, 1), (92, 114), (92, 126)); p.form(bill, 'violet', .3)
    p.form(smooth((112, 100, 1), (128, 62, 1), (150, 84), (168, 106, 1)), 'violet', .4); fish(p, 'violet', 'rose', 104, 52, fins=.2)

@mark('badge-border-2', 256)
def cord(p):
    """a brass cord, laid once around"""
    ring = disc(128, 128, 124) + disc(128, 128, 97); c = RAMPS['brass']; p.fill(ring, c[2], rule=1)
    for i in range(40):
        t = math.pi * i / 20; a, b = (128 + 99 * math.sin(t), 128 - 99 * math.cos(t)), (128 + 121 * math.sin(t + .13), 128 - 121 * math.cos(t + .13))
        p.line(f'M{n(a[0])} {n(a[1])}L{n(b[0])} {n(b[1])}', c[1], 12); p.line(f'M{n(a[0] - 2)} {n(a[1] - 2)}L{n(b[0] - 2)} {n(b[1] - 2)}', c[0], 3.6, .9)

@mark('badge-border-3', 256)
def waves(p):
    """gold waves, and a pearl on every other one"""
    for i in range(14):
        t = 2 * math.pi * i / 14; p.raw(f'<g transform="rotate({n(math.degrees(t))} 128 128)">')
        p.form(smooth((104, 36, 1), (112, 12), (132, 3), (150, 12), (140, 16, 1), (146, 26), (158, 34, 1)), 'gold', .35); p.end()
    ring = disc(128, 128, 103) + disc(128, 128, 93); p.fill(ring, RAMPS['gold'][2], rule=1); p.line(disc(128, 128, 98), RAMPS['gold'][0], 3.4, .9)
    for i in range(7): t = 2 * math.pi * (i + .25) / 7; pearl(p, 128 + 111 * math.sin(t), 128 - 111 * math.cos(t), 7)

if __name__ == '__main__': save(sys.argv[1:])
