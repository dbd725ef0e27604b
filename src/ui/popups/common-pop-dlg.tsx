/*
 * Asks one question at a time and runs the callback that matches the answer. refresh() stores the
 * request and fills the frame from it, while confirm(), the cancel button and the close button all
 * end in closeAndRun(). Closing calls PopManager.checkNextPop(), so an answer also moves the queue
 * on. The price is checked on opening and again when items or money change, and cannotPay
 * remembers the last result so that the confirm button is only switched when it differs. The same
 * class serves several dialog names, which differ in okText and isAboutJourney.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Reward } from '../../core/reward-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { ownedAmount } from '../currencies/currencies';
import { CurrencyStrip } from '../currencies/currency-strip';
import { offerMoreCurrency } from '../currencies/sources';
import { BaseDialog } from '../dialogs/base-dialog';
import type { DialogLayer } from '../dialogs/layer-manager';
import { Column } from '../kit/box';
import { Button } from '../kit/button';
import { Checkbox } from '../kit/form';
import { Popup } from '../kit/frame';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { drawnBy } from '../widgets/drawn-by';
import { PopButtons } from './pop-buttons';
import { PopManager, type PopRequest } from './pop-manager';
import { PopupText } from './popup-text';
import { priceText } from './price-text';

/** Price of a teleport. */
const teleportCost = (): Reward => ({
  tempId: `${COST_MONEY_TYPE.MONEY_B}`,
  count: (!GlobalData.playerData.isFreeChuanSong && ConfigManager.getConstantIntVal('transferMoney')) || 0,
});

/** Dialog that asks the player a question. */
export class CommonPopDlg extends BaseDialog<PopRequest> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Tips';
  /** Default text of the confirm button. */
  okText = 'Confirm';
  /** Questions without a price of their own show that of a teleport. */
  isAboutJourney = false;
  private readonly warnIcon = make(Icon, { icon: 'warning', size: 64 });
  private readonly txtContent = new PopupText();
  private readonly price = make(RichText, { look: 'heading', align: 'center' });
  private readonly currencyContent = new CurrencyStrip();
  private readonly wallet = (
    <Column align="center" gap={10}>
      <Label color={textColor.vellum.muted} text="You have" />
      {this.currencyContent}
    </Column>
  );
  private readonly toggle = make(Checkbox, { name: 'toggle', text: "Don't remind till next login" });
  private readonly buttons = new PopButtons();
  private readonly btnOther = make(Button, { name: 'btnOther', style: { alignSelf: 'stretch' } });
  /**
   * The parts listed here must be declared above the frame, because field initialisers run from
   * top to bottom.
   */
  private readonly frame = make(Popup, {
    children: [this.warnIcon, this.txtContent, this.price, this.wallet, this.toggle, this.buttons, this.btnOther],
  });
  private request: PopRequest = { msg: '' };
  /**
   * Holds whether showPrice() has switched the confirm button off, so that redrawing an unchanged
   * price leaves the button alone.
   */
  private cannotPay = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.showPrice(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  /**
   * Called with a request for each question, so it sets every part anew, including those to hide.
   * A null or absent params counts as an empty set of options.
   */
  override refresh(request: PopRequest = { msg: '' }): void {
    this.request = request;
    const { check, notSelected, currency, purse, delayTime = 0, ...rest } = request.params ?? {};
    // These defaults replace undefined only. A dialog made with okText "Reset" shows that word
    // unless the request brings its own okStr.
    const { title = 'Reminder', showClose = true, okStr = this.okText } = rest;
    this.frame.title = title;
    this.frame.onClose = showClose ? this.onClickCloseBtn : undefined;
    this.txtContent.text = request.msg;
    this.wallet.visible = !!currency;
    this.currencyContent.onlyCurrency = purse;
    this.currencyContent.onMore = this.onClickCloseBtn;
    this.toggle.visible = !!check;
    // The box starts ticked unless notSelected is set. A hidden box has no effect, since confirm()
    // also requires a check key.
    this.toggle.on = !notSelected;
    this.warnIcon.visible = delayTime > 0;
    this.buttons.show({ ...rest, okStr });
    this.buttons.btnOk.onTap = () => this.confirm();
    this.buttons.btnCancel.onTap = () => this.closeAndRun(request.cancelFun);
    const { other } = rest;
    this.btnOther.visible = !!other;
    this.btnOther.text = other?.text ?? '';
    this.btnOther.onTap = () => this.closeAndRun(other?.onTap);
    // Must follow show(), which writes the plain text: with a delay of 5 this turns it into
    // "Confirm (5)" and disables the button.
    this.buttons.countDown(okStr, delayTime);
    // countDown() has just set the button's state, so the memory of the previous question's price
    // is void. If it stayed true, a second unaffordable question would return early in showPrice()
    // and keep an enabled button.
    this.cannotPay = false;
    this.showPrice();
  }

  override preClose(): void {
    PopManager.checkNextPop();
  }

  /** Closes the question, which counts as "Cancel" unless that is a choice of its own. */
  override onClickCloseBtn = (): void => {
    // With cancelClose the close button runs nothing, so "Cancel" has to be tapped for cancelFun
    // to run.
    const { params, cancelFun } = this.request;
    this.closeAndRun(params?.cancelClose ? null : cancelFun);
  };

  /** Shows the price. While the player can't pay it, the confirm button offers more of the currency. */
  private showPrice(): void {
    // A cost in the request wins over the teleport price. Without either, or when teleports are
    // free for the player, count is 0 and the price line is hidden.
    const { tempId, count } =
      this.request.params?.cost ?? (this.isAboutJourney ? teleportCost() : { tempId: '', count: 0 });
    this.price.visible = count > 0;
    if (!count) return;
    this.price.text = priceText({ tempId, count });
    // Owning exactly the price is enough: with a price of 50, an amount of 49 is short and 50 is
    // not.
    const isShort = ownedAmount(tempId) < count;
    if (isShort === this.cannotPay) return;
    this.cannotPay = isShort;
    const { btnOk } = this.buttons;
    btnOk.active = !isShort;
    // A tap on the disabled button closes the question first, which runs cancelFun unless
    // cancelClose is set, and then offers the currency that is short.
    btnOk.onRefuse = () => {
      this.onClickCloseBtn();
      offerMoreCurrency(tempId, count);
    };
  }

  private confirm(): void {
    const { params, okFun } = this.request;
    // Stores the player's choice not to be asked again before the next question opens, which may be the same.
    if (params?.check && this.toggle.on) PopManager.addPopCheck(params.check);
    this.closeAndRun(okFun);
  }

  private closeAndRun(run: PopRequest['okFun']): void {
    // Closing comes before the callback, so a waiting question that has been silenced is confirmed
    // before the callback of this one runs.
    this.close();
    run?.();
  }
}
