import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { createNoise2D } from 'simplex-noise';
import { Random } from '../draw/random.ts';

/** Map pixels between two values of a field. */
export const STEP = 4;

type Octaves = readonly (readonly [size: number, weight: number])[];

/**
 * One value for every few pixels of a map. A lake or a road ends where its field passes ½: soft to
 * reckon with, and a sharp, lively line when painted.
 */
export class Field {
  readonly values: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.values = new Float32Array(width * height);
  }

  /** White shapes, drawn in map pixels and blurred: 0 outside, 1 within. */
  static drawn(width: number, height: number, blur: number, draw: (g: SKRSContext2D) => void): Field {
    const sharp = createCanvas(width, height);
    const g = sharp.getContext('2d');
    g.scale(1 / STEP, 1 / STEP);
    g.fillStyle = g.strokeStyle = '#ffffff';
    g.lineCap = g.lineJoin = 'round';
    draw(g);
    const soft = createCanvas(width, height).getContext('2d');
    soft.filter = `blur(${blur / STEP}px)`;
    soft.drawImage(sharp, 0, 0);
    const { data } = soft.getImageData(0, 0, width, height);
    return new Field(width, height).map((_, i) => data[i * 4 + 3]! / 255);
  }

  /** Octaves of noise, about -1 to 1. Patches lie flatter than wide, since we look at a slant. */
  static noise(width: number, height: number, seed: string, octaves: Octaves, flatness = 1.25): Field {
    const field = new Field(width, height);
    const total = octaves.reduce((sum, [, weight]) => sum + weight, 0);
    for (const [size, weight] of octaves) {
      const noise = createNoise2D(new Random(`${seed} ${size}`).next);
      const scale = STEP / size;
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

  /** The value nearest to a map pixel. */
  at(x: number, y: number): number {
    const column = Math.min(this.width - 1, Math.max(0, Math.floor(x / STEP)));
    const row = Math.min(this.height - 1, Math.max(0, Math.floor(y / STEP)));
    return this.values[row * this.width + column]!;
  }
}

/** One line of a field, read between its values. `raised` reads it that many pixels further up. */
export class FieldRow {
  private readonly line: Float32Array;

  constructor(
    private readonly field: Field,
    private readonly raised = 0,
  ) {
    this.line = new Float32Array(field.width);
  }

  /** Reads the values between two columns at this height. */
  moveTo(y: number, first: number, last: number): void {
    const { width, height, values } = this.field;
    const place = Math.min(height - 1.001, Math.max(0, (y - this.raised + 0.5) / STEP - 0.5));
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
