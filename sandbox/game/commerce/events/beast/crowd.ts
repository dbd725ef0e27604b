import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import { Random } from '../../../../art/draw/random.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../../../social/simulated-players.ts';

/**
 * Level from which simulated players hunt the beast, how many do so at the same time, and how long each one stays. A
 * larger crowd would hide the beast.
 */
const MIN_LEVEL = 8;
export const CROWD_SIZE = 24;
export const VISIT_MS = 3 * MINUTE;
/** Damage of a simulated player in a second for each level, and seconds in which a crowd can kill the beast. */
const DAMAGE_PER_LEVEL = 10;
const SECONDS_TO_KILL = 10 * 60;

const grown = () => simulatedPlayers().filter(({ lv }) => lv >= MIN_LEVEL);

/** Simulated players who hunt at a time: others after each visit, in an order that differs between hunts. */
export function crowdAt(hunt: number, passed: number): SimulatedPlayer[] {
  const order = grown()
    .map((person) => ({ person, luck: new Random(`${person.id} ${hunt}`).next() }))
    .sort((one, other) => one.luck - other.luck)
    .map(({ person }) => person);
  const first = Math.floor(passed / VISIT_MS) * CROWD_SIZE;
  return Array.from({ length: CROWD_SIZE }, (_, i) => order.at((first + i) % order.length)).filter((one) => !!one);
}

/** Damage that a simulated player does in this time while no real player is there. */
export const simulatedDamage = ({ lv }: SimulatedPlayer, seconds: number): number =>
  Math.round(lv * DAMAGE_PER_LEVEL * seconds * (0.6 + 0.8 * Math.random()));

/** Health with which a crowd can kill the beast in time. */
export function beastHealth(): number {
  const all = grown();
  const lv = all.reduce((sum, person) => sum + person.lv, 0) / all.length;
  return Math.round(lv * DAMAGE_PER_LEVEL * CROWD_SIZE * SECONDS_TO_KILL);
}

/** Damage in a visit with which a player of this level gets the full rewards. */
export const fullDamageAt = (lv: number): number => (lv * DAMAGE_PER_LEVEL * VISIT_MS) / 1000;
