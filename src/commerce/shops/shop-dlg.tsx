import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { shelves } from './shelves';
import { ShopPage } from './shop-page';

/** Everyday things for whatever the player earns. */
export class ShopDlg extends BaseDialog<unknown> {
  private readonly tabs = new Tab();
  private readonly page = make(ShopPage, { note: 'Shared purchase limits across server' });

  view = () => (
    <DialogFrame title="Store" tabs={this.tabs} onClose={this.onClickCloseBtn} pageStyle={{ paddingTop: 24 }}>
      {this.page}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.isDense = true;
    this.tabs.tabs = shelves.map(({ label }) => label);
    this.tabs.bindSelectHandler((index) => this.page.open(shelves[index]!));
  }

  /** Opens on the tab that is asked for, by itself or as `tab`. */
  override refresh(params?: unknown): void {
    const wanted = Number(typeof params === 'object' ? (params as { tab?: unknown } | null)?.tab : params);
    for (const [index, { isShown }] of shelves.entries()) this.tabs.setTabShowOrHide(index, isShown());
    this.tabs.selectIndexWithNotify(shelves[wanted]?.isShown() ? wanted : 0);
  }

  override preClose(): void {
    this.page.leave();
  }
}
