import { type BitmapText, Sprite, Texture } from 'pixi.js';
import { MyUtils } from '../../core/my-utils';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { Pressable } from '../../engine/touch/pressable';
import type { IconName } from './icon-names';
import { numbers } from './number';
import { SkinSprite } from './skin-sprite';
import { fetchPicture, iconTexture } from './textures';
import { color, type QualityId, type } from './theme';

/** What a cell shows of an item. */
export interface CellContent {
  quality: QualityId;
  /** The item's picture in a given size, or the address of one. */
  picture: ((size: number) => Texture) | string;
  count?: number;
  /** Strengthening, shown as "+7". */
  plus?: number;
  locked?: boolean;
  isNew?: boolean;
  /** Can't be used by the player. */
  barred?: boolean;
}

const BARRED = 0x8a8a9a;

/**
 * An item on its enamel tile. To the flex pass it is one box of a known size, and its parts are only shown or hidden,
 * so that a list can fill the same cell again and again.
 */
export class ItemCell extends Component {
  private readonly tile = new SkinSprite('cellEmpty');
  private readonly icon = new Sprite();
  // Marks are made when the first item needs them: most cells have none.
  private lock?: Sprite;
  private plus?: BitmapText;
  private count?: BitmapText;
  private seal?: SkinSprite;
  private frame?: SkinSprite;
  private hold?: Hold;
  private side = 102;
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
    this.count?.position.set(side - 8, side - 5);
    this.seal?.position.set(side - 19, -5);
  }

  set onTap(run: () => void) {
    (this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable)).onTap = run;
  }

  set content(content: CellContent | null) {
    const size = Math.round(this.side * 0.74);
    this.tile.skin = content ? `cell${content.quality}` : this.slot ? 'slotEmpty' : 'cellEmpty';
    this.showPicture(content?.picture ?? (() => (this.slot ? iconTexture(this.slot, size) : Texture.EMPTY)), size);
    this.icon.tint = content ? '#FFFFFF' : color.ink3;
    this.icon.alpha = content ? 1 : 0.45;
    this.node.tint = content?.barred ? BARRED : 0xffffff;
    this.showCount(content?.count);
    this.showPlus(content?.plus);
    this.showLock(!!content?.locked, !!content?.plus);
    this.showSeal(!!content?.isNew);
  }

  set selected(selected: boolean) {
    if (selected && !this.frame) {
      this.frame = this.node.addChildAt(new SkinSprite('selection', this.side + 16, this.side + 16), 1);
      this.frame.position.set(-8);
    }
    if (this.frame) this.frame.visible = selected;
  }

  onDestroy(): void {
    this.hold?.release();
  }

  /** What comes late, when the cell shows something else, isn't taken. */
  private showPicture(picture: CellContent['picture'], size: number): void {
    this.hold?.release();
    this.hold = undefined;
    this.icon.texture = typeof picture === 'string' ? Texture.EMPTY : picture(size);
    if (typeof picture !== 'string') return;
    this.hold = fetchPicture(picture, size, (texture) => {
      this.icon.texture = texture;
    });
  }

  private showCount(count = 0): void {
    if (count && !this.count) {
      this.count = this.node.addChild(numbers());
      this.count.anchor.set(1);
      this.count.position.set(this.side - 8, this.side - 5);
    }
    if (!this.count) return;
    this.count.visible = count > 0;
    if (count) this.count.text = MyUtils.formatNum2(count);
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

  /** Upper left, or lower left when the strengthening stands there. */
  private showLock(locked: boolean, below: boolean): void {
    if (locked) this.lock ??= this.node.addChild(new Sprite(iconTexture('lock', 30, 60)));
    if (!this.lock) return;
    this.lock.visible = locked;
    this.lock.position.set(4, below ? this.side - 34 : 4);
  }

  private showSeal(isNew: boolean): void {
    if (isNew && !this.seal) {
      this.seal = this.node.addChild(new SkinSprite('seal', 24, 24));
      this.seal.position.set(this.side - 19, -5);
    }
    if (this.seal) this.seal.visible = isNew;
  }
}
