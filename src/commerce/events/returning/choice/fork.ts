/*
 * Turns two choices, where the new house stands and which house carries the lantern, into a
 * function that draws the night scene for a given width and height. Horizon, road, doors and
 * signpost are placed by shares of that size, while the houses, the lantern and the sign arms keep
 * fixed sizes and are drawn around a local origin. ForkStage reads the same FORK_POSITIONS to
 * place the figure, the sign texts and the end of the walk, so a change there moves the picture
 * and the moving parts together.
 */
import {
  circle,
  type Drawing,
  rect,
  type Shape,
  type ShapeGroup,
  verticalGradient,
} from '../../../../ui/kit/art/drawing';
import { seededRandom } from '../../../../ui/kit/random';

const ink = '#161C38';

/** Positions as shares of the picture: the figure's feet, the middle of the signs, and the left door. */
export const FORK_POSITIONS = { feet: 0.634, sign: 0.36, door: { x: 0.2, y: 0.455 } } as const;

/**
 * The point (x, y) is the middle of the lantern, relative to the house that holds it. The two
 * glows come first and overlap, which makes the light stronger near the middle. The hook runs down
 * to y - 30, 6 below the tip of the frame at y - 36, so the frame painted after it hides the join.
 */
const lantern = (x: number, y: number): Drawing => [
  { d: circle(x, y, 120), fill: '#FFD27A', alpha: 0.16 },
  { d: circle(x, y, 74), fill: '#FFE0A0', alpha: 0.26 },
  { d: `M${x} ${y - 52}V${y - 30}`, line: ink, width: 6 },
  {
    d: `M${x - 21} ${y - 17}L${x} ${y - 36}L${x + 21} ${y - 17}L${x + 16} ${y + 23}H${x - 16}Z`,
    line: ink,
    width: 8,
    fill: '#D2963A',
  },
  {
    d: `M${x - 12} ${y - 12}H${x + 12}L${x + 9} ${y + 16}H${x - 9}Z`,
    fill: verticalGradient(y - 12, y + 16, '#FFFCE4', '#FFC85E'),
  },
];

/** Open door, with light that falls onto the road. */
const doorway: Drawing = [
  { d: 'M-38 0H38L124 170H-92Z', fill: verticalGradient(0, 170, '#FFDF9A88', '#FFDF9A00') },
  {
    d: 'M-42 2V-88Q-42 -126 0 -126T42 -88V2Z',
    line: ink,
    width: 8,
    fill: verticalGradient(-126, 0, '#FFF8D4', '#FFBE5A'),
  },
  {
    d: 'M42 2V-88Q42 -114 24 -122L70 -104Q84 -96 84 -80V14Z',
    line: ink,
    width: 7,
    fill: verticalGradient(-120, 10, '#A9683A', '#6E4228'),
  },
  { d: circle(74, -44, 5), fill: '#F3CB6D' },
];

/**
 * The bars reach 19 from the middle. The outline, 7 wide on a radius of 21, covers 17.5 to 24.5,
 * so the ends of the bars vanish in it.
 */
const drawRoundWindow = (x: number, y: number): Shape[] => [
  { d: circle(x, y, 21), line: ink, width: 7, fill: '#FFD98C' },
  { d: `M${x} ${y - 19}V${y + 19}M${x - 19} ${y}H${x + 19}`, line: ink, width: 4 },
];

/** New house with bunting and a ladder. */
const newHouse: Drawing = [
  { d: rect(-118, -204, 236, 206), line: ink, width: 9, fill: verticalGradient(-204, 0, '#F0C486', '#B9794A') },
  { d: 'M-118 -140H118M-78 -204V0M78 -204V0M-118 -70L-78 -140M118 -70L78 -140', line: '#7A4A30', width: 10 },
  { d: 'M-150 -190L0 -326L150 -190Z', line: ink, width: 10, fill: verticalGradient(-326, -190, '#5FD0C0', '#1F7F7E') },
  { d: 'M-104 -212H104M-66 -246H66M-30 -280H30', line: '#FFFFFF', width: 4, alpha: 0.25 },
  ...drawRoundWindow(0, -222),
  { d: 'M0 -326V-392', line: ink, width: 10 },
  { d: 'M0 -326V-392', line: '#D99A5E', width: 5 },
  {
    d: 'M3 -390Q30 -402 54 -388T96 -386L82 -368L96 -350Q74 -360 54 -354T3 -356Z',
    line: ink,
    width: 6,
    fill: '#F3CB6D',
  },
  { d: 'M-150 -186Q-74 -140 0 -160T150 -186', line: '#FFF3D2', width: 4 },
  ...[-116, -78, -40, 0, 40, 78, 116].map((x, i): Shape => {
    // Follows the sag of the cord with a parabola that is lowest in the middle: x = 0 gives -171 +
    // 14 = -157, and x = 116 or -116 gives about -165.4. Smaller values are higher up, so the
    // outer flags hang higher.
    const y = -171 + (1 - (x / 150) ** 2) * 14;
    // Each flag is a triangle, 20 wide and 20 high, that points down. The three colours repeat by
    // index, so the seven flags end with the colour they began with.
    return { d: `M${x - 10} ${y}h20l-10 20Z`, fill: ['#E0606A', '#FFF3D2', '#3DC2A6'][i % 3]! };
  }),
  {
    d: 'M-150 6L-118 -150M-126 6L-94 -150M-146 -16H-122M-140 -46H-116M-134 -76H-110M-128 -106H-104M-122 -134H-98',
    line: '#E9B070',
    width: 6,
  },
];

