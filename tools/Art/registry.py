"""Which function draws which family of the object table."""
FAMILIES = {}
PARTS = {}      # families with more pictures a level, "ID_part": the open chest (1), the sides of a wall (up, left, …)
WEAPONS = {}    # families that shoot, and so are puppets of parts: the clips of each are in clips/weapon_NAME


def family(*types, also=()):
    """Keeps a function draw(level), or draw(level, part) where there are more pictures; the first has the part ''."""
    def keep(draw):
        for t in types:
            FAMILIES[t] = draw
            PARTS[t] = also
        return draw
    return keep
