import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingTrap } from '../../world/things/thing-trap';

/** Returns the trap into which a victim has stepped: the nearest one that the caster has laid with that skill. */
export function findSprungTrap({ id, home }: Thing, levelId: string, victim: Point): ThingTrap | undefined {
  const isHis = (trap: ThingTrap) =>
    trap.getData().getString(NET_ATT.net_owner_id) === id && trap.getData().getString(NET_ATT.net_skillId) === levelId;
  const farness = ({ place }: ThingTrap) => Math.hypot(place.x - victim.x, place.y - victim.y);
  return [...home.all()]
    .filter((thing): thing is ThingTrap => thing instanceof ThingTrap && isHis(thing))
    .sort((a, b) => farness(a) - farness(b))[0];
}
