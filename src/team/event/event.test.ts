/*
 * Tests the event from the server's messages to what the player sees. Before each test the clock,
 * the tables, the scene and the test server are set up, and then a status is handed to the
 * manager, from which the tests start. Most tests call the manager's handlers directly instead of
 * waiting for the server, then check its getters, the requests it has sent, or the texts on
 * screen. The clock stands still unless a test moves `svrCurTime`, so the expected times are
 * exact.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import './register';
import { hasAnyReward } from './rewards';
import { minContributionFor } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const { tap, see, gone } = player;
const DAY = 86_400_000;
const NOW = 1000 * DAY;
const manager = () => TBActivityManager.getInstance();
/**
 * A locked raid gets an opening time one day after `NOW`, whereas an open one gets 0. Tests that
 * need another time override `openTime`.
 */
const place = (mainType: number, isOpen: number) => ({
  mainType,
  isOpen,
  isSy: 0,
  type: mainType,
  openTime: isOpen ? 0 : NOW + DAY,
});

beforeEach(async () => {
  motion.isReduced = true;
  SvrTimeUtils.svrCurTime = NOW;
  // Type 4 is ignored in this table, and type 5 in the map table below. The two ways of hiding a
  // raid are thus tested apart.
  setTable(
    DataFileName.FubenConfig,
    [1, 2, 3, 4, 5].map((mainType) => ({ id: `f${mainType}`, mainType, ignore: mainType === 4 ? 1 : 0 })),
  );
  setTable(DataFileName.MapConfig, [{ id: 'f5', ignore: 1 }]);
  setTable(DataFileName.TbConstData, [{ key: 'title', value: 'The Bell' }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava' });
  // The event has nine days left, types 1 and 3 are open, and type 4 unlocks after one day. The
  // first test and the text "Ends in 9d 00h" depend on these values.
  manager().handleStatus({ endTime: NOW + 9 * DAY, nextTime: 0, list: [place(4, 0), place(1, 1), place(3, 1)] });
});

test('raids are locked only while the event runs', () => {
  const shut = { openState: false, type: 4, openEndTime: NOW + DAY };
  expect([1, 4].map((id) => manager().getTBOpenInfoById(id)?.openState)).toEqual([true, false]);
  // For a locked raid `openEndTime` is the time at which it unlocks. The entry has `isSy: 0`, so
  // asking for it with 1 as second argument finds nothing.
  expect([manager().getTBOpenInfoById(4), manager().getTBOpenInfoById(4, 1), manager().openRaidType]).toEqual([
    shut,
    undefined,
    3,
  ]);
  expect([MsgId.C2S_1201, MsgId.C2S_1215].map((id) => sentRequestsOf(id).length)).toEqual([1, 1]);
  // An end time equal to the present already counts as over. The raid then has no lock info
  // although the list still calls it closed, and no further sign-in request goes out.
  manager().handleStatus({ endTime: NOW, nextTime: 0, list: [place(4, 0)] });
  expect([manager().getTBOpenInfoById(4), manager().isOn]).toEqual([undefined, false]);
  expect(sentRequestsOf(MsgId.C2S_1201)).toHaveLength(1);
});

test('the abyss and hidden raids don’t count as the open raid', () => {
  // Type 3 drops out because of `isSy`, and 5 and 4 because of the tables, which leaves 2 and 1.
  // Here the expected type stands before 1, in the first test behind it, so the place in the list
  // doesn't decide.
  const list = [{ ...place(3, 1), isSy: 1 }, place(5, 1), place(4, 1), place(2, 1), place(1, 1)];
  manager().handleStatus({ endTime: NOW, nextTime: 0, list });
  expect(manager().openRaidType).toBe(2);
});

test('the status is requested again when raids unlock and when the event ends', () => {
  const list = [place(4, 0), { ...place(2, 0), openTime: NOW + 3 * DAY }];
  manager().handleStatus({ endTime: NOW + 9 * DAY, nextTime: 0, list });
  // On day 0 the next change is the unlocking on day 1, on day 2 the one on day 3, and on day 4
  // only the end on day 9 is left.
  const turns = [0, 2, 4].map((days) => {
    SvrTimeUtils.svrCurTime = NOW + days * DAY;
    return inquiries.get('TBActivityManager')!.until!();
  });
  expect(turns).toEqual([1, 3, 9].map((days) => NOW + days * DAY));
});

test('after the event no rewards and no red dots are left', async () => {
  manager().handleSignIn({ awards: [{ qdIndex: 1, state: 2 }], leiJiAwards: [], loginDays: 0 });
  expect(hasAnyReward()).toBe(true);
  inquiries.get('TBActivityManager')!.ask();
  sentRequestsOf(MsgId.C2S_1216).at(-1)!.answer({ endTime: NOW });
  // The answer to the sign-in request comes after the status that ended the event, and its empty
  // message must not bring a reward back.
  sentRequestsOf(MsgId.C2S_1201).at(-1)!.answer({});
  expect(hasAnyReward()).toBe(false);
});

test('the dialog shows when the event ends, and afterwards when the next one begins', async () => {
  LayerManager.instance!.showDlg(DialogName.TBActivityDlg);
  await see('Ends in 9d 00h');
  manager().handleStatus({ endTime: NOW, list: [], nextTime: NOW + 3 * DAY });
  await see('The next event begins in 3d 00h');
  await gone('btnEvent');
});

test('the bar shows the contributions of all players, and a button opens the event dialog', async () => {
  LayerManager.instance!.showDlg(DialogName.TBOpenProgressDlg);
  expect(sentRequestsOf(MsgId.C2S_1209)).toHaveLength(1);
  manager().handleRanking({ count: 24, myRank: 0, myNum: 0, status: 0, list: [] });
  await see('24%');
  await tap('btnEvent');
  await see('All roles in same server share Sign-in reward.');
  await gone('24%');
});

test('the last contribution opens the gate, and the status is requested once', () => {
  // Only the step from 99 to 100 asks for the status. A repeated 100 must not ask again.
  for (const count of [99, 100, 100]) manager().handleContributionPercent({ count });
  expect(sentRequestsOf(MsgId.C2S_1216)).toHaveLength(1);
});

test.each([
  [1, 800],
  [3, 500],
  [4, 0],
  [60, 20],
])('the minimum contribution for rank %i is %i', (rank, least) => {
  // Ranges include both ends, so rank 3 still needs 500. Rank 4 lies in the gap between 3 and 51
  // and needs nothing.
  setTable(DataFileName.TbRankData, [
    { id: '1', rank: [1, 1], num: 800, awards: [] },
    { id: '2', rank: [2, 3], num: 500, awards: [] },
    { id: '3', rank: [51, 200], num: 20, awards: [] },
  ]);
  expect(minContributionFor(rank)).toBe(least);
});
