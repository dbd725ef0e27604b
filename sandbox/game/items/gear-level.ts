import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { fullLevelOf } from '../../../src/items/model/piece.ts';
import { isTwoHanded } from '../../../src/items/model/wearing.ts';
import { attributes } from '../characters/attributes.ts';
import { moments } from '../characters/moments.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from './bags.ts';
import { pieceOf } from './goods.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
/** Pieces that somebody can wear. */
const PIECES = 16;

/** Of all that he wears in a set. What fills both hands counts for both. */
export function gearLevelOf(role: Role, set: number = bodyEquip1): number {
  const worn = bagsOf(role)
    .slotsOf(set)
    .flatMap((item) => pieceOf(item) ?? []);
  const sum = worn.reduce((all, piece) => all + fullLevelOf(piece) * (isTwoHanded(piece) ? 2 : 1), 0);
  return Math.round(sum / PIECES);
}

/** The highest that he has ever had opens raids, whatever he wears by now. */
function noteLevel(role: Role): void {
  const best = Math.max(...[bodyEquip1, bodyEquip2].map((set) => gearLevelOf(role, set)));
  if (best > role.netData.getNumber(NET_ATT.net_historyEquipLv)) role.become(attributes({ net_historyEquipLv: best }));
}
moments.dresses.add('gear level', noteLevel);
moments.enters.add('gear level', noteLevel);
