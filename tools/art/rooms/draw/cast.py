"""The persons on the covers of chapters, with their heads between the card's title and its buttons.

They are hidden layers of the chapter's place. A mood for each chapter shows them: `room/street?set=chapter-6`.
"""
from figures import figure
from kit import *

HIGH, FEET, LEFT, RIGHT = 352, 590, 84, 292
PLAY = 12  # the green button at the right is higher than what stands at the left


def left(who, up=0, **look):
    """up: raises short persons, so that all mouths can be seen."""
    return figure(who, LEFT, FEET - up, HIGH, flip=True, **look)


def right(who, up=0, **look):
    return figure(who, RIGHT, FEET - PLAY - up, HIGH, **look)


def in_light(c, *persons):
    """Tints persons in front of the layer that gives everything else the light of the hour."""
    r, g, b = (v / 255 for v in rgb(c))
    i = define(f'<filter id="{{id}}" color-interpolation-filters="sRGB"><feColorMatrix values="{r:.2f} 0 0 0 0 0 {g:.2f} 0 0 0 0 0 {b:.2f} 0 0 0 0 0 1 0"/></filter>')
    return G(persons, filter=f'url(#{i})')


def alone(who, c, **look):
    """A person alone on the upright cover of a side story, in front of the lamps."""
    return in_light(c, figure(who, 187, 764, 560, **look))
