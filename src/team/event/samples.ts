/*
 * Registers sample arguments for three event dialogs: the pages of the activity dialog, one raid
 * row for the unlock dialog, and the story and guide texts.
 */
import { fubenTable } from '../../dungeon/tables';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { EventPage } from './pages';
import { eventTextOf } from './tables';

samples.add(DialogName.TBActivityDlg, () => Object.values(EventPage));
samples.add(DialogName.TBUnlockDlg, () => [fubenTable.get('f4401')]);
samples.add(DialogName.TBDescDlg, () =>
  ['story', 'guide'].map((key) => ({ title: eventTextOf(`${key}Title`), text: eventTextOf(key) })),
);
