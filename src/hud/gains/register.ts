/*
 * Hooks the displays of gains into the interface when this module is imported. Toasts and flying
 * rewards go on the toast layer, one plate class serves both gathering dialogs, and two parts join
 * the main screen. Each registration passes a function that creates a new component.
 */
import { MsgType } from '../../core/constants/const';
import { mainScene } from '../../core/start/main';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { MsgManager } from '../../ui/messages/msg-manager';
import { msgPanels } from '../../ui/messages/msg-panels';
import { Finds } from './finds';
import { GatherPlate } from './gather-plate';
import { MsgAttComp } from './msg-att-comp';
import { QuestCount } from './quest-count';
import { RewardFlight } from './reward-flight';

mainScene.add('MsgAtt', { layer: 'ToastLayer', create: () => new MsgAttComp() });
mainScene.add('RewardFlight', { layer: 'ToastLayer', create: () => new RewardFlight() });
dialogs.add(DialogName.CollectDlg, () => new GatherPlate());
dialogs.add(DialogName.BattleCollectDlg, () => new GatherPlate());
mainParts.add('Finds', { area: 'quests', order: 30, create: () => new Finds(), inDungeons: true });
mainParts.add('QuestCount', { area: 'offer', order: 10, create: () => new QuestCount(), inDungeons: true });
// Without a Finds instance the text still appears, through MsgManager.
msgPanels.add(MsgType.RIGHT_BOTTOM, (text, color) => {
  if (Finds.instance) Finds.instance.showMessage(text, color);
  else MsgManager.showText(text, color);
});
// There is no fallback here: without a QuestCount instance the text is dropped.
msgPanels.add(MsgType.MIDDLE_BOTTOM, (text, color) => QuestCount.instance?.showProgress(text, color));
