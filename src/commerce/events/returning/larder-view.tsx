/*
 * Lays three lines of promotional text over the head of a list page and leaves the lists
 * themselves to ListsView. The texts are put together once, when the module loads, and shared by
 * all instances.
 */
import { COLOR_CONST } from '../../../core/constants/colours';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { Column } from '../../../ui/kit/box';
import { RichText } from '../../../ui/kit/rich-text';
import { ListsView } from '../lists/lists-view';

const { GREEN } = COLOR_CONST;
const slogans = [
  StringUtils.formatStr(LanguageConst.txt_11, 'Value Exceeds ', GREEN, '600%', ' Purchase to get'),
  StringUtils.formatStr(LanguageConst.txt_11, 'Exceeds ', GREEN, '10K', ' Diamond'),
  '<outline color=black width=2><color=#FFFF00>Return Bonus Week <color=#2EEF15>600%<color=#FFFF00> Rebate</color></color></color></outline>',
];

/** Page with packs for returning players: for real money, for money of the game, and some for free. */
export class LarderView extends ListsView {
  override onLoad(): void {
    // The parent's onLoad runs first, before this class fills the head that it inherits.
    super.onLoad();
    this.head.children = (
      <Column gap={2} style={{ position: 'absolute', left: 16, top: 12 }}>
        {slogans.map((text) => (
          <RichText ground="map" look="heavy" text={text} />
        ))}
      </Column>
    );
  }
}