/** Old house with ivy, smoke, and a cat on the roof. */
const oldHouse: Drawing = [
  { d: 'M-112 2V-198L118 -206V2Z', line: ink, width: 9, fill: verticalGradient(-204, 0, '#B7A6B8', '#75668C') },
  { d: 'M66 -240V-330H104V-212Z', line: ink, width: 8, fill: '#6B5A7C' },
  ...[0, 1, 2].map(
    (i): Shape => ({ d: circle(92 + i * 16, -356 - i * 34, 15 + i * 7), fill: '#DAD3EA', alpha: 0.34 - i * 0.08 }),
  ),
  {
    d: 'M-150 -184Q-60 -226 -14 -318Q54 -236 152 -196Z',
    line: ink,
    width: 10,
    fill: verticalGradient(-318, -184, '#A0525E', '#5E2C48'),
  },
  { d: 'M-96 -214Q0 -236 104 -218M-54 -256Q0 -270 58 -258', line: '#FFFFFF', width: 4, alpha: 0.2 },
  ...drawRoundWindow(-4, -220),
  // Cat on the roof.
  {
    d: 'M-72 -254Q-92 -292 -70 -300L-72 -316L-60 -306L-48 -318L-46 -298Q-36 -280 -40 -268Q-26 -262 -30 -246Z',
    fill: ink,
  },
  { d: 'M-36 -252Q-10 -262 -18 -286', line: ink, width: 7 },
  { d: circle(-66, -300, 2.4) + circle(-54, -300, 2.4), fill: '#FFE9A8' },
  ...[
    [-100, -20, 22],
    [-92, -52, 20],
    [-104, -84, 18],
    [-90, -112, 17],
    [-102, -142, 15],
    [-84, -164, 14],
    [100, -16, 20],
    [108, -44, 16],
  ].map(([x, y, r]): Shape => ({ d: circle(x!, y!, r!), line: '#25503F', width: 4, fill: '#4F8657' })),
];

/**
 * The origin of the group is the middle of the doorstep, and the walls and roof rise from it to
 * negative y. The parts are listed from back to front: shadow, house, door, lantern. The lantern
 * hangs on the outer side of either house, chosen by x < 300. At a width of 750 the doors are at
 * 150 and 600, which gives -74 and 128. The test tells left from right for widths from 375 to
 * below 1500.
 */
const house = (x: number, y: number, isNew: boolean, isRecommended: boolean): ShapeGroup => ({
  x,
  y,
  parts: [
    { d: circle(0, 10, 190, 30), fill: '#0F1234', alpha: 0.4 },
    ...(isNew ? newHouse : oldHouse),
    ...doorway,
    ...(isRecommended ? lantern(x < 300 ? -74 : 128, -66) : []),
  ],
});

/**
 * Draws one arm around the post at x = 0, with `way` -1 for left and 1 for right. ForkStage lays
 * its labels over the arms with the same offsets from the sign height, -22 on the left and 58 on
 * the right, so these numbers must change in both places.
 */
const drawSignpostArm = (way: number, y: number): Drawing => {
  // Multiplying by `way` mirrors the arm. For 1 it runs from -8 over 146 to the tip at 172, and
  // for -1 from 8 over -146 to -172. The 8 on the far side of the middle lets the arm cross the
  // post.
  const tip = way * 172;
  return [
    {
      d: `M${-way * 8} ${y - 34}H${tip - way * 26}L${tip} ${y}L${tip - way * 26} ${y + 34}H${-way * 8}Z`,
      line: ink,
      width: 8,
      fill: verticalGradient(y - 34, y + 34, '#E9B070', '#A9683A'),
    },
    { d: `M0 ${y - 27}H${tip - way * 30}`, line: '#FFFFFF', width: 3, alpha: 0.4 },
  ];
};

