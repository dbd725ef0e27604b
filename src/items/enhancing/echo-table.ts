import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What gear from the abyss gives when so many pieces are worn together. */
export interface EchoRow {
  num: number;
  desc: string;
}

/** The smallest number first. */
export const echoTable = table<EchoRow>(DataFileName.EquipsGongMingData);
