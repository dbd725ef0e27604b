/*
 * Tests the drops dialog the way a player uses it. Each test opens it with `showDrops`, taps texts
 * or node names, and plays the server by pushing messages or by answering the requests that were
 * sent. The imports without names run registrations that the dialog needs. `beforeEach` sets the
 * tables, the scene, the connection and the kill record anew, so a test may replace tables without
 * disturbing the next one.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import './register';
import { FubenManager } from '../rooms/fuben-manager';
import { showDrops } from './show-drops';

const { tap, see, gone } = player;
const boss = { name: 'King', model: 'boss', scale: 1, drops: [['10001', '1']] };

beforeEach(async () => {
  setTable(DataFileName.FubenConfig, [
    { id: 'f1001', name: 'The Barrow', ignore: 0, isShow: 1, boss: ['1'] },
    { id: 'f2001', name: 'Heroic Barrow', ignore: 0, isShow: 2, boss: ['2'], dropsGoods: [['10001', '3']] },
  ]);
  setTable(DataFileName.FubenBossConfig, [
    { id: '1', ...boss, mapId: 'f1001', firstDrops: [['10004', '30']] },
    // An empty list, as in the design table of bosses without a first-kill reward.
    { id: '2', ...boss, mapId: 'f2001', firstDrops: [] },
  ]);
  await loadScene('main');
  await server.open();
  // Starts without any known kills, so that no reward from an earlier test can still be claimed.
  Object.assign(GlobalData.playerData, { id: 'me', bossInfoData: new Map() });
});

/**
 * Kill record of boss 1 as the server sends it. With `firstKill` 1 the reward can be claimed, with
 * 2 it has been claimed.
 */
const record = (firstKill: number) => ({ mapId: 'f1001', bossInfo: [{ bossId: '1', firstKill }] });

test('the reward for a first kill can be claimed once, and the open dialog updates', async () => {
  showDrops('1');
  await tap('First kill');
  await see('Incomplete');
  server.push(MsgId.S2C_323, record(1));
  expect(FubenManager.setFubenRed()).toBe(true);
  await tap('btnClaim');
  const [claim] = sentRequestsOf(MsgId.C2S_324);
  expect(claim!.body).toEqual({ str1: 'f1001', str2: '1' });
  claim!.answer();
  await see('Congratulations');
  // The answer to the claim doesn't carry the new state. The dialog requests the record again, and
  // the 2 in it turns the button to 'Claimed'.
  sentRequestsOf(MsgId.C2S_323)[0]!.answer(record(2));
  await tap('Confirm');
  await see('Claimed');
  expect(FubenManager.setFubenRed()).toBe(false);
});

test('heroic dungeons have no reward for the first kill', async () => {
  showDrops('2');
  await tap('Dungeon rewards');
  // Boss 2 has an empty `firstDrops`, so `dropsOf` gives it index 1, and the claim button is
  // hidden together with its text.
  await gone('Incomplete');
  await tap('btnClose');
  await gone('Dungeon rewards');
  // `true` opens the rewards of the whole dungeon first.
  showDrops('2', true);
  await see('Dungeon rewards');
  expect(stage.find('listDrops')!.isShown).toBe(false);
});

test('the dialog leads to bosses that the hall doesn’t show, and to their rewards', async () => {
  // Four bosses are one more than the hall shows, which makes the buttons for the other bosses
  // appear.
  const all = ['1', '2', '3', '4'];
  setTable(DataFileName.FubenConfig, [{ id: 'f1001', name: 'The Barrow', ignore: 0, isShow: 1, boss: all }]);
  setTable(
    DataFileName.FubenBossConfig,
    all.map((id) => ({ id, ...boss, name: `King ${id}`, mapId: 'f1001', firstDrops: [['10004', '30']] })),
  );
  server.push(MsgId.S2C_323, { mapId: 'f1001', bossInfo: [{ bossId: '4', firstKill: 1 }] });
  showDrops('1');
  await see('King 1');
  await tap('btnBefore');
  await see('King 4');
  // No tap on the tab is needed: the reward of boss 4 can be claimed, so stepping to this boss
  // opens the rewards at once.
  await tap('btnClaim');
  expect(sentRequestsOf(MsgId.C2S_324)[0]!.body).toEqual({ str1: 'f1001', str2: '4' });
});
