import { fightRewards } from '../../../tables/arenas.ts';
import { goods } from '../../../tables/items.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { endSuspense, keepInSuspense } from '../fights/suspense.ts';
import type { Arena } from './arena.ts';
import { type Bout, fightOut } from './bouts.ts';
import type { Contestant } from './contestant.ts';
import { type Challenge, Entry } from './entry.ts';
import { grumble } from './grumbling.ts';
import { keepBest, tellStatus } from './status.ts';

const NOT_SIGNED_UP = addReason(11900, 'Sign up first: then you can fight here until the week ends.');
const NO_TEAM = addReason(11901, 'A team has three. Sign up more of your characters first.');
const USED_UP = addReason(11902, 'You have no attempts left today.');
const GONE = addReason(11903, 'These opponents are gone. Look who is there now.');

/** Only somebody who has signed up, with all who belong to his team. */
export function entrantOf(arena: Arena, role: Role): Entry {
  const entry = arena.entryOf(role);
  if (!entry.has(role)) refuse(NOT_SIGNED_UP);
  if (entry.fighters.length < arena.size) refuse(NO_TEAM);
  return entry;
}

export function challenge(arena: Arena, role: Role, isMeant: (one: Contestant) => boolean): Bout {
  const entry = entrantOf(arena, role);
  const waiting = entry.opponents?.filter((one) => arena.ranking().includes(one));
  const opponent = waiting?.find(isMeant) ?? refuse(GONE);
  if (entry.attempts <= 0) refuse(USED_UP);
  endSuspense(role);
  const bout = meet(arena, entry, opponent);
  entry.spent++;
  if (bout.winner === 0) entry.wins++;
  entry.opponents = undefined;
  const asked = { arena, role, bout };
  entry.challenge = asked;
  keepInSuspense(role, () => settle(asked));
  return bout;
}

/** They fight, and whoever is played hears of it. */
export function meet(arena: Arena, attacker: Contestant, defender: Contestant): Bout {
  const bout = fightOut(arena, attacker, defender);
  for (const one of [attacker, defender]) if (one instanceof Entry) keepBest(arena, one);
  if (defender instanceof Entry) tellStatus(defender.fighters[0]!.role);
  return bout;
}

/** What a fight brings to whoever has asked for it. */
export function rewardsFor({ arena, bout }: Challenge) {
  const [coins, gold] = bout.winner === 0 ? fightRewards.victory : fightRewards.defeat;
  const all = [
    { tempId: arena.coin, count: coins },
    { tempId: goods.boundGold, count: gold },
  ];
  return all.filter(({ count }) => count);
}

/** He knows how it has ended: he is paid, and all else follows. */
function settle(asked: Challenge): void {
  const { role, bout } = asked;
  bagsOf(role).change((draft) => {
    for (const { tempId, count } of rewardsFor(asked)) draft.earn(role, tempId, count);
  });
  tellStatus(role);
  moments.does.tell(role, 'fought in the arena');
  if (bout.winner !== 0) return;
  moments.does.tell(role, 'won in the arena');
  grumble({ id: bout.sides[1].accountId }, role);
}
moments.isReady.add('arenas', tellStatus);
