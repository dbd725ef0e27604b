import { bagsOf } from '../items/bags.ts';
import type { Player } from '../server/player.ts';

/** What tables promise: items, and how many of each. */
export type Awards = readonly (readonly (string | number)[])[];

/** He gets all of it, money too. */
export function award({ role }: Player, awards: Awards): void {
  bagsOf(role).change((draft) => {
    for (const [tempId, count] of awards) draft.earn(role, `${tempId}`, Number(count));
  });
}
