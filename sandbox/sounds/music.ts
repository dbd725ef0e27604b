import { Random } from '../art/draw/random.ts';
import { addNotes, type Note } from './notes.ts';
import { Track } from './track.ts';

/** Scales in semitones above the keynote, and the chords of eight bars, which lead back to the first. */
const MODES = [
  { scale: [0, 2, 3, 5, 7, 9, 10], chords: [0, 3, 0, 6, 2, 3, 6, 0] },
  { scale: [0, 2, 4, 5, 7, 9, 10], chords: [0, 6, 3, 0, 4, 3, 6, 0] },
  { scale: [0, 2, 4, 6, 7, 9, 11], chords: [0, 1, 0, 4, 5, 1, 4, 0] },
  { scale: [0, 2, 3, 5, 7, 8, 10], chords: [0, 5, 2, 6, 3, 5, 6, 0] },
];

const BEATS_PER_BAR = 3;
/** Notes that accompany a bar, two to a beat: steps of the scale above the chord's root. */
const BROKEN_CHORD = [0, 2, 4, 7, 4, 2];

/** Composes a calm tune for plucked strings that can be looped. */
export function makeMusic(name: string): Buffer {
  const random = new Random(name);
  const { scale, chords } = random.pick(MODES);
  const keynote = 50 + random.below(6);
  const beat = random.between(0.52, 0.62);
  const keyOf = (step: number) => keynote + scale[step % 7]! + 12 * Math.floor(step / 7);

  const track = new Track(chords.length * BEATS_PER_BAR * beat, true);
  addNotes(track, [
    ...composeAccompaniment(chords, beat, keyOf, random),
    ...composeMelody(chords, beat, keyOf, random),
  ]);
  track.addReverb(0.16);
  return track.toWav();
}

type KeyOf = (step: number) => number;

function composeAccompaniment(chords: readonly number[], beat: number, keyOf: KeyOf, random: Random): Note[] {
  return chords.flatMap((chord, bar) => {
    const start = bar * BEATS_PER_BAR * beat;
    const strings = BROKEN_CHORD.map((step, i): Note => {
      const late = random.between(0, 0.012); // in seconds: no player is exact
      return [start + (i * beat) / 2 + late, 'harp', keyOf(chord + step), random.between(0.13, 0.19)];
    });
    return [[start, 'bass', keyOf(chord) - 12, 0.34] as const, ...strings];
  });
}

/** Composes a melody that moves between nearby notes of the chords, and rests now and then. */
function composeMelody(chords: readonly number[], beat: number, keyOf: KeyOf, random: Random): Note[] {
  const notes: Note[] = [];
  let last = 14;
  for (let at = 0; at < chords.length * BEATS_PER_BAR; at++) {
    const isStrong = at % BEATS_PER_BAR === 0;
    if (!isStrong && random.chance(0.45)) continue;
    const chord = chords[Math.floor(at / BEATS_PER_BAR)]!;
    const near = [-3, -2, -1, 0, 1, 2, 3].map((way) => last + way).filter((step) => step > 9 && step < 20);
    last = random.pick(near.filter((step) => [0, 2, 4].includes((step - chord) % 7)));
    notes.push([at * beat, 'harp', keyOf(last), isStrong ? 0.27 : 0.2]);
  }
  return notes;
}
