#!/usr/bin/env python3
"""Kills running games at random moments and checks that each new start finds the state of a single moment.

The players are the programs beside this file. `PLAYER play FOLDER` plays on forever, and `PLAYER state FOLDER` prints
what is saved as a JSON object.
"""
import argparse
import concurrent.futures
import contextlib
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
    holds: str  # must be true for the printed state
    longest: float  # seconds from a start to the kill
    does: str = "True"  # must have been reached in the end, even on a slow machine


PLAYERS = [
    Player("save-every-step", "single values", "earned == 3 * moment and coins == earned - spent"
           " and oldestShelf == newestShelf == moment", 0.5),
    Player("play-profile", "a profile", "coins == diamonds == energy == 0 and lives == levels == stepsOfCoins"
           " == stepsOfDiamonds == stepsOfCounters == moment and grownSeconds <= passedSeconds", 0.5),
    # Changes must be saved within half a second (27.5 steps), so with the 28th step. The state before is one older.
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
    """Returns the last committed moment. If another program can read it, it is safely on the disk."""
    try:
        database = sqlite3.connect(f"file:{folder / 'game.sqlite'}?mode=ro", uri=True)
        row = database.execute("SELECT value FROM settings WHERE name = 'moment'").fetchone()
        database.close()
        return int(row[0]) if row else 0
    except sqlite3.Error:
        return 0  # the file doesn't exist yet


def kill_once(player, program, folder, seconds):
    """Kills the game after so many seconds. Returns the state that the next start finds, and whether the game had
    already killed itself, as some do in the middle of a commit."""
    with tempfile.TemporaryFile("w+") as errors:
        game = subprocess.Popen([program, "play", folder], stdout=subprocess.DEVNULL, stderr=errors)
        try:
            with contextlib.suppress(subprocess.TimeoutExpired):
                game.wait(seconds)
            least = committed(folder)
            ended = game.poll()
        finally:
            game.kill()
            game.wait()
        if ended not in (None, -signal.SIGKILL):
            errors.seek(0)
            raise Wrong(f"the game ended by itself, status {ended}: {errors.read().strip()}")
    start = subprocess.run([program, "state", folder], capture_output=True, text=True)
    if start.returncode != 0 or start.stderr:
        raise Wrong(f"the next start failed, status {start.returncode}: {start.stderr.strip()}")
    state = json.loads(start.stdout)
    if not eval(player.holds, {}, state):
        raise Wrong(f"the save mixes different moments: {player.holds} is false for {start.stdout.strip()}")
    if state["moment"] < least:
        raise Wrong(f"the save is older than the last commit, {least}: {start.stdout.strip()}")
    return state, ended is not None


def kill_often(player, programs, times, seed):
    """Kills one game again and again. Returns the last moment that it reached."""
    patience = 300
    chance = random.Random(seed)
    longest = player.longest
    moments = set()
    with tempfile.TemporaryDirectory(prefix="brightwick-kill-") as folder:
        hasDone = False
        while times > 0 or len(moments) < 2 or not hasDone:
            times -= 1
            state, killed_itself = kill_once(player, programs / player.program, pathlib.Path(folder),
                                             chance.uniform(0, longest))
            moments.add(state["moment"])
            hasDone = eval(player.does, {}, state)
            if not killed_itself and (len(moments) == 1 or (times < 0 and not hasDone)):
                longest *= 1.5  # a busy machine needs more time to get anywhere
            if longest > patience:
                raise Wrong(f"the game never reached {player.does}: {state}")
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
