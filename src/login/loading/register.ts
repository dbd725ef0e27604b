import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { PlatformManager } from '../platform/platform-manager';

/** The first says that the main screen stands, the second that the player sees the world. */
const { C2S_7, C2S_23, C2S_426, C2S_233, C2S_221, C2S_223, C2S_696, C2S_941 } = MsgId;
const requests = [C2S_7, C2S_23, C2S_426, C2S_233, C2S_221, C2S_223, C2S_696, C2S_941];

startup.add('first requests', {
  on: 'MAINUI_INIT_FINISH',
  step: 5,
  start: () => {
    for (const request of requests) NetClient.sendMsg(request);
    PlatformManager.sendActionNode('EnterGameSuc');
    PlatformManager.sendActionNode('RoleInfo');
    PlatformManager.host.remember?.(GlobalData.playerData.name, PlatformManager.serverName);
  },
});

messages.add(MsgId.S2C_4, 'titles', ({ titles }) => {
  const { playerData } = GlobalData;
  playerData.titleList = Object.fromEntries(titles.map((title) => [title.id, title]));
  playerData.refreshTitle();
});
