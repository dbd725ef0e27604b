import { circle, type Drawing, fade, rect } from './drawing';

/** Paper hills behind a figure, 658×388; the figure's feet stand at 329, 334. */
export const stage: Drawing = [
  {
    x: -16,
    y: -2,
    parts: [
      { d: rect(0, 0, 690, 392), fill: fade(0, 392, '#4B5C9C', '#8FA6CF', '#F3DDBB') },
      { d: circle(345, 158, 128), fill: '#FFF6DC', alpha: 0.22 },
      { d: circle(345, 158, 98), fill: '#FFF6DC', alpha: 0.55 },
      { d: 'M0 236Q90 170 190 226T380 214T560 200T690 228V392H0Z', fill: fade(190, 392, '#7E9CBE', '#5E86A4') },
      { d: 'M0 286Q120 232 250 280T470 268T690 280V392H0Z', fill: fade(255, 392, '#55948F', '#3B746F') },
      { d: 'M0 344Q170 300 345 318T690 340V392H0Z', fill: fade(315, 392, '#3A7770', '#22514F') },
      { d: circle(345, 342, 112, 26), fill: '#1B3F43' },
      { d: circle(345, 335, 112, 26), fill: '#E9D9B2' },
      { d: circle(345, 335, 96, 20), line: '#C99A4A', width: 3 },
    ],
  },
];
