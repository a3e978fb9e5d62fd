"""Guns, apples, traps, cameras and what they do to whom they hit."""
from catalogue import sound
from synth import *


@sound("BlasterCharge")
def blaster_charge(r):
    rise = glide(1.3, (0, 110), (0.8, 880), (1, 900))
    hum = moving(saw(rise) + saw(rise * 1.007), rise * 3, 3) * line(1.3, (0, 0.2), (0.8, 1), (1, 0))
    lamps = [(0.35 + 0.2 * i, note(pitch(m), 0.4, 0.3), 0.3) for i, m in enumerate((74, 78, 81, 86))]
    return room(r, lay((0, click(r, 1100, 0.03), 0.8), (0.03, metal(r, 700, 0.12), 0.4), (0.1, hum, 0.4), *lamps, (1.35, click(r, 1600), 0.5)), 0.3, 0.15)


@sound("BlasterShot", takes=3)
def blaster_shot(r):
    zap = glide(0.28, (0, 2600), (0.3, 700), (1, 160))
    beam = drive(sine(zap, fm=1.8 * sine(zap * 1.5)), 1.5) * fall(0.28, 0.3)
    frost = high(sparks(r, 0.5, 130, 4000), 4000) * fall(0.5, 0.5)
    return room(r, lay((0, tap(r, 0.03, 7000), 0.7), (0, beam, 0.7), (0, thud(r, 95, 0.15), 0.8), (0.05, frost, 0.35)), 0.45, 0.2)


@sound("ShockerShot", takes=2)
def shocker_shot(r):
    arc = pulse(110 * (1 + wander(r, 0.55, 60, 0.12)), width=0.15) * (0.5 + np.abs(wander(r, 0.55, 45)))
    return room(r, lay((0, click(r, 900), 0.6), (0.02, high(arc, 500) * fall(0.55, 0.9), 0.6), (0.02, sparks(r, 0.6, 260) * fall(0.6, 0.8), 0.9), (0.02, thud(r, 120, 0.1), 0.5)), 0.3, 0.15, 8000)


@sound("StickyGunShot", takes=3)
def sticky_shot(r):
    pop = sine(glide(0.14, (0, 180), (0.5, 620), (1, 300))) * swell(0.14, 0.004, 0.07)
    goo = bubbles(r, 0.35, 55, 250, 900, 0.05) * fall(0.35, 0.6)
    return room(r, lay((0, tap(r, 0.03, 1800), 0.8), (0.01, pop, 0.8), (0.06, goo, 1.1), (0.02, whoosh(r, 0.25, 300, 1300, 0.2), 0.25)), 0.25, 0.15)


@sound("PistolShootEffect", takes=3, level="strong")
def pistol(r):
    blast = low(noise(r, 0.4), 4500) * fall(0.4, 0.25, 0.0003) * 3
    return room(r, lay((0, tap(r, 0.01, 16000), 1), (0, drive(blast, 2), 0.8), (0, thud(r, 90, 0.2), 1), (0.09, metal(r, 1100, 0.1), 0.12)), 0.9, 0.3)


@sound("AppleGunShot", takes=3)
def apple_shot(r):
    cork = sine(glide(0.1, (0, 420), (0.4, 240), (1, 150))) * fall(0.1, 0.1)
    return room(r, lay((0, tap(r, 0.04, 2600), 0.9), (0, cork, 1), (0, thud(r, 110, 0.12), 0.7), (0.02, whoosh(r, 0.35, 300, 1600, 0.2), 0.4), (0.06, metal(r, 300, 0.18), 0.2)), 0.35, 0.2)


@sound("AppleGunRoll")
def apple_roll(r):
    bumps = np.cumsum(np.linspace(0.11, 0.05, 9))
    roll = [(t, wood(r, r.uniform(270, 320), 0.07, 0.4), 0.3 + 0.04 * i) for i, t in enumerate(bumps)]
    return room(r, lay((0, click(r, 800), 0.5), (0.05, scrape(r, 0.75, 180, 900, 14), 0.25), *roll, (0.84, thud(r, 140, 0.08), 0.7), (0.86, click(r, 1300, 0.03), 0.8)), 0.2, 0.2)


