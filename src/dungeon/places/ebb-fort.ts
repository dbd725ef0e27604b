/*
 * Builds a sea view from back to front: sky, sun, clouds, far land, fort, water, stairs, landing,
 * then the net and the large bird in front. The water is drawn after the fort and covers the foot
 * of its walls. The stairs are computed when the module loads and start at x 484, the middle of
 * the gate, so the gate and that number belong together. The landing follows the stairs and hides
 * the lower part of the last step.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { cloud, paperShape } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/** Number of steps from the gate down to the viewer. Each step is wider and nearer than the one before. */
const STEP_COUNT = 8;
/**
 * Each step gives a list of four shapes: the stone, its bright edge and two tufts of seaweed.
 * Flattened, that makes 32 shapes in order from far to near, so that a nearer step covers the one
 * behind it.
 */
const steps: Drawing = Array.from({ length: STEP_COUNT }, (_, i): Shape[] => {
  // Runs from 1/8 to exactly 1. Counting from `i + 1` makes the last step take the full end values
  // below, and the first one is already a little away from the gate.
  const at = (i + 1) / STEP_COUNT;
  // Middle, half of the width, and height of the front edge in the picture. Exponents above 1 make
  // the changes small near the gate and large near the viewer, as in perspective. The first step
  // lies at about x 474, y 213 with a half width of 35, the fourth at x 421, y 257 with 95, and
  // the last at x 329, y 330 with 222, so it reaches from 107 to 551.
  const [x, half, y] = [484 - 155 * at ** 1.3, 26 + 196 * at ** 1.5, 204 + 126 * at ** 1.25];
  // `tall` is the height of the front face. `deep` is how far the tread reaches up from the front
  // edge and also how far its back corners move inwards, so it must stay smaller than `half`, or
  // the corners would cross. It grows from about 7 to 20, while `half` starts at 35. Both also set
  // the size of the seaweed: on the last step the left tuft is 20 * 2.6 = 52 wide, the right one
  // 68.
  const [tall, deep] = [4 + 14 * at, 5 + 15 * at];
  return [
    {
      d: `M${x - half} ${y}L${x - half + deep} ${y - deep}H${x + half - deep}L${x + half} ${y}V${y + tall}H${x - half}Z`,
      fill: verticalGradient(y - deep, y + tall, '#DAD5D8', '#8E8BA2'),
      line: '#1C2444',
      width: 2 + 3 * at,
    },
    { d: `M${x - half + 3} ${y + 1}H${x + half - 3}`, line: '#F4F0EC', width: 1 + 2 * at },
    // Seaweed on both ends of the step.
    { d: `M${x - half} ${y + tall}q${deep} ${-tall * 1.5} ${deep * 2.6} 0Z`, fill: '#5F9A7C' },
    { d: `M${x + half} ${y + tall}q${-deep * 1.4} ${-tall * 1.3} ${-deep * 3.4} 0Z`, fill: '#5F9A7C' },
  ];
}).flat();

/**
 * Returns only a path, so that several birds can be joined with `+` and share one line style. The
 * wings meet at (x, y) and are `size` wide on either side. For (301, 112) with a size of 22 the
 * bird spans 279 to 323. The control points lie 11 higher, but a quadratic curve reaches half of
 * that, so the wings rise 5.5.
 */
const gull = (x: number, y: number, size: number): string =>
  `M${x - size} ${y}q${size / 2} ${-size / 2} ${size} 0q${size / 2} ${-size / 2} ${size} 0`;

