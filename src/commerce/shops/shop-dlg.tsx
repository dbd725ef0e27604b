import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { storeShelves } from './shelves';
import { ShopPage } from './shop-page';

/** Dialog of the store, with a tab for each currency. */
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
    this.tabs.tabs = storeShelves.map(({ label }) => label);
    this.tabs.bindSelectHandler((index) => this.page.showShelf(storeShelves[index]!));
  }

  /** Opens on the wanted tab, which is given as a number or as `tab` of an object. */
  override refresh(params?: unknown): void {
    const wanted = Number(typeof params === 'object' ? (params as { tab?: unknown } | null)?.tab : params);
    for (const [index, { isShown }] of storeShelves.entries()) this.tabs.setTabShowOrHide(index, isShown());
    this.tabs.selectIndexWithNotify(storeShelves[wanted]?.isShown() ? wanted : 0);
  }

  override preClose(): void {
    this.page.markArticlesSeen();
  }
}
