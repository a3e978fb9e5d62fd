"""The tune of the game. It works in major and in minor, and all themes quote it."""

MOTIF = "5,:.5 1:1 3:.5 2:1 7,:.5 1:.5"

# Eight bars each, four beats a bar.
TUNE = f"""{MOTIF} | 5,:1 -:1 5,:.5 1 2 3 | 4:.5 6:1 5:.5 4:1 3:.5 4 | 2:2 -:1 7,:.5 2
           {MOTIF} | 3:1.5 1:.5 6,:1 1 | 4:.5 3 2 1 7, 2 4 2 | 1:2 -:2"""
BRIDGE = """6:1 5:.5 4 1':2 | 5:1 3:.5 1 5:2 | 6:1 5:.5 4 2':1 1' | 5:3 -:1
            1':1 6:.5 1' 3':1 1' | 5:1 3:.5 5 1':1 5 | 4:1 2:.5 4 6:1 4 | 5:1 2:.5 7, 5,:1 -"""

TUNE_MAJOR, TUNE_MINOR = "D D G A7 D Bm G,A7 D", "Dm Dm Gm A7 Dm Bb Gm,A7 Dm"
BRIDGE_MAJOR, BRIDGE_MINOR = "G D G D Bm F#m Em A7", "Gm Dm Gm Dm Bb F E0 A7"
