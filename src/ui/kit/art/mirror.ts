import { color } from '../theme';
import { circle, type Drawing, fade, rect } from './drawing';

export const MIRROR = { width: 190, height: 350 } as const;
/** Where the glass begins and ends, from the lower edge up. */
export const GLASS = { low: 50, high: 292 } as const;

const MIDDLE = MIRROR.width / 2;
const FOOT = MIRROR.height - 50;

/** An arch that stands on the foot of the mirror. */
const arch = (half: number, top: number, low = FOOT) =>
  `M${MIDDLE - half} ${low}V${top + half}A${half} ${half} 0 0 1 ${MIDDLE + half} ${top + half}V${low}Z`;

const foot = `M14 ${FOOT}H176L186 ${FOOT + 38}Q186 ${FOOT + 44} 180 ${FOOT + 44}H10Q4 ${FOOT + 44} 4 ${FOOT + 38}Z`;
const leaf = (x: number, y: number, way: number) =>
  `M${x} ${y}q${20 * way} -22 ${44 * way} -8q${-14 * way} 20 ${-44 * way} 8Z`;
const crown = `M${MIDDLE} 4L${MIDDLE + 15} 24L${MIDDLE} 48L${MIDDLE - 15} 24Z`;
const leaves = [leaf(MIDDLE + 12, 34, 1), leaf(MIDDLE - 12, 34, -1)];
const frame = arch(80, 26);

/** A tall mirror in a golden arch. The colours of its glass go from the top down. */
export const mirror = (sky: readonly string[], isShut = false): Drawing => [
  { d: circle(MIDDLE, MIRROR.height - 9, 92, 9), fill: '#0D1530', alpha: 0.28 },
  ...[frame, foot, crown, ...leaves].map((d) => ({ d, line: color.ink9, width: 9 })),
  {
    d: frame,
    fill: isShut ? fade(26, FOOT, '#AEB6CC', '#5F6A8E') : fade(26, FOOT, color.gold1, color.gold4, '#A86F22'),
  },
  { d: arch(71, 35), line: isShut ? '#3F4A70' : color.gold7, width: 2, alpha: 0.7 },
  { d: arch(62, 44), fill: color.ink9 },
  { d: arch(58, 48), fill: fade(48, FOOT, ...sky) },
  { d: `M46 210L120 60L140 78L52 258Z`, fill: '#FFFFFF', alpha: isShut ? 0.06 : 0.16 },
  { d: `M60 286L150 100L152 122L74 286Z`, fill: '#FFFFFF', alpha: isShut ? 0.04 : 0.1 },
  { d: foot, fill: fade(FOOT, FOOT + 44, '#E4E0D6', '#9C9AA2') },
  { d: rect(14, FOOT, 162, 5), fill: '#FFFFFF', alpha: 0.5 },
  ...leaves.map((d) => ({ d, fill: isShut ? '#8C95B0' : '#F3CB6D' })),
  { d: crown, fill: isShut ? '#6474A6' : fade(4, 48, '#C9FFF0', '#1B8C7A') },
  { d: `M${MIDDLE} 4L${MIDDLE + 15} 24H${MIDDLE - 15}Z`, fill: '#FFFFFF', alpha: 0.4 },
];
