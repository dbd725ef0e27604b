import { type BitmapText, Sprite, Texture } from 'pixi.js';
import { MyUtils } from '../../core/my-utils';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Pressable } from '../../engine/touch/pressable';
import { fetchPicture } from './fetch-picture';
import { frameTexture } from './frames';
import type { IconName } from './icon-names';
import { numberText } from './number';
import { returnSkinSprite, SkinSprite, takeSkinSprite } from './skin-sprite';
import { iconTexture, skinTexture } from './textures';
import { color, type QualityId, type } from './theme';

/** Content of an item cell. */
export interface CellContent {
  quality: QualityId;
  /** Function that returns the item's picture in a given size, or the URL of the picture. */
  picture: ((size: number) => Texture) | string;
  /** Number of items, shown as "×3". */
  count?: number;
  /** Enhancement level, shown as "+7". */
  plus?: number;
  locked?: boolean;
  isNew?: boolean;
  /** The player can't use the item. */
  barred?: boolean;
  /** The gear is better than what the player wears. */
  better?: boolean;
  /** Level of gear, shown as "Lv 30" if there is no count. */
  level?: number;
  /** Icon for what is special about the item: it unlocks an appearance, or belongs to a set. */
  badge?: IconName;
  /** Frame name of the icon of the class that can use the item. */
  sign?: string;
  /** The item has reached its highest level. */
  isHighest?: boolean;
  isFromAbyss?: boolean;
}

/** Marks of a gear slot itself, whether there is an item in it or not. */
export interface SlotMarks {
  level?: number;
  canRise?: boolean;
  isHighest?: boolean;
}

type CellMark = 'lock' | 'barred' | 'seal' | 'better' | 'badge' | 'sign';

/** Width of a cell in bags, in pixels. */
export const CELL_SIZE = 102;
/** Cells smaller than this have a smaller font and fewer digits. */
const SMALL_CELL_SIZE = 84;
const SMALL_FONT_SIZE = 20;
/** Width of a digit as a share of the font size. */
const DIGIT_WIDTH = 0.58;
/** Pixels between the count and the side of the cell. */
const COUNT_MARGIN = 8;
const UNUSABLE_TINT = 0xcecee0;

/**
 * Cell for an item, on a tile in the colour of its quality. For the layout it is one box of a known size, and its parts
 * are only shown or hidden, so that a list can fill the same cell again and again.
 */
