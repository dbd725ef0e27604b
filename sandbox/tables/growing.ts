/*
 * Fills three guide tables: tips that can lead the player to a dialog, a tab or an NPC, hints that
 * may name a check, and the advisers for a range of levels. Tips and hints are written as short
 * tuples, which `rowOf` expands to full rows. NPCs are written by name, and `person` turns the
 * names into ids while the module loads. The NPC table must be filled before that, so `npcs.ts` is
 * imported for its side effects alone.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../src/core/tables/rows.ts';
import type { GuideRow, TeacherRow } from '../../src/hud/growing/guide-table.ts';
import './npcs.ts';
import { addRows, tables } from './tables.ts';

/**
 * Short form of a row, in the order in which `rowOf` takes it apart. `more` holds the fields that
 * differ from the defaults, so that plain rows can leave it out.
 */
type Entry = readonly [
  id: string,
  icon: string,
  title: string,
  about: string,
  tiaozhuan: readonly string[],
  more?: Partial<GuideRow>,
];

/**
 * Expands an entry to a full row. `more` is spread last, so its fields replace the empty defaults:
 * 'zhiyin002' gets `pingfenType` 'Equip3' that way, and 'zhiyin008' its second target in
 * `tiaozhuan1`. Title and text share one field, and the line break stays even if the text is
 * empty: 'zhiyin110' gets 'Team Finder<br/>'.
 */
const rowOf = ([id, icon, title, about, tiaozhuan, more]: Entry): GuideRow => ({
  id,
  system: '',
  icon,
  wenben: `${title}<br/>${about}`,
  type: '',
  typeValue: '',
  remainItem: '',
  pingfenType: '',
  tiaozhuan,
  tiaozhuan1: [],
  ...more,
});

/**
 * Read once, when the module loads. The cast only informs the type checker, so nothing here checks
 * the rows.
 */
const people = tables.get(DataFileName.Npc) as readonly NpcRow[];
/**
 * Finds the id of an NPC by one whole word of his name, with the same capitals. If several names
 * contain the word, the first row wins. A word that no name contains throws here at load, because
 * the `!` has no effect at run time.
 */
const person = (name: string): string => people.find((row) => row.name.split(' ').includes(name))!.id;

/**
 * The same item is the one to check for and the one whose remaining number belongs to the row, so
 * both fields of `potions` use it. A tip and a hint share them.
 */
const POTION = 'I0010001';
const potions: Partial<GuideRow> = { type: 'checkBagNumber', typeValue: POTION, remainItem: POTION };
/** NPCs who reward helpers with potions, one for each faction. */
const [healer, healerOfClans] = ['Orla', 'Sefa'].map(person) as [string, string];

// biome-ignore format: a table, one row to a line or two
addRows<GuideRow>(DataFileName.ZhanDouZhiYinData, ([
  ['zhiyin001', 'scroll-unfurled', 'Following your quests', 'Quests pay in gold and gear', ['open', 'TaskDlg']],
  ['zhiyin002', 'crossed-swords', 'Finding Adventure Gear', 'Monsters of your level', ['goto'],
    { pingfenType: 'Equip3' }],
  ['zhiyin003', 'anvil-impact', 'Visiting the smith', 'Makes good gear better', ['open', 'BlacksmithDlg'],
    { system: 'so_blacksmith' }],
  ['zhiyin009', 'armor-upgrade', 'Enhancing your gear slots', 'The bonus stays with the slot', ['switch', '1', '1'],
    { system: 'so_qianghua', pingfenType: 'Qianghua' }],
  ['zhiyin004', 'guarded-tower', 'Finding Dungeon Gear', 'For the best gear', ['switch', '0'],
    { system: 'so_fuben', pingfenType: 'Equip2' }],
  ['zhiyin011', 'stairs', 'Descending the Stairs Below', 'Better gear with each floor', ['mainbottom', '0', '0', 'damijing'],
    { system: 'so_damijing' }],
  ['zhiyin010', 'archery-target', 'Training in the camp', 'Stats that last', ['open', 'XunlianDlg'],
    { system: 'so_xunlianying', pingfenType: 'Xunlianying' }],
  ['zhiyin005', 'star-medal', 'Asking a veteran', 'Veterans know what bites here', []],
  ['zhiyin006', 'spell-book', 'Choosing your skills', 'Each fight needs other skills', ['open', 'SkillPreSetDlg']],
  ['zhiyin007', 'breastplate', 'Wearing your best gear', 'Look into your bag', ['switch', '1', '0']],
  ['zhiyin012', '', 'Trading at the guild bank', '', ['open', 'GuildDlg', '2'],
    { system: 'so_family', type: 'checkBagItemType', typeValue: 'zhuangbei', remainItem: '10017' }],
  ['zhiyin008', 'health-potion', 'Taking potions along', 'Healers give you some for quests', ['npc', healer],
    { ...potions, tiaozhuan1: ['npc', healerOfClans] }],
] satisfies Entry[]).map(rowOf));

