import { AssetCache, fetchFile, type Hold } from './pictures/assets';
import { Rank } from './pictures/line';
import { turnOf } from './skeleton/turns';

interface Player {
  readonly context: AudioContext;
  readonly music: GainNode;
  readonly effects: GainNode;
}

/** Milliseconds after which the moment of an effect has passed, and after which its file is given up. */
const MOMENT = 1000;
const PATIENCE = 20_000;

/**
 * One looping track and any number of effects over it. Browsers allow no sound before the first touch: a track that is
 * asked for earlier starts with it. A hidden page is silent.
 */
export class Sound {
  /** Decoded sounds by their address. The kind of the data counts, not what the address ends with. */
  readonly clips = new AssetCache(async (address, signal) => {
    // A track is larger than all the ground in view.
    const isTrack = address === this.wanted;
    const turn = isTrack && turnOf(address);
    if (turn) await turn;
    const file = await fetchFile(address, signal, { rank: isTrack ? Rank.idle : Rank.world });
    return this.player!.context.decodeAudioData(file);
  });
  private player?: Player;
  private wanted = '';
  private clip?: Hold;
  private track?: AudioBufferSourceNode;
  private musicGain = 1;
  private effectsGain = 1;

  constructor(private readonly page: Document | undefined = globalThis.document) {
    // Before the game's own listeners, so that the first tap already has its sound.
    for (const touch of ['pointerup', 'keydown']) page?.addEventListener(touch, () => this.open(), true);
    page?.addEventListener('visibilitychange', () => this.wake());
  }

  /** 0 to 1. */
  get musicVolume(): number {
    return this.musicGain;
  }

  set musicVolume(volume: number) {
    this.musicGain = volume;
    if (this.player) this.player.music.gain.value = volume;
  }

  /** 0 to 1, whatever the music's is. */
  get effectsVolume(): number {
    return this.effectsGain;
  }

  set effectsVolume(volume: number) {
    this.effectsGain = volume;
    if (this.player) this.player.effects.gain.value = volume;
  }

  /** From its beginning, and in place of the one that plays. Without an address it is silent. */
  playMusic(address: string): void {
    const { wanted, clip } = this;
    this.track?.stop();
    this.track = undefined;
    this.clip = undefined;
    this.wanted = address;
    this.startMusic();
    clip?.release();
    // A decoded track is large: it is fetched again when it is wanted again.
    this.clips.free(wanted);
  }

  stopMusic(): void {
    this.playMusic('');
  }

  /** Once, over all that plays. */
  play(address: string, volume = 1): void {
    if (!this.player || this.page?.hidden) return;
    const { context, effects } = this.player;
    const end = performance.now() + MOMENT;
    const giveUp = setTimeout(() => hold.release(), PATIENCE);
    const hold = this.clips.load(address, (clip) => {
      clearTimeout(giveUp);
      // What is here at once hasn't been handed its hold yet, and isn't late.
      if (performance.now() > end) return hold.release();
      const gain = new GainNode(context, { gain: volume });
      gain.connect(effects);
      const source = this.start(clip, gain);
      source.onended = () => {
        gain.disconnect();
        hold.release();
      };
    });
  }

  private startMusic(): void {
    if (!this.player || !this.wanted) return;
    const { music } = this.player;
    this.clip = this.clips.load(this.wanted, (clip) => {
      this.track = this.start(clip, music, true);
    });
  }

  private start(buffer: AudioBuffer, output: AudioNode, loop = false): AudioBufferSourceNode {
    const source = new AudioBufferSourceNode(this.player!.context, { buffer, loop });
    source.connect(output);
    source.start();
    return source;
  }

  private open(): void {
    if (!this.player) {
      this.player = makePlayer();
      this.musicVolume = this.musicGain;
      this.effectsVolume = this.effectsGain;
      this.startMusic();
    }
    this.wake();
  }

  /** Phone calls and other apps may have taken the device away, so each touch asks for it again. */
  private wake(): void {
    const context = this.player?.context;
    (this.page?.hidden ? context?.suspend() : context?.resume())?.catch(() => {});
  }
}

/** Nothing on a machine without sound. */
function makePlayer(): Player | undefined {
  try {
    const context = new AudioContext();
    const [music, effects] = [new GainNode(context), new GainNode(context)];
    music.connect(context.destination);
    effects.connect(context.destination);
    return { context, music, effects };
  } catch {
    return undefined;
  }
}

export const sound = new Sound();
