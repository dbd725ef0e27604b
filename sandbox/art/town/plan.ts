import type { SKRSContext2D } from '@napi-rs/canvas';
import { TOWN_SIZE, townHouses } from '../../../src/hud/town/houses.ts';
import { FIELD_STEP, Field } from '../maps/field.ts';
import type { GroundPlan } from '../maps/ground-plan.ts';
import type { Point } from './site.ts';

const [width, height] = [TOWN_SIZE.width / FIELD_STEP, TOWN_SIZE.height / FIELD_STEP];

/** Course of the river: from the hills over the waterfall, and under two bridges into the harbour. */
export const river: readonly Point[] = [
  [1016, 150],
  [1000, 270],
  [985, 370],
  [955, 500],
  [925, 620],
  [872, 760],
  [800, 880],
  [745, 990],
  [716, 1120],
  [690, 1260],
  [640, 1420],
];
export const SQUARE = { x: 1275, y: 930, width: 225, height: 132 };
/** Lower edge of the hill, from the left. */
const hillEdge: readonly Point[] = [
  [-80, 470],
  [120, 480],
  [330, 462],
  [520, 470],
  [700, 430],
  [880, 400],
  [1060, 372],
  [1130, 300],
  [1150, 200],
  [1180, 90],
];

interface Street {
  width: number;
  points: readonly Point[];
}

export const streets: readonly Street[] = [
  {
    width: 84,
    points: [
      [1400, 880],
      [1440, 830],
      [1405, 720],
      [1410, 600],
      [1470, 470],
      [1500, 330],
      [1500, 190],
    ],
  },
  {
    width: 84,
    points: [
      [1120, 910],
      [1000, 880],
      [850, 835],
      [730, 815],
      [560, 850],
      [380, 870],
      [190, 820],
      [40, 840],
    ],
  },
  {
    width: 66,
    points: [
      [1405, 640],
      [1240, 690],
      [1120, 600],
      [950, 548],
      [800, 570],
      [640, 600],
      [560, 590],
      [545, 470],
      [530, 410],
      [600, 415],
      [720, 410],
    ],
  },
  {
    width: 60,
    points: [
      [530, 420],
      [420, 430],
      [350, 430],
    ],
  },
  {
    width: 84,
    points: [
      [1250, 1020],
      [1225, 1130],
      [1190, 1250],
      [1130, 1370],
      [1010, 1440],
    ],
  },
  {
    width: 80,
    points: [
      [1440, 960],
      [1560, 960],
      [1660, 930],
      [1720, 900],
      [1800, 905],
    ],
  },
  {
    width: 70,
    points: [
      [1640, 935],
      [1610, 760],
      [1660, 640],
      [1790, 590],
    ],
  },
  {
    width: 60,
    points: [
      [1640, 940],
      [1690, 1080],
      [1740, 1180],
      [1700, 1300],
      [1720, 1450],
      [1640, 1600],
    ],
  },
  {
    width: 64,
    points: [
      [1215, 1180],
      [1290, 1320],
      [1400, 1270],
      [1500, 1190],
      [1620, 1160],
      [1710, 1140],
    ],
  },
  {
    width: 70,
    points: [
      [560, 850],
      [600, 960],
      [560, 1080],
      [470, 1180],
      [330, 1170],
      [190, 1120],
    ],
  },
  {
    width: 60,
    points: [
      [470, 1180],
      [500, 1260],
      [470, 1330],
    ],
  },
  {
    width: 56,
    points: [
      [190, 830],
      [190, 760],
    ],
  },
];

export const tracePath = (g: SKRSContext2D, points: readonly Point[]): void => {
  g.beginPath();
  g.moveTo(...points[0]!);
  for (let i = 1; i < points.length - 1; i++) {
    const [x, y] = points[i]!;
    const [nextX, nextY] = points[i + 1]!;
    g.quadraticCurveTo(
      x,
      y,
      i === points.length - 2 ? nextX : (x + nextX) / 2,
      i === points.length - 2 ? nextY : (y + nextY) / 2,
    );
  }
};

const disc = (g: SKRSContext2D, x: number, y: number, halfWidth: number, halfHeight: number) => {
  g.beginPath();
  g.ellipse(x, y, halfWidth, halfHeight, 0, 0, 2 * Math.PI);
  g.fill();
};

/** Extends everything that reaches the edge of the town beyond that edge. */
function extendEdges({ values }: Field): void {
  const MARGIN = 9;
  const within = (at: number, size: number) => Math.min(size - 1 - MARGIN, Math.max(MARGIN, at));
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) values[y * width + x] = values[within(y, height) * width + within(x, width)]!;
}

/** Plans the hill, the water and the streets of the town, in the form that the painter of maps needs. */
export function planTown(): GroundPlan {
  const wobble = Field.noise(width, height, 'town wobble', [
    [150, 1],
    [46, 0.4],
  ]).map((value) => value / 2);
  const lively = (strength: number) => (value: number, i: number) =>
    value > 0.02 && value < 0.98 ? value + wobble.values[i]! * strength : value;
  const plan: GroundPlan = {
    open: () => true,
    keepOpen: () => {},
    sights: [],
    wobble,
    water: Field.drawn(width, height, 18, (g) => {
      g.lineWidth = 104;
      tracePath(g, river);
      g.stroke();
      g.lineWidth = 70;
      tracePath(g, [
        [1040, -20],
        [1016, 160],
      ]);
      g.stroke();
      disc(g, 520, 1590, 560, 238);
      disc(g, 300, 1600, 400, 250);
      disc(g, 760, 1500, 190, 120);
      disc(g, 960, 412, 74, 40);
    }).map(lively(0.3)),
    high: Field.drawn(width, height, 14, (g) => {
      g.beginPath();
      g.moveTo(-80, -80);
      for (const [x, y] of hillEdge) g.lineTo(x, y);
      g.lineTo(1190, -80);
      g.fill();
    }).map(lively(0.35)),
    road: Field.drawn(width, height, 16, (g) => {
      for (const { points, width: wide } of streets) {
        g.lineWidth = wide;
        tracePath(g, points);
        g.stroke();
      }
      disc(g, SQUARE.x, SQUARE.y, SQUARE.width, SQUARE.height);
      for (const { x, y } of townHouses) disc(g, x + 4, y + 8, 96, 40);
    }).map(lively(0.45)),
  };
  for (const field of [plan.water, plan.high, plan.road]) extendEdges(field);
  return plan;
}
