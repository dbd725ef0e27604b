import { ThingType } from '../../core/constants/codes';
import { answer } from '../../core/questions';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { NetDataManager } from '../../core/record/net-data-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { netServices } from '../../net/services';
import { MainScene } from '../scene/main-scene';
import { bagOfItem, bagOfMonster, bagOfTrap, dressAs, dressPlain } from './bags';
import { loseTarget } from './target';
import { ThingItem } from './thing-item';
import { ThingManager } from './thing-manager';
import type { ThingSet } from './thing-set';
import { ThingUser } from './thing-user';

/** Where those live whom the server tells of. */
export const world = (): ThingSet | undefined =>
  ThingManager.instance.setOf() ?? (MainScene.instance && ThingManager.instance.open(MainScene.instance));

const find = (id: string) => ThingManager.instance.getThing(id);
const isOwn = (id: string): boolean => id === GlobalData.selfId;

answer(netServices, {
  showPlayer({ playerMsg }, bag) {
    if (isOwn(playerMsg.id)) return;
    dressPlain(bag);
    world()?.add(bag);
    dressClones(playerMsg.id, bag);
  },
});

/** They may have come before whoever made them. */
function dressClones(ownerId: string, owner: NetData): void {
  for (const clone of ThingManager.instance.getThingByType(ThingType.THING_CLONE)) {
    const bag = clone.getData();
    if (!(clone instanceof ThingUser) || bag.getString(NET_ATT.net_owner_id) !== ownerId) continue;
    dressAs(bag, owner);
    clone.updateSkin();
  }
}

function showMonster(monster: Body<'MonsterMsg'>, isNew: boolean): void {
  const bag = bagOfMonster(monster);
  if (isNew) bag.setValue(NET_ATT.net_appear, true);
  const owner = find(monster.ownerId);
  if (monster.type === ThingType.THING_CLONE && owner) dressAs(bag, owner.getData());
  world()?.add(bag);
}

messages.add(MsgId.S2C_17, 'ThingManager', ({ list }) => {
  for (const monster of list) showMonster(monster, false);
});
messages.add(MsgId.S2C_46, 'ThingManager', ({ list }) => {
  for (const monster of list) showMonster(monster, true);
});

messages.add(MsgId.S2C_18, 'ThingManager', ({ list }) => {
  for (const item of list) {
    const origin = { x: item.fromX, y: item.fromY };
    world()?.add(bagOfItem(item), (thing) => Object.assign(thing, { origin }));
  }
});

const showTraps = ({ list }: Body<'AroundTrap'>): void => {
  for (const trap of list) world()?.add(bagOfTrap(trap));
};
messages.add(MsgId.S2C_26, 'ThingManager', showTraps);
messages.add(MsgId.S2C_31, 'ThingManager', showTraps);

const leave = (id: string): void => {
  if (isOwn(id)) return;
  loseTarget(id);
  ThingManager.instance.removeThing(id);
};
messages.add(MsgId.S2C_21, 'ThingManager', ({ strs }) => strs.forEach(leave));
messages.add(MsgId.S2C_28, 'ThingManager', ({ str }) => leave(str));

/** The player's own steps are known here before anywhere else, unless the server leads him. */
function hearWalk({ id, mapId, time, points }: Body<'MoveReq'>, isStop: boolean): void {
  const { curMapId, isHosted } = GlobalData.playerData;
  if (mapId === curMapId && (isHosted || !isOwn(id))) find(id)?.hearWalk({ time, points, isStop });
}
messages.add(MsgId.S2C_13, 'ThingManager', (walk) => hearWalk(walk, false));
messages.add(MsgId.S2C_14, 'ThingManager', (walk) => hearWalk(walk, true));
messages.add(MsgId.S2C_19, 'ThingManager', ({ id, x, y }) => find(id)?.recorrectPos(undefined, x, y));

messages.add(MsgId.S2C_24, 'ThingManager', ({ id, attrs }) => {
  const thing = find(id);
  if (!thing) return;
  const bag: NetData = thing.getData();
  const before = attrs.map(({ key }) => bag.getValue(Number(key), 0));
  NetDataManager.parseEyeUserData(attrs, bag);
  for (const [i, { key }] of attrs.entries()) {
    thing.updateAttValue(Number(key), bag.getValue(Number(key), 0), before[i]!);
  }
});

/** Somebody has picked it up: the player, since others see it vanish. */
messages.add(MsgId.S2C_55, 'ThingManager', ({ id }) => {
  const item = ThingManager.instance.getThingBase(id);
  const own = find(GlobalData.selfId);
  if (item instanceof ThingItem && own) item.flyTo(own.node);
});