@sound("AppleGunHighCatch")
def apple_catch(r):
    flip = sine(glide(0.4, (0, 420), (0.5, 950), (1, 520))) * swell(0.4, 0.1, 0.2)
    return room(r, lay((0, wood(r, 300, 0.06), 0.6), (0.03, whoosh(r, 0.45, 350, 1800), 0.3), (0.04, flip, 0.13), (0.55, tap(r, 0.05, 1500), 0.8), (0.55, thud(r, 150, 0.07), 0.8), (0.68, click(r, 1300, 0.03), 0.8)), 0.2, 0.2)


@sound("AppleGunEmpty")
def apple_empty(r):
    cough = whoosh(r, 0.22, 250, 900, 0.15)
    return room(r, lay((0, click(r, 1000, 0.03), 1), (0.03, cough, 0.3), (0.16, click(r, 1500, 0.02), 0.5), (0.2, ring(r, 0.4, [2350, 3900], [0.35, 0.2]), 0.12)), 0.2, 0.2)


@sound("AppleHit", takes=4)
def apple_hit(r):
    crunch = band(noise(r, 0.14), 700, 5500) * np.abs(wander(r, 0.14, 260)) * fall(0.14, 0.18)
    drops = [(0.06 + r.exponential(0.09), sine(glide(0.05, (0, r.uniform(500, 1100)), (1, 1500))) * fall(0.05, 0.05), 0.12) for _ in range(8)]
    return room(r, lay((0, thud(r, 130, 0.1), 0.8), (0, tap(r, 0.03, 2500), 0.8), (0.004, crunch, 2.2), (0.01, bubbles(r, 0.25, 80, 400, 1400, 0.03), 0.8), *drops), 0.25, 0.15)


@sound("GravityGunGrab")
def gravity_grab(r):
    d = 0.9
    pull = glide(d, (0, 900), (0.5, 160), (1, 210))
    throb = sine(pull, fm=2.5 * sine(pull * 0.5)) * (0.6 + 0.4 * sine(glide(d, (0, 9), (1, 24))))
    return room(r, lay((0, throb * swell(d, 0.08, 0.3), 0.6), (0, whoosh(r, 0.5, 2500, 500, 0.5)[::-1], 0.3), (0.45, thud(r, 80, 0.25), 0.8), (0.45, note(pitch(74), 0.6, 0.5, 3, 1.41), 0.2)), 0.5, 0.2)


@sound("ShockerBolt", takes=2)
def shocker_bolt(r):
    whip = sine(glide(0.16, (0, 3400), (0.3, 900), (1, 300)), fm=2.2 * sine(211, 0.16)) * fall(0.16, 0.12)
    crackle = high(sparks(r, 0.7, 320, 6000), 1500) * fall(0.7, 0.45)
    return room(r, lay((0, tap(r, 0.02, 14000), 1.1), (0, drive(whip, 2), 0.7), (0.01, crackle, 1), (0.01, thud(r, 75, 0.2), 0.8)), 0.6, 0.25)


@sound("GlueShot", takes=3)
def glue_shot(r):
    squeeze = moving(noise(r, 0.22), glide(0.22, (0, 400), (0.7, 1500), (1, 500)), 5) * swell(0.22, 0.05, 0.05)
    plop = sine(glide(0.12, (0, 260), (0.3, 130), (1, 420))) * swell(0.12, 0.004, 0.06)
    return room(r, lay((0, squeeze, 0.7), (0.15, plop, 1.1), (0.16, bubbles(r, 0.2, 40, 200, 700, 0.05), 0.7), (0, click(r, 700, 0.03), 0.4)), 0.2, 0.15)


