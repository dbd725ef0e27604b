import { ColumnsDlg } from '../../ui/popups/columns-dlg';
import { zoneTable } from '../../world/maps/map-tables';
import { Realm } from './realm';
import { type RealmGearRow, realmGearTable } from './tables';

/** Values of `RealmGearRow.condition`. */
const [MISSING, CLEARED] = [-1, 1];

const unlockText = ({ condition, attr }: RealmGearRow): string =>
  condition === CLEARED && attr ? `Clear ${zoneTable.get(attr)?.name ?? ''}` : 'Default';

/**
 * Dialog with the level of the gear that each floor of the great realm drops. The row of the player's best floor is
 * highlighted.
 */
export class FubenMJContrastDlg extends ColumnsDlg {
  override refresh(): void {
    const floors = realmGearTable.all().filter(({ condition }) => condition !== MISSING);
    const own = Realm.getInstance().bestFloor - 1;
    this.columns = {
      title: 'M+ Gear Lv reference table',
      heads: ['Floor', 'Drop Gear Lv', 'Unlock'],
      widths: [1, 1.4, 2],
      rows: floors.map((floor, i) => [
        i === own ? `${i + 1} (you)` : `${i + 1}`,
        `${floor.itemLevel}`,
        unlockText(floor),
      ]),
      own,
      note: 'Default: nothing to unlock',
    };
  }
}
