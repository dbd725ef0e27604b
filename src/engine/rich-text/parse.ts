import { Color } from 'pixi.js';
import type { Outline } from '../texts/fonts';
import { PICTURE } from '../texts/line-break';

/** Words that do something when they are tapped. */
export interface Link {
  handler: string;
  param: string;
}

export interface Picture {
  name: string;
  width?: number;
  height?: number;
  align: 'top' | 'center' | 'bottom';
  /** To the right. */
  x: number;
  /** Upward. */
  y: number;
}

/** A part of the text in one look. A picture stands in the text as one letter. */
export interface Piece {
  text: string;
  color?: string;
  outline?: Outline;
  underlined?: boolean;
  link?: Link;
  picture?: Picture;
}

type Attributes = Record<string, string | undefined>;
/** What a tag does to the text inside. */
type Effect = Omit<Piece, 'text'>;

/** Names of colours in texts, beside those of CSS: the kit may add its own, or give others to these. */
export const colorNames: Record<string, string> = {};

const TAG = /<(\/?)(color|outline|u|on|img|br)(?=[\s=/>])/gi;
/** `name=value`. The value of a colour tag stands right behind the tag's own name; quotes may hold other quotes. */
const ATTRIBUTE = /\s*([a-z]*)\s*=\s*(?:(["'])([^<]*?)\2(?=\s*(?:\/?>|[a-z]+=))|([^\s"'<>]*?)(?=\s|\/?>))/iy;
const entities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

const decode = (text: string): string => text.replace(/&(lt|gt|amp|quot|apos);/g, (_, name) => entities[name]!);

/** Makes any text show exactly as it was typed, also as the value of an attribute. */
export const escapeRich = (text: string): string =>
  text.replace(/[<>&"']/g, (char) => `&${Object.keys(entities).find((name) => entities[name] === char)};`);

const known = new Map<string, readonly Piece[]>();
const MOST_KNOWN = 1000;

/** Reads a text once, however often it is shown. */
export function parseRich(markup: string): readonly Piece[] {
  const read = known.get(markup);
  if (read) return read;
  if (known.size >= MOST_KNOWN) known.clear();
  const pieces = readPieces(markup);
  known.set(markup, pieces);
  return pieces;
}

function readPieces(markup: string): Piece[] {
  const pieces: Piece[] = [];
  const open: { tag: string; effect: Effect }[] = [];
  const add = (text: string, picture?: Picture) => {
    if (!text) return;
    const piece: Piece = Object.assign({ text, picture }, ...open.map(({ effect }) => effect));
    // Outlines are dark: without a colour of their own, letters would vanish in them on a light ground.
    if (piece.outline) piece.color ??= colorOf('white');
    pieces.push(piece);
  };
  let read = 0;
  for (const { 0: start, 1: slash, 2: name, index } of markup.matchAll(TAG)) {
    const { attributes, end } = readTag(markup, index + start.length);
    if (index < read || !end) continue;
    add(decode(markup.slice(read, index)));
    read = end;
    const tag = name!.toLowerCase();
    if (slash) close(open, tag);
    else if (tag === 'br') add('\n');
    else if (tag === 'img') add(PICTURE, pictureOf(attributes));
    else open.push({ tag, effect: effects[tag]!(attributes) });
  }
  add(decode(markup.slice(read)));
  return pieces;
}

/** What stands between the name of a tag and its end; without an end it is no tag. */
function readTag(markup: string, from: number): { attributes: Attributes; end: number } {
  const attributes: Attributes = {};
  let end = from;
  ATTRIBUTE.lastIndex = from;
  for (let found = ATTRIBUTE.exec(markup); found; found = ATTRIBUTE.exec(markup)) {
    const [, name, , quoted, bare] = found;
    attributes[name!.toLowerCase()] = decode(quoted ?? bare!);
    end = ATTRIBUTE.lastIndex;
  }
  return { attributes, end: markup.indexOf('>', end) + 1 };
}

/** The last tag of that name: tags may overlap, and one that was never opened closes nothing. */
function close(open: { tag: string }[], tag: string): void {
  const at = open.findLastIndex((one) => one.tag === tag);
  if (at >= 0) open.splice(at, 1);
}

/** What isn't given, or is given wrong, leaves the text as it is outside of the tag. */
const effects: Record<string, (attributes: Attributes) => Effect> = {
  color: ({ '': value = '' }) => {
    const color = colorOf(value);
    return color ? { color } : {};
  },
  // Texts count what stands out on each side of a letter.
  outline: ({ color = '', width }) => ({
    outline: { color: colorOf(color) ?? colorOf('black')!, width: 2 * (numberOf(width) ?? 2) },
  }),
  u: () => ({ underlined: true }),
  on: ({ click, param = '' }) => (click ? { link: { handler: click, param } } : {}),
};

function pictureOf({ src = '', width, height, align, offset = '' }: Attributes): Picture {
  const [y = 0, x = 0] = offset.split(',').map(numberOf).reverse();
  return {
    name: src,
    width: numberOf(width),
    height: numberOf(height),
    align: align === 'top' || align === 'center' ? align : 'bottom',
    x,
    y,
  };
}

function numberOf(text = ''): number | undefined {
  const number = Number.parseFloat(text);
  return Number.isNaN(number) ? undefined : number;
}

function colorOf(text: string): string | undefined {
  try {
    return new Color(colorNames[text.toLowerCase()] ?? text).toHex();
  } catch {
    return undefined;
  }
}
