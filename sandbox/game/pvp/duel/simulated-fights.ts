import { pickRandom, randomBelow } from '../../items/random.ts';
import { chatAboutFight } from './chat.ts';
import type { DuelGuild, Entrant } from './duel-guild.ts';
import {
  type Challenge,
  type DuelFight,
  decideRound,
  fightRound,
  finishFight,
  Round,
  runRounds,
  starsByStrength,
} from './rounds.ts';
import { Stage, season } from './stages.ts';
import { hasTeam, TEAMS, teamPowersOf } from './teams.ts';
import { markChanged } from './updates.ts';

/**
 * Number of defeats after which simulated players don't attack an opponent any more, so that a real player can win the
 * last fight against this opponent.
 */
const SPARED_AFTER = 2;
/** Number of members among whom the opponent is picked. The attacker can just beat each of them. */
const CANDIDATE_COUNT = 5;

const strengthOf = ({ id }: Entrant): number => teamPowersOf(id).reduce((sum, one) => sum + one, 0);

/** Returns a challenge by a member of either guild against an opponent whom the member can just beat. */
function findChallenge(one: DuelGuild, other: DuelGuild): Challenge | undefined {
  const [own, foe] = randomBelow(2) ? [one, other] : [other, one];
  const ready = [...own.entrants.values()].filter(
    ({ isSimulated: isPerson, spent, maxChallenges: most }) => isPerson && spent < most,
  );
  const targets = [...foe.entrants.values()].filter(({ id, lost }) => lost < SPARED_AFTER && hasTeam(id));
  if (!ready.length || !targets.length) return undefined;
  const attacker = pickRandom(ready);
  const strength = strengthOf(attacker);
  const distance = (entrant: Entrant) => Math.abs(strengthOf(entrant) - strength);
  const defender = pickRandom(targets.toSorted((a, b) => distance(a) - distance(b)).slice(0, CANDIDATE_COUNT));
  const steps = [...starsByStrength.keys()];
  const percent = steps.findLast((step) => (step / 100) * strengthOf(defender) <= strength) ?? steps[0]!;
  return { attacker, defender, percent };
}

/** Fights in progress with the rounds so far. One round is fought at a time, so that the server doesn't lag. */
const fightsInProgress = new Map<Challenge, Round[]>();

export function fightNextRound(): void {
  for (const [asked, rounds] of fightsInProgress) {
    const { attacker, defender } = asked;
    const isOn = attacker.band.foe === defender.band && season.stage === Stage.BATTLE && !defender.isOut;
    if (isOn) {
      // The log is left out, as players can't watch these fights later.
      const { outcome, teams } = fightRound(asked, rounds.length);
      rounds.push(new Round(outcome, teams));
    }
    if (isOn && rounds.length < TEAMS) return;
    fightsInProgress.delete(asked);
    if (isOn) chatAboutFight(finishAndMark(asked, rounds));
    return;
  }
}

function finishAndMark(asked: Challenge, rounds: readonly Round[], time?: number): DuelFight {
  markChanged(asked.attacker.band, asked.defender.band);
  return finishFight(asked, rounds, time);
}

/** Lets a simulated player attack. `isSeen`: the fight is simulated in full, as real players are online. */
export function startSimulatedFight(one: DuelGuild, other: DuelGuild, isSeen: boolean, time: number): void {
  const asked = findChallenge(one, other);
  if (!asked) return;
  if (isSeen) fightsInProgress.set(asked, []);
  else
    finishAndMark(
      asked,
      runRounds((team) => decideRound(asked, team)),
      time,
    );
}
