import { Rectangle, Sprite, Text, Texture } from 'pixi.js';
import type { Node } from '../node';
import { indentSharesByAlign, lineHeightOf, styleOf } from '../texts/fonts';
import { replaceFullWidth } from '../texts/replace-full-width';
import { TextBox } from '../texts/text-box';
import {
  arrangeLines,
  type PlacedRun,
  pictureOffsetBelowLetters,
  type RichBlock,
  type RichLine,
  splitWideLine,
} from './lines';
import { LinkWords } from './link-words';
import { type Piece, parseRich } from './parse';
import { findPictures, type RichPiece } from './pictures';
import { writeLines } from './write-lines';

/**
 * Maximum width and height of a PixiJS text, in design pixels. At the highest resolution such a text is just small
 * enough for all devices.
 */
const MAX_TEXT_SIZE = 1200;

/**
 * Text with colours, outlines, underlines, pictures and links:
 * `<color=#RGB>`, `<outline color=black width=2>`, `<u>`, `<br/>`, `<img src='name' width height align offset=x,y/>`
 * and `<on click="handler" param='…'>`. It wraps at the width that it is given.
 */
export class RichText extends TextBox<RichBlock> {
  /** Called when a link is tapped. Without it, links are ordinary words. */
  onLink?: (handler: string, param: string) => void;
  private markup = '';
  /** Pieces of the text. They are read when the text is first shown. */
  private read?: RichPiece[];
  private readonly texts: Text[] = [];
  private readonly images: Sprite[] = [];
  private readonly links: LinkWords[] = [];
  private readonly underlines: Sprite[] = [];
  private widest = Number.POSITIVE_INFINITY;

  constructor(node?: Node) {
    super(node);
    this.style = { flexShrink: 1 };
  }

  get text(): string {
    return this.markup;
  }

  set text(markup: string) {
    if (markup === this.markup) return;
    this.markup = markup;
    this.contentChanged();
  }

  set maxWidth(width: number) {
    this.widest = width;
    this.style = { maxWidth: width };
  }

  /** Size of the text when only `maxWidth` limits it. Available before the layout. */
  get size(): { width: number; height: number } {
    const { width, height } = this.blockFor(this.widest);
    return { width: Math.ceil(width), height };
  }

  /** Creates a number of links in advance, so that a list creates none while it is scrolled. */
  set mostLinks(count: number) {
    while (this.links.length < count) this.addLink();
  }

  private get pieces(): RichPiece[] {
    this.read ??= findPictures(
      parseRich(this.markup).map((piece) => ({ ...this.adaptLook(piece), text: replaceFullWidth(piece.text) })),
      this.font,
    );
    return this.read;
  }

  protected override contentChanged(): void {
    this.read = undefined;
    super.contentChanged();
  }

  /** Returns the look of a piece of the text. Subclasses change the colours for another background. */
  protected adaptLook(piece: Piece): Piece {
    return piece;
  }

  protected breakIntoLines(width: number): RichBlock {
    return arrangeLines(this.pieces, this.font, width);
  }

  protected drawLines({ lines }: RichBlock, room: number): void {
    const { align, font } = this.appearance;
    const parts = lines.flatMap((line) => splitWideLine(line, font, MAX_TEXT_SIZE));
    const blocks = groupLines(parts, lineHeightOf(font));
    const style = styleOf(this.appearance);
    resizeList(this.texts, blocks.length, () => this.node.addChild(new Text({ style, roundPixels: true })));
    blocks.forEach((block, i) => {
      writeLines(this.texts[i]!, block, this.appearance, room);
      this.texts[i]!.x += block[0]!.runs[0]?.x ?? 0;
    });
    const runs = lines.flatMap((line) => {
      const left = (room - line.width) * indentSharesByAlign[align];
      return line.runs.map((run) => ({ ...run, x: left + run.x, middle: line.middle }));
    });
    this.showImages(runs.filter(({ piece }) => piece.image));
    this.showUnderlines(runs.filter(({ piece }) => piece.underlined));
    this.showLinks(runs.filter(({ piece }) => piece.link));
  }

  private showImages(runs: readonly PositionedRun[]): void {
    resizeList(this.images, runs.length, () => this.node.addChild(new Sprite({ anchor: 0.5, roundPixels: true })));
    runs.forEach(({ piece, x, width, middle }, i) => {
      const { picture, image } = piece;
      const sprite = this.images[i]!;
      sprite.texture = image!.texture;
      sprite.setSize(image!.width, image!.height);
      sprite.position.set(x + width / 2 + picture!.x, middle + pictureOffsetBelowLetters(piece, this.font));
    });
  }

  /** Draws the underlines below the letters, which interrupt the lines where they cross them. */
  private showUnderlines(runs: readonly PositionedRun[]): void {
    const { font, color, outline } = this.appearance;
    const thickness = Math.max(1, Math.round(font.size / 14));
    const edgeOf = ({ piece }: PositionedRun) => piece.outline ?? outline;
    // Later bars are drawn behind earlier ones, so that the outlines lie behind the lines.
    const bars = [
      ...runs.map((run) => ({ ...run, fill: run.piece.color ?? color, edge: 0 })),
      ...runs.filter(edgeOf).map((run) => ({ ...run, fill: edgeOf(run)!.color, edge: edgeOf(run)!.width / 2 })),
    ];
    resizeList(this.underlines, bars.length, () =>
      this.node.addChildAt(new Sprite({ texture: Texture.WHITE, roundPixels: true }), 0),
    );
    bars.forEach(({ x, middle, width, fill, edge }, i) => {
      const bar = this.underlines[i]!;
      bar.tint = fill;
      bar.position.set(x - edge, Math.round(middle + (font.middle + 0.12) * font.size) - edge);
      bar.setSize(width + 2 * edge, thickness + 2 * edge);
    });
  }

  private showLinks(runs: readonly PositionedRun[]): void {
    const links = [...new Set(runs.map(({ piece }) => piece.link!))];
    const height = lineHeightOf(this.font);
    this.mostLinks = links.length;
    this.links.forEach((words, i) => {
      const link = links[i];
      words.visible = !!link;
      words.name = link ? this.pieces.map((piece) => (piece.link === link ? piece.text : '')).join('') : '';
      if (!link) return;
      const own = runs.filter(({ piece }) => piece.link === link);
      words.showLink(
        link,
        own.map(({ x, middle, width }) => new Rectangle(x, middle - height / 2, width, height)),
      );
    });
  }

  private addLink(): void {
    const words = new LinkWords(this);
    words.visible = false;
    this.links.push(words);
    this.node.addChild(words.node);
  }
}

/** A run with its position in the box of the text. */
interface PositionedRun extends PlacedRun {
  middle: number;
}

/** Groups lines at the usual distance into blocks. Each block is drawn as one PixiJS text, so its height is limited. */
function groupLines(lines: readonly RichLine[], distance: number): RichLine[][] {
  const blocks: RichLine[][] = [];
  for (const line of lines) {
    const block = blocks.at(-1);
    const isNext =
      block && line.middle - block.at(-1)!.middle === distance && line.middle - block[0]!.middle < MAX_TEXT_SIZE;
    if (isNext) block.push(line);
    else blocks.push([line]);
  }
  return blocks;
}

/**
 * Creates or destroys parts until there are `length`. Existing ones are used again, as the rows of a list show one text
 * after the other.
 */
function resizeList<Part extends { destroy(): void }>(parts: Part[], length: number, make: () => Part): void {
  while (parts.length < length) parts.push(make());
  while (parts.length > length) parts.pop()!.destroy();
}
