/*
 * Turns a short table of features into the announcement fields that the preview reads, in a map by
 * feature id. A line's position in the table becomes its sort number, from 1 on, so moving a line
 * changes the order without further edits. Ids must differ, since a later line would replace an
 * earlier one in the map.
 */
import type { AnnouncementFields } from '../../src/hud/preview/preview-table.ts';
import { goods } from './items.ts';

/**
 * `count` is a number here and becomes text in the map: 20 bound diamonds turn into `[[id,
 * '20']]`.
 */
type Entry = readonly [id: string, picture: string, about: string, reward: string, count: number];

/** Features that are announced to players from level 5 to level 30, in this order. */
// biome-ignore format: a table, one row to a line
const entries: readonly Entry[] = [
  ['so_waiguan', 'robe', 'Dress like a hero', goods.boundDiamonds, 20],
  ['so_friend', 'three-friends', 'Keep in touch with friends', goods.boundGold, 300],
  ['so_blacksmith', 'anvil-impact', 'Makes good gear better', goods.refineStone, 2],
  ['so_fuben', 'guarded-tower', 'You find the best gear here', goods.healthPotion, 10],
  ['so_xunlianying', 'archery-target', 'Train for lasting stats', goods.refineStone, 5],
  ['so_mountsystem', 'horse-head', 'Why walk when you can ride?', 'I0071001', 1],
  ['so_yinhang', 'two-coins', 'Room for things to keep', goods.boundGold, 800],
  ['so_cangpin', 'secret-book', 'Cards make you stronger', goods.luckyCoin, 1],
  ['so_family', 'vertical-banner', 'Play together with others', goods.boundGold, 1500],
  ['so_arena', 'crossed-swords', 'Fight other players', goods.boundDiamonds, 50],
  ['so_guyongbing', 'swap-bag', 'Partners fight, you get paid', goods.boundGold, 2000],
];

/** Announcements, by the id of the announced feature. */
export const announcements: ReadonlyMap<string, AnnouncementFields> = new Map(
  entries.map(([id, iconForetell, foretellDes1, reward, count], i) => [
    id,
    { isForetell: 1, foretellDes1, iconForetell, foretellReward: [[reward, `${count}`]], foretellSort: i + 1 },
  ]),
);

/**
 * Has the same fields as a real announcement, but empty. Its sort number 0 can't clash with one
 * from the table, as those start at 1.
 */
export const noAnnouncement: AnnouncementFields = {
  isForetell: 0,
  foretellDes1: '',
  iconForetell: '',
  foretellReward: [],
  foretellSort: 0,
};
