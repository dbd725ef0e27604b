import { CHANNEL_TAG } from '../../core/constants/codes';
import { CHAT_CONTENT_COLOR } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { PlatformManager } from '../../login/platform/platform-manager';
import { SocialManager } from '../friends/social-manager';
import type { ChatLine } from './chat-line';
import { nameMarkup, typedMarkup, withEmoji } from './letters';
import { linkedItem } from './linked-item';
import { replaceTags } from './tags';

/** Somebody has said something, and nothing of it can be shown. */
const SILENCE = '…';

/** How high the picture of a platform is. */
const BADGE = 35;

const texts = new WeakMap<ChatLine, string>();

/** Whether the player himself wrote it. */
export const isOwn = ({ senderId }: ChatLine): boolean => !!senderId && senderId === GlobalData.selfId;

/** What is shown of a line. It is made once, when somebody first looks at it. */
export function parseChatData(line: ChatLine): string {
  const known = texts.get(line);
  if (known !== undefined) return known;
  const text = write(line) || (linkedItem(line) ? '' : SILENCE);
  texts.set(line, text);
  return text;
}

function write(line: ChatLine): string {
  if (line.text) return line.text;
  const words = line.msg || line.voiceStr || '';
  if (line.type === undefined) return line.senderId ? typedMarkup(words) : words;
  const text = parseText(words, !line.senderId);
  return line.type === CHANNEL_TAG.PRIVATE ? parsePrivate(line, text) : text;
}

/** The tags of the chat become links and pictures. Only the server may write other markup than that. */
export const parseText = (text: string, isOfServer = false): string =>
  replaceTags(text, isOfServer ? besideTags : typedMarkup);

/** The letters of a tag aren't words. */
const besideTags = (markup: string): string =>
  markup.replace(/(<[^>]*>)|[^<]+|</g, (part, tag) => (tag ? part : withEmoji(part)));

export const parseNormal = (_line: ChatLine, text: string): string => text;

/** Says who whispers to whom. */
export function parsePrivate(line: ChatLine, text: string): string {
  const { senderSvr, senderPid, pfLv } = line;
  const isMine = isOwn(line);
  // Of whom he whispers to, the line tells only the name.
  const { senderVoc = 0, senderLv = 0, senderSex = 0 } = isMine ? {} : line;
  const [id, name] = isMine ? [line.targetId, line.targetName] : [line.senderId, line.senderName];
  const contact = isMine ? SocialManager.getInstance().getRecentContactsById(id) : null;
  const link = HtmlUtils.addLink(`【${nameMarkup(name)}】`, {
    type: 'role',
    name,
    serverId: contact?.serverId || senderSvr,
    vocation: senderVoc,
    lv: senderLv || 1,
    sex: senderSex || 1,
    id,
  });
  const who = HtmlUtils.addColor(link, CHAT_CONTENT_COLOR.PRIVATE_TARGET);
  const logo = PlatformManager.getPlatLogoName(senderPid, pfLv);
  const badge = logo && `<img src='${logo}' height=${BADGE} align=top offset=5,10/>`;
  return badge + (isMine ? `I speak to ${who} that: ${text}` : `${who} speak to me that: ${text}`);
}
