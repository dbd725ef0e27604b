import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { ColumnsDlg } from '../../ui/popups/columns-dlg';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Realm } from './realm';

/**
 * Dialog with the highest floor that the player has cleared as a challenge this season, for each dungeon of the great
 * realm.
 */
export class FubenMJChengJiuDlg extends ColumnsDlg {
  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_781] });
  }

  override refresh(): void {
    this.draw();
    queryServer(this, MsgId.C2S_781);
  }

  private draw(): void {
    this.columns = {
      title: 'Season M+ (Challenge)',
      heads: ['Dungeon', 'Record'],
      widths: [2, 1],
      rows: Realm.getInstance().bestChallengeFloors.map(({ name, floor }) => [
        name,
        floor ? `Floor ${floor}` : 'None yet',
      ]),
      note: 'Your highest floor cleared as a challenge this season',
    };
  }
}
