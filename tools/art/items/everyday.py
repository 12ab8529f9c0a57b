"""Items for which the package has no picture, or only one of something else."""
from item import *


def beside(draw):
    """Scales a drawing to match the emoji in the same chain."""
    def drawn(d):
        d.group(transform='translate(3.2 3.2) scale(.9)')
        draw(d)
        d.end()
    return drawn


@item('plank')
@beside
def _(d):
    wood = '#F0B465'
    d.group(transform='rotate(-33 32 32)')
    d.clay(sq(-1, 24, 66, 23, 3), mix(wood, '#8A3A18', .5), rim=2)
    top = sq(-1, 18, 66, 22, 3)
    d.clay(top, wood, rim=2.6)
    d.inside(top)
    for line in ('M-4 23.500Q14 21 30 24T68 23', 'M-4 35Q10 37 24 34.500T46 35.500T68 34', 'M-4 29.500Q6 31 13 29M40 29.500Q54 27 68 29'):
        d.path(line, stroke='#B4662A', stroke_width=1.7, stroke_linecap='round', opacity=.75)
    d.ellipse(27, 29.4, 8.6, 3.6, stroke='#B4662A', stroke_width=1.6, opacity=.75)
    d.ellipse(27, 29.4, 3.8, 1.7, '#8F4A1E')
    d.end()
    for x in (6, 58):
        d.circle(x + .6, 30, 4.2, '#7A3A14', opacity=.5)
        d.circle(x, 29, 3.7, d.rad((0, '#FFFFFF'), (.5, '#C4CCDC'), (1, '#6E7890'), c=(.36, .3), r=.8))
    d.end()


@item('songbird')
@beside
def _(d):
    blue = '#3F9BF0'
    d.path('M28 52V62M37 52V62M23 63H31M32.500 63H41', stroke='#D9761E', stroke_width=3.2, stroke_linecap='round')
    d.clay('M12 19L-1 15.500L10.500 24.500Z', '#FFB02E', rim=1.2)
    d.clay('M12 24L2.500 29.500L13 30Z', '#F08A1E', rim=1.2)
    body = 'M10.500 24C10 10 20 3 30 5C40 7 43 15 46 22C51 27 58 21 66 11C69 28 64 44 51 52C40 59 23 58 16 47C12 40 11 32 10.500 24Z'
    d.clay(body, blue, rim=3)
    d.inside(body)
    d.path('M8 27C18 26 25 30 29 37C33 45 37 53 40 62H8Z', d.lin((0, '#FFF6E0'), (.45, '#FFD9A0'), (1, '#F79A4E')))
    d.end()
    wing = 'M29 30C38 22 52 27 61 33C58 44 46 50 37 46C30 43 26 36 29 30Z'
    d.cast(wing, 1.6, 1.2, .4)
    d.clay(wing, '#2450B4', rim=2.2)
    d.path('M40 40Q48 41 54 36M38 34Q47 35 55 31.500', stroke='#86C0FF', stroke_width=1.8, stroke_linecap='round', opacity=.8)
    d.circle(22.4, 19, 5.6, '#FFFFFF')
    d.circle(21.6, 19.4, 4.2, '#2A1230')
    d.circle(20.2, 17.6, 1.6, '#FFFFFF')


