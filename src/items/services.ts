import { declareServices } from '../core/declare-services';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import type { Reward } from '../core/reward-utils';
import type { Component } from '../engine/component';

/** Offer of the store for an item that the player lacks. */
export interface ItemForSale {
  /** Number of items that the player gets for the price. */
  count: number;
  price: Reward;
  /** Opens the purchase dialog. */
  buy: () => void;
}

/** Functions that items need from features in higher layers. Each returns a default until a feature provides it. */
export const itemServices = declareServices({
  /** Whether a piece has an appearance that isn't unlocked yet. */
  lockHuanItemId: (_tempId: string): boolean => false,
  /** Whether the appearance of a piece can be unlocked now. */
  canUnlockLook: (_tempId: string): boolean => false,
  /** Class for whose skills a rune is; 0: none. */
  runeVocation: (_tempId: string): number => 0,
  /** Effect of a rune on its skill, in a sentence; "" for other items. */
  runeEffect: (_tempId: string): string => '',
  /** Picture of the title that the character wears; "" if there is none. */
  wornTitle: (): string => '',
  /**
   * Currency and amount that a mount item gives to a player who has the mount already; empty if it gives nothing.
   * `undefined`: the player doesn't have the mount.
   */
  ownedMount: (_tempId: string): readonly number[] | undefined => undefined,
  /** Whether the player permanently has the avatar, title or outfit that an item unlocks. */
  hasLook: (_tempId: string): boolean => false,
  /** Whether an item unlocks an avatar, a title or an outfit. */
  isLook: (_tempId: string): boolean => false,
  /** Returns a function that shows the collection card of an item; `undefined` if it has none. */
  cardOf: (_tempId: string): (() => void) | undefined => undefined,
  /** Cell with the character's shirt, which stands beside the character. */
  shirtCell: undefined as (() => Component) | undefined,
  /** Id of the embassy that is being upgraded. */
  embassy: (): string => '',
  /** Levels by which a privilege lowers the required level of gear. */
  dulangEquipLv: (): number => 0,
  /** Plays a video ad, and calls `done` when it was watched. */
  showAd: (_id: string, done: () => void): void => done(),
  /** Finds a missing item in the store; `undefined` if it isn't for sale there. */
  findItemForSale: (_tempId: string): ItemForSale | undefined => undefined,
  guildRank: (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job),
});
