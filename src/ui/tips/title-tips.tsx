/*
 * Draws a heading in gold above a rich text, both in a tooltip column. The labels are fields that
 * the view puts in place, so an update of the data source only changes their texts.
 */
import { make } from '../../engine/make';
import { BaseView } from '../dialogs/base-view';
import { Column } from '../kit/box';
import { Label } from '../kit/label';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';

/** Tip with a title and a text. */
export class TitleTips extends BaseView<{ title: string; content: string }> {
  private readonly txtTitle = make(Label, { look: 'heading', color: textColor.ink.gold });
  private readonly txtRich = make(RichText, { ground: 'ink' });

  view = () => (
    <Column skin="tooltip" gap={10} style={{ minWidth: 360, maxWidth: 480, padding: 22 }}>
      {this.txtTitle}
      {this.txtRich}
    </Column>
  );

  protected override updateByDataSource(): void {
    // Without a data source both texts become empty.
    this.txtTitle.text = this.dataSource?.title ?? '';
    this.txtRich.text = this.dataSource?.content ?? '';
  }
}
