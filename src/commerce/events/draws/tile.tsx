import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { Box, Row, whole } from '../../../ui/kit/box';
import { Flash } from '../../../ui/kit/burst';
import { turnOver } from '../../../ui/kit/gestures';
import { Icon } from '../../../ui/kit/icon';
import { wear } from '../../../ui/kit/skin';
import { uiServices } from '../../../ui/services';
import type { Pair } from '../tables';
import '../../../ui/rewards/skins';

const TILE = { width: 102, height: 132 } as const;
const CELL = 84;

/** What is to be seen of a card: its back, or what it hides. */
export type Face = 'back' | { thing?: Pair; isGrand: boolean };

/** A card that lies on its face until it is touched. */
export class Tile extends Row {
  /** The server is being asked what it hides. */
  busy = false;
  onTurn?: (tile: Tile) => void;
  private face?: Face;
  private shown = '';
  private readonly slot = make(Box, { skin: 'sunk', style: whole });
  private readonly cell = uiServices.createItemCell(CELL);
  private readonly crown = make(Icon, { icon: 'honour', size: 72 });
  private readonly flash = make(Flash, { style: whole });
  private readonly back = make(Image, { name: 'spBg', fit: 'stretch', style: whole });
  private readonly cover = make(Box, { name: 'turn', style: whole, onTap: () => this.onTurn?.(this) });

  constructor(node?: Node) {
    super(node);
    this.style = { ...TILE, justifyContent: 'center' };
    this.append([this.flash, this.slot, this.cell, this.crown, this.back, this.cover]);
  }

  /** The picture on its back. */
  set picture(address: string) {
    this.back.src = address;
  }

  /** It turns over where its other side comes up, unless `turns` is false. */
  show(face: Face, turns: boolean): void {
    const shown = JSON.stringify(face);
    if (shown === this.shown) return;
    const isOver = !!this.face && (this.face === 'back') !== (face === 'back');
    this.shown = shown;
    this.face = face;
    if (!isOver || !turns) {
      this.put(face);
      return;
    }
    turnOver(this.node, () => {
      this.put(face);
      if (face !== 'back') this.flash.play();
    });
  }

  private put(face: Face): void {
    const isBack = face === 'back';
    this.back.visible = this.cover.visible = isBack;
    this.slot.visible = !isBack;
    const { thing, isGrand } = isBack ? { thing: undefined, isGrand: false } : face;
    wear(this.slot, isGrand ? 'cardBest' : 'sunk');
    this.crown.visible = isGrand && !thing;
    this.cell.visible = !!thing;
    if (thing) this.cell.init({ tempId: thing[0], count: Number(thing[1]) });
  }
}
