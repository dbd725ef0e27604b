/*
 * Builds the bodies of server messages and delivers them at once or, for walks, on a schedule; it
 * changes no character directly. The functions that add something return its new id, which a
 * caller needs to change or remove it later. One counter serves all kinds, so no two ids end in
 * the same number. walkTo works out the whole path and its timing first, then leaves one scheduled
 * message for each point.
 */
import { weaponsOf } from '../sandbox/tables/role-creation';
import { ThingType } from '../src/core/constants/codes';
import { MyUtils } from '../src/core/my-utils';
import { GlobalData } from '../src/core/record/global-data';
import { NET_ATT } from '../src/core/record/net-att';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { schedule } from '../src/engine/schedule';
import { MsgId } from '../src/net/message-proto';
import { messages } from '../src/net/messages';
import { type Point, ThingUtils } from '../src/world/geometry/thing-utils';
import { AStarPath } from '../src/world/grid/a-star-path';
import { creatureTable, gatherableTable, npcTable } from '../src/world/things/tables';
import type { Thing, WalkPoint } from '../src/world/things/thing';

/** Stands in for the game server: players and monsters of a gallery page appear, walk and disappear by its messages. */

const names = ['Tamsin', 'Bramwell', 'Sable', 'Orrin', 'Ines', 'Wren', 'Corin', 'Maud', 'Perrin', 'Isolde'];
/**
 * In the unit of the messages. walkTo divides by 100 to get pixels per second: 200 for a player,
 * 90 for a monster.
 */
const WALKING_SPEED = { player: 20_000, monster: 9000 };
const FULL_HEALTH = 1000;

let count = 0;
/**
 * The list must not be empty: the `!` only quiets the compiler, and the result would be undefined.
 */
const pickRandom = <T>(list: readonly T[]): T => list[MyUtils.randomNum(0, list.length - 1)]!;

const sendMessage = (number: number, body: object): void => messages.deliver(number, body);

export function addPlayer({ x, y }: Point, vocation = MyUtils.randomNum(1, 6)): string {
  const id = `player${++count}`;
  const playerMsg = {
    id,
    x,
    y,
    race: MyUtils.randomNum(1, 7),
    vocation,
    name: `s1.${pickRandom(names)}`,
    speed: WALKING_SPEED.player,
    currHp: FULL_HEALTH,
    maxHp: FULL_HEALTH,
    lv: 20,
    sex: 1,
    death: 0,
    group: 0,
    equiplv: 1,
    gonghuiName: 'Lanternfolk',
    chenghaoId: count % 4 ? '' : '1',
    mountId: '',
    junXianId: '',
    pifuId: '',
  };
  // Sends two entries whatever the class carries; a hand without a weapon gets an empty tempId.
  const equipList = [0, 1].map((hand) => ({ tempId: weaponsOf(vocation)[hand] ?? '' }));
  sendMessage(MsgId.S2C_16, {
    players: [{ playerMsg, masterName: '', reliveTime: 8000, currEquipUse: 2, equipList, cpEquipList: [] }],
  });
  return id;
}

export function addMonster(type: number, tempId: string, { x, y }: Point, ownerId = ''): string {
  // Many creatures can share a tempId, so it is the counter that keeps their ids apart.
  const id = `${tempId}_${++count}`;
  const monster = {
    id,
    type,
    tempId,
    x,
    y,
    ownerId,
    dir: pickRandom([2, 6]),
    speed: WALKING_SPEED.monster,
    currHp: FULL_HEALTH,
    maxHp: FULL_HEALTH,
    lv: 3,
    name: '',
    group: 0,
    monsterType: 1,
    collectTime: 1000,
    death: 0,
  };
  sendMessage(MsgId.S2C_17, { list: [monster] });
  return id;
}

/**
 * Adds a character, monster or thing of each kind at a cell. `owner` is the one selected last: pets and traps belong to
 * it.
 */
