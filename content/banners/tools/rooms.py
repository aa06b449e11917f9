"""What can be laid into a furnished room: light, weather and feelings. Writes ../rooms and the samples of the filters.
python3 rooms.py"""
import csv, math, os, random, re

HERE = os.path.dirname(os.path.abspath(__file__))
OUT, EFFECTS, MARKS = f'{HERE}/../rooms', f'{HERE}/../effects', f'{HERE}/../../icons/marks'
TABLE = f'{HERE}/../../tables/items_filter.csv'

def svg(width, height, body, defs='', view=None):
    return (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 {view or f"{width} {height}"}" '
            f'width="{width}" height="{height}"><defs>{defs}</defs>{body}</svg>\n')

def save(name, text): open(f'{OUT}/{name}.svg', 'w').write(text)

def parts(*names):
    """drawings of particles, to be used again and again"""
    out = []
    for name in names:
        text = open(f'{EFFECTS}/{name}.svg').read()
        side = float(re.search(r'viewBox="0 0 ([\d.]+)', text)[1])
        inner = re.sub(r'^.*?<svg[^>]*>|</svg>\s*$', '', text, flags=re.S)
        inner = re.sub(r'\bid="([^"]+)"', rf'id="{name}-\1"', inner)
        inner = re.sub(r'url\(#([^)]+)\)', rf'url(#{name}-\1)', inner)
        out.append(f'<g id="{name}"><g transform="scale({1 / side:.5f}) translate({-side / 2} {-side / 2})">{inner}</g></g>')
    return ''.join(out)

def put(name, x, y, size, turn=0, opacity=1):
    return f'<use xlink:href="#{name}" transform="translate({x:.0f} {y:.0f}) rotate({turn:.0f}) scale({size:.0f})" opacity="{opacity:.2f}"/>'

def strewn(seed, names, count, width, height, sizes, keep=lambda x, y: True, turns=360):
    """none on another, the small ones first"""
    luck, found = random.Random(seed), []
    for _ in range(4000):
        if len(found) == count: break
        size = luck.uniform(0, 1) ** 1.6 * (sizes[1] - sizes[0]) + sizes[0]
        x, y = luck.uniform(size * .6, width - size * .6), luck.uniform(size * .6, height - size * .6)
        if keep(x / width, y / height) and all(math.hypot(x - a, y - b) > (size + s) * .62 for a, b, s, _, _ in found):
            found.append((x, y, size, luck.uniform(0, turns), luck.choice(names)))
    return ''.join(put(name, x, y, size, turn, .55 + .45 * (size - sizes[0]) / (sizes[1] - sizes[0])) for x, y, size, turn, name in sorted(found, key=lambda one: one[2]))

def beams():
    defs = ('<linearGradient id="b" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF6D8" stop-opacity=".62"/>'
            '<stop offset=".55" stop-color="#FFEDBE" stop-opacity=".3"/><stop offset="1" stop-color="#FFE7AE" stop-opacity="0"/></linearGradient>')
    body = ''
    for n, (x, w, fall) in enumerate(((40, 110, 250), (190, 60, 270), (290, 150, 300), (490, 46, 320))):
        defs += f'<filter id="s{n}" x="-20%" y="-5%" width="140%" height="110%"><feGaussianBlur stdDeviation="9"/></filter>'
        body += f'<path d="M{x} 0H{x + w}L{x + w * 1.7 + fall} 1180H{x + fall - w * .2}Z" fill="url(#b)" filter="url(#s{n})"/>'
    return svg(1000, 1200, body + strewn(4, ['glow'], 26, 1000, 1100, (8, 26), lambda x, y: .08 + .3 * y < x < .62 + .28 * y), defs + parts('glow'))

