import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { UpdateTriggers } from '../../core/record/update-triggers';
import { Singleton } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import type { QualityId } from '../../ui/kit/theme';
import { discountedPrice, type ShirtRow, STARS_PER_QUALITY } from './shirt-steps';

declare module '../../core/events/event-center' {
  interface EventArgs {
    CHENYI_ACTIVE: [];
    ON_CHENYI_LV_UP: [];
    ON_CHENYI_STARLV_UP: [];
  }
}

const levelTable = table<ShirtRow>(DataFileName.ChenShanData);
const starTable = table<ShirtRow>(DataFileName.ChenShanStarData);
const { instance: events } = EventCenter;

/** The two ways to improve the shirt. */
export type ShirtUpgradeKind = 'level' | 'star';

const upgradeTables = {
  level: { rows: levelTable, discount: NET_ATT.net_chenyizhekou },
  star: { rows: starTable, discount: NET_ATT.net_chenyistarzhekou },
} as const;

/** Events after which it has to be checked again whether the shirt can be improved. */
export const shirtTriggers: UpdateTriggers = {
  on: [EventType.CHENYI_ACTIVE, EventType.ON_CHENYI_LV_UP, EventType.ON_CHENYI_STARLV_UP, EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv, upgradeTables.level.discount, upgradeTables.star.discount],
  money: true,
};

/** Stores the level and the stars of the character's shirt. */
export class ChenyiManager extends Singleton {
  /** Level; 0: the character has no shirt yet. */
  level = 0;
  /** Total number of stars, counted through all qualities. */
  star = 0;

  get isActive(): boolean {
    return this.level > 0;
  }

  get quality(): QualityId {
    return Math.min(2 + Math.floor(Math.max(this.star - 1, 0) / STARS_PER_QUALITY), 6) as QualityId;
  }

  /** Number of stars within the current quality. */
  get stars(): number {
    return this.isActive ? ((this.star - 1) % STARS_PER_QUALITY) + 1 : 0;
  }

  currentRowOf(way: ShirtUpgradeKind): Readonly<ShirtRow> | undefined {
    return upgradeTables[way].rows.get(this[way]);
  }

  /** Next step; `undefined` after the last one, and for stars as long as there is no shirt. */
  nextRowOf(way: ShirtUpgradeKind): Readonly<ShirtRow> | undefined {
    return way === 'star' && !this.isActive ? undefined : upgradeTables[way].rows.get(this[way] + 1);
  }

  /** Share by which the price is lowered. */
  discountOf(way: ShirtUpgradeKind): number {
    return GlobalData.playerData.getNetNumber(upgradeTables[way].discount);
  }

  priceOf(way: ShirtUpgradeKind): readonly (readonly [id: string, need: number])[] {
    const next = this.nextRowOf(way);
    return next ? discountedPrice(next, this.discountOf(way)) : [];
  }

  canRaise(way: ShirtUpgradeKind): boolean {
    const next = this.nextRowOf(way);
    if (!next || GlobalData.playerData.level < next.playerLv) return false;
    return this.priceOf(way).every(([id, need]) => getAllItemCountById(id, false) >= need);
  }

  /** Sets the level and the stars, as sent by the server. */
  setState({ it1: level, it2: star }: Body<'Int2Msg'>): void {
    const before = { level: this.level, star: this.star };
    Object.assign(this, { level, star });
    if (!before.level && level) events.emit(EventType.CHENYI_ACTIVE);
    else if (level !== before.level) events.emit(EventType.ON_CHENYI_LV_UP);
    if (star !== before.star && before.level) events.emit(EventType.ON_CHENYI_STARLV_UP);
  }
}
