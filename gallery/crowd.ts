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
import { creatureTable, gatherableTable, personTable } from '../src/world/things/tables';
import type { Thing, WalkPoint } from '../src/world/things/thing';

/** Stands in for the game server: whoever lives on the page comes, walks and goes by its messages. */

const names = ['Tamsin', 'Bramwell', 'Sable', 'Orrin', 'Ines', 'Wren', 'Corin', 'Maud', 'Perrin', 'Isolde'];
const SPEED = { player: 20_000, monster: 9000 };
const HEALTH = 1000;

let count = 0;
const pick = <T>(list: readonly T[]): T => list[MyUtils.randomNum(0, list.length - 1)]!;

const tell = (number: number, body: object): void => messages.deliver(number, body);

export function putPlayer({ x, y }: Point, vocation = MyUtils.randomNum(1, 6)): string {
  const id = `player${++count}`;
  const playerMsg = {
    id,
    x,
    y,
    race: MyUtils.randomNum(1, 7),
    vocation,
    name: `s1.${pick(names)}`,
    speed: SPEED.player,
    currHp: HEALTH,
    maxHp: HEALTH,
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
  const equipList = [0, 1].map((hand) => ({ tempId: weaponsOf(vocation)[hand] ?? '' }));
  tell(MsgId.S2C_16, {
    players: [{ playerMsg, masterName: '', reliveTime: 8000, currEquipUse: 2, equipList, cpEquipList: [] }],
  });
  return id;
}

export function putMonster(type: number, tempId: string, { x, y }: Point, ownerId = ''): string {
  const id = `${tempId}_${++count}`;
  const monster = {
    id,
    type,
    tempId,
    x,
    y,
    ownerId,
    dir: pick([2, 6]),
    speed: SPEED.monster,
    currHp: HEALTH,
    maxHp: HEALTH,
    lv: 3,
    name: '',
    group: 0,
    monsterType: 1,
    collectTime: 1000,
    death: 0,
  };
  tell(MsgId.S2C_17, { list: [monster] });
  return id;
}

/** How each kind comes into the world; the last one chosen may own it. */
export const kinds: Readonly<Record<string, (at: Point, owner: string) => string>> = {
  Player: (at) => putPlayer(at),
  Monster: (at) => putMonster(ThingType.THING_MONSTER, pick(creatureTable.all()).id, at),
  NPC: (at) => putMonster(ThingType.THING_NPC, pick(personTable.all()).id, at),
  Pet: (at, owner) => putMonster(ThingType.THING_FOLLOWER, pick(['P100001', 'P100002']), at, owner),
  Herb: (at) => putMonster(ThingType.THING_COLLECT, pick(gatherableTable.all()).id, at),
  Item(at) {
    const id = `item${++count}`;
    const tempId = pick(['I0010001', 'I0030004', 'E0010007']);
    tell(MsgId.S2C_18, { list: [{ id, tempId, count: 1, ...at, fromX: at.x - 2, fromY: at.y - 1, ownerId: '' }] });
    return id;
  },
  Trap({ x, y }, ownerId) {
    const id = `trap${++count}`;
    tell(MsgId.S2C_31, {
      list: [{ id, tempId: pick(['frost', 'fire']), skillId: '', ownerId, x, y, dir: 0, leftTime: 5000 }],
    });
    return id;
  },
};

/** As the server would, in legs; each message takes its own time. */
export function send(thing: Thing, to: Point, lateness: () => number): void {
  const way = AStarPath.find(thing.getLogicPos(), to, thing.home.scene.map.grid);
  if (!way) return;
  const { x: px, y: py } = thing.node;
  const points: WalkPoint[] = [{ ...thing.getLogicPos(), px, py }];
  for (const { x, y } of way) {
    const place = ThingUtils.logicPos2PixesPos(x, y);
    points.push({ x, y, px: place.x, py: place.y });
  }
  const speed = (thing.type === ThingType.THING_MONSTER ? SPEED.monster : SPEED.player) / 100;
  let seconds = 0;
  for (const [i, point] of points.entries()) {
    const next = points[i + 1];
    const time = SvrTimeUtils.clientTime + seconds * 1000;
    const body = {
      id: thing.id,
      mapId: GlobalData.playerData.curMapId,
      dir: 0,
      time,
      points: next ? [point, next] : [point],
    };
    schedule(thing, () => tell(next ? MsgId.S2C_13 : MsgId.S2C_14, body), seconds + lateness() / 1000, 1);
    if (next) seconds += Math.hypot(next.px - point.px, next.py - point.py) / speed;
  }
}

export const change = (id: string, attrs: Readonly<Record<number, string>>): void =>
  tell(MsgId.S2C_11, { id, attrs: Object.entries(attrs).map(([key, value]) => ({ key, value })) });

/** Sits up on some mount, or comes down from it. */
export function ride({ id, isRiding }: Thing): void {
  change(id, { [NET_ATT.net_mountId]: pick(['1001', '1002', '1003']) });
  tell(isRiding ? MsgId.S2C_687 : MsgId.S2C_686, { strs: [id] });
}

export const remove = (id: string): void => tell(MsgId.S2C_28, { str: id });
