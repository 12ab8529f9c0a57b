"""The four cats of the dinner event, in the hand of the persons: soft volumes, tapered locks of fur, glossy eyes, light
from the upper left, and everybody turned a little to the left. Each part covers the whole view of the skeleton."""
from kitlib import *

G = 'cats'
W, H = 190, 210
INK_EYE = '#33191F'

# fur: light, middle, shade, deep; marks: colour of stripes or patches; fair: muzzle, chest and paws
CATS = {
    'ginger': dict(fur=('#FFC680', '#F4A04E', '#DB7C34', '#A9521F'), marks='#CE6A26', fair=('#FFFCF3', '#FFEBCF', '#EBC39A'), iris=('#C9EE8E', '#6DB654', '#2E6F3A'), collar='rose', lantern=True),
    'grey': dict(fur=('#C6D2E0', '#9AA9BC', '#75859B', '#4C5A70'), marks='#6F7F95', fair=('#DCE5EF', '#B9C6D6', '#8E9DB1'), iris=('#FFE08A', '#F0A33C', '#A85A17'), collar='teal'),
    'magpie': dict(fur=('#6C7590', '#454C63', '#2F3447', '#1B1E2C'), marks='#2A2F41', fair=('#FFFFFF', '#F3F1F2', '#C9CAD8'), iris=('#F4F29A', '#BFC545', '#6C7A20'), collar='gold'),
    'royal': dict(fur=('#FFFDF9', '#F2E7EC', '#D8C5D6', '#A98DAF'), marks='#B596BE', fair=('#FFFFFF', '#FBF4F7', '#DECBDB'), iris=('#B9E8FF', '#5BA9E6', '#2A5FA6'), collar='violet', crown=True),
}


def lock(d, points, colour, width=4.0, **k):
    """A stroke of fur that swells and tapers, along a cubic curve of four points."""
    (x0, y0), p1, p2, (x3, y3) = points
    left, right = [], []
    for i in range(13):
        t = i / 12
        u = 1 - t
        x = u**3 * x0 + 3 * u * u * t * p1[0] + 3 * u * t * t * p2[0] + t**3 * x3
        y = u**3 * y0 + 3 * u * u * t * p1[1] + 3 * u * t * t * p2[1] + t**3 * y3
        dx = 3 * u * u * (p1[0] - x0) + 6 * u * t * (p2[0] - p1[0]) + 3 * t * t * (x3 - p2[0])
        dy = 3 * u * u * (p1[1] - y0) + 6 * u * t * (p2[1] - p1[1]) + 3 * t * t * (y3 - p2[1])
        long = math.hypot(dx, dy) or 1
        w = width / 2 * math.sin(math.pi * (t ** .8))
        left.append((x - dy / long * w, y + dx / long * w))
        right.append((x + dy / long * w, y - dx / long * w))
    d.path('M' + 'L'.join(f'{a:.1f} {b:.1f}' for a, b in left + right[::-1]) + 'Z', colour, **k)


HEAD = ('M90 21C114 20 133 36 138 59C140 67 141 72 147 79C142 81 141 83 144 89C139 90 136 92 135 97C126 107 108 113 88 113'
        'C66 113 48 106 41 95C40 91 37 89 32 88C36 83 35 80 31 77C37 71 38 66 40 57C46 34 66 22 90 21Z')
EAR_NEAR = 'M102 27C110 14 123 3 131 2C138 4 141 30 139 58C130 42 117 32 102 27Z'
EAR_FAR = 'M43 54C38 33 40 11 47 6C55 5 69 13 79 24C62 28 50 38 43 54Z'
BODY = 'M64 100C54 118 47 140 46 164C45 188 58 200 84 201H126C150 201 160 186 156 164C151 138 136 116 120 100Z'


def volume(d, path, cat, c=(.36, .24), r=.86):
    a, b, s, p = cat['fur']
    d.path(path, d.rad((0, a), (.42, b), (.82, s), (1, mix(s, p, .4)), c=c, r=r))


