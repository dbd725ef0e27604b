import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { soloEntrances } from '../../dungeon/runs/requests.ts';
import { checkRunning } from './event-book.ts';

/** Opens an event's own dungeon only while the event is running. */
for (const plan of eventPlans) {
  const mapId = plan.constants?.find(({ key }) => key === plan.feast.dungeon)?.value;
  const enter = mapId && soloEntrances.get(mapId);
  if (!enter) continue;
  soloEntrances.set(mapId, (role) => {
    checkRunning(plan, role);
    enter(role);
  });
}
