import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { goods } from '../../../tables/items.ts';
import { functions } from '../../../tables/unlocking.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { areOffersOff } from '../offers/timed-offers.ts';
import { checkRunning, isExchangeOpen, isRunning, NOT_DUE, oneForEvent, unclaimedRewards } from './event-book.ts';

/** Players below this level are newcomers, and get a red envelope: AFK hunting isn't unlocked yet. */
const NEWCOMERS_BELOW_LEVEL = functions.find(({ id }) => id === 'so_tuoguan')!.openPars[0]!;
const DIAMOND_COUNT = 100;

for (const plan of eventPlans) {
  const { envelope } = plan.feast;
  if (!envelope) continue;
  const bookOf = oneForEvent(plan, () => ({ isOpened: false }));
  const isHis = (role: Role) => role.record.lv < NEWCOMERS_BELOW_LEVEL && !bookOf(role).isOpened;

  characterEvents.enters.add(`envelope ${plan.feast.name}`, (role) => {
    role.extension = {
      ...role.extension,
      isHaveBigHongBao: Number(isRunning(plan, role) && isHis(role) && !areOffersOff()),
    };
  });

  on(envelope.open, (player) => {
    const { role } = player;
    if (!isHis(role)) checkRunning(plan, role);
    // A player for whom the event is still locked gets no mail at the end, but can still open the envelope afterwards.
    if (!isHis(role) || !isExchangeOpen(plan, role)) refuse(NOT_DUE);
    award(player, [[goods.boundDiamonds, DIAMOND_COUNT]]);
    bookOf(role).isOpened = true;
    role.extension = { ...role.extension, isHaveBigHongBao: 0 };
  });

  unclaimedRewards.add(`envelope ${plan.feast.name}`, (which, role) => {
    if (which !== plan || !isHis(role)) return [];
    bookOf(role).isOpened = true;
    return [[goods.boundDiamonds, DIAMOND_COUNT]];
  });
}
