import { withCommas } from '../../core/my-utils';
import { textColor } from '../../ui/kit/theme';

const { good, muted } = textColor.vellum;

/** What a room asks of those who join, in words: the power of its place, or none. */
export const powerTerm = (isAsked: boolean, power = 0) =>
  isAsked ? { text: withCommas(power), color: good } : { text: 'Any power', color: muted };
