/*
 * Makes fighters for previews and tests in the form of arena messages. The teams are built anew
 * for each call, so the first one is led by the player's character as his data stand at that
 * moment. Callers who need only other people pass a different leader.
 */
import { create } from '@bufbuild/protobuf';
import { ArenaPlayerInfoSchema } from '../../../proto/generated/index';
import { VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { sampleLook } from '../../ui/model/sample-look';
import type { Fighter } from './entrants';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

function sampleFighter(
  name: string,
  race: number,
  vocation: number,
  lv: number,
  fight: number,
  id = `sample ${name}`,
): Fighter {
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const playerInfo = {
    playerMsg: { id, name: `s1.${name}`, race, vocation, lv, touxiangId, zhanli: fight },
    equipList,
  };
  // The portrait, level and power appear here and again in `playerMsg`, so both must come from the
  // same values. The casts turn off the type check, so the compiler won't notice a misspelt field.
  const about = { id, name: `s1.${name}`, lv, vocation, fight, curTouxinag: touxiangId, playerInfo };
  return create(ArenaPlayerInfoSchema, about as object) as unknown as Fighter;
}

const sampleLeader = () => sampleFighter('Elowen', 1, PALADIN, 58, 18_260);

/** The player's own character, or a sample fighter if there is none. */
function ownFighter(): Fighter {
  const { id, name, race, vocation, level } = GlobalData.playerData;
  const power = GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli);
  // Keeps the player's real id, unlike the 'sample …' ids of the others. An empty name means that
  // no character is loaded.
  return name ? sampleFighter(name, race, vocation, level, power, id) : sampleLeader();
}

/** Six other players. */
export const sampleStrangers = (): Fighter[] => sampleTeams(sampleLeader()).flat();

/**
 * Two sample teams; the player's own character leads the first. The first fighter of each also appears in 1v1 fights.
 */
export const sampleTeams = (leader = ownFighter()): readonly [Fighter[], Fighter[]] => [
  [leader, sampleFighter('Tamsin', 2, MAGE, 56, 15_120), sampleFighter('Wren', 6, HUNTER, 57, 14_870)],
  [
    sampleFighter('Maud', 3, WARRIOR, 58, 15_480),
    sampleFighter('Sable', 4, ROGUE, 56, 14_120),
    sampleFighter('Bramwell', 1, PRIEST, 59, 15_650),
  ],
];
