import { expect, it } from 'vitest';
import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import '../../tables/page-skills.ts';
import { tables } from '../../tables/tables.ts';
import { chooseIcon } from './choose.ts';
import { shapeNames } from './shapes.ts';
import { charges, items, skills } from './words.ts';

it.each([
  ['itemicon/sword', 'broadsword', 'steel'],
  ['itemicon/flameSword', expect.stringMatching(/sword|blade/), 'ember'],
  ['itemicon/sword_of_fire', expect.stringMatching(/sword|blade/), 'ember'],
  ['itemicon/health_potion3', 'health-potion', 'ruby'],
  ['itemicon/treasureMap', 'treasure-map', 'vellum'],
  ['itemicon/greataxe', expect.stringContaining('axe'), 'steel'],
  ['itemicon/oak_leaf', 'oak-leaf', 'leaf'],
  ['skillicon/ice_shield', 'ice-shield', 'vellum'],
  ['mount/12', 'horse-head', 'leather'],
  ['icon/10023', expect.any(String), expect.any(String)],
])('%s shows %s in %s', (path, shape, material) => {
  expect(chooseIcon(path)).toEqual({ shape, material });
});

it('finds no icon for guilds, and for names without a known word', () => {
  expect([chooseIcon('guild/3'), chooseIcon('pubimg/xyzzy')]).toEqual([undefined, undefined]);
});

it('all shapes in the word lists exist', () => {
  const named = [...items, ...skills].flatMap(([, , shapes]) => shapes.split(' '));
  expect([...named, ...charges].filter((shape) => !shapeNames.includes(shape))).toEqual([]);
});

it('no two skills have the same icon', () => {
  const rows = tables.get(DataFileName.SkillData) as readonly SkillDataRow[];
  const skillIds = new Set(rows.map(({ id }) => id));
  const shapes = new Set(rows.map(({ skillImg }) => chooseIcon(`skillicon/${skillImg}`)?.shape));
  expect(shapes.size).toBe(skillIds.size);
});
