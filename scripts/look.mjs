/** Takes a picture of each dialog, and puts all of them on one sheet. With a word it looks at those that have it in their names. */
import './lib/node-version.mjs';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { openPhone } from './lib/phone.mjs';
import { prepare } from './lib/prepare.mjs';

const FOLDER = '.cache/look';
/** Milliseconds. */
const PATIENCE = 10_000;
/** The game looks at its clock once a second. */
const FEAST_BEGINS = 2000;
const RISE = 300;
const COLUMNS = 8;
const SMALL = { width: 300, height: 534 };
/** Room for the name above each, and between them. */
const LINE = 34;
const GAP = 12;

await prepare();
const { createCanvas, loadImage } = await import('@napi-rs/canvas');
const { feasts } = await import('../src/commerce/events/feasts.ts');

const [word = ''] = process.argv.slice(2);
const { game, close } = await openPhone();
rmSync(FOLDER, { recursive: true, force: true });
mkdirSync(FOLDER, { recursive: true });

/** Files that are still on their way. */
let underWay = 0;
game.page.on('request', () => underWay++);
for (const end of ['requestfinished', 'requestfailed']) game.page.on(end, () => underWay--);

await game.open('/?account=elder&open');
await game.see('Settings');
// What there is only now and then.
for (const order of ['bell', 'offer,btnJiheyuanzheng,600', 'home,stay'])
  await game.page.evaluate((order) => window.game.order(order), order);
await arrivals();
const dialogs = await game.page.evaluate(() => window.game.dialogs());
const feastOf = ([name]) => feasts.find(({ hub }) => hub === name);
const chosen = dialogs.filter(([name]) => name.toLowerCase().includes(word.toLowerCase()));
const pictures = [];
// Each feast has its own days: after them much else would be over.
for (const [name, sample] of chosen.toSorted((one, other) => Number(!!feastOf(one)) - Number(!!feastOf(other)))) {
  const feast = feastOf([name]);
  if (feast && !sample) {
    await game.page.evaluate((order) => window.game.order(order), `feast,${feast.name},middle`);
    await game.page.waitForTimeout(FEAST_BEGINS);
  }
  const title = sample ? `${name} ${sample + 1}` : name;
  const file = `${FOLDER}/${title.replace(' ', '-')}.png`;
  const show = () => game.page.evaluate(([name, sample]) => window.game.show(name, sample), [name, sample]);
  await show();
  await arrivals();
  // Some close by themselves. By now their pictures are there: they only have to rise again.
  if (!(await game.page.evaluate((name) => window.game.state().dialogs.includes(name), name))) {
    await show();
    await game.page.waitForTimeout(RISE);
  }
  await game.page.screenshot({ path: file });
  pictures.push({ title, file });
  for (const error of game.errors.splice(0)) console.error(`${title}: ${error}`);
}
await close();

/** By the page's own clock: on a busy machine it asks late. */
function pause() {
  return new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 50));
}

/** Until the dialog has risen and its pictures are there, some of which are asked for only when others have come. */
async function arrivals() {
  const end = Date.now() + PATIENCE;
  for (let quiet = 0; quiet < 10 && Date.now() < end; quiet = underWay ? 0 : quiet + 1) {
    await game.page.evaluate(pause);
  }
}

const rows = Math.ceil(pictures.length / COLUMNS);
const columns = Math.min(pictures.length, COLUMNS);
const sheet = createCanvas(GAP + columns * (SMALL.width + GAP), GAP + rows * (SMALL.height + LINE + GAP));
const pen = sheet.getContext('2d');
pen.fillStyle = '#fff';
pen.fillRect(0, 0, sheet.width, sheet.height);
pen.fillStyle = '#222';
pen.font = '20px sans-serif';
for (const [i, { title, file }] of pictures.entries()) {
  const x = GAP + (i % COLUMNS) * (SMALL.width + GAP);
  const y = GAP + Math.floor(i / COLUMNS) * (SMALL.height + LINE + GAP);
  pen.fillText(title, x, y + LINE - 12, SMALL.width);
  pen.drawImage(await loadImage(file), x, y + LINE, SMALL.width, SMALL.height);
}
writeFileSync(`${FOLDER}/all.png`, sheet.toBuffer('image/png'));
console.log(`${pictures.length} pictures, and all on one sheet: ${FOLDER}/all.png`);
