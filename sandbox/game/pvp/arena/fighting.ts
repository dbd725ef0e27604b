import { fightRewards } from '../../../tables/arenas.ts';
import { goods } from '../../../tables/items.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { hideResult, revealResult } from '../fights/hidden-results.ts';
import type { Arena } from './arena.ts';
import type { Contestant } from './contestant.ts';
import { ArenaEntry, type Challenge } from './entry.ts';
import { type ArenaFight, fightNow } from './fight-log.ts';
import { maybeComplain } from './maybe-complain.ts';
import { recordBestPoints, sendStatus } from './status.ts';

const NOT_SIGNED_UP = addReason(11900, 'Sign up first: then you can fight here until the week ends.');
const NO_TEAM = addReason(11901, 'A team has three. Sign up more of your characters first.');
const USED_UP = addReason(11902, 'You have no attempts left today.');
const GONE = addReason(11903, 'These opponents are gone. Look who is there now.');

/**
 * Returns the entry of the character's account. Throws a refusal if the character hasn't signed up, or if the team
 * isn't complete.
 */
export function requireEntry(arena: Arena, role: Role): ArenaEntry {
  const entry = arena.entryOf(role);
  if (!entry.has(role)) refuse(NOT_SIGNED_UP);
  if (entry.fighters.length < arena.size) refuse(NO_TEAM);
  return entry;
}

export function challenge(arena: Arena, role: Role, isMeant: (one: Contestant) => boolean): ArenaFight {
  const entry = requireEntry(arena, role);
  const waiting = entry.opponents?.filter((one) => arena.ranking().includes(one));
  const opponent = waiting?.find(isMeant) ?? refuse(GONE);
  if (entry.attempts <= 0) refuse(USED_UP);
  revealResult(role);
  const bout = runFight(arena, entry, opponent);
  entry.spent++;
  if (bout.winner === 0) entry.wins++;
  entry.opponents = undefined;
  const asked = { arena, role, bout };
  entry.challenge = asked;
  hideResult(role, () => giveRewards(asked));
  return bout;
}

/** Runs a fight between two contestants, and notifies the defender if a real player owns the defending characters. */
export function runFight(arena: Arena, attacker: Contestant, defender: Contestant): ArenaFight {
  const bout = fightNow(arena, attacker, defender);
  for (const one of [attacker, defender]) if (one instanceof ArenaEntry) recordBestPoints(arena, one);
  if (defender instanceof ArenaEntry) sendStatus(defender.fighters[0]!.role);
  return bout;
}

/** Returns the rewards for the player who has started a fight. */
export function rewardsFor({ arena, bout }: Challenge) {
  const [coins, gold] = bout.winner === 0 ? fightRewards.victory : fightRewards.defeat;
  const all = [
    { tempId: arena.coin, count: coins },
    { tempId: goods.boundGold, count: gold },
  ];
  return all.filter(({ count }) => count);
}

/** Gives the rewards for a fight and notifies other modules. Called when the player has seen the result. */
function giveRewards(asked: Challenge): void {
  const { role, bout } = asked;
  bagsOf(role).change((draft) => {
    for (const { tempId, count } of rewardsFor(asked)) draft.earn(role, tempId, count);
  });
  sendStatus(role);
  characterEvents.performsAction.tell(role, 'fought in the arena');
  if (bout.winner !== 0) return;
  characterEvents.performsAction.tell(role, 'won in the arena');
  maybeComplain({ id: bout.sides[1].accountId }, role);
}
characterEvents.becomesReady.add('arenas', sendStatus);
