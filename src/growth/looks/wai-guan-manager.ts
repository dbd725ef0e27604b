import { SkinType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import {
  isLookOwned,
  type LookRow,
  type OutfitRow,
  type OutfitStarRow,
  type TitleRow,
  WaiGuanStatus,
  WaiGuanType,
} from './look-rules';
import { lookKinds, outfitStarTable, starRowOf, starRowsOf } from './look-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player's looks of this type have changed. The character wears the new ones already. */
    WAIGUAN_DATA_CHANGE: [type: number];
    CHENGHAO_CHANGED: [id: string];
  }
}

/** All looks of a type, as sent by the server. */
type Looks = Body<'WaiGuans'>;
/** Avatar, title or outfit in the player's data. */
export type Look = Looks['waiGuan'][number];
type Row = Readonly<LookRow>;

const { TouXiang, ChengHao, Skin } = WaiGuanType;
const { Locked, Unlocked, Using, NoUsing } = WaiGuanStatus;
const { instance: events } = EventCenter;

/** Order in lists: worn looks come first, locked ones last. */
const STATUS_ORDER: readonly number[] = [Using, Unlocked, NoUsing, Locked];

/** Whether the player has enough of an item. Locked ones don't count. */
const hasEnough = ([id, count]: readonly string[] = []): boolean =>
  !!id && getAllItemCountById(id, false) >= Number(count);

/** Stores the player's avatars, titles and outfits, and updates what all characters wear. */
export class WaiGuanManager extends Singleton {
  waiGuans: readonly Looks[] = [];

  // Messages from the server

  /** Sets all looks, as the login brings them. */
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

  // The player's looks

  /** Looks of a type. Expired avatars and titles are left out, expired outfits stay. */
  getWaiGuanInfoByType(type: number): readonly Look[] | null {
    const all = this.looksOf(type);
    return type === Skin ? all : (all?.filter(({ status }) => status !== NoUsing) ?? null);
  }

  getUseingCfgByType(type: number): Row | null {
    const worn = this.looksOf(type)?.find(({ status }) => status === Using);
    return worn ? WaiGuanManager.getCfgByTypeAndId(type, worn.id) : null;
  }

  /** Record and table row of a look. */
  getWaiGuanData(type: number, id: string): [look: Look | undefined, row: Row | null] {
    return [this.looksOf(type)?.find((look) => look.id === id), WaiGuanManager.getCfgByTypeAndId(type, id)];
  }

  /** Whether the player permanently has the look that an item unlocks. */
  hasLookOfItem(tempId: string): boolean {
    return this.waiGuans.some(({ type, waiGuan }) =>
      waiGuan.some(
        ({ id, status, endTime }) => isLookOwned(status) && !endTime && lookKinds[type]?.row(id)?.itemid[0] === tempId,
      ),
    );
  }

  /** Whether a look could be unlocked or raised now. */
  canStep(type: number, { id, status, lv }: Look): boolean {
    const kind = lookKinds[type];
    const row = kind?.row(id);
    if (row?.unlock !== 1) return false;
    return isLookOwned(status)
      ? lv < kind!.maxLevelOf(row) && hasEnough(kind!.step(id, lv)?.ConsMate[0])
      : hasEnough(row.itemid);
  }

  /** Whether any visible look of a type could be unlocked or raised now. */
  checkWaiguan(type: number): boolean {
    const ready = this.getWaiGuanInfoByType(type)?.filter((look) => this.canStep(type, look)) ?? [];
    if (!ready.length) return false;
    const shown = new Set(WaiGuanManager.getShowCfgByType(type).map(({ id }) => id));
    return ready.some(({ id }) => shown.has(id));
  }

  private looksOf(type: number): readonly Look[] | null {
    return this.waiGuans.find((looks) => looks.type === type)?.waiGuan ?? null;
  }

  // Tables

  static getCfgByTypeAndId(type: number, id: string): Row | null {
    return lookKinds[type]?.row(id) ?? null;
  }

  /** Rows of a type, in the order in which they are shown. */
  static getCfgByType(type: number): Row[] {
    const looks = looksById(type);
    const places = new Map(
      lookKinds[type]?.rows().map((row) => {
        const rank = STATUS_ORDER.indexOf(looks.get(row.id)?.status ?? Locked);
        return [row, [rank < 0 ? STATUS_ORDER.length : rank, hasEnough(row.itemid) ? 0 : 1, row.sort]];
      }),
    );
    const compare = (one: Row, other: Row) =>
      places
        .get(one)!
        .map((place, i) => place - places.get(other)![i]!)
        .find((gap) => gap) ?? 0;
    return [...places.keys()].sort(compare);
  }

