import { Random } from '../art/draw/random.ts';
import { type Note, play } from './notes.ts';
import { Track } from './track.ts';

/** Scales from their keynote, and the chords of eight bars, which lead back to the first. */
const MODES = [
  { scale: [0, 2, 3, 5, 7, 9, 10], chords: [0, 3, 0, 6, 2, 3, 6, 0] },
  { scale: [0, 2, 4, 5, 7, 9, 10], chords: [0, 6, 3, 0, 4, 3, 6, 0] },
  { scale: [0, 2, 4, 6, 7, 9, 11], chords: [0, 1, 0, 4, 5, 1, 4, 0] },
  { scale: [0, 2, 3, 5, 7, 8, 10], chords: [0, 5, 2, 6, 3, 5, 6, 0] },
];

const BEATS = 3;
/** In steps of the scale above the chord's root, two to a beat. */
const BROKEN_CHORD = [0, 2, 4, 7, 4, 2];

/** A calm tune for plucked strings that can be played round and round. */
export function makeMusic(name: string): Buffer {
  const random = new Random(name);
  const { scale, chords } = random.pick(MODES);
  const keynote = 50 + random.below(6);
  const beat = random.between(0.52, 0.62);
  const keyOf = (step: number) => keynote + scale[step % 7]! + 12 * Math.floor(step / 7);

  const track = new Track(chords.length * BEATS * beat, true);
  play(track, [...accompany(chords, beat, keyOf, random), ...sing(chords, beat, keyOf, random)]);
  track.addHall(0.16);
  return track.toWav();
}

type KeyOf = (step: number) => number;

function accompany(chords: readonly number[], beat: number, keyOf: KeyOf, random: Random): Note[] {
  return chords.flatMap((chord, bar) => {
    const start = bar * BEATS * beat;
    const strings = BROKEN_CHORD.map((step, i): Note => {
      const late = random.between(0, 0.012); // as fingers are
      return [start + (i * beat) / 2 + late, 'harp', keyOf(chord + step), random.between(0.13, 0.19)];
    });
    return [[start, 'bass', keyOf(chord) - 12, 0.34] as const, ...strings];
  });
}

/** A melody that walks from one note of the chords to another near it, and rests now and then. */
function sing(chords: readonly number[], beat: number, keyOf: KeyOf, random: Random): Note[] {
  const notes: Note[] = [];
  let last = 14;
  for (let at = 0; at < chords.length * BEATS; at++) {
    const isStrong = at % BEATS === 0;
    if (!isStrong && random.chance(0.45)) continue;
    const chord = chords[Math.floor(at / BEATS)]!;
    const near = [-3, -2, -1, 0, 1, 2, 3].map((way) => last + way).filter((step) => step > 9 && step < 20);
    last = random.pick(near.filter((step) => [0, 2, 4].includes((step - chord) % 7)));
    notes.push([at * beat, 'harp', keyOf(last), isStrong ? 0.27 : 0.2]);
  }
  return notes;
}
