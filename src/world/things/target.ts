import { PK_RELATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { creatureTable } from './tables';
import { Thing } from './thing';
import { ThingManager } from './thing-manager';

const { instance: events } = EventCenter;

/** Nearest enemy that can be selected, up to a distance in pixels of the map. `kind`: a `ThingType`, or 0 for all. */
export function nearestEnemy(kind: number, distance: number, except: readonly unknown[] = []): Thing | undefined {
  const set = ThingManager.instance.setOf();
  const own = set?.own;
  if (!own) return undefined;
  let nearest: Thing | undefined;
  let least = distance ** 2;
  // Distances are compared without square roots, because auto-battle calls this several times a second.
  for (const thing of set.all()) {
    const farness = (thing.node.x - own.node.x) ** 2 + (thing.node.y - own.node.y) ** 2;
    if (farness > least || !(thing instanceof Thing)) continue;
    if ((kind && thing.type !== kind) || !isAttackable(thing) || except.includes(thing)) continue;
    nearest = thing;
    least = farness;
  }
  return nearest;
}

const isAttackable = (thing: Thing): boolean =>
  thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY && !thing.isDead() && thing.canSelected();

/** Clears the player's target, if it is this entity. */
export function clearTarget(id: string): void {
  const { playerData } = GlobalData;
  if (playerData.attackTargetId === id) playerData.attackTargetId = null;
  if (playerData.targetId !== id) return;
  playerData.targetId = null;
  ThingManager.instance.getThing(id)?.doSelected(false);
  events.emit(EventType.VIEW_TARGET_CHANGE);
}

/**
 * Lets an entity die, and shows its death after `delay` seconds. `lacksAnimation`: its model has no animation for that.
 */
export function killEntity(id: string, killerId = '', delay = 0, lacksAnimation?: boolean): void {
  const thing = ThingManager.instance.getThing(id);
  if (thing) showDeathOf(thing, delay, lacksAnimation);
  clearTarget(id);
  events.emit(EventType.THING_DEAD, id, killerId);
}

/** Shows a death without informing other modules, for fights in an arena. */
export const showDeathOf = (thing: Thing, delay: number, lacksAnimation = hasNoDeathAnimation(thing)): void =>
  thing.notifyDead(delay, lacksAnimation);

const hasNoDeathAnimation = (thing: Thing): boolean =>
  creatureTable.get(thing.getData().getString(NET_ATT.net_template_id))?.isDeadAct === 0;
