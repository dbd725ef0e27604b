import { create } from '@bufbuild/protobuf';
import { BattlefieldSASchema } from '../../../proto/generated/index';
import { GlobalData } from '../../core/record/global-data';
import { HOUR } from '../../core/time/time-display';
import { sampleTeams } from '../fights/sample-fighters';
import type { Battle } from './records/battles';

/** The player's own character leads the first team. */
export const sampleSides = () => {
  const people = sampleTeams().map((team) => team.map(({ playerInfo }) => playerInfo!));
  const [[leader, ...partners] = [], others = []] = people;
  const own = { ...leader!, playerMsg: { ...leader!.playerMsg!, id: GlobalData.selfId } };
  return [[own, ...partners], others] as const;
};

/** A battle that red has won. */
export function sampleBattle(change: Partial<Battle> = {}): Battle {
  const battlefieldInfoList = sampleSides().map((team, side) => ({
    type: side + 1,
    teamData: team.map((playerInfo, i) => ({
      playerInfo,
      killCount: 12 - 3 * i - side,
      deathCount: 2 + i + side,
      cureCount: i === 2 ? 84_200 : 0,
      hurtCount: 96_400 - 21_000 * i,
    })),
  }));
  const battle = {
    pvpStartTime: Date.now() - HOUR,
    type: 1,
    honor: 60,
    points: 30,
    score: { it1: 1600, it2: 1184 },
    battlefieldData: { battlefieldInfoList },
    ...change,
  };
  return create(BattlefieldSASchema, battle as object) as unknown as Battle;
}
