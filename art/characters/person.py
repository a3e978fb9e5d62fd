"""Puts soft shapes on the skeleton: garments, faces and hands become one skinned mesh."""
import numpy as np

import sdf
from glb import Glb
from skeleton import DOWN45, FINGERS, PALM, finger_tip, skeleton


def colour(text):
    """'#rrggbb' as the linear colour that vertex colours hold."""
    c = np.array([int(text[i:i + 2], 16) / 255 for i in (1, 3, 5)])
    return np.where(c <= 0.04045, c / 12.92, ((c + 0.055) / 1.055) ** 2.4)


def mix(a, b, t):
    return a + (b - a) * np.clip(t, 0, 1)[:, None]


class Stripes:
    """Level stripes of two colours, `step` high. The surface is cut along their edges, so they stay sharp."""

    def __init__(self, a, b, step=0.05, place=lambda p: p):
        self.colours, self.step, self.place = (colour(a), colour(b)), step, place

    def cut(self, p, triangles):
        """Points and triangles with an edge along every stripe, and the colour of each point."""
        level = lambda q: self.place(q)[:, 1] / self.step
        height = level(p)
        for line in range(int(np.ceil(height.min())), int(np.floor(height.max())) + 1):
            above = height[triangles] > line + 1e-4
            crossed = above.any(1) & ~above.all(1)
            lone = np.where(above[crossed].sum(1) == 1, above[crossed].argmax(1), (~above[crossed]).argmax(1))
            t = np.take_along_axis(triangles[crossed], (lone[:, None] + np.arange(3)) % 3, 1)
            new = []
            for other in (1, 2):
                a, b = t[:, 0], t[:, other]
                k = ((line - height[a]) / (height[b] - height[a]))[:, None]
                new.append(p[a] + (p[b] - p[a]) * k)
            first = len(p) + np.arange(len(t))
            second = first + len(t)
            p = np.concatenate([p, *new])
            height = np.concatenate([height, np.full(2 * len(t), float(line))])
            triangles = np.concatenate([triangles[~crossed], np.stack([t[:, 0], first, second], 1), np.stack([first, t[:, 1], t[:, 2]], 1),
                                        np.stack([first, t[:, 2], second], 1)])
        odd = np.floor(height[triangles].mean(1)).astype(int) % 2
        corners = np.column_stack([np.round(p[triangles.ravel()], 6), np.repeat(odd, 3)])
        kept, triangles = np.unique(corners, axis=0, return_inverse=True)
        return kept[:, :3], triangles.reshape(-1, 3), np.where(kept[:, 3:] == 0, *self.colours)


