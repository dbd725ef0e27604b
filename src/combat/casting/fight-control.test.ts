import { beforeEach, expect, test, vi } from 'vitest';
import { PK_RELATION, SkillStatus, SkillType, ThingType, VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import { enterWorld, goTo, OWN, setMaps } from '../../world/player/testing';
import type { ThingPlayer } from '../../world/player/thing-player';
import { bagOf, pass } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { DASH } from '../conditions/skill-condition-checker';
import '../gathering/register';
import '../skills/register';
import { SkillManager } from '../skills/skill-manager';
import { FightControl } from './fight-control';
import './register';
import { castByHand } from '../quick-bar/cast-by-hand';
import { SkillControl } from './skill-control';
import { SkillNetworkManager } from './skill-network-manager';

const { Normal, StartSing, EndSing, Interrupted } = SkillStatus;
const [BLOW, SPELL, FLASH, TRAP] = [10000, 20001, 20002, 20003];
const shared = {
  name: 'Something',
  mainAttrScope: 'T1',
  needTarget: 1,
  distance: 12,
  castingTime: 0,
  delayHp: 400,
  expend: [],
  action: ['attack'],
  selfEffect: [],
  hitEffect: [],
  bulletEffect: [],
  areaEffect: [],
  effectType: [],
  vocation: ['-1'],
  sound: [],
};

let player: ThingPlayer;
let control: PlayerControl;
let asked: { skillId: string; startSing: number; targetId?: string }[];
/** Answers the last request with a code. */
let refuse: (code: number) => void;
const toasts = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((_id, body, callback) => {
  asked.push(body as (typeof asked)[number]);
  refuse = (code) => callback(...([undefined, code] as unknown as Parameters<typeof callback>));
});

beforeEach(async () => {
  setMaps('m1', 'm2');
  setTable(DataFileName.SkillData, [
    { realId: `${BLOW}001`, id: BLOW, ...shared, skillType: SkillType.NORMAL_ATK, cd: -1 },
    { realId: `${SPELL}001`, id: SPELL, ...shared, skillType: SkillType.YINGCHANG, castingTime: 1000, cd: 0 },
    { realId: `${FLASH}001`, id: FLASH, ...shared, skillType: SkillType.SHUNFUA, cd: 0 },
    { realId: `${DASH}001`, id: DASH, ...shared, skillType: SkillType.SHUNFUA, cd: 0, distance: 60 },
    {
      realId: `${TRAP}001`,
      id: TRAP,
      ...shared,
      skillType: SkillType.SHUNFUA,
      cd: 0,
      mainAttrScope: 'T0',
      needTarget: 0,
    },
  ]);
  asked = [];
  ({ player, control } = await enterWorld());
  GlobalConfig.IS_IN_GAME = true;
  Object.assign(GlobalData.playerData, { vocation: VOCATION.WARRIOR, atkSpeed: 1500 });
  const taught = { lv: 1, exp: 0, type: 0, releaseNum: 1, cdLeft: 0 };
  SkillManager.getInstance().learnAll(
    [BLOW, SPELL, FLASH, DASH, TRAP].map((id) => ({ id: `${id}`, ...taught }) as never),
  );
  FightControl.getInstance();
  toasts.mockClear();
});

function putMonster(x: number, y: number): Thing {
  const monster = ThingManager.instance
    .setOf()!
    .add(
      bagOf('boar', { [NET_ATT.net_type]: ThingType.THING_MONSTER, [NET_ATT.net_x]: x, [NET_ATT.net_y]: y }),
    ) as Thing;
  monster.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  return monster;
}

const answer = (skillId: number, startSing: number, more = {}) =>
  SkillNetworkManager.getInstance().useSkillResp({
    id: OWN,
    skillId: `${skillId}001`,
    castingTime: 0,
    startSing,
    source: 0,
    targetId: 'boar',
    dir: 2,
    targetX: 0,
    targetY: 0,
    releaseX: 0,
    releaseY: 0,
    actors: [],
    ...more,
  });

test('he runs to whom the player has chosen, also when it walks on, and strikes within reach', () => {
  const monster = putMonster(12, 5);
  control.doThingClick(monster);
  pass(0.5);
  expect([player.isMoving(), asked.length]).toEqual([true, 0]);
  monster.setLogicPos(12, 9);
  pass(4);
  expect(asked[0]).toMatchObject({ skillId: `${BLOW}001`, startSing: Normal, targetId: 'boar' });
  expect(Math.hypot(player.node.x - monster.node.x, player.node.y - monster.node.y)).toBeLessThanOrEqual(120);
});

test('he lays no trap for whom the player only looks at', () => {
  const { playerData } = GlobalData;
  const somebody = putMonster(6, 5);
  playerData.skillQuickMap = new Map([[0, { index: 0, skillId: `${TRAP}` }]]) as never;
  playerData.autoSkillList = [`${TRAP}`];
  playerData.targetId = somebody.id;
  somebody.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.FRIEND);
  SkillControl.checkReleaseStatus();
  expect(SkillControl.getAutoUseSkillId()).toBe(0);
  somebody.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  expect(SkillControl.getAutoUseSkillId()).toBe(TRAP);
});