def tail(name, cat):
    @piece(f'cat-{name}-tail', W, H, group=G, use='its tail, which hangs on the body')
    def _(d):
        a, b, s, p = cat['fur']
        way = 'M136 190C164 199 181 180 176 156C172 140 158 138 156 150'
        d.path(way, 'none', stroke=mix(s, p, .45), stroke_width=19, stroke_linecap='round')
        d.path(way, 'none', stroke=s, stroke_width=17, stroke_linecap='round', transform='translate(-.6 -.6)')
        d.path(way, 'none', stroke=b, stroke_width=12, stroke_linecap='round', transform='translate(-1.6 -1.2)')
        d.path(way, 'none', stroke=a, stroke_width=4, stroke_linecap='round', opacity=.55, transform='translate(-3.4 -2.4)')
        if name in ('ginger', 'grey'):
            for x0, y0, x1, y1 in ((163, 196, 159, 180), (180, 181, 165, 174), (184, 163, 168, 162), (176, 145, 167, 152)):
                lock(d, ((x0, y0), ((x0 * 2 + x1) / 3 - 2, (y0 * 2 + y1) / 3), ((x0 + x1 * 2) / 3 - 2, (y0 + y1 * 2) / 3), (x1, y1)), cat['marks'], 6, opacity=.85 if name == 'ginger' else .4)
        if name in ('magpie', 'ginger', 'royal'):
            d.path('M163 141C156 138 148 143 148 151C149 158 159 159 162 153C164 149 164 145 163 141Z', d.rad((0, cat['fair'][0]), (1, cat['fair'][2] if name != 'royal' else cat['marks']), r=.8))


def body(name, cat):
    @piece(f'cat-{name}-body', W, H, group=G, use='its trunk with the near hind leg')
    def _(d):
        a, b, s, p = cat['fur']
        d.ellipse(100, 199, 62, 7, '#5A2320', opacity=.3, filter=d.blur(2.8))
        volume(d, BODY, cat, (.34, .3), .8)
        d.group(clip_path=d.clip(BODY))
        d.ellipse(92, 112, 46, 17, '#3B1620', opacity=.34, filter=d.blur(7))          # shadow of the head
        # the chest
        f0, f1, f2 = cat['fair']
        chest = 'M66 104C60 124 60 152 68 178C76 192 96 192 102 176C108 152 110 126 106 104C96 112 78 112 66 104Z'
        d.path(chest, d.lin((0, f2), (.3, f1), (.7, f0), (1, f1)), opacity=.55 if name == 'grey' else 1)
        for x, y in ((72, 128), (84, 134), (97, 129), (78, 148), (92, 149)):
            lock(d, ((x - 3, y - 9), (x - 2, y - 3), (x, y + 2), (x + 3, y + 6)), f2, 3, opacity=.7)
        # haunch
        haunch = 'M118 200C104 190 104 160 122 148C140 138 160 152 161 174C162 190 150 202 134 202Z'
        d.path(haunch, '#2A0F18', opacity=.22, filter=d.blur(4), transform='translate(-4 1)')
        d.path(haunch, d.rad((0, a), (.45, b), (.9, s), (1, mix(s, p, .4)), c=(.42, .25), r=.8))
        if name == 'ginger':
            for x, y in ((128, 154), (136, 166), (138, 180)):
                lock(d, ((x + 22, y - 4), (x + 15, y - 6), (x + 6, y - 5), (x, y + 3)), cat['marks'], 6, opacity=.85)
            for x, y in ((124, 116), (132, 129)):
                lock(d, ((x + 10, y), (x + 4, y - 2), (x - 4, y), (x - 9, y + 6)), cat['marks'], 6, opacity=.8)
        if name in ('royal', 'grey'):
            for x, y in ((134, 156), (146, 166), (128, 172), (142, 182)):
                lock(d, ((x - 6, y - 8), (x - 1, y - 6), (x + 4, y), (x + 5, y + 7)), s, 3.4, opacity=.6)
        d.end()
        # hind paw
        paw = 'M98 196C98 187 108 184 118 185C130 186 136 192 134 199C132 204 104 204 100 202C98 201 98 199 98 196Z'
        d.path(paw, d.lin((0, f0), (.6, f1), (1, f2)) if name != 'grey' else d.lin((0, a), (.6, b), (1, s)))
        d.path('M105 199v-5M111 200v-6', 'none', stroke=f2 if name != 'grey' else p, stroke_width=1.6, stroke_linecap='round')


