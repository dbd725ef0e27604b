/*
 * Joins the table of victory chests with the arena's state to give the chests their order and
 * current status. The rows are copied into a new array first, because sort would reorder the
 * original.
 */
import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { TrackedChest } from '../../../ui/rewards/chest-track';
import { boxStateOf } from '../../../ui/rewards/gift-state';
import type { RewardEntry } from '../../../ui/rewards/reward-entry';
import type { ArenaState } from '../arena-state';

/**
 * The count is the number of victories needed. It becomes the chest's id as well, so it has to
 * differ between rows.
 */
const boxTable = table<{ count: number; rewards: readonly RewardEntry[] }>(DataFileName.arenaChallengeData);

/** Chests for the victories of a day, sorted by the victories that they need. */
export const victoryChests = (state: ArenaState): TrackedChest[] =>
  [...boxTable.all()]
    .sort((a, b) => a.count - b.count)
    .map(({ count, rewards: awards }) => ({
      id: count,
      need: count,
      awards,
      state: boxStateOf(state.onGetChallengeStatus(count)),
    }));
