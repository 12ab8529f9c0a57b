#!/usr/bin/env python3
"""Renders the pieces and effects of content/sound to OGG files and checks each file as a player will hear it.

Needs fluidsynth, fluid-soundfont-gm and sox. Ends with 1 when a check fails."""
import argparse
import glob
import math
import os
import sys
import time
from array import array
from concurrent.futures import ProcessPoolExecutor
from operator import mul

import font
import harmony
import score
import synth
from measure import RATE, RAW, decibels, floats, loudness, moment, peak, run, seam, sox, top

NOTES = os.path.normpath(os.path.dirname(os.path.abspath(__file__)) + '/../../content/sound')
HIGHEST = -1.5  # dB, also between the samples
MUSIC = -16.0  # LUFS


def fold(samples, seconds):
    """What rings on after the end is laid over the beginning: the loop is a circle."""
    count = round(seconds * RATE) * 2
    loop = samples[:count]
    for i, x in enumerate(samples[count:]):
        loop[i % count] += x
    return loop


def turn(loop):
    """A circle may be cut anywhere: at the quietest moment shortly before the first stroke."""
    step, back = RATE // 100 * 2, RATE // 2 * 2
    near = loop[-back:] + loop[:round(font.EARLY * RATE) * 2]
    power = [sum(map(mul, part, part)) for part in
             (near[i:i + 3 * step] for i in range(0, len(near) - 3 * step, step))]
    cut = power.index(min(power)) * step + 3 * step // 4 * 2 - back
    return loop[cut:] + loop[:cut]


