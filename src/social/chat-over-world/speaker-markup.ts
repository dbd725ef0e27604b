import { CHANNEL_TAG } from '../../core/constants/codes';
import { textColor } from '../../ui/kit/theme';
import { chipName } from '../../ui/kit/word-chip';
import type { ChatLine } from '../chat/chat-line';
import { nameMarkup } from '../chat/text-markup';

const { ALL, WORLD } = CHANNEL_TAG;
const CHIP_HEIGHT = 26;

/** Markup with the sign of the channel and the speaker's name. Lines of the game itself have neither. */
export function speakerMarkup({ type, senderId, senderName }: ChatLine): string {
  const chip = type === undefined ? '' : `<img src='${chipName(type === ALL ? WORLD : type)}' height=${CHIP_HEIGHT}/> `;
  return senderId ? `${chip}<color=${textColor.ink.gold}>${nameMarkup(senderName)}:</color>` : chip;
}
