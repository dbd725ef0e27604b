import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { gearLevelOn } from '../../../tables/dungeons/realm.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { rewardOf } from '../../combat/rules.ts';
import type { Item } from '../../items/goods.ts';
import { isHeir, type Party } from '../party.ts';
import type { Distribution } from './distribution.ts';
import { distribute } from './loot.ts';
import type { modes } from './modes.ts';
import { markOf } from './pieces.ts';

/** By `allocationType`. */
const ways = ['roll', 'gold', 'diamonds', 'solo', 'solo'] as const;
const raidWays = ['raid', 'raidGold', 'raidDiamonds'] as const;
/** A boss has as much gold for everybody as so many monsters: else nobody could bid. */
const MONSTERS = 30;

/** What the bosses of a heroic place leave, and how it is shared. */
export class Hoard {
  private readonly strangers: readonly Role[];
  private readonly lv: number;

  constructor(
    private readonly party: Party,
    private readonly place: Place,
  ) {
    this.strangers = party.fellows.filter((fellow) => isHeir(party, fellow)).map(({ role }) => role);
    this.lv = party.floor ? gearLevelOn(party.floor) : place.lv;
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
    const { strangers, lv, place } = this;
    const way = this.wayFor(players.length + strangers.length);
    const boss = { id: bossId, lv, mark: markOf(place) };
    return distribute(way ?? 'roll', boss, { players, strangers, finds }, now);
  }

  private wayFor(heads: number): keyof typeof modes | undefined {
    const { floor, allocationType } = this.party;
    if (this.place.raid) return raidWays[allocationType] ?? 'raid';
    return floor ? 'realm' : heads === 1 ? 'solo' : ways[allocationType];
  }
}
