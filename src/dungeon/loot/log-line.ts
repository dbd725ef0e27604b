import { make } from '../../engine/make';
import { RichText } from '../../ui/kit/rich-text';
import { DataItemComponent } from '../../ui/widgets/data-item-layout';

/** Line of the loot sheet's log: what a member has chosen. */
export class LogLine extends DataItemComponent<string> {
  private readonly words = make(RichText, { look: 'caption' });

  view = () => this.words;

  override setData(line: string): void {
    this.words.text = line;
  }
}
