/*
 * Subscribes to events about entities when the module is loaded, and passes each on to the
 * entities that it concerns. Most listeners get an id, look the entity up at that moment and check
 * its class, so an event for an id that is no longer found, or for a class without a use for it,
 * does nothing. `HIDE_MONSTER` goes to all monsters instead, and a reconnect clears the set of the
 * world.
 */
import { ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { copyLooks } from './entity-attributes';
import type { Thing } from './thing';
import { ThingManager } from './thing-manager';
import { ThingMonster } from './thing-monster';
import { ThingUser } from './thing-user';
import { worldEntities } from './world-entities';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** `skillId`: the skill that the buff comes from. */
    UPDATE_BUFF_EFF: [id: string, skillId: number];
    /** Like `UPDATE_BUFF_EFF`, for a fighter in an arena whose buffs have changed. */
    UPDATE_ROBOT_BUFF_EFF: [id: string, skillId: number];
    /** Buffs have begun (`type` 1) or ended. */
    UPDATE_BUFF: [id: string, changes: readonly { tId: string | number; type: number }[]];
    SKIN_CHANGED: [id: string];
    WEAPON_CHANGED: [id: string];
  }
}

// Each event has one listener for all entities, because many of them appear and disappear.
const { instance: events } = EventCenter;
const findEntity = (id: string, isArena = false): Thing | undefined => ThingManager.instance.getThing(id, isArena);

function updateBuffEff(thing: Thing | undefined, skillId: number): void {
  if (thing instanceof ThingUser) thing.updateBuffEff(skillId);
  else if (thing instanceof ThingMonster) thing.updateBuffEff();
}
events.on(EventType.UPDATE_BUFF_EFF, (id, skillId) => updateBuffEff(findEntity(id), skillId));
events.on(EventType.UPDATE_ROBOT_BUFF_EFF, (id, skillId) => updateBuffEff(findEntity(id, true), skillId));

events.on(EventType.UPDATE_BUFF, (id, changes) => {
  const thing = findEntity(id);
  if (thing instanceof ThingMonster) thing.onRefreshBuff(changes);
});

events.on(EventType.THING_DEAD, (id, killerId) => {
  const thing = findEntity(id);
  // Nothing is shown for monsters that others have killed.
  if (thing instanceof ThingMonster && killerId === GlobalData.selfId) thing.showExperience();
});

events.on(EventType.SKIN_CHANGED, (id) => {
  const thing = findEntity(id);
  if (!(thing instanceof ThingUser)) return;
  thing.updateSkin();
  for (const clone of ThingManager.instance.getThingByType(ThingType.THING_CLONE)) {
    if (!(clone instanceof ThingUser) || clone.getAttValue(NET_ATT.net_owner_id) !== id) continue;
    // The clone has attributes of its own, so the owner's new look is copied into them first. The
    // update of the owner above doesn't reach them.
    copyLooks(clone.getData(), thing.getData());
    clone.updateSkin();
  }
});

events.on(EventType.WEAPON_CHANGED, (id) => {
  const thing = findEntity(id);
  if (thing instanceof ThingUser) thing.onWeaponChanged();
});

// The event doesn't say whether to hide or to show. Each monster finds that out in `updateShown`.
events.on(EventType.HIDE_MONSTER, () => {
  for (const thing of ThingManager.instance.getThingByType(ThingType.THING_MONSTER)) {
    if (thing instanceof ThingMonster) thing.updateShown();
  }
});

// After a reconnect, the server sends all entities again.
events.on(EventType.SOCKET_RECONNECT_SUCCEED, () => {
  // The set can be undefined. `own` is read after the clearing, so the player is revived only if
  // the set still holds him.
  const set = worldEntities();
  set?.clear();
  if (set?.own instanceof ThingUser) set.own.onRelive();
});
