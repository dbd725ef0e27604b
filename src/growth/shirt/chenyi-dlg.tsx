/*
 * Shows the shirt's levels or stars, depending on the tab, and sends the requests to upgrade or
 * reset it. `draw` reads the current and the next row from `ChenyiManager` and fills the table,
 * the discount and the foot. It runs again after the events in `shirtTriggers`, a change of a
 * bonfire skill, a tab change or `refresh`. The dialog doesn't change levels or stars itself; it
 * displays what the manager holds.
 */
import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { PaidStep } from '../../items/widgets/paid-step';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { RichText } from '../../ui/kit/rich-text';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { BonfireManager } from '../bonfire/bonfire-manager';
import { SHIRT_SKILL } from '../bonfire/bonfire-tables';
import { stepAttributes } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { missingLevelText } from '../widgets/missing-level-text';
import { ChenyiManager, type ShirtUpgradeKind, shirtTriggers } from './chenyi-manager';
import { ShirtStage } from './shirt-stage';

const { chenyi_shengji, chenyi_shengxing } = RedPointId;
/**
 * In the order of the tabs below, as the index of the selected tab picks the kind. The names are
 * also those of the manager's properties and of the keys in `upgradeTexts`.
 */
const shirtUpgradeKinds = ['level', 'star'] as const;
const upgradeTexts = {
  level: { button: 'Upgrade', gains: 'Attribute', unit: 'Lv', top: 'Shirt Lv Maxed' },
  star: { button: 'Upstar', gains: 'Affix', unit: 'Star', top: 'Shirt Star Lv Maxed' },
} as const;

/** Dialog of the character's shirt: its levels and its stars, each with the effects and the price of the next one. */
export class ChenyiDlg extends BaseDialog {
  private readonly stage = new ShirtStage();
  private readonly tab = make(Tab, {
    look: 'inner',
    tabs: [
      { text: 'Level', redPoints: [chenyi_shengji] },
      { text: 'Stars', redPoints: [chenyi_shengxing] },
    ],
  });
  private readonly table = new GrowthTable();
  private readonly discount = make(RichText, { name: 'discount', look: 'caption', align: 'center' });
  private readonly btnReset = make(Button, {
    name: 'btnReset',
    text: 'Reset',
    grow: 1,
    onTap: () => this.confirmReset(),
  });
  private readonly foot = make(PaidStep, {
    beside: this.btnReset,
    onStep: () => this.requestUpgrade(),
  });

  /**
   * The minimum height keeps room for the discount even while it is hidden, so the foot doesn't
   * move when it comes or goes.
   */
  view = () => (
    <DialogFrame title="Shirt" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingBottom: 12 }}>
      {[this.stage, this.tab, this.table]}
      <Column align="center" style={{ minHeight: 30 }}>
        {this.discount}
      </Column>
      {this.foot}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    const redraw = drawnBy(this, () => this.draw(), shirtTriggers);
    // Redraws when a skill of the bonfire has changed, as the bonfire can lower the price.
    this.on.addEvent(EventType.BONFIRE_UP_TESHU, redraw);
    this.tab.bindSelectHandler(redraw);
  }

  override refresh(): void {
    this.draw();
  }

  private get upgradeKind(): ShirtUpgradeKind {
    return shirtUpgradeKinds[this.tab.selectIndex] ?? 'level';
  }

  private draw(): void {
    const shirt = ChenyiManager.getInstance();
    const { upgradeKind } = this;
    const { button, gains, unit, top } = upgradeTexts[upgradeKind];
    // Without a next row, the table gets no head for a next step and the foot is disabled with a
    // reason.
    const [now, next] = [shirt.currentRowOf(upgradeKind), shirt.nextRowOf(upgradeKind)];
    this.stage.show();
    this.btnReset.visible = shirt.isActive;
    this.table.heads = {
      name: gains,
      now: `${unit} ${shirt[upgradeKind]}`,
      next: next && `${unit} ${next.lv}`,
    };
    this.table.growths = growthsBetween(stepAttributes(now), next && stepAttributes(next));
    this.showDiscount();
    // Activation uses the same button and the same request as an upgrade; only the text differs.
    this.foot.text = shirt.isActive ? button : 'Activate';
    if (next) {
      const lacks = missingLevelText(next.playerLv);
      // The refusal is set only if a level is lacking, and then names the one that is needed: with
      // `playerLv` 40 it ends in ": 40".
      const refusal = lacks && `${LanguageConst.chenyiLvTip}: ${next.playerLv}`;
      this.foot.step = { goal: 'Cost', costs: pricesOfAmounts(shirt.priceOf(upgradeKind)), lacks, refusal };
    } else {
      const why = shirt.isActive ? top : 'Activate the shirt first';
      this.foot.disableStep(why);
    }
  }

  /** Shows the discount that the bonfire gives. */
  private showDiscount(): void {
    const part = ChenyiManager.getInstance().discountOf(this.upgradeKind);
    const level = BonfireManager.getInstance().getBonfireChenYiData(SHIRT_SKILL)?.skillLv ?? 0;
    this.discount.visible = part > 0;
    // `part` is a fraction: 0.15 becomes "15%". Rounding removes remainders such as that of 0.07 *
    // 100, which gives 7.000000000000001.
    const less = `${Math.round(part * 100)}%`;
    this.discount.text = StringUtils.formatStr(
      LanguageConst.chenyiskill_show,
      level,
      upgradeTexts[this.upgradeKind].button,
      less,
    );
  }

  private requestUpgrade(): void {
    // Left to `sendRequest`, so the effects don't start on the tap itself.
    const done = () => {
      this.stage.playImprovement();
      this.table.highlightGains();
    };
    // Both bodies are empty, so the message id alone tells the server which kind to upgrade.
    if (this.upgradeKind === 'level') sendRequest(this.foot.button, MsgId.C2S_561, {}, done);
    else sendRequest(this.foot.button, MsgId.C2S_562, {}, done);
  }

  private confirmReset(): void {
    const { level, star } = ChenyiManager.getInstance();
    // A level and a star of 1 or less count as nothing to reset; a 2 in either is enough to ask.
    // The request goes out only from the callback of the popup.
    if (level <= 1 && star <= 1) MsgManager.showText('Nothing to reset yet');
    else PopManager.showPop(LanguageConst.chenyiResetTip, () => sendRequest(this.btnReset, MsgId.C2S_564, {}));
  }
}
