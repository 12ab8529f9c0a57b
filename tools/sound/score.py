"""Reads the text files of content/sound (format: sound.md there) and turns them into notes in seconds."""
import math
import random
import re
from fractions import Fraction

STEPS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}
NOTE = re.compile(r'([A-G])([#b]?)(-?\d)')
LOUDNESS = {'pp': 44, 'p': 56, 'mp': 68, 'mf': 80, 'f': 94, 'ff': 108}
CHORDS = {  # after the root; the figure names of the tones are 1 3 5 7 9 in this order
    '': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'm7': (0, 3, 7, 10), 'M7': (0, 4, 7, 11),
    '6': (0, 4, 7, 9), 'm6': (0, 3, 7, 9), '9': (0, 4, 7, 10, 14), 'm9': (0, 3, 7, 10, 14), 'M9': (0, 4, 7, 11, 14),
    'add9': (0, 4, 7, 14), 'sus': (0, 5, 7), '7sus': (0, 5, 7, 10), '9sus': (0, 5, 7, 10, 14), 'sus2': (0, 2, 7),
    'dim': (0, 3, 6), 'dim7': (0, 3, 6, 9), 'm7b5': (0, 3, 6, 10), '7b9': (0, 4, 7, 10, 13), '6/9': (0, 4, 7, 9, 14)}
DRUMS = {'kick': 36, 'stick': 37, 'tap': 38, 'slap': 39, 'clap': 39, 'swish': 40, 'hat': 42, 'tamb': 54, 'bongo': 60,
         'cabasa': 69, 'shaker': 70, 'claves': 75, 'block': 76, 'lowblock': 77, 'triangle': 81}
FACTS = set('id name for tempo meter key swing bar play loud loop tail room bright'.split())
SETTINGS = set('level pan room sing roll ring voices around soft low high rise fall slide steady scatter spread'.split())


class Mistake(Exception):
    """Something in a text file that cannot be read; the message names file and line."""


def pitch(text):
    letter, sign, octave = NOTE.fullmatch(text).groups()
    return 12 * (int(octave) + 1) + STEPS[letter] + {'#': 1, 'b': -1, '': 0}[sign]


