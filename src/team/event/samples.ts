import { fubenTable } from '../../dungeon/tables';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { Page } from './pages';
import { textOf } from './tables';

samples.add(DialogName.TBActivityDlg, () => Object.values(Page));
samples.add(DialogName.TBUnlockDlg, () => [fubenTable.get('f4401')]);
samples.add(DialogName.TBDescDlg, () =>
  ['story', 'guide'].map((key) => ({ title: textOf(`${key}Title`), text: textOf(key) })),
);
