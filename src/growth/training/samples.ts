/*
 * Supplies the dialog of a training step with samples: the first two grades and the first class,
 * each wrapped with its type.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { CLASS_STEP, GRADE_STEP } from './training';
import { classTable, gradeTable } from './training-tables';

samples.add(DialogName.XunlianUpDlg, () => [
  ...gradeTable
    .all()
    .slice(0, 2)
    .map((data) => ({ type: GRADE_STEP, data })),
  ...classTable
    .all()
    .slice(0, 1)
    .map((data) => ({ type: CLASS_STEP, data })),
]);
