/*
 * Registers sample data for a dialog: the realm's first dungeon, with `ceng` set to 15.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { Realm } from './realm';

samples.add(DialogName.FubenCreateRoom2Dlg, () =>
  Realm.getInstance()
    .dungeons.slice(0, 1)
    .map((place) => ({ ...place, ceng: 15 })),
);
