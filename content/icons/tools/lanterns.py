"""Draws the lights that stand along the roads on Lantern Night, and what hides some of them.
    lanterns.py [NAME …]"""
from studio import *

lanterns = Shelf(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
light = lambda name: lanterns('lanterns/' + name, size=(300, 400))

def pole(p, top, foot=384, x=92, reach=150):
    """a stick in the ground, with a hook on which a lantern hangs"""
    p.fill(disc(x, foot, 34, 8), SHADOW, .28); d = f'M{x} {foot}V{top + 30}C{x} {top - 4} {x + 24} {top - 10} {reach} {top}V{top + 26}'
    p.line(d, RAMPS['wood'][3], 15); p.line(d, RAMPS['wood'][1], 9); p.line(f'M{x - 3} {foot - 6}V{top + 34}', RAMPS['wood'][0], 3, .7)
def paper(p, x, y, r, ramp, tall=1):
    """a paper lantern, lit from inside; (x, y) is its middle"""
    c, h = RAMPS[ramp], r * tall; p.fill(disc(x, y, r * 1.25, h * 1.25), '#FFE3A0', .35)
    d = smooth((x - r * .42, y - h, 1), (x + r * .42, y - h, 1), (x + r, y - h * .3), (x + r, y + h * .3), (x + r * .42, y + h, 1), (x - r * .42, y + h, 1), (x - r, y + h * .3), (x - r, y - h * .3))
    p.form(d, ramp, 1.1); p.inside(d); p.fill(d, p.rad(x, y + h * .2, r * 1.1, (0, '#FFFFF0', 1), (.45, '#FFEDB4', .85), (1, c[1], 0)))
    for i in range(-2, 3): p.line(f'M{n(x - r * 1.1)} {n(y + i * h * .36)}Q{n(x)} {n(y + i * h * .36 + 9)} {n(x + r * 1.1)} {n(y + i * h * .36)}', c[2], 3, .55)
    p.end()
    for s in (-1, 1): p.form(box(x - r * .46, y + s * h - 7, r * .92, 14, 6), 'night', .5)
def tin(p, x, y, w, ramp='brass'):
    """a lantern with panes; (x, y) is the middle of its foot"""
    h = w * 1.15; c = RAMPS[ramp]; p.line(f'M{n(x - w * .36)} {n(y - h * 1.12)}C{n(x - w * .36)} {n(y - h * 1.75)} {n(x + w * .36)} {n(y - h * 1.75)} {n(x + w * .36)} {n(y - h * 1.12)}', c[2], 8)
    p.fill(disc(x, y - h * .5, w * .85), '#FFE3A0', .35); body = box(x - w / 2, y - h, w, h, 10); p.fill(body, p.rad(x, y - h * .35, w * .8, '#FFFFF6', '#FFE08A', '#F0A23E'))
    p.form(box(x - w * .1, y - h * .42, w * .2, h * .36, 5), 'ivory', .5); p.fill(smooth((x, y - h * .8), (x + w * .1, y - h * .56), (x, y - h * .42), (x - w * .1, y - h * .56)), '#FFFFFF')
    for i in (-.5, .5): p.line(f'M{n(x + i * w)} {n(y - h)}V{n(y)}', c[2], 9)
    p.line(f'M{n(x - w * .5)} {n(y - h * .5)}H{n(x + w * .5)}', c[3], 3, .5)
    p.form(smooth((x - w * .64, y - h + 4, 1), (x - w * .24, y - h * 1.24), (x, y - h * 1.32), (x + w * .24, y - h * 1.24), (x + w * .64, y - h + 4, 1), k=.34), ramp, .8); p.form(box(x - w * .6, y - 12, w * 1.2, 20, 8), ramp, .6)
def label(p, x, y, turn, ramp='paper'):
    p.raw(f'<g transform="rotate({turn} {x} {y})">'); d = box(x - 34, y, 68, 46, 6); p.line(f'M{x} {y}V{y - 26}', RAMPS['mulberry'][1], 3); p.form(d, ramp, .6); p.line(f'M{x - 22} {y + 16}H{x + 20}M{x - 22} {y + 29}H{x + 8}', RAMPS['plum'][1], 4, .7); p.end()

@light('bread-tin')
def bread_tin(p):
    p.fill(disc(150, 380, 96, 12), SHADOW, .28); tin(p, 150, 336, 96); d = smooth((48, 312, 1), (252, 312, 1), (234, 382, 1), (66, 382, 1), k=.33); p.form(d, 'steel', 1.2); p.line('M60 326H240', RAMPS['steel'][3], 4, .4); p.form(box(42, 304, 216, 15, 7), 'steel', .5)
@light('paper-rose')
def paper_rose(p): pole(p, 82, reach=170); paper(p, 170, 190, 74, 'coral')
@light('note')
def note(p): pole(p, 82, reach=170); paper(p, 170, 190, 72, 'butter'); label(p, 108, 262, -8)
@light('tide-pole')
def tide_pole(p):
    pole(p, 30, x=70, reach=172)
    for y in (300, 330, 360): p.line(f'M62 {y}H78', RAMPS['crimson'][1], 8)
    paper(p, 172, 132, 66, 'sky', 1.15)
@light('luggage')
def luggage(p): p.fill(disc(150, 380, 80, 12), SHADOW, .28); tin(p, 150, 376, 108, 'steel'); label(p, 218, 268, 12, 'butter')
@light('step')
def step(p):
    p.fill(disc(150, 384, 116, 10), SHADOW, .28); p.form(box(40, 340, 220, 42, 8), 'lilac', 1); tin(p, 126, 338, 92); label(p, 208, 286, 6)
@light('hung-high')
def hung_high(p): pole(p, 24, x=106, reach=186); paper(p, 186, 112, 58, 'lilac', 1.2); paper(p, 186, 262, 34, 'rose')
@light('seaward')
def seaward(p): p.fill(disc(150, 380, 88, 12), SHADOW, .28); p.form(smooth((56, 384, 1), (76, 344), (150, 326), (226, 344), (244, 384, 1)), 'violet', 1); tin(p, 150, 342, 102, 'teal')
@light('carried')
def carried(p):
    """held out for somebody else's feet"""
    p.line('M300 96C220 60 160 50 118 66', RAMPS['wood'][3], 15); p.line('M300 93C220 57 160 47 118 63', RAMPS['wood'][1], 9); p.line('M118 66V120', RAMPS['mulberry'][1], 5); paper(p, 118, 216, 92, 'coral', 1.05)
    p.line('M118 312V352', RAMPS['mulberry'][1], 9); p.line('M110 352V378M118 352V384M126 352V378', RAMPS['mulberry'][0], 4)

mask = lambda name: lanterns('lanterns/' + name)
@mask('goose')
def goose(p):
    """it is holding something, and means to go on"""
    p.fill(disc(132, 244, 84, 9), SHADOW, .28)
    for x in (112, 148): p.line(f'M{x} 210V242H{x + 18}', RAMPS['orange'][2], 9)
    body = smooth((34, 138), (72, 126), (116, 138), (156, 126), (160, 82), (164, 40), (194, 26), (216, 46), (206, 74), (200, 120), (204, 170), (170, 214), (104, 220), (56, 190)); p.form(body, 'white', 1.3)
    p.form(smooth((66, 150), (120, 144), (156, 168), (120, 196), (78, 184)), 'white', .8, .7); p.form(smooth((212, 42, 1), (250, 56, 1), (212, 68, 1)), 'orange', .5); p.fill(disc(194, 46, 5), INK); p.line('M162 100C176 108 190 108 200 102', RAMPS['mulberry'][1], 11)
@mask('screen')
def screen(p):
    """paper, with something brushed on it"""
    p.fill(disc(128, 246, 112, 8), SHADOW, .28)
    for i, (x, dy) in enumerate(((16, 0), (92, 14), (168, 0))):
        d = f'M{x} {44 + dy}L{x + 74} {58 - dy}V{232 + 0 * dy}L{x} {246 - dy}Z'; p.form(d, 'paper', .8); p.line(d, RAMPS['wood'][2], 8)
    p.line('M40 190C70 150 96 176 116 132S176 92 214 104', RAMPS['plum'][1], 7, .7); [p.form(disc(x, y, 9), 'rose', .3) for x, y in ((72, 160), (118, 128), (158, 108), (204, 100))]
@mask('box')
def carton(p):
    """it has carried other things before"""
    p.fill(disc(128, 246, 106, 9), SHADOW, .28); d = smooth((28, 112, 1), (228, 112, 1), (218, 246, 1), (38, 246, 1), k=.33); p.form(d, 'camel', 1.2)
    for a, b in (((28, 112), (4, 76)), ((228, 112), (252, 76))): s = 1 if a[0] < 100 else -1; p.form(poly(a, (a[0] + s * 90, 112), (a[0] + s * 62, 82), b), 'camel', .7)
    p.line('M128 114V244', RAMPS['butter'][0], 15, .8); p.form(box(146, 164, 58, 46, 4), 'paper', .5); p.line('M156 180H194M156 194H182', RAMPS['plum'][1], 4, .6)

if __name__ == '__main__': lanterns.save(sys.argv[1:])
