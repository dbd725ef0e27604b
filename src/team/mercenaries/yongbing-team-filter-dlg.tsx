import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { bandText } from './band-text';
import { type Band, bandsFor } from './rules';
import { yongbingTable } from './tables';

interface Filter {
  /** The map of the raid. */
  id: string;
  zhanliMin: number;
  zhanliMax: number;
}

/** How strong those should be who are for hire. */
export class YongbingTeamFilterDlg extends BaseDialog<Filter> {
  override kind = 'popup' as const;
  private mapId = '';
  private bands: readonly Band[] = [];
  private chosen = 0;
  private readonly choices = make(Column, { gap: 10 });
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: () => this.confirm(),
  });

  view = () => (
    <Popup
      title="Filter by Combat Power"
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 22, padding: 26, alignItems: 'stretch' }}
    >
      {this.choices}
      <Row style={{ marginHorizontal: 8, marginBottom: 8 }}>{this.btnConfirm}</Row>
    </Popup>
  );

  override refresh(filter?: Filter): void {
    const row = filter && yongbingTable.get(filter.id);
    if (!row) return;
    this.mapId = row.id;
    this.bands = bandsFor(row.combatRequire);
    const { zhanliMin, zhanliMax } = filter;
    this.choose(
      Math.max(
        0,
        this.bands.findIndex(([low, high]) => low === zhanliMin && high === zhanliMax),
      ),
    );
  }

  private choose(chosen: number): void {
    this.chosen = chosen;
    this.choices.refill(
      this.bands.map((band, i) => (
        <Row
          name={`band${i + 1}`}
          skin={i === chosen ? 'rowOwn' : 'row'}
          gap={12}
          style={{ height: 76, paddingHorizontal: 22, paddingBottom: 4 }}
          onTap={() => this.choose(i)}
        >
          <Icon icon="power" size={34} />
          <Label look="heading" text={bandText(band)} style={{ flexGrow: 1 }} />
          {i === chosen && <Icon icon="done" size={40} />}
        </Row>
      )),
    );
  }

  /** The list behind it follows the answer. */
  private confirm(): void {
    const [intValue2, intValue3] = this.bands[this.chosen]!;
    const wish = { strValue: this.mapId, intValue: 0, intValue2, intValue3 };
    ask(this.btnConfirm, MsgId.C2S_1010, wish, () => this.close());
  }
}
