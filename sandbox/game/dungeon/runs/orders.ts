import { places } from '../../../tables/dungeons/places.ts';
import { moments } from '../../characters/moments.ts';
import { killOf } from '../../combat/kills.ts';
import { addTryout } from '../../world/tryouts.ts';
import { companyFor } from '../companions/partners.ts';
import { SOLO } from '../party.ts';
import { alone, enter, runOf } from './runs.ts';

const MOST = 4;

addTryout('run', 'Dungeon', 'A map such as f1001 or f2001, and how many companions, up to four', (self, args) => {
  const [mapId = 'f1001', count] = args;
  const fellows = companyFor(self.role, Math.min(Number(count) || 0, MOST));
  const allocationType = fellows.length ? SOLO : 0;
  if (places.has(mapId)) enter({ ...alone(self.role, mapId), fellows, allocationType });
});

addTryout('clear', 'Clear', 'The bosses of your dungeon up to that one fall', (self, [count]) => {
  const run = runOf(self.role);
  const last = run?.halls.findIndex(({ boss }) => boss && boss === run.bosses[Number(count) - 1]) ?? -1;
  for (const monster of run?.halls.slice(0, last + 1).flatMap(({ living }) => living) ?? []) {
    monster.setDead(true);
    moments.strikesDown.tell(killOf(monster));
  }
});
