import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { LootType } from '../../../../src/dungeon/loot/loot.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';

/** Rules by which loot is shared out. */
export interface Mode {
  /** Message that lists the groups of pieces. */
  list: typeof MsgId.S2C_202 | typeof MsgId.S2C_216 | typeof MsgId.S2C_799;
  type: number;
  /** Currency for bids, by the number of the currency's attribute. Without a currency, members roll dice. */
  currency?: string;
  /** Whether every member takes a piece freely, without bids or dice. */
  isFree?: boolean;
  /** Price in diamonds of each piece in a group. */
  prices: readonly number[];
  /** Number of the piece that needs a privilege instead of diamonds. */
  privileged?: number;
  /** Whether all pieces have exactly the level that the dungeon promises. */
  isExact?: boolean;
  /** Number of members for whom there is one group of pieces; two by default. */
  heads?: number;
}

const shared = { list: MsgId.S2C_202, prices: [0, 20, 50] } as const;
const withPrivilege = { prices: [0, 20, 0], privileged: 2 } as const;
/** In raids one member of each team takes part in sharing the loot. */
const ofRaids = { ...shared, ...withPrivilege, heads: 1 } as const;
// With this type the client tells players who haven't chosen that nobody has bid, and what they get.
const free = { type: LootType.GOLD, isFree: true } as const;

export const DIAMONDS = `${NET_ATT.net_gold}`;

export const modes = {
  roll: { ...shared, type: LootType.ROLL },
  gold: { ...shared, type: LootType.GOLD, currency: `${NET_ATT.net_money}` },
  diamonds: { ...shared, type: LootType.DIAMONDS, currency: DIAMONDS },
  solo: { ...free, list: MsgId.S2C_216, prices: shared.prices },
  realm: { ...free, list: MsgId.S2C_799, ...withPrivilege, isExact: true },
  raid: { ...ofRaids, type: LootType.ROLL },
  raidGold: { ...ofRaids, type: LootType.GOLD, currency: `${NET_ATT.net_money}` },
  raidDiamonds: { ...ofRaids, type: LootType.DIAMONDS, currency: DIAMONDS },
} satisfies Readonly<Record<string, Mode>>;
