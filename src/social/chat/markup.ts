import { CHANNEL_TAG } from '../../core/constants/codes';
import { CHAT_CONTENT_COLOR } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { PlatformManager } from '../../login/platform/platform-manager';
import { SocialManager } from '../friends/social-manager';
import type { ChatLine } from './chat-line';
import { linkedItem } from './linked-item';
import { replaceTags } from './tags';
import { nameMarkup, typedMarkup, withEmoji } from './text-markup';

/** Text for lines without any visible content. */
const EMPTY_LINE = '…';

const LOGO_HEIGHT = 35;

const markupByLine = new WeakMap<ChatLine, string>();

/** Whether the player himself wrote the line. */
export const isWrittenBySelf = ({ senderId }: ChatLine): boolean => !!senderId && senderId === GlobalData.selfId;

/** Markup of a chat line, created when the line is first shown. */
export function parseChatData(line: ChatLine): string {
  const known = markupByLine.get(line);
  if (known !== undefined) return known;
  const text = createMarkup(line) || (linkedItem(line) ? '' : EMPTY_LINE);
  markupByLine.set(line, text);
  return text;
}

function createMarkup(line: ChatLine): string {
  if (line.text) return line.text;
  const words = line.msg || line.voiceStr || '';
  if (line.type === undefined) return line.senderId ? typedMarkup(words) : words;
  const text = parseText(words, !line.senderId);
  return line.type === CHANNEL_TAG.PRIVATE ? parsePrivate(line, text) : text;
}

/** Replaces chat tags by links and pictures. Other markup is allowed only in texts of the server. */
export const parseText = (text: string, isOfServer = false): string =>
  replaceTags(text, isOfServer ? withEmojiOutsideTags : typedMarkup);

/** Replaces emoji codes by pictures, except inside tags. */
const withEmojiOutsideTags = (markup: string): string =>
  markup.replace(/(<[^>]*>)|[^<]+|</g, (part, tag) => (tag ? part : withEmoji(part)));

export const parseNormal = (_line: ChatLine, text: string): string => text;

/** Adds to a whisper who has sent it to whom. */
export function parsePrivate(line: ChatLine, text: string): string {
  const { senderSvr, senderPid, pfLv } = line;
  const isMine = isWrittenBySelf(line);
  // Lines of the player himself hold only the name of the whisper target.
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
  const badge = logo && `<img src='${logo}' height=${LOGO_HEIGHT} align=top offset=5,10/>`;
  return badge + (isMine ? `I speak to ${who} that: ${text}` : `${who} speak to me that: ${text}`);
}
