import { CHAT_CONST } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { escapeRich } from '../../engine/rich-text/parse';
import { EMOJI_COUNT, emojiName } from '../../ui/kit/emoji';

/** Number of characters after which a player's text is cut. The server accepts only shorter ones. */
const MAX_MESSAGE_CHARACTERS = 300;
const EMOJI_CODE = /\/(\d\d)/g;
/** Line breaks, control characters, and marks that reverse the direction of the text behind them. */
const UNSAFE_CHARACTERS = /[\u202A-\u202E\u2066-\u2069\p{Cc}\u2028\u2029]+/gu;

const cleanText = (text: string): string => {
  const letters = text.replace(UNSAFE_CHARACTERS, ' ');
  return letters.length > MAX_MESSAGE_CHARACTERS ? `${letters.slice(0, MAX_MESSAGE_CHARACTERS)}…` : letters;
};

/** Converts a name to markup that shows only its characters, without the server's prefix. */
export const nameMarkup = (fullName: string): string => escapeRich(cleanText(GameUtils.getRealName(fullName)));

/** Converts a typed text to markup that shows only its characters. */
export const plainMarkup = (text: string): string => escapeRich(cleanText(text));

/** Converts a typed text to markup with pictures for its emojis. */
export const typedMarkup = (text: string): string => withEmoji(plainMarkup(text));

/** Replaces emoji codes such as "/01" by pictures. Codes without an emoji stay. */
export const withEmoji = (markup: string): string =>
  markup.replace(EMOJI_CODE, (letters, digits) => {
    const number = Number(digits);
    return number >= 1 && number <= EMOJI_COUNT ? `<img src='${emojiName(number)}' align=center/>` : letters;
  });

export const countEmoji = (text: string): number => text.match(EMOJI_CODE)?.length ?? 0;

/** Invisible character that separates a digit from the emoji code behind it. */
const SEPARATOR = '\u200B';

/** Marks numbers such as "08/12" as dates, not emojis, as long as the text doesn't get too long. */
export function protectDates(text: string): string {
  const kept = text.replace(/(\d\/)(?=\d\d)|\/\d\d/g, (face, number) => (number ? number + SEPARATOR : face));
  return kept.length > CHAT_CONST.CHAT_MAX_LEN ? text : kept;
}

/** Adds an emoji code to a text, also behind a digit. */
export const appendEmoji = (text: string, face: string): string =>
  text + (protectDates(text + face).endsWith(face) ? '' : SEPARATOR) + face;
