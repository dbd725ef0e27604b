import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';

/** Pixels of the map from him to a plant. */
const AT_HAND = 250;

/** The nearest one, of that kind or of any, once he stands among them: on his way he passes others. */
export function plantAtHand(kind = '', reach = AT_HAND): Thing | undefined {
  const own = ThingManager.instance.setOf()?.own;
  if (!own || own.isMoving()) return undefined;
  const farness = ({ node: { x, y } }: Thing) => Math.hypot(x - own.node.x, y - own.node.y);
  const { gathered } = PlayerControl.getInstance();
  const isMeant = (plant: Thing) =>
    plant.id !== gathered && (!kind || plant.getData().getString(NET_ATT.net_template_id) === kind);
  const plants = ThingManager.instance.getThingByType(ThingType.THING_COLLECT).filter(isMeant);
  return plants.filter((plant) => farness(plant) < reach).sort((a, b) => farness(a) - farness(b))[0];
}
