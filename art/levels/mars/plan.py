"""The plan of the base: where halls, doors and machines are. x runs east, y north. Everything is built from these numbers."""
from kit.station import octagon, rectangle

HUB = octagon(0, 0, 8)
QUARTERS = rectangle(-22, -5, -9, 8)
CORRIDOR = rectangle(-22, 9, 22, 13)
GREENHOUSE = rectangle(-45, 0, -23, 22, 5)
SHIP = octagon(34, 11, 11)

UPPER = 5.0                              # floor of the bridge above the corridor, and of the galleries that it joins
GROUND = -0.6                            # the plain outside

# middles of the doorways on their floors, and how the door is turned
DOORS = {
    "HubDoor": ((0, 8.5, 0), 0),                       # hub to corridor: wants the electronic card
    "QuartersDoor": ((-8.5, 0, 0), 90),                # quarters to hub
    "QuartersBackDoor": ((-15.5, 8.5, 0), 0),          # quarters to corridor
    "GreenhouseDoor": ((-22.5, 11, 0), 90),
    "ShipDoor": ((22.5, 11, 0), 90),
    "GreenhouseUpperDoor": ((-22.5, 11, UPPER), 90),
    "ShipUpperDoor": ((22.5, 11, UPPER), 90),
}

ROCKET = (34, 11)
FOUNTAIN = (-34, 11)
PLATEAU = (-41.4, 11)                    # a floor at UPPER that only the floating platform reaches
GREENHOUSE_GALLERY = (-27, 5, -23, 17)   # a floor at UPPER along the wall
SHIP_GALLERY = 2.8                       # how far it stands out from the walls

# gravity lifts: middle of the shaft, whether it takes you up; they reach from the floor to above the galleries' rails
LIFTS = {
    "LiftShipUp": ((29.05, 6.05), True),
    "LiftShipDown": ((29.05, 15.95), False),
    "LiftGreenhouseUp": ((-28.2, 7), True),
    "LiftGreenhouseDown": ((-28.2, 15), False),
}
