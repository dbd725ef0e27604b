import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { stage, touches } from '../../engine/game';
import { areaOf, hasArea, middleOf, shownNodes } from '../../engine/shown';
import { spy, textOf } from '../../engine/spy';
import { tap } from '../../engine/testing/finger';
import { pass } from '../../engine/testing/player';
import { Pressable } from '../../engine/touch/pressable';
import { isWithin, nodeAt } from '../../engine/touch/touch';
import { MainBottom } from '../../hud/bottom/main-bottom';
import { HOME, mainTabs } from '../../hud/bottom/tabs';
import { goodsTable } from '../../items/model/rows';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { tools } from '../tools';

/** Buttons that promise to lead somewhere. */
const LEADS = /^(Go|Details|Spots|Where to Find)$/;
/** Seconds until a page stands there, and until a touch has shown what it does. */
const ARRIVAL = 0.3;
/** Of the rows of a list: the others lead away like these. */
const MOST = 4;
/** What these ask for is done outside the game. */
const OUTSIDE = /^(WX|DX|Alipay)/;

interface Page {
  name: string;
  open: () => void;
}

interface Way {
  name: string;
  x: number;
  y: number;
}

/** All buttons on the screen that lead somewhere and can be touched. */
const findWays = (): Way[] =>
  shownNodes().flatMap((node): Way | [] => {
    if (!node.getComponent(Pressable)?.active || !LEADS.test(textOf(node)) || !hasArea(areaOf(node))) return [];
    const middle = middleOf(areaOf(node));
    const hit = nodeAt(stage, middle);
    return hit && isWithin(hit, node) ? { name: textOf(node.parentNode!), ...middle } : [];
  });

const windows = (): DialogName[] => LayerManager.instance!.openDialogs.filter((name) => name !== DialogName.MainUI);

/** He walks, or fights where he stands. */
const isOnHisWay = (): boolean => GlobalData.playerData.isAutoMoving || GlobalData.playerData.isAutoFighting;

/** Back to the world: he stands still, and nothing is open. */
export async function clear(): Promise<void> {
  PlayerControl.getInstance().stopMoveAndFight();
  // One that closes may open another.
  for (let i = 0; i < 3; i++) for (const name of windows()) LayerManager.instance!.closeDlg(name);
  MainBottom.instance!.onTabClick(HOME);
  await pass(0.1);
}

/** What hides the way, or that there is none; nothing when all is well. */
async function follow({ x, y }: Way): Promise<string> {
  while (touches.isHasty({ x, y })) await pass(0.1);
  const [before, texts, wasOnHisWay] = [windows(), spy.texts().join(), isOnHisWay()];
  let leaves = false;
  const onTab = () => {
    leaves = true;
  };
  EventCenter.instance.on(EventType.MAIN_VIEW_CHANGE, onTab);
  tap(x, y);
  leaves ||= isOnHisWay() && !wasOnHisWay;
  await pass(ARRIVAL);
  EventCenter.instance.off(EventType.MAIN_VIEW_CHANGE, onTab);
  const after = windows();
  const isOld = (name: DialogName) => before.includes(name);
  if (leaves) return after.filter(isOld).join();
  if (!after.every(isOld)) return after.slice(after.findLastIndex((name) => !isOld(name)) + 1).join();
  return after.length === before.length && spy.texts().join() === texts ? 'nothing happens' : '';
}

/** Follows what leads away from a page, one after the other. */
async function followAll({ name, open }: Page): Promise<string[]> {
  const faults: string[] = [];
  let count = 1;
  for (let i = 0; i < count; i++) {
    open();
    await pass(ARRIVAL);
    const ways = findWays();
    count = Math.min(ways.length, MOST);
    const way = ways[i];
    if (!way) continue;
    const fault = await follow(way);
    if (fault) faults.push(`${name}, ${way.name}: ${fault}`);
    await clear();
  }
  return faults;
}

const tabPages: readonly Page[] = mainTabs.flatMap(({ text, view }, i) =>
  view ? { name: text, open: () => MainBottom.instance!.onTabClick(i) } : [],
);

const dialogPages = (): Page[] =>
  tools
    .dialogs()
    .filter(([name]) => !OUTSIDE.test(name))
    .map(([name, sample]) => ({ name: `${name} ${sample}`, open: () => tools.show(name, sample) }));

/** Of what somebody lacks, once for each place to which that leads; asked for over another page. */
function itemPages({ name, open }: Page): Page[] {
  const known = new Set<string>();
  return goodsTable.all().flatMap(({ tempId, name: item, ways }) => {
    // To one monster it is as to the next.
    const places = ways.map(([, word, place]) => (word === 'monster' ? word : `${word} ${place}`));
    const isNew = places.some((place) => !known.has(place));
    for (const place of places) known.add(place);
    const ask = () => {
      open();
      LayerManager.showDlgById(DialogName.ItemNotEnoughTip, tempId);
    };
    return isNew ? { name: `${name} > ${item}`, open: ask } : [];
  });
}

/** All ways out of the game's pages on which something lies over what the player wants to see. */
export async function findHiddenWays(): Promise<string[]> {
  const window: Page = { name: 'window', open: () => LayerManager.showDlgById(DialogName.SetDlg) };
  const faults: string[] = [];
  await clear();
  // Each dialog closes the one before.
  for (const page of dialogPages()) faults.push(...(await followAll(page)));
  for (const page of [...tabPages, ...[window, tabPages.at(-1)!].flatMap(itemPages)]) {
    await clear();
    faults.push(...(await followAll(page)));
  }
  return faults;
}