@sound("GlueSplat", takes=3)
def glue_splat(r):
    slap = low(noise(r, 0.12), 1900) * fall(0.12, 0.08)
    return room(r, lay((0, slap, 1.6), (0, thud(r, 110, 0.08), 0.7), (0.02, bubbles(r, 0.5, 60, 150, 650, 0.08) * fall(0.5, 0.5), 1.1)), 0.25, 0.15)


@sound("StickyHit", takes=2)
def sticky_hit(r):
    smack = sine(glide(0.07, (0, 500), (1, 900))) * fall(0.07, 0.05)
    wobble = sine(glide(0.5, (0, 150), (1, 118)), fm=1.2 * sine(17, 0.5)) * fall(0.5, 0.4)
    return room(r, lay((0, tap(r, 0.02, 3200), 1), (0, smack, 0.7), (0.02, wobble, 0.5)), 0.2, 0.15)


@sound("GravityGunThrow")
def gravity_throw(r):
    push = sine(glide(0.7, (0, 140), (0.15, 520), (1, 60)), fm=2 * sine(glide(0.7, (0, 90), (1, 30)))) * fall(0.7, 0.45)
    return room(r, lay((0, thud(r, 62, 0.35), 1.2), (0, push, 0.7), (0.02, whoosh(r, 0.5, 500, 3200, 0.15), 0.5)), 0.6, 0.25)


@sound("GravityGunHold", level="soft", loop=True)
def gravity_hold(r):
    d = 6.5
    hum = sine(110, d) + 0.6 * sine(165, d) * (0.7 + 0.3 * sine(3, d)) + 0.3 * sine(440, d) * (0.5 + 0.5 * sine(6, d))
    return hum * (0.85 + 0.15 * sine(1, d))


@sound("BellRing", takes=2)
def bell_ring(r):
    strike = ring(r, 2.4, [622, 1244, 1490, 1866, 2489, 3320], [2.2, 1.6, 0.9, 1.1, 0.6, 0.3])
    return room(r, lay((0, tap(r, 0.02, 5000), 0.6), (0, strike, 0.9), (0, metal(r, 620, 0.2), 0.25)), 1.2, 0.3)


@sound("Hit", takes=3)
def hit(r):
    return room(r, lay((0, thud(r, 95, 0.16), 1), (0, tap(r, 0.03, 3000), 0.9), (0.005, wood(r, 260, 0.1), 0.8), (0.02, ring(r, 0.2, [880, 1420], [0.12, 0.08]), 0.15)), 0.3, 0.18)


@sound("ThrowOut", takes=2)
def throw_out(r):
    return room(r, lay((0, whoosh(r, 0.3, 300, 1900, 0.5), 0.7), (0.3, wood(r, 200, 0.1), 0.5), (0.3, thud(r, 120, 0.08), 0.5), (0.43, wood(r, 240, 0.06), 0.25)), 0.25, 0.15)


@sound("MechanicElectroEffect")
def electro(r):
    d = 1.1
    buzz = high(pulse(100 * (1 + wander(r, d, 40, 0.05)), width=0.2), 300) * (0.4 + np.abs(wander(r, d, 24)))
    yelp = mumble(r, "bububuAb", 230, 0.07, 0.95, 0.4, tune=[0, 3, -2, 5, 2])
    return room(r, lay((0, tap(r, 0.03, 9000), 1), (0, buzz * fall(d, 1.6), 0.6), (0, sparks(r, d, 160) * fall(d, 1.3), 1), (0.05, yelp, 0.3), (0, thud(r, 85, 0.2), 0.6)), 0.4, 0.18, 9000)


@sound("MechanicFreezeEffect")
def freeze(r):
    cracks = [(0.1 + 0.9 * r.uniform() ** 1.5, click(r, r.uniform(1800, 5200), 0.03), r.uniform(0.15, 0.5)) for _ in range(26)]
    glass = [(0.06 * i, ring(r, 0.9, [f, f * 2.76], [0.8, 0.3]), 0.16) for i, f in enumerate((3520, 3136, 2637, 2349, 1976, 1760))]
    wind = moving(noise(r, 1.2), glide(1.2, (0, 6000), (1, 1800)), 1.5) * fall(1.2, 1.4, 0.03)
    return room(r, lay((0, wind, 0.9), *cracks, *glass, (0.02, thud(r, 130, 0.1), 0.5)), 0.7, 0.25, 9000)


