"""Writes .glb files. Blender's axes (z up) become glTF's (y up, forward +z)."""
import json
import struct

import numpy as np

MATERIALS = {
    "Paint": {},
    "Glow": {"emissiveFactor": [1, 1, 1]},
    "Lamp": {"emissiveFactor": [1, 1, 1]},                    # glows by night
    "Gloss": {"pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 0.25}},
    "Gold": {"pbrMetallicRoughness": {"metallicFactor": 1, "roughnessFactor": 0.25}},
    "Glass": {"alphaMode": "BLEND", "pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 0.1}},
    "Water": {"alphaMode": "BLEND", "pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 0.1}},
    "Leaf": {},
    "Window": {"emissiveFactor": [1, 1, 1]},
    "Picture": {"pbrMetallicRoughness": {"metallicFactor": 0, "baseColorTexture": {"index": 0}}},
}


def yup(v):
    v = np.asarray(v, float)
    return np.stack([v[..., 0], v[..., 2], -v[..., 1]], -1)


def quaternion(m):
    """(x, y, z, w) in glTF axes from a rotation matrix in Blender's."""
    c = np.array([[1, 0, 0], [0, 0, 1], [0, -1, 0]], float)
    m = c @ np.asarray(m, float) @ c.T
    k = np.array([[m[0, 0] - m[1, 1] - m[2, 2], 0, 0, 0],
                  [m[0, 1] + m[1, 0], m[1, 1] - m[0, 0] - m[2, 2], 0, 0],
                  [m[0, 2] + m[2, 0], m[1, 2] + m[2, 1], m[2, 2] - m[0, 0] - m[1, 1], 0],
                  [m[2, 1] - m[1, 2], m[0, 2] - m[2, 0], m[1, 0] - m[0, 1], m.trace()]]) / 3
    w, v = np.linalg.eigh(k, UPLO="L")
    q = v[:, -1]
    return (q if q[3] >= 0 else -q).round(7).tolist()


def merge(patches, uv1=None):
    """Vertex and index arrays of all patches of one material. `uv1` holds light-map places, (corners of faces, 2) a patch."""
    pos, nor, col, uvs, idx, off = [], [], [], [], [], 0
    for i, p in enumerate(patches):
        f = p.faces
        tri = np.concatenate([f[:, [0, 1, 2]], f[f[:, 3] >= 0][:, [0, 2, 3]]])
        if uv1 is None:
            used, inv = np.unique(tri.ravel(), return_inverse=True)
            v = used
        else:
            u = np.concatenate([uv1[i][:, [0, 1, 2]], uv1[i][f[:, 3] >= 0][:, [0, 2, 3]]]).reshape(-1, 2)
            q = np.round(u * 65535).astype(np.int64)
            key = (tri.ravel().astype(np.int64) << 32) | (q[:, 0] << 16) | q[:, 1]
            _, first, inv = np.unique(key, return_index=True, return_inverse=True)
            v = tri.ravel()[first]
            uvs.append(q[first])
        pos.append(p.verts[v]); nor.append(p.normals[v]); col.append(np.column_stack([p.colours[v], np.full(len(v), p.alpha)]))
        idx.append(inv.reshape(-1) + off); off += len(v)
    return (np.concatenate(pos), np.concatenate(nor), np.concatenate(col), np.concatenate(idx),
            np.concatenate(uvs) if uvs else None)


class Glb:
    def __init__(self, pictures=None):
        """`pictures`: the .jpg file that patches of the material Picture show parts of."""
        self.pictures = pictures
        self.bin = bytearray()
        self.json = {"asset": {"version": "2.0", "generator": "Golden Apples art kit"}, "scene": 0,
                     "extensionsUsed": ["KHR_mesh_quantization"], "extensionsRequired": ["KHR_mesh_quantization"],
                     "scenes": [{"nodes": []}], "nodes": [], "meshes": [], "materials": [], "accessors": [], "bufferViews": []}
        self.materials = {}

    def _accessor(self, a, kind, target=None, normalized=False, bounds=False):
        while len(self.bin) % 4:
            self.bin.append(0)
        view = {"buffer": 0, "byteOffset": len(self.bin), "byteLength": a.nbytes}
        if kind == "VEC3" and a.dtype == np.int8:              # rows of three bytes start every four
            a = np.column_stack([a, np.zeros(len(a), np.int8)])
            view |= {"byteStride": 4, "byteLength": a.nbytes}
        if target:
            view["target"] = target
        self.bin += a.tobytes()
        self.json["bufferViews"].append(view)
        types = {"float32": 5126, "uint32": 5125, "uint16": 5123, "int8": 5120}
        acc = {"bufferView": len(self.json["bufferViews"]) - 1, "componentType": types[str(a.dtype)], "count": len(a), "type": kind}
        if normalized:
            acc["normalized"] = True
        if bounds:
            acc["min"], acc["max"] = a.min(0).tolist(), a.max(0).tolist()
        self.json["accessors"].append(acc)
        return len(self.json["accessors"]) - 1

    def _material(self, name):
        if name not in self.materials:
            m = {"name": name, "pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 0.9}, **MATERIALS[name]}
            if name == "Picture":
                while len(self.bin) % 4:
                    self.bin.append(0)
                file = self.pictures.read_bytes()
                self.json["bufferViews"].append({"buffer": 0, "byteOffset": len(self.bin), "byteLength": len(file)})
                self.bin += file
                self.json |= {"images": [{"mimeType": "image/jpeg", "bufferView": len(self.json["bufferViews"]) - 1}], "textures": [{"source": 0}]}
            self.json["materials"].append(m)
            self.materials[name] = len(self.json["materials"]) - 1
        return self.materials[name]

    def mesh(self, name, patches, uv1=None):
        """One mesh, a primitive for each material. Returns its index."""
        prims = []
        for material in sorted({p.material for p in patches}):
            pick = [i for i, p in enumerate(patches) if p.material == material]
            pos, nor, col, idx, uv = merge([patches[i] for i in pick], uv1 and [uv1[i] for i in pick])
            n = yup(nor); n /= np.maximum(np.linalg.norm(n, axis=1, keepdims=True), 1e-9)
            attr = {"POSITION": self._accessor(yup(pos).astype(np.float32), "VEC3", 34962, bounds=True),
                    "NORMAL": self._accessor(np.round(n * 127).astype(np.int8), "VEC3", 34962, True),
                    "COLOR_0": self._accessor(np.round(np.clip(col, 0, 1) * 65535).astype(np.uint16), "VEC4", 34962, True)}
            if uv is not None:
                # the format wants TEXCOORD_0 wherever there is a TEXCOORD_1: both are the same data
                attr["TEXCOORD_1"] = attr["TEXCOORD_0"] = self._accessor(uv.astype(np.uint16), "VEC2", 34962, True)
            if material == "Picture":                             # their corners are nobody else's, and stay in order
                attr["TEXCOORD_0"] = self._accessor(np.concatenate([patches[i].picture for i in pick]).astype(np.float32), "VEC2", 34962)
            small = len(pos) < 65535
            prims.append({"attributes": attr, "material": self._material(material),
                          "indices": self._accessor(idx.astype(np.uint16 if small else np.uint32), "SCALAR", 34963)})
        self.json["meshes"].append({"name": name, "primitives": prims})
        return len(self.json["meshes"]) - 1

    def node(self, name, mesh=None, at=(0, 0, 0), rot=None, scale=None, parent=None, **extras):
        n = {"name": name}
        if mesh is not None:
            n["mesh"] = mesh
        if any(at):
            n["translation"] = yup(at).round(5).tolist()
        if rot is not None and not np.allclose(rot, np.eye(3)):
            n["rotation"] = quaternion(rot)
        if scale is not None and not np.allclose(scale, 1):
            n["scale"] = [round(float(scale[i]), 5) for i in (0, 2, 1)]
        if extras:
            n["extras"] = extras
        self.json["nodes"].append(n)
        i = len(self.json["nodes"]) - 1
        siblings = self.json["scenes"][0]["nodes"] if parent is None else self.json["nodes"][parent].setdefault("children", [])
        siblings.append(i)
        return i

    def unit_box(self):
        """The shared cube of all box colliders."""
        if not hasattr(self, "_cube"):
            from .shape import Shape
            self._cube = self.mesh("Box", Shape().box((1, 1, 1), at=(0, 0, -0.5), colour="white", bevel=0).patches)
        return self._cube

    def belongings(self, shape, parent=None):
        """Nodes for the colliders, moving parts and markers of a shape."""
        for i, c in enumerate(shape.colliders):
            extras = {"collider": "box", "hidden": 1, **c.extras}
            self.node(extras.pop("name", f"Box{i}"), self.unit_box(), c.at, c.rot, c.size, parent, **extras)
        for p in shape.parts:
            mesh = self.mesh(p.name, p.shape.patches) if p.shape.patches else None
            extras = {"dynamic": 1, "collider": "none" if p.shape.colliders else "box", **p.extras}
            i = self.node(p.name, mesh, p.at, p.rot, None, parent, **extras)
            self.belongings(p.shape, i)
        for m in shape.markers:
            self.node(m.name, None, m.at, m.rot, m.scale, parent, **m.extras)

    def save(self, path):
        while len(self.bin) % 4:
            self.bin.append(0)
        if self.bin:
            self.json["buffers"] = [{"byteLength": len(self.bin)}]
        text = json.dumps({k: v for k, v in self.json.items() if v != []}, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        chunks = struct.pack("<I4s", len(text), b"JSON") + text
        if self.bin:
            chunks += struct.pack("<I4s", len(self.bin), b"BIN\0") + self.bin
        with open(path, "wb") as f:
            f.write(struct.pack("<4sII", b"glTF", 2, 12 + len(chunks)) + chunks)


def save_model(shape, path, name="Model", **extras):
    g = Glb()
    root = g.node(name, g.mesh(name, shape.patches) if shape.patches else None, **extras)
    g.belongings(shape, root)
    g.save(path)
