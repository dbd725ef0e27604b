import { CHANNEL_TAG, CHAT_APPOINTMENT } from '../../core/constants/codes';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { ChatLine } from './chat-line';
import { nameMarkup } from './text-markup';

/**
 * Markup for the news that a member has a new post in the guild. Players can type the same word, but can't set
 * `voicePar`.
 */
export function appointmentMarkup({ type, msg, voicePar }: ChatLine): string | undefined {
  if (type !== CHANNEL_TAG.GUILD || msg !== CHAT_APPOINTMENT || !voicePar.length) return undefined;
  const [by = '', name = '', job] = voicePar;
  const title = LanguageConst.familyTitle[Number(job)] ?? '';
  return StringUtils.formatStr(LanguageConst.pc_bangpai99, nameMarkup(name), title, nameMarkup(by), '');
}
