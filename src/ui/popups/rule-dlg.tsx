/*
 * Shows a titled text as a column of rich-text rows that scrolls once it is too tall. refresh()
 * replaces the title and the rows, so one dialog can show different texts in turn.
 */
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../dialogs/base-dialog';
import { Button } from '../kit/button';
import { Popup } from '../kit/frame';
import { addScrollMarks } from '../kit/scroll';
import { MyRichText } from '../links/my-rich-text';
import { splitIntoLines } from './split-into-lines';

/** Dialog with a text to read, such as the rules of an event. */
export class RuleDlg extends BaseDialog<{ msg: string; title: string }> {
  override kind = 'popup' as const;
  /**
   * The negative margin widens the list by 12 pixels on each side. The left padding of 12 puts the
   * text back in line with the frame, while the right one of 22 ends it 10 pixels before that
   * line.
   */
  private readonly list = make(ScrollView, {
    name: 'rules',
    style: { alignSelf: 'stretch', marginHorizontal: -12, maxHeight: 720 },
    contentStyle: { gap: 8, paddingLeft: 12, paddingRight: 22, paddingVertical: 4 },
  });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    children: [
      this.list,
      <Button text="Confirm" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.list, 'page');
  }

  /**
   * Missing values fall back to an empty text and the title "Description".
   */
  override refresh({ msg = '', title = 'Description' } = {}): void {
    this.frame.title = title;
    for (const row of this.list.content.nodes) row.destroy();
    this.list.children = splitIntoLines(msg).map((text) => <MyRichText text={text} />);
  }
}
