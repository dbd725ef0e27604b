/*
 * Checks how raw attribute values become text for a class, and how two sets of values are
 * compared. A small attribute table is set before each test, so the expected names come from these
 * rows.
 */
import { beforeEach, expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { type AttributeValue, getMagicAttrTxt } from './attribute-texts';
import { MagicManager } from './magic-manager';

beforeEach(() => {
  const row = (id: string, name: string, isPercent = 0) => ({ id, name, isPercent, sysColor: '' });
  setTable(DataFileName.ItemAttData, [
    row('hpVal', 'Health'),
    row('mpVal', 'Rage#Mana#Light'),
    row('dodge', 'Dodge', 1),
    ...['pAttackValue', 'mAttackValue', 'dAttackValue', 'mDefenseValue'].map((id) => row(id, id)),
  ]);
});

// biome-ignore format: a table, one case to a line
test.each<[id: string, value: AttributeValue, vocation: number, text: string]>([
  ['hpVal', 12, 1, 'Health:12'],
  ['hpVal', '10,20', 1, 'Health:10-20'],
  ['hpVal', '5#6#7', 2, 'Health:6'],
  ['hpVal', [5], 1, 'Health:5'],
  ['hpVal', [1, 2, 3], 2, 'Health:2'],
  ['mpVal', 3, 2, 'Mana:3'],
  ['dodge', 0.155, 1, 'Dodge:15.5%'],
  ['dodge', [0.1, 0.29], 1, 'Dodge:10%-29%'],
  ['mAttackValue', 4, 2, 'mAttackValue:4'],
  ['pAttackValue', 4, 2, ''],
  ['dAttackValue', 4, 5, ''],
  ['mDefenseValue', 4, 1, ''],
  ['nothing', 4, 1, 'Not configurednothing'],
])('%s of %j is "%s" for class %i', (id, value, vocation, text) => {
  // The class is passed explicitly, so these cases don't depend on the player's record.
  expect(getMagicAttrTxt(id, value, vocation, true)).toBe(text);
});

test('attributes are listed with their current and their next value', () => {
  // The comparison reads the class from the record; class 2 selects "Mana" from the three names.
  GlobalData.playerData.vocation = 2;
  const compare = (difference: boolean) =>
    MagicManager.getCompareMagicAttr(
      ['hpVal', 'dodge'],
      [100, 0.1],
      ['hpVal', 'dodge', 'mpVal'],
      [150, 0, '1,2'],
      difference,
    );
  // The second list is longer and supplies all three ids. Dodge has a new value of 0, which counts
  // as none, so it keeps 10% without a change.
  expect(compare(true).map(({ name, value, change }) => [name, value, change])).toEqual([
    ['Health', '100', '50'],
    ['Dodge', '10%', undefined],
    ['Mana', '0-0', '1-2'],
  ]);
  expect(compare(false)[0]!.change).toBe('150');
});
