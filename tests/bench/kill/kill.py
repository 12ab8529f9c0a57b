#!/usr/bin/env python3
"""Kills a playing game at random moments and checks that each new start finds one whole moment of it.

  kill.py                        300 times with the little player beside this file (build it with ./test kill)
  kill.py --play 'GAME --data {folder}' --state 'GAME --print-state --data {folder}' --holds 'coins == earned - spent'

--state prints the saved state as a JSON object; --holds is a Python expression over its members. A moment may never be
older than what stood on the disk before the kill: --moment names the setting, and the member, that counts up.
"""
import argparse
import json
import pathlib
import random
import shlex
import sqlite3
import subprocess
import sys
import tempfile
import time

HERE = pathlib.Path(__file__).resolve()
PLAYER = HERE.parents[3] / "build/release/tests/bench/kill/save-every-step"


def arguments():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--times", type=int, default=300)
    parser.add_argument("--longest", type=float, default=0.5, help="seconds from a start to its kill")
    parser.add_argument("--seed", type=int, default=time.time_ns() % 100000)
    parser.add_argument("--play", default=f"{PLAYER} play {{folder}}")
    parser.add_argument("--state", default=f"{PLAYER} state {{folder}}")
    parser.add_argument("--holds", default="earned == 3 * moment and coins == earned - spent and oldestShelf == newestShelf == moment")
    parser.add_argument("--moment", default="moment")
    parser.add_argument("--file", default="game.sqlite", help="the saved game within the folder")
    return parser.parse_args()


def committed(file, name):
    """What another program can read now is on the disk for good."""
    try:
        database = sqlite3.connect(f"file:{file}?mode=ro", uri=True)
        row = database.execute("SELECT value FROM settings WHERE name = ?", (name,)).fetchone()
        database.close()
        return int(row[0]) if row else 0
    except sqlite3.Error:
        return 0  # not there yet


def kill_once(options, folder):
    """Returns the saved state after the kill and what is wrong with it."""
    def command(line):
        return shlex.split(line.format(folder=folder))

    game = subprocess.Popen(command(options.play), stdout=subprocess.DEVNULL)
    try:
        time.sleep(random.uniform(0, options.longest))
        least = committed(folder / options.file, options.moment)
        ended = game.poll()
    finally:
        game.kill()
        game.wait()
    if ended is not None:
        return {}, f"the game ended by itself, status {ended}"
    start = subprocess.run(command(options.state), capture_output=True, text=True)
    if start.returncode != 0 or start.stderr:
        return {}, f"the next start failed, status {start.returncode}: {start.stderr.strip()}"
    state = json.loads(start.stdout)
    if not eval(options.holds, {}, state):
        return state, f"not one whole moment: {options.holds} does not hold"
    if state[options.moment] < least:
        return state, f"older than the last commit, {least}"
    return state, None


def main():
    options = arguments()
    random.seed(options.seed)
    with tempfile.TemporaryDirectory(prefix="brightwick-kill-") as name:
        folder = pathlib.Path(name)
        moments = set()
        for turn in range(1, options.times + 1):
            state, problem = kill_once(options, folder)
            if problem:
                sys.exit(f"kill {turn} of {options.times} (--seed {options.seed}): {problem}\n{json.dumps(state)}")
            moments.add(state[options.moment])
            if len(moments) == 1:
                options.longest *= 1.5  # on a busy machine the game needs longer to get anywhere
    if len(moments) < 2:
        sys.exit("the game never saved anything")
    print(f"{options.times} kills, every start found a whole moment; {max(moments)} moments were played")


if __name__ == "__main__":
    main()
