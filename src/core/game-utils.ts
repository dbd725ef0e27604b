import { loadScene, type SceneName } from '../engine/scenes';
import { COST_MONEY_TYPE } from './constants/codes';
import { isDungeon } from './constants/maps';
import { MyUtils } from './my-utils';
import { GlobalData } from './record/global-data';
import { factionOf, nameWithoutPrefix } from './record/identity';
import { isMoney } from './record/money';
import { services } from './services';

const MONEY_PICTURES: Partial<Record<number, string>> = {
  [COST_MONEY_TYPE.MONEY]: 'pub_jinbi',
  [COST_MONEY_TYPE.MONEY_B]: 'pub_jinbi_bang',
  [COST_MONEY_TYPE.GOLD]: 'pub_zuanshi',
  [COST_MONEY_TYPE.GOLD_B]: 'pub_zuanshi_bang',
};

export class GameUtils {
  /** Name of a character without the prefix of the server. */
  static getRealName(fullName: string): string {
    return nameWithoutPrefix(fullName);
  }

  static getPlayerZhenYing(race: number): 1 | 2 {
    return factionOf(race);
  }

  static getMoneyImg(money: number | string): string {
    return MONEY_PICTURES[Number(money)] ?? `pub_money_${money}`;
  }

  /**
   * Amount of money that the player has, of this kind only: bound money isn't added. 0 for an item that isn't money.
   */
  static getOwnerMoney(money: number | string): number {
    return isMoney(Number(money)) ? GlobalData.playerData.getNetNumber(Number(money)) : 0;
  }

  static checkMoneyEnough(money: number | string, amount: number): boolean {
    return GameUtils.getOwnerMoney(money) >= amount;
  }

  /** How often each player may buy an article, read from a column of a shop table. */
  static getPersonLimitCount(limit: string): number {
    return Number(limit) || 0;
  }

  /** Whether a map belongs to a dungeon. Without `mapId`, the player's current map is checked. */
  static isInstanceMap(mapId = GlobalData.playerData.curMapId): boolean {
    return isDungeon(mapId);
  }

  /**
   * Whether a map changes nothing about the special offers on the main screen. They stay as they were on the previous
   * map.
   */
  static isQuietMap(mapId = GlobalData.playerData.curMapId): boolean {
    return mapId.includes('x') && !GameUtils.isInstanceMap(mapId);
  }

  /** Whether the main screen shows the dungeon chat in place of its bottom bar. */
  static isShowFbChat(mapId = GlobalData.playerData.curMapId): boolean {
    return GameUtils.isInstanceMap(mapId);
  }

  /** Whether version `a` is higher than `b`: "10.5.10" is higher than "10.5.9". */
  static versionIsGreater(a: string, b: string): boolean {
    const [left, right] = [a.split('.'), b.split('.')];
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const difference = Number(left[i] ?? 0) - Number(right[i] ?? 0);
      if (difference) return difference > 0;
    }
    return false;
  }

  static Copy(text: string): void {
    MyUtils.Copy(text);
  }

  static enterScene(name: SceneName): void {
    void loadScene(name);
  }

  /** Shows a short message, also before the main scene with its message panels exists. */
  static showToast(...what: Parameters<typeof services.showToast>): void {
    services.showToast(...what);
  }

  static gameRelogin(): void {
    services.gameRelogin();
  }

  static logout(...how: Parameters<typeof services.logout>): void {
    services.logout(...how);
  }

  static selectServer(...how: Parameters<typeof services.selectServer>): void {
    services.selectServer(...how);
  }

  static selectRole(): void {
    services.selectRole();
  }

  static fixGame(...how: Parameters<typeof services.fixGame>): void {
    services.fixGame(...how);
  }

  static linkAccount(...provider: Parameters<typeof services.linkAccount>): void {
    services.linkAccount(...provider);
  }

  static showCService(): void {
    services.showCService();
  }
}
