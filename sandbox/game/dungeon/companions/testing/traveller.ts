/*
 * Builds a character by replaying each level below the wanted one: quest rewards, hunting drops
 * and boss gear are offered one at a time, and each piece is either worn or thrown away. The
 * attributes of a level are set before its gear is offered, because `wearBest` judges pieces by
 * the level in the role's record.
 */
import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { factionOf } from '../../../../../src/core/record/identity.ts';
import { betterSlot, canHoldWithWornWeapons } from '../../../../../src/items/model/wearing.ts';
import { allDungeons } from '../../../../tables/dungeons/all-dungeons.ts';
import { quests } from '../../../../tables/quests.ts';
import { attributes } from '../../../characters/attributes.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { fullStrengthAt, restoreHealth } from '../../../characters/strength.ts';
import { classStrengthAt, killRewardOf } from '../../../combat/rules.ts';
import { bagsOf } from '../../../items/bags.ts';
import { isGear, pieceOf } from '../../../items/item.ts';
import { rollGearDrop } from '../../../items/loot.ts';
import { wear } from '../../../items/wearing.ts';
import '../../../items/worn.ts';
import { gearOfBoss } from '../../runs/purse.ts';

const { bodyEquip1, pteEquipBag } = ItemIndex;
/** Share of a level's experience that comes from hunting. Quests bring the rest. */
const HUNTING_SHARE = 0.5;

/** Creates a character who has reached this level as players do, and wears the best gear from the way up. */
export function makeTraveller(vocation: number, lv: number, race = 1): Role {
  const role = newRole({ serverId: 's1', name: 'Traveller', race, vocation, lv: 1 });
  const give = (tempId?: string) => {
    if (!tempId) return;
    bagsOf(role).give(tempId);
    wearBest(role);
  };
  // Stops below `lv`: a traveller of level 30 is offered gear from levels 1 to 29 only.
  for (let level = 1; level < lv; level++) {
    role.setAttributes(attributes(fullStrengthAt(role, level)));
    for (const quest of quests) {
      if (quest.lv !== level || quest.id[2] !== `${factionOf(race)}`) continue;
      for (const pars of quest.finishResultPars) {
        // A reward may list one piece per class, divided by `#`. From `a#b#c` vocation 2 takes
        // `b`; from a plain `a` it falls back on the first entry.
        const offered = `${pars[0]}`.split('#');
        const tempId = offered[vocation - 1] ?? offered[0]!;
        if (isGear(tempId)) give(tempId);
      }
    }
    // If a level takes 1000 experience and a kill brings 30, this gives 500 / 30 = 16.7, and the
    // loop below makes 17 kills of it.
    const kills = (HUNTING_SHARE * classStrengthAt(0, level).maxExp) / killRewardOf(level, 1, level).exp;
    for (let i = 0; i < kills; i++) give(rollGearDrop({ lv: level, isLord: false }, role));
    for (const place of allDungeons.values()) {
      if (place.isHeroic || place.raid || place.feastCoins || place.lv !== level) continue;
      const bosses = place.rooms.filter(({ boss }) => boss);
      // Only the last boss room passes `true`: three bosses give false, false, true.
      for (const [i] of bosses.entries()) give(gearOfBoss(role, place, i === bosses.length - 1));
    }
  }
  role.setAttributes(attributes(fullStrengthAt(role, lv)));
  wearBest(role);
  restoreHealth(role);
  return role;
}

function wearBest(role: Role): void {
  const { vocation, lv: level } = role.record;
  bagsOf(role).change((draft) => {
    for (const item of draft.slotsIn(pteEquipBag)) {
      const piece = pieceOf(item);
      if (!item || !piece) continue;
      // Read again for each piece, since one put on earlier in this pass changes what the next has
      // to beat.
      const worn = draft.slotsIn(bodyEquip1).map(pieceOf);
      const better = betterSlot(piece, { vocation, level, ease: 0, worn });
      const isGood =
        piece.row.pType === bodyEquip1 && better?.isHighEnough && canHoldWithWornWeapons(piece, better.place, worn);
      // A piece that fails a test is removed, not kept for a later level.
      if (better && isGood) wear(draft, role, item, better.place);
      else draft.remove(item);
    }
  });
}
