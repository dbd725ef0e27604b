/*
 * Plays through the talent dialogs in a loaded scene with a simulated server. Points and levels
 * arrive as pushed messages, taps produce requests, and each test decides whether a request is
 * answered, refused or lost. The checks then compare what is on screen with the manager, the
 * combat services and the events. The import of the register module matters, because it connects
 * the messages, services and dialogs used here.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { combatServices } from '../../combat/services';
import { SkillManager } from '../../combat/skills/skill-manager';
import { VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Main } from '../../core/start/main';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { fillParent } from '../../ui/kit/box';
import { MsgManager } from '../../ui/messages/msg-manager';
import { redDots } from '../../ui/red-dots/red-dots';
import './register';
import { TalentManager } from './talent-manager';
import { setTalents } from './testing';

const { tap, see, gone } = player;
const { instance: events } = EventCenter;

/**
 * Messages are recorded instead of shown. Clearing the mock before each test drops the calls but
 * keeps this replacement.
 */
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue();

const setPoints = (points: number) => {
  server.push(MsgId.S2C_11, { id: '', attrs: [{ key: `${NET_ATT.net_talent_point}`, value: `${points}` }] });
};
/**
 * Replaces all levels: the manager sets each talent that isn't listed to 0.
 */
const tellAll = (page: number, levels: Readonly<Partial<Record<string, number>>>) =>
  server.push(MsgId.S2C_183, { page, talents: Object.entries(levels).map(([id, lv]) => ({ id, lv })) });

function open(name: DialogName, params?: unknown): void {
  const place = make(BaseView, { style: { ...fillParent, flexDirection: 'column' } });
  Main.instance!.layers.BottomLayer.children = place;
  place.showSubView(name, place, 0, params);
}

// The class must be set before the talents are pushed, because the manager creates its records for
// the current class and would replace them, levels included, when the class changes.
beforeEach(async () => {
  toast.mockClear();
  GlobalData.destroy();
  await loadScene('main');
  await server.open();
  setTalents();
  Object.assign(GlobalData.playerData, { vocation: VOCATION.WARRIOR, level: 60, bindGold: 5 });
  setPoints(26);
  tellAll(1, { stone: 4, loud: 2 });
});

test('a talent rises once for each answer, and all views show the same level', async () => {
  const heard = vi.fn();
  events.on(EventType.VOCATION_TALENT_UPGRADE, heard);
  // This record is kept to the end, as addLevel changes it in place and doesn't create a new one.
  const talent = TalentManager.getInstance().getSingleTalentData('stone')!;
  open(DialogName.VocationTalentView);
  await tap('stone');
  await see('Lv 4/5');
  // Stone has used up all 4 points of page 1. The 2 points in loud belong to page 2 and don't
  // count here.
  setPoints(4);
  await see('No points left');
  await tap('upgradeBtn');
  expect([sentRequests, toast.mock.calls]).toEqual([[], [['Not enough talent Pts!']]]);
  setPoints(5);
  // Reading the sum fills the manager's cache of learned rows, so the 0.5 after the upgrade
  // requires addLevel to drop it.
  expect(combatServices.talentChange(10001, 'damage')).toBe(0.4);
  await tap('upgradeBtn');
  // The second tap comes while the first request is waiting and must not send another.
  await tap('upgradeBtn');
  expect(sentRequests.map(({ id, body }) => [id, body])).toEqual([[MsgId.C2S_191, { str: 'stone' }]]);
  sentRequests[0]!.refuse();
  runSeconds(1);
  expect([talent.lv, heard.mock.calls]).toEqual([4, []]);

  await tap('upgradeBtn');
  // The request with index 1 gets no answer. Only the one sent after reconnecting is answered, so
  // the level rises once, from 4 to 5.
  await server.loseAndReconnect();
  await tap('upgradeBtn');
  sentRequests[2]!.answer();
  expect([talent.lv, heard.mock.calls]).toEqual([5, [['stone']]]);
  expect(combatServices.talentChange(10001, 'damage')).toBe(0.5);
  await see('Lv 5/5');
  await see('5 talent Pts spent');
  await gone('Upgrade');
  // A tap on another talent shows that one. A tap beside the talents closes the popup.
  await tap('edge');
  // Stone now has the level that edge requires, but page 1 holds only 5 of the 8 points.
  await see('Req 8 Pts in Weapon talent');
  await tap('Fury');
  await gone('EDGE');
});

test('the point bar shows the points that the table requires for each row', async () => {
  setTalents(9);
  open(DialogName.VocationTalentView);
  await see('18');
  // The row opens at 18 points and stone accounts for 4, which leaves 14. Counting loud from page
  // 2 would give 12.
  await see('Row 3: 14 more');
});

