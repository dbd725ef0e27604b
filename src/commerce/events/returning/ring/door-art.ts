import { circle, type Drawing, fade, rect } from '../../../../ui/kit/art/drawing';
import type { Ring } from './rings';

export const DOOR = 98;
const woods = [
  ['#8FB4DC', '#3F6CA8'],
  ['#C9A2E8', '#7446AC'],
  ['#FFD98A', '#CF8228'],
] as const;
const ink = '#161C38';

/** A door that stands ajar: light falls through the gap. */
export const door = (ring: Ring): Drawing => {
  const [light, dark] = woods[ring];
  return [
    { d: rect(3, 3, DOOR - 6, DOOR - 6), fill: '#2A2244', line: ink, width: 5 },
    { d: `M66 ${DOOR - 8}V14h20v${DOOR - 22}Z`, fill: fade(10, DOOR, '#FFF6C8', '#FFC862') },
    {
      d: `M14 ${DOOR - 8}V26Q14 12 30 12H62L74 20V${DOOR - 2}Z`,
      fill: fade(10, DOOR, light, dark),
      line: ink,
      width: 5,
    },
    { d: 'M25 26h32v24H25ZM25 60h32v24H25Z', line: ink, width: 3, alpha: 0.45 },
    { d: circle(63, 56, 5), fill: '#FFF3D2', line: ink, width: 3 },
  ];
};

/** What falls out of one that is open. */
export const doorway: Drawing = [{ d: rect(0, 0, DOOR, DOOR), fill: fade(0, DOOR, '#FFF6C8', '#FFC862') }];
