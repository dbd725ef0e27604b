/*
 * Turns records from the server into `NetData` bags, which hold attribute values under the numbers
 * of `NET_ATT`. The player's own bag already exists inside `GlobalData.playerData` and is filled
 * in place, while a player who comes into sight gets a new one. Fields with a fixed place in a
 * record are written directly, and lists of key and value pairs go through `parseAttribute` and
 * `storeAttribute`. Pairs for the player's own bag are also copied to the fields of `PlayerData`,
 * so that the two agree.
 */
import { BodyEquipParts, DIR, ItemIndex, SkinType, ThingType } from '../constants/codes';
import { MyUtils } from '../my-utils';
import { services } from '../services';
import { ConfigManager } from '../tables/config-manager';
import { DataFileName } from '../tables/data-file-name';
import { parseAttribute, storeAttribute } from './att-values';
import { GlobalData } from './global-data';
import { factionOf, nameWithoutPrefix } from './identity';
import type { AttPair, LoginRecord } from './login-records';
import { NET_ATT } from './net-att';
import { type AttValue, NetData } from './net-data';
import { visibleGear, type WornPiece } from './worn-looks';

/** Another player in sight, as the server describes the character. */
export interface PlayerInView {
  playerMsg: {
    id: string;
    name: string;
    x: number;
    y: number;
    /**
     * In hundredths of the unit that `NetData` holds: 250 is stored as 2.5.
     */
    speed: number;
    currHp: number;
    maxHp: number;
    race: number;
    vocation: number;
    sex: number;
    lv: number;
    /** 1: the player is dead. */
    death: number;
    group: number;
    chenghaoId: string;
    equiplv: number;
    gonghuiName: string;
    mountId: string;
    junXianId: string;
    pifuId: string;
    touxiangId: string;
    serverId: string;
  };
  masterName: string;
  /** Milliseconds until the player revives. */
  reliveTime: number;
  /**
   * The worn set in use. `ItemIndex.bodyEquip1` selects `equipList`, any other value
   * `cpEquipList`.
   */
  currEquipUse: number;
  /** Gear in the two worn sets, by slot. */
  equipList: readonly (WornPiece | undefined)[];
  cpEquipList: readonly (WornPiece | undefined)[];
}

/** Converts what the server sends about entities into `NetData`. */
export class NetDataManager {
  /** Fills the attributes of the player's character. `GlobalData.playerData` must know the character already. */
  static initMainData(record: LoginRecord): void {
    // The name comes from `playerData`, whose getter strips the server's prefix, so
    // `PlayerData.init` has to run first. These values go only into the bag. Fields such as
    // `PlayerData.level` get theirs from `init`.
    setValues(GlobalData.playerData.netData, {
      [NET_ATT.net_type]: ThingType.THING_SELF,
      [NET_ATT.net_name]: GlobalData.playerData.name,
      [NET_ATT.net_id]: record.id,
      [NET_ATT.net_x]: record.mapX,
      [NET_ATT.net_y]: record.mapY,
      [NET_ATT.net_dir]: DIR.DIR_RIGHT,
      [NET_ATT.net_lv]: record.lv,
      [NET_ATT.net_job]: record.vocation,
      [NET_ATT.net_gender]: record.sex,
      [NET_ATT.net_dead]: false,
      [NET_ATT.net_group]: record.group,
      [NET_ATT.net_race]: record.race,
      [NET_ATT.net_resData]: ConfigManager.getPlayerSpineRes(record.race, record.vocation) ?? '',
      [NET_ATT.net_skin_type]: SkinType.Default,
      [NET_ATT.net_camp_type]: factionOf(record.race),
    });
    // Both lists use the default bag, so amounts such as gold reach the fields of `PlayerData`
    // too.
    NetDataManager.parseData(record.attrs);
    NetDataManager.parseData(record.currencies);
  }

  /**
   * The default for `bag` is evaluated at each call, so it is the bag of whatever `playerData` is
   * current then.
   */
  static parseData(list: readonly AttPair[], bag = GlobalData.playerData.netData): void {
    const { playerData } = GlobalData;
    for (const pair of list) {
      const key = Number(pair.key);
      const value = parseAttribute(key, pair.value);
      storeAttribute(bag, key, value);
      // The check is for the same object, not for equal content. Filling the bag of another entity
      // must not change the player's own level or money.
      if (bag === playerData.netData) playerData.updateAttr(key, value);
    }
  }

