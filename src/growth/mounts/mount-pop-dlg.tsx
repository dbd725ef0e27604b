/*
 * Buys packs, and asks first when a pack would bring a mount that the player already has.
 * `buyPack` decides between the two: it either buys at once or opens the popup, handing over the
 * purchase as a callback. The popup runs that callback only from its OK button, so cancelling buys
 * nothing.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Checkbox } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { PopButtons } from '../../ui/popups/pop-buttons';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { RewardEntry } from '../../ui/rewards/reward-entry';
import { growthServices } from '../services';
import { MountManager } from './mount-manager';

/**
 * `buyPack` looks up the same key that the OK button stores, so both must use this constant.
 */
const REMINDER_KEY = 'MOUNT_REPEAT';

interface RepeatedPurchase {
  /** Currencies and amounts into which the mounts are converted. */
  gains: readonly RewardEntry[];
  buy: () => void;
}

/** Popup that warns before the player buys a mount that he has already. */
export class MountPopDlg extends BaseDialog<RepeatedPurchase> {
  override kind = 'popup' as const;
  private readonly gains = new GiftCells();
  private readonly toggle = make(Checkbox, { name: 'toggle', text: "Don't remind till next login" });
  private readonly buttons = new PopButtons();

  view = () => (
    <Popup title="Reminder" onClose={this.onClickCloseBtn}>
      <Label look="popup" text="Cannot get repeat mount. Auto convert into:" wrap align="center" />
      {this.gains}
      <Label look="popup" text="Please Check Your Mail!" />
      <Label look="heading" text="Buy the pack anyway?" />
      {this.toggle}
      {this.buttons}
    </Popup>
  );

  /**
   * The default covers a call without parameters: the list is empty and OK merely closes the
   * popup.
   */
  override refresh({ gains, buy }: RepeatedPurchase = { gains: [], buy: () => {} }): void {
    this.gains.items = gains;
    this.buttons.show({});
    this.buttons.btnCancel.onTap = this.onClickCloseBtn;
    // The reminder is switched off only on OK; ticking the box and then cancelling has no effect.
    // The popup closes before the purchase starts.
    this.buttons.btnOk.onTap = () => {
      if (this.toggle.on) PopManager.addPopCheck(REMINDER_KEY);
      this.close();
      buy();
    };
  }
}

/** Buys a pack. Asks first if the player already has a mount from the pack. */
export function buyPack(giftId: number, rewards: readonly (readonly [tempId: string, count: string])[]): void {
  // Only the item ids matter here, not the counts. With rewards [["501", "1"], ["7", "20"]], an
  // owned mount whose `tempId` is "501" counts as repeated.
  const isIn = ({ tempId }: { tempId: string }) => rewards.some(([id]) => id === tempId);
  const repeated = MountManager.getInstance().mountCfgData.filter((mount) => mount.isHave && isIn(mount));
  const buy = () => growthServices.buyPack(giftId);
  // Each repeated mount adds one entry to the popup. A `zuoQiRepGet` of [2, 300] is passed on as
  // [2, 300], an empty one as [0, 0].
  if (!repeated.length || PopManager.hasCheckType(REMINDER_KEY)) buy();
  else
    LayerManager.instance?.showDlg(DialogName.MountPopDlg, {
      gains: repeated.map(({ zuoQiRepGet: [currency = 0, amount = 0] }) => [currency, amount]),
      buy,
    });
}
