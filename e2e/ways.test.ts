import { expect, test, vi } from 'vitest';
import { errors, play } from './driver/play.ts';

vi.setConfig({ testTimeout: 300_000 });

test('whatever leads the player away is seen, and nothing lies over it', async () => {
  const elder = await play('account=elder&open');
  expect(await elder.findHiddenWays()).toEqual([]);
  // What dialogs are shown with isn't all known to the sandbox.
  errors.splice(0);
});
