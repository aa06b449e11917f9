"""The four doors of the contests, 1016 x 360: doors.py [name ...]. Words lie over the lowest 112, and a dot at the upper left."""
from posters import *
import posters
DW, DH = 1016, 360
posters.FRAME[:] = DW, DH

def tower():
    """Sixty floors of what somebody lost. Imani has the keys; she is nearly sure which."""
    from lamplight import wheel
    from lostthings import bear, birdcage, boots, clock, gramophone, horse, topper, umbrella
    o = R(0, 0, DW, DH, lin([(0, '#4E3F78'), (.5, '#8E6290'), (.75, '#D08C8C')])) + soft(508, 120, 480, 260, '#FFD9A0', .8)
    for x, y, r, t, turn in ((30, 20, 120, 16, 5), (236, 20, 84, 12, 9), (796, 6, 90, 13, 4), (984, 60, 120, 18, 3)): o += at(wheel(r, t, turn=turn), x, y)
    cx, cy, r = 508, 118, 206
    o += C(cx + 8, cy + 10, r, INK, .25) + C(cx, cy, r, BRASSG()) + C(cx, cy, r - 16, rad([(0, '#FFFFFF'), (.8, '#FFF3DC'), (1, '#F0CDB4')]))
    for i in range(12): a = math.tau * i / 12; o += S(f'M{n(cx + math.cos(a) * (r - 26))} {n(cy + math.sin(a) * (r - 26))}L{n(cx + math.cos(a) * (r - 46))} {n(cy + math.sin(a) * (r - 46))}', '#9E3159', 8)
    # what nobody has come for yet
    o += R(-10, 246, DW + 20, 16, '#F0D2A4', 4) + R(-10, 258, DW + 20, 110, lin([(0, '#B9785A'), (1, '#7E4A4A')]))
    for thing, x, k in ((suitcase('#5F9C93'), 70, 1.15), (suitcase('#E0B04E', 96, 60), 72, .9), (birdcage(), 178, 1.1), (bear(), 262, 1.1), (gramophone(), 764, 1.15), (suitcase('#C4607E'), 900, 1.2), (topper(), 888, .8), (clock(), 978, 1)):
        o += put(thing, x, 248 - (101 if x in (72, 888) else 0), k)
    ring = 641, 178
    o += C(*ring, 24, 'none', None, '#8E6A3C', 8) + C(*ring, 24, 'none', None, '#F3DDAE', 4)
    o += heroine('top/clockwork-shirt trousers/tower-pockets pose/greeting', 'imani-smile', 478, 142, .58)
    o += ''.join(held(icon('key'), 180, 76, ring[0] + dx, ring[1] + dy, .36, rot) for dx, dy, rot in ((26, 12, -78), (12, 26, -50), (-10, 28, -22)))
    save('doors/tower', DW, DH, o)

def arena():
    """Whoever quarrels with a stranger meets Dot first. Perpetua calls the topic, and the hall still smells of fish."""
    o = place('fish-hall', ('far', 'middle'), .62, 508, 250) + soft(508, 120, 420, 220, '#FFE9C0', .5)
    o += neighbour('perpetua-lisle', 'joy', 508, 172, .54) + heroine('interview', 'marisol-cross', 226, 196, .64, 4) + neighbour('dot-farthingale', 'cross', 786, 196, .66, -4)
    save('doors/arena', DW, DH, o)

def vote():
    """Everybody has a vote, and good reasons. Kinuko's will be felt tomorrow."""
    o = place('poster-wall', ('far', 'middle'), .6, 508, 330)
    sheet = R(330, 26, 356, 360, lin([(0, '#BBDCE4'), (.5, '#F6DCD6'), (1, '#FCEBDD')]), 8)
    o += R(318, 18, 380, 380, INK, 10, .2) + R(312, 10, 392, 380, '#FFFDF8', 10) + sheet + clip('M330 26H686V386H330Z', soft(508, 130, 200, 170, '#FFFBEA', .9) + heroine('top/bow-blouse hat/rose-straw', 'odette-joy', 508, 200, .62)) + C(508, 20, 10, '#C4486C') + C(505, 17, 3, '#FFFFFF', .8)
    o += neighbour('kinuko-hara', 'joy', 176, 196, .7, 3) + neighbour('septima-holt', 'smile', 850, 196, .6, -3)
    for x, y, k, r in ((354, 70, .46, -24), (664, 56, .5, 26), (690, 190, .42, -12), (322, 196, .42, 14)): o += put(icon('thrown-rose'), x - 96 * k, y - 96 * k, k, r)
    save('doors/vote', DW, DH, o)

def gallery():
    """One knocks, and goes in if nobody is at home. Quorum is never anybody."""
    o = place('home-evening', ('far', 'middle', 'near'), .74, 540, 300)
    # the door, held open by whoever knocks at it
    o += P('M-10 -10H196L232 -10V370H-10Z', INK, .18) + R(-10, -10, 214, 380, lin([(0, '#7DB8AC'), (1, '#3D7470')], 0, 0, 1, 0)) + R(204, -10, 14, 380, '#2F625F')
    for y, h in ((10, 130), (160, 220)): o += R(18, y, 156, h, '#2F625F', 10, .4) + R(22, y + 4, 152, h, '#8CC4B6', 10, .4)
    o += C(186, 190, 12, BRASSG())
    o += neighbour('lucian-vane', 'smile', 590, 186, .64) + neighbour('tobias-wren', 'surprised', 330, 206, .62)
    o += E(850, 262, 170, 20, '#FFFFFF') + P('M680 262Q676 320 640 370H1030V262Q850 300 680 262Z', lin([(0, '#FFFDFB'), (1, '#EBC3C8')])) + put(cast('quorum', 'calm'), 850 - 541 * .54, 262 - 1800 * .54, .54) + cup(746, 268, 46)
    save('doors/gallery', DW, DH, o)

if __name__ == '__main__':
    for f in (tower, arena, vote, gallery):
        if len(sys.argv) < 2 or f.__name__ in sys.argv[1:]: f()
