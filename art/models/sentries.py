# builds: assets/models/props/Probe.glb assets/models/props/AlienProbe.glb assets/models/props/CargoDrone.glb assets/models/props/GroundDroneDefender.glb assets/models/props/Turret.glb assets/models/props/TurretSwitch.glb assets/models/props/FieldPost.glb assets/models/props/FieldBox.glb assets/models/props/FieldButton.glb assets/models/props/BasementFog.glb assets/models/props/DoorWorks.glb
"""Machines and creatures that guard a level, with what belongs to them."""
import os
import sys
from pathlib import Path

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import sentries  # noqa: E402

OUT = Path(__file__).resolve().parents[2] / "assets/models/props"
MODELS = {
    "Probe": sentries.probe, "AlienProbe": sentries.alien_probe, "CargoDrone": sentries.cargo_drone, "GroundDroneDefender": sentries.ground_drone, "Turret": sentries.turret,
    "TurretSwitch": sentries.turret_switch, "FieldPost": sentries.field_post, "FieldBox": sentries.field_box,
    "FieldButton": sentries.field_button, "BasementFog": sentries.fog, "DoorWorks": sentries.door_works,
}

for name, make in MODELS.items():
    shape = make()
    shape.save(OUT / f"{name}.glb", name=name, dynamic=1, collider="none")
    print(f"{name}: {shape.triangles()} triangles")
