"""A picture out of a film, for the album: the last train on the bridge, and the dress below it. Writes banners/film-first-morning.svg."""
import xml.etree.ElementTree as xml
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2]
SVG = '{http://www.w3.org/2000/svg}'
MOMENT, SEEN = 8.9, '0 300 1080 1200'

def number(text): return float(text.rstrip('s'))
def at_moment(animation):
    """What its attribute is then, or None if nothing has begun."""
    begin, seconds = number(animation.get('begin', '0s')), number(animation.get('dur'))
    if MOMENT < begin: return None
    share = (MOMENT - begin) / seconds
    share = share % 1 if animation.get('repeatCount') else min(1, share)
    values = [[float(v) for v in value.split()] for value in animation.get('values').split(';')]
    steps = len(values) if animation.get('calcMode') == 'discrete' else len(values) - 1
    times = [float(t) for t in animation.get('keyTimes').split(';')] if animation.get('keyTimes') else [i / steps for i in range(len(values))]
    i = max(k for k, t in enumerate(times) if t <= share)
    if animation.get('calcMode') == 'discrete' or i == len(values) - 1: return values[i]
    part = (share - times[i]) / (times[i + 1] - times[i])
    return [a + (b - a) * part for a, b in zip(values[i], values[i + 1])]

kept = xml.Element(SVG + 'defs')
def rest(element):
    """Everything stays where it is, and what isn't seen goes. Its colours stay: others may use them."""
    for child in list(element):
        if child.tag in (SVG + 'animate', SVG + 'animateTransform'):
            element.remove(child)
            if (value := at_moment(child)) is None: continue
            words = ' '.join(f'{v:.2f}'.rstrip('0').rstrip('.') for v in value)
            element.set(child.get('attributeName'), f'{child.get("type")}({words})' if child.get('type') else words)
        elif child.tag == SVG + 'audio': element.remove(child)
        else:
            rest(child)
            if child.get('opacity') != '0': continue
            element.remove(child)
            kept.extend(part for part in child.iter() if part.tag.endswith('Gradient'))

xml.register_namespace('', SVG[1:-1])
film = xml.parse(CONTENT / 'films/first-morning.svg').getroot()
rest(film)
film.insert(0, kept)
del film.attrib['data-seconds']
film.set('viewBox', SEEN)
(CONTENT / 'banners/film-first-morning.svg').write_text(xml.tostring(film, encoding='unicode'))
