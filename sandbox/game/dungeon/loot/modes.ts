import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { LootType } from '../../../../src/dungeon/loot/loot.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';

/** A way in which things are given away. */
export interface Mode {
  /** The message that tells the groups. */
  list: typeof MsgId.S2C_202 | typeof MsgId.S2C_216 | typeof MsgId.S2C_799;
  type: number;
  /** What is bid, by the number of its attribute. Without it the dice decide. */
  currency?: string;
  /** Each takes what he likes. */
  isFree?: boolean;
  /** How many diamonds each piece of a group costs. */
  prices: readonly number[];
  /** The piece that takes the privilege instead. */
  privileged?: number;
  /** All pieces have the very level that the place promises. */
  isExact?: boolean;
  /** There is a group for so many who take part: mostly for two. */
  heads?: number;
}

const shared = { list: MsgId.S2C_202, prices: [0, 20, 50] } as const;
const withPrivilege = { prices: [0, 20, 0], privileged: 2 } as const;
/** One of each team takes part. */
const ofRaids = { ...shared, ...withPrivilege, heads: 1 } as const;
// Whoever hasn't chosen hears that nobody has bid, and what he gets.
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
