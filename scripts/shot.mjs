/** Takes a screenshot of a page. The usage is below. */
import './lib/node-version.mjs';
import { openPhone } from './lib/phone.mjs';
import { prepare } from './lib/prepare.mjs';

const [path, file, ...steps] = process.argv.slice(2);
if (!file) {
  console.error(`Usage: node scripts/shot.mjs <path> <file.png> [tap:<name or text>] [see:<text>] …
For example: node scripts/shot.mjs /gallery /tmp/letters.png tap:Dialogs tap:"Three letters" see:"Mail 3"
It looks at the game that runs at PORT, else 5173, or starts one for itself.`);
  process.exit(1);
}

await prepare();
const { game, close } = await openPhone();
try {
  await game.page.goto(path, { waitUntil: 'networkidle' });
  for (const step of steps) {
    const [verb, what] = step.split(/:(.*)/s);
    await game[verb](what);
  }
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
}
await game.saveScreenshot(file);
for (const error of game.errors) console.error(error);
await close();
