import { SetManager } from '../../core/set-manager';
import type { UserConfig } from '../../core/user-config-const';

interface Switch {
  name: string;
  text: string;
  key: Exclude<UserConfig, 'guildPKResult' | `partnersPrograms${string}` | 'manualDecomposeSet'>;
  /** Until the player touches it. */
  usual: 0 | 1;
}

/** What a player hears and sees, by the words for it. */
export const switches = {
  music: { name: 'bgMusic', text: 'Music', key: 'musicOpen', usual: 1 },
  sound: { name: 'soundEffect', text: 'SFX', key: 'soundOpen', usual: 1 },
  chenghao: { name: 'showChenghao', text: 'Titles', key: 'showChenghao', usual: 1 },
  nick: { name: 'showNick', text: 'Name', key: 'showName', usual: 1 },
  guildName: { name: 'showGuildName', text: 'Guild', key: 'showGuildName', usual: 1 },
  skillEffect: { name: 'showSkillEffect', text: 'Special Effects', key: 'showSkillEffect', usual: 1 },
  onlyShowMe: { name: 'onlyShowMe', text: 'Show Only Self', key: 'onlyShowMe', usual: 0 },
  hurt: { name: 'hurt', text: 'DMG', key: 'showHurt', usual: 1 },
} as const satisfies Record<string, Switch>;
export type SwitchWord = keyof typeof switches;

export function isOn(word: SwitchWord): boolean {
  const { key, usual } = switches[word];
  return SetManager.getGlobalConfig(key, usual) === 1;
}

export function turn(word: SwitchWord): void {
  SetManager.setGlobalConfig(switches[word].key, isOn(word) ? 0 : 1, true);
}
