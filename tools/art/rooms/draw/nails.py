"""Noor's ten fingers on a sea chart. The layer nails is what the player chooses."""
from hand import curve, profile, turned
from kit import *

X0, W = -44, 463
SKIN, SHADE_, LINE, BED = '#D0A07A', '#8F5A3E', '#8A5238', '#F0C3A8'
PLUM = '#8E2A70'

# From the little finger to the index, of the hand on the left: x, y, length, width, turn
FINGERS = ((-46, -6, 86, 25, -15), (-18.5, -24, 113, 28.5, -6), (11, -29, 124, 29.5, 1), (40.5, -21, 110, 28.5, 8.5))
THUMB = (60, 52, 77, 30.5, 20)
HANDS = ((1, 85, 396), (-1, 289, 396))                   # side, the middle of its back
SIZE = 1.04
NAIL = 'M-9.4 0C-11 -12 -11 -23 -7 -30C-3.4 -35 3.4 -35 7 -30C11 -23 11 -12 9.4 0C6 5.5 -6 5.5 -9.4 0Z'


def mirrored(one, side):
    return (one[0] * side, one[1], one[2], one[3], one[4] * side)


def outline(side):
    """The whole hand in one line: up the little finger's side, round all fingers, round the thumb and back to the wrist."""
    d, last = f'M{-35 * side} 150C{-37 * side} 110 {-58 * side} 60 {-60 * side} 18', None
    for one in (mirrored(f, side) for f in FINGERS):
        start, *way = turned(one, 1, *profile(one[2], one[3] / 2, side))
        d += f'C{-60.5 * side} 8 {-59.5 * side} 0 {start[0]:.1f} {start[1]:.1f}' if not last else f'Q{(last[0] + start[0]) / 2:.1f} {(last[1] + start[1]) / 2 + 6:.1f} {start[0]:.1f} {start[1]:.1f}'
        d += curve(*way)
        last = way[-1]
    start, *way = turned(mirrored(THUMB, side), 1, *profile(THUMB[2], THUMB[3] / 2, side))
    d += f'C{57 * side} -4 {57 * side} 12 {55 * side} 24C{53.5 * side} 36 {49 * side} 50 {start[0]:.1f} {start[1]:.1f}' + curve(*way)
    return d + f'C{72 * side} 86 {47 * side} 104 {42 * side} 122C{39 * side} 132 {38 * side} 140 {37 * side} 150Z'


def finger(one):
    """A finger: round, lit from the left, with one fold over each joint, since more would make the hand look old."""
    x, y, l, w, turn = one
    k = w / 2
    fold = [S(f'M{-k * a} {-l * h}C{-k * a * .4} {-l * h - b} {k * a * .4} {-l * h - b} {k * a} {-l * h}', LINE, 1.5, o) for h, a, b, o in ((.45, .56, 2.2, .36), (.7, .4, -1.8, .2))]
    return put(x, y, [E(k * .98, -l * .46, k * .66, l * .56, rad((SHADE_, .6), (SHADE_, .3, .55), (SHADE_, 0))), E(-k * .36, -l * .46, k * .42, l * .46, rad(('#FFE9CF', .62), ('#FFE9CF', 0))),
                      E(0, -l * .44, k * .74, l * .09, rad(('#E0785E', .26), ('#E0785E', 0))), fold], turn=turn)


def put(x, y, parts, k=1, turn=0):
    return G(*parts, t=f'translate({x:.1f} {y:.1f}) rotate({turn:.1f}) scale({k:.3f})')


def back(side):
    """Knuckles under the skin, and from each a sinew that fades towards the wrist."""
    o = []
    for one in (mirrored(f, side) for f in FINGERS):
        (x, y), (a, b) = turned(one, 1, (0, 21), (0, 34))
        o += [S(f'M{x:.1f} {y + 8:.1f}C{a * .9:.1f} {b + 14:.1f} {a * .55:.1f} 70 {a * .42:.1f} 100', lin(('#FFE9CF', .1), ('#FFE9CF', 0), box=(0, 14, 0, 96)), 7), E(x + 4, y + 3, 13, 12, rad((SHADE_, .2), (SHADE_, 0))), E(x - 1.5, y - 1, 11, 9.5, rad(('#FFE9CF', .36), ('#FFE9CF', .16, .5), ('#FFE9CF', 0))),
              S(f'M{x - 6:.1f} {y + 1:.1f}C{x - 2:.1f} {y + 4:.1f} {x + 2:.1f} {y + 4:.1f} {x + 6:.1f} {y + 1:.1f}', LINE, 1.4, .16)]
    return o


