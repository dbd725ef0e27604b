/*
 * Tests who may enter a raid, and what the list of raids shows about it. Before each test, the
 * clock, the tables and the player are set so that he has the level and gear for the sample raids.
 * The tests then change single values or hand statuses to TeamFubenManager as if the server had
 * sent them. They check either the messages from runIfEnterable or the texts of a TeamFuBenView on
 * the stage.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { FubenRow } from '../../../dungeon/tables';
import { stage } from '../../../engine/game';
import { make } from '../../../engine/make';
import { loadScene } from '../../../engine/scenes';
import { serveFiles } from '../../../engine/testing/files';
import { player } from '../../../engine/testing/player';
import * as holdings from '../../../items/model/owned-items';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { MsgManager } from '../../../ui/messages/msg-manager';
import '../../event/register';
import { TBActivityManager } from '../../event/tb-activity-manager';
import '../register';
import { TeamFubenManager } from '../team-fuben-manager';
import { runIfEnterable } from './entry';
import './register';
import { TeamFuBenView } from './team-fu-ben-view';

const { tap, see, gone } = player;
const DAY = 86_400;
/**
 * In seconds: 1000 days after the start of 1970, which is September 27, 1972. The server's clock
 * counts milliseconds, hence the factor of 1000 wherever the two meet.
 */
const NOW = 1000 * DAY;

/**
 * Builds a raid for level 35 and gear level 30 with 2 attempts a week. The extra values come last,
 * so they override these.
 */
const raid = (id: string, more: Partial<FubenRow> = {}): FubenRow => ({
  id,
  name: `Boss ${id}`,
  isShow: 0,
  ignore: 0,
  boss: [],
  zhanli: 1400,
  stamina: 0,
  armor: 0,
  doubleTicket: [],
  dropsGoods: [],
  conditionMagicList: ['checkLv'],
  conditionMagicPars: ['35'],
  tickets: [['I0020002', '1']],
  mainType: 1,
  mainTypeName: 'The Fort',
  sortIndex: 1,
  challengeCount: 2,
  equipLv: 30,
  zhuEnterCount: 25,
  ...more,
});
const first = raid('f4101');
/**
 * Needs the first raid to be cleared, while the first itself depends on no other.
 */
const second = raid('f4102', { sortIndex: 2, checkMapId: 'f4101' });
/**
 * Opens three days after NOW, hence the Sep 30 expected below.
 */
const late = raid('f5102', { isTuanBenSy: 1, checkMapId: 'f4102', opentime: NOW + 3 * DAY });
const deep = raid('f5101', { isTuanBenSy: 1, checkMapId: 'f4102', tickets: [['I0020008', '1']] });
const other = raid('f4201', { mainType: 2, mainTypeName: 'The Palace' });

/**
 * Replaces the count of owned items, so that a case can decide how many tickets the player has.
 */
const tickets = vi.spyOn(holdings, 'getAllItemCountById');
const manager = () => TeamFubenManager.getInstance();
/** Status of a raid: how many attempts are left, and whether it is open. */
const raidStatus = (id: string, left: number, isOpen = 1) => ({
  strValue: id,
  intValue: left,
  intValue2: isOpen,
  intValue3: 0,
  intValue4: 0,
});

beforeEach(async () => {
  motion.isReduced = true;
  SvrTimeUtils.svrCurTime = NOW * 1000;
  setTable(DataFileName.FubenConfig, [second, other, first, late, deep]);
  // whyLocked compares the player's level with this table, not with the conditions in the row of
  // the raid.
  setTable(
    DataFileName.MapConfig,
    ['f4101', 'f4102', 'f4201', 'f5101', 'f5102'].map((id) => ({ id, lv: 35 })),
  );
  tickets.mockReturnValue(0);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 40 });
  GlobalData.playerData.netData.setValue(NET_ATT.net_historyEquipLv, 40);
});

// whyLocked stops at the first unmet condition: date, level, gear, then the earlier raid. So the
// late raid names its date even at level 1. For the first raid none of them applies although its
// status says locked, and the general text appears.
test.each([
  ['a free attempt', first, { left: 1 }, 'enters'],
  ['a ticket after the free attempts', first, { left: 0, tickets: 1 }, 'enters'],
  ['neither attempts nor tickets', first, { left: 0 }, /^Not enough/],
  ['a level that is too low', second, { isShut: true, level: 34 }, 'Unlock Lv 35'],
  ['gear that is too weak', second, { isShut: true, gear: 29 }, 'Gear Lv 30 to enter Raid'],
  ['gear that is too weak for the abyss', deep, { isShut: true, gear: 29 }, 'Gear Lv 30 to enter Abyss Raid'],
  ['a raid that must be cleared first', second, { isShut: true }, 'Unlock after Clearing Boss f4101'],
  [
    'a raid that must be cleared first in the abyss',
    deep,
    { isShut: true },
    'Unlock after Clearing Boss f4102 with no death',
  ],
  ['a later date, which counts before all other conditions', late, { isShut: true, level: 1 }, 'Open when: Sep 30'],
  ['a condition that only the server knows', first, { isShut: true }, 'Dungeon Locked'],
] as const)('checks before entering a raid: %s', (_what, row, given: Record<string, number | boolean>, outcome) => {
  // The defaults describe a player who may enter, so a case names just what differs.
  const { left = 2, isShut = false, level = 40, gear = 40 } = given;
  // The last argument ends up in intValue2, where isLocked takes 0 as locked.
  manager().handleStatuses({ teamFubenlist: [raidStatus(row.id, Number(left), isShut ? 0 : 1)] });
  GlobalData.playerData.level = Number(level);
  GlobalData.playerData.netData.setValue(NET_ATT.net_historyEquipLv, Number(gear));
  tickets.mockReturnValue(Number(given.tickets ?? 0));
  // Reasons for a lock go through showErrorText, a missing ticket through showText.
  const said = [vi.spyOn(MsgManager, 'showErrorText'), vi.spyOn(MsgManager, 'showText')];
  // Calls recorded in an earlier case could otherwise count here.
  for (const spy of said) spy.mockClear();
  const enter = vi.fn();
  runIfEnterable(row, enter);
  if (outcome === 'enters') expect(enter).toHaveBeenCalledOnce();
  else {
    expect(enter).not.toHaveBeenCalled();
    const words = said.flatMap(({ mock }) => mock.calls.map(([text]) => text));
    // The outcome is a pattern for a part of the text, so the name of the ticket may follow it.
    expect(words).toContainEqual(expect.stringMatching(outcome));
  }
});

