import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { zoneTable } from '../../world/maps/map-tables';
import type { CreatureRow } from '../../world/things/tables';
import { type MapMonsterRow, mapMonsterTable } from '../../world/travel/zone-map/map-tables';
import { bestSpot } from './best-spot';
import { type HuntRow, huntTable } from './tables';

const MAX_HARDER_SPOTS = 3;

/** Hunting spot with the data of its monster. `isContested`: players can attack each other there. */
export type HuntSpot = Readonly<HuntRow> & { avatar: string; mapName: string; isContested: boolean } & Partial<
    Pick<MapMonsterRow & CreatureRow, 'name' | 'dongtaiLevel' | 'lv' | 'resId' | 'scale'>
  >;

/** Stamina and armour of the player's character. */
export const ownStrength = () => {
  const { playerData } = GlobalData;
  return { stamina: playerData.getNetNumber(NET_ATT.net_naiLi), armor: playerData.getNetNumber(NET_ATT.net_defense) };
};

/** Finds the hunting spot that suits the player's strength, and the next harder ones. */
export class TuijianGuajiManager extends Singleton {
  static getTuijianMonster(): Readonly<HuntRow> | undefined {
    return bestSpot(huntTable.all(), ownStrength());
  }

  static getChallengeMonster(id: string): Readonly<HuntRow>[] {
    return huntTable
      .all()
      .filter((row) => Number(row.id) > Number(id))
      .slice(0, MAX_HARDER_SPOTS);
  }

  /** Returns the recommended spot first, then harder ones. */
  static getGuajiMonster(): HuntSpot[] {
    const best = TuijianGuajiManager.getTuijianMonster();
    return best ? [best, ...TuijianGuajiManager.getChallengeMonster(best.id)].map(withMonsterData) : [];
  }
}

function withMonsterData(row: Readonly<HuntRow>): HuntSpot {
  const { name, monsteHead = '', dongtaiLevel, lv, ...prey } = mapMonsterTable.get(row.monsterId) ?? {};
  const { resId, scale } = prey as Partial<CreatureRow>;
  const { name: mapName = '', pvp } = zoneTable.get(row.zuobiao[0]) ?? {};
  return { name, avatar: monsteHead, dongtaiLevel, lv, resId, scale, mapName, isContested: pvp === 1, ...row };
}
