"""Every movement of people, once, for everybody. Seconds, events, curves and walking speeds travel in the clip's extras."""
from deeds import (asleep, wake_up, angry, bump, charge, climb, disbelief, electrocuted, forward, from_pool, greed, happy, hurl, insane_idle, into_pool, jump, lunge, paralyzed, pounce, sad, stunned, swim)
from glb import Glb
from motion import bake
from moves import catch, grill, idle, look_around, run, search, sit, sneak, talk, walk
from senses import gasp, give_up, glare, grabbed, greet, halt, jump_window, listen, open_door, peer, prowl, stroll, throw_thing, turn, wonder, yawn
from skeleton import skeleton
import errands
import rides
import splashes
import stances

# name: (seconds, movement, loops, metres a second, events at shares of the clip)
CLIPS = {
    "Idle": (4.0, idle, True, None, ()),
    "Walk": (0.84, walk, True, 0.62 / (0.58 * 0.84), ((0.0, "StepLeft"), (0.5, "StepRight"))),
    "Run": (0.56, run, True, 0.86 / (0.34 * 0.56), ((0.0, "StepLeft"), (0.5, "StepRight"))),
    "Sneak": (1.3, sneak, True, 0.5 / (0.64 * 1.3), ((0.0, "StepLeft"), (0.5, "StepRight"))),
    "Search": (4.0, search, True, None, ()),
    "Catch": (1.25, catch, False, None, ((0.46, "Caught"),)),
    "Stunned": (2.0, stunned, True, None, ()),
    "Paralyzed": (1.5, paralyzed, True, None, ()),
    "Electrocuted": (1.5, electrocuted, True, None, ()),
    "Angry": (2.5, angry, True, None, ((0.27, "Stamp"),)),
    "Jump": (1.0, jump, False, None, ((0.28, "TakeOff"), (0.75, "Land"))),
    "Climb": (1.2, climb, True, None, ()),
    "JumpIntoPool": (1.5, into_pool, False, None, ((0.66, "Splash"),)),
    "JumpFromPool": (1.6, from_pool, False, None, ()),
    "Swim": (1.6, swim, True, 1.5, ()),
    "Sit": (4.0, sit, True, None, ()),
    "LookAround": (4.5, look_around, True, None, ()),
    "Talk": (3.0, talk, True, None, ()),
    "InsaneIdle": (4.0, insane_idle, True, None, ()),
    "Happy": (2.0, happy, True, None, ()),
    "Sad": (3.5, sad, True, None, ()),
    "Disbelief": (3.0, disbelief, True, None, ()),
    "Greed": (2.4, greed, True, None, ()),
    "Grill": (4.0, grill, True, None, ()),
    "Asleep": (4.0, asleep, True, None, ()),
    "WakeUp": (5.0, wake_up, False, None, ((0.34, "SitsUp"), (0.66, "Stands"))),
    "Wonder": (2.4, wonder, False, None, ()),
    "Listen": (3.0, listen, True, None, ()),
    "Peer": (2.4, peer, True, None, ()),
    "Glare": (2.4, glare, True, None, ()),
    "Gasp": (0.9, gasp, False, None, ((0.28, "Shout"),)),
    "GiveUp": (2.6, give_up, False, None, ()),
    "Turn": (0.8, turn, True, None, ((0.0, "StepLeft"), (0.5, "StepRight"))),
    "Stroll": (3.4, stroll, True, None, ()),
    "Prowl": (2.6, prowl, True, None, ()),
    "JumpWindow": (1.0, jump_window, False, None, ((0.2, "TakeOff"), (0.8, "Land"))),
    "ThrowThing": (1.2, throw_thing, False, None, ((0.46, "Throw"),)),
    "Duck": (1.3, splashes.duck, False, None, ()),
    "Drenched": (2.2, splashes.drenched, False, None, ()),
    "OpenDoor": (0.8, open_door, False, None, ((0.38, "Open"),)),
    "Grabbed": (1.6, grabbed, True, None, ()),
    "Greet": (2.0, greet, False, None, ()),
    "Halt": (1.6, halt, False, None, ((0.34, "Whistle"),)),
    "Yawn": (3.0, yawn, False, None, ()),
    "WatchTv": (6.0, errands.watch_tv, True, None, ()),
    "Doze": (5.0, errands.doze, True, None, ()),
    "Telescope": (5.0, errands.telescope, True, None, ()),
    "Bath": (5.0, errands.bath, True, None, ()),
    "Cook": (4.0, errands.cook, True, None, ()),
    "IdlePoliceman": (5.0, stances.policeman, True, None, ()),
    "IdleMrCao": (4.0, stances.mr_cao, True, None, ()),
    "IdleMery": (5.0, stances.mery, True, None, ()),
    "IdlePiter": (5.0, stances.piter, True, None, ()),
    "IdleAgata": (4.0, stances.agata, True, None, ()),
    "IdleBrancy": (5.0, stances.brancy, True, None, ()),
    "Zombie": (4.0, stances.zombie, True, None, ()),
    "SpeedUp": (0.8, rides.speed_up, True, None, ()),
    "SlowDown": (1.0, rides.slow_down, True, None, ()),
    # against somebody who rides ahead
    "Attack1": (0.56, lunge, True, None, ()),
    "Attack1End": (0.84, pounce, False, None, ((0.45, "Grab"),)),
    "Attack2": (0.5, charge, True, None, ()),
    "Attack2End": (1.12, bump, False, None, ()),
    "Attack3": (1.12, hurl, False, None, ((0.22, "PrepareThrow"), (0.62, "Throw"))),
}
CURVES = {"JumpIntoPool": forward(0.12, 0.64), "JumpFromPool": forward(0.3, 0.85)}


def save(file):
    glb, bones = Glb(), skeleton()
    index = glb.joints(bones, glb.node("Clips"))
    for name, (seconds, movement, loop, speed, events) in CLIPS.items():
        bake(glb, index, name, seconds, movement, loop, speed and round(speed, 3), events, curves=CURVES.get(name))
    glb.save(file)
