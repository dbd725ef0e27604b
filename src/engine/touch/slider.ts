import { Component } from '../component';
import { MIN_DRAG_DISTANCE, type Touch, type TouchListener } from './touch';

/** Lets the player set a value by dragging along a horizontal line. The component that uses it draws line and knob. */
export class Slider extends Component implements TouchListener {
  min = 0;
  max = 1;
  /** Distance between allowed values, counted from `min`. With 0, any value is allowed. */
  step = 0;
  /** Distance between the ends of the line and the edges of the node: half a knob. */
  inset = 0;
  /** Called when the player has changed the value. */
  onChange?: (value: number) => void;
  /** Called to show the value, as a part from 0 to 1 of the line. */
  renderPart?: (part: number) => void;
  private current = 0;
  private isDragging = false;

  get value(): number {
    return this.limitToSteps(this.current);
  }

  set value(value: number) {
    this.current = value;
    this.renderValue();
  }

  onResize(): void {
    this.renderValue();
  }

  onTouchStart(touch: Touch): void {
    if (touch.taker) return;
    touch.taker = this;
    this.isDragging = false;
  }

  /** Waits until the finger moves along the line: it may be about to scroll the view around the slider. */
  onTouchMove(touch: Touch): void {
    if (touch.taker !== this) return;
    const way = Math.abs(touch.x - touch.startX);
    if (!this.isDragging && (way < MIN_DRAG_DISTANCE || way < Math.abs(touch.y - touch.startY))) return;
    if (!this.isDragging) touch.claim(this);
    this.isDragging = true;
    this.setFromTouch(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch.taker === this) this.setFromTouch(touch);
  }

  private setFromTouch(touch: Touch): void {
    const { x } = this.node.toLocal({ x: touch.x, y: touch.y });
    const part = (x - this.inset) / (this.node.width - this.inset * 2);
    const value = this.limitToSteps(this.min + part * (this.max - this.min));
    if (value === this.value) return;
    this.value = value;
    this.onChange?.(value);
  }

  private renderValue(): void {
    this.renderPart?.((this.value - this.min) / (this.max - this.min || 1));
  }

  private limitToSteps(value: number): number {
    const steps = this.step ? Math.round((value - this.min) / this.step) * this.step : value - this.min;
    // Steps such as 0.1 add up to 0.30000000000000004.
    return Math.min(Math.max(Number((this.min + steps).toFixed(9)), this.min), this.max);
  }
}
