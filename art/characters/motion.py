"""Poses for the shared skeleton: turn joints, place feet and hands, bake clips."""
import numpy as np

from skeleton import DOWN45, FINGERS, PALM, SEGMENTS, skeleton

RATE = 24
SIDES = {"Left": 1, "Right": -1}


def turn(x=0, y=0, z=0):
    """Rotation matrix; degrees about X, then Y, then Z. +x bows forward, +y looks left, +z leans to the right."""
    x, y, z = np.radians([x, y, z])
    rx = np.array([[1, 0, 0], [0, np.cos(x), -np.sin(x)], [0, np.sin(x), np.cos(x)]])
    ry = np.array([[np.cos(y), 0, np.sin(y)], [0, 1, 0], [-np.sin(y), 0, np.cos(y)]])
    rz = np.array([[np.cos(z), -np.sin(z), 0], [np.sin(z), np.cos(z), 0], [0, 0, 1]])
    return rz @ ry @ rx


def about(axis, degrees):
    a, t = np.asarray(axis, float) / np.linalg.norm(axis), np.radians(degrees)
    k = np.array([[0, -a[2], a[1]], [a[2], 0, -a[0]], [-a[1], a[0], 0]])
    return np.eye(3) + np.sin(t) * k + (1 - np.cos(t)) * k @ k


def quaternion(m):
    w = np.sqrt(max(0, 1 + m[0, 0] + m[1, 1] + m[2, 2])) / 2
    if w > 0.1:
        return np.array([m[2, 1] - m[1, 2], m[0, 2] - m[2, 0], m[1, 0] - m[0, 1], 4 * w * w]) / (4 * w)
    i = int(np.argmax(np.diag(m)))
    j, k = (i + 1) % 3, (i + 2) % 3
    q = np.zeros(4)
    r = np.sqrt(max(1e-12, 1 + m[i, i] - m[j, j] - m[k, k]))
    q[i], q[j], q[k], q[3] = r / 2, (m[j, i] + m[i, j]) / (2 * r), (m[k, i] + m[i, k]) / (2 * r), (m[k, j] - m[j, k]) / (2 * r)
    return q


def frame(along, hinge):
    along = along / np.linalg.norm(along)
    hinge = hinge - along * (hinge @ along)
    hinge /= np.linalg.norm(hinge)
    return np.stack([along, hinge, np.cross(along, hinge)], 1)


def wave(t, times=1, shift=0.0):
    return np.sin(2 * np.pi * (t * times + shift))


def ease(t, a=0.0, b=1.0):
    """0 before a, 1 after b, soft in between."""
    x = np.clip((t - a) / (b - a), 0, 1)
    return x * x * (3 - 2 * x)


def keys(t, *points):
    """A soft line through (time, value) points; values may be vectors."""
    points = [(a, np.asarray(b, float)) for a, b in points]
    for (t0, v0), (t1, v1) in zip(points, points[1:]):
        if t <= t1:
            return v0 + (v1 - v0) * ease(t, t0, t1)
    return points[-1][1]


