#!/usr/bin/env python3
"""Puts a place together from its layers and draws a picture of it.

  python3 compose.py SCENE [layer/variant ...] [mood] -o FILE.png
  python3 compose.py shop                                   # the room as its file shows it
  python3 compose.py shop evening wall/wall2-02 lamp/lamp2-03 -o out.png
  python3 compose.py shop --list                            # layers in order, moods

layer/variant shows that variant instead of the others; layer/none hides the layer; a mood is a named set of variants.
Without a choice the picture shows the file as it is, which is its first mood.
  --wide        with the 40 spare units left and right
  --scale N     pixels for each unit (2)
  --over FILE   lay a person (SVG or PNG) over it; --place X,Y,H puts its feet at X,Y, H units high
  --split DIR   one clear picture for each layer shown, as the game loads them
"""
import base64
import os
import re
import struct
import subprocess
import sys
import tempfile
import xml.etree.ElementTree as ET

HERE = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../content/art/rooms'))
NS = 'http://www.w3.org/2000/svg'
ET.register_namespace('', NS)
ET.register_namespace('xlink', 'http://www.w3.org/1999/xlink')


def load(scene):
    path = scene if scene.endswith('.svg') else os.path.join(HERE, scene + '.svg')
    return ET.parse(path).getroot()


def layers(root):
    return [g for g in root if '/' in g.get('id', '')]


def moods(root):
    return {k[10:]: v.split() for k, v in root.attrib.items() if k.startswith('data-mood-')}


def choose(root, wanted):
    """Shows the wanted variants. Returns the colour that persons take on here. The first mood is the file as it is."""
    named = moods(root)
    picks, tint = [], None
    for w in wanted:
        picks += [w] if '/' in w else named.get(w) or sys.exit(f'no mood "{w}"; there are: {", ".join(named)}')
    for p in next(iter(named.values()), []) + picks:
        if p.startswith('person:'):
            tint = p[7:]
    picks = [p for p in picks if '/' in p]
    ids = [g.get('id') for g in layers(root)]
    for p in picks:
        layer, variant = p.split('/', 1)
        if variant != 'none' and p not in ids:
            sys.exit(f'no "{p}"; this layer has: ' + ', '.join(i for i in ids if i.startswith(layer + '/')))
        for g in layers(root):
            if g.get('id').startswith(layer + '/'):
                if g.get('id') == p:
                    g.attrib.pop('display', None)
                else:
                    g.set('display', 'none')
    return tint


def frame(root, wide=False):
    x, w = (-40, 455) if wide else (0, 375)
    root.set('viewBox', f'{x} 0 {w} 812')
    root.set('width', str(w))
    root.set('height', '812')


def tinted(tint, things):
    """Tints persons in the colour of the hour."""
    r, g, b = (int(tint[i:i + 2], 16) / 255 for i in (1, 3, 5))
    f = ET.fromstring(f'<filter xmlns="{NS}" id="hour" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">'
                      f'<feColorMatrix values="{r:.3f} 0 0 0 0 0 {g:.3f} 0 0 0 0 0 {b:.3f} 0 0 0 0 0 1 0"/></filter>')
    out = ET.Element(f'{{{NS}}}g', filter='url(#hour)')
    out.extend([f] + things)
    return out


def person(file, place):
    """Loads another drawing and places it by its feet."""
    x, y, h = (float(v) for v in place.split(','))
    if file.endswith('.png'):
        data = open(file, 'rb').read()
        pw, ph = struct.unpack('>II', data[16:24])
        w = h * pw / ph
        return ET.Element(f'{{{NS}}}image', x=f'{x - w / 2:.1f}', y=f'{y - h:.1f}', width=f'{w:.1f}', height=f'{h:.1f}',
                          href='data:image/png;base64,' + base64.b64encode(data).decode())
    p = ET.parse(file).getroot()
    vx, vy, vw, vh = (float(v) for v in p.get('viewBox').split())
    s = h / vh
    g = ET.Element(f'{{{NS}}}g', transform=f'translate({x - vw * s / 2 - vx * s:.2f} {y - h - vy * s:.2f}) scale({s:.4f})')
    text = ET.tostring(p, encoding='unicode')
    for i in set(re.findall(r'\bid="([^"]+)"', text)):       # its ids must differ from ours
        text = text.replace(f'id="{i}"', f'id="over-{i}"').replace(f'#{i})', f'#over-{i})').replace(f'href="#{i}"', f'href="#over-{i}"')
    g.extend(list(ET.fromstring(text)))
    return g


def paint(root, out, scale=2):
    with tempfile.NamedTemporaryFile('wb', suffix='.svg', delete=False) as f:
        f.write(ET.tostring(root))
    try:
        subprocess.run(['rsvg-convert', '-z', str(scale), f.name, '-o', out], check=True)
    finally:
        os.unlink(f.name)


def picture(scene, wanted, out, scale=2, wide=False, over=()):
    root = load(scene)
    tint = choose(root, wanted)
    frame(root, wide)
    if over:
        root.append(tinted(tint or '#FFFFFF', [person(file, place) for file, place in over]))
    paint(root, out, scale)


def split(scene, wanted, folder, scale=2):
    """Writes a picture of each layer. One that begins with a shade gives two: the shade on white, to multiply, and the
    rest."""
    root = load(scene)
    choose(root, wanted)
    frame(root, True)
    os.makedirs(folder, exist_ok=True)
    shown = [g for g in layers(root) if g.get('display') != 'none']
    for o in layers(root):
        o.set('display', 'none')
    for i, g in enumerate(shown):
        name = os.path.join(folder, f'{i:02}-{g.get("id").replace("/", "-")}')
        g.attrib.pop('display')
        shades = [c for c in g if c.get('data-blend') == 'multiply']
        rest = [c for c in g if c not in shades]
        if shades:
            white = ET.Element(f'{{{NS}}}rect', x='-40', width='455', height='812', fill='#fff')
            g[:] = [white] + shades
            paint(root, name + '-multiply.png', scale)
            g[:] = rest
        if rest:
            paint(root, name + '.png', scale)
        g.set('display', 'none')


def main():
    a = sys.argv[1:]
    if not a or a[0] in ('-h', '--help'):
        sys.exit(__doc__)
    scene, wanted, over, place = a.pop(0), [], [], '187,800,600'
    out, scale, wide, folder = None, 2, False, None
    while a:
        w = a.pop(0)
        if w == '-o':
            out = a.pop(0)
        elif w == '--scale':
            scale = float(a.pop(0))
        elif w == '--wide':
            wide = True
        elif w == '--over':
            over.append([a.pop(0), place])
        elif w == '--place':
            over[-1][1] = a.pop(0)
        elif w == '--split':
            folder = a.pop(0)
        elif w == '--list':
            root = load(scene)
            for g in layers(root):
                print('  ' if g.get('display') == 'none' else '* ', g.get('id'))
            for k, v in moods(root).items():
                print(f'mood {k}:', ' '.join(v))
            return
        else:
            wanted.append(w)
    if folder:
        split(scene, wanted, folder, scale)
    if out or not folder:
        picture(scene, wanted, out or scene + '.png', scale, wide, over)


if __name__ == '__main__':
    main()
