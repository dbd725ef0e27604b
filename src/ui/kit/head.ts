import { Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { clipRound } from './canvas';
import { fetchDrawnPicture } from './fetch-picture';
import { paintSkin } from './paint';
import { portraitGround } from './portrait';
import { type SkinName, skins } from './skins';
import { skinTexture } from './textures';

/** Size in pixels in which a head is painted, without its outline. It can be shown in any size. */
const HEAD_SIZE = 96;
const OUTLINE_WIDTH = 4;
const RING_WIDTH = 3;
const FACE_SIZE = HEAD_SIZE - RING_WIDTH * 2;
/** Small heads are zoomed in: less hat, more face. */
const FACE_ZOOM = { scale: 1.28, x: 0.5, y: 0.6 };

/** Public data of a player, as lists show them. */
export interface Person {
  name: string;
  level: number;
  vocation: number;
  /** URL of the player's portrait. Empty: unknown. */
  head: string;
}

/** Paints a head into a square, with space for the outline. */
function drawHead(ctx: CanvasRenderingContext2D, size: number, ground: SkinName, face: CanvasImageSource): void {
  const scale = size / (HEAD_SIZE + OUTLINE_WIDTH * 2);
  const box = { x: OUTLINE_WIDTH, y: OUTLINE_WIDTH, w: HEAD_SIZE, h: HEAD_SIZE };
  ctx.scale(scale, scale);
  paintSkin(ctx, skins[ground], box);
  ctx.save();
  ctx.translate(OUTLINE_WIDTH + RING_WIDTH, OUTLINE_WIDTH + RING_WIDTH);
  clipRound(ctx, FACE_SIZE, FACE_SIZE, FACE_SIZE / 2);
  ctx.translate((1 - FACE_ZOOM.scale) * FACE_ZOOM.x * FACE_SIZE, (1 - FACE_ZOOM.scale) * FACE_ZOOM.y * FACE_SIZE);
  ctx.drawImage(face, 0, 0, FACE_SIZE * FACE_ZOOM.scale, FACE_SIZE * FACE_ZOOM.scale);
  ctx.restore();
  paintSkin(ctx, skins.medallionRing, box);
}

/**
 * Head of a player in the rows of lists, on the colour of the player's class. Background, head and ring are one
 * picture: a `Portrait` has three, which are too many in a long list.
 */
export class Head extends Component {
  private readonly picture = this.node.addChild(new Sprite());
  private hold?: AssetHold;
  private side = HEAD_SIZE;
  private shown = '';

  constructor(node?: Node) {
    super(node);
    this.size = HEAD_SIZE;
  }

  set size(size: number) {
    this.side = size;
    this.style = { width: size, height: size };
    this.fitPicture();
  }

  /** Heads of players who are offline are pale. */
  set away(away: boolean) {
    this.picture.alpha = away ? 0.55 : 1;
  }

  show({ head: address, vocation }: Person): void {
    const ground = portraitGround(vocation);
    const key = `${address} ${ground}`;
    if (key === this.shown) return;
    this.shown = key;
    this.hold?.release();
    this.picture.texture = skinTexture(ground);
    this.fitPicture();
    this.hold = undefined;
    if (!address) return;
    const size = Math.ceil(this.side * (1 + (OUTLINE_WIDTH * 2) / HEAD_SIZE));
    const draw = (ctx: CanvasRenderingContext2D, face: CanvasImageSource) => drawHead(ctx, size, ground, face);
    this.hold = fetchDrawnPicture(address, size, ground, draw, (texture) => {
      this.picture.texture = texture;
      this.fitPicture();
    });
  }

  onDestroy(): void {
    this.hold?.release();
  }

  private fitPicture(): void {
    const out = (OUTLINE_WIDTH * this.side) / HEAD_SIZE;
    this.picture.position.set(-out);
    this.picture.setSize(this.side + out * 2);
  }
}
