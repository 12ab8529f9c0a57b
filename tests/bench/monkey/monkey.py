#!/usr/bin/env python3
"""Plays the game at random, as players of every age. The game may not lock up, lose or add money, or log an error.

Findings are kept in build/monkey/found: the saved game, everything that was done since, and a script to replay it.
"""
import argparse
import collections
import concurrent.futures
import os
import pathlib
import random
import re
import shutil
import subprocess
import sys
import time
import typing

HERE = pathlib.Path(__file__).resolve()
PROJECT = HERE.parents[3]
FOLDER = PROJECT / "build/monkey"
BORN = "2026-03-01 09:00"
ZONES = ["Europe/Berlin", "UTC", "America/New_York"]
# Days on which clocks change and events begin or end. All are later than the last day of the oldest player.
DAYS = ["2026-07-30", "2026-08-07", "2026-10-25", "2026-12-31", "2027-03-28"]
HOURS = ["00:05", "09:00", "12:30", "23:55"]
TAPS = "taps on buttons: "
SITTINGS = 4
LONGEST = 3600  # seconds per sitting; anything longer counts as hanging


class Age(typing.NamedTuple):
    name: str
    grows_from: str | None
    bot: list  # the bot's options to get there


AGES = [
    Age("new", None, []),
    Age("first-hour", None, ["--seconds", "60"]),
    Age("first-week", "first-hour", ["--seconds", "150"]),
    Age("chapter-6", "first-week", ["--seconds", "900"]),
    Age("end-of-story", "chapter-6", ["--seconds", "20000"]),
    Age("many-days", None, ["--seconds", "400", "--set", "thrifty=1"]),
]


def arguments():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--actions", type=int, default=300_000)
    parser.add_argument("--seed", type=int, default=time.time_ns() % 100_000, help="of the first game")
    parser.add_argument("--game", type=int, default=2_000, metavar="ACTIONS", help="how long each game is")
    parser.add_argument("--slip", type=float, default=4, help="how far a finger slips at most, in units of the page")
    parser.add_argument("--lanes", type=int, default=3, help="games at once")
    parser.add_argument("--programs", type=pathlib.Path, default=PROJECT / "build/release")
    return parser.parse_args()


def play(program, folder, *options, zone="UTC"):
    environment = dict(os.environ, TZ=zone, ASAN_OPTIONS="detect_leaks=0", UBSAN_OPTIONS="print_stacktrace=1")
    command = ["timeout", "-s", "KILL", str(LONGEST), program, *map(str, options), "--data", folder]
    return subprocess.run(command, env=environment, text=True, errors="replace", stdout=subprocess.PIPE,
                          stderr=subprocess.STDOUT)


def grow_up(age, programs):
    """Lets the bot play up to this age, unless the saved game exists already."""
    folder = FOLDER / "ages" / age.name
    if folder.exists():
        return
    growing = folder.with_suffix(".grows")
    shutil.rmtree(growing, ignore_errors=True)
    if age.grows_from:
        shutil.copytree(FOLDER / "ages" / age.grows_from, growing)
    growing.mkdir(parents=True, exist_ok=True)
    program = programs / "brightwick"
    options = ["--headless", "--content", PROJECT / "build/content", "--seed", 1, "--time", BORN]
    if age.bot:
        print(f"The bot plays to create the saved game \"{age.name}\"", flush=True)
        play(program, growing, *options, "--bot", *age.bot).check_returncode()
    growing.rename(folder)


class Found(typing.NamedTuple):
    what: str
    where: pathlib.Path


def count_taps(lines):
    """Returns how often each outcome occurred, from lines such as "taps on buttons: 98 clicked; 2 stopped a list"."""
    found = (outcome.split(" ", 1) for line in lines if line.startswith(TAPS)
             for outcome in line.removeprefix(TAPS).split("; "))
    return collections.Counter({what: int(count) for count, what in found})


