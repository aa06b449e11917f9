"""The title of the town's paper, in white, to be tinted: masthead.py writes magazine/masthead-en.svg and -ja.svg. Its last stroke comes loose, and frays."""
import os
from logo import E, OUT, hang0, move
from pen import n, stroke

THIN, THICK = 12, 36
ARCH = 'M0 -30C2 -70 22 -102 43 -102C59 -102 63 -88 63 -72L62 -28C62 -8 70 0 81 0C95 0 107 -16 118 -44'
STEM, LOOP = 'M2 -95L0 -14', 'M-14 -40C24 -80 52 -140 52 -184C52 -214 41 -228 29 -228C8 -228 1 -194 1 -160L0 -14'
BOWL = 'M66 -84C56 -104 34 -106 18 -90C0 -72 -2 -36 12 -14C24 4 50 -2 66 -34'
BAR, DOWN = 'M-44 -176C-34 -214 10 -210 50 -202C90 -194 124 -196 136 -226', 'M46 -200C30 -150 26 -90 24 -50C22 -8 2 6 -24 2C-44 -2 -50 -20 -42 -36'
TAIL = 'M70 -96C68 -40 70 4 62 36C52 74 8 84 -60 78C-190 66 -330 62 -520 84'

# Each letter: its strokes, and where the next one begins.
LATIN = {
    'T': ([BAR, DOWN], 112), 'h': ([LOOP, ARCH], 133), 'e': ([E], 114), 'n': ([STEM, ARCH], 133), 'i': (['M2 -95L0 -28C0 -8 8 0 19 0C33 0 45 -16 56 -44'], 71),
    'E': (['M98 -186C92 -218 56 -232 28 -220C-4 -206 -4 -164 22 -148C36 -140 52 -139 64 -143C22 -138 -14 -112 -16 -70C-18 -24 14 2 52 0C82 -2 102 -22 118 -48'], 134),
    'v': (['M0 -78C8 -104 24 -104 29 -84L44 -6C68 -36 90 -74 82 -106C84 -86 98 -78 112 -82'], 112),
    'g': ([BOWL, 'M68 -96C66 -40 68 4 62 36C56 74 26 88 8 76C-8 64 6 44 34 28C66 10 96 -14 116 -44'], 126),
    'F': ([BAR, DOWN, 'M6 -106C30 -116 58 -114 88 -100'], 112), 'r': ([STEM, 'M0 -36C6 -74 26 -106 60 -96'], 76),
    'a': ([BOWL, 'M70 -96L67 -28C67 -8 75 0 86 0C100 0 112 -16 122 -44'], 134), 'y': (['M2 -95C0 -62 0 -44 8 -24C18 0 48 -8 66 -40', TAIL], 100), ' ': ([], 56),
}
KANA = [
    (['M94 -192C82 -160 58 -128 26 -104', 'M82 -158L160 -161C152 -100 104 -36 24 -2', 'M70 -112C86 -102 98 -90 108 -74'], 190),
    (['M18 -168L100 -171', 'M6 -106L110 -109', 'M58 -170L58 0', 'M136 -172L136 -62', 'M182 -194L182 -24C182 -4 168 -2 146 -16'], 220),
    (['M30 -186C18 -130 16 -70 28 -8', 'M74 -158L174 -161', 'M76 -110L172 -113', 'M124 -160C126 -110 126 -70 123 -42C118 -6 68 -8 70 -34C72 -58 126 -54 180 -12'], 206),
    (['M12 -112C60 -146 124 -160 158 -130C192 -98 160 -28 76 -12'], 196),
    (['M50 -190L51 -2', 'M14 -134L70 -147C58 -108 34 -66 8 -38C46 -84 90 -144 120 -141C150 -137 124 -62 132 -30C138 -4 166 -10 190 -48'], 200),
]

def written(word, thin=THIN, thick=THICK):
    x, out = 0, []
    for strokes, step in word:
        out += [hang0(stroke(move(d, x), thin, thick, 1.5, 7, (.85, .8))) for d in strokes]
        x += step
    return out, x

def dot(x): return f'M{n(x - 18)} -140a18 18 0 1 0 36 0a18 18 0 1 0 -36 0z'

def frayed(x, y):
    """Three threads instead of one."""
    return ''.join(stroke(f'M{n(x)} {n(y)}C{n(x - 40)} {n(y + a)} {n(x - 70)} {n(y + b)} {n(x - 110)} {n(y + c)}', 6, 8, 1, 7, (1, .5)) for a, b, c in ((2, -16, -12), (6, 10, 2), (10, 26, 30)))

def latin():
    small, _ = written([LATIN[letter] for letter in 'The'])
    great, width = written([LATIN[letter] for letter in 'Evening Fray'])
    i = 134 + 112 + 114 + 133
    end = width - 100 - 520
    return (f'<g transform="translate(176 122) scale(.3)"><path d="{"".join(small)}"/></g>'
            f'<g transform="translate(34 212) scale(.655)"><path d="{"".join(great)}{dot(i + 26)}{frayed(end - .158 * 84 + 4, 84)}"/></g>')

def kana():
    strokes, width = written(KANA, 15, 31)
    tail = stroke(f'M{width - 10} -48C{width + 40} -100 {width + 70} 40 {width - 120} 44C{width - 420} 50 {width - 620} 30 110 52', 9, 13, 1, 7, (1, 1))
    return f'<g transform="translate(40 190) scale(.8)"><path d="{"".join(strokes)}{tail}{frayed(112, 52)}"/></g>'

if __name__ == '__main__':
    for language, word in (('en', latin()), ('ja', kana())):
        with open(os.path.join(OUT, 'magazine', f'masthead-{language}.svg'), 'w') as file:
            file.write(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 900 280" fill="#FFFFFF">{word}</svg>')
