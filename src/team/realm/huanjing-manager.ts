import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { DAY } from '../../core/time/time-display';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { type Amount, type FloorRow, floorOf } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    HUANJING_MAP_INFO_CHANGE: [];
    HUANJING_RANK_INFO_LIST: [];
    FUBEN_HUANJING_CENG_UPDATE: [];
  }
}

/** Its value is the size of the team. */
export const HuanJingType = { One: 1, three: 3, five: 5 } as const;
export type HuanJingType = (typeof HuanJingType)[keyof typeof HuanJingType];

/** Whoever wants the next mirror has to know the one before so well. */
const ENOUGH = 5;
const modes: Record<HuanJingType, { title: string; before?: HuanJingType }> = {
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
  /** The highest that is cleared. */
  floor: number;
  isOpen: boolean;
  unlockDesc: string;
  nextTempData: NextFloor;
  /** There is no next one. */
  isDone: boolean;
}

const nowhere = { mapId: '', monsterArr: [], monsterScale: [], monsterAttr: [] } as const;

/** How far the player has come behind the mirrors. */
export class HuanjingManager extends Singleton {
  /** Of the run in which he is. */
  static huanjingFloor = 0;
  /** By partner: whether he is in the team. */
  static readonly cacheHuobanState = new Map<string, boolean>();
  dreamPanelInfo: Body<'DreamPanelInfo'> | null = null;
  readonly rankMap = new Map<number, Body<'DreamRankResp'>>();

  /** The chest can be claimed a day after it was emptied. */
  hearPanel(info: Body<'DreamPanelInfo'>): void {
    this.dreamPanelInfo = { ...info, boxFrom: info.boxFrom || info.boxTime - DAY };
    EventCenter.instance.emit(EventType.HUANJING_MAP_INFO_CHANGE);
  }

  /** For as long as `viewer` is there. The answer needn't say of which mode it is. */
  askRanking(viewer: object, type: HuanJingType): void {
    look(viewer, MsgId.C2S_942, { it: type }, (ranking) => {
      this.rankMap.set(type, ranking);
      EventCenter.instance.emit(EventType.HUANJING_RANK_INFO_LIST);
    });
  }

  getHuanJingModelByType(type: HuanJingType): HuanJingModel {
    const { title, before } = modes[type];
    const floor = this.floorIn(type);
    const next = floorOf(type, floor + 1);
    return {
      type,
      title,
      floor,
      isDone: floor > 0 && !next,
      isOpen: !before || this.floorIn(before) >= ENOUGH,
      unlockDesc: before ? `Clear floor ${ENOUGH} in ${modes[before].title} first` : '',
      nextTempData: { ...(next ?? floorOf(type, floor) ?? nowhere), ceng: next || !floor ? floor + 1 : floor },
    };
  }

  /** What the chest earns with a floor, a minute; with `addsOnly` what that is more than with the one before. */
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

  private floorIn(type: HuanJingType): number {
    return this.dreamPanelInfo?.modes.find((mode) => mode.type === type)?.floor ?? 0;
  }
}
