import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Embassy. For the second faction, the `tribe…` columns replace the others. */
export interface EmbassyRow {
  id: string;
  name: string;
  npcName: string;
  /** Model of the envoy. */
  model: string;
  /** Picture of the homeland. */
  iconImg: string;
  /** Picture of the envoy. */
  figure: string;
  tribeName: string;
  tribeNpcName: string;
  tribemodel: string;
  tribeiconImg: string;
  tribefigure: string;
  /** Conditions for entering, such as "lv". The next column has the value of each; −1: nobody can enter. */
  condtion: readonly string[];
  condtionPar: readonly number[];
}

export interface EmbassyLevelRow {
  /** Id of the embassy, followed by the level. */
  key: string;
  /** Points needed for the next level; 0 at the last one. */
  need: number;
  /** Attributes that the level gives in total. */
  magicAttrs1: readonly string[];
  magicAttrsPars1: readonly number[];
}

/** Goods that embassies accept. */
export interface DonationRow {
  id: string;
  contribution: number;
}

export const levelTable = table<EmbassyLevelRow>(DataFileName.DaShiGuanUpLvData);
export const donationTable = table<DonationRow>(DataFileName.DaShiGuanItemData);

export const attributesOfLevel = ({
  magicAttrs1,
  magicAttrsPars1,
}: Pick<EmbassyLevelRow, 'magicAttrs1' | 'magicAttrsPars1'>) =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0] as const);
