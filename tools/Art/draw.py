#!/usr/bin/env python3
"""Draws the pictures of board objects: draw.py 1005 5201 …, or draw.py all."""
import json
import sys

import bestiary
import defence
import keepsakes
import pen
import places
import resources
import wonders
import workshops
from registry import FAMILIES, PARTS

ART = pen.ROOT / 'content/art'


def rows(table):
    for text in (pen.ROOT / f'content/tables/{table}.json').read_text().splitlines():
        if text.startswith('{'):
            yield json.loads(text.rstrip(','))


def save(folder, name, **options):
    if pen.now.box[0] > pen.now.box[2]:
        return      # not every level has every part
    (ART / folder).mkdir(exist_ok=True)
    (ART / folder / f'{name}.svg').write_text(pen.finish(**options))


def atlas(row):
    """Small things need more texture pixels a unit than large ones: lists and windows show both at the same size."""
    return f'MapObject_{row["group"]}' + ('_large' if row['area'][0] > 1 else '')


def main(names):
    def wanted(row, of):
        return row['id'] // 100 in of and (names == ['all'] or str(row['id'] // 100) in names)

    for row in rows('MapObjectTableData'):
        if wanted(row, FAMILIES):
            kind, level = divmod(row['id'], 100)
            for part in ('', *PARTS[kind]):
                pen.start(row['area'][0])
                FAMILIES[kind](level, part) if PARTS[kind] else FAMILIES[kind](level)
                save(atlas(row), f'{row["id"]}_{part}' if part else row['id'])
    for row in rows('MonsterTableData'):
        if wanted(row, bestiary.BEASTS):
            pen.start()
            bestiary.BEASTS[row['id'] // 100](row['id'] % 100).portrait()
            save('MonsterAvatar', row['id'], square=True)


if __name__ == '__main__':
    main(sys.argv[1:])
