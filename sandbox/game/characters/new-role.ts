import { factionOf } from '../../../src/core/record/identity.ts';
import type { LoginExtension } from '../../../src/core/record/login-records.ts';
import { svrTime } from '../server/clock.ts';
import { pairs } from './attributes.ts';
import { bornWith } from './gifts.ts';
import { loginExtension } from './records.ts';
import { Role } from './role.ts';
import { refresh, strengthAt } from './strength.ts';

interface Birth {
  /** Of somebody who is the same after every start. */
  id?: string;
  serverId: string;
  name: string;
  race: number;
  vocation: number;
  lv?: number;
  gm?: number;
  /** How far the others of his account have trained. */
  trained?: LoginExtension['xunLianYingInfo'];
}

/** Seconds from one blow to the next. */
export const BLOWS = 1.5;

/** Phones keep settings by these ids, and none comes again after a restart. */
let born = Date.now();

export const nextRoleId = (): string => `p${++born}`;

/** The map where a people sets out. */
export const homeOf = (race: number): string => (factionOf(race) === 1 ? 'm1001' : 'm2001');

/** A character on his first day. */
export function newRole({ id = nextRoleId(), serverId, name, race, vocation, lv = 1, gm = 0, trained }: Birth): Role {
  const role = new Role(
    {
      id,
      name: `${serverId}.${name}`,
      lv,
      race,
      vocation,
      sex: 0,
      gm,
      mapId: homeOf(race),
      mapX: 18,
      mapY: 17,
      roleCreateTime: `${svrTime()}`,
      serverId,
      group: '1',
      attrs: pairs({
        ...strengthAt(vocation, lv),
        net_exp: '0',
        ...bornWith(race),
        net_atkSpeed: BLOWS,
        net_jiSu: '0',
        net_usingEquipIndex: '2',
        net_guild_id: '',
      }),
      currencies: pairs({ net_money: '1000', net_bind_money: '1000', net_gold: '100', net_bind_gold: '100' }),
    },
    { ...loginExtension, bagNum: 60, storeNum: 60, day: 1, ...(trained && { xunLianYingInfo: trained }) },
  );
  refresh(role);
  return role;
}
