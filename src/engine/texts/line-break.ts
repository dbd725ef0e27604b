import { CanvasTextMetrics } from 'pixi.js';

/** Part of a line that belongs to one piece of the text. */
export interface Run<Piece> {
  readonly piece: Piece;
  text: string;
}

/** Placeholder for a picture in a text. A line may end between two pictures, but not between a picture and a word. */
export const PICTURE_PLACEHOLDER = '\ufffc';

/** Text that stays on one line. A word may run through several pieces. */
type Word<Piece> = Run<Piece>[];

const SPACE_CHARACTER = /[ \t\r\u2000-\u2006\u2008-\u200b\u3000]/;
/** Scripts without spaces between words, and full-width signs. Lines may end between their characters. */
const WIDE_CHARACTERS = /[\u2e80-\ua4cf\uac00-\ud7af\uf900-\ufaff\ufe30-\ufe4f\uff00-\uff60]/;
const OPENING_SIGNS = /[([“‘（［「『【《〈]/;
const CLOSING_SIGNS = /[)\]”’…,.!?:;%，。、；：？！）］」』】》〉]/;
const LETTER = /\p{L}/u;

/** Breaks a text into lines of a maximum width. A word that is longer than a line is broken anywhere. */
export function breakLines<Piece extends { text: string }>(
  pieces: readonly Piece[],
  width: number,
  measure: (text: string, piece: Piece) => number,
): Run<Piece>[][] {
  let line: Word<Piece>[] = [];
  let filled = 0;
  const lines = [line];
  const startLine = () => {
    line = [];
    lines.push(line);
    filled = 0;
  };
  const roomFor = (word: Word<Piece>) => word.reduce((sum, { text, piece }) => sum + measure(text, piece), 0);
  const add = (word: Word<Piece>) => {
    const room = roomFor(word);
    if (filled > 0 && filled + room > width && !isSpace(word)) {
      if (isSpace(line.at(-1)!)) line.pop();
      startLine();
    }
    line.push(word);
    filled += room;
  };

  for (const word of splitWords(pieces)) {
    if (word[0]?.text === '\n') startLine();
    else if (roomFor(word) > width) splitLetters(word).forEach(add);
    else add(word);
  }
  return lines.map((words) => joinRuns(words.flat()));
}

function splitWords<Piece extends { text: string }>(pieces: readonly Piece[]): Word<Piece>[] {
  const words: Word<Piece>[] = [[]];
  let before = '';
  for (const piece of pieces) {
    for (const char of piece.text) {
      if (canBreak(before, char)) words.push([]);
      appendRun(words.at(-1)!, { piece, text: char });
      before = char;
    }
  }
  return words;
}

/** Whether a line may end between two characters; spaces are words of their own. */
function canBreak(before: string, after: string): boolean {
  if (before === '') return false;
  if (before === '\n' || after === '\n') return true;
  if (SPACE_CHARACTER.test(before) || SPACE_CHARACTER.test(after))
    return SPACE_CHARACTER.test(before) !== SPACE_CHARACTER.test(after);
  if (CLOSING_SIGNS.test(after) || OPENING_SIGNS.test(before)) return false;
  if (before === '-' || before === '/') return LETTER.test(after);
  if (before === PICTURE_PLACEHOLDER && after === PICTURE_PLACEHOLDER) return true;
  return WIDE_CHARACTERS.test(before) || WIDE_CHARACTERS.test(after);
}

const isSpace = <Piece>(word: Word<Piece>): boolean => SPACE_CHARACTER.test(word[0]?.text ?? '');

const splitLetters = <Piece>(word: Word<Piece>): Word<Piece>[] =>
  word.flatMap(({ piece, text }) =>
    CanvasTextMetrics.graphemeSegmenter(text).map((letter) => [{ piece, text: letter }]),
  );

function appendRun<Piece>(runs: Run<Piece>[], { piece, text }: Run<Piece>): void {
  const last = runs.at(-1);
  if (last?.piece === piece) last.text += text;
  else runs.push({ piece, text });
}

function joinRuns<Piece>(parts: readonly Run<Piece>[]): Run<Piece>[] {
  const runs: Run<Piece>[] = [];
  for (const part of parts) appendRun(runs, part);
  return runs;
}
