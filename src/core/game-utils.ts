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
  /** The name without the server's prefix. */
  static getRealName(fullName: string): string {
    return nameWithoutPrefix(fullName);
  }

  static getPlayerZhenYing(race: number): 1 | 2 {
    return factionOf(race);
  }

  static getMoneyImg(money: number | string): string {
    return MONEY_PICTURES[Number(money)] ?? `pub_money_${money}`;
  }

  /** Of that currency alone: bound money doesn't count for the other. 0 for an item that is no money. */
  static getOwnerMoney(money: number | string): number {
    return isMoney(Number(money)) ? GlobalData.playerData.getNetNumber(Number(money)) : 0;
  }

  static checkMoneyEnough(money: number | string, amount: number): boolean {
    return GameUtils.getOwnerMoney(money) >= amount;
  }

  /** How many of an article each player may buy. */
  static getPersonLimitCount(limit: string): number {
    return Number(limit) || 0;
  }

  /** By default these ask about the map on which the character is. */
  static isInstanceMap(mapId = GlobalData.playerData.curMapId): boolean {
    return isDungeon(mapId);
  }

  /** Offers of the main screen stay there as they were on the map before. */
  static isQuietMap(mapId = GlobalData.playerData.curMapId): boolean {
    return mapId.includes('x') && !GameUtils.isInstanceMap(mapId);
  }

  /** Whether the main screen has the chat of the dungeon in place of its bottom bar. */
  static isShowFbChat(mapId = GlobalData.playerData.curMapId): boolean {
    return GameUtils.isInstanceMap(mapId);
  }

  /** Compares "10.5.10" and the like, part by part. */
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

  /** Before the client has toasts of its own. */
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
