import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { isOnExpedition } from '../../hud/offers/offer-manager';
import { FubenManager } from '../rooms/fuben-manager';
import { type FubenRow, fubenTable, minLevelFor } from '../tables';

/** Values of `FubenRow.isShow`: the tab on which the hall lists a dungeon. */
export const DungeonKind = { NORMAL: 1, HEROIC: 2, REALM: 4 } as const;
export type DungeonKind = (typeof DungeonKind)[keyof typeof DungeonKind];

/** A dungeon as the hall lists it. */
export interface DungeonOffer {
  row: FubenRow;
  lv: number;
  /** Whether the player's level is high enough to enter. */
  isUnlocked: boolean;
  /** Second of the server's clock at which an event closes the dungeon. `undefined`: the dungeon is always open. */
  end?: number;
  /** Text with the player's progress in the dungeon, shown in place of the level. */
  record?: string;
  /** Whether the dungeon gives double rewards today. */
  isDouble?: boolean;
}

/** Whether an expedition, an event for all players, leads to this heroic dungeon now. */
export const hasExpedition = ({ isShow }: FubenRow): boolean => isShow === DungeonKind.HEROIC && isOnExpedition();

/** Id of the dungeon that every player enters first. */
const FIRST_DUNGEON_ID = 'f1001';

const eventPeriodOf = (id: string) => FubenManager.getInstance().huodongFuBen.find(([mapId]) => mapId === id);

/** Returns the dungeons of a kind that are open now: first those of events, then the others by level. */
export function offersOf(kind: DungeonKind): DungeonOffer[] {
  const now = SvrTimeUtils.svrCurTime / 1000;
  return fubenTable
    .all()
    .filter(({ ignore, isShow }) => ignore !== 1 && isShow === kind)
    .flatMap((row): DungeonOffer[] => {
      const [, end, start = 0] = eventPeriodOf(row.id) ?? [];
      if (end !== undefined && (now >= end || now < start)) return [];
      const lv = minLevelFor(row);
      return [{ row, lv, isUnlocked: GlobalData.playerData.level >= lv, ...(end && { end }) }];
    })
    .sort((a, b) => Number(!!b.end) - Number(!!a.end) || a.lv - b.lv);
}

/** Whether an accepted quest leads to this dungeon. */
const isQuestDungeon = (id: string): boolean =>
  [...GlobalData.playerData.tasks.values()].some(({ status, config: { finishCondition, finishConditionPars } }) => {
    const isOpen = status === TASK_STATUS.TASK_STATE_ACCEPTED;
    return isOpen && finishCondition === 'F_CopyMapSucc' && finishConditionPars?.[0] === id;
  });

/**
 * Returns the dungeon that the player most likely looks for: the one of a quest, or the hardest one that is unlocked.
 */
export function suggestedDungeon(offers: readonly DungeonOffer[], isGuided: boolean): DungeonOffer | undefined {
  const first = isGuided && offers.find(({ row }) => row.id === FIRST_DUNGEON_ID);
  if (first) return first;
  const reached = offers.filter(({ isUnlocked: isReached }) => isReached);
  const usual = reached.filter(({ end }) => !end);
  return (
    reached.find(({ row }) => isQuestDungeon(row.id)) ??
    usual.find(({ lv }) => lv === Math.max(...usual.map((one) => one.lv))) ??
    reached[0] ??
    offers.find(({ end }) => !end) ??
    offers[0]
  );
}
