import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { LORD } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { findGear } from '../../items/dissolving.ts';
import { type Item, isGear, makeItem } from '../../items/goods.ts';
import { anyPiece, gearFrom } from '../../items/loot.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { Monster } from '../../world/beings/monsters.ts';

const { RARE, EPIC } = GearQuality;
/** How often the last boss leaves something better. */
const LUCK = 0.25;

const isLord = ({ row }: Monster): boolean => row.mainType === LORD;

/** What somebody finds in a dungeon. */
export class Purse {
  /** All of it, for the end. */
  readonly found: Item[] = [];
  private finds: (readonly [tempId: string, count: number])[] = [];

  constructor(
    private readonly role: Role,
    private readonly place: Place,
  ) {}

  /** Bosses of normal places have something once a day. */
  isOpenFor(monster: Monster): boolean {
    return this.place.isHeroic || !isLord(monster) || !this.victoriesOver(monster).count;
  }

  closeFor(boss: Monster): void {
    this.victoriesOver(boss).count++;
  }

  gearFrom(monster: Monster, isLast: boolean): string | undefined {
    const { lv, isHeroic } = this.place;
    if (!isLord(monster)) return gearFrom({ lv, isLord: false }, this.role);
    const quality = (isHeroic ? EPIC : RARE) + Number(isLast && Math.random() < LUCK);
    return anyPiece(this.role, { set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality });
  }

  take(tempId: string, count: number): void {
    this.finds.push([tempId, count]);
  }

  /** Puts it into his bags, and tells what there was. */
  empty(): Item[] {
    const { role, finds } = this;
    if (!finds.length) return [];
    this.finds = [];
    const items: Item[] = [];
    bagsOf(role).change((draft) => {
      for (const [tempId, count] of finds) {
        if (!isGear(tempId)) {
          draft.give(tempId, count);
          add(items, makeItem(tempId, count));
          continue;
        }
        const piece = makeItem(tempId);
        for (const [id, left] of findGear(role, draft, piece)) add(items, id === tempId ? piece : makeItem(id, left));
      }
    });
    for (const item of items) add(this.found, item);
    return items;
  }

  private victoriesOver({ row }: Monster) {
    return tallyOf(`victory over ${row.id}`, this.role, 'day');
  }
}

/** The same things make one heap. */
function add(items: Item[], item: Item): void {
  const heap = isGear(item.tempId) ? undefined : items.find(({ tempId }) => tempId === item.tempId);
  if (heap) heap.count += item.count;
  else items.push({ ...item });
}
