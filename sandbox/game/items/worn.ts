/*
 * Turns worn gear into stats, and reacts when gear changes. The strength source is registered on
 * import and works out its bonuses from the bags at each call, so it keeps no state that could go
 * stale. On a change of gear, one listener refreshes the strength and another sends the
 * character's new description to its viewers.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { attributesOf, fullScoreOf } from '../../../src/items/model/piece.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { suits } from '../../tables/gear-suits.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { playedCharacters } from '../world/played-characters.ts';
import { bagsOf } from './bags.ts';
import { pieceOf } from './item.ts';

/** Stats from the worn set of gear that is in use, and from its suits. */
strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  // A stored 0 means that no set was chosen, and falls back to the first set.
  const set = owner.netData.getNumber(NET_ATT.net_usingEquipIndex) || ItemIndex.bodyEquip1;
  const vocation = owner.netData.getNumber(NET_ATT.net_job);
  const worn = bagsOf(owner).slotsOf(set).map(pieceOf);
  const gains = worn.flatMap((piece): AttributeBonus[] => {
    if (!piece) return [];
    const attributes = Object.values(attributesOf(piece)).flat();
    return [
      ...attributes.map(({ id, value }): AttributeBonus => [id, Number(value)]),
      ['zhanli', fullScoreOf(piece, vocation)],
    ];
  });
  const ofSuits = suits.flatMap(({ id, bonuses }) => {
    const count = worn.filter((piece) => piece?.row.suitID === id).length;
    // Bonuses of a suit add up: four worn pieces earn those for two pieces as well as those for
    // four.
    return bonuses.filter(({ num }) => num <= count).map(({ gain }) => gain);
  });
  return [...gains, ...ofSuits];
});

characterEvents.changesGear.add('strength', refreshStrength);
characterEvents.changesGear.add('figure', (role) => {
  const wearer = playedCharacters.get(role);
  // Players nearby see the new weapon.
  wearer?.region?.sendToViewers(wearer.visibleCharacter, MsgId.S2C_16, { players: [wearer.describe(Date.now())] });
});