test('the answer to a blow comes late: he strikes, and goes on to where he was sent meanwhile', () => {
  control.doThingClick(putMonster(6, 5));
  PlayerControl.startAutoMoveToMap('m1', 5, 12);
  pass(0.3);
  answer(BLOW, Normal);
  pass(6);
  expect(player.getLogicPos()).toEqual({ x: 5, y: 12 });
});

test('number, bar and death wait for the blow, and come once', () => {
  const monster = putMonster(6, 5);
  control.doThingClick(monster);
  const heard: unknown[] = [];
  const stop = EventCenter.instance.on(EventType.THING_INJURY, (...injury) => heard.push(injury));
  const hit = { status: 1, attackResult: 0, dispX: 0, dispY: 0, monsterExp: 10 };
  answer(BLOW, Normal, { actors: [{ ...hit, id: 'boar', curHp: 0, death: 1 }] });
  stop();
  expect(heard).toEqual([['boar', 0, 0.4]]);
  pass(0.35);
  expect(monster.actionType).not.toBe('die');
  pass(0.1);
  expect(monster.actionType).toBe('die');
  expect(GlobalData.playerData.targetId).toBeNull();
});

test.each([
  ['is over by the clock', () => pass(1.1), EndSing],
  ['is lost when he walks', () => control.startAutoMove('m1', 9, 9), Interrupted],
])('a spell %s, and the server hears of it once', (_how, happen, end) => {
  control.doThingClick(putMonster(6, 5));
  SkillNetworkManager.getInstance().doRequestSkill(SkillManager.getSkill(SPELL)!.model, putMonster(6, 5));
  answer(SPELL, StartSing, { castingTime: 1000 });
  pass(0.2);
  happen();
  pass(2);
  const sung = asked.filter(({ skillId }) => skillId === `${SPELL}001`);
  expect(sung.map(({ startSing }) => startSing)).toEqual([StartSing, end]);
});

test('a spell that has to rest isn’t asked for again before he knows for how long', () => {
  const skill = SkillManager.getSkill(SPELL)!;
  skill.model = { ...skill.model, cd: 500 };
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, StartSing, { castingTime: 1000 });
  pass(1.1);
  expect(SkillControl.useSkill(SPELL, true)).toBe(false);
  answer(SPELL, EndSing);
  pass(0.6);
  expect(SkillControl.useSkill(SPELL, true)).toBe(true);
});

test('before a dash the server hears where he stands', () => {
  const told = vi.mocked(NetClient.sendMsg).mock;
  control.doThingClick(putMonster(12, 5));
  pass(0.5);
  told.calls.length = 0;
  SkillControl.useSkill(DASH);
  expect(asked[0]).toMatchObject({ skillId: `${DASH}001` });
  expect(told.calls.map(([id]) => id)).toEqual([MsgId.C2S_14]);
  player.touchMoveByOffsetPos({ x: -60, y: 0 });
  pass(0.1);
  expect(player.isMoving()).toBe(false);
});

test('a skill that is refused holds back the same question, but no blow', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(FLASH, true);
  pass(0.2);
  expect(asked.length).toBe(1);
  refuse(1);
  pass(0.2);
  expect(asked.map(({ skillId }) => skillId)).toEqual([`${FLASH}001`, `${BLOW}001`]);
});

test('who presses what is just being cast reads nothing; of another refusal he reads why', () => {
  const errors = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  setTable(DataFileName.ErrorData, [{ id: '1', desc: 'No power' }]);
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(FLASH, true);
  SkillControl.manaulUseSkill(FLASH);
  expect(asked.length).toBe(1);
  refuse(1);
  expect(errors).not.toHaveBeenCalled();
  SkillControl.manaulUseSkill(FLASH);
  refuse(1);
  expect(errors.mock.calls).toEqual([['No power']]);
});

