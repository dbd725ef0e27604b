import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { move } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { type GainLine, type Gains, gainsOf, linesOf } from './gain-lines';
import { QuietGains } from './quiet-gains';

/** Seconds from one line to the next, and in which a line comes, stays and goes. */
const STEP = 0.02;
const COMES = 0.2;
const STAYS = 0.8;
/** Pixels from one line to the next, and those that a line rises. */
const SPACING = 32;
const RISE = 130;

/** Tells by how much the character has grown: lines that rise below him, over every dialog. */
export class MsgAttComp extends MyComponent {
  private readonly listAtts: Gains = new Map();
  private isPlaying = false;
  /** Seconds until the next lines may come. */
  private delay_time = 0;

  override onLoad(): void {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: '65%' };
    this.on.addEvent(EventType.ATTR_CHANGE, this.onGain, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.clear, this);
  }

  override update(seconds: number): void {
    if (!this.isPlaying) return;
    this.delay_time -= seconds;
    if (this.delay_time <= 0) this.showBatch();
  }

  private onGain(changes: AttChanges): void {
    if (QuietGains.seen.size || GlobalConfig.isInBackground || SetManager.getRuntimeConfig('showMainUI') !== 1) return;
    for (const [key, gain] of gainsOf(changes)) {
      const queued = this.isPlaying ? (this.listAtts.get(key) ?? 0) : 0;
      this.listAtts.set(key, queued + gain);
    }
    if (!this.isPlaying && this.listAtts.size) this.showBatch();
  }

  private showBatch(): void {
    const lines = linesOf(this.listAtts);
    this.listAtts.clear();
    this.isPlaying = lines.length > 0;
    this.delay_time = STEP * lines.length + STAYS + COMES;
    for (const [i, line] of lines.entries()) this.raise(line, i);
  }

  private raise({ name, gain }: GainLine, index: number): void {
    const line = (
      <Row justify="center" gap={6} style={{ position: 'absolute', left: 0, right: 0, top: SPACING * (index - 1) }}>
        <Label look="nameTag" color={textColor.ink.text} text={`${name}:`} />
        <Label look="nameTag" color={textColor.ink.good} text={gain} />
      </Row>
    );
    this.children = line;
    play(line.node, index);
  }

  /** What waits comes on the next map. */
  private clear(): void {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    for (const line of this.node.nodes) line.destroy();
  }
}

function play(line: Node, index: number): void {
  line.visible = false;
  const rise = motion.isReduced ? 0 : -RISE;
  if (motion.isReduced) line.y = -RISE;
  move(line)
    .delay(STEP * index)
    .call(() => {
      line.visible = true;
    })
    .by(COMES, { y: rise }, 'sineOut')
    .delay(STAYS)
    .together(
      move(line).by(COMES, { x: motion.isReduced ? 0 : 100, y: rise && -50 }, 'sineIn'),
      move(line).to(COMES, { alpha: 0 }),
    )
    .call(() => line.destroy())
    .start();
}
