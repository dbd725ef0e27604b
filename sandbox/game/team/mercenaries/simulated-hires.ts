/*
 * Brings work to the companies of real players by letting simulated players hire them, from time
 * to time or by a command. Both ways end in the same function, which picks a hirer and records the
 * hire at the price of the market.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { minLevelFor } from '../../../../src/dungeon/tables.ts';
import { DelayedActions, type DelayRange } from '../../dungeon/rooms/delayed-actions.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { pickRandom } from '../../items/random.ts';
import { isSimulatedOnline, simulatedPlayers } from '../../social/simulated-players.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { worldUpdates } from '../../world/world.ts';
import { companyOf, playerCompanies } from './companies.ts';
import type { MercenaryCompany } from './company.ts';
import { recordHire } from './earnings.ts';
import { offerOf } from './market.ts';

/** Time until simulated players hire the same company again, at least and at most. */
const HIRE_INTERVAL: DelayRange = [20 * MINUTE, 70 * MINUTE];

const hireTimer = new DelayedActions();

/** Lets a simulated player hire a company for a raid. */
function hireBySimulated(firm: MercenaryCompany, mapId: string): void {
  const lv = minLevelFor(rowOf(mapId)!);
  const hirers = simulatedPlayers().filter((one) => one.lv >= lv);
  const awake = hirers.filter(isSimulatedOnline);
  // Hirers who are online are preferred, but if there are none, anyone with a sufficient level
  // will do.
  const { role } = pickRandom(awake.length ? awake : hirers);
  recordHire(firm, mapId, role, offerOf(firm, mapId).price);
}

worldUpdates.add('mercenaries', (now) => {
  // The timer is told whether the company has any raids, since pickRandom needs one to choose
  // from.
  for (const firm of playerCompanies())
    if (hireTimer.isDue(firm.id, firm.raids.length > 0, now, HIRE_INTERVAL))
      hireBySimulated(firm, pickRandom(firm.raids));
});

const desc = 'A raid such as f4101: a stranger has just hired your company for it';
addWorldCommand('hired', 'Hired', desc, ({ role }, [mapId = '']) => {
  const firm = companyOf(role);
  // A missing or unregistered id falls back to the last raid of the company.
  const raid = firm?.raids.includes(mapId) ? mapId : firm?.raids.at(-1);
  if (firm && raid) hireBySimulated(firm, raid);
});
