import { MsgType } from '../../core/constants/const';
import { provideServices } from '../../core/declare-services';
import { services } from '../../core/services';
import { mainScene } from '../../core/start/main';
import { startup } from '../../core/start/main-manager';
import { MsgBoard } from './msg-board';
import { MsgManager } from './msg-manager';
import { msgPanels } from './msg-panels';

mainScene.add('MsgBoard', { layer: 'ToastLayer', create: () => new MsgBoard() });
startup.add('MsgManager', { on: 'MAINUI_INIT_FINISH', step: 1, start: () => MsgManager.init() });
provideServices(services, { addMsgLog: (text, suffix) => MsgManager.addMsgLog(text, suffix) });

// Broadcasts are soon outdated, so they neither cross an open page nor wait until it closes.
msgPanels.add(MsgType.TOP_BROADCAST, (text, color) => {
  const { top } = MsgBoard.instance ?? {};
  if (!top?.isBehind) top?.addAnnouncement(text, color);
});
msgPanels.add(MsgType.MOUSE_POS, (text, color) => MsgBoard.instance?.showAtFinger(text, color));
