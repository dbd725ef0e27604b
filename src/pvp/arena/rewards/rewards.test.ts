/*
 * Checks the merged career goals by calling the function directly, and the weekly bands through
 * the opened dialog, with the server's answer given by hand to compare the display before and
 * after it.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { ArenaCrossServerManager } from '../arena-cross-server-manager';
import { ArenaManager } from '../arena-manager';
import { careerTasks } from './career-tasks';
import './register';

const { see, gone, tap } = player;

test('career rewards of both arenas are listed together, with claimable ones first', () => {
  const goal = (id: string, score: number) => ({ id, score, rewards: [] });
  setTable(DataFileName.arenaShengYaData, [goal('a1', 1050), goal('a2', 1100), goal('a3', 1200)]);
  setTable(DataFileName.crossArenaShengYaData, [goal('k1', 1050)]);
  // Gives a1 state 2, a2 state 0 and k1 state 1. The goal a3 gets no entry, which covers the
  // missing state.
  const shengyaList = [2, 0, 1].map((intValue, i) => ({ strValue: ['a1', 'a2', 'k1'][i]!, intValue }));
  const goals = careerTasks({ ArenaShengYaStatus: { historyScore: 1090, crossScore: 1060, shengyaList } });
  expect(goals.map(({ id, state, done }) => [id, state, done])).toEqual([
    ['k1', 'claimable', 1060],
    ['a2', 'open', 1090],
    ['a3', 'open', 1090],
    ['a1', 'claimed', 1090],
  ]);
});

// Runs before the test above as well, since hooks at the top level apply to the whole file.
beforeEach(async () => {
  await loadScene('main');
  await server.open();
});

test('rewards of the cross-server arena depend on the number of servers', async () => {
  // Two sets of bands that differ in the last one: ranks 4-5 for 2 to 3 servers, ranks 4-9 for 4
  // to 5 servers.
  const bands = [5, 9].flatMap((to, i) =>
    [1, 2, 3, 4].map((place) => ({
      rank: [place, place < 4 ? place : to],
      servers: [
        [2, 3],
        [4, 5],
      ][i],
      rewards: [],
    })),
  );
  setTable(DataFileName.arenaKuaFuWeekRankData, bands);
  ArenaManager.getInstance().myRank = 1;
  // Rank 7 is outside 4-5 but inside 4-9, so the player's own rank can be marked only in the
  // second set.
  ArenaCrossServerManager.getInstance().myRank = 7;
  LayerManager.instance!.showDlg(DialogName.ArenaRankRewardDlg);
  await tap('Grand weekly reward');
  await see('4-5');
  await gone('My rank');
  // Four server names select the set for 4 to 5 servers.
  sentRequestsOf(MsgId.C2S_1194)[0]!.answer({ serverIds: { strs: ['s1', 's2', 's3', 's4'] } });
  for (const text of ['4-9', 'My rank']) await see(text);
});
