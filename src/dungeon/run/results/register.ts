import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { type Answers, MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { dialogTurn, rewardTurnClass, type Turn, takeTurn } from '../../../ui/turns/turns';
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

const openResult = (name: DialogName, message: object) =>
  takeTurn(
    'alarm',
    dialogTurn(name, () => message),
  );

let cancelResult = () => {};

/**
 * Shows the result of the run. Waits while the loot sheet is open, as the loot of the last boss may already be given
 * away.
 */
function showResult(result: Answers[318]): void {
  const turn = dialogTurn(DialogName.FubenReward3Dlg, () => ({
    ...result,
    left: currentRun.remainingMs || result.left,
  }));
  cancelResult = takeTurn('alarm', { ...turn, isDue: () => !currentLoot.isShown });
}
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => cancelResult());

/**
 * Shows the loot of a chest. While the character moves automatically, this waits until all bosses are dead: the player
 * wouldn't close the dialog before the next fight.
 */
function showChestLoot(turn: Turn): () => void {
  const takeBack = takeTurn(rewardTurnClass('find'), { ...turn, isDue: () => !currentRun.isWatched });
  EventCenter.instance.emit(EventType.FUBEN_REWARD_CHANGE);
  return takeBack;
}

messages.add(MsgId.S2C_318, 'Results', showResult);
messages.add(MsgId.S2C_280, 'Results', (result) => openResult(DialogName.FubenReward4Dlg, result));
messages.add(MsgId.S2C_751, 'Results', (result) => openResult(DialogName.FubenReward5Dlg, result));

let cancelShares = () => {};

/** Closes the loot of the last chest when the next one is opened. */
function closeChestLoot(): void {
  cancelShares();
  const { FubenReward2Dlg, FubenReward7Dlg, FubenNotRewardDlg } = DialogName;
  for (const name of [FubenReward2Dlg, FubenReward7Dlg, FubenNotRewardDlg]) LayerManager.instance?.closeDlg(name);
}

messages.add(MsgId.S2C_216, 'Results', closeChestLoot);
messages.add(MsgId.S2C_799, 'Results', closeChestLoot);
messages.add(MsgId.S2C_202, 'Results', ({ items, msg }) => {
  closeChestLoot();
  if (items.length) showChestLoot({ open: () => PopManager.showRewardPanel(items) });
  else if (!msg.length) showChestLoot(dialogTurn(DialogName.FubenNotRewardDlg));
});
messages.add(MsgId.S2C_213, 'Results', (shares) => {
  const name = FubenManager.isPersonPick ? DialogName.FubenReward7Dlg : DialogName.FubenReward2Dlg;
  cancelShares = showChestLoot({ key: 'shares', ...dialogTurn(name, () => shares) });
});
