import type { ThingName } from '../maps/things.ts';

/** Landmarks of a zone on the world map. Positions are relative to the zone's middle. */
export interface Sights {
  ponds?: readonly (readonly [x: number, y: number, size: number])[];
  things?: readonly (readonly [kind: ThingName | 'peak', x: number, y: number, size?: number])[];
}

// biome-ignore format: a table, one zone to a line or two
export const sights: Readonly<Record<string, Sights>> = {
  m1001: { ponds: [[58, -52, 24]], things: [['tent', -26, -32, 1.1], ['paleTent', 14, -30, 1.1], ['banner', -56, -32, 1.2]] },
  m1002: { ponds: [[-66, 72, 20]], things: [['hall', -30, -32, 1.2], ['house', 16, -34, 1.2], ['well', 52, -32, 1.2]] },
  m1003: { ponds: [[46, 74, 20]], things: [['log', -4, -32, 1.3], ['column', 40, -40, 1.1], ['stump', 62, -32, 1.1]] },
  m1004: { things: [['house', -44, -26, 1.1], ['hall', 0, -30, 1.15], ['house', 42, -26, 1.1], ['crates', 76, -22, 1.2]] },
  m1005: { ponds: [[-16, 58, 18]], things: [['house', -14, -30, 1.15], ['well', 28, -28, 1.2], ['crates', -50, -28, 1.1]] },
  m1006: { ponds: [[68, -54, 20]], things: [['column', -34, -34], ['broken', -10, -38], ['column', 16, -36], ['stump', 38, -30]] },
  m1007: { things: [['peak', -48, -36, 1.1], ['peak', 2, -42, 1.5], ['peak', 48, -32, 1]] },
  m1008: { ponds: [[64, -50, 22]], things: [['tent', -4, -32, 1.2], ['peak', -66, -38, 1], ['peak', -42, -28, 0.8]] },
  m1009: { ponds: [[-48, -52, 24], [32, -44, 28], [-14, 76, 24]], things: [['reeds', -6, -26, 1.5], ['reeds', 70, -30, 1.5]] },
  m1010: { ponds: [[-40, 68, 22], [54, -22, 14]], things: [['peak', -42, -30, 1.1], ['peak', 8, -36, 1.6]] },
  m1011: { ponds: [[-4, -46, 40]], things: [['peak', 72, -32, 1.1], ['peak', -70, -30, 0.9]] },
  m1012: { ponds: [[0, -46, 30]], things: [['horn', -44, -30, 1.2], ['horn', 44, -30, 1.2]] },
  m2001: { things: [['peak', -46, -52, 1.1], ['tent', -22, -34], ['paleTent', 16, -32], ['banner', 44, -36, 1.2], ['peak', 30, 76, 0.9]] },
  m2002: { ponds: [[-20, 68, 20]], things: [['tent', 0, -34, 1.1], ['banner', -34, -34, 1.2], ['banner', 36, -36, 1.2]] },
  m2003: { ponds: [[52, 68, 18]], things: [['peak', -44, -38, 1.2], ['peak', 44, -42, 1.3], ['peak', 2, -30, 0.9]] },
  m2004: { ponds: [[-18, 66, 20]], things: [['house', -24, -32, 1.05], ['house', 16, -36, 1.05], ['crates', 46, -30, 1.2]] },
  m2005: { ponds: [[56, 60, 20]], things: [['column', -22, -34, 1.2], ['column', 0, -40, 1.6], ['column', 22, -34, 1.2]] },
  m2006: { ponds: [[-6, 66, 22]], things: [['horn', -24, -34, 1.1], ['horn', 24, -34, 1.1], ['gate', 0, -36, 1]] },
};
