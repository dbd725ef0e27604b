import type { Text, TextStyleOptions } from 'pixi.js';
import {
  ascentOf,
  type Font,
  indentSharesByAlign,
  type Outline,
  removeInvisible,
  strokeOf,
  styleOf,
  type TextLook,
  widthOf,
} from '../texts/fonts';
import type { PlacedRun, RichLine } from './lines';

/** Styles of the tags in PixiJS texts, by the name of the tag. */
const tagStyles: Record<string, TextStyleOptions> = Object.create(null);

/**
 * Puts a text into a tag with a style. The tag's name begins with a character that is never drawn, so that no text can
 * contain it.
 */
function wrapInTag(text: string, name: string, style: () => TextStyleOptions): string {
  const tag = `\u200b${name}`;
  tagStyles[tag] ??= style();
  return `<${tag}>${text}</${tag}>`;
}

/**
 * Writes lines that follow each other at the usual distance into a single PixiJS text, as the chat shows hundreds of
 * lines. Parts in other colours are tags. PixiJS puts each part where `widthOf` says, so that pictures, underlines and
 * links can be laid over the text. `room` is the width of the box.
 */
export function writeLines(text: Text, lines: readonly RichLine[], look: TextLook, room: number): void {
  const lookOf = ({ piece }: PlacedRun): TextLook => ({
    ...look,
    color: piece.color ?? look.color,
    outline: piece.outline ?? look.outline,
  });
  const runs = lines.flatMap((line) => line.runs).filter(({ piece }) => !piece.image);
  const first = runs[0] ? lookOf(runs[0]) : look;
  const write = (run: PlacedRun) => {
    if (run.piece.image) return createPictureGap(run.width, look.font);
    const { color, outline } = lookOf(run);
    const words = removeInvisible(run.text);
    if (color === first.color && isSameOutline(outline, first.outline)) return words;
    return wrapInTag(words, `${color}/${outline?.color}/${outline?.width}`, () => ({
      fill: color,
      stroke: strokeOf(outline),
    }));
  };

  const content = lines.map((line) => line.runs.map(write).join('')).join('\n');
  const style = styleOf(first, content.includes('\u200b') ? tagStyles : undefined);
  if (text.style !== style) text.style = style;
  text.text = content;
  const edge = Math.max(...runs.map((run) => lookOf(run).outline?.width ?? 0), 0) / 2;
  const widest = Math.max(...lines.map(({ width }) => width));
  const { font, align = 'left' } = look;
  text.position.set(
    (room - widest) * indentSharesByAlign[align] - edge,
    lines[0]!.middle + font.middle * font.size - ascentOf(content, style) - edge,
  );
}

/** Returns the gap for a picture: two spaces with letter spacing between them. */
function createPictureGap(width: number, font: Font): string {
  const letterSpacing = width - widthOf('  ', font);
  return wrapInTag('  ', `${letterSpacing}`, () => ({ letterSpacing }));
}

const isSameOutline = (a?: Outline | null, b?: Outline | null): boolean =>
  a?.color === b?.color && a?.width === b?.width;
