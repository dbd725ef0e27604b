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
import { appointmentMarkup } from './appointment-markup';
import { BulletBatch } from './bullet-batch';
import { ChatHistory, isSameLine } from './chat-history';
import type { ChatLine } from './chat-line';
import { Cooldown } from './cooldown';
import type { Draft } from './draft';
import { isWrittenBySelf, parseChatData, parseNormal, parsePrivate, parseText } from './markup';
import { speakerOf } from './speaker-of';
import { getFubenFenPeiType, getTeamModelType } from './tags';
import { WhisperLogs } from './whisper-logs';

declare module '../../core/events/event-center' {
  interface EventArgs {
    CHAT_MSG_UPDATE: [line: ChatLine];
    CHAT_MSG_DELETE: [];
    /** Sent when the red dot for unread whispers on the chat button appears or disappears. */
    CHAT_BTN_RED: [isShown: boolean];
    CHAT_PRIVATE_MSG: [];
  }
}

declare module '../../core/user-config-const' {
  interface Settings {
    /** Time in milliseconds of the newest whisper that the character has read. */
    whispersRead: number;
  }
}

type SendCallback = ((body: Answers[351] | undefined, code: number) => void) & { onLost?: () => void };

const { instance: events } = EventCenter;

/** Manages the chat: the lines of all channels, unread whispers, and cooldowns. */
export class ChatManager extends Singleton {
  static readonly parseChatData = parseChatData;
  static readonly parseText = parseText;
  static readonly parsePrivate = parsePrivate;
  static readonly parseNormal = parseNormal;
  static readonly getFubenFenPeiType = getFubenFenPeiType;
  static readonly getTeamModelType = getTeamModelType;

  /** Whether there is an unread whisper. */
  isPrivateMsg = false;
  /** Texts that weren't delivered, by channel. The next input that opens there gets them back. */
  readonly drafts = new Map<number, Draft>();
  private readonly history = new ChatHistory();
  /** Servers of the players to whom the user has whispered, by player id. His own lines don't hold them. */
  private readonly servers = new Map<string, string>();
  private readonly bullets = new BulletBatch();
  private readonly chatCD = new Cooldown();
  private readonly fbShareCD = new Cooldown();
  /** Seconds that the player has to wait after a chat message, and after an invitation to a dungeon. */
  private chatCDTime = 0;
  private fbShareCDTime = 0;
  private readonly whispers = new WhisperLogs((log, held) => this.addWhisperLog(log, held));
  /** Callbacks that wait until all lines of a channel have arrived. */
  private historyCallbacks: { channel: number; run: () => void }[] = [];

  /** Sends a line. If the answer is lost, `callback.onLost` has to handle it. */
  static sendChat(body: RequestBody<351> | null | undefined, callback: SendCallback): void {
    if (!body) return;
    if (body.playerId && body.svrId) ChatManager.getInstance().servers.set(body.playerId, body.svrId);
    NetClient.sendMsgCallBack(MsgId.C2S_351, body, callback);
  }

  /** Whether the player still has to wait until he can write. If not, the cooldown begins now. */
  static checkCahtCD(): boolean {
    const { chatCD, chatCDTime } = ChatManager.getInstance();
    return isCoolingDownOrBegin(chatCD, chatCDTime);
  }

  /** Whether the player still has to wait until he can invite to a dungeon. If not, the cooldown begins now. */
  static checkFbShareCD(): boolean {
    const { fbShareCD, fbShareCDTime } = ChatManager.getInstance();
    return isCoolingDownOrBegin(fbShareCD, fbShareCDTime);
  }

