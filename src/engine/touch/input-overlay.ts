import type { Node } from '../node';
import { type Align, type Font, lineHeightOf, trimOf } from '../texts/fonts';
import { keyboard } from './keyboard';
import { PageOverlay } from './page-overlay';

interface Writer {
  readonly text: string;
  /** Takes what was written, as far as it fits. Gives what it took of the part before the caret. */
  enter(before: string, after: string): string;
  submit(): void;
  blur(): void;
}

export interface InputLook {
  font: Font;
  color: string;
  align: Align;
  lines: number;
  digitsOnly: boolean;
  isFixed: boolean;
}

/** A key for the input method. Safari has ended the word by the time it tells of the one that confirms it. */
const METHOD_KEY = 229;

/** An input field of the page over a text of the game: nobody sees where one ends and the other begins. */
export class InputOverlay {
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  private readonly overlay: PageOverlay;

  constructor(
    private readonly node: Node,
    private readonly writer: Writer,
    private readonly look: InputLook,
  ) {
    const element = document.createElement(look.lines > 1 ? 'textarea' : 'input');
    this.element = element;
    element.value = writer.text;
    element.inputMode = look.digitsOnly ? 'numeric' : 'text';
    element.autocomplete = 'off';
    element.spellcheck = false;
    element.style.cssText = cssOf(look);
    // Input methods write letters that are still to become others: these count at their end.
    element.addEventListener('input', (event) => (event as InputEvent).isComposing || this.read());
    element.addEventListener('compositionend', () => this.read());
    element.addEventListener('keydown', (event) => this.onKey(event as KeyboardEvent));
    element.addEventListener('blur', () => writer.blur());
    keyboard.open(node, look.isFixed);
    this.overlay = new PageOverlay(node, element, {
      down: sinkOf(look),
      onCover: (isCovered) => isCovered && writer.blur(),
    });
    element.focus({ preventScroll: true });
    element.setSelectionRange(element.value.length, element.value.length);
  }

  write(text: string): void {
    if (text !== this.element.value) this.element.value = text;
  }

  close(): void {
    this.read();
    this.overlay.close();
    keyboard.close(this.node);
  }

  private read(): void {
    const { value, selectionStart } = this.element;
    const caret = selectionStart ?? value.length;
    const before = this.writer.enter(value.slice(0, caret), value.slice(caret));
    if (this.writer.text === value) return;
    this.write(this.writer.text);
    this.element.setSelectionRange(before.length, before.length);
  }

  private onKey(event: KeyboardEvent): void {
    event.stopPropagation();
    if (event.isComposing || event.keyCode === METHOD_KEY) return;
    if (event.key === 'Escape') this.writer.blur();
    if (event.key === 'Enter' && this.look.lines === 1) this.writer.submit();
  }
}

const cssOf = ({ font, color, align }: InputLook): string => `
  padding: 0; background: none; outline: none; resize: none; user-select: text; -webkit-user-select: text;
  font: ${font.weight} ${font.size}px/${lineHeightOf(font)}px ${font.family}; color: ${color}; text-align: ${align}`;

/** The game centres letters by their own middle, the page by the font's: how far the page's would stand too high. */
function sinkOf({ font, lines }: InputLook): number {
  const pen = document.createElement('canvas').getContext('2d')!;
  pen.font = `${font.weight} ${font.size}px ${font.family}`;
  const { fontBoundingBoxAscent, fontBoundingBoxDescent } = pen.measureText('x');
  const middle = font.middle * font.size - (fontBoundingBoxAscent - fontBoundingBoxDescent) / 2;
  return lines > 1 ? middle - trimOf(font) : middle;
}
