"""Light of a whole level into one image, by path tracing."""
import time as clock

import bpy
import numpy as np

from . import blend
from .palette import colour


def lights(look, lamps):
    """Sky, sun or moon, and the lamps that burn at this hour. A lamp's intensity is what a white wall shows at 1 m."""
    blend.sky(*look["sky"])
    c, power, rot, soft = look["sun"]
    blend.add_light("SUN", rot=rot, power=power, colour=c, size=soft)
    for m, at, rot in lamps:
        e = m.extras
        kind = "SPOT" if e["lamp"] == "spot" else "POINT"
        o = blend.add_light(kind, at, power=e["intensity"] * 39.5, colour=colour(e["color"]), size=e.get("soft", 0.12), angle=e.get("angle", 80) if kind == "SPOT" else None)
        if kind == "SPOT":
            from mathutils import Matrix
            o.rotation_euler = Matrix(rot.tolist()).to_euler()


def bake(patches, uvs, size, look, lamps, samples):
    """Returns light (size, size, 3) and which texels a face covers. Light excludes the surfaces' own colours."""
    start = clock.time()
    scene = blend.empty_scene()
    scene.cycles.samples = samples
    solid = [i for i, p in enumerate(patches) if p.material != "Glass"]
    o = bpy.data.objects.new("Level", blend.make_mesh("Level", [patches[i] for i in solid], {"Light": [uvs[i] for i in solid]}))
    scene.collection.objects.link(o)
    lights(look, lamps)
    image = bpy.data.images.new("Light", size, size, alpha=True, float_buffer=True)
    image.colorspace_settings.name = "Non-Color"
    image.pixels.foreach_set(np.zeros(size * size * 4, np.float32))
    for m in o.data.materials:
        node = m.node_tree.nodes.new("ShaderNodeTexImage")
        node.image = image
        m.node_tree.nodes.active = node
    bpy.context.view_layer.objects.active = o
    o.select_set(True)
    bpy.ops.object.bake(type="DIFFUSE", pass_filter={"DIRECT", "INDIRECT"}, margin=0, use_clear=False)
    px = np.empty(size * size * 4, np.float32)
    image.pixels.foreach_get(px)
    px = px.reshape(size, size, 4)
    print(f"baked in {clock.time() - start:.0f} s, mean {px[..., :3][px[..., 3] > 0.5].mean():.3f}", flush=True)
    return px[..., :3].copy(), px[..., 3].copy()
