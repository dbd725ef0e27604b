import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ConstantRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

export const constants = {
  // Room in the bags
  bagMax: 200,
  pteBagInit: 60,
  pBag: 120,
  storageMax: 160,
  storageInit: 40,
  bankLattice: 60,
  foodBag: 12,
  runePackage: 100,

  // Levels
  kuaijiezhuangbei: 30,
  upgradeShowLv: 35,
  upgradeLv: 40,
  chongZhuLv: 45,
  transmissionLvTips: 11,
  RSOpenLv: 30,
  FTOpenLv: 45,

  // Prices
  forgeCostBM: 200,
  InheritanceCostBM: 5000,
  resetTianfu_Cost: 1000,
  transferMoney: 0,
  XSCostMoney: 20_000,
  RSCostMoney: 60_000,
  FTCostMoney: 150_000,
  XSCostBGold: 50,
  RSCostBGold: 120,
  FTCostBGold: 300,
  changeNameCost: 100,

  // Milliseconds, then seconds
  FubenReadyTime: 20_000,
  rideMountDelay: 2000,
  huobanAliveTime: 30,
  /** Between two messages, between two invitations to a dungeon. */
  chatcd: '5,30',

  FriendMaxLimit: 100,
  spiritMaxExp: 100_000,
  fireExp: 100,
  /** Factor and upper bound. */
  gouhuoExp_JiaCheng: '1,5',
  /** Levels of gear; the last stands for all. */
  oneKeyGuildFliter: '20,40,60,80,-1',
  remoteSpineVersion: 1,

  // Exchanges a day while an event lasts
  chunjieTodayMax: 100,
  qingrenTodayMax: 100,
  yuRenJieTodayMax: 100,
  banzhounianTodayMax: 100,
};

addRows<ConstantRow>(
  DataFileName.ConstantData,
  Object.entries(constants).map(([key, value]) => ({ key, value: String(value) })),
);
