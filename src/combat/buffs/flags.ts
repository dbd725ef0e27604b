import { BUFFTAG, OTHER_BUFFTAG } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Buff } from '../../world/things/buff';
import type { Thing } from '../../world/things/thing';

type FlagName = keyof typeof BUFFTAG | keyof typeof OTHER_BUFFTAG;

/** Attribute of an entity that each flag sets while the entity has a buff with that flag. */
const flagAttributes: readonly (readonly [FlagName, number])[] = [
  ['AUTOATK', NET_ATT.net_disable_autoAtk],
  ['NO_SELECTED', NET_ATT.net_disable_selected],
  ['NO_COLLECT', NET_ATT.net_disable_collect],
  ['MOVE', NET_ATT.net_disable_move],
  ['ATTACK', NET_ATT.net_disable_attack],
  ['YINCANG', NET_ATT.net_disable_show],
  ['YINCHANG', NET_ATT.net_disable_sing],
  ['FREEZE', NET_ATT.net_disable_action],
  ['SKILL', NET_ATT.net_disable_skill],
  ['FLY', NET_ATT.net_fly],
];

/** Returns the value of a buff's flag. Above 0 the flag is on. */
export function buffFlagValue({ model: { pars, pars_0 } }: Pick<Buff, 'model'>, tag: FlagName): number {
  const value = tag in BUFFTAG ? pars[BUFFTAG[tag as 'MOVE']] : pars_0[OTHER_BUFFTAG[tag as 'TRAIL']];
  return Number(value) || 0;
}

export const hasBuffFlag = ({ buffData }: Thing, tag: FlagName): boolean =>
  [...buffData.values()].some((buff) => buffFlagValue(buff, tag) > 0);

/** Milliseconds until the buff ends; 0 for a buff without an end. */
export const buffTimeLeft = ({ lastTime, buffEnd }: Buff): number =>
  lastTime > 0 ? Math.max(0, buffEnd - SvrTimeUtils.clientTime) : 0;

/** Sets the attributes of an entity that say what all its buffs together forbid. */
export function updateFlagAttributes(thing: Thing): void {
  for (const [tag, key] of flagAttributes) {
    const isOn = [...thing.buffData.values()].some(
      (buff) => buffFlagValue(buff, tag) > 0 && 1 + runeBonusForFlag(buff, tag) > 0,
    );
    if (thing.getData().getNumber(key) !== Number(isOn)) thing.setAttValue(key, Number(isOn));
  }
}

function runeBonusForFlag({ runes }: Buff, tag: FlagName): number {
  if (tag === 'MOVE') return runes?.move ?? 0;
  return tag === 'ATTACK' ? (runes?.attack ?? 0) : 0;
}

/**
 * Tint of an entity as hexadecimal digits, "" for none. Of several tints, that of the buff with the highest `showlv`
 * counts.
 */
export function buffTintOf({ buffData }: Thing): string {
  let [highest, color] = [-1, 0];
  for (const buff of buffData.values()) {
    const own = buffFlagValue(buff, 'COLOR');
    if (!own || buff.model.showlv <= highest) continue;
    [highest, color] = [buff.model.showlv, own];
  }
  // 1 and 2 aren't colours: they only say that the buff has the flag.
  return color > 2 ? color.toString(16) : '';
}
