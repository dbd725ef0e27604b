/*
 * Shows the friends whom `SocialManager` holds and their number against the limit. Opening the
 * page draws the known list and requests a new one; later events only redraw. `shownOrder` carries
 * the order from one drawing to the next, so `showFriends` both reads and replaces it.
 */
import { FriendType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { sortPlayers } from './sort-players';
import { ViewType } from './view-type';

/** Page with the player's friends; those who are online come first. */
export class FriendsPage extends PeoplePage {
  /**
   * For an empty list, the button opens this same dialog again at its search tab.
   */
  private readonly people = new PeopleList('friends', { viewType: ViewType.friend }, 'noFriends', () => (
    <Button
      name="btnFind"
      text="Find Friends"
      look="primary"
      onTap={() => LayerManager.showDlgById(DialogName.FriendsDlgUI, ViewType.search)}
    />
  ));
  private readonly txtCount = make(Label, { name: 'txtCount' });
  /** Ids in the order of the list, so that rows don't move while the page is open. */
  private shownOrder: readonly string[] = [];

  view = () => [
    this.people,
    <Row justify="center" style={{ height: 40 }}>
      {this.txtCount}
    </Row>,
  ];

  override onLoad(): void {
    for (const event of [EventType.FRIEND_UPDATE, EventType.FRIEND_ONLINE])
      this.on.addEvent(event, () => this.showFriends());
  }

  override refresh(): void {
    // Forgetting the order first lets the list be sorted afresh, with online friends on top.
    this.shownOrder = [];
    this.showFriends();
    SocialManager.getInstance().reqFriendList();
  }

  private showFriends(): void {
    // Friends drawn before keep their places, even if they have gone offline since; new ones
    // follow them.
    const friends = sortPlayers(SocialManager.getInstance().listOf(FriendType.MyFriend), this.shownOrder);
    const most = ConfigManager.getConstantIntVal('FriendMaxLimit');
    this.shownOrder = friends.map(({ id }) => id);
    this.people.show(friends, LanguageConst.friend_friend_list_empty);
    this.txtCount.text = `Friends: ${friends.length}/${most}`;
    // With a limit of 50, 49 friends are still `muted` and 50 are `bad`.
    this.txtCount.color = textColor.vellum[friends.length < most ? 'muted' : 'bad'];
  }
}