def legs(name, cat):
    @piece(f'cat-{name}-legs', W, H, group=G, use='its front legs')
    def _(d):
        a, b, s, p = cat['fur']
        f0, f1, f2 = cat['fair']
        for x, near in ((64, False), (89, True)):
            leg = f'M{x - 10} 138C{x - 12} 156 {x - 10} 176 {x - 9} 194H{x + 10}C{x + 11} 176 {x + 13} 156 {x + 11} 138C{x + 4} 132 {x - 4} 132 {x - 10} 138Z'
            fade = d.lin((0, b, 0), (.28, b, .9), (.5, b), (1, s))
            d.path(leg, '#2A0F18', opacity=.16, filter=d.blur(2.6), transform='translate(3 0)')
            d.path(leg, fade)
            lock(d, ((x - 6, 146), (x - 8, 158), (x - 7, 172), (x - 6, 184)), a, 4, opacity=.6)
            if name == 'ginger':
                for y in (156, 168):
                    lock(d, ((x + 12, y - 2), (x + 7, y - 1), (x + 2, y + 1), (x - 2, y + 4)), cat['marks'], 4.6, opacity=.8)
            paw = f'M{x - 13} 195C{x - 14} 186 {x - 6} 182 {x} 182C{x + 8} 182 {x + 15} 186 {x + 14} 195C{x + 13} 202 {x - 12} 202 {x - 13} 195Z'
            d.path(paw, '#5A2320', opacity=.2, transform='translate(0 1.6)')
            light = (f0, f1, f2) if name != 'grey' else (a, b, s)
            d.path(paw, d.rad((0, light[0]), (.6, light[1]), (1, light[2]), c=(.4, .3), r=.8))
            d.path(f'M{x - 4} 198v-5.4M{x + 4} 198v-5.4', 'none', stroke=mix(light[2], p, .3), stroke_width=1.6, stroke_linecap='round')


def head(name, cat):
    @piece(f'cat-{name}-head', W, H, group=G, use='its head with the ears, without eyes and mouth')
    def _(d):
        draw_head(d, name, cat)