test('one thumb steers while the other casts: the nearest enemy is meant, and who finds none reads it', () => {
  const steer = () => {
    control.takeOver();
    player.touchMoveByOffsetPos({ x: 60, y: 0 });
    pass(0.1);
  };
  steer();
  SkillControl.manaulUseSkill(FLASH);
  expect(toasts.mock.calls).toEqual([['No attackable targets nearby']]);
  putMonster(7, 5);
  SkillControl.manaulUseSkill(FLASH);
  expect(asked.map(({ targetId }) => targetId)).toEqual(['boar']);
  answer(FLASH, Normal);
  pass(1);
  expect([player.isFollowMousing(), player.isMoving()]).toEqual([true, true]);
});

test('a second tap while the first is on its way waits, when he can cast it twice', () => {
  control.doThingClick(putMonster(6, 5));
  SkillManager.getInstance().updateTalentRelCount(FLASH, 1);
  SkillManager.getSkill(FLASH)!.releaseNum = 2;
  for (let tap = 0; tap < 2; tap++) SkillControl.manaulUseSkill(FLASH);
  expect(asked.length).toBe(1);
  answer(FLASH, Normal);
  pass(1.5);
  expect(asked.filter(({ skillId }) => skillId === `${FLASH}001`).length).toBe(2);
});

test('between two blows the button asks for nothing', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.manaulUseSkill();
  answer(BLOW, Normal);
  SkillControl.manaulUseSkill();
  expect(asked.length).toBe(1);
});

test('no monster beside his way keeps him from the plant that he is sent to', () => {
  putMonster(6, 5);
  pass(1);
  expect(GlobalData.playerData.isAutoFighting).toBe(true);
  const plant = { [NET_ATT.net_type]: ThingType.THING_COLLECT, [NET_ATT.net_pk_relation]: PK_RELATION.COLLECT };
  const place = { [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 16, [NET_ATT.net_collecttime]: 3000 };
  control.doThingClick(ThingManager.instance.setOf()!.add(bagOf('plant', { ...plant, ...place })) as Thing);
  pass(6);
  expect([player.getLogicPos(), GlobalData.playerData.targetId]).toEqual([{ x: 5, y: 16 }, 'plant']);
});

test('who has fallen has no target when he gets up', () => {
  control.doThingClick(putMonster(6, 5));
  player.getData().setValue(NET_ATT.net_dead, 1);
  pass(0.1);
  expect(GlobalData.playerData.targetId).toBeNull();
});

test('near an enemy he begins by himself, but not under a finger, while a gate opens, or on a journey', () => {
  putMonster(8, 5);
  GlobalConfig.rockTouched = true;
  pass(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  GlobalConfig.rockTouched = false;
  const gate = vi.spyOn(MapManager.prototype, 'isTransferPending', 'get').mockReturnValue(true);
  pass(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  gate.mockRestore();
  player.isAway = true;
  pass(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  player.isAway = false;
  pass(0.7);
  expect(GlobalData.playerData.isAutoFighting).toBe(true);
});

test('in a dungeon he begins nothing more by himself when the player wants to lead him, until he strikes', () => {
  const fight = FightControl.getInstance();
  GlobalData.playerData.curMapId = 'f1';
  putMonster(8, 5);
  pass(0.7);
  expect(fight.CanAutoFight).toBe(true);
  fight.changeFubenAutoFight(false);
  pass(1.5);
  expect(fight.CanAutoFight).toBe(false);
  castByHand();
  pass(0.7);
  expect(fight.CanAutoFight).toBe(true);
});

test('who has strayed turns back, but not to a place on another map', async () => {
  control.GuajiDian = { x: 330, y: 330 };
  player.setLogicPos(15, 5);
  pass(5);
  expect(player.getLogicPos()).toEqual({ x: 5, y: 5 });
  await goTo('m2', 15, 5);
  pass(2);
  expect(player.getLogicPos()).toEqual({ x: 15, y: 5 });
});

test('a mage walks up to nobody for what only reaches his arm', () => {
  const { playerData } = GlobalData;
  playerData.skillQuickMap = new Map([[0, { index: 0, skillId: `${FLASH}` }]]) as never;
  playerData.autoSkillList = [`${FLASH}`];
  const monster = putMonster(9, 5);
  playerData.targetId = monster.id;
  SkillControl.checkReleaseStatus();
  const next = () => SkillControl.getAutoUseSkillId();
  expect(next()).toBe(FLASH);
  playerData.vocation = VOCATION.MAGE;
  expect(next()).toBe(0);
  monster.setLogicPos(6, 5);
  expect(next()).toBe(FLASH);
});

test('what a buff withholds isn’t cast automatically', () => {
  const { playerData } = GlobalData;
  playerData.skillQuickMap = new Map([[0, { index: 0, skillId: `${FLASH}` }]]) as never;
  playerData.autoSkillList = [`${FLASH}`];
  playerData.targetId = putMonster(6, 5).id;
  SkillControl.checkReleaseStatus();
  const next = () => SkillControl.getAutoUseSkillId();
  player.buffData.set('silence', { model: { withheldSkills: [FLASH] } } as never);
  expect(next()).toBe(0);
  player.buffData.clear();
  expect(next()).toBe(FLASH);
});

test('he begins the next spell before he hears that the last one is over, and ends it as well', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, StartSing, { castingTime: 1000 });
  pass(1.1);
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, EndSing);
  answer(SPELL, StartSing, { castingTime: 1000 });
  pass(1.1);
  const sung = asked.filter(({ skillId }) => skillId === `${SPELL}001`);
  expect(sung.map(({ startSing }) => startSing)).toEqual([StartSing, EndSing, StartSing, EndSing]);
});

/** Whom he chooses by himself when he has so much health, of a hundred. */
function chosenWith(health: number): string | null {
  player.getData().setValue(NET_ATT.net_maxHp, 100);
  player.getData().setValue(NET_ATT.net_currHp, health);
  pass(1);
  return GlobalData.playerData.targetId;
}

test('he doesn’t rest where it hurts', () => {
  putMonster(6, 5);
  expect([chosenWith(40), chosenWith(45), chosenWith(35)]).toEqual([null, null, 'boar']);
});

test('when he is tired he rests before he looks for the next enemy, unless somebody strikes him', () => {
  const monster = putMonster(6, 5);
  expect([chosenWith(40), chosenWith(80)]).toEqual([null, null]);
  expect(chosenWith(90)).toBe('boar');
  control.clearTarget();
  expect(chosenWith(40)).toBeNull();
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, monster);
  expect(chosenWith(40)).toBe('boar');
});

