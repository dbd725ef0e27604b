import type { EventType } from '../../core/events/event-type';
import type { DataFileName } from '../../core/tables/data-file-name';
import type { catalogue } from '../../net/catalogue';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import type { RedPointManager } from '../../ui/red-dots/red-point-manager';
import type { Play } from '../widgets/vignette';
import type { CountedArticle } from './buy-count';

type Catalogue = typeof catalogue;
/** Messages whose request and answer have these bodies. */
type Asking<Request extends string, Answer extends string> = {
  [N in keyof Catalogue]: Catalogue[N] extends readonly [Request, Answer, string] ? N : never;
}[keyof Catalogue];

type Dot = keyof typeof RedPointId;
type Table = DataFileName;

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
interface TabBase {
  /** On the tab, and over its page; without a title that is the feast's name. */
  text: string;
  title?: string;
  view: DialogName;
  /** The text behind its "?". */
  rule?: string;
}

/** Each day brings something; in a calendar days are known by their number, and some of them together bring more. */
export interface SignTab extends TabBase {
  kind: 'sign';
  dot: Dot;
  state?: Asking<'none', 'QDInfo'>;
  claim?: Asking<'IntStrMsg', 'IntStrs'>;
  table: Table;
  sums?: Table;
}

/** A list of packs: the first one is paid with money of the game, the second with real money. */
export interface PackShelf {
  text: string;
  dot: Dot;
  table: Table;
}
/** Tasks that bring their goods when they are done. The one that never ends comes last. */
export interface TaskShelf extends PackShelf {
  list: Asking<'none', 'RobotAccepttask'>;
  change: Asking<'—', 'Accepttask'>;
  reward: Asking<'IntStrMsg', 'IntStrMsg'>;
  hint: string;
}
export interface PackTab extends TabBase {
  kind: 'packs';
  state?: Asking<'IntMsg', 'IntStrMsgList'>;
  claim?: Asking<'IntStrMsg', 'IntMsg'>;
  shelves: readonly [PackShelf, PackShelf, TaskShelf?];
}

/** Packs that come one after the other: each one that is taken brings the next. */
export interface ChainTab extends TabBase {
  kind: 'chain';
  dot: Dot;
  state: Asking<'none', 'Accepttask'>;
  claim: Asking<'IntMsg', 'IntMsg'>;
  table: Table;
}

/** A little scene with its sentence. */
export interface Custom extends Play {
  text: string;
}
/** What is different as long as it lasts. */
export interface FestTab extends TabBase {
  kind: 'fest';
  customs: readonly Custom[];
  /** Where its button leads: a key of the feast's constants. */
  way?: string;
}

export interface PassTab extends TabBase {
  kind: 'pass';
  dot: Dot;
  state: Asking<'none', 'FundInfo'>;
  claim: Asking<'Int2Msg', 'IntStrs'>;
  /** Buys points. */
  points: Asking<'IntMsg', 'FundInfo'>;
  table: Table;
  /** What opens its second track. */
  rechargeId: string;
}

/** Takes what the feast has left in everybody's bags, for some days more. */
export interface StallTab extends TabBase {
  kind: 'stall';
  dot: Dot;
  state?: Asking<'none', 'NewYearInfo'>;
  claim?: Asking<'IntStrMsg', 'none'>;
  table: Table;
  buy: DialogName;
  /** What `buy` calls it, where that serves several stalls. */
  counter?: CountedArticle['type'];
  /** The constant that says how many exchanges there are a day. */
  most?: string;
  /** What its currency is called, and what is said when he has none. */
  tip: string;
  short: string;
  /** A constant of the feast: where the currency comes from. */
  hint?: string;
}

