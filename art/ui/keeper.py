# builds: assets/ui/pictures/keeper.png
# needs: ../assets/models/characters/MrCao.glb ../assets/models/characters/Clips.glb
"""Mr Cao behind his counter, rubbing his hands: the shop's window stands him beside his shelves."""
import os
import sys
import tempfile
from pathlib import Path

import bpy
import numpy as np
from PIL import Image

ART = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(ART), str(ART / "ui")]
from kit import blend  # noqa: E402
from items import palette  # noqa: E402

ROOT = ART.parent
PEOPLE = ROOT / "assets/models/characters"
CLIP, MOMENT = "Greed", 0.45
WIDTH, HEIGHT, FINE = 460, 640, 2

np.bool = bool  # Blender's importer is older than the numpy beside it.
scene = blend.empty_scene()
bpy.ops.import_scene.gltf(filepath=str(PEOPLE / "MrCao.glb"))
body = next(o for o in scene.objects if o.type == "ARMATURE")
his = set(scene.objects)
bpy.ops.import_scene.gltf(filepath=str(PEOPLE / "Clips.glb"))
joints = {o.name: o for o in set(scene.objects) - his}


def turns():
    bpy.context.view_layer.update()
    return {name: joint.matrix_world.to_quaternion() for name, joint in joints.items()}


# Clips move joints, not bones: each bone turns by as much as its joint.
for joint in joints.values():
    joint.animation_data_clear()
rest = {bone.name: bone.matrix_local.to_quaternion() for bone in body.data.bones}
before = turns()
for name, joint in joints.items():
    action = bpy.data.actions.get(f"{CLIP}_{name}")
    if action:
        joint.animation_data_create().action = action
scene.frame_set(int(MOMENT * 57))
after = turns()
for bone in body.pose.bones:
    if bone.name in joints:
        turned = (after[bone.name] @ before[bone.name].inverted() @ rest[bone.name]).to_matrix().to_4x4()
        turned.translation = bone.matrix.translation
        bone.matrix = turned
        bpy.context.view_layer.update()
for joint in joints.values():
    bpy.data.objects.remove(joint, do_unlink=True)

for m in bpy.data.materials:
    m.use_nodes = True
    tree = m.node_tree
    paint = next((n for n in tree.nodes if n.type == "BSDF_PRINCIPLED"), None)
    colours = tree.nodes.new("ShaderNodeVertexColor")
    tree.links.new(colours.outputs["Color"], paint.inputs["Base Color"])
    paint.inputs["Roughness"].default_value = 0.35 if "Gloss" in m.name else 0.8
    paint.inputs["Specular"].default_value = 0.3

scene.render.film_transparent = True
scene.render.image_settings.color_mode = "RGBA"
blend.sky((0.75, 0.8, 1.0), 0.7)
blend.add_light("AREA", (-1.6, -2.2, 2.9), power=130, colour=(1, 0.88, 0.7), size=1.4, aim=(0, 0, 1.3))
blend.add_light("AREA", (1.8, 1.0, 2.2), power=90, colour=(0.7, 0.85, 1), size=1, aim=(0, 0, 1.4))
out = ROOT / "assets/ui/pictures/keeper.png"
shot = Path(tempfile.mkdtemp()) / "keeper.png"
blend.shoot(shot, (-0.35, -3.2, 1.5), (0.02, 0, 1.2), fov=28, size=(WIDTH * FINE, HEIGHT * FINE), samples=int(os.environ.get("SAMPLES", 48)))
picture = Image.open(shot).convert("RGBA").resize((WIDTH, HEIGHT), Image.LANCZOS)
small, alpha = palette(picture, count=200)
small.save(out, optimize=True, transparency=alpha)
print(out, os.path.getsize(out) // 1024, "KB")
