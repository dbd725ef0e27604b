import { Random } from '../art/draw/random.ts';
import { SAMPLE_RATE } from './track.ts';

/** Makes the sound of one note. `pitch`: its frequency in hertz. */
type Voice = (pitch: number) => Float32Array;

/**
 * One sine wave of a sound: its frequency as a multiple of the pitch, its loudness, and the seconds until a third of it
 * is left.
 */
type Partial = readonly [ratio: number, gain: number, decay: number];

/** A sum of sine waves that each die away at their own pace. `rise`: seconds until the full loudness. */
const tone =
  (rise: number, ...partials: readonly Partial[]): Voice =>
  (pitch) => {
    const longest = Math.max(...partials.map(([, , decay]) => decay));
    const sound = new Float32Array(Math.round(longest * 6 * SAMPLE_RATE));
    for (const [ratio, gain, decay] of partials) {
      if (pitch * ratio > SAMPLE_RATE / 2.2) continue;
      const turn = (2 * Math.PI * pitch * ratio) / SAMPLE_RATE;
      const end = decay * 6 * SAMPLE_RATE;
      for (let i = 0; i < end && i < sound.length; i++)
        sound[i]! += Math.sin(i * turn) * gain * Math.exp(-i / (decay * SAMPLE_RATE));
    }
    return sound.map(
      (value, i) => value * Math.min(1, i / (rise * SAMPLE_RATE)) * Math.min(1, (sound.length - i) / 400),
    );
  };

/** Sound of a string plucked at a third of its length, so every third harmonic is missing. */
const string = (decay: number, brightness: number): Voice =>
  tone(
    0.004,
    ...[1, 2, 4, 5, 7, 8].map((n): Partial => [n, (0.6 * brightness ** (n - 1)) / n, decay / (1 + 0.6 * (n - 1))]),
  );

/** Sound of rushing air: noise round a pitch that glides. */
const wind =
  (seconds: number, from: number, to: number, damping: number): Voice =>
  (pitch) => {
    const random = new Random('wind');
    let [low, band] = [0, 0];
    return new Float32Array(Math.round(seconds * SAMPLE_RATE)).map((_, i, { length }) => {
      const part = i / length;
      const speed = 2 * Math.sin((Math.PI * pitch * (from + (to - from) * part)) / SAMPLE_RATE);
      low += speed * band;
      band += speed * (random.between(-1, 1) - low - damping * band);
      return band * damping * Math.sin(Math.PI * part) ** 2;
    });
  };

export const voices = {
  harp: string(0.8, 0.8),
  bass: string(1.3, 0.6),
  bell: tone(0.002, [1, 0.6, 0.4], [2, 0.3, 0.28], [3.01, 0.15, 0.14], [5.2, 0.08, 0.05]),
  wood: tone(0.001, [1, 0.8, 0.02], [2.57, 0.3, 0.011], [4.9, 0.1, 0.005]),
  drum: tone(0.002, [1, 0.9, 0.08], [1.59, 0.3, 0.05], [2.3, 0.1, 0.03]),
  steel: tone(0.001, [1, 0.2, 0.16], [2.76, 0.25, 0.12], [5.4, 0.15, 0.07], [8.9, 0.08, 0.04]),
  swish: wind(0.22, 1.6, 0.5, 0.5),
  gust: wind(0.7, 0.5, 1.5, 0.35),
  paper: wind(0.12, 0.9, 1.3, 0.9),
} satisfies Record<string, Voice>;
export type VoiceName = keyof typeof voices;
