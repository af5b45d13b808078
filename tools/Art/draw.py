#!/usr/bin/env python3
"""Draws the pictures of board objects: draw.py 1005 5201 …, or draw.py all."""
import json
import sys

import bestiary
import pen
import resources
from registry import FAMILIES

ART = pen.ROOT / 'content/art'


def rows(table):
    for text in (pen.ROOT / f'content/tables/{table}.json').read_text().splitlines():
        if text.startswith('{'):
            yield json.loads(text.rstrip(','))


def save(folder, name, **options):
    if not pen.now.body:
        print(f'{folder}/{name} is empty')
        return
    (ART / folder).mkdir(exist_ok=True)
    (ART / folder / f'{name}.svg').write_text(pen.finish(**options))


def main(names):
    def wanted(row, of):
        return row['id'] // 100 in of and (names == ['all'] or str(row['id'] // 100) in names)

    for row in rows('MapObjectTableData'):
        if wanted(row, FAMILIES):
            pen.start()
            FAMILIES[row['id'] // 100](row['id'] % 100)
            save(f'MapObject_{row["group"]}', row['id'])
    for row in rows('MonsterTableData'):
        if wanted(row, bestiary.BEASTS):
            pen.start()
            bestiary.BEASTS[row['id'] // 100](row['id'] % 100).portrait()
            save('MonsterAvatar', row['id'], square=True)


if __name__ == '__main__':
    main(sys.argv[1:])
