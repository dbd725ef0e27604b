import { type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { lamp, repeat, specks } from './layers';
import { HEIGHT, type PlacePainting, SKY, WIDTH } from './place';

/** Shelves up into the dark, ladders, and pages that fall. */
export const whisperingStacks: PlacePainting = {
  heart: { x: 390, y: 110, side: 230 },
  drawing: [
    { d: rect(0, -SKY, WIDTH, HEIGHT + SKY), fill: fade(0, 230, '#1C1840', '#3D3070', '#6E4F8C') },
    ...[0, 150, 460, 610].map((x, i): Drawing[number] => ({
      x,
      y: 0,
      parts: [
        { d: rect(0, -10, 118, 240), fill: fade(0, 230, '#3B2450', '#7A4A4E'), line: '#150F2E', width: 5 },
        ...[38, 88, 138, 188].flatMap(
          (y, j): Drawing => [
            {
              d: repeat(8, (n) => `M${13 + n * 13} ${y - 3}v-${22 + ((n * 7 + i * 5 + j * 3) % 12)}`),
              line: ['#D9657A', '#5FA8C4', '#E3B45C', '#7FBF8A'][(i + j) % 4]!,
              width: 9,
            },
            { d: rect(0, y, 118, 6), fill: '#C98A5C' },
          ],
        ),
      ],
    })),
    { d: 'M300 232L344 -10M340 232L384 -10', line: '#150F2E', width: 13 },
    { d: 'M300 232L344 -10M340 232L384 -10', line: '#D69A5E', width: 7 },
    { d: repeat(7, (n) => `M${304 + n * 6} ${206 - n * 33}h42`), line: '#D69A5E', width: 6 },
    ...specks(11, 26, '#FFE9B0', 0, 200),
    { d: 'M286 60l26 8l-8 20l-26 -8ZM420 96l22 -10l8 20l-22 10ZM404 30l20 6l-6 16l-20 -6Z', fill: '#FFF6DC' },
    ...lamp(420, 150, 9, '#FFC46A'),
    { d: 'M0 212H658V430H0Z', fill: fade(212, 300, '#4A2E4E', '#2A1B3C') },
  ],
};
