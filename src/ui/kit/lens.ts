import { Mesh, MeshGeometry, Sprite, Texture } from 'pixi.js';
import type { Node } from '../../engine/node';
import { Box } from './box';
import { roundTexture } from './round';

/** Number of points on the edge: enough for it to look round. */
const EDGE_POINT_COUNT = 48;
/** Pixels between the outer edge of the ring and the picture. */
const RING_INSET = 5;

const edgeDirections = Array.from({ length: EDGE_POINT_COUNT }, (_, i) => (i / EDGE_POINT_COUNT) * Math.PI * 2).map(
  (turn) => [Math.cos(turn), Math.sin(turn)],
);
/** Vertices of a disc, beginning with its middle. Moved and scaled, they are also the texture coordinates. */
const vertices = [0, 0, ...edgeDirections.flat()];
const triangles = edgeDirections.flatMap((_, i) => [0, i + 1, ((i + 1) % EDGE_POINT_COUNT) + 1]);

/**
 * Round window that shows a part of a larger picture, such as a map. Only texture coordinates change: nothing is masked
 * or painted again.
 */
export class Lens extends Box {
  private readonly glass = new Mesh({
    geometry: new MeshGeometry({
      positions: new Float32Array(vertices),
      uvs: new Float32Array(vertices.length),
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
    this.glass.scale.set(side / 2 - RING_INSET);
    this.ground.texture = roundTexture('portraitMoss', side);
    this.rim.texture = roundTexture('medallionRing', side);
    for (const part of [this.ground, this.glass, this.rim]) part.position.set(side / 2);
  }

  /** Texture behind the window, which the caller has to destroy. `undefined`: only the ring is visible. */
  set picture(picture: Texture | undefined) {
    this.glass.texture = picture ?? Texture.EMPTY;
    // Beyond its edge, the picture is repeated as in a mirror.
    if (picture) picture.source.addressMode = 'mirror-repeat';
    this.glass.visible = !!picture;
  }

  /** Sets the visible part: its middle, and the distance from there to the edge, all as shares of the picture. */
  lookAt(x: number, y: number, across: number, down: number): void {
    const { uvs } = this.glass.geometry;
    for (let i = 0; i < vertices.length; i += 2) {
      uvs[i] = x + vertices[i]! * across;
      uvs[i + 1] = y + vertices[i + 1]! * down;
    }
    this.glass.geometry.getBuffer('aUV').update();
  }

  onDestroy(): void {
    this.glass.geometry.destroy();
  }
}
