import { Listeners } from '../../../characters/listeners.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { atEndOf } from '../../../server/periods.ts';
import { players } from '../../../server/player.ts';
import { Choice, homeOf } from './homecoming.ts';

/** He has just chosen, is back in the game, or another day begins: he is told what waits for him. */
export const tidings = new Listeners<[role: Role]>();

export function welcomeHome(role: Role): void {
  const home = homeOf(role);
  if (home?.choice === Choice.HOMECOMING && home.isOn) tidings.tell(role);
}

moments.isReady.add('homecoming', welcomeHome);
atEndOf('day', 'homecoming', () => {
  for (const player of players) if (player.canSee) welcomeHome(player.role);
});
