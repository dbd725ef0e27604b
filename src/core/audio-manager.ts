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

/** Seconds in which the same sound effect isn't played again. */
const MIN_REPEAT_SECONDS = 1;

const soundUrl = (file: string): string => DownLoadManager.getRemoteUrl(`sound/${file}`);

/** Plays the music of the map and the sound effects, unless the player has turned them off. */
export class AudioManager extends Singleton {
  enableSound = true;
  private isMusicOn = true;
  private audio?: AudioSource;
  private lastSound = '';
  private cancelRepeatTimer?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.SET_CHANGE, this.onSetChange, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.playMapMusic, this);
    this.isMusicOn = SetManager.getGlobalConfig('musicOpen', 1) === 1;
    this.enableSound = SetManager.getGlobalConfig('soundOpen', 1) === 1;
  }

  override destroy(): void {
    this.cancelRepeatTimer?.();
    this.stopAudio();
  }

  /** Sets the component that plays the sounds. Each scene with sound calls this. */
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
    if (isOn) this.playMapMusic(GlobalData.playerData.curMapId);
    else this.stopAudio();
  }

  /** Plays a track from its beginning, in place of the current one. */
  playMusic(file: string): void {
    if (this.isMusicOn && file) this.audio?.playMusic(soundUrl(file));
  }

  /** Stops the music. A track that is still loading won't start either. */
  stopAudio(): void {
    this.audio?.stopMusic();
  }

  playSound(file: string): void {
    if (!this.audio || !this.enableSound || file === this.lastSound) return;
    this.lastSound = file;
    this.cancelRepeatTimer?.();
    // Not a game timer, because scenes before the game have buttons with sounds too, but no game timers.
    this.cancelRepeatTimer = schedule(stage, () => (this.lastSound = ''), MIN_REPEAT_SECONDS, 1);
    this.audio.play(soundUrl(file));
  }

  playClick(): void {
    MyLog.log2('Play click sound');
    this.playSound(SoundName.click);
  }

  /** Sets the volume of the music, from 0 to 100. */
  setVolume(percent: number): void {
    if (!isPercentage(percent)) {
      MyLog.error('背景音量设置错误！ value(0-100) = ', percent);
      return;
    }
    if (this.audio) this.audio.musicVolume = percent / 100;
    MyLog.log('背景音量 = ', percent);
  }

  /** Volume of the music, from 0 to 1. */
  getVolume(): number {
    return this.audio?.musicVolume ?? 0;
  }

  /** Sets the volume of the effects, from 0 to 100. The volume of the music doesn't change it. */
  setSoundVolume(percent: number): void {
    if (!isPercentage(percent)) {
      MyLog.error('特效音量设置错误！ value(0-100) = ', percent);
      return;
    }
    if (this.audio) this.audio.effectsVolume = percent / 100;
    MyLog.log('特效音量 = ', percent / 100);
  }

  /** Volume of the effects, from 0 to 1. */
  getSoundVolume(): number {
    return this.audio?.effectsVolume ?? 0;
  }

  private onSetChange(key: UserConfig, value: unknown): void {
    if (key === 'musicOpen') this.enableMusic = Boolean(value);
    if (key === 'soundOpen') this.enableSound = Boolean(value);
  }

  private playMapMusic(mapId: string): void {
    const track = mapMusic(mapId);
    if (track) this.playMusic(track);
    else this.stopAudio();
  }
}

const mapMusic = (mapId: string): string | undefined => ConfigManager.getData(DataFileName.MapConfig, mapId)?.bgsound;

// Music starts with the player's first touch, when many other files are needed too. So it is downloaded in advance.
soonWanted.add('music', () => {
  const track = AudioManager.getInstance().enableMusic && mapMusic(GlobalData.playerData.curMapId);
  return track ? [soundUrl(track)] : [];
});

const isPercentage = (value: number): boolean => value >= 0 && value <= 100;
