import { HtmlUtils } from '../../core/html-utils';
import { StringUtils } from '../../core/string-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { GiftAction } from './gift-action';
import { GiftCells } from './gift-cells';
import type { progressOf } from './gift-state';
import type { TaskRow } from './tables';

const { good, bad } = textColor.vellum;

/** A task of a list, with its gift. */
export class GiftTask extends Row {
  readonly action = make(GiftAction, { size: 'small', style: { width: 164 } });
  private readonly text = new RichText();
  private readonly bar = make(ProgressBar, { kind: 'progress', text: '' });
  /** Has room for two in every row, so that all bars end below each other. */
  private readonly cells = make(GiftCells, { isSmall: true, style: { minWidth: 153 } });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 14;
    this.style = { height: 124, paddingHorizontal: 18 };
    this.append([
      <Column gap={12} grow={1}>
        {this.text}
        {this.bar}
      </Column>,
      this.cells,
      this.action,
    ]);
  }

  /** The words have "%s" for how far the player is, and for how far he has to come. */
  show(words: string, { taskNeed, item }: TaskRow, { done, part, isEnough, state }: ReturnType<typeof progressOf>) {
    const count = HtmlUtils.addColor(done, isEnough ? good : bad);
    this.text.text = HtmlUtils.addOutline(StringUtils.formatStr(words, count, taskNeed));
    this.bar.text = `${done} / ${taskNeed}`;
    this.bar.part = part;
    this.cells.items = item;
    this.action.state = state;
  }
}
