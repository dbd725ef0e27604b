/*
 * Offers to register the latest team for several raids at once, with the fee of each. `refresh`
 * gets the raids from `raidsForLatestTeam` and shows one of two contents: the offer with its fees,
 * or `NoRaids` with a next step. It runs again when the company's data or the player's `net_lv`
 * changes, so the offer follows events while the dialog is open. Confirming sends a single
 * request, and `YongbingManager.handleQuickApply` closes the dialog when the answer arrives.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { HiringFees } from './fees';
import './icons';
import { Price } from './price';
import { makeRaidHead } from './raid-head';
import { raidsForLatestTeam, registrableRaids } from './registrable';
import type { YongbingRow } from './tables';
import { YongbingManager } from './yongbing-manager';

/**
 * Shows a raid with one price for each pair in `loginGold`. The amounts are converted with
 * `Number`, as `Price` and `HiringFees` are given numbers.
 */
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

/** Explains why there is no raid to apply for, and offers the next step. */
const NoRaids = ({ onGo }: { onGo: (dialog: DialogName, params?: unknown) => void }) => {
  // A registered team takes precedence: the player is then sent to the commission dialog, even if
  // `registrableRaids` has entries.
  const hasTeam = YongbingManager.getInstance().getAllTeamArr().length > 0;
  // The last raid of the list, or `undefined` if the list is empty. In that case the text changes
  // and the button is left out, because there would be no raid to pass to the registration dialog.
  const raid = registrableRaids().at(-1);
  if (hasTeam)
    return (
      <EmptyState icon="noHires" text="Your latest team is already registered for every raid open to it.">
        <Button name="btnReward" text="Commission" look="primary" onTap={() => onGo(DialogName.YongbingRewardDlg)} />
      </EmptyState>
    );
  return (
    <EmptyState
      icon="noHires"
      text={raid ? 'First register five partners for one raid.' : 'No raid is open to your partners yet.'}
    >
      {raid && (
        <Button
          name="btnRegister"
          text="Register"
          look="primary"
          onTap={() => onGo(DialogName.YongbingRegisterDlg, raid)}
        />
      )}
    </EmptyState>
  );
};

/** Dialog that registers the player's latest team for all other raids that it may enter. */
export class YongbingRegDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * Holds one `RaidFee` for each raid and is filled anew by `refresh`.
   */
  private readonly raids = make(Column, { gap: 8 });
  private readonly nothing = make(Column, { style: { height: 380 } });
  private readonly fees = new HiringFees();
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    grow: 1.4,
    onLost: () => this.close(),
    onTap: () => this.registerTeam(),
  });

  /**
   * Content for the case that there are raids to apply for. `refresh` shows either this or
   * `nothing`, and both stay in the popup.
   */
  private readonly offer = make(Column, {
    gap: 16,
    children: [
      <Label
        look="popup"
        align="center"
        wrap
        text="Quick apply will use recent configuration for all eligible raid applications"
      />,
      <Label
        look="caption"
        color={textColor.vellum.muted}
        align="center"
        wrap
        text="Players can then hire your latest team for these raids:"
      />,
      this.raids,
      this.fees,
      <Row gap={24} style={{ marginHorizontal: 8, marginBottom: 8 }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnConfirm}
      </Row>,
    ],
  });

  view = () => (
    <Popup
      title="Quick apply"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 16, padding: 26, alignItems: 'stretch' }}
    >
      {[this.offer, this.nothing]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Besides the event, a change of `net_lv` triggers a redraw, so raids that depend on it appear
    // without reopening the dialog.
    drawnBy(this, () => this.refresh(), { on: [EventType.YONGBING_INFO_CHANGE], attributes: [NET_ATT.net_lv] });
  }

  override refresh(): void {
    const rows = raidsForLatestTeam();
    this.offer.visible = rows.length > 0;
    this.nothing.visible = !rows.length;
    // With raids on offer the argument is `false`, which leaves the container empty. Otherwise
    // `NoRaids` is built anew, so its text and button match the teams registered by now.
    this.nothing.replaceChildren(
      !rows.length && <NoRaids onGo={(dialog, params) => this.openDialog(dialog, params)} />,
    );
    this.raids.replaceChildren(rows.map((row) => <RaidFee row={row} />));
    // Puts the fees of all offered raids into one flat list. Two raids that each cost 100 of the
    // same currency give two entries of 100; they aren't added up here.
    this.fees.prices = rows.flatMap(({ loginGold }) =>
      loginGold.map(([money, amount]) => [money, Number(amount)] as const),
    );
  }

  /**
   * Closes this dialog before it opens the next, so that the two don't lie on top of each other.
   */
  private openDialog(dialog: DialogName, params?: unknown): void {
    this.close();
    LayerManager.showDlgById(dialog, params);
  }

  /** Registers the team for these raids. The dialog closes with the answer. */
  private registerTeam(): void {
    // `canAfford` refers to the prices that the last `refresh` set. The request body is empty: it
    // names neither the team nor the raids, so the choice of both is left to the server.
    if (this.fees.canAfford) sendRequest(this.btnConfirm, MsgId.C2S_1005, {});
    else MsgManager.showText('Insufficient Currency');
  }
}