def spell(number):
    return ('C', 'C#', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'Ab', 'A', 'Bb', 'B')[number % 12] + str(number // 12 - 1)


class Chord:
    def __init__(self, text):
        body, _, bass = text.partition('/') if not text.endswith('6/9') else (text, '', '')
        root = re.match(r'[A-G][#b]?', body)
        if not root or body[root.end():] not in CHORDS:
            raise Mistake(f'no chord called "{text}"')
        self.text = text
        self.root = pitch(root.group() + '0') % 12
        self.shape = CHORDS[body[root.end():]]
        self.bass = pitch(bass + '0') % 12 if bass else self.root

    def classes(self):
        return [(self.root + step) % 12 for step in self.shape]


class Note:
    """One sound: start and length in seconds, pitches as MIDI numbers, velocity 1 to 127."""
    def __init__(self, part, start, length, pitches, velocity, beat):
        self.part, self.start, self.length, self.pitches = part, start, length, pitches
        self.velocity, self.beat = velocity, beat  # the beat counts in bars


class Part:
    def __init__(self, name, instrument, settings):
        self.name, self.instrument, self.settings = name, instrument, settings

    def get(self, key, default):
        """A setting in the type of its default."""
        return type(default)(self.settings.get(key, default))


class Piece:
    def __init__(self, path, lines=None):
        self.path, self.parts, self.sections, self.facts = path, {}, {}, {}
        section = self.sections.setdefault('', {})
        for number, line in enumerate(lines or open(path, encoding='utf-8'), 1):
            line = re.sub(r'(^|\s)#.*', '', line.rstrip('\n')).strip()  # "F#5" is a note, " # text" a comment
            if not line:
                continue
            word, _, rest = line.partition(' ')
            rest = rest.strip()
            try:
                if line.startswith('['):
                    section = self.sections.setdefault(line.strip('[]'), {})
                elif word == 'part':
                    name, instrument, *settings = rest.split()
                    if len(settings) % 2 or not SETTINGS.issuperset(settings[::2]):
                        raise Mistake(f'settings come in pairs, and are: {" ".join(sorted(SETTINGS))}')
                    self.parts[name] = Part(name, instrument, dict(zip(settings[::2], settings[1::2])))
                elif word in FACTS and word not in self.parts:
                    self.facts[word] = rest
                elif word == 'chords' or word in self.parts:
                    section.setdefault(word, []).extend(bar.split() for bar in rest.strip('| ').split('|'))
                else:
                    raise Mistake(f'"{word}" is neither a fact nor a part')
            except (Mistake, ValueError) as error:
                raise Mistake(f'{path}:{number}: {error}') from None
        self.id, self.name = int(self.facts['id']), self.facts['name']
        above, below = (int(n) for n in self.facts.get('meter', '4/4').split('/'))
        self.beats = Fraction(above * 4, below)  # quarter notes in a bar
        self.compound = below == 8 and above % 3 == 0
        if 'bar' in self.facts:
            self.bar = float(self.facts['bar'])
        else:
            self.bar = float(self.beats) * 60 / float(self.facts['tempo'])
        self.order = self.facts.get('play', '').split() or ['']
        self.bars = sum(self.length(name) for name in self.order)
        self.seconds = self.bars * self.bar
        self.loop = 'loop' in self.facts

    def length(self, section):
        return max(len(bars) for bars in self.sections[section].values())

    # --- from text to notes

    def line(self, part):
        """All bars of a part in playing order; a line shorter than its section starts again."""
        for name in self.order:
            bars, length = self.sections[name].get(part), self.length(name)
            if bars and length % len(bars):
                raise Mistake(f'{self.path}: [{name}] {part} has {len(bars)} bars, the section {length}')
            previous = ['.']
            for index in range(length):
                bar = bars[index % len(bars)] if bars else ['.']
                previous = previous if bar == ['%'] else bar
                yield previous

    def events(self, part):
        """(position in bars, length in bars, token) of a part; "-" prolongs, "." is silence."""
        found = []

        def spread(tokens, start, length):
            groups, depth = [], 0
            for token in tokens:
                if depth:
                    groups[-1].append(token)
                else:
                    groups.append([token])
                depth += token.count('[') - token.count(']')
            marks = [g for g in groups if g[0] in LOUDNESS]
            step = length / (len(groups) - len(marks))
            for group in groups:
                if group[0] in LOUDNESS:
                    found.append([start, Fraction(0), group[0]])
                    continue
                if len(group) > 1 or group[0].startswith('['):
                    inner = ' '.join(group)[1:-1].split()
                    spread(inner, start, step)
                elif group[0] == '-':
                    last = next((e for e in reversed(found) if e[2] not in LOUDNESS), None)
                    if last:
                        last[1] += step
                else:
                    found.append([start, step, group[0]])
                start += step

        for index, bar in enumerate(self.line(part)):
            spread(bar, Fraction(index), Fraction(1))
        return [tuple(e) for e in found if e[2] != '.']

    def chords(self):
        return [(start, start + length, Chord(token)) for start, length, token in self.events('chords')]

    def seconds_at(self, position):
        """Swing delays the second eighth of each beat."""
        swing = Fraction(self.facts.get('swing', '50')) / 100
        beats = position * self.beats
        whole, rest = beats // 1, beats % 1
        rest = rest * 2 * swing if rest < Fraction(1, 2) else swing + (rest - Fraction(1, 2)) * 2 * (1 - swing)
        return float((whole + rest) / self.beats) * self.bar

    def notes(self):
        chords = self.chords() if any('chords' in s for s in self.sections.values()) else []
        return [note for part in self.parts.values() for note in self.play(part, chords)]

    def play(self, part, chords):
        dice = random.Random(f'{self.id} {part.name}')
        voicings = self.voicings(part, chords)
        velocity, result = LOUDNESS['mf'], []
        human = 0.0 if 'bar' in self.facts else 0.006
        for start, length, token in self.events(part.name):
            if token in LOUDNESS:
                velocity = LOUDNESS[token]
                continue
            body = token.rstrip("!?'")
            marks = token[len(body):]
            at = next((i for i, (a, b, _) in enumerate(chords) if a <= start < b), None)
            chord, voicing = (chords[at][2], voicings[at]) if at is not None else (None, ())
            if NOTE.match(body):
                pitches = [pitch(p) for p in body.split('+')]
            elif body in DRUMS:
                pitches = [DRUMS[body]]
            elif body == 'x':
                pitches = [60]
            elif chord and re.fullmatch('[1-9]', body):
                pitches = [self.bass(part, chord, body, result[-1].pitches[0] if result else None)]
            elif voicing and re.fullmatch(r'\*|[a-e]+', body):
                pitches = voicing if body == '*' else [voicing[min('abcde'.index(c), len(voicing) - 1)] for c in body]
            else:
                raise Mistake(f'{self.path}: bar {int(start) + 1} of {part.name}: what is "{token}"?')
            beat = start * self.beats % self.beats
            accent = 5 if beat == 0 else 0 if beat % (Fraction(3, 2) if self.compound else 1) == 0 else -5
            loud = velocity + 16 * marks.count('!') - 18 * marks.count('?') + accent * bool(human)
            loud = max(12, min(120, loud + dice.uniform(-4, 4) * bool(human)))
            begin = self.seconds_at(start) + (dice.uniform(0, human) if human else 0)
            sounding = max(length, Fraction(part.get('ring', '0')) / self.beats)
            end = self.seconds_at(start + sounding)
            hold = (end - begin) * (0.45 if "'" in marks else 1.0)
            result.append(Note(part, begin, hold, pitches, loud, start))
        return result

    @staticmethod
    def bass(part, chord, figure, before):
        """1 is the bass of the chord, 3 5 7 9 its other tones: near the part's centre and near the note before."""
        centre = pitch(part.get('around', 'D2'))
        index = {'1': 0, '3': 1, '5': 2, '6': 3, '7': 3, '9': 4}[figure]
        wanted = chord.classes()[min(index, len(chord.shape) - 1)] if index else chord.bass
        return min((p for p in range(centre - 7, centre + 8) if p % 12 == wanted),
                   key=lambda p: abs(p - (before or centre)) + 1.2 * abs(p - centre))

    def voicings(self, part, chords):
        """One voicing for each chord: every voice moves as little as it can, also from the last chord to the first."""
        if not chords or 'voices' not in part.settings:
            return [()] * len(chords)
        count, centre = part.get('voices', 3), pitch(part.get('around', 'G4'))
        previous = ()
        for _ in range(2 if self.loop else 1):
            result = []
            for _, _, chord in chords:
                previous = min(self.candidates(chord, count, centre), key=lambda v: self.cost(v, previous, centre))
                result.append(previous)
        return result

    def candidates(self, chord, count, centre):
        tones = chord.classes()
        needed = ([tones[1]] + tones[3:4] + tones[4:5] + [tones[2]])[:min(count, 3)] if len(tones) > 3 else tones
        low, high = centre - 9, centre + 10
        found = []

        def grow(chosen, at):
            if len(chosen) == count:
                if all(n in {p % 12 for p in chosen} for n in needed):
                    found.append(tuple(chosen))
                return
            for p in range(at, high):
                if p % 12 in tones and (not chosen or p - chosen[-1] >= 2):
                    grow(chosen + [p], p + 1)
        grow([], low)
        if not found:
            raise Mistake(f'{self.path}: no voicing of {chord.text} with {count} voices')
        return found

    @staticmethod
    def cost(voicing, previous, centre):
        gaps = [b - a for a, b in zip(voicing, voicing[1:])]
        cost = sum(max(0, g - 8) * 2 + (3 if g == 2 else 0) for g in gaps)
        cost += 0.6 * abs(sum(voicing) / len(voicing) - centre)
        if len(previous) == len(voicing):
            cost += sum(abs(a - b) for a, b in zip(voicing, previous))
            fifths = [(i, j) for i in range(len(voicing)) for j in range(i + 1, len(voicing))
                      if (voicing[j] - voicing[i]) % 12 == (previous[j] - previous[i]) % 12 == 7
                      and voicing[i] != previous[i]]
            cost += 2 * len(fifths)
        return cost


def hertz(number):
    return 440 * math.pow(2, (number - 69) / 12)
