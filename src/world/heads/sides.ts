import { COLOR_CONST, textColor } from '../../core/constants/colours';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { MapManager } from '../maps/map-manager';
import { haveGroup, isOpponent } from '../things/relations';

/** Maps on which guilds fight each other. */
const GUILD_MAPS: ReadonlySet<string> = new Set(['6021', '6022', '6081', '6091', '6201', '6202']);
/** Group of the red side on a battleground. */
const RED_GROUP = '2';

const { GREEN, RED, BLUE, WHITE } = COLOR_CONST;

/** Whether a character fights on the red side of a battleground. Without `bag`, the player's own character. */
export const isOnRedSide = (bag: NetData = GlobalData.playerData.netData): boolean =>
  bag.getString(NET_ATT.net_group) === RED_GROUP;

const equalsOwnAttribute = (bag: NetData, key: number): boolean =>
  bag.getString(key) === GlobalData.playerData.netData.getString(key);

/** Colour that shows whether a character is friend or enemy. White where nobody fights. */
export function sideColor(bag: NetData): string {
  if (GUILD_MAPS.has(MapManager.getInstance().CurMapId))
    return equalsOwnAttribute(bag, NET_ATT.net_guild_id) ? BLUE : RED;
  if (haveGroup(bag.getString(NET_ATT.net_group))) return equalsOwnAttribute(bag, NET_ATT.net_group) ? GREEN : RED;
  return WHITE;
}

/**
 * Colour of a character's name. The player's own name is gold. On a battleground and in an arena, the sides have their
 * own colours.
 */
export function nameColor(bag: NetData): string {
  if (bag.getString(NET_ATT.net_arena_fenzu)) return isOpponent(bag) ? RED : BLUE;
  if (MapManager.getInstance().isPVP) return isOnRedSide(bag) ? RED : BLUE;
  return bag.getString(NET_ATT.net_id) === GlobalData.selfId ? textColor.ink.gold : sideColor(bag);
}

/**
 * Whether a character is in the player's group on a battleground. False everywhere else, so that all bars look the
 * same.
 */
export const isAlly = (bag: NetData): boolean =>
  MapManager.getInstance().isPVP && equalsOwnAttribute(bag, NET_ATT.net_group);
