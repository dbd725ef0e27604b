import { circle, type Drawing, rect, verticalGradient } from './drawing';

const dayColours = {
  sky: ['#4B5C9C', '#8FA6CF', '#F3DDBB'],
  sun: '#FFF6DC',
  far: ['#7E9CBE', '#5E86A4'],
  near: ['#55948F', '#3B746F'],
  meadow: ['#3A7770', '#22514F'],
  shade: '#1B3F43',
} as const;
const eveningColours = {
  sky: ['#2B2A63', '#8A4E86', '#F2A36B'],
  sun: '#FFD9A0',
  far: ['#7D5A93', '#5A4684'],
  near: ['#554682', '#3C3468'],
  meadow: ['#40396F', '#282450'],
  shade: '#1B1A3D',
} as const;

/** Paper hills behind a figure, 658×388. The figure's feet stand at 329, 334. */
const hillsDrawing = ({ sky, sun, far, near, meadow, shade }: typeof dayColours | typeof eveningColours): Drawing => [
  {
    x: -16,
    y: -2,
    parts: [
      { d: rect(0, 0, 690, 392), fill: verticalGradient(0, 392, ...sky) },
      { d: circle(345, 158, 128), fill: sun, alpha: 0.22 },
      { d: circle(345, 158, 98), fill: sun, alpha: 0.55 },
      { d: 'M0 236Q90 170 190 226T380 214T560 200T690 228V392H0Z', fill: verticalGradient(190, 392, ...far) },
      { d: 'M0 286Q120 232 250 280T470 268T690 280V392H0Z', fill: verticalGradient(255, 392, ...near) },
      { d: 'M0 344Q170 300 345 318T690 340V392H0Z', fill: verticalGradient(315, 392, ...meadow) },
      { d: circle(345, 342, 112, 26), fill: shade },
      { d: circle(345, 335, 112, 26), fill: '#E9D9B2' },
      { d: circle(345, 335, 96, 20), line: '#C99A4A', width: 3 },
    ],
  },
];

export const stage = hillsDrawing(dayColours);
export const eveningStage = hillsDrawing(eveningColours);
