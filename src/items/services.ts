import { questions } from '../core/questions';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import type { Component } from '../engine/component';

/** What items ask of higher rooms, each with what holds until a feature answers. */
export const itemServices = questions({
  /** Whether a piece has a look that isn't unlocked yet, and whether that can be done now. */
  lockHuanItemId: (_tempId: string): boolean => false,
  canUnlockLook: (_tempId: string): boolean => false,
  /** For whose skills a rune is; 0: for nobody's. */
  runeVocation: (_tempId: string): number => 0,
  /** What a rune does to its skill, in a sentence; empty for all else. */
  runeEffect: (_tempId: string): string => '',
  /** The picture of the title that the character wears; empty: none. */
  wornTitle: (): string => '',
  /** What a mount item gives to whoever has that mount: a currency and an amount, or neither. */
  ownedMount: (_tempId: string): readonly number[] | undefined => undefined,
  /** Whether the avatar, the title or the outfit that an item unlocks is his already, for good. */
  hasLook: (_tempId: string): boolean => false,
  isLook: (_tempId: string): boolean => false,
  /** Shows the card of the collection that an item belongs to. */
  cardOf: (_tempId: string): (() => void) | undefined => undefined,
  /** The character's shirt, which stands beside him. */
  shirtCell: undefined as (() => Component) | undefined,
  /** The embassy that is being raised. */
  embassy: (): string => '',
  /** Levels that a privilege takes off what gear asks for. */
  dulangEquipLv: (): number => 0,
  /** Plays an advertisement, and goes on when it was seen. */
  showAd: (_id: string, done: () => void): void => done(),
  /** Leads to where a missing item can be bought, if he can buy it anywhere. */
  buyMissing: (_tempId: string): (() => void) | undefined => undefined,
  guildRank: (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job),
});
