import { CanvasTextMetrics } from 'pixi.js';
import { type Font, lineHeightOf, trimOf, widthOf } from '../texts/fonts';
import { breakLines, type Run } from '../texts/line-break';
import { PICTURE_HEIGHT, type RichPiece } from './pictures';

export interface PlacedRun extends Run<RichPiece> {
  /** From the beginning of the line. */
  x: number;
  width: number;
}

export interface RichLine {
  runs: PlacedRun[];
  width: number;
  /** The middle of the letters, from the top of the text. */
  middle: number;
}

export interface RichBlock {
  lines: RichLine[];
  width: number;
  height: number;
}

/** Breaks the text at a width. A line with a large picture is as high as that. */
export function arrangeLines(pieces: readonly RichPiece[], font: Font, width: number): RichBlock {
  const measure = (text: string, { image }: RichPiece) => image?.width ?? widthOf(text, font);
  const half = lineHeightOf(font) / 2;
  const trim = trimOf(font);
  let height = -trim;
  const lines = breakLines(pieces, width, measure).map((runs) => {
    let x = 0;
    const placed = runs.map((run) => {
      const width = measure(run.text, run.piece);
      x += width;
      return { ...run, x: x - width, width };
    });
    const images = placed.flatMap(({ piece }) =>
      piece.image ? { drop: dropOf(piece, font), half: piece.image.height / 2 } : [],
    );
    const middle = height + Math.max(half, ...images.map(({ drop, half }) => half - drop));
    height = middle + Math.max(half, ...images.map(({ drop, half }) => half + drop));
    return { runs: placed, width: x, middle };
  });
  return { lines, width: Math.max(...lines.map(({ width }) => width)), height: Math.ceil(height - trim) };
}

/** Letters that stay together where a line is cut. */
const SLICE = 20;

/** A line that is too wide to be drawn at once, in parts that stand beside each other. */
export function cutLine(line: RichLine, font: Font, widest: number): RichLine[] {
  if (line.width <= widest) return [line];
  const parts: PlacedRun[][] = [];
  for (const run of line.runs.flatMap((run) => sliceRun(run, font))) {
    const part = parts.at(-1);
    if (part && run.x + run.width - part[0]!.x <= widest) part.push(run);
    else parts.push([run]);
  }
  return parts.map((runs) => ({ ...line, runs }));
}

function sliceRun(run: PlacedRun, font: Font): PlacedRun[] {
  if (run.piece.image) return [run];
  const letters = CanvasTextMetrics.graphemeSegmenter(run.text);
  let { x } = run;
  return Array.from({ length: Math.ceil(letters.length / SLICE) }, (_, i) => {
    const text = letters.slice(i * SLICE, (i + 1) * SLICE).join('');
    const width = widthOf(text, font);
    x += width;
    return { ...run, text, width, x: x - width };
  });
}

/**
 * How far the middle of a picture lies below that of the letters. Those of the usual height stand in the middle, if
 * nobody wants them higher or lower.
 */
export function dropOf({ picture, image }: RichPiece, font: Font): number {
  const rest = (font.size * PICTURE_HEIGHT - image!.height) / 2;
  return { top: -rest, center: 0, bottom: rest }[picture!.align] - picture!.y;
}
