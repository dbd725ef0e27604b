/*
 * Lets the player narrow a page of cards to one place. `showAllCards` sets the card type and
 * applies the first choice, `toggleFilter` opens or closes the overlay, and a tap on a button
 * closes it and reports the choice. Choices are computed from the manager each time they are
 * needed, and only the type and the key of the last choice are kept between openings.
 */
import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { CangManager } from './cang-manager';
import type { CardRow } from './card-tables';
import { checkCangRed } from './cards';
import { markBeforeTextStyle, PlaceMark } from './place-mark';
import { placeColour, placeName, sourceNames, sourcesOf } from './sources';

type Cards = Readonly<CardRow>[];

export interface SourceChoice {
  text: string;
  colour?: string;
  cards: Cards;
}

/** Choices for each source: all cards, or a list for each place. */
const sourceChoicesOf = (type: number): { name: string; choices: SourceChoice[] }[] => {
  const manager = CangManager.getInstance();
  // A source other than `ALL` gives one choice for each of its places. Name and colour are taken
  // from the first card of the list, so a list must not be empty.
  return sourcesOf(type).map((source) => ({
    name: sourceNames[source]!,
    choices:
      source === CANGPIN_SOURCE.ALL
        ? [{ text: 'All', cards: manager.getCangDataByType(type, CANGPIN_SOURCE.ALL, true) }]
        : manager.getCangDataByType(type, source, true).map((cards) => ({
            text: placeName(cards[0]!),
            colour: placeColour(cards[0]!),
            cards,
          })),
  }));
};

/**
 * Overlay on a page of cards, in which the player chooses where the shown cards come from. A tap beside it closes it.
 */
export class SourceFilter extends Box {
  onChoose?: (choice: SourceChoice) => void;
  onClose?: () => void;
  private type = 0;
  /**
   * Key made of two positions, the source in the list of choices and the place within it, not of
   * source codes. '0,0' means all cards, because `sourcesOf` puts `ALL` first.
   */
  private chosen = '0,0';
  private readonly box = make(Column, {
    skin: 'tooltip',
    gap: 14,
    style: { position: 'absolute', left: 0, right: 0, top: 0, padding: 22 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    // The full-size box for closing lies under the panel, so the panel's buttons stay on top of
    // it.
    this.append([make(Box, { style: fillParent, onTap: () => this.closeFilter() }), this.box]);
    this.visible = false;
  }

  /** Shows all cards of a type. */
  showAllCards(type: number): void {
    this.type = type;
    this.closeFilter();
    this.applyChoice('0,0', sourceChoicesOf(type)[0]!.choices[0]!);
  }

  toggleFilter(): void {
    if (this.visible) this.closeFilter();
    else this.openFilter();
  }

  /**
   * The buttons are made anew at each opening, which keeps their red dots and the highlighted
   * choice up to date.
   */
  private openFilter(): void {
    this.visible = true;
    this.box.replaceChildren(
      sourceChoicesOf(this.type).map(({ name, choices }, source) => (
        <Column gap={8}>
          <Label look="caption" color={textColor.ink.muted} text={name} />
          <Row gap={10} style={{ flexWrap: 'wrap' }}>
            {choices.map((choice, place) => this.makeButton(`${source},${place}`, choice))}
          </Row>
        </Column>
      )),
    );
  }

  private makeButton(key: string, choice: SourceChoice): Button {
    const button = make(Button, {
      name: `source${key}`,
      text: choice.text,
      size: 'small',
      look: key === this.chosen ? 'primary' : 'secondary',
      style: markBeforeTextStyle,
      children: <PlaceMark colour={choice.colour} />,
      // Closing comes first, so the owner gets `onClose` before `onChoose`.
      onTap: () => {
        this.closeFilter();
        this.applyChoice(key, choice);
      },
    });
    RedPointManager.showOrHideRed(button, checkCangRed(choice.cards));
    return button;
  }

  /**
   * `showAllCards` calls this even when the overlay is hidden, so `onClose` must tolerate a call
   * without an opening before it.
   */
  private closeFilter(): void {
    this.visible = false;
    this.onClose?.();
  }

  private applyChoice(key: string, choice: SourceChoice): void {
    // Set before the callback, so the key is right if the owner reopens the filter from there.
    this.chosen = key;
    this.onChoose?.(choice);
  }
}
