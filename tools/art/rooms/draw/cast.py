"""Who stands on the cover of a chapter, in its place: their heads between the card's title and its buttons.

Hidden in the place itself; a mood for each chapter shows them: `room/street?set=chapter-6`.
"""
from figures import figure
from kit import *

HIGH, FEET, LEFT, RIGHT = 352, 590, 84, 292
PLAY = 12  # the green button at the right is higher than what stands at the left


def left(who, up=0, **look):
    """up: short persons stand higher, so that all mouths are seen."""
    return figure(who, LEFT, FEET - up, HIGH, flip=True, **look)


def right(who, up=0, **look):
    return figure(who, RIGHT, FEET - PLAY - up, HIGH, **look)


def in_light(c, *persons):
    """For those who stand before the layer that gives all others the light of the hour."""
    r, g, b = (v / 255 for v in rgb(c))
    i = define(f'<filter id="{{id}}" color-interpolation-filters="sRGB"><feColorMatrix values="{r:.2f} 0 0 0 0 0 {g:.2f} 0 0 0 0 0 {b:.2f} 0 0 0 0 0 1 0"/></filter>')
    return G(persons, filter=f'url(#{i})')


def alone(who, c, **look):
    """On the upright cover of a side story, before the lamps."""
    return in_light(c, figure(who, 187, 764, 560, **look))