def draw_head(d, name, cat):
    a, b, s, p = cat['fur']
    f0, f1, f2 = cat['fair']
    # ears: the far one first
    for ear, inner, tuft in ((EAR_FAR, 'M49 42C46 28 47 15 50 13C56 13 64 18 71 24C60 28 54 33 49 42Z', ((56, 34), (51, 26), (52, 20), (54, 16))),
                             (EAR_NEAR, 'M112 27C118 18 125 10 130 9C133 12 134 28 133 43C127 35 120 30 112 27Z', ((122, 36), (122, 27), (125, 20), (128, 14)))):
        d.path(ear, d.lin((0, mix(b, s, .3)), (1, s)) if name != 'royal' else d.lin((0, cat['marks']), (1, s)))
        d.path(inner, d.lin((0, '#E58F86'), (1, '#F9BDAF')), opacity=.95)
        lock(d, tuft, f0, 4.4, opacity=.85)
        lock(d, [(x + 5, y + 2) for x, y in tuft], f0, 3.4, opacity=.7)
    volume(d, HEAD, cat, (.38, .22), .84)
    d.group(clip_path=d.clip(HEAD))
    if name == 'magpie':                                                              # a white blaze
        d.path('M74 20C76 40 74 58 66 72C54 84 44 96 44 112H116C116 96 106 84 92 72C84 58 84 40 86 20Z', d.lin((0, f1), (.5, f0), (1, f1)))
    elif name == 'royal':
        d.ellipse(76, 76, 40, 26, cat['marks'], opacity=.28, filter=d.blur(9))
    else:
        d.ellipse(76, 104, 40, 22, f0, opacity=.9 if name == 'ginger' else .35, filter=d.blur(5))
    if name == 'ginger':                                                              # the M of all tabbies, and its cheeks
        for q in (((82, 20), (80, 30), (80, 36), (82, 46)), ((66, 24), (66, 32), (68, 40), (72, 46)), ((99, 21), (98, 30), (95, 38), (92, 46)),
                  ((140, 66), (132, 66), (126, 69), (121, 74)), ((144, 82), (136, 80), (130, 82), (124, 86)), ((36, 68), (41, 69), (45, 72), (48, 76)), ((34, 82), (39, 82), (43, 84), (47, 87))):
            lock(d, q, cat['marks'], 6.4, opacity=.85)
    else:
        for q in (((98, 24), (108, 27), (118, 34), (124, 42)), ((60, 30), (54, 34), (49, 42), (47, 50))):
            lock(d, q, a, 5, opacity=.5)
    for q in (((134, 92), (128, 98), (120, 102), (110, 105)), ((42, 92), (47, 98), (53, 102), (60, 105))):
        lock(d, q, s if name != 'magpie' else p, 3, opacity=.5)
    d.end()
    # muzzle and nose
    muzzle = 'M78 82C88 80 102 86 102 96C102 106 90 110 79 109C67 110 56 106 56 97C56 87 68 80 78 82Z'
    d.path(muzzle, d.rad((0, f0), (.6, f1 if name != 'grey' else f0), (1, f2 if name != 'magpie' else f1), c=(.42, .35), r=.75))
    d.ellipse(57, 90, 8, 5, '#F0617F', opacity=.3, filter=d.blur(2))
    d.ellipse(110, 92, 10, 6, '#F0617F', opacity=.32, filter=d.blur(2.4))
    d.path('M71 83C75 81 82 81 86 83C86 88 82 91 78.4 92C75 91 71 88 71 83Z', d.lin((0, '#F59AA0'), (1, '#D2566C')))
    d.ellipse(76, 84.6, 2.8, 1.3, '#FFFFFF', opacity=.75)
    for x, y in ((64, 95), (67, 100), (91, 95), (95, 100)):
        d.circle(x, y, .9, p, opacity=.4)
    for q in (((62, 94), (50, 91), (34, 91), (20, 95)), ((62, 99), (50, 100), (36, 104), (25, 111)), ((96, 94), (112, 90), (130, 90), (150, 95)), ((96, 99), (112, 100), (130, 104), (146, 112))):
        lock(d, q, '#FFFFFF', 1.7, opacity=.92)
    if cat.get('crown'):
        c = 'M64 26L61 10L72 17L80 5L89 16L100 9L98 25C88 21 74 21 64 26Z'
        d.path(c, '#5A2320', opacity=.3, transform='translate(0 2)')
        d.path(c, d.brass(), stroke='#B0701F', stroke_width=.8, stroke_linejoin='round')
        for x, y in ((61, 9), (80, 4), (100, 8)):
            d.circle(x, y + 1, 2.2, '#FFF3C4')
        d.circle(81, 18, 2.6, '#E0567B')


def collar(name, cat):
    @piece(f'cat-{name}-collar', W, H, group=G, use='its collar')
    def _(d):
        q = PAL[cat['collar']]
        way = 'M57 109C68 121 106 122 122 107'
        d.path(way, 'none', stroke='#2A0F18', stroke_width=8, stroke_linecap='round', opacity=.25, transform='translate(0 2.4)')
        d.path(way, 'none', stroke=q['lip'], stroke_width=8.4, stroke_linecap='round', transform='translate(0 .8)')
        d.path(way, 'none', stroke=q['m'], stroke_width=7, stroke_linecap='round')
        d.stitch('M59 109.4C70 120 105 121 120 107.4', q['hi'], q['deep'], 1.3, '3.6 3.2')
        if cat.get('lantern'):
            d.lantern(86, 116, .72, True, 20)
        else:
            d.circle(86, 123, 6, d.brass(True), stroke='#B0701F', stroke_width=.7)
            d.path('M81 123.6H91M86 124v4', 'none', stroke='#8F4E08', stroke_width=1.3, stroke_linecap='round')
            d.ellipse(84, 120.4, 2, 1.1, '#FFFFFF', opacity=.9)


