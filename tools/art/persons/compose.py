#!/usr/bin/env python3
"""Puts a person together from the layers and renders a PNG.

    python3 compose.py mila [slot/skin ...] [--face smile] [--pose hold] [--mouth talk-2] [--lids half]
                       [--crop full|bust|head] [--flip] [--size PX] [--back COLOUR] -o out.png

    python3 compose.py check          looks for slots, colours and definitions that do not exist

Everything it knows stands in content/art/persons/rig.json (bones, slots, persons, faces, poses)
and in layers/*.svg beside it.
"""
import argparse
import glob
import json
import math
import os
import re
import subprocess
import sys

import ink

HERE = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../content/art/persons'))


# ---------------------------------------------------------------- colours

def rgb(c):
    c = c.lstrip('#')
    if len(c) == 3:
        c = ''.join(x * 2 for x in c)
    return [int(c[i:i + 2], 16) for i in (0, 2, 4)]


def mix(a, b, t):
    return '#%02x%02x%02x' % tuple(round(x + (y - x) * t) for x, y in zip(rgb(a), rgb(b)))


def darker(c):
    """A colour multiplied by itself: deeper and fuller, never grey."""
    return '#%02x%02x%02x' % tuple(round(x * x / 255) for x in rgb(c))


def marks(given, rules):
    """All colour marks: the given ones, and those that rig.json mixes from them."""
    out = {k: '#' + v.lstrip('#') for k, v in given.items()}
    for name, (base, other, t) in rules.items():
        if name not in out and base in out:
            c = out[base]
            out[name] = mix(c, darker(c) if other == 'darker' else out.get(other, other), t)
    return out


# ---------------------------------------------------------------- layers

GROUP = re.compile(r'<(/?)g\b([^>]*?)(/?)>')


def group_end(text, start):
    """Where the <g> that starts at `start` ends."""
    depth = 0
    for m in GROUP.finditer(text, start):
        if m.group(1):
            depth -= 1
        elif not m.group(3):
            depth += 1
        if depth == 0:
            return m.end()
    raise ValueError('open group: ' + text[start:start + 80])


def attributes(tag):
    return dict(re.findall(r'([\w:-]+)="([^"]*)"', tag))


class Library:
    """Every skin of every file: id -> {slot: svg text}, its own colours, and the definitions it may use."""

    def __init__(self, folder=os.path.join(HERE, 'layers')):
        self.skins = {}
        self.defs = {}
        common = ''
        files = sorted(glob.glob(os.path.join(folder, '*.svg')), key=lambda f: ('common' not in f, f))
        for name in files:
            with open(name, encoding='utf-8') as f:
                text = ink.bake(re.sub(r'<!--.*?-->', '', f.read(), flags=re.S))
            defs = dict(self.elements(text))
            if os.path.basename(name) == 'common.svg':
                common = defs
            self.read(text, {**common, **defs}, name)

    @staticmethod
    def elements(text):
        """The definitions of a file, by id."""
        for block in re.findall(r'<defs>(.*?)</defs>', text, flags=re.S):
            depth = 0
            for m in re.finditer(r'<(/?)([\w:]+)\b[^>]*?(/?)>', block):
                if m.group(1):
                    depth -= 1
                else:
                    if depth == 0:
                        start, name = m.start(), re.search(r'\bid="([^"]+)"', m.group(0))
                    depth += 0 if m.group(3) else 1
                if depth == 0:
                    yield name.group(1), block[start:m.end()]

    def read(self, text, defs, file):
        for m in re.finditer(r'<g\b[^>]*\bid="([^"/]+/[^"]+)"[^>]*>', text):
            body = text[m.end():group_end(text, m.start()) - 4] if not m.group(0).endswith('/>') else ''
            at = attributes(m.group(0))
            parts = {}
            for p in re.finditer(r'<g\b[^>]*\bdata-slot="([^"]+)"[^>]*>', body):
                parts.setdefault(p.group(1), '')
                parts[p.group(1)] += body[p.start():group_end(body, p.start())]
            if not parts and body.strip():
                parts[m.group(1).split('/')[0]] = '<g>' + body + '</g>'
            if m.group(1) in self.skins:
                print('twice:', m.group(1), file, file=sys.stderr)
            self.skins[m.group(1)] = {
                'parts': parts, 'defs': defs, 'like': at.get('data-like'), 'hides': at.get('data-hides', '').split(),
                'name': at.get('data-name'),
                'colours': {k[5:]: v for k, v in at.items()
                            if k.startswith('data-') and k not in ('data-like', 'data-slot', 'data-name', 'data-hides')}}

    def skin(self, name):
        s = self.skins.get(name)
        if s is None:
            raise SystemExit('no such skin: ' + name)
        if s['like']:
            base = self.skin(s['like'])
            return {**base, 'colours': {**base['colours'], **s['colours']}}
        return s


