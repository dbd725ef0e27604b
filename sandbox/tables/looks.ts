import { SkinType } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import {
  type AvatarRow,
  type LookRow,
  type LookStepRow,
  type OutfitRow,
  type OutfitStarRow,
  type TitleRow,
  WaiGuanType,
} from '../../src/growth/looks/look-rules.ts';
import type { DialogName } from '../../src/ui/dialogs/dialog-name.ts';
import type { QualityId } from '../../src/ui/kit/theme.ts';
import { races, vocations } from './characters.ts';
import { feastThings } from './feasts/things.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { skinOf } from './skins.ts';
import { addRows } from './tables.ts';

const { TouXiang, ChengHao, Skin } = WaiGuanType;

/** Appearance that a player can own. It doesn't change his race: a dwarf in a sailor's clothes stays a dwarf. */
export interface Appearance {
  type: WaiGuanType;
  row: Readonly<LookRow>;
  /** Key that is the same for all rows of one appearance. */
  kind: string;
  /** Highest level or star. */
  most: number;
  /** Milliseconds for which the player owns the appearance. 0: for ever. */
  lasts: number;
}
/** All appearances, by type and id. */
export const appearances = new Map<string, Appearance>();
export const lookId = (type: number, id: string): string => `${type}/${id}`;

const HOUR = 3_600_000;
const limits: readonly (readonly [lasts: number, limit: string])[] = [
  [0, 'Permanent'],
  [HOUR, '1 hour'],
  [30 * 24 * HOUR, '30 days'],
];

const addAppearance = (type: WaiGuanType, row: Readonly<AvatarRow | OutfitRow>, kind = row.id, lasts = 0): void => {
  const most = 'maxStar' in row ? row.maxStar : row.maxLv;
  appearances.set(lookId(type, row.id), { type, row, kind, most, lasts });
};

const common = { itemid: [], unlock: 1, ignore: 0, race: 0, job: 0, limit: limits[0]![1] };
const own = { ...common, unlock: 0, quality: 1 as const, sort: 0 };

const allFigures = races.flatMap((people, race) =>
  vocations.map((vocation, job) => ({ model: `${people}_${vocation}`, race: race + 1, job: job + 1 })),
);
const capitalize = (word: string): string => word[0]!.toUpperCase() + word.slice(1);

const { april, halfyear, newbie, treasure, newyear, valentine } = feastThings;
/** Appearances that only a seasonal event has: their icon, the event's title, and the dialog of its hub. */
const eventAppearances = new Map<string, readonly [iconId: string, feast: string, hub: DialogName]>([
  [april.avatar, ['blue_salmon', 'April Fools', 'AprilFoolsDlg']],
  [april.title, ['red_jester_hat', 'April Fools', 'AprilFoolsDlg']],
  [halfyear.title, ['purple_visored_helm', 'Half a Year', 'HalfYearDlg']],
  [newbie.title, ['white_goat', 'Welcome', 'XinShouActDlg']],
  [treasure.title, ['steel_trench_spade', 'Mystery Treasure', 'ShenMiBaoZangDlg']],
  [newyear.title, ['gold_alarm_clock', 'Happy New Year', 'NewYearDlg']],
  [valentine.title, ['red_rose', "Valentine's Day", 'SpecialDlg']],
]);

/** Adds the items that unlock appearances. Players can also use them in the bag. */
function addUnlockItems(type: WaiGuanType, what: string, iconId: string, rows: readonly Readonly<LookRow>[]): void {
  const keys = new Map(rows.map((row) => [row.itemid[0]!, row]));
  addGoods(
    [...keys].map(([id, { name, quality }]) => {
      const [ownIcon, feast, hub] = eventAppearances.get(id) ?? [];
      return [
        id,
        quality - 1,
        name,
        ownIcon ?? iconId,
        {
          mainType: 7,
          mainTypeName: what,
          canUse: 1,
          desc: `Unlocks this ${what.toLowerCase()}.`,
          basicMP1Par: [materialForDuplicate(type, quality).join()],
          ways: [feast && hub ? [feast, 'open', hub] : itemSources.vault],
        },
      ];
    }),
  );
}

/** Materials for levels and stars, by type of appearance. */
export const [INK, WAX, THREAD] = ['I0051000', 'I0052000', 'I0053000'] as const;
/** Material that a player gets for an unlock item whose appearance he owns already. */
export const materialForDuplicate = (
  type: WaiGuanType,
  quality: number,
): readonly [material: string, count: number] => [[INK, WAX, THREAD][type]!, 5 * quality];
const material = { ...MATERIAL, ways: [itemSources.vault] };
addGoods([
  [INK, 2, "Painter's Ink", 'purple_bottle', { ...material, desc: 'Raises the level of avatars, stroke by stroke.' }],
  [WAX, 2, "Herald's Wax", 'red_token', { ...material, desc: 'Raises the level of titles, seal by seal.' }],
  [
    THREAD,
    3,
    'Moon Thread',
    'silver_thread',
    { ...material, desc: 'Adds stars to outfits. Tailors sew with it at night.' },
  ],
]);