test('another talent page can be enabled, and a locked one can only be viewed', async () => {
  // One level below the opening of page 2, while page 1 is already open.
  GlobalData.playerData.level = 19;
  open(DialogName.VocationTalentView);
  await tap('Fury');
  await see('Lv 20 to unlock 2nd talent page');
  await tap('loud');
  await see('Lv 2/4');
  await gone('Upgrade');
  GlobalData.playerData.level = 20;
  setPoints(6);
  await tap('useBtn');
  sentRequests[0]!.answer();
  await see('Changing talents');
  expect([TalentManager.getInstance().currentTalentIndex, combatServices.talentPage()]).toEqual([2, 2]);
  // Only loud at level 2 counts now; stone stays learned on page 1 but has no effect.
  expect(combatServices.talentChange(10001, 'damage')).toBe(0.2);
  await gone('Changing talents');
  await see('2 talent Pts spent');

  // A skill set has a talent page of its own.
  SkillManager.getInstance().setPlans({ index: 1, plans: [{ index: 1, name: '', skillQuicks: [], talentIdx: 1 }] });
  // The manager finds page 1 in the current plan and switches to it directly, without a talent
  // request.
  events.emit(EventType.SKILL_PRESET_USE);
  await gone('Changing talents');
  expect(combatServices.talentPage()).toBe(1);
});

test('points are taken back for the price that was shown', async () => {
  open(DialogName.VocationTalentView);
  // These are 14 points, within the 20 that can be taken back for free.
  tellAll(1, { stone: 5, broad: 5, edge: 3, crown: 1 });
  await tap('resetBtn');
  await see('Free talent reset available - proceed?');
  await tap('btnCancel');
  expect(sentRequests).toEqual([]);
  await tap('resetBtn');
  await tap('btnOk');
  sentRequests[0]!.answer({ it: 1 });
  expect(TalentManager.getInstance().getTalentPointFromAscription(1)).toBe(0);
  // The page is empty now, so the tap brings a message instead of the question.
  await tap('resetBtn');
  expect(toast.mock.calls).toEqual([['No talent Pts spent yet!']]);

  tellAll(1, { broad: 25 });
  await tap('resetBtn');
  // The escaped character holds the place of the currency image in front of the price, 2 × (25 −
  // 20) = 10.
  await see('Spend \uFFFC10 to Reset talents?');
  await tap('btnOk');
  // The player has 5, so confirming sends nothing; the one request is the earlier free reset.
  expect([sentRequests.length, toast.mock.calls.at(-1)]).toEqual([1, ['Not enough bound diamonds!']]);
});

// Page 0 has no talents and no spent points, so a single point lights the dot there. On page 3
// even 26 points don't, because no talent can take one.
test.each([
  { what: 'points wait for a talent', page: 1, learned: { stone: 4 }, points: 26, isLit: true },
  { what: 'all points are spent', page: 1, learned: { stone: 4 }, points: 4, isLit: false },
  { what: 'nothing can be raised', page: 3, learned: {}, points: 26, isLit: false },
  { what: 'points wait for a page', page: 0, learned: {}, points: 1, isLit: true },
  { what: 'there is no point yet', page: 0, learned: {}, points: 0, isLit: false },
])('the red dot: $what', ({ page, learned, points, isLit }) => {
  setPoints(points);
  tellAll(page, learned);
  expect(redDots.get('checkTalentPoint')!.check()).toBe(isLit);
});

/**
 * The level of a talent is in exp here: 3 appears as "Lv 3/5".
 */
const somebody = {
  playerMsg: { vocation: VOCATION.WARRIOR, lv: 60 },
  currSkillIndex: 1,
  vTalents: [{ id: 'stone', exp: 3 }],
  skillQuick: [{ index: 4, skillId: '10001' }],
  skillList: [{ id: '10001', lv: 1, exp: 0, type: 0, releaseNum: 0, cdLeft: 0 }],
  fuwenList: [],
};

test('the talents of other players can only be viewed, with their levels', async () => {
  open(DialogName.VocationTalentForOtherView, { isHof: true, playerInfo: somebody });
  await see('Weapon');
  await tap('stone');
  await see('Lv 3/5');
  await gone('Upgrade');
  // Viewing somebody else's stone at level 3 must leave the player's own record at 4.
  expect(TalentManager.getInstance().getSingleTalentData('stone')!.lv).toBe(4);
  // The view also takes the player's data directly, without the playerInfo wrapper.
  open(DialogName.VocationTalentForOtherView, { ...somebody, currSkillIndex: 0 });
  await see('No talents in use');
});