/**
 * Draws the fork. `isNewLeft`: the new house stands on the left. `recommended`: the house with the lantern, 0 on the
 * left.
 */
export const fork =
  (isNewLeft: boolean, recommended: 0 | 1) =>
  (width: number, height: number): Drawing => {
    // The fixed seed is set anew for each drawing, so the stars don't jump when the same size is
    // drawn again. A star takes four numbers in order: x, y, radius and alpha. An extra call in
    // between would move all stars after it.
    const between = seededRandom(23);
    const middle = width / 2;
    // Height of the horizon. In a picture 1000 high it is 400, and the stars end at 320, which
    // keeps them above the hills.
    const far = height * 0.4;
    // Both doors mirror each other around the middle, by the same shares that ForkStage.enterDoor
    // uses as the goal of the walk.
    const [left, right, doors] = [
      width * FORK_POSITIONS.door.x,
      width * (1 - FORK_POSITIONS.door.x),
      height * FORK_POSITIONS.door.y,
    ];
    // The order is from back to front, as later shapes cover earlier ones: the road has to come
    // after the ground, and the houses after the road. The dark layer is last. It grows from clear
    // at 60% of the height to 80% opaque at 74%, and so dims the part where the dialog puts its
    // cards.
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, far, '#10163C', '#2C3776', '#7C5F98') },
      ...Array.from(
        { length: 70 },
        (): Shape => ({
          d: circle(between(0, width), between(0, far * 0.8), between(1, 3)),
          fill: '#FFF3D2',
          alpha: between(0.3, 0.95),
        }),
      ),
      { d: circle(middle, height * 0.12, 150), fill: '#FFF3D2', alpha: 0.09 },
      {
        d: circle(middle, height * 0.12, 74),
        fill: verticalGradient(height * 0.06, height * 0.18, '#FFFCEE', '#F5DFAE'),
      },
      {
        d: circle(middle - 22, height * 0.11, 13) + circle(middle + 24, height * 0.135, 9),
        fill: '#E8CE97',
        alpha: 0.6,
      },
      {
        d: `M0 ${far - 30}Q${width * 0.2} ${far - 110} ${middle} ${far - 34}T${width} ${far - 60}V${height}H0Z`,
        fill: '#39427E',
      },
      {
        d: `M0 ${far + 26}Q${middle} ${far - 30} ${width} ${far + 26}V${height}H0Z`,
        fill: verticalGradient(far, height * 0.7, '#2B5068', '#17324A'),
      },
      // Road that forks.
      {
        d: `M${middle - 150} ${height}Q${middle - 96} ${height * 0.66} ${middle - 60} ${height * 0.6}Q${left + 110} ${height * 0.53} ${left - 34} ${doors + 8}H${left + 56}Q${middle - 40} ${height * 0.5} ${middle} ${height * 0.55}Q${middle + 40} ${height * 0.5} ${right - 56} ${doors + 8}H${right + 34}Q${right - 110} ${height * 0.53} ${middle + 60} ${height * 0.6}Q${middle + 96} ${height * 0.66} ${middle + 150} ${height}Z`,
        line: '#122A40',
        width: 10,
        fill: verticalGradient(doors, height * 0.75, '#C9A878', '#8C7468'),
      },
      house(left, doors, isNewLeft, recommended === 0),
      house(right, doors, !isNewLeft, recommended === 1),
      {
        x: middle,
        y: 0,
        parts: [
          { d: circle(0, height * 0.56, 46, 11), fill: '#0F1234', alpha: 0.4 },
          {
            d: rect(-10, height * FORK_POSITIONS.sign - 70, 20, height * 0.2 + 70),
            line: ink,
            width: 8,
            fill: verticalGradient(height * 0.3, height * 0.56, '#C98A50', '#6E4228'),
          },
          ...drawSignpostArm(-1, height * FORK_POSITIONS.sign - 22),
          ...drawSignpostArm(1, height * FORK_POSITIONS.sign + 58),
        ],
      },
      {
        d: rect(0, height * 0.6, width, height * 0.4),
        fill: verticalGradient(height * 0.6, height * 0.74, '#0F153000', '#0F1530CC'),
      },
    ];
  };
