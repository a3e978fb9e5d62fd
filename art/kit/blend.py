"""The kit's shapes in Blender: for rigging, baking and pictures."""
import math
import os
import sys

import bpy
import numpy as np

THREADS = int(os.environ.get("ART_THREADS", "4"))


def empty_scene():
    bpy.ops.wm.read_factory_settings(use_empty=True)
    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.cycles.device = "CPU"
    scene.render.threads_mode, scene.render.threads = "FIXED", THREADS
    scene.view_settings.view_transform = "Standard"
    scene.cycles.use_denoising = False
    scene.cycles.max_bounces = 5
    scene.cycles.diffuse_bounces = 4
    scene.cycles.sample_clamp_indirect = 3
    scene.cycles.caustics_reflective = scene.cycles.caustics_refractive = False
    return scene


def make_mesh(name, patches, uvs=None):
    """One mesh from patches. `uvs` = {layer: list of (faces, 4, 2)}."""
    off, verts, nor, col, faces, mats = 0, [], [], [], [], []
    names = sorted({p.material for p in patches})
    for p in patches:
        verts.append(p.verts); nor.append(p.normals); col.append(p.colours)
        faces.append(np.where(p.faces >= 0, p.faces + off, -1)); off += len(p.verts)
        mats.append(np.full(len(p.faces), names.index(p.material)))
    v, f, m = np.concatenate(verts), np.concatenate(faces), np.concatenate(mats)
    count = np.where(f[:, 3] < 0, 3, 4)
    used = f >= 0
    mesh = bpy.data.meshes.new(name)
    mesh.vertices.add(len(v)); mesh.vertices.foreach_set("co", v.astype(np.float32).ravel())
    mesh.loops.add(int(count.sum())); mesh.loops.foreach_set("vertex_index", f[used].astype(np.int32))
    mesh.polygons.add(len(f))
    mesh.polygons.foreach_set("loop_start", np.concatenate([[0], np.cumsum(count)[:-1]]).astype(np.int32))
    mesh.polygons.foreach_set("loop_total", count.astype(np.int32))
    mesh.polygons.foreach_set("material_index", m.astype(np.int32))
    mesh.polygons.foreach_set("use_smooth", np.ones(len(f), bool))
    mesh.update(calc_edges=True)
    rgba = np.ones((len(v), 4), np.float32); rgba[:, :3] = np.concatenate(col)
    mesh.color_attributes.new("Col", "FLOAT_COLOR", "POINT").data.foreach_set("color", rgba.ravel())
    for layer, lists in (uvs or {}).items():
        mesh.uv_layers.new(name=layer).data.foreach_set("uv", np.concatenate(lists)[used].astype(np.float32).ravel())
    n = np.concatenate(nor)
    n = n / np.maximum(np.linalg.norm(n, axis=1, keepdims=True), 1e-9)
    mesh.use_auto_smooth = True
    mesh.normals_split_custom_set_from_vertices(n.tolist())
    for x in names:
        mesh.materials.append(material(x))
    return mesh


def make_object(shape, name, collection=None):
    o = bpy.data.objects.new(name, make_mesh(name, shape.patches))
    (collection or bpy.context.scene.collection).objects.link(o)
    return o


def material(name):
    """Matt paint in the vertices' colour. Glowing kinds shine to the camera only: lamps do the lighting, through their shades."""
    m = bpy.data.materials.get(name)
    if m:
        return m
    m = bpy.data.materials.new(name)
    m.use_nodes = True
    t = m.node_tree; t.nodes.clear()
    col = t.nodes.new("ShaderNodeVertexColor"); col.layer_name = "Col"
    out = t.nodes.new("ShaderNodeOutputMaterial")
    if name == "Glass":
        sh = t.nodes.new("ShaderNodeMixShader"); sh.inputs[0].default_value = 0.15
        t.links.new(t.nodes.new("ShaderNodeBsdfTransparent").outputs[0], sh.inputs[1])
        d = t.nodes.new("ShaderNodeBsdfDiffuse"); t.links.new(col.outputs[0], d.inputs[0]); t.links.new(d.outputs[0], sh.inputs[2])
    elif name in ("Gloss", "Gold"):
        sh = t.nodes.new("ShaderNodeBsdfPrincipled")
        sh.inputs["Metallic"].default_value = 0.4 if name == "Gold" else 0
        sh.inputs["Roughness"].default_value = 0.25
        t.links.new(col.outputs[0], sh.inputs["Base Color"])
    else:
        sh = t.nodes.new("ShaderNodeBsdfDiffuse")
        t.links.new(col.outputs[0], sh.inputs[0])
        if name in ("Glow", "Lamp"):
            path = t.nodes.new("ShaderNodeLightPath")
            em = t.nodes.new("ShaderNodeEmission"); em.inputs[1].default_value = 1.6
            t.links.new(col.outputs[0], em.inputs[0])
            mix = t.nodes.new("ShaderNodeMixShader")
            t.links.new(path.outputs["Is Camera Ray"], mix.inputs[0])
            t.links.new(sh.outputs[0], mix.inputs[1]); t.links.new(em.outputs[0], mix.inputs[2])
            through = t.nodes.new("ShaderNodeMixShader")
            t.links.new(path.outputs["Is Shadow Ray"], through.inputs[0])
            t.links.new(mix.outputs[0], through.inputs[1]); t.links.new(t.nodes.new("ShaderNodeBsdfTransparent").outputs[0], through.inputs[2])
            sh = through
    t.links.new(sh.outputs[0], out.inputs[0])
    return m


def add_light(kind, at=(0, 0, 0), rot=None, power=1.0, colour=(1, 1, 1), size=0.1, aim=None, angle=None):
    from mathutils import Vector
    d = bpy.data.lights.new(kind, kind)
    d.energy, d.color = power, colour
    if kind == "SUN":
        d.angle = math.radians(size)
    elif kind == "AREA":
        d.size = size
    else:
        d.shadow_soft_size = size
    if angle:
        d.spot_size, d.spot_blend = math.radians(angle), 0.6
    o = bpy.data.objects.new(kind, d)
    o.location = at
    if rot is not None:
        o.rotation_euler = [math.radians(a) for a in rot]
    if aim is not None:
        o.rotation_euler = (Vector(aim) - Vector(at)).to_track_quat("-Z", "Y").to_euler()
    bpy.context.scene.collection.objects.link(o)
    return o


def sky(colour, strength=1.0):
    w = bpy.data.worlds.new("World"); bpy.context.scene.world = w
    w.use_nodes = True
    b = w.node_tree.nodes["Background"]
    b.inputs[0].default_value = (*colour, 1); b.inputs[1].default_value = strength
    return w


def shoot(path, eye, aim, fov=60, size=(960, 540), samples=32):
    """One picture from `eye` towards `aim`."""
    from mathutils import Vector
    scene = bpy.context.scene
    cam = bpy.data.objects.get("Eye") or bpy.data.objects.new("Eye", bpy.data.cameras.new("Eye"))
    if cam.name not in scene.collection.objects:
        scene.collection.objects.link(cam)
    cam.data.angle, cam.data.clip_start, cam.data.clip_end = math.radians(fov), 0.05, 1000
    cam.location = eye
    cam.rotation_euler = (Vector(aim) - Vector(eye)).to_track_quat("-Z", "Y").to_euler()
    scene.camera = cam
    scene.render.resolution_x, scene.render.resolution_y = size
    scene.cycles.samples = samples
    scene.cycles.use_adaptive_sampling = True
    scene.render.filepath = str(path)
    bpy.ops.render.render(write_still=True)


def script_arguments():
    return sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []
