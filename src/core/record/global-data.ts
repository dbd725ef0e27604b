import type { Component } from '../../engine/component';
import type { Entity } from '../entity';
import { racesByFaction } from './identity';
import type { AttValue } from './net-data';
import { PlayerData } from './player-data';

/** Where everyone finds the character in play. */
export class GlobalData {
  static playerData = new PlayerData();
  /** The character's own entity, while a map is shown. */
  static player: Entity | null = null;
  /** The teleport button over the character's head, while there is one. */
  static playerChuangsong: Component | null = null;

  // What can be chosen for a new character. Vocations go by race; the lists named "unopen" are shown locked.
  static readonly blAndLmArr = racesByFaction;
  static racelist: readonly number[] = [];
  static raceUnopen: readonly number[] = [];
  static vocationlist: readonly (readonly number[])[] = [];
  static vocationUnopen: readonly (readonly number[])[] = [];
  static buluaoArr: readonly number[] = [];
  static buluaoUnopen: readonly number[] = [];
  /** Vocations that rankings and tips leave out. */
  static hideVocation: readonly number[] = [];

  static get selfId(): string {
    return GlobalData.playerData.id;
  }

  /** Nothing when it was never set. */
  static getPlayerValue(key: number): AttValue | undefined {
    return GlobalData.playerData.netData.getValue(key);
  }

  static setPlayerValue(key: number, value: AttValue): void {
    GlobalData.playerData.netData.setValue(key, value);
  }

  /** The next login starts with an empty record. */
  static destroy(): void {
    GlobalData.playerData = new PlayerData();
    GlobalData.player = null;
    GlobalData.playerChuangsong = null;
  }
}
