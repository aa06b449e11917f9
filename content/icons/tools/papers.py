"""Draws papers/*.svg: what people in town write on.
    papers.py [NAME …]
The game stretches what lies between the corners: only straight lines may leave them. Words keep off the lower left one."""
from studio import *

paper = Shelf(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
W, H = 200, 160                                                           # a corner is 56 x 56

def sheet(p, above, below, edge):
    d = box(0, 0, W, H, 4); p.fill(d, p.lin(0, 0, 0, H, above, below)); p.line(box(1, 1, W - 2, H - 2, 3), edge, 2, .55)
def across(p, y, colour, width, opacity=1): p.line(f'M0 {y}H{W}', colour, width, opacity, cap='butt')
def down(p, x, colour, width, opacity=1): p.line(f'M{x} 0V{H}', colour, width, opacity, cap='butt')

@paper('papers/septima-holt', size=(W, H))
def septima(p):
    """wrapped as a present, so that it’s new"""
    sheet(p, '#FFFFFF', '#F5F3F6', '#B9B2BE'); p.inside(box(0, 0, W, H, 4))
    for shift, tone in ((0, '#C2304A'), (-3.4, '#E0667A')): p.line(f'M-6 {H - 48 - shift}L{48 + shift} {H + 6}', tone, 9 if not shift else 1.6, .9, cap='butt')
    p.end(); bow(p, 25, H - 25, 38, 'red')
@paper('papers/dot-farthingale', size=(W, H))
def dot(p):
    """a pipe along the side, and it drips"""
    sheet(p, '#F4FBFA', '#DCEEEC', '#8DB9B8'); d = f'M13 0V{H - 34}Q13 {H - 24} 23 {H - 24}H37'
    for colour, width in (('#A9633F', 8), ('#D99A6C', 5), ('#F3CBA4', 1.6)): p.line(d, colour, width, .85, cap='butt')
    for d in (box(7, H - 44, 12, 6, 2), box(35, H - 30, 6, 12, 2)): p.fill(d, '#A9633F')
    p.fill(f'M47 {H - 23}C50 {H - 17} 52.500 {H - 14} 52.500 {H - 11}A5.500 5.500 0 0 1 41.500 {H - 11}C41.500 {H - 14} 44 {H - 17} 47 {H - 23}Z', '#4F9DB0', .85)
@paper('papers/lucian-vane', size=(W, H))
def lucian(p):
    """no colour at all, but something for the fingertips"""
    sheet(p, '#F8F8F8', '#E6E6E8', '#A6A6AC')
    for shift, tone in ((0, '#B4B4BA'), (1.6, '#FFFFFF')): p.line(box(9 + shift, 9 + shift, W - 18, H - 18, 2), tone, 1.6)
    for x, y in ((0, 0), (0, 1), (0, 2), (1, 1), (2.6, 0), (3.6, 1), (2.6, 2)):
        x, y = 21 + x * 8, H - 38 + y * 9; p.fill(disc(x + .9, y + 1.1, 3), '#8E8E96'); p.fill(disc(x, y, 2.8), p.rad(x - 1, y - 1, 4, '#FFFFFF', '#D2D2D8'))
@paper('papers/perpetua-lisle', size=(W, H))
def perpetua(p):
    """newsprint, and a trumpet for the headline"""
    sheet(p, '#FAF7EF', '#EBE6D9', '#B8AF9E')
    for y in (9, H - 9): across(p, y, '#3C3532', 3, .8)
    for y in (14, H - 14): across(p, y, '#3C3532', 1, .8)
    placed(p, 32, H - 33, 1, -24); p.fill('M-18 -1.600H2Q9 -2 14 -10V10Q9 2 2 1.600H-18Z', '#C48A2C'); p.fill(disc(14, 0, 2.6, 10), '#8A5A18'); p.line('M-8 1V6H0V1', '#C48A2C', 2); p.fill(box(-21, -3, 4, 6, 1.5), '#8A5A18'); p.end()
@paper('papers/anselm-pike', size=(W, H))
def anselm(p):
    """a page of his accounts: whoever crossed meanwhile"""
    sheet(p, '#FFFDF4', '#F6EFDA', '#C4B58E')
    for x in (17, 21): down(p, x, '#C4545A', 1.4, .6)
    across(p, 12, '#5D83B4', 1.4, .5)
    p.line(f'M30 {H - 41}L29 {H - 17}M36.500 {H - 42}L36 {H - 16}M43 {H - 41}L43 {H - 17}M49.500 {H - 42}L49 {H - 16}M26 {H - 22}L54 {H - 36}', '#2C4A7C', 2.4, .75)
@paper('papers/kinuko-hara', size=(W, H))
def kinuko(p):
    """two sheets, one a finger’s breadth behind the other, as sleeves are worn"""
    sheet(p, '#FCFDF3', '#EDF3DA', '#A9BC84'); p.fill(f'M{W - 14} 0H{W}V{H}H{W - 14}Z', '#E9B9C6', .8); p.fill(f'M{W - 7} 0H{W}V{H}H{W - 7}Z', '#8FAE68', .9)
    p.line(f'M8 {H - 8}Q22 {H - 14} 30 {H - 28}T52 {H - 48}', '#7A5A44', 2.4, .8)
    for x, y, r in ((30, H - 27, 5), (46, H - 44, 3.2)):
        for i in range(5): a = 2 * math.pi * i / 5 - 1.2; p.fill(disc(x + r * 1.15 * math.cos(a), y + r * 1.15 * math.sin(a), r), '#E48AA2')
        p.fill(disc(x, y, r * .6), '#FBE7A8')
@paper('papers/tobias-wren', size=(W, H))
def tobias(p):
    """as good as money, which is a button here"""
    sheet(p, '#F8FBF3', '#E3ECDD', '#86A488')
    for far, width in ((7, 1.2), (10.5, 2.6), (14, 1.2)): p.line(box(far, far, W - 2 * far, H - 2 * far, 6), '#6F9678', width, .6)
    button(p, 29, H - 29, 17, 'brass')
@paper('papers/quorum', size=(W, H))
def quorum(p):
    """signed"""
    sheet(p, '#FFFFFF', '#F1EEF6', '#C3BBD0'); placed(p, 31, H - 27, 1, 14)
    p.fill(smooth((0, -5), (8, 1), (10, 9), (4, 11), (0, 9.4), (-4, 11), (-10, 9), (-8, 1)), '#8C7A9C', .8)
    for x, y, turn in ((-12.5, -4, -24), (-5, -12, -8), (5, -12, 8), (12.5, -4, 24)): p.raw(f'<ellipse cx="{x}" cy="{y}" rx="3.6" ry="5" transform="rotate({turn} {x} {y})" fill="#8C7A9C" opacity=".8"/>')
    p.end()
@paper('papers/cordelia-tuck', size=(W, H))
def cordelia(p):
    """a piece of a pattern; the needle is still in it"""
    sheet(p, '#FCF5E3', '#F2E4C6', '#C9AE7C'); p.line(box(9, 9, W - 18, H - 18, 10), '#8A6A4A', 1.6, .5)
    p.line(f'M47 {H - 46}C58 {H - 30} 36 {H - 34} 40 {H - 22}S54 {H - 18} 50 {H - 12}', '#B8456A', 2, .9)
    for colour, width in (('#6E7390', 3.6), ('#E4E8F2', 1.4)): p.line(f'M16 {H - 15}L47 {H - 46}', colour, width)
@paper('papers/odette', size=(W, H))
def odette(p):
    """mended, in very small stitches"""
    sheet(p, '#FFFBF6', '#FAEADF', '#D9B3A4'); across(p, H - 7, '#D9A79A', 1.4, .7); placed(p, 30, H - 31, 1, -9); d = box(-16, -15, 32, 30, 3); p.fill(d, '#F0B9BE'); p.inside(d)
    for i in (-10, 0, 10): p.line(f'M{i} -20V20M-20 {i}H20', '#D98A98', 4, .45, cap='butt')
    p.end(); p.line(box(-16, -15, 32, 30, 3), '#8F3A56', 1.8, .9, '3.600 3', cap='butt'); p.end()
@paper('papers/marisol', size=(W, H))
def marisol(p):
    """it has crossed the river, and not by the bridge"""
    sheet(p, '#F8FCFE', '#DFECF4', '#8FB0C6'); p.fill(f'M1 {H - 11}H{W - 1}V{H - 4}A3 3 0 0 1 {W - 4} {H - 1}H4A3 3 0 0 1 1 {H - 4}Z', '#7FAAC8', .75)
    p.fill(poly((31, H - 43), (42, H - 24), (20, H - 24)), '#F3C9D2'); p.fill(poly((31, H - 43), (42, H - 24), (31, H - 24)), '#DDA3B2')
    p.fill(poly((9, H - 26), (53, H - 26), (43, H - 9), (19, H - 9)), '#B8406A'); p.fill(poly((31, H - 26), (53, H - 26), (43, H - 9), (31, H - 9)), '#94305A')
@paper('papers/linnea', size=(W, H))
def linnea(p):
    """a form of the railway’s; it’s about an umbrella"""
    sheet(p, '#FBF1DC', '#F1DFBB', '#C29A5E')
    for far, width in ((8, 2.4), (12, 1)): p.line(box(far, far, W - 2 * far, H - 2 * far, 1), '#9A6A3C', width, .55)
    placed(p, 34, H - 35, 1, 12); p.line('M0 -14V13Q0 18 -4 18T-8 13', '#5A3B2A', 2.4)
    p.fill('M-17 3A17 15 0 0 1 17 3Q14 -1 11.300 3Q8.500 -1 5.700 3Q2.800 -1 0 3Q-2.800 -1 -5.700 3Q-8.500 -1 -11.300 3Q-14 -1 -17 3Z', '#4F6FA0'); p.end()
@paper('papers/imani', size=(W, H))
def imani(p):
    """two wheels that were left over"""
    sheet(p, '#FFFAEE', '#FBE8C8', '#D8A860'); across(p, 10, '#D08A3C', 1.6, .5); down(p, 10, '#D08A3C', 1.6, .5)
    for x, y, r, teeth, colour, turn in ((27, H - 24, 11, 10, '#B97A30', 0), (46, H - 40, 6.5, 7, '#4E8C8A', .2)):
        for i in range(teeth): a = turn + 2 * math.pi * i / teeth; p.line(f'M{n(x)} {n(y)}L{n(x + (r + 2.6) * math.cos(a))} {n(y + (r + 2.6) * math.sin(a))}', colour, 3.2, cap='butt')
        p.fill(disc(x, y, r), colour); p.fill(disc(x, y, r * .5), '#FDF0D8'); p.fill(disc(x, y, r * .18), colour)

if __name__ == '__main__': paper.save(sys.argv[1:])
