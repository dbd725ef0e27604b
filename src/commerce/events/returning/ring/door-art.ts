/*
 * Describes a door and the light behind it as vector shapes, from which `CardRing` makes its
 * textures. The ring of a door changes only the colours of its leaf.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../../../ui/kit/art/drawing';
import type { Ring } from './rings';

export const DOOR_SIZE = 98;
const ringColors = [
  ['#8FB4DC', '#3F6CA8'],
  ['#C9A2E8', '#7446AC'],
  ['#FFD98A', '#CF8228'],
] as const;
const ink = '#161C38';

/** Draws a door that stands ajar, with light in the gap. */
export const door = (ring: Ring): Drawing => {
  // Only the lower edges follow `DOOR_SIZE`; the other coordinates are fixed, so another size
  // needs new paths.
  const [light, dark] = ringColors[ring];
  // The leaf reaches to x = 74 and comes after the light, which begins at 66.
  return [
    { d: rect(3, 3, DOOR_SIZE - 6, DOOR_SIZE - 6), fill: '#2A2244', line: ink, width: 5 },
    { d: `M66 ${DOOR_SIZE - 8}V14h20v${DOOR_SIZE - 22}Z`, fill: verticalGradient(10, DOOR_SIZE, '#FFF6C8', '#FFC862') },
    {
      d: `M14 ${DOOR_SIZE - 8}V26Q14 12 30 12H62L74 20V${DOOR_SIZE - 2}Z`,
      fill: verticalGradient(10, DOOR_SIZE, light, dark),
      line: ink,
      width: 5,
    },
    { d: 'M25 26h32v24H25ZM25 60h32v24H25Z', line: ink, width: 3, alpha: 0.45 },
    { d: circle(63, 56, 5), fill: '#FFF3D2', line: ink, width: 3 },
  ];
};

/** Light behind an open door. */
export const doorway: Drawing = [
  { d: rect(0, 0, DOOR_SIZE, DOOR_SIZE), fill: verticalGradient(0, DOOR_SIZE, '#FFF6C8', '#FFC862') },
];
