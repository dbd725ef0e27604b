import type { Body } from '../../net/bodies';

/** Player whom the user knows or may get to know: a friend, an applicant, or a search result. */
export type Acquaintance = Body<'HaoYouBuilder'>;

/** Player of whom at least the id and name are known. */
export type KnownPlayer = Pick<Acquaintance, 'id' | 'name'> & Partial<Acquaintance>;

const emptyRecord: Acquaintance = {
  id: '',
  name: '',
  serverId: '',
  lv: 0,
  vocation: 0,
  race: 0,
  isOnLine: 0,
  guildName: '',
  type: 0,
  zhanli: 0,
  touxiangId: '',
  junXianId: '',
};

export const completeRecord = (record: KnownPlayer): Acquaintance => ({ ...emptyRecord, ...record });