class Person:
    """A body of flesh (what moves with which bone) wearing parts (what is seen)."""

    def __init__(self, bones=None, bulk=None, scale=1.0, keep=0.17):
        self.bones = bones or skeleton()
        self.names = list(self.bones)
        self.scale, self.keep = scale, keep
        self.place, self.tinted = (lambda shape: shape), (lambda tint: tint)
        self.placed = lambda share: share
        self.bulk = bulk or {}
        self.flesh = self._flesh(self.bulk)
        self.parts = []

    def at(self, bone):
        return self.bones[bone][1]

    def _flesh(self, bulk):
        """A soft solid per bone; skin follows the ones it is nearest to."""
        radius = {"Hips": 0.22, "Spine": 0.24, "Chest": 0.25, "UpperChest": 0.2, "Neck": 0.09, "Head": 0.18, "Shoulder": 0.1,
                  "UpperArm": 0.08, "LowerArm": 0.07, "Hand": 0.035, "UpperLeg": 0.11, "LowerLeg": 0.09, "Foot": 0.05,
                  "Toes": 0.05} | bulk
        ends = {"Hips": "Spine", "Spine": "Chest", "Chest": "UpperChest", "UpperChest": "Neck", "Neck": "Head",
                "Shoulder": "UpperArm", "UpperArm": "LowerArm", "LowerArm": "Hand", "UpperLeg": "LowerLeg", "LowerLeg": "Foot",
                "Foot": "Toes"}
        flesh = {}
        for name, (_, at) in self.bones.items():
            side = next((s for s in ("Left", "Right") if name.startswith(s)), "")
            part = name[len(side):]
            flip = np.array([-1, 1, 1]) if side == "Right" else np.ones(3)
            if part in ends and (side + ends[part] if side else ends[part]) not in self.bones:
                end = at + (0, 0.1, 0)
            elif part in ends:
                end = self.at(side + ends[part] if side else ends[part])
            elif part == "Head":
                end = at + (0, 0.2, 0.04)
            elif part == "Hand":
                end = at + DOWN45 * 0.09 * flip
            elif part == "Toes":
                end = at + (0, 0, 0.06)
            elif part.endswith(("Proximal", "Intermediate", "Distal")):
                finger = next(f for f in FINGERS if part.startswith(f))
                order = [finger + s for s in ("Proximal", "Intermediate", "Distal")]
                step = order.index(part)
                end = self.at(side + order[step + 1]) if step < 2 else at + DOWN45 * 0.02 * flip
                radius[part] = 0.013
            else:
                continue
            flesh[name] = sdf.cone(at, end, radius[part])
        return flesh

    def add(self, shape, tint, cell=0.03, bones=None, material="Paint", shade=1.0, reach=0.16, pair=False, skin=0.03,
            ambient=True, keep=None, pull=None, piece=None):
        """Wears a shape. tint: '#rrggbb' or a function from points and normals to linear colours.
        bones: the ones it may follow (one: rigid). pair: also its mirror image.
        pull: (bone, function of points 0 to 1), a further bone that takes its share first.
        piece: the name of a mesh of its own, for what comes and goes."""
        shape, tint = self.place(shape), self.tinted(tint)
        pull = pull and (pull[0], self.placed(pull[1]))
        self.parts.append((shape, tint, cell, bones, material, shade, reach, skin, ambient, keep or self.keep, pull, piece))
        if pair:
            other = {"Left": "Right", "Right": "Left"}
            swapped = bones and [next((other[s] + b[len(s):] for s in other if b.startswith(s)), b) for b in bones]
            mirror_tint = tint if isinstance(tint, (str, Stripes)) else (lambda p, n: tint(p * (-1, 1, 1), n * (-1, 1, 1)))
            self.parts.append((sdf.mirrored(shape), mirror_tint, cell, swapped, material, shade, reach, skin, ambient,
                               keep or self.keep, pull, piece))

    def weights(self, p, bones, soft):
        """The four strongest bones of each point and their shares."""
        bones = [b for b in (bones or self.names) if b in self.flesh] or bones
        if len(bones) == 1:
            joints = np.zeros((len(p), 4), int)
            joints[:, 0] = self.names.index(bones[0])
            return joints, np.tile([1.0, 0, 0, 0], (len(p), 1))
        d = np.stack([self.flesh[b](p) for b in bones], 1)
        w = np.exp(-(d - d.min(1, keepdims=True)) / soft)
        for i, bone in enumerate(bones):
            if "Leg" in bone or "Foot" in bone or "Toes" in bone:
                x = p[:, 0] if bone.startswith("Left") else -p[:, 0]
                w[:, i] *= np.clip(0.5 + x / 0.05, 0, 1)
        order = np.argsort(-w, axis=1)[:, :4]
        if order.shape[1] < 4:
            order = np.pad(order, ((0, 0), (0, 4 - order.shape[1])), mode="edge")
        top = np.take_along_axis(w, order, 1)
        for i in range(len(bones), 4):
            top[:, i] = 0
        top[top < 0.02 * top[:, :1]] = 0
        top /= top.sum(1, keepdims=True)
        joints = np.array([self.names.index(b) for b in bones])[order]
        return np.where(top > 0, joints, 0), top

    def build(self, wanted=lambda bones: True, only=None):
        """{material: (points, normals, colours, triangles, joints, weights, few triangles)} of the parts whose bones are wanted"""
        solid = [part[0] for part in self.parts if part[8] and wanted(part[3] or self.names)]
        everything = lambda p: np.min([s(p) for s in solid], axis=0)
        made = {}
        for shape, tint, cell, bones, material, shade, reach, soft, ambient, keep, pull, piece in self.parts:
            if piece != only or not wanted(bones or self.names):
                continue
            p, n, tri = sdf.mesh(shape, cell, keep)
            if isinstance(tint, Stripes):
                p, tri, c = tint.cut(p, tri)
                plain = c.sum(1).round(4)
                n = sdf.normals(shape, p, cell)
            else:
                c = np.tile(colour(tint), (len(p), 1)) if isinstance(tint, str) else tint(p, n)
            if ambient:
                open_sky = sdf.openness(everything, p, n, reach)
                c = c * (1 - shade * 0.72 * (1 - open_sky))[:, None]
            joints, weights = self.weights(p, bones, soft)
            if pull:
                share = pull[1](p)
                joints[:, 3], weights[:, 3] = self.names.index(pull[0]), 0
                weights = weights / weights.sum(1, keepdims=True) * (1 - share)[:, None]
                weights[:, 3] = share
            if isinstance(tint, Stripes):
                # each stripe by itself, or they would run into each other
                odd = plain[tri[:, 0]]
                few = np.concatenate([sdf.lighter(p, tri[odd == kind], 0.35) for kind in np.unique(odd)])
            else:
                # eyes need their pupils
                few = tri if len(tri) < 40 else sdf.lighter(p, tri, 0.5 if material == "Gloss" else 0.2)
            made.setdefault(material, []).append((p, n, np.clip(c, 0, 1), tri, joints, weights, few))
        joined = {}
        for material, pieces in made.items():
            start = np.cumsum([0] + [len(piece[0]) for piece in pieces[:-1]])
            columns = [np.concatenate([piece[i] for piece in pieces]) for i in (0, 1, 2, 4, 5)]
            tri, few = (np.concatenate([piece[i] + s for piece, s in zip(pieces, start)]) for i in (3, 6))
            joined[material] = (*columns[:3], tri, *columns[3:], few)
        return joined

    def save(self, name, file, more=None, split=None):
        """`more(glb, joint nodes, root)` may add clips and places.
        split: {name: function of a part's bones}, for a mesh of each such kind instead of a single one."""
        glb, meshes = Glb(), {n: self.build(wanted) for n, wanted in (split or {name + "Body": lambda bones: True}).items()}
        meshes |= {piece: self.build(only=piece) for piece in dict.fromkeys(part[-1] for part in self.parts) if piece}
        root = glb.node(name, scale=[self.scale] * 3) if self.scale != 1 else glb.node(name)
        index = glb.joints(self.bones, root)
        for mesh, parts in meshes.items():
            glb.mesh(mesh, root, parts, self.bones, index)
        if more:
            more(glb, index, root)
        glb.save(file)
        count = lambda i: " + ".join(str(sum(len(part[i]) for part in parts.values())) for parts in meshes.values())
        print(f"{name}: {count(3)} triangles, {count(6)} from afar, {file.stat().st_size // 1024} KB")

    def bigger_head(self, by, about):
        """From here on parts are made for the plain head and grow about a point, as do the joints in it."""
        about = np.asarray(about, float)
        for name, (parent, at) in list(self.bones.items()):
            if name.endswith(("Jaw", "Brow", "Eye", "Lid")):
                self.bones[name] = (parent, about + (at - about) * by)
        self.flesh = self._flesh(self.bulk)
        self.place = lambda shape: lambda p: shape((p - about) / by + about) * by
        self.placed = lambda share: lambda p: share((p - about) / by + about)
        plain = lambda p: (p - about) / by + about

        def tinted(tint):
            if isinstance(tint, Stripes):
                tint.place = plain
                return tint
            return tint if isinstance(tint, str) else lambda p, n: tint(plain(p), n)
        self.tinted = tinted

    def hands(self, tint, size=1.25, cell=0.012, thick=1.0, keep=0.3, nails=None):
        """Chunky hands with five fingers each."""
        for side in ("Left", "Right"):
            flip = np.array([-1, 1, 1]) if side == "Right" else np.ones(3)
            joint = {n[len(side):]: (p, at * flip) for n, (p, at) in self.bones.items() if n.startswith(side)}
            wrist = joint["Hand"][1]
            along = lambda d, out=0.0, z=0.0: wrist + DOWN45 * d * size + PALM * out * size + (0, 0, z * size)
            fingers = []
            for finger in FINGERS:
                r = (0.0185 if finger == "Thumb" else 0.0165) * size * thick
                points = [joint[finger + s][1] for s in ("Proximal", "Intermediate", "Distal")]
                points.append(finger_tip(joint, finger, size))
                fingers.append(sdf.path(points, [r * 1.12, r * 1.06, r, r * 0.92]))
            back = sdf.blend(0.03 * size, sdf.cone(along(0.0), along(0.04), 0.034 * size, 0.035 * size),
                             sdf.cone(along(0.075, 0, -0.03), along(0.075, 0, 0.03), 0.027 * size),
                             sdf.ball(along(0.05), (0.045 * size,) * 3))
            shape = sdf.blend(0.014 * size, back, lambda p, f=fingers: np.min([x(p) for x in f], axis=0))
            if side == "Right":
                shape = sdf.mirrored(shape)
            bones = [n for n in self.names if n.startswith(side) and ("Hand" in n or "LowerArm" in n or n.endswith(
                ("Proximal", "Intermediate", "Distal")))]
            for finger in FINGERS if nails else ():
                tip, joint_at = finger_tip(joint, finger, size), joint[finger + "Distal"][1]
                along = (tip - joint_at) / np.linalg.norm(tip - joint_at)
                out = -PALM if finger != "Thumb" else np.array([0.3, 0.25, 0.9])
                out = sdf.unit(out - along * (out @ along))
                nail = sdf.ball((0, 0, 0), (0.0125 * size, 0.0035 * size, 0.0105 * size))
                axes = np.stack([along, out, np.cross(along, out)], 1)
                place = tip + out * 0.0135 * size * thick - along * 0.001
                shape_nail = lambda p, m=axes, c=place, f=nail: f((p - c) @ m)
                self.add(sdf.mirrored(shape_nail) if side == "Right" else shape_nail, nails, 0.0025, [side + finger + "Distal"],
                         shade=0.3, reach=0.02, keep=0.15)
            self.add(shape, tint, cell, bones, reach=0.05, skin=0.008, keep=keep)
