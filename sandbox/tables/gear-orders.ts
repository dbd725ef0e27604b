/*
 * Turns two compact lists, one of wanted items and one of wanted gear, into order rows of a single
 * table. Both lists go through rowOf, which adds the shared columns, while the calls below supply
 * what differs: icon, type and the conditions in param. Gear orders also work out their own
 * reward, whereas item orders state it in the list.
 */
import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { ORDER_TYPE_GEAR, ORDER_TYPE_ITEM, type OrderRow } from '../../src/items/vault/order-tables.ts';
import { GearQuality, gearId } from './gear.ts';
import { gearKindByName } from './gear-kinds.ts';
import { addRows } from './tables.ts';

const FACTION = 1;

type Award = readonly (readonly [id: string, count: number])[];
/**
 * Puts the extra items first and the gold last: pay(600, ['I0030040', 4]) gives [['I0030040', 4],
 * ['10002', 600]]. Counts stay numbers here, and rowOf turns them into strings.
 */
const pay = (gold: number, ...more: Award): Award => [...more, ['10002', gold]];

/**
 * The item id serves twice, as the icon of the order and as its param.
 */
type Wanted = readonly [name: string, explain: string, item: string, quality: number, award: Award];

// biome-ignore format: a table, one order to a line
const goods: readonly Wanted[] = [
  ['Leaves for the Infirmary', 'The healers have patients, but no herbs.', 'I0030001', 1, pay(300)],
  ['Hides by the Cartload', 'Somebody builds boats, and tells nobody why.', 'I0030002', 1, pay(300)],
  ['A Veil of Dusk', 'The buyer wears a veil, and pays at once.', 'I0030003', 2, pay(600, ['I0030040', 4])],
  ['Moonlight, Bottled', 'For a lantern that must never go out.', 'I0030004', 3, pay(900, ['I0020005', 2])],
  ['Copper for the Bells', 'The old bells ring a little too low.', 'I0030005', 1, pay(300)],
  ['Redcaps, Fresh', 'The cook insists, and so do the guests.', 'I0030006', 1, pay(300)],
  ['Potions for the Watch', 'Nights are long on the harbour wall.', 'I0010001', 1, pay(250)],
  ['Lore for Sale', 'A scholar wants to read what others only use.', 'I0020030', 2, pay(800, ['I0010011', 3])],
];

/**
 * Levels run from `from` to `to`, quality is the lowest one listed, and a count left out means 1.
 * The kind has to match a name in gearKinds exactly, or reading its mainType throws while the
 * module loads. Only that mainType goes into param, and Helm shares it with Hood, Cap and Coif.
 */
type Piece = readonly [
  name: string,
  explain: string,
  kind: string,
  from: number,
  to: number,
  quality: number,
  count?: number,
];

// biome-ignore format: a table, one order to a line
const pieces: readonly Piece[] = [
  ['Helms for the Harbour Watch', 'Salt has eaten the old helms.', 'Helm', 1, 30, 1],
  ['Boots That Stay Dry', 'The tide comes in twice a day.', 'Boots', 1, 30, 1],
  ['Gloves for Cold Ropes', 'Wet ropes bite. Ask any sailor.', 'Gauntlets', 1, 30, 1],
  ['A Ring for a Captain', 'The captain says it is for luck.', 'Ring', 1, 40, 1],
  ['Two Rings, and No Questions', 'There will be a wedding, perhaps.', 'Ring', 10, 60, 2, 2],
  ['Cloaks Against the Spray', 'Any colour but white: salt shows.', 'Cloak', 1, 40, 1],
  ['Belts With Good Buckles', 'The old buckles opened in a storm.', 'Waistguard', 1, 40, 1],
  ['Shoulders to Lean On', 'For a ship’s figurehead, of all things.', 'Pauldrons', 10, 50, 2],
  ['A Blade for Somebody Small', 'The blade may be small, but sharp.', 'Sword', 1, 40, 1],
  ['Long Arms for the Gate', 'The guards have to reach over the bars.', 'Polearm', 10, 60, 2],
  ['Shields for the Regatta', 'They will be painted before the race.', 'Shield', 1, 50, 1],
  ['Bracers for the Rowers', 'Bring a pair. Rowers have two arms.', 'Vambraces', 1, 50, 1, 2],
  ['A Necklace With a Story', 'The story may be made up.', 'Necklace', 10, 60, 2],
  ['Trousers, Warm', 'The north wind has opinions.', 'Greaves', 1, 50, 1],
  ['A Breastplate for Show', 'It will hang above a fireplace.', 'Breastplate', 20, 60, 3],
  ['Charms for the Nets', 'The fish have got used to the old charms.', 'Charm', 1, 60, 1],
];

/**
 * Quality belongs here because rowOf also derives bindGoldConsume from it: 5 for quality 1, 15 for
 * quality 3.
 */
type Start = Pick<OrderRow, 'id' | 'name' | 'explain' | 'quality'>;

/** Builds the row of an order. */
const rowOf = (start: Start, award: Award, rest: Pick<OrderRow, 'icon' | 'type' | 'param'>): OrderRow => ({
  ...start,
  classify: FACTION,
  award: award.map(([id, count]) => [id, `${count}`]),
  bindGoldConsume: 5 * start.quality,
  ...rest,
});

// Ids follow the position in each list, so a row put in the middle renumbers those after it, and a
// 51st item order would reach the gear ids at 1051. "Two Rings, and No Questions" has index 4,
// quality 2 and count 2: its id is 1055, it pays 1600 gold and 4 of I0020005, and it lists the
// qualities '2' to '5'. The icon is the id of a level 20 piece, whatever levels the order asks
// for.
addRows<OrderRow>(DataFileName.HuozhanData, [
  ...goods.map(([name, explain, icon, quality, award], i) =>
    rowOf({ id: `${1001 + i}`, name, explain, quality }, award, { icon, type: ORDER_TYPE_ITEM, param: [[icon]] }),
  ),
  ...pieces.map(([name, explain, kind, from, to, quality, count = 1], i) =>
    rowOf({ id: `${1051 + i}`, name, explain, quality }, pay(400 * quality * count, ['I0020005', quality * count]), {
      icon: gearId({ set: ItemIndex.bodyEquip1, lv: 20, quality, kind: gearKindByName(kind) }),
      type: ORDER_TYPE_GEAR,
      param: [
        [`${from}`, `${to}`],
        Array.from({ length: GearQuality.MYTHIC + 1 - quality }, (_, j) => `${quality + j}`),
        [`${gearKindByName(kind).mainType}`],
        [`${count}`],
      ],
    }),
  ),
]);
