/*
 * Plays the skill page with simulated touches against a test server, and checks the bar, the
 * requests sent, the messages and the visible texts. Before each test, `beforeEach` rebuilds the
 * scene, tables, attributes, learned skills and bar, so each test starts with Strike in the first
 * slot and four skills at level 1. Mist stays unlearned. Simulated time moves on through
 * `runSeconds`, which the helpers call after touches and attribute changes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../combat/feature';
import '../../ui/kit/icons-in-game';
import { combatServices } from '../../combat/services';
import { SkillManager } from '../../combat/skills/skill-manager';
import { SkillType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Main } from '../../core/start/main';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { touches } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { lift, press, runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import './register';

const { see, tap } = player;
const { net_lv, net_bind_money } = NET_ATT;
const WARRIOR = 1;
const HUMAN = 1;

/**
 * Strike and Sweep can be raised once; Wall is switched off; Mist comes with a talent page; Wind is the racial ability.
 */
const [STRIKE, SWEEP, WALL, MIST, WIND] = [10001, 10002, 10003, 10102, 70001];
const names = { [STRIKE]: 'Strike', [SWEEP]: 'Sweep', [WALL]: 'Wall', [MIST]: 'Mist', [WIND]: 'Wind' };
const plain = {
  skillType: SkillType.SHUNFUA,
  colour: 'Attack',
  skillPosition: 'Damage',
  skillDes: 'It does %s.',
  skillImg: '',
  expend: [1, 20],
  cd: 4000,
  castingTime: 0,
  distance: 12,
  mainAttrScopePars: [],
  zhongzuId: 0,
  upItem: [],
};
/**
 * Spread last into each row, so these values replace the common ones: Wind loses its `roleLv` of 5
 * on every level.
 */
const more: Readonly<Record<number, object>> = {
  [WALL]: { skillSwitch: 1 },
  [MIST]: { ascription: 2 },
  [WIND]: { zhongzuId: HUMAN, vocation: ['-1'], roleLv: null },
};
/**
 * Makes three rows per skill. `desPars` holds 100 plus the level, so a text such as "It does 102."
 * tells which level is described. Level 2 has no `roleLv` and no price, as there is no further
 * level.
 */
const rows = [STRIKE, SWEEP, WALL, MIST, WIND].flatMap((id) =>
  [0, 1, 2].map((lv) => ({
    realId: `${id}00${lv}`,
    id,
    lv,
    name: names[id],
    ...plain,
    vocation: [`${WARRIOR}`],
    roleLv: lv < 2 ? 5 : null,
    upMoney: lv < 2 ? 100 : 0,
    desPars: [[`${100 + lv}`, '']],
    ...more[id],
  })),
);

/**
 * `mockClear` in `beforeEach` forgets the calls but keeps this replacement in place.
 */
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);

const teach = (id: number, lv = 1) => ({ id: `${id}`, lv, exp: 0, type: 1, releaseNum: 1, cdLeft: 0 });

/** Sets an attribute and tells the listeners, as after a message from the server. */
function setAttribute(key: number, value: number): void {
  GlobalData.playerData.netData.setValue(key, value);
  // The event reports 0 as the old value, whatever stood there before.
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [key]: { oldValue: 0, newValue: value } });
  runSeconds(0.1);
}

beforeEach(async () => {
  GlobalData.destroy();
  toast.mockClear();
  await loadScene('main');
  await server.open();
  setTable(DataFileName.SkillData, rows);
  setTable(DataFileName.RaceSkillData, [
    { id: `${WIND}001`, name: 'Wind', txt: ['Human'], passiveDesc: 'Up again.', magics: [], magicsPars: [] },
  ]);
  Object.assign(GlobalData.playerData, { vocation: WARRIOR, race: HUMAN });
  // Exactly the `roleLv` of the rows, so one level less is already too low.
  setAttribute(net_lv, 5);
  // Covers one raise at 100, but not two.
  setAttribute(net_bind_money, 150);
  SkillManager.getInstance().newSkillIds.length = 0;
  SkillManager.getInstance().setSkills([STRIKE, SWEEP, WALL, WIND].map((id) => teach(id)));
  // The bar counts from 0, the names of the slot widgets from 1: index 0 is `slot1`.
  server.push(MsgId.S2C_188, { list: [{ index: 0, skillId: `${STRIKE}` }] });
  const host = new BaseDialog();
  host.style = { flexDirection: 'column' };
  Main.instance!.layers.CenterLayer.children = host;
  host.showSubView(DialogName.RoleSkillView, host);
  await see('Sweep');
});

const middleOf = (what: string) => {
  const { x, y, width, height } = gameInspector.find(what)!;
  return { x: x + width / 2, y: y + height / 2 };
};

/** Drags something to a position: holds it until it is lifted, and drops it there. */
function drag(what: string, to: { x: number; y: number }): void {
  const from = middleOf(what);
  press(from.x, from.y);
  runSeconds(0.3);
  touches.move(1, to.x, to.y, 1000);
  runSeconds(0.1);
  lift(to.x, to.y);
  runSeconds(0.5);
}

/**
 * Maps the index of a slot to its skill id. Keys are one lower than the widget names, so `slot3`
 * appears as 2.
 */
const bar = () =>
  Object.fromEntries(Array.from(GlobalData.playerData.skillQuickMap.values(), (slot) => [slot.index, slot.skillId]));

