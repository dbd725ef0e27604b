import { Mesh, MeshGeometry, Sprite, Texture } from 'pixi.js';
import type { Node } from '../../engine/node';
import { Box } from './box';
import { roundTexture } from './round';

/** Points on the edge: so many that it looks round. */
const EDGE = 48;
/** Between the edge of the ring and the glass. */
const INSET = 5;

const spokes = Array.from({ length: EDGE }, (_, i) => (i / EDGE) * Math.PI * 2).map((turn) => [
  Math.cos(turn),
  Math.sin(turn),
]);
/** The middle, then the edge: both the corners and, moved and scaled, what each of them shows. */
const corners = [0, 0, ...spokes.flat()];
const triangles = spokes.flatMap((_, i) => [0, i + 1, ((i + 1) % EDGE) + 1]);

/** A round window onto a larger picture. What it shows moves by texture coordinates: nothing is masked or drawn anew. */
export class Lens extends Box {
  private readonly glass = new Mesh({
    geometry: new MeshGeometry({
      positions: new Float32Array(corners),
      uvs: new Float32Array(corners.length),
      indices: new Uint32Array(triangles),
    }),
    texture: Texture.EMPTY,
  });
  private readonly ground = new Sprite({ anchor: 0.5 });
  private readonly rim = new Sprite({ anchor: 0.5 });

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.ground, this.glass, this.rim);
  }

  set size(side: number) {
    this.style = { width: side, height: side };
    this.glass.scale.set(side / 2 - INSET);
    this.ground.texture = roundTexture('portraitMoss', side);
    this.rim.texture = roundTexture('medallionRing', side);
    for (const part of [this.ground, this.glass, this.rim]) part.position.set(side / 2);
  }

  /** Without one there is only the ring. It belongs to whoever gives it. */
  set picture(picture: Texture | undefined) {
    this.glass.texture = picture ?? Texture.EMPTY;
    // Beyond its edge a map goes on as in a mirror.
    if (picture) picture.source.addressMode = 'mirror-repeat';
    this.glass.visible = !!picture;
  }

  /** What lies in the middle, and how far one sees from there: all of it in parts of the picture. */
  lookAt(x: number, y: number, across: number, down: number): void {
    const { uvs } = this.glass.geometry;
    for (let i = 0; i < corners.length; i += 2) {
      uvs[i] = x + corners[i]! * across;
      uvs[i + 1] = y + corners[i + 1]! * down;
    }
    this.glass.geometry.getBuffer('aUV').update();
  }

  onDestroy(): void {
    this.glass.geometry.destroy();
  }
}
