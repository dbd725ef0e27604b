/*
 * Stacks three pictures in one box that hangs over an item's corner, and shows the one that fits
 * the state of the gift. `GiftCells` puts one on each cell it holds when its state is set.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../kit/box';
import { Icon } from '../kit/icon';
import { Seal } from '../kit/seal';
import type { GiftState } from './gift-state';

/** Mark on the corner of an item: still locked, can be claimed, or claimed. */
export class GiftMark extends Box {
  private readonly spUnFinshed = make(Icon, { icon: 'lock' });
  private readonly spReceive = make(Seal, { right: 2, top: 2 });
  private readonly spCompleted = make(Icon, { icon: 'done' });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: -10, top: -10 };
    this.append([this.spUnFinshed, this.spReceive, this.spCompleted]);
  }

  set size(size: number) {
    this.style = { width: size, height: size };
    // The seal keeps its own size; only the two icons grow with the box.
    this.spUnFinshed.size = this.spCompleted.size = size;
  }

  set state(state: GiftState | undefined) {
    // With `undefined` none of the three comparisons holds, so the item has no mark.
    this.spUnFinshed.visible = state === 'open';
    this.spReceive.visible = state === 'claimable';
    this.spCompleted.visible = state === 'claimed';
  }
}
