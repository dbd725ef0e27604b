/*
 * Presents a newly activated identity in a popup: its emblem against a painted sky, its name, a
 * line of news and its motto. The layout is made without these contents, and refresh fills them in
 * from one index that is applied to the emblems, the identity table and the list of mottos alike.
 * Those three therefore have to keep the same order.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { swell } from '../../ui/kit/animations';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Scene } from '../../ui/kit/scene';
import { color, textColor } from '../../ui/kit/theme';
import { identityEmblems } from './identity-emblems';
import { identityTable, mentorTextTable } from './tables';

const EMBLEM_SIZE = 250;
const { muted } = textColor.vellum;

/**
 * Painted in this order, later parts over earlier ones. The smaller circle, of radius 154, lies on
 * the one of 190, so the glow is stronger in the middle.
 */
const sky = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#141A4E', '#5A4AA0', '#F2A873') },
  { d: raysPath(width / 2, height / 2, 24, width), fill: '#FFF1C4', alpha: 0.2 },
  { d: circle(width / 2, height / 2, 190), fill: '#FFE9A8', alpha: 0.2 },
  { d: circle(width / 2, height / 2, 154), fill: '#FFF4CF', alpha: 0.26 },
];

/** Dialog that shows a newly activated mentor identity. Its parameter is the index of the identity. */
export class DaoShiRewardDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  /**
   * Goes with the hint under the button, which tells the player to tap to close.
   */
  override closesOutside = true;
  private readonly emblem = make(Medallion, { size: EMBLEM_SIZE });
  private readonly txtName = make(Label, { look: 'triumph', color: color.gold3 });
  private readonly news = make(Label, { look: 'heading', align: 'center', wrap: true });
  private readonly motto = make(Label, { color: muted, align: 'center', wrap: true, style: { marginTop: -8 } });

  view = () => (
    <Popup title="New Mentor Badge" style={{ width: 690 }} pageStyle={{ gap: 22, padding: 26, alignItems: 'stretch' }}>
      <Box style={{ height: 470 }}>
        <Scene makeDrawing={sky} />
        <Column align="center" gap={18} style={{ position: 'absolute', left: 0, right: 0, top: 50 }}>
          {[this.emblem, this.txtName]}
        </Column>
      </Box>
      {[this.news, this.motto]}
      <Row style={{ marginHorizontal: 8, marginBottom: 8 }}>
        <Button name="btnConfirm" text="Confirm" look="primary" grow={1} onTap={this.onClickCloseBtn} />
      </Row>
      <Label look="small" color={muted} align="center" text="Tap to close" style={{ marginTop: -14 }} />
    </Popup>
  );

  override refresh(place = 0): void {
    // The name and the motto have fallbacks, the emblem has none: an index beyond identityEmblems
    // throws here, before any part of the dialog is changed.
    const [icon, ground] = identityEmblems[place]!;
    Object.assign(this.emblem, { icon, ground });
    const name = identityTable.all()[place]?.name ?? '';
    this.txtName.text = name;
    this.news.text = `You now lead newcomers as the ${name}`;
    this.motto.text = mentorTextTable.get('Mottos')?.value[place] ?? '';
    // Runs on each refresh, so the emblem swells again whenever the dialog is filled anew.
    swell(this.emblem.node, this);
  }
}
