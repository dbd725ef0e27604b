import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SetManager } from '../../core/set-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ItemCell } from '../../ui/kit/item-cell';
import { MsgManager } from '../../ui/messages/msg-manager';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { askInPassing } from '../../ui/turns/question-row';
import { BaoKuDlg } from './bao-ku-dlg';
import { BaoKuRewardDlg } from './bao-ku-reward-dlg';
import { chestContent } from './chest-choice';
import { type ChestRow, MAX_CHESTS_AT_ONCE } from './chest-tables';
import { allChests, chestCount, chestKinds, hasChests, milestoneOf, setChestCount, setChestScore } from './chests';
import { ChooseEquipDlg } from './choose-equip-dlg';
import { HuozhanDlg } from './huozhan-dlg';
import { BankDlg, CangkuDlg } from './storage-dialogs';

declare module '../../core/user-config-const' {
  interface Settings {
    /** Whether the player has seen the offer that leads to the vault. */
    knowsVault: boolean;
  }
}

dialogs.add(DialogName.CangkuDlg, () => new CangkuDlg());
dialogs.add(DialogName.BankDlg, () => new BankDlg());
dialogs.add(DialogName.BaoKuDlg, () => new BaoKuDlg());
dialogs.add(DialogName.BaoKuReward, () => new BaoKuRewardDlg());
dialogs.add(DialogName.HuozhanDlg, () => new HuozhanDlg());
dialogs.add(DialogName.ChooseEquipDlg, () => new ChooseEquipDlg());

const { instance: events } = EventCenter;

messages.add(MsgId.S2C_102, 'vault', (answer) => {
  const held = chestCount(answer.id);
  const isFound = answer.count > held;
  const isFirst = !SetManager.getConfigVal('knowsVault', hasChests());
  const isPile = held < MAX_CHESTS_AT_ONCE && answer.count >= MAX_CHESTS_AT_ONCE;
  // Other offers may hide this one. Until the player has seen it, it is made again with the next chest.
  if (isFirst) SetManager.setConfig('knowsVault', false);
  setChestCount(answer);
  const chest = allChests()
    .flat()
    .find(({ id }) => id === answer.id);
  if (isFound && chest) MsgManager.addMsgLog(`${LanguageConst.getitem}${chest.name} (vault)`);
  if (isFound && chest && (isFirst || isPile)) offerToOpen(chest);
  events.emit(EventType.BOX_NUM_CHANGE);
});

/**
 * Offers to open the vault, as chests don't appear in the bag and the vault is only at blacksmiths. The offer is made
 * for the first chest, and later when there are enough of a kind to open the maximum at once.
 */
function offerToOpen(chest: ChestRow): void {
  const { id, name } = chest;
  askInPassing({
    key: 'vault',
    picture: () => {
      SetManager.setConfig('knowsVault', true);
      return make(ItemCell, { size: 72, content: chestContent(chest) });
    },
    name,
    button: 'Open',
    onAgree: () => LayerManager.showDlgById(DialogName.BaoKuDlg, id),
    isOver: () => !hasChests(),
  });
}

messages.add(MsgId.S2C_101, 'vault', (score) => {
  setChestScore(score);
  events.emit(EventType.JIFEN_CHANGE);
});
// Emits the changes after a reconnect, which brings new player data.
messages.add(MsgId.S2C_4, 'vault', () => {
  events.emit(EventType.BOX_NUM_CHANGE);
  events.emit(EventType.JIFEN_CHANGE);
});

redDots.add('checkBaoxiang', {
  ids: [RedPointId.baoxiang_0, RedPointId.baoxiang_1, RedPointId.baoxiang_2, RedPointId.baoxiangJF],
  group: RedPointId.baoxiang,
  on: [EventType.BOX_NUM_CHANGE, EventType.JIFEN_CHANGE],
  check: () => [
    ...chestKinds.map((_, kind) => BaoKuDlg.checkBaoXiangByType(kind)),
    chestKinds.some((_, kind) => milestoneOf(kind)?.isClaimable),
  ],
});
// The blacksmith opens the vault, so the blacksmith has its red dot, too.
featureDots.add(DialogName.BaoKuDlg, [RedPointId.baoxiang]);
