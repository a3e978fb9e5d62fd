# builds: assets/models/characters
"""Makes every character model and the shared clips: blender -b --python art/characters/build.py -- [Name ...]"""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).parent))
OUT = Path(__file__).parents[2] / "assets" / "models" / "characters"


def neighbour():
    from neighbour import neighbour as make
    make().save("Neighbour", OUT / "Neighbour.glb")


def clips():
    import clips as shared
    shared.save(OUT / "Clips.glb")


def player_arms():
    import player_arms as arms
    arms.save(OUT / "PlayerArms.glb")


def player():
    """In three meshes: what he sees of himself, his arms, and his head."""
    from people import PEOPLE
    arms = lambda bones: any("LowerArm" in b or "Hand" in b for b in bones)
    head = lambda bones: not arms(bones) and "Hips" not in bones and any(w in b for b in bones for w in ("Head", "Jaw", "Brow", "Eye", "Lid"))
    PEOPLE["Player"]().save("Player", OUT / "Player.glb", split={
        "PlayerTrunk": lambda bones: not arms(bones) and not head(bones), "PlayerLimbs": arms, "PlayerHead": head})


def _person(name):
    from people import PEOPLE
    PEOPLE[name]().save(name, OUT / f"{name}.glb")


def _beast(name):
    import animals
    animals.save(name, OUT / f"{name}.glb")


def _costume(name):
    import costumes
    costumes.save(name, OUT / "skins" / f"{name}.glb")


COSTUMES = ("Pyjamas", "Cook", "Sailor", "Fisherman", "Pirate", "Knight", "Wizard", "Robot", "Golden", "Pumpkin", "Snowman", "Bee", "Swan", "Hero", "Ronin", "Lanterns", "FirTree")
MAKERS = {**{n: (lambda n=n: _costume(n)) for n in COSTUMES},
          **{n: (lambda n=n: _beast(n)) for n in ("Cat", "AlienCat", "Cow")},
          **{n: (lambda n=n: _person(n)) for n in ("Policeman", "MrCao", "Mery", "Piter", "Agata", "Brancy")},
          "Player": player, "PlayerArms": player_arms, "Neighbour": neighbour, "Clips": clips}

if __name__ == "__main__":
    for name in (sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []) or MAKERS:
        MAKERS[name]()
