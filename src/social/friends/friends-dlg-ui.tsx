/*
 * Links a row of tabs to the views below it. `refresh` turns the wanted type into a tab index and
 * selects that tab; the tab's handler then calls `showPage`, which puts the matching view into
 * `page`. So opening the dialog and tapping a tab end in the same code.
 */
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { ViewType } from './view-type';

const { FriendView, FriendBlackListView } = DialogName;

/**
 * The order matters, as the index of a tab is the index here. The first three share one view and
 * differ only in `type`.
 */
const friendTabs = [
  { text: 'Friend List', view: FriendView, type: ViewType.friend },
  { text: 'Friend Requests', view: FriendView, type: ViewType.apply, redPoints: [RedPointId.friendApply] },
  { text: 'Find Friends', view: FriendView, type: ViewType.search },
  { text: LanguageConst.friend_title_blackList, view: FriendBlackListView },
];

/** Dialog with the player's friends, friend requests, the search, and the block list. */
export class FriendsDlgUI extends BaseDialog<ViewType> {
  private readonly tab = make(Tab, { name: 'tabs', isDense: true, tabs: friendTabs });
  private readonly page = make(Column, { name: 'page', grow: 1 });

  view = () => (
    <DialogFrame title={LanguageConst.friend_title_friend} tabs={this.tab} onClose={this.onClickCloseBtn}>
      {this.page}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Must be bound before `refresh` selects a tab, or no page would appear.
    this.tab.bindSelectHandler((index) => this.showPage(index));
  }

  override refresh(wanted: ViewType = ViewType.friend): void {
    this.tab.selectIndexWithNotify(friendTabs.findIndex(({ type }) => type === wanted));
  }

  private showPage(index: number): void {
    const { view, type } = friendTabs[index]!;
    this.showSubView(view, this.page, 1, type);
  }
}