def trim(samples, longest):
    """No silence in front, a soft end behind."""
    high = top(samples)
    first = next(i for i, x in enumerate(samples) if abs(x) > high * .01) // 2
    first = max(0, first - RATE // 500)
    last = next(i for i in range(len(samples) - 1, 0, -1) if abs(samples[i]) > high * .002) // 2
    fade = .35 * longest if last - first > longest * RATE else .02
    samples = samples[2 * first:2 * min(last, first + int(longest * RATE))]
    for length, end in ((min(int(fade * RATE), len(samples) // 2), -1), (RATE // 1000, 0)):
        for i in range(length):
            volume = math.sin(math.pi / 2 * i / length) ** 2
            for side in (0, 1):
                samples[end - 2 * i - side if end else 2 * i + side] *= volume
    return samples


def hold(samples, highest):
    """Eases the volume down around peaks, over about 0.1 s, and back; in a loop also across its end."""
    step, slope = 256, .01
    parts = [samples[i:i + step] for i in range(0, len(samples), step)]
    need = [min(1.0, highest / max(top(part), 1e-9)) for part in parts]
    count = len(parts)
    for order in (range(2 * count), range(2 * count - 1, -1, -1)):
        last = 1.0
        for i in order:
            last = need[i % count] = min(need[i % count], last + slope)
    result = array('f')
    for i, part in enumerate(parts):
        here, after = min(need[i - 1], need[i]), min(need[i], need[(i + 1) % count])
        rise = (after - here) / step
        result.extend(part if here == after == 1 else array('f', (x * (here + rise * j) for j, x in enumerate(part))))
    return result


def encode(samples, name):
    """Writes the file; returns what a player will hear of it."""
    run(['sox', '-V1', '-R', *RAW, '-', '-C', '4', '--comment', '', name], samples.tobytes())
    return floats(run(['sox', '-V1', name, *RAW, '-']))


def close_loop(samples, name):
    """Compression moves the first and the last sample a little apart; soft ramps on both sides bring them together.

    Returns what a player will hear and the step that remains, in dB."""
    tries, changed, length = [], array('f', samples), RATE // 22
    while len(tries) < 5:
        back = encode(changed, name)
        gaps = [(back[side] - back[side - 2]) - (samples[side] - samples[side - 2]) for side in (0, 1)]
        step = decibels(max(map(abs, gaps)))
        if step < -64:
            return back, step
        tries.append((step, array('f', changed)))
        for side in (0, 1):
            for i in range(length):
                part = gaps[side] / 2 * (.5 + .5 * math.cos(math.pi * i / length))
                changed[2 * i + side] -= part
                changed[side - 2 * i - 2] += part
    step, changed = min(tries, key=lambda one: one[0])
    return encode(changed, name), step


def render(path, out, pictures, only):
    piece = score.Piece(path)
    for part in piece.parts.values():
        if part.instrument not in font.INSTRUMENTS and part.instrument not in synth.NAMES:
            raise score.Mistake(f'{path}: no instrument called "{part.instrument}"')
    notes = [note for note in piece.notes() if not only or note.part.name == only]
    music, goal = piece.id < 2000, float(piece.facts.get('loud', MUSIC))
    loud = loudness if piece.loop else moment
    tail = float(piece.facts.get('tail', 5 if piece.loop else .35))

    samples = font.play(notes, piece.seconds + font.EARLY + tail + .2)
    synth.play(notes, samples, font.EARLY)
    if top(samples) > 1:
        samples = array('f', (x / top(samples) for x in samples))
    effects = ['highpass', '45' if music else '90']
    if 'bright' in piece.facts:  # dB above 4 kHz
        effects += ['treble', piece.facts['bright'], '4000', '0.5']
    if 'room' in piece.facts:
        effects += ['reverb', piece.facts['room'], '60', piece.facts['room'], '90', '8', '-3']
    samples = sox(samples, *effects)
    samples = turn(fold(samples, piece.seconds)) if piece.loop else trim(samples, min(1.5, piece.seconds + tail))
    for _ in range(2):  # holding the peaks takes a little loudness away
        factor = 10 ** ((goal - loud(samples)) / 20)
        samples = hold(array('f', (x * factor for x in samples)), 10 ** ((HIGHEST - .8) / 20))

    name = f'{out}/{piece.id}.ogg'
    back, step = close_loop(samples, name) if piece.loop else (encode(samples, name), None)
    if pictures:
        run(['sox', '-V1', name, '-n', 'remix', '1,2', 'spectrogram', '-x', '1400' if music else '500', '-y', '257',
             '-z', '90', '-t', f'{piece.id} {piece.name}', '-o', f'{pictures}/{piece.id}.png'])
    measured = loud(back), peak(back), step
    return piece, len(back) / 2 / RATE, *measured, os.path.getsize(name), list(faults(piece, goal, back, *measured)), \
        [f'{harmony.where(piece, note.beat)}: {text}' for note, text in harmony.complaints(piece)] if music else []


def faults(piece, goal, samples, loud, high, step):
    seconds = len(samples) / 2 / RATE
    if abs(loud - goal) > 1:
        yield f'loudness {loud:.1f} instead of {goal}'
    if high > HIGHEST + .7:
        yield f'peak {high:.1f} dB'
    if piece.loop:
        if len(samples) != round(piece.seconds * RATE) * 2:
            yield 'changed its length'
        if seam(samples) > 1 or step > -45:
            yield f'click at the loop point: {step:.0f} dB'
        if piece.id < 2000 and not 60 <= seconds <= 100:
            yield 'music lasts 60 to 100 seconds'
        return
    lead = next(i for i, x in enumerate(samples) if abs(x) > top(samples) * .05) / 2 / RATE
    if lead > .06:
        yield f'starts after {lead * 1000:.0f} ms'
    if top(samples[-RATE // 200 * 2:]) > .003:
        yield 'cut off at the end'
    if not .05 <= seconds <= 1.55:
        yield 'effects last 0.05 to 1.5 seconds'


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument('--out', default='out', help='folder for the OGG files (default: out)')
    options.add_argument('--pictures', help='folder for spectrograms')
    options.add_argument('--only', help='name of a part to be rendered alone')
    options.add_argument('pieces', nargs='*', help='files, or beginnings of ids: 1001, or 202 for 2020 to 2029')
    chosen = options.parse_args()
    began, failed = time.time(), 0
    for folder in filter(None, (chosen.out, chosen.pictures)):
        os.makedirs(folder, exist_ok=True)
    paths = [piece for piece in chosen.pieces if piece.endswith('.txt')]
    if not paths:
        paths = [path for path in sorted(glob.glob(NOTES + '/*/*.txt'))
                 if os.path.basename(path).startswith(tuple(chosen.pieces) or '')]
    print('  id  name            seconds  loudness   peak  seam   KB')
    with ProcessPoolExecutor() as pool:
        jobs = [pool.submit(render, path, chosen.out, chosen.pictures, chosen.only) for path in paths]
        for job in jobs:
            piece, seconds, loud, high, step, size, wrong, remarks = job.result()
            failed += bool(wrong)
            print(f'{piece.id}  {piece.name:17}{seconds:6.2f}{loud:10.1f}{high:7.1f}'
                  f'{"" if step is None else f"{step:.0f}":>6}{size / 1024:5.0f}', flush=True)
            if wrong:
                print(f'{piece.path}: {"; ".join(wrong)}', file=sys.stderr)
            for remark in remarks:
                print('      ', remark)
    print(f'{len(jobs)} files in {time.time() - began:.0f} s, {failed} with faults')
    return bool(failed)


if __name__ == '__main__':
    try:
        sys.exit(main())
    except score.Mistake as mistake:
        sys.exit(f'{mistake}')