def needed(body, defs):
    """The definitions that a picture uses, and those that these use."""
    out, todo = {}, [body]
    while todo:
        for ref in re.findall(r'(?:url\(#|href="#)([\w-]+)', todo.pop()):
            if ref not in out:
                if ref not in defs:
                    print('no definition:', ref, file=sys.stderr)
                    continue
                out[ref] = defs[ref]
                todo.append(defs[ref])
    return ''.join(out.values())


# ---------------------------------------------------------------- bones

def multiply(a, b):
    return (a[0] * b[0] + a[2] * b[1], a[1] * b[0] + a[3] * b[1],
            a[0] * b[2] + a[2] * b[3], a[1] * b[2] + a[3] * b[3],
            a[0] * b[4] + a[2] * b[5] + a[4], a[1] * b[4] + a[3] * b[5] + a[5])


def turn(at, degrees=0, move=(0, 0), scale=(1, 1)):
    """Turn and stretch about a joint, then move."""
    r = math.radians(degrees)
    c, s = math.cos(r), math.sin(r)
    m = (c * scale[0], s * scale[0], -s * scale[1], c * scale[1], 0, 0)
    m = multiply((1, 0, 0, 1, at[0] + move[0], at[1] + move[1]), m)
    return multiply(m, (1, 0, 0, 1, -at[0], -at[1]))


def matrices(rig, *poses):
    """Bone -> matrix, from turns that add up."""
    change = {}
    for pose in poses:
        for bone, v in (pose or {}).items():
            old = change.setdefault(bone, {'turn': 0, 'move': [0, 0], 'scale': [1, 1]})
            v = {'turn': v} if isinstance(v, (int, float)) else v
            old['turn'] += v.get('turn', 0)
            old['move'] = [a + b for a, b in zip(old['move'], v.get('move', (0, 0)))]
            old['scale'] = [a * b for a, b in zip(old['scale'], v.get('scale', (1, 1)))]
    out = {}
    for name, bone in rig['bones'].items():      # parents stand first
        c = change.get(name, {'turn': 0, 'move': (0, 0), 'scale': (1, 1)})
        own = turn(bone['at'], c['turn'], c['move'], c['scale'])
        up = bone.get('parent')
        out[name] = multiply(out[up], own) if up else own
    return out


# ---------------------------------------------------------------- person

EASE = {
    'line': lambda t: t,
    'sine': lambda t: (1 - math.cos(math.pi * t)) / 2,
    'out': lambda t: 1 - (1 - t) ** 2,
    'back': lambda t: 1 + 2.2 * (t - 1) ** 3 + 1.2 * (t - 1) ** 2,      # a small overshoot
}


def change(v):
    """A key is degrees, or turn, move and scale."""
    return {'turn': v} if isinstance(v, (int, float)) else v


def at_time(keys, t):
    """The change of one bone at a moment; a key's ease leads to it."""
    before = keys[0]
    for key in keys:
        if key[0] > t:
            k = EASE[key[2] if len(key) > 2 else 'line']((t - before[0]) / (key[0] - before[0]))
            a, b = change(before[1]), change(key[1])
            out = {}
            for name, plain in (('turn', 0), ('move', [0, 0]), ('scale', [1, 1])):
                x, y = a.get(name, plain), b.get(name, plain)
                out[name] = x + (y - x) * k if name == 'turn' else [p + (q - p) * k for p, q in zip(x, y)]
            return out
        before = key
    return change(before[1])


def moment(rig, name, t):
    """What an animation does at t seconds: bones, and the mouth, lids and skins it sets."""
    a = rig['animations'][name]
    if a.get('loop'):
        t %= a['seconds']
    shown = lambda keys: next((k[1] for k in reversed(keys) if k[0] <= t), None)
    return {'extra': {b: at_time(k, t) for b, k in a.get('bones', {}).items()},
            'mouth': shown(a.get('mouth', [])), 'lids': shown(a.get('lids', [])),
            'more': a.get('skins', []) if t < a['seconds'] else []}


