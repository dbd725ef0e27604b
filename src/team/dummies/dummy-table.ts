import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CreatureRow } from '../../world/things/tables';
import type { Attributes } from './attributes';

export interface DummyRow extends CreatureRow, Attributes {
  subType?: number;
}

/** `subType` of training dummies. */
export const DUMMY_TYPE = 109;

const monsterTable = table<DummyRow>(DataFileName.MonsterData);

export const allDummies = (): readonly DummyRow[] => monsterTable.all().filter(({ subType }) => subType === DUMMY_TYPE);
