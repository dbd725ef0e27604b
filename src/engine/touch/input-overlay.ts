import type { Node } from '../node';
import { type Align, type Font, lineHeightOf, verticalTrimOf } from '../texts/fonts';
import { keyboard } from './keyboard';
import { PageOverlay } from './page-overlay';

/** The text field of the game that the player edits in the overlay. */
interface EditedField {
  readonly text: string;
  /** Sets the text to `before` and `after`, the parts around the caret. Returns what was accepted of `before`. */
  enter(before: string, after: string): string;
  submit(): void;
  blur(): void;
}

export interface InputOptions {
  font: Font;
  color: string;
  align: Align;
  lines: number;
  digitsOnly: boolean;
  isFixed: boolean;
}

/**
 * `keyCode` of keys that an input method (IME) handles. Safari ends the composition before it reports the key that
 * confirms it.
 */
const IME_KEY_CODE = 229;

/** HTML input that lies exactly over a text field of the game while the player types, and looks the same. */
export class InputOverlay {
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  private readonly overlay: PageOverlay;

  constructor(
    private readonly node: Node,
    private readonly writer: EditedField,
    private readonly look: InputOptions,
  ) {
    const element = document.createElement(look.lines > 1 ? 'textarea' : 'input');
    this.element = element;
    element.value = writer.text;
    element.inputMode = look.digitsOnly ? 'numeric' : 'text';
    element.autocomplete = 'off';
    element.spellcheck = false;
    element.style.cssText = inputCss(look);
    // While an input method composes a word, its letters aren't final: they are read at the end of the composition.
    element.addEventListener('input', (event) => (event as InputEvent).isComposing || this.readInput());
    element.addEventListener('compositionend', () => this.readInput());
    element.addEventListener('keydown', (event) => this.handleKey(event as KeyboardEvent));
    element.addEventListener('blur', () => writer.blur());
    keyboard.open(node, look.isFixed);
    this.overlay = new PageOverlay(node, element, {
      down: textOffset(look),
      onCover: (isCovered) => isCovered && writer.blur(),
    });
    element.focus({ preventScroll: true });
    element.setSelectionRange(element.value.length, element.value.length);
  }

  setText(text: string): void {
    if (text !== this.element.value) this.element.value = text;
  }

  close(): void {
    this.readInput();
    this.overlay.close();
    keyboard.close(this.node);
  }

  private readInput(): void {
    const { value, selectionStart } = this.element;
    const caret = selectionStart ?? value.length;
    const before = this.writer.enter(value.slice(0, caret), value.slice(caret));
    if (this.writer.text === value) return;
    this.setText(this.writer.text);
    this.element.setSelectionRange(before.length, before.length);
  }

  private handleKey(event: KeyboardEvent): void {
    event.stopPropagation();
    if (event.isComposing || event.keyCode === IME_KEY_CODE) return;
    if (event.key === 'Escape') this.writer.blur();
    if (event.key === 'Enter' && this.look.lines === 1) this.writer.submit();
  }
}

const inputCss = ({ font, color, align }: InputOptions): string => `
  padding: 0; background: none; outline: none; resize: none; user-select: text; -webkit-user-select: text;
  font: ${font.weight} ${font.size}px/${lineHeightOf(font)}px ${font.family}; color: ${color}; text-align: ${align}`;

/**
 * Pixels by which the HTML text has to move down: the game centres text by its letters, the browser by the font's box.
 */
function textOffset({ font, lines }: InputOptions): number {
  const pen = document.createElement('canvas').getContext('2d')!;
  pen.font = `${font.weight} ${font.size}px ${font.family}`;
  const { fontBoundingBoxAscent, fontBoundingBoxDescent } = pen.measureText('x');
  const middle = font.middle * font.size - (fontBoundingBoxAscent - fontBoundingBoxDescent) / 2;
  return lines > 1 ? middle - verticalTrimOf(font) : middle;
}
