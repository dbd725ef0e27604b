import { bagsOf } from '../items/bags.ts';
import type { Player } from '../server/player.ts';

/** Rewards as the tables list them: each entry is an item's id and its count. */
export type Awards = readonly (readonly (string | number)[])[];

/** Adds all rewards to the player's bags and currencies. */
export function award({ role }: Player, awards: Awards): void {
  bagsOf(role).change((draft) => {
    for (const [tempId, count] of awards) draft.earn(role, `${tempId}`, Number(count));
  });
}
