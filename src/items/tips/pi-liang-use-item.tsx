/*
 * Lets the player choose a number from one stack and then uses that many, or names the item that
 * is lacking. The stack is looked up on refresh and sets the limit for the selector; the tap on
 * "Use" reads the number back and checks the cost again.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { PopManager } from '../../ui/popups/pop-manager';
import { getItemConfigById } from '../model/item-rows';
import type { ItemInfo } from '../model/piece';
import { missingForUse, usableCount, useItem } from '../model/using';
import { HowMany } from './how-many';
import { findOwnStack, ItemFacts } from './item-facts';
import { TipHead, TipPanel } from './tip-parts';

/** Popup for using several items at once. It begins with as many as the player can pay for, as he mostly wants that. */
export class PiLiangUseItem extends BaseDialog<ItemInfo> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly howMany = make(HowMany, {});

  override refresh(item?: ItemInfo): void {
    // The passed item may be out of date, so the count comes from the stack as it is now. If that
    // is gone, the popup closes.
    const stack = item && findOwnStack(item);
    if (!stack) {
      this.onClickCloseBtn();
      return;
    }
    const row = getItemConfigById(stack.tempId);
    // With 9 in the stack and enough to pay for 4, the selector begins at 4. If not even one can
    // be paid for, it still begins at 1, and "Use" then leads to the popup for the lacking item.
    this.howMany.init(stack.count, row ? Math.max(1, usableCount(row, stack.count)) : stack.count);
    this.replaceChildren(
      <TipPanel width={400} isPopup>
        <Row>
          <TipHead item={stack} below={row?.mainTypeName ?? ''} />
        </Row>
        <ItemFacts item={stack} isDialog />
        {this.howMany}
        <Row gap={12} style={{ marginTop: 14, marginHorizontal: 6 }}>
          <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
          <Button name="btnUse" text="Use" look="primary" grow={1} onTap={() => this.useItems(stack)} />
        </Row>
      </TipPanel>,
    );
  }

  private useItems(item: ItemInfo): void {
    const row = getItemConfigById(item.tempId);
    const count = this.howMany.readCount(item.count);
    const missing = row && missingForUse(row, count);
    this.onClickCloseBtn();
    if (missing) PopManager.showItemNotEnoughTip(missing);
    else useItem(item, count);
  }
}
