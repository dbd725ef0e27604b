import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { gearLevelOn } from '../../../tables/dungeons/realm.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { killRewardOf } from '../../combat/rules.ts';
import type { Item } from '../../items/item.ts';
import { canGetLoot, type Party } from '../party.ts';
import type { Distribution } from './distribution.ts';
import { distribute } from './loot.ts';
import type { modes } from './modes.ts';
import { markOf } from './pieces.ts';

/** Loot modes by `allocationType`: of dungeons, then of raids. */
const dungeonModes = ['roll', 'gold', 'diamonds', 'solo', 'solo'] as const;
const raidModes = ['raid', 'raidGold', 'raidDiamonds'] as const;
/** Gold that every member gets for a boss, in times the gold of a common monster. Without this nobody could bid. */
const GOLD_FACTOR = 30;

/** Loot of a heroic dungeon's bosses, which the team shares. */
export class Hoard {
  private readonly strangers: readonly Role[];
  private readonly lv: number;

  constructor(
    private readonly party: Party,
    private readonly place: Dungeon,
  ) {
    this.strangers = party.fellows.filter((fellow) => canGetLoot(party, fellow)).map(({ role }) => role);
    this.lv = party.floor ? gearLevelOn(party.floor) : place.lv;
  }

  /** Gives everybody the gold for a boss who has died. */
  payGold(players: readonly Role[]): void {
    for (const role of [...players, ...this.strangers]) {
      const gold = GOLD_FACTOR * killRewardOf(this.lv, 1, role.record.lv).gold;
      role.setAttributes(attributes({ net_money: role.netData.getNumber(NET_ATT.net_money) + gold }));
    }
  }

  /** Starts to share out a boss's loot. `finds`: each player's personal loot. */
  startSharing(
    bossId: string,
    players: readonly Role[],
    finds: ReadonlyMap<Role, readonly Item[]>,
    now: number,
  ): Distribution {
    const { strangers, lv, place } = this;
    const way = this.modeFor(players.length + strangers.length);
    const boss = { id: bossId, lv, mark: markOf(place) };
    return distribute(way ?? 'roll', boss, { players, strangers, finds }, now);
  }

  private modeFor(heads: number): keyof typeof modes | undefined {
    const { floor, allocationType } = this.party;
    if (this.place.raid) return raidModes[allocationType] ?? 'raid';
    return floor ? 'realm' : heads === 1 ? 'solo' : dungeonModes[allocationType];
  }
}
