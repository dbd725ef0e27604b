import { factionOf } from '../../../src/core/record/identity.ts';
import type { LoginExtension } from '../../../src/core/record/login-records.ts';
import { svrTime } from '../server/clock.ts';
import { attributePairs } from './attributes.ts';
import { racialAttributes } from './racial-abilities.ts';
import { loginExtension } from './records.ts';
import { Role } from './role.ts';
import { refreshStrength, strengthAt } from './strength.ts';

interface NewRoleOptions {
  /** Id of a simulated player, which stays the same after a restart of the server. Real players get a new id. */
  id?: string;
  serverId: string;
  name: string;
  race: number;
  vocation: number;
  lv?: number;
  gm?: number;
  /** Training level that the account's other characters have reached. */
  trained?: LoginExtension['xunLianYingInfo'];
}

/** Seconds between two basic attacks. */
export const ATTACK_INTERVAL_SECONDS = 1.5;

/**
 * Number in the last character id. Begins with the current time, so that no id is used again after a restart: phones
 * store settings by these ids.
 */
let lastIdNumber = Date.now();

export const nextRoleId = (): string => `p${++lastIdNumber}`;

/** Map on which new characters of a race begin. */
export const startMapOf = (race: number): string => (factionOf(race) === 1 ? 'm1001' : 'm2001');

/** Creates a character with the starting attributes and money of a class, race and level. */
export function newRole({
  id = nextRoleId(),
  serverId,
  name,
  race,
  vocation,
  lv = 1,
  gm = 0,
  trained,
}: NewRoleOptions): Role {
  const role = new Role(
    {
      id,
      name: `${serverId}.${name}`,
      lv,
      race,
      vocation,
      sex: 0,
      gm,
      mapId: startMapOf(race),
      mapX: 18,
      mapY: 17,
      roleCreateTime: `${svrTime()}`,
      serverId,
      group: '1',
      attrs: attributePairs({
        ...strengthAt(vocation, lv),
        net_exp: '0',
        ...racialAttributes(race),
        net_atkSpeed: ATTACK_INTERVAL_SECONDS,
        net_jiSu: '0',
        net_usingEquipIndex: '2',
        net_guild_id: '',
      }),
      currencies: attributePairs({ net_money: '1000', net_bind_money: '1000', net_gold: '100', net_bind_gold: '100' }),
    },
    { ...loginExtension, bagNum: 60, storeNum: 60, day: 1, ...(trained && { xunLianYingInfo: trained }) },
  );
  refreshStrength(role);
  return role;
}
