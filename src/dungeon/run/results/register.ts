import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { type Answers, MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { classOfGift, dialogTurn, type Turn, takeTurn } from '../../../ui/turns/turns';
import { currentLoot } from '../../loot/current-loot';
import { FubenManager } from '../../rooms/fuben-manager';
import { currentRun } from '../current-run';
import { FubenNotRewardDlg } from './fuben-not-reward-dlg';
import { FubenReward2Dlg } from './fuben-reward2-dlg';
import { FubenReward3Dlg, FubenReward4Dlg, FubenReward5Dlg } from './result-dlg';

dialogs.add(DialogName.FubenReward2Dlg, () => new FubenReward2Dlg());
dialogs.add(DialogName.FubenReward7Dlg, () => new FubenReward2Dlg());
dialogs.add(DialogName.FubenReward3Dlg, () => new FubenReward3Dlg());
dialogs.add(DialogName.FubenReward4Dlg, () => new FubenReward4Dlg());
dialogs.add(DialogName.FubenReward5Dlg, () => new FubenReward5Dlg());
dialogs.add(DialogName.FubenNotRewardDlg, () => new FubenNotRewardDlg());

const show = (name: DialogName, message: object) =>
  takeTurn(
    'alarm',
    dialogTurn(name, () => message),
  );

let forgetResult = () => {};

/** What the last boss has left may be given away already: whoever is about to choose reads it afterwards. */
function showResult(result: Answers[318]): void {
  const turn = dialogTurn(DialogName.FubenReward3Dlg, () => ({ ...result, left: currentRun.left || result.left }));
  forgetResult = takeTurn('alarm', { ...turn, isDue: () => !currentLoot.isShown });
}
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => forgetResult());

/** Whoever is led only watches, and wouldn't close it before the next fight: for him it waits until all have fallen. */
function showFind(turn: Turn): () => void {
  const takeBack = takeTurn(classOfGift('find'), { ...turn, isDue: () => !currentRun.isWatched });
  EventCenter.instance.emit(EventType.FUBEN_REWARD_CHANGE);
  return takeBack;
}

messages.add(MsgId.S2C_318, 'Results', showResult);
messages.add(MsgId.S2C_280, 'Results', (result) => show(DialogName.FubenReward4Dlg, result));
messages.add(MsgId.S2C_751, 'Results', (result) => show(DialogName.FubenReward5Dlg, result));

let forgetShares = () => {};

/** What the last chest has brought is old news when the next one opens. */
function closeFinds(): void {
  forgetShares();
  const { FubenReward2Dlg, FubenReward7Dlg, FubenNotRewardDlg } = DialogName;
  for (const name of [FubenReward2Dlg, FubenReward7Dlg, FubenNotRewardDlg]) LayerManager.instance?.closeDlg(name);
}

messages.add(MsgId.S2C_216, 'Results', closeFinds);
messages.add(MsgId.S2C_799, 'Results', closeFinds);
messages.add(MsgId.S2C_202, 'Results', ({ items, msg }) => {
  closeFinds();
  if (items.length) showFind({ open: () => PopManager.showRewardPanel(items) });
  else if (!msg.length) showFind(dialogTurn(DialogName.FubenNotRewardDlg));
});
messages.add(MsgId.S2C_213, 'Results', (shares) => {
  const name = FubenManager.isPersonPick ? DialogName.FubenReward7Dlg : DialogName.FubenReward2Dlg;
  forgetShares = showFind({ key: 'shares', ...dialogTurn(name, () => shares) });
});
