"""Markers, zones and the things that quests, machines and characters hang on."""
from .plan import LANDING_Z


def build(level):
    level.marker("PlayerStart", (-10.9, 1.2, LANDING_Z), 90)
