import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { TOWN_SIZE, townHouses } from '../../../src/hud/town/houses.ts';
import { Random } from '../draw/random.ts';
import { Field } from '../maps/field.ts';
import { Grid } from '../maps/grid.ts';
import { Ground } from '../maps/ground.ts';
import { scatterGrowth } from '../maps/growth.ts';
import type { Land } from '../maps/land.ts';
import { type Mood, moodOf } from '../maps/moods.ts';
import { drawThing, type Thing, type ThingName } from '../maps/things.ts';
import { cottages, drawCottages } from './cottages.ts';
import { type Standing, standingPicture, townFortifications, townFurniture } from './furniture.ts';
import type { HouseName } from './houses.ts';
import { layPaving } from './paving.ts';
import { drawHouse, type Picture } from './pictures.ts';
import { planTown } from './plan.ts';
import { pier, steps, waterfall } from './scenery.ts';
import { drawSkyline } from './skyline.ts';

const meadow = moodOf('meadow');
const mood: Mood = {
  ...meadow,
  ground: { ...meadow.ground, road: '#dcc49c', roadMid: '#e8d6b2', roadEdge: '#a5a266' },
};

/** Draws the ground of the town, with everything that players can't touch. */
export const drawTown = (): Buffer => paintTown().toBuffer('image/jpeg', 76);

export function paintTown(): Canvas {
  const ground = planTown();
  const random = new Random('town');
  const homes = drawCottages();
  const things = plantTrees(ground, random);
  const plan = { id: 'town', cols: 50, rows: 40, entry: { x: 0, y: 0 }, gates: [] };
  const land: Land = { plan, moodName: 'meadow', mood, ground, grid: new Grid(50, 40), things };

  const picture = createCanvas(TOWN_SIZE.width, TOWN_SIZE.height);
  const g = picture.getContext('2d');
  const image = g.createImageData(TOWN_SIZE.width, TOWN_SIZE.height);
  new Ground(land).paint(new Uint32Array(image.data.buffer), { x: 0, y: 0, ...TOWN_SIZE, step: 1 });
  g.putImageData(image, 0, 0);
  layPaving(g, ground, random);
  for (const { x, y, draw } of scatterGrowth(land)) {
    if (ground.road.at(x, y) > 0.5) continue;
    g.save();
    g.translate(x, y);
    draw(g);
    g.restore();
  }
  drawSkyline(g);
  layShadows(g, things, [
    ...homes,
    ...townHouses.map(({ kind, x, y }) => ({ x, y, picture: drawHouse(kind as HouseName, 1) })),
  ]);
  waterfall(g, 986, 384, 478);
  steps(g, 545, 462, 572);
  pier(g, [470, 1325], [452, 1480], 46);
  pier(g, [1010, 1405], [880, 1470], 40);

  const standing: Standing[] = [
    ...things.map((thing) => ({ y: thing.y, draw: (on: SKRSContext2D) => drawThing(on, 'meadow', thing) })),
    ...homes.map(({ x, y, picture: home }) => standingPicture(home, x, y)),
    ...townFurniture(),
    ...townFortifications(),
  ];
  for (const { draw } of standing.sort((a, b) => a.y - b.y)) draw(g);
  drawSunlight(g);
  return picture;
}

const bridgeheads = [
  [760, 870],
  [940, 900],
  [870, 600],
  [1035, 620],
].map(([x, y]) => ({ x: x!, y: y! }));
const KEPT_FREE = [...townHouses, ...cottages.map(([x, y]) => ({ x, y })), ...bridgeheads];

