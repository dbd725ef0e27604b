import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';

/**
 * Size of the drawing of the gate, and heights in it: the ground, and the bell when it is down (`low`) and up (`high`).
 * Figures stand at 712.
 */
export const GATE_LAYOUT = { width: 658, height: 760, ground: 700, low: 350, high: 196 } as const;
export const BELL_SIZE = { width: 190, height: 190 } as const;

const randomBetween = seededRandom(17);
const stars: Drawing = Array.from({ length: 120 }, () => ({
  d: circle(randomBetween(0, 658), randomBetween(-200, 380), randomBetween(0.9, 2.8)),
  fill: '#FFFFFF',
  alpha: randomBetween(0.3, 1),
}));

const ground: Shape = {
  d: 'M0 706Q170 690 329 698T658 702V760H0Z',
  fill: verticalGradient(690, 760, '#DCE8F4', '#8FA8C6'),
};

/** The gate at night, without its wings, and above it the frame for the bell. */
export const gate: Drawing = [
  { d: rect(0, -600, 658, 602), fill: '#0C1440' },
  { d: rect(0, 0, 658, 760), fill: verticalGradient(0, 700, '#0C1440', '#27418A', '#7F9CCB', '#DCE3EC') },
  ...stars,
  { d: circle(329, 190, 210), fill: '#FFF3D2', alpha: 0.08 },
  { d: circle(329, 190, 140), fill: '#FFF3D2', alpha: 0.14 },
  { d: 'M0 560Q120 470 250 540T520 520T658 550V760H0Z', fill: verticalGradient(480, 700, '#4D6C9E', '#33507E') },
  {
    d: 'M-10 720V520L60 486L130 520V720ZM528 720V520L598 486L668 520V720Z',
    fill: verticalGradient(486, 720, '#C8D4E6', '#8499BE'),
    line: '#131B40',
    width: 6,
  },
  { d: 'M30 560v60M60 540v80M90 560v60M568 560v60M598 540v80M628 560v60', line: '#5C739E', width: 5 },
  { d: 'M116 720V440H542V720Z', fill: verticalGradient(430, 720, '#F4F7FB', '#A9B9D4'), line: '#131B40', width: 7 },
  { d: 'M100 446H558V420H100Z', fill: '#DCE5F1', line: '#131B40', width: 6 },
  {
    d: 'M176 720V540Q176 414 329 410T482 540V720Z',
    fill: verticalGradient(410, 720, '#F3CB6D', '#A86F22'),
    line: '#131B40',
    width: 6,
  },
  // Light behind the wings of the gate.
  {
    d: 'M196 720V544Q196 432 329 428T462 544V720Z',
    fill: verticalGradient(428, 720, '#FFE9B0', '#F0B45C', '#8C5A3A'),
    line: '#131B40',
    width: 5,
  },
  { d: 'M176 424V120M482 424V120', line: '#131B40', width: 30 },
  { d: 'M176 424V120M482 424V120', line: '#E6ECF5', width: 18 },
  { d: 'M176 300L250 128M482 300L408 128', line: '#131B40', width: 20 },
  { d: 'M176 300L250 128M482 300L408 128', line: '#C3CFE2', width: 10 },
  {
    d: 'M104 128L329 14L554 128L540 150L329 46L118 150Z',
    fill: verticalGradient(14, 150, '#EEF3FA', '#9FB0CC'),
    line: '#131B40',
    width: 7,
  },
  { d: 'M140 138H518V116H140Z', fill: '#D5DEEC', line: '#131B40', width: 6 },
  { d: circle(250, 128, 20) + circle(408, 128, 20), fill: '#F3CB6D', line: '#131B40', width: 6 },
  { d: circle(250, 128, 5) + circle(408, 128, 5), fill: '#131B40' },
  { d: 'M250 110L92 604M408 110L566 604', line: '#161C38', width: 11 },
  { d: 'M250 110L92 604M408 110L566 604', line: '#E9C98C', width: 5 },
  ground,
];

/** Part of the ground that lies in front of the gate. */
export const SNOW_AREA = { width: 340, height: 50, bottom: 738 } as const;
export const snow: Drawing = [
  { x: (SNOW_AREA.width - GATE_LAYOUT.width) / 2, y: SNOW_AREA.height - SNOW_AREA.bottom, parts: [ground] },
];

export const ROPE_SIZE = { width: 12, height: 100 } as const;

/** Piece of the rope, to be stretched. */
export const rope: Drawing = [
  { d: 'M6 0V100', line: '#161C38', width: 11 },
  { d: 'M6 0V100', line: '#E9C98C', width: 5 },
];

/** Wing of the gate. Its hinge is in the middle of the drawing, and the wing covers the right half. */
export const WING_SIZE = { width: 274, height: 300, hinge: 196 } as const;
const planks = [12, 43, 74, 105].map((x) => `M${137 + x} 292V${x < 20 ? 60 : 10}`).join('');
export const gateWing: Drawing = [
  {
    d: 'M137 296V124Q137 12 270 8V296Z',
    fill: verticalGradient(8, 296, '#8C6A58', '#5A3F46'),
    line: '#131B40',
    width: 6,
  },
  { d: planks, line: '#3E2A38', width: 4, alpha: 0.55 },
];

/** Both wings of the gate, for pictures in which the gate never opens. */
export const doors: Drawing = [
  {
    d: 'M196 720V544Q196 432 329 428T462 544V720Z',
    fill: verticalGradient(428, 720, '#8C6A58', '#5A3F46'),
    line: '#131B40',
    width: 5,
  },
  {
    d: 'M208 700V500M239 700V462M270 700V444M388 700V444M419 700V462M450 700V500',
    line: '#3E2A38',
    width: 4,
    alpha: 0.55,
  },
  { d: 'M329 428V720', line: '#131B40', width: 7 },
];

/** Bar that lies across both wings as long as the gate is closed. */
export const BAR_SIZE = { width: 276, height: 128 } as const;
export const gateBar: Drawing = [
  { d: 'M5 4H271V30H5ZM5 96H271V122H5Z', fill: '#6474A6', line: '#131B40', width: 5 },
  {
    d: 'M23 17v1M59 17v1M95 17v1M181 17v1M217 17v1M253 17v1M23 109v1M59 109v1M217 109v1M253 109v1',
    line: '#DCE5F1',
    width: 9,
  },
  { d: circle(138, 64, 34), fill: verticalGradient(30, 98, '#FFE9B0', '#D2963A'), line: '#131B40', width: 6 },
  { d: 'M127 84L138 40L149 84Z', fill: '#FFFDF0', line: '#8A591C', width: 3 },
];

/** Bell that all players of the server cast together. */
export const bell: Drawing = [
  { d: 'M95 6V30', line: '#161C38', width: 20 },
  { d: 'M95 6V30', line: '#F3CB6D', width: 10 },
  { d: circle(95, 160, 18), fill: '#8A591C', line: '#161C38', width: 6 },
  {
    d: 'M14 152Q34 130 36 94Q36 26 95 26T154 94Q156 130 176 152Q180 164 166 164H24Q10 164 14 152Z',
    fill: verticalGradient(26, 164, '#FFF1BE', '#F3C255', '#B9742A'),
    line: '#161C38',
    width: 7,
  },
  { d: 'M48 96Q48 44 84 38Q58 60 62 140H34Q48 122 48 96Z', fill: '#FFFBE6', alpha: 0.7 },
  { d: 'M30 140H160', line: '#8A591C', width: 5 },
  { d: 'M95 58L103 84L129 92L103 100L95 126L87 100L61 92L87 84Z', fill: '#FFFDF0', line: '#8A591C', width: 4 },
];
