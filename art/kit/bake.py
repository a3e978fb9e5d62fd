"""Light of a whole level into one image, by path tracing.

One pass for sky and sun, one for how open each place is, and one for each lamp: a path tracer that may
choose between forty lamps leaves forty times the grain.
"""
import time as clock
from dataclasses import replace

import bpy
import numpy as np

from . import blend
from .palette import colour

REACH = 1.35           # a lamp is traced this many times its range
TOUCH = 0.04           # metres within which one surface covers another


class Baker:
    def __init__(self, patches, uvs, size, samples, wanted):
        self.size, self.samples = size, samples
        solid = [i for i, p in enumerate(patches) if p.material != "Glass"]
        # polish takes nothing from the light that falls on a thing
        dull = {"Gloss": "Paint", "Gold": "Paint"}
        self.patches = [replace(patches[i], material=dull.get(patches[i].material, patches[i].material)) for i in solid]
        self.uvs, self.wanted = [uvs[i] for i in solid], [wanted[i] for i in solid]
        self.scene = blend.empty_scene()
        self.image = bpy.data.images.new("Light", size, size, alpha=True, float_buffer=True)
        self.image.colorspace_settings.name = "Non-Color"
        self.all = self._objects(range(len(solid)))
        for m in bpy.data.materials:
            node = m.node_tree.nodes.new("ShaderNodeTexImage")
            node.image = self.image
            m.node_tree.nodes.active = node
        self.low = np.array([p.verts.min(0) for p in self.patches])
        self.high = np.array([p.verts.max(0) for p in self.patches])

    def _objects(self, pick):
        """What throws shadows apart from thin things whose shadows would only be smudges, and what gets new light from what keeps its own."""
        made = []
        for casts, wanted in ((True, True), (False, True), (True, False), (False, False)):
            some = [i for i in pick if self.patches[i].casts == casts and self.wanted[i] == wanted]
            if some:
                o = bpy.data.objects.new("Lit", blend.make_mesh("Lit", [self.patches[i] for i in some], {"Light": [self.uvs[i] for i in some]}))
                self.scene.collection.objects.link(o)
                o.visible_shadow = o.visible_diffuse = casts
                o["wanted"] = wanted
                made.append(o)
        return made

    def _run(self, objects, samples, **kind):
        targets = [o for o in objects if o["wanted"]]
        self.scene.cycles.samples = samples
        self.image.pixels.foreach_set(np.zeros(self.size * self.size * 4, np.float32))
        for o in self.scene.objects:
            o.select_set(o in targets)
        bpy.context.view_layer.objects.active = targets[0]
        bpy.ops.object.bake(margin=0, use_clear=False, **kind)
        px = np.empty(self.size * self.size * 4, np.float32)
        self.image.pixels.foreach_get(px)
        px = px.reshape(self.size, self.size, 4)
        return np.where(px[..., 3:] > 0.5, px[..., :3], 0), px[..., 3] > 0.5

    def openness(self, distance=2.4):
        """How much of the near surroundings is free, 0..1."""
        blend.sky((0, 0, 0), 0)
        self.scene.world.light_settings.distance = distance
        return self._run(self.all, self.samples * 4 // 3, type="AO")[0][..., :1]

    def hidden(self):
        """How much of each texel lies inside other things or against them, where nobody sees it: 0..1."""
        m = bpy.data.materials.new("Hidden")
        m.use_nodes = True
        t = m.node_tree; t.nodes.clear()
        image, path, face = (t.nodes.new(f"ShaderNode{n}") for n in ("TexImage", "LightPath", "NewGeometry"))
        image.image = self.image; t.nodes.active = image
        def math(kind, a, b):
            n = t.nodes.new("ShaderNodeMath"); n.operation = kind
            for socket, value in zip(n.inputs, (a, b)):
                if isinstance(value, float):
                    socket.default_value = value
                else:
                    t.links.new(value, socket)
            return n.outputs[0]
        far = path.outputs["Ray Length"]
        inside = math("MULTIPLY", face.outputs["Backfacing"], math("LESS_THAN", far, 1.5))
        glow, both, out = (t.nodes.new(f"ShaderNode{n}") for n in ("Emission", "AddShader", "OutputMaterial"))
        t.links.new(math("MAXIMUM", inside, math("LESS_THAN", far, TOUCH)), glow.inputs[1])
        t.links.new(t.nodes.new("ShaderNodeBsdfDiffuse").outputs[0], both.inputs[0]); t.links.new(glow.outputs[0], both.inputs[1])
        t.links.new(both.outputs[0], out.inputs[0])
        m.cycles.sample_as_light = False
        blend.sky((0, 0, 0), 0)
        slots, bounces = [(o.data.materials, list(o.data.materials)) for o in self.all], self.scene.cycles.max_bounces
        for materials, old in slots:
            for i in range(len(old)):
                materials[i] = m
        self.scene.cycles.max_bounces = 1
        share = self._run(self.all, max(32, self.samples // 2), type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})[0][..., :1]
        self.scene.cycles.max_bounces = bounces
        for materials, old in slots:
            for i, one in enumerate(old):
                materials[i] = one
        return np.clip(share, 0, 1)

    def sky(self, look):
        blend.sky(*look["sky"])
        c, power, rot, soft = look["sun"]
        sun = blend.add_light("SUN", rot=rot, power=power, colour=c, size=soft)
        # rooms live on what little finds its way through the windows; below the ground there is none to look for
        samples = 1 if power + look["sky"][1] == 0 else self.samples * (2 if "gain" in look else 1)
        light, covered = self._run(self.all, samples, type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})
        bpy.data.objects.remove(sun)
        return light, covered

    def lamp(self, marker, at, rot):
        """Light of one lamp. Its intensity is what a white wall shows at 1 m."""
        e = marker.extras
        gap = np.maximum(np.maximum(self.low - at, at - self.high), 0)
        near = np.flatnonzero((gap ** 2).sum(1) < (e["range"] * REACH) ** 2)
        if not any(self.wanted[i] for i in near):
            return None
        blend.sky((0, 0, 0), 0)
        self.scene.cycles.sample_clamp_indirect = 0.6                # grain of small bright lamps in dark rooms
        kind = "SPOT" if e["lamp"] == "spot" else "POINT"
        o = blend.add_light(kind, at, power=e["intensity"] * 39.5, colour=colour(e["color"]), size=e.get("soft", 0.12), angle=e.get("angle", 80) if kind == "SPOT" else None)
        if kind == "SPOT":
            from mathutils import Matrix
            o.rotation_euler = Matrix(rot.tolist()).to_euler()
        fade_out(o.data, e["range"] * REACH)
        # only what is near takes part: it is lit, and it casts the shadows
        for other in self.all:
            other.hide_render = True
        targets = self._objects(near)
        light, _ = self._run(targets, max(16, self.samples // 3), type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})
        for target in targets:
            mesh = target.data
            bpy.data.objects.remove(target); bpy.data.meshes.remove(mesh)
        bpy.data.objects.remove(o)
        for other in self.all:
            other.hide_render = False
        self.scene.cycles.sample_clamp_indirect = 3
        return light


def fade_out(light, reach):
    """Lets a lamp's light end softly where the traced surroundings end, or the ground would show a seam there."""
    light.use_nodes = True
    t = light.node_tree
    path, fade = t.nodes.new("ShaderNodeLightPath"), t.nodes.new("ShaderNodeMapRange")
    for socket, value in zip(fade.inputs[1:5], (reach * 0.5, reach * 0.98, 1, 0)):
        socket.default_value = value
    t.links.new(path.outputs["Ray Length"], fade.inputs[0])
    t.links.new(fade.outputs[0], t.nodes["Emission"].inputs[1])


def bake(patches, uvs, size, looks, lamps, samples, wanted):
    """`looks` = {time: sky, sun and fill}; `wanted` tells which patches get new light. Returns {time: light}, openness, and how much of each texel is hidden."""
    start = clock.time()
    b = Baker(patches, uvs, size, samples, wanted)
    hidden = b.hidden()
    print(f"hidden {clock.time() - start:.0f} s", flush=True)
    open_, result, covered = b.openness(), {}, None
    print(f"openness {clock.time() - start:.0f} s", flush=True)
    shared = {}
    for time, look in looks.items():
        result[time], covered = b.sky(look)
        print(f"{time} sky {clock.time() - start:.0f} s", flush=True)
        for m, at, rot in lamps:
            if m.extras["when"] not in (time, "always") or not m.extras.get("bake", 1):
                continue
            light = shared.get(m.name)
            if light is None:
                light = b.lamp(m, at, rot)
                print(f"  {m.name} {clock.time() - start:.0f} s", flush=True)
            if m.extras["when"] == "always":
                shared[m.name] = light
            if light is not None:
                result[time] += light
        print(f"{time} lamps {clock.time() - start:.0f} s", flush=True)
    # what can be seen of a texel gets all of its light
    seen = np.maximum(1 - hidden, 0.08)
    return {t: l / seen for t, l in result.items()}, np.minimum(open_ / seen, 1), np.where(covered, hidden[..., 0], 1)