def play_game(seed, actions, programs, settings):
    """Plays several sittings as one player. Keeps those in which something went wrong, and counts the taps."""
    chance = random.Random(seed)
    age = AGES[seed % len(AGES)]
    folder = FOLDER / "games" / str(seed)
    shutil.rmtree(folder, ignore_errors=True)
    shutil.copytree(FOLDER / "ages" / age.name, folder)
    day, zone = chance.choice(DAYS), chance.choice(ZONES)
    found, taps = [], collections.Counter()
    for sitting, hour in enumerate(sorted(chance.choices(HOURS, k=SITTINGS))):
        before = folder.with_suffix(f".{sitting}")
        shutil.rmtree(before, ignore_errors=True)
        shutil.copytree(folder, before)
        options = ["--seed", seed * SITTINGS + sitting, "--time", f"{day} {hour}", *settings]
        done = play(programs / "tests/bench/monkey/monkey", folder, actions // SITTINGS, *options, zone=zone)
        lines = [line for line in done.stdout.splitlines() if not line.startswith("info:")]
        wrong = [line for line in lines if line and not line.startswith(TAPS)]
        taps.update(count_taps(lines))
        if done.returncode != 0:
            wrong.append(f"the program ended with {done.returncode}")
        wrong += [f"{file.name} was set aside" for file in folder.glob("*.damaged*")]
        if wrong:
            kept = keep(before, folder, f"{seed}-{sitting}-{age.name}", options, zone, done.stdout)
            found += [Found(line, kept) for line in wrong]
        shutil.rmtree(before, ignore_errors=True)
    shutil.rmtree(folder)
    return found, taps


def keep(before, after, name, options, zone, output):
    kept = FOLDER / "found" / name
    shutil.rmtree(kept, ignore_errors=True)
    shutil.copytree(before, kept / "saved")
    shutil.copy(after / "monkey.play", kept)
    (kept / "output").write_text(output)
    words = " ".join(f"'{word}'" if " " in str(word) else str(word) for word in options)
    again = kept / "again"
    again.write_text(f"""#!/bin/sh
# Plays it again, in a window where there is one
cd {PROJECT}
rm -rf {kept}/now && cp -r {kept}/saved {kept}/now
TZ={zone} exec build/release/brightwick --content build/content {words} --data {kept}/now --play {kept}/monkey.play "$@"
""")
    again.chmod(0o755)
    return kept


def kind(text):
    """Returns the same text for findings that differ only in numbers, or in how the log introduces them."""
    return re.sub(r"\d+", "#", re.sub(r"^(error: |warning: |\d+ )", "", text))


def last_actions(what, where):
    lines = (where / "monkey.play").read_text().splitlines()
    told = (place for place, line in enumerate(lines) if line.startswith("## ") and kind(line[3:]) == kind(what))
    end = next(told, len(lines))
    return lines[max(0, end - 8):end]


def main():
    options = arguments()
    for age in AGES:
        grow_up(age, options.programs)
    games = max(1, options.actions // options.game)
    found, taps = collections.defaultdict(list), collections.Counter()
    settings = ["--set", f"slip={options.slip}"]
    with concurrent.futures.ThreadPoolExecutor(options.lanes) as pool:
        for faults, tapped in pool.map(lambda seed: play_game(seed, options.game, options.programs, settings),
                                       range(options.seed, options.seed + games)):
            taps.update(tapped)
            for what, where in faults:
                found[kind(what)].append((what, where))
    for same in sorted(found.values(), key=len, reverse=True):
        what, where = same[0]
        print(f"{len(same)} x {what}", *last_actions(what, where), f"{where}/again plays it again", sep="\n    ",
              file=sys.stderr)
    print(f"{taps.total()} taps on buttons that were chosen at rest:",
          ", ".join(f"{100 * count / taps.total():.1f} % {what}" for what, count in taps.most_common()))
    print(f"{games} games of {options.game} actions, the first with --seed {options.seed}: {len(found)} kinds of faults")
    sys.exit(bool(found))


if __name__ == "__main__":
    main()
