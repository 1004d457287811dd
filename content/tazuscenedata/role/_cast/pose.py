#!/usr/bin/env python3
"""Draws one moment of a clip:   python3 pose.py fox walk 0.3 > frame.svg"""
import re
import sys
import xml.etree.ElementTree as ET
from pathlib import Path

HERE = Path(__file__).resolve().parent
LABEL = "{http://www.inkscape.org/namespaces/inkscape}label"


def read_clips():
    """{clip: (length, loops, [(node, channel, [(time, value)])])}"""
    clips = {}
    for paragraph in (HERE / "clips.txt").read_text().split("\n\n"):
        lines = [line.split() for line in paragraph.splitlines() if line and line[0] != "#"]
        if lines:
            (name, length, mode), (_, *times), *rows = lines
            clips[name] = float(length), mode == "loop", [
                (node, channel, [(float(time), value) for time, value in zip(times, values) if value != "."])
                for node, channel, *values in rows]
    return clips


def between(keys, t):
    """A curve through the keys that stands still where its direction turns and never goes past a key."""
    def speed(i):
        if not 0 < i < len(keys) - 1:
            return 0
        (t0, a), (t1, b), (t2, c) = keys[i - 1:i + 2]
        before, after = (b - a) / (t1 - t0), (c - b) / (t2 - t1)
        return 2 * before * after / (before + after) if before * after > 0 else 0

    for i, ((t0, a), (t1, b)) in enumerate(zip(keys, keys[1:])):
        if t0 <= t <= t1:
            span, s = t1 - t0, (t - t0) / (t1 - t0)
            return a + (b - a) * s * s * (3 - 2 * s) + span * s * (1 - s) * (speed(i) * (1 - s) - speed(i + 1) * s)
    return keys[0][1] if t < keys[0][0] else keys[-1][1]


def pose(root, clip, t):
    """Moves the nodes of a character to where the clip has them at that time."""
    length, loops, rows = clip
    t = t % length if loops else min(t, length)
    parents = {e: parent for parent in root.iter() for e in parent}
    for name, channel, keys in rows:
        node = next((e for e in root.iter() if e.get(LABEL) == name), None)
        if node is None:                            # not everybody has a tail
            continue
        if channel in ("look", "front"):
            value = [value for time, value in keys if time <= t][-1]
            if channel == "look":
                for look in node:
                    look.set("display", "inline" if look.get(LABEL) == value else "none")
            elif value == "yes":
                parents[node].remove(node)
                parents[node].append(node)
            continue
        keys = [(time + lap * length, float(value)) for lap in ((-1, 0, 1) if loops else (0,)) for time, value in keys]
        move = re.fullmatch(r"(?:translate\((\S+) (\S+)\))? ?(?:rotate\((\S+)\))?", node.get("transform", ""))
        place = dict(zip(("x", "y", "turn"), map(float, move.groups(default=0))))
        place[channel] += between(keys, t)
        node.set("transform", "translate({x:.2f} {y:.2f}) rotate({turn:.2f})".format(**place))
    return root


if __name__ == "__main__":
    character, clip, time = sys.argv[1:]
    drawing = ET.parse(HERE.parent / f"{character}.svg").getroot()
    print(ET.tostring(pose(drawing, read_clips()[clip], float(time)), "unicode"))