// Avatars

const MAX_AVATAR_LEVEL = 10;
const bonus = (quality: number, ...kinds: readonly (readonly [id: string, each: number])[]) => ({
  magics: kinds.map(([id]) => id),
  magicsPars: kinds.map(([, each]) => each * quality),
});

const faces: readonly AvatarRow[] = allFigures.map(({ model, race, job }) => ({
  id: `1${race}${job}`,
  name: 'Own Face',
  ...own,
  avatarIcon: `head_${model}`,
  race,
  job,
  ...bonus(1, ['hpVal', 20]),
  maxLv: MAX_AVATAR_LEVEL,
}));

// biome-ignore format: a table, one row to a line
const avatars: readonly AvatarRow[] = ([
  ['Grey Hermit', 2, 'dwarf_mage'],
  ['Moss Boar', 2, 'boar_moss'],
  ['Sproutling', 2, 'sprout'],
  ['Tinker', 3, 'tinker_hunter'],
  ['Fen Priest', 3, 'fenfolk_priest'],
  ['Horned Brute', 3, 'horned'],
  ['Night Moth', 4, 'moth_night'],
  ['Stone Warden', 4, 'stonehorn_warrior'],
  ['Firebird', 5, 'bird_fire'],
  ['Winter Queen', 5, 'sylvan_frost'],
  ['Old King', 6, 'boss_old'],
  ['Paper Fish', 5, 'fool'],
] as const).map(([name, quality, model], i) => ({
  id: `${201 + i}`, name, ...common, quality, avatarIcon: `head_${model}`,
  itemid: [`I00511${String(i + 1).padStart(2, '0')}`, '1'], sort: i + 1,
  ...bonus(quality, ['hpVal', 20], ['baoJiVal', 5]), maxLv: MAX_AVATAR_LEVEL,
}));

for (const row of faces) addAppearance(TouXiang, row, 'face');
for (const row of avatars) addAppearance(TouXiang, row);
addRows<AvatarRow>(DataFileName.TouXiangData, [...faces, ...avatars]);
addUnlockItems(TouXiang, 'Avatar', 'white_mask_papers', avatars);

// Titles

const MAX_TITLE_LEVEL = 5;

// biome-ignore format: a table, one row to a line
const titles: readonly TitleRow[] = ([
  ['First Light', 3, 'sapphire'],
  ['Herbalist', 2, 'mint'],
  ['Hour of Glory', 3, 'steel', { limit: 1 }],
  ['Wolfsbane', 4, 'ruby'],
  ['Moonwatcher', 4, 'amethyst'],
  ['Master of Trials', 4, 'steel'],
  ['Friend of Bees', 3, 'gold'],
  ['Dragon Friend', 5, 'gold'],
  ['King of the Arena', 6, 'gold'],
  ['Nobody at All', 6, 'steel', { isHidden: true }],
  // Titles of mentors, in the order of the mentors' levels.
  ['Left the Light On', 2, 'gold'],
  ['Mind the Gap', 3, 'steel'],
  ['Stand Behind Me', 3, 'sapphire'],
  ['Soup Is Ready', 4, 'ruby'],
  ['I Was There', 4, 'amethyst'],
  ['This Way, Everybody', 5, 'mint'],
  ['Look Up', 6, 'gold'],
  ['Certified Fool', 6, 'ruby'],
  ['Half a Hero', 6, 'amethyst'],
  ['Whose Goat Is This', 4, 'mint'],
  ['Dug Here Before', 5, 'gold'],
  ['Still Awake', 5, 'sapphire'],
  ["Somebody's Somebody", 5, 'ruby'],
] as readonly [string, QualityId, string, { limit?: number; isHidden?: boolean }?][]).map(
  ([name, quality, colour, { limit = 0, isHidden = false } = {}], i) => ({
    id: `${i + 1}`, name, ...common, quality,
    avatarIcon: `title_${colour}_${name.toLowerCase().replaceAll(' ', '_')}`,
    itemid: [`I00521${String(i + 1).padStart(2, '0')}`, '1'], sort: i + 1, limit: limits[limit]![1],
    ...bonus(quality, ['defenseVal', 5], ['mingZhongVal', 5]), maxLv: MAX_TITLE_LEVEL, isHideTitle: Number(isHidden),
  }),
);

for (const row of titles) addAppearance(ChengHao, row, row.id, limits.find(([, limit]) => limit === row.limit)![0]);
addRows<TitleRow>(DataFileName.ChengHaoData, titles);
addUnlockItems(ChengHao, 'Title', 'scroll_white', titles);

/** Rows for the steps from each level to the next one. */
const stepsOf = (rows: readonly AvatarRow[], item: string): LookStepRow[] =>
  rows.flatMap(({ id, maxLv, quality }) =>
    Array.from({ length: maxLv - 1 }, (_, i) => ({
      key: `${id}_${i + 1}`,
      ConsMate: [[item, `${quality * (i + 1)}`]],
    })),
  );
