/*
 * Reads single rows, sorted groups of rows and plain text values from the design tables. The row
 * lookups go through `find-rows` at each call. The value getters share one factory, which binds a
 * table's name once and then reads by key. A missing row or value gives an empty string, so
 * callers can't tell it from a value that is empty.
 */
import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { findFirstRow, findRows, type IdValue, sortRows } from './find-rows';

/**
 * The least that a row needs to be grouped and sorted here. Callers pass a wider row type to read
 * more columns.
 */
interface PanelButton {
  panelType: IdValue;
  sort: number;
}

/**
 * `Row` can't be inferred from the argument. Unless the caller names it, it falls back to the
 * constraint, which knows the column `npcid` alone.
 */
export const getNpcFunParByNpcId = <Row extends { npcid: IdValue }>(npcId: IdValue) =>
  findFirstRow<Row>(DataFileName.NpcFunPar, 'npcid', npcId);

/** Buttons of a panel, sorted by the column `sort`. */
export const getFunGroupArr = <Row extends PanelButton>(panelType: IdValue, isAscending = true) =>
  sortRows(findRows<Row>(DataFileName.FunBtnData, 'panelType', panelType), 'sort', isAscending);

/** Creates a function that returns the value under a key of a table. */
const createValueQuery = (name: DataFileName) => {
  // Just a handle: `table` reads no rows before `get` is called. So the getters below can be
  // created on import, before their tables are loaded.
  const values = table<{ value: string }>(name);
  return (key: string) => values.get(key)?.value ?? '';
};

export const getJingjiConstVal = createValueQuery(DataFileName.arenaConstData);
export const getFuWenConstVal = createValueQuery(DataFileName.FuWenConstData);
export const getYuanDanBannerVal = createValueQuery(DataFileName.NewYearBannerData);
export const getQingRenBannerVal = createValueQuery(DataFileName.QingRenBannerData);
export const getAprilFoolsBannerVal = createValueQuery(DataFileName.AprilFoolsBannerData);
export const getLabourDayBannerVal = createValueQuery(DataFileName.LabourDayBannerData);
export const getXinShouBannerVal = createValueQuery(DataFileName.XinShouBannerData);
export const getSMBZBannerVal = createValueQuery(DataFileName.SMBZBannerData);
export const getHalfYearBannerVal = createValueQuery(DataFileName.HalfYearBannerData);