def bubbles():
    defs = ('<radialGradient id="u" cx=".5" cy=".5" r=".5"><stop offset=".62" stop-color="#FFFFFF" stop-opacity=".04"/><stop offset=".86" stop-color="#CFE6FF" stop-opacity=".34"/>'
            '<stop offset=".95" stop-color="#F6C9E4" stop-opacity=".7"/><stop offset="1" stop-color="#FFFFFF" stop-opacity=".9"/></radialGradient>'
            '<g id="bubble"><circle r=".5" fill="url(#u)"/><path d="M-.33 -.14A.36 .36 0 0 1 -.1 -.34" fill="none" stroke="#FFFFFF" stroke-width=".05" stroke-linecap="round"/>'
            '<circle cx=".22" cy=".25" r=".035" fill="#FFFFFF" opacity=".85"/></g>')
    luck, body = random.Random(9), ''
    found = []
    while len(found) < 24:
        size = luck.uniform(0, 1) ** 1.8 * 150 + 26
        y = luck.uniform(size / 2, 1000 - size / 2); x = 350 + (luck.uniform(-1, 1)) * (330 - size / 2) * (.35 + .65 * y / 1000)
        if all(math.hypot(x - a, y - b) > (size + s) * .54 for a, b, s in found): found.append((x, y, size))
    for x, y, size in found: body += f'<use xlink:href="#bubble" transform="translate({x:.0f} {y:.0f}) scale({size:.0f})"/>'
    return svg(700, 1000, body, defs)

def fireflies():
    defs = ('<radialGradient id="f"><stop offset="0" stop-color="#FFFCE0"/><stop offset=".14" stop-color="#FFF3A0"/><stop offset=".34" stop-color="#E4EE7E" stop-opacity=".42"/>'
            '<stop offset="1" stop-color="#CFE070" stop-opacity="0"/></radialGradient><circle id="fly" r=".5" fill="url(#f)"/>')
    return svg(900, 900, strewn(21, ['fly'], 26, 900, 900, (34, 120)), defs)

def tune():
    """five lines that have got up and gone"""
    def at(t, line): return 40 + 820 * t, 280 + 120 * math.sin(t * 5.4 + .4) + (line - 2) * (26 + 10 * math.sin(t * 3))
    body = ''
    for line in range(5):
        points = [at(i / 40, line) for i in range(41)]
        body += '<path d="M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + '" fill="none" stroke="#B98D4C" stroke-width="4" stroke-linecap="round" stroke-linejoin="round" opacity=".9"/>'
    for t, line, kind, colour in ((.14, 3, 1, '#9E3159'), (.27, 1, 2, '#3A5E8C'), (.45, 3, 1, '#2F6F5E'), (.58, 2, 1, '#9E3159'), (.7, 1, 2, '#B9822E'), (.9, 3, 1, '#3A5E8C')):
        x, y = at(t, line)
        head = lambda x, y: f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="21" ry="15" transform="rotate(-20 {x:.1f} {y:.1f})" fill="{colour}"/><ellipse cx="{x - 5:.1f}" cy="{y - 5:.1f}" rx="7" ry="4" transform="rotate(-20 {x:.1f} {y:.1f})" fill="#FFFFFF" opacity=".4"/>'
        stem = lambda x, y: f'<path d="M{x + 19:.1f} {y - 6:.1f}V{y - 100:.1f}" stroke="{colour}" stroke-width="7" stroke-linecap="round" fill="none"/>'
        body += head(x, y) + stem(x, y)
        if kind == 2: body += head(x + 66, y - 10) + stem(x + 66, y - 10) + f'<path d="M{x + 16:.1f} {y - 104:.1f}L{x + 88:.1f} {y - 114:.1f}V{y - 92:.1f}L{x + 16:.1f} {y - 82:.1f}Z" fill="{colour}"/>'
        else: body += f'<path d="M{x + 19:.1f} {y - 100:.1f}C{x + 24:.1f} {y - 74:.1f} {x + 52:.1f} {y - 72:.1f} {x + 44:.1f} {y - 38:.1f}C{x + 44:.1f} {y - 56:.1f} {x + 32:.1f} {y - 62:.1f} {x + 19:.1f} {y - 66:.1f}Z" fill="{colour}"/>'
    return svg(900, 500, body)

