/*
 * Plays through the mercenary dialogs as a player would: founding a company, registering partners,
 * hiring other companies, paying, claiming earnings and looking at the ranking. Each test pushes
 * server messages or answers the requests that the dialogs sent, then checks texts on the screen,
 * request bodies and the managers' state. `beforeEach` fills the tables and starts from new
 * managers, with a player of level 30 who owns 3000 of the currency.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, HOUR } from '../../core/time/time-display';
import { samplePartners } from '../../dungeon/room-dialogs/sample-room';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { player, waitUntil } from '../../engine/testing/player';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { LitDots } from '../../ui/red-dots/lit-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { uiServices } from '../../ui/services';
import '../raids/register';
import { sampleRaid } from '../raids/rooms/sample-raid';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { powerRangeText } from './power-range-text';
import './register';
import { sampleCompany, sampleRankedCompany } from './sample-company';
import { yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';
import { hireTimeText } from './yongbing-reward-dlg';

const { tap, see, gone, write } = player;
const GOLD = '10002';
const raids = ['f4101', 'f4102', 'f4201'];
const open = (name: DialogName, params?: unknown) => LayerManager.showDlgById(name, params);
const manager = () => YongbingManager.getInstance();
/**
 * This company has used 2 of its weekly hires and holds 180 of at most 300 friend coins.
 */
const company = { teamId: 'c', name: 'Loose Change', recruitNum: 2, friendCoin: 180, friendCoinMax: 300 };

beforeEach(async () => {
  motion.isReduced = true;
  const conditions = (lv: string) => ({ conditionMagicList: ['checkLv'], conditionMagicPars: [lv] });
  // Raids `f4101` and `f4102` form the first group and need level 25. `f4201` is alone in the
  // second and needs level 35, out of reach for the player of level 30.
  setTable(DataFileName.FubenConfig, [
    ...raids.map((id, i) => ({
      id,
      name: `Raid ${i + 1}`,
      ignore: 0,
      boss: [],
      tickets: [],
      sortIndex: 1 + (i % 2),
      mainType: i < 2 ? 1 : 2,
      mainTypeName: i < 2 ? 'The Ebb Fort' : 'The Cider Palace',
      ...conditions(i < 2 ? '25' : '35'),
    })),
  ]);
  setTable(
    DataFileName.YongbingData,
    raids.map((id, i) => ({
      id,
      mapName: `Raid ${i + 1}`,
      subPic: 'boss',
      combatRequire: i < 2 ? 150_000 : 40_000,
      loginGold: [[GOLD, '250']],
      requireGold: [[GOLD]],
    })),
  );
  // The hires left are this number minus `recruitNum`, for example 5 - 2 = 3.
  setTable(DataFileName.YongbingCfgData, [{ key: 'weekRecruitTimes', value: '5' }]);
  setTable(DataFileName.TouXiangData, []);
  setTable(DataFileName.SkillOrderData, []);
  // Managers live on between tests, so a company or team from the previous test would still be
  // known without this.
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava', level: 30 });
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_money, 3000);
  // Counts each feature as open, so that no unlock condition hides a dialog.
  vi.spyOn(services, 'isOpenById').mockReturnValue(true);
  TeamFubenManager.getInstance();
});

test('a player without a company founds one first, and invalid names aren’t sent', async () => {
  open(DialogName.YongbingTeamFubenDlg);
  inquiries.get('YongbingManager')!.ask();
  // The answer has no `teamId`, which means that the player has no company yet. The dialog for
  // founding one must then open by itself.
  sentRequestsOf(MsgId.C2S_1001)[0]!.answer({ recruitNum: 2, friendCoinMax: 300 });
  expect(manager().cacheRecruitNum).toBe(3);
  await see('YongbingCreateTeamDlg');
  // One letter is below the minimum of two.
  await write('editName', 'X');
  await tap('btnConfirm');
  await see('Team names have 2 to 18 letters or spaces.');
  expect(sentRequestsOf(MsgId.C2S_1002)).toEqual([]);
  // The name has vowel signs and a space besides its letters, and the check of names must let them
  // pass.
  await write('editName', 'खुले पैसे');
  await tap('btnConfirm');
  sentRequestsOf(MsgId.C2S_1002)[0]!.answer(company);
  await see('Quick apply');
  // Remembers how many requests for earnings were sent so far. News about the company has to
  // update the coins on the screen without sending another one.
  const { length } = sentRequestsOf(MsgId.C2S_1007);
  server.push(MsgId.S2C_1001, company);
  await see('180/300');
  expect(sentRequestsOf(MsgId.C2S_1007)).toHaveLength(length);
});

