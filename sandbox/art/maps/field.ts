import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { createNoise2D } from 'simplex-noise';
import { Random } from '../draw/random.ts';

/** Map pixels between two values of a field. */
export const FIELD_STEP = 4;

type Octaves = readonly (readonly [size: number, weight: number])[];

/**
 * A grid with one value for every few pixels of a map. A lake or a road ends where its field passes 0.5: the values
 * change softly, but the painted border is sharp.
 */
export class Field {
  readonly values: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.values = new Float32Array(width * height);
  }

  /** Makes a field from white shapes, which are drawn in map pixels and blurred: 0 outside, 1 inside. */
  static drawn(width: number, height: number, blur: number, draw: (g: SKRSContext2D) => void): Field {
    const sharp = createCanvas(width, height);
    const g = sharp.getContext('2d');
    g.scale(1 / FIELD_STEP, 1 / FIELD_STEP);
    g.fillStyle = g.strokeStyle = '#ffffff';
    g.lineCap = g.lineJoin = 'round';
    draw(g);
    const soft = createCanvas(width, height).getContext('2d');
    soft.filter = `blur(${blur / FIELD_STEP}px)`;
    soft.drawImage(sharp, 0, 0);
    const { data } = soft.getImageData(0, 0, width, height);
    return new Field(width, height).map((_, i) => data[i * 4 + 3]! / 255);
  }

  /** Makes a field of noise, about -1 to 1. Patches are wider than high, as maps are seen at a slant. */
  static noise(width: number, height: number, seed: string, octaves: Octaves, flatness = 1.25): Field {
    const field = new Field(width, height);
    const total = octaves.reduce((sum, [, weight]) => sum + weight, 0);
    for (const [size, weight] of octaves) {
      const noise = createNoise2D(new Random(`${seed} ${size}`).next);
      const scale = FIELD_STEP / size;
      for (let y = 0, i = 0; y < height; y++) {
        for (let x = 0; x < width; x++, i++)
          field.values[i]! += (noise(x * scale, y * scale * flatness) * weight) / total;
      }
    }
    return field;
  }

  map(change: (value: number, i: number) => number): this {
    for (let i = 0; i < this.values.length; i++) this.values[i] = change(this.values[i]!, i);
    return this;
  }

  /** Returns the value nearest to a map pixel. */
  at(x: number, y: number): number {
    const column = Math.min(this.width - 1, Math.max(0, Math.floor(x / FIELD_STEP)));
    const row = Math.min(this.height - 1, Math.max(0, Math.floor(y / FIELD_STEP)));
    return this.values[row * this.width + column]!;
  }
}

/** One row of a field, interpolated between its values. `raised`: map pixels by which the row is read further up. */
export class FieldRow {
  private readonly line: Float32Array;

  constructor(
    private readonly field: Field,
    private readonly raised = 0,
  ) {
    this.line = new Float32Array(field.width);
  }

  /** Goes to the row at the height `y`, and loads its values from column `first` to `last`. */
  moveTo(y: number, first: number, last: number): void {
    const { width, height, values } = this.field;
    const place = Math.min(height - 1.001, Math.max(0, (y - this.raised + 0.5) / FIELD_STEP - 0.5));
    const upper = Math.floor(place);
    const part = place - upper;
    for (let x = first, i = upper * width + first; x <= last; x++, i++)
      this.line[x] = values[i]! * (1 - part) + values[i + width]! * part;
  }

  at(column: number, part: number): number {
    const value = this.line[column]!;
    return value + (this.line[column + 1]! - value) * part;
  }
}
