import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { Box, whole } from '../../ui/kit/box';
import { breathe, putOut } from '../../ui/kit/gestures';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { GiftMark } from '../../ui/rewards/gift-mark';
import type { GiftState } from '../../ui/rewards/gift-state';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

const SIDE = 84;
const FRAME = SIDE + 16;
const OVER = 0.55;

/** An item that waits behind a lock, can be taken, or was taken. */
export class MaoXianItem extends Box {
  onClaim?: () => void;
  private readonly cell = uiServices.createItemCell(SIDE);
  private readonly light = new Node('light');
  private readonly mark = make(GiftMark, { size: 36 });
  private readonly touchArea = make(Box, { name: 'take', style: whole, onTap: () => this.onClaim?.() });

  constructor(node?: Node) {
    super(node);
    const frame = new SkinSprite('selection', FRAME, FRAME);
    frame.position.set(-FRAME / 2);
    this.light.addChild(frame);
    this.light.position.set(SIDE / 2);
    this.append(this.cell);
    this.node.addChild(this.light);
    this.append([this.mark, this.touchArea]);
  }

  show(entry: RewardEntry, state: GiftState): void {
    this.cell.init(toItem(entry));
    this.cell.node.alpha = state === 'claimed' ? OVER : 1;
    this.mark.state = state;
    // What can be taken here shines instead.
    this.touchArea.visible = state === 'claimable';
    this.mark.visible = !this.touchArea.visible;
    if (state === 'claimable') breathe(this.light, this);
    else putOut(this.light);
  }
}
