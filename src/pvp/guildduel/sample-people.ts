import type { Body } from '../../net/bodies';
import type { Fighter } from '../fights/entrants';
import { sampleStrangers } from '../fights/sample-fighters';

const moreNames = ['Isolde', 'Perrin', 'Merrow', 'Aldith', 'Otter', 'Linnet'];

/** Twelve sample fighters who have signed up. */
export const sampleFighters = (): Fighter[] => {
  const known = sampleStrangers();
  const others = known.map((fighter, i) => {
    const name = `s38.${moreNames[i]}`;
    const { playerInfo } = fighter;
    const playerMsg = playerInfo?.playerMsg && { ...playerInfo.playerMsg, id: `sample ${name}`, name };
    return {
      ...fighter,
      id: `sample ${name}`,
      name,
      playerInfo: playerInfo && { ...playerInfo, playerMsg },
    } as Fighter;
  });
  return [...known, ...others];
};

export const samplePlayers = (): Body<'ViewPlayer'>[] =>
  sampleFighters().flatMap(({ playerInfo, fight, curTouxinag: touxiangId }) =>
    playerInfo?.playerMsg
      ? { ...playerInfo, playerMsg: { ...playerInfo.playerMsg, zhanli: fight, touxiangId, serverId: 's38' } }
      : [],
  );
