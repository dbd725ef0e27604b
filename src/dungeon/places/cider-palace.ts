import { circle, type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { cut } from './layers';
import { HEIGHT, type PlacePainting, SKY, WIDTH } from './place';

/** Gold trees, presses, and barrels like houses. */
export const ciderPalace: PlacePainting = {
  heart: { x: 456, y: 130, side: 230 },
  drawing: [
    { d: rect(0, -SKY, WIDTH, HEIGHT + SKY), fill: fade(0, 230, '#8A4A5E', '#E39A5C', '#FBE2A0') },
    { d: circle(360, 120, 104), fill: '#FFF1C4', alpha: 0.28 },
    ...cut('M0 150Q130 108 280 146T540 134T658 150V430H0Z', 110, ['#C9713F', '#9A4A36'], '#F0A95C'),
    ...[
      [76, 120, 62],
      [612, 116, 66],
      [250, 134, 42],
    ].flatMap(
      ([x, y, r]): Drawing => [
        { d: rect(x! - 7, y! + r! * 0.5, 14, 90), fill: '#5A3426' },
        { d: circle(x!, y!, r!), fill: fade(y! - r!, y! + r!, '#FFD766', '#D98A2E'), line: '#6E3A1E', width: 5 },
        {
          d: `M${x! - 22} ${y! - 8}v1M${x! + 12} ${y! + 14}v1M${x! + 20} ${y! - 22}v1M${x! - 8} ${y! + 26}v1`,
          line: '#C23F37',
          width: 15,
        },
      ],
    ),
    ...[
      [420, 62],
      [522, 50],
    ].flatMap(
      ([x, r]): Drawing => [
        { d: circle(x!, 206 - r!, r!), fill: fade(206 - r! * 2, 206, '#C98A4C', '#7E4A2A'), line: '#3B2016', width: 6 },
        { d: circle(x!, 206 - r!, r! - 12), line: '#E9B574', width: 5 },
        { d: `M${x} ${206 - r! * 2 + 10}V196M${x! - r! + 12} ${206 - r!}H${x! + r! - 12}`, line: '#5E3620', width: 4 },
        { d: `M${x! - 12} 206V${206 - r! * 0.7}q12 -14 24 0V206Z`, fill: '#FFE08A', line: '#3B2016', width: 4 },
      ],
    ),
    ...cut('M0 204Q170 190 340 202T658 196V430H0Z', 190, ['#A8703F', '#6E4426'], '#E0A868'),
  ],
};
