"""What people do when something wet is in the air."""
from motion import ease, wave


def duck(t, p):
    """Drops behind his own knees, hands over his head, and peeks out again."""
    low = ease(t, 0, 0.16) * (1 - ease(t, 0.72, 0.95))
    peek = ease(t, 0.45, 0.6) * (1 - ease(t, 0.72, 0.85))
    p.hips(x=12 * low, move=(0, -0.46 * low, -0.08 * low))
    p.back(x=34 * low - 10 * peek)
    p.look(x=26 * low - 44 * peek, y=10 * peek)
    p.face(brow=9 * low, brow_tilt=-9 * low, lid=0.8 * low * (1 - peek), jaw=10 * low, eyes=(-8 * peek, 0))
    p.feet(out=0.07, yaw=14)
    for side in ("Left", "Right"):
        p.arm(side, out=20 + 42 * low, forward=4 + 92 * low, elbow=14 + 112 * low, roll=-20 * low)
        p.fingers(side, 18)


def drenched(t, p):
    """Stands with spread arms, looks down himself, and shakes like a dog."""
    stiff = ease(t, 0, 0.08) * (1 - ease(t, 0.36, 0.44))
    shake = ease(t, 0.36, 0.44) * (1 - ease(t, 0.8, 0.95))
    w = wave(t, 11) * shake
    down = ease(t, 0.12, 0.2) * (1 - ease(t, 0.34, 0.42))
    p.hips(y=7 * w, move=(0.015 * w, -0.03 - 0.05 * shake, 0))
    p.back(x=-8 * stiff + 10 * shake, y=12 * w)
    p.look(x=-6 * stiff + 34 * down + 8 * shake, y=-20 * w, z=9 * w)
    p.face(brow=9 * stiff, brow_tilt=-8 * stiff, lid=0.9 * shake, jaw=16 * stiff + 5 * shake)
    p.feet(out=0.05, yaw=10)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=20 + 34 * stiff + 16 * shake + 7 * s * w, forward=4 + 8 * stiff, elbow=12 + 18 * stiff + 24 * shake, roll=-10)
        p.fingers(side, 10 + 6 * w, spread=9)
