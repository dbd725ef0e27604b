import { withCommas } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { textColor } from '../../ui/kit/theme';

const { good, muted, bad } = textColor.vellum;

/** What a room asks of those who join, in words: the power of its place, or none. */
export const powerTerm = (isAsked: boolean, power = 0) =>
  isAsked ? { text: withCommas(power), color: good } : { text: 'Any power', color: muted };

/** The colour of the level that a place asks for: red for whoever hasn't got that far. */
export const levelColor = (level: number) => (GlobalData.playerData.level < level ? bad : muted);
