import { characterEvents } from '../../../characters/events.ts';
import { Listeners } from '../../../characters/listeners.ts';
import type { Role } from '../../../characters/role.ts';
import { atEndOf } from '../../../server/periods.ts';
import { players } from '../../../server/player.ts';
import { Choice, homecomingOf } from './homecoming.ts';

/**
 * Listeners that send a returning player what can be claimed: after the choice, after each login, and when a new day
 * begins.
 */
export const returnListeners = new Listeners<[role: Role]>();

export function welcomeHome(role: Role): void {
  const home = homecomingOf(role);
  if (home?.choice === Choice.HOMECOMING && home.isOn) returnListeners.tell(role);
}

characterEvents.becomesReady.add('homecoming', welcomeHome);
atEndOf('day', 'homecoming', () => {
  for (const player of players) if (player.showsCharacter) welcomeHome(player.role);
});
