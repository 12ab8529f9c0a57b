#!/usr/bin/env python3
"""Takes pictures of screens from their numbers: screens/NAME.json -> OUT/NAME.png at 750 x 1624.
PACKAGES and OUT (environment) name the folder of the npm packages and the one for the pictures.

    python3 compose.py [NAME ...]        all screens without a name
    python3 compose.py NAME --frames     draws every element's rectangle and name over it (OUT/NAME-frames.png)

An element: name, x, y, w, h (units, from the top left) and one or more of
  piece      a drawing of kit/ ; nine-sliced as kit.json says            marks {"main": "#.."}   tint "#.."
  picture    item/A2_05 (items.csv), emoji/1f381, person/WHO?face=..&pose=..&skins=a,b&crop=..&flip=1, room/SCENE?set=mood,layer/variant
  colour     a plain or graded rectangle: "#.." or ["#top", "#low"]      radius
  text       with style (tokens.json) and, for outlined letters, on (a material); colour, align, size, wrap override the style
  hole       [x, y, w, h, radius] left open in a colour
and if needed  alpha, turn (degrees), mirror, look ("grey", "silhouette"), fill (0 to 1: from the left; with "ring" by angle), clip [x, y, w, h], locked.
"""
import collections, csv, glob, hashlib, html, json, math, os, re, subprocess, sys, threading, urllib.parse
from concurrent.futures import ThreadPoolExecutor

TOOLS = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))      # the scripts beside this one
ART = os.path.abspath(TOOLS + '/../../content/art')
UI = ART + '/ui'
PACKAGES = os.environ.get('PACKAGES', 'node_modules')    # holds @lobehub/fluent-emoji-3d and @fontsource/nunito
WORK = os.path.abspath(os.environ.get('OUT', 'screens'))                  # where pictures go
PNG = WORK + '/parts'
EMOJI = os.path.abspath(PACKAGES) + '/@lobehub/fluent-emoji-3d/assets'
FONTS = os.path.abspath(PACKAGES) + '/@fontsource/nunito/files'
PERSONS, ROOMS = ART + '/persons', ART + '/rooms'
os.makedirs(PNG, exist_ok=True)
os.environ['PYTHONDONTWRITEBYTECODE'] = '1'

kit = json.load(open(UI + '/kit.json'))
tokens = json.load(open(UI + '/tokens.json'))
items = {r['config_id']: r for r in csv.DictReader(open(ART + '/items.csv'))}


def run(*a, **k):
    return subprocess.run(a, check=True, stdout=subprocess.DEVNULL, stderr=subprocess.PIPE, **k)


def piece(name, w=None, h=None, marks=None, tint=None):
    """A drawing as a picture at two pixels a unit; drawn anew for its size when it is not sliced."""
    e = kit[name]
    svg = open(f'{UI}/kit/{name}.svg').read()
    for k, v in (marks or {}).items():
        svg = svg.replace('$' + k, v)
    if '$' in svg:
        sys.exit(f'{name}: colour marks missing')
    if tint:
        svg = svg.replace('#FFFFFF', tint)
    if 'slice' in e or w is None:
        w, h = e['w'], e['h']
    key = hashlib.sha1(f'{svg}{w}{h}'.encode()).hexdigest()[:14]
    f = f'{PNG}/{name}-{key}.png'
    if not os.path.exists(f):
        part = f'{f}.{threading.get_ident()}'
        run('rsvg-convert', '-w', str(max(1, round(w * 2))), '-h', str(max(1, round(h * 2))), '-o', part, input=svg.encode())
        os.replace(part, f)
    return f


def stamp(*folders):
    fs = [f for d in folders for f in glob.glob(d)]
    return max((os.path.getmtime(f) for f in fs), default=0)


LOCKS = collections.defaultdict(threading.Lock)


def picture(spec, w, h):
    with LOCKS[spec]:                                       # screens are made side by side
        return picture_of(spec, w, h)


