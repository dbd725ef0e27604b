import type { Component } from '../../engine/component';
import type { Entity } from '../entity';
import { racesByFaction } from './identity';
import type { AttValue } from './net-data';
import { PlayerData } from './player-data';

/** Gives all modules access to the player's character. */
export class GlobalData {
  static playerData = new PlayerData();
  /** The entity of the player's character. `null` while no map is shown. */
  static player: Entity | null = null;
  /** Teleport button above the player's character. `null` while there is none. */
  static playerChuangsong: Component | null = null;

  // Races and classes for new characters. The lists of classes go by race. Those with "unopen" in their names are shown
  // locked.
  static readonly blAndLmArr = racesByFaction;
  static racelist: readonly number[] = [];
  static raceUnopen: readonly number[] = [];
  static vocationlist: readonly (readonly number[])[] = [];
  static vocationUnopen: readonly (readonly number[])[] = [];
  static buluaoArr: readonly number[] = [];
  static buluaoUnopen: readonly number[] = [];
  /** Classes that rankings and tips leave out. */
  static hideVocation: readonly number[] = [];

  static get selfId(): string {
    return GlobalData.playerData.id;
  }

  /** Attribute of the player. `undefined` if it was never set. */
  static getPlayerValue(key: number): AttValue | undefined {
    return GlobalData.playerData.netData.getValue(key);
  }

  static setPlayerValue(key: number, value: AttValue): void {
    GlobalData.playerData.netData.setValue(key, value);
  }

  /** Removes the character's data, so that the next login starts with none. */
  static destroy(): void {
    GlobalData.playerData = new PlayerData();
    GlobalData.player = null;
    GlobalData.playerChuangsong = null;
  }
}