@item('rosette')
@beside
def _(d):
    blue = '#3E7BF0'
    for flip in (1, -1):
        d.group(transform=f'translate({0 if flip == 1 else 64} 0) scale({flip} 1)')
        tail = 'M20 34L8 61L18.500 58.500L25 66L36 38Z'
        d.clay(tail, mix(blue, '#1A1A7A', .24), rim=2)
        d.path('M24.500 42L17 58', stroke='#FFFFFF', stroke_width=3, opacity=.85)
        d.end()
    pleats, r = 14, 25
    edge = ''
    for i in range(pleats):
        a, b, c = (2 * math.pi * (i + q) / pleats for q in (0, .5, 1))
        p = [(32 + r * k * math.cos(t), 24.5 + r * k * math.sin(t)) for t, k in ((a, .96), (b, 1.16), (c, .96))]
        edge += (f'M{n(p[0][0])} {n(p[0][1])}' if i == 0 else '') + f'Q{n(p[1][0])} {n(p[1][1])} {n(p[2][0])} {n(p[2][1])}'
    d.cast(edge + 'Z', 1.8, 1.2, .4)
    d.clay(edge + 'Z', blue, rim=3)
    for i in range(pleats):
        a = 2 * math.pi * i / pleats
        d.path(f'M{n(32 + 15 * math.cos(a))} {n(24.5 + 15 * math.sin(a))}L{n(32 + 24 * math.cos(a))} {n(24.5 + 24 * math.sin(a))}', stroke='#1E3FA8', stroke_width=1.8, stroke_linecap='round', opacity=.6)
    d.circle(32, 25.4, 17.4, '#1E2F7A', opacity=.45)
    d.circle(32, 24.5, 17, '#FFF8EA')
    d.circle(32, 24.5, 13.4, d.rad((0, '#FFF0A8'), (.5, '#FFC93A'), (1, '#EE9312'), c=(.36, .3), r=.85))
    d.path('M28 18.500L33 15.500V33', stroke='#8F4E08', stroke_width=5, stroke_linecap='round', stroke_linejoin='round')


@item('diary')
@beside
def _(d):
    c = '#18A99A'
    d.clay(sq(6, 2, 53, 62, 5), mix(c, '#0A2A5A', .4), rim=2)
    d.path(sq(10, 48, 47, 12.6, 3), '#FFF6E2')
    d.path('M12 52H56M12 56H56', stroke='#D9B48A', stroke_width=1.5)
    cover = sq(5, 0, 53, 53, 5)
    d.cast(cover, 1.6, 1, .4)
    d.clay(cover, c, rim=3)
    d.path('M15.500 1V52', stroke='#0A5A6A', stroke_width=2.4, opacity=.55)
    heart = 'M31 20C27 14 19.500 16.500 21 23C22 28 28 31 31 34C34 31 40 28 41 23C42.500 16.500 35 14 31 20Z'
    d.path(heart, '#0A5A6A', opacity=.5, transform='translate(-2 -4.400)')
    d.path(heart, d.lin((0, '#FFD2DE'), (1, '#F4567E')), transform='translate(-2 -6)')
    strap = sq(28, 32, 36, 11, 4)
    d.cast(strap, 1.4, .9, .5)
    d.clay(strap, '#A8522A', rim=1.8)
    d.path('M47 32V27.500A5.500 5.500 0 0 1 58 27.500V32', stroke='#B9741F', stroke_width=3.4)
    d.clay(sq(43, 30, 19, 16.6, 4), GOLD, rim=2)
    d.circle(52.5, 36.6, 2.6, '#7A3E08')
    d.path('M52.500 37V42', stroke='#7A3E08', stroke_width=2.6, stroke_linecap='round')


@item('brogue')
@beside
def _(d):
    leather, light = '#9A4E24', '#DE9550'
    upper = 'M2 17C2 11 7 9 12 11C18 13.500 23 12.500 28 9C33 16 38 22 47 25C59 28.500 65 35 65.500 47H1Z'
    d.clay('M0 45H66V50Q66 54 61 54H28L26 58H3Q0 58 0 54Z', '#FFE6BE', rim=2)
    d.path('M1 54H26.500L25.500 58.500H4Q1 58.500 1 55Z', '#7A3A1E')
    d.clay(upper, leather, rim=3)
    d.inside(upper)
    for part in ('M70 50H41C42 41 45 38 49 36.500C46 33 46 28 48 22L70 24Z', 'M-2 50H15C17 40 14 30 9 23L-2 24Z'):
        d.path(part, d.lin((0, mix(light, '#FFFFFF', .25)), (.5, light), (1, mix(light, '#8A3A18', .3))))
    d.end()
    for x, y in ((44.6, 44), (47.2, 40.6), (51.4, 38.4), (50, 33.6), (50.4, 29.4), (12.6, 43), (12.4, 37.4), (10.6, 32)):
        d.circle(x, y, 1.25, '#5A2410')
    for x, y in ((56, 41), (59, 37.6), (55, 35.4)):
        d.circle(x, y, 1.1, '#5A2410', opacity=.8)
    for x, y in ((28, 18), (32.5, 22.6), (37.5, 26.4)):
        d.path(f'M{x - 4} {y + 5}L{x + 3.4} {y - 2.4}', stroke='#5A2410', stroke_width=4.4, stroke_linecap='round', opacity=.4, transform='translate(.5 1)')
        d.path(f'M{x - 4} {y + 5}L{x + 3.4} {y - 2.4}', stroke='#FFF0D2', stroke_width=3, stroke_linecap='round')


