/*
 * Computes a night scene as a flat list of shapes for a given width and height. The constant
 * drawings use their own coordinates, with y 0 at the street for the door and the cat and negative
 * y upwards. The function first derives the street line, the middle of the door and a common
 * scale, then places these drawings through one helper and adds sky, lane and house in picture
 * coordinates. Later shapes cover earlier ones, so the order of the list is the depth of the
 * scene.
 */
import { circle, type Drawing, rect, type Shape, type ShapeGroup, verticalGradient } from '../../../ui/kit/art/drawing';
import { seededRandom } from '../../../ui/kit/random';

/**
 * Outline colour shared by the furniture, the door, the lantern and the house, and also the fill
 * of the cat.
 */
const ink = '#161C38';
/** Height of the street, and horizontal position of the door, as shares of the picture. */
export const STREET_SHARE = 0.86;
/**
 * Right of the middle, which leaves the left side for the moon, the stars and the lane. A width of
 * 720 puts the door at 453.6.
 */
const DOOR_SHARE = 0.63;
/** Height of the drawing at full scale. */
const FULL_HEIGHT = 560;

/** Laid table with a free chair. */
const table: Drawing = [
  { d: 'M58 -4V-96H68V-52H104V-96H114V-4H104V-34H68V-4Z', line: ink, width: 6, fill: '#A9683A' },
  {
    d: 'M-92 -78H44L52 -44Q-22 -32 -100 -44Z',
    line: ink,
    width: 6,
    fill: verticalGradient(-78, -36, '#FFF9EC', '#E9D5B4'),
  },
  { d: 'M-84 -40V-2M36 -40V-2', line: ink, width: 12 },
  { d: 'M-84 -40V-2M36 -40V-2', line: '#8A5330', width: 6 },
  { d: circle(-52, -86, 22, 12), line: ink, width: 5, fill: '#E0A050' },
  { d: 'M-62 -91l6 8M-51 -93l6 8M-40 -92l5 8', line: '#FFF0C8', width: 3 },
  { d: rect(-9, -118, 10, 40), line: ink, width: 4, fill: '#FFF6E8' },
  { d: 'M-4 -140Q5 -126 -4 -119Q-13 -126 -4 -140Z', fill: '#FFB43A' },
  { d: circle(26, -82, 20, 6), line: ink, width: 4, fill: '#FFFFFF' },
];

/**
 * Each leaf is a triple of horizontal offset, height and radius, and x moves the whole plant. With
 * x 214, the leaf [10, -58, 22] becomes a circle at 224, 58 above the street, with radius 22.
 */
const ivy = (x: number, ...leaves: readonly (readonly [number, number, number])[]): Shape[] =>
  leaves.map(([dx, y, r]): Shape => ({ d: circle(x + dx, y, r), line: '#25503F', width: 5, fill: '#4F8657' }));

const cat: Drawing = [
  {
    d: 'M-24 0Q-30 -34 -14 -42L-18 -62L-6 -52H8L18 -62L16 -42Q30 -30 24 0Z',
    fill: ink,
  },
  { d: 'M22 -6Q48 -8 42 -34', line: ink, width: 8 },
  { d: circle(-6, -44, 2.6) + circle(8, -44, 2.6), fill: '#FFE9A8' },
];

/** Open door with a lit room behind it. The middle of the lower edge stands on the street. */
const door: Drawing = [
  { d: 'M-130 0V-236Q-130 -352 0 -352T130 -236V0Z', line: ink, width: 12, fill: '#6B5A7C' },
  { d: 'M-106 0V-232Q-106 -326 0 -326T106 -232V0Z', fill: verticalGradient(-326, 0, '#FFF2C4', '#F7B45A') },
  // Window and shelf in the room.
  { d: `${rect(-66, -258, 50, 54)}M-41 -258v54M-66 -231h50`, line: '#C98A45', width: 6 },
  { d: 'M16 -222H92M26 -222v-20h14v20M54 -222v-14h20v14', line: '#C98A45', width: 6 },
  { d: rect(-106, -38, 212, 38), fill: '#C98A50' },
  { x: -5, y: -14, scale: 0.92, parts: table },
  // Door leaf, which stands ajar.
  {
    d: 'M106 0V-232Q106 -282 80 -304L146 -284Q178 -272 178 -230V28Z',
    line: ink,
    width: 9,
    fill: verticalGradient(-300, 20, '#3F8E8A', '#1F5A66'),
  },
  { d: 'M120 -220L162 -208V-126L120 -132ZM120 -108L162 -100V-10L120 -20Z', line: ink, width: 4, alpha: 0.5 },
  { d: circle(162, -114, 7), line: ink, width: 4, fill: '#F3CB6D' },
  { d: 'M-120 0H120L150 16H-150Z', line: ink, width: 6, fill: '#8B86A8' },
];

/**
 * The origin is the centre of the light, not the foot, so the lantern is placed by its glow. The
 * two pale circles overlap, which makes the light stronger near the middle than at the rim.
 */
