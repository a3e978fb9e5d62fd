"""Pictures of a finished level as the game will light it: colour times baked light, no path tracing."""
import bpy
import numpy as np

from . import blend
from .shape import Shape

SKY = {"day": (0.42, 0.66, 0.95), "night": (0.018, 0.03, 0.085)}
LOOSE = {"day": 0.9, "night": 0.16}


def _material(name, light, time):
    m = bpy.data.materials.new(f"{name} {time}")
    m.use_nodes = True
    t = m.node_tree; t.nodes.clear()
    col = t.nodes.new("ShaderNodeVertexColor"); col.layer_name = "Col"
    em = t.nodes.new("ShaderNodeEmission")
    out = t.nodes.new("ShaderNodeOutputMaterial")
    result = em.outputs[0]
    if name == "Glow" or (name in ("Window", "Lamp") and time == "night"):
        t.links.new(col.outputs[0], em.inputs[0]); em.inputs[1].default_value = 1.3
    else:
        mul = t.nodes.new("ShaderNodeMixRGB"); mul.blend_type = "MULTIPLY"; mul.inputs[0].default_value = 1
        t.links.new(col.outputs[0], mul.inputs[1])
        if light is None:
            mul.inputs[2].default_value = (*[LOOSE[time]] * 3, 1)
        else:
            tex = t.nodes.new("ShaderNodeTexImage"); tex.image = light
            uv = t.nodes.new("ShaderNodeUVMap"); uv.uv_map = "Light"
            t.links.new(uv.outputs[0], tex.inputs[0]); t.links.new(tex.outputs[0], mul.inputs[2])
        t.links.new(mul.outputs[0], em.inputs[0])
    if name == "Glass":
        mix = t.nodes.new("ShaderNodeMixShader"); mix.inputs[0].default_value = 0.2
        t.links.new(t.nodes.new("ShaderNodeBsdfTransparent").outputs[0], mix.inputs[1]); t.links.new(result, mix.inputs[2])
        result = mix.outputs[0]
    t.links.new(result, out.inputs[0])
    return m


def loose(shape):
    """Moving parts in their resting place."""
    r = Shape()
    for p in shape.parts:
        whole = Shape(); whole.patches += p.shape.patches
        whole.add(loose(p.shape))
        r.add(whole, p.at, p.rot)
    return r


def shoot(level, views, folder, times=("day", "night"), size=(960, 540), samples=6):
    """`views` = {name: (eye, aim)} or (eye, aim, fov)."""
    scene = blend.empty_scene()
    scene.view_settings.view_transform = "Filmic"
    scene.view_settings.look = "Medium High Contrast"
    scene.view_settings.exposure = 0.35
    scene.cycles.max_bounces = 8
    scene.cycles.transparent_max_bounces = 8
    fixed = bpy.data.objects.new("Level", blend.make_mesh("Level", level.shape.patches, {"Light": level.game}))
    scene.collection.objects.link(fixed)
    parts = loose(level.shape)
    objects = [(fixed, True)]
    if parts.patches:
        objects.append((parts.to_blender("Parts"), False))
    for time in times:
        n = level.size
        image = bpy.data.images.new(time, n, n, float_buffer=True); image.colorspace_settings.name = "Non-Color"
        rgba = np.ones((n, n, 4), np.float32); rgba[..., :3] = level.light[time]
        image.pixels.foreach_set(rgba.ravel())
        blend.sky(SKY[time])
        for o, lit in objects:
            for slot in o.material_slots:
                slot.material = _material(slot.material.name.split(" ")[0].split(".")[0], image if lit else None, time)
        for name, (eye, aim, *fov) in views.items():
            blend.shoot(f"{folder}/{name}-{time}.png", eye, aim, *(fov or [75]), size=size, samples=samples)
