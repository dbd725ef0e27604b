import { Main } from '../../core/start/main';
import { stage } from '../../engine/game';
import { isEnabled, ownText, textOf } from '../../engine/inspector';
import type { Node } from '../../engine/node';
import { hasArea, shownNodes, visibleArea } from '../../engine/shown';
import { pass } from '../../engine/testing/player';
import { Pressable } from '../../engine/touch/pressable';
import { MainBottom } from '../../hud/bottom/main-bottom';
import { HOME_TAB, mainTabs } from '../../hud/bottom/tabs';
import { MainUI } from '../../hud/main-ui';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { canOpenFeature, featureTable, openFeature } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { LitDots } from '../../ui/red-dots/lit-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';

/** Texts that a player can read, by page and tab. */
export type Survey = Record<string, string[]>;

/** Seconds until a page has opened and shows the answers to its requests. */
const OPENING_SECONDS = 0.5;
/** Maximum number of pages with buttons on the main screen. */
const MAX_BUTTON_PAGES = 3;
/** Texts shorter than this are listed with their position, because they say nothing alone. */
const MIN_TEXT_LENGTH = 4;

const ancestorNames = function* (node: Node): Generator<string> {
  for (let at: Node | null = node; at; at = at.parentNode) if (at.label) yield at.label;
};

const pathOf = (node: Node): string => [...ancestorNames(node)].slice(0, 2).reverse().join('/');

/** Whether a node belongs to the chat, which changes all the time. */
const isInChat = (node: Node): boolean => [...ancestorNames(node)].some((name) => /chat|rumou?r/i.test(name));

function readTexts(root: Node | null | undefined): string[] {
  if (!root) return [];
  return shownNodes(root)
    .filter((node) => hasArea(visibleArea(node)) && !isInChat(node))
    .flatMap((node) => {
      if (node.label === 'redPoint') return `a dot on ${pathOf(node.parentNode!)} "${textOf(node.parentNode!)}"`;
      const text = ownText(node);
      const place = text.length < MIN_TEXT_LENGTH ? `${pathOf(node)}: ` : '';
      return text ? `${place}${text}${isEnabled(node) ? '' : ' (grey)'}` : [];
    });
}

const readVisibleTexts = (): string[] => {
  const { BottomLayer, CenterLayer, TopLayer } = Main.instance!.layers;
  return [BottomLayer, CenterLayer, TopLayer].flatMap(({ node }) => readTexts(node));
};

/** Reads all pages of buttons on the main screen. Which buttons are on the first page depends on earlier events. */
async function readButtonPages(): Promise<string[]> {
  const all = new Set<string>();
  for (let page = 0; page < MAX_BUTTON_PAGES; page++) {
    for (const text of readVisibleTexts()) all.add(text);
    const more = shownNodes(MainUI.instance?.buttons.node).find(({ label }) => label === 'btnMore');
    more?.getComponent(Pressable)?.onTap?.();
    await pass(0.1);
  }
  return [...all];
}

const litRedDots = (): string[] =>
  Object.entries(RedPointId).flatMap(([name, id]) => (LitDots.getInstance().has(id) ? name : []));

async function closeAllDialogs(): Promise<void> {
  const { instance } = LayerManager;
  // Closing a dialog may open another one.
  for (let i = 0; i < 3; i++)
    for (const name of instance!.openDialogNames) if (name !== DialogName.MainUI) instance!.closeDlg(name);
  MainBottom.instance?.onTabClick(HOME_TAB);
  await pass(0.1);
}

export interface Page {
  name: string;
  open: () => void;
  root: () => Node | null | undefined;
}

/** Finds all pages to which the tabs and buttons of the main screen lead, and the unlocked features. */
async function findPages(): Promise<Page[]> {
  const views = mainTabs.flatMap(({ text, system }, i): Page | [] => {
    if (i === HOME_TAB || (system && !canOpenFeature(system))) return [];
    return {
      name: text,
      open: () => MainBottom.instance?.onTabClick(i),
      root: () => MainBottom.instance?.node.find('viewNode1'),
    };
  });
  const doors = new Map<string, () => void>();
  for (const { id, cmd } of featureTable.all())
    if (cmd?.[0] === 'open' && canOpenFeature(id)) doors.set(cmd[1]!, () => openFeature(id));
  for (const [, { dialog, system, isShown, onTap }] of mainButtons.entries()) {
    if (!dialog || doors.has(dialog) || dialog === DialogName.GmDlg || (system && !canOpenFeature(system))) continue;
    if (!isShown || (await isShown())) doors.set(dialog, onTap ?? (() => LayerManager.showDlgById(dialog)));
  }
  return [...views, ...[...doors].map(([name, open]) => ({ name, open, root: () => stage.find(name) }))];
}

/** Tab bar of a page. The page's own bar comes after those inside its content. */
const tabBarOf = ({ root }: Page): Tab | undefined =>
  shownNodes(root() ?? undefined)
    .flatMap((node) => node.getComponent(Tab) ?? [])
    .findLast((tab) => tab.getLen() > 1);

/** Indexes of the tabs of an open page that aren't selected. */
export function otherTabs(page: Page): number[] {
  const bar = tabBarOf(page);
  return Array.from({ length: bar?.getLen() ?? 0 }, (_, i) => i).filter(
    (i) => i !== bar!.selectIndex && bar!.getBtnShowOrHide(i),
  );
}

export async function openTab(page: Page, tab: number): Promise<void> {
  tabBarOf(page)?.selectIndexWithNotify(tab);
  await pass(OPENING_SECONDS);
}

const pageName = ({ name }: Page, tab?: number): string => (tab === undefined ? name : `${name}, tab ${tab + 1}`);

/** Reads a page with all its tabs. */
async function readPage(survey: Survey, page: Page): Promise<void> {
  page.open();
  await pass(OPENING_SECONDS);
  survey[page.name] = readTexts(page.root());
  for (const tab of otherTabs(page)) {
    await openTab(page, tab);
    survey[pageName(page, tab)] = readTexts(page.root());
  }
  await closeAllDialogs();
}

export const survey = {
  /** Reads the lit red dots, the main screen, and all pages. */
  async readAllPages(): Promise<Survey> {
    await closeAllDialogs();
    await pass(OPENING_SECONDS);
    const survey: Survey = { dots: litRedDots(), 'main screen': await readButtonPages() };
    for (const page of await findPages()) await readPage(survey, page);
    return survey;
  },

  /**
   * Reads each page and tab twice: for a player who has it open while something happens, and for one who opens it
   * afterwards.
   */
  async readDuringAndAfter(happen: () => Promise<void>): Promise<[looksOn: Survey, opens: Survey]> {
    const surveys: [Survey, Survey] = [{}, {}];
    for (const page of await findPages()) {
      const tabs: (number | undefined)[] = [undefined];
      for (const tab of tabs)
        for (const survey of surveys) {
          page.open();
          await pass(OPENING_SECONDS);
          if (tab !== undefined) await openTab(page, tab);
          else if (survey === surveys[0]) tabs.push(...otherTabs(page));
          if (survey === surveys[0]) await happen();
          survey[pageName(page, tab)] = readTexts(page.root());
          await closeAllDialogs();
        }
    }
    return surveys;
  },
};
