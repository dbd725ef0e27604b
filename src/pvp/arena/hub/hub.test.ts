/*
 * Opens the arena dialog against a simulated server and checks which kind of fight it records,
 * what it requests, and how the lock on the team tab behaves.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { ArenaType } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import '../week/register';
import './register';

const { see, tap } = player;

beforeEach(async () => {
  await loadScene('main');
  await server.open();
});

test('after a guild duel, the next fight belongs to the arena again', async () => {
  // Starts from the value a guild duel leaves, so the test fails if opening the dialog doesn't
  // select the first tab with notification.
  GlobalData.playerData.arenaType = ArenaType.guild;
  LayerManager.instance!.showDlg(DialogName.ArenaDlg);
  expect(GlobalData.playerData.arenaType).toBe(ArenaType.one_v_one);
  // Opening must ask for the ranking once, not once for the selection and again for the dialog.
  expect(sentRequestsOf(MsgId.C2S_631)).toHaveLength(1);
});

test('the tab for teams is locked for newcomers, unless it is opened directly', async () => {
  GlobalData.playerData.level = 20;
  LayerManager.instance!.showDlg(DialogName.ArenaDlg);
  await tap('3v3');
  await see('Req: Server Day 15+ and any character Lv50+');
  // The refused tap must not reach onModeTabEvent, or the type would be 1 by now.
  expect(GlobalData.playerData.arenaType).toBe(0);
  // With a tab given, refresh skips lockTabs and selects the tab itself, so the level of 20
  // doesn't matter.
  LayerManager.instance!.showDlg(DialogName.ArenaDlg, { tab: 1 });
  for (const text of ['Grand Arena', 'Servers']) await see(text);
  expect(GlobalData.playerData.arenaType).toBe(1);
});
