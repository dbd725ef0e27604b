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

export type GuildLogEntry = Body<'GuildLogInfo_Entry'>;

const gameTexts: Readonly<Record<string, unknown>> = LanguageConst;
/** Colour of names in the game's texts. */
const NAME_COLOR = /#B850FF/gi;

/** Text of a log entry, with names in the colour of links. */
export function logEntryText({ type, strs }: GuildLogEntry): string {
  const pattern = `${gameTexts[LanguageConst.bangpai_diarys[type] ?? ''] ?? ''}`.replace(
    NAME_COLOR,
    textColor.ink.link,
  );
  return StringUtils.formatStr(
    pattern,
    ...strs.map((text) => escapeRich(isAmount(text) ? withCommas(+text) : GameUtils.getRealName(text))),
  );
}

const isAmount = (text: string): boolean => /^\d+$/.test(text);

/** Start of the day in the player's time zone. */
const startOfDay = (ms: number): number => new Date(ms).setHours(0, 0, 0, 0);

/** Time of a log entry: the hour for today, weekday and hour for the last days, and the date before that. */
export function logTimeText(ms: number): string {
  const days = Math.round((startOfDay(SvrTimeUtils.svrCurTime) - startOfDay(ms)) / DAY);
  const hour = DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7);
  if (days <= 0) return hour;
  return days < 7 ? `${DateUtils.getWeek(ms, true).slice(0, 3)} ${hour}` : DateUtils.formatDay(ms);
}
