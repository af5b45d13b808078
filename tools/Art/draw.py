#!/usr/bin/env python3
"""
Draws the pictures of board objects: draw.py 1005 5201 …, or draw.py all. Creatures get their heads and their puppets too; "sundries" are the
pictures that belong to no object, and "lands" those of the advanced lands. Then look at them:
dotnet run --project tools/Content -- sheet MapObject_1/1005 sheet.png
"check" draws everything, writes nothing and names the files that differ.
"""
import json
import re
import sys

import activities
import bestiary
import defence
import keepsakes
import lands
import pen
import places
import resources
import sundries
import wonders
import workshops
from registry import FAMILIES, PARTS, WEAPONS

CONTENT = pen.ROOT / 'content'
MARK = 'tools/Art'      # stands in every file that is drawn here, so that nobody changes one by hand
CHECKING = sys.argv[1:] == ['check']
drawn = {}


def write(file, text):
    drawn[file] = text
    if not CHECKING:
        file.write_text(text)


def check():
    """Fails when a file is not what its function draws, or bears the mark although nothing draws it."""
    main(['all'])
    marked = {file for folder in ('art', 'clips') for file in (CONTENT / folder).rglob('*.*') if f'"{MARK}"' in file.read_text()}
    wrong = sorted(file for file in marked | set(drawn) if file not in marked or drawn.get(file) != file.read_text())
    for file in wrong:
        print(f'{file.relative_to(pen.ROOT)} is not as {MARK} draws it')
    print(f'{len(drawn)} files drawn, {len(wrong)} differ')
    sys.exit(bool(wrong))


class Row(dict):
    """A row of a table; it tells which column it lacks."""
    place = ''

    def __missing__(self, column):
        sys.exit(f'{self.place}: to be drawn, this row needs "{column}"')


def rows(table):
    file = CONTENT / f'tables/{table}.json'
    for line, text in enumerate(file.read_text().splitlines(), 1):
        if text.startswith('{'):
            row = Row(json.loads(text.rstrip(',')))
            row.place = f'{file.relative_to(pen.ROOT)}:{line}'
            yield row


def save(folder, name, **options):
    """Keeps what has been drawn; False when that is nothing."""
    if pen.now.box[0] > pen.now.box[2]:
        return False
    (CONTENT / 'art' / folder).mkdir(exist_ok=True)
    write(CONTENT / 'art' / folder / f'{name}.svg', pen.finish(**options).replace('<svg ', f'<svg data-drawn="{MARK}" ', 1))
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


def puppet(name, folder, draw, bones, use, cells=1):
    """
    A picture cut into the parts that move, and the clip file that puts them together. BONES are (name, what it hangs on, more of its entry);
    one that the picture has no joint for is left out, and what would hang on it hangs on the next one above.
    """
    pen.start(cells)
    draw()
    joints, (left, top, right, _) = pen.now.joints, pen.now.box
    parts, stands_in = [], {'': ''}
    for part, above, more in bones:
        above = stands_in[above]
        stands_in[part] = part if part in joints else above
        if part not in joints:
            continue
        pen.start(cells, only=part)
        draw()
        entry = {'name': part} | ({'sprite': f'{folder}/{name}_{part}'} if save(folder, f'{name}_{part}', joint=joints[part]) else {})
        (x, y), (x0, y0) = joints[part], joints[above or 'body']
        parts.append(entry | ({'parent': above} if above else {}) | ({'at': [round(x - x0, 1), round(y0 - y, 1)]} if part != 'body' else {}) | more)
    lines = ',\n'.join('    ' + json.dumps(p) for p in parts)
    head = f'"drawn": "{MARK}",\n  "size": [{right - left:.0f}, {-top:.0f}], "use": {json.dumps(use)}'
    write(CONTENT / f'clips/{name}.json', f'{{\n  {head},\n  "parts": [\n{lines}\n  ]\n}}\n')


def armed(row):
    """A tower whose weapon turns to its target. Lists keep the whole picture."""
    kind, level = divmod(row['id'], 100)
    bones = (('ik', '', {}), ('body', '', {}), ('mount', 'body', {'faces': 'ik', 'z': 2}), ('barrel', 'mount', {'aim': 'ik', 'z': 1}),
             ('wheel', 'barrel', {'z': 1}), ('load', 'barrel', {'z': 0 if WEAPONS[kind] == 'snowball' else 1}), ('attack', 'barrel', {}))
    puppet(row['id'], 'Weapons', lambda: FAMILIES[kind](level), bones, [f'weapon_{WEAPONS[kind]}', 'building'], row['area'][0])


def creature(name):
    """Its head for lists, and its puppet. Each family strikes in its own way."""
    beast = bestiary.BEASTS[name // 100](name % 100)
    bones = (('body', '', {}), ('head', 'body', {}), ('eyes', 'head', {}), ('arm', 'body', {}), ('front', 'body', {}), ('attack', 'arm', {}))
    puppet(name, 'Creatures', beast.draw, bones, ['strike' + re.sub('([A-Z])', r'_\1', type(beast).__name__).lower(), 'creature'])

    pen.start()
    beast.portrait()
    save('MonsterAvatar', name, square=True)


def guild_post(name):
    """Its banner bears the sign of whoever it belongs to: a skin for each."""
    left, top, right, _ = pen.now.box
    signs = ',\n'.join(f'    "skin_{i}": {{"sign": "Share/icon_guild_{i}"}}' for i in range(1, 17))
    write(CONTENT / f'clips/{name}.json', f'''{{
  "drawn": "{MARK}",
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


def advanced_lands():
    """Drawn last, as they show pictures of the others."""
    objects = {row['id']: row for row in rows('MapObjectTableData')}
    for row in rows('MapUnlockTableData'):
        if row['type'] in (2, 5):
            write(CONTENT / f'art/HighAreaAtlas/advanceland_{row["id"]}.svg', lands.picture(row, objects).replace('<svg ', f'<svg data-drawn="{MARK}" ', 1))


def others():
    for (folder, name), (draw, options) in sundries.PICTURES.items():
        pen.start()
        draw()
        save(folder, name, **options)


def main(names):
    kinds = {row['id'] // 100 for table in ('MapObjectTableData', 'MonsterTableData') for row in rows(table)} & {*FAMILIES, *bestiary.BEASTS}
    for name in names:
        if name not in ('all', 'sundries', 'lands', *map(str, kinds)):
            sys.exit(f'{name} has either no function that draws it or no row in the tables')

    def wanted(row, of):
        return row['id'] // 100 in of and (names == ['all'] or str(row['id'] // 100) in names)

    for row in rows('MapObjectTableData'):
        if wanted(row, FAMILIES):
            thing(row)
            if row['id'] // 100 == 4601 and row['id'] % 100:
                guild_post(row['id'])
            if row['id'] // 100 in WEAPONS and row['id'] % 100:
                armed(row)
    for row in rows('MonsterTableData'):
        if wanted(row, bestiary.BEASTS):
            creature(row['id'])
    if names == ['all'] or 'sundries' in names:
        others()
    if names == ['all'] or 'lands' in names:
        advanced_lands()


if __name__ == '__main__':
    check() if CHECKING else main(sys.argv[1:] or sys.exit(__doc__.strip()))
