import { randomUUID } from 'node:crypto';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { simulateFight } from '../fights/fight.ts';
import type { Arena } from './arena.ts';
import { type Contestant, updatePoints } from './contestant.ts';
import { describeSide, type Side } from './describe.ts';
import { ArenaEntry } from './entry.ts';

const FIGHT_MAP = 'fpk1001';
/** Number of fights in a character's log, and the milliseconds after which a fight is removed from the log. */
const LOG_LENGTH = 20;
const LOG_MS = 7 * DAY;

/** Points and rank of one side after a fight, with their changes. The changes have no sign. */
interface Outcome {
  score: number;
  scoreChange: number;
  rank: number;
  rankChange: number;
}

/** Finished fight in the arena, with everything that clients need to show the fight again. */
export interface ArenaFight {
  readonly id: string;
  readonly time: number;
  /** The attacker and the defender as they were before the fight. */
  readonly sides: readonly [Side, Side];
  readonly outcomes: readonly [Outcome, Outcome];
  readonly winner: 0 | 1;
  readonly log: ReturnType<typeof simulateFight>['log'];
}

/** Fight in the log of one side. `own`: index of that side. */
export interface FightRecord {
  readonly bout: ArenaFight;
  readonly own: 0 | 1;
}

const recordsOf = oneForEach((_arena: Arena) => oneForEach((_role: Role) => ({ all: [] as readonly FightRecord[] })));

/** Returns a character's latest fights, the newest first. */
export const fightLogOf = (arena: Arena, role: Role): readonly FightRecord[] =>
  recordsOf(arena)(role).all.filter(({ bout }) => bout.time > svrTime() - LOG_MS);

function addToLog(arena: Arena, contestant: Contestant, memory: FightRecord): void {
  if (!(contestant instanceof ArenaEntry)) return;
  for (const { role } of contestant.fighters)
    recordsOf(arena)(role).all = [memory, ...fightLogOf(arena, role)].slice(0, LOG_LENGTH);
}

/** Simulates a whole fight at once. The result counts immediately, even before the player has watched the fight. */
export function fightNow(arena: Arena, attacker: Contestant, defender: Contestant): ArenaFight {
  const both = [attacker, defender] as const;
  const placesOf = () => {
    const ranking = arena.ranking();
    return both.map((one) => ranking.indexOf(one) + 1);
  };
  const before = placesOf();
  const sides = both.map((one, i) => describeSide(one, before[i]!)) as [Side, Side];
  const { winner: first, log } = simulateFight(FIGHT_MAP, attacker.fighters, defender.fighters);
  const winner = first === 1 ? 0 : 1;
  updatePoints(both[winner], both[1 - winner]!);
  const after = placesOf();
  const outcomes = both.map(({ points }, i) => ({
    score: points,
    scoreChange: Math.abs(points - sides[i]!.score),
    rank: after[i]!,
    rankChange: Math.abs(after[i]! - before[i]!),
  })) as [Outcome, Outcome];
  const bout: ArenaFight = { id: randomUUID(), time: svrTime(), sides, outcomes, winner, log };
  for (const own of [0, 1] as const) addToLog(arena, both[own], { bout, own });
  return bout;
}

/** Renames the fields for the other side of a fight: `score` becomes `scoretarget`. */
const withTargetSuffix = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [`${name}target`, value])) as {
    [Name in keyof Fields as `${Name & string}target`]: Fields[Name];
  };

const describeRecord = ({ bout, own }: FightRecord) => ({
  id: bout.id,
  timestamp: bout.time,
  isattack: own,
  res: Number(bout.winner === own),
  ...bout.outcomes[own],
  ...withTargetSuffix(bout.outcomes[1 - own]!),
});

export function describeDuel(memory: FightRecord) {
  const [self, other] = [memory.own, 1 - memory.own].map((side) => {
    const { serverId, arenaPlayerInfo } = memory.bout.sides[side]!;
    const { name, lv, fight: power, curTouxinag, vocation } = arenaPlayerInfo[0]!;
    return { name, lv, fight: power, curTouxinag, vocation, serverId };
  });
  return { ...describeRecord(memory), ...self!, ...withTargetSuffix(other!) };
}

/** Describes a fight between teams. In a list (`isListed`) the fighters' gear is left out. */
export function describeTeamFight(memory: FightRecord, isListed = false) {
  const [self, other] = [memory.own, 1 - memory.own].map((side) => {
    const fighters = memory.bout.sides[side]!.arenaPlayerInfo;
    const undress = ({ playerInfo: { playerMsg }, ...fighter }: Side['arenaPlayerInfo'][number]) => ({
      ...fighter,
      playerInfo: { playerMsg },
    });
    return { playerInfo: isListed ? fighters.map(undress) : fighters };
  });
  return { ...describeRecord(memory), ...self!, ...withTargetSuffix(other!) };
}
