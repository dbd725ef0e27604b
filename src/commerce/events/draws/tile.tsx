import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { turnOver } from '../../../ui/kit/animations';
import { Box, fillParent, Row } from '../../../ui/kit/box';
import { Flash } from '../../../ui/kit/burst';
import { Icon } from '../../../ui/kit/icon';
import { setSkin } from '../../../ui/kit/skin';
import { uiServices } from '../../../ui/services';
import type { Pair } from '../tables';
import '../../../ui/rewards/skins';

const TILE_SIZE = { width: 102, height: 132 } as const;
const CELL_SIZE = 84;

/** Visible side of a card: its back, or the reward. */
export type CardFace = 'back' | { thing?: Pair; isGrand: boolean };

/** Card that lies face down until the player taps it. */
export class Tile extends Row {
  /** Whether the card waits for the server's answer. */
  busy = false;
  onTurn?: (tile: Tile) => void;
  private face?: CardFace;
  private shown = '';
  private readonly slot = make(Box, { skin: 'sunk', style: fillParent });
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly crown = make(Icon, { icon: 'honour', size: 72 });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly back = make(Image, { name: 'spBg', fit: 'stretch', style: fillParent });
  private readonly cover = make(Box, { name: 'turn', style: fillParent, onTap: () => this.onTurn?.(this) });

  constructor(node?: Node) {
    super(node);
    this.style = { ...TILE_SIZE, justifyContent: 'center' };
    this.append([this.flash, this.slot, this.cell, this.crown, this.back, this.cover]);
  }

  /** Address of the picture on the card's back. */
  set picture(address: string) {
    this.back.src = address;
  }

  /** Shows a side of the card. If that is the other side the card turns over, unless `turns` is false. */
  show(face: CardFace, turns: boolean): void {
    const shown = JSON.stringify(face);
    if (shown === this.shown) return;
    const isOver = !!this.face && (this.face === 'back') !== (face === 'back');
    this.shown = shown;
    this.face = face;
    if (!isOver || !turns) {
      this.showSide(face);
      return;
    }
    turnOver(this.node, () => {
      this.showSide(face);
      if (face !== 'back') this.flash.play();
    });
  }

  private showSide(face: CardFace): void {
    const isBack = face === 'back';
    this.back.visible = this.cover.visible = isBack;
    this.slot.visible = !isBack;
    const { thing, isGrand } = isBack ? { thing: undefined, isGrand: false } : face;
    setSkin(this.slot, isGrand ? 'cardBest' : 'sunk');
    this.crown.visible = isGrand && !thing;
    this.cell.visible = !!thing;
    if (thing) this.cell.init({ tempId: thing[0], count: Number(thing[1]) });
  }
}
