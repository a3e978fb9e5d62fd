"""The kit every model of the game is made from.

    from kit import Shape
    def stool():
        s = Shape()
        s.cylinder(0.2, 0.06, at=(0, 0, 0.45), colour="honey", bevel=0.02)
        for x, y in ((-.12, -.12), (.12, -.12), (0, .13)):
            s.cylinder(0.025, 0.45, at=(x, y, 0), colour="cocoa")
        s.collide((0.4, 0.4, 0.5))
        return s

Metres, z up, origin on the floor under the middle, the front looks to -y.
`shape.save("x.glb")` writes a model, `shape.to_blender("Stool")` makes an object for rigging or pictures.
"""
from .palette import colour, mix, COLOURS
from .shape import Shape, Part, Marker, Collider
