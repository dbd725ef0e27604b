import { plans } from '../../../tables/feasts/feasts.ts';
import { goods } from '../../../tables/items.ts';
import { functions } from '../../../tables/unlocking.ts';
import { award } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { isQuiet } from '../offers/timed-offers.ts';
import { checkOn, dues, isOn, isStallOpen, NOT_DUE, oneAtFeast } from './feast-book.ts';

/** Whoever can send his character hunting by itself is no newcomer any more. */
const GROWN = functions.find(({ id }) => id === 'so_tuoguan')!.openPars[0]!;
const GEMS = 100;

for (const plan of plans) {
  const { envelope } = plan.feast;
  if (!envelope) continue;
  const bookOf = oneAtFeast(plan, () => ({ isOpened: false }));
  const isHis = (role: Role) => role.record.lv < GROWN && !bookOf(role).isOpened;

  moments.enters.add(`envelope ${plan.feast.name}`, (role) => {
    role.extension = { ...role.extension, isHaveBigHongBao: Number(isOn(plan, role) && isHis(role) && !isQuiet()) };
  });

  on(envelope.open, (player) => {
    const { role } = player;
    if (!isHis(role)) checkOn(plan, role);
    // For whom the feast is still locked no letter comes at its end: he can open it afterwards, too.
    if (!isHis(role) || !isStallOpen(plan, role)) refuse(NOT_DUE);
    award(player, [[goods.boundDiamonds, GEMS]]);
    bookOf(role).isOpened = true;
    role.extension = { ...role.extension, isHaveBigHongBao: 0 };
  });

  dues.add(`envelope ${plan.feast.name}`, (which, role) => {
    if (which !== plan || !isHis(role)) return [];
    bookOf(role).isOpened = true;
    return [[goods.boundDiamonds, GEMS]];
  });
}
