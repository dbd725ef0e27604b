import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { appear, motion } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { RichText } from '../../ui/kit/rich-text';
import { setSkin } from '../../ui/kit/skin';

const MAX_BUBBLE_WIDTH = 420;
const HALF_PULSE_SECONDS = 0.5;
const PULSE_COUNT = 3;

/** Small text beside the node that it explains. Closes at the next touch. */
export class Bubble extends MyComponent {
  private readonly words = make(RichText, { ground: 'ink', style: { maxWidth: MAX_BUBBLE_WIDTH } });
  private readonly place = this.node.addComponent(Beside);
  private target?: Node;
  /** Node that the text explained until the current touch has closed the bubble. */
  private closedTarget?: Node;

  constructor(node?: Node) {
    super(node);
    setSkin(this, 'tooltip');
    this.style = { padding: 18 };
    this.visible = false;
    this.append(this.words);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.MOUSE_DOWN_GLOBAL, () => {
      this.closedTarget = this.visible ? this.target : undefined;
      this.hide();
    });
  }

  /** Shows a text for a node that was tapped. A second tap on the node only closes the bubble. */
  toggle(text: string, target: Node): void {
    if (text && target !== this.closedTarget) this.showText(text, target);
  }

  /** Shows a text that pulses to draw attention, and closes by itself. */
  showWarning(text: string, target: Node): void {
    this.showText(text, target);
    animate(this.node, this)
      .to(HALF_PULSE_SECONDS, { scale: motion.isReduced ? 1 : 1.1 })
      .to(HALF_PULSE_SECONDS, { scale: 1 })
      .repeat(PULSE_COUNT)
      .start()
      .finished.then((isDone) => isDone && this.hide());
  }

  private showText(text: string, target: Node): void {
    stopMotions(this);
    this.words.text = text;
    this.place.target = target;
    this.target = target;
    this.visible = true;
    appear(this.node, 'gain');
  }

  private hide(): void {
    stopMotions(this);
    this.visible = false;
  }
}
