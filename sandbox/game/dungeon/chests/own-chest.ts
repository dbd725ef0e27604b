import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { bossChests } from '../../../tables/gatherables.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/goods.ts';
import { tallyOf } from '../../server/tallies.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import { findOwn } from '../loot/own-finds.ts';
import { type Find, findAll, gearOfBoss } from '../runs/purse.ts';

/** So many of them a day need no key. */
const FREE = 1;
/** Cells before the wall behind him: nobody falls there. */
const BEHIND = 3;

const openedBy = (role: Role) => tallyOf('own chest', role, 'day');
const keysFor = (role: Role): number => Number(openedBy(role).count >= FREE);

/** The last boss of a heroic place leaves one to each player. Nobody sees it any more who has had his. */
export class OwnChest extends Gatherable {
  override readonly reach = Number.POSITIVE_INFINITY;
  private readonly openers = new Set<Role>();

  constructor(
    private readonly boss: Boss,
    private readonly place: Place,
  ) {
    const { region, row, room } = boss;
    const centre = { x: Math.round(room.x), y: Math.round(room.y - room.height / 2) + BEHIND };
    super(bossChests.own, { centre, radius: 0, rest: 0 }, region, { collectTime: 1, boxMonsterId: row.id });
  }

  /** He has looked at it as long as he liked. */
  override get work(): number {
    return 0;
  }

  override isHidden(_now: number, { role }: { role: Role }): boolean {
    return this.openers.has(role);
  }

  override begin(role: Role): AnswerGiven<541> {
    return { strValue: goods.twistedKey, intValue: keysFor(role) };
  }

  override gather(role: Role): void {
    const { rewards } = this.boss.row;
    const finds: Find[] = [
      [gearOfBoss(role, this.place, true), 1],
      ...rewards.map(([tempId = '', count]): Find => [tempId, Number(count)]),
    ];
    let items: Item[] = [];
    bagsOf(role).change((draft) => {
      const keys = keysFor(role);
      if (keys) draft.take(goods.twistedKey, keys);
      items = findAll(role, draft, finds);
    });
    openedBy(role).count++;
    this.openers.add(role);
    items = [...items, ...findOwn(role, this.boss.row.id)];
    queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
  }
}
