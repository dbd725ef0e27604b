import { CanvasTextMetrics, type PointData } from 'pixi.js';
import { Component } from '../component';
import { getRenderer, touches } from '../game';
import { make } from '../make';
import type { Node } from '../node';
import type { Align, Font } from '../texts/fonts';
import { Label } from '../texts/label';
import { InputOverlay } from './input-overlay';
import { Pressable } from './pressable';

const splitCharacters = (text: string): string[] => CanvasTextMetrics.graphemeSegmenter(text);
const JUSTIFY_CONTENT = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

/** Text field for the player's input. While it has the focus, an HTML input lies over it and does the editing. */
export class EditBox extends Pressable {
  private readonly label = make(Label, { wrap: true, maxLines: 1 });
  private readonly hint = make(Label, { wrap: true, maxLines: 1 });
  private readonly field = make(Component, { style: { flexGrow: 1, flexBasis: 0, alignSelf: 'stretch' } });
  private input?: InputOverlay;
  protected isFocused = false;
  private lineCount = 1;
  private alignment: Align = 'left';
  /** In characters as the player sees them: an emoji counts as one. */
  maxLength = Number.POSITIVE_INFINITY;
  digitsOnly = false;
  /** Keeps the focus after Enter, for the next message. */
  staysOpen = false;
  /**
   * Whether the screen stays in place when the keyboard opens. The dialog around the field then makes room by itself,
   * by `keyboard.coveredHeight`.
   */
  isFixed = false;
  /**
   * Component around the field. A touch on it leaves the keyboard open, such as one on the button that sends the text.
   */
  around: Component = this;
  /** Called when the player has changed the text. */
  onChange?: (text: string) => void;
  /** Called when the player has pressed Enter. */
  onSubmit?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Called to show whether the field has the focus. */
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
    this.input?.setText(text);
    this.updateLabels();
  }

  /** Shown while the text is empty. */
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
    this.field.style = { justifyContent: JUSTIFY_CONTENT[align] };
  }

  /** Number of visible lines. With one, Enter submits. */
  set lines(lines: number) {
    this.lineCount = lines;
    this.label.maxLines = this.hint.maxLines = lines;
    this.field.style = { alignItems: lines > 1 ? 'flex-start' : 'center' };
  }

  /** Opens the keyboard. Phones allow that only while they handle a touch. */
  focus(): void {
    if (this.isFocused) return;
    this.isFocused = true;
    touches.on('press', this.blurOnOutsidePress, this);
    if (getRenderer()) this.openInput();
    this.updateLabels();
    this.renderFocus?.(true);
    this.onFocus?.();
  }

  blur(): void {
    if (!this.isFocused) return;
    this.isFocused = false;
    touches.off('press', this.blurOnOutsidePress, this);
    this.input?.close();
    this.input = undefined;
    this.updateLabels();
    this.renderFocus?.(false);
    this.onBlur?.();
  }

  /** Sets the text to `before` and `after`, the parts around the caret. Returns what was accepted of `before`. */
  enter(before: string, after = ''): string {
    const tail = this.removeForbidden(after);
    const room = Math.max(0, this.maxLength - splitCharacters(tail).length);
    const head = splitCharacters(this.removeForbidden(before)).slice(0, room).join('');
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

  private removeForbidden(text: string): string {
    return this.digitsOnly ? text.replace(/\D/g, '') : text;
  }

  private blurOnOutsidePress(point: PointData): void {
    if (!this.around.node.contains(point)) this.blur();
  }

  private openInput(): void {
    const { digitsOnly, isFixed, alignment: align, lineCount: lines } = this;
    const { font, color } = this.label;
    const look = { font, color, align, lines, digitsOnly, isFixed };
    this.input = new InputOverlay(this.field.node, this, look);
  }

  private updateLabels(): void {
    this.label.visible = !this.input;
    this.hint.visible = !this.text;
  }
}
