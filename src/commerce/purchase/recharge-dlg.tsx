/*
 * Switches between two sub-views, one per currency, inside a shared frame. Selecting a tab drives
 * everything: the handler bound in onLoad fills the content column and sets or removes the frame's
 * rules button.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';

const currencyViews = [DialogName.ZuanRechargeDlg, DialogName.YuanJingRechargeView] as const;
const CRYSTALS_TAB = 1;

/** Dialog that sells diamonds and crystals for real money. */
export class RechargeDlg extends BaseDialog<number | string> {
  private readonly tabs = make(Tab, { tabs: ['Diamond', 'Origin Ore'] });
  private readonly content = make(Column, { grow: 1 });
  private readonly frame = make(DialogFrame, {
    title: 'Top-up',
    tabs: this.tabs,
    children: this.content,
    pageStyle: { paddingTop: 24 },
    onClose: this.onClickCloseBtn,
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => {
      this.showSubView(currencyViews[tab]!, this.content, 1);
      this.frame.onRules = tab === CRYSTALS_TAB ? () => this.onRuleBtnEvent('yuanjingshuoming') : undefined;
    });
  }

  /**
   * Selects through the handler, so onLoad must have bound it first. Accepts '1' as well as 1; a
   * value without a view, such as 2 or 'x', falls back to tab 0.
   */
  override refresh(tab: number | string = 0): void {
    this.tabs.selectIndexWithNotify(currencyViews[Number(tab)] ? Number(tab) : 0);
  }
}
