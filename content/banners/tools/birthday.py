"""The washing line's birthday: the cake that grows over the river, 960 x 356, the line itself, and the banner at home. birthday.py"""
import random
from parts import *
from coast import goose
from home import BH, BW, cloth
TOPS, W_, H_ = TOP, 960, 356
TOP, DEEP = 196, 62          # the cake's upper edge, and how high it is

def bank(rnd, side):
    """Houses on a quay. side: 1 on the right."""
    o, walls, roofs = '', ('#F3D3CF', '#F6E6CC', '#DCE9E0', '#E3D7EC', '#F9E9E2'), ('#B9627E', '#7FA79B', '#A98BB8', '#C98A5E', '#8FA3C6')
    for i, (x, w, h) in enumerate(((-14, 62, 112), (44, 56, 136), (96, 60, 104), (152, 48, 120))):
        a, c = (x, i) if side < 0 else (W_ - x - w, i + 2)
        o += P(f'M{a} 214V{214 - h + 32}l{w / 2} -34l{w / 2} 34V214Z', lin([(0, '#FFFDF8'), (.5, walls[c % 5])]))
        o += P(f'M{a - 6} {214 - h + 37}l{w / 2 + 6} -42l{w / 2 + 6} 42l-8 4L{a + w / 2} {214 - h + 10}L{a + 2} {214 - h + 41}Z', roofs[c % 5])
        for k in range(2): o += R(a + w * (.2 + .36 * k), 214 - h + 48, w * .22, 20, '#FFE9B0', 3, None, '#FFFFFF', 2)
        o += R(a + w * .38, 186, w * .26, 30, mix(roofs[c % 5], INK, .15), 8)
    end = 236 if side < 0 else W_ - 236
    quay = f'M-10 208H{end}V320H-10Z' if side < 0 else f'M970 208H{end}V320H970Z'
    o += P(quay, lin([(0, '#E9D3C6'), (.3, '#C9A79E'), (1, '#8F6F84')])) + S(f'M{-10 if side < 0 else 970} 210H{end}', '#FFF6EA', 6)
    for y in (236, 262, 288): o += S(f'M{-10 if side < 0 else 970} {y}H{end}', '#A88492', 2, .5)
    return o

