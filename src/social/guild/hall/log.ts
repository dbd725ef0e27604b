import { GameUtils } from '../../../core/game-utils';
import { withCommas } from '../../../core/my-utils';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { DateUtils } from '../../../core/time/date-utils';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { DAY, DateDisplay } from '../../../core/time/time-display';
import { escapeRich } from '../../../engine/rich-text/parse';
import type { Body } from '../../../net/bodies';
import { textColor } from '../../../ui/kit/theme';

export type Entry = Body<'GuildLogInfo_Entry'>;

const texts: Readonly<Record<string, unknown>> = LanguageConst;
/** In which the game's texts write names. */
const NAMES = /#B850FF/gi;

/** An entry as a sentence. Names have the colour of links, as everywhere on a page. */
export function sentenceOf({ type, strs }: Entry): string {
  const pattern = `${texts[LanguageConst.bangpai_diarys[type] ?? ''] ?? ''}`.replace(NAMES, textColor.ink.link);
  return StringUtils.formatStr(
    pattern,
    ...strs.map((text) => escapeRich(isAmount(text) ? withCommas(+text) : GameUtils.getRealName(text))),
  );
}

const isAmount = (text: string): boolean => /^\d+$/.test(text);

/** Where the player is. */
const midnightBefore = (ms: number): number => new Date(ms).setHours(0, 0, 0, 0);

/** Today the hour, in the last days the weekday with it, and before that the date. */
export function timeOf(ms: number): string {
  const days = Math.round((midnightBefore(SvrTimeUtils.svrCurTime) - midnightBefore(ms)) / DAY);
  const hour = DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7);
  if (days <= 0) return hour;
  return days < 7 ? `${DateUtils.getWeek(ms, true).slice(0, 3)} ${hour}` : DateUtils.dayOf(ms);
}
