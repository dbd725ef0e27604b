/*
 * Turns messages of the server into entities of the world or of an arena, and changes, moves or
 * removes those already there. Each handler gets the set of entities it works on: arenas pass
 * their own through `news`, while messages of the world look it up with `world`. New entities are
 * described by a bag, which is completed before the set receives it. Clones and pets depend on
 * their owner's bag, and since either may arrive first, both `showMonster` and `adopt` connect
 * them.
 */
import { ThingType } from '../../core/constants/codes';
import { answer } from '../../core/questions';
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
import { bagOfItem, bagOfMonster, bagOfTrap, dressAs, dressPlain, petNameOf } from './bags';
import { type News, news } from './news';
import { isOpponent, takeSide } from './relations';
import { loseTarget } from './target';
import type { WalkPoint } from './thing';
import { ThingItem } from './thing-item';
import { ThingManager } from './thing-manager';
import type { ThingSet } from './thing-set';
import { ThingUser } from './thing-user';

/** Where those live whom the server tells of. */
export const world = (): ThingSet | undefined =>
  ThingManager.instance.setOf() ?? (MainScene.instance && ThingManager.instance.open(MainScene.instance));

const isOwn = (id: string): boolean => id === GlobalData.selfId;

/** In the world, and in arenas. */
function show<N extends AnswerId>(id: N, tell: News<N>): void {
  // One handler serves both sources. In the world the set is looked up again for each message, and
  // a message that comes while there is no scene is dropped.
  news.add(id, tell);
  messages.add(id, 'ThingManager', (body) => {
    const home = world();
    if (home) tell(body, home);
  });
}

/**
 * `adopt` comes last, for clones and pets that have been waiting for this player.
 */
function showPlayer(bag: NetData, home: ThingSet): void {
  dressPlain(bag);
  home.add(bag);
  adopt(bag, home);
}

answer(netServices, {
  // The call inside means the function above, not this method: a method of an object literal
  // doesn't bring its name into scope. The player's own character is left out here, unlike in
  // arenas.
  showPlayer({ playerMsg }, bag) {
    const home = world();
    if (home && !isOwn(playerMsg.id)) showPlayer(bag, home);
  },
});

// All who fight are strangers there, the player's own character too.
news.add(MsgId.S2C_16, ({ players }, home) => {
  // Entries without `playerMsg` are skipped. The side is set before the player is added, and group
  // 2 is the opponent's.
  for (const { playerMsg, ...rest } of players) {
    if (!playerMsg) continue;
    const bag = NetDataManager.createByEyeUser({ playerMsg, ...rest });
    takeSide(bag, playerMsg.group === 2);
    showPlayer(bag, home);
  }
});

/** Clones and pets may have come before whoever they belong to. */
export function adopt(owner: NetData, home: ThingSet): void {
  for (const thing of home.all()) {
    const bag = thing.getData();
    if (bag.getString(NET_ATT.net_owner_id) !== owner.getString(NET_ATT.net_id)) continue;
    // A pet takes only its name from the owner. A clone takes his looks, and as its model already
    // exists, it needs `updateSkin` after its bag has changed.
    if (thing.type === ThingType.THING_FOLLOWER) thing.setAttValue(NET_ATT.net_name, petNameOf(owner));
    if (thing.type !== ThingType.THING_CLONE || !(thing instanceof ThingUser)) continue;
    dressAs(bag, owner);
    thing.updateSkin();
  }
}

function showMonster(monster: Body<'MonsterMsg'>, home: ThingSet, isNew: boolean): void {
  const bag = bagOfMonster(monster);
  if (isNew) bag.setValue(NET_ATT.net_appear, true);
  // If the owner isn't there yet, the monster is added without his looks or name, and `adopt`
  // supplies them when he comes. As everything is written before `home.add`, no update of the
  // model is needed here.
  const owner = home.getThing(monster.ownerId)?.getData();
  if (monster.type === ThingType.THING_CLONE && owner) dressAs(bag, owner);
  if (monster.type === ThingType.THING_FOLLOWER && owner) bag.setValue(NET_ATT.net_name, petNameOf(owner));
  if (home.isArena && owner) takeSide(bag, isOpponent(owner));
  home.add(bag);
}

show(MsgId.S2C_17, ({ list }, home) => {
  for (const monster of list) showMonster(monster, home, false);
});
show(MsgId.S2C_46, ({ list }, home) => {
  for (const monster of list) showMonster(monster, home, true);
});

