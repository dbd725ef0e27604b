import { color } from '../theme';
import { circle, type Drawing, rect, verticalGradient } from './drawing';

export const MIRROR_SIZE = { width: 190, height: 350 } as const;
/** Lower and upper end of the glass, in pixels above the lower edge of the picture. */
export const GLASS_Y_RANGE = { low: 50, high: 292 } as const;

const MIDDLE_X = MIRROR_SIZE.width / 2;
const FOOT_Y = MIRROR_SIZE.height - 50;

/** Path of an arch that stands on the foot of the mirror. */
const archPath = (half: number, top: number, low = FOOT_Y) =>
  `M${MIDDLE_X - half} ${low}V${top + half}A${half} ${half} 0 0 1 ${MIDDLE_X + half} ${top + half}V${low}Z`;

const footPath = `M14 ${FOOT_Y}H176L186 ${FOOT_Y + 38}Q186 ${FOOT_Y + 44} 180 ${FOOT_Y + 44}H10Q4 ${FOOT_Y + 44} 4 ${FOOT_Y + 38}Z`;
const leafPath = (x: number, y: number, way: number) =>
  `M${x} ${y}q${20 * way} -22 ${44 * way} -8q${-14 * way} 20 ${-44 * way} 8Z`;
const crownPath = `M${MIDDLE_X} 4L${MIDDLE_X + 15} 24L${MIDDLE_X} 48L${MIDDLE_X - 15} 24Z`;
const leafPaths = [leafPath(MIDDLE_X + 12, 34, 1), leafPath(MIDDLE_X - 12, 34, -1)];
const framePath = archPath(80, 26);

/**
 * Tall mirror in a golden arch, which is grey while it is shut. `sky` holds the colours of the glass from top to
 * bottom.
 */
export const mirror = (sky: readonly string[], isShut = false): Drawing => [
  { d: circle(MIDDLE_X, MIRROR_SIZE.height - 9, 92, 9), fill: '#0D1530', alpha: 0.28 },
  ...[framePath, footPath, crownPath, ...leafPaths].map((d) => ({ d, line: color.ink9, width: 9 })),
  {
    d: framePath,
    fill: isShut
      ? verticalGradient(26, FOOT_Y, '#AEB6CC', '#5F6A8E')
      : verticalGradient(26, FOOT_Y, color.gold1, color.gold4, '#A86F22'),
  },
  { d: archPath(71, 35), line: isShut ? '#3F4A70' : color.gold7, width: 2, alpha: 0.7 },
  { d: archPath(62, 44), fill: color.ink9 },
  { d: archPath(58, 48), fill: verticalGradient(48, FOOT_Y, ...sky) },
  { d: `M46 210L120 60L140 78L52 258Z`, fill: '#FFFFFF', alpha: isShut ? 0.06 : 0.16 },
  { d: `M60 286L150 100L152 122L74 286Z`, fill: '#FFFFFF', alpha: isShut ? 0.04 : 0.1 },
  { d: footPath, fill: verticalGradient(FOOT_Y, FOOT_Y + 44, '#E4E0D6', '#9C9AA2') },
  { d: rect(14, FOOT_Y, 162, 5), fill: '#FFFFFF', alpha: 0.5 },
  ...leafPaths.map((d) => ({ d, fill: isShut ? '#8C95B0' : '#F3CB6D' })),
  { d: crownPath, fill: isShut ? '#6474A6' : verticalGradient(4, 48, '#C9FFF0', '#1B8C7A') },
  { d: `M${MIDDLE_X} 4L${MIDDLE_X + 15} 24H${MIDDLE_X - 15}Z`, fill: '#FFFFFF', alpha: 0.4 },
];
