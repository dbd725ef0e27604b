import { Color } from 'pixi.js';
import type { Outline } from '../texts/fonts';
import { PICTURE_PLACEHOLDER } from '../texts/line-break';

/** Link in a rich text. When its words are tapped, `handler` says what to do, with `param`. */
export interface Link {
  handler: string;
  param: string;
}

export interface Picture {
  name: string;
  width?: number;
  height?: number;
  align: 'top' | 'center' | 'bottom';
  /** Offset to the right. */
  x: number;
  /** Offset upwards. */
  y: number;
}

/** Part of a rich text in which all letters look the same. The text of a picture is a single placeholder character. */
export interface Piece {
  text: string;
  color?: string;
  outline?: Outline;
  underlined?: boolean;
  link?: Link;
  picture?: Picture;
}

type TagAttributes = Record<string, string | undefined>;
/** Changes that a tag makes to the text inside. */
type TagEffect = Omit<Piece, 'text'>;

/** Names of colours in texts, besides those of CSS. Other modules may add names here, or redefine CSS names. */
export const colorNames: Record<string, string> = {};

const TAG_PATTERN = /<(\/?)(color|outline|u|on|img|br)(?=[\s=/>])/gi;
/**
 * Matches `name=value`. The value of a colour tag follows the tag's own name directly, and quotes may contain other
 * quotes.
 */
const ATTRIBUTE_PATTERN = /\s*([a-z]*)\s*=\s*(?:(["'])([^<]*?)\2(?=\s*(?:\/?>|[a-z]+=))|([^\s"'<>]*?)(?=\s|\/?>))/iy;
const htmlEntities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

const decodeEntities = (text: string): string =>
  text.replace(/&(lt|gt|amp|quot|apos);/g, (_, name) => htmlEntities[name]!);

/** Escapes a text, so that it is shown exactly as it was typed, even as the value of an attribute. */
export const escapeRich = (text: string): string =>
  text.replace(/[<>&"']/g, (char) => `&${Object.keys(htmlEntities).find((name) => htmlEntities[name] === char)};`);

const parsedTexts = new Map<string, readonly Piece[]>();
const MAX_PARSED_TEXTS = 1000;

/** Splits a rich text into pieces. Results are cached. */
export function parseRich(markup: string): readonly Piece[] {
  const read = parsedTexts.get(markup);
  if (read) return read;
  if (parsedTexts.size >= MAX_PARSED_TEXTS) parsedTexts.clear();
  const pieces = readPieces(markup);
  parsedTexts.set(markup, pieces);
  return pieces;
}

function readPieces(markup: string): Piece[] {
  const pieces: Piece[] = [];
  const open: { tag: string; effect: TagEffect }[] = [];
  const add = (text: string, picture?: Picture) => {
    if (!text) return;
    const piece: Piece = Object.assign({ text, picture }, ...open.map(({ effect }) => effect));
    // Outlines are mostly dark. Dark letters would vanish in them, so the default becomes white.
    if (piece.outline) piece.color ??= parseColor('white');
    pieces.push(piece);
  };
  let read = 0;
  for (const { 0: start, 1: slash, 2: name, index } of markup.matchAll(TAG_PATTERN)) {
    const { attributes, end } = readTag(markup, index + start.length);
    if (index < read || !end) continue;
    add(decodeEntities(markup.slice(read, index)));
    read = end;
    const tag = name!.toLowerCase();
    if (slash) closeTag(open, tag);
    else if (tag === 'br') add('\n');
    else if (tag === 'img') add(PICTURE_PLACEHOLDER, parsePicture(attributes));
    else open.push({ tag, effect: tagEffects[tag]!(attributes) });
  }
  add(decodeEntities(markup.slice(read)));
  return pieces;
}

/** Returns the attributes of a tag. `end` is 0 if the tag has no end, and so isn't one. */
function readTag(markup: string, from: number): { attributes: TagAttributes; end: number } {
  const attributes: TagAttributes = {};
  let end = from;
  ATTRIBUTE_PATTERN.lastIndex = from;
  for (let found = ATTRIBUTE_PATTERN.exec(markup); found; found = ATTRIBUTE_PATTERN.exec(markup)) {
    const [, name, , quoted, bare] = found;
    attributes[name!.toLowerCase()] = decodeEntities(quoted ?? bare!);
    end = ATTRIBUTE_PATTERN.lastIndex;
  }
  return { attributes, end: markup.indexOf('>', end) + 1 };
}

/** Closes the last open tag of that name. Tags may overlap, and a closing tag without an opening one does nothing. */
function closeTag(open: { tag: string }[], tag: string): void {
  const at = open.findLastIndex((one) => one.tag === tag);
  if (at >= 0) open.splice(at, 1);
}

/** Effects of the tags on the text inside them, by the name of the tag. Missing or wrong attributes change nothing. */
const tagEffects: Record<string, (attributes: TagAttributes) => TagEffect> = {
  color: ({ '': value = '' }) => {
    const color = parseColor(value);
    return color ? { color } : {};
  },
  // The attribute counts the part that is visible on each side of a letter, which is half of the width.
  outline: ({ color = '', width }) => ({
    outline: { color: parseColor(color) ?? parseColor('black')!, width: 2 * (parseNumber(width) ?? 2) },
  }),
  u: () => ({ underlined: true }),
  on: ({ click, param = '' }) => (click ? { link: { handler: click, param } } : {}),
};

function parsePicture({ src = '', width, height, align, offset = '' }: TagAttributes): Picture {
  const [y = 0, x = 0] = offset.split(',').map(parseNumber).reverse();
  return {
    name: src,
    width: parseNumber(width),
    height: parseNumber(height),
    align: align === 'top' || align === 'center' ? align : 'bottom',
    x,
    y,
  };
}

function parseNumber(text = ''): number | undefined {
  const number = Number.parseFloat(text);
  return Number.isNaN(number) ? undefined : number;
}

function parseColor(text: string): string | undefined {
  try {
    return new Color(colorNames[text.toLowerCase()] ?? text).toHex();
  } catch {
    return undefined;
  }
}
