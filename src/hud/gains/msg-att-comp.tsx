import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { topInset } from '../../core/safe-area';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import type { Style } from '../../engine/flex';
import { animate } from '../../engine/motion';
import { motion } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { levelUpArea } from '../../ui/main-screen/areas';
import { moments } from '../../ui/turns/moments';
import { LevelUp } from '../level-up/level-up';
import { type AttributeGains, attributeGainsOf, type GainLine, gainLinesOf } from './gain-lines';
import { QuietGains } from './quiet-gains';

/** Maximum number of lines at a time, and the seconds in which they appear, stay and disappear. */
const MAX_LINES = 3;
const APPEAR_SECONDS = 0.2;
const STAY_SECONDS = 0.6;
const DISAPPEAR_SECONDS = 0.1;
const LINE_HEIGHT = 28;
const RISE_DISTANCE = 24;
const LINES_TOP_BELOW_WREATH = 182;

/** Shows by how much the character's attributes have grown, over all dialogs. */
export class MsgAttComp extends MyComponent {
  private readonly listAtts: AttributeGains = new Map();
  /** Lines for attributes that have grown at one time and weren't shown yet. */
  private lines: readonly GainLine[] = [];
  /** Gains are being shown. What is left when the map changes is shown with the next gain. */
  private isShowing = false;
  /** Seconds until the next lines can appear. */
  private delay_time = 0;

  override onLoad(): void {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.on.addEvent(EventType.ATTR_CHANGE, this.onAttributeGain, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.clear, this);
  }

  /** Shows the next lines, but not while the plate of a boss stands in their position. */
  override update(seconds: number): void {
    this.delay_time -= seconds;
    if (this.delay_time > 0 || !this.isShowing || moments.boss()) return;
    if (!this.lines.length) {
      this.lines = gainLinesOf(this.listAtts);
      this.listAtts.clear();
    }
    this.isShowing = this.lines.length > 0;
    if (this.isShowing) this.showNextLines();
  }

  private onAttributeGain(changes: AttChanges): void {
    if (
      QuietGains.visibleScreens.size ||
      GlobalConfig.isInBackground ||
      SetManager.getRuntimeConfig('showMainUI') !== 1
    )
      return;
    const gains = attributeGainsOf(changes);
    for (const [key, gain] of gains)
      this.listAtts.set(key, this.isShowing ? (this.listAtts.get(key) ?? 0) + gain : gain);
    this.isShowing ||= gains.size > 0;
  }

  private showNextLines(): void {
    this.delay_time = APPEAR_SECONDS + STAY_SECONDS + DISAPPEAR_SECONDS;
    const batch = (
      <Column name="grown" style={{ position: 'absolute', ...gainsPosition() }}>
        {this.lines.slice(0, MAX_LINES).map(({ name, gain }) => (
          <Row justify="center" gap={6} style={{ height: LINE_HEIGHT }}>
            <Label look="nameTag" color={textColor.ink.text} text={`${name}:`} />
            <Label look="nameTag" color={textColor.ink.good} text={gain} />
          </Row>
        ))}
      </Column>
    );
    this.lines = this.lines.slice(MAX_LINES);
    this.children = batch;
    const { node } = batch;
    node.alpha = 0;
    if (!motion.isReduced) node.y = RISE_DISTANCE;
    animate(node)
      .together(animate(node).to(APPEAR_SECONDS, { alpha: 1 }), animate(node).to(APPEAR_SECONDS, { y: 0 }, 'backOut'))
      .delay(STAY_SECONDS)
      .to(DISAPPEAR_SECONDS, { alpha: 0 })
      .call(() => batch.destroy())
      .start();
  }

  private clear(): void {
    this.lines = [];
    this.isShowing = false;
    this.delay_time = 0;
    for (const batch of this.node.nodes) batch.destroy();
  }
}

/**
 * Position of the lines: at the character's feet if the character stands alone in the middle, or if a dialog or page
 * covers the world; otherwise beside the player's own plates.
 */
function gainsPosition(): Style {
  if (LevelUp.isLarge || moments.dialog() || moments.page()) return { left: 0, right: 0, top: '53%' };
  return {
    left: levelUpArea.left,
    right: levelUpArea.right,
    top: levelUpArea.top + LINES_TOP_BELOW_WREATH + topInset(),
  };
}
