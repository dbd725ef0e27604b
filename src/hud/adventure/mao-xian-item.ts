/*
 * Draws one reward as a cell with a light, a mark and a touch area stacked over it. `show` derives
 * all of them from one state: a claimable item pulses and takes taps, and in the other states the
 * mark is visible instead.
 */
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { startPulse, stopPulse } from '../../ui/kit/animations';
import { Box, fillParent } from '../../ui/kit/box';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { GiftMark } from '../../ui/rewards/gift-mark';
import type { GiftState } from '../../ui/rewards/gift-state';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

const CELL_SIZE = 84;
/**
 * 84 + 16 = 100: the frame extends 8 pixels beyond the cell on each side.
 */
const FRAME_SIZE = CELL_SIZE + 16;
const CLAIMED_ALPHA = 0.55;

/** Item of a large reward: locked, ready to be claimed by a tap, or claimed. */
export class MaoXianItem extends Box {
  onClaim?: () => void;
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly light = new Node('light');
  private readonly mark = make(GiftMark, { size: 36 });
  private readonly touchArea = make(Box, { name: 'take', style: fillParent, onTap: () => this.onClaim?.() });

  constructor(node?: Node) {
    super(node);
    const frame = new SkinSprite('selection', FRAME_SIZE, FRAME_SIZE);
    // Puts the middle of the frame on the origin of the light, so that the pulse grows from the
    // middle. With the light at 42, the frame spans −8 to 92.
    frame.position.set(-FRAME_SIZE / 2);
    this.light.addChild(frame);
    this.light.position.set(CELL_SIZE / 2);
    this.append(this.cell);
    this.node.addChild(this.light);
    // Added last, so that the touch area lies above the cell, the light and the mark.
    this.append([this.mark, this.touchArea]);
  }

  show(entry: RewardEntry, state: GiftState): void {
    this.cell.init(toItem(entry));
    this.cell.node.alpha = state === 'claimed' ? CLAIMED_ALPHA : 1;
    this.mark.state = state;
    // An item that can be claimed has a light instead of a mark.
    this.touchArea.visible = state === 'claimable';
    this.mark.visible = !this.touchArea.visible;
    if (state === 'claimable') startPulse(this.light, this);
    else stopPulse(this.light);
  }
}
