/*
 * Maps a short word for an on/off setting to its storage key, caption and default, and reads or
 * flips the value kept in SetManager. Callers pass only the word. Toggling goes through the same
 * read as isOn, so the default counts there too.
 */
import { SetManager } from '../../core/set-manager';
import type { UserConfig } from '../../core/user-config-const';

interface SettingSwitch {
  name: string;
  text: string;
  /**
   * The excluded keys can't be given a switch here: the compiler rejects a row that uses one.
   */
  key: Exclude<UserConfig, 'guildPKResult' | `partnersPrograms${string}` | 'manualDecomposeSet'>;
  /** Value before the player has changed the setting. */
  defaultValue: 0 | 1;
}

/** Settings for sound and display that can be on or off, by the words that identify them. */
export const switches = {
  music: { name: 'bgMusic', text: 'Music', key: 'musicOpen', defaultValue: 1 },
  sound: { name: 'soundEffect', text: 'SFX', key: 'soundOpen', defaultValue: 1 },
  chenghao: { name: 'showChenghao', text: 'Titles', key: 'showChenghao', defaultValue: 1 },
  nick: { name: 'showNick', text: 'Name', key: 'showName', defaultValue: 1 },
  guildName: { name: 'showGuildName', text: 'Guild', key: 'showGuildName', defaultValue: 1 },
  skillEffect: { name: 'showSkillEffect', text: 'Special Effects', key: 'showSkillEffect', defaultValue: 1 },
  onlyShowMe: { name: 'onlyShowMe', text: 'Show Only Self', key: 'onlyShowMe', defaultValue: 0 },
  hurt: { name: 'hurt', text: 'DMG', key: 'showHurt', defaultValue: 1 },
} as const satisfies Record<string, SettingSwitch>;
export type SwitchWord = keyof typeof switches;

export function isOn(word: SwitchWord): boolean {
  const { key, defaultValue } = switches[word];
  return SetManager.getGlobalConfig(key, defaultValue) === 1;
}

/**
 * Stores the opposite of what isOn reports. While the player has changed nothing, onlyShowMe reads
 * 0 and becomes 1, whereas music reads 1 and becomes 0.
 */
export function toggleSwitch(word: SwitchWord): void {
  SetManager.setGlobalConfig(switches[word].key, isOn(word) ? 0 : 1, true);
}
