/*
 * Turns heirloom rows into the data that the showcase and the attribute table display. Levels and
 * step rows are read through `./heirlooms` on each call and nothing is kept here, so a caller must
 * ask again after a level changes.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import type { Growth } from '../../ui/kit/growth-table';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import type { QualityId } from '../../ui/kit/theme';
import { stepAttributes } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { type HeirloomRow, XP_BONUS_LEVEL_RANGE } from './heirloom-rules';
import { canRaiseHeirloom, heirloomLevelOf, heirloomStepRow } from './heirlooms';

export const pictureOf = ({ iconId }: Pick<HeirloomRow, 'iconId'>): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(iconId, 'png', IMG_URL_TYPE.WUPING_ICON));

/**
 * Counts up until the next level has no step row, so the rows must have no gaps: with rows for 1,
 * 2 and 4 the result is 2. Without any rows it is still 1.
 */
const maxLevelOf = (id: string): number => {
  let lv = 1;
  while (heirloomStepRow(id, lv + 1)) lv++;
  return lv;
};

export function exhibitOf(row: Readonly<HeirloomRow>): Exhibit {
  const lv = heirloomLevelOf(row.id);
  return {
    name: row.name,
    quality: row.quality as QualityId,
    state: lv ? 'owned' : 'locked',
    canRise: canRaiseHeirloom(row.id),
    picture: pictureOf(row),
    model: '',
    level: [lv, maxLevelOf(row.id)],
  };
}

/** Attributes that an heirloom gives now and at the next level. For one that the player lacks: those at level 1. */
export function attributesOf({ id }: Pick<HeirloomRow, 'id'>, lv = heirloomLevelOf(id)): Growth[] {
  // Level 0 has no attributes of its own, so level 1 stands in and `next` stays undefined. At
  // level 3 the rows of 3 and 4 are compared.
  const now = heirloomStepRow(id, Math.max(1, lv));
  const next = lv ? heirloomStepRow(id, lv + 1) : undefined;
  return growthsBetween(stepAttributes(now), next && stepAttributes(next), { sign: '+' });
}

/** Attributes of an heirloom, and the experience that it gives low-level characters. */
export const bonusesOf = (row: Readonly<HeirloomRow>, lv: number): Growth[] => [
  ...attributesOf(row, lv),
  { name: `XP at Lv ${XP_BONUS_LEVEL_RANGE.join('–')}`, kind: 'special', now: `+${row.exp}%` },
];
