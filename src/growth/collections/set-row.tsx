/*
 * Draws one set of cards with the bonuses that its stars unlock. Assigning `content` rebuilds the
 * whole row from the set and the current card records, while `chosenCardId` only changes the
 * selection on cells that exist already. The content therefore has to be set before the choice. A
 * tap on a card is passed to the owner through `onChoose`.
 */
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getMagicAttrTxt, isShowMagicId } from '../../items/model/attribute-texts';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ShelfCell } from '../../ui/kit/showcase/shelf-cell';
import { textColor } from '../../ui/kit/theme';
import type { CardSet } from './cang-manager';
import { CardStatus, cardRecordOf } from './cards';
import { type CardExhibit, exhibitOf } from './exhibits';

const CARD_SIZE = 84;
/** Maximum number of cards that leave space for the bonuses beside them. */
const MAX_CARDS_BESIDE_BONUSES = 4;
const { good, muted } = textColor.vellum;

type SetBonus = CardSet['atts'][number];

interface TierProps {
  tier: SetBonus;
  isReached: boolean;
  width?: Style['width'];
}

const TierLine = ({ tier: { lv, key, val }, isReached, width }: TierProps) => (
  <Row name={`tier${lv}`} gap={3} style={{ height: 31, width }}>
    <SkinPicture skin={isReached ? 'star' : 'starOff'} />
    <Label look="chip" color={isReached ? good : muted} text={`${lv}`} style={{ width: 14 }} />
    <Label
      look="chip"
      color={isReached ? good : muted}
      text={getMagicAttrTxt(key, val, undefined, true, { join: ' +' })}
    />
  </Row>
);

/** Number of stars that all cards of the set have. */
export const commonStars = ({ items }: Pick<CardSet, 'items'>): number =>
  items.length ? Math.min(...items.map(({ id }) => cardRecordOf(id).star)) : 0;

/** Row with a set of the collection: its cards, and the bonuses for their stars. */
export class SetRow extends Column {
  onChoose?: (card: CardExhibit) => void;
  /**
   * Cells of the current set by card id, kept so that a new choice does not rebuild the row.
   */
  private readonly cells = new Map<string, ShelfCell>();

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 8;
    this.style = { minHeight: 158, flexShrink: 0, paddingHorizontal: 18, paddingTop: 12, paddingBottom: 14 };
  }

  /** Id of the card on the stage. */
  set chosenCardId(id: string) {
    // An id from another set matches no cell here and so clears the selection. The owner can give
    // the same id to every row.
    for (const [own, cell] of this.cells) cell.selected = own === id;
  }

  set content(set: CardSet) {
    const { config, items, atts } = set;
    const cards = items.map(exhibitOf);
    const active = items.filter(({ id }) => cardRecordOf(id).status === CardStatus.active).length;
    // The weakest card decides: with stars 3, 1 and 2 the common value is 1, so the bonus for 1
    // star is lit and the one for 2 stars is not.
    const stars = commonStars(set);
    // Four cards of 84 with gaps of 10 take 366 pixels. A fifth would make it 460, so the bonuses
    // then move to their own row below.
    const isBeside = items.length <= MAX_CARDS_BESIDE_BONUSES;
    // Bonuses whose attribute is not meant for display are dropped. Below the cards each takes
    // half the width, which makes two columns.
    const tiers = atts
      .filter(({ key }) => isShowMagicId(key))
      .map((tier) => <TierLine tier={tier} isReached={stars >= tier.lv} width={isBeside ? 'auto' : '50%'} />);
    // Without this, cards of the previous set would stay in the map. The cells must be made before
    // the children, which look them up by id.
    this.cells.clear();
    for (const exhibit of cards)
      this.cells.set(exhibit.card.id, make(ShelfCell, { size: CARD_SIZE, dataSource: exhibit }));
    // A set without cards is hidden, as its chip would otherwise show a green "0 / 0".
    this.visible = items.length > 0;
    this.replaceChildren([
      <Row gap={10} style={{ height: 34 }}>
        <Label look="heavy" text={config.name} />
        <Chip text={`${active} / ${items.length}`} green={active === items.length} />
      </Row>,
      <Row gap={10} style={{ flexWrap: 'wrap' }}>
        {cards.map((exhibit) => (
          <Row name={`card${exhibit.card.id}`} onTap={() => this.onChoose?.(exhibit)}>
            {this.cells.get(exhibit.card.id)}
          </Row>
        ))}
        {isBeside && <Column style={{ marginLeft: 10, marginTop: -12 }}>{tiers}</Column>}
      </Row>,
      !isBeside && <Row style={{ flexWrap: 'wrap' }}>{tiers}</Row>,
    ]);
  }
}
