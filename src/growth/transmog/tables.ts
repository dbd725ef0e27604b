import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What a piece of gear can look like. */
export interface LookRow {
  /** A number. */
  huanHuaId: string;
  /** The gear that has this look; empty: that of the piece itself. */
  showEquipId: string;
  /** The item that unlocks it; empty: gear does, any of these. */
  itemId: string;
  tempIds: readonly string[];
  /** The places of a worn set that can have it. */
  place: readonly number[];
  /** Whom it fits; the first is 0: everybody. */
  vocation: readonly number[];
  /** 1: it isn't out yet. */
  ignore: number;
}

/** Looks that go together. */
export interface PlanRow {
  id: string;
  name: string;
  /** 0: it is no plan of the game. */
  type: number;
  /** 0: for everybody. */
  vocation: number;
  ignore: number;
  /** Looks and their places. */
  huanHuaSuit: readonly (readonly string[])[];
  /** Where its pieces come from, in words. */
  source: string;
}

/** A gift for so many looks. */
export interface BoxRow {
  id: string;
  count: number;
  /** Items and how many. */
  rewards: readonly (readonly string[])[];
}

/** By place: transmog coins to unlock a look, and bound gold to put it on. */
export interface CostRow {
  place: number;
  coin: number;
  money: number;
}

export const lookTable = table<LookRow>(DataFileName.HuanhuaData);
export const planTable = table<PlanRow>(DataFileName.HuanHuaPlanData);
export const boxTable = table<BoxRow>(DataFileName.HuanhuaBoxData);
export const costTable = table<CostRow>(DataFileName.HuanhuaCostData);
