import { AudioManager } from '../../../core/audio-manager';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Sprite } from '../../../engine/pictures/sprite';
import type { Touch, TouchListener } from '../../../engine/touch/touch';
import { startPulse, stopPulse, swell } from '../../../ui/kit/animations';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Medallion } from '../../../ui/kit/medallion';
import { centredNumberText } from '../../../ui/kit/number';
import { roundTexture } from '../../../ui/kit/round';
import { textColor } from '../../../ui/kit/theme';
import './icons';
import type { FishingRound } from './fishing-round';
import { MAX_THROWS } from './rules';

const NET_SIZE = 236;
const ICON_SIZE = 36;
const { muted } = textColor.vellum;
/** Milliseconds at the beginning in which taps are ignored, as they were meant for the Start button. */
const IGNORE_TAPS_MS = 300;
/** Milliseconds until the points of a catch are added to the sum. */
const SCORE_DELAY_MS = 500;
const INACTIVE_ALPHA = 0.5;

/**
 * Panel below the pond with the net, the points, and the throws that are left. Reacts as soon as a finger goes down.
 */
export class CastPanel extends Row implements TouchListener {
  onThrow = () => false;
  private readonly net = make(Medallion, { name: 'btn_puyu', size: NET_SIZE, ground: 'portraitTeal', icon: 'net' });
  private readonly light = new Sprite({
    texture: roundTexture('readyRing', NET_SIZE + 20),
    anchor: 0.5,
    visible: false,
  });
  private readonly sum = centredNumberText(76);
  private readonly throws = Array.from({ length: MAX_THROWS }, () => make(Icon, { icon: 'net', size: ICON_SIZE }));
  private points = 0;
  private isDone = false;
  private cast?: FishingRound;
  private openedAt = 0;

  constructor(node?: Node) {
    super(node);
    const sum = make(Row, { style: { height: 84 } });
    sum.node.addChild(this.sum);
    this.append([
      <Column align="center" justify="center" grow={1} gap={6} style={{ flexBasis: 0 }}>
        {sum}
        <Label look="caption" color={muted} text="Points" />
      </Column>,
      this.net,
      <Column align="center" justify="center" grow={1} gap={10} style={{ flexBasis: 0 }}>
        <Row style={{ height: 84 }}>{this.throws}</Row>
        <Label look="caption" color={muted} text="Throws left" />
      </Column>,
    ]);
    this.sum.position.set(0, 46);
    this.light.position.set(NET_SIZE / 2);
    this.net.node.addChild(this.light);
  }

  onTouchStart(touch: Touch): void {
    if (!this.cast || this.cast.time < this.openedAt + IGNORE_TAPS_MS) return;
    touch.claim(this);
    const { node } = this.net;
    stopPulse(this.light);
    stopMotions(node);
    const falls = this.onThrow();
    if (falls) AudioManager.getInstance().playSound('splash.mp3');
    node.scale.set(falls ? 0.9 : 0.97);
    animate(node).to(0.16, { scale: 1 }, 'backOut').start();
  }

  onTouchEnd(): void {}

  /** Begins a round. `isNew`: the player has never caught a fish, so the net is highlighted. */
  beginRound(cast: FishingRound, isNew: boolean): void {
    this.cast = cast;
    this.openedAt = cast.time;
    if (isNew && !cast.throws.length) startPulse(this.light, this);
    this.setPoints(cast.pointsAt(cast.time - SCORE_DELAY_MS));
  }

  /** Runs in each frame, so it doesn't create anything. */
  show(cast: FishingRound): void {
    const points = cast.pointsAt(cast.time - SCORE_DELAY_MS);
    if (points > this.points) {
      AudioManager.getInstance().playSound('loot.mp3');
      swell(this.sum, this);
    }
    // Points are taken away again if the server has refused the throw.
    if (points !== this.points) this.setPoints(points);
    if (cast.isOver && !this.isDone)
      animate(this.sum, this).to(0.18, { scale: 1.5 }, 'backOut').to(0.3, { scale: 1 }).start();
    this.isDone = cast.isOver;
    for (const [i, icon] of this.throws.entries()) icon.node.alpha = i < MAX_THROWS - cast.throws.length ? 1 : 0.25;
    this.net.node.alpha = cast.canThrow ? 1 : INACTIVE_ALPHA;
  }

  private setPoints(points: number): void {
    this.points = points;
    this.sum.text = `${points}`;
  }
}
