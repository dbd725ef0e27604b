import { stage } from '../engine/game';
import { schedule } from '../engine/schedule';
import type { Sound } from '../engine/sound';
import { DownLoadManager } from './content/down-load-manager';
import { soonWanted } from './content/soon-wanted';
import { EventType } from './events/event-type';
import { MyLog } from './my-log';
import { GlobalData } from './record/global-data';
import { SetManager } from './set-manager';
import { Singleton } from './start/singleton';
import { ConfigManager } from './tables/config-manager';
import { DataFileName } from './tables/data-file-name';
import type { UserConfig } from './user-config-const';

export const SoundName = {
  click: 'click.mp3',
  Transfer: 'transport_a.mp3',
  Walk: 'walk.mp3',
  Run: 'run.mp3',
} as const;

type AudioSource = Pick<Sound, 'musicVolume' | 'effectsVolume' | 'playMusic' | 'stopMusic' | 'play'>;

/** Seconds in which the same effect isn't heard again. */
const PAUSE = 1;

const addressOf = (file: string): string => DownLoadManager.getRemoteUrl(`sound/${file}`);

/** The music of the map and the effects, as far as the player wants to hear them. */
export class AudioManager extends Singleton {
  enableSound = true;
  private isMusicOn = true;
  private audio?: AudioSource;
  private lastSound = '';
  private endPause?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.SET_CHANGE, this.onSetChange, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.playMusicOf, this);
    this.isMusicOn = SetManager.getGlobalConfig('musicOpen', 1) === 1;
    this.enableSound = SetManager.getGlobalConfig('soundOpen', 1) === 1;
  }

  override destroy(): void {
    this.endPause?.();
    this.stopAudio();
  }

  /** Each scene that wants to be heard gives its audio. */
  setAudioComp(audio: AudioSource): void {
    this.audio = audio;
    audio.musicVolume = 0.5;
    audio.effectsVolume = 0.5;
  }

  get enableMusic(): boolean {
    return this.isMusicOn;
  }

  set enableMusic(isOn: boolean) {
    this.isMusicOn = isOn;
    if (isOn) this.playMusicOf(GlobalData.playerData.curMapId);
    else this.stopAudio();
  }

  /** From its beginning, in place of the track that plays. */
  playMusic(file: string): void {
    if (this.isMusicOn && file) this.audio?.playMusic(addressOf(file));
  }

  /** Also forgets a track that is still on its way. */
  stopAudio(): void {
    this.audio?.stopMusic();
  }

  playSound(file: string): void {
    if (!this.audio || !this.enableSound || file === this.lastSound) return;
    this.lastSound = file;
    this.endPause?.();
    // By the engine's frames: scenes before the game have clicks too, but no game timers.
    this.endPause = schedule(stage, () => (this.lastSound = ''), PAUSE, 1);
    this.audio.play(addressOf(file));
  }

  playClick(): void {
    MyLog.log2('Play click sound');
    this.playSound(SoundName.click);
  }

  /** 0 to 100. */
  setVolume(percent: number): void {
    if (!isPercentage(percent)) {
      MyLog.error('背景音量设置错误！ value(0-100) = ', percent);
      return;
    }
    if (this.audio) this.audio.musicVolume = percent / 100;
    MyLog.log('背景音量 = ', percent);
  }

  /** 0 to 1. */
  getVolume(): number {
    return this.audio?.musicVolume ?? 0;
  }

  /** 0 to 100, whatever the music's volume is. */
  setSoundVolume(percent: number): void {
    if (!isPercentage(percent)) {
      MyLog.error('特效音量设置错误！ value(0-100) = ', percent);
      return;
    }
    if (this.audio) this.audio.effectsVolume = percent / 100;
    MyLog.log('特效音量 = ', percent / 100);
  }

  /** 0 to 1. */
  getSoundVolume(): number {
    return this.audio?.effectsVolume ?? 0;
  }

  private onSetChange(key: UserConfig, value: unknown): void {
    if (key === 'musicOpen') this.enableMusic = Boolean(value);
    if (key === 'soundOpen') this.enableSound = Boolean(value);
  }

  private playMusicOf(mapId: string): void {
    const track = trackOf(mapId);
    if (track) this.playMusic(track);
    else this.stopAudio();
  }
}

const trackOf = (mapId: string): string | undefined => ConfigManager.getData(DataFileName.MapConfig, mapId)?.bgsound;

// It begins with the first touch, and so does much else.
soonWanted.add('music', () => {
  const track = AudioManager.getInstance().enableMusic && trackOf(GlobalData.playerData.curMapId);
  return track ? [addressOf(track)] : [];
});

const isPercentage = (value: number): boolean => value >= 0 && value <= 100;