# ---------------------------------------------------------------- medals: each with its own edge and ribbon

def around(k, *radii):
    """Returns a closed line around the middle of a medal, which repeats the radii k times."""
    steps = k * len(radii)
    return [(32 + radii[i % len(radii)] * math.sin(2 * math.pi * i / steps), 42 - radii[i % len(radii)] * math.cos(2 * math.pi * i / steps)) for i in range(steps)]


def scallops(k, r, out):
    p = around(k, r, out)
    return f'M{n(p[0][0])} {n(p[0][1])}' + ''.join(f'Q{n(p[i][0])} {n(p[i][1])} {n(p[(i + 1) % len(p)][0])} {n(p[(i + 1) % len(p)][1])}' for i in range(1, len(p), 2)) + 'Z'


def rays(k, r, out):
    return 'M' + 'L'.join(f'{n(x)} {n(y)}' for x, y in around(k, out, r)) + 'Z'


MEDALS = {  # ribbon, metal, edge, sign
    'bronze-medal': ('#3FB85A', '#C98050', scallops(40, 20.5, 20.5), 'M26 35H37L31 41Q38 41 38 46.500Q38 52 32 52Q28 52 26 49'),
    'silver-medal': ('#2F7CF0', '#B9C6E4', scallops(8, 20, 26), 'M26.500 39.500Q27 34 32.500 34Q38 34 38 39.500Q38 43 27 51.500H39'),
    'gold-medal': ('#F0384E', '#FFB92E', rays(12, 20, 26), 'M28.500 38L33.500 34.500V52'),
}

for name, look in MEDALS.items():
    @item(name)
    @beside
    def _(d, look=look):
        ribbon, metal, edge, sign = look
        dark = mix(metal, '#5A1A10' if metal != '#B9C6E4' else '#2A2A5A', .62)
        for flip in (1, -1):
            d.group(transform=f'translate({0 if flip == 1 else 64} 0) scale({flip} 1)')
            d.clay('M4 -2H24L39 26L28 32Z', ribbon if flip == 1 else mix(ribbon, '#2A1050', .12), rim=2)
            d.path('M12 0L31 29', stroke='#FFFFFF', stroke_width=3.4, opacity=.9)
            d.end()
        d.cast(edge, 1.8, 1.2, .45)
        d.clay(edge, metal, rim=2.6)
        d.circle(32, 42, 16.4, dark, opacity=.5)
        d.circle(32, 42.6, 15.8, d.rad((0, mix(metal, '#FFFFFF', .62)), (.6, mix(metal, '#FFFFFF', .2)), (1, metal), c=(.36, .3), r=.85))
        d.path(sign, stroke=dark, stroke_width=4.6, stroke_linecap='round', stroke_linejoin='round')


@item('bay-champion')
@beside
def _(d):
    violet = '#8A5BE0'
    for flip in (1, -1):
        d.group(transform=f'translate({0 if flip == 1 else 64} 0) scale({flip} 1)')
        d.clay('M2 -2H24L39 26L28 32Z', violet, rim=2)
        d.path('M11 0L31 29', stroke='#FFE08A', stroke_width=4)
        d.end()
    edge = soft(around(5, 29, 15.5), 4)
    d.cast(edge, 1.8, 1.2, .45)
    d.clay(edge, '#FFB92E', rim=3)
    d.circle(32, 42.6, 11.6, '#9C5208', opacity=.5)
    d.circle(32, 42, 11, d.rad((0, '#FFF8D0'), (1, '#FFCB4A'), c=(.36, .3), r=.85))
    d.gem(32, 42.4, .42)
