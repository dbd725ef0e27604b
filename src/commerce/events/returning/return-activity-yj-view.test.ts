/*
 * Opens the real dialog against a test server and checks when the promise of further crystals is
 * shown. The first numbers come as the answer to the page's own request, the later ones as pushed
 * messages.
 */
import { test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/kit/icons-in-game';
import '../register';
import './register';
import { ReturnActivityManager, ReturnEventType } from './return-activity-manager';

const { see, gone } = player;
const HOUR = 3_600_000;

test('the page promises crystals for payments only as long as some are left', async () => {
  await loadScene('main');
  await server.open();
  // The manager takes the ends as strings in milliseconds. An hour ahead keeps the event on,
  // without which the promise would be hidden anyway.
  const end = `${SvrTimeUtils.svrCurTime + HOUR}`;
  ReturnActivityManager.getInstance().startEvent(ReturnEventType.HERITAGE, end, end);
  LayerManager.showDlgById(DialogName.ReturnActivityDlg, ReturnEventType.HERITAGE);
  const { answer } = sentRequestsOf(MsgId.C2S_1349).at(-1)!;
  answer({ it1: 10, it2: 64, it3: 4 });
  // 64 in total, less 10 claimed and 4 claimable, leaves 50.
  await see('adds 1 crystal, up to 50');
  for (const spent of [
    { it1: 60, it2: 64, it3: 4 },
    { it1: 0, it2: 0, it3: 0 },
  ]) {
    // Nothing is left in either case: 64 - 60 - 4 = 0, and a total of 0.
    server.push(MsgId.S2C_1350, spent);
    await gone('adds 1 crystal');
  }
});
