"""Cuts the app's fonts out of the Inter Display family, needed only when the character set changes:

    apt-get install fonts-inter python3-fonttools && python3 scripts/pictures/fonts.py

Keeps Latin letters, punctuation and the signs that amounts use, and adds the coin's sign "ℚ",
which the family lacks, as its own Q with a second stem.
"""
import sys
from pathlib import Path

from fontTools.pens.boundsPen import BoundsPen
from fontTools.pens.recordingPen import RecordingPen
from fontTools.pens.t2CharStringPen import T2CharStringPen
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont

SOURCE = Path(sys.argv[1] if len(sys.argv) > 1 else "/usr/share/fonts/opentype/inter")
TARGET = Path(__file__).parents[2] / "src/assets/fonts"
WEIGHTS = ["Light", "LightItalic", "Regular", "Italic", "Medium", "MediumItalic", "Bold", "BoldItalic"]
RANGES = [
    (0x20, 0x7E), (0xA0, 0xFF), (0x152, 0x153), (0x2C6, 0x2C6), (0x2DC, 0x2DC),
    (0x2010, 0x2027), (0x202F, 0x203A), (0x2044, 0x2044), (0x20A0, 0x20BF), (0x2116, 0x2122), (0x2190, 0x2199),
    (0x2212, 0x2212), (0x2215, 0x221E), (0x2248, 0x2265), (0x2713, 0x2717),
]
COIN_SIGN = 0x211A


def add_coin_sign(font: TTFont) -> None:
    """Draws the sign over a glyph that the app doesn't need."""
    top = font["CFF "].cff.topDictIndex[0]
    glyphs = font.getGlyphSet()
    q = font.getBestCmap()[ord("Q")]
    letter = RecordingPen()
    glyphs[q].draw(letter)

    contours, current = [], []
    for step in letter.value:
        current.append(step)
        if step[0] in ("closePath", "endPath"):
            contours.append(current)
            current = []

    def bounds(contour):
        pen = BoundsPen(None)
        for name, points in contour:
            getattr(pen, name)(*points)
        return pen.bounds

    boxes = sorted((bounds(contour) for contour in contours), key=lambda box: box[2] - box[0], reverse=True)
    outer, inner = boxes[0], next(box for box in boxes[1:] if box[0] > boxes[0][0] and box[1] > boxes[0][1])
    stem = inner[0] - outer[0]
    middle_x, middle_y = (inner[0] + inner[2]) / 2, (inner[1] + inner[3]) / 2
    half_w, half_h = (inner[2] - inner[0]) / 2, (inner[3] - inner[1]) / 2
    left = inner[0] + max(0.62 * stem, 70)
    right = left + 0.62 * stem

    def reach(x):  # half the height of the bowl's opening at x, and a little into the bowl
        return half_h * (1 - abs((x - middle_x) / half_w) ** 2.3) ** (1 / 2.3) + 0.25 * stem

    name = font.getBestCmap()[0x2116]
    pen = T2CharStringPen(glyphs[q].width, glyphs)
    letter.replay(pen)
    corners = [(left, middle_y - reach(left)), (right, middle_y - reach(right)),
               (right, middle_y + reach(right)), (left, middle_y + reach(left))]
    pen.moveTo(corners[0])
    for corner in corners[1:]:
        pen.lineTo(corner)
    pen.closePath()
    charstring = pen.getCharString(private=top.Private, globalSubrs=top.GlobalSubrs)
    top.CharStrings[name] = charstring
    font["hmtx"][name] = font["hmtx"][q]
    for table in font["cmap"].tables:
        if 0x2116 in table.cmap:
            del table.cmap[0x2116]
            table.cmap[COIN_SIGN] = name


TARGET.mkdir(parents=True, exist_ok=True)
for weight in WEIGHTS:
    font = TTFont(SOURCE / f"InterDisplay-{weight}.otf")
    if "Italic" not in weight:
        add_coin_sign(font)
    options = Options()
    options.hinting = False
    options.layout_features = ["kern"]
    options.name_IDs = [0, 1, 2, 4, 6, 13, 14]
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=[code for first, last in RANGES for code in range(first, last + 1)])
    subsetter.subset(font)
    font.save(TARGET / f"InterDisplay-{weight}.otf")
