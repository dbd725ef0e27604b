/*
 * Turns the name of a sound effect into a short WAV recording. `makeEffect` looks for a known word
 * in the name and takes that word's notes from the table, or lets `fallbackNotes` choose two. The
 * notes are then mixed into a `Track` of fitting length, faded out and encoded, in that order. The
 * table is indexed by word once, when the module loads.
 */
import { Random } from '../art/draw/random.ts';
import { wordIn } from '../art/draw/tables.ts';
import { addNotes, type Note } from './notes.ts';
import { Track } from './track.ts';

// biome-ignore format: a table, one sound to a few lines
const effects: readonly (readonly [words: string, notes: readonly Note[]])[] = [
  ['click tap button press select tab', [[0, 'wood', 83, 0.42]]],
  ['open', [[0, 'paper', 98, 0.3], [0.02, 'wood', 76, 0.3], [0.08, 'wood', 83, 0.36]]],
  ['close back', [[0, 'wood', 83, 0.32], [0.06, 'wood', 76, 0.36], [0.06, 'paper', 93, 0.2]]],
  ['coin coins gold money buy sell pay', [
    [0, 'steel', 87, 0.5], [0.045, 'bell', 88, 0.3], [0.1, 'steel', 90, 0.5], [0.13, 'bell', 95, 0.24]]],
  ['win victory finish success reward', [
    [0, 'harp', 62, 0.5], [0.09, 'harp', 69, 0.5], [0.18, 'harp', 74, 0.5], [0.27, 'harp', 78, 0.5],
    [0.4, 'harp', 81, 0.6], [0.4, 'bell', 86, 0.2], [0.4, 'harp', 50, 0.5]]],
  ['level levelup leveup upgrade', [
    [0, 'gust', 84, 0.3], [0, 'harp', 60, 0.4], [0.07, 'harp', 64, 0.4], [0.14, 'harp', 67, 0.45],
    [0.21, 'harp', 71, 0.45], [0.28, 'harp', 74, 0.5], [0.42, 'harp', 79, 0.6],
    [0.42, 'bell', 91, 0.22], [0.42, 'bass', 48, 0.5]]],
  ['task quest accept recive receive', [[0, 'harp', 69, 0.5], [0.12, 'harp', 76, 0.55], [0.12, 'paper', 96, 0.16]]],
  ['equip wear', [[0, 'paper', 88, 0.4], [0.06, 'steel', 76, 0.42], [0.13, 'wood', 67, 0.5], [0.15, 'steel', 83, 0.24]]],
  ['gather pick', [[0, 'paper', 88, 0.5], [0.13, 'paper', 95, 0.44], [0.24, 'wood', 72, 0.3], [0.3, 'paper', 83, 0.5]]],
  ['splash', [[0, 'swish', 84, 0.3], [0.14, 'gust', 66, 0.6], [0.18, 'drum', 52, 0.3], [0.3, 'paper', 84, 0.24]]],
  ['loot find', [[0, 'paper', 98, 0.2], [0.03, 'harp', 79, 0.32], [0.09, 'bell', 91, 0.14]]],
  ['gain gains', [[0, 'bell', 79, 0.22], [0.06, 'bell', 83, 0.22], [0.12, 'harp', 74, 0.4], [0.12, 'bell', 86, 0.24]]],
  ['learn', [
    [0, 'gust', 79, 0.3], [0, 'harp', 57, 0.45], [0.1, 'harp', 64, 0.45], [0.2, 'harp', 69, 0.5],
    [0.34, 'harp', 76, 0.55], [0.34, 'bell', 88, 0.22]]],
  ['unlock', [
    [0, 'steel', 72, 0.4], [0.08, 'wood', 64, 0.5], [0.2, 'harp', 67, 0.45], [0.28, 'harp', 72, 0.45],
    [0.36, 'harp', 76, 0.5], [0.36, 'bell', 84, 0.22]]],
  ['error fail wrong refuse', [[0, 'drum', 53, 0.5], [0.13, 'drum', 48, 0.55]]],
  ['lose die death', [[0, 'harp', 69, 0.5], [0.2, 'harp', 65, 0.5], [0.42, 'harp', 60, 0.5], [0.7, 'bass', 50, 0.6]]],
  ['sword slash blade attack hit cut', [[0, 'swish', 95, 0.7], [0.09, 'steel', 80, 0.55]]],
  ['bow arrow shot shoot', [[0, 'drum', 60, 0.3], [0, 'harp', 50, 0.4], [0.03, 'swish', 100, 0.5]]],
  ['fire burst explosion', [[0, 'gust', 62, 0.9], [0.04, 'drum', 40, 0.7]]],
  ['magic spell skill cast ice', [
    [0, 'gust', 90, 0.3], [0, 'bell', 74, 0.24], [0.07, 'bell', 81, 0.24], [0.14, 'bell', 86, 0.24],
    [0.21, 'bell', 93, 0.2]]],
  ['heal bless', [[0, 'harp', 67, 0.4], [0.1, 'harp', 71, 0.4], [0.2, 'harp', 74, 0.4], [0.26, 'bell', 83, 0.2]]],
  ['transport teleport portal', [
    [0, 'gust', 72, 0.6], [0.2, 'bell', 69, 0.2], [0.3, 'bell', 76, 0.2],
    [0.4, 'bell', 83, 0.2], [0.5, 'bell', 90, 0.16]]],
  // Monsters: a growl for large ones, a lighter sound for small ones.
  ['wolf boar stag ogre horned guard boss', [
    [0, 'gust', 50, 0.5], [0.03, 'bass', 38, 0.45], [0.17, 'gust', 45, 0.4]]],
  ['sprout imp shard moth bat bird crawler hopper', [[0, 'wood', 67, 0.26], [0.05, 'gust', 76, 0.3], [0.1, 'wood', 73, 0.3]]],
  ['walk run step', [[0, 'drum', 43, 0.22], [0, 'paper', 80, 0.3]]],
];

