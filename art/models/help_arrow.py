# builds: assets/models/props/HelpArrow.glb
"""The arrow that shows the player the way: thick and green, pointing ahead, its middle as origin."""
import os
import sys
from pathlib import Path

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape  # noqa: E402
from kit.palette import darker, mix  # noqa: E402

LIGHT, DARK, BRIGHT = mix("apple", "leaf", 0.35), darker("leaf", 0.15), mix("apple", "butter", 0.5)

arrow = Shape().lathe(
    [(0, -0.12), (0.022, -0.12), (0.028, -0.112), (0.028, -0.02), (0.062, -0.03), (0.071, -0.024), (0.069, -0.012), (0.011, 0.12), (0, 0.126)],
    rot=(90, 0, 0), sides=18,
    colours=[LIGHT, LIGHT, LIGHT, LIGHT, DARK, LIGHT, LIGHT, BRIGHT, BRIGHT])
arrow.save(Path(__file__).resolve().parents[2] / "assets/models/props/HelpArrow.glb", name="HelpArrow", dynamic=1, collider="none")
