import { CanvasTextMetrics } from 'pixi.js';
import { type Font, lineHeightOf, verticalTrimOf, widthOf } from '../texts/fonts';
import { breakLines, type Run } from '../texts/line-break';
import { DEFAULT_PICTURE_HEIGHT, type RichPiece } from './pictures';

export interface PlacedRun extends Run<RichPiece> {
  /** Distance from the beginning of the line. */
  x: number;
  width: number;
}

export interface RichLine {
  runs: PlacedRun[];
  width: number;
  /** Distance from the top of the text to the middle of the letters. */
  middle: number;
}

export interface RichBlock {
  lines: RichLine[];
  width: number;
  height: number;
}

/** Breaks the text into lines of a maximum width. A line with a large picture is as high as the picture. */
export function arrangeLines(pieces: readonly RichPiece[], font: Font, width: number): RichBlock {
  const measure = (text: string, { image }: RichPiece) => image?.width ?? widthOf(text, font);
  const half = lineHeightOf(font) / 2;
  const trim = verticalTrimOf(font);
  let height = -trim;
  const lines = breakLines(pieces, width, measure).map((runs) => {
    let x = 0;
    const placed = runs.map((run) => {
      const width = measure(run.text, run.piece);
      x += width;
      return { ...run, x: x - width, width };
    });
    const images = placed.flatMap(({ piece }) =>
      piece.image ? { drop: pictureOffsetBelowLetters(piece, font), half: piece.image.height / 2 } : [],
    );
    const middle = height + Math.max(half, ...images.map(({ drop, half }) => half - drop));
    height = middle + Math.max(half, ...images.map(({ drop, half }) => half + drop));
    return { runs: placed, width: x, middle };
  });
  return { lines, width: Math.max(...lines.map(({ width }) => width)), height: Math.ceil(height - trim) };
}

/** Number of letters that stay together where a line is cut. */
const LETTERS_PER_SLICE = 20;

/** Cuts a line that is too wide for one PixiJS text into parts that stand beside each other. */
export function splitWideLine(line: RichLine, font: Font, widest: number): RichLine[] {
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
  return Array.from({ length: Math.ceil(letters.length / LETTERS_PER_SLICE) }, (_, i) => {
    const text = letters.slice(i * LETTERS_PER_SLICE, (i + 1) * LETTERS_PER_SLICE).join('');
    const width = widthOf(text, font);
    x += width;
    return { ...run, text, width, x: x - width };
  });
}

/**
 * Returns how far the middle of a picture lies below that of the letters. A picture of the usual height is centred on
 * the letters, unless its offset says otherwise.
 */
export function pictureOffsetBelowLetters({ picture, image }: RichPiece, font: Font): number {
  const rest = (font.size * DEFAULT_PICTURE_HEIGHT - image!.height) / 2;
  return { top: -rest, center: 0, bottom: rest }[picture!.align] - picture!.y;
}
