import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { rewardOf } from '../../combat/rules.ts';
import type { Item } from '../../items/goods.ts';
import type { Party } from '../party.ts';
import type { Distribution } from './distribution.ts';
import { distribute } from './loot.ts';

/** By `allocationType`. */
const ways = ['roll', 'gold', 'diamonds', 'solo', 'solo'] as const;
/** A boss has as much gold for everybody as so many monsters: else nobody could bid. */
const MONSTERS = 30;

/** What the bosses of a heroic place leave, and how it is shared. */
export class Hoard {
  private readonly strangers: readonly Role[];

  constructor(
    private readonly party: Party,
    private readonly lv: number,
  ) {
    this.strangers = party.fellows.filter(({ master }) => !master).map(({ role }) => role);
  }

  /** For a boss that has fallen. */
  pay(players: readonly Role[]): void {
    for (const role of [...players, ...this.strangers]) {
      const gold = MONSTERS * rewardOf(this.lv, 1, role.record.lv).gold;
      role.become(attributes({ net_money: role.netData.getNumber(NET_ATT.net_money) + gold }));
    }
  }

  /** `finds`: what each player has found there for himself. */
  share(
    bossId: string,
    players: readonly Role[],
    finds: ReadonlyMap<Role, readonly Item[]>,
    now: number,
  ): Distribution {
    const { strangers, lv, party } = this;
    const isAlone = players.length + strangers.length === 1;
    const way = party.floor ? 'realm' : isAlone ? 'solo' : ways[party.allocationType];
    return distribute(way ?? 'roll', { id: bossId, lv }, { players, strangers, finds }, now);
  }
}
