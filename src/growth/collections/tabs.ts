/*
 * Describes the tabs of the collection screen as constant data: their texts, the parts under each
 * and the way to count progress. The parts link a type to a background, a dialog and a red dot.
 * The exported list is the same data with the dots of the parts gathered for each tab, so that a
 * tab can show whether one of its parts needs attention. Only the counting functions touch the
 * manager, and they do so when called.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { CangManager } from './cang-manager';
import { GEAR_CARD_TYPE, MONSTER_CARD_TYPE } from './card-tables';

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
 * A function and not a constant, so the manager is not fetched while modules are still loading.
 */
const manager = () => CangManager.getInstance();
const { CangPinUpLvView, CangPinSuitView, CangPingShouJiView } = DialogName;
const { cangpin_1_4, cangpin10_1_4, cangpin_2_4, cangpin10_2_4, cangpin_3_0, cangpin_3_1, cangpin_3_2 } = RedPointId;

/**
 * Completes the background's name with the picture number: 7 becomes `cangping_bg_07`. Numbers
 * above 9 would break the two-digit pattern.
 */
const makeCollectionPart = (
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
 * The type and the dot of a part must agree with the checks in `register.ts`, where for example
 * `cangpin_3_1` looks at the rewards of type 1. A mismatched pair would light the wrong part.
 */
const tabs: readonly Omit<CollectionTab, 'redPoints'>[] = [
  {
    text: 'Collections',
    parts: [
      makeCollectionPart('Monster Collection', MONSTER_CARD_TYPE, 4, CangPinUpLvView, cangpin10_1_4),
      makeCollectionPart('Gear Collection', GEAR_CARD_TYPE, 3, CangPinUpLvView, cangpin_1_4),
    ],
    count: (type) => manager().getCangActiveNumAndTotalNumByType(type),
  },
  {
    text: 'Set',
    parts: [
      makeCollectionPart('Monster Combinations', MONSTER_CARD_TYPE, 2, CangPinSuitView, cangpin10_2_4),
      makeCollectionPart('Gear Sets', GEAR_CARD_TYPE, 1, CangPinSuitView, cangpin_2_4),
    ],
    count: (type) => manager().getSuitActiveNumAndTotalNumByType(type),
  },
  {
    text: 'Collect',
    parts: [
      makeCollectionPart('Quantity Rewards', 0, 7, CangPingShouJiView, cangpin_3_0),
      makeCollectionPart('Lv Rewards', 1, 5, CangPingShouJiView, cangpin_3_1),
      makeCollectionPart('Star Rank Rewards', 2, 6, CangPingShouJiView, cangpin_3_2),
    ],
    // Counts rewards, so it takes the numbers 0 to 2 of the parts above and not the card types of
    // the other tabs.
    count: (type) => manager().getShoujiNumAndTotalByType(type),
  },
];

/** Tabs of the collection screen, each with the parts of the collection that it lists. */
export const collectionTabs: readonly CollectionTab[] = tabs.map((tab) => ({
  ...tab,
  redPoints: tab.parts.map(({ redPoint }) => redPoint),
}));
