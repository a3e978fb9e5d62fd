"""Where light comes from."""
from .house import ROOMS

# room: colour, how bright, how high
PLAIN = {"Cellar": ("#ffb45a", 1.5, 3.6), "GalleryWest": ("#ffc47a", 0.9, 3), "GalleryNorth": ("#ffc47a", 0.9, 3), "Den": ("#ffc47a", 1.2, 3), "Lab": ("#b8ffd8", 2.2, 3.2), "Passage": ("#ff6a4a", 1.2, 3.2),
         "Niche": ("#ffd88a", 0.6, 2.6), "Junction": ("#8fb8ff", 1.6, 3.2), "Machines": ("#ff9a4a", 1.6, 3), "Stash": ("#ffd88a", 1.3, 3), "Sewers": ("#7dffb0", 2.6, 3), "Pipes": ("#ffb45a", 1.5, 3),
         "Lobby": ("#fff0c8", 1.8, 3), "Hall": ("#6dffa0", 6, 5)}


def build(level):
    for name, (tint, strength, high) in PLAIN.items():
        (x0, y0, x1, y1), z, _ = ROOMS[name]
        level.marker(name + "Light", ((x0 + x1) / 2, (y0 + y1) / 2, z + high), lamp="point", color=tint, range=max(x1 - x0, y1 - y0) * 0.9 + 2, intensity=strength, when="always")
