"""The drawing kit of the rooms. Every function returns SVG text; colours are '#RRGGBB'.

Light comes from the upper left. `vol(c)` gives a form its light, middle and shade in one go,
`shadow` grounds it, `glow` makes it shine. Gradients are shared: asking twice gives one.
"""
import math
import os
import random
import re

_defs = {}          # text with {id} -> id, in order of first use
_prefix = 'g'


def fresh(prefix):
    """Start a new scene: forget all gradients."""
    global _prefix
    _defs.clear()
    _prefix = prefix


def define(text):
    if text not in _defs:
        _defs[text] = f'{_prefix}{len(_defs)}'
    return _defs[text]


def defs_text():
    return '\n'.join(t.replace('{id}', i) for t, i in _defs.items())


def n(v):
    s = f'{v:.1f}'
    s = s[:-2] if s.endswith('.0') else s
    return '0' if s in ('-0', '') else s


# ---------------------------------------------------------------- colour

def rgb(c):
    c = c.lstrip('#')
    return tuple(int(c[i:i + 2], 16) for i in (0, 2, 4))


def mix(a, b, t):
    return '#' + ''.join(f'{round(x + (y - x) * t):02X}' for x, y in zip(rgb(a), rgb(b)))


LIGHT, SHADE = '#FFF4DE', '#5E2F3C'     # what light and shade lean to: cream and plum, never white and black


def li(c, t=.3):
    return mix(c, LIGHT, t)


def dk(c, t=.25):
    return mix(c, SHADE, t)


# ---------------------------------------------------------------- fills

def _stops(stops):
    k = len(stops) - 1
    out = []
    for i, s in enumerate(stops):
        if not isinstance(s, tuple):
            s = (s,)
        c = s[0]
        o = s[1] if len(s) > 1 else 1
        at = s[2] if len(s) > 2 else i / k
        op = '' if o == 1 else f' stop-opacity="{o:g}"'
        out.append(f'<stop offset="{at:.3g}" stop-color="{c}"{op}/>')
    return ''.join(out)


DIRS = {'v': (0, 0, 0, 1), 'h': (0, 0, 1, 0), 'd': (0, 0, 1, 1), 'u': (0, 1, 1, 0)}


def lin(*stops, d='v', box=None):
    """A linear gradient; stops are colours or (colour, opacity[, offset]); box=(x1,y1,x2,y2) in scene units."""
    x1, y1, x2, y2 = box or DIRS[d]
    u = ' gradientUnits="userSpaceOnUse"' if box else ''
    return 'url(#' + define(f'<linearGradient id="{{id}}" x1="{x1:g}" y1="{y1:g}" x2="{x2:g}" y2="{y2:g}"{u}>'
                            f'{_stops(stops)}</linearGradient>') + ')'


def rad(*stops, c=(.5, .5), r=.5, box=None, f=None):
    """A radial gradient, inside out; box=(cx,cy,r) in scene units."""
    u = ''
    if box:
        c, r, u = box[:2], box[2], ' gradientUnits="userSpaceOnUse"'
    ff = f' fx="{f[0]:g}" fy="{f[1]:g}"' if f else ''
    return 'url(#' + define(f'<radialGradient id="{{id}}" cx="{c[0]:g}" cy="{c[1]:g}" r="{r:g}"{ff}{u}>'
                            f'{_stops(stops)}</radialGradient>') + ')'


def vol(c, t=.3, s=.22, d='d'):
    """A gradient from the light to the shade of one colour."""
    return lin(li(c, t), (c, 1, .45), dk(c, s), d=d)


def cyl(c, t=.3, s=.26):
    """A gradient for round upright objects: lit left of the middle, shade on the right, a little bounce at the edge."""
    return lin((dk(c, s * .45), 1, 0), (li(c, t), 1, .28), (c, 1, .55), (dk(c, s), 1, .9), (dk(c, s * .7), 1, 1), d='h')


def ball(c, t=.45, s=.28):
    return rad((li(c, t), 1, 0), (c, 1, .5), (dk(c, s), 1, 1), c=(.36, .3), r=.75)


# ---------------------------------------------------------------- forms

def at(**kw):
    out = ''
    for k, v in kw.items():
        if v is None:
            continue
        k = k.rstrip('_').replace('_', '-')
        out += f' {k}="{n(v) if isinstance(v, float) and k != "opacity" else v}"'
    return out