def sleeve():
    d = 'M-43 124C-16 138 18 138 45 124C52 230 62 330 72 420H-70C-60 330 -50 230 -43 124Z'
    c, g = '#FFF9F0', '#E6B04A'
    cuff = 'M-43 124C-16 138 18 138 45 124L47 156C18 170 -16 170 -46 156Z'
    stars = [P('M0 -5L1.5 -1.5L5 0L1.5 1.5L0 5L-1.5 1.5L-5 0L-1.5 -1.5Z', '#FFF3C8', transform=f'translate({x} {y})') for x, y in ((-33, 144.6), (-17, 149.6), (1, 151.4), (19, 149.6), (35, 144.6))]
    folds = [S(f'M{x} 172C{x * 1.1} 250 {x * 1.35 + 4} 330 {x * 1.5} 420', '#B9A6C8', w, .2) for x, w in ((-26, 12), (6, 16), (31, 12))]
    return [blur(4, P(d, '#3A1030', .42, transform='translate(5 8)')), P(d, lin((dk(c, .12), 1, 0), ('#FFFFFF', 1, .26), (c, 1, .6), (mix(c, '#A58FBE', .55), 1, 1), d='h')), clip(d, blur(3, folds)),
            P(cuff, lin((dk(g, .1), 1, 0), (li(g, .5), 1, .28), (g, 1, .6), (dk(g, .34), 1, 1), d='h')), S('M-43.6 128C-16 142 18 142 45.4 128M-45.6 153C-16 166.500 18 166.500 46.8 153', '#FFF3C8', 1.6, .8), stars]


def chosen(cloth, fold):
    """Sleeves of another dress than the white one; they lie over it, below its cuffs."""
    c = 'M-46 156C-16 170 18 170 47 156C53 240 62 330 72 420H-70C-60 330 -51 240 -46 156Z'
    folds = [S(d, fold, 13, .3) for d in ('M-26 176C-28.6 250 -31.1 330 -39 420', 'M6 180C6.6 250 12.1 330 9 420', 'M31 176C34.1 250 45.9 330 46.5 420')]
    fill = lin(*((colour, 1, at) for colour, at in zip(cloth, (0, .26, .6, 1))), d='h')
    return lambda _: [P(c, fill, stroke=fill, stroke_width=1.6), clip(c, blur(3, folds))]


def hand(side):
    d = outline(side)
    skin = lin((li(SKIN, .16), 1, 0), (li(SKIN, .1), 1, .4), (SKIN, 1, .7), (mix(SKIN, SHADE_, .34), 1, 1), box=(-70, -60, 80, 90))
    rim = [S(d[:-1], SHADE_, w, .06, transform='translate(1.6 1.6)') for w in (15, 12.5, 10, 8, 6, 4, 2.5)]
    wrist = E(0, 132, 56, 30, rad((SHADE_, .55), (SHADE_, .3, .5), (SHADE_, 0)))
    palm = E(-16, 36, 46, 60, rad(('#FFE9CF', .3), ('#FFE9CF', 0)))
    web = S(f'M{57 * side} 20C{52 * side} 40 {47 * side} 56 {34 * side} 70', SHADE_, 7, .16)
    cast = blur(4, P(d, '#3A1030', .42, transform='translate(5 8)'))
    return [cast, P(d, skin), clip(d, rim, palm, web, back(side), [finger(mirrored(f, side)) for f in (*FINGERS, THUMB)], wrist), sleeve()]


def hands(draw):
    return [put(x, y, flat([draw(side)]), SIZE) for side, x, y in HANDS]


# ---------------------------------------------------------------- nails

def places():
    """Yields x, y, turn and size of all nails from left to right."""
    for side, x, y in HANDS:
        for one in ((*FINGERS, THUMB) if side == 1 else (THUMB, *reversed(FINGERS))):
            one = mirrored(one, side)
            k = one[3] / 2 * .74 / 10.4
            (a, b), = turned(one, 1, (0, -one[2] + 26 * k))
            yield x + a * SIZE, y + b * SIZE, one[4], k * SIZE


def nails(draw):
    return [put(x, y, flat([draw(i)]), k, turn) for i, (x, y, turn, k) in enumerate(places())]


OLD = (                                                  # what is left of the last polish, broken off at the tip
    'M-12 8V-9L-8 -13L-5 -10L-2 -17L2 -14L5 -19L8 -15L12 -18V8Z', 'M-12 8V-15L-8 -12L-6 -17L-1 -13L3 -16L6 -9L12 -11V8Z', 'M-12 8V-19L-7 -22L-4 -17L0 -20L4 -14L7 -17L12 -12V8Z')
CHIP = 'M5 -40L2.500 -29L5.500 -27.500L6 -23.500L12 -22V-40Z'