  /** Rows of a type that the player may see. */
  static getShowCfgByType(type: number): Row[] {
    const looks = looksById(type);
    const { race, vocation } = GlobalData.playerData;
    const isOpen = (row: Row) => {
      const look = looks.get(row.id);
      if (!look || row.ignore === 1) return false;
      if (type === Skin) {
        return (row as OutfitRow).type !== SkinType.Default || (row.job === vocation && row.race === race);
      }
      return (row as TitleRow).isHideTitle !== 1 || look.status !== Locked || hasEnough(row.itemid);
    };
    return looks.size ? WaiGuanManager.getCfgByType(type).filter(isOpen) : [];
  }

  static getDataByRaceAndJob<T extends Pick<LookRow, 'race' | 'job'>>(rows: readonly T[]): T[] {
    const { race, vocation } = GlobalData.playerData;
    return rows.filter((row) => (!row.race || row.race === race) && (!row.job || row.job === vocation));
  }

  /** Table row of an outfit with a number of stars. */
  static getSkinAdvenDataByIdAndLv(id: string, star: number): Readonly<OutfitStarRow> | null {
    return starRowOf(id, star) ?? null;
  }

  /** Rows of an outfit up to a number of stars. */
  static getSkinAdvenCfgs(id: string, star: number): Readonly<OutfitStarRow>[] {
    return starRowsOf(id).filter(({ lv }) => lv <= star);
  }

  static getSkinAdvenCfgById(id: string): Readonly<OutfitStarRow>[] {
    return starRowsOf(id);
  }

  /** Adds to each value the share that comes with the level or star. */
  static getAttrPars(values: readonly number[], rates: readonly number[]): string[] {
    return values.map((value, i) => (value * (1 + (rates[i] ?? 0))).toFixed(2));
  }

  // Worn looks

  /** Lets the player's character wear what the server says. */
  static checkUseSkin(): void {
    const manager = WaiGuanManager.getInstance();
    const worn = manager.looksOf(Skin)?.find(({ status }) => status === Using);
    const row = worn && starRowOf(worn.id, worn.lv);
    if (row) WaiGuanManager.updateSkin(row);
    GlobalData.playerData.netData.setValue(NET_ATT.net_touxiangId, manager.getUseingCfgByType(TouXiang)?.id ?? '');
    setTitle(GlobalData.selfId, GlobalData.playerData.netData, manager.getUseingCfgByType(ChengHao)?.id ?? '');
  }

  static updateSkin(row: Readonly<OutfitStarRow>): void {
    setOutfit(GlobalData.selfId, GlobalData.playerData.netData, row);
  }

  /** Changes the outfit of another character. `key`: id of the table row for the outfit and its number of stars. */
  static updateUserSkin(id: string, key: string): void {
    const bag = services.getThing(id)?.getData();
    const row = outfitStarTable.get(key);
    if (bag && row && !bag.getBoolen(NET_ATT.net_dead)) setOutfit(id, bag, row);
  }

  /** Changes the title of another character. */
  static updateChenghao(id: string, title: string): void {
    const bag = services.getThing(id)?.getData();
    if (bag) setTitle(id, bag, title);
  }
}

const looksById = (type: number): ReadonlyMap<string, Look> =>
  new Map(
    WaiGuanManager.getInstance()
      .getWaiGuanInfoByType(type)
      ?.map((look) => [look.id, look]),
  );

function setOutfit(id: string, bag: NetData, { key, type, avatarSpine }: Readonly<OutfitStarRow>): void {
  const model = `player/${avatarSpine}`;
  bag.setValue(NET_ATT.net_skin_type, type);
  bag.setValue(NET_ATT.net_pifuId, key);
  if (bag.getString(NET_ATT.net_resData) === model) return;
  bag.setValue(NET_ATT.net_resData, model);
  events.emit(EventType.SKIN_CHANGED, id);
}

function setTitle(id: string, bag: NetData, title: string): void {
  if (bag.getString(NET_ATT.net_chenghao) === title) return;
  bag.setValue(NET_ATT.net_chenghao, title);
  events.emit(EventType.CHENGHAO_CHANGED, id);
}
