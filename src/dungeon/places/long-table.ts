/*
 * Builds one picture as a list of shapes and small groups that are laid over each other in list
 * order, so the sky comes first and the candles on the table last. The helpers return either a
 * group with its own origin or plain shapes in painting coordinates, and the exported object joins
 * them once, when the module loads. The renderer then scales that finished list for each window.
 * The half-transparent dusk has to stay after the cake and before the lights, or it would dim the
 * lights too. The heart square spans x 214 to 444 and y 91 to 321, which holds the body of the
 * cake.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { lamp, specks } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Axis of the cake, the table and the benches: half of PAINTING_WIDTH (658 / 2). It is written out
 * by hand, so it doesn't follow a change of that width.
 */
const MIDDLE_X = 329;
const INK_COLOR = '#2A1B4E';
const CREAM_COLOR = '#FFF1DC';

/** Draws a tier of the cake from its left edge to the bite, with icing that runs down. */
const cakeTier = (left: number, top: number, foot: number, colours: readonly [string, string]): Drawing => {
  // The tiers end 8 units to the right of the axis, so that they cover the straight left edge of
  // the bitten part, whose outline runs along the axis.
  const right = MIDDLE_X + 8;
  // Five drops share the width of the tier. A tier from 251 to 337 gets drops of 17.2 units each,
  // so wider tiers get wider drops, not more of them.
  const step = (right - left) / 5;
  // The drops are relative curves that run from right to left, because the icing's outline arrives
  // from its right edge. Together they move back by exactly the tier's width and end at the left
  // edge. A quadratic curve reaches only half the depth of its control point, so depths of 20 and
  // 34 give drops of 10 and 17 units in turn.
  const drops = Array.from({ length: 5 }, (_, i) => `q${-step / 2} ${i % 2 ? 34 : 20} ${-step} 0`).join('');
  return [
    {
      d: `M${left} ${top}V${foot}H${right}V${top}Z`,
      fill: verticalGradient(top, foot, ...colours),
      line: INK_COLOR,
      width: 7,
    },
    {
      d: `M${left - 5} ${top - 8}H${right}V${top + 10}${drops}Q${left - 12} ${top + 2} ${left - 5} ${top - 8}Z`,
      fill: CREAM_COLOR,
      line: INK_COLOR,
      width: 6,
    },
  ];
};

/**
 * The position is the foot of the candle: the wax reaches from 36 above it to 2 below, and the
 * flame ends 74 above. The scale applies on top of that of an enclosing group, so the candles on
 * the cake shrink along with it.
 */
const candle = (x: number, y: number, wax: string, scale = 1): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, -52, 34), fill: '#FFD27A', alpha: 0.2 },
    { d: rect(-7, -36, 14, 38), fill: wax, line: INK_COLOR, width: 5 },
    { d: 'M0 -74Q14 -52 0 -40Q-14 -52 0 -74Z', fill: '#FFC24A', line: INK_COLOR, width: 4 },
    { d: circle(0, -49, 3, 6), fill: '#FFF8DC' },
  ],
});

/** Slice of cake on a plate. */
const slice = (x: number, y: number, scale: number, colour: string): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 0, 30, 8), fill: '#FFFDF6', line: INK_COLOR, width: 4 },
    { d: 'M-20 -3L18 -9V-27L-20 -20Z', fill: colour, line: INK_COLOR, width: 4 },
    { d: 'M-20 -20L4 -36L18 -27Z', fill: CREAM_COLOR, line: INK_COLOR, width: 4 },
  ],
});

/**
 * The side mirrors the bench around the axis by flipping the sign of each horizontal offset. An
 * offset of 150 gives x 479 for side 1 and x 179 for side -1. The second shape is a line along the
 * seat that follows the same perspective.
 */
const bench = (side: 1 | -1): Shape[] => [
  {
    d: `M${MIDDLE_X + side * 150} 330L${MIDDLE_X + side * 176} 326L${MIDDLE_X + side * 322} 424L${MIDDLE_X + side * 262} 432Z`,
    fill: verticalGradient(326, 430, '#A8705C', '#6E4450'),
    line: INK_COLOR,
    width: 6,
  },
  { d: `M${MIDDLE_X + side * 168} 336L${MIDDLE_X + side * 288} 428`, line: '#5A3A58', width: 4 },
];

/**
 * Cut face of the cake, from the axis to the ragged edge on the right. The control point of each
 * curve lies further left than both of its ends, so the curves hollow the cake out like tooth
 * marks. It comes first among the parts of the cake, since the tiers have to cover its left edge.
 */
const BITE_PATH = `M${MIDDLE_X} 22L${MIDDLE_X + 26} 30Q${MIDDLE_X + 16} 52 ${MIDDLE_X + 44} 66Q${MIDDLE_X + 28} 92 ${MIDDLE_X + 70} 108Q${MIDDLE_X + 50} 136 ${MIDDLE_X + 92} 158Q${MIDDLE_X + 66} 184 ${MIDDLE_X + 116} 206Q${MIDDLE_X + 84} 236 ${MIDDLE_X + 124} 262L${MIDDLE_X + 118} 296H${MIDDLE_X}Z`;

