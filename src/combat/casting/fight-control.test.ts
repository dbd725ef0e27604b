/*
 * Plays whole fights with the game's own classes while the network is mocked. Requests with a
 * callback are collected in `asked`, `refuse` rejects the latest of them, and `answer` hands a
 * server message to the skill network manager. A test usually places a thing, clicks it or sets
 * some state, lets time run with `passSeconds`, and then looks at requests, movement or target.
 * Nothing is answered by itself, so a request stays open until the test answers it or it times
 * out.
 */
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
import { enterWorld, goTo, OWN_ID, setMaps } from '../../world/player/testing';
import type { ThingPlayer } from '../../world/player/thing-player';
import { createNetData, passSeconds } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { DASH_SKILL_ID } from '../conditions/skill-condition-checker';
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
/**
 * The rows below spread these values first and then override what differs, such as the scope and
 * `needTarget` of the trap.
 */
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
/**
 * Bodies of the requests with a callback, in the order of sending. Plain messages go through
 * `sendMsg` and don't appear here.
 */
let asked: { skillId: string; startSing: number; targetId?: string }[];
/** Answers the last request with a refusal code. */
let refuse: (code: number) => void;
const toasts = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
// Each request replaces `refuse`, so a test can only refuse the latest one. The callback gets no
// answer, just the code, which is the case that `requestSkill` treats as a refusal.
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((_id, body, callback) => {
  asked.push(body as (typeof asked)[number]);
  refuse = (code) => callback(...([undefined, code] as unknown as Parameters<typeof callback>));
});

