import { MsgType } from '../../core/constants/const';
import { mainScene } from '../../core/start/main';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { MsgManager } from '../../ui/messages/msg-manager';
import { msgPanels } from '../../ui/messages/msg-panels';
import { GatherPlate } from './gather-plate';
import { MainUIRightMsg } from './main-ui-right-msg';
import { MsgAttComp } from './msg-att-comp';
import { RewardFlight } from './reward-flight';

mainScene.add('MsgAtt', { layer: 'ToastLayer', create: () => new MsgAttComp() });
mainScene.add('RewardFlight', { layer: 'ToastLayer', create: () => new RewardFlight() });
dialogs.add(DialogName.CollectDlg, () => new GatherPlate());
dialogs.add(DialogName.BattleCollectDlg, () => new GatherPlate());
mainParts.add('MainUIRightMsg', { area: 'offer', order: 10, create: () => new MainUIRightMsg(), inDungeons: true });
msgPanels.add(MsgType.RIGHT_BOTTOM, (text, color) => {
  const { instance } = MainUIRightMsg;
  if (instance) instance.say(text, color);
  else MsgManager.showText(text, color);
});
