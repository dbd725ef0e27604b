import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ConstantRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

/** Constants in groups by feature. A new feature gets a group of its own at the end. */
export const constants = {
  // Bags, storage and bank
  bagMax: 500,
  pteBagInit: 60,
  pBag: 120,
  storageMax: 160,
  storageInit: 40,
  bankLattice: 60,
  foodBag: 12,

  // Gear and forge: first the levels that unlock them, then prices
  kuaijiezhuangbei: 30,
  upgradeShowLv: 35,
  upgradeLv: 40,
  chongZhuLv: 45,
  transmissionLvTips: 11,
  forgeCostBM: 30,
  InheritanceCostBM: 3000,
  /** Experience that fills a Soul Essence. */
  spiritMaxExp: 30_000,

  // Gear orders
  RSOpenLv: 30,
  FTOpenLv: 45,
  // Prices. An order pays some hundred gold.
  XSCostMoney: 100,
  RSCostMoney: 200,
  FTCostMoney: 300,
  XSCostBGold: 5,
  RSCostBGold: 10,
  FTCostBGold: 15,

  // Names
  changeNameCost: 100,

  // Talents and runes
  resetTianfu_Cost: 50,
  runePackage: 100,

  // Travel and mounts. Times are in milliseconds
  transferMoney: 500,
  rideMountDelay: 2000,

  // Dungeons and partners. Times are in milliseconds, then in seconds
  FubenReadyTime: 20_000,
  huobanAliveTime: 30,

  // AFK mode: maximum hours, and number of rare bosses
  tuoguanTime: 8,
  tuoguanBossNum: 3,

  // Chat and friends
  /** Seconds between two chat messages, and between two invitations to a dungeon. */
  chatcd: '3,30',
  FriendMaxLimit: 100,

  // Bonfire
  fireExp: 100,
  /** Factor for the experience at the bonfire, and the factor's upper limit. */
  gouhuoExp_JiaCheng: '1,5',

  // Guild
  /** Levels of gear by which players can filter. -1: all. */
  oneKeyGuildFliter: '20,40,60,80,-1',

  // Auction: maximum offers of one character
  auctionMax: 8,

  // Models
  remoteSpineVersion: 1,

  // Seasonal events: exchanges a day
  chunjieTodayMax: 100,
  qingrenTodayMax: 100,
  yuandanTodayMax: 100,
  yuRenJieTodayMax: 100,
  wuYiTodayMax: 100,
  banzhounianTodayMax: 100,
};

addRows<ConstantRow>(
  DataFileName.ConstantData,
  Object.entries(constants).map(([key, value]) => ({ key, value: String(value) })),
);