@sound("MechanicHitEffect", takes=2)
def mechanic_hit(r):
    stars = [(0.12 + 0.07 * i, note(pitch(m), 0.3, 0.25, 1, 3), 0.16) for i, m in enumerate((93, 90, 95, 91))]
    return room(r, lay((0, metal(r, 380, 0.45, BAR), 0.8), (0, thud(r, 90, 0.2), 0.9), (0, tap(r, 0.03, 5000), 0.6), *stars), 0.35, 0.2)


@sound("CameraYellow")
def camera_yellow(r):
    blip = lambda m: low(pulse(pitch(m), 0.12, 0.4), 4000) * swell(0.12, 0.004, 0.05)
    servo = motor(r, glide(0.35, (0, 210), (0.5, 330), (1, 240)), rough=0.1, body=1100) * swell(0.35, 0.05, 0.08)
    return room(r, lay((0, servo, 0.25), (0.05, blip(81), 0.5), (0.3, blip(81), 0.5), (0.55, blip(82), 0.55)), 0.35, 0.2)


@sound("CameraRed", level="strong")
def camera_red(r):
    d = 1.5
    tone = np.where(sine(4.2, d) > 0, pitch(86), pitch(80))
    horn = moving(saw(tone.astype(float)) + pulse(tone * 0.5, width=0.3), 1900, 1.2) * swell(d, 0.01, 0.12)
    return room(r, lay((0, click(r, 900), 0.6), (0.02, horn, 0.7), (0.02, drive(horn, 3), 0.2)), 0.6, 0.25)


@sound("FogSound")
def fog(r):
    d = 2.6
    breath = moving(noise(r, d, 2), glide(d, (0, 250), (0.45, 900), (1, 200)), 2.5) * line(d, (0, 0), (0.4, 1), (1, 0)) * 2
    moan = mumble(r, "hUuuAaooom", 73, d / 12, 0.85, 0.3, 0.4, [0, -2, -5])
    return room(r, lay((0, breath, 0.7), (0.1, moan, 0.45), (0.2, bubbles(r, 2, 14, 120, 400, 0.15), 0.6)), 1.6, 0.5, 2500)


@sound("BodyCoughShort", takes=3)
def cough(r):
    hack = lambda t, hz: mumble(r, t, hz, 0.1, 1.05, 0.6, 0.5, [4, -4])
    return room(r, lay((0, hack("kUh", 190), 1), (0.3, hack("kAh", 170), 0.8)), 0.25, 0.1)


@sound("SoundTrapSiren", level="strong")
def trap_siren(r):
    d = 3.0
    f = 620 * 2 ** (0.55 * sine(1.5, d)) * (1 + 0.02 * sine(31, d))
    toy = moving(saw(f) + pulse(f * 1.5, width=0.2) * 0.5, f * 2, 1.5) * swell(d, 0.05, 0.3)
    clatter = [(0.125 * i, metal(r, 1300, 0.12), 0.35) for i in range(24)]
    return room(r, lay((0, click(r, 800, 0.05), 1), (0.05, toy, 0.8), *clatter), 0.4, 0.2)


@sound("TrapSet")
def trap_set(r):
    spring = sine(glide(0.35, (0, 300), (1, 900)), fm=1.5 * sine(37, 0.35)) * fall(0.35, 0.4, 0.01)
    return room(r, lay((0, scrape(r, 0.12, 800, 4000), 0.2), (0.1, click(r, 700, 0.05), 0.9), (0.12, spring, 0.25), (0.32, metal(r, 900, 0.1), 0.5)), 0.25, 0.15)
