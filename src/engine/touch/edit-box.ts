import { CanvasTextMetrics, type PointData } from 'pixi.js';
import { Component } from '../component';
import { getRenderer, touches } from '../game';
import { make } from '../make';
import type { Node } from '../node';
import type { Align, Font } from '../texts/fonts';
import { Label } from '../texts/label';
import { InputOverlay } from './input-overlay';
import { Pressable } from './pressable';

const lettersOf = (text: string): string[] => CanvasTextMetrics.graphemeSegmenter(text);
const justify = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

/** A text that the player writes. While it has the focus, a field of the page lies over it and does the work. */
export class EditBox extends Pressable {
  private readonly label = make(Label, { wrap: true, maxLines: 1 });
  private readonly hint = make(Label, { wrap: true, maxLines: 1 });
  private readonly field = make(Component, { style: { flexGrow: 1, flexBasis: 0, alignSelf: 'stretch' } });
  private input?: InputOverlay;
  protected isFocused = false;
  private lineCount = 1;
  private alignment: Align = 'left';
  /** In characters as the player counts them: an emoji is one. */
  maxLength = Number.POSITIVE_INFINITY;
  digitsOnly = false;
  /** Keeps the focus after Enter, for the next message. */
  staysOpen = false;
  /** The screen round it makes room for the keyboard by itself: `keyboard.covered` says how much. */
  isFixed = false;
  /** A touch on this leaves the keyboard open, such as one on the button that sends the text. */
  around: Component = this;
  /** The player has changed the text. */
  onChange?: (text: string) => void;
  /** The player has pressed Enter. */
  onSubmit?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Shows whether it has the focus. */
  renderFocus?: (focused: boolean) => void;

  constructor(node?: Node) {
    super(node);
    this.firm = true;
    this.onTap = () => this.focus();
    this.field.children = [this.hint, this.label];
    this.children = this.field;
    this.lines = 1;
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
    this.input?.write(text);
    this.draw();
  }

  /** Stands there as long as there is no text. */
  set placeholder(text: string) {
    this.hint.text = text;
  }

  set font(font: Font) {
    this.label.font = this.hint.font = font;
  }

  set color(color: string) {
    this.label.color = color;
  }

  set placeholderColor(color: string) {
    this.hint.color = color;
  }

  set align(align: Align) {
    this.alignment = align;
    this.label.align = this.hint.align = align;
    this.field.style = { justifyContent: justify[align] };
  }

  /** How many lines there is room for; with one, Enter submits. */
  set lines(lines: number) {
    this.lineCount = lines;
    this.label.maxLines = this.hint.maxLines = lines;
    this.field.style = { alignItems: lines > 1 ? 'flex-start' : 'center' };
  }

  /** Opens the keyboard. Phones allow that only while they handle a touch. */
  focus(): void {
    if (this.isFocused) return;
    this.isFocused = true;
    touches.on('press', this.leave, this);
    if (getRenderer()) this.openInput();
    this.draw();
    this.renderFocus?.(true);
    this.onFocus?.();
  }

  blur(): void {
    if (!this.isFocused) return;
    this.isFocused = false;
    touches.off('press', this.leave, this);
    this.input?.close();
    this.input = undefined;
    this.draw();
    this.renderFocus?.(false);
    this.onBlur?.();
  }

  /** The player has written this, with the caret before `after`. Gives what there was room for before the caret. */
  enter(before: string, after = ''): string {
    const tail = this.filter(after);
    const room = Math.max(0, this.maxLength - lettersOf(tail).length);
    const head = lettersOf(this.filter(before)).slice(0, room).join('');
    const text = head + tail;
    if (text === this.text) return head;
    this.text = text;
    this.onChange?.(text);
    return head;
  }

  submit(): void {
    if (!this.staysOpen) this.blur();
    this.onSubmit?.(this.text);
  }

  onDisable(): void {
    this.blur();
  }

  private filter(text: string): string {
    return this.digitsOnly ? text.replace(/\D/g, '') : text;
  }

  private leave(point: PointData): void {
    if (!this.around.node.contains(point)) this.blur();
  }

  private openInput(): void {
    const { digitsOnly, isFixed, alignment: align, lineCount: lines } = this;
    const { font, color } = this.label;
    const look = { font, color, align, lines, digitsOnly, isFixed };
    this.input = new InputOverlay(this.field.node, this, look);
  }

  private draw(): void {
    this.label.visible = !this.input;
    this.hint.visible = !this.text;
  }
}