const lantern: Drawing = [
  { d: circle(0, 0, 104), fill: '#FFD27A', alpha: 0.14 },
  { d: circle(0, 0, 62), fill: '#FFE0A0', alpha: 0.24 },
  { d: 'M0 -46V-26M0 -46H-34', line: ink, width: 6 },
  { d: 'M-18 -14L0 -30L18 -14L14 20H-14Z', line: ink, width: 7, fill: '#D2963A' },
  { d: 'M-10 -9H10L8 14H-8Z', fill: verticalGradient(-9, 14, '#FFFCE4', '#FFC85E') },
];

/** Draws the open door of a house at the end of a lane, at night. */
export const porch = (width: number, height: number): Drawing => {
  // The constant seed keeps the stars in place when the picture is drawn again at the same size.
  // Each star takes four numbers in turn (x, y, radius, alpha), so an extra call in between would
  // move the stars after it.
  const between = seededRandom(41);
  const street = height * STREET_SHARE;
  const middle = width * DOOR_SHARE;
  // Shrinks the door on low pictures but never enlarges it. A height of 400 gives a street at 344
  // and a scale of about 0.71; from a height of about 562 on, the scale stays 1.
  const scale = Math.min(1, (street / FULL_HEIGHT) * 1.16);
  // Left edge of the house. The second roof of the lane runs from x 96 to this edge, so the
  // picture must be wide enough to keep it above 96: at scale 1, a width of about 464 or more.
  const wall = middle - 196 * scale;
  // Scales the offset together with the parts, so that things keep their places relative to the
  // door. At scale 0.5, the offset (-172, -250) lands 86 left of the door's middle and 125 above
  // the street.
  const at = (x: number, y: number, parts: Drawing): ShapeGroup => ({
    x: middle + x * scale,
    y: street + y * scale,
    scale,
    parts,
  });
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, street, '#10163C', '#2C3776', '#7C5F98') },
    ...Array.from(
      { length: 34 },
      (): Shape => ({
        d: circle(between(0, wall), between(0, street * 0.7), between(1, 2.6)),
        fill: '#FFF3D2',
        alpha: between(0.3, 0.95),
      }),
    ),
    { d: circle(width * 0.13, height * 0.2, 70), fill: '#FFF3D2', alpha: 0.1 },
    { d: circle(width * 0.13, height * 0.2, 36), fill: '#FFF6DC' },
    // Roofs along the lane.
    { d: `M0 ${street}V${street - 120}L54 ${street - 176}L112 ${street - 118}V${street}Z`, fill: '#2B2F66' },
    {
      d: `M96 ${street}V${street - 92}L${(96 + wall) / 2} ${street - 150}L${wall} ${street - 92}V${street}Z`,
      fill: '#353A76',
    },
    { d: rect(32, street - 104, 16, 20) + rect(148, street - 72, 14, 18), fill: '#FFCE7A' },
    // House that fills the rest of the picture.
    {
      d: rect(wall, 0, width - wall, street),
      line: ink,
      width: 10,
      fill: verticalGradient(0, street, '#8E7BA4', '#5C4E7E'),
    },
    ...Array.from({ length: Math.ceil(street / 44) }, (_, row): Shape => {
      // Every second row starts 30 further left, so that the joints of the masonry do not line up.
      const from = wall + (row % 2 ? 22 : 52);
      // The seven stones of a row are joined into one path and so make a single shape. They start
      // 96 apart and are 50 wide, which makes a row 626 long.
      const stones = Array.from({ length: 7 }, (_, i) => rect(from + i * 96, row * 44 + 12, 50, 22)).join('');
      return { d: stones, fill: '#FFFFFF', alpha: 0.05 };
    }),
    {
      d: `M${wall - 34} 0H${width}V${street * 0.07}Q${(wall + width) / 2} ${street * 0.13} ${wall - 34} ${street * 0.08}Z`,
      line: ink,
      width: 8,
      fill: verticalGradient(0, street * 0.12, '#A0525E', '#5E2C48'),
    },
    { d: rect(0, street, width, height - street), fill: verticalGradient(street, height, '#4C4A78', '#2A2854') },
    ...Array.from(
      { length: 24 },
      (_, i): Shape => ({
        d: circle((i % 12) * 60 + (i > 11 ? 30 : 0), street + 20 + (i > 11 ? 26 : 0), 25, 9),
        fill: '#8C86B8',
        alpha: 0.3,
      }),
    ),
    at(0, 0, [{ d: 'M-106 0H106L60 150H-350Z', fill: verticalGradient(0, 130, '#FFDF9AAA', '#FFDF9A00') }]),
    at(0, 0, door),
    at(-172, -250, lantern),
    at(0, 0, ivy(214, [0, -20, 24], [10, -58, 22], [-4, -94, 20], [8, -128, 18], [0, -160, 15])),
    at(-168, 8, cat),
  ];
};
