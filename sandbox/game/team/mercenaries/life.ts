/*
 * Makes simulated players hire the companies of real players. World updates ask a timer for each
 * company whether a hire is due, and a command triggers the same hire at once. Both ways end in
 * recordHire, with the price of the current offer.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { minLevelFor } from '../../../../src/dungeon/tables.ts';
import { DelayedActions, type DelayRange } from '../../dungeon/rooms/intentions.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { pickRandom } from '../../items/luck.ts';
import { isSimulatedOnline, simulatedPlayers } from '../../social/people.ts';
import { addWorldCommand } from '../../world/tryouts.ts';
import { worldUpdates } from '../../world/world.ts';
import type { MercenaryCompany } from './firm.ts';
import { companyOf, playerCompanies } from './firms.ts';
import { offerOf } from './market.ts';
import { recordHire } from './wages.ts';

/** Time until simulated players hire the same company again, at least and at most. */
const HIRE_INTERVAL: DelayRange = [20 * MINUTE, 70 * MINUTE];

const hireTimer = new DelayedActions();

/** Lets a simulated player hire a company for a raid. */
function hireBySimulated(firm: MercenaryCompany, mapId: string): void {
  const lv = minLevelFor(rowOf(mapId)!);
  const hirers = simulatedPlayers().filter((one) => one.lv >= lv);
  // Hirers who are online are preferred; if nobody with the level is, one who is offline hires.
  const awake = hirers.filter(isSimulatedOnline);
  const { role } = pickRandom(awake.length ? awake : hirers);
  recordHire(firm, mapId, role, offerOf(firm, mapId).price);
}

worldUpdates.add('mercenaries', (now) => {
  // The timer is told whether a raid is registered, as the hire picks one from that list.
  for (const firm of playerCompanies())
    if (hireTimer.isDue(firm.id, firm.raids.length > 0, now, HIRE_INTERVAL))
      hireBySimulated(firm, pickRandom(firm.raids));
});

const desc = 'A raid such as f4101: a stranger has just hired your company for it';
addWorldCommand('hired', 'Hired', desc, ({ role }, [mapId = '']) => {
  const firm = companyOf(role);
  // A map that isn't registered, or none, falls back to the raid registered last.
  const raid = firm?.raids.includes(mapId) ? mapId : firm?.raids.at(-1);
  if (firm && raid) hireBySimulated(firm, raid);
});
