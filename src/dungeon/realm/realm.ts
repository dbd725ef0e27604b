import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { PlaceKind } from '../hall/offers';
import { FubenManager } from '../rooms/fuben-manager';
import { type FubenRow, fubenTable, levelFor } from '../tables';

/** A place as the player finds it. */
export interface RealmPlace extends FubenRow {
  isOpen: boolean;
  /** His best floor of the season. */
  ceng: number;
  /** It brings twice as many coins today. */
  isDouble: boolean;
}

type Standing = Pick<RealmPlace, 'isOpen' | 'ceng' | 'isDouble'>;
const unknown: Standing = { isOpen: false, ceng: 0, isDouble: false };

/** Places are numbered at the end of their ids. */
const numberOf = ({ id }: FubenRow): number => Number(id.slice(-2));

/** How far the player has come in the great realm, as the server told it last. */
export class Realm extends Singleton {
  /** Of this week. */
  coins = 0;
  /** The best floor of the season. */
  best = 0;
  private readonly standings = new Map<string, Standing>();
  private records: ReadonlyMap<string, number> = new Map();
  private chests: ReadonlyMap<string, number> = new Map();

  hear({ miJingBiCount, damijinglist, dmjChallengelist }: Body<'DaMiJingInfo'>): void {
    this.coins = miJingBiCount;
    for (const { strValue, intValue, intValue2, strValue2 } of damijinglist[0]?.list ?? [])
      this.standings.set(strValue, { isOpen: intValue === 1, ceng: intValue2, isDouble: strValue2 === '0' });
    this.records = new Map((dmjChallengelist[0]?.list ?? []).map(({ strValue, intValue2 }) => [strValue, intValue2]));
  }

  hearChests({ str, list }: Body<'IntStrList'>): void {
    this.best = Number(str);
    this.chests = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
  }

  /** Those that are open come first. */
  get places(): RealmPlace[] {
    return fubenTable
      .all()
      .filter(({ ignore, isShow }) => ignore !== 1 && isShow === PlaceKind.REALM)
      .map((row) => ({ ...row, ...(this.standings.get(row.id) ?? unknown) }))
      .sort((a, b) => Number(b.isOpen) - Number(a.isOpen) || numberOf(a) - numberOf(b));
  }

  /** The best floor that he has cleared as a challenge, by place. */
  get challenges(): { name: string; floor?: number }[] {
    return this.places
      .sort((a, b) => numberOf(a) - numberOf(b))
      .map(({ id, name }) => ({ name, floor: this.records.get(id) }));
  }

  get mostCoins(): number {
    return (FubenManager.getMiJingConf('mijingbiMax') ?? 0) * (GlobalData.playerData.isMysteryDiantang ? 2 : 1);
  }

  /** The server has told of the chests. */
  get hasChests(): boolean {
    return this.chests.size > 0;
  }

  get hasGift(): boolean {
    return [...this.chests.values()].some((state) => boxStateOf(state) === 'claimable');
  }

  /** Nothing for a chest that the server doesn't know. */
  stateOf(chest: string) {
    const state = this.chests.get(chest);
    return state === undefined ? undefined : boxStateOf(state);
  }
}

export const isReached = (place: RealmPlace): boolean => place.isOpen && GlobalData.playerData.level >= levelFor(place);
