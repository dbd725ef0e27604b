import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { stage, touches } from '../../engine/game';
import { gameInspector, textOf } from '../../engine/inspector';
import { hasArea, middleOf, shownNodes, visibleArea } from '../../engine/shown';
import { tap } from '../../engine/testing/finger';
import { pass } from '../../engine/testing/player';
import { Pressable } from '../../engine/touch/pressable';
import { isWithin, nodeAt } from '../../engine/touch/touch';
import { MainBottom } from '../../hud/bottom/main-bottom';
import { HOME_TAB, mainTabs } from '../../hud/bottom/tabs';
import { goodsTable } from '../../items/model/rows';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { debugTools } from '../tools';

/** Texts of buttons that lead to another page or place. */
const LINK_TEXTS = /^(Go|Details|Spots|Where to Find)$/;
/** Seconds until a page has opened, or a tap has shown its effect. */
const OPENING_SECONDS = 0.3;
/** Number of buttons that are tried on a page. Those in other rows of a list work in the same way. */
const MAX_BUTTONS = 4;
/** Dialogs whose buttons lead out of the game. */
const EXTERNAL_DIALOGS = /^(WX|DX|Alipay)/;

interface Page {
  name: string;
  open: () => void;
}

interface LinkButton {
  name: string;
  x: number;
  y: number;
}

/** Finds all visible buttons that lead somewhere and can be tapped. */
const findLinkButtons = (): LinkButton[] =>
  shownNodes().flatMap((node): LinkButton | [] => {
    if (!node.getComponent(Pressable)?.active || !LINK_TEXTS.test(textOf(node)) || !hasArea(visibleArea(node)))
      return [];
    const middle = middleOf(visibleArea(node));
    const hit = nodeAt(stage, middle);
    return hit && isWithin(hit, node) ? { name: textOf(node.parentNode!), ...middle } : [];
  });

const openDialogNames = (): DialogName[] =>
  LayerManager.instance!.openDialogNames.filter((name) => name !== DialogName.MainUI);

/** Whether the character is walking, or fighting where he stands. */
const isBusy = (): boolean => GlobalData.playerData.isAutoMoving || GlobalData.playerData.isAutoFighting;

/** Returns to the world, with all dialogs closed and the character standing. */
export async function returnToWorld(): Promise<void> {
  PlayerControl.getInstance().stopMoveAndFight();
  // Closing a dialog may open another one.
  for (let i = 0; i < 3; i++) for (const name of openDialogNames()) LayerManager.instance!.closeDlg(name);
  MainBottom.instance!.onTabClick(HOME_TAB);
  await pass(0.1);
}

/**
 * Taps a button. Returns what is wrong: the names of dialogs that still cover the goal, or "nothing happens". Empty:
 * the button works.
 */
async function tapLink({ x, y }: LinkButton): Promise<string> {
  while (touches.isHasty({ x, y })) await pass(0.1);
  const [before, texts, wasOnHisWay] = [openDialogNames(), gameInspector.texts().join(), isBusy()];
  let leaves = false;
  const onTab = () => {
    leaves = true;
  };
  EventCenter.instance.on(EventType.MAIN_VIEW_CHANGE, onTab);
  tap(x, y);
  leaves ||= isBusy() && !wasOnHisWay;
  await pass(OPENING_SECONDS);
  EventCenter.instance.off(EventType.MAIN_VIEW_CHANGE, onTab);
  const after = openDialogNames();
  const isOld = (name: DialogName) => before.includes(name);
  if (leaves) return after.filter(isOld).join();
  if (!after.every(isOld)) return after.slice(after.findLastIndex((name) => !isOld(name)) + 1).join();
  return after.length === before.length && gameInspector.texts().join() === texts ? 'nothing happens' : '';
}

/** Taps all buttons on a page that lead somewhere, one after the other. Returns the ones that don't work. */
async function tapAllLinks({ name, open }: Page): Promise<string[]> {
  const faults: string[] = [];
  let count = 1;
  for (let i = 0; i < count; i++) {
    open();
    await pass(OPENING_SECONDS);
    const ways = findLinkButtons();
    count = Math.min(ways.length, MAX_BUTTONS);
    const way = ways[i];
    if (!way) continue;
    const fault = await tapLink(way);
    if (fault) faults.push(`${name}, ${way.name}: ${fault}`);
    await returnToWorld();
  }
  return faults;
}

const tabPages: readonly Page[] = mainTabs.flatMap(({ text, view }, i) =>
  view ? { name: text, open: () => MainBottom.instance!.onTabClick(i) } : [],
);

const dialogPages = (): Page[] =>
  debugTools
    .dialogs()
    .filter(([name]) => !EXTERNAL_DIALOGS.test(name))
    .map(([name, sample]) => ({ name: `${name} ${sample}`, open: () => debugTools.show(name, sample) }));

/** Dialogs about missing items, one for each goal to which they lead, opened over another page. */
function itemPages({ name, open }: Page): Page[] {
  const known = new Set<string>();
  return goodsTable.all().flatMap(({ tempId, name: item, ways }) => {
    // One monster is enough, because the way to all of them works alike.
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

/** Finds all buttons after whose tap something still covers what the player wants to see. */
export async function findBrokenLinks(): Promise<string[]> {
  const window: Page = { name: 'window', open: () => LayerManager.showDlgById(DialogName.SetDlg) };
  const faults: string[] = [];
  await returnToWorld();
  // Each dialog closes the previous one.
  for (const page of dialogPages()) faults.push(...(await tapAllLinks(page)));
  for (const page of [...tabPages, ...[window, tabPages.at(-1)!].flatMap(itemPages)]) {
    await returnToWorld();
    faults.push(...(await tapAllLinks(page)));
  }
  return faults;
}
