import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { levelFor } from '../../../../src/dungeon/tables.ts';
import { Intentions, type Span } from '../../dungeon/rooms/intentions.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { pick } from '../../items/luck.ts';
import { isAwake, people } from '../../social/people.ts';
import { addTryout } from '../../world/tryouts.ts';
import { clocks } from '../../world/world.ts';
import type { Firm } from './firm.ts';
import { firmOf, ownFirms } from './firms.ts';
import { offerOf } from './market.ts';
import { earn } from './wages.ts';

/** So long nobody who lives here hires the same company again. */
const PAUSE: Span = [20 * MINUTE, 70 * MINUTE];

const intentions = new Intentions();

/** Somebody who could go there takes them along. */
function takeAlong(firm: Firm, mapId: string): void {
  const lv = levelFor(rowOf(mapId)!);
  const hirers = people().filter((one) => one.lv >= lv);
  const awake = hirers.filter(isAwake);
  const { role } = pick(awake.length ? awake : hirers);
  earn(firm, mapId, role, offerOf(firm, mapId).price);
}

clocks.add('mercenaries', (now) => {
  for (const firm of ownFirms())
    if (intentions.isDue(firm.id, firm.raids.length > 0, now, PAUSE)) takeAlong(firm, pick(firm.raids));
});

const desc = 'A raid such as f4101: a stranger has just hired your company for it';
addTryout('hired', 'Hired', desc, ({ role }, [mapId = '']) => {
  const firm = firmOf(role);
  const raid = firm?.raids.includes(mapId) ? mapId : firm?.raids.at(-1);
  if (firm && raid) takeAlong(firm, raid);
});
