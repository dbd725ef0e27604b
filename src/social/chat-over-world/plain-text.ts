import { parseRich } from '../../engine/rich-text/parse';
import { getItemName } from '../../items/model/item-rows';
import type { ChatLine } from '../chat/chat-line';
import { linkedItem } from '../chat/linked-item';
import { parseText } from '../chat/markup';

/** Number of characters after which the text is cut: more never fit on a screen. */
const MAX_TEXT_CHARACTERS = 200;

/** Text of a chat line in a single row, without pictures and links. */
export function plainTextOf(line: ChatLine): string {
  const item = linkedItem(line);
  const pieces = parseRich(line.text ?? parseText(line.msg || line.voiceStr || '', !line.senderId));
  const words = pieces.map(({ text, picture }) => (picture ? ' ' : text)).join('');
  const said = `${words} ${item ? getItemName(item.tempId) : ''}`
    .slice(0, MAX_TEXT_CHARACTERS)
    .replace(/\s+/g, ' ')
    .trim();
  return said || '…';
}
