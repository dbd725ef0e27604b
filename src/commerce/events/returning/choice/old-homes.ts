import type { Body } from '../../../../net/bodies';
import type { Person } from '../../../../ui/kit/head';
import { avatarPicture } from '../../../../ui/model/ui-player-head';

/** A character somewhere else. */
export type OldPlayer = Body<'OldPlayerInfo'>;
/** All who live on a server, the strongest first. */
export type OldHome = readonly [serId: string, players: readonly OldPlayer[]];

/** The servers in the order in which they are told. */
export function groupHomes(players: readonly OldPlayer[]): ReadonlyMap<string, readonly OldPlayer[]> {
  const homes = new Map<string, OldPlayer[]>();
  for (const player of players) homes.set(player.serId, [...(homes.get(player.serId) ?? []), player]);
  for (const home of homes.values()) home.sort((a, b) => b.zhanli - a.zhanli);
  return homes;
}

/** What follows the last sign: server "1_17" is called "17". */
const after = (sign: string, text: string): string => text.slice(text.lastIndexOf(sign) + 1);

export const serverNameOf = (serId: string): string => after('_', serId);

export const personOf = ({ name, lv: level, curTouxinag }: OldPlayer): Person => ({
  name: after('.', name),
  level,
  vocation: 0,
  head: avatarPicture(curTouxinag),
});
