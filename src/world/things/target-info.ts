import { ThingType } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { monsterPortraitUrl } from '../../core/content/monster-head';
import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { creatureTable } from './tables';

/** Data for the panel that shows a target. Bosses (`lord`) have a panel of their own. */
export interface TargetInfo {
  name: string;
  level: number;
  /** URL of the portrait. */
  picture: string;
  rank: 'player' | 'common' | 'hard' | 'hardest' | 'lord';
}

const avatarTable = table<{ id: string; avatarIcon: string }>(DataFileName.TouXiangData);

/** Ranks of monsters, by the column `mainType`. All others are common. */
const ranksByType: Readonly<Record<number, TargetInfo['rank']>> = {
  10002: 'hard',
  10003: 'hardest',
  10004: 'lord',
  10005: 'lord',
};

const { net_type, net_name, net_lv, net_resData, net_touxiangId, net_template_id, net_monster_level } = NET_ATT;

const rankOf = (bag: NetData): TargetInfo['rank'] =>
  ranksByType[creatureTable.get(bag.getString(net_template_id))?.mainType ?? 0] ?? 'common';

/** Whether the entity is a boss with a panel of its own on the main screen. */
export const hasBossPanel = (bag: NetData): boolean => rankOf(bag) === 'lord';

export const targetInfo = (bag: NetData): TargetInfo =>
  bag.getNumber(net_type) === ThingType.THING_USER ? playerInfo(bag) : monsterInfo(bag);

export function playerInfo(bag: NetData): TargetInfo {
  const avatar = avatarTable.get(bag.getString(net_touxiangId))?.avatarIcon;
  const picture = avatar
    ? DownLoadUtils.getImgUrl(avatar, '.png', IMG_URL_TYPE.WAIGUAN_IMG)
    : DownLoadUtils.getPortraitUrl(bag.getString(net_resData));
  return {
    name: GameUtils.getRealName(bag.getString(net_name)),
    level: bag.getNumber(net_lv),
    picture: DownLoadManager.getRemoteUrl(picture),
    rank: 'player',
  };
}

/** Info about a monster. In some realms, its level differs from the one in the table. */
function monsterInfo(bag: NetData): TargetInfo {
  const { monsteHead = '', lv = 0 } = creatureTable.get(bag.getString(net_template_id)) ?? {};
  return {
    name: bag.getString(net_name),
    level: bag.getNumber(net_monster_level) || lv,
    picture: monsterPortraitUrl(monsteHead),
    rank: rankOf(bag),
  };
}
