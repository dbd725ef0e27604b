import { Mesh, MeshGeometry } from 'pixi.js';

/** The way in which a picture fills up. Radial runs clockwise from 12 o'clock. */
export type Fill = 'horizontal' | 'vertical' | 'radial';

/** Where the corners lie on the way round a square. */
const CORNERS = [0, 1 / 8, 3 / 8, 5 / 8, 7 / 8, 1];
const FAN = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

/**
 * A part of a picture: a fan from its middle to six points on its edge. They lie in the square from 0, 0 to 1, 1, which
 * makes the same numbers good for the place and for the texture; the scale gives the size.
 */
export class Filling extends Mesh<MeshGeometry> {
  private filled = 1;
  private way: Fill = 'radial';

  constructor() {
    const points = () => new Float32Array((CORNERS.length + 1) * 2);
    super({ geometry: new MeshGeometry({ positions: points(), uvs: points(), indices: new Uint32Array(FAN) }) });
    this.cut();
  }

  set fill(way: Fill) {
    this.way = way;
    this.cut();
  }

  get part(): number {
    return this.filled;
  }

  /** 0 to 1. */
  set part(part: number) {
    this.filled = Math.min(Math.max(part, 0), 1);
    this.cut();
  }

  override setSize(width: number, height: number): void {
    this.scale.set(width, height);
  }

  private cut(): void {
    const { filled } = this;
    if (this.way === 'radial') this.cutRound(filled);
    else if (this.way === 'horizontal') this.cutStraight(filled, 1);
    else this.cutStraight(1, filled);
    this.geometry.getBuffer('aPosition').update();
    this.geometry.getBuffer('aUV').update();
  }

  private cutRound(part: number): void {
    this.put(0, 0.5, 0.5);
    for (let i = 0; i < CORNERS.length; i++) {
      const angle = Math.min(CORNERS[i]!, part) * Math.PI * 2;
      const [x, y] = [Math.sin(angle), -Math.cos(angle)];
      const reach = 2 * Math.max(Math.abs(x), Math.abs(y));
      this.put(i + 1, 0.5 + x / reach, 0.5 + y / reach);
    }
  }

  /** Vertical fillings rise from below. */
  private cutStraight(width: number, height: number): void {
    const top = 1 - height;
    this.put(0, width / 2, 1 - height / 2);
    this.put(1, 0, top);
    this.put(2, width, top);
    this.put(3, width, 1);
    this.put(4, 0, 1);
    this.put(5, 0, top);
    this.put(6, 0, top);
  }

  private put(point: number, x: number, y: number): void {
    const { positions, uvs } = this.geometry;
    positions[point * 2] = uvs[point * 2] = x;
    positions[point * 2 + 1] = uvs[point * 2 + 1] = y;
  }
}
