import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { LORD } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { find, findGear } from '../../items/dissolving.ts';
import type { Draft } from '../../items/draft.ts';
import { type Item, isGear, makeFind, makeItem } from '../../items/goods.ts';
import { anyPiece, gearFrom } from '../../items/loot.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { markOf } from '../loot/pieces.ts';

const { RARE, EPIC } = GearQuality;
/** How often the last boss leaves something better. */
const LUCK = 0.25;

const isLord = ({ row }: Monster): boolean => row.mainType === LORD;

/** How often he has beaten a boss today. */
export const victoriesOver = (role: Role, bossId: string) => tallyOf(`victory over ${bossId}`, role, 'day');

/** The piece that a boss there always leaves. */
export function gearOfBoss(role: Role, { lv, isHeroic }: Place, isLast: boolean): string {
  const quality = (isHeroic ? EPIC : RARE) + Number(isLast && Math.random() < LUCK);
  return anyPiece(role, { set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality });
}

export type Find = readonly [tempId: string, count: number];

/** What somebody finds in a dungeon. */
export class Purse {
  /** What needed no chest, for the end. */
  readonly found: Item[] = [];
  private finds: Find[] = [];
  /** What bosses have left him lies in their chests. */
  private readonly left = new Map<Monster, Find[]>();

  constructor(
    private readonly role: Role,
    private readonly place: Place,
  ) {}

  /** Bosses of normal places have something once a day, and those whom they call never. */
  isOpenFor(monster: Monster): boolean {
    return (
      monster.might > 0 && (this.place.isHeroic || !isLord(monster) || !victoriesOver(this.role, monster.row.id).count)
    );
  }

  closeFor(boss: Monster): void {
    victoriesOver(this.role, boss.row.id).count++;
  }

  gearFrom(monster: Monster, isLast: boolean): string | undefined {
    const { place, role } = this;
    if (!isLord(monster)) return gearFrom({ lv: place.lv, isLord: false }, role);
    // In a heroic place it is shared.
    return place.isHeroic ? undefined : gearOfBoss(role, place, isLast);
  }

  take(monster: Monster, ...find: Find): void {
    if (isLord(monster)) this.left.set(monster, [...(this.left.get(monster) ?? []), find]);
    else this.finds.push(find);
  }

  /** Puts what he has found on the way into his bags. */
  empty(): void {
    const { role, place, finds } = this;
    if (!finds.length) return;
    this.finds = [];
    bagsOf(role).change((draft) => {
      for (const item of findAll(role, draft, finds, markOf(place))) add(this.found, item);
    });
  }

  /** What he gets for how he has fought is told first. */
  reward(things: readonly Find[]): void {
    const { role, found } = this;
    bagsOf(role).change((draft) => {
      for (const [tempId, count] of things) draft.earn(role, tempId, count);
    });
    for (const [tempId, count] of things.toReversed()) {
      const heap = isGear(tempId) ? undefined : found.find((item) => item.tempId === tempId);
      if (heap) heap.count += count;
      else found.unshift(makeItem(tempId, count));
    }
  }

  holds(boss: Monster): boolean {
    return this.left.has(boss);
  }

  /** Puts what these bosses have left him into his bags: all of them, unless some are named. */
  open(bosses: readonly Monster[] = [...this.left.keys()]): Item[] {
    const { role, place, left } = this;
    const finds = bosses.flatMap((boss) => left.get(boss) ?? []);
    for (const boss of bosses) left.delete(boss);
    const items: Item[] = [];
    if (finds.length)
      bagsOf(role).change((draft) => {
        items.push(...findAll(role, draft, finds, markOf(place)));
      });
    return items;
  }
}

/** What he has then: some gear he may take apart at once. All of it bears the mark. */
export function findAll(role: Role, draft: Draft, finds: readonly Find[], mark: Partial<Item> = {}): Item[] {
  const items: Item[] = [];
  for (const [tempId, count] of finds) {
    const piece = makeFind(tempId, count, isGear(tempId) ? mark : {});
    const amounts = isGear(tempId) ? findGear(role, draft, piece) : find(role, draft, tempId, count);
    for (const [id, amount] of amounts) add(items, id === tempId ? piece : makeItem(id, amount));
  }
  return items;
}

/** The same things make one heap. */
function add(items: Item[], item: Item): void {
  const heap = isGear(item.tempId) ? undefined : items.find(({ tempId }) => tempId === item.tempId);
  if (heap) heap.count += item.count;
  else items.push({ ...item });
}
