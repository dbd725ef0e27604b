/*
 * Shows the same worn gear in a low and a high stage. Both are filled in view from wornItems and
 * levels, where the position in the list is the slot number. Only the low stage reacts to taps:
 * improve raises the level in the shared list, redraws that one slot and lets the power counter
 * run up. The high stage keeps the levels it was given at the start.
 */
import { VOCATION } from '../../src/core/constants/codes';
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { Counter } from '../../src/ui/kit/counter';
import { Icon } from '../../src/ui/kit/icon';
import type { CellContent } from '../../src/ui/kit/item-cell';
import { WornStage } from '../../src/ui/kit/showcase/worn-stage';
import type { QualityId } from '../../src/ui/kit/theme';
import type { PlayerLook } from '../../src/ui/model/user-model-comp';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

const characterLook: PlayerLook = {
  playerMsg: { race: 1, vocation: VOCATION.PALADIN },
  equipList: [{ tempId: 'E0030007' }, { tempId: 'E0030008' }],
};

/** Quality and picture of the worn items, by slot. */
const wornItems: readonly (readonly [QualityId, string] | undefined)[] = [
  [4, 'hammer2'],
  [4, 'shield2'],
  [4, 'helm4'],
  [4, 'pauldron1'],
  [5, 'necklace'],
  [4, 'plate1'],
  [3, 'cape2'],
  [3, 'bracer2'],
  [3, 'glove1'],
  [2, 'belt3'],
  [4, 'greave1'],
  [2, 'boot2'],
  [3, 'ring1'],
  undefined,
  [3, 'lantern'],
  [2, 'chalice'],
];

/**
 * Slot 13 has no item; its undefined becomes null, the content of an empty cell.
 */
const cellOf = (piece: (typeof wornItems)[number]): CellContent | null =>
  piece ? { quality: piece[0], picture: pictureUrl(`itemicon/${piece[1]}`) } : null;

/** A character with the worn gear around it. A tap on an item raises its level. */
class Worn extends Column {
  private readonly power = make(Counter, { amount: 48_260, size: 26 });
  private readonly low = make(WornStage, {
    onSelect: (place) => this.improve(place),
    children: (
      <Row skin="pill" gap={6} style={{ height: 48, marginTop: 'auto', paddingHorizontal: 16 }}>
        <Icon icon="power" size={34} />
        {this.power}
      </Row>
    ),
  });
  private readonly high = new WornStage('high');
  /**
   * Spreads the levels between 12 and 4: slot 0 gets 12, slot 8 gets 4, and slot 9 starts at 12
   * again.
   */
  private readonly levels = wornItems.map((_, place) => 12 - (place % 9));

  view = () => {
    this.gap = 20;
    this.grow = 1;
    for (const stage of [this.low, this.high]) {
      stage.figure.showPlayer(characterLook);
      stage.worn = wornItems.map((piece, place) => ({ content: cellOf(piece), level: this.levels[place] }));
    }
    return [this.low, this.high];
  };

  private improve(place: number): void {
    this.low.selected = place;
    // The level is raised before it is read, so a first tap on slot 0 passes 13. The new level
    // stays in the list, and the next tap goes on from there.
    this.low.setSlot(place, { content: cellOf(wornItems[place]), level: ++this.levels[place]!, canRise: true });
    // Comes after setSlot, so the animation plays on a slot that already shows its new level.
    this.low.animateLevelGain(place);
    // Each tap adds 312: the first one runs the counter from 48,260 to 48,572.
    this.power.runTo(this.power.amount + 312);
  }
}

export const page: Page = { title: 'Worn', place: 16, make: () => <Worn /> };
