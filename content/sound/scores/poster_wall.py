"""The wall of posters: people stroll along it, stop, and have opinions. Clarinet and flute agree on every second one; then the whole town sings the theme."""
from things import *
from breath import breathe
import theme as T

p = Piece('poster_wall', 'G', 4, 108, 36, seed=141, rubato=.008, room=.9, swing=.1)
p.dyn((0, .82), (4, .9), (12, .96), (20, .92), (24, 1.04), (27, .96), (28, 1.02), (35, 1.0), (36, .82))
A = "G | G/B | C | D7 | Em | C | Am7 D7 | G"
p.chords(0, "G | C/G | G | D7sus4"); p.chords(4, A); p.chords(12, A)
p.chords(20, "G | Em7 | Am7 | D7sus4 D7 | C | G/B | Am7:3 D7:1 | G"); p.chords(28, A)
# the cell D A B, said as one says it in passing
TUNE = """D5:.5' A5:1~ B5:.5 G5:1' r:1 | r:.5 B5:.5 A5:.5' G5:.5' D5:1' r:1 | E5:.5' G5:1 A5:.5 E5:1' r:1 | r:.5 F#5:.5 G5:.5' F#5:.5' D5:1' r:1 |
          B5:.5' G5:1 F#5:.5 E5:1' r:1 | r:.5 E5:.5 G5:.5' C6:.5' G5:1' r:1 | C6:.5 B5:.5 A5:.5 G5:.5 F#5:.5' A5:.5' C6:.5' F#5:.5' | G5:1' D5:1' G5:1' r:1"""
# whoever stands beside her nods
NOD = "r:3 B4:.5' D5:.5' | r:3 G4:.5' B4:.5' | r:3 C5:.5' E5:.5' | r:3 A4:.5' C5:.5' | r:3 G4:.5' B4:.5' | r:3 C5:.5' E5:.5' | E5:2 C5:2 | B4:1' r:1 B4:1' r:1"

p.part('clarinet', 'clarinet', 'lead', .2); p.part('flute', 'flute', 'lead', -.2); p.part('violins', 'violinsF', 'lead', -.3, -1)
p.part('cello', 'cello', 'second', .3, -1); p.part('celesta', 'celesta', 'sparkle', -.4, 1); p.part('glock', 'glock', 'sparkle', .4, 0)
p.part('harp', 'harp', 'comp', .35, 0); p.part('chord', 'pizzva', 'comp', -.3, 2); p.part('bass', 'pizzcb', 'bass', .1, 1)
p.part('va', 'violas', 'pad', .2); p.part('v2', 'violins2', 'pad', -.2); p.part('brush', 'brush', 'brush', .15, 0); p.part('heels', 'thing', 'brush', 0, 4)

p.bassline('bass', (0, 36), 31, 50, ((0, .7), (2, .7)), 72, fifth=True, walk=False)
p.comp('chord', (0, 20), [(55, 66), (59, 71)], ((1, .3), (3, .3)), [], 60)
p.comp('chord', (28, 36), [(55, 66), (59, 71), (64, 76)], ((1, .3), (3, .3)), [], 62)
# steps, and where they stop
for bar in (0, 1, 2):
    for t in range(4 if bar < 2 else 2): p.add('heels', bar * 4 + t, .2, 7 + t % 2, 70 - 4 * bar)
p.line('celesta', 0, "r:4 | r:2 E6:.5 G6:.5 r:1 | r:4 | r:2 A5:.5 D6:.5 r:1", 60)
p.line('clarinet', 4, TUNE, 76, up=-12)
p.line('flute', 12, TUNE, 76); p.line('clarinet', 12, NOD, 64)
p.line('violins', 20, T.FOUR, 78, up=5)
p.line('cello', 20, "B3:2 D4:2 | B3:2 G3:2 | C4:2 E4:2 | D4:2 C4:2 | E4:2 C4:2 | D4:2 B3:2 | C4:3 A3:1 | B3:4", 64)
p.arp('harp', (20, 28), 55, [0, 1, 2, 3, 4, 3, 2, 1], .5, 54, 1.2)
p.pad(['va', 'v2'], (20, 28), [(54, 66), (57, 71)], ['violins'], 52)
p.line('flute', 28, TUNE, 78); p.line('violins', 28, TUNE, 68, up=-12); p.line('clarinet', 28, NOD, 66)
p.line('glock', 28, "r:2 G5:1 r:1 | r:4 | r:2 E6:1 r:1 | r:4 | r:2 G5:1 r:1 | r:4 | r:4 | G5:1 D6:1 G6:1 r:1", 58)
p.line('cello', 28, "D4:2 B3:2 | D4:2 B3:2 | E4:2 C4:2 | C4:2 A3:2 | B3:2 G3:2 | E4:2 C4:2 | C4:2 A3:2 | B3:2 r:2", 58)
p.drums('brush', (4, 36), {42: [(1, .8), (3, .8), (3.5, .4)], 40: [(3, .5)]}, 58)
breathe(p)
p.finish()
