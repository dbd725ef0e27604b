import type { Track } from './track.ts';
import { type VoiceName, voices } from './voices.ts';

/** A note: its start in seconds, its sound, its key as a MIDI number (69 is the A of 440 Hz), and its loudness. */
export type Note = readonly [at: number, voice: VoiceName, key: number, gain: number];

export function addNotes(track: Track, notes: readonly Note[]): void {
  const sounds = new Map<string, Float32Array>();
  for (const [at, voice, key, gain] of notes) {
    const name = `${voice} ${key}`;
    const sound = sounds.get(name) ?? voices[voice](440 * 2 ** ((key - 69) / 12));
    sounds.set(name, sound);
    track.add(sound, at, gain);
  }
}
