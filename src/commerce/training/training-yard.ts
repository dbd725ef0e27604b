import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';

const ink = '#161C38';

/** Straw dummy on a pole, with a painted face. */
const drawDummy = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 2, 40, 9), fill: '#3B2E4A', alpha: 0.3 },
    { d: 'M-5 0V-120H5V0Z', line: ink, width: 6, fill: '#8A5330' },
    { d: 'M-58 -84Q0 -96 58 -84V-70Q0 -80 -58 -70Z', line: ink, width: 6, fill: '#A9683A' },
    {
      d: 'M-28 -34Q-34 -84 0 -88T28 -34Q0 -24 -28 -34Z',
      line: ink,
      width: 6,
      fill: verticalGradient(-88, -30, '#FFE29A', '#D39A3E'),
    },
    { d: 'M-27 -58Q0 -48 28 -58', line: '#A9683A', width: 7 },
    { d: circle(0, -110, 21), line: ink, width: 6, fill: verticalGradient(-130, -90, '#FFEAB0', '#E0AE56') },
    { d: 'M-10 -116l6 6m0 -6l-6 6M5 -116l6 6m0 -6l-6 6M-7 -99Q0 -104 8 -99', line: ink, width: 3 },
  ],
});

/** Draws a training yard behind the barracks, early in the morning. */
export const drawTrainingYard = (width: number, height: number): Drawing => {
  const fence = height - 104;
  const ground = height - 66;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, fence, '#5E93C8', '#B9DCE0', '#FFEFC4') },
    { d: circle(width * 0.3, fence - 20, 70), fill: '#FFF6D8', alpha: 0.7 },
    {
      d: `M0 ${fence - 24}L80 ${fence - 82}L150 ${fence - 34}L250 ${fence - 104}L350 ${fence - 30}L460 ${fence - 74}L560 ${fence - 22}L${width} ${fence - 70}V${height}H0Z`,
      fill: '#8FB0C4',
    },
    { d: rect(0, fence, width, 48), fill: verticalGradient(fence, fence + 48, '#B98A5E', '#8A5C3C') },
    ...Array.from({ length: 24 }, (_, i): Shape => {
      const x = i * 30 - 4;
      return {
        d: `M${x} ${fence + 44}V${fence - 8}l11 -12l11 12V${fence + 44}Z`,
        line: '#5E3A28',
        width: 3,
        fill: i % 2 ? '#C99A68' : '#BB8A58',
      };
    }),
    { d: rect(0, ground - 26, width, height), fill: verticalGradient(ground - 26, height, '#E8CB92', '#C49A62') },
    {
      d: `M40 ${ground + 30}q60 -10 130 0M300 ${ground + 36}q80 -12 160 -2M520 ${ground + 22}q50 -8 110 0`,
      line: '#A97C4A',
      width: 4,
      alpha: 0.5,
    },
    drawDummy(width * 0.43, ground + 6, 0.94),
    drawDummy(width * 0.56, ground + 2, 0.86),
  ];
};
