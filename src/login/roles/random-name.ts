import { MyUtils } from '../../core/my-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import type { FirstNameRow, SecondNameRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

interface ForeignNameRow {
  id: string;
  haiwainame: string;
}

const NAME_LENGTH = 5;

const firstNameTable = table<FirstNameRow>(DataFileName.UserName1Data);
const secondNameTable = table<SecondNameRow>(DataFileName.UserName2Data);
const overseasNameTable = table<ForeignNameRow>(DataFileName.UserNameHaiwaiData);

const tossCoin = (): boolean => MyUtils.randomNum(0, 1) === 1;

/** Random name from a column. Shorter columns end with empty cells, which are skipped. */
function pickFrom<Column extends string>(rows: readonly Readonly<Record<Column, string>>[], column: Column): string {
  const names = rows.map((row) => row[column]).filter(Boolean);
  return names[MyUtils.randomNum(0, names.length - 1)] ?? '';
}

/** Random name that the game proposes for a new character. */
export function randomName(): string {
  if (services.platform.isHaiwai) return pickFrom(overseasNameTable.all(), 'haiwainame');
  const gender = tossCoin() ? 'man' : 'woman';
  const name = tossCoin()
    ? pickFrom(firstNameTable.all(), 'firstName') + pickFrom(firstNameTable.all(), gender)
    : pickFrom(secondNameTable.all(), tossCoin() ? 'common' : gender);
  return name.slice(0, NAME_LENGTH);
}
