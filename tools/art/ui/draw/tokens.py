#!/usr/bin/env python3
"""Writes tokens.json: colours, letters, distances, motion."""
import json, os
from kitlib import PAL, INK, SOFT

UI = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../../content/art/ui'))
NIGHT = '#FFF3E0'


def t(size, weight=800, colour=INK, **k):
    return {'font': 'Nunito', 'size': size, 'weight': weight, 'colour': colour, **k}


tokens = {
    '_': 'written by tools/art/ui/draw/tokens.py: change it there',
    'colours': {
        'ink': INK, 'inkSoft': SOFT, 'inkRose': '#D2456A', 'inkGreen': '#3C8A2B', 'inkRed': '#D93A4A', 'inkGold': '#8F4E08', 'inkNight': NIGHT, 'link': '#FFDD4D',
        'groundTop': '#FFD9C7', 'groundLow': '#EF9788', 'creamTop': '#FFFAF1', 'creamLow': '#FFE3CB', 'counter': '#7B3B44', 'badge': '#FF4B4B',
        'scrim': '#3B1D2A', 'scrimAlpha': 0.62, 'guideAlpha': 0.7,
        'enough': '#189C0E', 'short': '#F64B65',
        'materials': {k: {'light': v['hi'], 'top': v['a'], 'middle': v['m'], 'low': v['b'], 'side': v['lip'], 'outline': v['deep']} for k, v in PAL.items()},
    },
    'text': {
        '_': 'outline and shadow colour "$outline" = materials[on].outline of the element\'s "on"; outline and shadow in units; line = height of a line; fit = smallest size before the text wraps or is cut',
        'title':    t(25, 900, '#FFFFFF', outline=['$outline', 2.4], shadow=[0, 2.2, '$outline'], line=28, fit=17, align='center'),
        'title-2':  t(18.5, 900, '#FFFFFF', outline=['$outline', 1.9], shadow=[0, 1.7, '$outline'], line=18.5, fit=14, align='center'),
        'display':  t(38, 900, '#FFFFFF', outline=['$outline', 3.2], shadow=[0, 3, '$outline'], line=40, fit=24, align='center'),
        'button-l': t(23, 900, '#FFFFFF', outline=['$outline', 2], shadow=[0, 1.8, '$outline'], line=25, fit=15, align='center'),
        'button':   t(17, 900, '#FFFFFF', outline=['$outline', 1.5], shadow=[0, 1.4, '$outline'], line=19, fit=12, align='center'),
        'button-s': t(14, 900, '#FFFFFF', outline=['$outline', 1.2], shadow=[0, 1.1, '$outline'], line=16, fit=10.5, align='center'),
        'choice':   t(16, 900, INK, line=19, fit=13, align='center'),
        'choice-paid': t(16, 900, '#6E3A05', line=19, fit=13, align='center'),
        'tab':      t(16, 900, '#FFFFFF', outline=['#B3385C', 1.3], shadow=[0, 1.2, '#B3385C'], line=18, fit=12, align='center'),
        'tab-on':   t(17, 900, '#D2456A', line=19, fit=12, align='center'),
        'head':     t(20, 900, INK, line=23, fit=15, align='left'),
        'name':     t(17, 900, INK, line=19, fit=13, align='left'),
        'text':     t(15, 800, INK, line=19, fit=12, align='left'),
        'note':     t(13, 800, SOFT, line=16, fit=11, align='left'),
        'small':    t(12, 800, SOFT, line=14, fit=10, align='left'),
        'speech':   t(17, 800, INK, line=23, fit=15, align='left'),
        'speech-night': t(17, 800, NIGHT, line=23, fit=15, align='left'),
        'speaker':  t(17, 900, '#FFFFFF', outline=['#4A2540', 1], shadow=[0, 1.2, '#4A2540'], line=19, fit=13, align='center'),
        'count':    t(16, 900, '#FFFFFF', outline=['#4C1D2B', 1.4], shadow=[0, 1.2, '#4C1D2B'], line=18, fit=11.5, align='center'),
        'label':    t(11.5, 900, '#FFFFFF', shadow=[0, .9, '#4C1D2B'], line=14, fit=8.5, align='center'),
        'badge':    t(13, 900, '#FFFFFF', line=15, fit=10, align='center'),
        'amount':   t(16, 900, '#FFFFFF', outline=[INK, 1.7], shadow=[0, 1.3, INK], line=18, fit=12, align='center'),
        'amount-paper': t(14, 900, INK, outline=['#FFFFFF', 1.6], line=16, fit=10, align='center'),
        'price':    t(15, 900, INK, line=17, fit=11, align='center'),
        'level':    t(18, 900, '#7A3605', outline=['#FFF6D8', 1.3], line=20, fit=12, align='center'),
        'lock':     t(14, 900, '#A8694C', line=16, fit=10, align='center'),
        'night-head': t(18, 900, '#FFFFFF', outline=['#2A1B4C', 1.4], shadow=[0, 1.3, '#2A1B4C'], line=21, fit=13, align='left'),
        'night-text': t(14, 800, '#F0E4FF', line=17, fit=11, align='left'),
    },
    'space': {'edge': 12, 'safeTop': 44, 'safeBottom': 34, 'gap': 8, 'gapSmall': 4, 'gapLarge': 16, 'panelPad': 18, 'cardPad': 12, 'titleAbove': 34, 'touch': 44},
    'radius': {'panel': 34, 'sheet': 32, 'card': 20, 'slot': 16, 'buttonL': 24, 'button': 22, 'buttonS': 17, 'cell': 11},
    'motion': {
        'dialogOpen':  {'from': 0.3, 'over': 1.05, 'to': 1, 'seconds': [0.2, 0.1], 'scrim': 0.15},
        'dialogClose': {'over': 1.05, 'to': 0.3, 'fade': 0, 'seconds': [0.1, 0.3], 'scrim': 0.4},
        'panelSlide':  {'seconds': 0.3, 'ease': 'inOutQuad'},
        'drawerSlide': {'seconds': 0.2, 'ease': 'inOutQuad'},
        'merge':       {'squash': 0.8, 'over': 1.22, 'to': 1, 'seconds': [0.08, 0.12, 0.1], 'particles': 'p-ring, 7 p-sparkle'},
        'ready':       {'scale': [1, 1.06], 'seconds': 0.7, 'ease': 'inOutSine', 'loop': True},
        'pulse':       {'scale': [1.2, 1, 1.15, 1], 'seconds': 0.4, 'ease': 'inOutSine', 'loop': True},
        'next':        {'move': [-5, 0], 'seconds': 0.5, 'ease': 'inOutSine', 'loop': True},
        'arrow':       {'move': [0, 6], 'seconds': 0.7, 'ease': 'inOutSine', 'loop': True},
        'counterBump': {'over': 1.3, 'to': 1, 'seconds': [0.05, 0.14], 'ease': ['outQuad', 'outBack']},
        'bar':         {'seconds': 0.6, 'ease': 'outQuad'},
        'glowTurn':    {'seconds': 12, 'ease': 'linear', 'loop': True},
        'wheelLamps':  {'seconds': 0.4, 'loop': True},
    },
}
with open(UI + '/tokens.json', 'w') as f:
    json.dump(tokens, f, indent=1, ensure_ascii=False)
