/*
 * Registers two GM commands that change a character's bags through an inventory draft: one hands
 * out forging goods, the other overwrites a single field of a worn piece. giveForgingMaterials
 * works on a draft that the caller has already opened, so it can also be one step of a larger
 * change.
 */
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { temperStones } from '../../../tables/forging-materials.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { bagsOf } from '../bags.ts';
import type { InventoryDraft } from '../draft.ts';
import { type Item, MAX_STACK } from '../item.ts';

const { refineStone, luckyCoin, soulEssence, breakthroughStone, abyssShard, enhancementStone } = goods;
const materials = [refineStone, luckyCoin, soulEssence, breakthroughStone, abyssShard, enhancementStone];
const GOLD_AMOUNT = 10_000_000;

/** Gives the character plenty of all materials and money that forging costs. */
export function giveForgingMaterials(draft: InventoryDraft, role: Role): void {
  for (const tempId of [...materials, ...Object.values(temperStones)]) draft.give(tempId, MAX_STACK);
  for (const money of [goods.gold, goods.boundGold]) draft.earn(role, money, GOLD_AMOUNT);
}

addWorldCommand('materials', 'Materials', 'For all that smiths can do, and money', ({ role }) =>
  bagsOf(role).change((draft) => giveForgingMaterials(draft, role)),
);

const WORN_SLOTS = 16;
/** Fields that the GM command can't change: they identify the piece and say where it lies. */
const fixedFields = ['tempId', 'uuid', 'currIndexX', 'currIndexY'];

/**
 * Text that isn't valid JSON stays a string: 5 becomes a number, while abc needs no quotes.
 */
function parseValue(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

const desc = 'A worn place from 0 to 15, or from 16 to 31 in the adventure set; a field such as lucky; its value';
addWorldCommand('piece', 'Worn piece', desc, ({ role }, [slot = '', field = '', ...rest]) => {
  // Place 18 isn't below 16, so it belongs to the second set, and 18 % 16 gives place 2 there.
  const set = Number(slot) < WORN_SLOTS ? ItemIndex.bodyEquip1 : ItemIndex.bodyEquip2;
  // Arguments are joined with commas, so the parts "[1" and "2]" become the list [1,2] before
  // parsing.
  const value = parseValue(rest.join());
  bagsOf(role).change((draft) => {
    const item = draft.itemAt(set, Number(slot) % WORN_SLOTS);
    // An unknown field has the type undefined, which no parsed value has, so this comparison also
    // keeps new fields from being added.
    const isFitting = item && !fixedFields.includes(field) && typeof value === typeof item[field as keyof Item];
    if (isFitting) draft.change(item, { [field]: value });
  });
});
