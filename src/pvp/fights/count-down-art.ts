import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';

/** Heights of both sides' feet as shares of the picture. The upper side comes from the left. */
export const FEET_HEIGHTS = [0.415, 0.875] as const;

/** Background of the countdown: the attackers' half above, the defenders' below, and a flash between them. */
export const paintClash = (width: number, height: number): Drawing => {
  const y = (part: number) => height * part;
  const flash = `M${-20} ${y(0.585)}L${width * 0.36} ${y(0.5)}L${width * 0.42} ${y(0.535)}L${width * 0.6} ${y(0.455)}L${width * 0.66} ${y(0.49)}L${width + 20} ${y(0.405)}`;
  const ground = (feet: number, colour: string) => [
    { d: circle(width / 2, y(feet) + 8, width * 0.62, 54), fill: colour, alpha: 0.34 },
    { d: circle(width / 2, y(feet) + 8, width * 0.5, 38), fill: colour, alpha: 0.4 },
  ];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(y(0.42), height, '#F4B98C', '#D8706A', '#7C2A4C') },
    { d: raysPath(width * 0.5, y(0.74), 18, height, 0.5), fill: '#FFE9B0', alpha: 0.1 },
    ...ground(FEET_HEIGHTS[1], '#5A1C3C'),
    { d: `${flash}V0H0Z`, fill: verticalGradient(0, y(0.58), '#173E66', '#2F8A96', '#BDE3C0') },
    { d: raysPath(width * 0.5, y(0.26), 18, height * 0.42, 0.5), fill: '#E9FFF2', alpha: 0.1 },
    ...ground(FEET_HEIGHTS[0], '#123C5C'),
    { d: flash, line: '#161C38', width: 26 },
    { d: flash, line: '#FFE9A8', width: 13 },
    { d: flash, line: '#FFFFFF', width: 4 },
  ];
};
