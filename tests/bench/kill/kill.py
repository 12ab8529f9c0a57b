#!/usr/bin/env python3
"""Kills playing games at random moments and checks that each new start finds one whole moment of them.

The players stand beside this file. `PLAYER play FOLDER` plays on for ever, `PLAYER state FOLDER` prints as a JSON object
what is saved.
"""
import argparse
import concurrent.futures
import json
import os
import pathlib
import random
import signal
import sqlite3
import subprocess
import sys
import tempfile
import time
import typing

HERE = pathlib.Path(__file__).resolve()


class Player(typing.NamedTuple):
    program: str
    saves: str
    holds: str  # of the members of its state
    longest: float  # seconds from a start to its kill
    does: str = "True"  # what it must have come to, however slow the machine is


PLAYERS = [
    Player("save-every-step", "single values", "earned == 3 * moment and coins == earned - spent"
           " and oldestShelf == newestShelf == moment", 0.5),
    Player("play-profile", "a profile", "coins == diamonds == energy == 0 and lives == levels == stepsOfCoins"
           " == stepsOfDiamonds == stepsOfCounters == moment and grownSeconds <= passedSeconds", 0.5),
    # Half a second has 27.5 steps; a change is due with the 28th after it, and what was before it is one older.
    Player("play-board", "the board", "lostSteps <= 29", 2),
    Player("play-town", "tasks, looks and levels", "lostSteps <= 29", 3,
           "served > 0 and lastTask > 0 and clothes > 0 and levels > 0"),
]


def arguments():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("players", nargs="*", choices=[[], *(player.program for player in PLAYERS)], help="all without")
    parser.add_argument("--times", type=int, default=300)
    parser.add_argument("--programs", type=pathlib.Path, default=HERE.parents[3] / "build/release/tests/bench/kill")
    parser.add_argument("--seed", type=int, default=time.time_ns() % 100000)
    return parser.parse_args()


class Wrong(Exception):
    pass


def committed(folder):
    """What another program can read now is on the disk for good."""
    try:
        database = sqlite3.connect(f"file:{folder / 'game.sqlite'}?mode=ro", uri=True)
        row = database.execute("SELECT value FROM settings WHERE name = 'moment'").fetchone()
        database.close()
        return int(row[0]) if row else 0
    except sqlite3.Error:
        return 0  # not there yet


def kill_once(player, program, folder, seconds):
    """Returns the state that the next start found."""
    game = subprocess.Popen([program, "play", folder], stdout=subprocess.DEVNULL)
    try:
        time.sleep(seconds)
        least = committed(folder)
        ended = game.poll()
    finally:
        game.kill()
        game.wait()
    if ended not in (None, -signal.SIGKILL):  # some do it themselves, in the middle of a commit
        raise Wrong(f"the game ended by itself, status {ended}")
    start = subprocess.run([program, "state", folder], capture_output=True, text=True)
    if start.returncode != 0 or start.stderr:
        raise Wrong(f"the next start failed, status {start.returncode}: {start.stderr.strip()}")
    state = json.loads(start.stdout)
    if not eval(player.holds, {}, state):
        raise Wrong(f"not one whole moment: {player.holds} does not hold for {start.stdout.strip()}")
    if state["moment"] < least:
        raise Wrong(f"older than the last commit, {least}: {start.stdout.strip()}")
    return state


def kill_often(player, programs, times, seed):
    """Kills one game again and again; returns the last moment that it reached."""
    patience = 300
    chance = random.Random(seed)
    longest = player.longest
    moments = set()
    with tempfile.TemporaryDirectory(prefix="brightwick-kill-") as folder:
        hasDone = False
        while times > 0 or len(moments) < 2 or not hasDone:
            times -= 1
            state = kill_once(player, programs / player.program, pathlib.Path(folder), chance.uniform(0, longest))
            moments.add(state["moment"])
            hasDone = eval(player.does, {}, state)
            if len(moments) == 1 or (times < 0 and not hasDone):
                longest *= 1.5  # on a busy machine the game needs longer to get anywhere
            if longest > patience:
                raise Wrong(f"the game never came to {player.does}: {state}")
    return max(moments)


def main():
    options = arguments()
    failed = False
    lanes = max(1, min(os.cpu_count(), options.times // 5))
    with concurrent.futures.ThreadPoolExecutor(lanes) as pool:
        for player in PLAYERS:
            if options.players and player.program not in options.players:
                continue
            games = [pool.submit(kill_often, player, options.programs, len(range(lane, options.times, lanes)),
                                 options.seed + lane) for lane in range(lanes)]
            try:
                moments = sum(game.result() for game in games)
                print(f"{player.saves}: {options.times} kills, every start found a whole moment of {moments}", flush=True)
            except Wrong as wrong:
                print(f"{player.saves}: {wrong}", file=sys.stderr)
                failed = True
    sys.exit(failed)


if __name__ == "__main__":
    main()
