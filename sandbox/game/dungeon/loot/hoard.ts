import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { rewardOf } from '../../combat/rules.ts';
import type { Party } from '../party.ts';
import { distribute, distributionOf } from './loot.ts';

/** By `allocationType`. */
const ways = ['roll', 'gold', 'diamonds', 'solo', 'solo'] as const;
/** A boss has as much gold for everybody as so many monsters: else nobody could bid. */
const MONSTERS = 30;

/** What the bosses of a heroic place leave: it is shared out after each other, also if they fall together. */
export class Hoard {
  private readonly bosses: string[] = [];
  private readonly strangers: readonly Role[];

  constructor(
    private readonly party: Party,
    private readonly lv: number,
  ) {
    this.strangers = party.fellows.filter(({ master }) => !master).map(({ role }) => role);
  }

  add(bossId: string, players: readonly Role[]): void {
    this.bosses.push(bossId);
    for (const role of [...players, ...this.strangers]) {
      const gold = MONSTERS * rewardOf(this.lv, 1, role.record.lv).gold;
      role.become(attributes({ net_money: role.netData.getNumber(NET_ATT.net_money) + gold }));
    }
  }

  /** Tells whether there is something left to share. */
  live(players: readonly Role[], now: number): boolean {
    if (players.some(distributionOf)) return true;
    const id = players.length ? this.bosses.shift() : undefined;
    if (!id) return false;
    const { strangers, lv, party } = this;
    const isAlone = players.length + strangers.length === 1;
    distribute(isAlone ? 'solo' : (ways[party.allocationType] ?? 'roll'), { id, lv }, { players, strangers }, now);
    return true;
  }
}
