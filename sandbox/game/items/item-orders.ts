/*
 * Adds commands that give an item, a piece or full set of gear, or a number of random pieces. Each
 * changes the bags of the character who gets the command.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { levels } from '../../tables/gear.ts';
import { addDeed } from '../world/tryouts.ts';
import { bagsOf } from './bags.ts';
import { rowOf } from './goods.ts';
import { gearFrom } from './loot.ts';
import { dress, outfit } from './outfits.ts';

const { pteEquipBag } = ItemIndex;

addDeed('give', 'Give', 'An item and how many, such as I0010001,20', ({ role }, [tempId = '', count = 1]) => {
  if (rowOf(tempId)) bagsOf(role).change((draft) => draft.give(tempId, Number(count) || 1));
});

const desc = 'Level; quality from 0 to 5; a place from 0 to 15, or "all": worn at once';
addDeed('gear', 'Gear', desc, ({ role }, [level = 1, quality = 2, place = 'all']) => {
  // Takes the last listed level that isn't above the wanted one. A level below them all, or text
  // that isn't a number, falls back to the first.
  const lv = levels.findLast((one) => one <= Number(level)) ?? levels[0];
  if (place === 'all') {
    dress(role, lv, Number(quality));
    return;
  }
  const tempId = outfit(role.record.vocation, lv, Number(quality))[Number(place)];
  if (tempId) bagsOf(role).give(tempId);
});

addDeed('bag', 'Bag', 'So many pieces by chance', ({ role }, [count = 40]) => {
  const { lv } = role.record;
  bagsOf(role).change((draft) => {
    // Limited to the free slots before the loop, which has no check of its own for a full bag.
    const wanted = Math.min(
      Number(count),
      bagsOf(role).roomIn(pteEquipBag) - draft.in(pteEquipBag).filter(Boolean).length,
    );
    for (let i = 0; i < wanted; ) {
      const tempId = gearFrom({ lv: 1 + Math.floor(Math.random() * lv), isLord: i % 5 === 0 }, role);
      if (tempId) draft.give(tempId);
      // Only a real drop counts, so the loop repeats until it has the wanted number of pieces.
      if (tempId) i++;
    }
  });
});
