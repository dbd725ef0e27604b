import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Align } from '../../engine/texts/fonts';
import { RichText } from '../kit/rich-text';
import { addScrollMarks } from '../kit/scroll';

/** Maximum height in pixels: above it, the buttons below would leave the screen. */
const MAX_TEXT_HEIGHT = 560;
/** Pixels for the scroll bar at the side of the text. */
const TEXT_SCROLL_BAR_SPACE = 16;

/** Text of a popup, which scrolls if it is long. */
export class PopupText extends ScrollView {
  private readonly words = make(RichText, { look: 'popup', align: 'center' });

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', marginHorizontal: -TEXT_SCROLL_BAR_SPACE, maxHeight: MAX_TEXT_HEIGHT };
    this.contentStyle = { alignItems: 'center', paddingHorizontal: TEXT_SCROLL_BAR_SPACE };
    this.append(this.words);
    addScrollMarks(this, 'page');
  }

  set text(text: string) {
    this.words.text = text;
    this.offset = 0;
  }

  set align(align: Align) {
    this.words.align = align;
  }
}