def picture_of(spec, w, h):
    """-> list of (file, x, y, w, h in parts of the element, css)"""
    kind, _, rest = spec.partition('/')
    name, _, query = rest.partition('?')
    q = dict(urllib.parse.parse_qsl(query))
    if kind == 'emoji':
        return [(emoji(name), 0, 0, 1, 1, '')]
    if kind == 'item':
        return composed(items[name]['picture'])
    if kind == 'room':
        key = hashlib.sha1(f'{spec}{os.path.getmtime(f"{ROOMS}/{name}.svg")}'.encode()).hexdigest()[:14]
        f = f'{PNG}/room-{name}-{key}.png'
        if not os.path.exists(f):
            run(sys.executable, TOOLS + '/rooms/compose.py', name, *[s for s in q.get('set', '').split(',') if s], '-o', f + '.part.png', '--scale', '2')
            os.replace(f + '.part.png', f)
        return [(f, 0, 0, 1, 1, 'object-fit:cover')]
    if kind == 'person':
        key = hashlib.sha1(f'{spec}{round(h)}{stamp(PERSONS + "/layers/*", PERSONS + "/rig.json") if not FROZEN else 0}'.encode()).hexdigest()[:14]
        f = f'{PNG}/person-{name}-{key}.png'
        if not os.path.exists(f):
            a = [sys.executable, TOOLS + '/persons/compose.py', name, *[s for s in q.get('skins', '').split(',') if s]]
            for k in ('face', 'pose', 'mouth', 'lids', 'crop', 'box'):
                if k in q:
                    a += ['--' + k, q[k]]
            if q.get('flip'):
                a.append('--flip')
            run(*a, '--size', str(round(w * 2)), '-o', f + '.part.png', cwd=TOOLS + '/persons')
            os.replace(f + '.part.png', f)
        return [(f, 0, 0, 1, 1, 'object-fit:contain;object-position:center bottom')]
    if kind in ('wear', 'part'):
        src = PERSONS + '/layers/*' if kind == 'wear' else ROOMS + '/shop.svg'
        key = hashlib.sha1(f'2{spec}{round(w)}{stamp(src)}'.encode()).hexdigest()[:14]
        f = f'{PNG}/{kind}-{rest.split("?")[0].replace("/", "-")}-{key}.png'
        if not os.path.exists(f):
            (wear if kind == 'wear' else part)(rest.partition('?')[0], q, f + '.part.png', round(max(w, h) * 2))
            os.replace(f + '.part.png', f)
        return [(f, 0, 0, 1, 1, 'object-fit:contain')]
    sys.exit('unknown picture ' + spec)


def wear(skin, q, out, size):
    """One thing of the wardrobe by itself: the picture for tasks, choices and cells."""
    code = '''
import sys, compose as c
skin, who, out, size = sys.argv[1:5]
rig, lib = c.load_rig(), c.Library()
rig["persons"][who]["skins"] = []
rig["persons"][who].pop("poses", 0)
for f in rig["poses"].values():
    f["skins"] = []
for f in rig["faces"].values():
    f.update(eyes="-", lids="-", mouth="-", skins=[])
c.render(c.wrap(c.person_svg(rig, lib, who, [skin]), (0, 0, 700, 1240), 1400), out)
'''
    run(sys.executable, '-c', code, skin, q.get('who', 'mila'), out, str(size), cwd=TOOLS + '/persons')
    run('convert', out, '-trim', '+repage', '-resize', f'{size}x{size}>', out)


def part(layer, q, out, size):
    """One thing of the shop by itself."""
    code = '''
import sys, compose as c
root = c.load("shop")
for g in c.layers(root):
    if g.get("id") == sys.argv[1]: g.attrib.pop("display", None)
    else: g.set("display", "none")
    if g.get("id") == sys.argv[1]:
        for x in [x for x in g if x.get("data-blend") == "multiply"]: g.remove(x)
c.frame(root)
c.paint(root, sys.argv[2], 3)
'''
    run(sys.executable, '-c', code, layer, out, cwd=TOOLS + '/rooms')
    if 'crop' in q:
        run('convert', out, '-crop', q['crop'], '+repage', out)
    run('convert', out, '-trim', '+repage', '-resize', f'{size}x{size}>', out)


