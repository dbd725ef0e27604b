import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { zones } from '../../tables/zones.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';

/** `special` of a zone where two sides fight each other. */
const BATTLEFIELD_ZONE = 14;

export function areEnemies(first: Fighter, second: Fighter, now: number): boolean {
  const [one, other] = [first.master ?? first, second.master ?? second];
  if (one === other || one.region !== other.region) return false;
  if (isCharacter(one) !== isCharacter(other)) return true;
  const [side = 0, otherSide = 0] = [one, other].map(sideOf);
  if (side && otherSide) return side !== otherSide;
  return isCharacter(one) && [one, other].every((fighter) => isInPvpArea(fighter, now));
}

/** Number of the side to which a fighter belongs; 0 if none. */
export const sideOf = (fighter: Fighter): number => (isCharacter(fighter) ? fighter.read(NET_ATT.net_group) : 0);

/** Returns all living fighters whom `fighter` may attack. */
export const foesOf = (fighter: Fighter, now: number): Fighter[] =>
  [...fighter.region.beings].filter(isFighter).filter((one) => !one.isDead && areEnemies(fighter, one, now));

/** Whether players may attack each other where the fighter stands. */
function isInPvpArea(fighter: Fighter, now: number): boolean {
  const { region } = fighter;
  const zone = zones.find(({ id }) => id === region.mapId);
  if (zone?.special === BATTLEFIELD_ZONE) return true;
  return zone?.pvp === true && !region.isCamp(fighter.cellAt(now));
}
