import { SkinType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { getAllItemCountById } from '../../items/model/holdings';
import type { Body } from '../../net/bodies';
import {
  isOwned,
  type LookRow,
  type OutfitRow,
  type OutfitStarRow,
  type TitleRow,
  WaiGuanStatus,
  WaiGuanType,
} from './look-rules';
import { kinds, outfitStarTable, starRowOf, starRowsOf } from './look-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player's looks of this kind. What he wears has changed already. */
    WAIGUAN_DATA_CHANGE: [type: number];
    CHENGHAO_CHANGED: [id: string];
  }
}

/** All looks of a kind, and one of them. */
type Looks = Body<'WaiGuans'>;
export type Look = Looks['waiGuan'][number];
type Row = Readonly<LookRow>;

const { TouXiang, ChengHao, Skin } = WaiGuanType;
const { Locked, Unlocked, Using, NoUsing } = WaiGuanStatus;
const { instance: events } = EventCenter;

/** Worn ones first, locked ones last. */
const RANKS: readonly number[] = [Using, Unlocked, NoUsing, Locked];

/** Whether there is enough of what a step asks for. What is locked doesn't pay. */
const isHeld = ([id, count]: readonly string[] = []): boolean =>
  !!id && getAllItemCountById(id, false) >= Number(count);

/** Knows which avatars, titles and outfits the player has, and what everybody wears. */
export class WaiGuanManager extends Singleton {
  waiGuans: readonly Looks[] = [];

  // What the server tells

  initWaiGuans(all: readonly Looks[]): void {
    this.waiGuans = all;
    WaiGuanManager.checkUseSkin();
    for (const { type } of all) events.emit(EventType.WAIGUAN_DATA_CHANGE, type);
  }

  waiGuanChange({ type, waiGuan }: Looks): void {
    this.waiGuans = this.waiGuans.map((looks) => (looks.type === type ? { ...looks, waiGuan } : looks));
    WaiGuanManager.checkUseSkin();
    events.emit(EventType.WAIGUAN_DATA_CHANGE, type);
  }

  // What the player has

  /** An avatar or a title that has run out is gone; an outfit stays. */
  getWaiGuanInfoByType(type: number): readonly Look[] | null {
    const all = this.all(type);
    return type === Skin ? all : (all?.filter(({ status }) => status !== NoUsing) ?? null);
  }

  getUseingCfgByType(type: number): Row | null {
    const worn = this.all(type)?.find(({ status }) => status === Using);
    return worn ? WaiGuanManager.getCfgByTypeAndId(type, worn.id) : null;
  }

  getWaiGuanData(type: number, id: string): [look: Look | undefined, row: Row | null] {
    return [this.all(type)?.find((look) => look.id === id), WaiGuanManager.getCfgByTypeAndId(type, id)];
  }

  /** What an item unlocks, and doesn't run out. */
  has(tempId: string): boolean {
    return this.waiGuans.some(({ type, waiGuan }) =>
      waiGuan.some(
        ({ id, status, endTime }) => isOwned(status) && !endTime && kinds[type]?.row(id)?.itemid[0] === tempId,
      ),
    );
  }

  /** Whether a look could be unlocked or raised now. */
  canStep(type: number, { id, status, lv }: Look): boolean {
    const kind = kinds[type];
    const row = kind?.row(id);
    if (row?.unlock !== 1) return false;
    return isOwned(status) ? lv < kind!.most(row) && isHeld(kind!.step(id, lv)?.ConsMate[0]) : isHeld(row.itemid);
  }

  /** The same for any of a kind that the player sees. */
  checkWaiguan(type: number): boolean {
    const ready = this.getWaiGuanInfoByType(type)?.filter((look) => this.canStep(type, look)) ?? [];
    if (!ready.length) return false;
    const shown = new Set(WaiGuanManager.getShowCfgByType(type).map(({ id }) => id));
    return ready.some(({ id }) => shown.has(id));
  }

  private all(type: number): readonly Look[] | null {
    return this.waiGuans.find((looks) => looks.type === type)?.waiGuan ?? null;
  }

  // The tables

  static getCfgByTypeAndId(type: number, id: string): Row | null {
    return kinds[type]?.row(id) ?? null;
  }

