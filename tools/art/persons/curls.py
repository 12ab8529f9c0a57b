"""Writes layers/bram-curls.svg: Bram's curls, as he wears them and as he may choose them.

A curl is a full lock that rolls in on itself: it catches the light at its upper left, and throws a shadow on the one
below. Those of the crown lie in the slot "hairband", which hats hide; the fringe stays under a hat. Change a curl in
the lists and run `python3 curls.py`.
"""
import os

import ink

# A lock that rolls in to the left, about one unit in every direction from its middle.
LOCK = (-.2, -1, .55, -1.12, 1.06, -.56, 1, .08, .94, .74, .36, 1.1, -.12, .98, -.52, .88, -.62, .44, -.36, .22, -.62, .5, -1.02, .3, -1.04, -.2, -1.06, -.66, -.72, -.94, -.2, -1)
ROLL = (-.36, .22, -.12, -.02, .3, .06, .34, .38, .36, .6, .16, .74, -.02, .68)
STRANDS = ((-.72, -.46, -.3, -.96, .7, -.78, .76, .04, .78, .52, .42, .82, .02, .76), (-.7, -.16, -.3, -.66, .46, -.52, .52, .06, .54, .34, .4, .5, .24, .56))
SHINE = (-.8, -.3, -.56, -.84, .22, -.98, .62, -.56)

# x, y, size, towards the right (1) or the left (-1), turn; from back to front
CROWN = [
    (350, 88, 33, 1, -16), (396, 92, 31, -1, 20), (306, 98, 31, 1, -28), (434, 112, 30, -1, 38), (270, 120, 29, 1, -46), (458, 144, 27, -1, 56),
    (250, 154, 25, 1, -58), (462, 178, 22, -1, 66), (374, 118, 34, -1, 14), (328, 122, 35, 1, -14), (418, 140, 31, -1, 30), (286, 146, 31, 1, -32),
    (252, 186, 20, 1, -60), (444, 174, 25, -1, 46)]
FRINGE = [
    (458, 206, 16, -1, 60), (262, 198, 16, 1, -50), (446, 192, 20, -1, 40), (424, 180, 24, -1, 24), (282, 178, 24, 1, -30), (394, 170, 27, -1, 12),
    (316, 170, 28, 1, -18), (356, 166, 30, 1, -4)]


def path(points, size, side):
    numbers = ['%.1f' % (v * size * (side if i % 2 == 0 else 1)) for i, v in enumerate(points)]
    return 'M%s %sC%s' % (numbers[0], numbers[1], ' '.join(numbers[2:]))


def curl(x, y, size, side, turn):
    lit = (x - 250) / 210 + (y - 60) / 150          # 0 at the upper left, where the light comes from
    tone = 'Light' if lit < .75 else 'Mid' if lit < 1.3 else 'Low'
    lock, roll = path(LOCK, size, side), path(ROLL, size, side)
    return ('<g transform="translate(%g %g) rotate(%g)">' % (x, y, turn) +
            '<path d="%s" transform="translate(1.5 4)" fill="$hairDeep" opacity=".22"/><path d="%s" fill="url(#curl%s)"/>' % (lock, lock, tone) +
            ''.join('<path data-ink="%s" data-w="0 %.1f %.1f 0" fill="$hairShade" opacity=".5"/>' % (path(s, size, side), size * .05, size * .09) for s in STRANDS) +
            '<path data-ink="%s" data-w="0 %.1f 0" fill="$hairLight" opacity=".7"/>' % (path(SHINE, size, side), size * .13) +
            '<path data-ink="%s" data-w="0 %.1f %.1f 0" fill="$hairShade" opacity=".8"/></g>' % (path(ROLL, size, side), size * .08, size * .1))


def shade(tone, *colours):
    stops = ''.join('<stop offset="%g" stop-color="$%s"/>' % (o, c) for o, c in zip((0, .5, 1), colours))
    return '<radialGradient id="curl%s" cx=".32" cy=".22" r=".95">%s</radialGradient>' % (tone, stops)


DEFS = (shade('Light', 'hairLight', 'hair', 'hair') + shade('Mid', 'hairLight', 'hair', 'hairShade') + shade('Low', 'hair', 'hair', 'hairShade') +
        '<path id="nearSide" d="M404 158 C432 162 458 180 462 208 C465 226 460 240 452 242 C444 226 434 222 429 234 C428 250 427 262 424 274 C416 262 414 236 414 214 C413 196 410 176 404 158 Z"/>'
        '<linearGradient id="side" gradientUnits="userSpaceOnUse" x1="412" y1="170" x2="466" y2="236"><stop offset="0" stop-color="$hair"/><stop offset="1" stop-color="$hairShade"/></linearGradient>')
SIDE = ('<use href="#nearSide" fill="url(#side)"/>'
        '<path data-ink="M414 186 C424 206 426 232 424 266" data-w="0 4 1" fill="$hairDeep" opacity=".35"/>'
        '<path data-ink="M428 188 C446 194 456 208 456 232" data-w="0 4 1" fill="$hairDeep" opacity=".35"/>'
        '<path data-ink="M408 180 C418 202 420 224 419 250" data-w="0 4 0" fill="$hairLight" opacity=".5"/>')
BACK = '<path d="M426 190 C464 196 476 244 456 288 C448 302 434 302 424 296 Z M270 190 C250 214 252 250 264 268 L286 240 Z" fill="url(#side)"/>'
SHADOW = ('<g clip-path="url(#mHeadClip)"><path d="M258 236 C272 206 300 198 350 192 C396 186 424 200 434 252 L470 200 L400 90 L250 100 Z" '
          'fill="$skinDeep" filter="url(#soft3)" opacity=".5"/></g>')
UNDER = '<path d="M262 200 C246 166 262 118 300 100 C350 80 424 92 450 136 C462 160 462 184 456 200 L424 176 C404 160 380 150 350 150 C314 152 284 170 272 190 Z" fill="$hairShade"/>'
CLEAN = 'data-hair="#d9a05a" data-hairLight="#fbd794" data-hairShade="#a4662f" data-hairDeep="#74401f" data-skin="#f3c7a6" data-skinShade="#d99a7a"'


def main():
    slots = [('hair-back', BACK), ('hair-shadow', SHADOW), ('hair', SIDE + ''.join(curl(*c) for c in FRINGE)),
             ('hairband', UNDER + ''.join(curl(*c) for c in CROWN))]
    drawing = '\n'.join(' <g data-slot="%s">%s</g>' % s for s in slots)
    text = ('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 700 1240">\n<!-- Written by curls.py. -->\n<defs>%s</defs>\n'
            '<g id="hair/bram-curls" data-name="Honest Curls">\n%s\n</g>\n<g id="hair/hair3-02" data-name="Honest Curls" data-like="hair/bram-curls" %s/>\n</svg>\n'
            % (DEFS, drawing, CLEAN))
    with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../content/art/persons/layers/bram-curls.svg'), 'w', encoding='utf-8') as f:
        f.write(ink.bake(text))


if __name__ == '__main__':
    main()