class Pose:
    """One moment. Local turns first, then feet and hands reach for their places."""

    def __init__(self, bones=None):
        self.bones = bones or skeleton()
        self.local = {name: np.eye(3) for name in self.bones}
        self.offset = np.zeros(3)
        self.overreach = 0.0
        for side in SIDES if "LeftHand" in self.bones else ():
            self.fingers(side, 22, 12)

    def bend(self, **turns):
        """bend(Spine=(x, y, z)) adds a turn to joints."""
        for name, degrees in turns.items():
            self.local[name] = self.local[name] @ turn(*degrees)
        return self

    def back(self, x=0, y=0, z=0):
        """Shares a turn over the whole back."""
        for name, share in (("Spine", 0.3), ("Chest", 0.4), ("UpperChest", 0.3)):
            self.bend(**{name: (x * share, y * share, z * share)})
        return self

    def look(self, x=0, y=0, z=0):
        return self.bend(Neck=(x * 0.4, y * 0.4, z * 0.4), Head=(x * 0.6, y * 0.6, z * 0.6))

    def hips(self, x=0, y=0, z=0, move=(0, 0, 0)):
        self.offset = self.offset + move
        return self.bend(Hips=(x, y, z))

    def face(self, brow=0.0, lid=0.0, jaw=0.0, eyes=(0, 0), brow_tilt=0.0):
        """brow: degrees up; tilt: degrees of wrath (inner ends down); lid: 0 open to 1 shut; jaw: degrees open."""
        for side, s in SIDES.items():
            self.bend(**{side + "Brow": (-brow, 0, s * brow_tilt), side + "Lid": (lid * 88 + 30 * lid ** 3, 0, 0),
                         side + "Eye": (eyes[0], eyes[1], 0)})
        return self.bend(Jaw=(jaw, 0, 0))

    def fingers(self, side, curl, thumb=None, spread=0, index=None):
        """Degrees each finger joint curls towards the palm; `index`: the forefinger alone."""
        s = SIDES[side]
        thumb = curl * 0.6 if thumb is None else thumb
        for i, finger in enumerate(FINGERS):
            for segment in SEGMENTS:
                name = side + finger + segment
                if finger == "Thumb":
                    axis = np.cross(DOWN45 * 0.62 + np.array([0, 0, 0.72]), PALM * 0.6 + DOWN45 * 0.5) * (1, s, s)
                    m = about(axis, thumb * (0.5 if segment == "Proximal" else 1))
                else:
                    m = about((0, 0, -s), (curl if index is None or finger != "Index" else index) * (0.85 + 0.08 * i))
                    if segment == "Proximal":
                        m = about(PALM * (s, 1, 1), s * spread * (i - 2.5)) @ m
                self.local[name] = m
        return self

    def world(self, name):
        """Turn and place of a joint in the model, right now."""
        parent, at = self.bones[name]
        if parent is None:
            return self.local[name], at + self.offset
        turned, origin = self.world(parent)
        return turned @ self.local[name], origin + turned @ (at - self.bones[parent][1])

    def reach(self, upper, lower, end, target, pole, hinge):
        """Two bones bend so that the end joint meets the target, the middle joint towards the pole.
        `hinge`: the axis of the middle joint at rest. Returns the lower bone's turn in the model."""
        turned, root = self.world(self.bones[upper][0])
        start = root + turned @ (self.bones[upper][1] - self.bones[self.bones[upper][0]][1])
        a = np.linalg.norm(self.bones[lower][1] - self.bones[upper][1])
        b = np.linalg.norm(self.bones[end][1] - self.bones[lower][1])
        way = target - start
        far = np.linalg.norm(way)
        self.overreach = max(self.overreach, far - (a + b))
        d = np.clip(far, abs(a - b) + 0.01, (a + b) * 0.9985)
        way = way / far
        pole = pole - way * (pole @ way)
        pole /= np.linalg.norm(pole)
        cosine = (a * a + d * d - b * b) / (2 * a * d)
        middle = start + a * (way * cosine + pole * np.sqrt(max(0, 1 - cosine * cosine)))
        finish = start + way * d
        axis = np.cross(pole, way)
        rest_upper = frame(self.bones[lower][1] - self.bones[upper][1], hinge)
        rest_lower = frame(self.bones[end][1] - self.bones[lower][1], hinge)
        world_upper = frame(middle - start, axis) @ rest_upper.T
        world_lower = frame(finish - middle, axis) @ rest_lower.T
        self.local[upper] = turned.T @ world_upper
        self.local[lower] = world_upper.T @ world_lower
        return world_lower

    def foot(self, side, forward=0.0, up=0.0, pitch=0.0, out=0.0, yaw=0.0, toes=None, knee_up=0.0):
        """Ball of the foot away from its rest place. pitch > 0 lifts the heel; the toes stay flat unless told.
        knee_up: for legs that lie stretched out, whose knees can't point forward."""
        s = SIDES[side]
        ankle, ball = self.bones[side + "Foot"][1], self.bones[side + "Toes"][1]
        facing = turn(0, s * yaw, 0) @ turn(pitch)
        place = ball + (s * out, up, forward)
        if pitch < 0:
            heel = np.array([ball[0], 0.0, ankle[2] - 0.05])
            place = heel + (s * out, up, forward) + facing @ (ball - heel)
        target = place + facing @ (ankle - ball)
        knee = turn(0, s * (yaw * 0.7 + 4), 0) @ np.array([0, knee_up, 1.0])
        lower = self.reach(side + "UpperLeg", side + "LowerLeg", side + "Foot", target, knee, np.array([1.0, 0, 0]))
        self.local[side + "Foot"] = lower.T @ facing
        self.local[side + "Toes"] = turn(-max(0, pitch) if toes is None else toes)
        return self

    def feet(self, **place):
        return self.foot("Left", **place).foot("Right", **place)

    def hand(self, side, place, elbow=(0.6, -0.4, -0.7), wrist=(0, 0, 0), roll=0, frame_bone="UpperChest"):
        """Wrist at a place given for the left hand, in the resting model, carried along by a bone (None: the world).
        elbow: where the elbow points; roll: degrees the palm turns inwards about the forearm."""
        s = SIDES[side]
        place, elbow = np.asarray(place, float) * (s, 1, 1), np.asarray(elbow, float) * (s, 1, 1)
        if frame_bone:
            turned, origin = self.world(frame_bone)
            place = origin + turned @ (place - self.bones[frame_bone][1])
            elbow = turned @ elbow
        self.reach(side + "UpperArm", side + "LowerArm", side + "Hand", place, elbow,
                    np.cross([0, 0, -1.0], DOWN45 * (s, 1, 1)))
        along = DOWN45 * (s, 1, 1)
        self.local[side + "Hand"] = about(along, s * roll) @ turn(wrist[0], wrist[1] * s, wrist[2] * s)
        return self

    def grip(self, side, place, fingers, palm, elbow=(0.7, -0.6, -0.3)):
        """Wrist at a place in the model, with fingers and palm pointing exactly somewhere (all given for the left)."""
        s = SIDES[side]
        mirror = np.array([s, 1, 1])
        along, inner = DOWN45 * mirror, PALM * mirror
        lower = self.reach(side + "UpperArm", side + "LowerArm", side + "Hand", np.asarray(place, float) * mirror,
                            np.asarray(elbow, float) * mirror, np.cross([0, 0, -1.0], along))
        wanted = frame(np.asarray(fingers, float) * mirror, np.asarray(palm, float) * mirror) @ frame(along, inner).T
        wrist = lower.T @ wanted
        q = quaternion(wrist)
        twist = np.degrees(2 * np.arctan2(q[:3] @ along, q[3]))
        twist = (twist + 180) % 360 - 180
        self.local[side + "LowerArm"] = self.local[side + "LowerArm"] @ about(along, twist * 0.6)
        self.local[side + "Hand"] = about(along, -twist * 0.6) @ wrist
        return self

    def arm(self, side, out=20.0, forward=0.0, elbow=20.0, roll=0.0, wrist=(0, 0, 0)):
        """Hanging arm: degrees away from the body, forward (+) or back, and how far the elbow bends."""
        s = SIDES[side]
        hang = turn(-forward, 0, 0) @ turn(0, 0, s * out) @ turn(0, 0, -s * 45)
        self.local[side + "UpperArm"] = hang @ about(DOWN45 * (s, 1, 1), s * roll)
        bend = np.cross(DOWN45 * (s, 1, 1), np.array([0, 0, 1.0]))
        self.local[side + "LowerArm"] = about(bend, elbow)
        self.local[side + "Hand"] = turn(wrist[0], wrist[1] * s, wrist[2] * s)
        return self


