import { fade, rect } from '../../ui/kit/art/drawing';
import { cut, glowing, repeat, specks } from './layers';
import { HEIGHT, type PlacePainting, SKY, WIDTH } from './place';

/** White wood in starlight, and empty stalls, one of them lit. */
export const lastStable: PlacePainting = {
  heart: { x: 450, y: 140, side: 230 },
  drawing: [
    { d: rect(0, -SKY, WIDTH, HEIGHT + SKY), fill: fade(0, 230, '#0F1740', '#2C4A86', '#86A8C8') },
    ...specks(5, 60, '#FFFFFF', 0, 130),
    ...cut('M0 168Q160 132 330 160T658 150V430H0Z', 140, ['#3E5C8C', '#27406C'], '#7FA0C8'),
    { d: 'M286 214V142L440 92L594 142V214Z', fill: fade(92, 214, '#EDF1F8', '#9FB0CC'), line: '#131B40', width: 6 },
    { d: 'M268 152L440 92L612 152', line: '#131B40', width: 18 },
    { d: 'M268 152L440 92L612 152', line: '#C8D4E6', width: 9 },
    ...[306, 376, 446, 516].map((x, i) => ({
      d: `M${x} 214V172q27 -26 54 0V214Z`,
      fill: i === 2 ? fade(130, 214, '#FFF3C4', '#F0B45C') : '#1A2450',
      line: '#131B40',
      width: 4,
    })),
    ...glowing('M473 214V172', '#FFD98A', '#FFFBEA', 2),
    { d: 'M428 100l12 -32l12 32', line: '#131B40', width: 11 },
    { d: 'M428 100l12 -32l12 32', line: '#F3CB6D', width: 5 },
    { d: repeat(12, (n) => `M${-6 + n * 24} 214v-34`), line: '#C8D4E6', width: 7 },
    { d: 'M0 190H272', line: '#C8D4E6', width: 6 },
    ...cut('M0 210Q170 200 340 208T658 204V430H0Z', 200, ['#8FA8C6', '#4C6590'], '#DCE8F4'),
  ],
};
