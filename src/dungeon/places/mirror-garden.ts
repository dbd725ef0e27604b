/*
 * Lays out a twilight garden from shared hedge and mirror artwork, with its own sky, ground and
 * splinters of glass on top. The sky above the painting is a flat colour equal to the first one of
 * the gradient below, and it overlaps the gradient by one unit so that no seam shows. The heart
 * square, from x 5 to 235, is centred near the left mirror.
 */
import { circle, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { hedge } from '../../ui/kit/art/garden';
import { mirror } from '../../ui/kit/art/mirror';
import { specks } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Colours for the glass of the left mirror only. The right one gets its own dull blues and an
 * extra flag.
 */
const glassColors = ['#46318C', '#A67FD8', '#F6CFE0'];

/** Painting of the garden behind the mirrors, which looks like the real one, except that some things are missing. */
export const mirrorGarden: DungeonPainting = {
  heart: { x: 120, y: 210, side: 230 },
  drawing: [
    { d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT + 1), fill: '#2B2A72' },
    { d: rect(0, 0, PAINTING_WIDTH, PAINTING_HEIGHT), fill: verticalGradient(0, 320, '#2B2A72', '#7D5FB4', '#F0B9C4') },
    ...specks(23, 50, '#FFFFFF', -200, 220),
    { d: circle(329, 150, 118), fill: '#FFF3E0', alpha: 0.16 },
    { d: circle(329, 150, 84), fill: '#FFF8EC', alpha: 0.5 },
    { d: 'M0 250Q110 196 240 236T470 226T658 244V430H0Z', fill: verticalGradient(200, 330, '#8A72BE', '#5F4C94') },
    { x: -50, y: 186, parts: hedge },
    { x: 22, y: 76, scale: 0.78, parts: mirror(glassColors) },
    { x: 488, y: 76, scale: 0.78, parts: mirror(['#27304F', '#3A4468', '#566187'], true) },
    { d: 'M0 338Q160 324 329 330T658 334V430H0Z', fill: verticalGradient(324, PAINTING_HEIGHT, '#EBDCC0', '#B79C82') },
    { d: 'M36 366h80M150 392h110M420 372h90M540 398h70M300 352h60', line: '#C3A36B', width: 4, alpha: 0.6 },
    {
      d: 'M206 96l22 -16l16 26l-26 10ZM430 70l18 12l-8 22l-22 -14ZM256 40l12 -8l8 14l-12 6ZM404 132l12 4l-4 16l-14 -6Z',
      fill: '#DDF0FF',
      line: '#161C38',
      width: 4,
    },
  ],
};
