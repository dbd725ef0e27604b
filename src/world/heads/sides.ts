import { COLOR_CONST, textColor } from '../../core/constants/colours';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { MapManager } from '../maps/map-manager';
import { haveGroup, isOpponent } from '../things/relations';

/** Maps on which guilds fight each other. */
const GUILD_MAPS: ReadonlySet<string> = new Set(['6021', '6022', '6081', '6091', '6201', '6202']);
/** The second group of a battlefield. */
const RED_GROUP = '2';

const { GREEN, RED, BLUE, WHITE } = COLOR_CONST;

/** On which side of a battlefield somebody fights, or the player himself. */
export const isRed = (bag: NetData = GlobalData.playerData.netData): boolean =>
  bag.getString(NET_ATT.net_group) === RED_GROUP;

const isLikeOwn = (bag: NetData, key: number): boolean =>
  bag.getString(key) === GlobalData.playerData.netData.getString(key);

/** Tells friend from foe where that matters. */
export function sideColor(bag: NetData): string {
  if (GUILD_MAPS.has(MapManager.getInstance().CurMapId)) return isLikeOwn(bag, NET_ATT.net_guild_id) ? BLUE : RED;
  if (haveGroup(bag.getString(NET_ATT.net_group))) return isLikeOwn(bag, NET_ATT.net_group) ? GREEN : RED;
  return WHITE;
}

/** The player finds himself by his colour. On a battlefield, and in an arena, the groups have colours of their own. */
export function nameColor(bag: NetData): string {
  if (bag.getString(NET_ATT.net_arena_fenzu)) return isOpponent(bag) ? RED : BLUE;
  if (MapManager.getInstance().isPVP) return isRed(bag) ? RED : BLUE;
  return bag.getString(NET_ATT.net_id) === GlobalData.selfId ? textColor.ink.gold : sideColor(bag);
}

/** Of the player's own group on a battlefield. Everywhere else all bars are alike. */
export const isAlly = (bag: NetData): boolean => MapManager.getInstance().isPVP && isLikeOwn(bag, NET_ATT.net_group);
