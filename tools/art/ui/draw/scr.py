"""Writes screens as lists of elements. Compound helpers keep the family's distances in one place."""
import json, os
import kitlib
from kitlib import PAL

UI = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../../content/art/ui'))
kit = json.load(open(UI + '/kit.json'))


class Screen:
    def __init__(self, name, form, note=''):
        self.name, self.form, self.note, self.e = name, form, note, []

    def put(self, name, x, y, w, h, **k):
        self.e.append({'name': name, 'x': x, 'y': y, 'w': w, 'h': h, **k})
        return self.e[-1]

    def p(self, name, piece, x, y, w=None, h=None, **k):
        q = kit[piece]
        return self.put(name, x, y, q['w'] if w is None else w, q['h'] if h is None else h, piece=piece, **k)

    def pic(self, name, picture, x, y, w, h=None, **k):
        return self.put(name, x, y, w, w if h is None else h, picture=picture, **k)

    def t(self, name, text, style, x, y, w, h, **k):
        return self.put(name, x, y, w, h, text=text, style=style, **k)

    # ---------------------------------------------------------- compounds

    def button(self, name, text, x, y, w, shape='button', colour='green', icon=None, iw=None, style=None, off=False, h=None, dx=0, **k):
        """A button with its text; icon (a piece or picture) stands before the text."""
        q = kit[f'{shape}-{"off" if off else colour}']
        h = h or q['h']
        self.p(name, f'{shape}-{"off" if off else colour}', x, y, w, h)
        low = 7 if shape == 'button-l' else 5 if shape == 'button' else 4
        fh = h - low - 3
        cream = colour == 'cream' and not off
        st = style or {'button-l': 'button-l', 'button': 'button', 'button-s': 'button-s'}.get(shape, 'button')
        kk = {'on': 'sand' if off else colour}
        if cream:
            kk = {'colour': '#6B3F2A'}
            st = {'button-l': 'head', 'button': 'name', 'button-s': 'price'}.get(shape, 'name') if style is None else style
            kk['align'] = 'center'
        kk.update(k)
        if icon:
            iw = iw or round(fh * .62)
            size = k.get('size') or {'button-l': 23, 'button': 17, 'button-s': 14}[shape]
            tw = sum(.36 if c in ' .,:;il1|!' else .62 for c in text) * size + 3
            full = iw + 5 + tw
            ix = x + (w - full) / 2 + dx
            iy = y + .5 + (fh - iw) / 2
            self.icon(name + 'Icon', icon, round(ix, 1), round(iy, 1), iw)
            self.t(name + 'Text', text, st, round(ix + iw + 4, 1), y + 1, round(x + w - 6 - ix - iw - 4, 1), fh, **{**kk, 'align': 'left', 'row': name})
        else:
            self.t(name + 'Text', text, st, x + 9 + dx, y + 1, w - 18, fh, **kk)

    def icon(self, name, icon, x, y, w, **k):
        if '/' in icon:
            return self.pic(name, icon, x, y, w, **k)
        q = kit[icon]
        h = round(w * q['h'] / q['w'], 1)
        return self.p(name, icon, x, round(y + (w - h) / 2, 1), w, h, **k)

    def counter(self, name, icon, text, x, y=47, w=90, plus=True, iw=36):
        self.p(name, 'counter', x + 8, y, w - 8, 34)
        self.icon(name + 'Icon', icon, x - 4, y - 2, iw)
        self.t(name + 'Text', text, 'count', x + iw - 5, y + 1, w - iw + 3 - (19 if plus else 6), 30)
        if plus:
            self.p(name + 'Plus', 'plus', x + w - 21, y + 3, 26, 28)

    def level(self, level='9', fill=.62, x=8, y=40):
        self.p('LevelFrame', 'level-frame', x, y, 52, 54)
        self.p('LevelProcess', 'ring-gold', x + 2.6, y + 3.6, 46.8, 46.8, fill=fill, ring=True)
        self.p('LevelStar', 'star-level', x + 6, y + 5, 40, 40)
        self.t('LevelText', level, 'level', x + 10, y + 15.5, 32, 21, size=17)

    def topbar(self, energy='86', coin='1240', gem='52', level='9', fill=.62, refill=None):
        self.level(level, fill)
        self.counter('Energy', 'energy', energy, 70, w=94)
        self.counter('Coin', 'coin', coin, 176, w=86, plus=False, iw=34)
        self.counter('Diamond', 'gem', gem, 273, w=91, iw=35)
        if refill:
            self.p('EnergyCDBg', 'plate-s', 96, 79, 48, 16)
            self.t('EnergyCDText', refill, 'label', 96, 79, 48, 15, size=10.5)

    def merge_topbar(self, energy='86', coin='1240', gem='52', level='9', fill=.62, refill='01:12', x2=True):
        """The same counters on the counter: closer together, with the store at the end."""
        self.level(level, fill, 5, 41)
        self.counter('EnergyCell', 'energy', energy, 64, w=86)
        self.counter('CoinCell', 'coin', coin, 159, w=80, plus=False, iw=32)
        self.counter('DiamondCell', 'gem', gem, 249, w=80, iw=33)
        self.p('ShopBtn', 'button-icon-cream', 332, 43, 40, 42)
        self.icon('ShopIcon', 'pic-store', 336, 45, 32)
        self.p('ShopRedDot', 'dot-red', 359, 39, 16, 16)
        if refill:
            self.p('EnergyCDBg', 'plate-s', 84, 79, 46, 16)
            self.t('EnergyCDText', refill, 'label', 84, 79, 46, 15, size=10.5)

    def title(self, text, y, size='m', piece=None, on='rose', name='Title'):
        """y = upper edge of the panel."""
        q = piece or 'ribbon-' + size
        w = kit[q]['w']
        x = (375 - w) / 2
        self.p(name + 'Ribbon', q, x, y - 34)
        self.t(name, text, 'title-2' if '\n' in text else 'title', x + 32, y - 33, w - 64, 54, on=on)

    def dialog(self, title, y, h, x=10, w=355, size='m', close=True, panel='panel-dialog', **k):
        self.p('Panel', panel, x, y, w, h)
        self.title(title, y, size, **k)
        if close:
            self.p('CloseBtn', 'button-close', x + w - 42, y - 12)

    def scrim(self, alpha=.62):
        self.put('Scrim', 0, 0, 375, 812, colour='#3B1D2A', alpha=alpha)

    def use(self, other):
        """Puts another screen below this one."""
        self.e += [dict(e) for e in other.e]

    def save(self):
        self.touch()
        head = {'screen': self.name, 'form': self.form, 'size': [375, 812]}
        if self.note:
            head['note'] = self.note
        with open(f'{UI}/screens/{self.name}.json', 'w') as f:
            f.write('{' + json.dumps(head, ensure_ascii=False)[1:-1] + ',\n "elements": [\n')
            f.write(',\n'.join('  ' + json.dumps(e, ensure_ascii=False) for e in self.e))
            f.write('\n ]}\n')
        return self


    def touch(self):
        """Everything that is pressed takes at least 44 x 44; neighbours must not fight over it."""
        def live(e):
            return not e.get('hidden') and e.get('piece', '').startswith(('button', 'counter', 'check', 'toggle', 'tab-o', 'choice', 'segment-on'))
        on = [e for e in self.e if live(e)]
        cut = max((i for i, e in enumerate(self.e) if e['name'] in ('Scrim', 'GuideMask', 'Background')), default=-1)
        on = [e for e in on if self.e.index(e) > cut]
        for e in on:
            e.pop('touch', None)
            if e['w'] < 44 or e['h'] < 44:
                w, h = max(44, e['w']), max(44, e['h'])
                e['touch'] = [round(e['x'] + (e['w'] - w) / 2, 1), round(e['y'] + (e['h'] - h) / 2, 1), w, h]
        for i, a in enumerate(on):
            for b in on[i + 1:]:
                A, B = (e.get('touch') or [e['x'], e['y'], e['w'], e['h']] for e in (a, b))
                ox = min(A[0] + A[2], B[0] + B[2]) - max(A[0], B[0])
                oy = min(A[1] + A[3], B[1] + B[3]) - max(A[1], B[1])
                if ox > 0 and oy > 0 and ox * oy > .22 * min(A[2] * A[3], B[2] * B[3]) and not (b['name'].startswith(a['name']) and b['name'].endswith('Info')):
                    print(f'  {self.name}: {a["name"]} and {b["name"]} share {ox * oy / min(A[2] * A[3], B[2] * B[3]):.0%} of their touch area')


SCREENS = {}


def screen(f):
    SCREENS[f.__name__.strip('_').replace('_', '-')] = f
    return f
