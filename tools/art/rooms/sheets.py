#!/usr/bin/env python3
"""Draws all sheets anew: python3 sheets.py"""
import base64
import os
import subprocess
import tempfile

import compose

HERE = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../content/art/rooms'))
OUT = os.path.join(HERE, 'sheets')
PLACES = 'dressing shop busstop door street harbour council backstep'.split()

EIGHT = [                       # wall floor lamp table chairs rug hanging plant picture, then the hour
    ('000000000', 'day'), ('111111111', 'day'), ('223122312', 'day'), ('332333223', 'day'),
    ('213231132', 'evening'), ('121313321', 'lit'), ('312222213', 'lit'), ('232133131', 'lit')]
SLOTS = 'wall floor lamp table chairs rug hanging plant picture'.split()


def combination(code):
    return [f'{s}/{s}2-0{d}' for s, d in zip(SLOTS, code)]


def sheet(name, pictures, across, w=375, h=812, gap=12, scale=1.2):
    """pictures: (scene, wanted, part of the scene as x,y,w,h or None)"""
    rows = -(-len(pictures) // across)
    body = []
    with tempfile.TemporaryDirectory() as tmp:
        for i, (scene, wanted, part) in enumerate(pictures):
            f = os.path.join(tmp, f'{i}.png')
            root = compose.load(scene)
            compose.choose(root, wanted)
            compose.frame(root)
            if part:
                root.set('viewBox', ' '.join(map(str, part)))
                root.set('width', str(w))
                root.set('height', str(h))
            compose.paint(root, f, scale)
            data = base64.b64encode(open(f, 'rb').read()).decode()
            x, y = gap + i % across * (w + gap), gap + i // across * (h + gap)
            body.append(f'<image x="{x}" y="{y}" width="{w}" height="{h}" href="data:image/png;base64,{data}"/>')
        full = f'{gap + across * (w + gap)}', f'{gap + rows * (h + gap)}'
        svg = os.path.join(tmp, 'sheet.svg')
        with open(svg, 'w') as f:
            f.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{full[0]}" height="{full[1]}"><rect width="100%" height="100%" fill="#FFF3E6"/>{"".join(body)}</svg>')
        subprocess.run(['rsvg-convert', '--unlimited', '-z', str(scale), svg, '-o', os.path.join(OUT, name + '.png')], check=True)
    print(name)


def main():
    os.makedirs(OUT, exist_ok=True)
    for p in PLACES:
        compose.picture(p, [], os.path.join(OUT, p + '.png'))
    sheet('places', [(p, [], None) for p in PLACES], 4)
    sheet('hours', [(p, [m], None) for p in PLACES for m in compose.moods(compose.load(p)) if m not in ('shabby', 'dry', 'pole')], 6, scale=.8)
    sheet('shop-eight', [('shop', combination(c) + [m], None) for c, m in EIGHT], 4)
    parts = dict(wall=(150, 60, 170, 300), floor=(0, 440, 375, 300), lamp=(120, 40, 140, 140), table=(90, 430, 200, 180), chairs=(30, 400, 320, 200), rug=(0, 500, 375, 200), hanging=(20, 84, 190, 370), plant=(-40, 350, 150, 230), picture=(205, 150, 120, 130))
    for s in SLOTS:
        x, y, w, h = parts[s]
        k = 300 / max(w, h)
        sheet('shop-' + s, [('shop', [f'{s}/{s}2-0{i}'], (x, y, w, h)) for i in range(4)], 4, w=round(w * k), h=round(h * k), scale=1.6)


if __name__ == '__main__':
    main()
