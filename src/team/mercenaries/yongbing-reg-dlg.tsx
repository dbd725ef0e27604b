import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Fees } from './fees';
import { Price } from './price';
import { makeRaidHead } from './raid-head';
import { openToLatest } from './registrable';
import type { YongbingRow } from './tables';

const RaidFee = ({ row }: { row: YongbingRow }) => (
  <Row name={row.id} skin="row" gap={14} style={{ height: 80, paddingHorizontal: 16, paddingBottom: 4 }}>
    {makeRaidHead(row, 56)}
    <Row grow={1} style={{ minWidth: 0 }}>
      <Label look="heavy" text={row.mapName} fit />
    </Row>
    {row.loginGold.map(([money, amount]) => (
      <Price money={money} amount={Number(amount)} />
    ))}
  </Row>
);

/** Those who were registered last go wherever they may. */
export class YongbingRegDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly raids = make(Column, { gap: 8 });
  private readonly fees = new Fees();
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.apply(),
  });

  view = () => (
    <Popup
      title="Quick apply"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 16, padding: 26, alignItems: 'stretch' }}
    >
      <Label
        look="popup"
        align="center"
        wrap
        text="Quick apply will use recent configuration for all eligible raid applications"
      />
      {this.raids}
      {this.fees}
      <Row gap={24} style={{ marginHorizontal: 8, marginBottom: 8 }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnConfirm}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), { on: [EventType.YONGBING_INFO_CHANGE] });
  }

  override refresh(): void {
    const rows = openToLatest();
    this.raids.refill(rows.map((row) => <RaidFee row={row} />));
    this.fees.prices = rows.flatMap(({ loginGold }) =>
      loginGold.map(([money, amount]) => [money, Number(amount)] as const),
    );
  }

  /** The answer closes it. */
  private apply(): void {
    if (this.fees.areSatisfied) ask(this.btnConfirm, MsgId.C2S_1005, {});
    else MsgManager.showText('Insufficient Currency');
  }
}
