/*
 * Lets the player pay for the next level or star of a card. `refresh` chooses the mode, which
 * decides the texts, the tables read and the request sent. `draw` compares the current step with
 * the next one and passes the price to the foot. A request changes nothing here by itself: the
 * gain shows when `draw` runs again with a higher record.
 */
import type { CollectionCard } from '../../core/record/login-records';
import { make } from '../../engine/make';
import { PaidStep } from '../../items/widgets/paid-step';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { GrowthTable } from '../../ui/kit/growth-table';
import { missingLevelText } from '../widgets/missing-level-text';
import { CardDlg } from './card-dlg';
import { cardGrowths } from './card-growths';
import type { CardRow } from './card-tables';
import { cardLevelRow, cardRecordOf, cardStarRow } from './cards';
import { openCardDialog } from './exhibits';

interface Params {
  /** 0: raises the level; 1: adds a star. */
  type: number;
  cardData: CollectionCard;
}

/** Popup in which the player raises the level of a card, or adds a star. */
export class CangPinShengJiDlg extends CardDlg<Params> {
  /**
   * Set in `refresh` before `showCard`, since drawing and requests depend on it.
   */
  private isStar = false;
  /** Record of the card at the last redraw. */
  private recordBefore?: CollectionCard;
  private readonly table = new GrowthTable();
  private readonly foot = make(PaidStep, {
    onStep: () => this.requestUpgrade(),
    beside: make(Button, { name: 'btn_back', text: 'Back', grow: 1, onTap: () => this.returnToCard() }),
  });

  protected override makeContent = () => (
    <Column gap={16}>
      {this.table}
      {this.foot}
    </Column>
  );

  override refresh({ type, cardData }: Partial<Params> = {}): void {
    this.isStar = type === 1;
    // Forgets the previous card; otherwise opening a card of a higher level would look like a
    // gain.
    this.recordBefore = undefined;
    this.frame.title = this.isStar ? 'Add Star' : 'Upgrade';
    this.foot.text = this.isStar ? 'Add Star' : 'Upgrade';
    this.foot.button.name = this.isStar ? 'btn_upStar' : 'btn_up';
    this.showCard(cardData?.uuid);
  }

  protected override draw(card: Readonly<CardRow>, record: CollectionCard): void {
    const { lv, star } = record;
    // Just one of the two numbers rises, so the table shows the effect of this step alone.
    const next = this.isStar ? { lv, star: star + 1 } : { lv: lv + 1, star };
    // A card is at its maximum when the table has no row for the next step: at level 4, if there
    // is no row 5.
    const isHighest = !(this.isStar ? cardStarRow(card.id, next.star) : cardLevelRow(card.id, next.lv));
    // At the maximum the record is compared with itself, and the head of the next column is left
    // out below.
    const { main, advanced } = cardGrowths(card, record, isHighest ? record : next);
    const [word, now, after] = this.isStar ? ['Star', star, next.star] : ['Lv', lv, next.lv];
    this.table.heads = { name: 'Attribute', now: `${word} ${now}`, next: isHighest ? undefined : `${word} ${after}` };
    // Affixes are listed for stars only; a level step shows the main attributes.
    this.table.growths = this.isStar ? [...main, ...advanced] : main;
    this.showUpgrade(card, record, isHighest);
    // The first draw after `refresh` has nothing to compare with and highlights nothing. The old
    // record is kept by reference, so a gain is noticed only if the new one is another object.
    if (this.recordBefore && (lv > this.recordBefore.lv || star > this.recordBefore.star)) this.table.highlightGains();
    this.recordBefore = record;
  }

  private showUpgrade({ id }: Readonly<CardRow>, { lv, star }: CollectionCard, isHighest: boolean): void {
    const { foot, isStar } = this;
    foot.button.visible = !isHighest;
    if (isHighest) {
      foot.disableStep(isStar ? 'Collection Star Lv Maxed' : 'Collection Lv Maxed');
      return;
    }
    // The price stands in the row of the current step: going from level 3 to 4 reads row 3. That
    // row must exist, also for the step at which a card starts.
    const { costCurrency } = isStar ? cardStarRow(id, star)! : cardLevelRow(id, lv)!;
    const items = isStar ? cardStarRow(id, star)!.costEquip : [cardLevelRow(id, lv)!.costItem];
    // A star can cost several items, a level one; the currency comes last. Entries without an id
    // are left out, and counts become numbers.
    const amounts = [...items, costCurrency].flatMap(([what, count]) => (what ? [[what, Number(count)] as const] : []));
    // Character level limits the raising of levels, not of stars.
    const lacks = isStar ? '' : missingLevelText(cardLevelRow(id, lv)!.playerLv);
    foot.step = { goal: isStar ? 'Next star' : 'Next level', costs: pricesOfAmounts(amounts), lacks };
  }

  private requestUpgrade(): void {
    const { card, foot, isStar } = this;
    if (card) sendRequest(foot.button, isStar ? MsgId.C2S_83 : MsgId.C2S_82, { str: card.id });
  }

  private returnToCard(): void {
    // Taken before closing, so that the way back doesn't depend on what a closed dialog still
    // holds. The record is looked up again, as the one passed on opening may be older than the
    // last upgrade.
    const { card } = this;
    this.close();
    if (card) openCardDialog(DialogName.CangPinJIHuoDlg, cardRecordOf(card.id));
  }
}
