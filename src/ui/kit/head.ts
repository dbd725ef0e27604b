import { Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { fetchDrawn } from './album';
import { clipRound } from './canvas';
import { paintSkin } from './paint';
import { groundFor } from './portrait';
import { type SkinName, skins } from './skins';
import { skinTexture } from './textures';

/** As it is drawn, with its outline; it may be shown in any size. */
const SIZE = 96;
const OUT = 4;
const EDGE = 3;
const FACE = SIZE - EDGE * 2;
/** Small heads are seen from nearer: less hat, more face. */
const NEARER = { scale: 1.28, x: 0.5, y: 0.6 };

/** What everybody can see of a player. */
export interface Person {
  name: string;
  level: number;
  vocation: number;
  /** The address of his portrait; empty while nobody knows it. */
  head: string;
}

/** In a square, with room for its outline. */
function drawHead(ctx: CanvasRenderingContext2D, size: number, ground: SkinName, face: CanvasImageSource): void {
  const scale = size / (SIZE + OUT * 2);
  const box = { x: OUT, y: OUT, w: SIZE, h: SIZE };
  ctx.scale(scale, scale);
  paintSkin(ctx, skins[ground], box);
  ctx.save();
  ctx.translate(OUT + EDGE, OUT + EDGE);
  clipRound(ctx, FACE, FACE, FACE / 2);
  ctx.translate((1 - NEARER.scale) * NEARER.x * FACE, (1 - NEARER.scale) * NEARER.y * FACE);
  ctx.drawImage(face, 0, 0, FACE * NEARER.scale, FACE * NEARER.scale);
  ctx.restore();
  paintSkin(ctx, skins.medallionRing, box);
}

/**
 * A player's head for rows of lists, on the colour of his vocation. Ground, head and ring are one picture: where many
 * are in view, a `Portrait` would be three.
 */
export class Head extends Component {
  private readonly picture = this.node.addChild(new Sprite());
  private hold?: Hold;
  private side = SIZE;
  private shown = '';

  constructor(node?: Node) {
    super(node);
    this.size = SIZE;
  }

  set size(size: number) {
    this.side = size;
    this.style = { width: size, height: size };
    this.fit();
  }

  /** Who is away is pale. */
  set away(away: boolean) {
    this.picture.alpha = away ? 0.55 : 1;
  }

  show({ head: address, vocation }: Person): void {
    const ground = groundFor(vocation);
    const key = `${address} ${ground}`;
    if (key === this.shown) return;
    this.shown = key;
    this.hold?.release();
    this.picture.texture = skinTexture(ground);
    this.fit();
    this.hold = undefined;
    if (!address) return;
    const size = Math.ceil(this.side * (1 + (OUT * 2) / SIZE));
    const draw = (ctx: CanvasRenderingContext2D, face: CanvasImageSource) => drawHead(ctx, size, ground, face);
    this.hold = fetchDrawn(address, size, ground, draw, (texture) => {
      this.picture.texture = texture;
      this.fit();
    });
  }

  onDestroy(): void {
    this.hold?.release();
  }

  private fit(): void {
    const out = (OUT * this.side) / SIZE;
    this.picture.position.set(-out);
    this.picture.setSize(this.side + out * 2);
  }
}
