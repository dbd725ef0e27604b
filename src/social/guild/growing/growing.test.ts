/*
 * Plays through the guild dialogs for donations, summons, skills and levels against a fake server,
 * and checks their helper functions directly. Before each test the tables are filled with tiny
 * data and a guild at level 1 with 800 in funds is handed to the manager. The tests then open a
 * dialog, tap by button name, answer or refuse the recorded requests by hand, and look at the
 * texts on screen or the manager's record. Expected numbers follow from the tables below, so
 * changing a row there changes what several tests must expect.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import * as finger from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import type { Answers } from '../../../net/message-proto';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { GuildManager } from '../guild-manager';
import '../hall/icons';
import './register';
import { donationText, sortByTotal } from './donations';
import { guildSkills } from './guild-skills';
import { GuildSkillsViewUI } from './guild-skills-view-ui';
import { levelBenefits } from './guild-up-lv-ui';
import { handleSummons, openSummons } from './summons';

const { see, tap, gone } = player;
const GOLD = 10002;
const GEMS = 10004;

/**
 * Registered once for the whole run, so its calls add up over the tests unless they are cleared.
 */
const dots = vi.fn();
EventCenter.instance.on(EventType.RED_POINT_CHANGE, ({ id, isShow }) => dots(id, isShow));

beforeEach(async () => {
  // The order of rows matters: the dialog pairs them with the donation types by position, first
  // gold, then gems.
  setTable(DataFileName.Familydonateitem, [
    { id: 0, count: 2000, contribute: 10, money: 100, everyCount: 3 },
    { id: 1, count: 50, contribute: 60, money: 600, everyCount: 2 },
  ]);
  // Gives 35 and 42 for maxCount, 50 and 100 for hp. The cost of 0 at level 2 marks the end: there
  // is no further upgrade.
  const levels = [1, 2].map((lv) => ({ lv, maxCount: 28 + 7 * lv, hp: 50 * lv, skillLv: lv, cost: lv < 2 ? 900 : 0 }));
  setTable(DataFileName.FamilyUpLv, levels);
  setTable(
    DataFileName.GuildData,
    [1, 2].map((lv) => ({ lv, points: 20 + 5 * lv })),
  );
  setTable(
    DataFileName.MapConfig,
    ['m1', 'm2'].map((id) => ({ id, name: `Place ${id}` })),
  );
  await loadScene('main');
  await server.open();
  // 800 is deliberately below the 900 that level 1 costs; the last test relies on it.
  const record = { guildId: 'g1', lv: 1, money: 800, moneyJXNum: 0, weekJXNum: 0, goldJXNum: 0, list: [] };
  GuildManager.getInstance().handleGuildInfo(record as unknown as Answers[233]);
  GlobalData.playerData.family_zhaoji_msglist = [];
  // Comes last, so red dots that the setup itself may switch are not counted in a test.
  dots.mockClear();
});

test.each([
  [GOLD, 0, RedPointId.guildJuanxian, '0/3 left'],
  [GOLD, 1, RedPointId.guildJuanxian, '1/3 left'],
  [GEMS, 2, RedPointId.guildJuanxianGold, '2/2 left'],
])('of currency %d, %d donations are left', async (it1, it2, dot, text) => {
  LayerManager.instance!.showDlg(DialogName.GuildJuanXianUI);
  // Only one currency is in the answer. The other card falls back to the full count of its table
  // row, so "Done today" can come from the tested card alone.
  sentRequestsOf(MsgId.C2S_258)[0]!.answer({ count: [{ it1, it2 }], list: [] });
  await see(text);
  expect(dots).toHaveBeenCalledWith(dot, it2 > 0);
  expect(gameInspector.texts().includes('Done today')).toBe(it2 === 0);
});

test.each([
  ['btnYuanBao', GOLD, { moneyJXNum: 1, weekJXNum: 1, goldJXNum: 0 }],
  ['btnZuanShi', GEMS, { moneyJXNum: 0, weekJXNum: 1, goldJXNum: 0 }],
])('%s: a donation counts once, and a refused one doesn’t count', async (button, it, after) => {
  LayerManager.instance!.showDlg(DialogName.GuildJuanXianUI);
  await tap(button);
  await tap(button);
  const [refused, ...others] = sentRequestsOf(MsgId.C2S_239);
  // Two taps, one request: the second tap came while the first request was still unanswered.
  expect([refused!.body, others]).toEqual([{ it }, []]);
  refused!.refuse();
  // The counters move in the handler for a successful answer, so a refusal leaves them at 0.
  expect(GuildManager.getGuildInfo().weekJXNum).toBe(0);
  await tap(button);
  sentRequestsOf(MsgId.C2S_239).at(-1)!.answer();
  // Both currencies raise weekJXNum, but only gold raises moneyJXNum.
  expect(GuildManager.getGuildInfo()).toMatchObject(after);
});

test.each([
  [10001, 'Bound Gold'],
  [GOLD, 'Bound Gold'],
  [10003, 'Bound Diamonds'],
  [GEMS, 'Bound Diamonds'],
])('a donation of %d reads %s', (intValue2, what) => {
  // The name has a server prefix, which must vanish, and a tag typed by the player, which must
  // show up as plain text.
  const text = donationText({ strValue: 's1.<b>Odo', intValue: 5, intValue2 } as Answers[258]['list'][number]);
  // Strips the outline and color tags of the message itself. The escaped tag in the name doesn't
  // match the pattern and stays.
  expect(text.replace(/<\/?(outline|color).*?>/g, '')).toBe(`&lt;b&gt;Odo donated 5 ${what}`);
});

