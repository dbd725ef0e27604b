/*
 * Builds the fixed list of tabs for a collection screen. Every tab carries its own counting
 * function and a few parts, and a part says which dialog to open, which type belongs to it and
 * which red dot it shows. A last pass derives the dots of a tab from its parts, so a dot is
 * written down just once. Counts come from the manager on each call, so no player data is kept
 * here.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { CangManager } from './cang-manager';
import { GEAR_CARDS, MONSTER_CARDS } from './card-tables';

export interface CollectionPart {
  text: string;
  /** Type of the cards or rewards. */
  type: number;
  background: string;
  view: DialogName;
  redPoint: RedPoint;
}

interface CollectionTab {
  text: string;
  parts: readonly CollectionPart[];
  /** Number of cards or rewards of a type that the player has, and of all. */
  count: (type: number) => [done: number, all: number];
  redPoints: readonly RedPoint[];
}

/**
 * Looked up at each call, so importing this module does not need the manager to exist yet.
 */
const manager = () => CangManager.getInstance();
const { CangPinUpLvView, CangPinSuitView, CangPingShouJiView } = DialogName;
const { cangpin_1_4, cangpin10_1_4, cangpin_2_4, cangpin10_2_4, cangpin_3_0, cangpin_3_1, cangpin_3_2 } = RedPointId;

/**
 * `picture` must be a single digit, because the name already contains the leading zero: 4 gives
 * `cangping_bg_04`.
 */
const makePart = (
  text: string,
  type: number,
  picture: number,
  view: DialogName,
  redPoint: RedPoint,
): CollectionPart => ({
  text,
  type,
  view,
  redPoint,
  background: `cangping_bg_0${picture}`,
});

/**
 * The type leaves out `redPoints` because the export below adds them.
 */
const tabs: readonly Omit<CollectionTab, 'redPoints'>[] = [
  {
    text: 'Collections',
    parts: [
      makePart('Monster Collection', MONSTER_CARDS, 4, CangPinUpLvView, cangpin10_1_4),
      makePart('Gear Collection', GEAR_CARDS, 3, CangPinUpLvView, cangpin_1_4),
    ],
    count: (type) => manager().getCangActiveNumAndTotalNumByType(type),
  },
  {
    text: 'Set',
    parts: [
      makePart('Monster Combinations', MONSTER_CARDS, 2, CangPinSuitView, cangpin10_2_4),
      makePart('Gear Sets', GEAR_CARDS, 1, CangPinSuitView, cangpin_2_4),
    ],
    count: (type) => manager().getSuitActiveNumAndTotalNumByType(type),
  },
  {
    text: 'Collect',
    parts: [
      makePart('Quantity Rewards', 0, 7, CangPingShouJiView, cangpin_3_0),
      makePart('Lv Rewards', 1, 5, CangPingShouJiView, cangpin_3_1),
      makePart('Star Rank Rewards', 2, 6, CangPingShouJiView, cangpin_3_2),
    ],
    // Here the type is a kind of reward (0, 1 or 2) and not a card type, so it fits only this
    // count.
    count: (type) => manager().getShoujiNumAndTotalByType(type),
  },
];

/** Tabs of the collection screen, each with the parts of the collection that it lists. */
export const collectionTabs: readonly CollectionTab[] = tabs.map((tab) => ({
  ...tab,
  redPoints: tab.parts.map(({ redPoint }) => redPoint),
}));
