import { parseRich } from '../../engine/rich-text/parse';
import { getItemName } from '../../items/model/item-rows';
import type { ChatLine } from '../chat/chat-line';
import { linkedItem } from '../chat/linked-item';
import { parseText } from '../chat/markup';

/** More than this never fits on a screen. */
const MOST = 200;

/** What a line says, in one row of letters: pictures and links are for the chat itself. */
export function plainWords(line: ChatLine): string {
  const item = linkedItem(line);
  const pieces = parseRich(line.text ?? parseText(line.msg || line.voiceStr || '', !line.senderId));
  const words = pieces.map(({ text, picture }) => (picture ? ' ' : text)).join('');
  const said = `${words} ${item ? getItemName(item.tempId) : ''}`.slice(0, MOST).replace(/\s+/g, ' ').trim();
  return said || '…';
}