const [merrow, sorrel, bramwell, vesper] = samplePartners().players;
/**
 * A copy of Merrow with the same power but its own id, name and `equiplv`, so power alone can't
 * decide which of the two comes first.
 */
const brannoc = { ...merrow!, playerMsg: { ...merrow!.playerMsg!, id: 'Brannoc', name: 's1.Brannoc', equiplv: 53 } };
const partners = [sorrel!, merrow!, bramwell!, vesper!, brannoc];
const five = partners.map(({ playerMsg }) => playerMsg!.id);

test('five partners are selected from a list sorted by power, and missing ones are removed', async () => {
  // Elowen is registered for the raid but isn't among the partners in the answer below, as if the
  // partner had left since. That turns 5/5 into 4/5.
  const gone1 = { ...merrow!, playerMsg: { ...merrow!.playerMsg!, id: 'Elowen', name: 's1.Elowen' } };
  server.push(MsgId.S2C_1003, { list: [{ id: 'f4101', playerInfo: [...partners.slice(0, 4), gone1] }] });
  open(DialogName.YongbingRegisterDlg, yongbingTable.get('f4101'));
  await see('Partners: 5/5');
  const [question] = sentRequestsOf(MsgId.C2S_1006);
  expect(question!.body).toEqual({ str: 'f4101' });
  // `skillPrograms` runs parallel to `players`, with one entry for each of them.
  question!.answer({ players: partners, skillPrograms: partners.map(() => ({ list: [] })) });
  await see('4/5');
  // The names can also appear among the selected partners, so just the last three matches are
  // compared. They are expected in another order than in the answer, where Sorrel came first.
  expect(
    gameInspector
      .texts()
      .filter((text) => ['Brannoc', 'Merrow', 'Sorrel'].includes(text))
      .slice(-3),
  ).toEqual(['Brannoc', 'Merrow', 'Sorrel']);
  await tap('btnSign');
  await see('Not Enough Members');
  // The skill program chosen here must arrive as `intValue` of Brannoc in the request below.
  TeamFubenManager.setPartnerProgramIndex('Brannoc', 2);
  await tap('Deploy');
  await see('Partners: 5/5');
  // 200 is less than the 250 that registering costs according to `loginGold`.
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_money, 200);
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [NET_ATT.net_bind_money]: { oldValue: 3000, newValue: 200 } });
  await tap('btnSign');
  await see('Insufficient Currency');
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_money, 3000);
  await tap('btnSign');
  const [wish] = sentRequestsOf(MsgId.C2S_1004);
  expect(wish!.body.mapId).toBe('f4101');
  // Compared as sets, because the order of the partners in the request isn't part of the test.
  expect(new Set(wish!.body.partnerIds.map(({ strValue }) => strValue))).toEqual(new Set(five));
  expect(wish!.body.partnerIds.find(({ strValue }) => strValue === 'Brannoc')!.intValue).toBe(2);
  wish!.answer({});
  await see('Registration Success');
  await gone('Sign up');
});

test('quick apply without a team opens a raid, and with a team in all raids the earnings', async () => {
  server.push(MsgId.S2C_1001, company);
  open(DialogName.YongbingRegDlg);
  await see('First register five partners for one raid.');
  expect(gameInspector.texts()).not.toContain('Cost:');
  // With these two, each raid that level 30 allows has a team. The button now leads to the
  // earnings, where quick apply isn't offered.
  server.push(MsgId.S2C_1003, { list: ['f4101', 'f4102'].map((id) => ({ id, playerInfo: partners })) });
  await tap('btnReward');
  await see('No Hire Record');
  await gone('Quick apply');
});

