/*
 * Checks how amounts of money are looked up and how version numbers are compared.
 */
import { beforeEach, expect, it } from 'vitest';
import { COST_MONEY_TYPE } from './constants/codes';
import { GameUtils } from './game-utils';
import { GlobalData } from './record/global-data';
import { NET_ATT } from './record/net-att';

beforeEach(() => GlobalData.destroy());

it('counts each currency separately, and other items not as money', () => {
  GlobalData.setPlayerValue(NET_ATT.net_money, 5);
  GlobalData.setPlayerValue(NET_ATT.net_bind_money, 7);
  GlobalData.setPlayerValue(NET_ATT.net_lv, 12);
  // Ids may be numbers or numeric strings. The level is 12 but isn't money, and 'I10001' becomes
  // NaN, so both give 0.
  expect(['10001', 10002, NET_ATT.net_lv, 'I10001'].map(GameUtils.getOwnerMoney)).toEqual([5, 7, 0, 0]);
  expect([5, 6].map((amount) => GameUtils.checkMoneyEnough(COST_MONEY_TYPE.MONEY, amount))).toEqual([true, false]);
});

// Parts are compared as numbers, so 10 beats 6, and a missing part counts as 0, which makes '1.0'
// equal to '1'.
it.each([
  ['10.5.10', '10.5.6', true],
  ['10.5.6', '10.5.10', false],
  ['2', '1.9.9', true],
  ['1.0', '1', false],
  ['1.0.1', '1', true],
])('compares version %s with %s', (a, b, isGreater) => {
  expect(GameUtils.versionIsGreater(a, b)).toBe(isGreater);
});
