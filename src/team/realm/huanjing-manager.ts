import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { DAY } from '../../core/time/time-display';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { type Amount, type FloorRow, floorOf } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    HUANJING_MAP_INFO_CHANGE: [];
    HUANJING_RANK_INFO_LIST: [];
    FUBEN_HUANJING_CENG_UPDATE: [];
  }
}

/** Modes of the illusion realm. The value is the size of the team. */
export const HuanJingType = { One: 1, three: 3, five: 5 } as const;
export type HuanJingType = (typeof HuanJingType)[keyof typeof HuanJingType];

/** Number of floors that must be cleared in a mode to unlock the next one. */
const FLOORS_TO_UNLOCK = 5;
const modeInfos: Record<HuanJingType, { title: string; before?: HuanJingType }> = {
  [HuanJingType.One]: { title: 'Solo Mode' },
  [HuanJingType.three]: { title: 'Three-Player Mode', before: HuanJingType.One },
  [HuanJingType.five]: { title: 'Five-Player Mode', before: HuanJingType.three },
};

export interface NextFloor extends Pick<FloorRow, 'mapId' | 'monsterArr' | 'monsterScale' | 'monsterAttr'> {
  ceng: number;
}

export interface HuanJingModel {
  type: HuanJingType;
  title: string;
  /** Highest cleared floor. */
  floor: number;
  isOpen: boolean;
  unlockDesc: string;
  nextTempData: NextFloor;
  /** Whether there is no next floor. */
  isDone: boolean;
}

const emptyFloor = { mapId: '', monsterArr: [], monsterScale: [], monsterAttr: [] } as const;

/** Keeps the player's progress in the illusion realm. */
export class HuanjingManager extends Singleton {
  /** Floor of the current run. */
  static huanjingFloor = 0;
  /** Whether each partner is in the team, by partner id. */
  static readonly cacheHuobanState = new Map<string, boolean>();
  dreamPanelInfo: Body<'DreamPanelInfo'> | null = null;
  readonly rankMap = new Map<number, Body<'DreamRankResp'>>();

  /**
   * Stores the player's progress. If the server doesn't say since when the chest has been filling, that is a day before
   * the time at which it can be claimed.
   */
  handlePanel(info: Body<'DreamPanelInfo'>): void {
    this.dreamPanelInfo = { ...info, boxFrom: info.boxFrom || info.boxTime - DAY };
    EventCenter.instance.emit(EventType.HUANJING_MAP_INFO_CHANGE);
  }

  /** Requests the ranking of a mode as long as `viewer` exists. The answer may leave out the mode. */
  requestRanking(viewer: object, type: HuanJingType): void {
    queryServer(viewer, MsgId.C2S_942, { it: type }, (ranking) => {
      this.rankMap.set(type, ranking);
      EventCenter.instance.emit(EventType.HUANJING_RANK_INFO_LIST);
    });
  }

  getHuanJingModelByType(type: HuanJingType): HuanJingModel {
    const { title, before } = modeInfos[type];
    const floor = this.clearedFloorOf(type);
    const next = floorOf(type, floor + 1);
    return {
      type,
      title,
      floor,
      isDone: floor > 0 && !next,
      isOpen: !before || this.clearedFloorOf(before) >= FLOORS_TO_UNLOCK,
      unlockDesc: before ? `Clear floor ${FLOORS_TO_UNLOCK} in ${modeInfos[before].title} first` : '',
      nextTempData: { ...(next ?? floorOf(type, floor) ?? emptyFloor), ceng: next || !floor ? floor + 1 : floor },
    };
  }

  /** Earnings of the chest per minute for a floor. `addsOnly`: only the increase compared with the floor before. */
  getHuanjingSpeedArr(type: HuanJingType, floor: number, addsOnly: boolean): Amount[] {
    const before = new Map(addsOnly ? floorOf(type, floor - 1)?.speed : []);
    return (floorOf(type, floor)?.speed ?? [])
      .map(([item, amount]): Amount => [item, amount - (before.get(item) ?? 0)])
      .filter(([, amount]) => amount > 0);
  }

  getHuanjingFirstClearReward(type: HuanJingType, floor: number): Pick<FloorRow, 'awards'> | undefined {
    const row = floorOf(type, floor);
    return row?.awards.length ? row : undefined;
  }

  /** Whether the player has cleared a floor, without which the chest stays empty. */
  get isChestFilling(): boolean {
    return !!this.dreamPanelInfo?.modes.some(({ floor }) => floor > 0);
  }

  private clearedFloorOf(type: HuanJingType): number {
    return this.dreamPanelInfo?.modes.find((mode) => mode.type === type)?.floor ?? 0;
  }
}
