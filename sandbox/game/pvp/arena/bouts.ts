import { randomUUID } from 'node:crypto';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { fight } from '../fights/fight.ts';
import type { Arena } from './arena.ts';
import { type Contestant, reckon } from './contestant.ts';
import { describeSide, type Side } from './describe.ts';
import { Entry } from './entry.ts';

const RING = 'fpk1001';
/** So many are kept for each character, for so long. */
const KEPT = 20;
const LIFE = 7 * DAY;

/** What a fight has made of somebody's place. Changes have no sign. */
interface Outcome {
  score: number;
  scoreChange: number;
  rank: number;
  rankChange: number;
}

/** A fight as it was. */
export interface Bout {
  readonly id: string;
  readonly time: number;
  /** The attacker, then the defender, before they fought. */
  readonly sides: readonly [Side, Side];
  readonly outcomes: readonly [Outcome, Outcome];
  readonly winner: 0 | 1;
  readonly log: ReturnType<typeof fight>['log'];
}

/** Somebody's view of a fight: his side in it. */
export interface Memory {
  readonly bout: Bout;
  readonly own: 0 | 1;
}

const memoriesOf = oneForEach((_arena: Arena) => oneForEach((_role: Role) => ({ all: [] as readonly Memory[] })));

/** The last ones of somebody, the newest first. */
export const logOf = (arena: Arena, role: Role): readonly Memory[] =>
  memoriesOf(arena)(role).all.filter(({ bout }) => bout.time > svrTime() - LIFE);

function remember(arena: Arena, contestant: Contestant, memory: Memory): void {
  if (!(contestant instanceof Entry)) return;
  for (const { role } of contestant.fighters)
    memoriesOf(arena)(role).all = [memory, ...logOf(arena, role)].slice(0, KEPT);
}

/** Two fight at once, and it counts from then on. */
export function fightOut(arena: Arena, attacker: Contestant, defender: Contestant): Bout {
  const both = [attacker, defender] as const;
  const placesOf = () => {
    const ranking = arena.ranking();
    return both.map((one) => ranking.indexOf(one) + 1);
  };
  const before = placesOf();
  const sides = both.map((one, i) => describeSide(one, before[i]!)) as [Side, Side];
  const { winner: first, log } = fight(RING, attacker.fighters, defender.fighters);
  const winner = first === 1 ? 0 : 1;
  reckon(both[winner], both[1 - winner]!);
  const after = placesOf();
  const outcomes = both.map(({ points }, i) => ({
    score: points,
    scoreChange: Math.abs(points - sides[i]!.score),
    rank: after[i]!,
    rankChange: Math.abs(after[i]! - before[i]!),
  })) as [Outcome, Outcome];
  const bout: Bout = { id: randomUUID(), time: svrTime(), sides, outcomes, winner, log };
  for (const own of [0, 1] as const) remember(arena, both[own], { bout, own });
  return bout;
}

/** The same fields once more, for the other side. */
const ofTarget = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [`${name}target`, value])) as {
    [Name in keyof Fields as `${Name & string}target`]: Fields[Name];
  };

const describeMemory = ({ bout, own }: Memory) => ({
  id: bout.id,
  timestamp: bout.time,
  isattack: own,
  res: Number(bout.winner === own),
  ...bout.outcomes[own],
  ...ofTarget(bout.outcomes[1 - own]!),
});

export function describeDuel(memory: Memory) {
  const [self, other] = [memory.own, 1 - memory.own].map((side) => {
    const { serverId, arenaPlayerInfo } = memory.bout.sides[side]!;
    const { name, lv, fight: power, curTouxinag, vocation } = arenaPlayerInfo[0]!;
    return { name, lv, fight: power, curTouxinag, vocation, serverId };
  });
  return { ...describeMemory(memory), ...self!, ...ofTarget(other!) };
}

/** A list of fights doesn't tell what everybody wore. */
export function describeTeamFight(memory: Memory, isListed = false) {
  const [self, other] = [memory.own, 1 - memory.own].map((side) => {
    const fighters = memory.bout.sides[side]!.arenaPlayerInfo;
    const undress = ({ playerInfo: { playerMsg }, ...fighter }: Side['arenaPlayerInfo'][number]) => ({
      ...fighter,
      playerInfo: { playerMsg },
    });
    return { playerInfo: isListed ? fighters.map(undress) : fighters };
  });
  return { ...describeMemory(memory), ...self!, ...ofTarget(other!) };
}
