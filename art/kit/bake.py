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
    """`uvs` in texels of `charts`; `wanted` tells which patches get new light."""

    def __init__(self, patches, uvs, charts, samples, wanted):
        self.charts, self.samples = charts, samples
        self.first = np.cumsum([0] + [len(p.sizes) for p in patches])            # each patch's first chart
        self.texel = np.concatenate([[0], np.cumsum(charts.counts)])             # each chart's first texel
        # polish takes nothing from the light that falls on a thing
        dull = {"Gloss": "Paint", "Gold": "Paint"}
        self.patches = [replace(p, material=dull.get(p.material, p.material)) for p in patches]
        self.solid = np.array([p.material != "Glass" for p in patches])
        self.uvs, self.wanted = uvs, np.array(wanted) & self.solid
        self.scene = blend.empty_scene()
        self.nodes = {}
        self.low = np.array([p.verts.min(0) for p in self.patches])
        self.high = np.array([p.verts.max(0) for p in self.patches])
        self.all = self._stage(np.flatnonzero(self.solid))

    def _stage(self, pick):
        """Puts these patches up, with room in an image of their own for those that are wanted. What throws shadows apart
        from thin things whose shadows would only be smudges, and what gets new light from what doesn't."""
        lit = [i for i in pick if self.wanted[i]]
        ids = np.concatenate([np.arange(self.first[i], self.first[i + 1]) for i in lit])
        charts = self.charts.some(ids)
        shift = np.zeros((len(self.charts.dims), 2))
        shift[ids] = charts.place - self.charts.place[ids]
        objects = []
        for casts, wanted in ((True, True), (False, True), (True, False), (False, False)):
            some = [i for i in pick if self.patches[i].casts == casts and self.wanted[i] == wanted]
            if some:
                uvs = [(self.uvs[i] + shift[self.first[i] + self.patches[i].charts][:, None]) / charts.size if wanted else self.uvs[i] * 0 for i in some]
                o = bpy.data.objects.new("Lit", blend.make_mesh("Lit", [self.patches[i] for i in some], {"Light": [np.maximum(u, -1) for u in uvs]}))
                self.scene.collection.objects.link(o)
                o.visible_shadow = o.visible_diffuse = casts
                o["wanted"] = wanted
                objects.append(o)
        return objects, charts, np.concatenate([np.arange(self.texel[k], self.texel[k + 1]) for k in ids])

    def _run(self, stage, samples, **kind):
        """Returns the light of the stage's texels, which of them a face covers, and which of all texels they are."""
        objects, charts, texels = stage
        image = bpy.data.images.new("Light", charts.size, charts.size, alpha=True, float_buffer=True)
        image.colorspace_settings.name = "Non-Color"
        image.pixels.foreach_set(np.zeros(charts.size ** 2 * 4, np.float32))     # what no face covers stays transparent
        for m in bpy.data.materials:
            node = self.nodes.get(m.name) or m.node_tree.nodes.new("ShaderNodeTexImage")
            self.nodes[m.name] = m.node_tree.nodes.active = node
            node.image = image
        self.scene.cycles.samples = samples
        targets = [o for o in objects if o["wanted"]]
        for o in self.scene.objects:
            o.select_set(o in targets)
        bpy.context.view_layer.objects.active = targets[0]
        bpy.ops.object.bake(margin=0, use_clear=False, **kind)
        px = np.empty(charts.size ** 2 * 4, np.float32)
        image.pixels.foreach_get(px)
        bpy.data.images.remove(image)
        px = px.reshape(-1, 4)[charts.pixels()]
        covered = px[:, 3] > 0.5
        return np.where(covered[:, None], px[:, :3], 0), covered, texels

    def _whole(self, samples, **kind):
        light, covered, texels = self._run(self.all, samples, **kind)
        result, any_ = np.zeros((self.texel[-1], 3), np.float32), np.zeros(self.texel[-1], bool)
        result[texels], any_[texels] = light, covered
        return result, any_

    def openness(self, distance=2.4):
        """How much of the near surroundings is free, 0..1."""
        blend.sky((0, 0, 0), 0)
        self.scene.world.light_settings.distance = distance
        return self._whole(self.samples * 4 // 3, type="AO")[0][:, :1]

    def hidden(self):
        """How much of each texel lies inside other things or against them, where nobody sees it: 0..1. All of what no face covers."""
        m = bpy.data.materials.new("Hidden")
        m.use_nodes = True
        t = m.node_tree; t.nodes.clear()
        path, face = (t.nodes.new(f"ShaderNode{n}") for n in ("LightPath", "NewGeometry"))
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
        slots, bounces = [(o.data.materials, list(o.data.materials)) for o in self.all[0]], self.scene.cycles.max_bounces
        for materials, old in slots:
            for i in range(len(old)):
                materials[i] = m
        self.scene.cycles.max_bounces = 1
        share, covered = self._whole(max(32, self.samples // 2), type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})
        self.scene.cycles.max_bounces = bounces
        for materials, old in slots:
            for i, one in enumerate(old):
                materials[i] = one
        return np.where(covered[:, None], np.clip(share[:, :1], 0, 1), 1)

    def sky(self, look):
        blend.sky(*look["sky"])
        c, power, rot, soft = look["sun"]
        sun = blend.add_light("SUN", rot=rot, power=power, colour=c, size=soft)
        # rooms live on what little finds its way through the windows; below the ground there is none to look for
        samples = 1 if power + look["sky"][1] == 0 else self.samples * (2 if "gain" in look else 1)
        light, _ = self._whole(samples, type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})
        bpy.data.objects.remove(sun)
        return light

    def lamp(self, marker, at, rot):
        """Light of one lamp and the texels that it reaches. Its intensity is what a white wall shows at 1 m."""
        e = marker.extras
        gap = np.maximum(np.maximum(self.low - at, at - self.high), 0)
        near = np.flatnonzero(((gap ** 2).sum(1) < (e["range"] * REACH) ** 2) & self.solid)
        if not self.wanted[near].any():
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
        for other in self.all[0]:
            other.hide_render = True
        stage = self._stage(near)
        light, _, texels = self._run(stage, max(16, self.samples // 3), type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"})
        for target in stage[0]:
            mesh = target.data
            bpy.data.objects.remove(target); bpy.data.meshes.remove(mesh)
        bpy.data.objects.remove(o)
        for other in self.all[0]:
            other.hide_render = False
        self.scene.cycles.sample_clamp_indirect = 3
        return texels, light


def fade_out(light, reach):
    """Lets a lamp's light end softly where the traced surroundings end, or the ground would show a seam there."""
    light.use_nodes = True
    t = light.node_tree
    path, fade = t.nodes.new("ShaderNodeLightPath"), t.nodes.new("ShaderNodeMapRange")
    for socket, value in zip(fade.inputs[1:5], (reach * 0.5, reach * 0.98, 1, 0)):
        socket.default_value = value
    t.links.new(path.outputs["Ray Length"], fade.inputs[0])
    t.links.new(fade.outputs[0], t.nodes["Emission"].inputs[1])


def bake(patches, uvs, charts, looks, lamps, samples, wanted):
    """`looks` = {time: sky, sun and fill}; `wanted` tells which patches get new light. Returns, texel by texel, {time: light},
    openness, and how much is hidden."""
    start = clock.time()
    b = Baker(patches, uvs, charts, samples, wanted)
    hidden = b.hidden()
    print(f"hidden {clock.time() - start:.0f} s", flush=True)
    open_, result = b.openness(), {}
    print(f"openness {clock.time() - start:.0f} s", flush=True)
    shared = {}
    for time, look in looks.items():
        result[time] = b.sky(look)
        print(f"{time} sky {clock.time() - start:.0f} s", flush=True)
        for m, at, rot in lamps:
            if m.extras["when"] not in (time, "always"):
                continue
            found = shared.get(m.name) or b.lamp(m, at, rot)
            if m.extras["when"] == "always":
                shared[m.name] = found
            if found:
                texels, light = found
                result[time][texels] += light
        print(f"{time} lamps {clock.time() - start:.0f} s", flush=True)
    # what can be seen of a texel gets all of its light
    seen = np.maximum(1 - hidden, 0.08)
    return {t: l / seen for t, l in result.items()}, np.minimum(open_ / seen, 1), hidden
