import type { Touchable } from '../../src/app/testing/touchables';
import { errors, type Player, pass } from './play.ts';

/** Something to open, and what lies on it: all whose names hold this one. */
export interface Page {
  name: string;
  root: string;
  open: () => Promise<unknown>;
  /** It shows something that isn't so: the server may refuse what is asked there. */
  isPretended?: boolean;
}

/** Of buttons that differ in their number alone, so many are touched. */
const ALIKE = 2;
/** Seconds until a page stands there. Whoever looks on sees what moves by itself. */
const ARRIVAL = 1;
/** By then a touched button has come up again, and something else has changed. The server may take longer. */
const EFFECT = 0.3;
const PATIENCE = 1.5;
const MAIN = 'MainUI';
const HOME = 'm1001';
/** These close the page, or lead out of the game. */
const EXITS = /\/btn(Close|ChangeRole|Server|Logout|SwitchAccount)#/;
const REQUEST = /^C2S_/;
const ELSEWHERE = 'another place';
const MESSAGE = /\/(toasts|fate)\b/;
const REFUSED = /^S2C_\d+: (?!0$)/;

const kindOf = (key: string) => key.replace(/\d+/g, '');
/** Clocks run whatever is touched. */
const calm = (seen = '') => seen.replace(/\d+d? ?\d*:\d\d(:\d\d)?|\d+[dhms]\b/g, '');

const differences = (a: Map<string, string>, b: Map<string, string>): string[] =>
  [...new Set([...a.keys(), ...b.keys()])].filter((key) => calm(a.get(key)) !== calm(b.get(key)));

/** Touches all that lies on a page, and tells what is wrong with it. */
export async function touchAll(player: Player, page: Page): Promise<string[]> {
  const complaints: string[] = [];
  const restless = new Set<string>();
  const arrive = async () => {
    // Something else may open by itself just then.
    for (let tries = 0; tries < 2; tries++) {
      await goHome(player);
      await page.open();
      if (situation(player).windows.length < 2) break;
    }
    await untilSilent(player);
    await pass(ARRIVAL / 2);
    const before = player.look();
    await pass(ARRIVAL / 2);
    // Each message comes by itself, but some tell what a touch has done.
    for (const key of differences(before, player.look())) if (!MESSAGE.test(key)) restless.add(key);
  };
  const place = () => `${situation(player).windows} ${isPartOpen(player)}`;
  const targets = () =>
    place() === start ? player.touchables().filter(({ key }) => key.includes(page.root) && !EXITS.test(key)) : [];
  const reach = async (key: string) => {
    const find = () => targets().find((one) => one.key === key && !one.cover);
    if (!find()) await arrive();
    return find();
  };
  const tryOut = async (target?: Touchable): Promise<string[]> =>
    target ? touch(player, target, restless, page.isPretended) : [];

  await arrive();
  const start = place();
  const strayed = player.remember();
  const counts = new Map<string, number>();
  // Selected tabs and rows come last: something else is selected by then.
  for (const { key, text, cover } of targets().toSorted((a, b) => Number(a.isSelected) - Number(b.isSelected))) {
    const count = (counts.get(kindOf(key)) ?? 0) + 1;
    counts.set(kindOf(key), count);
    if (count > ALIKE) continue;
    // Something else may be offered by now.
    const target = cover ? undefined : await reach(key);
    let wrong = await tryOut(target);
    // An earlier touch may have led there late: then this one doesn't do so from home.
    if (wrong.some((what) => what.includes(ELSEWHERE))) {
      await arrive();
      wrong = await tryOut(await reach(key));
    }
    if (cover) wrong.push(`is covered by ${cover}`);
    const name = `${key.split('/').at(-1)} "${target?.text ?? text}"`;
    complaints.push(...wrong.map((what) => `${page.name}: ${name} ${what}`));
  }
  await arrive();
  for (const key of strayed()) complaints.push(`${page.name}: ${key} is no longer where it was`);
  return complaints;
}

const isPartOpen = (player: Player) => !!player.find('viewNode1');

function situation(player: Player) {
  const { dialogs, map, player: self, net } = player.state();
  const windows = dialogs.filter((one) => one !== MAIN);
  const place = [map.id, self?.cell.x, self?.cell.y].join();
  return { windows, place, deed: self?.action, said: net.last.map((line) => line.split(' (')[0]!) };
}

/** Only the last messages are kept, and many tell of others who are in sight. */
function linesSince(before: readonly string[], now: readonly string[]): string[] {
  const gone = before.findIndex((_, i) => before.slice(i).every((line, at) => line === now[at]));
  return now.slice(gone < 0 ? 0 : before.length - gone);
}

/** What an earlier touch was told would hide what this one is told. */
const untilSilent = (player: Player) => player.until(() => !player.find('toasts') && !player.find('fate'));

async function touch(player: Player, target: Touchable, restless: Set<string>, isPretended = false): Promise<string[]> {
  await untilSilent(player);
  const before = { ...situation(player), seen: player.look(), isPartOpen: isPartOpen(player) };
  const hasChanged = () => {
    const { place, deed } = situation(player);
    if (place !== before.place || deed !== before.deed) return true;
    return differences(before.seen, player.look()).some((key) => !restless.has(key));
  };
  const news: string[] = [];
  let { said } = before;
  const listen = async () => {
    await pass(EFFECT);
    const now = situation(player).said;
    news.push(...linesSince(said, now));
    said = now;
  };
  player.touchCalmly(target);
  await listen();
  for (let left = PATIENCE; left > 0 && !hasChanged(); left -= EFFECT) await listen();

  const { windows, place } = situation(player);
  // A sample isn't true: the server may have nothing to change there.
  const isDone = hasChanged() || target.isSelected || (isPretended && news.some((line) => REQUEST.test(line)));
  const complaints = isDone ? [] : [target.isEnabled ? 'does nothing' : 'is grey and does nothing'];
  if (!isPretended) complaints.push(...news.filter((line) => REFUSED.test(line)).map((line) => `is refused: ${line}`));
  const top = windows.at(-1)!;
  if (before.windows.includes(top)) {
    const goals = windows.filter((one) => !before.windows.includes(one));
    if (!before.isPartOpen && isPartOpen(player)) goals.push('a part of the main screen');
    if (place !== before.place) goals.push(ELSEWHERE);
    complaints.push(...goals.map((one) => `leads to ${one}, behind ${top}`));
  }
  return [...complaints, ...errors.splice(0).map((error) => `fails: ${error.split('\n')[0]}`)];
}

const isAtHome = (player: Player): boolean => {
  const { map, player: self } = player.state();
  return map.id === HOME && map.isSharp && self?.action === 'idle';
};

/** Back to where he does nothing by himself, with nothing open. */
async function goHome(player: Player): Promise<void> {
  // Above all windows.
  for (const answer of ['TopPopup/btnCancel', 'TopPopup/btnOk'])
    if (player.find(answer)) await player.tap(answer).catch(() => {});
  await player.clear();
  if (isAtHome(player)) return;
  player.order(`map,${HOME},40,40`);
  await pass(ARRIVAL);
  await player.until(() => isAtHome(player));
  await player.clear();
}