beforeEach(async () => {
  setMaps('m1', 'm2');
  // Requests carry `realId`, not `id`, which is why the tests look for ids that end in 001.
  setTable(DataFileName.SkillData, [
    { realId: `${BLOW}001`, id: BLOW, ...shared, skillType: SkillType.NORMAL_ATK, cd: -1 },
    { realId: `${SPELL}001`, id: SPELL, ...shared, skillType: SkillType.YINGCHANG, castingTime: 1000, cd: 0 },
    { realId: `${FLASH}001`, id: FLASH, ...shared, skillType: SkillType.SHUNFUA, cd: 0 },
    { realId: `${DASH_SKILL_ID}001`, id: DASH_SKILL_ID, ...shared, skillType: SkillType.SHUNFUA, cd: 0, distance: 60 },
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
  // The warrior is the default because one test below shows that a mage chooses skills
  // differently.
  Object.assign(GlobalData.playerData, { vocation: VOCATION.WARRIOR, atkSpeed: 1500 });
  const taught = { lv: 1, exp: 0, type: 0, releaseNum: 1, cdLeft: 0 };
  SkillManager.getInstance().setSkills(
    [BLOW, SPELL, FLASH, DASH_SKILL_ID, TRAP].map((id) => ({ id: `${id}`, ...taught }) as never),
  );
  FightControl.getInstance();
  // Comes last, so that texts shown while the world is set up don't count in tests that check the
  // exact calls.
  toasts.mockClear();
});

/**
 * The id is `boar` in each call, the same id that `answer` names as the target by default. The
 * relation makes the monster an enemy; a test may change it afterwards.
 */
function putMonster(x: number, y: number): Thing {
  const monster = ThingManager.instance
    .setOf()!
    .add(
      createNetData('boar', { [NET_ATT.net_type]: ThingType.THING_MONSTER, [NET_ATT.net_x]: x, [NET_ATT.net_y]: y }),
    ) as Thing;
  monster.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  return monster;
}

/**
 * Builds the server's message about a cast of the own character. `startSing` tells the phase:
 * `StartSing` accepts a spell, `EndSing` reports its result, and `Normal` stands for a cast
 * without singing. Without `actors` in `more`, nobody is hit.
 */
const answer = (skillId: number, startSing: number, more = {}) =>
  SkillNetworkManager.getInstance().useSkillResp({
    id: OWN_ID,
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

test('the character follows a moving target, and attacks within range', () => {
  const monster = putMonster(12, 5);
  control.doThingClick(monster);
  passSeconds(0.5);
  // After half a second he is still on his way: a request at this point would mean an attack from
  // out of range.
  expect([player.isMoving(), asked.length]).toEqual([true, 0]);
  // The target leaves the spot that was clicked, so a path to the old position isn't enough.
  monster.setLogicPos(12, 9);
  passSeconds(4);
  expect(asked[0]).toMatchObject({ skillId: `${BLOW}001`, startSing: Normal, targetId: 'boar' });
  expect(Math.hypot(player.node.x - monster.node.x, player.node.y - monster.node.y)).toBeLessThanOrEqual(120);
});

// The trap has scope T0 and needs no target, so its row alone wouldn't keep it back. Only the
// relation of the selected thing changes between the two checks.
test('auto-battle lays no trap for a player who is only selected', () => {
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

test('after a late answer to an attack, the character goes on to where he was sent meanwhile', () => {
  control.doThingClick(putMonster(6, 5));
  PlayerControl.startAutoMoveToMap('m1', 5, 12);
  passSeconds(0.3);
  // The answer arrives when he has been walking for 0.3 seconds. It must not cancel the walk or
  // lead him back to the monster.
  answer(BLOW, Normal);
  passSeconds(6);
  expect(player.getLogicPos()).toEqual({ x: 5, y: 12 });
});

test('damage number, health bar and death wait until the hit lands, and are shown once', () => {
  const monster = putMonster(6, 5);
  control.doThingClick(monster);
  const heard: unknown[] = [];
  const stop = EventCenter.instance.on(EventType.THING_INJURY, (...injury) => heard.push(injury));
  const hit = { status: 1, attackResult: 0, dispX: 0, dispY: 0, monsterExp: 10 };
  answer(BLOW, Normal, { actors: [{ ...hit, id: 'boar', curHp: 0, death: 1 }] });
  stop();
  // The event is sent at once and carries the delay of 0.4 seconds; the length of the list shows
  // that it is sent only once.
  expect(heard).toEqual([['boar', 0, 0.4]]);
  // 0.35 seconds is just before the hit lands, and 0.45 just after it.
  passSeconds(0.35);
  expect(monster.actionType).not.toBe('die');
  passSeconds(0.1);
  expect(monster.actionType).toBe('die');
  expect(GlobalData.playerData.targetId).toBeNull();
});

test.each([
  ['ends by the clock', () => passSeconds(1.1), EndSing],
  ['is interrupted by walking', () => control.startAutoMove('m1', 9, 9), Interrupted],
])('a spell %s, and the server is told once', (_how, happen, end) => {
  control.doThingClick(putMonster(6, 5));
  SkillNetworkManager.getInstance().doRequestSkill(SkillManager.getSkill(SPELL)!.model, putMonster(6, 5));
  // Only accepted casts are ended by the clock or by walking, so without this answer neither case
  // would send an end.
  answer(SPELL, StartSing, { castingTime: 1000 });
  passSeconds(0.2);
  happen();
  // Runs well past the 1000 ms of the spell. If the interrupted cast were still tracked, the clock
  // would now end it a second time.
  passSeconds(2);
  // Base attacks may be requested in between, so only the requests for the spell are compared.
  const sung = asked.filter(({ skillId }) => skillId === `${SPELL}001`);
  expect(sung.map(({ startSing }) => startSing)).toEqual([StartSing, end]);
});

test('a spell isn’t requested again before its cooldown is known', () => {
  const skill = SkillManager.getSkill(SPELL)!;
  // A copy, so that the cooldown of 500 ms doesn't change the table row itself.
  skill.model = { ...skill.model, cd: 500 };
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, StartSing, { castingTime: 1000 });
  passSeconds(1.1);
  // The spell has ended by the clock and its end was sent, but the result is still to come. The
  // answer below starts the cooldown, which is over 0.6 seconds later.
  expect(SkillControl.useSkill(SPELL, true)).toBe(false);
  answer(SPELL, EndSing);
  passSeconds(0.6);
  expect(SkillControl.useSkill(SPELL, true)).toBe(true);
});

test('the server gets the character’s position before a dash', () => {
  const told = vi.mocked(NetClient.sendMsg).mock;
  control.doThingClick(putMonster(12, 5));
  passSeconds(0.5);
  // Drops the messages of the walk so far, so that the one checked below was sent because of the
  // dash.
  told.calls.length = 0;
  SkillControl.useSkill(DASH_SKILL_ID);
  expect(asked[0]).toMatchObject({ skillId: `${DASH_SKILL_ID}001` });
  expect(told.calls.map(([id]) => id)).toEqual([MsgId.C2S_14]);
  // Steering must not move him while the dash is unanswered, or he would leave the position that
  // the server was just told.
  player.touchMoveByOffsetPos({ x: -60, y: 0 });
  passSeconds(0.1);
  expect(player.isMoving()).toBe(false);
});

// A refused skill keeps its entry among the open requests and so blocks skills until the timeout,
// while base attacks have a list of their own. Before the refusal the skill may still begin any
// moment, so no base attack is sent beside it.
test('a refused skill isn’t requested again at once, but base attacks are', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(FLASH, true);
  passSeconds(0.2);
  expect(asked.length).toBe(1);
  refuse(1);
  passSeconds(0.2);
  expect(asked.map(({ skillId }) => skillId)).toEqual([`${FLASH}001`, `${BLOW}001`]);
});

test('pressing a skill that is being cast shows no text; other refusals show the reason', () => {
  const errors = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  setTable(DataFileName.ErrorData, [{ id: '1', desc: 'No power' }]);
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(FLASH, true);
  SkillControl.manaulUseSkill(FLASH);
  // The press by hand added no request, so the refusal that follows belongs to the first,
  // automatic one and stays silent. The next press sends its own request, and its refusal is
  // shown.
  expect(asked.length).toBe(1);
  refuse(1);
  expect(errors).not.toHaveBeenCalled();
  SkillControl.manaulUseSkill(FLASH);
  refuse(1);
  expect(errors.mock.calls).toEqual([['No power']]);
});

test('a skill that is pressed while steering targets the nearest enemy, or says that there is none', () => {
  // Takes control from the automatic movement first, then moves as a touch would, and lets a
  // moment pass so that the steering takes effect.
  const steer = () => {
    control.takeOver();
    player.touchMoveByOffsetPos({ x: 60, y: 0 });
    passSeconds(0.1);
  };
  steer();
  SkillControl.manaulUseSkill(FLASH);
  expect(toasts.mock.calls).toEqual([['No attackable targets nearby']]);
  putMonster(7, 5);
  SkillControl.manaulUseSkill(FLASH);
  expect(asked.map(({ targetId }) => targetId)).toEqual(['boar']);
  answer(FLASH, Normal);
  passSeconds(1);
  // The cast must not end the steering: he goes on following the touch afterwards.
  expect([player.isFollowMousing(), player.isMoving()]).toEqual([true, true]);
});

test('a second press before the first answer is queued if the skill has two charges', () => {
  control.doThingClick(putMonster(6, 5));
  SkillManager.getInstance().updateTalentRelCount(FLASH, 1);
  SkillManager.getSkill(FLASH)!.releaseNum = 2;
  for (let tap = 0; tap < 2; tap++) SkillControl.manaulUseSkill(FLASH);
  // The second tap isn't lost, but it waits: its request goes out only after the first has been
  // answered.
  expect(asked.length).toBe(1);
  answer(FLASH, Normal);
  passSeconds(1.5);
  expect(asked.filter(({ skillId }) => skillId === `${FLASH}001`).length).toBe(2);
});

test('pressing the attack button between two attacks sends no request', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.manaulUseSkill();
  answer(BLOW, Normal);
  // No time has passed since the answer, so the interval between two attacks is still running.
  SkillControl.manaulUseSkill();
  expect(asked.length).toBe(1);
});

test('monsters on the way don’t keep the character from a plant that he is sent to', () => {
  putMonster(6, 5);
  passSeconds(1);
  // Makes sure that auto-battle is really on before he is sent away; otherwise the monster would
  // be no temptation.
  expect(GlobalData.playerData.isAutoFighting).toBe(true);
  const plant = { [NET_ATT.net_type]: ThingType.THING_COLLECT, [NET_ATT.net_pk_relation]: PK_RELATION.COLLECT };
  const place = { [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 16, [NET_ATT.net_collecttime]: 3000 };
  control.doThingClick(ThingManager.instance.setOf()!.add(createNetData('plant', { ...plant, ...place })) as Thing);
  passSeconds(6);
  expect([player.getLogicPos(), GlobalData.playerData.targetId]).toEqual([{ x: 5, y: 16 }, 'plant']);
});

test('a revived character has no target', () => {
  control.doThingClick(putMonster(6, 5));
  // The target is dropped on death already, so none is left when he revives.
  player.getData().setValue(NET_ATT.net_dead, 1);
  passSeconds(0.1);
  expect(GlobalData.playerData.targetId).toBeNull();
});

// Each block sets one obstacle, waits 1.5 seconds and removes it again. The last block needs only
// 0.7 seconds to start the battle, which shows that the earlier waits were long enough.
test('auto-battle starts near an enemy, but not while the player steers, a portal opens, or the character travels', () => {
  putMonster(8, 5);
  GlobalConfig.rockTouched = true;
  passSeconds(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  GlobalConfig.rockTouched = false;
  const gate = vi.spyOn(MapManager.prototype, 'isTransferPending', 'get').mockReturnValue(true);
  passSeconds(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  gate.mockRestore();
  player.isAway = true;
  passSeconds(1.5);
  expect(GlobalData.playerData.isAutoFighting).toBe(false);
  player.isAway = false;
  passSeconds(0.7);
  expect(GlobalData.playerData.isAutoFighting).toBe(true);
});

test('in a dungeon, auto-battle stops when the player steers, until the player attacks', () => {
  const fight = FightControl.getInstance();
  GlobalData.playerData.curMapId = 'f1';
  putMonster(8, 5);
  passSeconds(0.7);
  expect(fight.CanAutoFight).toBe(true);
  fight.changeFubenAutoFight(false);
  // Twice the time that auto-battle needed to start above, so it really stays off instead of
  // starting again.
  passSeconds(1.5);
  expect(fight.CanAutoFight).toBe(false);
  castByHand();
  passSeconds(0.7);
  expect(fight.CanAutoFight).toBe(true);
});

test('a character that has strayed turns back, but not to a position on another map', async () => {
  // The point is given in pixels and lies in cell 5, 5, to which he is expected to return.
  control.GuajiDian = { x: 330, y: 330 };
  player.setLogicPos(15, 5);
  passSeconds(5);
  expect(player.getLogicPos()).toEqual({ x: 5, y: 5 });
  // The point was set on the first map. On the second one the same coordinates mean nothing, so he
  // has to stay where he arrived.
  await goTo('m2', 15, 5);
  passSeconds(2);
  expect(player.getLogicPos()).toEqual({ x: 15, y: 5 });
});

test('a mage doesn’t walk up to an enemy for a melee skill', () => {
  const { playerData } = GlobalData;
  playerData.skillQuickMap = new Map([[0, { index: 0, skillId: `${FLASH}` }]]) as never;
  playerData.autoSkillList = [`${FLASH}`];
  const monster = putMonster(9, 5);
  playerData.targetId = monster.id;
  SkillControl.checkReleaseStatus();
  const next = () => SkillControl.getAutoUseSkillId();
  // The warrior gets the skill although he would have to walk up to the monster. The mage gets it
  // only when the monster stands close by.
  expect(next()).toBe(FLASH);
  playerData.vocation = VOCATION.MAGE;
  expect(next()).toBe(0);
  monster.setLogicPos(6, 5);
  expect(next()).toBe(FLASH);
});

test('auto-battle doesn’t cast skills that a buff withholds', () => {
  const { playerData } = GlobalData;
  playerData.skillQuickMap = new Map([[0, { index: 0, skillId: `${FLASH}` }]]) as never;
  playerData.autoSkillList = [`${FLASH}`];
  playerData.targetId = putMonster(6, 5).id;
  SkillControl.checkReleaseStatus();
  const next = () => SkillControl.getAutoUseSkillId();
  // The buff is put straight into the player's data. The choice is computed anew on each call, so
  // clearing the data has an effect at once.
  player.buffData.set('silence', { model: { withheldSkills: [FLASH] } } as never);
  expect(next()).toBe(0);
  player.buffData.clear();
  expect(next()).toBe(FLASH);
});

// Unlike in the test with a cooldown of 500 ms, this spell has none and may be requested while the
// last result is still open. The late `EndSing` must then not remove the new cast, which isn't
// accepted yet; otherwise the fourth request, its end, would be missing.
test('the next spell begins before the answer about the last one, and ends as well', () => {
  control.doThingClick(putMonster(6, 5));
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, StartSing, { castingTime: 1000 });
  passSeconds(1.1);
  SkillControl.useSkill(SPELL, true);
  answer(SPELL, EndSing);
  answer(SPELL, StartSing, { castingTime: 1000 });
  passSeconds(1.1);
  const sung = asked.filter(({ skillId }) => skillId === `${SPELL}001`);
  expect(sung.map(({ startSing }) => startSing)).toEqual([StartSing, EndSing, StartSing, EndSing]);
});

/** Returns the id of the target that the character selects by himself at a given health out of 100. */
function targetAtHealth(health: number): string | null {
  // With a maximum of 100, the health given reads as a percentage.
  player.getData().setValue(NET_ATT.net_maxHp, 100);
  player.getData().setValue(NET_ATT.net_currHp, health);
  passSeconds(1);
  return GlobalData.playerData.targetId;
}

test('the character doesn’t rest while the ground hurts him', () => {
  putMonster(6, 5);
  // The calls run from left to right, so health rises from 40 to 45 and then falls to 35. The fall
  // while resting is what makes him fight again.
  expect([targetAtHealth(40), targetAtHealth(45), targetAtHealth(35)]).toEqual([null, null, 'boar']);
});

test('with little health the character rests before the next enemy, unless he is attacked', () => {
  const monster = putMonster(6, 5);
  // Resting has two limits: it begins at 40 and still goes on at 80, and only at 90 does he select
  // an enemy. A single limit would make him switch back and forth.
  expect([targetAtHealth(40), targetAtHealth(80)]).toEqual([null, null]);
  expect(targetAtHealth(90)).toBe('boar');
  control.clearTarget();
  expect(targetAtHealth(40)).toBeNull();
  // From here on, health is as low as before; only the reported injury makes the difference.
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, monster);
  expect(targetAtHealth(40)).toBe('boar');
});

/**
 * Adds another player. He has no relation to the character unless `more` or the test sets one.
 */
function putRival(x: number, y: number, more = {}): Thing {
  const values = { [NET_ATT.net_type]: ThingType.THING_USER, [NET_ATT.net_x]: x, [NET_ATT.net_y]: y, ...more };
  return ThingManager.instance.setOf()!.add(createNetData('rival', values)) as Thing;
}

test('the character doesn’t rest while another player attacks him', () => {
  // Far away, so that the end of the rest is due to the attack and not to his being near.
  const rival = putRival(30, 30);
  GlobalData.playerData.isAutoFighting = true;
  targetAtHealth(40);
  expect(FightControl.getInstance().isResting).toBe(true);
  rival.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, rival);
  passSeconds(0.1);
  expect(FightControl.getInstance().isResting).toBe(false);
});

test('an idle character attacks no player until one attacks him', () => {
  const rival = putRival(7, 5, { [NET_ATT.net_pk_relation]: PK_RELATION.ENEMY });
  // The rival is an enemy and stands close by, yet two seconds pass without a choice. Being hurt
  // by him is what makes him a target.
  passSeconds(2);
  expect(GlobalData.playerData.targetId).toBeNull();
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, rival);
  passSeconds(1);
  expect(GlobalData.playerData.targetId).toBe('rival');
});

test('an attacker becomes the target only when the character has finished gathering', () => {
  const monster = putMonster(6, 5);
  control.isCollecting = true;
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, monster);
  passSeconds(1);
  expect(GlobalData.playerData.targetId).toBeNull();
  // No second injury is reported: the end of gathering alone is enough for the monster to be
  // chosen.
  control.isCollecting = false;
  passSeconds(1);
  expect(GlobalData.playerData.targetId).toBe('boar');
});

test('on a battlefield the character doesn’t rest near an enemy', () => {
  setTable(DataFileName.MapConfig, [{ id: 'm1', special: 14 }]);
  expect(targetAtHealth(40)).toBeNull();
  // Neither an injury nor an enemy relation is set here, in contrast to the tests above: on this
  // map, another player nearby is enough.
  putRival(7, 5);
  expect(targetAtHealth(40)).toBe('rival');
});

test('a revived character doesn’t attack his killer before he has regained health', () => {
  const bag = player.getData();
  bag.setValue(NET_ATT.net_maxHp, 100);
  control.doThingClick(putMonster(6, 5));
  player.setAttValue(NET_ATT.net_currHp, 0);
  player.setAttValue(NET_ATT.net_dead, 1);
  passSeconds(1);
  player.setAttValue(NET_ATT.net_dead, 0);
  // Half of the health is too little to select an enemy again, even in three seconds. At 90 he
  // does, as after a rest.
  player.setAttValue(NET_ATT.net_currHp, 50);
  passSeconds(3);
  expect(GlobalData.playerData.targetId).toBeNull();
  bag.setValue(NET_ATT.net_currHp, 90);
  passSeconds(1);
  expect(GlobalData.playerData.targetId).toBe('boar');
});

test('the text that auto-battle isn’t allowed here isn’t repeated until the character has moved', () => {
  vi.spyOn(MapManager.prototype, 'canAutoFight', 'get').mockReturnValue(false);
  putMonster(8, 5);
  // Long enough for several attempts to start the battle, of which only the first may show the
  // text.
  passSeconds(3);
  expect(toasts).toHaveBeenCalledTimes(1);
  // Also removes the spies on `NetClient` and `MsgManager` that are set up once at the top, so
  // this test has to stay the last one.
  vi.restoreAllMocks();
});
