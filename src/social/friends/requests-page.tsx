/*
 * Shows the open friend requests and lets the player answer them one at a time or all together.
 * Both ways end in `SocialManager.answerRequests`. The page keeps no copy of the requests:
 * `refresh` reads them from `SocialManager` again, and the listener added in `onLoad` calls it
 * when the manager reports a change in the requests.
 */
import { EventType } from '../../core/events/event-type';
import { SetManager } from '../../core/set-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { UserConfigConst } from '../../core/user-config-const';
import { make } from '../../engine/make';
import { Button } from '../../ui/kit/button';
import { SwitchLine } from '../../ui/kit/form';
import { Foot } from '../../ui/kit/frame';
import type { Acquaintance } from './acquaintance';
import { PeopleList } from './people-list';
import { PeoplePage } from './people-page';
import { SocialManager } from './social-manager';
import { ViewType } from './view-type';

/**
 * The setting is stored as a number. Any value except 1, also a missing one, counts as off, just
 * as in `SocialManager.handleFriendRequest`.
 */
const isRefusing = () => SetManager.getConfigVal(UserConfigConst.refuseFriend) === 1;

/** Page with the players who have sent a friend request. */
export class RequestsPage extends PeoplePage {
  private readonly people = new PeopleList(
    'requests',
    {
      viewType: ViewType.apply,
      // Wraps the id in a list, because one request and many go through the same call.
      onAnswer: (button, { id }, isYes) => SocialManager.answerRequests(button, [id], isYes),
    },
    'noRequests',
  );
  private readonly btnReject = make(Button, {
    name: 'btnRejectAll',
    text: 'Reject all',
    grow: 1,
    onTap: (button) => this.answerAll(button, false),
  });
  private readonly btnAccept = make(Button, {
    name: 'btnAcceptAll',
    text: 'Accept all',
    look: 'primary',
    grow: 1.3,
    onTap: (button) => this.answerAll(button, true),
  });

  view = () => [
    this.people,
    <Foot
      line={
        <SwitchLine
          name="refuseFriend"
          text="Refuse all requests"
          on={isRefusing()}
          onChange={(on) => SetManager.setConfig(UserConfigConst.refuseFriend, Number(on))}
        />
      }
    >
      {this.btnReject}
      {this.btnAccept}
    </Foot>,
  ];

  override onLoad(): void {
    this.on.addEvent(EventType.FRIEND_APPLY_UPDATE, () => this.refresh());
  }

  override refresh(): void {
    const { openRequests: waiting } = this;
    this.people.show(waiting, LanguageConst.friend_apply_list_empty);
    // Hiding both buttons with an empty list keeps `answerAll` from being offered when there are
    // no ids to send.
    this.btnReject.visible = this.btnAccept.visible = waiting.length > 0;
  }

  private get openRequests(): Acquaintance[] {
    return SocialManager.getInstance().getApplyArr();
  }

  private answerAll(button: Button, isYes: boolean): void {
    // Reads the ids at the moment of the tap. The same array later tells the manager which
    // requests to remove.
    const ids = this.openRequests.map(({ id }) => id);
    SocialManager.answerRequests(button, ids, isYes);
  }
}
