import { plans } from '../../../tables/feasts/feasts.ts';
import { goods } from '../../../tables/items.ts';
import { functions } from '../../../tables/unlocking.ts';
import { award } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { isQuiet } from '../offers/timed-offers.ts';
import { checkOn, isOn, NOT_DUE, oneAtFeast } from './feast-book.ts';

/** Whoever can send his character hunting by itself is no newcomer any more. */
const GROWN = functions.find(({ id }) => id === 'so_tuoguan')!.openPars[0]!;
const GEMS = 100;

for (const plan of plans) {
  const { envelope } = plan.feast;
  if (!envelope) continue;
  const bookOf = oneAtFeast(plan, () => ({ isOpened: false }));
  const isDue = (role: Role) => isOn(plan, role) && role.record.lv < GROWN && !bookOf(role).isOpened;

  moments.enters.add(`envelope ${plan.feast.name}`, (role) => {
    role.extension = { ...role.extension, isHaveBigHongBao: Number(isDue(role) && !isQuiet()) };
  });

  on(envelope.open, (player) => {
    const { role } = player;
    checkOn(plan, role);
    if (!isDue(role)) refuse(NOT_DUE);
    award(player, [[goods.boundDiamonds, GEMS]]);
    bookOf(role).isOpened = true;
    role.extension = { ...role.extension, isHaveBigHongBao: 0 };
  });
}
