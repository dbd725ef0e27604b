import { CHANNEL_TAG } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { Singleton } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { type Answers, MsgId, type RequestBody } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { SocialManager } from '../friends/social-manager';
import { BulletBatch } from './bullet-batch';
import { ChatHistory, isSame } from './chat-history';
import type { ChatLine } from './chat-line';
import { Cooldown } from './cooldown';
import type { Draft } from './draft';
import { appointmentOf } from './guild-notice';
import { isOwn, parseChatData, parseNormal, parsePrivate, parseText } from './markup';
import { speakerOf } from './speaker-of';
import { getFubenFenPeiType, getTeamModelType } from './tags';
import { WhisperLogs } from './whisper-logs';

declare module '../../core/events/event-center' {
  interface EventArgs {
    CHAT_MSG_UPDATE: [line: ChatLine];
    CHAT_MSG_DELETE: [];
    /** Whether the button of the chat has a seal. */
    CHAT_BTN_RED: [isShown: boolean];
    CHAT_PRIVATE_MSG: [];
  }
}

declare module '../../core/user-config-const' {
  interface Settings {
    /** When the newest whisper was said that the character has read. */
    whispersRead: number;
  }
}

type Callback = ((body: Answers[351] | undefined, code: number) => void) & { onLost?: () => void };

const { instance: events } = EventCenter;

/** Knows what has been said on each channel. */
export class ChatManager extends Singleton {
  static readonly parseChatData = parseChatData;
  static readonly parseText = parseText;
  static readonly parsePrivate = parsePrivate;
  static readonly parseNormal = parseNormal;
  static readonly getFubenFenPeiType = getFubenFenPeiType;
  static readonly getTeamModelType = getTeamModelType;

  /** A whisper waits to be read. */
  isPrivateMsg = false;
  /** Words that nobody got to read, by channel. They come back into the next field there. */
  readonly drafts = new Map<number, Draft>();
  private readonly history = new ChatHistory();
  /** Where those play to whom he has whispered: his own lines don't tell. */
  private readonly servers = new Map<string, string>();
  private readonly bullets = new BulletBatch();
  private readonly chatCD = new Cooldown();
  private readonly fbShareCD = new Cooldown();
  /** Seconds. */
  private chatCDTime = 0;
  private fbShareCDTime = 0;
  private readonly whispers = new WhisperLogs((log, held) => this.takeLog(log, held));
  /** What has to know all that was said, by channel. */
  private questions: { channel: number; run: () => void }[] = [];

  /** A lost answer is for the caller to think of: `callback.onLost`. */
  static sendChat(body: RequestBody<351> | null | undefined, callback: Callback): void {
    if (!body) return;
    if (body.playerId && body.svrId) ChatManager.getInstance().servers.set(body.playerId, body.svrId);
    NetClient.sendMsgCallBack(MsgId.C2S_351, body, callback);
  }

  /** True while the player has to wait; otherwise the time begins now. */
  static checkCahtCD(): boolean {
    const { chatCD, chatCDTime } = ChatManager.getInstance();
    return isBusy(chatCD, chatCDTime);
  }

  /** The same for inviting to a dungeon. */
  static checkFbShareCD(): boolean {
    const { fbShareCD, fbShareCDTime } = ChatManager.getInstance();
    return isBusy(fbShareCD, fbShareCDTime);
  }

