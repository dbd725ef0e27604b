/*
 * Keeps the player's social lists and open friend requests in step with the server. The static
 * methods send requests, while the `handle` methods apply the server's messages to `friendDataMap`
 * and `friendApplyMap` and then emit the events on which pages draw themselves again. Lists are
 * replaced by new arrays and not changed in place, so an array that was handed out earlier keeps
 * its content. Requests leave the map through `removeRequests`, which also takes care of the
 * button that announces them.
 */
import { FriendType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { UserConfigConst } from '../../core/user-config-const';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { nameMarkup } from '../chat/text-markup';
import { MailBoxes } from '../mail/mail-boxes';
import { type Acquaintance, completeRecord, type KnownPlayer } from './acquaintance';
import { hideRequestsButton, showRequestsButton } from './requests-button';

type ListType = (typeof FriendType)[keyof typeof FriendType];

/** Answers to friend requests. */
const RequestDecision = { accept: 1, reject: 2 } as const;

const { Blacklist, MyFriend, RecentContacts, MyEnemy } = FriendType;
const { instance: events } = EventCenter;

/** Manages the player's friends, friend requests, block list, and recent contacts. */
export class SocialManager extends MailBoxes {
  /**
   * Gives every type an empty list from the start. `listOf` relies on this when it asserts that
   * the list exists.
   */
  readonly friendDataMap = new Map<number, readonly Acquaintance[]>(
    Object.values(FriendType).map((type) => [type, []]),
  );
  /** Friend requests by the id of the sender. */
  readonly friendApplyMap = new Map<string, Acquaintance>();

  /** Sends a friend request. */
  static addFriend(id: string, asker = unboundSender, done?: () => void): void {
    // In this message `id` is the type of the list, and the player's id goes into `strs`. `block`
    // sends the same message with another type.
    sendRequest(asker, MsgId.C2S_371, { strs: [id], id: MyFriend }, done);
  }

  /**
   * Sends nothing by itself: the request leaves when the player confirms the question.
   */
  static delFriend(id: string): void {
    PopManager.showPop('Do you want to delete a friend', () => SocialManager.remove(id, MyFriend));
  }

  /** Puts a player on the block list. */
  static block(id: string): void {
    sendRequest(unboundSender, MsgId.C2S_371, { strs: [id], id: Blacklist });
  }

  /** Removes a player from a list. */
  static remove(id: string, type: typeof MyFriend | typeof Blacklist, asker = unboundSender): void {
    sendRequest(asker, MsgId.C2S_373, { strValue: id, intValue: type });
  }

  /** Answers friend requests. `asker` is the button that was tapped. */
  static answerRequests(asker: RequestSender, ids: readonly string[], isAccepted: boolean): void {
    const decision = { strs: ids, id: isAccepted ? RequestDecision.accept : RequestDecision.reject };
    sendRequest([asker, unboundSender], MsgId.C2S_375, decision, () =>
      SocialManager.getInstance().removeAnsweredRequests(ids, isAccepted),
    );
  }

  getFriendById(id: string): Acquaintance | null {
    return this.findOnList(MyFriend, id);
  }

  getBlockedPlayerById(id: string): Acquaintance | null {
    return this.findOnList(Blacklist, id);
  }

  getRecentContactsById(id: string): Acquaintance | null {
    return this.findOnList(RecentContacts, id);
  }

  /** Players on one of the lists, in their original order. */
  listOf(type: ListType): readonly Acquaintance[] {
    return this.friendDataMap.get(type)!;
  }

  getApplyArr(): Acquaintance[] {
    // Returns a copy, which callers can sort or filter without touching the map. The order is that
    // of arrival; a repeated request from the same player replaces his record but keeps its place
    // while the first is still open.
    return [...this.friendApplyMap.values()];
  }

  /** Puts a player first in the recent contacts. */
  addRecentContactsItem(record: KnownPlayer): void {
    // Taking out the old entry first prevents duplicates. With A, B, C on the list, adding C gives
    // C, A, B.
    const others = this.listOf(RecentContacts).filter(({ id }) => id !== record.id);
    this.friendDataMap.set(RecentContacts, [completeRecord(record), ...others]);
  }

  reqFriendList(): void {
    NetClient.sendMsg(MsgId.C2S_377);
  }

  updateFriendName(id: string, name: string): void {
    this.updateEverywhere(id, { name });
  }

  updateFriendGuildName(id: string, guildName: string): void {
    this.updateEverywhere(id, { guildName });
  }

  /**
   * Replaces three lists completely. `MyEnemy` is not part of this message and keeps its content.
   */
  handleFriendList({ LianxiRen, friendlist, blacklist }: Answers[377]): void {
    this.friendDataMap.set(RecentContacts, LianxiRen);
    this.friendDataMap.set(MyFriend, friendlist);
    this.friendDataMap.set(Blacklist, blacklist);
    // Removes the requests of players who are friends or blocked by now, as the answer about them may have been lost.
    this.removeRequests([...friendlist, ...blacklist]);
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleAddFriend({ type, info }: Answers[371]): void {
    // For a friend this confirms only that the request was sent, so nobody joins `MyFriend` here.
    // A blocked player, in contrast, goes on the list at once.
    if (type === MyFriend) {
      MsgManager.showText('Friends application has been sent');
    } else if (info) {
      MsgManager.showText(`Player ${nameMarkup(info.name)} now in your blacklist`);
      this.addToList(Blacklist, info);
      // Blocking a player also settles a request that he had sent.
      this.removeRequests([info]);
      events.emit(EventType.FRIEND_UPDATE);
    }
  }

  handleFriendRequest(applicant: Answers[372]): void {
    const { id } = applicant;
    // With the setting on, the request is rejected at once and never reaches the map, so neither
    // the button nor a page shows it.
    if (SetManager.getConfigVal(UserConfigConst.refuseFriend) === 1) {
      NetClient.sendMsg(MsgId.C2S_375, { strs: [id], id: RequestDecision.reject });
      return;
    }
    // Must come before the button is shown, as the size has to include the new request. A second
    // request from the same player does not raise the number.
    this.friendApplyMap.set(id, applicant);
    showRequestsButton(this.friendApplyMap.size);
    events.emit(EventType.FRIEND_APPLY_UPDATE);
  }

  handleRequestDecision(applicant: Answers[375]): void {
    // Counts the new friend as online until `handleOnlineState` or a new friend list says
    // otherwise.
    if (applicant.type === RequestDecision.accept) this.addToList(MyFriend, { ...applicant, isOnLine: 1 });
    this.removeRequests([applicant]);
    events.emit(EventType.FRIEND_UPDATE);
  }

  /** Removes the answered requests, as the server's answer may name only one of them. */
  private removeAnsweredRequests(ids: readonly string[], isAccepted: boolean): void {
    // Removes all ids first, then checks whether each accepted player has reached the friend list.
    // If three were accepted and only one was added, the whole list is requested, and
    // `handleFriendList` fills in the other two. An empty `ids` requests nothing.
    this.removeRequests(ids.map((id) => ({ id })));
    if (isAccepted && !ids.every((id) => this.getFriendById(id))) this.reqFriendList();
  }

  /** Handles a player who was added to one of the lists. */
  handleAddedPlayer(record: Answers[376]): void {
    // Skips a record about the player himself, who must not appear on his own lists.
    if (record.id === GlobalData.selfId) return;
    this.addToList(record.type, { ...record, isOnLine: 1 });
    this.removeRequests([record]);
    const name = nameMarkup(record.name);
    MsgManager.showText(
      record.type === MyFriend
        ? `You have followed ${name} Become a friend!`
        : `You have already ${name} pull it on the blacklist!`,
    );
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleRemoveFriend(code: number, body?: Answers[373]): void {
    // On a failure code or without a body nothing is removed and no event is emitted.
    if (code === 0 && body) this.removeAndNotify(body, (name, list) => `You removed ${name} from your ${list}`);
  }

  /** Handles a player who was removed without a request from this player: he may have ended the friendship himself. */
  handleRemovedPlayer(body: Answers[374]): void {
    this.removeAndNotify(body, (name, list) => `${name} is no longer on your ${list}`);
  }

  /**
   * Shared by both kinds of removal, which differ in their wording. `strValue` is the player's id
   * and `intValue` the type of the list; `words` receives the marked-up name and the name of that
   * list.
   */
  private removeAndNotify(
    { strValue: id, intValue: type }: Answers[373],
    words: (name: string, list: string) => string,
  ): void {
    // Looks the player up before removing him, because the message needs his name. If he is not on
    // the list, no text appears, but the event below is still emitted.
    const gone = this.findOnList(type, id);
    if (gone) {
      this.friendDataMap.set(
        type,
        this.friendDataMap.get(type)!.filter((one) => one !== gone),
      );
      MsgManager.showText(words(nameMarkup(gone.name), type === MyFriend ? 'friend list' : 'blacklist'));
    }
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleOnlineState({ intValue: type, strValue: id, intValue2: isOnLine }: Answers[380]): void {
    // An id that is not on the list changes no entry, so a late message about a former friend does
    // not bring him back.
    this.updateOnList(type, id, { isOnLine });
    events.emit(EventType.FRIEND_ONLINE);
  }

  /**
   * The type may come straight from a message. One without a list gives null, the same as a player
   * who is not found.
   */
  private findOnList(type: number, id: string): Acquaintance | null {
    return this.friendDataMap.get(type)?.find((one) => one.id === id) ?? null;
  }

  /** Removes requests that are answered. */
  private removeRequests(people: readonly Pick<Acquaintance, 'id'>[]): void {
    // Deleting an id without a request has no effect, so `handleFriendList` can pass its complete
    // lists. The button is checked after the loop, when the map has its final size.
    for (const { id } of people) this.friendApplyMap.delete(id);
    if (!this.friendApplyMap.size) hideRequestsButton();
    events.emit(EventType.FRIEND_APPLY_UPDATE);
  }

  /** Adds a player to a list, or updates him if he is on it already. */
  private addToList(type: number, record: Acquaintance): void {
    // An existing entry keeps its place and is merged with the new record; fields that the record
    // lacks survive. A new player goes to the end.
    if (this.findOnList(type, record.id)) this.updateOnList(type, record.id, record);
    else this.friendDataMap.set(type, [...(this.friendDataMap.get(type) ?? []), record]);
  }

  /**
   * Builds a new list with a changed copy of the entry and leaves the other entries as they are.
   * For a type without a list it does nothing and creates none.
   */
  private updateOnList(type: number, id: string, changes: Partial<Acquaintance>): void {
    const list = this.friendDataMap.get(type);
    if (list)
      this.friendDataMap.set(
        type,
        list.map((one) => (one.id === id ? { ...one, ...changes } : one)),
      );
  }

  /** Updates a player's data on all lists. */
  private updateEverywhere(id: string, changes: Partial<Acquaintance>): void {
    // Requests are kept apart from the lists and have their own event, so an applicant is updated
    // separately.
    const applicant = this.friendApplyMap.get(id);
    if (applicant) {
      this.friendApplyMap.set(id, { ...applicant, ...changes });
      events.emit(EventType.FRIEND_APPLY_UPDATE);
    }
    // The same player can be on several lists, such as friends and recent contacts, and each has
    // its own record. Collecting the lists first also tells whether an event is needed: a player
    // on none of them causes no drawing.
    const lists = [MyFriend, MyEnemy, Blacklist, RecentContacts].filter((type) => this.findOnList(type, id));
    for (const type of lists) this.updateOnList(type, id, changes);
    if (lists.length) events.emit(EventType.FRIEND_UPDATE);
  }
}
