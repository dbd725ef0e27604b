import { draw } from './artists.ts';
import { slim } from './slimming.ts';
import type { Answer, Task } from './studio.ts';

process.on('message', async ({ id, order }: Task) => {
  let answer: Answer;
  try {
    answer = { id, files: await slim(draw(order)) };
  } catch (error) {
    answer = { id, error: error instanceof Error ? error.message : String(error) };
  }
  // The sandbox may have started anew meanwhile: nobody waits for it then.
  process.send?.(answer, undefined, undefined, (error) => error && process.exit());
});
