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
import type { Address, Draft, OwnPlace } from './draft';
import { addFace, countEmoji, keepNumbers } from './letters';
import { isOwn } from './markup';
import { runOperatorWord } from './operator-words';

const { WORLD, GUILD, PRIVATE, ALL } = CHANNEL_TAG;
const { CHAT_MAX_LEN, EMOJI_ONE_MAX } = CHAT_CONST;

/** Where the words stand that are being typed. */
interface ChatField {
  text: string;
  readonly isValid: boolean;
  /** The words in it are those that nobody got to read. */
  refuse?(): void;
}

interface SendingOptions {
  readonly field: ChatField;
  /** "Send" rests for so many milliseconds. */
  readonly onLock: (ms: number) => void;
  /** The word "wexoclearcache" works here. */
  readonly canClearCache?: boolean;
}

/** The rules by which a surface sends what the player writes. */
export class ChatSending {
  private ear: MenuPlayer | null = null;
  /** On which he speaks. */
  private channel: number = WORLD;
  /** Goes out in place of the words. */
  private place?: OwnPlace;
  private readonly lock = new Cooldown();

  constructor(private readonly options: SendingOptions) {}

  /** To whom he whispers. */
  get target(): MenuPlayer | null {
    return this.ear;
  }

  set target(target: MenuPlayer | null) {
    this.ear = target;
    if (target) this.restore();
  }

  get isLocked(): boolean {
    return this.lock.isRunning;
  }

  /** Another tab: the field is empty there, but for words that have come back meanwhile. */
  open(channel: number): void {
    this.channel = channel === ALL ? WORLD : channel;
    this.clear();
    this.restore();
  }

  /** Sends what stands in the field. */
  send(): void {
    const { field, canClearCache = false } = this.options;
    if (runOperatorWord(field.text, canClearCache)) return;
    const text = field.text.trim();
    if (tell(this.findFault(text))) return;
    if (tell(ChatManager.checkCahtCD() ? LanguageConst.chat_CDtips : '')) return;
    const draft = { ...this.address, text: keepNumbers(text), place: this.place };
    this.clear();
    void this.filter(draft);
  }

  /** A text that the game offers: it goes out at once. */
  sendQuick(text: string): void {
    this.post(text, this.address);
  }

  sendItem(item: ItemInfo, realId: string): void {
    if (tell(this.findFault())) return;
    const link = { type: 'item', ItemInfo: item, userId: GlobalData.selfId, realId, display: 0, tag: CHAT_LINK_TAG };
    this.post(`<item>${JSON.stringify(link)}</item>`, this.address);
  }

  addEmoji(number: number): void {
    const { field } = this.options;
    if (countEmoji(field.text) >= EMOJI_ONE_MAX) tell('Exceeded max emoji count');
    else field.text = addFace(field.text, `/${StringUtils.padStart0(number, 2)}`);
  }

  /** Writes where he is. What he sends next is that place. */
  putPlace(): void {
    const { playerData } = GlobalData;
    const id = playerData.curMapId;
    const name = ConfigManager.getData(DataFileName.MapConfig, id)?.name ?? '';
    const [x, y] = [playerData.getNetNumber(NET_ATT.net_x), playerData.getNetNumber(NET_ATT.net_y)];
    const text = `I am at ${name}[${x},${y}]`;
    if (text.length > CHAT_MAX_LEN) return;
    this.options.field.text = text;
    this.place = { type: 'pos', pos: [x, y], name, id };
  }

  private get address(): Address {
    return { channel: this.channel, target: this.channel === PRIVATE ? this.target : null };
  }

  /** Why he can't send that, or anything. */
  private findFault(text?: string): string {
    if (this.isLocked) return 'Message sent too frequently!';
    if (text === '') return 'Message cannot be empty!';
    if (text && text.length > CHAT_MAX_LEN) return `A message can have up to ${CHAT_MAX_LEN} letters`;
    if (this.channel === GUILD && !GlobalData.playerData.hasGuild) return 'You are not in a guild!';
    return this.channel === PRIVATE && !this.target ? 'No whisper target selected!' : '';
  }

  /** Some hosts look at the words before anybody else does. */
  private async filter(draft: Draft): Promise<void> {
    const { host } = PlatformManager;
    let isFine = true;
    try {
      if (host.checkWord) isFine = await host.checkWord(draft.text);
    } catch (error) {
      MyLog.error('the word filter:', error);
    }
    // The game may have ended meanwhile.
    if (!SingletonManager.find(ChatManager)) return;
    if (!isFine) {
      tell('Contains prohibited content!');
      this.giveBack(draft);
      return;
    }
    const { text, place } = draft;
    this.post(
      place ? `I am moving to <goto>${JSON.stringify({ ...place, tag: CHAT_LINK_TAG })}</goto>` : text,
      draft,
      draft,
    );
  }

  /** `draft` comes back when nobody gets to read it. */
  private post(msg: string, { channel, target }: Address, draft?: Draft): void {
    const to = target && { playerId: target.id, name: target.name, svrId: target.serverId };
    const known = new Set(ownLines(channel, msg));
    const hear = (_: unknown, code: number) => {
      if (code !== 0) MyLog.log(`a line was refused with code ${code}`);
      if (code !== 0 && draft) this.giveBack(draft);
      this.rest(channel);
    };
    const onLost = () =>
      ChatManager.getInstance().whenCaughtUp(channel, () => {
        const isSaid = ownLines(channel, msg).some((line) => !known.has(line));
        if (!isSaid && draft) this.giveBack(draft);
      });
    ChatManager.sendChat({ type: channel, msg, ...to }, Object.assign(hear, { onLost }));
  }

  private rest(channel: number): void {
    const seconds = channel === WORLD ? 5 : 3;
    this.lock.begin(seconds);
    if (this.options.field.isValid) this.options.onLock(seconds * 1000);
  }

  private clear(): void {
    this.options.field.text = '';
    this.place = undefined;
  }

  /** On another channel, or to somebody else, they would be out of place: there they wait. */
  private giveBack(draft: Draft): void {
    ChatManager.getInstance().drafts.set(draft.channel, draft);
    this.restore();
  }

  private restore(): void {
    const { field } = this.options;
    const { drafts } = ChatManager.getInstance();
    const draft = drafts.get(this.channel);
    if (!draft || !field.isValid || draft.target?.id !== this.address.target?.id) return;
    drafts.delete(this.channel);
    if (field.text) return;
    field.text = draft.text;
    field.refuse?.();
    this.place = draft.place;
  }
}

const ownLines = (channel: number, msg: string) =>
  (ChatManager.getInstance().getChannelData(channel) ?? []).filter((line) => line.msg === msg && isOwn(line));

function tell(fault: string): boolean {
  if (fault) MsgManager.showText(fault);
  return !!fault;
}
