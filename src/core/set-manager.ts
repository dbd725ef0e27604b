import { stage } from '../engine/game';
import { storage } from '../engine/storage';
import { EventCenter } from './events/event-center';
import { EventType } from './events/event-type';
import { GlobalData } from './record/global-data';
import type { Settings, UserConfig } from './user-config-const';

type RuntimeSwitch = 'showMainUI' | 'showMonster' | 'showAllRed';

const DEVICE_SETTINGS_KEY = 'set';
const characterSettingsKey = (): string => `set_${GlobalData.selfId}`;

/** Defaults for settings that are read without a fallback. */
const defaultSettings: Partial<Settings> = { manualDecomposeSet: '1,1,0,0,1,1,1' };

/** Settings of the player: for the device, for each character, and switches that last until the client stops. */
export class SetManager {
  private static readonly cachedSettings = new Map<string, Partial<Settings>>();
  /** Settings of the device that the next `save` writes. */
  private static changes: Partial<Settings> = {};
  private static readonly switches: { [K in RuntimeSwitch]?: number } = {};

  static getGlobalConfig<K extends UserConfig>(key: K, fallback: Settings[K]): Settings[K];
  static getGlobalConfig<K extends UserConfig>(key: K): Settings[K] | undefined;
  static getGlobalConfig<K extends UserConfig>(key: K, fallback?: Settings[K]): Settings[K] | undefined {
    return SetManager.settingsOf(DEVICE_SETTINGS_KEY)[key] ?? fallback;
  }

  /** Changes a setting of the device. It is saved at once if `isKept` is set, otherwise with the next `save`. */
  static setGlobalConfig<K extends UserConfig>(key: K, value: Settings[K], isKept = false): void {
    Object.assign(SetManager.settingsOf(DEVICE_SETTINGS_KEY), { [key]: value });
    Object.assign(SetManager.changes, { [key]: value });
    if (isKept) SetManager.save();
    EventCenter.instance.emit(EventType.SET_CHANGE, key, value);
  }

  static save(): void {
    saveChanges(DEVICE_SETTINGS_KEY, SetManager.changes);
    SetManager.changes = {};
  }

  static getConfigVal<K extends UserConfig>(key: K, fallback: Settings[K]): Settings[K];
  static getConfigVal<K extends UserConfig>(key: K): Settings[K] | undefined;
  static getConfigVal<K extends UserConfig>(key: K, fallback?: Settings[K]): Settings[K] | undefined {
    return SetManager.settingsOf(characterSettingsKey())[key] ?? fallback ?? defaultSettings[key];
  }

  static setConfig<K extends UserConfig>(key: K, value: Settings[K]): void {
    Object.assign(SetManager.settingsOf(characterSettingsKey()), { [key]: value });
    saveChanges(characterSettingsKey(), { [key]: value } as Partial<Settings>);
  }

  static getRuntimeConfig(key: RuntimeSwitch): number {
    return SetManager.switches[key] ?? 1;
  }

  static setRuntimeConfig(key: RuntimeSwitch, value: number): void {
    SetManager.switches[key] = value;
  }

  /** Sets the zoom of the world. 1 is normal. */
  static setSceneZoom(zoom: number): void {
    stage.find('main/scene')?.scale.set(zoom);
  }

  private static settingsOf(entry: string): Partial<Settings> {
    const known = SetManager.cachedSettings.get(entry);
    if (known) return known;
    const settings = parseSettings(storage.get(entry));
    SetManager.cachedSettings.set(entry, settings);
    return settings;
  }
}

/** Merges changes into a saved entry. Another window may have saved other settings there. */
function saveChanges(entry: string, changes: Partial<Settings>): void {
  storage.set(entry, JSON.stringify({ ...parseSettings(storage.get(entry)), ...changes }));
}

function parseSettings(text: string | null): Partial<Settings> {
  try {
    return { ...JSON.parse(text ?? '{}') };
  } catch {
    return {};
  }
}
