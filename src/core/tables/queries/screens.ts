import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { firstWhere, sortBy, type Value, where } from './where';

interface PanelButton {
  panelType: Value;
  sort: number;
}

export const getNpcFunParByNpcId = <Row extends { npcid: Value }>(npcId: Value) =>
  firstWhere<Row>(DataFileName.NpcFunPar, 'npcid', npcId);

/** The buttons of a panel, in their order. */
export const getFunGroupArr = <Row extends PanelButton>(panelType: Value, isAscending = true) =>
  sortBy(where<Row>(DataFileName.FunBtnData, 'panelType', panelType), 'sort', isAscending);

/** The value under a key of a table that holds single values. */
const valueIn = (name: DataFileName) => {
  const values = table<{ value: string }>(name);
  return (key: string) => values.get(key)?.value ?? '';
};

export const getJingjiConstVal = valueIn(DataFileName.arenaConstData);
export const getFuWenConstVal = valueIn(DataFileName.FuWenConstData);
export const getYuanDanBannerVal = valueIn(DataFileName.NewYearBannerData);
export const getQingRenBannerVal = valueIn(DataFileName.QingRenBannerData);
export const getAprilFoolsBannerVal = valueIn(DataFileName.AprilFoolsBannerData);
export const getLabourDayBannerVal = valueIn(DataFileName.LabourDayBannerData);
export const getXinShouBannerVal = valueIn(DataFileName.XinShouBannerData);
export const getSMBZBannerVal = valueIn(DataFileName.SMBZBannerData);
export const getHalfYearBannerVal = valueIn(DataFileName.HalfYearBannerData);
