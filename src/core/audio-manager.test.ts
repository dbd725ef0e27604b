/*
 * Drives the audio manager through settings, map events and frame steps, and reads the outcome
 * from one mock player that records its calls. Before each test the manager is given that mock,
 * and table lookups go to three sample maps. Afterwards the singletons are destroyed and the
 * recorded calls cleared.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { step } from '../engine/frame';
import { AudioManager } from './audio-manager';
import { DownLoadManager } from './content/down-load-manager';
import { EventCenter } from './events/event-center';
import { GlobalData } from './record/global-data';
import { SetManager } from './set-manager';
import { SingletonManager } from './start/singleton';
import { ConfigManager } from './tables/config-manager';

const audio = { musicVolume: 1, effectsVolume: 1, playMusic: vi.fn(), stopMusic: vi.fn(), play: vi.fn() };
const maps: Record<string, object> = { m1: { bgsound: 'plains.mp3' }, m2: { bgsound: 'caves.mp3' }, m3: {} };

beforeEach(() => {
  DownLoadManager.init();
  vi.spyOn(ConfigManager, 'getData').mockImplementation((_, id) => maps[id] as never);
  AudioManager.getInstance().setAudioComp(audio);
});
afterEach(() => {
  // Destroying the manager calls `stopMusic` on the mock, so the calls are cleared after this.
  SingletonManager.destroyAllInstances();
  vi.clearAllMocks();
});

/** Name of the track that plays after the latest calls. Empty if the music has been stopped. */
function music(): string {
  // Vitest numbers the calls of all mocks in one sequence, so the higher number is the later call.
  // A mock without calls counts as 0.
  const [played, stopped] = [audio.playMusic, audio.stopMusic].map((call) => call.mock.invocationCallOrder.at(-1) ?? 0);
  return played! > stopped! ? audio.playMusic.mock.lastCall![0].split('/').pop() : '';
}

test('the music changes with the map, and stops when it is turned off', () => {
  const enter = (mapId: string) => {
    // The event comes before `curMapId` changes, so the track must follow from the event's map id.
    EventCenter.instance.emit('MAP_WILL_CHANGE', mapId);
    GlobalData.playerData.curMapId = mapId;
    return music();
  };
  expect(['m1', 'm2', 'm3', 'nowhere', 'm1'].map(enter)).toEqual(['plains.mp3', 'caves.mp3', '', '', 'plains.mp3']);
  SetManager.setGlobalConfig('musicOpen', 0);
  expect(music()).toBe('');
  expect(enter('m2')).toBe('');
  // Turning the music on reads `curMapId`, which is m2 although that map was entered in silence.
  SetManager.setGlobalConfig('musicOpen', 1);
  expect(music()).toBe('caves.mp3');
  SingletonManager.destroyAllInstances();
  expect(music()).toBe('');
});

test('the same sound effect is played once a second at most', () => {
  const manager = AudioManager.getInstance();
  const heard = () => audio.play.mock.calls.splice(0).map(([address]) => address.split('/').pop());
  for (const sound of ['a', 'a', 'b', 'a']) manager.playSound(sound);
  // Only the latest sound is held back, so `b` lets `a` through again.
  expect(heard()).toEqual(['a', 'b', 'a']);
  for (const seconds of [0.4, 0.5]) step(seconds);
  manager.playSound('a');
  // 0.9 seconds were too short; 1.1 are enough.
  step(0.2);
  manager.playSound('a');
  expect(heard()).toEqual(['a']);
  SetManager.setGlobalConfig('soundOpen', 0);
  manager.playSound('b');
  expect(heard()).toEqual([]);
  SetManager.setGlobalConfig('soundOpen', 1);
});

test('effects have the volume of the music, or their own, also while the music is off', () => {
  const manager = AudioManager.getInstance();
  expect([manager.getVolume(), manager.getSoundVolume()]).toEqual([0.5, 0.5]);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  manager.setVolume(0);
  manager.setSoundVolume(70);
  // Out of range: logs the one error and leaves 0.7.
  manager.setSoundVolume(101);
  expect([manager.getVolume(), manager.getSoundVolume(), error.mock.calls.length]).toEqual([0, 0.7, 1]);
});
