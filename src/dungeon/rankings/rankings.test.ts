/*
 * Checks the percentage texts as plain functions, and two ranking dialogs by what a player sees in
 * them. The setup fills the tables, loads the scene and opens the test server. Each dialog test
 * then answers the request that the dialog has sent and looks for the resulting texts.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { uiServices } from '../../ui/services';
import './register';
import { percentText, rewardRangeText, topPercentText } from './week-texts';

const { see, tap } = player;
/**
 * Upper limits of the reward ranges. The setup pairs each with the one before it, which gives 0 to
 * 1, 1 to 5, 5 to 10 and 10 to 30. Above 30 there is no range.
 */
const bands = ['1', '5', '10', '30'];

beforeEach(async () => {
  setTable(
    DataFileName.damiJingRankRewardData,
    bands.map((highest, i) => ({
      id: highest,
      rewardRange: [bands[i - 1] ?? '0', highest],
      desc: highest,
      rewards: [],
    })),
  );
  setTable(DataFileName.FubenConfig, [{ id: 'f3', name: 'The Glass Stair' }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  GlobalData.playerData.id = 'me';
});

// Expected texts are in the order `percentText`, `topPercentText`, `rewardRangeText`. A limit
// belongs to both neighbouring ranges and the first match counts, so 5 gives "1%~5%". The value
// 7.999 differs from its rounded form 8, so it keeps two decimals: "8.00%".
test.each([
  [0, 'Not Listed', 'None', '1%'],
  [0.5, '0.5%', 'Top 1%', '1%'],
  [3, '3%', 'Top 5%', '1%~5%'],
  [5, '5%', 'Top 5%', '1%~5%'],
  [12.5, '12.5%', 'Top 30%', '10%~30%'],
  [33.333, '33.33%', '', ''],
  [7.999, '8.00%', 'Top 10%', '5%~10%'],
  [150, 'Not Listed', '', ''],
])('%d percent', (percent, ...texts) => {
  expect([percentText(percent), topPercentText(percent), rewardRangeText(percent)]).toEqual(texts);
});

const somebody = (id: string) => ({ id, name: `s1.${id}`, lv: 60, vocation: 1 });
/**
 * Rank 2 gives floor 21 - 2 = 19, one of the texts looked for below. Both lists have the same
 * players in the same order, because `playersOf` pairs them by index.
 */
const partyOf = (rank: number, ...ids: string[]) => ({
  rank,
  floor: 21 - rank,
  times: 907_000,
  playerInfo: ids.map(somebody),
  playerOtherInfo: ids.map((id) => ({ playerMsg: { ...somebody(id), race: 1, serverId: 's1' } })),
});

test('the best teams are shown in turn, and a tap on a portrait opens that player’s menu', async () => {
  const openMenu = vi.spyOn(uiServices, 'openPlayerMenu').mockReturnValue();
  LayerManager.instance!.showDlg(DialogName.FubenRankDlg, 'f3');
  const [question] = sentRequestsOf(MsgId.C2S_804);
  expect(question!.body).toEqual({ str: 'f3' });
  question!.answer({ myRank: 0, DreamRankPlayer: [partyOf(1, 'Ines', 'Bram'), partyOf(2, 'Maud')] });
  for (const text of ['The Glass Stair Ranking', 'Ines', 'Floor 19', '15min 07s', 'Not Ranked!']) await see(text);
  await tap('member2');
  expect(openMenu.mock.lastCall).toMatchObject([{ id: 'Bram', serverId: 's1' }, { isHof: true }]);
  // The button for details is hidden while the dialog with the details isn't registered.
  expect(gameInspector.find('btn_look')).toBeNull();
  await see('Maud');
  // With two teams, the page after the second is (1 + 1) % 2 = 0, so the first team returns.
  await see('Ines');
});

test('the weekly ranking shows the player’s rank and rewards', async () => {
  LayerManager.instance!.showDlg(DialogName.FubenWeekRankDlg);
  const players = partyOf(1, 'Ines', 'Bram').playerOtherInfo;
  // Has no fields for the last week, which is why "Unranked" is expected as well.
  const week = { mapId: 'f3', curRank: 3, curRanking: 12, curWeekCeng: 15, curWeekTime: 907_000, players };
  sentRequestsOf(MsgId.C2S_805)[0]!.answer(week);
  for (const text of ['Week Realm: The Glass Stair', '12 (3%)', 'Rank: Top 5%', '15 Floor', '1%~5%', 'Unranked'])
    await see(text);
  await tap('btnRewards');
  await see('Weekly Rank Rewards');
});
