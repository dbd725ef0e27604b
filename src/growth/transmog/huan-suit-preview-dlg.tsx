/*
 * Shows the pieces of one transmog set by name and picture, and the source of the set. The fixed
 * frame is put together in `view`, while `refresh` looks up the set by id and fills in title,
 * source and pieces. A tap on a piece leads to the unlocking of that look.
 */
import { make } from '../../engine/make';
import { getItemName } from '../../items/model/item-rows';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { LookCell } from './look-cell';
import { lookTable, planTable } from './tables';
import { openUnlocking } from './unlock-huan-dlg';

/** Popup with the looks of a transmog set, and where they come from. The parameter is the id of the set. */
export class HuanSuitPreviewDlg extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly frame = make(Popup, { onClose: this.onClickCloseBtn });
  private readonly pieces = make(Row, { gap: 14, justify: 'center', style: { flexWrap: 'wrap' } });
  private readonly source = make(Label, { align: 'center', wrap: true });

  view = () => {
    this.frame.children = [
      <Label look="caption" color={textColor.vellum.muted} text="Transmog set: tap a look to unlock it" />,
      this.pieces,
      <Column gap={4} align="center" style={{ alignSelf: 'stretch' }}>
        <Label look="caption" color={textColor.vellum.muted} text="Get from:" />
        {this.source}
      </Column>,
    ];
    return this.frame;
  };

  /**
   * An unknown id leaves title, source and pieces empty.
   */
  override refresh(id = ''): void {
    const plan = planTable.get(id);
    this.frame.title = plan?.name ?? '';
    this.source.text = plan?.source ?? '';
    // Ids without a row in `lookTable` are dropped by the empty array: of three ids with one
    // unknown, two cells remain.
    const looks = plan?.huanHuaSuit.flatMap(([lookId = '']) => lookTable.get(lookId) ?? []) ?? [];
    // Replaces the old cells, so that a second set doesn't add to the first.
    this.pieces.replaceChildren(
      looks.map((look) => (
        <Column gap={6} align="center" style={{ width: 164 }} onTap={() => openUnlocking(look.huanHuaId)}>
          <LookCell shownLook={{ look, isWorn: false }} />
          <Label look="small" text={getItemName(look.showEquipId)} fit style={{ maxWidth: 160 }} />
        </Column>
      )),
    );
  }
}