# the far eye is narrower
EYES = ((61, 66, 10.6, 13.6), (101, 67, 13.6, 14.4))


def draw_eyes(d, cat):
    i0, i1, i2 = cat['iris']
    for x, y, rx, ry in EYES:
        shape = f'M{x - rx} {y + 2}C{x - rx} {y - ry * .8} {x - rx * .3} {y - ry} {x + rx * .1} {y - ry}C{x + rx * .8} {y - ry} {x + rx} {y - ry * .4} {x + rx} {y + 1}C{x + rx} {y + ry * .7} {x + rx * .5} {y + ry} {x} {y + ry}C{x - rx * .6} {y + ry} {x - rx} {y + ry * .6} {x - rx} {y + 2}Z'
        d.path(shape, INK_EYE, transform='translate(0 -1.2)')
        d.path(shape, '#FFFFFF', transform=f'translate({x * .06:.2f} {y * .05:.2f}) scale(.94 .95)')
        d.group(clip_path=d.clip(shape))
        cx = x - rx * .08
        d.ellipse(cx, y + .6, rx * .88, ry * .9, d.rad((0, i0), (.55, i1), (1, i2), c=(.5, .78), r=.74))
        d.path(''.join(f'M{cx + math.cos(q * .39) * rx * .42:.1f} {y + math.sin(q * .39) * ry * .46:.1f}L{cx + math.cos(q * .39) * rx * .8:.1f} {y + math.sin(q * .39) * ry * .82:.1f}' for q in range(16)), 'none', stroke=i2, stroke_width=.8, opacity=.35)
        d.ellipse(cx, y - .2, rx * .5, ry * .68, INK_EYE)
        d.ellipse(x, y - ry * .95, rx, ry * .42, INK_EYE, opacity=.3, filter=d.blur(1.6))
        d.end()
        d.ellipse(cx - rx * .34, y - ry * .36, rx * .3, ry * .27, '#FFFFFF')
        d.ellipse(cx + rx * .34, y + ry * .42, rx * .16, ry * .14, '#FFFFFF', opacity=.9)
        side = -1 if x < 80 else 1
        lock(d, ((x - side * rx * .9, y - ry * .62), (x - side * rx * .2, y - ry * 1.26), (x + side * rx * .8, y - ry * 1.12), (x + side * rx * 1.34, y - ry * .5)), INK_EYE, 4.2)


def eyes(name, cat):
    @piece(f'cat-{name}-eyes', W, H, group=G, use='its open eyes')
    def _(d):
        draw_eyes(d, cat)


@piece('cat-happy-eyes', W, H, group=G, use='eyes of all cats that enjoy something')
def happy(d):
    for x, y, rx, ry in EYES:
        lock(d, ((x - rx * 1.05, y + 8), (x - rx * .6, y - 6), (x + rx * .6, y - 6), (x + rx * 1.05, y + 8)), '#FFFFFF', 5, opacity=.4)
        lock(d, ((x - rx * 1.05, y + 6), (x - rx * .6, y - 9), (x + rx * .6, y - 9), (x + rx * 1.05, y + 6)), INK_EYE, 5)
        side = -1 if x < 80 else 1
        lock(d, ((x + side * rx * .8, y + 1), (x + side * rx * 1.1, y - 1), (x + side * rx * 1.3, y - 2), (x + side * rx * 1.5, y - 5)), INK_EYE, 2.4)


@piece('cat-closed-eyes', W, H, group=G, use='eyes of all cats that blink')
def closed(d):
    for x, y, rx, ry in EYES:
        lock(d, ((x - rx, y + 3), (x - rx * .5, y + 11), (x + rx * .5, y + 11), (x + rx, y + 3)), '#FFFFFF', 4.4, opacity=.4)
        lock(d, ((x - rx, y + 1), (x - rx * .5, y + 9), (x + rx * .5, y + 9), (x + rx, y + 1)), INK_EYE, 4.4)


