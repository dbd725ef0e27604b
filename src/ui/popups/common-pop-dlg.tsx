import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Reward } from '../../core/reward-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { amountOf } from '../currencies/currencies';
import { CurrencyStrip } from '../currencies/currency-strip';
import { offerMore } from '../currencies/sources';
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

/** What a teleport costs. */
const journey = (): Reward => ({
  tempId: `${COST_MONEY_TYPE.MONEY_B}`,
  count: (!GlobalData.playerData.isFreeChuanSong && ConfigManager.getConstantIntVal('transferMoney')) || 0,
});

/** Asks the player something. */
export class CommonPopDlg extends BaseDialog<PopRequest> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Tips';
  /** What the confirm button says by itself. */
  okText = 'Confirm';
  /** Questions without a price are about a journey. */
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
  private readonly frame = make(Popup, {
    children: [this.warnIcon, this.txtContent, this.price, this.wallet, this.toggle, this.buttons, this.btnOther],
  });
  private request: PopRequest = { msg: '' };
  private isShort = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.showPrice(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  override refresh(request: PopRequest = { msg: '' }): void {
    this.request = request;
    const { check, notSelected, currency, purse, delayTime = 0, ...rest } = request.params ?? {};
    const { title = 'Reminder', showClose = true, okStr = this.okText } = rest;
    this.frame.title = title;
    this.frame.onClose = showClose ? this.onClickCloseBtn : undefined;
    this.txtContent.text = request.msg;
    this.wallet.visible = !!currency;
    this.currencyContent.only = purse;
    this.currencyContent.onMore = this.onClickCloseBtn;
    this.toggle.visible = !!check;
    this.toggle.on = !notSelected;
    this.warnIcon.visible = delayTime > 0;
    this.buttons.show({ ...rest, okStr });
    this.buttons.btnOk.onTap = () => this.confirm();
    this.buttons.btnCancel.onTap = () => this.answer(request.cancelFun);
    const { other } = rest;
    this.btnOther.visible = !!other;
    this.btnOther.text = other?.text ?? '';
    this.btnOther.onTap = () => this.answer(other?.onTap);
    this.buttons.countDown(okStr, delayTime);
    this.isShort = false;
    this.showPrice();
  }

  override preClose(): void {
    PopManager.checkNextPop();
  }

  /** Counts as "Cancel", unless that is a choice of its own. */
  override onClickCloseBtn = (): void => {
    const { params, cancelFun } = this.request;
    this.answer(params?.cancelClose ? null : cancelFun);
  };

  /** Whoever can't pay is led to more of it, until he can. */
  private showPrice(): void {
    const { tempId, count } = this.request.params?.cost ?? (this.isAboutJourney ? journey() : { tempId: '', count: 0 });
    this.price.visible = count > 0;
    if (!count) return;
    this.price.text = priceText({ tempId, count });
    const isShort = amountOf(tempId) < count;
    if (isShort === this.isShort) return;
    this.isShort = isShort;
    const { btnOk } = this.buttons;
    btnOk.active = !isShort;
    btnOk.onRefuse = () => {
      this.onClickCloseBtn();
      offerMore(tempId, count);
    };
  }

  private confirm(): void {
    const { params, okFun } = this.request;
    // Before the next question comes, which may be the same.
    if (params?.check && this.toggle.on) PopManager.addPopCheck(params.check);
    this.answer(okFun);
  }

  private answer(run: PopRequest['okFun']): void {
    this.close();
    run?.();
  }
}
