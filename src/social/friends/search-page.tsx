import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import type { Acquaintance } from './acquaintance';
import type { Friendship } from './friend-item';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { ViewType } from './view-type';

/** Finds players by their names. */
export class SearchPage extends PeoplePage {
  private readonly inputName = make(Input, {
    name: 'inputName',
    placeholder: 'Enter Player Name',
    maxLength: 20,
    style: { flexGrow: 1, flexBasis: 0 },
    onChange: () => this.drawButton(),
    onSubmit: () => this.search(),
  });
  private readonly btnSearch = make(Button, {
    name: 'btnSearch',
    text: 'Search',
    look: 'primary',
    size: 'small',
    style: { width: 130 },
    onTap: () => this.search(),
    onRefuse: () => this.search(),
  });
  private readonly people = new PeopleList(
    'found',
    { viewType: ViewType.search, onAnswer: (button, somebody) => this.apply(button, somebody) },
    'search',
  );
  private readonly asked = new Set<string>();
  private found: readonly Acquaintance[] = [];
  private isAnswered = false;

  view = () => [<Row gap={12}>{[this.inputName, this.btnSearch]}</Row>, this.people];

  override onLoad(): void {
    this.bindSensitiveCheck(this.inputName);
    this.on.addEvent(EventType.FRIEND_UPDATE, () => this.fill());
  }

  override refresh(): void {
    this.inputName.text = '';
    this.drawButton();
    this.search();
  }

  private drawButton(): void {
    this.btnSearch.active = !!this.inputName.text.trim();
  }

  private search(): void {
    // Whoever has refused meanwhile can be asked again.
    this.asked.clear();
    const name = this.inputName.text.trim();
    if (!name) {
      this.show([], false);
      return;
    }
    look(this, MsgId.C2S_378, { strValue: name, intValue: 1 }, ({ list }) => {
      // He may have taken his words back.
      if (this.inputName.text.trim()) this.show(list, true);
    });
  }

  private show(found: readonly Acquaintance[], isAnswered: boolean): void {
    Object.assign(this, { found, isAnswered });
    this.fill();
  }

  private fill(): void {
    const nothing = this.isAnswered ? 'No player has that name.' : LanguageConst.friend_find_list_empty;
    this.people.show(this.found, nothing, ({ id }) => this.standingOf(id));
  }

  private standingOf(id: string): Friendship {
    if (SocialManager.getInstance().getFriendById(id)) {
      // Should they part, he can be asked again.
      this.asked.delete(id);
      return 'friend';
    }
    return this.asked.has(id) ? 'asked' : 'new';
  }

  private apply(button: Button, { id }: Acquaintance): void {
    SocialManager.addFriend(id, button, () => {
      this.asked.add(id);
      this.fill();
    });
  }
}
