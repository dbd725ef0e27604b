import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { players } from '../../server/player.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { worldUpdates } from '../../world/world.ts';

/** Milliseconds of each hour in which the valley is open, and in which players can only sign up. */
const OPEN_MS = 50 * MINUTE;
const SIGN_UP_MS = 5 * MINUTE;

/** Phase that a GM command has set until the end of the hour. */
let phaseByCommand: { phase: number; until: number } | undefined;
let lastSentPhase = -1;

/**
 * Returns the current phase and the milliseconds until its end. 1: closed, 2: players sign up, 3: battles are formed.
 */
export function phaseAt(now = svrTime()): { phase: number; leftTime: number } {
  const passed = now % HOUR;
  if (phaseByCommand && now < phaseByCommand.until)
    return { phase: phaseByCommand.phase, leftTime: phaseByCommand.until - now };
  if (passed < SIGN_UP_MS) return { phase: 2, leftTime: SIGN_UP_MS - passed };
  if (passed < OPEN_MS) return { phase: 3, leftTime: OPEN_MS - passed };
  return { phase: 1, leftTime: HOUR - passed };
}

export const isOpen = (): boolean => phaseAt().phase > 1;

on(MsgId.C2S_1145, () => phaseAt());

worldUpdates.add('valley hours', () => {
  const state = phaseAt();
  if (state.phase === lastSentPhase) return;
  // After the start of the server, clients ask for the phase themselves.
  if (lastSentPhase >= 0) for (const player of players) player.push(MsgId.S2C_1145, state);
  lastSentPhase = state.phase;
});

/** GM commands for the valley, by their first word. */
export const battleCommands = new Map<string, (role: Role, ...pars: string[]) => void>([
  [
    'phase',
    (_role, phase) => {
      const now = svrTime();
      phaseByCommand = { phase: Number(phase) || 0, until: now - (now % HOUR) + HOUR };
    },
  ],
]);

const desc = 'phase and 0 to 3; start; red or blue and resources; kills and how many';
addWorldCommand('battle', 'Battle', desc, ({ role }, [word = 'start', ...pars]) =>
  battleCommands.get(word)?.(role, ...pars),
);
