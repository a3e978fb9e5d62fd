"""The light: a low sun over the plain, and every hall's own colours."""

# A small sun, low over the north-western mountains; dust scatters rose light everywhere.
DUSK = {"sky": ((0.80, 0.47, 0.38), 0.5), "sun": ((1.0, 0.74, 0.55), 3.0, (71, 0, -141), 1.0),
        "fill": ((0.40, 0.40, 0.46), (0.16, 0.11, 0.10)), "gain": (1.6, 1.6, 1.7)}


def lamp(level, name, at, c, strength, reach, **more):
    level.marker(name, at, lamp="point", color=c, intensity=strength, range=reach, when="always", **{"soft": 0.3, **more})


def build(level):
    lamp(level, "HubLamp", (0, 0, 5.0), "#bfeaff", 14, 14)
    for i, x in enumerate((-18.5, -12.5)):
        lamp(level, f"QuartersLamp{i + 1}", (x, 1.5, 2.9), "#ffc07a", 5, 10)
    for i, x in enumerate((-16, -5, 5, 16)):
        lamp(level, f"CorridorLamp{i + 1}", (x, 11, 3.1), "#9fd8ff", 4, 9)
    lamp(level, "GreenhouseLamp1", (-34, 11, 8), "#d8b0ff", 24, 18)
    lamp(level, "ShipLamp1", (34, 4, 9.5), "#ffd0a0", 22, 18)
    lamp(level, "ShipLamp2", (34, 18, 3.8), "#ffb070", 8, 12)
