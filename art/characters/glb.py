"""Writes skinned models and clips as .glb files."""
import json
import struct

import numpy as np


class Glb:
    def __init__(self):
        self.data = bytearray()
        self.doc = {"asset": {"version": "2.0", "generator": "Golden Apples art"}, "scene": 0, "scenes": [{"nodes": []}],
                    "nodes": [], "accessors": [], "bufferViews": [], "extensionsUsed": ["KHR_mesh_quantization"], "extensionsRequired": ["KHR_mesh_quantization"]}

    def accessor(self, array, kind, component, normalized=False, target=None, bounds=False):
        dtype = {5120: np.int8, 5121: np.uint8, 5122: np.int16, 5123: np.uint16, 5125: np.uint32, 5126: np.float32}[component]
        array = np.ascontiguousarray(array, dtype=dtype)
        self.data += b"\0" * (-len(self.data) % 4)
        view = {"buffer": 0, "byteOffset": len(self.data), "byteLength": array.nbytes}
        if target:
            view["target"] = target
        if kind == "VEC3" and component == 5120:          # rows of three bytes start every four
            padded = np.column_stack([array, np.zeros(len(array), np.int8)])
            view |= {"byteStride": 4, "byteLength": padded.nbytes}
            self.data += padded.tobytes()
        else:
            self.data += array.tobytes()
        self.doc["bufferViews"].append(view)
        entry = {"bufferView": len(self.doc["bufferViews"]) - 1, "componentType": component, "count": len(array), "type": kind}
        if normalized:
            entry["normalized"] = True
        if bounds:
            flat = array.reshape(len(array), -1)
            entry["min"], entry["max"] = flat.min(0).tolist(), flat.max(0).tolist()
        self.doc["accessors"].append(entry)
        return len(self.doc["accessors"]) - 1

    def node(self, name, parent=None, **fields):
        self.doc["nodes"].append({"name": name, **fields})
        index = len(self.doc["nodes"]) - 1
        siblings = self.doc["scenes"][0]["nodes"] if parent is None else self.doc["nodes"][parent].setdefault("children", [])
        siblings.append(index)
        return index

    def joints(self, bones, root):
        """Nodes for a skeleton {name: (parent, position)}; all of them rest unturned."""
        index = {}
        for name, (parent, at) in bones.items():
            local = at - (bones[parent][1] if parent else 0)
            index[name] = self.node(name, index[parent] if parent else root, translation=[round(float(c), 5) for c in local])
        return index

    def material(self, name):
        """One material by name; looks come from COLOR_0 and from the name."""
        materials = self.doc.setdefault("materials", [])
        for i, m in enumerate(materials):
            if m["name"] == name:
                return i
        look = {"baseColorFactor": [1, 1, 1, 1], "metallicFactor": 0, "roughnessFactor": 0.25 if name == "Gloss" else 0.75}
        materials.append({"name": name, "pbrMetallicRoughness": look})
        return len(materials) - 1

    def mesh(self, name, root, parts, bones=None, index=None):
        """parts: {material: (points, normals, colours, triangles, joints, weights, triangles from across a room)}"""
        primitives = []
        for material, (p, n, c, tri, j, w, *few) in parts.items():
            attributes = {"POSITION": self.accessor(p, "VEC3", 5126, target=34962, bounds=True),
                          "NORMAL": self.accessor(np.round(n * 127), "VEC3", 5120, True, 34962),
                          "COLOR_0": self.accessor(np.round(np.c_[c, np.ones(len(c))] * 65535), "VEC4", 5123, True, 34962)}
            if bones:
                attributes["JOINTS_0"] = self.accessor(j, "VEC4", 5121, target=34962)
                attributes["WEIGHTS_0"] = self.accessor(np.round(w * 255), "VEC4", 5121, True, 34962)
            indices = lambda t: self.accessor(t.reshape(-1), "SCALAR", 5123 if len(p) < 65535 else 5125, target=34963)
            primitives.append({"attributes": attributes, "indices": indices(tri), "material": self.material(material)})
            if few:
                primitives[-1]["extras"] = {"lighter": indices(few[0])}
        self.doc.setdefault("meshes", []).append({"name": name, "primitives": primitives})
        fields = {"mesh": len(self.doc["meshes"]) - 1}
        if bones:
            inverse = np.tile(np.eye(4, dtype=np.float32), (len(bones), 1, 1))
            for i, (_, at) in enumerate(bones.values()):
                inverse[i, 3, :3] = -at
            fields["skin"] = self.skin(bones, index, self.accessor(inverse.reshape(-1, 16), "MAT4", 5126))
        return self.node(name, root, **fields)

    def skin(self, bones, index, inverse):
        self.doc.setdefault("skins", []).append(
            {"joints": [index[b] for b in bones], "inverseBindMatrices": inverse, "skeleton": index[next(iter(bones))]})
        return len(self.doc["skins"]) - 1

    def clip(self, name, times, tracks, index, extras):
        """tracks: {(bone, "rotation" | "translation"): values}; unchanging ones keep a single key."""
        channels, samplers = [], []
        moving = self.accessor(times, "SCALAR", 5126, bounds=True)
        still = self.accessor(times[:1], "SCALAR", 5126, bounds=True)
        for (bone, path), values in tracks.items():
            constant = np.ptp(values, axis=0).max() < 1e-5
            kept = values[:1] if constant else values
            # half the size, and no turn is off by more than a hundredth of a degree
            output = self.accessor(np.round(kept * 32767), "VEC4", 5122, True) if path == "rotation" else self.accessor(kept, "VEC3", 5126)
            samplers.append({"input": still if constant else moving, "interpolation": "LINEAR", "output": output})
            channels.append({"sampler": len(samplers) - 1, "target": {"node": index[bone], "path": path}})
        self.doc.setdefault("animations", []).append(
            {"name": name, "channels": channels, "samplers": samplers, "extras": extras})

    def save(self, file):
        self.data += b"\0" * (-len(self.data) % 4)
        self.doc["buffers"] = [{"byteLength": len(self.data)}]
        text = json.dumps(self.doc, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        file.parent.mkdir(parents=True, exist_ok=True)
        with open(file, "wb") as out:
            out.write(struct.pack("<III", 0x46546C67, 2, 12 + 8 + len(text) + 8 + len(self.data)))
            out.write(struct.pack("<II", len(text), 0x4E4F534A) + text)
            out.write(struct.pack("<II", len(self.data), 0x004E4942) + bytes(self.data))
