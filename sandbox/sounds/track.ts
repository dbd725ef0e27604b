export const SAMPLE_RATE = 32000;

/** Delays in seconds of the echoes from the walls of a small hall. */
const ECHO_DELAYS = [0.037, 0.061, 0.089, 0.127, 0.173, 0.229, 0.307];

/** Mixes sounds into one recording. If the track loops, a sound that rings past the end goes on at the beginning. */
export class Track {
  private readonly samples: Float32Array;

  constructor(
    seconds: number,
    private readonly loops = false,
  ) {
    this.samples = new Float32Array(Math.round(seconds * SAMPLE_RATE));
  }

  add(sound: Float32Array, at: number, gain: number): void {
    const { length } = this.samples;
    const start = Math.round(at * SAMPLE_RATE);
    const end = this.loops ? sound.length : Math.min(sound.length, length - start);
    for (let i = 0; i < end; i++) this.samples[(start + i) % length]! += sound[i]! * gain;
  }

  addReverb(gain: number): void {
    const dry = this.samples.slice();
    for (const delay of ECHO_DELAYS) this.add(dry, delay, gain * (1 - delay * 2.5));
  }

  fadeOut(seconds: number): void {
    const { length } = this.samples;
    const steps = seconds * SAMPLE_RATE;
    for (let i = Math.floor(length - steps); i < length; i++) this.samples[i]! *= (length - 1 - i) / steps;
  }

  /** Encodes the track as a WAV file with 16 bits and one channel. */
  toWav(): Buffer {
    const size = this.samples.length * 2;
    const wav = Buffer.alloc(44 + size);
    wav.write('RIFF', 0);
    wav.writeUInt32LE(36 + size, 4);
    wav.write('WAVEfmt ', 8);
    wav.writeUInt32LE(16, 16);
    wav.writeUInt16LE(1, 20);
    wav.writeUInt16LE(1, 22);
    wav.writeUInt32LE(SAMPLE_RATE, 24);
    wav.writeUInt32LE(SAMPLE_RATE * 2, 28);
    wav.writeUInt16LE(2, 32);
    wav.writeUInt16LE(16, 34);
    wav.write('data', 36);
    wav.writeUInt32LE(size, 40);
    this.samples.forEach((value, i) => {
      wav.writeInt16LE(Math.round(Math.tanh(value) * 32767), 44 + i * 2); // tanh limits loud samples softly instead of clipping them
    });
    return wav;
  }
}
