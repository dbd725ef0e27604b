/*
 * Runs a character's challenge against a member of the opposing guild. The request passes through
 * a chain of refusals, then the rounds are fought at once, and the fight is kept as the
 * character's last one. Rewards and guild chat wait until the result may be known. Other modules
 * use the helpers here to find the current battle, the possible opponents and the last fight.
 */
import { fightRewards } from '../../../tables/guild-duel.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { hideResult, revealResult } from '../fights/hidden-results.ts';
import { chatAboutFight } from './chat.ts';
import type { DuelGuild, Entrant } from './duel-guild.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { type DuelFight, fightRound, finishFight, Outcome, runRounds, starsByStrength } from './rounds.ts';
import { Stage, season } from './stages.ts';
import { hasTeam } from './teams.ts';
import { markChanged } from './updates.ts';

const NO_BATTLE = addReason(12020, 'There is no battle now. Battles are on Tuesdays and Fridays.');
const NO_FOE = addReason(12021, 'Your guild has nobody to fight this time.');
const NOT_SIGNED_UP = addReason(12022, 'You have not signed up for this battle.');
const NO_TEAM = addReason(12023, 'Your teams are empty. Choose your formation first.');
const USED_UP = addReason(12024, 'You have no challenge left in this battle.');
const UNKNOWN = addReason(12025, 'That opponent is not in this battle.');
const BEATEN = addReason(12026, 'That opponent has been beaten three times already and is out.');
const NOT_YET = addReason(12027, 'You have not fought in this battle yet.');
const NO_STRENGTH = addReason(12028, 'Choose the enemy power first.');

/** Returns the character's guild and its opponent, or throws a refusal if there is no battle. */
export function requireBattle(role: Role): { band: DuelGuild; foe: DuelGuild } {
  const band = ownDuelGuild(role);
  // Checked before the opponent, so that outside a battle the player is told about the stage and
  // not about a missing foe.
  if (season.stage !== Stage.BATTLE) refuse(NO_BATTLE);
  return { band, foe: band.foe ?? refuse(NO_FOE) };
}

/** Returns the members who can be challenged: those who have a team. */
export const challengeableIn = ({ entrants }: DuelGuild): Entrant[] =>
  [...entrants.values()].filter(({ id }) => hasTeam(id));

const lastFightOf = oneForEach((_role: Role) => ({ fought: undefined as DuelFight | undefined }));

/** Returns the character's last fight in this battle, or throws a refusal if there is none. */
export function requireLastFight(role: Role): DuelFight {
  const { fought } = lastFightOf(role);
  // The stored fight isn't cleared when a battle ends. It counts only while the guild's current
  // list of clashes contains it.
  return fought && ownDuelGuild(role).clashes.includes(fought) ? fought : refuse(NOT_YET);
}

/**
 * A draw pays the same as a defeat, since only a won fight gets the victory rewards.
 */
export const rewardsFor = ({ outcome }: DuelFight) =>
  fightRewards[outcome === Outcome.WON ? 'victory' : 'defeat'].map(([tempId, count]) => ({ tempId, count }));

export function challenge(role: Role, id: string, percent: number): DuelFight {
  const { band, foe } = requireBattle(role);
  const entrant = band.entrants.get(role.id) ?? refuse(NOT_SIGNED_UP);
  if (!starsByStrength.has(percent)) refuse(NO_STRENGTH);
  if (!hasTeam(role.id)) refuse(NO_TEAM);
  if (entrant.spent >= entrant.maxChallenges) refuse(USED_UP);
  // Somebody without a team is refused here just like an unknown id.
  const opponent = challengeableIn(foe).find((one) => one.id === id) ?? refuse(UNKNOWN);
  if (opponent.isOut) refuse(BEATEN);
  // Reveals the previous fight's result before a new one is hidden. All refusals come earlier, so
  // a refused challenge reveals nothing.
  revealResult(role);
  const asked = { attacker: entrant, defender: opponent, percent };
  const fought = finishFight(
    asked,
    runRounds((team) => fightRound(asked, team)),
  );
  lastFightOf(role).fought = fought;
  // Items in the bag or chat in the guild would give away the result, so both are left to this
  // callback.
  hideResult(role, () => {
    bagsOf(role).change((draft) => {
      for (const { tempId, count } of rewardsFor(fought)) draft.earn(role, tempId, count);
    });
    markChanged(band);
    chatAboutFight(fought);
  });
  // Both guilds are marked right away, and the challenger's once more in the callback.
  markChanged(band, foe);
  return fought;
}
