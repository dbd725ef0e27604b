import { type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';

export const BOX_SIZE = { width: 170, height: 180 } as const;

/** Colours of paper and ribbon for each grade. */
const gradeColors = [
  ['#D7DCE6', '#8A94A8', '#5C6573'],
  ['#BDE59A', '#4F9A45', '#2A5E36'],
  ['#A9D6F7', '#3C7FC6', '#F7C64B'],
  ['#DDBBF6', '#8446BE', '#F7C64B'],
  ['#FFE39A', '#DD8A24', '#C23F37'],
] as const;
const ink = '#161C38';

/** Draws a closed box. Grades are from 1 to 5. */
export const box = (grade: number): Drawing => {
  const [light, dark, ribbon] = gradeColors[grade - 1] ?? gradeColors[0];
  return [
    { d: rect(12, 78, 146, 98), fill: verticalGradient(78, 176, light, dark), line: ink, width: 7 },
    { d: rect(70, 78, 30, 98), fill: ribbon },
    { d: rect(12, 82, 146, 12), fill: ink, alpha: 0.22 },
    { d: rect(4, 50, 162, 34), fill: verticalGradient(50, 84, light, dark), line: ink, width: 7 },
    { d: rect(70, 50, 30, 34), fill: ribbon },
    {
      d: 'M85 50C60 6 14 18 30 42C40 54 68 54 85 50ZM85 50C110 6 156 18 140 42C130 54 102 54 85 50Z',
      fill: ribbon,
      line: ink,
      width: 6,
    },
    { d: 'M72 40h26v18h-26Z', fill: ribbon, line: ink, width: 5 },
    { d: 'M30 104v52', line: '#FFFFFF', width: 6, alpha: 0.4 },
  ];
};

/** Draws a closed box that is as wide as the drawing. */
export const boxIn =
  (grade: number) =>
  (width: number): Drawing => [{ x: 0, y: 0, scale: width / BOX_SIZE.width, parts: box(grade) }];
