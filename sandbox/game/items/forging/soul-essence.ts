import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { constants } from '../../../tables/constants.ts';
import { goods } from '../../../tables/items.ts';
import { characterEvents } from '../../characters/events.ts';
import { bagsOf } from '../bags.ts';

/** Turns the experience that a character gains at the last level into Soul Essences. */
characterEvents.ticks.add('soul essence', (role) => {
  const spirit = role.netData.getNumber(NET_ATT.net_spiritExp);
  const count = Math.floor(spirit / constants.spiritMaxExp);
  if (!count) return;
  bagsOf(role).change((draft) => {
    draft.give(goods.soulEssence, count);
    draft.values.net_spiritExp = spirit % constants.spiritMaxExp;
  });
});
