import { AssetCache, type AssetHold, fetchFile } from './pictures/assets';
import { DownloadRank } from './pictures/download-queue';
import { waitForTurn } from './skeleton/model-queue';

interface AudioPlayer {
  readonly context: AudioContext;
  readonly music: GainNode;
  readonly effects: GainNode;
}

/** Milliseconds after which it is too late to play an effect, and after which its download is given up. */
const MAX_EFFECT_DELAY_MS = 1000;
const DOWNLOAD_TIMEOUT_MS = 20_000;

/**
 * Plays one looping music track, with any number of effects over it. Browsers allow no sound before the first touch: a
 * track that is requested earlier starts with it. A hidden page is silent.
 */
export class Sound {
  /** Decoded sounds by their address. The format is recognised by the data, not by the ending of the address. */
  readonly clips = new AssetCache(async (address, signal) => {
    // A track is larger than all map pictures in view, so it is downloaded after everything else.
    const isTrack = address === this.wanted;
    const turn = isTrack && waitForTurn(address);
    if (turn) await turn;
    const file = await fetchFile(address, signal, { rank: isTrack ? DownloadRank.idle : DownloadRank.world });
    return this.player!.context.decodeAudioData(file);
  });
  private player?: AudioPlayer;
  private wanted = '';
  private clip?: AssetHold;
  private track?: AudioBufferSourceNode;
  private musicGain = 1;
  private effectsGain = 1;

  constructor(private readonly page: Document | undefined = globalThis.document) {
    // These listeners are called before the game's own, so that the first tap already has its sound.
    for (const touch of ['pointerup', 'keydown']) page?.addEventListener(touch, () => this.handleTouch(), true);
    page?.addEventListener('visibilitychange', () => this.updatePlayback());
  }

  /** Volume of the music, from 0 to 1. */
  get musicVolume(): number {
    return this.musicGain;
  }

  set musicVolume(volume: number) {
    this.musicGain = volume;
    if (this.player) this.player.music.gain.value = volume;
  }

  /** Volume of the sound effects, from 0 to 1. Doesn't depend on the volume of the music. */
  get effectsVolume(): number {
    return this.effectsGain;
  }

  set effectsVolume(volume: number) {
    this.effectsGain = volume;
    if (this.player) this.player.effects.gain.value = volume;
  }

  /** Plays a track from its beginning, in place of the current one. Without an address the music stops. */
  playMusic(address: string): void {
    const { wanted, clip } = this;
    this.track?.stop();
    this.track = undefined;
    this.clip = undefined;
    this.wanted = address;
    this.startMusic();
    clip?.release();
    // A decoded track takes much memory, so it is downloaded again when it is needed again.
    this.clips.free(wanted);
  }

  stopMusic(): void {
    this.playMusic('');
  }

  /** Plays an effect once. */
  play(address: string, volume = 1): void {
    if (!this.player || this.page?.hidden) return;
    const { context, effects } = this.player;
    const end = performance.now() + MAX_EFFECT_DELAY_MS;
    const giveUp = setTimeout(() => hold.release(), DOWNLOAD_TIMEOUT_MS);
    const hold = this.clips.load(address, (clip) => {
      clearTimeout(giveUp);
      // A sound that is cached arrives before `hold` is set, and is never late.
      if (performance.now() > end) return hold.release();
      const gain = new GainNode(context, { gain: volume });
      gain.connect(effects);
      const source = this.playBuffer(clip, gain);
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
      this.track = this.playBuffer(clip, music, true);
    });
  }

  private playBuffer(buffer: AudioBuffer, output: AudioNode, loop = false): AudioBufferSourceNode {
    const source = new AudioBufferSourceNode(this.player!.context, { buffer, loop });
    source.connect(output);
    source.start();
    return source;
  }

  private handleTouch(): void {
    if (!this.player) {
      this.player = createPlayer();
      this.musicVolume = this.musicGain;
      this.effectsVolume = this.effectsGain;
      this.startMusic();
    }
    this.updatePlayback();
  }

  /** Phone calls and other apps may have taken the audio device away, so each touch requests it again. */
  private updatePlayback(): void {
    const context = this.player?.context;
    (this.page?.hidden ? context?.suspend() : context?.resume())?.catch(() => {});
  }
}

/** Returns undefined on a device without sound. */
function createPlayer(): AudioPlayer | undefined {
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