/** Places trees and bushes where they leave streets, doors and roofs free. */
function plantTrees({ road, water, high }: Land['ground'], random: Random): Thing[] {
  const groves = Field.noise(50, 40, 'town groves', [
    [9, 1],
    [4, 0.5],
  ]);
  const things: Thing[] = [];
  for (let row = 0; row < 38; row++) {
    for (let column = 0; column < 46; column++) {
      const [x, y] = [(column + random.next()) * 44, 190 + (row + random.next()) * 38];
      const [luck, size, variant] = [random.next(), random.between(0.56, 0.78), random.below(9)];
      const around = [
        [0, 0],
        [-40, 0],
        [40, 0],
        [0, -26],
        [0, 26],
      ] as const;
      const touches = (field: Field, limit: number) => around.some(([dx, dy]) => field.at(x + dx, y + dy) > limit);
      const atFace = high.at(x, y) < 0.5 && high.at(x, y - 104) > 0.4;
      if (touches(road, 0.3) || touches(water, 0.25) || atFace) continue;
      const depth = Math.min(1, 0.5 + (y - 180) / 560); // things further away are smaller
      const inFrontOfWall = x > 1150 && y > 285 && y < 400;
      if (inFrontOfWall) continue;
      const edge = Math.min(x, TOWN_SIZE.width - x, TOWN_SIZE.height - y, y - 150) < 70;
      const isWood =
        edge || groves.values[Math.min(39, Math.floor(y / 40)) * 50 + Math.min(49, Math.floor(x / 40))]! > 0.12;
      const covers = (reach: number, up: number) =>
        KEPT_FREE.some((house) => Math.abs(house.x - x) < 100 + reach && y - house.y > -36 && y - house.y < up);
      let kind: ThingName | undefined;
      if (isWood && luck < 0.62 && !covers(50, 190)) kind = 'tree';
      else if (luck < 0.3 && !covers(24, 60)) kind = luck < 0.05 ? 'rock' : 'bush';
      if (kind)
        things.push({
          kind,
          x,
          y,
          size: size * depth,
          variant: kind === 'tree' ? variant : variant % 4,
          mirrored: false,
        });
    }
  }
  return things;
}

/**
 * Draws all shadows in one layer, so that overlapping shadows don't get darker. Buildings cast the shadow of their own
 * shape.
 */
function layShadows(
  g: SKRSContext2D,
  things: readonly Thing[],
  built: readonly { x: number; y: number; picture: Picture }[],
): void {
  const sharp = createCanvas(TOWN_SIZE.width / 2, TOWN_SIZE.height / 2);
  const s = sharp.getContext('2d');
  s.scale(0.5, 0.5);
  for (const { x, y, size, kind } of things) {
    s.beginPath();
    s.ellipse(
      x + 22 * size,
      y,
      (kind === 'tree' ? 88 : 42) * size,
      (kind === 'tree' ? 42 : 18) * size,
      -0.12,
      0,
      2 * Math.PI,
    );
    s.fill();
  }
  for (const { x, y, picture } of built) {
    s.save();
    s.translate(x, y);
    s.transform(1, 0, -0.62, 0.26, 0, 0);
    s.drawImage(picture.canvas, -picture.x, -picture.y);
    s.restore();
    s.beginPath();
    s.ellipse(x + 10, y - 8, picture.canvas.width * 0.42, picture.canvas.width * 0.17, 0, 0, 2 * Math.PI);
    s.fill();
  }
  s.globalCompositeOperation = 'source-in';
  s.fillStyle = mood.shadow;
  s.fillRect(0, 0, TOWN_SIZE.width, TOWN_SIZE.height);
  g.save();
  g.filter = 'blur(3px)';
  g.globalAlpha = 0.44;
  g.globalCompositeOperation = 'multiply';
  g.drawImage(sharp, 0, 0, TOWN_SIZE.width, TOWN_SIZE.height);
  g.restore();
}

/** Draws late sunlight from the upper left. */
function drawSunlight(g: SKRSContext2D): void {
  g.save();
  g.globalCompositeOperation = 'soft-light';
  const sun = g.createLinearGradient(0, 0, TOWN_SIZE.width, TOWN_SIZE.height);
  sun.addColorStop(0, '#ffdf94d8');
  sun.addColorStop(0.5, '#ffe2b070');
  sun.addColorStop(1, '#6a4a9a60');
  g.fillStyle = sun;
  g.fillRect(0, 0, TOWN_SIZE.width, TOWN_SIZE.height);
  g.restore();
}
