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

const composed = table<FirstNameRow>(DataFileName.UserName1Data);
const whole = table<SecondNameRow>(DataFileName.UserName2Data);
const foreign = table<ForeignNameRow>(DataFileName.UserNameHaiwaiData);

const toss = (): boolean => MyUtils.randomNum(0, 1) === 1;

/** Shorter columns end with empty cells. */
function pickFrom<Column extends string>(rows: readonly Readonly<Record<Column, string>>[], column: Column): string {
  const names = rows.map((row) => row[column]).filter(Boolean);
  return names[MyUtils.randomNum(0, names.length - 1)] ?? '';
}

/** What a new character may be called, until the player thinks of something better. */
export function randomName(): string {
  if (services.platform.isHaiwai) return pickFrom(foreign.all(), 'haiwainame');
  const gender = toss() ? 'man' : 'woman';
  const name = toss()
    ? pickFrom(composed.all(), 'firstName') + pickFrom(composed.all(), gender)
    : pickFrom(whole.all(), toss() ? 'common' : gender);
  return name.slice(0, NAME_LENGTH);
}
