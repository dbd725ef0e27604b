import type { Body } from '../../../../net/bodies';
import type { Person } from '../../../../ui/kit/head';
import { avatarPicture } from '../../../../ui/model/ui-player-head';

/** Character of the player on another server. */
export type OldPlayer = Body<'OldPlayerInfo'>;
/** Server with the player's characters there, the strongest first. */
export type OldServer = readonly [serId: string, players: readonly OldPlayer[]];

/** Groups characters by server. The servers keep the order of the list. */
export function groupByServer(players: readonly OldPlayer[]): ReadonlyMap<string, readonly OldPlayer[]> {
  const homes = new Map<string, OldPlayer[]>();
  for (const player of players) homes.set(player.serId, [...(homes.get(player.serId) ?? []), player]);
  for (const home of homes.values()) home.sort((a, b) => b.zhanli - a.zhanli);
  return homes;
}

/** Returns the text behind the last `sign`. The server "1_17" is called "17". */
const textAfterLast = (sign: string, text: string): string => text.slice(text.lastIndexOf(sign) + 1);

export const serverNameOf = (serId: string): string => textAfterLast('_', serId);

export const personOf = ({ name, lv: level, curTouxinag }: OldPlayer): Person => ({
  name: textAfterLast('.', name),
  level,
  vocation: 0,
  head: avatarPicture(curTouxinag),
});
