import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { isExpedition } from '../../hud/offers/offer-manager';
import { FubenManager } from '../rooms/fuben-manager';
import { type FubenRow, fubenTable, levelFor } from '../tables';

/** Values of `FubenRow.isShow`. */
export const PlaceKind = { NORMAL: 1, HEROIC: 2, REALM: 4 } as const;
export type PlaceKind = (typeof PlaceKind)[keyof typeof PlaceKind];

/** A place as the hall offers it. */
export interface Offer {
  row: FubenRow;
  lv: number;
  /** The player may go in. */
  isReached: boolean;
  /** An event has opened it: until then, in seconds. */
  end?: number;
  /** How far he has come there, in place of the level. */
  record?: string;
  /** It brings twice as much today. */
  isDouble?: boolean;
}

/** Everybody is called to the heroic places now. */
export const isCalledTo = ({ isShow }: FubenRow): boolean => isShow === PlaceKind.HEROIC && isExpedition();

/** Where everybody begins. */
const FIRST = 'f1001';

const eventOf = (id: string) => FubenManager.getInstance().huodongFuBen.find(([mapId]) => mapId === id);

/** All that is open now: what an event has opened, then by level. */
export function offersOf(kind: PlaceKind): Offer[] {
  const now = SvrTimeUtils.svrCurTime / 1000;
  return fubenTable
    .all()
    .filter(({ ignore, isShow }) => ignore !== 1 && isShow === kind)
    .flatMap((row): Offer[] => {
      const [, end, start = 0] = eventOf(row.id) ?? [];
      if (end !== undefined && (now >= end || now < start)) return [];
      const lv = levelFor(row);
      return [{ row, lv, isReached: GlobalData.playerData.level >= lv, ...(end && { end }) }];
    })
    .sort((a, b) => Number(!!b.end) - Number(!!a.end) || a.lv - b.lv);
}

/** A quest that he works on leads there. */
const isOnQuest = (id: string): boolean =>
  [...GlobalData.playerData.tasks.values()].some(({ status, config: { finishCondition, finishConditionPars } }) => {
    const isOpen = status === TASK_STATUS.TASK_STATE_ACCEPTED;
    return isOpen && finishCondition === 'F_CopyMapSucc' && finishConditionPars?.[0] === id;
  });

/** What the player most likely looks for: where a quest leads him, or the hardest place that is open to him. */
export function likeliest(offers: readonly Offer[], isGuided: boolean): Offer | undefined {
  const first = isGuided && offers.find(({ row }) => row.id === FIRST);
  if (first) return first;
  const reached = offers.filter(({ isReached }) => isReached);
  const usual = reached.filter(({ end }) => !end);
  return (
    reached.find(({ row }) => isOnQuest(row.id)) ??
    usual.find(({ lv }) => lv === Math.max(...usual.map((one) => one.lv))) ??
    reached[0] ??
    offers.find(({ end }) => !end) ??
    offers[0]
  );
}
