"""What somebody does on a broom that changes its pace. He sits where `moves.sit` has him."""
from motion import wave


def speed_up(t, p):
    """Lies low over the stick, heels up, and shivers in the wind."""
    wind = wave(t, 3)
    p.hips(x=26, z=1.5 * wave(t), move=(0, -0.22, 0))
    p.back(x=34 + 1.5 * wind)
    p.look(x=-46, y=2 * wind)
    p.face(brow_tilt=8, lid=0.4, jaw=8)
    for side, s in (("Left", 1), ("Right", -1)):
        p.foot(side, forward=-0.34, up=0.26 + 0.02 * s * wind, out=0.14, pitch=70, yaw=10)
        p.hand(side, (0.06, 0.5, 0.62), elbow=(1, 0.2, -0.4), roll=30, frame_bone=None)
        p.fingers(side, 60)


def slow_down(t, p):
    """Is thrown back, legs ahead, and rows with both arms to stay on."""
    p.hips(x=-22, z=5 * wave(t), move=(0, -0.22, 0))
    p.back(x=-10, z=-7 * wave(t))
    p.look(x=16, y=12 * wave(t, 1, 0.25))
    p.face(brow=9, brow_tilt=-8, jaw=16)
    for side, s in (("Left", 1), ("Right", -1)):
        p.foot(side, forward=0.48, up=0.26 + 0.07 * s * wave(t, 2), out=0.24, pitch=-30, yaw=20, knee_up=0.5)
        p.arm(side, out=92 + 26 * s * wave(t, 2), forward=10 + 28 * s * wave(t, 2, 0.25), elbow=24)
        p.fingers(side, 6, spread=10)
