"""The name of the town's paper, as its covers wear it, on the canvas of a cover: masthead.py. It comes undone at its end."""
import os, re
from logo import BRASS, E, OUT, PORCELAIN, THIN, THICK, hang0, move
from pen import n, points, smooth, stroke

# Skeletons of the letters that the logo lacks, and how far the next one stands.
ARCH = 'M0 -30C2 -70 22 -102 43 -102C59 -102 63 -88 63 -72L62 -28C62 -8 70 0 81 0C95 0 107 -16 118 -44'
BOWL = 'M62 -84C52 -106 22 -108 10 -72C-2 -32 6 0 28 0C46 0 58 -24 62 -54'
TAIL = 'C60 84 40 100 18 94C-2 86 0 66 20 50C44 32 76 8 98 -40'
LATIN = {
    'T': (['M-40 -178C-34 -214 10 -208 46 -200C78 -194 108 -196 126 -222', 'M50 -198C40 -130 40 -70 24 -26C14 2 -18 4 -26 -18'], 88),
    'h': (['M-14 -40C24 -80 52 -140 52 -184C52 -214 41 -228 29 -228C8 -228 1 -194 1 -160L0 -14', ARCH], 118),
    'e': ([E], 112),
    'E': (['M104 -178C98 -222 22 -232 18 -178C16 -140 46 -124 72 -122', 'M70 -122C20 -124 -10 -90 -8 -50C-6 -8 26 4 54 0C84 -4 104 -22 118 -48'], 124),
    'v': (['M-8 -78C2 -106 20 -104 24 -72L34 -8', 'M34 -4C58 -22 82 -62 70 -100C78 -84 94 -80 108 -90'], 106),
    'n': (['M2 -95L0 -14', ARCH], 118),
    'i': (['M2 -95L0 -28C0 -8 8 0 19 0C33 0 45 -16 56 -44'], 58),
    'g': ([BOWL, 'M66 -98L62 40' + TAIL], 98),
    'F': (['M-40 -178C-34 -214 10 -208 46 -200C78 -194 108 -196 126 -222', 'M50 -198C40 -130 40 -70 24 -26C14 2 -18 4 -26 -18', 'M2 -112C24 -126 54 -102 92 -118'], 84),
    'r': (['M2 -95L0 -14', 'M0 -34C4 -74 22 -106 46 -100C58 -96 60 -84 54 -74'], 66),
    'a': ([BOWL, 'M66 -98L62 -28C62 -8 70 0 81 0C95 0 107 -16 118 -44'], 118),
    'y': (['M2 -95C-4 -50 -2 -2 28 -2C46 -2 60 -26 64 -54', 'M68 -98L62 40C60 84 40 100 18 94'], 98),
}
KANA = {
    '夕': ['M72 6C62 42 40 70 14 90', 'M56 42L128 42C118 94 78 138 20 156', 'M52 80C68 88 80 100 88 114'],
    '刊': ['M16 34L86 34', 'M4 84L96 84', 'M50 34L50 156', 'M118 30L118 104', 'M152 8L152 136C152 156 138 154 122 142'],
    'ほ': ['M28 16C16 60 16 112 28 152C34 142 40 134 46 124', 'M66 30L146 30', 'M62 74L150 74', 'M108 30C110 70 112 98 110 122C106 148 66 150 64 130C62 108 108 110 150 144'],
    'つ': ['M8 66C50 44 104 32 132 50C160 72 142 124 68 142'],
    'れ': ['M46 8L46 156', 'M12 50L58 44C48 78 28 106 10 124', 'M10 124C40 90 80 48 102 54C124 62 92 108 104 134C112 150 134 142 150 122'],
}

def threads(x, y, k):
    """Where it comes undone."""
    return [f'M{n(x)} {n(y)}C{n(x - 40 * k)} {n(y + a * k)} {n(x - 90 * k)} {n(y + b * k)} {n(x - c * k)} {n(y + d * k)}' for a, b, c, d in ((2, -34, 132, -14), (14, 2, 150, 22), (20, 44, 112, 52))]

def english():
    out, loose, x = [], [], 0
    for word, gap in (('The', 78), ('Evening', 112), ('Fray', 0)):
        for letter in word:
            strokes, wide = LATIN[letter]
            out += [stroke(hang0(move(d, x)), THIN + 2, THICK, 1.5, 7, (.85, .85)) for d in strokes]
            if letter == 'i': out.append(f'M{n(x + 22)} -142a17 17 0 1 0 34 0a17 17 0 1 0 -34 0z')
            x += wide
        x += gap
    return out, threads(x - 94, 94, 1), (-60, x + 12), (-228, 100)

def japanese():
    out, x = [], 0
    for letter in '夕刊ほつれ':
        out += [stroke(move(d, x), 17, 25, 1.2, 6, (.9, .7)) for d in KANA[letter]]
        x += 182
    return out, [f'M{n(x - 34)} 122C{n(x + a)} {n(b)} {n(x + c)} {n(d)} {n(x + e)} {n(f)}' for a, b, c, d, e, f in ((-18, 100, -8, 80, 14, 88), (-14, 112, 0, 120, 20, 114), (-20, 130, -6, 150, 12, 144))], (0, x + 10), (0, 160)

def masthead(name, word, wide, top=60, high=150):
    letters, loose, (x0, x1), (y0, y1) = word
    k = min(wide / (x1 - x0), high / (y1 - y0))
    d = ''.join(letters)
    hair = lambda colour, width: ''.join(f'<path d="{t}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round"/>' for t in loose)
    ground = lambda width, colour: f'<use href="#word" xlink:href="#word" fill="{colour}" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"/>' + hair(colour, width * .8)
    text = ('<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 900 1200"><defs><path id="word" d="' f'{d}' '"/><linearGradient id="mulberry" gradientUnits="userSpaceOnUse" x1="0" y1="' f'{y0}' '" x2="0" y2="' f'{y1}' '">'
            '<stop offset="0" stop-color="#B23E68"/><stop offset="1" stop-color="#7E2346"/></linearGradient><filter id="soft" x="-10%" y="-30%" width="120%" height="170%"><feGaussianBlur stdDeviation="8"/></filter></defs>'
            f'<g transform="translate({n(450 - k * (x0 + x1) / 2)} {n(top - k * y0)}) scale({k:.4g})">'
            f'<g transform="translate(0 12)" opacity=".5" filter="url(#soft)">{ground(44, "#3A1430")}</g>{ground(46, "#E9B7C3")}{ground(40, PORCELAIN)}{hair("#9E3159", 6)}<use href="#word" xlink:href="#word" fill="url(#mulberry)"/></g></svg>')
    with open(os.path.join(OUT, 'magazine', name + '.svg'), 'w') as f: f.write(text)
    print(name, len(text) // 1024, 'KB')

if __name__ == '__main__':
    masthead('name-en', english(), 790)
    masthead('name-ja', japanese(), 620)
