import { theatreColours } from '../showcase/theatre-colours';
import type { QualityId } from '../theme';
import { circle, type Drawing, rect, verticalGradient } from './drawing';

/** Height of the strip at the lower edge that is darkened for text. */
const TEXT_STRIP_HEIGHT = 62;

/** Background of a small card: a sun over a hill, in the colours of a quality. */
export const duskBackground =
  (mood: QualityId) =>
  (width: number, height: number): Drawing => {
    const { sky, glow, near, ground } = theatreColours[mood];
    const hill = height - TEXT_STRIP_HEIGHT;
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, sky, near) },
      { d: circle(width / 2, 62, 74), fill: glow, alpha: 0.22 },
      { d: circle(width / 2, 62, 52), fill: glow, alpha: 0.36 },
      { d: `M0 ${hill}Q${width / 2} ${hill - 34} ${width} ${hill}V${height}H0Z`, fill: ground },
      { d: rect(0, hill, width, TEXT_STRIP_HEIGHT), fill: '#161C38', alpha: 0.34 },
    ];
  };