/** A hunt: each draw costs a ticket and counts, and the count brings something besides. */
interface HuntBase extends TabBase {
  dot: Dot;
  /** What so many draws bring. */
  sums: Table;
  preview: DialogName;
  /** Shows what was won. */
  won: DialogName;
  /** The setting that skips what is seen of a draw. */
  skip: 'aprilFoolSkipXunBao' | 'labourDaySkipXunBao';
}
/** Boxes to be drawn and opened. */
export interface BoxesTab extends HuntBase {
  kind: 'boxes';
  state: Asking<'none', 'XunBaoInfo'>;
  claim: Asking<'IdMsg', 'XunBaoInfo'>;
  draw: Asking<'Int2Msg', 'XunBaoInfo'>;
  open: Asking<'IntMsg', 'XunBaoInfo'>;
  /** Leads back to boxes that are still shut. */
  goOn: Asking<'none', 'XunBaoInfo'>;
  /** What is in the boxes of each grade. */
  grades: Table;
  /** Where they are opened. */
  stage: DialogName;
}
/** Things that go by on a belt. */
export interface BeltTab extends HuntBase {
  kind: 'belt';
  state: Asking<'none', 'TanBaoInfo'>;
  /** 1 or 10 draws; −n claims what stands in the nth row of `sums`. */
  draw: Asking<'IntMsg', 'TanBaoInfo'>;
  rounds: Table;
  prizes: Table;
}
/** Tiles that lie face down, and a grand prize under one of them. */
export interface BoardTab extends TabBase {
  kind: 'board';
  dot?: Dot;
  state: Asking<'none', 'ZhuanPanInfo'>;
  /** How often he has had each grand prize. */
  had: Asking<'none', 'IntStrMsgList'>;
  choose: Asking<'IdMsg', 'IdMsg'>;
  reset: Asking<'none', 'IntMsg'>;
  turn: Asking<'IntMsg', 'IdMsg'>;
  tiles: Table;
  prizes: Table;
  choice: DialogName;
  /** How likely everything is, and what shows that. */
  chances?: Table;
  odds?: DialogName;
}
/** A beast that all of a server feed together, so that it comes out, and then hunt. */
export interface BeastTab extends TabBase {
  kind: 'beast';
  dot: Dot;
  state: Asking<'none', 'NianShouInfo'>;
  enter: Asking<'none', 'none'>;
  feed: Asking<'IntMsg', 'IntMsg'>;
  ranking: Asking<'none', 'ArenaRankInfo'>;
  /** The map on which it is hunted. */
  map: string;
  /** Constants of the feast: what one meal is, how many go together, and how often a day one may go there. */
  meal: string;
  meals: string;
  visits: string;
  /** Who has struck it hardest, and what each place brings. */
  list: DialogName;
  places: Table;
}

export type FeastTab =
  SignTab | PackTab | ChainTab | FestTab | PassTab | StallTab | BoxesTab | BeltTab | BoardTab | BeastTab;
export type TabKind = FeastTab['kind'];
export type TabOf<Kind extends TabKind> = Extract<FeastTab, { kind: Kind }>;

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
  /** The function of the game behind which it lies. */
  system?: string;
  /** Its button in the town, where no function has one for it. */
  button?: { name: string; text: string };
  hub: DialogName;
  /** Lit while one of its dots is, and the check that decides about all of them. */
  group: Dot;
  check: string;
  start: { on: 'INIT_MANAGER' | 'MAINUI_INIT_FINISH'; step: number };
  /** What its stall takes, and what its game costs; empty: it has none. */
  currency: string;
  ticket: string;
  /** The article that is its ticket. */
  ticketGoods: string;
  constants: Table;
  /** The one that names a dungeon which is there as long as the feast. */
  dungeon?: string;
  /** A gift for newcomers, and the message that opens it. */
  envelope?: { view: DialogName; open: Asking<'none', 'none'> };
  /** Told after an exchange. */
  refresh: Extract<keyof typeof EventType, `${string}_EXCHANGE_REFRESH` | 'NEW_YEAR_REFRESH' | 'QRJ_REFRESH'>;
  shared?: Shared;
  tabs: readonly FeastTab[];
}

export const tabOf = <Kind extends TabKind>({ tabs }: Feast, kind: Kind): TabOf<Kind> | undefined =>
  tabs.find((tab): tab is TabOf<Kind> => tab.kind === kind);

/** All that a tab can light, and all that a feast can. */
export const dotsOf = (tab: FeastTab): RedPoint[] => {
  const names = tab.kind === 'packs' ? tab.shelves.map((shelf) => shelf!.dot) : 'dot' in tab ? [tab.dot!] : [];
  return names.map((name) => RedPointId[name]);
};
export const allDotsOf = ({ tabs }: Feast): RedPoint[] => tabs.flatMap(dotsOf);