def crop_box(rig, who, name, pose='idle'):
    """A crop's box; bust and head hang on the neck joint, so that they fit tall and small persons."""
    c = rig['crops'][name]
    if c.get('from') != 'neck':
        return c['box']
    m = matrices(rig, rig['persons'][who].get('bones'))['head']
    x, y = rig['bones']['head']['at']
    size = math.hypot(m[2], m[3]) if name == 'head' else 1
    nx, ny = m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]
    up = rig['persons'][who].get('headroom', 0)        # for hats and high hair
    b = c['box']
    b = [b[0] - up / 2, b[1] - up, b[2] + up, b[3] + up]
    return [nx + b[0] * size, ny + b[1] * size, b[2] * size, b[3] * size]


def load_rig():
    with open(os.path.join(HERE, 'rig.json'), encoding='utf-8') as f:
        return json.load(f)


def person_svg(rig, lib, who, skins=(), face=None, pose=None, prefix='p', extra=None, mouth=None, lids=None,
               colours=None, drop=(), more=()):
    """The inner SVG of one person, in rig units."""
    p = rig['persons'][who]
    f = rig['faces'][face or p.get('face', 'calm')]
    pose_name = pose or p.get('pose', 'idle')
    ps = {**rig['poses'][pose_name], **p.get('poses', {}).get(pose_name, {})}
    worn = [s for s in p['skins'] if s.split('/')[0] not in drop]
    eye_kind = p.get('eyes', 'lash')
    for slot in ('eyes', 'lids', 'mouth'):
        name = f.get(slot)
        if slot == 'mouth' and mouth:
            name = mouth
        if slot == 'lids' and lids:
            name = lids
        for kind in (eye_kind + '-', ''):
            if slot + '/' + kind + name in lib.skins:
                worn.append(slot + '/' + kind + name)
                break
        else:
            print('no face part', slot, name, file=sys.stderr)
    worn += f.get('skins', []) + ps.get('skins', []) + list(more)
    # a chosen skin replaces what stood in its place, and what its place excludes
    chosen = list(skins)
    for c in chosen:
        kind = c.split('/')[0]
        out = [kind] + rig['replaces'].get(kind, [])
        worn = [w for w in worn if w.split('/')[0] not in out or w in chosen]
        worn.append(c)
    pictures = {}
    for name in worn:
        s = lib.skin(name)
        for slot, body in s['parts'].items():
            pictures[slot] = (name, s, body)
    paint = {}                                   # a skin without a picture only colours (lips, eyes, hair)
    for name in worn:
        s = lib.skin(name)
        if not s['parts']:
            paint.update(s['colours'])
    given = marks({**p['colours'], **(colours or {}), **paint}, rig['mix'])
    bones = matrices(rig, p.get('bones'), ps.get('bones'), f.get('bones'), extra)
    out, n = [], 0
    known = {s['name'] for s in rig['slots']}
    for slot in pictures:
        if slot not in known:
            print('no such slot:', slot, pictures[slot][0], file=sys.stderr)
    hidden = set()
    for name in worn:
        hidden.update(lib.skin(name)['hides'])
    for slot in rig['slots']:
        if slot['name'] not in pictures or slot['name'] in hidden:
            continue
        name, s, body = pictures[slot['name']]
        n += 1
        text = '<defs>%s</defs>%s' % (needed(body, s['defs']), body)
        own = marks({**p['colours'], **(colours or {}), **paint, **s['colours']}, rig['mix']) if s['colours'] else given
        text = re.sub(r'\$([A-Za-z]+)', lambda m: own.get(m.group(1)) or missing(m.group(1), name), text)
        tag = '%s%d-' % (prefix, n)
        text = re.sub(r'\bid="([^"]+)"', lambda m: 'id="%s%s"' % (tag, m.group(1).replace('/', '_')), text)
        text = re.sub(r'(url\(#|href="#)', lambda m: m.group(1) + tag, text)
        out.append('<g transform="matrix(%s)">%s</g>' % (' '.join('%.5g' % v for v in bones[slot['bone']]), text))
    return '\n'.join(out)


def missing(mark, name):
    print('no colour', mark, 'in', name, file=sys.stderr)
    return '#ff00ff'


