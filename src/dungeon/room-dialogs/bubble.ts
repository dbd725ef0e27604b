import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { appear, motion } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { RichText } from '../../ui/kit/rich-text';
import { wear } from '../../ui/kit/skin';

const WIDEST = 420;
/** Seconds for half of one. */
const PULSE = 0.5;
const PULSES = 3;

/** A few words beside what they are about, until the next touch. */
export class Bubble extends MyComponent {
  private readonly words = make(RichText, { ground: 'ink', style: { maxWidth: WIDEST } });
  private readonly place = this.node.addComponent(Beside);
  private target?: Node;
  /** What the bubble was about until this very touch. */
  private left?: Node;

  constructor(node?: Node) {
    super(node);
    wear(this, 'tooltip');
    this.style = { padding: 18 };
    this.visible = false;
    this.append(this.words);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.MOUSE_DOWN_GLOBAL, () => {
      this.left = this.visible ? this.target : undefined;
      this.hide();
    });
  }

  /** For a tap on that place: a second one only ends it. */
  toggle(text: string, target: Node): void {
    if (text && target !== this.left) this.say(text, target);
  }

  /** Draws the player's eyes to itself, and goes. */
  warn(text: string, target: Node): void {
    this.say(text, target);
    move(this.node, this)
      .to(PULSE, { scale: motion.isReduced ? 1 : 1.1 })
      .to(PULSE, { scale: 1 })
      .repeat(PULSES)
      .start()
      .finished.then((isDone) => isDone && this.hide());
  }

  private say(text: string, target: Node): void {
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
