/*
 * Paints an icy landscape with a flight of stairs that leads up to an arched mirror. Mountains,
 * splinters and ground come first, then the stairs, then the mirror, whose frame overlaps the top
 * step. Inside the arch a small summer scene is built from shapes that keep within its outline,
 * and the golden rim is drawn after them to cover their edges. Snow comes last, so that it falls
 * in front of everything.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

const MIDDLE_X = 329;
/**
 * The frame of the mirror ends at y 222, a little below this, so no gap opens between the mirror
 * and the top step.
 */
const STAIRS_TOP = 212;
const STEP_COUNT = 8;

/** Draws the stairs. Each step is wider and higher than the one above. */
const stairs = (): Drawing =>
  Array.from({ length: STEP_COUNT }, (_, i): Drawing => {
    // The square term makes the steps grow towards the viewer: the first is 17.6 high, the eighth
    // 40. The last one ends at 442.4, below the painting's edge at 430, so the stairs never end in
    // sight.
    const y = STAIRS_TOP + i * 16 + i * i * 1.6;
    // Top of the following step. It has to use the same formula as the line above, or gaps would
    // open between the steps.
    const next = STAIRS_TOP + (i + 1) * 16 + (i + 1) ** 2 * 1.6;
    // Half the width, from 84 at the top, just wider than the mirror's frame, to 231 at the
    // bottom.
    const half = 84 + i * 21;
    // The riser starts under its own tread and reaches 2 units below the top of the next step.
    // That step is drawn later and covers the overlap.
    const riser = `M${MIDDLE_X - half} ${y + 7}H${MIDDLE_X + half}V${next + 2}H${MIDDLE_X - half}Z`;
    return [
      { d: riser, fill: verticalGradient(y, next, '#6FAEE3', '#3D74BE'), line: '#24468C', width: 4 },
      {
        d: `M${MIDDLE_X - half + 6} ${y}H${MIDDLE_X + half - 6}L${MIDDLE_X + half} ${y + 9}H${MIDDLE_X - half}Z`,
        fill: '#F2FBFF',
      },
    ];
  }).flat();

/** Splinter of ice as high as a house. */
const splinter = (x: number, y: number, w: number, h: number, lean: number): Drawing => {
  // The lean moves only the tip. The first splinter has its base from x 8 to 84 and its tip at
  // (62, 124). Outline and shaded side share this point, so they always meet there.
  const top = `${x + lean} ${y - h}`;
  return [
    {
      d: `M${x - w} ${y}L${top}L${x + w} ${y}Z`,
      fill: verticalGradient(y - h, y, '#F4FDFF', '#7DB4E6'),
      line: '#3A66AE',
      width: 5,
    },
    { d: `M${x + w * 0.1} ${y}L${top}L${x + w} ${y}Z`, fill: '#3F7CC4', alpha: 0.5 },
    { d: `M${x - w * 0.5} ${y - h * 0.14}L${x + lean * 0.5} ${y - h * 0.56}`, line: '#FFFFFF', width: 6, alpha: 0.9 },
  ];
};

const snow = (): Shape[] => {
  // One seeded generator supplies four numbers per flake: x, y, radius and opacity. Another order
  // or an additional draw would change the whole snowfall.
  const between = seededRandom(28);
  // The flakes are spread over the extra sky as well, so that higher windows have snow too. A
  // window without extra sky shows fewer than half of the 80, if they are spread evenly.
  return Array.from({ length: 80 }, () => ({
    d: circle(between(0, PAINTING_WIDTH), between(-SKY_HEIGHT, 420), between(1.4, 4.2)),
    fill: '#FFFFFF',
    alpha: between(0.4, 0.95),
  }));
};

/**
 * Outline of the mirror's glass, from x 270 to 388. It is used twice, as the fill behind the
 * summer scene and as the rim over it.
 */
const ARCH_PATH = 'M270 214V104Q270 42 329 42T388 104V214Z';

/** Painting of stairs of ice, with a mirror at the top in which it is summer. */
export const stair: DungeonPainting = {
  heart: { x: MIDDLE_X, y: 176, side: 300 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-200, 330, '#234A94', '#6FAEE6', '#E4F6FF'),
    },
    { d: 'M-20 40Q150 -40 320 10T690 -30V30Q500 70 330 60T-20 110Z', fill: '#B5FFEA', alpha: 0.22 },
    {
      d: 'M0 250L74 128L120 186L196 84L268 214L400 214L478 92L540 180L600 120L658 214V430H0Z',
      fill: verticalGradient(84, 300, '#B5DAF6', '#6D9FD6'),
    },
    {
      d: 'M196 84L268 214L206 172L180 190L166 126ZM478 92L540 180L500 166L480 190L458 122ZM74 128L120 186L82 168L58 154Z',
      fill: '#FFFFFF',
      alpha: 0.8,
    },
    ...splinter(46, 320, 38, 196, 16),
    ...splinter(134, 316, 30, 138, -14),
    ...splinter(520, 316, 30, 150, 12),
    ...splinter(612, 322, 40, 206, -18),
    { d: 'M0 300Q150 276 329 292T658 288V430H0Z', fill: verticalGradient(280, 430, '#E6F6FF', '#84B3E2') },
    ...stairs(),
    { d: circle(MIDDLE_X, 122, 132), fill: '#FFF6C9', alpha: 0.16 },
    { d: circle(MIDDLE_X, 122, 100), fill: '#FFF6C9', alpha: 0.22 },
    {
      d: 'M248 222V102Q248 18 329 18T410 102V222Z',
      fill: verticalGradient(18, 222, '#FFFFFF', '#9CC7EE'),
      line: '#24468C',
      width: 8,
    },
    { d: ARCH_PATH, fill: verticalGradient(42, 170, '#63B7F2', '#CDEFFF') },
    { d: circle(356, 88, 17), fill: '#FFF3A6' },
    { d: 'M270 214V160Q300 134 336 152T388 146V214Z', fill: verticalGradient(140, 214, '#A9DD63', '#4E9E46') },
    { d: 'M270 214V190Q310 168 388 186V214Z', fill: '#2F7F3C' },
    { d: circle(304, 142, 18) + circle(316, 128, 14) + circle(292, 128, 12), fill: '#3F8F3C' },
    { d: 'M304 150V180', line: '#6B4730', width: 7 },
    { d: circle(346, 180, 4) + circle(362, 192, 4) + circle(328, 196, 4) + circle(372, 176, 3), fill: '#FF8FA0' },
    { d: 'M280 112L318 58M284 146L352 50', line: '#FFFFFF', width: 7, alpha: 0.55 },
    { d: ARCH_PATH, line: '#F3CB6D', width: 7 },
    { d: 'M329 6L343 24L329 42L315 24Z', fill: '#7FE0F5', line: '#24468C', width: 5 },
    { d: 'M0 408Q110 376 220 402T460 404T658 390V430H0Z', fill: '#F7FDFF', alpha: 0.85 },
    ...snow(),
  ],
};