addRows<LookStepRow>(DataFileName.TouXiangUplvData, stepsOf([...faces, ...avatars], INK));
addRows<LookStepRow>(DataFileName.ChengHaoUplvData, stepsOf(titles, WAX));

// Outfits

const MAX_STARS = 5;
/** Stars from which an outfit shows more. */
const STARS_WITH_DETAILS = [5, 3] as const;
/** Talent points that the last star gives. */
export const TALENT_POINTS = 2;

const bodies: readonly OutfitRow[] = allFigures.map(({ model, race, job }) => ({
  id: skinOf(race, job),
  name: capitalize(vocations[job - 1]!),
  ...own,
  avatarIcon: model,
  race,
  job,
  ...bonus(0),
  type: SkinType.Default,
  maxStar: 0,
}));

interface Costume {
  /** Digit in the id that no other costume has. */
  id: number;
  name: string;
  quality: QualityId;
  /** Word for the costume in the names of models. */
  look: string;
  /** Whether the last star gives talent points. */
  isWise?: boolean;
}

/** Rows of a costume that everybody can wear, one for each race. */
const costumeRows = ({ id, name, quality, look }: Costume): OutfitRow[] =>
  races.map((people, race) => ({
    id: `3${id}${race + 1}`,
    name,
    ...common,
    quality,
    avatarIcon: `${people}_${look}`,
    race: race + 1,
    itemid: [`I005310${id}`, '1'],
    sort: id,
    ...bonus(quality, ['attackStrenVal', 2], ['hpVal', 40], ['defenseVal', 4], ['baoJiVal', 3]),
    type: SkinType.Other,
    maxStar: MAX_STARS,
  }));

// biome-ignore format: a table, one row to a line
const costumes: readonly Costume[] = [
  { id: 1, name: 'Harvest Home', quality: 2, look: 'harvest' },
  { id: 2, name: 'Sailor of the Mist', quality: 3, look: 'sailor' },
  { id: 3, name: 'Gardener', quality: 3, look: 'gardener' },
  { id: 4, name: 'Lantern Keeper', quality: 4, look: 'lantern' },
  { id: 5, name: 'Moonreaper', quality: 4, look: 'night' },
  { id: 6, name: 'Winter Queen', quality: 5, look: 'frost' },
  { id: 7, name: 'Crown of Stars', quality: 5, look: 'star', isWise: true },
  { id: 8, name: 'Ember Knight', quality: 6, look: 'ember', isWise: true },
];

const starsOf = ({ id, type, avatarIcon, quality, maxStar }: OutfitRow, isWise = false): OutfitStarRow[] =>
  Array.from({ length: maxStar + 1 }, (_, lv) => ({
    key: `${id}_${lv}`,
    id,
    lv,
    type,
    avatarSpine: `${avatarIcon}${STARS_WITH_DETAILS.find((star) => lv >= star) ?? ''}`,
    ConsMate: lv < maxStar ? [[THREAD, `${quality * (lv + 1)}`]] : [],
    rates: lv / 5,
    talent: isWise && lv === MAX_STARS ? TALENT_POINTS : 0,
  }));

const outfits = costumes.map((costume) => ({ costume, rows: costumeRows(costume) }));
const outfitStars = [
  ...bodies.flatMap((row) => starsOf(row)),
  ...outfits.flatMap(({ costume, rows }) => rows.flatMap((row) => starsOf(row, costume.isWise))),
];
/** Stars of outfits, by their keys. */
export const stars: ReadonlyMap<string, OutfitStarRow> = new Map(outfitStars.map((row) => [row.key, row]));

for (const row of bodies) addAppearance(Skin, row, 'body');
for (const { costume, rows } of outfits) for (const row of rows) addAppearance(Skin, row, `costume${costume.id}`);
addRows<OutfitRow>(DataFileName.PiFuData, [...bodies, ...outfits.flatMap(({ rows }) => rows)]);
addRows<OutfitStarRow>(DataFileName.PiFuAdvenData, outfitStars);
addUnlockItems(
  Skin,
  'Outfit',
  'robe',
  outfits.flatMap(({ rows }) => rows),
);

/** Material for the next level or star, by type of appearance and by key. */
export const steps: Readonly<Record<number, ReadonlyMap<string, LookStepRow>>> = {
  [TouXiang]: new Map(stepsOf([...faces, ...avatars], INK).map((row) => [row.key, row])),
  [ChengHao]: new Map(stepsOf(titles, WAX).map((row) => [row.key, row])),
  [Skin]: stars,
};

/** Items that unlock an appearance and are available all year. */
export const unlockItems = [...new Set([...appearances.values()].flatMap(({ row }) => row.itemid.slice(0, 1)))].filter(
  (id) => !eventAppearances.has(id),
);