test('a skill can be dragged from the book to the bar, to another slot, and back into the book', () => {
  drag(`skill_${SWEEP}/icon`, middleOf('slot3'));
  expect(bar()).toEqual({ 0: `${STRIKE}`, 2: `${SWEEP}` });
  drag('slot3', middleOf('slot1'));
  expect(bar()).toEqual({ 0: `${SWEEP}`, 2: `${STRIKE}` });
  // A skill that is dropped between two slots falls into the nearest one.
  const { x, y } = middleOf('slot1');
  // The drop point is 53 to the left of the middle of `slot1`, where the edge of `slot5` is
  // nearer. At 50, in the next drag, `slot1` is nearer again.
  drag('slot1', { x: x - 53, y });
  expect(bar()).toEqual({ 2: `${STRIKE}`, 4: `${SWEEP}` });
  drag('slot5', { x: x - 50, y });
  expect(bar()).toEqual({ 0: `${SWEEP}`, 2: `${STRIKE}` });
  // Dropping on any `SkillCell` of the book removes the skill from the bar.
  drag('slot1', middleOf(`skill_${SWEEP}/icon`));
  expect(bar()).toEqual({ 2: `${STRIKE}` });
  // Skills that can't be cast stay in the book.
  for (const id of [WALL, WIND]) drag(`skill_${id}/icon`, middleOf('slot5'));
  // `slot5` is empty by now, so a skill that got through would show up under key 4.
  expect(bar()).toEqual({ 2: `${STRIKE}` });
});

test('a skill of another talent page can be dragged, but not dropped on the bar', async () => {
  await tap('Fury');
  // Mist has level 0, so it can be dragged only because `isOfUnusedPage` lets it through in
  // `SkillCell.init`.
  drag(`skill_${MIST}/icon`, middleOf('slot3'));
  expect(toast.mock.calls).toEqual([['The [Fury] talent is not enabled and cannot be assembled!']]);
  expect(bar()).toEqual({ 0: `${STRIKE}` });
});

test('a skill level is paid only once, and a lost answer or a refusal changes nothing', async () => {
  await tap('Strike');
  const raises = () => sentRequestsOf(MsgId.C2S_182);
  // The first round loses the connection before an answer, the second refuses the request. Index 1
  // is the request of the second round, since the list still contains the first.
  for (const end of [() => server.loseAndReconnect(), () => raises()[1]!.refuse()]) {
    await tap('Upgrade');
    await tap('Upgrade');
    await end();
    runSeconds(0.1);
  }
  // Four taps led to two requests, one per round: the second tap of each round sent nothing.
  expect(raises().map(({ body }) => body)).toEqual(Array(2).fill({ str: `${STRIKE}` }));
  // This is the text of the next level, so the skill is still at level 1.
  await see('It does 102.');
  await tap('Upgrade');
  server.push(MsgId.S2C_181, teach(STRIKE, 2));
  raises()[2]!.answer();
  await see('Lv 2/2');
  await player.gone('Upgrade');
  expect(gameInspector.texts()).toContain('Max');
});

test.each([
  ['his level is too low', net_lv, 4, 'Lv Require Not Met'],
  ['he is poor', net_bind_money, 99, 'Not enough '],
])('when %s, a message says so', async (_what, key, value, words) => {
  // Wall has the same price and required level as Strike; only its `skillSwitch` keeps it from
  // being raised.
  expect([STRIKE, WALL].map(combatServices.canRaiseSkill)).toEqual([true, false]);
  setAttribute(key, value);
  expect(combatServices.canRaiseSkill(STRIKE)).toBe(false);
  await tap('Strike');
  // The button still reacts when something is lacking, but the tap leads to a message instead of a
  // request.
  await tap('Upgrade');
  expect([toast.mock.calls[0]![0], sentRequestsOf(MsgId.C2S_182)]).toEqual([words, []]);
});

test.each([
  ['a skill', SWEEP, DialogName.SkillInfoDlgUI],
  ['one that is switched off', WALL, undefined],
  ['the gift of his people', WIND, DialogName.RaceSkillDlg],
])('%s that is new is marked until the player opens it', async (_what, id, dialog) => {
  // Holds the manager's own array, so the final check works only if ids are removed in place
  // rather than by assigning a new array.
  const { newSkillIds } = SkillManager.getInstance();
  const heard = vi.fn();
  EventCenter.instance.on(EventType.SKILL_NEW_CHANGE, heard);
  newSkillIds.push(id);
  // The second opening shows that the event fires only when a mark is really removed: two
  // openings, one event.
  for (let i = 0; i < 2; i++) {
    await tap(`skill_${id}/skillName`);
    if (dialog) expect(LayerManager.instance!.topDialog?.dlgName).toBe(dialog);
    else expect(toast).toHaveBeenLastCalledWith('This ability is not available in current version');
    if (dialog) LayerManager.instance!.closeDlg(dialog);
    runSeconds(0.5);
  }
  expect([newSkillIds, heard.mock.calls.length]).toEqual([[], 1]);
});

test("a skill that isn't learned shows the level at which it will be, if there is one", async () => {
  // The new list leaves only Strike learned. Sweep and Wall then show their level 5, while Wind
  // has no `roleLv` and shows none, which makes two texts.
  server.push(MsgId.S2C_193, { list: [teach(STRIKE)] });
  await see('From Lv 5');
  expect(gameInspector.texts().filter((text) => text.startsWith('From Lv'))).toEqual(['From Lv 5', 'From Lv 5']);
});

test('a skill swaps its slot with the next skill on the bar, even across empty slots', async () => {
  // Strike stays at index 0 from `beforeEach`, so three empty slots lie between the two skills.
  server.push(MsgId.S2C_188, { list: [{ index: 4, skillId: `${SWEEP}` }] });
  await tap('Strike');
  await see('Bar slot 1');
  await tap('btnDown');
  // The request names both skills instead of slot numbers: first the one on show, then the one it
  // changes places with.
  expect(sentRequests.at(-1)).toMatchObject({ id: 184, body: { str1: `${STRIKE}`, str2: `${SWEEP}` } });
});
