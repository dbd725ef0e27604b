import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import type { Body } from '../../net/bodies';
import type { Person } from '../../ui/kit/head';
import { avatarPicture } from '../../ui/model/ui-player-head';

/** Somebody whom the player knows, or would like to: a friend, an applicant, whoever was found by name. */
export type Acquaintance = Body<'HaoYouBuilder'>;

/** What is known of everybody, and perhaps more. */
export type SomeoneKnown = Pick<Acquaintance, 'id' | 'name'> & Partial<Acquaintance>;

const nobody: Acquaintance = {
  ...{ id: '', name: '', serverId: '', lv: 0, vocation: 0, race: 0, isOnLine: 0, guildName: '', type: 0, zhanli: 0 },
  ...{ touxiangId: '', junXianId: '' },
};

export const acquaint = (record: SomeoneKnown): Acquaintance => ({ ...nobody, ...record });

/** The address of his portrait; without an avatar it shows his people. */
const headOf = ({ touxiangId, race }: Pick<Acquaintance, 'touxiangId' | 'race'>): string =>
  avatarPicture(touxiangId) || DownLoadManager.getRemoteUrl(`images/npchead/race${race || 1}.png`);

/** As rows and heads show him. */
export const personOf = (record: Pick<Acquaintance, 'name' | 'lv' | 'vocation' | 'touxiangId' | 'race'>): Person => ({
  ...{ name: GameUtils.getRealName(record.name), level: record.lv, vocation: record.vocation },
  head: headOf(record),
});
