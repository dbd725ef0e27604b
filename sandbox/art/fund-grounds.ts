import { createCanvas } from '@napi-rs/canvas';

/** Size in pixels: twice that at which the pictures are shown, in a frame with round corners. */
const WIDTH = 1324;
const HEIGHT = 448;
const CORNER_RADIUS = 36;

/** Colours of each fund's picture: the sky from above, the far hill, and the near one. */
const evenings = [
  [['#2F6E9E', '#8CC6C8', '#FBE8B4'], '#7FB08A', '#4F8657'],
  [['#2E2A66', '#7C5C9E', '#F0A98A'], '#5B4A7C', '#3B3560'],
  [['#1B1A3E', '#3C3468', '#8C5C86'], '#2F2850', '#241E42'],
  [['#3C6FB0', '#A9CBE0', '#FCE4B0'], '#B98A6A', '#8E5A3C'],
  [['#8C3F5E', '#E08A6E', '#FFE0A0'], '#A85A52', '#6E3644'],
] as const;
const RAY_COUNT = 16;

/** Draws the background of a fund: two hills before a low sun. */
export function drawFundGround(name: string): Buffer {
  const [sky, hill, ground] = evenings[Number.parseInt(name, 10) % evenings.length] ?? evenings[0];
  const picture = createCanvas(WIDTH, HEIGHT);
  const g = picture.getContext('2d');
  g.beginPath();
  g.roundRect(0, 0, WIDTH, HEIGHT, CORNER_RADIUS);
  g.clip();
  const air = g.createLinearGradient(0, 0, 0, HEIGHT);
  for (const [i, colour] of sky.entries()) air.addColorStop(i / (sky.length - 1), colour);
  g.fillStyle = air;
  g.fillRect(0, 0, WIDTH, HEIGHT);

  const [x, y] = [WIDTH * 0.78, HEIGHT * 0.62];
  g.fillStyle = 'rgba(255, 255, 255, 0.16)';
  for (let i = 0; i < RAY_COUNT; i++) {
    g.beginPath();
    g.moveTo(x, y);
    g.arc(x, y, WIDTH, ((i - 0.21) / RAY_COUNT) * 2 * Math.PI, ((i + 0.21) / RAY_COUNT) * 2 * Math.PI);
    g.fill();
  }
  g.fillStyle = 'rgba(255, 246, 214, 0.42)';
  g.beginPath();
  g.arc(x, HEIGHT / 2, 208, 0, 2 * Math.PI);
  g.fill();

  const land = (colour: string, [left, bend, middle, right]: readonly [number, number, number, number], at: number) => {
    g.fillStyle = colour;
    g.beginPath();
    g.moveTo(0, HEIGHT - left);
    g.quadraticCurveTo(WIDTH * (at / 2), HEIGHT - bend, WIDTH * at, HEIGHT - middle);
    g.quadraticCurveTo(WIDTH * (at + 0.2), HEIGHT - middle + (bend - middle), WIDTH, HEIGHT - right);
    g.lineTo(WIDTH, HEIGHT);
    g.lineTo(0, HEIGHT);
    g.fill();
  };
  land(hill, [124, 208, 124, 168], 0.44);
  land(ground, [52, 88, 88, 144], 0.6);
  return picture.toBuffer('image/png');
}
