import type { DataFileName } from '../../core/tables/data-file-name';
import type { catalogue } from '../../net/catalogue';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { IconName } from '../../ui/kit/icon-names';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import type { RedPointManager } from '../../ui/red-dots/red-point-manager';

type Catalogue = typeof catalogue;
/** Messages whose request and answer have these bodies. */
export type Asking<Request extends string, Answer extends string> = {
  [N in keyof Catalogue]: Catalogue[N] extends readonly [Request, Answer, string] ? N : never;
}[keyof Catalogue];

export type Dot = keyof typeof RedPointId;
export type Table = DataFileName;

/** How a small feast speaks: one question and one claim for all its tabs, and the server tells which dots are lit. */
export interface Shared {
  state: Asking<'IntMsg', 'NewYearInfo'>;
  claim: Asking<'Int2StrMsg', 'IntMsg'>;
  lit: Asking<'—', 'Int4StrMsg'>;
  /** Where they are kept. */
  dots: keyof Pick<typeof RedPointManager, 'newyearStatus' | 'qrj_Status'>;
}

/** How those messages tell the tabs: the lists of packs come one after the other. */
export const Place = { SIGN: 1, PACKS: 2, STALL: 4 } as const;

/** Without messages of its own a tab uses those that its feast shares. */
export interface TabBase {
  /** On the tab, and over its page; without a title that is the feast's name. A page without a text has no tab. */
  text: string;
  title?: string;
  view: DialogName;
  /** The text behind its "?". */
  rule?: string;
  /** The same in a picture, where there are too many tabs for words. */
  icon?: IconName;
  /** Its picture, where that isn't the one of its feast. */
  scene?: string;
  /** Under what `banners` names its picture, where that isn't what its kind is called there. */
  banner?: string;
  /** Something waits there. Where a page has several lists each has one of its own. */
  dot?: Dot;
  shelves?: readonly ({ text: string; dot: Dot } | undefined)[];
}

/** What is said of a tab, by its kind. Each kind adds its own, in the `tab.ts` of its folder. */
// biome-ignore lint/suspicious/noEmptyInterface: the kinds fill it
export interface Tabs {}

export type TabKind = keyof Tabs;
export type TabOf<Kind extends TabKind> = Tabs[Kind];
export type FeastTab = Tabs[TabKind];

/** All that is known of a feast. Client and server read the same, so another feast is another file. */
export interface Feast {
  /** As orders call it, and the folder of its pictures. */
  name: string;
  title: string;
  /** What its cover is tinted with. */
  cloth: string;
  /**
   * Rows of `activityOpenTimeData`, or functions of the game: how long it lasts, and how long its stall is open. Without
   * them each player has a time of his own.
   */
  window?: string;
  stallWindow?: string;
  /** Tells whether it is on, and whether its stall is open. */
  opens?: Asking<'—', 'Int2Msg'>;
  /** What is said of the time that is left, where that isn't "Ends in {0}". */
  timeText?: string;
  /** The function of the game behind which it lies. */
  system?: string;
  /** Its button in the town, where no function has one for it. */
  button?: { name: string; text: string };
  hub: DialogName;
  /** Lit while one of its dots is, and the check that decides about all of them. */
  group: Dot;
  check: string;
  start: { on: 'INIT_MANAGER' | 'MAINUI_INIT_FINISH'; step: number };
  /** What its stall takes, and what its game costs, where its constants don't say it; empty: it has none. */
  currency: string;
  ticket: string;
  /** The article that is its ticket. */
  ticketGoods: string;
  constants: Table;
  /** Names the pictures of its pages. Those that it doesn't name are the game's own. */
  banners?: Table;
  /** Its pass, its lists of packs and its stall have pictures of their own, where no table names others. */
  hasPictures?: true;
  /** The one that names a dungeon which is there as long as the feast. */
  dungeon?: string;
  /** A gift for newcomers, and the message that opens it. */
  envelope?: { view: DialogName; open: Asking<'none', 'none'> };
  shared?: Shared;
  tabs: readonly FeastTab[];
}

export const tabOf = <Kind extends TabKind>({ tabs }: Feast, kind: Kind): TabOf<Kind> | undefined =>
  tabs.find((tab): tab is TabOf<Kind> => tab.kind === kind);

/** Reads a constant of a feast; empty: there is none. */
export type ReadConstant = (key: string) => string;

export const currencyOf = ({ currency }: Feast, read: ReadConstant): string =>
  read('exChangeItemId') || read('hdItemId') || currency;

/** What so many draws cost. Ten of them may have a price of their own. */
export function costOf({ ticket }: Feast, read: ReadConstant, draws = 1): readonly [ticket: string, count: number] {
  const forAll = draws > 1 ? read('xunBaoCost10') : '';
  const cost = forAll || read('zhuanPanCost') || read('xunBaoCost') || ticket;
  const [id = '', count = 1] = cost.split(',');
  return [id, Number(count) * (forAll ? 1 : draws)];
}

/** All that a tab can light, and all that a feast can. */
export const dotsOf = ({ dot, shelves = [] }: TabBase): RedPoint[] =>
  [dot, ...shelves.map((shelf) => shelf?.dot)].flatMap((name) => (name ? [RedPointId[name]] : []));
export const allDotsOf = ({ tabs }: Feast): RedPoint[] => tabs.flatMap(dotsOf);
