import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

/** Titles over the heads of players, as pictures in `images/waiguan/`. */
addRows<{ id: string; avatarIcon: string }>(DataFileName.ChengHaoData, [
  { id: '1', avatarIcon: 'gold_crown' },
  { id: '2', avatarIcon: 'laurel_crown' },
  { id: '3', avatarIcon: 'moon_medal' },
]);

/** Pets and summoned creatures; 1: their health is always shown. */
addRows<{ id: string; showHp: number }>(DataFileName.ZhaoHuanWuData, [
  { id: 'P100001', showHp: 0 },
  { id: 'P100002', showHp: 1 },
]);
