import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { DungeonKind } from '../hall/offers';
import { FubenManager } from '../rooms/fuben-manager';
import { type FubenRow, fubenTable, minLevelFor } from '../tables';

/** Dungeon of the great realm, with the player's progress in it. */
export interface RealmDungeon extends FubenRow {
  isOpen: boolean;
  /** Player's best floor of the season in this dungeon. */
  ceng: number;
  /** Whether the dungeon gives double coins today. */
  isDouble: boolean;
}

type RealmProgress = Pick<RealmDungeon, 'isOpen' | 'ceng' | 'isDouble'>;
const NO_PROGRESS: RealmProgress = { isOpen: false, ceng: 0, isDouble: false };

/** Returns the number of a dungeon, with which its id ends. */
const dungeonNumber = ({ id }: FubenRow): number => Number(id.slice(-2));

/** Player's progress in the great realm, as the server has sent it last. */
export class Realm extends Singleton {
  /** Coins that the player has earned in the realm this week. */
  coins = 0;
  /** Player's best floor of the season in all dungeons. */
  bestFloor = 0;
  private readonly progress = new Map<string, RealmProgress>();
  private records: ReadonlyMap<string, number> = new Map();
  private chests: ReadonlyMap<string, number> = new Map();

  handleInfo({ miJingBiCount, damijinglist, dmjChallengelist }: Body<'DaMiJingInfo'>): void {
    this.coins = miJingBiCount;
    for (const { strValue, intValue, intValue2, strValue2 } of damijinglist[0]?.list ?? [])
      this.progress.set(strValue, { isOpen: intValue === 1, ceng: intValue2, isDouble: strValue2 === '0' });
    this.records = new Map((dmjChallengelist[0]?.list ?? []).map(({ strValue, intValue2 }) => [strValue, intValue2]));
  }

  handleChests({ str, list }: Body<'IntStrList'>): void {
    this.bestFloor = Number(str);
    this.chests = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
  }

  /** Dungeons of the realm. The open ones come first. */
  get dungeons(): RealmDungeon[] {
    return fubenTable
      .all()
      .filter(({ ignore, isShow }) => ignore !== 1 && isShow === DungeonKind.REALM)
      .map((row) => ({ ...row, ...(this.progress.get(row.id) ?? NO_PROGRESS) }))
      .sort((a, b) => Number(b.isOpen) - Number(a.isOpen) || dungeonNumber(a) - dungeonNumber(b));
  }

  /** Best floor that the player has cleared as a challenge, for each dungeon. `undefined`: none. */
  get bestChallengeFloors(): { name: string; floor?: number }[] {
    return this.dungeons
      .sort((a, b) => dungeonNumber(a) - dungeonNumber(b))
      .map(({ id, name }) => ({ name, floor: this.records.get(id) }));
  }

  get maxWeeklyCoins(): number {
    return (FubenManager.getMiJingConf('mijingbiMax') ?? 0) * (GlobalData.playerData.isMysteryDiantang ? 2 : 1);
  }

  /** Whether the server has sent the chests. */
  get hasChests(): boolean {
    return this.chests.size > 0;
  }

  get hasClaimableChest(): boolean {
    return [...this.chests.values()].some((state) => boxStateOf(state) === 'claimable');
  }

  /** Returns the state of a chest, or `undefined` if the server doesn't know the chest. */
  chestState(chest: string) {
    const state = this.chests.get(chest);
    return state === undefined ? undefined : boxStateOf(state);
  }
}

export const canEnter = (place: RealmDungeon): boolean =>
  place.isOpen && GlobalData.playerData.level >= minLevelFor(place);
