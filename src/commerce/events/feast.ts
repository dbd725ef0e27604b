import type { DataFileName } from '../../core/tables/data-file-name';
import type { catalogue } from '../../net/catalogue';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { IconName } from '../../ui/kit/icon-names';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import type { RedPointManager } from '../../ui/red-dots/red-point-manager';

type Catalogue = typeof catalogue;
/** Ids of the messages whose request and answer have these bodies. */
export type MessageWith<Request extends string, Answer extends string> = {
  [N in keyof Catalogue]: Catalogue[N] extends readonly [Request, Answer, string] ? N : never;
}[keyof Catalogue];

export type RedDotName = keyof typeof RedPointId;
export type Table = DataFileName;

/**
 * Messages that all tabs of a small event share: a request for the state, a claim, and a push that says which red dots
 * are lit.
 */
export interface SharedMessages {
  state: MessageWith<'IntMsg', 'NewYearInfo'>;
  claim: MessageWith<'Int2StrMsg', 'IntMsg'>;
  lit: MessageWith<'—', 'Int4StrMsg'>;
  /** Field of `RedPointManager` in which those dots are stored. */
  dots: keyof Pick<typeof RedPointManager, 'newyearStatus' | 'qrj_Status'>;
}

/** Numbers of the tabs in the shared messages. The lists of packs have consecutive numbers. */
export const TabNumber = { SIGN: 1, PACKS: 2, STALL: 4 } as const;

/** Data that every kind of tab has. A tab without messages of its own uses those that its event shares. */
export interface TabBase {
  /**
   * Texts on the tab and above its page. Without a title the page shows the event's name. A page without a text has no
   * tab.
   */
  text: string;
  title?: string;
  view: DialogName;
  /** Key of the rules behind the "?" button. */
  rule?: string;
  /** Icon in place of the text, where there are too many tabs for texts. */
  icon?: IconName;
  /** Name of the page's picture, if it isn't the one of the event. */
  scene?: string;
  /** Key of the page's picture in `banners`, if it isn't the one for the tab's kind. */
  banner?: string;
  /** Red dot of the tab. Where a page has several lists, each list has a dot of its own. */
  dot?: RedDotName;
  shelves?: readonly ({ text: string; dot: RedDotName } | undefined)[];
}

/** Data of the tabs, by kind. Each kind adds its own type in the `tab.ts` of its folder. */
// biome-ignore lint/suspicious/noEmptyInterface: the kinds fill it
export interface TabsByKind {}

export type TabKind = keyof TabsByKind;
export type TabOf<Kind extends TabKind> = TabsByKind[Kind];
export type FeastTab = TabsByKind[TabKind];

/** Description of a seasonal event. Client and server read the same one, so a new event only needs another file. */
export interface Feast {
  /** Name of the event in GM commands and in the names of its pictures. */
  name: string;
  title: string;
  /** Colour of the event's dialog. */
  cloth: string;
  /**
   * Ids of two times in `activityOpenTimeData`, or of features that are open for a while: the event, and its stall.
   * Without them, the event's dates differ from player to player.
   */
  window?: string;
  stallWindow?: string;
  /** Push that says whether the event is on, and whether its stall is open. */
  opens?: MessageWith<'—', 'Int2Msg'>;
  /** Text of the countdown. Default: "Ends in {0}". */
  timeText?: string;
  /** Id of the feature that unlocks the event. */
  system?: string;
  /** Button of the event in the town, if no feature of the game brings one. */
  button?: { name: string; text: string };
  hub: DialogName;
  /** Red dot that is lit while one of the event's dots is, and the name of the check for all of them. */
  group: RedDotName;
  check: string;
  start: { on: 'INIT_MANAGER' | 'MAINUI_INIT_FINISH'; step: number };
  /**
   * Item ids of the stall's currency and of the tickets for draws, if the event's constants don't name them. Empty:
   * there is none.
   */
  currency: string;
  ticket: string;
  /** Id of the shop article that sells tickets. */
  ticketGoods: string;
  constants: Table;
  /** Table with the names of the pages' pictures. Pages that are missing there show the game's own pictures. */
  banners?: Table;
  /** Whether the pass, the packs and the stall have pictures of their own, if no table names others. */
  hasPictures?: true;
  /** Key of the constant that names a dungeon which is open during the event. */
  dungeon?: string;
  /** Gift for new players, and the message that opens it. */
  envelope?: { view: DialogName; open: MessageWith<'none', 'none'> };
  shared?: SharedMessages;
  tabs: readonly FeastTab[];
}

export const tabOf = <Kind extends TabKind>({ tabs }: Feast, kind: Kind): TabOf<Kind> | undefined =>
  tabs.find((tab): tab is TabOf<Kind> => tab.kind === kind);

/** Returns a constant of an event. Empty: there is none. */
export type ReadConstant = (key: string) => string;

export const currencyOf = ({ currency }: Feast, read: ReadConstant): string =>
  read('exChangeItemId') || read('hdItemId') || currency;

/** Returns the price of the given number of draws. Ten draws can have a price of their own. */
export function costOf({ ticket }: Feast, read: ReadConstant, draws = 1): readonly [ticket: string, count: number] {
  const forAll = draws > 1 ? read('xunBaoCost10') : '';
  const cost = forAll || read('zhuanPanCost') || read('xunBaoCost') || ticket;
  const [id = '', count = 1] = cost.split(',');
  return [id, Number(count) * (forAll ? 1 : draws)];
}

/** Returns the red dots of a tab: one for the tab, and one for each of its lists. */
export const dotsOf = ({ dot, shelves = [] }: TabBase): RedPoint[] =>
  [dot, ...shelves.map((shelf) => shelf?.dot)].flatMap((name) => (name ? [RedPointId[name]] : []));
export const allDotsOf = ({ tabs }: Feast): RedPoint[] => tabs.flatMap(dotsOf);
