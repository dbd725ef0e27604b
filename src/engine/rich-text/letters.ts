import type { Text, TextStyleOptions } from 'pixi.js';
import {
  ascentOf,
  type Font,
  indents,
  type Look,
  type Outline,
  strokeOf,
  styleOf,
  visible,
  widthOf,
} from '../texts/fonts';
import type { PlacedRun, RichLine } from './lines';

/**
 * Whole lines in all their colours are one PixiJS text, in which every look is a tag: chat shows hundreds of them.
 * PixiJS keeps it sharp, shares it with equal ones, and puts its runs where `widthOf` says, so that pictures, underlines
 * and links can be laid over it.
 */
const tags: Record<string, TextStyleOptions> = Object.create(null);

/** No text can hold such a tag: it begins with a character that is never drawn. */
function tagged(text: string, name: string, style: () => TextStyleOptions): string {
  const tag = `\u200b${name}`;
  tags[tag] ??= style();
  return `<${tag}>${text}</${tag}>`;
}

/** Writes lines that follow each other at the usual distance into a room of that width. */
export function writeLines(text: Text, lines: readonly RichLine[], look: Look, room: number): void {
  const lookOf = ({ piece }: PlacedRun): Look => ({
    ...look,
    color: piece.color ?? look.color,
    outline: piece.outline ?? look.outline,
  });
  const runs = lines.flatMap((line) => line.runs).filter(({ piece }) => !piece.image);
  const first = runs[0] ? lookOf(runs[0]) : look;
  const write = (run: PlacedRun) => {
    if (run.piece.image) return writeGap(run.width, look.font);
    const { color, outline } = lookOf(run);
    const words = visible(run.text);
    if (color === first.color && isSame(outline, first.outline)) return words;
    return tagged(words, `${color}/${outline?.color}/${outline?.width}`, () => ({
      fill: color,
      stroke: strokeOf(outline),
    }));
  };

  const content = lines.map((line) => line.runs.map(write).join('')).join('\n');
  const style = styleOf(first, content.includes('\u200b') ? tags : undefined);
  if (text.style !== style) text.style = style;
  text.text = content;
  const edge = Math.max(...runs.map((run) => lookOf(run).outline?.width ?? 0), 0) / 2;
  const widest = Math.max(...lines.map(({ width }) => width));
  const { font, align = 'left' } = look;
  text.position.set(
    (room - widest) * indents[align] - edge,
    lines[0]!.middle + font.middle * font.size - ascentOf(content, style) - edge,
  );
}

/** Room for a picture: two spaces with a gap between them. */
function writeGap(width: number, font: Font): string {
  const letterSpacing = width - widthOf('  ', font);
  return tagged('  ', `${letterSpacing}`, () => ({ letterSpacing }));
}

const isSame = (a?: Outline | null, b?: Outline | null): boolean => a?.color === b?.color && a?.width === b?.width;
