"""Dolls for the cards on which two of them meet: as they stand beside a heroine, happy, and in tears. Writes banners/dolls/."""
import csv, math, re
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2]

# Where her eyes and her mouth are, from the middle of her feet, and how large her face is.
FACES = {'rag-rabbit': ((-27, 30), -288, (2, -249), 1), 'tin-soldier': ((-13, 14), -354, (0, -322), .6),
         'porcelain-bear': ((-37, 42), -288, (2, -243), 1.05), 'curtain-ghost': ((-26, 28), -288, (1, -262), .9)}
ABOVE, WIDTH, HEIGHT = 620, 400, 640


def smile(eyes, y, mouth, size):
    """a mouth that had been waiting for this, and two warm cheeks"""
    cheeks = ''.join(f'<ellipse cx="{x + (14 if x > 0 else -14) * size:.1f}" cy="{y + 24 * size:.1f}" rx="{15 * size:.1f}" ry="{10 * size:.1f}" fill="#F2607E" fill-opacity=".55"/>' for x in eyes)
    lips = f'<g transform="translate({mouth[0]} {mouth[1]}) scale({size})"><path d="M-20 -5Q0 3 20 -5C18 14 8 20 0 20S-18 14 -20 -5Z" fill="#8C2848"/><path d="M-10 13C-6 6 6 6 10 13Q0 22 -10 13Z" fill="#F59AB4"/><path d="M-24 -8Q-21 -3 -16 -4M24 -8Q21 -3 16 -4" fill="none" stroke="#7A3E50" stroke-width="3" stroke-linecap="round"/></g>'
    return cheeks + lips


def cry(eyes, y, mouth, size):
    """two tears on their way, one that has arrived, and a lip that trembles"""
    def drop(x, top, scale):
        return f'<g transform="translate({x:.1f} {top:.1f}) scale({scale:.2f})"><path d="M0 -16C8 -4 12 2 12 9A12 12 0 0 1 -12 9C-12 2 -8 -4 0 -16Z" fill="#7FB6F0"/><path d="M-5 4Q-7 12 0 15" fill="none" stroke="#FFFFFF" stroke-width="3.4" stroke-linecap="round"/></g>'
    tears = ''.join(drop(x + (3 if x > 0 else -3), y + 26 * size, size) + drop(x + (12 if x > 0 else -12) * size, y + 58 * size, size * .8) for x in eyes)
    brows = ''.join(f'<path d="M{x - 12 * size:.1f} {y - (15 if x < 0 else 22) * size:.1f}L{x + 12 * size:.1f} {y - (22 if x < 0 else 15) * size:.1f}" stroke="#5A3226" stroke-width="{4 * size:.1f}" stroke-linecap="round"/>' for x in eyes)
    lip = f'<path transform="translate({mouth[0]} {mouth[1]}) scale({size})" d="M-16 13Q-9 2 -1 6T16 13" fill="none" stroke="#8C2848" stroke-width="5" stroke-linecap="round"/>'
    return brows + lip + tears


def rows(file): return list(csv.DictReader(line for line in (CONTENT / file).read_text().splitlines() if not line.startswith('#')))
def numbers(colour): return [int(colour[i:i + 2], 16) for i in (1, 3, 5)]
PALETTES = {row['palette']: [numbers(colour) for colour in row['colours'].split()] for row in rows('heroine/palettes.csv')}
METALS = ('gold', 'brass', 'silver', 'skin')


def find(colour, palette):
    """how far a colour lies from a palette, at which step, and how far along it"""
    found = []
    for step, (a, b) in enumerate(zip(palette, palette[1:])):
        way = [v - u for u, v in zip(a, b)]
        share = min(1, max(0, sum((c - u) * w for c, u, w in zip(colour, a, way)) / (sum(w * w for w in way) or 1)))
        found.append((math.dist(colour, [u + w * share for u, w in zip(a, way)]), step, share))
    return min(found)


