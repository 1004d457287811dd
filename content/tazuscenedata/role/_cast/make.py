#!/usr/bin/env python3
"""Draws all characters that cast.txt describes, and lists the checksums of sources and results in checksums.txt.

    python3 content/tazuscenedata/role/_cast/make.py

A paragraph is a character. Its first line: name, animal or person, colours of the body, colours of the hair.
Every other line adds a part, the later one in front:

    ears  hedgehog  walnut       the part `hedgehog` of parts/ears.svg, in walnut

Colours are rows of kit.svg; `pale_denim` is denim one tone lighter. All parts are drawn in the same ones: body in cream,
hair in plum, the rest in denim, butter and poppy, which the colours at the end of a line replace in this order.
`arms`, `legs` and `cheeks` take a colour only, where it differs from the body's. The faces of faces.svg come by themselves.

    manner shy                   it idles and sleeps by `moren.shy` and `shuijiao.shy` of cast.clips
    habit tail wag               the node `tail` always plays `wag` of habits.clips
    says  7113 7313              its sounds when it is picked up, and when something tastes good

What moves, and how, goes into a tree beside the drawing.
"""
import copy
import hashlib
import re
import sys
import xml.etree.ElementTree as ET
from pathlib import Path

HERE = Path(__file__).resolve().parent
CONTENT = HERE.parents[2]
KIT = CONTENT / "_guide/kit.svg"
GENERATED = "Generated: don't edit. Change the sources in _cast/ and run python3 content/tazuscenedata/role/_cast/make.py"
SPACES = {"http://www.w3.org/2000/svg": "", "http://www.w3.org/1999/xlink": "xlink:",
          "http://www.inkscape.org/namespaces/inkscape": "inkscape:"}
SVG, _, INKSCAPE = ("{%s}" % space for space in SPACES)
LABEL = INKSCAPE + "label"

# Where the parts of a drawing go. Garments are drawn limb by limb and go to the `clothes` of each.
HEAD, TRUNK = "bodyRoot/head/db_head", "bodyRoot/body/body"
PLACES = {"kind": "bodyRoot", "fit": "bodyRoot/head", "tail": TRUNK, "soles": TRUNK, "sign": f"{TRUNK}/unit/clothes"}
GARMENTS = ("top", "feet")
FACE = ("mei", "yum", "yan", "zui")                 # brows, eyelids, eyes, mouth: each shows one of its looks
SOFT = ("l_ear", "r_ear", "tail")                   # swing when somebody is carried

# Things in a hand stand upright beside the body, small enough to leave the face free
HELD = {"l_arm": "at=-8,80 turn=-26.3 scale=.75", "r_arm": "at=8,80 turn=26.3 scale=.75"}


# ---------------------------------------------------------------- colours

def mix(a, b, t):
    """The colour `t` of the way from a to b."""
    a, b = ([int(colour[i:i + 2], 16) for i in (1, 3, 5)] for colour in (a, b))
    return "#%02X%02X%02X" % tuple(round(x + (y - x) * t) for x, y in zip(a, b))


def read_rows():
    """The rows of kit.svg: {table: {name: [base, shade, light, deep, between base and shade]}}."""
    rows = {}
    for table in ET.parse(KIT).getroot().findall(SVG + "g"):
        if table.get(LABEL) in ("colours", "skin", "fur", "hair"):
            rows[table.get(LABEL)] = named = {}
            for name, *squares in table:
                tones = [square.get("fill") for square in squares]
                if len(tones) == 3:
                    base, shade, light, deep = *tones, mix(tones[1], INK, .4)
                else:
                    light, base, shade, deep = tones
                named[name.text.replace(" ", "_")] = [base, shade, light, deep, mix(base, shade, .35)]
    return rows


def row(name, *tables):
    for table in tables:
        if name in ROWS[table]:
            return ROWS[table][name]
    if not name.startswith("pale_"):
        sys.exit(f"kit.svg has no colours called {name}")
    base, shade, light, *_ = row(name[5:], *tables)
    return [light, mix(light, base, .7), mix(light, "#FFFDF6", .6), shade, mix(light, base, .35)]


