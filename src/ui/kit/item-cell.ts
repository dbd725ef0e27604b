import { type BitmapText, Sprite, Texture } from 'pixi.js';
import { MyUtils } from '../../core/my-utils';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { Pressable } from '../../engine/touch/pressable';
import { fetchPicture } from './album';
import { frameTexture } from './frames';
import type { IconName } from './icon-names';
import { numbers } from './number';
import { putAway, SkinSprite, takeSkin } from './skin-sprite';
import { iconTexture, skinTexture } from './textures';
import { color, type QualityId, type } from './theme';

/** What a cell shows of an item. */
export interface CellContent {
  quality: QualityId;
  /** The item's picture in a given size, or the address of one. */
  picture: ((size: number) => Texture) | string;
  /** Shown as "×3". */
  count?: number;
  /** Strengthening, shown as "+7". */
  plus?: number;
  locked?: boolean;
  isNew?: boolean;
  /** Can't be used by the player. */
  barred?: boolean;
  /** Better than what the player wears. */
  better?: boolean;
  /** Of gear, where no count stands: "Lv 30". */
  level?: number;
  /** What is special about it: a look to unlock, the set that it is for. */
  badge?: IconName;
  /** A picture for the vocation that it is for. */
  sign?: string;
  /** It can't rise any further. */
  isHighest?: boolean;
  isFromAbyss?: boolean;
}

/** What is said of a slot itself. */
export interface PlaceMarks {
  level?: number;
  canRise?: boolean;
  isHighest?: boolean;
}

type Mark = 'lock' | 'barred' | 'seal' | 'better' | 'badge' | 'sign';

/** As wide as in bags. */
export const CELL = 102;
/** Cells smaller than that have smaller digits, and fewer of them. */
const SMALL = 84;
const SMALL_NUMBERS = 20;
/** How wide a digit is, by the size of the font. */
const DIGIT = 0.58;
/** Between the number and the side of the cell. */
const EDGE = 8;
const BARRED = 0xcecee0;

/**
 * An item on its enamel tile. To the flex pass it is one box of a known size, and its parts are only shown or hidden,
 * so that a list can fill the same cell again and again.
 */
export class ItemCell extends Component {
  private readonly tile = takeSkin();
  protected readonly icon = new Sprite();
  // Marks are made when the first item needs them: most cells have none.
  private readonly marks = new Map<Mark, Sprite>();
  private plus?: BitmapText;
  private number?: BitmapText;
  private highest?: BitmapText;
  private frame?: SkinSprite;
  private hold?: Hold;
  /** The address of its picture, and how large that is. */
  private shown = '';
  private side = CELL;
  private isEmpty = false;
  /** What belongs here when the cell is a slot for worn items. Set it before the content. */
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
    this.number?.position.set(side - EDGE, side - 5);
  }

  set onTap(run: () => void) {
    this.press.onTap = run;
  }

  /** Whoever holds a piece wants to see what it is. */
  set onHold(run: (() => void) | undefined) {
    this.press.onLongPress = run;
  }

  private get press(): Pressable {
    return this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable);
  }

  set content(content: CellContent | null) {
    // Its tile may be another's by now.
    if (!this.isValid) return;
    const size = Math.round(this.side * 0.74);
    this.tile.skin = content ? tileOf(content) : this.slot ? 'slotEmpty' : 'cellEmpty';
    this.showPicture(content?.picture ?? (() => (this.slot ? iconTexture(this.slot, size) : Texture.EMPTY)), size);
    this.dye(!content, !!content?.barred);
    this.showNumber(this.amountOf(content?.count) || (content?.level ? `Lv ${content.level}` : ''));
    this.showPlus(content?.plus);
    this.showHighest(content?.isHighest);
    this.showMarks(content ?? {});
  }

  /** What belongs to a slot, whether something lies in it or not. It comes after the content. */
  showPlace({ level, canRise, isHighest }: PlaceMarks): void {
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
    putAway(this.tile);
    this.hold?.release();
  }

  /** What comes late, when the cell shows something else, isn't taken. The same one needn't come again. */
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

  /** PixiJS reads a colour anew each time, and most contents look like the one before. */
  private dye(isEmpty: boolean, isBarred: boolean): void {
    const tint = isBarred ? BARRED : 0xffffff;
    // Others dye the whole cell, too.
    if (this.node.tint !== tint) this.node.tint = tint;
    if (isEmpty === this.isEmpty) return;
    this.isEmpty = isEmpty;
    this.icon.tint = isEmpty ? color.ink3 : 0xffffff;
    this.icon.alpha = isEmpty ? 0.45 : 1;
  }

  /** Without the sign where only the digits have room. */
  private amountOf(count = 0): string {
    if (count <= 0) return '';
    const isSmall = this.side < SMALL;
    const digits = isSmall ? MyUtils.formatNum(count) : MyUtils.formatNum2(count);
    const width = (digits.length + 1) * DIGIT * (isSmall ? SMALL_NUMBERS : type.count.size);
    return width <= this.side - 2 * EDGE ? `×${digits}` : digits;
  }

  private showNumber(text: string): void {
    if (text && !this.number) {
      this.number = this.node.addChild(numbers(this.side < SMALL ? SMALL_NUMBERS : undefined));
      this.number.anchor.set(1);
      this.number.position.set(this.side - EDGE, this.side - 5);
    }
    if (!this.number) return;
    this.number.visible = !!text;
    if (text) this.number.text = text;
  }

  private showPlus(plus = 0): void {
    if (plus && !this.plus) {
      this.plus = this.node.addChild(numbers(type.mark.size, color.gold1));
      this.plus.position.set(7, 2);
    }
    if (!this.plus) return;
    this.plus.visible = plus > 0;
    if (plus) this.plus.text = `+${plus}`;
  }

  private showHighest(isHighest = false): void {
    if (isHighest && !this.highest) {
      this.highest = this.node.addChild(numbers(type.mark.size, color.gold1));
      this.highest.anchor.set(0.5, 1);
      this.highest.position.set(this.side / 2, this.side - 4);
      this.highest.text = 'MAX';
    }
    if (this.highest) this.highest.visible = isHighest;
  }

  /** The lock stands in the upper left corner, or below when the strengthening does. */
  private showMarks({ locked, plus, isNew, better, badge, sign, barred }: Partial<CellContent>): void {
    const { side } = this;
    this.mark('lock', locked && iconTexture('lock', 30, 60), 4, plus ? side - 34 : 4);
    this.mark('badge', badge && iconTexture(badge, 26, 52), 6, side - 33);
    this.mark('sign', !!sign && frameTexture(sign, 30, 60), 5, 5);
    this.mark('barred', barred && iconTexture('refused', 26, 52), side - 30, 4);
    this.showBetter(better);
    this.mark('seal', isNew && skinTexture('seal'), side - 24, -10);
  }

  private showBetter(isBetter?: boolean): void {
    this.mark('better', isBetter && skinTexture('better'), this.side - 25, this.side * 0.2);
  }

  private mark(name: Mark, texture: Texture | false | undefined, x: number, y: number): void {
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

const tileOf = ({ quality, isFromAbyss }: CellContent) =>
  isFromAbyss ? (`cellAbyss${quality}` as const) : (`cell${quality}` as const);