show(MsgId.S2C_18, ({ list }, home) => {
  for (const item of list) {
    // A server may not know from where it falls.
    const origin = item.fromX || item.fromY ? { x: item.fromX, y: item.fromY } : { x: item.x, y: item.y };
    // Either coordinate is enough for a known origin: 0, 500 is used as it is. With 0, 0 the item
    // starts where it lies.
    home.add(bagOfItem(item), (thing) => Object.assign(thing, { origin }));
  }
});

const showTraps = ({ list }: Body<'AroundTrap'>, home: ThingSet): void => {
  for (const trap of list) home.add(bagOfTrap(trap));
};
show(MsgId.S2C_26, showTraps);
show(MsgId.S2C_31, showTraps);

/**
 * In the world the player's own character stays even if the server reports that it left, and
 * anybody else who leaves is given up as a target. An arena removes everybody, and leaves the
 * target in the world alone.
 */
function leave(id: string, home: ThingSet): void {
  if (!home.isArena) {
    if (isOwn(id)) return;
    loseTarget(id);
  }
  home.remove(id);
}
show(MsgId.S2C_21, ({ strs }, home) => {
  for (const id of strs) leave(id, home);
});
show(MsgId.S2C_28, ({ str }, home) => leave(str, home));

/** A server may tell only the cell: then it means the middle. */
function exactly({ x, y, px, py }: Body<'MoveReq'>['points'][number]): WalkPoint {
  // The cell is used only if both pixel values are 0. A point at the edge, such as 0, 90, is taken
  // as it is.
  const place = px || py ? { x: px, y: py } : ThingUtils.logicPos2PixesPos(x, y);
  return { x, y, px: place.x, py: place.y };
}

/** The player's own steps are known here before anywhere else, unless the server leads him. */
function hearWalk({ id, mapId, time, points }: Body<'MoveReq'>, home: ThingSet, isStop: boolean): void {
  const { curMapId, isHosted } = GlobalData.playerData;
  // Arenas hear every walk. In the world a walk without a map counts as one on the current map,
  // and one on another map is ignored. The player's own walk passes only while he is led by the
  // server.
  const isNews = home.isArena || ((!mapId || mapId === curMapId) && (isHosted || !isOwn(id)));
  if (isNews) home.getThing(id)?.hearWalk({ time, points: points.map(exactly), isStop });
}
show(MsgId.S2C_13, (walk, home) => hearWalk(walk, home, false));
show(MsgId.S2C_14, (walk, home) => hearWalk(walk, home, true));
// Unlike walks, corrections also reach the player's own character.
show(MsgId.S2C_19, ({ id, x, y }, home) => home.getThing(id)?.recorrectPos(undefined, x, y));

function changeAttributes({ id, attrs }: Body<'ParamChangeResp'>, home: ThingSet): void {
  const thing = home.getThing(id);
  if (!thing) return;
  const bag: NetData = thing.getData();
  // Read before parsing, which overwrites the same bag. All new values are stored before the first
  // update is reported, so an entity that reacts to one attribute already sees the others. If a
  // value falls from 100 to 80, the entity is told 80 and 100.
  const before = attrs.map(({ key }) => bag.getValue(Number(key), 0));
  NetDataManager.parseEyeUserData(attrs, bag);
  for (const [i, { key }] of attrs.entries()) {
    thing.updateAttValue(Number(key), bag.getValue(Number(key), 0), before[i]!);
  }
}
show(MsgId.S2C_24, changeAttributes);

// In the world `PlayerAttrChangeManager` takes these, and the player's own id for the player.
news.add(MsgId.S2C_11, (changes, home) => {
  const thing = home.getThing(changes.id);
  // Must be read before the attributes change. Only a difference afterwards is reported, so
  // further changes to a dead entity don't let it die again. For an unknown id both sides are
  // `undefined`, and nothing happens.
  const wasDead = thing?.isDead();
  changeAttributes(changes, home);
  if (thing?.isDead() === wasDead) return;
  if (wasDead) thing?.notifyRelive();
  else thing?.notifyDead();
});

/** Somebody has picked it up: the player, since others see it vanish. */
messages.add(MsgId.S2C_55, 'ThingManager', ({ id }) => {
  // The item may be gone already, or the player's character not there yet. Then nothing flies.
  const item = ThingManager.instance.getThingBase(id);
  const own = ThingManager.instance.getThing(GlobalData.selfId);
  if (item instanceof ThingItem && own) item.flyTo(own.node);
});
