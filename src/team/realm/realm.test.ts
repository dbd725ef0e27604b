/*
 * Drives the ranking and chest dialogs through the registered messages and dialogs, with a test
 * server in place of the real one. Each test opens a dialog, pushes or answers data, and checks
 * the visible texts. The import of ./register is needed for its side effects, since it connects
 * the dialogs and the message handler.
 */
import { beforeEach, test } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, HOUR } from '../../core/time/time-display';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import './register';

const { tap, see, gone } = player;

// Managers outlive a single test, so they are destroyed first; otherwise panel data pushed by one
// test would still be there in the next.
beforeEach(async () => {
  SingletonManager.destroyAllInstances();
  for (const name of [DataFileName.HuanjingPassRewardData, DataFileName.TouXiangData]) setTable(name, []);
  await loadScene('main');
  await server.open();
});

test('each ranking is shown under the requested mode, with the names of its players', async () => {
  LayerManager.showDlgById(DialogName.HuanJingRankDlg);
  await tap('3-Player');
  for (const [i, { body, answer }] of sentRequestsOf(MsgId.C2S_942).entries()) {
    const playerInfo = [{ id: 'Ines', name: `s1.Ines ${body.it}`, vocation: 1 }];
    const playerOtherInfo = [{ playerMsg: { race: 1, vocation: 1 } }];
    answer({ DreamRankPlayer: [{ rank: 1, floor: 20 + i, playerInfo, playerOtherInfo }] });
  }
  // The answers number the floors by order of request and put the requested mode into the name, so
  // a ranking under the wrong tab would show the wrong pair.
  for (const text of ['Floor 21', 'Ines 3']) await see(text);
  // No further answer is given after this tap, so the solo ranking has to come from the one
  // already received.
  await tap('Solo');
  for (const text of ['Floor 20', 'Ines 1']) await see(text);
});

// The chest is due in 22 hours. Counted from a day before that moment, it has been filling for 2
// hours.
test('without a start time from the server, the chest fills since a day before it can be claimed', async () => {
  server.push(MsgId.S2C_941, { boxTime: SvrTimeUtils.svrCurTime + DAY - 2 * HOUR, modes: [{ type: 1, floor: 1 }] });
  LayerManager.showDlgById(DialogName.HuanJingBoxDlg);
  await see('02:00:00');
});

// Waiting for the title first proves that the dialog is open, so the missing button is not just a
// dialog that hasn't appeared.
test('the chest has no button until its content has arrived', async () => {
  LayerManager.showDlgById(DialogName.HuanJingBoxDlg);
  await see('Chest');
  await gone('btnClaim');
  server.push(MsgId.S2C_941, { boxTime: SvrTimeUtils.svrCurTime + DAY, modes: [] });
  await see('btnClaim');
});
