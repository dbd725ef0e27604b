import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { Box, whole } from '../../ui/kit/box';
import { breathe, putOut } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import type { GiftState } from '../../ui/rewards/claim-button';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

const SIDE = 84;
const FRAME = SIDE + 16;
const OVER = 0.55;
const mark = { size: 36, style: { position: 'absolute', right: -10, top: -10 } } as const;

/** An item that waits behind a lock, can be taken, or was taken. */
export class MaoXianItem extends Box {
  onClaim?: () => void;
  private readonly cell = uiServices.createItemCell(SIDE);
  private readonly light = new Node('light');
  private readonly spUnFinshed = make(Icon, { icon: 'lock', ...mark });
  private readonly spCompleted = make(Icon, { icon: 'done', ...mark });
  private readonly spReceive = make(Box, { name: 'spReceive', style: whole, onTap: () => this.onClaim?.() });

  constructor(node?: Node) {
    super(node);
    const frame = new SkinSprite('selection', FRAME, FRAME);
    frame.position.set(-FRAME / 2);
    this.light.addChild(frame);
    this.light.position.set(SIDE / 2);
    this.append(this.cell);
    this.node.addChild(this.light);
    this.append([this.spUnFinshed, this.spCompleted, this.spReceive]);
  }

  show(entry: RewardEntry, state: GiftState): void {
    this.cell.init(toItem(entry));
    this.cell.node.alpha = state === 'claimed' ? OVER : 1;
    this.spUnFinshed.visible = state === 'open';
    this.spCompleted.visible = state === 'claimed';
    this.spReceive.visible = state === 'claimable';
    if (state === 'claimable') breathe(this.light, this);
    else putOut(this.light);
  }
}
