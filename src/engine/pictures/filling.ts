import { Mesh, MeshGeometry } from 'pixi.js';

/** Direction in which a picture fills up. Radial runs clockwise from 12 o'clock. */
export type FillDirection = 'horizontal' | 'vertical' | 'radial';

/** Positions of the corners on the way round a square, where 0 and 1 are the middle of its upper side. */
const CORNERS = [0, 1 / 8, 3 / 8, 5 / 8, 7 / 8, 1];
const TRIANGLES = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

/**
 * Part of a picture, such as in a progress bar: a fan of triangles from its middle to six points on its edge. The
 * points lie between 0, 0 and 1, 1, so that the same numbers are positions and texture coordinates. The scale sets the
 * size.
 */
export class Filling extends Mesh<MeshGeometry> {
  private filled = 1;
  private direction: FillDirection = 'radial';

  constructor() {
    const points = () => new Float32Array((CORNERS.length + 1) * 2);
    super({ geometry: new MeshGeometry({ positions: points(), uvs: points(), indices: new Uint32Array(TRIANGLES) }) });
    this.updateMesh();
  }

  set fill(way: FillDirection) {
    this.direction = way;
    this.updateMesh();
  }

  get part(): number {
    return this.filled;
  }

  /** Part of the picture that is visible, from 0 to 1. */
  set part(part: number) {
    this.filled = Math.min(Math.max(part, 0), 1);
    this.updateMesh();
  }

  override setSize(width: number, height: number): void {
    this.scale.set(width, height);
  }

  private updateMesh(): void {
    const { filled } = this;
    if (this.direction === 'radial') this.fillRadially(filled);
    else if (this.direction === 'horizontal') this.fillRectangle(filled, 1);
    else this.fillRectangle(1, filled);
    this.geometry.getBuffer('aPosition').update();
    this.geometry.getBuffer('aUV').update();
  }

  private fillRadially(part: number): void {
    this.setPoint(0, 0.5, 0.5);
    for (let i = 0; i < CORNERS.length; i++) {
      const angle = Math.min(CORNERS[i]!, part) * Math.PI * 2;
      const [x, y] = [Math.sin(angle), -Math.cos(angle)];
      const reach = 2 * Math.max(Math.abs(x), Math.abs(y));
      this.setPoint(i + 1, 0.5 + x / reach, 0.5 + y / reach);
    }
  }

  /** Fills a rectangle. Vertical fillings rise from the bottom. */
  private fillRectangle(width: number, height: number): void {
    const top = 1 - height;
    this.setPoint(0, width / 2, 1 - height / 2);
    this.setPoint(1, 0, top);
    this.setPoint(2, width, top);
    this.setPoint(3, width, 1);
    this.setPoint(4, 0, 1);
    this.setPoint(5, 0, top);
    this.setPoint(6, 0, top);
  }

  private setPoint(point: number, x: number, y: number): void {
    const { positions, uvs } = this.geometry;
    positions[point * 2] = uvs[point * 2] = x;
    positions[point * 2 + 1] = uvs[point * 2 + 1] = y;
  }
}
