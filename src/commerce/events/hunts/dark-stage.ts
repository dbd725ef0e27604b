import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import { drawAudience } from '../../welfare/shadow-play';

/** Distance of the floor from the upper edge of the stage, as a share of the stage's height. */
export const FLOOR_SHARE = 0.66;

const shelfAt = (y: number, width: number, floor: number): Shape[] => [
  { d: rect(width * 0.1, y, width * 0.8, floor - y + 6), fill: verticalGradient(y, floor, '#5E2444', '#2A1436') },
  { d: rect(width * 0.08, y - 12, width * 0.84, 20), fill: '#B8703E' },
  { d: rect(width * 0.08, y - 12, width * 0.84, 5), fill: '#F3CB6D' },
];

/** Draws a dark stage with a light for each box. Boxes in a second row stand on a shelf behind. */
export const darkStage =
  (places: readonly number[], shelf?: number) =>
  (width: number, height: number): Drawing => {
    const floor = height * FLOOR_SHARE;
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#0C0E26', '#1B1740', '#0C0E26') },
      ...places.map(
        (x): Shape => ({
          d: `M${x - 34} 0L${x - 128} ${floor + 30}H${x + 128}L${x + 34} 0Z`,
          fill: verticalGradient(0, floor, '#FFF0B800', '#FFF0B840'),
        }),
      ),
      { d: rect(0, floor, width, height - floor), fill: verticalGradient(floor, height, '#3A2444', '#140F2A') },
      ...Array.from({ length: 9 }, (_, i): Shape => {
        const x = (i - 4) * 60;
        return {
          d: `M${width / 2 + x} ${floor}L${width / 2 + x * 3.2} ${height}`,
          line: '#0C0E26',
          width: 4,
          alpha: 0.5,
        };
      }),
      ...(shelf ? shelfAt(shelf, width, floor) : []),
      ...places.map((x): Shape => ({ d: circle(x, floor + 26, 124, 30), fill: '#FFE9B0', alpha: 0.3 })),
      ...[-1, 1].map((side): Shape => {
        const edge = side < 0 ? 0 : width;
        return {
          d: `M${edge} 0H${edge - side * 96}Q${edge - side * 40} ${height * 0.3} ${edge - side * 70} ${height * 0.68}H${edge}Z`,
          fill: verticalGradient(0, height * 0.6, '#A93147', '#4E1430'),
        };
      }),
      {
        d: `M0 0H${width}V74Q${width * 0.875} 112 ${width * 0.75} 78T${width * 0.5} 78T${width * 0.25} 78T0 74Z`,
        fill: verticalGradient(0, 100, '#C9485A', '#7C1E3C'),
      },
      {
        d: `M0 74Q${width * 0.125} 112 ${width * 0.25} 78T${width * 0.5} 78T${width * 0.75} 78T${width} 74`,
        line: '#F3CB6D',
        width: 6,
      },
      // Front edge of the stage, with lamps.
      { d: rect(0, height - 196, width, 80), fill: verticalGradient(height - 196, height - 116, '#B8703E', '#6E3A2C') },
      { d: rect(0, height - 198, width, 9), fill: '#F3CB6D' },
      ...Array.from({ length: 9 }, (_, i): Shape[] => [
        { d: circle(width * ((i + 0.5) / 9), height - 206, 46, 30), fill: '#FFE9A8', alpha: 0.16 },
        { d: circle(width * ((i + 0.5) / 9), height - 200, 15, 12), line: '#161C38', width: 5, fill: '#FFF3C4' },
      ]).flat(),
      { d: rect(0, height - 116, width, 116), fill: '#2A1F4C' },
      ...drawAudience(width, height, 1.9),
    ];
  };