test('donors are sorted by amounts, compared as numbers', () => {
  // Compared as texts, "1200" would come after both "900" and "80", so this input tells the two
  // ways of sorting apart.
  const donors = ['900', '1200', '80'].map((strValue2) => ({ strValue2 })) as Answers[259]['list'];
  expect(sortByTotal(donors).map(({ strValue2 }) => strValue2)).toEqual(['1200', '900', '80']);
});

test('a second tap right after a donation does not donate again', async () => {
  LayerManager.instance!.showDlg(DialogName.GuildJuanXianUI);
  await tap('btnZuanShi');
  sentRequestsOf(MsgId.C2S_239)[0]!.answer(undefined);
  const { x, y, width, height } = gameInspector.find('btnZuanShi')!;
  // Touches the spot directly, straight after the answer, while the button still ignores taps. The
  // later tap by name goes through and makes the second request.
  finger.tap(x + width / 2, y + height / 2);
  expect(sentRequestsOf(MsgId.C2S_239)).toHaveLength(1);
  await tap('btnZuanShi');
  expect(sentRequestsOf(MsgId.C2S_239)).toHaveLength(2);
});

test('a guild at its highest level shows no further benefits', () => {
  // Compares the hp of the two level rows: 100 at level 2 minus 50 at level 1 is a gain of 50.
  expect(levelBenefits(1)[0]).toEqual({ name: 'Guild Bonus: HP+', now: '50', next: '100', gain: '50' });
  expect(levelBenefits(2).map(({ next }) => next)).toEqual(Array(4).fill(undefined));
});

test.each([
  [1, {}, ['', 'Unlocks at Guild Lv 2']],
  [1, { a: 1 }, ['Needs Guild Lv 2', 'Unlocks at Guild Lv 2']],
  [2, { a: 1 }, ['', '']],
  // The player has learned the skill in a larger guild, up to its highest level.
  [1, { a: 2 }, ['', 'Unlocks at Guild Lv 2']],
])('skills in a guild of level %d, with the learned levels %o', (guildLv, learned, lacks) => {
  // Skill a is open from guild level 1 and skill b from level 2. Since skillLv equals the guild's
  // level, a guild of level 1 carries skills to level 1 only, which is why a learned level of 1
  // then needs guild level 2.
  const rows = [0, 1, 2].flatMap((lv) => [
    { key: `a ${lv}`, id: 'a', lv, guildLv: 1 },
    { key: `b ${lv}`, id: 'b', lv, guildLv: 2 },
  ]);
  setTable(DataFileName.FamilySkillCfg, rows);
  const skills = guildSkills(new Map(Object.entries(learned)), guildLv);
  expect(skills.map((skill) => skill.lacks)).toEqual(lacks);
});

test('summons are listed until they are answered, only the last one of each caller', async () => {
  // Maud calls twice, so her second call replaces the first and x is 7, not 3. The call from
  // "nowhere" is dropped, as the map table has no such place.
  for (const call of ['s1.Maud,m1,3,4', 's1.Odo,m2,5,6', 's1.Maud,m2,7,8', 's1.Odd,nowhere,1,1']) handleSummons(call);
  expect(openSummons().map(({ caller, x }) => [caller, x])).toEqual([
    ['s1.Maud', 7],
    ['s1.Odo', 5],
  ]);
  LayerManager.instance!.showDlg(DialogName.GuildGather);
  await see('Recall (2)');
  // No map was chosen, so the button clears both summons.
  await tap('btnClear');
  await see('No summons right now');
  expect(openSummons()).toEqual([]);
});

test('players who have left the guild see none of its dialogs, and can’t follow its summons', async () => {
  const { netData } = GlobalData.playerData;
  netData.setValue(NET_ATT.net_guild_id, 'g1');
  handleSummons('s1.Maud,m1,3,4');
  LayerManager.instance!.showDlg(DialogName.GuildJuanXianUI);
  await see('Gold Donate');
  // Opening the dialog has already requested members, so the test compares with this count instead
  // of zero.
  const before = sentRequestsOf(MsgId.C2S_240).length;
  netData.setValue(NET_ATT.net_guild_id, '');
  // The value is set before the event goes out, so whoever handles the event already reads the
  // empty guild id.
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [NET_ATT.net_guild_id]: { oldValue: 'g1', newValue: '' } });
  await gone('Gold Donate');
  // Leaving takes away the open summons and also the notice with a button that offered them.
  expect([openSummons(), LayerManager.instance!.noticesWithButton]).toEqual([[], []]);
  // Without a guild, no member list is requested.
  expect(sentRequestsOf(MsgId.C2S_240)).toHaveLength(before);
});

test('skill levels are requested again after a lost connection', async () => {
  const skill = { id: 'a', name: 'Soup', icon: '', colour: 'Guard', guildLv: 1, cost: 5, magics: [], magicsPars: [] };
  setTable(
    DataFileName.FamilySkillCfg,
    [0, 1, 2].map((lv) => ({ ...skill, key: `a ${lv}`, lv })),
  );
  const view = new GuildSkillsViewUI();
  // The view is put on the stage by hand, without a dialog around it, so the test must also
  // destroy it at the end.
  stage.addChild(view.node);
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  sentRequestsOf(MsgId.C2S_266)[0]!.answer({ list: [{ strValue: 'a', intValue: 1 }] });
  await see('Lv: 1/1');
  view.destroy();
});

test('a guild without enough funds for the next level gets the reason', async () => {
  LayerManager.showDlgById(DialogName.GuildUpLvUI);
  await tap('Upgrade');
  await see('The guild does not have enough funds.');
});
