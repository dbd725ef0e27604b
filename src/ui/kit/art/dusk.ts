import { moods } from '../showcase/moods';
import type { QualityId } from '../theme';
import { circle, type Drawing, fade, rect } from './drawing';

/** From the lower edge: what stands there is read, not looked at. */
const FOOT = 62;

/** The ground of a small card: a sun over a hill, in the colours of the paper theatre. */
export const dusk =
  (mood: QualityId) =>
  (width: number, height: number): Drawing => {
    const { sky, glow, near, ground } = moods[mood];
    const hill = height - FOOT;
    return [
      { d: rect(0, 0, width, height), fill: fade(0, height, sky, near) },
      { d: circle(width / 2, 62, 74), fill: glow, alpha: 0.22 },
      { d: circle(width / 2, 62, 52), fill: glow, alpha: 0.36 },
      { d: `M0 ${hill}Q${width / 2} ${hill - 34} ${width} ${hill}V${height}H0Z`, fill: ground },
      { d: rect(0, hill, width, FOOT), fill: '#161C38', alpha: 0.34 },
    ];
  };