FROZEN = False


def emoji(code):
    """The package has the two middle skin tones the wrong way round: 1f3fc shows the darker one."""
    swap = {'1f3fc': '1f3fd', '1f3fd': '1f3fc'}
    return f'{EMOJI}/' + '-'.join(swap.get(c, c) for c in code.split('-')) + '.webp'


def composed(code):
    """The picture language of the item table: AxN, A+B, ~gold, ~ribbon, ~glow."""
    code, *extra = code.split('~')
    out = []
    main, *more = code.split('+')
    m = re.fullmatch(r'(.+)x(\d)', main)
    if 'glow' in extra:
        out.append((piece('glow-soft', 60, 60), -.18, -.18, 1.36, 1.36, ''))
    if m:
        k = int(m[2])
        for i in range(k):
            s = .74 if k == 2 else .66
            dx = (i - (k - 1) / 2) * (.26 if k == 2 else .27)
            out.append((f'{EMOJI}/{m[1]}.webp', .5 - s / 2 + dx, .5 - s / 2 + (abs(i - (k - 1) / 2) * .16 - .06 if k == 3 else (i - .5) * .2), s, s, ''))
        if k == 3:
            out.append(out.pop(1 + len(out) - 3))
    else:
        out.append((f'{EMOJI}/{main}.webp', 0, 0, 1, 1, ''))
    for b in more:
        b = re.sub(r'x\d$', '', b)
        out.append((f'{EMOJI}/{b}.webp', .48, .48, .54, .54, 'filter:drop-shadow(0 0 1px #fff) drop-shadow(0 0 1px #fff)'))
    if 'ribbon' in extra:
        out.append((f'{EMOJI}/1f380.webp', -.04, -.04, .42, .42, ''))
    return out


def shadow_css(style, on, size):
    def colour(c):
        return tokens['colours']['materials'][on]['outline'] if c == '$outline' else c
    f = size / style['size']
    out = []
    o = style.get('outline')
    s = style.get('shadow')
    if o:
        c, r = colour(o[0]), o[1] * f
        for i in range(24):
            a = math.radians(i * 15)
            out.append(f'{r * math.cos(a):.2f}px {r * math.sin(a):.2f}px 0 {c}')
    if s:
        c = colour(s[2])
        if o:
            r = o[1] * f
            for i in range(16):
                a = math.radians(i * 22.5)
                out.append(f'{s[0] + r * math.cos(a):.2f}px {s[1] * f + r * math.sin(a):.2f}px 0 {c}')
        else:
            out.append(f'{s[0]}px {s[1] * f:.2f}px .6px {c}')
    return ','.join(out)


def rich(text):
    t = html.escape(text)
    t = re.sub(r'&lt;color=(#[0-9A-Fa-f]{6,8})&gt;', r'<span style="color:\1">', t)
    return t.replace('&lt;/color&gt;', '</span>').replace('\n', '<br>')