def check(rig, lib):
    """What an added piece may have got wrong."""
    slots = {s['name'] for s in rig['slots']}
    known = set(marks(rig['persons']['mila']['colours'], rig['mix']))
    bad = 0
    for name in sorted(lib.skins):
        s = lib.skin(name)
        for slot, body in s['parts'].items():
            text = body + needed(body, s['defs'])
            wrong = ['slot ' + slot] if slot not in slots else []
            wrong += ['colour $' + m for m in set(re.findall(r'\$([A-Za-z]+)', text)) - known]
            bad += len(wrong)
            if wrong:
                print(name, 'has no such', ', '.join(wrong))
    for who, p in rig['persons'].items():
        for name in p['skins']:
            lib.skin(name)
    print(len(lib.skins), 'skins,', bad, 'faults')
    return bad


def wrap(body, box, width, back=None, height=None):
    x, y, w, h = box
    ground = '<rect x="%g" y="%g" width="%g" height="%g" fill="%s"/>' % (x, y, w, h, back) if back else ''
    return ('<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
            'viewBox="%g %g %g %g" width="%g" height="%g">%s%s</svg>'
            % (x, y, w, h, width, height or width * h / w, ground, body))


def render(svg, out):
    subprocess.run(['rsvg-convert', '--unlimited', '-o', out], input=svg.encode(), check=True)


def main():
    if sys.argv[1:] == ['check']:
        sys.exit(1 if check(load_rig(), Library()) else 0)
    a = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    a.add_argument('person')
    a.add_argument('skins', nargs='*')
    a.add_argument('--face')
    a.add_argument('--pose')
    a.add_argument('--mouth')
    a.add_argument('--lids')
    a.add_argument('--crop', default='full', choices=['full', 'bust', 'head'])
    a.add_argument('--anim', help='a moment of an animation, e.g. wave@0.5')
    a.add_argument('--off', default='', help='take off, e.g. coat,hat')
    a.add_argument('--box', help='any other crop: x,y,w,h')
    a.add_argument('--flip', action='store_true')
    a.add_argument('--size', type=float)
    a.add_argument('--back')
    a.add_argument('--grid', type=float)
    a.add_argument('--bones', help='extra turns, e.g. front-arm=-20,head=3')
    a.add_argument('--svg', action='store_true', help='write the SVG, not a picture')
    a.add_argument('-o', '--out', required=True)
    o = a.parse_intermixed_args()
    rig, lib = load_rig(), Library()
    extra = {k: float(v) for k, v in (b.split('=') for b in o.bones.split(','))} if o.bones else None
    who = o.person.lower()
    now = {'extra': extra, 'mouth': o.mouth, 'lids': o.lids}
    if o.anim:
        name, _, t = o.anim.partition('@')
        now = moment(rig, name, float(t or 0))
        o.pose = o.pose or 'idle'           # gestures start from the resting pose
    body = person_svg(rig, lib, who, o.skins, o.face, o.pose, drop=o.off.split(','), **now)
    box = [float(v) for v in o.box.split(',')] if o.box else crop_box(rig, who, o.crop)
    if o.flip:
        body = '<g transform="matrix(-1 0 0 1 %g 0)">%s</g>' % (2 * box[0] + box[2], body)
    if o.grid:
        g = o.grid
        x0, y0 = math.ceil(box[0] / g) * g, math.ceil(box[1] / g) * g
        lines = ''
        while x0 < box[0] + box[2]:
            lines += '<path d="M%g %gV%g" stroke="#06f" stroke-opacity=".35" stroke-width="%g"/><text x="%g" y="%g" font-size="%g" fill="#00a">%g</text>' % (x0, box[1], box[1] + box[3], box[2] / 1500, x0, box[1] + box[2] / 60, box[2] / 60, x0)
            x0 += g
        while y0 < box[1] + box[3]:
            lines += '<path d="M%g %gH%g" stroke="#06f" stroke-opacity=".35" stroke-width="%g"/><text x="%g" y="%g" font-size="%g" fill="#00a">%g</text>' % (box[0], y0, box[0] + box[2], box[2] / 1500, box[0], y0, box[2] / 60, y0)
            y0 += g
        body += lines
    svg = wrap(body, box, o.size or box[2], o.back)
    if o.svg:
        with open(o.out, 'w', encoding='utf-8') as f:
            f.write(svg)
    else:
        render(svg, o.out)


if __name__ == '__main__':
    main()
