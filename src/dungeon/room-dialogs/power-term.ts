import { withCommas } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { textColor } from '../../ui/kit/theme';

const { good, muted, bad } = textColor.vellum;

export const ownPower = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli);
/** Whether the player has the required power. */
export const hasPower = (power = 0): boolean => ownPower() >= power;

/** Returns text and colour for the power that a room requires: red if the player has less. */
export const requiredPowerLabel = (isAsked: boolean, power = 0) =>
  isAsked ? { text: withCommas(power), color: hasPower(power) ? good : bad } : { text: 'Any power', color: muted };

/** Returns the colour for a required level: red if the player's level is lower. */
export const levelColor = (level: number) => (GlobalData.playerData.level < level ? bad : muted);
