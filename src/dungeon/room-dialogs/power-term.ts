import { withCommas } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { textColor } from '../../ui/kit/theme';

const { good, muted, bad } = textColor.vellum;

/** The player has the power that a place asks for. */
export const hasPower = (power = 0): boolean => GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli) >= power;

/** What a room asks of those who join, in words: the power of its place, red to whoever hasn't got that much, or none. */
export const powerTerm = (isAsked: boolean, power = 0) =>
  isAsked ? { text: withCommas(power), color: hasPower(power) ? good : bad } : { text: 'Any power', color: muted };

/** The colour of the level that a place asks for: red for whoever hasn't got that far. */
export const levelColor = (level: number) => (GlobalData.playerData.level < level ? bad : muted);