def steam():
    defs, body, luck = '', '', random.Random(3)
    for n in range(16):
        x, y, r = 80 + 840 * luck.random(), 190 + 150 * luck.random(), 70 + 90 * luck.random()
        defs += f'<radialGradient id="m{n}"><stop offset="0" stop-color="#FFFFFF" stop-opacity=".62"/><stop offset=".5" stop-color="#FDF6FB" stop-opacity=".34"/><stop offset="1" stop-color="#F3E9F6" stop-opacity="0"/></radialGradient>'
        body += f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{r * 1.7:.0f}" ry="{r:.0f}" fill="url(#m{n})"/>'
    return svg(1000, 460, body, defs)

def through(colour, light):
    """a colour, as the game shows it in that light"""
    left, tint = light.split(',')
    left = float(left)
    rgb, shine = ([int(text[i:i + 2], 16) for i in (1, 3, 5)] for text in (colour, tint))
    grey = .30 * rgb[0] + .59 * rgb[1] + .11 * rgb[2]
    return '#' + ''.join(f'{min(255, max(0, round(s / 255 * (left * c + (1 - left) * grey)))):02X}' for c, s in zip(rgb, shine))

def view(light):
    """the same view through each of them"""
    body = ('<rect x="14" y="14" width="212" height="212" rx="26" fill="#9CCBEE"/><path d="M14 120C70 96 130 98 226 124V200A26 26 0 0 1 200 226H40A26 26 0 0 1 14 200Z" fill="#F6D9B4"/>'
            '<circle cx="172" cy="66" r="24" fill="#FFE08A"/><path d="M48 66C50 52 70 50 76 62C90 58 98 74 86 80H50C38 80 38 68 48 66Z" fill="#FFFFFF"/>'
            '<path d="M14 150C60 126 96 132 128 152C166 130 200 138 226 152V200A26 26 0 0 1 200 226H40A26 26 0 0 1 14 200Z" fill="#7DB58A"/>'
            '<path d="M72 134H128V190H72Z" fill="#FFF3E4"/><path d="M62 138L100 104L138 138Z" fill="#B5446E"/><path d="M92 160H110V190H92Z" fill="#8A5B3C"/>'
            '<path d="M164 190V160" stroke="#8A5B3C" stroke-width="8"/><circle cx="164" cy="146" r="24" fill="#E58FA8"/>'
            '<path d="M14 196C80 184 160 190 226 200A26 26 0 0 1 200 226H40A26 26 0 0 1 14 200Z" fill="#5F9C74"/>')
    body = re.sub(r'#[0-9A-F]{6}', lambda colour: through(colour[0], light), body)
    return svg(240, 240, body + '<rect x="10" y="10" width="220" height="220" rx="30" fill="none" stroke="#B98D4C" stroke-width="8"/><rect x="17" y="17" width="206" height="206" rx="24" fill="none" stroke="#F0DFBC" stroke-width="4"/>')

if __name__ == '__main__':
    os.makedirs(OUT, exist_ok=True)
    save('beams', beams())
    save('petals', svg(900, 1000, strewn(5, ['petal-1', 'petal-2', 'petal-3'], 40, 900, 1000, (40, 120), lambda x, y: abs(x - .25 - .5 * y) < .34), parts('petal-1', 'petal-2', 'petal-3')))
    save('snow', svg(900, 1100, strewn(8, ['snowflake', 'glow', 'glow'], 60, 900, 1100, (22, 96)), parts('snowflake', 'glow')))
    save('sparkles', svg(800, 800, strewn(12, ['sparkle'], 22, 800, 800, (50, 190), turns=0), parts('sparkle')))
    for name, draw in {'bubbles': bubbles, 'fireflies': fireflies, 'tune': tune, 'steam': steam}.items(): save(name, draw())
    for mark in sorted(os.listdir(MARKS)):
        if not mark.startswith('feeling-'): continue
        save(mark[:-4], re.sub(r'width="128" height="128"', 'width="240" height="240"', open(f'{MARKS}/{mark}').read(), count=1))
    with open(TABLE) as rows:
        for row in csv.DictReader((line for line in rows if not line.startswith('#')), delimiter=';'):
            if row['Type'] == '21': save(row['Icon'].split('/')[-1], view(row['ExtParam1']))
