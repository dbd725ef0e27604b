import { below, pick } from '../../items/luck.ts';
import type { Band, Entrant } from './band.ts';
import { allRounds, type Challenge, type Clash, conclude, fightRound, Round, reckonRound, worths } from './clashes.ts';
import { changed } from './news.ts';
import { Stage, season } from './stages.ts';
import { talkOfFight } from './talk.ts';
import { hasTeam, strengthsOf, TEAMS } from './teams.ts';

/** They leave it to players to beat somebody for the last time. */
const MERCY = 2;
/** One of so many opponents whom he could beat. */
const CHOICE = 5;

const strengthOf = ({ id }: Entrant): number => strengthsOf(id).reduce((sum, one) => sum + one, 0);

/** Somebody of either guild, and somebody of the other one whom he could just beat. */
function findChallenge(one: Band, other: Band): Challenge | undefined {
  const [own, foe] = below(2) ? [one, other] : [other, one];
  const ready = [...own.entrants.values()].filter(({ isPerson, spent, most }) => isPerson && spent < most);
  const targets = [...foe.entrants.values()].filter(({ id, lost }) => lost < MERCY && hasTeam(id));
  if (!ready.length || !targets.length) return undefined;
  const attacker = pick(ready);
  const strength = strengthOf(attacker);
  const distance = (entrant: Entrant) => Math.abs(strengthOf(entrant) - strength);
  const defender = pick(targets.toSorted((a, b) => distance(a) - distance(b)).slice(0, CHOICE));
  const steps = [...worths.keys()];
  const percent = steps.findLast((step) => (step / 100) * strengthOf(defender) <= strength) ?? steps[0]!;
  return { attacker, defender, percent };
}

/** Real fights that go on. They are reckoned round by round, or all who play would feel it. */
const fights = new Map<Challenge, Round[]>();

export function fightOn(): void {
  for (const [asked, rounds] of fights) {
    const { attacker, defender } = asked;
    const isOn = attacker.band.foe === defender.band && season.stage === Stage.BATTLE && !defender.isOut;
    if (isOn) {
      // Nobody looks on at them later.
      const { outcome, teams } = fightRound(asked, rounds.length);
      rounds.push(new Round(outcome, teams));
    }
    if (isOn && rounds.length < TEAMS) return;
    fights.delete(asked);
    if (isOn) talkOfFight(count(asked, rounds));
    return;
  }
}

function count(asked: Challenge, rounds: readonly Round[], time?: number): Clash {
  changed(asked.attacker.band, asked.defender.band);
  return conclude(asked, rounds, time);
}

/** `isSeen`: they really fight. */
export function attack(one: Band, other: Band, isSeen: boolean, time: number): void {
  const asked = findChallenge(one, other);
  if (!asked) return;
  if (isSeen) fights.set(asked, []);
  else
    count(
      asked,
      allRounds((team) => reckonRound(asked, team)),
      time,
    );
}
