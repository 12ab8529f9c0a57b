"""The heads of the guests at the counter, and the one that stands for the game.

Guests from the story look as they do there. All others wear what is worn in Brightwick, and the hat of their trade.
"""
import copy
import math
import os
import re
import sys

from kitlib import PIECES, piece, sq

sys.path.append(os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../persons')))
from compose import Library, load_rig, matrices, person_svg, wrap  # noqa: E402

RIG, LIB = load_rig(), Library()
SIDE = 54                                 # the card hides what lies below the chin
BOX = (-185, -306, 370, 370)              # from the neck, in units of the rig
SEEN = ('hair-back', 'coat-back', 'body', 'top', 'dress', 'coat', 'scarf-end', 'lock', 'neckwear', 'ears', 'head', 'eyes', 'lids', 'hair-shadow', 'blush', 'nose', 'face-mark',
        'beard', 'mouth', 'moustache', 'brow-back', 'brow-front', 'glasses', 'hair', 'hairband', 'hat', 'earrings')


# ---------------------------------------------------------------- hats of trades, round the crown of a head

def hat(name, colours, drawing):
    """`colours` from the light to the shade. The drawing refers to them as url(#a)."""
    stops = ''.join('<stop offset="%g" stop-color="%s"/>' % (i / 2, c) for i, c in enumerate(colours))
    LIB.skins['hat/' + name] = {'parts': {'hat': '<g>' + drawing + '</g>'}, 'defs': {'a': '<linearGradient id="a" x1="0" y1="0" x2=".7" y2="1">%s</linearGradient>' % stops},
                                'like': None, 'hides': ['hairband'], 'name': None, 'dye': None, 'colours': {}}


hat('cook', ('#FFFFFF', '#F6ECE6', '#D5C3CE'),
    '<g transform="translate(0 190) scale(1 .84) translate(0 -190)"><path d="M262 150 C214 136 214 68 268 66 C280 24 352 14 376 44 C414 20 476 44 466 92 C490 122 470 156 446 158 L446 190 C390 160 320 160 264 190 Z" fill="url(#a)"/>'
    '<path d="M262 148 C320 122 396 122 448 152 L446 192 C390 162 320 162 264 192 Z" fill="#FFFFFF"/>'
    '<path d="M262 148 C320 122 396 122 448 152" fill="none" stroke="#CDB9C6" stroke-width="5"/><path d="M300 120 C292 100 294 84 304 72 M352 112 C350 88 354 70 364 56 M404 118 C412 100 420 92 432 86" fill="none" stroke="#D5C3CE" stroke-width="6" stroke-linecap="round"/></g>')
hat('straw', ('#FFE7A6', '#F0BE5E', '#C98A3A'),
    '<path d="M196 176 C214 130 300 128 352 130 C420 130 500 140 512 178 C500 206 440 168 352 166 C268 166 212 204 196 176 Z" fill="url(#a)"/>'
    '<path d="M264 148 C258 84 296 52 352 52 C412 52 448 88 444 150 C396 132 316 132 264 148 Z" fill="url(#a)"/>'
    '<path d="M262 150 C262 138 262 130 264 120 C318 102 394 104 444 122 C446 132 446 142 444 152 C396 134 316 134 262 150 Z" fill="#D9505F"/>'
    '<path d="M222 172 C270 146 430 144 488 174 M284 92 C320 74 390 76 424 96" fill="none" stroke="#B9782E" stroke-width="4" stroke-linecap="round" opacity=".55"/>')
hat('beret', ('#E8606A', '#C73A4C', '#8E2238'),
    '<path d="M232 172 C196 120 252 62 340 62 C430 60 504 104 488 150 C480 178 450 176 434 172 C380 146 310 150 262 184 C246 190 238 184 232 172 Z" fill="url(#a)"/>'
    '<path d="M342 64 C340 52 346 44 354 40" fill="none" stroke="#8E2238" stroke-width="10" stroke-linecap="round"/><path d="M252 128 C272 98 314 84 352 84" fill="none" stroke="#FFA9A6" stroke-width="8" stroke-linecap="round" opacity=".7"/>')
hat('fire', ('#F4574C', '#D02F3A', '#8C1B32'),
    '<path d="M212 186 C228 160 262 148 352 146 C440 148 484 164 500 196 C470 200 430 172 352 170 C280 172 244 204 212 186 Z" fill="#8C1B32"/>'
    '<path d="M248 170 C238 92 292 54 352 54 C418 54 464 96 456 172 C400 144 306 144 248 170 Z" fill="url(#a)"/>'
    '<path d="M336 54 C328 84 326 116 328 148 L356 148 C354 116 352 84 356 54 Z" fill="#FFD06A"/><path d="M306 104 L340 92 L374 104 C374 136 358 150 340 158 C322 150 306 136 306 104 Z" fill="#FFD06A" stroke="#A8672A" stroke-width="5"/>'
    '<path d="M270 116 C278 94 292 82 310 76" fill="none" stroke="#FFB0A0" stroke-width="8" stroke-linecap="round" opacity=".8"/>')
hat('hard', ('#FFE27A', '#FFC23A', '#D88A1E'),
    '<path d="M214 180 C236 158 280 150 352 150 C424 150 462 158 482 178 C470 196 420 172 352 170 C286 172 234 200 214 180 Z" fill="#C97A1A"/>'
    '<path d="M250 166 C244 92 296 58 352 58 C414 58 458 96 452 168 C396 146 306 146 250 166 Z" fill="url(#a)"/>'
    '<path d="M322 60 C312 90 310 120 312 150 L380 150 C382 120 380 90 372 60 C354 54 340 54 322 60 Z" fill="#FFD766" stroke="#D88A1E" stroke-width="4"/>'
    '<path d="M272 122 C278 100 288 90 300 82" fill="none" stroke="#FFF6CC" stroke-width="8" stroke-linecap="round" opacity=".9"/>')
hat('student', ('#4A4F86', '#2E3163', '#1C1D42'),
    '<path d="M256 176 C252 140 256 116 262 104 L444 104 C450 122 450 150 448 178 C396 152 310 150 256 176 Z" fill="#1C1D42"/>'
    '<path d="M200 100 L350 52 L504 104 L352 140 Z" fill="url(#a)"/><path d="M352 94 C410 96 452 104 470 118 L472 168" fill="none" stroke="#FFC75A" stroke-width="6"/><path d="M462 164 H482 L486 204 H458 Z" fill="#FFC75A"/><circle cx="352" cy="94" r="7" fill="#FFC75A"/>')
hat('pilot', ('#3F5F9A', '#2A3F72', '#18244C'),
    '<path d="M240 132 C206 96 262 48 350 48 C440 48 500 92 466 136 Z" fill="url(#a)"/><path d="M246 128 C310 104 400 104 460 132 L454 176 C396 148 312 148 252 176 Z" fill="#18244C"/>'
    '<path d="M250 146 C310 122 396 122 456 148" fill="none" stroke="#FFC75A" stroke-width="8"/><path d="M236 184 C262 150 330 148 390 160 C370 184 280 172 236 196 Z" fill="#10183A"/>'
    '<path d="M300 96 L340 88 L380 96 L340 112 Z" fill="#FFC75A"/><circle cx="340" cy="98" r="12" fill="#FFE7A6"/>')


def recoloured(name, base, **colours):
    LIB.skins[name] = {'parts': {}, 'defs': {}, 'like': base, 'hides': [], 'name': None, 'dye': None, 'colours': colours}


GREY = dict(hair='#C9C2C6', hairLight='#F6F2F4', hairShade='#968C98', hairDeep='#6E6474', skin='#A66F4E', skinShade='#84523A')
recoloured('dress/rosa', 'dress/dress1-01', cloth='#FFFFFF', accent='#FFF1DC')
recoloured('beard/baro', 'beard/beard3-03', **GREY)


# ---------------------------------------------------------------- who comes

def like(who, skins, face='smile', headroom=0, bones=None, **colours):
    p = copy.deepcopy(RIG['persons'][who])
    lips = {k: v for k, v in p['colours'].items() if k in ('lip', 'lipShade', 'lipLight', 'mouthLine')} if p.get('eyes') == 'plain' else {}
    p.update(colours={**lips, **colours}, skins=skins, face=face, headroom=headroom, poses={})
    if bones is not None:
        p['bones'] = bones
    return p


WOMAN = ['body/woman', 'head/woman', 'ears/plain', 'blush/soft', 'nose/small']
MAN = ['body/man', 'head/man', 'ears/big', 'blush/soft', 'nose/man']
NEW = {
    'rosa': like('mila', WOMAN + ['brows/soft', 'hair/vivian-crop', 'dress/rosa', 'hat/cook', 'earrings/vivian-hoops'], 'smile', 26,
                 skin='A9714F', skinShade='84523A', hair='33211C', eyes='4A2F25', cloth='FFFFFF', accent='FFC75A'),
    'hilde': like('mila', WOMAN + ['brows/tilda', 'hair/hair1-03', 'face-mark/freckles', 'top/stripe-mint', 'hat/straw'], 'smile', 30,
                  skin='FBDCC6', skinShade='E9AE93', hair='E0A050', eyes='4F8F6A', cloth='6FBF9A', accent='FFF1DC'),
    'emil': like('bram', MAN + ['brows/ansel', 'hair/vivian-crop', 'moustache/ansel-waxed', 'top/bram-shirt', 'hat/beret'], 'smile', 32,
                 skin='7C4A34', skinShade='5E3424', hair='2E1D1A', eyes='3A231C', cloth='3F4F86', accent='FFC75A', lip='9A5A46', lipShade='7C4434', lipLight='B87560', mouthLine='3E1E18'),
    'sana': like('posy', WOMAN + ['brows/noor', 'hair/hair1-03', 'glasses/otto-half', 'top/stripe-mint'], 'smile', 0, {},
                 skin='C99A72', skinShade='A87850', hair='3A2A34', hairLight='6A5262', hairShade='241822', hairDeep='180E18', eyes='4A2F25', cloth='F6F2F4', accent='58B9A5', lip='B8505C'),
    'grete': like('mila', WOMAN + ['brows/tilda', 'hair/bram-curls', 'face-mark/freckles', 'top/stripe-rose', 'earrings/posy'], 'laugh', 14,
                  skin='F7D0B4', skinShade='DDA084', hair='D9703A', hairLight='FFB070', hairShade='A8482A', hairDeep='7A2E20', eyes='4F8F6A', cloth='58A9A5', accent='58B9A5'),
    'tomas': like('bram', MAN + ['brows/bram', 'hair/ansel-parted', 'beard/stubble', 'top/bram-shirt', 'hat/fire'], 'smile', 22,
                  skin='D9A27C', skinShade='B87D58', hair='4A2A22', eyes='5A3A2A', cloth='C94A4A', accent='FFC75A', brow='3A2018'),
    'ines': like('mila', WOMAN + ['brows/vivian', 'hair/bram-curls', 'dress/tea-saffron', 'earrings/vivian-hoops'], 'smile', 14,
                 skin='7C4A34', skinShade='5E3424', hair='3A2622', hairLight='6E4A3C', hairShade='241512', hairDeep='180C0A', eyes='3A231C', cloth='FFB23E', accent='FFC75A', lip='B03A5A', skinLight='A06A4C'),
    'levi': like('bram', MAN + ['brows/bram', 'hair/bram-curls', 'beard/stubble', 'top/bram-shirt', 'coat/bram-waistcoat', 'neckwear/bram-scarf'], 'smile', 14,
                 skin='E3AE88', skinShade='C48862', hair='5A3A34', eyes='4F7F9A', cloth='3F5F86', accent='E9C06A', lip='CF8C72', lipShade='B87560', lipLight='E0A890', mouthLine='7A4034'),
    'mina': like('pip', WOMAN[:3] + ['blush/strong', 'nose/small', 'brows/pip', 'hair/hair5-01', 'face-mark/freckles', 'top/stripe-rose'], 'laugh', 0,
                 skin='FBDCC6', skinShade='E9AE93', hair='E8A04A', hairLight='FFD890', hairShade='B86A2A', hairDeep='8A4A20', eyes='5AA6D8', cloth='F2789A', accent='FFF1DC'),
    'joss': like('bram', MAN + ['brows/bram', 'hair/vivian-crop', 'beard/stubble', 'top/flannel-rust', 'hat/hard'], 'laugh', 20,
                 skin='A9714F', skinShade='84523A', hair='33211C', eyes='3A231C', cloth='E2852F', accent='FFC75A', lip='B87560', lipShade='95523f', lipLight='C98468', mouthLine='5a2620', brow='2A1814'),
    'una': like('mila', WOMAN + ['brows/soft', 'hair/hair1-01', 'dress/tea-midnight', 'hat/pilot'], 'smile', 26,
                skin='F6D5C2', skinShade='DDA58E', hair='4A2E34', hairLight='7E5258', hairShade='2E1A22', hairDeep='1E1018', eyes='4F6F9A', cloth='F6F2F4', accent='FFC75A'),
    'baro': like('otto', ['body/man', 'head/man-old', 'ears/big', 'blush/soft', 'nose/man', 'brows/ansel', 'beard/baro', 'top/bram-shirt', 'earrings/dots'], 'smile', 0,
                 skin='A66F4E', skinShade='84523A', hair='3A2622', eyes='3A231C', cloth='4F9A8A', accent='FFC75A', lip='B06A52', lipShade='95523f', lipLight='C98468', mouthLine='5a2620', brow='2A1814'),
    'yuki': like('mila', WOMAN + ['brows/soft', 'hair/mila-loose', 'top/stripe-rose', 'hat/student'], 'laugh', 26,
                 skin='FBE0C8', skinShade='E6B494', hair='2E2430', hairLight='5E4E66', hairShade='1C1420', hairDeep='120C16', eyes='3A2A24', cloth='8E7AD8', accent='FFF1DC'),
}
KNOWN = {'tilda': 'laugh', 'bram': 'smile', 'noor': 'smile', 'ansel': 'doubt', 'otto': 'smile', 'posy': 'laugh', 'pip': 'smile'}
RIG['persons']['tilda']['headroom'] = 22
RIG['persons'].update(NEW)
LIB.skins['shadow/crop'] = {'parts': {}, 'defs': {}, 'like': None, 'hides': [s['name'] for s in RIG['slots'] if s['name'] not in SEEN], 'name': None, 'dye': None, 'colours': {}}


def head(who, **look):
    body = person_svg(RIG, LIB, who, prefix=who, more=['shadow/crop'], **look)
    body = re.sub(r' data-(?:ink|w|slot)="[^"]*"', '', body)
    return re.sub(r'-?\d+\.\d{2,}', lambda n: '%.1f' % float(n.group()) if abs(float(n.group())) > 3 else '%.3g' % float(n.group()), body)


def drawn(who):
    p = RIG['persons'][who]
    m = matrices(RIG, p.get('bones'))['head']
    x, y = RIG['bones']['head']['at']
    nx, ny = m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]
    k, up = math.hypot(m[2], m[3]), p.get('headroom', 0)
    box = [round(v, 1) for v in (nx + (BOX[0] - up / 2) * k, ny + (BOX[1] - up) * k, (BOX[2] + up) * k, (BOX[3] + up) * k)]
    return wrap(head(who, face=KNOWN.get(who)), box, SIDE, height=SIDE) + '\n'


for who in [*KNOWN, *NEW]:
    PIECES['guest-' + who] = dict(svg=drawn(who), w=SIDE, h=SIDE, slice=None, inner=None, anchor=None, marks=None, group='guests', use='a guest at the counter, or in a race')


@piece('app-icon', 64, 64, group='titles', use='the game among other windows and programs')
def _(d):
    inner = sq(5, 5, 54, 54, 11)
    d.path(sq(1, 1, 62, 62, 15), '#B3385C')
    d.path(sq(3.4, 3.4, 57.2, 57.2, 12.5), '#FFF6E6')
    d.path(inner, d.lin((0, '#4A3C9C'), (.5, '#B45E9C'), (1, '#FFB08C')))
    d.defs.append('<clipPath id="within"><path d="%s"/></clipPath>' % inner)
    mila = head('mila', face='smile', skins=['hairband/hairband1-01', 'earrings/earrings1-01', 'hair/hair1-01'])
    d.body.append('<g clip-path="url(#within)"><g transform="translate(33 57) scale(.19) translate(-350 -372)">%s</g></g>' % mila)
