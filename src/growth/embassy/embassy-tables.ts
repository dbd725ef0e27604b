import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** An embassy. The second faction has others under the same ids. */
export interface EmbassyRow {
  id: string;
  name: string;
  npcName: string;
  /** The envoy as he moves, the home of his people, and he himself: names of a model and two pictures. */
  model: string;
  iconImg: string;
  figure: string;
  tribeName: string;
  tribeNpcName: string;
  tribemodel: string;
  tribeiconImg: string;
  tribefigure: string;
  /** What it asks for, such as "lv", and how much of that; −1: nobody gets in. */
  condtion: readonly string[];
  condtionPar: readonly number[];
}

export interface EmbassyLevelRow {
  /** The embassy's id and then the level. */
  key: string;
  /** Points that lead to the next level; 0 at the last one. */
  need: number;
  /** What the level gives, all in all. */
  magicAttrs1: readonly string[];
  magicAttrsPars1: readonly number[];
}

/** What embassies like to get. */
export interface DonationRow {
  id: string;
  contribution: number;
}

export const levelTable = table<EmbassyLevelRow>(DataFileName.DaShiGuanUpLvData);
export const donationTable = table<DonationRow>(DataFileName.DaShiGuanItemData);

export const gainsOf = ({ magicAttrs1, magicAttrsPars1 }: Pick<EmbassyLevelRow, 'magicAttrs1' | 'magicAttrsPars1'>) =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0] as const);
