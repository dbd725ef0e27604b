/*
 * Adds commands that give items, dress a character, set which finds are dissolved and fill the
 * bag. Arguments arrive as text or as the defaults, so each command converts them itself, and ids
 * that name nothing are ignored without a message.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { ANY_LEVEL, QUALITIES } from '../../../src/items/dissolving/filter.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { GearQuality, gearLevelAt } from '../../tables/gear.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { bagsOf } from './bags.ts';
import { gearSetIds, wearFullSet } from './gear-sets.ts';
import { MAX_STACK, rowOf } from './item.ts';
import { rollGearDrop } from './loot.ts';
import { randomBelow } from './random.ts';

const { pteEquipBag } = ItemIndex;

/** Reads a whole number and limits it to this range. Anything else becomes `least`. */
const parseWithin = (least: number, most: number, text: string | number): number =>
  Math.min(Math.max(Math.floor(Number(text)) || least, least), most);

addWorldCommand('give', 'Give', 'An item and how many, such as I0010001,20', ({ role }, [tempId = '', count = 1]) => {
  if (rowOf(tempId)) bagsOf(role).change((draft) => draft.earn(role, tempId, parseWithin(1, MAX_STACK, count)));
});

const desc = 'Level; quality from 0 to 5; a place from 0 to 15, or "all": worn at once';
addWorldCommand('gear', 'Gear', desc, ({ role }, [level = 1, wanted = 2, place = 'all']) => {
  const lv = gearLevelAt(Number(level));
  const quality = parseWithin(GearQuality.NORMAL, GearQuality.MYTHIC, wanted);
  if (place === 'all') {
    wearFullSet(role, lv, quality);
    return;
  }
  // The place is an index into the set. An empty id, or a place outside the set, gives nothing.
  const tempId = gearSetIds(role.vocation, lv, quality)[Number(place)];
  if (tempId) bagsOf(role).give(tempId);
});

addWorldCommand('dissolve', 'Dissolve finds', 'Up to a quality from 1 to 4; 0: none', ({ role }, [best = 0]) => {
  // With `best` 2, qualities 1 and 2 are switched on and higher ones off. Text that isn't a number
  // switches on none.
  const qualityInfo = QUALITIES.map((it2) => ({ it1: it2 <= Number(best) ? 1 : 0, it2, it3: ANY_LEVEL }));
  const decomposeSet = { qualityInfo, isHigtScore: 1, isBind: 0, isUnlockedHuanhuaEquip: 1 };
  role.extension = { ...role.extension, decomposeSet };
  role.player?.push(MsgId.S2C_65, decomposeSet);
});

addWorldCommand('bag', 'Bag', 'So many pieces by chance', ({ role }, [count = 40]) => {
  const { lv } = role.record;
  const most = parseWithin(0, MAX_STACK, count);
  bagsOf(role).change((draft) => {
    // `i` counts pieces, not attempts, because most rolls for common monsters drop nothing. Each
    // fifth piece comes from a lord, so 40 pieces include 8 of those. A full bag ends the loop
    // early.
    for (let i = 0; i < most && draft.firstFreeSlot(pteEquipBag) >= 0; ) {
      const tempId = rollGearDrop({ lv: 1 + randomBelow(lv), isLord: i % 5 === 0 }, role);
      if (!tempId) continue;
      draft.give(tempId);
      i++;
    }
  });
});
