import { CHANNEL_TAG } from '../../core/constants/codes';
import { textColor } from '../../ui/kit/theme';
import { chipName } from '../../ui/kit/word-chip';
import type { ChatLine } from '../chat/chat-line';
import { nameMarkup } from '../chat/letters';

const { ALL, WORLD } = CHANNEL_TAG;
const CHIP = 26;

/** The mark of the channel and the name, as markup. The game itself has no name, and speaks on no channel. */
export function whoSpeaks({ type, senderId, senderName }: ChatLine): string {
  const chip = type === undefined ? '' : `<img src='${chipName(type === ALL ? WORLD : type)}' height=${CHIP}/> `;
  return senderId ? `${chip}<color=${textColor.ink.gold}>${nameMarkup(senderName)}:</color>` : chip;
}
