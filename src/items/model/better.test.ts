/*
 * Checks which finds count as better than the worn gear when blades, shields and staffs compete
 * for two hands. Each case fills the gear table and the worn set, then asks about a find by its
 * table id.
 */
import { expect, test } from 'vitest';
import { EquipMainType, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { isBetterNow } from './compare-with-worn';
import { initItemInfo } from './item-messages';
import type { ItemInfo } from './piece';

const { bodyEquip1 } = ItemIndex;
const { BOTH_HANDS, ONE_HAND, OFF_HAND } = EquipMainType;

/**
 * A blade fits both places, a shield just place 1, and a staff lies in place 0.
 */
const kinds = {
  blade: { mainType: ONE_HAND, place: [0, 1] },
  shield: { mainType: OFF_HAND, place: [1] },
  staff: { mainType: BOTH_HANDS, place: [0], otherPlace: 1 },
};
const scores = [1, 5, 7, 9];
const rows = Object.entries(kinds).flatMap(([kind, row]) =>
  scores.map((zhanli) => ({ tempId: `E${kind}${zhanli}`, pType: bodyEquip1, needLv: 1, zhanli, ...row })),
);

/**
 * Together they score 8, so a staff of 9 is better than the pair and a staff of 7 isn't, although
 * it equals the blade.
 */
const bladeAndShield = ['blade7', 'shield1'];
test.each([
  [bladeAndShield, 'blade9', true],
  [bladeAndShield, 'blade5', false],
  [bladeAndShield, 'shield5', true],
  [bladeAndShield, 'staff9', true],
  [bladeAndShield, 'staff7', false],
  [['staff7'], 'blade9', true],
  [['staff7'], 'blade5', false],
  [['staff7'], 'shield9', false],
])('beside %s, %s is better: %s', (worn, found, isBetter) => {
  setTable(DataFileName.Equip, rows);
  GlobalData.playerData.level = 20;
  // The position in the list becomes the place: blade7 lies in 0 and shield1 in 1.
  const items = worn.map((name, currIndexY) => ({ tempId: `E${name}`, uuid: name, currIndexY }));
  initItemInfo({ weidu: bodyEquip1, items: items as ItemInfo[] });
  expect(isBetterNow(`E${found}`)).toBe(isBetter);
});