def element(e, frames):
    x, y, w, h = e['x'], e['y'], e['w'], e['h']
    css = f'left:{x}px;top:{y}px;width:{w}px;height:{h}px;'
    tf = []
    if e.get('turn'):
        tf.append(f'rotate({e["turn"]}deg)')
    if e.get('mirror'):
        tf.append('scaleX(-1)')
    if tf:
        css += f'transform:{" ".join(tf)};'
    if 'alpha' in e:
        css += f'opacity:{e["alpha"]};'
    look = {'grey': 'grayscale(1)', 'silhouette': 'brightness(0) opacity(.5)'}.get(e.get('look'), '')
    if e.get('light'):
        look += f' brightness({e["light"]})'
    if look:
        css += f'filter:{look};'
    if 'fill' in e:
        if e.get('ring'):
            css += f'-webkit-mask:conic-gradient(#000 {e["fill"] * 360}deg,#0000 {e["fill"] * 360 + .5}deg);'
        elif e['fill'] < 1:
            css += f'clip-path:inset(0 {100 - e["fill"] * 100}% 0 0);'
    if 'clip' in e:
        c = e['clip']
        css += f'clip-path:inset({max(0, c[1] - y)}px {max(0, x + w - c[0] - c[2])}px {max(0, y + h - c[1] - c[3])}px {max(0, c[0] - x)}px round {c[4] if len(c) > 4 else 0}px);'
    inner = ''
    if 'hole' in e:
        a, b, c, d, r = e['hole']
        inner += (f'<svg style="position:absolute;inset:0" width="{w}" height="{h}"><path fill-rule="evenodd" fill="{e["colour"]}" d="M0 0H{w}V{h}H0Z'
                  f'M{a + r} {b}H{a + c - r}A{r} {r} 0 0 1 {a + c} {b + r}V{b + d - r}A{r} {r} 0 0 1 {a + c - r} {b + d}H{a + r}A{r} {r} 0 0 1 {a} {b + d - r}V{b + r}A{r} {r} 0 0 1 {a + r} {b}Z"/></svg>')
    elif 'colour' in e and 'text' not in e:
        c = e['colour']
        css += f'background:{"linear-gradient(" + ",".join(c) + ")" if isinstance(c, list) else c};border-radius:{e.get("radius", 0)}px;'
    if 'piece' in e:
        p = kit.get(e['piece']) or sys.exit(f'no piece {e["piece"]} ({e["name"]})')
        f = piece(e['piece'], w, h, e.get('marks'), e.get('tint'))
        if 'slice' in p:
            s = [p['slice'][k] for k in ('top', 'right', 'bottom', 'left')]
            if s[1] + s[3] > w + .01 or s[0] + s[2] > h + .01:
                print(f'  {e["name"]}: {e["piece"]} is squeezed, {w} x {h} < {s[1] + s[3]} x {s[0] + s[2]}')
            inner += (f'<div style="inset:0;border-style:solid;border-color:transparent;border-width:{s[0]}px {s[1]}px {s[2]}px {s[3]}px;box-sizing:border-box;'
                      f'border-image:url(file://{f}) {s[0] * 2} {s[1] * 2} {s[2] * 2} {s[3] * 2} fill stretch"></div>')
        else:
            inner += f'<img src="file://{f}" style="inset:0;width:100%;height:100%">'
    if 'picture' in e:
        drop = 'filter:drop-shadow(0 1.5px 1.2px #5a232066);' if e['picture'][:5] in ('item/', 'emoji') and not e.get('flat') else ''
        inner += f'<div style="inset:0;{drop}">'
        for f, px, py, pw, ph, more in picture(e['picture'], w, h):
            inner += f'<img src="file://{f}" style="left:{px * 100:.2f}%;top:{py * 100:.2f}%;width:{pw * 100:.2f}%;height:{ph * 100:.2f}%;{more}">'
        inner += '</div>'
    if 'text' in e:
        s = tokens['text'].get(e['style']) or sys.exit(f'no style {e["style"]} ({e["name"]})')
        size = e.get('size', s['size'])
        colour = e.get('colour', s['colour'])
        align = e.get('align', s.get('align', 'left'))
        v = {'top': 'flex-start', 'bottom': 'flex-end'}.get(e.get('vertical'), 'center')
        wrap = e.get('wrap', False)
        inner += (f'<div class="t" data-name="{html.escape(e["name"])}" data-size="{size}" data-fit="{s["fit"] if "size" not in e else min(s["fit"], size)}" data-line="{s["line"] / s["size"]}" '
                  f'style="inset:0;display:flex;align-items:{v};justify-content:{ {"left": "flex-start", "right": "flex-end"}.get(align, "center")};">'
                  f'<span style="position:relative;display:block;font-size:{size}px;font-weight:{s["weight"]};color:{colour};line-height:{s["line"] / s["size"]};text-align:{align};'
                  f'white-space:{"normal" if wrap else "nowrap"};text-shadow:{shadow_css(s, e.get("on", "rose"), size)};">{rich(e["text"])}</span></div>')
    if frames:
        inner += f'<div style="inset:0;outline:.5px solid #06f9;font:5px sans-serif;color:#03a">{html.escape(e["name"])}</div>'
    return f'<div style="{css}">{inner}</div>'


