/*
 * Builds a popup around the id of one lacking item: its facts and sources in a scrolling part, and
 * below that a purchase if one is on offer. The content is made anew on each refresh, and both the
 * sources and the purchase close the popup through the same callback.
 */
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { priceText } from '../../ui/popups/price-text';
import { getItemConfigById } from '../model/item-rows';
import { itemServices } from '../services';
import { ItemFacts } from './item-facts';
import { sourcesOf } from './item-tips';
import { TipHead, TipPanel } from './tip-parts';

/** Popup that says which item the player lacks, and where to get it. */
export class ItemNotEnoughTip extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;

  override refresh(tempId = ''): void {
    const row = getItemConfigById(tempId);
    // An id without a row closes the popup before any content is built, so the code below can rely
    // on `row`.
    if (!row) {
      this.onClickCloseBtn();
      return;
    }
    // Handed to `sourcesOf` in place of its default, which would close the item tooltip and leave
    // this popup open.
    const close = () => this.onClickCloseBtn();
    const view = make(ScrollView, { style: { flexShrink: 1 } });
    view.children = [<ItemFacts item={{ tempId }} isDialog />, sourcesOf(row, close)];
    // Without an offer both the price and the BUY button drop out. A count of 5 puts "×5 · "
    // before the price, while a count of 1 shows the price alone.
    const offer = itemServices.findItemForSale(tempId);
    this.replaceChildren(
      <TipPanel width={480} isPopup>
        <Row>
          <TipHead item={{ tempId }} below={row.mainTypeName} />
        </Row>
        <Label look="heading" color={textColor.ink.bad} text="Insufficient" align="center" />
        {view}
        {offer && [
          <RichText
            ground="ink"
            look="caption"
            align="center"
            text={`${offer.count > 1 ? `×${offer.count} · ` : ''}${priceText(offer.price)}`}
          />,
          <Button
            text="BUY"
            look="primary"
            onTap={() => {
              offer.buy();
              close();
            }}
          />,
        ]}
      </TipPanel>,
    );
  }
}