def P(d, fill, o=None, **kw):
    return f'<path d="{tidy(d)}" fill="{fill}"{at(opacity=o, **kw)}/>'


def S(d, c, w=2, o=None, cap='round', **kw):
    """A soft line: used for folds and seams, never as an outline."""
    return (f'<path d="{tidy(d)}" fill="none" stroke="{c}" stroke-width="{n(w)}" stroke-linecap="{cap}" '
            f'stroke-linejoin="round"{at(opacity=o, **kw)}/>')


def tidy(d):
    return re.sub(r'-?\d+\.\d+', lambda m: n(float(m.group())), d)


def R(x, y, w, h, fill, r=0, o=None, **kw):
    rr = f' rx="{n(r)}"' if r else ''
    return f'<rect x="{n(x)}" y="{n(y)}" width="{n(w)}" height="{n(h)}"{rr} fill="{fill}"{at(opacity=o, **kw)}/>'


def E(cx, cy, rx, ry, fill, o=None, **kw):
    return f'<ellipse cx="{n(cx)}" cy="{n(cy)}" rx="{n(rx)}" ry="{n(ry)}" fill="{fill}"{at(opacity=o, **kw)}/>'


def C(cx, cy, r, fill, o=None, **kw):
    return f'<circle cx="{n(cx)}" cy="{n(cy)}" r="{n(r)}" fill="{fill}"{at(opacity=o, **kw)}/>'


def G(*parts, t=None, o=None, **kw):
    return f'<g{at(transform=t, opacity=o, **kw)}>' + '\n'.join(flat(parts)) + '</g>'


def flat(parts):
    for p in parts:
        if not p:
            continue
        if isinstance(p, str):
            yield p
        else:
            yield from flat(p)


def clip(d, *parts, o=None, t=None):
    """Draws the parts only inside the form d."""
    i = define(f'<clipPath id="{{id}}"><path d="{tidy(d)}"/></clipPath>')
    return f'<g clip-path="url(#{i})"{at(opacity=o, transform=t)}>' + '\n'.join(flat(parts)) + '</g>'


def blur(s, *parts, o=None):
    """Blurs the parts. It is slow, so use it rarely."""
    i = define(f'<filter id="{{id}}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{s}"/></filter>')
    return f'<g filter="url(#{i})"{at(opacity=o)}>' + '\n'.join(flat(parts)) + '</g>'


def shadow(cx, cy, rx, ry, o=.4, c='#6B3445'):
    """The shadow of an object where it touches the ground."""
    f = rad((c, 1, 0), (c, .75, .45), (c, .25, .78), (c, 0, 1))
    return E(cx, cy, rx, ry, f, o)


def glow(cx, cy, r, c='#FFDf9A', o=.8, ry=None):
    f = rad((c, 1, 0), (c, .55, .25), (c, .2, .55), (c, 0, 1))
    return E(cx, cy, r, ry or r, f, o)


def shade(*parts):
    """Colour that multiplies what lies below; white changes nothing. Always the first part of a layer."""
    return '<g data-blend="multiply" style="mix-blend-mode:multiply">' + '\n'.join(flat(parts)) + '</g>'


def pool(x, y, r, ry=None, c='#FFF6E2', o=1):
    """Only inside shade(): the place that a lamp keeps bright."""
    return glow(x, y, r, c, o, ry)


# ---------------------------------------------------------------- paths

def pts(s):
    if isinstance(s, str):
        v = [float(a) for a in re.findall(r'-?\d+\.?\d*', s)]
        return list(zip(v[::2], v[1::2]))
    return list(s)


def sm(p, closed=True, t=1.0):
    """A soft curve through the points."""
    p = pts(p)
    k = len(p)
    d = f'M{p[0][0]:.1f} {p[0][1]:.1f}'
    for i in range(k if closed else k - 1):
        a = p[(i - 1) % k] if closed or i else p[i]
        b, c = p[i], p[(i + 1) % k]
        e = p[(i + 2) % k] if closed or i + 2 < k else c
        f = t / 6
        d += (f'C{b[0] + (c[0] - a[0]) * f:.1f} {b[1] + (c[1] - a[1]) * f:.1f} '
              f'{c[0] - (e[0] - b[0]) * f:.1f} {c[1] - (e[1] - b[1]) * f:.1f} {c[0]:.1f} {c[1]:.1f}')
    return d + ('Z' if closed else '')


