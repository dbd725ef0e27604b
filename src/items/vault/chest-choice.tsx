/*
 * Draws a selectable chest with the number that the player holds. ChestChoice.show fills the cell
 * and the label from a table row, while its `selected` setter passes on to ChestCell, which raises
 * the icon and lets it hop. The look comes from chestContent, which the reward popup uses too.
 */
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { motion } from '../../ui/kit/appear';
import { Column } from '../../ui/kit/box';
import { type CellContent, ItemCell } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { type QualityId, qualities, textColor } from '../../ui/kit/theme';
import { chestTexture } from './chest-picture';
import type { ChestRow } from './chest-tables';
import { chestCount } from './chests';

/**
 * Chest indexes start at 1 and lie one below the quality ids, so index 1 gets quality 2.
 */
export const chestContent = (chest: ChestRow): CellContent => ({
  quality: (chest.index + 1) as QualityId,
  picture: (size) => chestTexture(chest, size),
});

const CELL_SIZE = 120;
const [RAISED_PIXELS, HOP_PIXELS, HOP_SECONDS] = [12, 10, 0.15];

/** Cell with a chest that hops while it is selected. */
class ChestCell extends ItemCell {
  private readonly ground = Math.round(CELL_SIZE * 0.13);

  override set selected(selected: boolean) {
    super.selected = selected;
    const { icon, ground } = this;
    // The hop moves by relative steps, so a running one must be stopped and the icon put back
    // first. The ground is round(120 × 0.13) = 16, so a selected icon starts at 4 and moves
    // between 4 and 14.
    stopMotions(icon);
    icon.y = selected ? ground - RAISED_PIXELS : ground;
    // With reduced motion a selected chest is still raised, but doesn't hop.
    if (!selected || motion.isReduced) return;
    animate(icon, this)
      .by(HOP_SECONDS, { y: HOP_PIXELS }, 'sineInOut')
      .delay(HOP_SECONDS)
      .by(HOP_SECONDS, { y: -HOP_PIXELS }, 'sineInOut')
      .delay(HOP_SECONDS)
      .repeat()
      .start();
  }
}

/** Cell for one of the four qualities of a kind of chest, with the number of chests that the player has. */
export class ChestChoice extends Column {
  onChoose?: () => void;
  private readonly cell = make(ChestCell, { size: CELL_SIZE, onTap: () => this.onChoose?.() });
  private readonly count = make(Label, { look: 'caption' });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'center', gap: 9 };
    return [this.cell, this.count];
  };

  show(chest: ChestRow): void {
    const held = chestCount(chest.id);
    const content = chestContent(chest);
    this.name = `chest_${chest.id}`;
    this.cell.content = { ...content, barred: !held };
    this.count.text = `X${held}`;
    this.count.color = held ? qualities[content.quality].onVellum : textColor.vellum.disabled;
  }

  set selected(selected: boolean) {
    this.cell.selected = selected;
  }
}