/** Painting of a fort in the sea, with stairs that are dry at low tide. */
export const ebbFort: DungeonPainting = {
  heart: { x: 484, y: 120, side: 230 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-300, 230, '#1F3F70', '#2F6F92', '#7FB6C4', '#F4DDB4'),
    },
    { d: circle(470, 96, 150), fill: '#FFF3D0', alpha: 0.12 },
    { d: circle(470, 96, 96), fill: '#FFF3D0', alpha: 0.25 },
    { d: circle(470, 96, 54), fill: '#FFF8E2' },
    cloud(130, -40, 1.1, '#FFFFFF'),
    cloud(560, -130, 1.4, '#FFFFFF'),
    cloud(250, -230, 0.9, '#FFFFFF'),
    ...paperShape('M0 150Q120 120 250 148T520 140T658 152V430H0Z', 120, ['#5C93A6', '#3F7488'], '#A5D2D4'),
    {
      d: 'M372 206V96H392V84H412V96H440V58H456V44H476V58H492V44H512V58H528V96H556V84H576V96H596V206Z',
      fill: verticalGradient(44, 206, '#8A8FA8', '#4D5678'),
      line: '#1C2444',
      width: 6,
    },
    {
      d: 'M386 116h20M396 160h22M420 186h18M548 112h20M558 158h24M530 184h20M452 78h16M502 84h16',
      line: '#5A6286',
      width: 3,
    },
    { d: 'M462 206V150Q484 122 506 150V206Z', fill: '#1C2444' },
    { d: 'M404 128v22M428 128v22M540 128v22M564 128v22M474 78v18M494 78v18', line: '#FFE08A', width: 9 },
    { d: 'M0 186Q150 172 330 188T658 180V430H0Z', fill: verticalGradient(176, 400, '#7FD0CC', '#2C7C8E', '#1D5A74') },
    { d: 'M30 206h90M170 216h70M290 204h60M580 208h60M90 224h110', line: '#E4FBF2', width: 4, alpha: 0.7 },
    {
      d: 'M20 262h80M130 288h66M24 320h50M590 250h50M600 296h44M70 356h36M560 270h30',
      line: '#D8F6EE',
      width: 4,
      alpha: 0.5,
    },
    { d: 'M372 212Q484 196 596 212Q540 224 484 220T372 212', fill: '#E4FBF2', alpha: 0.55 },
    ...steps,
    {
      d: 'M58 346Q180 322 329 328T604 350V430H58Z',
      fill: verticalGradient(328, 430, '#B9B4BE', '#6F6E8C'),
      line: '#1C2444',
      width: 6,
    },
    { d: 'M78 352Q190 332 329 338T584 356', line: '#F0ECE8', width: 5 },
    { d: 'M120 380H250M290 372H420M450 388H560M180 406H330M370 408H500', line: '#8B88A0', width: 4, alpha: 0.7 },
    { d: 'M58 390Q90 364 122 392T176 404V430H58ZM604 386Q570 362 540 392T488 408V430H604Z', fill: '#4F8A74' },
    // Fishing net hung up to dry, with its catch.
    { d: 'M22 430V252M126 430V276', line: '#1C2444', width: 17 },
    { d: 'M22 430V252M126 430V276', line: '#9A7254', width: 9 },
    {
      d: 'M22 268Q72 306 126 290M22 268Q14 340 40 382M126 290Q132 350 112 386M40 382Q76 404 112 386M30 300L104 392M50 288L124 352M84 294L126 322M22 326L66 396M126 300L46 388M98 296L28 352M64 294L24 310M124 344L84 396',
      line: '#F0DDB0',
      width: 4,
    },
    { d: circle(44, 384, 9) + circle(110, 388, 9), fill: '#E5604C', line: '#1C2444', width: 4 },
    { d: circle(76, 397, 9), fill: '#FFF8E8', line: '#1C2444', width: 4 },
    { d: 'M612 430V304', line: '#1C2444', width: 25 },
    { d: 'M612 430V304', line: '#9A7254', width: 16 },
    { d: 'M603 352h18M603 362h18', line: '#F0DDB0', width: 6 },
    {
      d: 'M586 288Q600 268 616 270Q618 252 630 256Q642 262 634 276Q630 296 606 296Z',
      fill: '#FFFFFF',
      line: '#1C2444',
      width: 5,
    },
    { d: 'M588 288Q600 274 614 282Q604 292 588 288', fill: '#8CA0BC' },
    { d: 'M638 264l13 5l-13 4Z', fill: '#F2B04A' },
    { d: gull(301, 112, 22) + gull(339, 86, 18), line: '#FFFFFF', width: 4 },
    {
      d: gull(150, 60, 16) + gull(206, -60, 22) + gull(420, -110, 18) + gull(90, -160, 14),
      line: '#FFFFFF',
      width: 4,
      alpha: 0.8,
    },
  ],
};
