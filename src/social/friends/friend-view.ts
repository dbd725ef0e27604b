/*
 * Creates three pages up front and shows one at a time, so hidden pages keep their state.
 */
import { FriendsPage } from './friends-page';
import { PeoplePage } from './people-page';
import { RequestsPage } from './requests-page';
import { SearchPage } from './search-page';
import { ViewType } from './view-type';

/** View that holds the pages with friends, friend requests, and the search. */
export class FriendView extends PeoplePage {
  private readonly pages: Readonly<Record<number, PeoplePage>> = {
    [ViewType.friend]: new FriendsPage(),
    [ViewType.apply]: new RequestsPage(),
    [ViewType.search]: new SearchPage(),
  };

  view = () => Object.values(this.pages);

  override refresh(viewType: unknown = ViewType.friend): void {
    // Keys of an object are strings, so they are turned into numbers to compare. An unknown type
    // hides all pages and refreshes none.
    for (const [type, page] of Object.entries(this.pages)) page.visible = Number(type) === viewType;
    this.pages[Number(viewType)]?.refresh();
  }
}
