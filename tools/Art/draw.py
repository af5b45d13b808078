#!/usr/bin/env python3
"""
Draws the pictures of board objects: draw.py 1005 5201 …, or draw.py all. Creatures get their heads and their puppets too; "sundries" are the
pictures that belong to no object. Then look at them:
dotnet run --project tools/Content -- sheet MapObject_1/1005 sheet.png
"""
import json
import sys

import bestiary
import defence
import keepsakes
import pen
import places
import resources
import sundries
import wonders
import workshops
from registry import FAMILIES, PARTS

CONTENT = pen.ROOT / 'content'


def rows(table):
    for text in (CONTENT / f'tables/{table}.json').read_text().splitlines():
        if text.startswith('{'):
            yield json.loads(text.rstrip(','))


def save(folder, name, **options):
    """Keeps what has been drawn; False when that is nothing."""
    if pen.now.box[0] > pen.now.box[2]:
        return False
    (CONTENT / 'art' / folder).mkdir(exist_ok=True)
    (CONTENT / 'art' / folder / f'{name}.svg').write_text(pen.finish(**options))
    return True


def atlas(row):
    """Small things need more texture pixels a unit than large ones: lists and windows show both at the same size."""
    return f'MapObject_{row["group"]}' + ('_large' if row['area'][0] > 1 else '')


def thing(row):
    kind, level = divmod(row['id'], 100)
    for part in ('', *PARTS[kind]):
        pen.start(row['area'][0])
        FAMILIES[kind](level, part) if PARTS[kind] else FAMILIES[kind](level)
        save(atlas(row), f'{row["id"]}_{part}' if part else row['id'])


def creature(name):
    """Its head for lists, and its parts with a clip file that puts them together."""
    beast = bestiary.BEASTS[name // 100](name % 100)
    pen.start()
    beast.draw()
    joints, (left, top, right, _) = pen.now.joints, pen.now.box
    parts = []
    for part, above in (('body', ''), ('head', 'body'), ('eyes', 'head'), ('arm', 'body'), ('front', 'body')):
        pen.start(only=part)
        beast.draw()
        if part not in joints or not save('Creatures', f'{name}_{part}', joint=joints[part]):
            continue
        (x, y), (x0, y0) = joints[part], joints[above or 'body']
        parts.append({'name': part, 'sprite': f'Creatures/{name}_{part}'} | ({'parent': above, 'at': [round(x - x0, 1), round(y0 - y, 1)]} if above else {}))
    lines = ',\n'.join('    ' + json.dumps(p) for p in parts)
    (CONTENT / f'clips/{name}.json').write_text(f'{{\n  "size": [{right - left:.0f}, {-top:.0f}], "use": "creature",\n  "parts": [\n{lines}\n  ]\n}}\n')

    pen.start()
    beast.portrait()
    save('MonsterAvatar', name, square=True)


def guild_post(name):
    """Its banner bears the sign of whoever it belongs to: a skin for each."""
    left, top, right, _ = pen.now.box
    signs = ',\n'.join(f'    "skin_{i}": {{"sign": "Share/icon_guild_{i}"}}' for i in range(1, 17))
    (CONTENT / f'clips/{name}.json').write_text(f'''{{
  "size": [{right - left:.0f}, {-top:.0f}], "use": "building",
  "parts": [
    {{"name": "body", "sprite": "MapObject_4_large/{name}"}},
    {{"name": "sign", "parent": "body", "at": [-192, 184]}}
  ],
  "skins": {{
{signs}
  }}
}}
''')


def others():
    for (folder, name), (draw, options) in sundries.PICTURES.items():
        pen.start()
        draw()
        save(folder, name, **options)


def main(names):
    def wanted(row, of):
        return row['id'] // 100 in of and (names == ['all'] or str(row['id'] // 100) in names)

    for row in rows('MapObjectTableData'):
        if wanted(row, FAMILIES):
            thing(row)
            if row['id'] // 100 == 4601 and row['id'] % 100:
                guild_post(row['id'])
    for row in rows('MonsterTableData'):
        if wanted(row, bestiary.BEASTS):
            creature(row['id'])
    if names == ['all'] or 'sundries' in names:
        others()


if __name__ == '__main__':
    main(sys.argv[1:])
