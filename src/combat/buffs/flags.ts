import { BUFFTAG, OTHER_BUFFTAG } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Buff } from '../../world/things/buff';
import type { Thing } from '../../world/things/thing';

type Tag = keyof typeof BUFFTAG | keyof typeof OTHER_BUFFTAG;

/** What a flag takes from whoever has the buff: the attribute that says so. */
const marks: readonly (readonly [Tag, number])[] = [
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

/** More than 0 is on. */
export function flagOf({ model: { pars, pars_0 } }: Pick<Buff, 'model'>, tag: Tag): number {
  const value = tag in BUFFTAG ? pars[BUFFTAG[tag as 'MOVE']] : pars_0[OTHER_BUFFTAG[tag as 'TRAIL']];
  return Number(value) || 0;
}

export const hasFlag = ({ buffData }: Thing, tag: Tag): boolean =>
  [...buffData.values()].some((buff) => flagOf(buff, tag) > 0);

/** Milliseconds; 0 for what doesn't end by itself. */
export const timeLeft = ({ lastTime, buffEnd }: Buff): number =>
  lastTime > 0 ? Math.max(0, buffEnd - SvrTimeUtils.clientTime) : 0;

/** Tells the entity what all of its buffs together forbid. */
export function mark(thing: Thing): void {
  for (const [tag, key] of marks) {
    const isOn = [...thing.buffData.values()].some((buff) => flagOf(buff, tag) > 0 && 1 + runeOf(buff, tag) > 0);
    if (thing.getData().getNumber(key) !== Number(isOn)) thing.setAttValue(key, Number(isOn));
  }
}

function runeOf({ runes }: Buff, tag: Tag): number {
  if (tag === 'MOVE') return runes?.move ?? 0;
  return tag === 'ATTACK' ? (runes?.attack ?? 0) : 0;
}

/** Hexadecimal digits; none when nothing tints it. Of several colours that of the highest `showlv` is seen. */
export function colorOf({ buffData }: Thing): string {
  let [highest, color] = [-1, 0];
  for (const buff of buffData.values()) {
    const own = flagOf(buff, 'COLOR');
    if (!own || buff.model.showlv <= highest) continue;
    [highest, color] = [buff.model.showlv, own];
  }
  // These only say that it has the flag.
  return color > 2 ? color.toString(16) : '';
}
