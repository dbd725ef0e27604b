import { CHAT_CONST } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { escapeRich } from '../../engine/rich-text/parse';
import { EMOJI_COUNT, emojiName } from '../../ui/kit/emoji';

/** So many letters are shown of what somebody has written. The server lets nobody write as much. */
const LONGEST = 300;
const EMOJI = /\/(\d\d)/g;
/** Marks that would turn the letters behind them round, and breaks. */
const UNRULY = /[\u202A-\u202E\u2066-\u2069\p{Cc}\u2028\u2029]+/gu;

const tame = (text: string): string => {
  const letters = text.replace(UNRULY, ' ');
  return letters.length > LONGEST ? `${letters.slice(0, LONGEST)}…` : letters;
};

/** Any name as markup that shows its letters and nothing else, without the server's prefix. */
export const nameMarkup = (fullName: string): string => escapeRich(tame(GameUtils.getRealName(fullName)));

/** Any text that somebody has typed, as markup that shows its letters and nothing else. */
export const plainMarkup = (text: string): string => escapeRich(tame(text));

/** The same with the faces in it. */
export const typedMarkup = (text: string): string => withEmoji(plainMarkup(text));

/** Numbers that no face has stay as they are. */
export const withEmoji = (markup: string): string =>
  markup.replace(EMOJI, (letters, digits) => {
    const number = Number(digits);
    return number >= 1 && number <= EMOJI_COUNT ? `<img src='${emojiName(number)}' align=center/>` : letters;
  });

export const countEmoji = (text: string): number => text.match(EMOJI)?.length ?? 0;

/** Parts a number from what would be read together with it, and doesn't show. */
const GAP = '\u200B';

/** "08/12" is a date and no face, as long as there is room to say so. */
export function keepNumbers(text: string): string {
  const kept = text.replace(/(\d\/)(?=\d\d)|\/\d\d/g, (face, number) => (number ? number + GAP : face));
  return kept.length > CHAT_CONST.CHAT_MAX_LEN ? text : kept;
}

/** A face stays one also behind a number. */
export const addFace = (text: string, face: string): string =>
  text + (keepNumbers(text + face).endsWith(face) ? '' : GAP) + face;
