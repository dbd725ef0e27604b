import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GoodsRow } from '../../src/items/model/rows.ts';
import { addRows } from './tables.ts';

// Rows of items. Items of a single feature stand beside the other rows of that feature

/** Ids of items that many features give. */
export const goods = {
  gold: '10001',
  boundGold: '10002',
  boundDiamonds: '10004',
  healthPotion: 'I0010001',
  manaPotion: 'I0010002',
  refineStone: 'I0020005',
  luckyCoin: 'I0020006',
  wayHome: 'I0020012',
  dungeonTicket: 'I0020003',
  groupTicket: 'I0020004',
  raidTicket: 'I0020002',
  abyssTicket: 'I0020008',
  broom: 'I0020001',
  twistedKey: 'I0020016',
  starDust: 'I0030060',
  enhancementStone: 'I0030040',
  soulEssence: 'I0030030',
  breakthroughStone: 'I0030070',
  abyssShard: 'I0030071',
  runeTicket: 'I0020040',
  runeFragment: 'I0030090',
  lesson: 'I0030091',
} as const;

/** Times from which items are worth nothing, in milliseconds of the server's clock. */
export const expiryTimes = new Map<string, () => number>();
/** Bound gold that players still get for each such item after that time. */
export const refunds = new Map<string, number>();

export const MATERIAL = { mainType: 3, mainTypeName: 'Material' } as const;
export const BOX = { mainType: 4, mainTypeName: 'Box', canUse: 1 } as const;
export const TICKET = { mainType: 5, mainTypeName: 'Ticket', ableGuild: 1 } as const;

/** Sources of many items. */
export const itemSources = {
  monsters: ['Monsters of Cogwell', 'monster', 'M100004'],
  vault: ['Treasure Vault', 'open', 'BaoKuDlg'],
  workshop: ['Crafting', 'open', 'HeChengDlg'],
  oldGear: ['Dissolve gear', 'open', 'DecomposeDlg'],
  dailyQuests: ['Daily Quests', 'open', 'MeiRiRenWuDlg'],
  bosses: ['Rare Elites', 'open', 'XiYouBossDlg'],
} as const;

/** Sources in the Accord's zones, and the ones near the Clans that have the same items. */
const clanSources: Readonly<Record<string, readonly string[]>> = {
  'Monsters of Cogwell': ['Monsters of Windgrass', 'monster', 'M200004'],
  'Gear from monsters': ['Gear from monsters', 'monster', 'M200004'],
  'Cog Moths': ['Grass Wolves', 'monster', 'M200004'],
  'Meadow Wolves': ['Wind Moths', 'monster', 'M200005'],
  'Rust Imps': ['Steppe Stags', 'monster', 'M200006'],
  'Brook Boars': ['Red Birds', 'monster', 'M200003'],
};

/** Returns the sources for the Clans. Empty if they are the same as for the Accord. */
const waysOfClans = (ways: GoodsRow['ways'] = []): GoodsRow['ways'] =>
  ways.some(([name = '']) => clanSources[name]) ? ways.map((way) => clanSources[way[0] ?? ''] ?? way) : [];

const plain = {
  name1: '',
  namebuluo: '',
  iconbuluo: '',
  mainType: 0,
  subType: 0,
  packageType: ItemIndex.pBag,
  needLv: 1,
  mainTypeName: 'Currency',
  desc: '',
  canUse: 0,
  canBatch: 1,
  useCD: '',
  useCDPars: 0,
  xitongId: '',
  basicMP1Par: [],
  choice: [],
  holds: [],
  useCost: [],
  ways: [],
  ableGuild: 0,
} satisfies Omit<GoodsRow, 'tempId' | 'quality' | 'name' | 'iconId'>;

export type Thing = readonly [tempId: string, quality: number, name: string, iconId: string, more?: Partial<GoodsRow>];

export const addGoods = (list: readonly Thing[]): void =>
  addRows<GoodsRow>(
    DataFileName.Item,
    list.map(([tempId, quality, name, iconId, more]) => ({
      tempId,
      ...plain,
      waysbuluo: waysOfClans(more?.ways),
      quality,
      name,
      iconId,
      ...more,
    })),
  );
