/*
 * Connects the friends feature to the rest of the game when it is imported: its start, server
 * messages, dialogs, red dots and services. Message handlers pass their bodies to `SocialManager`,
 * while code that may run before the main screen uses `existingManager` and copes with its
 * absence.
 */
import { FriendType } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FriendBlackListView } from './friend-black-list-view';
import { FriendView } from './friend-view';
import { FriendsDlgUI } from './friends-dlg-ui';
import { FRIENDS_FEATURE_ID } from './requests-button';
import { SocialManager } from './social-manager';
import '../icons';

/**
 * A function, not a constant, so that importing this module doesn't create the manager.
 */
const manager = () => SocialManager.getInstance();
/** The manager, if it exists: before the main screen opens, there is none. */
const existingManager = () => SingletonManager.find(SocialManager);

startup.add('SocialManager', { on: 'MAINUI_INIT_FINISH', step: 3, start: manager });
// Requests the lists again after a lost connection, as the server doesn't repeat changes.
inquiries.add('friends', { shownIn: [DialogName.FriendsDlgUI], ask: () => manager().reqFriendList() });

// Handlers look up the manager for each message, so they aren't tied to one instance.
messages.add(MsgId.S2C_371, 'SocialManager', (body) => manager().handleAddFriend(body));
messages.add(MsgId.S2C_372, 'SocialManager', (body) => manager().handleFriendRequest(body));
messages.add(MsgId.S2C_373, 'SocialManager', (body) => manager().handleRemoveFriend(0, body));
// The body has the player's id in `strValue` and the list he leaves in `intValue`.
messages.add(MsgId.S2C_374, 'SocialManager', (body) => manager().handleRemovedPlayer(body));
messages.add(MsgId.S2C_375, 'SocialManager', (body) => manager().handleRequestDecision(body));
messages.add(MsgId.S2C_376, 'SocialManager', (body) => manager().handleAddedPlayer(body));
messages.add(MsgId.S2C_377, 'SocialManager', (body) => manager().handleFriendList(body));
// Here `intValue2` tells whether the player is online, with 0 for offline.
messages.add(MsgId.S2C_380, 'SocialManager', (body) => manager().handleOnlineState(body));

// Factories, so a dialog or view is built only when it is asked for.
dialogs.add(DialogName.FriendsDlgUI, () => new FriendsDlgUI());
dialogs.add(DialogName.FriendView, () => new FriendView());
dialogs.add(DialogName.FriendBlackListView, () => new FriendBlackListView());

provideServices(services, {
  // Without a manager there are no lists to correct, so a new name is simply dropped.
  updateFriendName: (id, name) => existingManager()?.updateFriendName(id, name),
});

redDots.add('checkFriendApply', {
  ids: [RedPointId.friendApply],
  gate: FRIENDS_FEATURE_ID,
  on: [EventType.FRIEND_APPLY_UPDATE],
  // No manager counts as 0 waiting requests, which shows no dot; a single request is enough for
  // one.
  check: () => (existingManager()?.friendApplyMap.size ?? 0) > 0,
});
featureDots.add(FRIENDS_FEATURE_ID, [RedPointId.friendApply]);

/** Friends by name, with whether they are online. */
gameState.set('friends', () =>
  Object.fromEntries(
    (existingManager()?.listOf(FriendType.MyFriend) ?? []).map((one) => [
      GameUtils.getRealName(one.name),
      one.isOnLine === 1,
    ]),
  ),
);
