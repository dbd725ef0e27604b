import { create } from '@bufbuild/protobuf';
import { ArenaPlayerInfoSchema } from '../../../proto/generated/index';
import { VOCATION } from '../../core/constants/codes';
import { sampleLook } from '../../ui/model/sample-look';
import type { Fighter } from './entrants';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

function sampleFighter(name: string, race: number, vocation: number, lv: number, fight: number): Fighter {
  const id = `sample ${name}`;
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const playerInfo = {
    playerMsg: { id, name: `s1.${name}`, race, vocation, lv, touxiangId, zhanli: fight },
    equipList,
  };
  const about = { id, name: `s1.${name}`, lv, vocation, fight, curTouxinag: touxiangId, playerInfo };
  return create(ArenaPlayerInfoSchema, about as object) as unknown as Fighter;
}

/** Two sample teams. The first fighter of each also appears in 1v1 fights. */
export const sampleTeams = (): readonly [Fighter[], Fighter[]] => [
  [
    sampleFighter('Elowen', 1, PALADIN, 48, 48_260),
    sampleFighter('Tamsin', 2, MAGE, 32, 45_120),
    sampleFighter('Wren', 6, HUNTER, 12, 41_870),
  ],
  [
    sampleFighter('Maud', 3, WARRIOR, 55, 47_480),
    sampleFighter('Sable', 4, ROGUE, 51, 49_120),
    sampleFighter('Bramwell', 1, PRIEST, 58, 144_650),
  ],
];