  override _init(): void {
    const seconds = StringUtils.string2NumberArr(ConfigManager.getConstantVal('chatcd'), ',');
    [this.chatCDTime = 0, this.fbShareCDTime = 0] = seconds;
    this.on.addEvent(EventType.ENTER_GAME, () => this.requestGuildHistory());
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id]?.newValue) this.requestGuildHistory();
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestHistory());
    NetClient.sendMsg(MsgId.C2S_356);
  }

  override destroy(): void {
    this.bullets.destroy();
    this.chatCD.end();
    this.fbShareCD.end();
  }

  /** Lines of a channel: the same array for as long as the game runs. */
  getChannelData(tag: number): readonly ChatLine[] | undefined {
    return this.history.linesOf(tag);
  }

  /** All known channels with their lines. */
  get channels(): [tag: number, lines: readonly ChatLine[]][] {
    return this.history.channelTags.map((tag) => [tag, this.history.linesOf(tag)!]);
  }

  /** Adds a line. Older lines have `live` false, and don't cross the screen. */
  addChatMsg(line: ChatLine, live = true): void {
    if (line.voiceUrl && line.voiceTime > 0 && line.msg) Object.assign(line, { voiceStr: line.msg, msg: '' });
    if (this.history.hasLine(line) || this.whispers.has(line)) return;
    line.text ??= appointmentMarkup(line);
    if (line.type === CHANNEL_TAG.PRIVATE && !this.handleWhisper(line)) return;
    this.pushChatData(line, live);
    events.emit(EventType.CHAT_MSG_UPDATE, line);
    if (live) this.bullets.add(line);
  }

  pushChatData(line: ChatLine, isNew = true): void {
    this.history.add(line, isNew);
  }

  /** Marks all whispers as read, also for the next login. */
  readWhispers(): void {
    this.isPrivateMsg = false;
    const newest = this.history.linesOf(CHANNEL_TAG.PRIVATE)?.at(-1);
    if (newest && !isRead(newest)) SetManager.setConfig('whispersRead', newest.time);
  }

  /** Calls `run` once all lines of the channel have arrived, including those sent while there was no connection. */
  runAfterHistory(channel: number, run: () => void): void {
    this.historyCallbacks.push({ channel, run });
    if (NetClient.isOpen) this.requestHistory();
  }

  handleHistory({ pushMessage }: Answers[356]): void {
    this.addOldLines(pushMessage);
    const isInGuild = GlobalData.playerData.hasGuild;
    this.runHistoryCallbacks((channel) => channel !== CHANNEL_TAG.GUILD || !isInGuild);
  }

  handleGuildHistory({ pushMessage }: Answers[264]): void {
    this.addOldLines(pushMessage);
    this.runHistoryCallbacks((channel) => channel === CHANNEL_TAG.GUILD);
  }

  /** Removes all lines of a player. */
  removeLinesFrom(senderId: string): void {
    this.history.removeLinesFrom(senderId);
    this.whispers.removeLinesFrom(senderId);
    events.emit(EventType.CHAT_MSG_DELETE);
  }

  private addOldLines(lines: readonly ChatLine[]): void {
    for (const line of lines) this.addChatMsg(line, false);
  }

  private runHistoryCallbacks(isKnown: (channel: number) => boolean): void {
    const { historyCallbacks: questions } = this;
    this.historyCallbacks = questions.filter(({ channel }) => !isKnown(channel));
    for (const { channel, run } of questions) if (isKnown(channel)) run();
  }

  private requestHistory(): void {
    NetClient.sendMsg(MsgId.C2S_356);
    this.requestGuildHistory();
  }

  private requestGuildHistory(): void {
    if (GlobalData.playerData.hasGuild) NetClient.sendMsg(MsgId.C2S_264);
  }

  /** Handles a whisper, and returns whether it can be shown at once. */
  private handleWhisper(line: ChatLine): boolean {
    this.isPrivateMsg = !!line.senderId && !isWrittenBySelf(line) && !isRead(line);
    this.updateContacts(line);
    const isHeld = this.whispers.holdBack(line);
    events.emit(EventType.CHAT_BTN_RED, this.isPrivateMsg);
    events.emit(EventType.CHAT_PRIVATE_MSG);
    return !isHeld;
  }

  private updateContacts(line: ChatLine): void {
    const { senderId, targetId: id, targetName: name, senderSvr: serverId } = line;
    const manager = SocialManager.getInstance();
    if (senderId && !isWrittenBySelf(line)) {
      if (!id || id === GlobalData.selfId) manager.addRecentContactsItem(speakerOf(line));
      return;
    }
    // Lines of the player himself hold only the name of the whisper target.
    const known = manager.getFriendById(id) ?? manager.getRecentContactsById(id);
    if (id) manager.addRecentContactsItem(known ?? { id, name, serverId: this.servers.get(id) ?? serverId });
  }

  /** Adds the earlier whispers of a friend without an event, and then those that were held back. */
  private addWhisperLog(log: readonly ChatLine[], held: readonly ChatLine[]): void {
    const isNew = (line: ChatLine) => !this.history.hasLine(line) && !held.some((other) => isSameLine(other, line));
    this.history.putBefore(CHANNEL_TAG.PRIVATE, log.filter(isNew));
    // Other players may have whispered in the meantime: held lines are sorted in by time.
    for (const line of held) this.pushChatData(line, false);
    if (held.length) events.emit(EventType.CHAT_MSG_UPDATE, held.at(-1)!);
  }
}

const isRead = ({ time }: ChatLine): boolean => time > 0 && time <= SetManager.getConfigVal('whispersRead', 0);

function isCoolingDownOrBegin(cooldown: Cooldown, seconds: number): boolean {
  const { isRunning } = cooldown;
  if (!isRunning) cooldown.begin(seconds);
  return isRunning;
}
