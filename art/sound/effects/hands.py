"""The player's hands: quick, soft, and heard often."""
from catalogue import sound
from effects.screens import cloth
from synth import *


@sound("Take", takes=3, level="quiet")
def take(r):
    sleeve = cloth(r, 0.14, 700, 4500)
    grip = lay((0, thud(r, r.uniform(165, 200), 0.05), 0.7), (0, tap(r, 0.02, 1500), 0.6), (0.03, tap(r, 0.015, 1100), 0.4))
    return room(r, lay((0, sleeve, 0.5), (0.08, grip, 1)), 0.15, 0.1)


@sound("Throw", takes=3, level="quiet")
def throw(r):
    return room(r, lay((0, cloth(r, 0.08, 900, 5000), 0.25), (0.01, whoosh(r, r.uniform(0.2, 0.24), 350, r.uniform(1900, 2400), 0.45), 1)), 0.15, 0.08)