def bare(i):
    """The nails before the task: chipped polish, here and there a broken tip."""
    c = '#A9415C'
    form = lin(li(BED, .3), BED, dk(BED, .16), d='d')
    old = OLD[i % 3]
    return [P(NAIL, SHADE_, .5, transform='translate(1 1.4)'), P(NAIL, form),
            clip(NAIL, P('M-12 -26C-4 -30 4 -30 12 -26V-40H-12Z', '#FFF6E8'), P(old, dk(c, .4), .45, transform='translate(.6 -1.200)'), P(old, lin(li(c, .22), c, dk(c, .2), d='d')), P(CHIP, mix(SKIN, SHADE_, .25)) if i in (1, 4, 8) else ''),
            S('M-5.800 -1C-6.600 -4 -6.700 -6 -6.300 -8', '#FFFFFF', 2, .5)]


def flag(field, band, light):
    def draw(_):
        """Glossy, with a band at either end."""
        return [P(NAIL, '#4A1A20', .42, transform='translate(1.500 2)'),
                clip(NAIL, P('M-12 8H12V-38H-12Z', lin(mix(field, light, .4), field, mix(field, band, .25), d='d')), P('M-12 8H12V-2C4 1.500 -4 1.500 -12 -2Z', band), P('M-12 -2C-4 1.500 4 1.500 12 -2V-5.500C4 -2 -4 -2 -12 -5.500Z', '#FFFDF6'),
                     P('M-12 -21.500C-4 -25 4 -25 12 -21.500V-25C4 -28.500 -4 -28.500 -12 -25Z', '#FFFDF6'), P('M-12 -25C-4 -28.500 4 -28.500 12 -25V-40H-12Z', band), P('M7 8C10.500 -8 10 -22 3 -36L14 -30V8Z', dk(band, .3), .3)),
                S('M-5.800 -8C-6.800 -12 -6.600 -16 -5.400 -19.500', '#FFFFFF', 2.8, .92), C(-4.6, -23.4, 1.3, '#FFFFFF', .9)]
    return draw


def glints():
    star = 'M0 -15C1.500 -4 4 -1.500 15 0C4 1.500 1.500 4 0 15C-1.500 4 -4 1.500 -15 0C-4 -1.500 -1.500 -4 0 -15Z'
    return [P(star, '#FFFFFF', transform=f'translate({x - 5:.1f} {y - 20:.1f}) scale({k})') for (x, y, _, _), k in zip(places(), (.6, 0, 1, 0, .7, 0, .6, 0, .9, .5)) if k]


# ---------------------------------------------------------------- the table

def chart():
    """The chart. It continues straight beyond both edges, because a wide window shows more of it."""
    wood, paper, sea, ink = '#9A5636', '#FBEBCB', '#A6DAD6', '#C08F50'
    edge = f'M{X0} 84C40 78 90 88 150 82C220 76 300 88 {X0 + W} 82'
    coast = f'M{X0} 294H0C22 294 34 292 52 282C96 256 90 214 132 204C180 194 176 160 222 156C262 152 276 176 312 170C340 165 356 154 375 154H{X0 + W}'
    o = [R(X0, 0, W, 110, lin(dk(wood, .14), wood, li(wood, .1)))]
    o += [S(f'M{X0} {y}H{X0 + W}', dk(wood, .45), 2.4, .6) + S(f'M{X0} {y + 2.4}H{X0 + W}', li(wood, .4), 1.2, .45) for y in (22, 62)]
    o += [S(f'M{x} {y}c40 -5 90 6 150 0', dk(wood, .4), 1.4, .26) for x, y in ((-30, 10), (150, 14), (290, 8), (-10, 40), (120, 50), (260, 38), (40, 72), (230, 74))]
    o += [S(edge, '#3A1420', w, .09, transform='translate(0 2)') for w in (14, 10, 6)]
    o += [P(f'{edge}V812H{X0}Z', lin(li(paper, .5), paper, dk(paper, .1), box=(0, 80, 200, 560))), P(f'{coast}V812H{X0}Z', lin(li(sea, .25), sea, dk(sea, .12), box=(0, 150, 120, 600)))]
    o += [S(coast, ink, 3, .9)] + [S(coast, '#5FAFB0', 1.6, q, transform=f'translate(0 {y})') for y, q in ((9, .7), (19, .45), (30, .25))]
    o += [S(f'M{X0} {y}H{X0 + W}', ink, 1, .22) for y in (140, 240, 340, 440)] + [S(f'M{x} 84V520', ink, 1, .22) for x in (-12, 88, 188, 288, 388)]
    return o


