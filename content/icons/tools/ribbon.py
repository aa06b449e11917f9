"""Draws the ribbon of a season: its cloth, its medals, and what it is sewn with.
    ribbon.py [NAME …]"""
from studio import *

ribbon = Shelf(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
CHALK = '#CFA9B4'

def under(p, d, dx=2, dy=6, sd=5, opacity=.4): p.raw(f'<path d="{d}" fill="{SHADOW}" opacity="{opacity}" transform="translate({dx} {dy})" filter="{p.blur(sd)}"/>')

# ---------------------------------------------------------------- the cloth; its ends meet the next piece
@ribbon('ribbon/sewn', size=(120, 240))
def sewn(p):
    c = RAMPS['mulberry']; p.fill('M14 0H106V240H14Z', p.lin(14, 0, 106, 0, c[2], c[1], c[0], c[1], c[2]))
    for i in range(16): p.line(f'M14 {i * 15 + 7}H106', c[3], 2, .1, cap='butt')
    for x in (24, 96): p.line(f'M{x} 6V240', WHITE, 4, .9, '9 11')
@ribbon('ribbon/bare', size=(120, 240))
def bare(p):
    p.fill('M14 0H106V240H14Z', '#F8E6E6', .8)
    for x in (14, 106): p.line(f'M{x} 6V240', CHALK, 3, .9, '10 10')

# ---------------------------------------------------------------- medals; the number of the level stands on them
@ribbon('ribbon/medal', 'ribbon/medal-gold', size=(160, 160))
def medal(p, name):
    metal, edge = ('gold', 'mulberry') if name.endswith('gold') else ('brass', 'butter'); r = 68 if metal == 'gold' else 58
    d = scallop(80, 80, r, 14 if metal == 'gold' else 12); under(p, d); p.form(d, edge, .9)
    p.line(disc(80, 80, r - 7), WHITE, 3, .85, '6 7'); d = disc(80, 80, r - 15); p.form(d, metal, 1); c = RAMPS[metal]; p.fill(disc(80, 80, r - 23), p.lin(50, 50, 110, 110, '#FFFFFF', '#FFF6E6', c[0]))
    for a in range(4): x, y = 80 + (r - 3) * math.cos(a * math.pi / 2 + .785), 80 + (r - 3) * math.sin(a * math.pi / 2 + .785); p.line(f'M{n(x - 4)} {n(y - 4)}L{n(x + 4)} {n(y + 4)}M{n(x + 4)} {n(y - 4)}L{n(x - 4)} {n(y + 4)}', WHITE, 3.4)
@ribbon('ribbon/medal-chalk', size=(160, 160))
def chalk(p):
    p.fill(disc(80, 80, 56), '#FFFDFB', .92); p.line(disc(80, 80, 56), CHALK, 4, 1, '11 9')

# ---------------------------------------------------------------- what it is sewn with
def needle(p, x1, y1, x2, y2): p.line(f'M{x1} {y1}L{x2} {y2}', RAMPS['steel'][3], 11); p.line(f'M{x1} {y1}L{x2} {y2}', RAMPS['steel'][1], 7); p.line(f'M{x1 - 1} {y1 - 3}L{x2 - 1} {y2 - 3}', WHITE, 2.4, .9)
@ribbon('items/stitches')
def stitches_(p):
    """a length of the ribbon, and the next stitch"""
    p.move(turn=-22); d = smooth((6, 88, 1), (70, 78), (140, 96), (250, 84, 1), (236, 124, 1), (252, 166, 1), (140, 178), (70, 160), (6, 170, 1), (18, 128, 1)); under(p, d, 3, 8, 6, .3); p.form(d, 'mulberry', 1.1); p.inside(d)
    for y in (101, 151): p.line(f'M0 {y}Q70 {y - 9} 136 {y + 5}T256 {y - 2}', WHITE, 6, .95, '15 13')
    p.end(); p.line('M148 128C176 96 210 60 196 34C184 12 150 26 160 50', RAMPS['butter'][1], 6); needle(p, 92, 214, 168, 40); p.end()
@ribbon('items/tacking-thread')
def tacking(p):
    """white thread on a card, and a needle that waits"""
    p.move(turn=10); d = smooth((56, 22, 1), (200, 22, 1), (178, 74), (200, 128), (178, 182), (200, 234, 1), (56, 234, 1), (78, 182), (56, 128), (78, 74), k=.3); under(p, d, 3, 8, 6, .3); p.form(d, 'butter', 1)
    w = smooth((58, 78), (128, 70), (198, 78), (204, 128), (198, 178), (128, 186), (58, 178), (52, 128), k=.32); p.form(w, ['#FFFFFF', '#FBF3F4', '#DDC8D2', '#A98A9C'], 1.1); p.inside(w)
    for i in range(9): p.line(f'M44 {78 + i * 13}Q128 {90 + i * 13} 212 {74 + i * 13}', '#C7A9B8', 3, .75)
    p.end(); p.line('M196 172C238 186 226 224 188 214', '#E7CFD8', 6); p.line('M196 172C238 186 226 224 188 214', WHITE, 3); needle(p, 74, 210, 188, 44); p.end()

if __name__ == '__main__': ribbon.save(sys.argv[1:])