/** Hints, the most helpful first. */
// biome-ignore format: a table, one row to a line or two
addRows<GuideRow>(DataFileName.ZhanDouZhiYinData1, ([
  ['zhiyin109', 'guards', 'Taking partners along', '', ['regroup', 'companions'], { type: 'checkAlone' }],
  ['zhiyin110', 'magnifying-glass', 'Team Finder', '', ['regroup', 'finder'], { type: 'checkTeams' }],
  ['zhiyin111', 'armor-upgrade', 'Enhancing your gear slots', '', ['switch', '1', '1'],
    { system: 'so_qianghua', pingfenType: 'Qianghua' }],
  ['zhiyin101', 'breastplate', 'Wearing better gear', 'Look into your bag', ['switch', '1', '0']],
  ['zhiyin102', 'anvil-impact', 'Visiting the smith', 'Makes good gear better', ['open', 'BlacksmithDlg'],
    { system: 'so_blacksmith' }],
  ['zhiyin103', 'health-potion', 'Taking potions along', '', ['open', 'ShopDlg'], { ...potions, system: 'so_shangcheng' }],
  ['zhiyin104', 'guarded-tower', 'Training in the camp', 'More health with each lesson', ['open', 'XunlianDlg'],
    { system: 'so_xunlianying' }],
  ['zhiyin105', 'spell-book', 'Choosing other skills', '', ['open', 'SkillPreSetDlg'], { type: 'checkSpareSkills' }],
  ['zhiyin106', 'compass', 'Reaching easier goals', 'The guide rewards you with gear', ['open', 'MaoXianDlg'],
    { system: 'so_maoxianzhinan' }],
  ['zhiyin107', 'scroll-unfurled', 'Finishing your quests', '', ['open', 'TaskDlg'], { type: 'checkMainTask' }],
  ['zhiyin108', 'secret-book', 'Reading how others do it', 'Short tips about fights', ['open', 'GonglueDlg', 'fight'],
    { system: 'so_gongnengzhyin' }],
] satisfies Entry[]).map(rowOf));

/** NPCs who advise players, by the levels of their maps, for both halves of the world. */
// biome-ignore format: a table, one row to a line
const advisers: readonly (readonly [needLv: number, name: string, ofClans: string])[] = [
  [1, 'Hale', 'Garra'],
  [8, 'Pip', 'Asa'],
  [16, 'Hodge', 'Tuk'],
  [20, 'Isolde', 'Barnacle'],
  [26, 'Corby', 'Djenna'],
  [32, 'Varr', 'Uro'],
  [40, 'Bertram', 'Bertram'],
  [45, 'Vey', 'Vey'],
  [50, 'Thorne', 'Thorne'],
  [55, 'Skyhammer', 'Skyhammer'],
];
// Each adviser becomes a row with two NPC ids, `npcId` for the first name and `npcId1` for the
// second. From level 40 on both names are the same, so both ids are too: [40, 'Bertram',
// 'Bertram'] looks up one NPC twice. The rows keep the ascending order of levels in the list.
addRows<TeacherRow>(
  DataFileName.ZhanDouZhiYinData2,
  advisers.map(([needLv, name, ofClans]) => ({ needLv, npcId: person(name), npcId1: person(ofClans) })),
);
