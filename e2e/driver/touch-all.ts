import type { Touchable } from '../../src/app/testing/touchables';
import { errors, type Player, pass } from './play.ts';

/** A dialog or another part of the interface whose buttons are tested: all nodes whose keys contain `root`. */
export interface Page {
  name: string;
  root: string;
  open: () => Promise<unknown>;
  /** Whether the page shows sample data. The server may refuse requests from such a page. */
  isPretended?: boolean;
}

/** Maximum number of buttons to tap among those that differ only in a number. */
const MAX_SIMILAR_BUTTONS = 2;
/** Seconds until a page has opened. Changes in the second half of that time are taken for animations. */
const OPEN_SECONDS = 1;
/** Seconds after which a button is released again and a tap usually shows an effect. The server may take longer. */
const EFFECT_SECONDS = 0.3;
const TIMEOUT_SECONDS = 1.5;
const MAIN_SCREEN = 'MainUI';
const HOME_MAP = 'm1001';
/** Buttons that close the page, or lead out of the game. They aren't tapped. */
const EXIT_BUTTON = /\/btn(Close|ChangeRole|Server|Logout|SwitchAccount)#/;
const REQUEST = /^C2S_/;
const ANOTHER_PLACE = 'another place';
const TOAST = /\/(toasts|fate)\b/;
const REFUSAL = /^S2C_\d+: (?!0$)/;

const withoutNumbers = (key: string) => key.replace(/\d+/g, '');
/** Removes times from a text, as they change whether or not something is tapped. */
const withoutTimes = (seen = '') => seen.replace(/\d+d? ?\d*:\d\d(:\d\d)?|\d+[dhms]\b/g, '');

const changedKeys = (a: Map<string, string>, b: Map<string, string>): string[] =>
  [...new Set([...a.keys(), ...b.keys()])].filter((key) => withoutTimes(a.get(key)) !== withoutTimes(b.get(key)));

/** Taps all buttons on a page, and returns what is wrong with them. */
export async function touchAll(player: Player, page: Page): Promise<string[]> {
  const complaints: string[] = [];
  const restless = new Set<string>();
  const arrive = async () => {
    // Another dialog can open by itself at the same moment: then the page is opened once more.
    for (let tries = 0; tries < 2; tries++) {
      await goHome(player);
      await page.open();
      if (readSituation(player).windows.length < 2) break;
    }
    await waitForToasts(player);
    await pass(OPEN_SECONDS / 2);
    const before = player.describeVisibleNodes();
    await pass(OPEN_SECONDS / 2);
    // Toasts come and go by themselves, but some of them are the answer to a tap, so they count as an effect.
    for (const key of changedKeys(before, player.describeVisibleNodes())) if (!TOAST.test(key)) restless.add(key);
  };
  const place = () => `${readSituation(player).windows} ${isMainTabOpen(player)}`;
  const targets = () =>
    place() === start ? player.touchables().filter(({ key }) => key.includes(page.root) && !EXIT_BUTTON.test(key)) : [];
  const reach = async (key: string) => {
    const find = () => targets().find((one) => one.key === key && !one.cover);
    if (!find()) await arrive();
    return find();
  };
  const tryOut = async (target?: Touchable): Promise<string[]> =>
    target ? testButton(player, target, restless, page.isPretended) : [];

  await arrive();
  const start = place();
  const strayed = player.rememberPositions();
  const counts = new Map<string, number>();
  // Selected tabs and rows are tapped last: by then another one is selected, so that the tap has an effect.
  for (const { key, text, cover } of targets().toSorted((a, b) => Number(a.isSelected) - Number(b.isSelected))) {
    const count = (counts.get(withoutNumbers(key)) ?? 0) + 1;
    counts.set(withoutNumbers(key), count);
    if (count > MAX_SIMILAR_BUTTONS) continue;
    // An earlier tap can have changed which buttons there are.
    const target = cover ? undefined : await reach(key);
    let wrong = await tryOut(target);
    // The character may have moved because of an earlier tap: the test is repeated from the start.
    if (wrong.some((what) => what.includes(ANOTHER_PLACE))) {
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

const isMainTabOpen = (player: Player) => !!player.find('viewNode1');

function readSituation(player: Player) {
  const { dialogs, map, player: self, net } = player.state();
  const windows = dialogs.filter((one) => one !== MAIN_SCREEN);
  const place = [map.id, self?.cell.x, self?.cell.y].join();
  return { windows, place, deed: self?.action, said: net.last.map((line) => line.split(' (')[0]!) };
}

/** Returns the messages that are new since `before`. The game keeps only the last ones. */
function newMessages(before: readonly string[], now: readonly string[]): string[] {
  const gone = before.findIndex((_, i) => before.slice(i).every((line, at) => line === now[at]));
  return now.slice(gone < 0 ? 0 : before.length - gone);
}

/** Waits until no toast is shown, as an earlier one would hide the answer to the next tap. */
const waitForToasts = (player: Player) => player.until(() => !player.find('toasts') && !player.find('fate'));

async function testButton(
  player: Player,
  target: Touchable,
  restless: Set<string>,
  isPretended = false,
): Promise<string[]> {
  await waitForToasts(player);
  const before = { ...readSituation(player), seen: player.describeVisibleNodes(), isPartOpen: isMainTabOpen(player) };
  const hasChanged = () => {
    const { place, deed } = readSituation(player);
    if (place !== before.place || deed !== before.deed) return true;
    return changedKeys(before.seen, player.describeVisibleNodes()).some((key) => !restless.has(key));
  };
  const news: string[] = [];
  let { said } = before;
  const listen = async () => {
    await pass(EFFECT_SECONDS);
    const now = readSituation(player).said;
    news.push(...newMessages(said, now));
    said = now;
  };
  player.tapWhatIsSeen(target);
  await listen();
  for (let left = TIMEOUT_SECONDS; left > 0 && !hasChanged(); left -= EFFECT_SECONDS) await listen();

  const { windows, place } = readSituation(player);
  // With sample data a request is enough: the server may have nothing to change.
  const isDone = hasChanged() || target.isSelected || (isPretended && news.some((line) => REQUEST.test(line)));
  const complaints = isDone ? [] : [target.isEnabled ? 'does nothing' : 'is grey and does nothing'];
  if (!isPretended) complaints.push(...news.filter((line) => REFUSAL.test(line)).map((line) => `is refused: ${line}`));
  const top = windows.at(-1)!;
  if (before.windows.includes(top)) {
    const goals = windows.filter((one) => !before.windows.includes(one));
    if (!before.isPartOpen && isMainTabOpen(player)) goals.push('a part of the main screen');
    if (place !== before.place) goals.push(ANOTHER_PLACE);
    complaints.push(...goals.map((one) => `leads to ${one}, behind ${top}`));
  }
  return [...complaints, ...errors.splice(0).map((error) => `fails: ${error.split('\n')[0]}`)];
}

const isAtHome = (player: Player): boolean => {
  const { map, player: self } = player.state();
  return map.id === HOME_MAP && map.isSharp && self?.action === 'idle';
};

/** Closes all dialogs and takes the character to a place where nothing happens by itself. */
async function goHome(player: Player): Promise<void> {
  // Questions lie above all dialogs.
  for (const answer of ['TopPopup/btnCancel', 'TopPopup/btnOk'])
    if (player.find(answer)) await player.tap(answer).catch(() => {});
  await player.clear();
  if (isAtHome(player)) return;
  player.order(`map,${HOME_MAP},40,40`);
  await pass(OPEN_SECONDS);
  await player.until(() => isAtHome(player));
  await player.clear();
}