/**
 * Each word becomes a key of its own, and the words of a row share one array of notes: `close` and
 * `back` lead to the same three. If a word stood in two rows, the later row would win.
 */
const byWord = Object.fromEntries(effects.flatMap(([words, notes]) => words.split(' ').map((word) => [word, notes])));

/** Two soft notes that harmonise, for names without a known word. */
function fallbackNotes(name: string): readonly Note[] {
  const random = new Random(name);
  // MIDI keys of a scale without semitones: neighbours are two or three apart, so no pair clashes.
  // The two picks are independent and may give the same key twice.
  const scale = [62, 64, 67, 69, 71, 74, 76, 79];
  return [
    [0, 'harp', random.pick(scale), 0.45],
    [0.11, 'harp', random.pick(scale), 0.45],
  ];
}

export function makeEffect(name: string): Buffer {
  const word = wordIn(name, byWord);
  const notes = word ? byWord[word]! : fallbackNotes(name);
  // The last note of a row must also be the latest to start, since it decides the length of the
  // track. Notes that start beyond the end would be lost without an error.
  const last = notes.at(-1)!;
  // A single note gets 0.15 seconds, enough for the 0.12 of `wood`. Several notes get 1.4 seconds
  // after the last start, so `coin` lasts 0.13 + 1.4 = 1.53 seconds. A harp string would ring for
  // 4.8 seconds and is cut off there.
  const track = new Track(last[0] + (notes.length > 1 ? 1.4 : 0.15));
  addNotes(track, notes);
  // Has to follow `addNotes`, as it scales the samples mixed so far. It brings the last sample to
  // zero, so that a note cut off by the end doesn't click.
  track.fadeOut(notes.length > 1 ? 0.5 : 0.02);
  return track.toWav();
}
