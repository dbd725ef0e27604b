import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { CLASS, GRADE } from './training';
import { classTable, gradeTable } from './training-tables';

samples.add(DialogName.XunlianUpDlg, () => [
  ...gradeTable
    .all()
    .slice(0, 2)
    .map((data) => ({ type: GRADE, data })),
  ...classTable
    .all()
    .slice(0, 1)
    .map((data) => ({ type: CLASS, data })),
]);
