/*
 * Opens item tips for gear against chosen sets of worn items, and shows item cells with their
 * marks in three sizes. A button names a case; `showTip` turns the case into sample items, writes
 * them to the player's body and bag through `ItemManager`, and then opens the tip for the item in
 * the bag. The tips thus work on the shared game state, which each tap sets up again. The cells
 * need none of this and are made directly from `markSamples`.
 */
import { ItemIndex } from '../../src/core/constants/codes';
import { GlobalData } from '../../src/core/record/global-data';
import type { Child } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { ScrollView } from '../../src/engine/scroll/scroll-view';
import { ItemManager } from '../../src/items/model/item-manager';
import type { ItemInfo, KnownItem } from '../../src/items/model/piece';
import { cellContentOf, ItemCell } from '../../src/items/widgets/item-cell';
import { Box, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Label } from '../../src/ui/kit/label';
import { Heading } from '../../src/ui/kit/panel';
import { TipsBtnType, TipsViewType } from '../../src/ui/tips/tips-const';
import { TipsManager } from '../../src/ui/tips/tips-manager';
import type { Page } from '../page';

const { bodyEquip1, pteEquipBag } = ItemIndex;

/**
 * Splits the values by position: the first two become main attributes, the rest additional ones.
 * For `sword`, `minAttackVal` 61 and `maxAttackVal` 78 are main, and `baoJiVal` and `hpVal`
 * additional, so the order in the list matters. Numbers become text, since the attributes hold
 * their values as strings.
 */
const rolledStats = (score: number, values: readonly (readonly [id: string, value: number])[]): Partial<ItemInfo> => ({
  isRandomAttr: 1,
  zhanli: score,
  itemLv: 22,
  mainAttr: values.slice(0, 2).map(([strValue, value]) => ({ strValue, strValue2: `${value}` })),
  appAttr: values.slice(2).map(([strValue, value]) => ({ strValue, strValue2: `${value}` })),
  forgeAttr: [
    { attrName: 'baoJiVal', attrParam: '22', quality: 2 },
    { attrName: 'hpVal', attrParam: '40', quality: 4 },
  ],
  forgeScore: [30, 30, 30, 30, 30, 30],
});

const sword = rolledStats(480, [
  ['minAttackVal', 61],
  ['maxAttackVal', 78],
  ['baoJiVal', 26],
  ['hpVal', 90],
]);

/**
 * Counts over all cases and taps, so that two sample items never share a `uuid`, even if the same
 * case is opened twice.
 */
let count = 0;
/**
 * Fills in neutral values for a plain item, then lets `more` overwrite them, which is why it is
 * spread last. With `sword`, `isRandomAttr` turns from 0 to 1 and the empty attribute lists are
 * replaced. The cast is needed because only a part of the fields of `ItemInfo` is given.
 */
const createItem = (tempId: string, currIndexX: number, currIndexY: number, more: Partial<ItemInfo> = {}): ItemInfo =>
  ({
    tempId,
    uuid: `sample${++count}`,
    count: 1,
    currIndexX,
    currIndexY,
    isBind: 0,
    isLock: 0,
    isRandomAttr: 0,
    mainAttr: [],
    specificAttr: [],
    appAttr: [],
    forgeAttr: [],
    forgeScore: [],
    stone: 0,
    overTime: 0,
    ...more,
  }) as unknown as ItemInfo;

/**
 * The keys of `worn` are slot numbers and its values are ids. `more` applies to the viewed item
 * alone; worn items keep the plain values of `createItem`.
 */
type Case = readonly [worn: Readonly<Record<number, string>>, viewed: string, more?: Partial<ItemInfo>];

const RING_ID = 'E2203048';
/**
 * Adds 36 to get the last two digits: 2 gives `F1204038`, 5 gives `F1204041`. The argument isn't
 * necessarily the slot in which the item is worn: in `Suit`, slot 5 holds the piece for 4, and
 * slot 7 the piece for 5.
 */
const setItemId = (place: number) => `F12040${36 + place}`;

/** Worn items by slot, and the item whose tip is shown. */
const cases: Readonly<Record<string, Case>> = {
  'First ring': [{}, RING_ID],
  'Second ring': [{ 12: 'F0010002' }, RING_ID],
  'Third ring': [{ 12: 'F0010002', 13: 'E2204048' }, RING_ID],
  Greatsword: [{ 0: 'E0010003' }, 'E2203000', sword],
  'Third blade': [{ 0: 'E2102001', 1: 'E0030005' }, 'E2203001', sword],
  'Sword for a staff': [{ 0: 'E2203000' }, 'E2203001', sword],
  'Staff for two': [{ 0: 'E0030001', 1: 'E0030002' }, 'E2202008'],
  Worse: [{ 0: 'E2204000' }, 'E2101000'],
  Unique: [{ 12: 'E2205048' }, 'E2205048'],
  Suit: [
    { 2: 'E2103038', 3: setItemId(3), 5: setItemId(4), 7: setItemId(5) },
    setItemId(2),
    { ...sword, upgradeEquipLv: 5, leapEquipLv: 2 },
  ],
};

