import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';

/** Maximum distance from the character to a plant, in pixels of the map. */
const MAX_PLANT_DISTANCE = 250;

/**
 * Returns the nearest plant of a kind, or of any kind. Only for a character who stands still: on the way, the character
 * passes others.
 */
export function nearestPlant(kind = '', reach = MAX_PLANT_DISTANCE): Thing | undefined {
  const own = ThingManager.instance.setOf()?.own;
  if (!own || own.isMoving()) return undefined;
  const farness = ({ node: { x, y } }: Thing) => Math.hypot(x - own.node.x, y - own.node.y);
  const { gatheredId: gathered } = PlayerControl.getInstance();
  const isMeant = (plant: Thing) =>
    plant.id !== gathered && (!kind || plant.getData().getString(NET_ATT.net_template_id) === kind);
  const plants = ThingManager.instance.getThingByType(ThingType.THING_COLLECT).filter(isMeant);
  return plants.filter((plant) => farness(plant) < reach).sort((a, b) => farness(a) - farness(b))[0];
}
