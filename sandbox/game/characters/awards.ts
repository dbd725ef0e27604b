import { MsgId } from '../../../src/net/message-proto.ts';
import type { Player } from '../server/player.ts';
import { giveItem } from './bag.ts';

/** What tables promise: items, and how many of each. */
export type Awards = readonly (readonly (string | number)[])[];

/** He gets all of it. The items of money have the numbers of its attributes. */
export function award(player: Player, awards: Awards): void {
  const { role } = player;
  for (const [tempId = '', count] of awards) {
    const key = Number(tempId);
    if (key)
      player.push(MsgId.S2C_11, {
        attrs: [{ key: `${key}`, value: `${role.netData.getNumber(key) + Number(count)}` }],
      });
    else giveItem(role, `${tempId}`, Number(count));
  }
}
