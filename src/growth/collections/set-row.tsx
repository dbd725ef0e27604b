import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getMagicAttrTxt } from '../../items/model/attribute-texts';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ShelfCell } from '../../ui/kit/showcase/shelf-cell';
import { textColor } from '../../ui/kit/theme';
import type { CardSet } from './cang-manager';
import { CardStatus, recordOf } from './cards';
import { type CardExhibit, exhibitOf } from './exhibits';

const CARD = 84;
const { good, muted } = textColor.vellum;

type Tier = CardSet['atts'][number];

const TierLine = ({ tier: { lv, key, val }, isReached }: { tier: Tier; isReached: boolean }) => (
  <Row name={`tier${lv}`} gap={3} style={{ height: 31 }}>
    <SkinPicture skin={isReached ? 'star' : 'starOff'} />
    <Label look="chip" color={isReached ? good : muted} text={`${lv}`} style={{ width: 14 }} />
    <Label
      look="chip"
      color={isReached ? good : muted}
      text={getMagicAttrTxt(key, val, undefined, true, { join: ' +' })}
    />
  </Row>
);

/** The stars that all of its cards have. */
export const starsOf = ({ items }: Pick<CardSet, 'items'>): number =>
  items.length ? Math.min(...items.map(({ id }) => recordOf(id).star)) : 0;

/** A set of the collection: its cards, and what it gives for their stars. */
export class SetRow extends Column {
  onChoose?: (card: CardExhibit) => void;
  private readonly cells = new Map<string, ShelfCell>();

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 8;
    this.style = { height: 158, flexShrink: 0, paddingHorizontal: 18, paddingTop: 12 };
  }

  /** The card that is on the stage. */
  set chosen(id: string) {
    for (const [own, cell] of this.cells) cell.selected = own === id;
  }

  set content(set: CardSet) {
    const { config, items, atts } = set;
    const cards = items.map(exhibitOf);
    const active = items.filter(({ id }) => recordOf(id).status === CardStatus.active).length;
    const stars = starsOf(set);
    this.cells.clear();
    for (const exhibit of cards) this.cells.set(exhibit.card.id, make(ShelfCell, { size: CARD, dataSource: exhibit }));
    this.visible = items.length > 0;
    this.refill([
      <Row gap={10} style={{ height: 34 }}>
        <Label look="heavy" text={config.name} />
        <Chip text={`${active} / ${items.length}`} green={active === items.length} />
      </Row>,
      <Row gap={10}>
        {cards.map((exhibit) => (
          <Row name={`card${exhibit.card.id}`} onTap={() => this.onChoose?.(exhibit)}>
            {this.cells.get(exhibit.card.id)}
          </Row>
        ))}
        <Column style={{ marginLeft: 10, marginTop: -12 }}>
          {atts.map((tier) => (
            <TierLine tier={tier} isReached={stars >= tier.lv} />
          ))}
        </Column>
      </Row>,
    ]);
  }
}
