"""The light of the plain, and how halls get theirs."""

# A small sun, low over the north-western mountains; dust scatters rose light everywhere.
DUSK = {"sky": ((0.80, 0.47, 0.38), 0.5), "sun": ((1.0, 0.74, 0.55), 3.0, (71, 0, -141), 1.0),
        "fill": ((0.40, 0.40, 0.46), (0.16, 0.11, 0.10)), "gain": (1.6, 1.6, 1.7)}


def lamp(level, name, at, c, strength, reach, **more):
    level.marker(name, at, lamp="point", color=c, intensity=strength, range=reach, when="always", **{"soft": 0.3, **more})

