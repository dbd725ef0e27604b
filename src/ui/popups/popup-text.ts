import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Align } from '../../engine/texts/fonts';
import { RichText } from '../kit/rich-text';
import { dressScroller } from '../kit/scroll';

/** Beyond it the buttons below would leave the screen. */
const HIGHEST = 560;
/** Room for the bar, outside of the words. */
const SIDE = 16;

/** What a popup says. A long text scrolls. */
export class PopupText extends ScrollView {
  private readonly words = make(RichText, { look: 'popup', align: 'center' });

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', marginHorizontal: -SIDE, maxHeight: HIGHEST };
    this.contentStyle = { alignItems: 'center', paddingHorizontal: SIDE };
    this.append(this.words);
    dressScroller(this, 'page');
  }

  set text(text: string) {
    this.words.text = text;
    this.offset = 0;
  }

  set align(align: Align) {
    this.words.align = align;
  }
}