/** Cases that are shown for each container in which an item can lie. */
const comparisons = ['First ring', 'Second ring', 'Third ring'] as const;

/**
 * `name` has to be a key of `cases`. Level and vocation are set on every call, so that the outcome
 * doesn't depend on what another page has left in the player data. Both containers are filled
 * before the tip opens, also when nothing is worn: `First ring` passes an empty list for the body.
 */
function showTip(name: string, showBtnsType: TipsBtnType): void {
  const [worn, viewed, more] = cases[name]!;
  GlobalData.playerData.level = 24;
  GlobalData.playerData.vocation = 1;
  // Object keys are strings, so the slot is turned back into a number before it becomes
  // `currIndexY`.
  const items = Object.entries(worn).map(([place, tempId]) => createItem(tempId, bodyEquip1, Number(place)));
  const item = createItem(viewed, pteEquipBag, 0, more);
  ItemManager.initItemInfo({ weidu: bodyEquip1, items });
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: [item] });
  TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData: item });
}

/**
 * Each row pairs an item with the options that bring out one kind of mark. Some marks need both
 * sides, such as `isLock` on the item and `showLock` in the options.
 */
const markSamples: readonly (readonly [item: KnownItem, options: Parameters<ItemCell['init']>[1]])[] = [
  [{ tempId: 'E2204000' }, { showBetter: true, isShowLv: true, showPoint: true }],
  [{ tempId: 'E2103002' }, { isShowLv: true }],
  [{ tempId: 'E2203008' }, { showNotWear: true, isShowLv: true }],
  [
    { tempId: 'E2103012', isLock: 1 },
    { showLock: true, isShowLv: true },
  ],
  [{ tempId: 'E3204001' }, { showSet: true, isShowLv: true }],
  [{ tempId: 'E2204001', huanHEquipId: 'E0010003' }, { isShowHuanHua: true }],
  [{ tempId: 'E2205001', source: 1 }, { isShowLv: true }],
  [{ tempId: 'I0020005', count: 118 }, {}],
  [{ tempId: 'I0030040', count: 1 }, { isHighest: true }],
];

/**
 * Makes new cells on each call, because the page shows the same samples once for every size. A
 * call returns ten: nine from `markSamples` and the rune.
 */
function cellsOf(size: number): Child {
  const cells = markSamples.map(([item, options]) => {
    const cell = make(ItemCell, { size });
    cell.init(item, options);
    return cell;
  });
  // Cell of a rune.
  const content = { ...cellContentOf({ tempId: 'I0020005' }, {})!, sign: 'mage' } as const;
  // This cell gets finished content instead of an `init` call, since `sign` is added to what
  // `cellContentOf` returns.
  return [...cells, make(ItemCell, { size, content })];
}

/** One row for each container: the tip compared with no, one and two worn items. */
const containerRows = Object.entries(TipsBtnType).map(([name, context]) => (
  <Row gap={10}>
    <Label look="caption" text={name} fit style={{ width: 210 }} />
    {comparisons.map((rival, count) => (
      <Button name={`${name}${count}`} size="small" text={`${count}`} grow={1} onTap={() => showTip(rival, context)} />
    ))}
  </Row>
));

const GearTips = () => {
  // With a basis of 0, the list takes the height that is left on the page instead of that of its
  // content, so the content can scroll.
  const list = make(ScrollView, { style: { flexGrow: 1, flexBasis: 0 }, contentStyle: { gap: 14, padding: 6 } });
  list.children = [
    <Heading text="Marks" />,
    [102, 84, 72].map((size) => (
      <Box gap={9} style={{ flexWrap: 'wrap' }}>
        {cellsOf(size)}
      </Box>
    )),
    <Heading text="Against what is worn" />,
    <Box gap={10} style={{ flexWrap: 'wrap' }}>
      {Object.keys(cases).map((name) => (
        <Button size="small" text={name} onTap={() => showTip(name, TipsBtnType.Bag)} />
      ))}
    </Box>,
    <Heading text="Where it lies, and how many are worn" />,
    containerRows,
  ];
  return list;
};

export const page: Page = { title: 'Gear tips', place: 23, make: GearTips };