def bake(glb, index, name, seconds, moment, loop=True, speed=None, events=(), bones=None, curves=None):
    """Samples moment(t, pose) for t from 0 to 1 and stores the clip; curves: {name: function of t}."""
    count = max(2, int(round(seconds * RATE)) + 1)
    bones = bones or skeleton()
    poses = []
    for i in range(count):
        pose = Pose(bones)
        moment(i / (count - 1), pose)
        poses.append(pose)
    tracks = {}
    for bone in bones:
        q = np.array([quaternion(p.local[bone]) for p in poses])
        for i in range(1, count):
            if q[i] @ q[i - 1] < 0:
                q[i] = -q[i]
        tracks[bone, "rotation"] = (q / np.linalg.norm(q, axis=1, keepdims=True)).round(5)
    root = next(iter(bones))
    tracks[root, "translation"] = np.array([bones[root][1] + p.offset for p in poses]).round(5)
    extras = {"loop": int(loop)} | ({"speed": speed} if speed else {})
    if events:
        extras["events"] = [{"time": round(t * seconds, 3), "name": e} for t, e in events]
    if curves:
        extras["curves"] = {n: [[round(t * seconds, 3), round(float(f(t)), 4)] for t in np.linspace(0, 1, 17)] for n, f in curves.items()}
    glb.clip(name, np.linspace(0, seconds, count), tracks, index, extras)
    report(name, tracks, poses, loop)


def report(name, tracks, poses, loop):
    """Seams of a loop in degrees, the worst jump between frames and how far limbs were asked to overreach."""
    angle = lambda a, b: float(np.degrees(4 * np.arcsin(np.clip(np.linalg.norm(a - b, axis=-1) / 2, 0, 1))).max())
    seam = max(angle(v[0], v[-1]) for (_, p), v in tracks.items() if p == "rotation") if loop else 0
    jump, bone = max((angle(v[1:], v[:-1]), b) for (b, p), v in tracks.items() if p == "rotation" and "Lid" not in b)
    reach = max(p.overreach for p in poses)
    flag = " <-- look" if seam > 0.5 or jump > 45 or reach > 0.03 else ""
    print(f"{name:14} seam {seam:5.2f}  fastest {jump:5.1f} deg/frame {bone:18} overreach {reach * 100:5.1f} cm{flag}")
