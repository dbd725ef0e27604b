import { SkinType } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BodyRow, BodyStarRow } from '../../src/ui/model/skins.ts';
import { peoples, vocations } from './characters.ts';
import { addRows } from './tables.ts';

/** A character's first skin, and the key of its look. Peoples and vocations count from 1. */
export const skinOf = (race: number, vocation: number): string => `10${race}${vocation}`;
export const skinKeyOf = (race: number, vocation: number): string => `${skinOf(race, vocation)}_0`;

/** What characters wear from their first day. */
const bodies = peoples.flatMap((people, race) =>
  vocations.map((vocation, job) => ({
    id: skinOf(race + 1, job + 1),
    type: SkinType.Default,
    avatarIcon: `${people}_${vocation}`,
    job: job + 1,
    race: race + 1,
  })),
);

const costumes: readonly BodyRow[] = [
  { id: '30001', type: SkinType.Other, avatarIcon: 'sylvan_hunter2', job: 0, race: 0 },
  { id: '30002', type: SkinType.Other, avatarIcon: 'human_paladin3', job: 0, race: 0 },
  { id: '30003', type: SkinType.Other, avatarIcon: 'ashborn_mage5', job: 0, race: 0 },
  { id: '30004', type: SkinType.Other, avatarIcon: 'stonehorn_warrior4', job: 0, race: 0 },
];

addRows<BodyRow>(DataFileName.PiFuData, [...bodies, ...costumes]);
addRows<BodyStarRow>(
  DataFileName.PiFuAdvenData,
  [...bodies, ...costumes].map(({ id, type, avatarIcon }) => ({
    key: `${id}_0`,
    id,
    lv: 0,
    type,
    avatarSpine: avatarIcon,
  })),
);
