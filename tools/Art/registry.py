"""Which function draws which family of the object table."""
FAMILIES = {}
SECOND = set()      # families with a second picture a level, "ID_1": the open chest, the straight wall


def family(*types, second=False):
    """Keeps a function draw(level), or draw(level, second) where there are two pictures."""
    def keep(draw):
        for t in types:
            FAMILIES[t] = draw
            if second:
                SECOND.add(t)
        return draw
    return keep
