import { PK_RELATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { creatureTable } from './tables';
import { Thing } from './thing';
import { ThingManager } from './thing-manager';

const { instance: events } = EventCenter;

/** The nearest enemy of a kind (0: any) who can be selected, at most so many pixels of the map away. */
export function nearestEnemy(kind: number, distance: number, except: readonly unknown[] = []): Thing | undefined {
  const set = ThingManager.instance.setOf();
  const own = set?.own;
  if (!own) return undefined;
  let nearest: Thing | undefined;
  let least = distance ** 2;
  // Whoever fights by himself looks round several times a second.
  for (const thing of set.all()) {
    const farness = (thing.node.x - own.node.x) ** 2 + (thing.node.y - own.node.y) ** 2;
    if (farness > least || !(thing instanceof Thing)) continue;
    if ((kind && thing.type !== kind) || !isPrey(thing) || except.includes(thing)) continue;
    nearest = thing;
    least = farness;
  }
  return nearest;
}

const isPrey = (thing: Thing): boolean =>
  thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY && !thing.isDead() && thing.canSelected();

/** If it was the player's target, he has none any more. */
export function loseTarget(id: string): void {
  const { playerData } = GlobalData;
  if (playerData.attackTargetId === id) playerData.attackTargetId = null;
  if (playerData.targetId !== id) return;
  playerData.targetId = null;
  ThingManager.instance.getThing(id)?.doSelected(false);
  events.emit(EventType.VIEW_TARGET_CHANGE);
}

/** Somebody has died, and is seen to in so many seconds. `hasNoDeath`: the model can't show it. */
export function die(id: string, killerId = '', delay = 0, hasNoDeath?: boolean): void {
  const thing = ThingManager.instance.getThing(id);
  if (thing) fall(thing, delay, hasNoDeath);
  loseTarget(id);
  events.emit(EventType.THING_DEAD, id, killerId);
}

/** Only that it is seen: in an arena nobody else has to know. */
export const fall = (thing: Thing, delay: number, hasNoDeath = lacksDeath(thing)): void =>
  thing.notifyDead(delay, hasNoDeath);

const lacksDeath = (thing: Thing): boolean =>
  creatureTable.get(thing.getData().getString(NET_ATT.net_template_id))?.isDeadAct === 0;
