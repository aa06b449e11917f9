"""Frames for the works in the gallery. The game stretches what lies between their corners, so ornaments stay within 60 units of them."""
import pathlib

SIZE, WIDE, OUT = 240, 26, pathlib.Path(__file__).parent.parent / "gallery"

#         light, base, shade, deep, corner, its light
FRAMES = [
    ("#E6C79A", "#C99F6B", "#A97A4C", "#7E5537", "nail", "#F7E3B8"),
    ("#FFFFFF", "#FBF3EC", "#EBDAD3", "#D2B8B4", "scallop", "#F6DDD9"),
    ("#FBE7B2", "#E4BE74", "#C4934E", "#946537", "shell", "#FFF6DA"),
    ("#DDEBD6", "#B5D1B0", "#8DB392", "#5F8A70", "rose", "#F7C3CC"),
    ("#7A6AA6", "#564680", "#3F3166", "#2A2050", "lamp", "#FFE2A0"),
    ("#E796A8", "#C4607E", "#9F4566", "#74304F", "bow", "#FFE9EC"),
]


def moulding(light, base, shade, deep):
    """Light falls from the upper left: on the outer edge above, on the inner one below."""
    near, far, mid = 4, SIZE - 4, 4 + WIDE
    end = SIZE - mid
    sides = [
        (f"M{near} {near}L{far} {near}L{end} {mid}L{mid} {mid}Z", light, base),
        (f"M{near} {near}L{mid} {mid}L{mid} {end}L{near} {far}Z", light, base),
        (f"M{far} {near}L{far} {far}L{end} {end}L{end} {mid}Z", base, shade),
        (f"M{near} {far}L{mid} {end}L{end} {end}L{far} {far}Z", base, shade),
    ]
    parts = []
    for i, (path, first, second) in enumerate(sides):
        across = [("0", "0", "0", "1"), ("0", "0", "1", "0"), ("0", "0", "1", "0"), ("0", "0", "0", "1")][i]
        parts.append(
            f'<linearGradient id="s{i}" x1="{across[0]}" y1="{across[1]}" x2="{across[2]}" y2="{across[3]}">'
            f'<stop offset="0" stop-color="{first}"/><stop offset=".55" stop-color="{second}"/><stop offset="1" stop-color="{shade if i < 2 else first}"/></linearGradient>'
            f'<path d="{path}" fill="url(#s{i})"/>')
    inner = f'<rect x="{mid}" y="{mid}" width="{end - mid}" height="{end - mid}" fill="none" stroke="{deep}" stroke-width="2.5" opacity=".55"/>'
    outer = f'<rect x="{near + 1}" y="{near + 1}" width="{far - near - 2}" height="{far - near - 2}" rx="3" fill="none" stroke="{deep}" stroke-width="2" opacity=".35"/>'
    return "".join(parts) + outer + inner


def petals(x, y, count, far, size, colour, turn=0):
    return "".join(
        f'<ellipse cx="{x}" cy="{y - far}" rx="{size}" ry="{size * 1.25}" fill="{colour}" transform="rotate({turn + i * 360 / count} {x} {y})"/>' for i in range(count))


