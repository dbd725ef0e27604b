import { Component } from '../component';
import { DRAG_SLACK, type Touch, type TouchListener } from './touch';

/** A value that a finger sets along a line. How it looks is up to whoever wears it. */
export class Slider extends Component implements TouchListener {
  min = 0;
  max = 1;
  /** Only whole steps from `min` on; with 0, any value. */
  step = 0;
  /** How far the ends of the line lie inside the box: half a knob. */
  inset = 0;
  /** The player has moved it. */
  onChange?: (value: number) => void;
  /** Shows the value, as a part from 0 to 1. */
  renderPart?: (part: number) => void;
  private current = 0;
  private isDragging = false;

  get value(): number {
    return this.bound(this.current);
  }

  set value(value: number) {
    this.current = value;
    this.draw();
  }

  onResize(): void {
    this.draw();
  }

  onTouchStart(touch: Touch): void {
    if (touch.taker) return;
    touch.taker = this;
    this.isDragging = false;
  }

  /** Waits until the finger goes along the line: it may be about to scroll what lies round it. */
  onTouchMove(touch: Touch): void {
    if (touch.taker !== this) return;
    const way = Math.abs(touch.x - touch.startX);
    if (!this.isDragging && (way < DRAG_SLACK || way < Math.abs(touch.y - touch.startY))) return;
    if (!this.isDragging) touch.claim(this);
    this.isDragging = true;
    this.follow(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch.taker === this) this.follow(touch);
  }

  private follow(touch: Touch): void {
    const { x } = this.node.toLocal({ x: touch.x, y: touch.y });
    const part = (x - this.inset) / (this.node.width - this.inset * 2);
    const value = this.bound(this.min + part * (this.max - this.min));
    if (value === this.value) return;
    this.value = value;
    this.onChange?.(value);
  }

  private draw(): void {
    this.renderPart?.((this.value - this.min) / (this.max - this.min || 1));
  }

  private bound(value: number): number {
    const steps = this.step ? Math.round((value - this.min) / this.step) * this.step : value - this.min;
    // Steps such as 0.1 add up to 0.30000000000000004.
    return Math.min(Math.max(Number((this.min + steps).toFixed(9)), this.min), this.max);
  }
}