export const addByKind: Readonly<Record<string, (at: Point, owner: string) => string>> = {
  // The wrapper drops the owner, which addPlayer would otherwise take as the vocation, its second
  // parameter.
  Player: (at) => addPlayer(at),
  Monster: (at) => addMonster(ThingType.THING_MONSTER, pickRandom(creatureTable.all()).id, at),
  NPC: (at) => addMonster(ThingType.THING_NPC, pickRandom(npcTable.all()).id, at),
  Pet: (at, owner) => addMonster(ThingType.THING_FOLLOWER, pickRandom(['P100001', 'P100002']), at, owner),
  Herb: (at) => addMonster(ThingType.THING_COLLECT, pickRandom(gatherableTable.all()).id, at),
  // Items have a message of their own, with a starting point besides the target: an item for cell
  // (10, 8) comes from (8, 7).
  Item(at) {
    const id = `item${++count}`;
    const tempId = pickRandom(['I0010001', 'I0030004', 'E0010007']);
    sendMessage(MsgId.S2C_18, {
      list: [{ id, tempId, count: 1, ...at, fromX: at.x - 2, fromY: at.y - 1, ownerId: '' }],
    });
    return id;
  },
  Trap({ x, y }, ownerId) {
    const id = `trap${++count}`;
    sendMessage(MsgId.S2C_31, {
      list: [{ id, tempId: pickRandom(['frost', 'fire']), skillId: '', ownerId, x, y, dir: 0, leftTime: 5000 }],
    });
    return id;
  },
};

/**
 * Walks a character to a cell. Sends one message for each straight part of the path, as the server does. `lateness`
 * returns the delay of each message in milliseconds.
 */
export function walkTo(thing: Thing, to: Point, lateness: () => number): void {
  // The path is found on the grid of the map the character is in. Without a path, no message is
  // sent.
  const way = AStarPath.find(thing.getLogicPos(), to, thing.home.scene.map.grid);
  if (!way) return;
  const { x: px, y: py } = thing.node;
  // The first point pairs the current cell with the actual pixel position of the node, so the walk
  // begins where the character is drawn and not where its cell would put it.
  const points: WalkPoint[] = [{ ...thing.getLogicPos(), px, py }];
  for (const { x, y } of way) {
    const place = ThingUtils.logicPos2PixesPos(x, y);
    points.push({ x, y, px: place.x, py: place.y });
  }
  const speed = (thing.type === ThingType.THING_MONSTER ? WALKING_SPEED.monster : WALKING_SPEED.player) / 100;
  let seconds = 0;
  for (const [i, point] of points.entries()) {
    const next = points[i + 1];
    // The planned beginning of this part, without the lateness, so a delayed message still carries
    // the time at which the walk should have got here.
    const time = SvrTimeUtils.clientTime + seconds * 1000;
    const body = {
      id: thing.id,
      mapId: GlobalData.playerData.curMapId,
      dir: 0,
      time,
      points: next ? [point, next] : [point],
    };
    // Each point but the last is sent together with the next one; the last goes alone under a
    // different message number. The lateness shifts only this message and doesn't add up over the
    // path.
    schedule(thing, () => sendMessage(next ? MsgId.S2C_13 : MsgId.S2C_14, body), seconds + lateness() / 1000, 1);
    // A part of 300 pixels takes a player 1.5 seconds at 200 pixels per second, so the message for
    // the next part is due 1.5 seconds later.
    if (next) seconds += Math.hypot(next.px - point.px, next.py - point.py) / speed;
  }
}

/**
 * Object.entries turns the attribute numbers into strings, so { 5: '7' } is sent as key '5' with
 * value '7'.
 */
export const changeAttributes = (id: string, attrs: Readonly<Record<number, string>>): void =>
  sendMessage(MsgId.S2C_11, { id, attrs: Object.entries(attrs).map(([key, value]) => ({ key, value })) });

/** Lets a character mount or dismount. Each time the mount is a random one. */
export function toggleMount({ id, isRiding }: Thing): void {
  // The mount id goes out first, so it is known when the message to mount arrives. `isRiding` was
  // read on entry, so this message can't affect the choice below.
  changeAttributes(id, { [NET_ATT.net_mountId]: pickRandom(['1001', '1002', '1003']) });
  sendMessage(isRiding ? MsgId.S2C_687 : MsgId.S2C_686, { strs: [id] });
}

export const removeThing = (id: string): void => sendMessage(MsgId.S2C_28, { str: id });
