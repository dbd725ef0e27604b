/*
 * Lets the player pick one of the power ranges of a raid and requests the companies in it. Given a
 * filter, refresh looks up the raid, derives its ranges and preselects the one that matches the
 * filter. selectRange redraws the rows for each choice, and confirm sends the chosen range with
 * the raid's id and closes the dialog from the request's callback.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { powerRangeText } from './power-range-text';
import { type PowerRange, powerRangesFor } from './rules';
import { yongbingTable } from './tables';

interface CompanyFilter {
  /** Id of the raid's map. */
  id: string;
  zhanliMin: number;
  zhanliMax: number;
}

/** Dialog that filters the companies for hire by their power. */
export class YongbingTeamFilterDlg extends BaseDialog<CompanyFilter> {
  override kind = 'popup' as const;
  private mapId = '';
  private ranges: readonly PowerRange[] = [];
  private selectedIndex = 0;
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

  override refresh(filter?: CompanyFilter): void {
    const row = filter && yongbingTable.get(filter.id);
    // A missing filter or an id without a row leaves the previous raid, ranges and choice as they
    // were.
    if (!row) return;
    this.mapId = row.id;
    this.ranges = powerRangesFor(row.combatRequire);
    const { zhanliMin, zhanliMax } = filter;
    // findIndex returns -1 if no range has exactly these two limits, and Math.max turns that into
    // 0, the first range. A range that shares just one limit doesn't match.
    this.selectRange(
      Math.max(
        0,
        this.ranges.findIndex(([low, high]) => low === zhanliMin && high === zhanliMax),
      ),
    );
  }

  private selectRange(chosen: number): void {
    this.selectedIndex = chosen;
    // The rows are built anew because their skin and tick depend on the choice.
    this.choices.replaceChildren(
      this.ranges.map((band, i) => (
        <Row
          name={`band${i + 1}`}
          skin={i === chosen ? 'rowOwn' : 'row'}
          gap={12}
          style={{ height: 76, paddingHorizontal: 22, paddingBottom: 4 }}
          onTap={() => this.selectRange(i)}
        >
          <Icon icon="power" size={34} />
          <Label look="heading" text={powerRangeText(band)} style={{ flexGrow: 1 }} />
          {i === chosen && <Icon icon="done" size={40} />}
        </Row>
      )),
    );
  }

  /** Requests the companies in the selected range. The list behind the dialog shows the answer. */
  private confirm(): void {
    // Needs a refresh that found the raid: before that, ranges is empty and there is no entry to
    // destructure.
    const [intValue2, intValue3] = this.ranges[this.selectedIndex]!;
    const wish = { strValue: this.mapId, intValue: 0, intValue2, intValue3 };
    sendRequest(this.btnConfirm, MsgId.C2S_1010, wish, () => this.close());
  }
}