/** Scale and lower edge of the cake, which stands at the far end of the table. */
const CAKE_SCALE = 0.64;
const CAKE_BOTTOM = 298;
/**
 * The parts are drawn at full size in painting coordinates, and the offsets keep the point (329,
 * 298) in place while everything shrinks towards it. For x this is 329 * 0.36 = 118.44, and 118.44
 * + 329 * 0.64 is 329 again. The cake therefore stays centred and keeps standing on the far edge
 * of the table at y 298, while its top moves from 22 down to about 121.
 */
const cake: Drawing[number] = {
  x: MIDDLE_X * (1 - CAKE_SCALE),
  y: CAKE_BOTTOM * (1 - CAKE_SCALE),
  scale: CAKE_SCALE,
  parts: [
    { d: BITE_PATH, fill: verticalGradient(22, 296, '#F2CC92', '#D29A66'), line: INK_COLOR, width: 8 },
    {
      d: `M${MIDDLE_X + 12} 74H${MIDDLE_X + 36}M${MIDDLE_X + 12} 150H${MIDDLE_X + 80}M${MIDDLE_X + 12} 240H${MIDDLE_X + 96}`,
      line: CREAM_COLOR,
      width: 10,
    },
    ...cakeTier(MIDDLE_X - 78, 28, 104, ['#9ADAF0', '#5AA6CC']),
    ...cakeTier(MIDDLE_X - 122, 112, 196, ['#BC94EC', '#7A52BC']),
    ...cakeTier(MIDDLE_X - 168, 204, 298, ['#FAB0C6', '#D26C96']),
    candle(MIDDLE_X - 50, 22, '#F0654F'),
    candle(MIDDLE_X - 14, 22, '#F7C64B'),
    { d: circle(MIDDLE_X - 104, 98, 13), fill: '#D8404A', line: INK_COLOR, width: 5 },
    { d: circle(MIDDLE_X - 148, 190, 14), fill: '#D8404A', line: INK_COLOR, width: 5 },
  ],
};

/**
 * Painting of a table that leads to a huge cake. Somebody has already eaten half of it, and the moon is a half one too.
 */
export const longTable: DungeonPainting = {
  heart: { x: MIDDLE_X, y: 206, side: 230 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-220, 320, '#231A56', '#6A3FA0', '#E58FBA'),
    },
    ...specks(26, 80, '#FFF3D2', -SKY_HEIGHT, 170),
    { d: circle(540, 66, 92), fill: '#FFF3CF', alpha: 0.1 },
    { d: 'M540 10A56 56 0 0 0 540 122Z', fill: '#FFF3CF' },
    { d: circle(516, 48, 8) + circle(508, 82, 10), fill: '#E8CFA0' },
    { d: 'M0 236Q90 186 190 224T400 212T658 222V430H0Z', fill: verticalGradient(186, 330, '#7E56AE', '#4A3586') },
    {
      d: `${circle(40, 232, 58)}${circle(128, 246, 44)}${circle(560, 240, 54)}${circle(640, 226, 60)}`,
      fill: verticalGradient(170, 300, '#6C4AA4', '#3A2A72'),
    },
    { d: circle(MIDDLE_X, 200, 180), fill: '#FFD98A', alpha: 0.12 },
    cake,
    // Dusk over everything far away, so that the figures in front stand out.
    { d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT), fill: '#7A4FA8', alpha: 0.45 },
    // Strings of lights between the trees.
    { d: 'M-10 92Q90 176 214 132M450 134Q570 182 668 104', line: '#FFE9B0', width: 3, alpha: 0.8 },
    ...[lamp(52, 132, 6, '#FFC86A'), lamp(118, 150, 6, '#FF9CC0'), lamp(178, 144, 6, '#9AE0FF')].flat(),
    ...[lamp(496, 148, 6, '#9AE0FF'), lamp(560, 154, 6, '#FFC86A'), lamp(620, 134, 6, '#FF9CC0')].flat(),
    { d: 'M0 292Q160 276 329 290T658 286V430H0Z', fill: verticalGradient(280, 430, '#6E4C9E', '#33245E') },
    ...bench(-1),
    ...bench(1),
    {
      d: `M${MIDDLE_X - 108} 298H${MIDDLE_X + 108}L${MIDDLE_X + 226} 430H${MIDDLE_X - 226}Z`,
      fill: verticalGradient(298, 430, '#FFFDF6', '#DCC8E6'),
      line: INK_COLOR,
      width: 8,
    },
    {
      d: `M${MIDDLE_X - 22} 302H${MIDDLE_X + 22}L${MIDDLE_X + 48} 430H${MIDDLE_X - 48}Z`,
      fill: verticalGradient(298, 430, '#C890E0', '#8A5AB8'),
    },
    slice(MIDDLE_X - 78, 330, 0.7, '#8A5648'),
    slice(MIDDLE_X + 80, 326, 0.7, '#F29AB4'),
    slice(MIDDLE_X - 124, 398, 1.1, '#7FC8E0'),
    slice(MIDDLE_X + 126, 404, 1.1, '#8A5648'),
    candle(MIDDLE_X - 62, 366, CREAM_COLOR, 0.7),
    candle(MIDDLE_X + 66, 366, CREAM_COLOR, 0.7),
  ],
};
