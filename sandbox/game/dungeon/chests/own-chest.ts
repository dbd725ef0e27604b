import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { bossChests } from '../../../tables/gatherables.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/item.ts';
import { tallyOf } from '../../server/tallies.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import { findPersonalLoot } from '../loot/personal-loot.ts';
import { type Find, gearOfBoss, storeLoot } from '../runs/purse.ts';

/** Number of these chests that a player can open without a key each day. */
const FREE_PER_DAY = 1;
/** Cells between the chest and the wall behind the boss, where no dead monster covers the chest. */
const WALL_DISTANCE = 3;

const openedToday = (role: Role) => tallyOf('own chest', role, 'day');
const keysFor = (role: Role): number => Number(openedToday(role).count >= FREE_PER_DAY);

/**
 * Chest that the last boss of a heroic dungeon leaves for each player. After opening the chest, a player doesn't see it
 * any more.
 */
export class OwnChest extends Gatherable {
  override readonly maxDistance = Number.POSITIVE_INFINITY;
  private readonly openers = new Set<Role>();

  constructor(
    private readonly boss: Boss,
    private readonly place: Dungeon,
  ) {
    const { region, row, room } = boss;
    const centre = { x: Math.round(room.x), y: Math.round(room.y - room.height / 2) + WALL_DISTANCE };
    super(bossChests.own, { centre, radius: 0, rest: 0 }, region, { collectTime: 1, boxMonsterId: row.id });
  }

  /** No delay: the player has already decided in a dialog. */
  override get gatherMs(): number {
    return 0;
  }

  override isHidden(_now: number, { role }: { role: Role }): boolean {
    return this.openers.has(role);
  }

  override startGathering(role: Role): PartialAnswerBody<541> {
    return { strValue: goods.twistedKey, intValue: keysFor(role) };
  }

  override finishGathering(role: Role): void {
    const { rewards } = this.boss.row;
    const finds: Find[] = [
      [gearOfBoss(role, this.place, true), 1],
      ...rewards.map(([tempId = '', count]): Find => [tempId, Number(count)]),
    ];
    let items: Item[] = [];
    bagsOf(role).change((draft) => {
      const keys = keysFor(role);
      if (keys) draft.take(goods.twistedKey, keys);
      items = storeLoot(role, draft, finds);
    });
    openedToday(role).count++;
    this.openers.add(role);
    items = [...items, ...findPersonalLoot(role, this.boss.row.id)];
    queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
  }
}
