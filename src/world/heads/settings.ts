import { SetManager } from '../../core/set-manager';

/** What counts until the player has chosen what he wants to see over heads. */
export const presets = {
  showHpBar: 1,
  showMpBar: 1,
  showHpNum: 0,
  showName: 1,
  showGuildName: 1,
  showChenghao: 1,
  onlyShowMe: 0,
} as const;
export type Setting = keyof typeof presets;

export const isSetting = (key: string): key is Setting => key in presets;

export const isOn = (setting: Setting): boolean => SetManager.getGlobalConfig(setting, presets[setting]) === 1;
