/*
 * Reads the switches of the name plates from the global configuration, handing over the default
 * from the table here.
 */
import { SetManager } from '../../core/set-manager';

/** Defaults of the settings for name plates. */
export const defaultSettings = {
  showHpBar: 1,
  showMpBar: 1,
  showHpNum: 0,
  showName: 1,
  showGuildName: 1,
  showChenghao: 1,
  onlyShowMe: 0,
} as const;
export type PlateSetting = keyof typeof defaultSettings;

export const isPlateSetting = (key: string): key is PlateSetting => key in defaultSettings;

/**
 * The comparison is strict: the number 1 means on, while `true` or '1' would mean off.
 */
export const isSettingOn = (setting: PlateSetting): boolean =>
  SetManager.getGlobalConfig(setting, defaultSettings[setting]) === 1;
