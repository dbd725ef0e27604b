import { Main } from '../../core/start/main';
import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { areaOf, hasArea, shownNodes } from '../../engine/shown';
import { isEnabled, ownText, textOf } from '../../engine/spy';
import { pass } from '../../engine/testing/player';
import { Pressable } from '../../engine/touch/pressable';
import { MainBottom } from '../../hud/bottom/main-bottom';
import { HOME, mainTabs } from '../../hud/bottom/tabs';
import { MainUI } from '../../hud/main-ui';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { canEnter, functionTable, openFunction } from '../../ui/dialogs/functions';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { LitDots } from '../../ui/red-dots/lit-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';

/** What a player reads, by the place where it stands. */
export type Survey = Record<string, string[]>;

/** Seconds until a page stands there with all that it has asked for. */
const ARRIVAL = 0.5;
/** Of buttons, at most. */
const PAGES = 3;
/** A shorter text says nothing without its place. */
const BARE = 4;

const namesAbove = function* (node: Node): Generator<string> {
  for (let at: Node | null = node; at; at = at.parentNode) if (at.label) yield at.label;
};

const pathOf = (node: Node): string => [...namesAbove(node)].slice(0, 2).reverse().join('/');

/** Chat goes on whatever happens. */
const isTalk = (node: Node): boolean => [...namesAbove(node)].some((name) => /chat|rumou?r/i.test(name));

function read(root: Node | null | undefined): string[] {
  if (!root) return [];
  return shownNodes(root)
    .filter((node) => hasArea(areaOf(node)) && !isTalk(node))
    .flatMap((node) => {
      if (node.label === 'redPoint') return `a dot on ${pathOf(node.parentNode!)} "${textOf(node.parentNode!)}"`;
      const text = ownText(node);
      const place = text.length < BARE ? `${pathOf(node)}: ` : '';
      return text ? `${place}${text}${isEnabled(node) ? '' : ' (grey)'}` : [];
    });
}

const readLayers = (): string[] => {
  const { BottomLayer, CenterLayer, TopLayer } = Main.instance!.layers;
  return [BottomLayer, CenterLayer, TopLayer].flatMap(({ node }) => read(node));
};

/** Which buttons find room there hangs on what has called before: the others are on other pages. */
async function readPages(): Promise<string[]> {
  const all = new Set<string>();
  for (let page = 0; page < PAGES; page++) {
    for (const text of readLayers()) all.add(text);
    const more = shownNodes(MainUI.instance?.buttons.node).find(({ label }) => label === 'btnMore');
    more?.getComponent(Pressable)?.onTap?.();
    await pass(0.1);
  }
  return [...all];
}

const litDots = (): string[] =>
  Object.entries(RedPointId).flatMap(([name, id]) => (LitDots.getInstance().has(id) ? name : []));

async function clear(): Promise<void> {
  const { instance } = LayerManager;
  // One that closes may open another.
  for (let i = 0; i < 3; i++)
    for (const name of instance!.openDialogs) if (name !== DialogName.MainUI) instance!.closeDlg(name);
  MainBottom.instance?.onTabClick(HOME);
  await pass(0.1);
}

export interface Page {
  name: string;
  open: () => void;
  root: () => Node | null | undefined;
}

/** All to which a tab or a button of the main screen leads, or a function of the game. */
async function findPages(): Promise<Page[]> {
  const views = mainTabs.flatMap(({ text, system }, i): Page | [] => {
    if (i === HOME || (system && !canEnter(system))) return [];
    return {
      name: text,
      open: () => MainBottom.instance?.onTabClick(i),
      root: () => MainBottom.instance?.node.find('viewNode1'),
    };
  });
  const doors = new Map<string, () => void>();
  for (const { id, cmd } of functionTable.all())
    if (cmd?.[0] === 'open' && canEnter(id)) doors.set(cmd[1]!, () => openFunction(id));
  for (const [, { dialog, system, isShown, onTap }] of mainButtons.entries()) {
    if (!dialog || doors.has(dialog) || dialog === DialogName.GmDlg || (system && !canEnter(system))) continue;
    if (!isShown || (await isShown())) doors.set(dialog, onTap ?? (() => LayerManager.showDlgById(dialog)));
  }
  return [...views, ...[...doors].map(([name, open]) => ({ name, open, root: () => stage.find(name) }))];
}

/** The bar of the page itself stands after those of what it shows. */
const barOf = ({ root }: Page): Tab | undefined =>
  shownNodes(root() ?? undefined)
    .flatMap((node) => node.getComponent(Tab) ?? [])
    .findLast((tab) => tab.getLen() > 1);

/** The other tabs of a page that stands there. */
export function otherTabs(page: Page): number[] {
  const bar = barOf(page);
  return Array.from({ length: bar?.getLen() ?? 0 }, (_, i) => i).filter(
    (i) => i !== bar!.selectIndex && bar!.getBtnShowOrHide(i),
  );
}

export async function turnTo(page: Page, tab: number): Promise<void> {
  barOf(page)?.selectIndexWithNotify(tab);
  await pass(ARRIVAL);
}

const nameOf = ({ name }: Page, tab?: number): string => (tab === undefined ? name : `${name}, tab ${tab + 1}`);

/** A page with all its tabs. */
async function leaf(survey: Survey, page: Page): Promise<void> {
  page.open();
  await pass(ARRIVAL);
  survey[page.name] = read(page.root());
  for (const tab of otherTabs(page)) {
    await turnTo(page, tab);
    survey[nameOf(page, tab)] = read(page.root());
  }
  await clear();
}

export const survey = {
  /** Lit dots, the main screen, and all pages. */
  async leafThrough(): Promise<Survey> {
    await clear();
    await pass(ARRIVAL);
    const survey: Survey = { dots: litDots(), 'main screen': await readPages() };
    for (const page of await findPages()) await leaf(survey, page);
    return survey;
  },

  /** Each page and tab, as it is for whoever looks on while that happens, and for whoever opens it afterwards. */
  async lookOn(happen: () => Promise<void>): Promise<[looksOn: Survey, opens: Survey]> {
    const surveys: [Survey, Survey] = [{}, {}];
    for (const page of await findPages()) {
      const tabs: (number | undefined)[] = [undefined];
      for (const tab of tabs)
        for (const survey of surveys) {
          page.open();
          await pass(ARRIVAL);
          if (tab !== undefined) await turnTo(page, tab);
          else if (survey === surveys[0]) tabs.push(...otherTabs(page));
          if (survey === surveys[0]) await happen();
          survey[nameOf(page, tab)] = read(page.root());
          await clear();
        }
    }
    return surveys;
  },
};
