import type { Body } from '../../net/bodies';

/** Somebody whom the player knows, or would like to: a friend, an applicant, whoever was found by name. */
export type Acquaintance = Body<'HaoYouBuilder'>;

/** What is known of everybody, and perhaps more. */
export type SomeoneKnown = Pick<Acquaintance, 'id' | 'name'> & Partial<Acquaintance>;

const nobody: Acquaintance = {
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

export const acquaint = (record: SomeoneKnown): Acquaintance => ({ ...nobody, ...record });
