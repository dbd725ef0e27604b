/*
 * Opens each glory chest once for each class, and checks that it holds one piece of gear which
 * that class can wear.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { fitsVocation } from '../../../../src/items/model/wearing.ts';
import { gloryChests } from '../../../tables/dungeons/glory-chests.ts';
import '../../../tables/dungeons/rows.ts';
import type { Role } from '../../characters/role.ts';
import { InventoryDraft } from '../../items/draft.ts';
import { pieceOf } from '../../items/item.ts';
import { uses } from '../../items/uses.ts';
import './glory-chests.ts';

test.each([1, 2, 3, 4, 5, 6])('the chest of each raid has gear for class %i', (vocation) => {
  // A bare object with just the fields that opening a chest needs here, hence the cast.
  const role = { record: { vocation, lv: 60 }, extension: {} } as Role;
  for (const tempId of gloryChests.values()) {
    const draft = new InventoryDraft({ slotsOf: () => [], capacityOf: () => 99 });
    uses.get(tempId)!(role, draft, 1);
    const pieces = draft.slotsIn(ItemIndex.pteEquipBag).map((item) => pieceOf(item)!);
    // Comparing with a list of one also fails if a chest gives no gear or two pieces.
    expect(pieces.map((piece) => fitsVocation(piece, vocation))).toEqual([true]);
  }
});
