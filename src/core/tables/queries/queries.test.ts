/*
 * Checks the table queries through `ConfigManager`, against small tables that each test sets for
 * itself with `setTable`. The rows mix numbers and numeric texts, so the tests also cover loose
 * comparison and numeric sorting. Several queries are handed straight to `map`, which calls them
 * without their object and passes the index as a second argument: a new optional parameter in one
 * of them would receive that index.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { VOCATION } from '../../constants/codes';
import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { services } from '../../services';
import { ConfigManager } from '../config-manager';
import { DataFileName } from '../data-file-name';
import { setTable } from '../testing';

// Some tests look for missing rows or classes on purpose, which logs errors and warnings.
beforeEach(() => {
  vi.spyOn(MyLog, 'error').mockReturnValue();
  vi.spyOn(MyLog, 'warn').mockReturnValue();
});
// The player's class and the overseas flag are shared state that single tests change, so they are
// reset before the next test.
afterEach(() => {
  GlobalData.destroy();
  services.platform.isHaiwai = false;
});

const idsOf = (rows: readonly object[]) => rows.map((row) => Reflect.get(row, 'id'));

it('lists the packs that can be shown', () => {
  const gift = { limit: 2, ignore: null, buyCondition: [], buyConditionPars: [], needSign: '' };
  // Conditions and parameters are matched by position: `chekqz` is the second condition, so the
  // second parameter is the id of the pack that must be sold out.
  const after = (id: string) => ({ buyCondition: ['lv', 'chekqz'], buyConditionPars: ['10', id] });
  setTable(DataFileName.GiftData, [
    { id: 1, ...gift, index: 9 },
    { id: 2, ...gift, index: 8, ignore: 1 },
    { id: 3, ...gift, index: 7, needSign: 'spring' },
    { id: 5, ...gift, index: 6, needSign: 'spring' },
    { id: 6, ...gift, index: 5, ...after('1') },
    { id: 7, ...gift, index: 4, ...after('3') },
    { id: 8, ...gift, index: 3, ...after('99') },
    { id: 9, ...gift, index: 2, buyCondition: ['lv'], buyConditionPars: ['10'] },
  ]);
  // `bought` applies to pack 1 only, whose limit is 2. Id 99 has a state but no row in the table,
  // so it can't be shown. The order of the ids differs from that by `index`, which the result must
  // follow.
  const shown = (bought: number, flag: number) => {
    const list = [3, 5, 1, 2, 6, 7, 8, 9, 99].map((id) => ({
      strValue: String(id),
      intValue: id === 1 ? bought : 0,
      intValue2: flag,
    }));
    // With flag 0 only packs without conditions remain: 1, 3 and 5. Packs 3 and 5 share a sign, so
    // the higher id 5 replaces 3. Pack 2 is ignored in all cases.
    return idsOf(ConfigManager.getGiftByType(0, { list }));
  };
  // Pack 6 is shown when 1 is sold out. 7 and 8 wait for packs that aren't sold out.
  expect([shown(2, 1), shown(1, 1), shown(2, 0)]).toEqual([
    [9, 6, 5, 1],
    [9, 5, 1],
    [5, 1],
  ]);
  expect(ConfigManager.getGiftByType(0, null)).toEqual([]);
});

// Both packs match, as 4 and "4" are equal, and the last one supplies the reward. The unknown
// product `r2` gives an empty list.
it('finds the rewards of a purchase', () => {
  setTable(DataFileName.RechargeData, [{ id: 'r1', goodId: 4 }]);
  setTable(DataFileName.GiftData, [
    { id: 'g1', goodId: 4, itemId: [['I1', '1']] },
    { id: 'g2', goodId: '4', itemId: [['I2', '3']] },
  ]);
  expect(['r1', 'r2'].map(ConfigManager.getGiftRewardByRechargeId)).toEqual([[{ tempId: 'I2', count: 3 }], []]);
});

// Level 30 is still within the range up to "30" but beyond the one up to 29. Index "9" comes
// before "10", which a comparison as texts would reverse.
it('lists video ads for a level', () => {
  setTable(DataFileName.advertData, [
    { id: 'late', index: '10', showType: 1, roleLv: [20, -1] },
    { id: 'early', index: '9', showType: 1, roleLv: ['1', '30'] },
    { id: 'hidden', index: '1', showType: 0, roleLv: [1, -1] },
    { id: 'beginners', index: '2', showType: 1, roleLv: [1, 29] },
  ]);
  expect([false, true].map((all) => idsOf(ConfigManager.getAdvertDataByRoleLv(30, all)))).toEqual([
    ['early', 'late'],
    ['hidden', 'early', 'late'],
  ]);
});

// The ids are 9, 8 and 7 for the values 1, 2 and 3 of `showType`, so 7 is missing even with GM
// rights.
it('shows some products only to accounts with GM rights', () => {
  const rows = [1, 2, 3].map((showType) => ({ id: 10 - showType, goodsType: '5', showType }));
  setTable(DataFileName.RechargeData, rows);
  expect([0, 1].map((gm) => idsOf(ConfigManager.getRechargeDatas(5, gm)))).toEqual([[9], [8, 9]]);
});

// Each id is the grade and the index. Grade 2 comes before 10 although both are texts, and each
// group is sorted by index.
it('groups the treasure vault by grade', () => {
  setTable(
    DataFileName.baoXiangData,
    ['10 2', '2 7', '10 1', '2 3'].map((id) => ({ id, grade: id.split(' ')[0], index: Number(id.split(' ')[1]) })),
  );
  expect(ConfigManager.getBaoXiangPlace().map((group) => group.map(({ index }) => index))).toEqual([
    [3, 7],
    [1, 2],
  ]);
});

// Each key is the skill's id and its level: "a 2" is skill a at level 2. The unknown skill c has
// the highest level 0.
it('finds skills of the guild by their levels', () => {
  setTable(
    DataFileName.FamilySkillCfg,
    ['b 0', 'a 1', 'a 0', 'a 2'].map((key) => ({ key, id: key[0], lv: Number(key[2]) })),
  );
  expect(idsOf(ConfigManager.getFamilyAllSkill())).toEqual(['a', 'b']);
  expect(['a', 'c'].map(ConfigManager.getFamilySkillMaxLv)).toEqual([2, 0]);
  expect(ConfigManager.getFamilySkillByIdAndLv('a', '1')).toMatchObject({ key: 'a 1' });
});

// Level 20 is the upper limit of row 1 and just below row 4. One shared slot, here 1, is enough
// for a match. Row 2 is excluded by its flag, while null in row 1 isn't.
it('finds the attributes for refining gear by slot and level', () => {
  const row = { place: [0, 1], lvs: ['10', '20'], haiwaipingbi: null };
  setTable(DataFileName.JingzaoData, [
    { id: 1, ...row },
    { id: 2, ...row, haiwaipingbi: 1 },
    { id: 3, ...row, place: [5] },
    { id: 4, ...row, lvs: ['21', '30'] },
  ]);
  expect(idsOf(ConfigManager.getJingzaoPreData(20, [1, 2]))).toEqual([1]);
});

// Row 3 belongs to all classes. It and row 4 have the same `typeValue` and so keep their order in
// the table, before row 1. Row 2 is a default too, but for another class.
it('finds the skill orders for the player’s class', () => {
  GlobalData.playerData.vocation = VOCATION.MAGE;
  setTable(DataFileName.SkillOrderData, [
    { id: 1, vocation: VOCATION.MAGE, isDefault: null, typeValue: 2 },
    { id: 2, vocation: VOCATION.ROGUE, isDefault: 1, typeValue: 1 },
    { id: 3, vocation: 0, isDefault: null, typeValue: 1 },
    { id: 4, vocation: VOCATION.MAGE, isDefault: 1, typeValue: 1 },
  ]);
  expect(idsOf(ConfigManager.getSkillOrdersByVocation())).toEqual([3, 4, 1]);
  expect(ConfigManager.getDefaultSkillOrder()).toMatchObject({ id: 4 });
});

// 99 isn't a class, so the path ends without a model name. Race 8 has no row, so there is no path
// at all.
it('finds the model of a character', () => {
  setTable(DataFileName.CreatePlayerData, [{ race: 3, lierenRes: 'dwarf_hunter' }]);
  expect([
    ConfigManager.getPlayerSpineRes(3, VOCATION.HUNTER),
    ConfigManager.getPlayerSpineRes(3, 99),
    ConfigManager.getPlayerSpineRes(8, VOCATION.HUNTER),
  ]).toEqual(['player/dwarf_hunter', 'player/', undefined]);
});

it('formats prices in the player’s currency', () => {
  setTable(DataFileName.HaiWaiPriceData, [{ price: 6, usPrice: 0.99, payId: '' }]);
  const prices = () => [1, 6].map(ConfigManager.replaceHaiWaiPrice);
  // Must be computed before the flag is set, as `replaceHaiWaiPrice` reads it on each call. Price
  // 1 has no row and keeps its plain text overseas.
  const atHome = prices();
  services.platform.isHaiwai = true;
  expect([atHome, prices()]).toEqual([
    ['1 Dollar', '6 Dollars'],
    ['1 Dollar', '$0.99'],
  ]);
});
