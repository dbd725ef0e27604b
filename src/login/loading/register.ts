/*
 * Adds the work that follows a successful entry: a startup step sends the first requests and
 * reports the entry to the platform, and a message handler fills in the player's titles. The
 * requests wait for urgent tasks, while the reports go out at once.
 */
import { GlobalData } from '../../core/record/global-data';
import { Main } from '../../core/start/main';
import { startup } from '../../core/start/main-manager';
import { runAfterUrgentTasks } from '../../engine/game';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { PlatformManager } from '../platform/platform-manager';

startup.add('first requests', {
  on: 'MAINUI_INIT_FINISH',
  step: 5,
  start: () => {
    // Waits until urgent tasks are done, so that the player sees the map sooner.
    runAfterUrgentTasks(Main.instance!, () => {
      for (const request of [MsgId.C2S_7, MsgId.C2S_23]) NetClient.sendMsg(request);
    });
    PlatformManager.sendActionNode('EnterGameSuc');
    PlatformManager.sendActionNode('RoleInfo');
    PlatformManager.host.remember?.(GlobalData.playerData.name, PlatformManager.serverName);
  },
});

messages.add(MsgId.S2C_4, 'titles', ({ titles }) => {
  const { playerData } = GlobalData;
  // Builds a new list keyed by id, so titles missing from the message disappear.
  playerData.titleList = Object.fromEntries(titles.map((title) => [title.id, title]));
  playerData.refreshTitle();
});
