import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { topInset } from '../../core/safe-area';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import type { Style } from '../../engine/flex';
import { move } from '../../engine/motion';
import { motion } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { levelUpArea } from '../../ui/main-screen/areas';
import { moments } from '../../ui/turns/moments';
import { LevelUp } from '../level-up/level-up';
import { type GainLine, type Gains, gainsOf, linesOf } from './gain-lines';
import { QuietGains } from './quiet-gains';

/** So many lines at a time, and the seconds in which they come, stay and go. */
const MOST = 3;
const COMES = 0.2;
const STAYS = 0.6;
const GOES = 0.1;
const SPACING = 28;
const RISE = 24;
/** Below the small wreath. */
const BELOW_WREATH = 182;

/** Tells by how much the character has grown, over every dialog. */
export class MsgAttComp extends MyComponent {
  private readonly listAtts: Gains = new Map();
  /** What has grown at one time, and wasn't shown yet. */
  private lines: readonly GainLine[] = [];
  /** What waits when the map changes comes with the next thing that grows. */
  private isTelling = false;
  /** Seconds until the next lines may come. */
  private delay_time = 0;

  override onLoad(): void {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.on.addEvent(EventType.ATTR_CHANGE, this.onGain, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.clear, this);
  }

  /** The plate of a boss stands where they come. */
  override update(seconds: number): void {
    this.delay_time -= seconds;
    if (this.delay_time > 0 || !this.isTelling || moments.boss()) return;
    if (!this.lines.length) {
      this.lines = linesOf(this.listAtts);
      this.listAtts.clear();
    }
    this.isTelling = this.lines.length > 0;
    if (this.isTelling) this.showBatch();
  }

  private onGain(changes: AttChanges): void {
    if (QuietGains.seen.size || GlobalConfig.isInBackground || SetManager.getRuntimeConfig('showMainUI') !== 1) return;
    const gains = gainsOf(changes);
    for (const [key, gain] of gains)
      this.listAtts.set(key, this.isTelling ? (this.listAtts.get(key) ?? 0) + gain : gain);
    this.isTelling ||= gains.size > 0;
  }

  private showBatch(): void {
    this.delay_time = COMES + STAYS + GOES;
    const batch = (
      <Column name="grown" style={{ position: 'absolute', ...placeOfGains() }}>
        {this.lines.slice(0, MOST).map(({ name, gain }) => (
          <Row justify="center" gap={6} style={{ height: SPACING }}>
            <Label look="nameTag" color={textColor.ink.text} text={`${name}:`} />
            <Label look="nameTag" color={textColor.ink.good} text={gain} />
          </Row>
        ))}
      </Column>
    );
    this.lines = this.lines.slice(MOST);
    this.children = batch;
    const { node } = batch;
    node.alpha = 0;
    if (!motion.isReduced) node.y = RISE;
    move(node)
      .together(move(node).to(COMES, { alpha: 1 }), move(node).to(COMES, { y: 0 }, 'backOut'))
      .delay(STAYS)
      .to(GOES, { alpha: 0 })
      .call(() => batch.destroy())
      .start();
  }

  private clear(): void {
    this.lines = [];
    this.isTelling = false;
    this.delay_time = 0;
    for (const batch of this.node.nodes) batch.destroy();
  }
}

/** At his feet where he stands alone in the middle, or where a dialog covers him; else beside his own plates. */
function placeOfGains(): Style {
  if (LevelUp.isLarge || moments.dialog() || moments.page()) return { left: 0, right: 0, top: '53%' };
  return { left: levelUpArea.left, right: levelUpArea.right, top: levelUpArea.top + BELOW_WREATH + topInset() };
}
