import { GlobalData } from '../../core/record/global-data';
import { sampleItems } from '../../ui/rewards/samples';
import { samplePartners, sampleRoom } from '../room-dialogs/sample-room';
import { currentRun } from './current-run';

export const sampleParty = () => [...sampleRoom().playerInfo, ...samplePartners().players.slice(0, 1)];

/** Damage and healing of each member. */
const sampleStatistics = [
  [184_200, 41_800],
  [121_400, 6200],
  [38_900, 212_600],
  [231_700, 0],
  [96_300, 0],
] as const;

/** Simulates a run in which five players have just fought. */
export function beginSampleRun(): void {
  currentRun.members = sampleParty();
  currentRun.figures = currentRun.members.flatMap(({ playerMsg }, i) => {
    if (!playerMsg) return [];
    const { id, name, vocation } = playerMsg;
    const [hurtCount, cureCount] = sampleStatistics[i]!;
    return { id, name, vocation, hurtCount, cureCount, isZhujiao: id === GlobalData.selfId };
  });
}

/** Gear that a hunter, a warrior and a priest have won. The last piece is legendary. */
const sampleLootIds = ['E2103005', 'E2103040', 'E0010006'];

/** Returns sample loot: three members, with the player, have won something, and the player has personal rewards. */
export function sampleShares(myItems = sampleItems(6).slice(4)) {
  const lucky = sampleLootIds.map((tempId) => ({ tempId, count: 1 }));
  const reward = sampleParty().map((player, i) => ({
    player,
    items: lucky.slice(i, i + 1),
    specialItemIds: [{ id: 1, strs: sampleLootIds.slice(-1) }],
  }));
  return { reward, myItems };
}