@piece('cat-begging-brows', W, H, group=G, use='brows of all hungry cats')
def brows(d):
    lock(d, ((50, 46), (55, 42), (61, 40), (67, 40)), '#4A2630', 3.4, opacity=.75)
    lock(d, ((92, 40), (99, 40), (107, 42), (114, 47)), '#4A2630', 3.6, opacity=.75)


def mouth(name, f, use):
    piece(f'cat-mouth-{name}', W, H, group=G, use=use)(f)


def calm(d):
    d.path('M78.4 91V95.4M78.4 95.4C76 100 69 100 66.6 96.4M78.4 95.4C81 100 88.6 100 91.4 96.4', 'none', stroke='#4A2630', stroke_width=2, stroke_linecap='round', stroke_linejoin='round')


def sad(d):
    d.path('M78.4 91V95M70 101.4C73 96 84 96 88 101', 'none', stroke='#4A2630', stroke_width=2.2, stroke_linecap='round')


def meow(d):
    m = 'M70 96C74 95 84 95 88 96C90 104 85 109.4 79 109.4C73 109.4 68.6 104 70 96Z'
    d.path('M78.4 91V96', 'none', stroke='#4A2630', stroke_width=2, stroke_linecap='round')
    d.path(m, d.lin((0, '#5B1E2C'), (1, '#8E2F42')))
    d.group(clip_path=d.clip(m))
    d.ellipse(79, 108, 7, 5.4, '#F2798C')
    d.path('M72 95.4L73.6 99.6L75.4 95.4ZM83 95.4L84.6 99.6L86.4 95.4Z', '#FFFFFF')
    d.end()


def smile(d):
    d.path('M78.4 91V95', 'none', stroke='#4A2630', stroke_width=2, stroke_linecap='round')
    m = 'M74 98C76 99.6 81 99.6 84 98C84 104 81.6 107 79 107C76 107 74 104 74 98Z'
    d.path(m, d.lin((0, '#D2566C'), (1, '#F2798C')))
    d.path('M78.4 95C75.6 100.6 67.6 100.4 64.6 95M78.4 95C81.4 100.6 90 100.4 93.4 95', 'none', stroke='#4A2630', stroke_width=2.2, stroke_linecap='round')


mouth('calm', calm, 'closed mouth of all cats')
mouth('sad', sad, 'mouth of all hungry cats')
mouth('meow', meow, 'open mouth of all cats')
mouth('smile', smile, 'mouth of all fed cats')

for name, cat in CATS.items():
    for part in (tail, body, legs, head, collar, eyes):
        part(name, cat)


def whole(name, face, girth, use):
    """The first cat in one picture, for dialogs."""
    @piece(name, W, H, group=G, use=use)
    def _(d):
        for k, part in enumerate(['cat-ginger-' + i for i in ('tail', 'body', 'legs', 'collar', 'head')] + face):
            wide = girth if part.endswith('body') else 1
            d.group(transform=f'translate({n(100 * (1 - wide) + (8 if girth > 1 and part.endswith("tail") else 0))} 0) scale({wide} 1)')
            d.add(PIECES[part]['svg'].strip().replace('"d', f'"p{k}d').replace('#d', f'#p{k}d'))
            d.end()


whole('cat-hungry', ['cat-ginger-eyes', 'cat-begging-brows', 'cat-mouth-sad'], 1, 'cat of the dinner event that has seen its bowl')
whole('cat-fed', ['cat-happy-eyes', 'cat-mouth-smile'], 1.13, 'the same after dinner')


def face(name, cat):
    @piece(f'cat-{name}-face', 84, 84, group=G, use='its face, as a sign')
    def _(d):
        d.group(transform='translate(-12.5 2.5) scale(.62)')
        draw_head(d, name, cat)
        draw_eyes(d, cat)
        smile(d)
        d.end()


for name, cat in CATS.items():
    face(name, cat)
