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
import { inOrder } from './order';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { ViewType } from './view-type';

/** The player's friends, those who play now first. */
export class FriendsPage extends PeoplePage {
  private readonly people = new PeopleList('friends', { viewType: ViewType.friend }, 'noFriends', () => (
    <Button
      name="btnFind"
      text="Find Friends"
      look="primary"
      onTap={() => LayerManager.showDlgById(DialogName.FriendsDlgUI, ViewType.search)}
    />
  ));
  private readonly txtCount = make(Label, { name: 'txtCount' });
  /** Nobody changes his place under the finger. */
  private order: readonly string[] = [];

  view = () => [
    this.people,
    <Row justify="center" style={{ height: 40 }}>
      {this.txtCount}
    </Row>,
  ];

  override onLoad(): void {
    for (const event of [EventType.FRIEND_UPDATE, EventType.FRIEND_ONLINE]) this.on.addEvent(event, () => this.fill());
  }

  override refresh(): void {
    this.order = [];
    this.fill();
    SocialManager.getInstance().reqFriendList();
  }

  private fill(): void {
    const friends = inOrder(SocialManager.getInstance().listOf(FriendType.MyFriend), this.order);
    const most = ConfigManager.getConstantIntVal('FriendMaxLimit');
    this.order = friends.map(({ id }) => id);
    this.people.show(friends, LanguageConst.friend_friend_list_empty);
    this.txtCount.text = `Friends: ${friends.length}/${most}`;
    this.txtCount.color = textColor.vellum[friends.length < most ? 'muted' : 'bad'];
  }
}
