import { afterAll, beforeAll, expect, it } from 'vitest';
import { isDungeon } from '../../src/core/constants/maps.ts';
import { readMapFile } from '../../src/world/grid/map-file.ts';
import { gates, zones } from '../tables/zones.ts';
import { draw, parseDrawRequest } from './artists.ts';
import { findConfiguration } from './configuration.ts';
import { Delivery } from './delivery.ts';
import { mapPlan } from './maps.ts';

const content = new Delivery();
beforeAll(() => findConfiguration('')); // reads the tables
afterAll(content.close);

/** Zones that players walk on. The ring is only a picture. */
const lands = zones.filter(({ camp }) => camp !== 'ring');

it.each(lands)('$id $name: players can reach every cell that a table names', async (zone) => {
  const { id, resId = id.replace('m', ''), cols, rows, pvp = false } = zone;
  const plan = mapPlan(id)!;
  // Throws an error with the name and the cell of a place that can't be reached.
  const { bin } = await content.draw(parseDrawRequest(`remote_res/config/${resId}.bin`)!);
  const { grid, areas, ...sizes } = readMapFile(Uint8Array.from(bin as Uint8Array).buffer);
  expect(sizes).toEqual({ imageWidth: cols * 60, imageHeight: rows * 60, tileWidth: 512, tileHeight: 512 });
  const edge = [...Array(cols).keys()].flatMap((x) => [grid.isBlocked(x, 0), grid.isBlocked(x, rows - 1)]);
  expect(edge).not.toContain(false);
  for (const { x, y } of plan.gates) expect(Math.min(x, y, cols - 1 - x, rows - 1 - y)).toBeGreaterThanOrEqual(3);
  const cells = [...Array(cols * rows).keys()].map((i) => [i % cols, Math.floor(i / cols)] as const);
  const free = cells.filter(([x, y]) => !grid.isBlocked(x, y));
  expect(free.filter(([x, y]) => grid.isTranslucent(x, y)).length / free.length).toBeLessThan(0.1);
  expect(free.length / cells.length).toBeGreaterThan(0.3);
  expect([areas.get(grid.areaOf(plan.entry.x, plan.entry.y)), areas.get(grid.areaOf(1, 1))]).toEqual([false, pvp]);
});

it('there is exactly one route between any two maps', () => {
  const open = zones.filter(({ id }) => !isDungeon(id));
  const reached = new Set([open[0]!.id]);
  for (const from of reached) for (const { mapId, targetId } of gates) if (mapId === from) reached.add(targetId);
  expect(reached.size).toBe(open.length);
  expect(gates).toHaveLength(2 * (open.length - 1));
});

it('maps that a gate connects have different camps', () => {
  const campOf = (id: string) => {
    const { camp = 'tents', town } = mapPlan(id)!;
    return town ? 'town' : camp;
  };
  for (const { mapId, targetId } of gates) expect([mapId, campOf(mapId)]).not.toEqual([mapId, campOf(targetId)]);
});

it("draws all files of a map, and none that don't exist", () => {
  const size = (name: string) => {
    const drawing = parseDrawRequest(`remote_res/${name}`);
    return drawing && Object.values(draw(drawing))[0]!.length > 1000;
  };
  expect(['config/1001.bin', 'images/maps/1001_m.jpg', 'images/maps/1001/4_5.jpg'].map(size)).toEqual([
    true,
    true,
    true,
  ]);
  expect(['config/9999.bin', 'images/maps/1001/5_0.jpg', 'images/maps/1001/0_6.jpg'].map(size)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
