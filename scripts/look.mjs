/**
 * Takes a screenshot of each dialog, and puts all of them on one sheet. An argument limits that to the dialogs whose
 * names contain it.
 */
import './lib/node-version.mjs';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { openPhone } from './lib/phone.mjs';
import { prepare } from './lib/prepare.mjs';

const FOLDER = '.cache/look';
/** Maximum number of milliseconds to wait for pictures. A busy machine needs more than ten seconds. */
const TIMEOUT_MS = 30_000;
/** Milliseconds until the game notices that an event has begun. It checks the time once a second. */
const EVENT_START_MS = 2000;
const OPENING_MS = 300;
const COLUMNS = 8;
const THUMBNAIL = { width: 300, height: 534 };
/** Height of the name above each screenshot, and the gap between screenshots. */
const NAME_HEIGHT = 34;
const GAP = 12;

await prepare();
const { createCanvas, loadImage } = await import('@napi-rs/canvas');
const { feasts } = await import('../src/commerce/events/feasts.ts');

const [word = ''] = process.argv.slice(2);
const { game, close } = await openPhone();
rmSync(FOLDER, { recursive: true, force: true });
mkdirSync(FOLDER, { recursive: true });

/** Number of files that are being downloaded. */
let pendingDownloads = 0;
game.page.on('request', () => pendingDownloads++);
for (const end of ['requestfinished', 'requestfailed']) game.page.on(end, () => pendingDownloads--);

await game.open('/?account=elder&open');
await game.see('Settings');
// Starts features that are only available at times.
for (const order of ['bell', 'offer,btnJiheyuanzheng,600', 'home,stay'])
  await game.page.evaluate((order) => window.game.order(order), order);
await waitForPictures();
const dialogs = await game.page.evaluate(() => window.game.dialogs());
const eventOfDialog = ([name]) => feasts.find(({ hub }) => hub === name);
const chosen = dialogs.filter(([name]) => name.toLowerCase().includes(word.toLowerCase()));
/** Maps of dialogs whose parts stand in the world. They come last of all, as the character stays there. */
const mapOfDialog = { HuanjingMapDlg: 'm1101' };
const orderOf = (dialog) => (mapOfDialog[dialog[0]] ? 2 : Number(!!eventOfDialog(dialog)));
const pictures = [];
// Dialogs of seasonal events come last, as each event sets another date, on which other features would be over.
for (const [name, sample] of chosen.toSorted((one, other) => orderOf(one) - orderOf(other))) {
  const feast = eventOfDialog([name]);
  if (feast && !sample) {
    await game.page.evaluate((order) => window.game.order(order), `feast,${feast.name},middle`);
    await game.page.waitForTimeout(EVENT_START_MS);
  }
  const map = mapOfDialog[name];
  if (map) {
    await game.page.evaluate((order) => window.game.order(order), `map,${map}`);
    await game.page.waitForFunction((id) => window.game.state().map.id === id, map);
    await waitForPictures();
  }
  const title = sample ? `${name} ${sample + 1}` : name;
  const file = `${FOLDER}/${title.replace(' ', '-')}.png`;
  const show = () => game.page.evaluate(([name, sample]) => window.game.show(name, sample), [name, sample]);
  await show();
  await waitForPictures();
  // Some dialogs close by themselves. Their pictures are loaded by now, so the second time only the opening animation
  // has to end. Then the game is paused, as a busy machine takes the screenshot too late.
  const closesItself = !(await game.page.evaluate((name) => window.game.state().dialogs.includes(name), name));
  if (closesItself) await game.page.evaluate(showAndPause, [name, sample, OPENING_MS]);
  await game.page.screenshot({ path: file });
  if (closesItself) await game.page.evaluate(() => window.game.order('wexorate,'));
  pictures.push({ title, file });
  for (const error of game.errors.splice(0)) console.error(`${title}: ${error}`);
}
await close();

/** Opens a dialog, and stops drawing frames as soon as its opening animation has ended. Runs in the page. */
async function showAndPause([name, sample, openingMs]) {
  window.game.show(name, sample);
  await new Promise((resolve) => setTimeout(resolve, openingMs));
  window.game.order('wexorate,0.0001');
}

/** Waits in the page itself, as timers of this process would be late on a busy machine. */
function pause() {
  return new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 50));
}

/** Waits until the dialog has opened and its pictures are loaded. Some are requested only when others have arrived. */
async function waitForPictures() {
  const end = Date.now() + TIMEOUT_MS;
  for (let quiet = 0; quiet < 10 && Date.now() < end; quiet = pendingDownloads ? 0 : quiet + 1) {
    await game.page.evaluate(pause);
  }
}

const rows = Math.ceil(pictures.length / COLUMNS);
const columns = Math.min(pictures.length, COLUMNS);
const sheet = createCanvas(
  GAP + columns * (THUMBNAIL.width + GAP),
  GAP + rows * (THUMBNAIL.height + NAME_HEIGHT + GAP),
);
const pen = sheet.getContext('2d');
pen.fillStyle = '#fff';
pen.fillRect(0, 0, sheet.width, sheet.height);
pen.fillStyle = '#222';
pen.font = '20px sans-serif';
for (const [i, { title, file }] of pictures.entries()) {
  const x = GAP + (i % COLUMNS) * (THUMBNAIL.width + GAP);
  const y = GAP + Math.floor(i / COLUMNS) * (THUMBNAIL.height + NAME_HEIGHT + GAP);
  pen.fillText(title, x, y + NAME_HEIGHT - 12, THUMBNAIL.width);
  pen.drawImage(await loadImage(file), x, y + NAME_HEIGHT, THUMBNAIL.width, THUMBNAIL.height);
}
writeFileSync(`${FOLDER}/all.png`, sheet.toBuffer('image/png'));
console.log(`${pictures.length} pictures, and all on one sheet: ${FOLDER}/all.png`);
