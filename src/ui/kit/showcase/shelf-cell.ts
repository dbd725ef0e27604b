import { type BitmapText, Sprite, Texture } from 'pixi.js';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import type { AssetHold } from '../../../engine/pictures/assets';
import { greyTexture } from '../../../engine/pictures/grey';
import { fetchPicture } from '../fetch-picture';
import { numberText } from '../number';
import { SkinSprite } from '../skin-sprite';
import { iconTexture, skinTexture } from '../textures';
import type { QualityId } from '../theme';

const PICTURE_INSET = 5;

/** `ready`: the player can unlock the thing now. */
export type ShelfState = 'worn' | 'owned' | 'ready' | 'locked';

export interface ShelfContent {
  quality: QualityId;
  state: ShelfState;
  /** URL of the small picture. */
  picture: string;
  /** Number of stars that are lit, of five. */
  stars?: number;
  /** The thing can be upgraded now. */
  canRise?: boolean;
}

/** Cell of a showcase's shelf: in colour if the player owns the thing, otherwise a sketch. */
export class ShelfCell extends Component {
  private readonly tile = new SkinSprite('sketch');
  private readonly picture = new Sprite({ x: PICTURE_INSET, y: PICTURE_INSET });
  private readonly lock = new Sprite(iconTexture('lock', 34));
  private readonly worn = new Sprite(skinTexture('inUse'));
  private readonly star = new Sprite(skinTexture('star'));
  private readonly stars: BitmapText = numberText(22);
  private readonly seal = new SkinSprite('seal', 24, 24);
  private readonly frame = new SkinSprite('selection');
  private side = 0;
  private hold?: AssetHold;

  constructor(node?: Node) {
    super(node);
    const { tile, frame, picture, lock, worn, star, stars, seal } = this;
    this.node.addChild(tile, frame, picture, lock, worn, star, stars, seal);
    frame.position.set(-8);
    frame.visible = false;
    this.size = 102;
  }

  /** Width and height in pixels. Set it before `dataSource`. */
  set size(side: number) {
    this.side = side;
    this.style = { width: side, height: side };
    this.tile.fit(side, side);
    this.frame.fit(side + 16, side + 16);
    this.lock.position.set(side - 36, side - 38);
    this.worn.position.set(side - 32, side - 33);
    this.star.position.set(0, side - 30);
    this.stars.position.set(27, side - 29);
    this.seal.position.set(side - 19, -5);
  }

  set dataSource(content: ShelfContent | undefined) {
    const { state, stars = 0, quality = 1, canRise } = content ?? {};
    const isOwned = state === 'owned' || state === 'worn';
    this.tile.skin = !content ? 'cellEmpty' : isOwned ? `cell${quality}` : 'sketch';
    this.lock.visible = state === 'locked' || state === 'ready';
    this.worn.visible = state === 'worn';
    this.star.visible = this.stars.visible = isOwned && stars > 0;
    this.stars.text = `${stars}`;
    this.seal.visible = state === 'ready' || !!canRise;
    this.loadPicture(content?.picture, isOwned);
  }

  set selected(isSelected: boolean) {
    this.frame.visible = isSelected;
  }

  onDestroy(): void {
    this.hold?.release();
  }

  private loadPicture(address: string | undefined, isColoured: boolean): void {
    this.hold?.release();
    this.picture.texture = Texture.EMPTY;
    this.picture.tint = isColoured ? '#FFFFFF' : '#E9D3A2';
    this.picture.alpha = isColoured ? 1 : 0.78;
    const show = (texture: Texture) => {
      this.picture.texture = isColoured ? texture : greyTexture(texture);
    };
    this.hold = address ? fetchPicture(address, this.side - PICTURE_INSET * 2, show, 14) : undefined;
  }
}
