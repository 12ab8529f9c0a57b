"""The nine tips that the curtain shows on the way to the counter. They are put together from other drawings."""
import os
import re

from kitlib import PIECES, piece

ART = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../../content/art'))
W, H, SIDE = 232, 64, 58
GREY = '<filter id="ID" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/></filter>'


def place(d, name, x, size=SIDE, grey=False):
    """Draws a piece of the kit, or an item, in the middle of the line."""
    svg = PIECES[name]['svg'] if name in PIECES else open(f'{ART}/items/{name}.svg').read()
    d.k += 1
    svg = re.sub(r'((?:id="|#))d(\d+)', rf'\1t{d.k}d\2', svg.strip())
    svg = re.sub(r' (?:width|height|xmlns)="[^"]*"', '', svg[:svg.index('>')]) + svg[svg.index('>'):]
    look = f' filter="url(#{d._def(GREY)})" opacity=".5"' if grey else ''
    d.body.append(f'<g{look}>' + svg.replace('<svg', f'<svg x="{x}" y="{(H - size) / 2}" width="{size}" height="{size}"', 1) + '</g>')


def merge(first, second, result, asleep=False):
    """Two things become one."""
    def draw(d):
        place(d, first, 2)
        place(d, 'plus', 64, 20)
        place(d, second, 88, grey=asleep)
        place(d, 'chain-arrow', 150, 20)
        place(d, result, 172)
    return draw


def lead(first, second):
    """One thing leads to another."""
    def draw(d):
        place(d, first, 40)
        place(d, 'chain-arrow', 106, 20)
        place(d, second, 134)
    return draw


TIPS = (merge('coin-1', 'coin-1', 'coin-2'), merge('spark-1', 'spark-1', 'spark-2'), lead('candle', 'pic-drawer'),
        lead('hand', 'snack-pouch'), merge('envelope', 'envelope', 'love-letter', asleep=True),
        merge('snack-pouch', 'snack-pouch', 'bread-basket'), lead('tool-roll', 'tick-big'), lead('love-letter', 'gem'),
        lead('town-clock', 'energy'))
for number, tip in enumerate(TIPS, 1):
    piece(f'MergeTips/{number}', W, H, group='tips', use='a tip on the curtain')(tip)