def recolour(drawing, changes):
    """the same doll in the colours that heroine/colourways.csv names, as the wardrobe has her"""
    moves = [change.split('>') for change in changes.split()]

    def move(match):
        colour = numbers(match.group(0))
        (far, step, share), old, new = min((find(colour, PALETTES[old]), old, new) for old, new in moves)
        if min(colour) > 250 or far > 40 or any(find(colour, PALETTES[metal])[0] < min(far, 9) for metal in METALS): return match.group(0)
        was, now = ([u + (v - u) * share for u, v in zip(PALETTES[name][step], PALETTES[name][step + 1])] for name in (old, new))
        return '#' + ''.join(f'{min(255, max(0, round(n + (c - w) / 2))):02X}' for c, w, n in zip(colour, was, now))
    return re.sub(r'#[0-9A-Fa-f]{6}\b', move, drawing)


def write(name, changes='', called=None):
    drawing = recolour((CONTENT / f'heroine/layers/doll/{name}.svg').read_text(), changes) if changes else (CONTENT / f'heroine/layers/doll/{name}.svg').read_text()
    place = re.search(r'<g transform="translate\(([\d.]+) ([\d.]+)\) rotate\(\S+\) scale\(([\d.]+)\)"', drawing)
    x, y, size = map(float, place.groups())
    frame = f'viewBox="{x - WIDTH * size / 2:.0f} {y - ABOVE * size:.0f} {WIDTH * size:.0f} {HEIGHT * size:.0f}" width="{WIDTH}" height="{HEIGHT}"'
    drawing = re.sub(r'viewBox="[^"]*" width="\d+" height="\d+"', frame, drawing, count=1)
    (CONTENT / 'banners/dolls').mkdir(exist_ok=True)
    for mood, face in (('idle', None), ('smile', smile), ('cry', cry)):
        more = f'<g transform="{place.group(0).split(chr(34))[1]}">{face(*FACES[name])}</g>' if face else ''
        (CONTENT / f'banners/dolls/{called or name}-{mood}.svg').write_text(drawing.replace('</svg>', more + '</svg>'))


def case():
    """what they take along: a handkerchief, a map and a biscuit"""
    def belt(x): return f'<path d="M{x} 62H{x + 22}V190H{x}Z" fill="#F2CE7E"/><path d="M{x} 62H{x + 6}V190H{x}Z" fill="#FFF6D2" fill-opacity=".7"/><rect x="{x - 4}" y="104" width="30" height="24" rx="5" fill="#FFF3D6" stroke="#A67B3D" stroke-width="4"/>'
    def stitch(path): return f'<path d="{path}" fill="none" stroke="#FFF1DC" stroke-width="3" stroke-dasharray="9 7" stroke-linecap="round" stroke-opacity=".85"/>'
    body = '<rect x="14" y="56" width="252" height="138" rx="22" fill="url(#leather)"/><path d="M20 150Q140 176 260 150V172Q260 190 242 190H38Q20 190 20 172Z" fill="#5A2838" fill-opacity=".28"/><path d="M32 68H248Q256 70 256 82Q140 66 24 82Q24 70 32 68Z" fill="#FFFFFF" fill-opacity=".35"/>'
    handle = '<path d="M104 56V34Q104 18 122 18H158Q176 18 176 34V56" fill="none" stroke="#6E3A3A" stroke-width="15"/><path d="M104 54V33Q106 20 122 19H156" fill="none" stroke="#E7A98E" stroke-width="5" stroke-linecap="round"/>'
    label = '<g transform="rotate(-9 140 132)"><rect x="104" y="104" width="72" height="52" rx="5" fill="#FFFDF8"/><rect x="110" y="110" width="60" height="40" rx="3" fill="#9CCFD4"/><path d="M110 138Q126 126 142 136T170 132V147Q170 150 167 150H113Q110 150 110 147Z" fill="#F3DDB4"/><circle cx="156" cy="120" r="6" fill="#FFF3CC"/></g>'
    defs = '<defs><linearGradient id="leather" x1=".1" y1="0" x2=".8" y2="1"><stop offset="0" stop-color="#E58C86"/><stop offset=".5" stop-color="#C4607E"/><stop offset="1" stop-color="#8A2652"/></linearGradient></defs>'
    (CONTENT / 'banners/dolls/case.svg').write_text(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 200" width="280" height="200">{defs}{handle}{body}{belt(48)}{belt(210)}{label}{stitch("M30 72H250M30 182H250")}</svg>\n')


if __name__ == '__main__':
    for doll in FACES: write(doll)
    for row in rows('heroine/colourways.csv'):
        if row['base'][5:] in FACES and row['base'].startswith('doll/'): write(row['base'][5:], row['changes'], row['item'][5:])
    case()
