import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { bossChests } from '../../../tables/gatherables.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import type { Item } from '../../items/item.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import type { Distribution } from '../loot/distribution.ts';
import type { Chests } from './chests.ts';

/** Milliseconds that a player needs to open a chest. */
const OPENING_MS = 1000;

/** Chest that a boss leaves. When one player opens the chest, everybody in the dungeon gets loot. */
export class Chest extends Gatherable {
  isOpen = false;
  /** Personal loot of each player. All other pieces are shared out by `distribution`. */
  readonly finds = new Map<Role, readonly Item[]>();
  distribution?: Distribution;

  constructor(
    readonly boss: Boss,
    private readonly chests: Chests,
  ) {
    const { region, row } = boss;
    const ground = { centre: boss.cellAt(Date.now()), radius: 0, rest: 0 };
    super(bossChests.shared, ground, region, { collectTime: OPENING_MS, boxMonsterId: row.id });
  }

  override startGathering(role: Role): PartialAnswerBody<541> {
    this.chests.checkChest(this);
    return super.startGathering(role);
  }

  override finishGathering(): void {
    this.chests.open(this.boss.row.id);
  }

  itemsOf(role: Role): Item[] {
    return [...(this.finds.get(role) ?? []), ...(this.distribution?.won.get(role) ?? [])];
  }
}
