/*
 * Searches for players by name on the server and sends friend requests to those the player picks.
 * Submitting the name, the button and `refresh` all lead to `searchPlayers`, whose result goes
 * through `show` into `found` and `isAnswered`, from which `updateList` draws. The state of a row
 * is worked out while drawing, from the friend list and `requestedIds`, so a changed friendship
 * needs a new drawing but no new search.
 */
import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import type { Acquaintance } from './acquaintance';
import type { Friendship } from './friend-item';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { ViewType } from './view-type';

/** Page on which the player searches for others by name. */
export class SearchPage extends PeoplePage {
  private readonly inputName = make(Input, {
    name: 'inputName',
    placeholder: 'Enter Player Name',
    maxLength: 20,
    style: { flexGrow: 1, flexBasis: 0 },
    onChange: () => this.drawButton(),
    onSubmit: () => this.searchPlayers(),
  });
  private readonly btnSearch = make(Button, {
    name: 'btnSearch',
    text: 'Search',
    look: 'primary',
    size: 'small',
    style: { width: 130 },
    onTap: () => this.searchPlayers(),
    onRefuse: () => this.searchPlayers(),
  });
  private readonly people = new PeopleList(
    'found',
    { viewType: ViewType.search, onAnswer: (button, somebody) => this.sendRequest(button, somebody) },
    'search',
  );
  /**
   * Players asked since the last search began. It lives only in this page and is cleared by the
   * next search.
   */
  private readonly requestedIds = new Set<string>();
  private found: readonly Acquaintance[] = [];
  /**
   * Tells two kinds of empty list apart: false means that no search has been answered, true that
   * the server found nobody.
   */
  private isAnswered = false;

  view = () => [<Row gap={12}>{[this.inputName, this.btnSearch]}</Row>, this.people];

  override onLoad(): void {
    this.bindSensitiveCheck(this.inputName);
    this.on.addEvent(EventType.FRIEND_UPDATE, () => this.updateList());
  }

  override refresh(): void {
    // The text must be emptied first: `searchPlayers` then takes its branch for an empty name,
    // which clears the list without asking the server.
    this.inputName.text = '';
    this.drawButton();
    this.searchPlayers();
  }

  private drawButton(): void {
    // Trims like `searchPlayers`, so a name made of blanks does not activate the button.
    this.btnSearch.active = !!this.inputName.text.trim();
  }

  private searchPlayers(): void {
    // Allows another request to players who have refused in the meantime.
    this.requestedIds.clear();
    const name = this.inputName.text.trim();
    // Without a name the old results disappear at once. With one they stay in view until the
    // answer arrives.
    if (!name) {
      this.show([], false);
      return;
    }
    queryServer(this, MsgId.C2S_378, { strValue: name, intValue: 1 }, ({ list }) => {
      // Ignores the answer if the player has deleted the name in the meantime.
      if (this.inputName.text.trim()) this.show(list, true);
    });
  }

  private show(found: readonly Acquaintance[], isAnswered: boolean): void {
    // Sets both fields before drawing, so that the text for an empty list fits the list.
    Object.assign(this, { found, isAnswered });
    this.updateList();
  }

  private updateList(): void {
    const nothing = this.isAnswered ? 'No player has that name.' : LanguageConst.friend_find_list_empty;
    this.people.show(this.found, nothing, ({ id }) => this.friendshipWith(id));
  }

  /**
   * Friendship takes precedence: a player who was asked and has accepted counts as a friend, not
   * as asked.
   */
  private friendshipWith(id: string): Friendship {
    if (SocialManager.getInstance().getFriendById(id)) {
      // If the friendship ends, the player can be asked again.
      this.requestedIds.delete(id);
      return 'friend';
    }
    return this.requestedIds.has(id) ? 'asked' : 'new';
  }

  private sendRequest(button: Button, { id }: Acquaintance): void {
    // The player is marked as asked in the callback, not at the tap, so the row stays as it is
    // until `addFriend` reports back.
    SocialManager.addFriend(id, button, () => {
      this.requestedIds.add(id);
      this.updateList();
    });
  }
}