INK, BLUSH = "#402A3A", "#F7AFA0"
ROWS = read_rows()
CREAM, PLUM = ROWS["fur"]["cream"], ROWS["hair"]["plum"]
DARKEST = {"cocoa", "espresso"}                     # skins that take darker eyes and mouths
DARKER = {INK: "#23141F", "#7A2F3C": "#5C1F30"}


def paint(shape, colours):
    for e in shape.iter():
        e.attrib.update({name: colours[value] for name, value in e.attrib.items() if value in colours})
    return shape


# ---------------------------------------------------------------- putting together

class Drawing:
    """A drawing whose top nodes are parts."""

    def __init__(self, path):
        self.root = ET.parse(path).getroot()
        self.shapes = self.root.find(SVG + "defs")
        self.parts = {part.get(LABEL): part for part in self.root if LABEL in part.attrib}

    def shape(self, name):
        return next((shape for shape in self.shapes if shape.get("id") == name), None)


def find(node, path):
    for name in path.split("/"):
        node = next((e for e in node if e.get(LABEL) == name), None)
    return node


def add(node, part):
    """Merges a part into a node: its shapes come after those of the node, its nodes before the one that they precede."""
    for shape in [e for e in part if LABEL not in e.attrib]:
        node.insert(sum(LABEL not in e.attrib for e in node), shape)
    at = len(node)
    for e in reversed([e for e in part if LABEL in e.attrib]):
        known = find(node, e.get(LABEL))
        if known is None:
            node.insert(at, e)
            continue
        at = list(node).index(known)
        if node.get(LABEL) not in FACE:             # a look that somebody has already stays
            known.attrib.update(e.attrib)
            add(known, e)


class Character(Drawing):
    def __init__(self, kind, body, hair="plum"):
        super().__init__(HERE / "parts/body.svg")
        self.row = row(body, "fur", "skin", "colours")
        self.colours = dict(zip(CREAM + PLUM, self.row + row(hair, "hair")))
        self.colours[BLUSH] = self.row[2] if kind == "person" else mix(self.row[0], "#F57B74", .5)
        self.colours |= DARKER if body in DARKEST else {}
        self.habits = {}
        self.says = self.manner = None
        paint(self.root, self.colours)
        self.put("kind", kind)

    def put(self, key, name, *rows):
        """One line of cast.txt."""
        if key in ("arms", "legs"):
            paint(self.shape(f"bare-{key[:-1]}"), dict(zip(self.row, row(name, "fur", "skin", "colours"))))
        elif key == "cheeks":
            self.colours[BLUSH] = row(name, "colours")[2]
        elif key == "habit":
            self.habits[name] = rows[0]
        elif key == "manner":
            if f"\nmoren.{name} " not in (HERE.parent / "cast.clips").read_text():
                sys.exit(f"cast.clips has no manner called {name}")
            self.manner = name
        elif key == "says":
            self.says = name, *rows
        else:
            colours = dict(self.colours)
            for old, new in zip(("denim", "butter", "poppy"), rows):
                colours |= zip(ROWS["colours"][old], row(new, "colours", "fur", "hair", "skin"))
            self.merge(DRAWINGS[key], name, colours, key)

    def merge(self, drawing, name, colours, key):
        part = paint(copy.deepcopy(drawing.parts[name]), colours)
        self.copy_shapes(part, drawing, colours)
        if key not in GARMENTS:
            add(find(self.root, PLACES.get(key, HEAD)), part)
            return
        for limb in part:
            add(find(self.root, f"bodyRoot/body/{limb.get(LABEL)}/unit/clothes"), limb)

    def copy_shapes(self, part, drawing, colours):
        """Takes over the shapes that a part refers to."""
        for value in [value for e in part.iter() for value in e.attrib.values()]:
            name = re.fullmatch(r"(?:url\()?#([a-z][\w-]*)\)?", value)
            if name and self.shape(name[1]) is None:
                shape = paint(copy.deepcopy(drawing.shape(name[1])), colours)
                self.copy_shapes(shape, drawing, colours)
                self.shapes.append(shape)

    def add_faces(self):
        for name in FACES.parts:
            self.merge(FACES, name, self.colours, "face")
        for name in FACE:
            for look in list(find(self.root, f"{HEAD}/{name}"))[1:]:
                look.set("display", "none")


