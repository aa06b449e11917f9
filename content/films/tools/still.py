"""A picture of the first film for the album: the train in the middle of the bridge, and the lamp lit. Writes banners/film-first-morning.svg."""
import re
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2]

film = (CONTENT / 'films/first-morning.svg').read_text()
film = re.sub(r'<audio [^>]*/>|<animate(?:Transform)? [^>]*/>', '', film)
film = film.replace('translate(1300 0)', 'translate(120 0)').replace('<g opacity="0">', '<g>')
film = re.sub(r'<ellipse [^>]*opacity="0"[^>]*(?:/>|></ellipse>)', '', film)
film = re.sub(r'<svg [^>]*>', '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 300 1080 1200">', film, count=1)
(CONTENT / 'banners/film-first-morning.svg').write_text(film)
