import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { players } from '../../server/player.ts';
import { addTryout } from '../../world/tryouts.ts';
import { clocks } from '../../world/world.ts';

/** Of each hour the valley is open for so long, and at first players only sign up. */
const OPEN = 50 * MINUTE;
const SIGNING = 5 * MINUTE;

/** What an order says in place of the clock, until the hour is over. */
let ordered: { phase: number; until: number } | undefined;
let told = -1;

/** 1: it opens in a while, 2: players sign up, 3: they are matched. */
export function phaseAt(now = svrTime()): { phase: number; leftTime: number } {
  const passed = now % HOUR;
  if (ordered && now < ordered.until) return { phase: ordered.phase, leftTime: ordered.until - now };
  if (passed < SIGNING) return { phase: 2, leftTime: SIGNING - passed };
  if (passed < OPEN) return { phase: 3, leftTime: OPEN - passed };
  return { phase: 1, leftTime: HOUR - passed };
}

export const isOpen = (): boolean => phaseAt().phase > 1;

on(MsgId.C2S_1145, () => phaseAt());

clocks.add('valley hours', () => {
  const state = phaseAt();
  if (state.phase === told) return;
  // The first who comes asks by himself.
  if (told >= 0) for (const player of players) player.push(MsgId.S2C_1145, state);
  told = state.phase;
});

/** Of the orders for the valley, by their first word. */
export const battleOrders = new Map<string, (role: Role, ...pars: string[]) => void>([
  [
    'phase',
    (_role, phase) => {
      const now = svrTime();
      ordered = { phase: Number(phase) || 0, until: now - (now % HOUR) + HOUR };
    },
  ],
]);

const desc = 'phase and 0 to 3; start; red or blue and resources; kills and how many';
addTryout('battle', 'Battle', desc, ({ role }, [word = 'start', ...pars]) => battleOrders.get(word)?.(role, ...pars));
