import { CHANNEL_TAG, CHAT_CONST, CHAT_LINK_TAG } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { LanguageConst } from '../../core/texts/language-const';
import type { ItemInfo } from '../../items/model/piece';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { MenuPlayer } from '../../ui/services';
import { ChatManager } from './chat-manager';
import { Cooldown } from './cooldown';
import type { Draft, MessageDestination, OwnPosition } from './draft';
import { isWrittenBySelf } from './markup';
import { runTesterCommand } from './tester-command';
import { appendEmoji, countEmoji, protectDates } from './text-markup';

const { WORLD, GUILD, PRIVATE, ALL } = CHANNEL_TAG;
const { CHAT_MAX_LEN, EMOJI_ONE_MAX } = CHAT_CONST;

/** Input field with the text of the message. */
interface ChatField {
  text: string;
  readonly isValid: boolean;
  /** Shows that the text in the field wasn't delivered. */
  refuse?(): void;
}

interface SendingOptions {
  readonly field: ChatField;
  /** Called with the milliseconds for which nothing can be sent. */
  readonly onLock: (ms: number) => void;
  /** Whether the tester's command "wexoclearcache" works in this input. */
  readonly canClearCache?: boolean;
}

/** Sends what the player writes in a chat input. */
export class ChatSending {
  private whisperTarget: MenuPlayer | null = null;
  /** Channel to which the player writes. */
  private channel: number = WORLD;
  /** Position that is sent in place of the text. */
  private position?: OwnPosition;
  private readonly sendCooldown = new Cooldown();

  constructor(private readonly options: SendingOptions) {}

  /** Player to whom whispers go. */
  get target(): MenuPlayer | null {
    return this.whisperTarget;
  }

  set target(target: MenuPlayer | null) {
    this.whisperTarget = target;
    if (target) this.restoreDraft();
  }

  get isLocked(): boolean {
    return this.sendCooldown.isRunning;
  }

  /** Switches to another channel. The field becomes empty, or gets back a text that wasn't delivered there. */
  openChannel(channel: number): void {
    this.channel = channel === ALL ? WORLD : channel;
    this.clearField();
    this.restoreDraft();
  }

  /** Sends the text in the field. */
  send(): void {
    const { field, canClearCache = false } = this.options;
    if (runTesterCommand(field.text, canClearCache)) return;
    const text = field.text.trim();
    if (showRefusal(this.whyCannotSend(text))) return;
    if (showRefusal(ChatManager.checkCahtCD() ? LanguageConst.chat_CDtips : '')) return;
    const draft = { ...this.destination, text: protectDates(text), place: this.position };
    this.clearField();
    void this.filterAndSend(draft);
  }

  /** Sends a prepared text at once. */
  sendQuick(text: string): void {
    this.sendMessage(text, this.destination);
  }

  sendItem(item: ItemInfo, realId: string): void {
    if (showRefusal(this.whyCannotSend())) return;
    const link = { type: 'item', ItemInfo: item, userId: GlobalData.selfId, realId, display: 0, tag: CHAT_LINK_TAG };
    this.sendMessage(`<item>${JSON.stringify(link)}</item>`, this.destination);
  }

  addEmoji(number: number): void {
    const { field } = this.options;
    if (countEmoji(field.text) >= EMOJI_ONE_MAX) showRefusal('Exceeded max emoji count');
    else field.text = appendEmoji(field.text, `/${StringUtils.padStart0(number, 2)}`);
  }

  /** Writes the player's position into the field. The next message is sent as a link with that position. */
  writePosition(): void {
    const { playerData } = GlobalData;
    const id = playerData.curMapId;
    const name = ConfigManager.getData(DataFileName.MapConfig, id)?.name ?? '';
    const [x, y] = [playerData.getNetNumber(NET_ATT.net_x), playerData.getNetNumber(NET_ATT.net_y)];
    const text = `I am at ${name}[${x},${y}]`;
    if (text.length > CHAT_MAX_LEN) return;
    this.options.field.text = text;
    this.position = { type: 'pos', pos: [x, y], name, id };
  }

  private get destination(): MessageDestination {
    return { channel: this.channel, target: this.channel === PRIVATE ? this.target : null };
  }

  /** Why the player can't send this text, or an item if there is no text; empty if he can. */
  private whyCannotSend(text?: string): string {
    if (this.isLocked) return 'Message sent too frequently!';
    if (text === '') return 'Message cannot be empty!';
    if (text && text.length > CHAT_MAX_LEN) return `A message can have up to ${CHAT_MAX_LEN} letters`;
    if (this.channel === GUILD && !GlobalData.playerData.hasGuild) return 'You are not in a guild!';
    return this.channel === PRIVATE && !this.target ? 'No whisper target selected!' : '';
  }

  /** Sends a text, once the host app's word filter has accepted it. Some host apps have one. */
  private async filterAndSend(draft: Draft): Promise<void> {
    const { host } = PlatformManager;
    let isFine = true;
    try {
      if (host.checkWord) isFine = await host.checkWord(draft.text);
    } catch (error) {
      MyLog.error('the word filter has failed:', error);
    }
    // The game may have ended while the host app checked the text.
    if (!SingletonManager.find(ChatManager)) return;
    if (!isFine) {
      showRefusal('Contains prohibited content!');
      this.returnDraft(draft);
      return;
    }
    const { text, place } = draft;
    this.sendMessage(
      place ? `I am moving to <goto>${JSON.stringify({ ...place, tag: CHAT_LINK_TAG })}</goto>` : text,
      draft,
      draft,
    );
  }

  /** Sends a message. If nobody has received it, the field gets `draft` back. */
  private sendMessage(msg: string, { channel, target }: MessageDestination, draft?: Draft): void {
    const to = target && { playerId: target.id, name: target.name, svrId: target.serverId };
    const known = new Set(ownLines(channel, msg));
    const hear = (_: unknown, code: number) => {
      if (code !== 0) MyLog.log(`a chat line was refused with code ${code}`);
      if (code !== 0 && draft) this.returnDraft(draft);
      this.startCooldown(channel);
    };
    const onLost = () =>
      ChatManager.getInstance().runAfterHistory(channel, () => {
        const isSaid = ownLines(channel, msg).some((line) => !known.has(line));
        if (!isSaid && draft) this.returnDraft(draft);
      });
    ChatManager.sendChat({ type: channel, msg, ...to }, Object.assign(hear, { onLost }));
  }

  private startCooldown(channel: number): void {
    const seconds = channel === WORLD ? 5 : 3;
    this.sendCooldown.begin(seconds);
    if (this.options.field.isValid) this.options.onLock(seconds * 1000);
  }

  private clearField(): void {
    this.options.field.text = '';
    this.position = undefined;
  }

  /** Keeps an undelivered text until its channel and whisper target are chosen again. */
  private returnDraft(draft: Draft): void {
    ChatManager.getInstance().drafts.set(draft.channel, draft);
    this.restoreDraft();
  }

  private restoreDraft(): void {
    const { field } = this.options;
    const { drafts } = ChatManager.getInstance();
    const draft = drafts.get(this.channel);
    if (!draft || !field.isValid || draft.target?.id !== this.destination.target?.id) return;
    drafts.delete(this.channel);
    if (field.text) return;
    field.text = draft.text;
    field.refuse?.();
    this.position = draft.place;
  }
}

const ownLines = (channel: number, msg: string) =>
  (ChatManager.getInstance().getChannelData(channel) ?? []).filter((line) => line.msg === msg && isWrittenBySelf(line));

function showRefusal(fault: string): boolean {
  if (fault) MsgManager.showText(fault);
  return !!fault;
}
