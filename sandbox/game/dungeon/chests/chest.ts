import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
import { bossChests } from '../../../tables/gatherables.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import type { Item } from '../../items/goods.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import type { Distribution } from '../loot/distribution.ts';
import type { Chests } from './chests.ts';

/** Milliseconds. */
const WORK = 1000;

/** What a boss has left. Whoever gathers it opens it for all who are there. */
export class Chest extends Gatherable {
  isOpen = false;
  /** What each of them has found in it for himself, and how the rest was shared. */
  readonly finds = new Map<Role, readonly Item[]>();
  distribution?: Distribution;

  constructor(
    readonly boss: Boss,
    private readonly chests: Chests,
  ) {
    const { region, row } = boss;
    const ground = { centre: boss.cellAt(Date.now()), radius: 0, rest: 0 };
    super(bossChests.shared, ground, region, { collectTime: WORK, boxMonsterId: row.id });
  }

  override begin(role: Role): AnswerGiven<541> {
    this.chests.check(this);
    return super.begin(role);
  }

  override gather(): void {
    this.chests.open(this.boss.row.id);
  }

  itemsOf(role: Role): Item[] {
    return [...(this.finds.get(role) ?? []), ...(this.distribution?.won.get(role) ?? [])];
  }
}
