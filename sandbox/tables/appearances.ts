import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

/** Pets and summoned creatures. `showHp` 1: their health is always shown. */
addRows<{ id: string; showHp: number }>(DataFileName.ZhaoHuanWuData, [
  { id: 'P100001', showHp: 0 },
  { id: 'P100002', showHp: 1 },
]);
