import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { LORD } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { giveFound, giveFoundGear } from '../../items/dissolving.ts';
import type { InventoryDraft } from '../../items/draft.ts';
import { type Item, isGear, makeFoundItem, makeItem } from '../../items/item.ts';
import { randomPieceFor, rollGearDrop } from '../../items/loot.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { markOf } from '../loot/pieces.ts';

const { RARE, EPIC } = GearQuality;
/** Chance that the last boss drops a piece of better quality. */
const BETTER_GEAR_CHANCE = 0.25;

const isLord = ({ row }: Monster): boolean => row.mainType === LORD;

/** Tally of the character's victories over a boss today. */
export const victoriesOver = (role: Role, bossId: string) => tallyOf(`victory over ${bossId}`, role, 'day');

/** Returns a random piece of gear that a boss in this dungeon drops. */
export function gearOfBoss(role: Role, { lv, isHeroic }: Dungeon, isLast: boolean): string {
  const quality = (isHeroic ? EPIC : RARE) + Number(isLast && Math.random() < BETTER_GEAR_CHANCE);
  return randomPieceFor(role, { set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality });
}

export type Find = readonly [tempId: string, count: number];

/** Personal loot of a player in a dungeon. */
export class Purse {
  /** Items that the player has found outside of chests, for the list at the end. */
  readonly found: Item[] = [];
  private finds: Find[] = [];
  /** Loot from bosses that still lies in chests. */
  private readonly lootInChests = new Map<Monster, Find[]>();

  constructor(
    private readonly role: Role,
    private readonly place: Dungeon,
  ) {}

  /**
   * Whether the monster has loot for the player. Bosses of normal dungeons have loot once a day, and called monsters
   * never.
   */
  hasLootFrom(monster: Monster): boolean {
    return (
      monster.might > 0 && (this.place.isHeroic || !isLord(monster) || !victoriesOver(this.role, monster.row.id).count)
    );
  }

  countVictory(boss: Monster): void {
    victoriesOver(this.role, boss.row.id).count++;
  }

  gearFrom(monster: Monster, isLast: boolean): string | undefined {
    const { place, role } = this;
    if (!isLord(monster)) return rollGearDrop({ lv: place.lv, isLord: false }, role);
    // In heroic dungeons the bosses' gear is shared by the team, so it isn't personal loot.
    return place.isHeroic ? undefined : gearOfBoss(role, place, isLast);
  }

  addFind(monster: Monster, ...find: Find): void {
    if (isLord(monster)) this.lootInChests.set(monster, [...(this.lootInChests.get(monster) ?? []), find]);
    else this.finds.push(find);
  }

  /** Puts the items that the player has found on the way into the player's bags. */
  storeFinds(): void {
    const { role, place, finds } = this;
    if (!finds.length) return;
    this.finds = [];
    bagsOf(role).change((draft) => {
      for (const item of storeLoot(role, draft, finds, markOf(place))) addItem(this.found, item);
    });
  }

  /** Adds rewards for the player's performance, which come first in the list at the end. */
  addRewards(things: readonly Find[]): void {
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

  hasChestFrom(boss: Monster): boolean {
    return this.lootInChests.has(boss);
  }

  /** Puts the loot of these bosses into the player's bags; by default the loot of all bosses. */
  takeLoot(bosses: readonly Monster[] = [...this.lootInChests.keys()]): Item[] {
    const { role, place, lootInChests: left } = this;
    const finds = bosses.flatMap((boss) => left.get(boss) ?? []);
    for (const boss of bosses) left.delete(boss);
    const items: Item[] = [];
    if (finds.length)
      bagsOf(role).change((draft) => {
        items.push(...storeLoot(role, draft, finds, markOf(place)));
      });
    return items;
  }
}

/**
 * Adds loot to the bags and returns what the player gets: auto-dissolving may take gear apart. `mark` is added to all
 * gear.
 */
export function storeLoot(role: Role, draft: InventoryDraft, finds: readonly Find[], mark: Partial<Item> = {}): Item[] {
  const items: Item[] = [];
  for (const [tempId, count] of finds) {
    const piece = makeFoundItem(tempId, count, isGear(tempId) ? mark : {});
    const amounts = isGear(tempId) ? giveFoundGear(role, draft, piece) : giveFound(role, draft, tempId, count);
    for (const [id, amount] of amounts) addItem(items, id === tempId ? piece : makeItem(id, amount));
  }
  return items;
}

/** Adds an item to a list. Items of the same kind are counted together. */
function addItem(items: Item[], item: Item): void {
  const heap = isGear(item.tempId) ? undefined : items.find(({ tempId }) => tempId === item.tempId);
  if (heap) heap.count += item.count;
  else items.push({ ...item });
}
