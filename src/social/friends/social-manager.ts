import { FriendType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { UserConfigConst } from '../../core/user-config-const';
import { type Asker, anybody, ask } from '../../net/ask';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { nameMarkup } from '../chat/letters';
import { MailBoxes } from '../mail/mail-boxes';
import { type Acquaintance, acquaint, type SomeoneKnown } from './acquaintance';
import { tellOfApplications, tellOfNobody } from './notice';

type ListType = (typeof FriendType)[keyof typeof FriendType];

/** What is done with applications. */
const Decision = { accept: 1, reject: 2 } as const;

const { Blacklist, MyFriend, RecentContacts, MyEnemy } = FriendType;
const { instance: events } = EventCenter;

/** Knows the player's friends, whom he has blocked, and who would like to be his friend. */
export class SocialManager extends MailBoxes {
  readonly friendDataMap = new Map<number, readonly Acquaintance[]>(
    Object.values(FriendType).map((type) => [type, []]),
  );
  /** By the id of whoever applies. */
  readonly friendApplyMap = new Map<string, Acquaintance>();

  /** Asks him to be a friend. */
  static addFriend(id: string, asker = anybody, done?: () => void): void {
    ask(asker, MsgId.C2S_371, { strs: [id], id: MyFriend }, done);
  }

  static delFriend(id: string): void {
    PopManager.showPop('Do you want to delete a friend', () => SocialManager.remove(id, MyFriend));
  }

  /** Nothing more comes from him. */
  static block(id: string): void {
    ask(anybody, MsgId.C2S_371, { strs: [id], id: Blacklist });
  }

  /** Takes him off a list. */
  static remove(id: string, type: typeof MyFriend | typeof Blacklist, asker = anybody): void {
    ask(asker, MsgId.C2S_373, { strValue: id, intValue: type });
  }

  /** Answers those who would like to be friends. `asker` is the button that was tapped. */
  static decide(asker: Asker, ids: readonly string[], isAccepted: boolean): void {
    const decision = { strs: ids, id: isAccepted ? Decision.accept : Decision.reject };
    ask([asker, anybody], MsgId.C2S_375, decision, () => SocialManager.getInstance().settle(ids, isAccepted));
  }

  getFriendById(id: string): Acquaintance | null {
    return this.find(MyFriend, id);
  }

  getBlockedPlayerById(id: string): Acquaintance | null {
    return this.find(Blacklist, id);
  }

  getRecentContactsById(id: string): Acquaintance | null {
    return this.find(RecentContacts, id);
  }

  /** The people of a list, as the server or the player has put them there. */
  listOf(type: ListType): readonly Acquaintance[] {
    return this.friendDataMap.get(type)!;
  }

  getApplyArr(): Acquaintance[] {
    return [...this.friendApplyMap.values()];
  }

  /** The last one with whom the player has whispered comes first. */
  addRecentContactsItem(record: SomeoneKnown): void {
    const others = this.listOf(RecentContacts).filter(({ id }) => id !== record.id);
    this.friendDataMap.set(RecentContacts, [acquaint(record), ...others]);
  }

  reqFriendList(): void {
    NetClient.sendMsg(MsgId.C2S_377);
  }

  updateFriendName(id: string, name: string): void {
    this.correct(id, { name });
  }

  updateFriendGuildName(id: string, guildName: string): void {
    this.correct(id, { guildName });
  }

  handleFriendList({ LianxiRen, friendlist, blacklist }: Answers[377]): void {
    this.friendDataMap.set(RecentContacts, LianxiRen);
    this.friendDataMap.set(MyFriend, friendlist);
    this.friendDataMap.set(Blacklist, blacklist);
    // The answer about one of them may have been lost.
    this.endApplications([...friendlist, ...blacklist]);
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleAddFriend({ type, info }: Answers[371]): void {
    if (type === MyFriend) {
      MsgManager.showText('Friends application has been sent');
    } else if (info) {
      MsgManager.showText(`Player ${nameMarkup(info.name)} now in your blacklist`);
      this.put(Blacklist, info);
      this.endApplications([info]);
      events.emit(EventType.FRIEND_UPDATE);
    }
  }

  handleApply(applicant: Answers[372]): void {
    const { id } = applicant;
    if (SetManager.getConfigVal(UserConfigConst.refuseFriend) === 1) {
      NetClient.sendMsg(MsgId.C2S_375, { strs: [id], id: Decision.reject });
      return;
    }
    this.friendApplyMap.set(id, applicant);
    tellOfApplications(this.friendApplyMap.size);
    events.emit(EventType.FRIEND_APPLY_UPDATE);
  }

  handleDecision(applicant: Answers[375]): void {
    if (applicant.type === Decision.accept) this.put(MyFriend, { ...applicant, isOnLine: 1 });
    this.endApplications([applicant]);
    events.emit(EventType.FRIEND_UPDATE);
  }

  /** The answer may tell of one of them only. */
  private settle(ids: readonly string[], isAccepted: boolean): void {
    this.endApplications(ids.map((id) => ({ id })));
    if (isAccepted && !ids.every((id) => this.getFriendById(id))) this.reqFriendList();
  }

  /** Somebody has come onto one of the lists. */
  handleJoin(record: Answers[376]): void {
    if (record.id === GlobalData.selfId) return;
    this.put(record.type, { ...record, isOnLine: 1 });
    this.endApplications([record]);
    const name = nameMarkup(record.name);
    MsgManager.showText(
      record.type === MyFriend
        ? `You have followed ${name} Become a friend!`
        : `You have already ${name} pull it on the blacklist!`,
    );
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleRemoveFriend(code: number, body?: Answers[373]): void {
    if (code === 0 && body) this.takeOff(body, (name, list) => `You removed ${name} from your ${list}`);
  }

  /** Without having been asked: that one may have done it himself. */
  hearGone(body: Answers[374]): void {
    this.takeOff(body, (name, list) => `${name} is no longer on your ${list}`);
  }

  private takeOff({ strValue: id, intValue: type }: Answers[373], words: (name: string, list: string) => string): void {
    const gone = this.find(type, id);
    if (gone) {
      this.friendDataMap.set(
        type,
        this.friendDataMap.get(type)!.filter((one) => one !== gone),
      );
      MsgManager.showText(words(nameMarkup(gone.name), type === MyFriend ? 'friend list' : 'blacklist'));
    }
    events.emit(EventType.FRIEND_UPDATE);
  }

  handleOnline({ intValue: type, strValue: id, intValue2: isOnLine }: Answers[380]): void {
    this.change(type, id, { isOnLine });
    events.emit(EventType.FRIEND_ONLINE);
  }

  private find(type: number, id: string): Acquaintance | null {
    return this.friendDataMap.get(type)?.find((one) => one.id === id) ?? null;
  }

  /** They wait no longer. */
  private endApplications(people: readonly Pick<Acquaintance, 'id'>[]): void {
    for (const { id } of people) this.friendApplyMap.delete(id);
    if (!this.friendApplyMap.size) tellOfNobody();
    events.emit(EventType.FRIEND_APPLY_UPDATE);
  }

  /** In his old place, if he is on the list already. */
  private put(type: number, record: Acquaintance): void {
    if (this.find(type, record.id)) this.change(type, record.id, record);
    else this.friendDataMap.set(type, [...(this.friendDataMap.get(type) ?? []), record]);
  }

  private change(type: number, id: string, changes: Partial<Acquaintance>): void {
    const list = this.friendDataMap.get(type);
    if (list)
      this.friendDataMap.set(
        type,
        list.map((one) => (one.id === id ? { ...one, ...changes } : one)),
      );
  }

  /** Something about him is another now, wherever he is known. */
  private correct(id: string, changes: Partial<Acquaintance>): void {
    const applicant = this.friendApplyMap.get(id);
    if (applicant) {
      this.friendApplyMap.set(id, { ...applicant, ...changes });
      events.emit(EventType.FRIEND_APPLY_UPDATE);
    }
    const lists = [MyFriend, MyEnemy, Blacklist, RecentContacts].filter((type) => this.find(type, id));
    for (const type of lists) this.change(type, id, changes);
    if (lists.length) events.emit(EventType.FRIEND_UPDATE);
  }
}
