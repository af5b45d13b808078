"""Which function draws which family of the object table."""
FAMILIES = {}


def family(*types):
    def keep(draw):
        for t in types:
            FAMILIES[t] = draw
        return draw
    return keep
