/*
 * Shows the block list that `SocialManager` holds. Tapping a row's button asks the manager to
 * remove that player, and `FRIEND_UPDATE` redraws the list.
 */
import { FriendType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { ViewType } from './view-type';

const { Blacklist } = FriendType;

/** Page with the players whom the user has blocked. */
export class FriendBlackListView extends PeoplePage {
  /**
   * `onAnswer` can ignore `isYes`, since rows of this type hide "Reject" and only the main button
   * answers.
   */
  private readonly people = new PeopleList(
    'blacklist',
    { viewType: ViewType.black, onAnswer: (button, { id }) => SocialManager.remove(id, Blacklist, button) },
    'nobodyBlocked',
  );

  view = () => this.people;

  override onLoad(): void {
    this.on.addEvent(EventType.FRIEND_UPDATE, () => this.refresh());
  }

  override refresh(): void {
    this.people.show(SocialManager.getInstance().listOf(Blacklist), 'Blacklist is empty!');
  }
}
