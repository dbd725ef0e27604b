import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GameUtils } from '../../core/game-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { Body } from '../../net/bodies';
import type { Person } from '../../ui/kit/head';

/** Somebody whom the player knows, or would like to: a friend, an applicant, whoever was found by name. */
export type Acquaintance = Body<'HaoYouBuilder'>;

/** What is known of everybody, and perhaps more. */
export type SomeoneKnown = Pick<Acquaintance, 'id' | 'name'> & Partial<Acquaintance>;

const avatarTable = table<{ id: string; avatarIcon: string }>(DataFileName.TouXiangData);

const nobody: Acquaintance = {
  ...{ id: '', name: '', serverId: '', lv: 0, vocation: 0, race: 0, isOnLine: 0, guildName: '', type: 0, zhanli: 0 },
  ...{ touxiangId: '', junXianId: '' },
};

export const acquaint = (record: SomeoneKnown): Acquaintance => ({ ...nobody, ...record });

/** The address of his portrait; without an avatar it shows his people. */
export function headOf({ touxiangId, race }: Pick<Acquaintance, 'touxiangId' | 'race'>): string {
  const avatar = avatarTable.get(touxiangId)?.avatarIcon;
  const picture = avatar
    ? DownLoadUtils.getImgUrl(avatar, '.png', IMG_URL_TYPE.WAIGUAN_IMG)
    : `images/npchead/race${race || 1}.png`;
  return DownLoadManager.getRemoteUrl(picture);
}

/** As rows and heads show him. */
export const personOf = (record: Pick<Acquaintance, 'name' | 'lv' | 'vocation' | 'touxiangId' | 'race'>): Person => ({
  ...{ name: GameUtils.getRealName(record.name), level: record.lv, vocation: record.vocation },
  head: headOf(record),
});
