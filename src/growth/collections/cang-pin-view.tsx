import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { HubFrame } from '../../ui/kit/hub-frame';
import { Tab } from '../../ui/widgets/tab';
import { collectionTabs } from './tabs';

/** Collection screen: each tab lists parts of the collection, which open on the same page. */
export class CangPinView extends BaseView {
  private readonly tab = make(Tab, { name: 'collectionTabs', tabs: collectionTabs, isRepeatEvent: true });
  private readonly page = make(Column, { name: 'collectionPage', grow: 1 });

  view = () => <HubFrame tabs={this.tab}>{this.page}</HubFrame>;

  override onLoad(): void {
    this.tab.bindSelectHandler((index) =>
      this.showSubView(DialogName.CangPinListView, this.page, 1, { index, parent: this }),
    );
  }

  override refresh(): void {
    this.showList();
  }

  /** Shows the list of the selected tab. */
  showList(): void {
    this.tab.selectIndexWithNotify(this.tab.selectIndex);
  }

  openCollectionPart(name: DialogName, type: number): void {
    this.showSubView(name, this.page, 1, { type, parentComp: this });
  }
}