  /** Stores attributes of another player. Unlike the player's own, the attack speed stays in seconds. */
  static parseEyeUserData(list: readonly AttPair[], bag: NetData): void {
    // Nothing is copied to `PlayerData` here, because the bag belongs to somebody else.
    for (const pair of list) {
      const key = Number(pair.key);
      storeAttribute(bag, key, key === NET_ATT.net_atkSpeed ? Number(pair.value) : parseAttribute(key, pair.value));
    }
  }

  /** Creates the attributes of a player who comes into sight. */
  static createByEyeUser(appearance: PlayerInView): NetData {
    const { playerMsg, masterName, reliveTime, currEquipUse, equipList, cpEquipList } = appearance;
    const worn = currEquipUse === ItemIndex.bodyEquip1 ? equipList : cpEquipList;
    // A slot may be empty or absent from the list. The weapon id is then an empty string, which
    // `getActionByWeapon` receives as well.
    const zhu = worn[BodyEquipParts.ZHUSHOU]?.tempId ?? '';
    const fu = worn[BodyEquipParts.FUSHOU]?.tempId ?? '';
    const bag = new NetData();
    // The message has no direction, so a random one is used. The time until revival is rounded to
    // whole seconds: 4600 ms becomes 5, and 400 ms becomes 0.
    setValues(bag, {
      [NET_ATT.net_type]: ThingType.THING_USER,
      [NET_ATT.net_id]: playerMsg.id,
      [NET_ATT.net_x]: playerMsg.x,
      [NET_ATT.net_y]: playerMsg.y,
      [NET_ATT.net_dir]: MyUtils.randomNum(0, 7),
      [NET_ATT.net_speed]: playerMsg.speed / 100,
      [NET_ATT.net_currHp]: playerMsg.currHp,
      [NET_ATT.net_maxHp]: playerMsg.maxHp,
      [NET_ATT.net_race]: playerMsg.race,
      [NET_ATT.net_job]: playerMsg.vocation,
      [NET_ATT.net_gender]: playerMsg.sex,
      [NET_ATT.net_lv]: playerMsg.lv,
      [NET_ATT.net_vip]: 0,
      [NET_ATT.net_dead]: playerMsg.death === 1,
      [NET_ATT.net_group]: playerMsg.group,
      [NET_ATT.net_title]: '',
      [NET_ATT.net_name]: nameWithoutPrefix(playerMsg.name),
      [NET_ATT.net_chenghao]: playerMsg.chenghaoId,
      [NET_ATT.net_EquipLv]: playerMsg.equiplv,
      [NET_ATT.net_masterName]: masterName,
      [NET_ATT.net_guild_name]: playerMsg.gonghuiName,
      [NET_ATT.net_relive_lastTime]: Math.round(reliveTime / 1000),
      [NET_ATT.net_mountId]: playerMsg.mountId,
      [NET_ATT.net_junxian_id]: playerMsg.junXianId,
      [NET_ATT.net_touxiangId]: playerMsg.touxiangId,
      [NET_ATT.net_serverid]: playerMsg.serverId,
      [NET_ATT.net_weapon]: { zhu, fu, looks: visibleGear(worn) },
      [NET_ATT.net_weapon_type]: services.getActionByWeapon(zhu, fu),
      ...outfitAttributes(playerMsg.pifuId),
    });
    return bag;
  }
}

/**
 * `Object.entries` returns the keys as strings. They must become numbers again, since a `Map`
 * treats '5' and 5 as different keys and `getValue` would find nothing.
 */
function setValues(bag: NetData, values: Readonly<Record<number, AttValue>>): void {
  for (const [key, value] of Object.entries(values)) bag.setValue(Number(key), value);
}

/** Outfit and model for a key of `PiFuAdvenData`, where the model depends on the outfit's stars, or of `PiFuData`. */
function outfitAttributes(key: string): Record<number, AttValue> {
  const look = ConfigManager.getData(DataFileName.PiFuAdvenData, key);
  const skin = ConfigManager.getData(DataFileName.PiFuData, key);
  // `PiFuAdvenData` takes precedence if both tables have the key. If neither has it, `type` is
  // undefined.
  const [type, model] = look ? [look.type, look.avatarSpine] : [skin?.type, skin?.avatarIcon];
  // The empty object adds nothing when the caller spreads it, so skin type and model stay unset
  // for an unknown outfit.
  return type === undefined ? {} : { [NET_ATT.net_skin_type]: type, [NET_ATT.net_resData]: `player/${model}` };
}