test('a raid without a team lights the red dot until the latest team is registered there, too', async () => {
  // The manager has to exist before the event below is sent, or it couldn't hear it.
  RedPointManager.getInstance();
  EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
  const isLit = (id: keyof typeof RedPointId) => LitDots.getInstance().has(RedPointId[id]);
  server.push(MsgId.S2C_1001, company);
  // `f4102` is still without a team, which is the reason for the red dot.
  server.push(MsgId.S2C_1003, { list: [{ id: 'f4101', playerInfo: partners }] });
  open(DialogName.YongbingTeamFubenDlg);
  // The dot is updated with a delay, so the test waits. The function returns null once the
  // condition holds, and until then the text to report.
  await waitUntil(() => (isLit('yongbing_dengji') ? null : 'no dot'));
  const openTime = `${SvrTimeUtils.svrCurTime + 2 * DAY + 5 * HOUR}`;
  // `intValue` is the group of raids. An `intValue2` of 0 means locked, with the opening time in
  // `strValue`, and 1 means open.
  server.push(MsgId.S2C_1003, { tuanbenGroupStatus: [{ intValue: 2, intValue2: 0, strValue: openTime }] });
  await tap('place2');
  await see('Dungeon Locked');
  // Just the start of the countdown is checked, as it fits both 5 full hours and the 4 hours that
  // are shown a moment later.
  await see('2d 0');
  server.push(MsgId.S2C_1003, { tuanbenGroupStatus: [{ intValue: 2, intValue2: 1 }] });
  await gone('2d 0');
  // The player's level is too low for this raid.
  await tap('place2');
  await see('Insufficient CP');
  await tap('f4201');
  await see('You can register partners here from Lv 35.');
  await tap('btnQuick');
  await see('Quick apply will use recent configuration');
  // Quick apply leaves out the raid that the player's level doesn't allow.
  expect(gameInspector.find('YongbingRegDlg/f4201')).toBeNull();
  await tap('btnConfirm');
  sentRequestsOf(MsgId.C2S_1005)[0]!.answer({ list: ['f4101', 'f4102'].map((id) => ({ id, playerInfo: partners })) });
  await gone('Quick apply will use recent configuration');
  // `f4201` still has no team, but a raid above the player's level mustn't keep the dot lit.
  await waitUntil(() => (isLit('yongbing_dengji') ? 'still lit' : null));
  server.push(MsgId.S2C_1007, { canReceiveBindCoin: 1 });
  await waitUntil(() => (isLit('yongbing_reward') ? null : 'no dot'));
});

test('shows who has hired the company, and its earnings can be claimed', async () => {
  // Months count from 0, so 2 is March. The date is made in local time, which keeps the expected
  // text the same in each time zone.
  const logTime = new Date(2027, 2, 7, 9, 5).getTime();
  expect(hireTimeText(logTime)).toBe('Mar 7 09:05');
  server.push(MsgId.S2C_1001, company);
  open(DialogName.YongbingRewardDlg);
  await see('No Hire Record');
  const list = [{ mapId: 'f4101', logTime, name: 's1.Maud' }];
  // The single entry in `list` gives the count of one order, and its `mapId` is shown as the name
  // of the raid.
  server.push(MsgId.S2C_1007, { canReceiveBindCoin: 48, canReceiveFriendCoin: 40, list });
  for (const text of ['Maud', 'Raid 1', 'Mar 7 09:05', 'Orders done: 1', '180/300']) await see(text);
  await tap('btnClaim');
  sentRequestsOf(MsgId.C2S_1008)[0]!.answer();
  await see('Congratulations');
});

// Bounds are in units of 10K, so 5 is shown as 50K. A lower bound of 0 and an upper bound of -1
// leave that end open.
test.each([
  [[0, 5], 'Less Than 50K'],
  [[20, -1], 'Greater Than 200K'],
  [[5, 10], '50K-100K'],
] as const)('a band of power: %j', (band, text) => {
  expect(powerRangeText(band)).toBe(text);
});

/**
 * Answer to a search for companies: one sample company for each argument, with the given fields
 * changed. The bounds 8 and 9 appear as 80K-90K.
 */
const market = (...changes: Parameters<typeof sampleCompany>[0][]) => ({
  leftZhanli: 8,
  rightZhanli: 9,
  list: changes.map((change) => sampleCompany(change)),
});
/**
 * Names of the companies on the screen, from top to bottom. The pattern matches the whole text, so
 * labels such as `Team Count:` are left out.
 */
const names = () => gameInspector.texts().filter((text) => /^Team \w$/.test(text));