export class ItemCell extends Component {
  private readonly tile = takeSkinSprite();
  protected readonly icon = new Sprite();
  // Marks are created when an item first needs them: most cells have none.
  private readonly marks = new Map<CellMark, Sprite>();
  private plus?: BitmapText;
  private number?: BitmapText;
  private highest?: BitmapText;
  private frame?: SkinSprite;
  private hold?: AssetHold;
  /** URL and size of the picture that is shown or loading. */
  private shown = '';
  private side = CELL_SIZE;
  private isEmpty = false;
  /** Icon of the gear that belongs here, if the cell is a gear slot. Set it before `content`. */
  slot?: IconName;

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.tile, this.icon);
    this.size = this.side;
  }

  set size(side: number) {
    this.side = side;
    this.style = { width: side, height: side };
    this.tile.fit(side, side);
    this.icon.position.set(Math.round(side * 0.13));
    this.number?.position.set(side - COUNT_MARGIN, side - 5);
  }

  set onTap(run: () => void) {
    this.press.onTap = run;
  }

  /** Called on a long press, which shows details of the item. */
  set onHold(run: (() => void) | undefined) {
    this.press.onLongPress = run;
  }

  private get press(): Pressable {
    return this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable);
  }

  set content(content: CellContent | null) {
    // The tile of a destroyed cell may belong to another cell by now.
    if (!this.isValid) return;
    const size = Math.round(this.side * 0.74);
    this.tile.skin = content ? tileSkinOf(content) : this.slot ? 'slotEmpty' : 'cellEmpty';
    this.showPicture(content?.picture ?? (() => (this.slot ? iconTexture(this.slot, size) : Texture.EMPTY)), size);
    this.updateTint(!content, !!content?.barred);
    this.showNumber(this.countText(content?.count) || (content?.level ? `Lv ${content.level}` : ''));
    this.showPlus(content?.plus);
    this.showHighest(content?.isHighest);
    this.showMarks(content ?? {});
  }

  /** Shows the marks of a gear slot, whether there is an item in it or not. Call it after setting `content`. */
  showSlotMarks({ level, canRise, isHighest }: SlotMarks): void {
    if (level !== undefined) this.showPlus(level);
    if (canRise !== undefined) this.showBetter(canRise);
    if (isHighest !== undefined) this.showHighest(isHighest);
  }

  set selected(selected: boolean) {
    if (selected && !this.frame) {
      this.frame = this.node.addChildAt(new SkinSprite('selection', this.side + 16, this.side + 16), 1);
      this.frame.position.set(-8);
      this.press.isSelected = () => !!this.frame?.visible;
    }
    if (this.frame) this.frame.visible = selected;
  }

  onDestroy(): void {
    returnSkinSprite(this.tile);
    this.hold?.release();
  }

  /**
   * Loads the picture, unless the cell shows it already. A picture that arrives after the cell has changed is ignored.
   */
  private showPicture(picture: CellContent['picture'], size: number): void {
    const name = typeof picture === 'string' ? `${picture} ${size}` : '';
    if (name && name === this.shown) return;
    this.shown = name;
    this.hold?.release();
    this.hold = undefined;
    this.icon.texture = typeof picture === 'string' ? Texture.EMPTY : picture(size);
    if (typeof picture !== 'string') return;
    this.hold = fetchPicture(picture, size, (texture) => {
      this.icon.texture = texture;
    });
  }

  /**
   * Changes the tints only if needed: PixiJS parses each colour again, and most contents look like the previous one.
   */
  private updateTint(isEmpty: boolean, isBarred: boolean): void {
    const tint = isBarred ? UNUSABLE_TINT : 0xffffff;
    // The tint of the whole cell may also have been changed from outside.
    if (this.node.tint !== tint) this.node.tint = tint;
    if (isEmpty === this.isEmpty) return;
    this.isEmpty = isEmpty;
    this.icon.tint = isEmpty ? color.ink3 : 0xffffff;
    this.icon.alpha = isEmpty ? 0.45 : 1;
  }

  /** Text of the count. Without "×" if there is only room for the digits. */
  private countText(count = 0): string {
    if (count <= 0) return '';
    const isSmall = this.side < SMALL_CELL_SIZE;
    const digits = isSmall ? MyUtils.formatNum(count) : MyUtils.formatNum2(count);
    const width = (digits.length + 1) * DIGIT_WIDTH * (isSmall ? SMALL_FONT_SIZE : type.count.size);
    return width <= this.side - 2 * COUNT_MARGIN ? `×${digits}` : digits;
  }

  private showNumber(text: string): void {
    if (text && !this.number) {
      this.number = this.node.addChild(numberText(this.side < SMALL_CELL_SIZE ? SMALL_FONT_SIZE : undefined));
      this.number.anchor.set(1);
      this.number.position.set(this.side - COUNT_MARGIN, this.side - 5);
    }
    if (!this.number) return;
    this.number.visible = !!text;
    if (text) this.number.text = text;
  }

  private showPlus(plus = 0): void {
    if (plus && !this.plus) {
      this.plus = this.node.addChild(numberText(type.mark.size, color.gold1));
      this.plus.position.set(7, 2);
    }
    if (!this.plus) return;
    this.plus.visible = plus > 0;
    if (plus) this.plus.text = `+${plus}`;
  }

  private showHighest(isHighest = false): void {
    if (isHighest && !this.highest) {
      this.highest = this.node.addChild(numberText(type.mark.size, color.gold1));
      this.highest.anchor.set(0.5, 1);
      this.highest.position.set(this.side / 2, this.side - 4);
      this.highest.text = 'MAX';
    }
    if (this.highest) this.highest.visible = isHighest;
  }

  /**
   * Shows or hides all marks. The lock stands in the upper left corner, or at the bottom if the enhancement level is
   * there.
   */
  private showMarks({ locked, plus, isNew, better, badge, sign, barred }: Partial<CellContent>): void {
    const { side } = this;
    this.setMark('lock', locked && iconTexture('lock', 30, 60), 4, plus ? side - 34 : 4);
    this.setMark('badge', badge && iconTexture(badge, 26, 52), 6, side - 33);
    this.setMark('sign', !!sign && frameTexture(sign, 30, 60), 5, 5);
    this.setMark('barred', barred && iconTexture('refused', 26, 52), side - 30, 4);
    this.showBetter(better);
    this.setMark('seal', isNew && skinTexture('seal'), side - 24, -10);
  }

  private showBetter(isBetter?: boolean): void {
    this.setMark('better', isBetter && skinTexture('better'), this.side - 25, this.side * 0.2);
  }

  private setMark(name: CellMark, texture: Texture | false | undefined, x: number, y: number): void {
    let mark = this.marks.get(name);
    if (texture && !mark) {
      mark = this.node.addChild(new Sprite());
      this.marks.set(name, mark);
    }
    if (!mark) return;
    mark.visible = !!texture;
    if (!texture) return;
    mark.texture = texture;
    mark.position.set(x, y);
  }
}

const tileSkinOf = ({ quality, isFromAbyss }: CellContent) =>
  isFromAbyss ? (`cellAbyss${quality}` as const) : (`cell${quality}` as const);