# ---------------------------------------------------------------- writing

def lines_of(e, depth=0):
    """The text of a shape or node, one shape a line."""
    def short(name):
        return re.sub(r"{(.*)}", lambda space: SPACES[space[1]], name)

    start = short(e.tag) + "".join(f' {short(name)}="{value}"' for name, value in e.attrib.items())
    pad, inner = "  " * max(depth - 1, 0), [line for child in e for line in lines_of(child, depth + 1)]
    if not inner:
        return [f"{pad}<{start}/>"]
    line = f"{pad}<{start}>{''.join(map(str.strip, inner))}</{short(e.tag)}>"
    return [line] if len(line) <= 180 else [f"{pad}<{start}>", *inner, f"{pad}</{short(e.tag)}>"]


def write(root, path):
    spaces = "".join(f' xmlns{":" * bool(short)}{short[:-1]}="{space}"' for space, short in SPACES.items())
    text = "\n".join(lines_of(root)) + "\n"
    path.write_text(f"<!-- {GENERATED} -->\n" + text.replace("<svg", "<svg" + spaces, 1))


def write_tree(character, path):
    """What the drawing can't say: a voice, its poses, the face with its clips, whatever is soft, and habits."""
    words = {"/": ["DraggerRole lifted=%s eats=%s" % character.says]} if character.says else {}
    words |= {"bodyRoot": ["animator clips=poses"], HEAD: [f"armature clips=cast reach=bodyRoot manner={character.manner}"]}
    for name in dict.fromkeys((*SOFT, *character.habits)):
        for place in (f"{HEAD}/{name}", f"{TRUNK}/{name}"):
            if find(character.root, place) is not None:
                words[place] = ["soft"] if name in SOFT else []
                if habit := character.habits.get(name):
                    words[place].append(f"animator clips=habits play={habit}")
    words |= {f"bodyRoot/body/{arm}/unit/hand": [held] for arm, held in HELD.items()}
    lines = [f"{place:<30} {' '.join(said)}" for place, said in words.items()]
    path.write_text("\n".join([f"# {GENERATED}", *lines]) + "\n")


def write_checksums(results):
    """A test compares these with the files: so it notices a changed source, and a result that was edited by hand."""
    sources = [KIT, HERE / "cast.txt", HERE / "faces.svg", HERE / "make.py", *(HERE / "parts").glob("*.svg")]
    lines = [f"{hashlib.sha256(path.read_text(encoding='utf-8').encode()).hexdigest()[:16]} {path.relative_to(CONTENT).as_posix()}"
             for path in sorted(sources) + sorted(results)]
    (HERE / "checksums.txt").write_text("\n".join([f"# {GENERATED}", *lines]) + "\n")


DRAWINGS = {path.stem: Drawing(path) for path in (HERE / "parts").glob("*.svg")}
FACES = Drawing(HERE / "faces.svg")

if __name__ == "__main__":
    results = []
    for paragraph in (HERE / "cast.txt").read_text().split("\n\n"):
        lines = [line.split() for line in paragraph.splitlines() if line and line[0] != "#"]
        if lines:
            (name, *looks), *parts = lines
            character = Character(*looks)
            for part in parts:
                character.put(*part)
            character.add_faces()
            drawing, tree = HERE.parent / f"{name}.svg", HERE.parent / f"{name}.tree"
            write(character.root, drawing)
            write_tree(character, tree)
            results += [drawing, tree]
    write_checksums(results)