def cake(x0, x1, dy=0, cut=0):
    """A length of it, and how it is iced. cut: which end is still open, -1 or 1; 2 both."""
    y = TOP + dy; rnd = random.Random(7); w = x1 - x0
    o = P(f'M{x0} {y + 6}H{x1}V{y + DEEP}H{x0}Z', lin([(0, '#F7D9A4'), (1, '#DDA468')]))
    o += R(x0, y + 26, w, 9, '#F3A9BB') + R(x0, y + 35, w, 5, '#FFFDF8') + R(x0, y + DEEP - 3, w, 6, '#B98550', 3)
    d, x = f'M{x0 - 3} {y}H{x1 + 3}', x1 + 3
    while x > x0 - 3:
        s = min(rnd.uniform(17, 27), x - x0 + 3); l = rnd.uniform(9, 21)
        d += f'v{n(l)}q{n(-s / 2)} {n(l * .5)} {n(-s)} 0v{n(-l)}'; x -= s
    o += P(d + 'Z', lin([(0, '#FFFFFF'), (1, '#F6DDE2')])) + R(x0 - 3, y - 6, w + 6, 13, '#FFFFFF', 6) + S(f'M{x0 + 6} {y + 4}H{x1 - 6}', '#E9A2B0', 2.4, .9, ex=' stroke-dasharray="9 8"')
    for i in range(int(w // 38)):
        cx = x0 + 19 + i * 38 + (w % 38) / 2
        o += C(cx, y - 10, 8, rad([(0, '#F59AA9'), (1, '#B02A4C')], .35, .3, .8)) + C(cx - 3, y - 13, 2.2, '#FFFFFF', .8)
    for e in ((x1,) if cut == 1 else (x0,) if cut == -1 else (x0, x1) if cut == 2 else ()): o += S(f'M{e} {y + 8}V{y + DEEP - 4}', '#FBEBCB', 5, .9)
    return o

def trestles(x0, x1):
    o = R(x0, TOP + DEEP + 2, x1 - x0, 9, lin([(0, '#D9A06C'), (1, '#9C6847')]), 3)
    for i in range(int((x1 - x0) // 74) + 1):
        x = x0 + 12 + i * 74
        if x < x1: o += S(f'M{x} {TOP + DEEP + 8}L{x - 7} 326M{x} {TOP + DEEP + 8}L{x + 7} 326', '#8A5A3C', 6)
    return o

def ferry(x, y=268):
    o = E(x, y + 46, 118, 9, '#3F7F94', .35) + P(f'M{x - 112} {y}H{x + 112}Q{x + 100} {y + 44} {x + 70} {y + 46}H{x - 70}Q{x - 100} {y + 44} {x - 112} {y}Z', lin([(0, '#C4486C'), (1, '#7E2346')]))
    return o + S(f'M{x - 108} {y + 9}H{x + 108}', '#FFFFFF', 3, .9, ex=' stroke-dasharray="10 8"') + R(x - 118, y - 6, 236, 10, '#F0D2A4', 5)

def candle(x, y, c): return R(x - 3, y - 34, 6, 28, c, 2) + E(x, y - 41, 4.5, 8, '#FFC65A') + soft(x, y - 40, 22, 24, '#FFE9A6', .7)

def river(stage):
    rnd = random.Random(19)
    o = R(0, 0, W_, H_, lin([(0, '#9CC9E6'), (.5, '#E4EEEC'), (.62, '#FFF0DC')])) + soft(480, 110, 360, 200, '#FFF9E6', .9)
    o += cloud(360, 92, 200, 54, rnd, '#FFFFFF', '#FBE9E4', '#D9C3D2', .9) + cloud(660, 70, 170, 46, rnd, '#FFFFFF', '#FBE9E4', '#D9C3D2', .9)
    o += P('M200 214C320 168 400 190 480 178S660 172 770 214Z', '#B9D6BE') + P('M200 216C330 196 420 204 500 198S680 194 770 216Z', '#96C0A2')
    o += R(0, 208, W_, 150, lin([(0, '#CFE9EC'), (.4, '#8CC4D4'), (1, '#4F93AC')]))
    for _ in range(46):
        x, y = rnd.uniform(230, 720), rnd.uniform(222, 350)
        o += S(f'M{n(x)} {n(y)}h{n(rnd.uniform(14, 44))}', '#FFFFFF', 2.4, .55)
    o += bank(rnd, -1) + bank(rnd, 1)
    # the line itself, with whatever nobody has fetched yet
    for x in (118, 842): o += R(x - 5, 46, 10, 166, lin([(0, '#D9A06C'), (1, '#8A5A3C')], 0, 0, 1, 0), 4) + C(x, 44, 8, '#E0BA7C')
    o += S('M120 64Q480 130 840 64', '#8A6670', 3)
    for i, (x, c) in enumerate(((262, '#C4607E'), (356, '#F2CE94'), (452, '#8FB7A4'), (548, '#B9A2CE'), (640, '#E59BB0'), (716, '#7F9CCB'))):
        y = 64 + 66 * (1 - ((x - 480) / 360) ** 2) * .5
        o += P((f'M{x} {n(y)}h34l-2 30q-15 8 -30 0Z', f'M{x} {n(y)}h13v26q8 4 14 2v9q-16 6 -27 -4ZM{x + 20} {n(y)}h13v26q8 4 14 2v9q-16 6 -27 -4Z')[i % 2], lin([(0, mix(c, '#FFFFFF', .35)), (1, c)]))
        for d in (3, 27): o += R(x + d, y - 5, 4, 12, '#D9A86C', 1.5)
    if stage == 1: o += trestles(56, 190) + cake(62, 184, cut=1)
    if stage == 2: o += trestles(56, 380) + ferry(430) + cake(62, 516, cut=1)
    if stage == 3: o += trestles(56, 380) + trestles(600, 904) + ferry(410) + cake(62, 462, cut=1) + cake(556, 898, -8, cut=-1)
    if stage == 4: o += trestles(56, 904) + ferry(480) + cake(62, 482) + cake(482, 898, -8) + P(f'M466 {TOP - 8}Q482 {TOP - 26} 500 {TOP - 15}Q506 {TOP + 12} 494 {TOP + 30}Q482 {TOP + 46} 472 {TOP + 28}Q460 {TOP + 8} 466 {TOP - 8}Z', lin([(0, '#FFFFFF'), (1, '#F3CBD5')]))
    # whoever has an eye on it; the geese have been told that it is soap
    if stage < 4: o += goose(672, 258, 46, -1, None, swim=True) + goose(610, 272, 52, -1, None, swim=True)
    stands = {1: (('odette-cheer-3', 214, 210, .2),), 2: (('odette-walk-3', 236, TOP - 4, .2), ('cat-walk-3', 470, TOP - 4, .2)),
        3: (('marisol-idle-1', 420, TOP - 4, .22), ('linnea-idle-1', 606, TOP - 12, .22), ('cat-idle-1', 300, TOP - 4, .2)),
        4: (('marisol-cheer-3', 420, TOP - 4, .24), ('linnea-cheer-3', 548, TOP - 12, .24), ('odette-cheer-3', 300, TOP - 4, .24), ('imani-cheer-3', 680, TOP - 12, .24), ('cat-idle-1', 484, TOP - 20, .18))}
    for who, x, y, k in stands[stage]: o += put(little(who), x - 200 * k, y - 452 * k, k)
    if stage == 4:
        for i in range(7): o += candle(110 + i * 124, TOP - 4 - (8 if i > 2 else 0), ('#E59BB0', '#8FB7A4', '#F2CE94', '#B9A2CE')[i % 4])
    save(f'birthday/cake-{stage}', W_, H_, o)

def rope():
    o = S('M-8 14Q480 92 968 14', INK, 9, .16, ex=' transform="translate(0 7)"') + S('M-8 14Q480 92 968 14', '#B98D6A', 9) + S('M-8 12Q480 90 968 12', '#F6E3C4', 5) + S('M-8 12Q480 90 968 12', '#B98D6A', 5, .6, ex=' stroke-dasharray="3 9"')
    save('birthday/line', W_, 76, o)

def garland():
    """What the town hangs across her room on the player's own birthday: flags, and a sock that wanted to come."""
    w, h, rnd = 1080, 230, random.Random(15)
    y = lambda x: 14 + 78 * (1 - ((x - 540) / 548) ** 2)
    rope = 'M-8 14Q540 170 1088 14'
    o = S(rope, INK, 8, .14, ex=' transform="translate(0 7)"')
    colours = ('#E59BB0', '#F2CE94', '#8FB7A4', '#B9A2CE', '#F5E9DA', '#C4607E', '#A9C6E2')
    for i in range(13):
        x, c = 34 + i * 82, colours[i % 7]
        a, b = y(x), y(x + 62)
        if i == 9:
            o += P(f'M{x + 14} {n(a)}h26v58q4 12 24 16q12 20 -10 24q-36 0 -40 -24Z', lin([(0, '#FFFDF8'), (1, '#E9D3DC')])) + S(f'M{x + 14} {n(a + 14)}h26M{x + 14} {n(a + 24)}h26', '#C4607E', 5)
        else:
            o += P(f'M{x} {n(a)}L{x + 62} {n(b)}L{x + 31} {n((a + b) / 2 + 84)}Z', lin([(0, mix(c, '#FFFFFF', .3)), (1, c)]))
            o += S(f'M{x + 8} {n(a + 8)}L{x + 31} {n((a + b) / 2 + 68)}L{x + 54} {n(b + 8)}', '#FFFFFF', 2.6, .85, ex=' stroke-dasharray="7 6"')
            if i % 3 == 1: o += C(x + 31, (a + b) / 2 + 26, 9, '#FFFFFF', .8)
        for d in (9, 53) if i != 9 else (20, 34): o += R(x + d - 3, y(x + d) - 8, 6, 20, lin([(0, '#F3DDAE'), (1, '#A5773A')]), 2)
    o += S(rope, '#B98D6A', 8) + S(rope, '#F6E3C4', 4) + S(rope, '#B98D6A', 4, .6, ex=' stroke-dasharray="3 9"')
    save('birthday/garland', w, h, o)

def banner():
    """Whatever was forgotten on the line. The duck is visiting."""
    rnd = random.Random(61)
    o = R(0, 0, BW, BH, lin([(0, '#9CC9E6'), (.6, '#E6EEE8'), (1, '#FFF0D8')])) + soft(700, 120, 340, 240, '#FFF9E6', .9) + cloud(870, 120, 230, 70, rnd, '#FFFFFF', '#FBE9E4', '#D9C3D2', .9)
    for x, w, h, c, r in ((420, 84, 96, '#F6E6CC', '#7FA79B'), (500, 70, 124, '#F3D3CF', '#B9627E'), (800, 84, 112, '#E3D7EC', '#A98BB8'), (882, 96, 92, '#DCE9E0', '#C98A5E')):
        o += P(f'M{x} 300V{300 - h}l{w / 2} -34l{w / 2} 34V300Z', c) + P(f'M{x - 6} {304 - h}l{w / 2 + 6} -42l{w / 2 + 6} 42l-8 4l{-w / 2 + 2} -34l{-w / 2 + 2} 34Z', r) + R(x + w * .36, 318 - h, 20, 26, '#FFE9B0', 3, None, '#FFFFFF', 2)
    o += P('M380 276C520 252 660 270 780 258S920 262 980 256V360H380Z', lin([(0, '#C4DDC2'), (1, '#8FBE9E')]))
    y = lambda x: 40 + 52 * math.sin(math.pi * (x - 380) / 620)
    o += S('M380 40Q690 146 1000 40', '#7E5A74', 4.5)
    for nme, x, k, r in (('tulip', 500, .25, 3), ('marigold-office', 886, .25, -3)):
        o += put(f'<g transform="translate(-540 {-TOPS.get(nme, 505)})">{dress(nme, (".shoulder",))}</g>', x, y(x) + 2, k, r)
        for d in (-15, 15): o += R(x + d - 3, y(x + d) - 9, 6, 17, lin([(0, '#F3DDAE'), (1, '#A5773A')]), 2)
    o += put(figure('tide-watch', 'marisol', 'marisol-joy', LOW), 650 - 540 * .5, 36 - 212 * .5, .5)
    # the guest hangs in a pillowcase, and is content
    o += goose(806, 216, 128, -1, None) + P('M752 170Q792 192 836 168L846 236Q796 262 744 236Z', lin([(0, '#FFFFFF'), (1, '#E9D3DC')])) + S('M756 184Q794 204 834 182', '#C4607E', 2.6, .8, ex=' stroke-dasharray="8 7"')
    for x, a in ((752, 764), (836, 822)): o += S(f'M{x} 172L{a} {n(y(a))}', '#FFFFFF', 5) + R(a - 4, y(a) - 9, 8, 20, lin([(0, '#F3DDAE'), (1, '#A5773A')]), 2)
    o += cloth('#FFFDFB', '#EEF3FA', '#B5C6DF')
    save('home-line', BW, BH, o)

if __name__ == '__main__':
    for stage in (1, 2, 3, 4): river(stage)
    rope()
    garland()
    banner()
