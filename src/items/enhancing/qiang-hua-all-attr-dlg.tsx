/*
 * Lists attribute names and values in a popup. The lines come in as the argument of refresh, which
 * fills one column that stays the same while the dialog exists.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { ComparedAttribute } from '../model/attribute-lists';

/** Popup with the attributes that all enhanced slots give together. The caller passes them. */
export class QiangHuaAllAttrDlg extends BaseDialog<readonly ComparedAttribute[]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly listAtt1 = make(Column, { skin: 'sunk', style: { alignSelf: 'stretch', padding: 14 } });

  view = () => (
    <Popup title="Total Attributes" onClose={this.onClickCloseBtn}>
      <Label color={textColor.vellum.muted} text="From enhancing your gear slots" />
      {this.listAtt1}
    </Popup>
  );

  override refresh(lines: readonly ComparedAttribute[] = []): void {
    // All rows are replaced at once, so a second refresh leaves nothing of the previous list. An
    // empty or absent list gives the single line "N/A". The value is printed as it comes behind a
    // plus sign: '41' reads "+41".
    this.listAtt1.replaceChildren(
      lines.length ? (
        lines.map(({ name, value }) => (
          <Row justify="space-between" style={{ height: 50, paddingHorizontal: 12 }}>
            <Label text={name} />
            <Label look="heavy" text={`+${value}`} />
          </Row>
        ))
      ) : (
        <Label color={textColor.vellum.muted} align="center" text="N/A" />
      ),
    );
  }
}