test('favourites come first, and a hired company leaves the list', async () => {
  // Three of five hires are used, hence the `2 left` below.
  server.push(MsgId.S2C_1001, { recruitNum: 3 });
  TeamFubenManager.getInstance().myRoomData = sampleRaid({ mapId: 'f4101' });
  open(DialogName.YongbingRecruitDlg, 'f4101');
  await see('No suitable teams available...');
  const [question] = sentRequestsOf(MsgId.C2S_1010);
  // Zeros stand for a search without a chosen band of power.
  expect(question!.body).toEqual({ strValue: 'f4101', intValue: 0, intValue2: 0, intValue3: 0 });
  question!.answer(
    market(
      { teamId: 'a', name: 's1.Team A', zhanli: 1, price: 1350 },
      { teamId: 'b', name: 's1.Team B', zhanli: 3 },
      { teamId: 'c', name: 's1.Team C', zhanli: 2, isCollect: 1 },
    ),
  );
  await see('80K-90K');
  await see('Team A');
  // C leads as a favourite although B has more power. B and A follow by power, 3 before 1.
  expect(names()).toEqual(['Team C', 'Team B', 'Team A']);
  for (const text of ['1,350', '4/5', '2 left']) await see(text);
  await tap('c/btnRecruit');
  await tap('btn_quxiao');
  // An `intValue` of 0 means that the company is no longer a favourite, so the button offers to
  // add it again.
  sentRequestsOf(MsgId.C2S_1011)[0]!.answer({ intValue: 0, strValue: 'c' });
  await see('Add to favorites');
  await tap('TeamRecruitDlg/btnRecruit');
  const [hire] = sentRequestsOf(MsgId.C2S_1012);
  expect(hire!.body).toMatchObject({ strValue: 'c', intValue: 0 });
  // The answer alone must take the company off the list, add it to the hired teams and lower the
  // hires left from 2 to 1. The server sends no new `recruitNum` here.
  hire!.answer({ str: 'c' });
  await see('Recruit Success');
  await gone('Total CP:');
  expect(names()).toEqual(['Team B', 'Team A']);
  expect([...TeamFubenManager.myYongbingTeams.values()].map(({ teamId }) => teamId)).toEqual(['c']);
  expect(manager().cacheRecruitNum).toBe(1);

  // No hires are left now, so a refresh shows a message and sends nothing: the count of searches
  // stays at one.
  server.push(MsgId.S2C_1001, { recruitNum: 5 });
  await tap('btn_refresh');
  await see('Weekly Recruits Exhausted');
  expect(sentRequestsOf(MsgId.C2S_1010)).toHaveLength(1);
  await tap('btn_filter');
  // This band has no upper end, which is sent as 19 and -1.
  await tap('band5');
  await tap('btnConfirm');
  const choice = sentRequestsOf(MsgId.C2S_1010).at(-1)!;
  expect(choice.body).toEqual({ strValue: 'f4101', intValue: 0, intValue2: 19, intValue3: -1 });
  // An answer without a `list` counts as an empty one.
  choice.answer({ leftZhanli: 19, rightZhanli: -1 });
  await see('Greater Than 190K');
  await see('No suitable teams available...');
});

test('the cost of hired teams is shown, and the raid doesn’t start without enough money', async () => {
  const room = sampleRaid({ mapId: 'f4101' });
  TeamFubenManager.getInstance().myRoomData = room;
  // The dialog gets its costs from the hired teams in the room, here 1,200 beside the 3,000 that
  // the player has.
  TeamFubenManager.myYongbingTeams.set('Maud', sampleCompany({ teamId: 'company' }));
  open(DialogName.YongbingFubenStartDlg, room);
  for (const text of ['The Night Shift', '1,200', '3,000']) await see(text);
  await tap('btnConfirm');
  const [start] = sentRequestsOf(MsgId.C2S_709);
  expect(start!.body).toMatchObject({ mapId: 'f4101', roomId: '1' });
  // After a refusal the dialog stays open, so the next part can try again with a higher price.
  start!.refuse();
  // 4000 is more than the player's 3000. The new price arrives in a new room object, and the open
  // dialog has to take it over.
  const dear = room.ginfoList.map((team) => ({ ...team, price: 4000 }));
  TeamFubenManager.getInstance().myRoomData = { ...room, ginfoList: dear };
  await see('4,000');
  await tap('btnConfirm');
  await see('Insufficient Currency');
  // The last hired team was dismissed.
  const ginfoList = room.ginfoList.filter(({ isrobot }) => !isrobot);
  // With no hired team left in the room there is nothing to pay or confirm, so the dialog closes.
  TeamFubenManager.getInstance().myRoomData = { ...room, ginfoList };
  await gone('Detected mercenaries in team');
});

// The second company has a member but an empty `playerOtherInfo`. Its member must still get a row
// whose button works.
test.each([
  [sampleRankedCompany(), 's1'],
  // The looks of the members may be missing.
  [sampleRankedCompany({ playerInfo: [{ id: 'Isolde', name: 's1.Isolde', vocation: 3 }], playerOtherInfo: [] }), ''],
])('the ranking opens the details of each member of a company', async (ranked, serverId) => {
  // Replaced by a mock, so the test sees the arguments and no further dialog opens.
  const look = vi.spyOn(uiServices, 'lookAtPlayer').mockReturnValue();
  open(DialogName.YongbingRankDlg);
  sentRequestsOf(MsgId.C2S_1009)[0]!.answer({ list: [] });
  await see('No records yet');
  // The ranking is open and empty at this point, and a later message has to fill it.
  server.push(MsgId.S2C_1009, { list: [ranked] });
  for (const text of ['The Night Shift', '27', '14', '270']) await see(text);
  await tap('btn_look');
  await tap('Isolde/btnRole');
  expect(look).toHaveBeenCalledWith(serverId, 'Isolde');
});
