#!/usr/bin/env python3
"""Writes kit/*.svg, kit.json and contact sheets.   python3 build.py [--sheets]"""
import importlib, json, os, subprocess, sys, glob
from concurrent.futures import ThreadPoolExecutor
import kitlib

HERE = os.path.dirname(os.path.abspath(__file__))
UI = os.path.abspath(HERE + '/../../../../content/art/ui')
for m in ('buttons', 'panels', 'bars', 'board', 'rewards', 'icons', 'guides', 'grounds', 'logo'):
    if os.path.exists(os.path.join(HERE, m + '.py')):
        importlib.import_module(m)

MARK = {'main': '#8A6FD6', 'deep': '#5A3FAE'}
old = set(glob.glob(UI + '/kit/*.svg'))
for name, p in kitlib.PIECES.items():
    f = f'{UI}/kit/{name}.svg'
    old.discard(f)
    text = p['svg']
    if not os.path.exists(f) or open(f).read() != text:
        open(f, 'w').write(text)
for f in old:
    os.unlink(f)

out = {}
for name, p in sorted(kitlib.PIECES.items(), key=lambda i: (i[1]['group'], i[0])):
    e = {'w': p['w'], 'h': p['h']}
    if p['slice']:
        e['slice'] = dict(zip(('left', 'top', 'right', 'bottom'), p['slice']))
    if p['inner']:
        e['inner'] = dict(zip(('left', 'top', 'right', 'bottom'), p['inner']))
    if p['anchor']:
        e['anchor'] = p['anchor']
    if p['marks']:
        e['marks'] = p['marks']
    e['group'], e['use'] = p['group'], p['use']
    out[name] = e
with open(UI + '/kit.json', 'w') as f:
    f.write('{\n' + ',\n'.join(f' {json.dumps(k)}: {json.dumps(v, ensure_ascii=False)}' for k, v in out.items()) + '\n}\n')
print(len(out), 'pieces')

if '--sheets' in sys.argv:
    groups = {}
    for name, p in kitlib.PIECES.items():
        groups.setdefault(p['group'], []).append((name, p))
    want = [a for a in sys.argv[1:] if a != '--sheets']

    def sheet(g):
        x = y = 14
        row = 0
        body = ''
        W = 900
        for i, (name, p) in enumerate(groups[g]):
            if x + p['w'] + 10 > W:
                x, y, row = 14, y + row + 26, 0
            svg = p['svg']
            for k, v in MARK.items():
                svg = svg.replace('$' + k, v)
            svg = svg.replace('"d', f'"{g}{i}d').replace('#d', f'#{g}{i}d')
            body += f'<svg x="{x}" y="{y}"' + svg[4:].replace(' xmlns="http://www.w3.org/2000/svg"', '', 1)
            body += f'<text x="{x}" y="{y + p["h"] + 10}" font-size="7" fill="#6B3F2A" font-family="sans-serif">{name}</text>'
            x += max(p['w'], len(name) * 3.9) + 12
            row = max(row, p['h'])
        H = y + row + 26
        s = f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {W} {H}" width="{W}" height="{H}"><rect width="{W}" height="{H}" fill="#F6BDAA"/>{body}</svg>'
        subprocess.run(['rsvg-convert', '--unlimited', '-z', '2', '-o', f'{UI}/sheets/{g}.png'], input=s.encode(), check=True)
    with ThreadPoolExecutor(8) as ex:
        list(ex.map(sheet, [g for g in groups if not want or g in want]))