test('opens the hardest group that the player can enter, or the wanted one', async () => {
  // The groups ask for levels 35, 40 and 60. At level 40 the second one must open, and the status
  // of the third is locked besides.
  const harder = { ...other, conditionMagicPars: ['40'] };
  const hardest = raid('f4301', { mainType: 3, conditionMagicPars: ['60'] });
  const typeTeam = [first, harder, hardest];
  // Sets the groups directly, because these variants are not in the table that was set before the
  // test.
  Object.assign(manager(), { typeTeam, teamGroup: new Map(typeTeam.map((row) => [row.mainType, [row]])) });
  manager().teamFubenStatus = [];
  const view = make(TeamFuBenView, { style: { position: 'absolute', width: 650, height: 1000 } });
  stage.addChild(view.node);
  view.refresh();
  // The player may open the page before the server has sent which raids he can enter.
  manager().handleStatuses({
    teamFubenlist: [raidStatus('f4101', 2), raidStatus('f4201', 2), raidStatus('f4301', 2, 0)],
  });
  await see('Boss f4201');
  // A group that is asked for by its mainType opens even though its raid is locked.
  view.refresh('3');
  await see('Boss f4301');
  view.destroy();
});

test('a raid shows the pictures from the table', async () => {
  // Serves no files and looks only at the paths that were requested. Requests for other pictures
  // don't matter.
  const { asked } = serveFiles({});
  const row = raid('f4901', { mainTypeImg: 'place', subTypeImg: 'hall', subBossTypeImg: 'king' });
  setTable(DataFileName.FubenConfig, [row]);
  Object.assign(manager(), { typeTeam: [row], teamGroup: new Map([[row.mainType, [row]]]) });
  const view = make(TeamFuBenView, { style: { position: 'absolute', width: 650, height: 1000 } });
  stage.addChild(view.node);
  view.refresh();
  await tap('btnLook');
  expect(asked).toEqual(expect.arrayContaining(['place', 'hall', 'king'].map((name) => `images/bg/${name}.png`)));
  view.destroy();
});

test('one group is open at a time, and each raid shows the attempts left this week', async () => {
  const view = make(TeamFuBenView, { style: { position: 'absolute', width: 650, height: 1000 } });
  stage.addChild(view.node);
  view.refresh();
  // One refresh must send a single request, however many groups and raids there are.
  expect(sentRequestsOf(MsgId.C2S_1216)).toHaveLength(1);
  // The first group is open already.
  await see('Boss f4102');
  await tap('place2');
  await gone('Boss f4102');
  manager().handleStatus(raidStatus('f4201', 0));
  // Replaces the 0 set just before: 1 attempt left of a challengeCount of 2 reads 1/2.
  manager().handleStatuses({ teamFubenlist: [raidStatus('f4201', 1)] });
  await see('1/2');
  // With no attempts left, the button must open TeamFuBenBuyDlg.
  manager().handleStatus(raidStatus('f4201', 0));
  await tap('btnAttempts');
  expect(LayerManager.instance!.isOpened(DialogName.TeamFuBenBuyDlg)).toBe(true);
  LayerManager.instance!.closeDlg(DialogName.TeamFuBenBuyDlg);
  // The event locks group 2 for one more day. makeLock therefore finds time left and shows the
  // countdown, not the link to the conditions.
  const list = [{ mainType: 2, isSy: 0, isOpen: 0, type: 4, openTime: (NOW + DAY) * 1000 }];
  TBActivityManager.getInstance().handleStatus({ endTime: (NOW + DAY) * 1000, nextTime: 0, list });
  await gone('Boss f4201');
  await see('Dungeon unlocks in');
  await tap('Abyss');
  await see('Boss f5101');
  // A disabled button says why.
  manager().handleStatuses({ teamFubenlist: [raidStatus('f5101', 2, 0)] });
  await see('with no death');
  // Forgets calls from earlier tests, which could contain the same text.
  const say = vi.spyOn(MsgManager, 'showErrorText').mockClear();
  await tap('f5101/btnMatch');
  expect(say).toHaveBeenCalledWith('Unlock after Clearing Boss f4102 with no death');
  view.destroy();
});
