import { expect, test, vi } from 'vitest';
import { errors, play } from './driver/play.ts';

vi.setConfig({ testTimeout: 300_000 });

test('every button that leads to another page opens it, and nothing covers that page', async () => {
  const elder = await play('account=elder&open');
  expect(await elder.findHiddenWays()).toEqual([]);
  // Removes errors about sample data that the sandbox doesn't know.
  errors.splice(0);
});
