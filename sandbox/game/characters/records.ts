import { VOCATION } from '../../../src/core/constants/codes.ts';
import type { LoginExtension, LoginRecord } from '../../../src/core/record/login-records.ts';
import { firstScores } from '../../tables/chests.ts';
import { attributePairs } from './attributes.ts';
import { racialAttributes } from './racial-abilities.ts';
import { strengthAt } from './strength.ts';

/** Sample character in the format of the login message. Some test accounts play a copy. */
export const loginRecord: LoginRecord = {
  id: 'p1',
  name: 's1.Ava',
  lv: 12,
  race: 2,
  vocation: VOCATION.HUNTER,
  sex: 1,
  gm: 1,
  mapId: 'm1001',
  mapX: 18,
  mapY: 17,
  roleCreateTime: '1767225600000',
  serverId: 's1',
  group: '1',
  attrs: attributePairs({
    ...strengthAt(VOCATION.HUNTER, 12),
    net_currHp: '1320',
    net_exp: '2200',
    ...racialAttributes(2),
    net_atkSpeed: '1.5',
    net_jiSu: '0.1',
    net_zhanli: '1530',
    net_usingEquipIndex: '2',
  }),
  currencies: attributePairs({
    net_money: '12500',
    net_bind_money: '48000',
    net_gold: '320',
    net_bind_gold: '1500',
  }),
};

/** Second part of the sample character's login message: the state of all features. */
export const loginExtension: LoginExtension = {
  bagNum: 60,
  storeNum: 40,
  day: 3,
  zbStrengLvs: [2, 3].map((weidu) => ({ weidu, lvs: Array.from({ length: 16 }, (_, it1) => ({ it1, it2: 0 })) })),
  zbStrengSuits: [
    { it1: 2, it2: 0 },
    { it1: 3, it2: 0 },
  ],
  gouHuoInfo: { gouHuoExp: 0, gouhuoLv: 1, gouhuoSkill: [] },
  yuGaoIsOpen: 1,
  zidongjinshiId: '',
  decomposeSet: { qualityInfo: [], isHigtScore: 1, isBind: 0, isUnlockedHuanhuaEquip: 1 },
  xunLianYingInfo: { it1: 0, it2: 0 },
  zunxiangInfo: { list: [] },
  tuoguanStatus: 0,
  skillQuick: [],
  itemQuick: [{ value: 'I0010001' }],
  mapBossInfo: [],
  junXianId: '',
  boxjf: firstScores,
};