def notes():
    """The ship's course and the compass rose."""
    ink = '#C08F50'
    o = [S('M62 236C112 176 176 132 262 128', '#D9485A', 3.6, stroke_dasharray='3 9'), S('M262 120l15 15M277 120l-15 15', '#D9485A', 4.6)]
    o += [S('M100 106h64M100 119h44', ink, 3, .7)]
    rose = [C(0, 0, 27, 'none', stroke=ink, stroke_width='2'), C(0, 0, 22, 'none', stroke=ink, stroke_width='1', o=.6),
            [P('M0 -33L5 -5L0 0ZM33 0L5 5L0 0ZM0 33L-5 5L0 0ZM-33 0L-5 -5L0 0Z', '#8E5418', transform=f'rotate({a}) scale({k})') + P('M0 -33L-5 -5L0 0ZM33 0L5 -5L0 0ZM0 33L5 5L0 0ZM-33 0L-5 5L0 0Z', '#E6B857', transform=f'rotate({a}) scale({k})') for a, k in ((45, .64), (0, 1))], C(0, 0, 4, '#D9485A')]
    return o + [put(42, 150, flat(rose), 1, -8)]


def tea():
    c = '#E0863A'
    glass = 'M-19 -26C-17 -6 -12 2 -14 18C-15 30 -10 40 0 40C10 40 15 30 14 18C12 2 17 -6 19 -26Z'
    drink = 'M-17 -14C-15 -4 -11 4 -12.500 18C-13.500 29 -9 38 0 38C9 38 13.500 29 12.500 18C11 4 15 -4 17 -14Z'
    return put(322, 116, flat([shadow(8, 48, 50, 17, .5), E(0, 42, 41, 14, lin('#FFFFFF', '#F3DDCB')), E(0, 40, 30, 9, '#E4C6B2'), P(glass, '#DDF0F2', .75), P(drink, lin(li(c, .4), c, '#A63E1E')), E(0, -14, 17, 4.5, '#FFCB86'), E(0, -26, 19, 5, 'none', stroke='#F6C453', stroke_width='2.6'), S('M-11 -6C-9 4 -8 12 -9 24', '#FFFFFF', 3, .8)]), 1.05)


def cushion():
    """The cushion on which the hands rest."""
    d = f'M{X0} 500H0C60 500 110 466 187.500 466C265 466 315 500 375 500H{X0 + W}V812H{X0}Z'
    c = PLUM
    cord = d.split('V812')[0]
    o = [S(cord, '#2A0F18', w, .08, transform='translate(0 -1)') for w in (22, 16, 11)]
    o += [P(d, lin(li(c, .3), c, dk(c, .4), box=(60, 470, 260, 812))), clip(d, blur(8, [S(f'M{x} 470C{x + a} 580 {x + a} 690 {x + a * 2} 812', k, w, q) for x, a, k, w, q in ((187, 0, dk(c, .6), 30, .3), (170, -3, li(c, .5), 9, .16), (-14, 6, li(c, .5), 22, .14), (389, -6, dk(c, .6), 26, .22))]))]
    return o + [S(cord, '#A8691C', 9), S(cord, '#F6C453', 6.6), S(cord, '#FFEDB4', 3, .9, cap='butt', stroke_dasharray='4 6')]


if __name__ == '__main__':
    painted = 'glint/painted'
    s = Scene('nails', "Noor's ten nails", once=('notes', 'tea', 'steam', 'hand', 'dress', 'nails', 'glint'), moods={'bare': 'nails/nails4-00 glint/none', 'red': f'nails/nails4-01 {painted}', 'pink': f'nails/nails4-02 {painted}', 'glass': f'nails/nails4-03 {painted}'})
    s.add('ground', 'chart', chart())
    s.add('notes', 'route', notes())
    s.add('tea', 'glass', tea())
    s.add('steam', 'tea', S('M315 74C306 60 326 51 316 34M330 72C322 58 342 50 331 35', '#FFFFFF', 4.6, .6), move='pulse 0.25 0.8 3.2')
    s.add('cushion', 'plum', cushion())
    s.add('hand', 'noor', hands(hand))
    s.add('dress', 'dress4-02', hands(chosen(('#D96A88', '#FFABB4', '#F28498', '#B8446F'), '#A33366')), shown=False)
    s.add('dress', 'dress4-03', hands(chosen(('#2A3C8C', '#6C84D6', '#3A50AC', '#1A2560'), '#141A4E')), shown=False)
    s.add('nails', 'nails4-00', nails(bare))
    for i, colours in enumerate((('#E8323F', '#2A50B4', '#FFB9B4'), ('#FFA9C0', '#E0608C', '#FFE7EA'), ('#5FD6CC', '#16808C', '#D7FFF6'))):
        s.add('nails', f'nails4-0{i + 1}', nails(flag(*colours)), shown=False)
    s.add('glint', 'painted', glints(), shown=False, move='pulse 0.2 1 1.6')
    s.write()
    print(', '.join(f'{{{x:.0f}, {y - 14:.0f}}}' for x, y, _, _ in places()))
