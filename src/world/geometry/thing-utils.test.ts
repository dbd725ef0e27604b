/*
 * Checks the conversions between directions, angles, cells and pixels. The table covers all eight
 * directions, with negative angles for those that lead up, because y grows downwards.
 */
import { expect, it } from 'vitest';
import { DIR } from '../../core/constants/codes';
import { g_cell_step, ThingUtils } from './thing-utils';

it.each([
  ['DIR_UP', -90, 'DIR_RIGHT', 'DIR_UP'],
  ['DIR_UP_RIGHT', -45, 'DIR_RIGHT', 'DIR_UP'],
  ['DIR_RIGHT', 0, 'DIR_RIGHT', 'DIR_DOWN'],
  ['DIR_DOWN_RIGHT', 45, 'DIR_RIGHT', 'DIR_DOWN'],
  ['DIR_DOWN', 90, 'DIR_RIGHT', 'DIR_DOWN'],
  ['DIR_DOWN_LEFT', 135, 'DIR_LEFT', 'DIR_DOWN'],
  ['DIR_LEFT', 180, 'DIR_LEFT', 'DIR_DOWN'],
  ['DIR_UP_LEFT', -135, 'DIR_LEFT', 'DIR_UP'],
] as const)('%s', (name, angle, side, height) => {
  const dir = DIR[name];
  const [dx, dy] = g_cell_step[dir]!;
  expect(ThingUtils.getAngleByDir(dir)).toBe(angle);
  expect(ThingUtils.getLOrRByDir(dir)).toBe(DIR[side]);
  expect(ThingUtils.getUpOrDownByDir(dir)).toBe(DIR[height]);
  // Small deviations to either side don't change the direction.
  for (const [aside, down] of [
    [dx * 100 + dy * 30, dy * 100 - dx * 30],
    [dx * 100 - dy * 30, dy * 100 + dx * 30],
  ] as const) {
    // The deviation is 30 to 100, about 17 degrees, and stays below the 22.5 degrees at which the
    // next direction begins.
    expect(ThingUtils.getPixesPosDir(210, 150, 210 + aside, 150 + down)).toBe(dir);
  }
  // `(dir + 4) % 8` is the opposite direction, so three steps each way lead back to the start.
  expect(ThingUtils.getOffsetPosByDir(ThingUtils.getOffsetPosByDir({ x: 4, y: 9 }, dir, 3), (dir + 4) % 8, 3)).toEqual({
    x: 4,
    y: 9,
  });
});

it('finds the cell of each pixel', () => {
  expect(ThingUtils.logicPos2PixesPos(2, 3)).toEqual({ x: 150, y: 210 });
  for (const [x, y] of [
    [120, 180],
    [150, 210],
    [179.9, 239.9],
  ] as const) {
    // With cells of 60 pixels, cell 2, 3 starts at 120, 180 and ends just before 180, 240.
    expect(ThingUtils.pixesPos2LogicPos(x, y)).toEqual({ x: 2, y: 3 });
  }
  expect(ThingUtils.pixesPos2LogicPos(180, 240)).toEqual({ x: 3, y: 4 });
});