PAGE = '''<!doctype html><meta charset="utf8"><style>
%s
*{margin:0;padding:0} body{width:375px;height:812px;position:relative;overflow:hidden;font-family:Nunito,"Noto Sans",sans-serif;-webkit-font-smoothing:antialiased}
div,img{position:absolute}
</style>%s<script>
function fit(){for(const t of document.querySelectorAll('.t')){const s=t.firstChild;let z=+t.dataset.size;const over=()=>s.scrollWidth>t.clientWidth+1||s.offsetWidth>t.clientWidth+1||s.offsetHeight>t.clientHeight+3;
const z0=z;while(over()&&z>+t.dataset.fit){z-=.5;s.style.fontSize=z+'px'}
if(over())console.log('TEXT too long: '+t.dataset.name+' at '+z+' in '+t.clientWidth+'x'+t.clientHeight+' needs '+s.offsetWidth+'x'+s.offsetHeight);else if(z<z0)console.log('TEXT smaller: '+t.dataset.name+' '+z0+' to '+z)}}
document.fonts.ready.then(()=>Promise.all([document.fonts.load('800 16px Nunito'),document.fonts.load('900 16px Nunito'),document.fonts.load('900 16px Nunito','Ж'),document.fonts.load('800 16px Nunito','Ж')])).then(fit)
</script>'''


def faces():
    out = ''
    for sub, rng in (('latin', 'U+0000-00FF,U+0131,U+0152-0153,U+02C6,U+02DA,U+02DC,U+2000-206F,U+20AC,U+2122,U+2212'), ('latin-ext', 'U+0100-0130,U+0132-0151,U+0154-02AF,U+1E00-1EFF'), ('cyrillic', 'U+0301,U+0400-045F,U+0490-0491,U+04B0-04B1,U+2116')):
        for w in (800, 900):
            out += f'@font-face{{font-family:Nunito;font-weight:{w};src:url(file://{FONTS}/nunito-{sub}-{w}-normal.woff2);unicode-range:{rng}}}\n'
    return out


def shoot(name, frames=False):
    s = json.load(open(f'{UI}/screens/{name}.json'))
    body = ''.join(element(e, frames) for e in s['elements'] if not e.get('hidden'))
    f = os.path.abspath(f'{WORK}/{name}.html')
    open(f, 'w').write(PAGE % (faces(), body))
    out = os.path.abspath(f'{WORK}/{name}-frames.png' if frames else f'{WORK}/{name}.png')
    r = subprocess.run(['/usr/bin/chromium', '--headless', '--no-sandbox', '--disable-gpu', '--disable-quic', '--no-first-run', '--disable-background-networking', '--disable-component-update', '--disable-sync',
                        '--allow-file-access-from-files', f'--user-data-dir={os.path.abspath(WORK)}/browser-{name}', '--force-device-scale-factor=2', '--window-size=375,812', '--hide-scrollbars', '--enable-logging=stderr',
                        '--virtual-time-budget=4000', f'--screenshot={out}', 'file://' + f], capture_output=True, text=True, timeout=120)
    said = re.findall(r'"(TEXT [^"]*)"', r.stderr)
    print(name, '' if os.path.exists(out) else r.stderr[-800:], *['\n   ' + t for t in said])


if __name__ == '__main__':
    a = [x for x in sys.argv[1:] if not x.startswith('--')]
    frames = '--frames' in sys.argv
    names = a or sorted(os.path.basename(f)[:-5] for f in glob.glob(UI + '/screens/*.json'))
    with ThreadPoolExecutor(6) as ex:
        list(ex.map(lambda n: shoot(n, frames), names))
