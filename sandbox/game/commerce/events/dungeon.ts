import { plans } from '../../../tables/feasts/feasts.ts';
import { doors } from '../../dungeon/runs/requests.ts';
import { checkOn } from './feast-book.ts';

/** A feast's own dungeon is shut before it and after it. */
for (const plan of plans) {
  const mapId = plan.constants?.find(({ key }) => key === plan.feast.dungeon)?.value;
  const enter = mapId && doors.get(mapId);
  if (!enter) continue;
  doors.set(mapId, (role) => {
    checkOn(plan, role);
    enter(role);
  });
}
