/*
 * Tests the schedule as a pure function and both dialogs through a simulated player and server.
 * Importing `./register` adds the dialogs and message handlers that the tests rely on. Before each
 * test the tables, the scene and the connection are set up again with a single dungeon, whose
 * sweep costs 750 of item 10002.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import './register';
import { sweepSchedule } from './schedule';

const { tap, see, gone } = player;
const place = { id: 'f1001', name: 'The Barrow', boss: ['20006'] };

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.FubenConfig, [place]);
  setTable(DataFileName.MapConfig, [{ id: 'f1001', lvRequest: 20, deplete: [['10002', '750']] }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 30 });
});

// The start moves from 0 to 0.5 after the first dungeon, whatever its number of bosses, then by 2
// * 0.5 to 1.5 after the second. The end comes one step later, at 2.
test('the second dungeon begins while the first one is swept, and later ones follow each other', () => {
  expect(sweepSchedule([3, 2])).toEqual({
    places: [
      { start: 0, bosses: [0.5, 1, 1.5] },
      { start: 0.5, bosses: [1, 1.5] },
    ],
    end: 2,
  });
});

// Each row has the terms of a sweep, the texts that must appear and those that must not. '/ 750'
// comes from `deplete` in the map table, '/ 1' and '/ 2' from the number of brooms.
test.each([
  ['nothing', { isFree: 1, count: 0 }, ['Free Cleaning'], ['/ 750', '/ 2']],
  ['brooms alone', { isFree: 1, count: 2 }, ['/ 2'], ['/ 750', 'Free Cleaning']],
  ['both', { isFree: 0, count: 1 }, ['/ 750', '/ 1'], ['Free Cleaning']],
])('a sweep costs %s, and after a refusal the dialog stays open', async (_what, terms, shown, hidden) => {
  const qingjiaoData = { mapId: 'f1001', isSatisfy: 1, ...terms };
  LayerManager.showDlgById(DialogName.FubenQingJiaoDlg, { fbData: place, qingjiaoData });
  for (const text of shown) await see(text);
  for (const text of hidden) await gone(text);
  await tap('Start Cleaning');
  sentRequestsOf(MsgId.C2S_325).at(-1)!.refuse(1);
  await see('Start Cleaning');
  await tap('Start Cleaning');
  sentRequestsOf(MsgId.C2S_325).at(-1)!.answer();
  await gone('Start Cleaning');
  // Two sweeps were sent, but only the answered one may request the list again.
  expect(sentRequestsOf(MsgId.C2S_326)).toHaveLength(1);
});

// The second amount arrives while the dialog is open, so it can only appear if the price redraws
// itself without another `refresh`.
test('the amount beside the price changes with the player’s money', async () => {
  const money = (value: string) => server.push(MsgId.S2C_11, { id: '', attrs: [{ key: '10002', value }] });
  money('20');
  const qingjiaoData = { mapId: 'f1001', isSatisfy: 1, isFree: 0, count: 0 };
  LayerManager.showDlgById(DialogName.FubenQingJiaoDlg, { fbData: place, qingjiaoData });
  await see('20');
  money('861');
  await see('861');
});

test.each([
  [0, 'Clear Complete'],
  [1, 'Insufficient bag space - clearing stopped...'],
])('the loot of a sweep can be claimed at the end: state %i', async (state, words) => {
  const resultList = [{ bossId: '20006', items: [] }];
  const result = { state, qinjiaoResult: [{ mapId: 'f1001', resultList }] };
  LayerManager.showDlgById(DialogName.FubenQingJiaoAllDlg, result);
  await see('Currently clearing...');
  // Opens the dialog again while bosses are still being ticked.
  LayerManager.showDlgById(DialogName.FubenQingJiaoAllDlg, result);
  // Claim is still inactive, so this tap must not send a request.
  await tap('btnClaim');
  expect(sentRequestsOf(MsgId.C2S_339)).toEqual([]);
  // With a single boss the schedule ends at 0.5 + 0.5 = 1 second, counted from the second opening.
  runSeconds(1.1);
  await see(words);
  // The same tap now works, for a full bag as well as for a complete sweep.
  await tap('btnClaim');
  sentRequestsOf(MsgId.C2S_339)[0]!.answer();
  await gone(words);
});
