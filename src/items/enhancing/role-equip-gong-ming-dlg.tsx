/*
 * Shows which echo bonuses are active for the number of abyss pieces worn. Each refresh counts the
 * pieces again, writes the total into the heading and builds one row for each entry of the echo
 * table.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Heading } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { countAbyssPieces, type EchoRow, echoTable } from '../model/echo';

const { muted, good } = textColor.vellum;

/** Popup with the bonuses for wearing several pieces of abyss gear. */
export class RoleEquipGongMingDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly txtTitle = make(Label, { name: 'txt_title', look: 'heading' });
  private readonly list = make(Column, { name: 'list', gap: 12 });

  view = () => (
    <Popup
      title="Abyss Echo"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 14, padding: 26 }}
    >
      <Heading text="Echo">{this.txtTitle}</Heading>
      {this.list}
      <Label look="caption" color={muted} align="center" text="Equip Abyss Gear to activate Abyss Echo" />
    </Popup>
  );

  override refresh(): void {
    const rows = echoTable.all();
    // Takes the last row as the one with the highest requirement, so the table has to be sorted by
    // rising `num`. An empty table gives 0.
    const most = rows.at(-1)?.num ?? 0;
    // Capped so that the heading never exceeds its maximum: if the last row needs 6, then 8 worn
    // pieces show as (6/6). The cap can't switch off a row, as no row of a sorted table needs more
    // than the last.
    const worn = Math.min(countAbyssPieces(), most);
    this.txtTitle.text = `(${worn}/${most})`;
    // Every row whose number is reached is active, not just the highest one.
    this.list.replaceChildren(rows.map((row) => <EchoRowView {...row} isActive={worn >= row.num} />));
  }
}

const EchoRowView = ({ num, desc, isActive }: EchoRow & { isActive: boolean }) => (
  <ListRow own={isActive} style={{ height: 84 }}>
    <Box skin={isActive ? 'cellAbyss4' : 'cellEmpty'} justify="center" align="center" style={{ width: 58, height: 58 }}>
      <Label look="heading" color={isActive ? '#FFFFFF' : muted} text={`${num}`} />
    </Box>
    <Column gap={6} grow={1}>
      <Label look="heavy" color={isActive ? good : muted} text={desc} />
      <Label look="small" color={muted} text={`With ${num} Abyss pieces`} />
    </Column>
    {isActive && <Icon icon="done" size={36} />}
  </ListRow>
);