function putRival(x: number, y: number, more = {}): Thing {
  const values = { [NET_ATT.net_type]: ThingType.THING_USER, [NET_ATT.net_x]: x, [NET_ATT.net_y]: y, ...more };
  return ThingManager.instance.setOf()!.add(bagOf('rival', values)) as Thing;
}

test('he doesn’t rest while another player strikes him', () => {
  const rival = putRival(30, 30);
  GlobalData.playerData.isAutoFighting = true;
  chosenWith(40);
  expect(FightControl.getInstance().isResting).toBe(true);
  rival.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, rival);
  pass(0.1);
  expect(FightControl.getInstance().isResting).toBe(false);
});

test('who stands about leaves players alone until one strikes him', () => {
  const rival = putRival(7, 5, { [NET_ATT.net_pk_relation]: PK_RELATION.ENEMY });
  pass(2);
  expect(GlobalData.playerData.targetId).toBeNull();
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, rival);
  pass(1);
  expect(GlobalData.playerData.targetId).toBe('rival');
});

test('whoever strikes him while he gathers isn’t chosen before he has finished', () => {
  const monster = putMonster(6, 5);
  control.isCollecting = true;
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, monster);
  pass(1);
  expect(GlobalData.playerData.targetId).toBeNull();
  control.isCollecting = false;
  pass(1);
  expect(GlobalData.playerData.targetId).toBe('boar');
});

test('on a battlefield he doesn’t rest beside an enemy, even before that one strikes', () => {
  setTable(DataFileName.MapConfig, [{ id: 'm1', special: 14 }]);
  expect(chosenWith(40)).toBeNull();
  putRival(7, 5);
  expect(chosenWith(40)).toBe('rival');
});

test('when he gets up again he leaves alone who has killed him, until he feels better', () => {
  const bag = player.getData();
  bag.setValue(NET_ATT.net_maxHp, 100);
  control.doThingClick(putMonster(6, 5));
  player.setAttValue(NET_ATT.net_currHp, 0);
  player.setAttValue(NET_ATT.net_dead, 1);
  pass(1);
  player.setAttValue(NET_ATT.net_dead, 0);
  player.setAttValue(NET_ATT.net_currHp, 50);
  pass(3);
  expect(GlobalData.playerData.targetId).toBeNull();
  bag.setValue(NET_ATT.net_currHp, 90);
  pass(1);
  expect(GlobalData.playerData.targetId).toBe('boar');
});

test('where nobody fights by himself he reads it once, until he has moved', () => {
  vi.spyOn(MapManager.prototype, 'canAutoFight', 'get').mockReturnValue(false);
  putMonster(8, 5);
  pass(3);
  expect(toasts).toHaveBeenCalledTimes(1);
  vi.restoreAllMocks();
});
