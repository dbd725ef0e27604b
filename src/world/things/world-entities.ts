/*
 * Turns server messages about players, monsters, items and traps into changes of a `ThingSet`,
 * which is either the world or an arena. Handlers get the set as the parameter `home`, so the same
 * code serves both, and `home.isArena` marks where the rules differ. New entities are first
 * described by an attribute bag and then added; later walks and attribute changes look the entity
 * up by id and are dropped if it is unknown. Owners and their clones or pets may arrive in either
 * order, so both paths fill in the owner's looks and name.
 */
import { ThingType } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { NetDataManager } from '../../core/record/net-data-manager';
import type { Body } from '../../net/bodies';
import { type AnswerId, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { netServices } from '../../net/services';
import { ThingUtils } from '../geometry/thing-utils';
import { MainScene } from '../scene/main-scene';
import {
  copyLooks,
  itemAttributes,
  monsterAttributes,
  petNameOf,
  setDefaultModel,
  trapAttributes,
} from './entity-attributes';
import { type EntityMessageHandler, entityMessages } from './entity-messages';
import { isOpponent, setArenaSide } from './relations';
import { clearTarget } from './target';
import type { WalkPoint } from './thing';
import { ThingItem } from './thing-item';
import { ThingManager } from './thing-manager';
import type { ThingSet } from './thing-set';
import { ThingUser } from './thing-user';

/** All entities in the player's world. `undefined` while there is no world. */
export const worldEntities = (): ThingSet | undefined =>
  ThingManager.instance.setOf() ?? (MainScene.instance && ThingManager.instance.open(MainScene.instance));

const isOwnId = (id: string): boolean => id === GlobalData.selfId;

/** Registers how a message about entities is handled, in the world and in arenas. */
function addHandler<N extends AnswerId>(id: N, tell: EntityMessageHandler<N>): void {
  entityMessages.add(id, tell);
  messages.add(id, 'ThingManager', (body) => {
    // Looked up for each message, not once at registration, because there may be no world yet at
    // that time. Messages that arrive without a world are dropped.
    const home = worldEntities();
    if (home) tell(body, home);
  });
}

function showPlayer(bag: NetData, home: ThingSet): void {
  setDefaultModel(bag);
  home.add(bag);
  updateClonesAndPets(bag, home);
}

provideServices(netServices, {
  showPlayer({ playerMsg }, bag) {
    const home = worldEntities();
    if (home && !isOwnId(playerMsg.id)) showPlayer(bag, home);
  },
});

// In an arena, all fighters are treated like other players, the player's own character too.
entityMessages.add(MsgId.S2C_16, ({ players }, home) => {
  for (const { playerMsg, ...rest } of players) {
    if (!playerMsg) continue;
    const bag = NetDataManager.createByEyeUser({ playerMsg, ...rest });
    // Group 2 is one side, every other value the other. The side must be in the bag before the
    // player is added, since `showMonster` later derives the side of his clones and pets from it.
    setArenaSide(bag, playerMsg.group === 2);
    showPlayer(bag, home);
  }
});

/** Updates clones and pets that arrived before their owner. */
export function updateClonesAndPets(owner: NetData, home: ThingSet): void {
  for (const thing of home.all()) {
    const bag = thing.getData();
    if (bag.getString(NET_ATT.net_owner_id) !== owner.getString(NET_ATT.net_id)) continue;
    if (thing.type === ThingType.THING_FOLLOWER) thing.setAttValue(NET_ATT.net_name, petNameOf(owner));
    if (thing.type !== ThingType.THING_CLONE || !(thing instanceof ThingUser)) continue;
    // Changes only the bag of a clone that is already on display, so `updateSkin` has to follow.
    copyLooks(bag, owner);
    thing.updateSkin();
  }
}

function showMonster(monster: Body<'MonsterMsg'>, home: ThingSet, isNew: boolean): void {
  const bag = monsterAttributes(monster);
  if (isNew) bag.setValue(NET_ATT.net_appear, true);
  // Undefined if the owner hasn't arrived yet. Looks and pet name are then filled in by
  // `updateClonesAndPets` as soon as he is shown.
  const owner = home.getThing(monster.ownerId)?.getData();
  if (monster.type === ThingType.THING_CLONE && owner) copyLooks(bag, owner);
  if (monster.type === ThingType.THING_FOLLOWER && owner) bag.setValue(NET_ATT.net_name, petNameOf(owner));
  if (home.isArena && owner) setArenaSide(bag, isOpponent(owner));
  home.add(bag);
}

addHandler(MsgId.S2C_17, ({ list }, home) => {
  for (const monster of list) showMonster(monster, home, false);
});
addHandler(MsgId.S2C_46, ({ list }, home) => {
  for (const monster of list) showMonster(monster, home, true);
});

addHandler(MsgId.S2C_18, ({ list }, home) => {
  for (const item of list) {
    // Some servers don't send the position from which an item falls.
    const origin = item.fromX || item.fromY ? { x: item.fromX, y: item.fromY } : { x: item.x, y: item.y };
    // The origin is set on the thing itself, not in the bag. One non-zero coordinate is enough for
    // it to count as sent: (0, 5) is used as it is, while (0, 0) is replaced by the item's own
    // position.
    home.add(itemAttributes(item), (thing) => Object.assign(thing, { origin }));
  }
});

const showTraps = ({ list }: Body<'AroundTrap'>, home: ThingSet): void => {
  for (const trap of list) home.add(trapAttributes(trap));
};
addHandler(MsgId.S2C_26, showTraps);
addHandler(MsgId.S2C_31, showTraps);

/**
 * In the world, the player's own character is never removed by a message, and a target that
 * disappears is deselected first. In an arena, his character is removed like any other, and the
 * target in the world stays untouched.
 */
function removeEntity(id: string, home: ThingSet): void {
  if (!home.isArena) {
    if (isOwnId(id)) return;
    clearTarget(id);
  }
  home.remove(id);
}
addHandler(MsgId.S2C_21, ({ strs }, home) => {
  for (const id of strs) removeEntity(id, home);
});
addHandler(MsgId.S2C_28, ({ str }, home) => removeEntity(str, home));

/** Returns the exact position of a point. If the server has sent only the cell, that is its centre. */
function exactPoint({ x, y, px, py }: Body<'MoveReq'>['points'][number]): WalkPoint {
  // Pixels count as sent if either is non-zero, so (0, 12) is taken as exact and only (0, 0) falls
  // back to the cell.
  const place = px || py ? { x: px, y: py } : ThingUtils.logicPos2PixesPos(x, y);
  return { x, y, px: place.x, py: place.y };
}

/** Handles the walk or stop of an entity. The player's own walks are known already, unless he is AFK. */
function handleWalk({ id, mapId, time, points }: Body<'MoveReq'>, home: ThingSet, isStop: boolean): void {
  const { curMapId, isAfk: isHosted } = GlobalData.playerData;
  // An arena accepts every walk. In the world, a walk on another map is ignored, but one without a
  // map id is taken to be on the current map.
  const isNews = home.isArena || ((!mapId || mapId === curMapId) && (isHosted || !isOwnId(id)));
  if (isNews) home.getThing(id)?.handleWalkMessage({ time, points: points.map(exactPoint), isStop });
}
addHandler(MsgId.S2C_13, (walk, home) => handleWalk(walk, home, false));
addHandler(MsgId.S2C_14, (walk, home) => handleWalk(walk, home, true));
// Unlike walks, corrections aren't filtered by id, so they reach the player's own character too.
addHandler(MsgId.S2C_19, ({ id, x, y }, home) => home.getThing(id)?.recorrectPos(undefined, x, y));

function changeAttributes({ id, attrs }: Body<'ParamChangeResp'>, home: ThingSet): void {
  const thing = home.getThing(id);
  if (!thing) return;
  const bag: NetData = thing.getData();
  // The old values must be read before `parseEyeUserData` overwrites them in the same bag. They
  // are kept in the order of `attrs`, so the index pairs each with its key below; an attribute not
  // set so far counts as 0.
  const before = attrs.map(({ key }) => bag.getValue(Number(key), 0));
  NetDataManager.parseEyeUserData(attrs, bag);
  for (const [i, { key }] of attrs.entries()) {
    thing.updateAttValue(Number(key), bag.getValue(Number(key), 0), before[i]!);
  }
}
addHandler(MsgId.S2C_24, changeAttributes);

// In the world, `PlayerAttrChangeManager` handles this message.
entityMessages.add(MsgId.S2C_11, (changes, home) => {
  const thing = home.getThing(changes.id);
  const wasDead = thing?.isDead();
  changeAttributes(changes, home);
  // Also ends here for an unknown entity, as both sides are then undefined. Death and revival are
  // thus reported only when the state really changes, not with every change of attributes.
  if (thing?.isDead() === wasDead) return;
  if (wasDead) thing?.notifyRelive();
  else thing?.notifyDead();
});

/** The player has picked up an item. For other players, items only disappear. */
messages.add(MsgId.S2C_55, 'ThingManager', ({ id }) => {
  const item = ThingManager.instance.getThingBase(id);
  const own = ThingManager.instance.getThing(GlobalData.selfId);
  if (item instanceof ThingItem && own) item.flyTo(own.node);
});