  override _init(): void {
    const seconds = StringUtils.string2NumberArr(ConfigManager.getConstantVal('chatcd'), ',');
    [this.chatCDTime = 0, this.fbShareCDTime = 0] = seconds;
    this.on.addEvent(EventType.ENTER_GAME, () => this.askGuildHistory());
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id]?.newValue) this.askGuildHistory();
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.askHistory());
    NetClient.sendMsg(MsgId.C2S_356);
  }

  override destroy(): void {
    this.bullets.destroy();
    this.chatCD.end();
    this.fbShareCD.end();
  }

  /** The same list for as long as the game runs. */
  getChannelData(tag: number): readonly ChatLine[] | undefined {
    return this.history.of(tag);
  }

  /** All channels of which something is known, with what was said there. */
  get channels(): [tag: number, lines: readonly ChatLine[]][] {
    return this.history.tags.map((tag) => [tag, this.history.of(tag)!]);
  }

  /** Lines that were said before are no news: they don't cross the screen. */
  addChatMsg(line: ChatLine, live = true): void {
    if (line.voiceUrl && line.voiceTime > 0 && line.msg) Object.assign(line, { voiceStr: line.msg, msg: '' });
    if (this.history.has(line) || this.whispers.has(line)) return;
    line.text ??= appointmentOf(line);
    if (line.type === CHANNEL_TAG.PRIVATE && !this.takeWhisper(line)) return;
    this.pushChatData(line, live);
    events.emit(EventType.CHAT_MSG_UPDATE, line);
    if (live) this.bullets.add(line);
  }

  pushChatData(line: ChatLine, isNew = true): void {
    this.history.add(line, isNew);
  }

  /** He sees the whispers. They are no news either when he comes again. */
  readWhispers(): void {
    this.isPrivateMsg = false;
    const newest = this.history.of(CHANNEL_TAG.PRIVATE)?.at(-1);
    if (newest && !isRead(newest)) SetManager.setConfig('whispersRead', newest.time);
  }

  /** Runs when it is known what has been said on the channel until now, also while there was no connection. */
  whenCaughtUp(channel: number, run: () => void): void {
    this.questions.push({ channel, run });
    if (NetClient.isOpen) this.askHistory();
  }

  // What the server tells

  takeHistory({ pushMessage }: Answers[356]): void {
    this.takeAll(pushMessage);
    const isInGuild = GlobalData.playerData.hasGuild;
    this.answer((channel) => channel !== CHANNEL_TAG.GUILD || !isInGuild);
  }

  takeGuildHistory({ pushMessage }: Answers[264]): void {
    this.takeAll(pushMessage);
    this.answer((channel) => channel === CHANNEL_TAG.GUILD);
  }

  /** Nothing that he has said remains. */
  purge(senderId: string): void {
    this.history.purge(senderId);
    this.whispers.purge(senderId);
    events.emit(EventType.CHAT_MSG_DELETE);
  }

  private takeAll(lines: readonly ChatLine[]): void {
    for (const line of lines) this.addChatMsg(line, false);
  }

  private answer(isKnown: (channel: number) => boolean): void {
    const { questions } = this;
    this.questions = questions.filter(({ channel }) => !isKnown(channel));
    for (const { channel, run } of questions) if (isKnown(channel)) run();
  }

  private askHistory(): void {
    NetClient.sendMsg(MsgId.C2S_356);
    this.askGuildHistory();
  }

  private askGuildHistory(): void {
    if (GlobalData.playerData.hasGuild) NetClient.sendMsg(MsgId.C2S_264);
  }

  /** Whether it can be shown at once. */
  private takeWhisper(line: ChatLine): boolean {
    this.isPrivateMsg = !!line.senderId && !isOwn(line) && !isRead(line);
    this.noteContact(line);
    const isHeld = this.whispers.hold(line);
    events.emit(EventType.CHAT_BTN_RED, this.isPrivateMsg);
    events.emit(EventType.CHAT_PRIVATE_MSG);
    return !isHeld;
  }

  private noteContact(line: ChatLine): void {
    const { senderId, targetId: id, targetName: name, senderSvr: serverId } = line;
    const manager = SocialManager.getInstance();
    if (senderId && !isOwn(line)) {
      if (!id || id === GlobalData.selfId) manager.addRecentContactsItem(speakerOf(line));
      return;
    }
    // Of whom he whispers to, the line tells only the name.
    const known = manager.getFriendById(id) ?? manager.getRecentContactsById(id);
    if (id) manager.addRecentContactsItem(known ?? { id, name, serverId: this.servers.get(id) ?? serverId });
  }

  /** What was whispered earlier is no news: views show it when they are drawn next. */
  private takeLog(log: readonly ChatLine[], held: readonly ChatLine[]): void {
    const isNew = (line: ChatLine) => !this.history.has(line) && !held.some((other) => isSame(other, line));
    this.history.putBefore(CHANNEL_TAG.PRIVATE, log.filter(isNew));
    // Others have whispered meanwhile.
    for (const line of held) this.pushChatData(line, false);
    if (held.length) events.emit(EventType.CHAT_MSG_UPDATE, held.at(-1)!);
  }
}

const isRead = ({ time }: ChatLine): boolean => time > 0 && time <= SetManager.getConfigVal('whispersRead', 0);

function isBusy(cooldown: Cooldown, seconds: number): boolean {
  const { isRunning } = cooldown;
  if (!isRunning) cooldown.begin(seconds);
  return isRunning;
}
