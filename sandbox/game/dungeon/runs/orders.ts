/*
 * Registers two tryout commands: one enters a dungeon with chosen companions, the other makes the
 * monsters of the current run fall up to a given boss. Both act on the role that calls them.
 */
import { places } from '../../../tables/dungeons/places.ts';
import { moments } from '../../characters/moments.ts';
import { killOf } from '../../combat/kills.ts';
import { addTryout } from '../../world/tryouts.ts';
import { companyFor } from '../companions/partners.ts';
import { SOLO } from '../party.ts';
import { alone, enter, runOf } from './runs.ts';

const MOST = 4;

const desc = 'A map such as f1001, how many companions, up to four; in the realm the floor, and "challenge"';
addTryout('run', 'Dungeon', desc, (self, args) => {
  const [mapId = 'f1001', count, height, mode] = args;
  const fellows = companyFor(self.role, Math.min(Number(count) || 0, MOST));
  const allocationType = fellows.length ? SOLO : 0;
  const party = alone(self.role, mapId);
  const climb = party.floor && { floor: Number(height) || 1, isChallenge: mode === 'challenge' };
  // An unknown map id ends here without entering anything.
  if (places.has(mapId)) enter({ ...party, fellows, allocationType, ...climb });
});

addTryout('clear', 'Clear', 'The bosses of your dungeon up to that one fall', (self, [count]) => {
  const run = runOf(self.role);
  // The number counts from 1, so 2 means bosses[1]. Without a number, or outside a run, last is
  // -1, the slice is empty and nothing falls.
  const last = run?.halls.findIndex(({ boss }) => boss && boss === run.bosses[Number(count) - 1]) ?? -1;
  for (const monster of run?.halls.slice(0, last + 1).flatMap(({ living }) => living) ?? []) {
    monster.setDead(true);
    moments.strikesDown.tell(killOf(monster));
  }
});