  /** In the order in which they are shown. */
  static getCfgByType(type: number): Row[] {
    const looks = byId(type);
    const places = new Map(
      kinds[type]?.rows().map((row) => {
        const rank = RANKS.indexOf(looks.get(row.id)?.status ?? Locked);
        return [row, [rank < 0 ? RANKS.length : rank, isHeld(row.itemid) ? 0 : 1, row.sort]];
      }),
    );
    const compare = (one: Row, other: Row) =>
      places
        .get(one)!
        .map((place, i) => place - places.get(other)![i]!)
        .find((gap) => gap) ?? 0;
    return [...places.keys()].sort(compare);
  }

  /** Those that the player can have, or may hear of. */
  static getShowCfgByType(type: number): Row[] {
    const looks = byId(type);
    const { race, vocation } = GlobalData.playerData;
    const isOpen = (row: Row) => {
      const look = looks.get(row.id);
      if (!look || row.ignore === 1) return false;
      if (type === Skin) {
        return (row as OutfitRow).type !== SkinType.Default || (row.job === vocation && row.race === race);
      }
      return (row as TitleRow).isHideTitle !== 1 || look.status !== Locked || isHeld(row.itemid);
    };
    return looks.size ? WaiGuanManager.getCfgByType(type).filter(isOpen) : [];
  }

  static getDataByRaceAndJob<T extends Pick<LookRow, 'race' | 'job'>>(rows: readonly T[]): T[] {
    const { race, vocation } = GlobalData.playerData;
    return rows.filter((row) => (!row.race || row.race === race) && (!row.job || row.job === vocation));
  }

  static getSkinAdvenDataByIdAndLv(id: string, star: number): Readonly<OutfitStarRow> | null {
    return starRowOf(id, star) ?? null;
  }

  /** The looks up to that star. */
  static getSkinAdvenCfgs(id: string, star: number): Readonly<OutfitStarRow>[] {
    return starRowsOf(id).filter(({ lv }) => lv <= star);
  }

  static getSkinAdvenCfgById(id: string): Readonly<OutfitStarRow>[] {
    return starRowsOf(id);
  }

  /** Each value with the part that comes with its level or star. */
  static getAttrPars(values: readonly number[], rates: readonly number[]): string[] {
    return values.map((value, i) => (value * (1 + (rates[i] ?? 0))).toFixed(2));
  }

  // What is worn

  /** The player's character wears what the server says that he does. */
  static checkUseSkin(): void {
    const manager = WaiGuanManager.getInstance();
    const worn = manager.all(Skin)?.find(({ status }) => status === Using);
    const row = worn && starRowOf(worn.id, worn.lv);
    if (row) WaiGuanManager.updateSkin(row);
    GlobalData.playerData.netData.setValue(NET_ATT.net_touxiangId, manager.getUseingCfgByType(TouXiang)?.id ?? '');
    entitle(GlobalData.selfId, GlobalData.playerData.netData, manager.getUseingCfgByType(ChengHao)?.id ?? '');
  }

  static updateSkin(row: Readonly<OutfitStarRow>): void {
    dress(GlobalData.selfId, GlobalData.playerData.netData, row);
  }

  /** Of somebody else, by the key of the look. */
  static updateUserSkin(id: string, key: string): void {
    const bag = services.getThing(id)?.getData();
    const row = outfitStarTable.get(key);
    if (bag && row && !bag.getBoolen(NET_ATT.net_dead)) dress(id, bag, row);
  }

  static updateChenghao(id: string, title: string): void {
    const bag = services.getThing(id)?.getData();
    if (bag) entitle(id, bag, title);
  }
}

const byId = (type: number): ReadonlyMap<string, Look> =>
  new Map(
    WaiGuanManager.getInstance()
      .getWaiGuanInfoByType(type)
      ?.map((look) => [look.id, look]),
  );

function dress(id: string, bag: NetData, { key, type, avatarSpine }: Readonly<OutfitStarRow>): void {
  const model = `player/${avatarSpine}`;
  bag.setValue(NET_ATT.net_skin_type, type);
  bag.setValue(NET_ATT.net_pifuId, key);
  if (bag.getString(NET_ATT.net_resData) === model) return;
  bag.setValue(NET_ATT.net_resData, model);
  events.emit(EventType.SKIN_CHANGED, id);
}

function entitle(id: string, bag: NetData, title: string): void {
  if (bag.getString(NET_ATT.net_chenghao) === title) return;
  bag.setValue(NET_ATT.net_chenghao, title);
  events.emit(EventType.CHENGHAO_CHANGED, id);
}
