import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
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
    if (!row) {
      this.onClickCloseBtn();
      return;
    }
    const close = () => this.onClickCloseBtn();
    const view = make(ScrollView, { style: { flexShrink: 1 } });
    view.children = [<ItemFacts item={{ tempId }} />, sourcesOf(row, close)];
    const buy = itemServices.buyMissing(tempId);
    this.replaceChildren(
      <TipPanel width={480} isPopup>
        <Row>
          <TipHead item={{ tempId }} below={row.mainTypeName} />
        </Row>
        <Label look="heading" color={textColor.ink.bad} text="Insufficient" align="center" />
        {view}
        {buy && (
          <Button
            text="BUY"
            look="primary"
            onTap={() => {
              buy();
              close();
            }}
          />
        )}
      </TipPanel>,
    );
  }
}
