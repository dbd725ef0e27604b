import { draw } from './artists.ts';
import { convertToWebp } from './convert-to-webp.ts';
import type { Answer, Task } from './studio.ts';

process.on('message', async ({ id, drawing }: Task) => {
  let answer: Answer;
  try {
    answer = { id, files: await convertToWebp(draw(drawing)) };
  } catch (error) {
    answer = { id, error: error instanceof Error ? error.message : String(error) };
  }
  // Sending fails if the sandbox has restarted meanwhile: this process isn't needed any more.
  process.send?.(answer, undefined, undefined, (error) => error && process.exit());
});