def poly(p):
    return 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in pts(p)) + 'Z'


def arch(x, y, w, h, top=None):
    """A window or door form with a round top; top = height of the round part."""
    a = w / 2
    b = a if top is None else top
    return f'M{x:.1f} {y + h:.1f}V{y + b:.1f}A{a:.1f} {b:.1f} 0 0 1 {x + w:.1f} {y + b:.1f}V{y + h:.1f}Z'


def rr(x, y, w, h, r):
    """Rounded rectangle as a path; r = one radius or (tl, tr, br, bl)."""
    a, b, c, d = (r,) * 4 if isinstance(r, (int, float)) else r
    return (f'M{x + a:.1f} {y:.1f}H{x + w - b:.1f}q{b} 0 {b} {b}V{y + h - c:.1f}q0 {c} {-c} {c}'
            f'H{x + d:.1f}q{-d} 0 {-d} {-d}V{y + a:.1f}q0 {-a} {a} {-a}Z')


def tiles(w, h, *parts, t=None):
    """A pattern that repeats every w x h units."""
    tt = f' patternTransform="{t}"' if t else ''
    i = define(f'<pattern id="{{id}}" width="{w:g}" height="{h:g}" patternUnits="userSpaceOnUse"{tt}>'
               + ''.join(flat(parts)) + '</pattern>')
    return f'url(#{i})'


class Heap:
    """Many small pieces of few colours, one path for each colour. corner = how round they are."""

    def __init__(self, corner=0):
        self.corner, self.by = corner, {}

    def add(self, p, colour):
        p = pts(p)
        if any(-60 < x < 435 for x, _ in p) and min(y for _, y in p) < 816:
            self.by.setdefault(colour, []).append('M' + 'L'.join(f'{n(x)} {n(y)}' for x, y in p) + 'Z')

    def draw(self, o=None):
        k = dict(stroke_width=n(self.corner), stroke_linejoin='round') if self.corner else {}
        return [f'<path d="{"".join(d)}" fill="{c}"{at(opacity=o, stroke=c if self.corner else None, **k)}/>' for c, d in self.by.items()]


class Floor:
    """One-point perspective. across = units as seen at the wall's foot, deep = units from the wall towards us."""

    def __init__(self, vx=187.5, horizon=250, wall=452, lens=520):
        self.vx, self.hy, self.wall, self.lens = vx, horizon, wall, lens

    def at(self, across, deep):
        z = 1 - deep / self.lens
        return self.vx + (across - self.vx) / z, self.hy + (self.wall - self.hy) / z

    def deep(self, y):
        return self.lens * (1 - (self.wall - self.hy) / (y - self.hy))

    def quad(self, a0, d0, a1, d1):
        return poly([self.at(a0, d0), self.at(a1, d0), self.at(a1, d1), self.at(a0, d1)])

    def path(self, p):
        return poly([self.at(a, d) for a, d in p])


# ---------------------------------------------------------------- a scene file

class Scene:
    """Collects layers in drawing order and writes the file."""

    def __init__(self, name, title, moods=None, once=None):
        """once: what a wide window must not repeat: everything from that layer on, or a list of layers."""
        fresh(name[:2])
        self.name, self.title, self.moods, self.layers, self.once = name, title, moods or {}, [], once

    def add(self, layer, variant, *parts, shown=True, move=None, note=None):
        self.layers.append((layer, variant, '\n'.join(flat(parts)), shown, move, note))

    def write(self, folder=os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../../content/art/rooms'))):
        moods = ''.join(f'\n  data-mood-{k}="{v}"' for k, v in self.moods.items())
        out = [f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="-40 0 455 812" width="455" height="812"{moods}>',
               f'<title>{self.title.replace("&", "&amp;")}</title>', '<defs>', defs_text(), '</defs>']
        single = ''
        for layer, variant, text, shown, move, note in self.layers:
            if layer == self.once or isinstance(self.once, tuple):
                single = ' data-once="1"' if layer in self.once else ''
            if note:
                out.append(f'<!-- {note} -->')
            hide = '' if shown else ' display="none"'
            mv = f' data-move="{move}"' if move else ''
            out.append(f'<g id="{layer}/{variant}"{mv}{single}{hide}>\n{text}\n</g>')
        out.append('</svg>\n')
        path = f'{folder}/{self.name}.svg'
        with open(path, 'w') as f:
            f.write('\n'.join(out))
        return path