def corner(kind, light, base, shade, deep, bright):
    """For the upper left corner; its middle lies on the mitre."""
    x = y = 4 + WIDE / 2
    if kind == "nail":
        return f'<circle cx="{x}" cy="{y + 1.5}" r="6" fill="{deep}" opacity=".5"/><circle cx="{x}" cy="{y}" r="5.5" fill="#D9AE62"/><circle cx="{x - 1.6}" cy="{y - 1.8}" r="2" fill="{bright}"/>'
    if kind == "scallop":
        return f'<circle cx="{x}" cy="{y + 2}" r="19" fill="{deep}" opacity=".45"/>' + petals(x, y, 8, 11, 6, light) + petals(x, y, 8, 6, 4, bright, 22.5) + f'<circle cx="{x}" cy="{y}" r="4.5" fill="#C9A06A"/>'
    if kind == "shell":
        rays = "".join(f'<path d="M{x + 14} {y + 14}L{x - 15 + i * 4.6:.1f} {y + 10 - i * 4.6:.1f}" stroke="{shade}" stroke-width="1.6" stroke-linecap="round"/>' for i in range(6))
        return f'<path d="M{x + 17} {y + 17}C{x - 24} {y + 22} {x - 22} {y - 22} {x + 22} {y - 24}C{x + 24} {y} {x + 22} {y + 12} {x + 17} {y + 17}Z" fill="{base}" stroke="{deep}" stroke-opacity=".4" stroke-width="1.5"/>{rays}<circle cx="{x + 13}" cy="{y + 13}" r="5" fill="{bright}"/>'
    if kind == "rose":
        leaf = f'<path d="M{x} {y}C{x + 10} {y - 10} {x + 24} {y - 10} {x + 33} {y + 1}C{x + 22} {y + 8} {x + 10} {y + 8} {x} {y}Z" fill="#6E9F78"/>'
        return leaf + f'<g transform="rotate(90 {x} {y})">{leaf}</g>' + f'<circle cx="{x}" cy="{y + 2}" r="16" fill="{deep}" opacity=".35"/>' + petals(x, y, 5, 8, 8, "#DF8296") + petals(x, y, 5, 4, 5.5, bright, 36) + f'<circle cx="{x}" cy="{y}" r="3.4" fill="#C4607E"/>'
    if kind == "lamp":
        return f'<circle cx="{x}" cy="{y}" r="22" fill="{bright}" opacity=".18"/><circle cx="{x}" cy="{y}" r="14" fill="{bright}" opacity=".3"/><ellipse cx="{x}" cy="{y}" rx="8" ry="10" fill="{bright}"/><path d="M{x - 5} {y - 9}H{x + 5}M{x - 5} {y + 9}H{x + 5}" stroke="#C9A06A" stroke-width="3" stroke-linecap="round"/>'
    loop = f'<path d="M{x} {y}C{x + 6} {y - 16} {x + 26} {y - 15} {x + 25} {y - 2}C{x + 25} {y + 8} {x + 8} {y + 8} {x} {y}Z" fill="{light}" stroke="{deep}" stroke-opacity=".4" stroke-width="1.4"/>'
    return loop + f'<g transform="rotate(90 {x} {y}) translate(0 {2 * y}) scale(1 -1)">{loop}</g>' + f'<circle cx="{x}" cy="{y}" r="6" fill="{base}" stroke="{bright}" stroke-width="1.4"/>'


def stick():
    """Two lengths of gilt moulding, cut for a corner, as the framer sells them."""
    light, base, shade, deep, _, bright = FRAMES[2]
    grain = '<linearGradient id="g" x1="0" y1="0" x2="0" y2="1">' + "".join(
        f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in [(0, bright), (.22, light), (.3, shade), (.42, light), (.62, base), (.74, shade), (1, deep)]) + "</linearGradient>"
    length = '<path d="M-104 -22H104L60 22H-60Z" fill="url(#g)"/>' + "".join(
        f'<ellipse cx="{x}" cy="6" rx="7" ry="5" fill="{bright}" opacity=".8"/>' for x in range(-54, 60, 27))
    below = f'<ellipse cx="132" cy="214" rx="92" ry="12" fill="#7A4E68" opacity=".22"/>'
    tie = '<path d="M112 96C122 108 128 124 126 142" stroke="#C4607E" stroke-width="11" fill="none"/><path d="M120 118C96 92 76 104 84 118C90 128 106 126 120 118ZM122 118C140 88 162 98 158 114C154 126 138 124 122 118Z" fill="#E796A8" stroke="#9F4566" stroke-width="2"/>'
    return f'{grain}{below}<g transform="translate(128 152) rotate(-24)">{length}</g><g transform="translate(122 106) rotate(-38)">{length}</g>{tie}'


def draw():
    (OUT.parent / "items" / "gilt-moulding.svg").write_text(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" width="256" height="256">{stick()}</svg>\n')
    OUT.mkdir(exist_ok=True)
    for number, (light, base, shade, deep, kind, bright) in enumerate(FRAMES, 1):
        one = corner(kind, light, base, shade, deep, bright)
        corners = one + "".join(f'<g transform="translate({x} {y}) scale({w} {h})">{one}</g>' for x, y, w, h in [(SIZE, 0, -1, 1), (0, SIZE, 1, -1), (SIZE, SIZE, -1, -1)])
        (OUT / f"frame-{number}.svg").write_text(
            f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {SIZE} {SIZE}" width="{SIZE}" height="{SIZE}">{moulding(light, base, shade, deep)}{corners}</svg>\n')


if __name__ == "__main__":
    draw()
