import { stage } from '../engine/game';
import { storage } from '../engine/storage';
import { EventCenter } from './events/event-center';
import { EventType } from './events/event-type';
import { GlobalData } from './record/global-data';
import type { Settings, UserConfig } from './user-config-const';

type Switch = 'showMainUI' | 'showMonster' | 'showAllRed';

const DEVICE = 'set';
const role = (): string => `set_${GlobalData.selfId}`;

/** What a reader gets who names no default of his own. */
const defaults: Partial<Settings> = { manualDecomposeSet: '1,1,0,0,1,1,1' };

/** The player's settings: those of the device, those of each character on it, and switches of this run. */
export class SetManager {
  private static readonly stored = new Map<string, Partial<Settings>>();
  /** Settings of the device that are to be kept with the next `save`. */
  private static changes: Partial<Settings> = {};
  private static readonly switches: { [K in Switch]?: number } = {};

  static getGlobalConfig<K extends UserConfig>(key: K, fallback: Settings[K]): Settings[K];
  static getGlobalConfig<K extends UserConfig>(key: K): Settings[K] | undefined;
  static getGlobalConfig<K extends UserConfig>(key: K, fallback?: Settings[K]): Settings[K] | undefined {
    return SetManager.read(DEVICE)[key] ?? fallback;
  }

  /** Is kept at once, or else with the next `save`. */
  static setGlobalConfig<K extends UserConfig>(key: K, value: Settings[K], isKept = false): void {
    Object.assign(SetManager.read(DEVICE), { [key]: value });
    Object.assign(SetManager.changes, { [key]: value });
    if (isKept) SetManager.save();
    EventCenter.instance.emit(EventType.SET_CHANGE, key, value);
  }

  static save(): void {
    keep(DEVICE, SetManager.changes);
    SetManager.changes = {};
  }

  static getConfigVal<K extends UserConfig>(key: K, fallback: Settings[K]): Settings[K];
  static getConfigVal<K extends UserConfig>(key: K): Settings[K] | undefined;
  static getConfigVal<K extends UserConfig>(key: K, fallback?: Settings[K]): Settings[K] | undefined {
    return SetManager.read(role())[key] ?? fallback ?? defaults[key];
  }

  static setConfig<K extends UserConfig>(key: K, value: Settings[K]): void {
    Object.assign(SetManager.read(role()), { [key]: value });
    keep(role(), { [key]: value } as Partial<Settings>);
  }

  static getRuntimeConfig(key: Switch): number {
    return SetManager.switches[key] ?? 1;
  }

  static setRuntimeConfig(key: Switch, value: number): void {
    SetManager.switches[key] = value;
  }

  /** 1 is normal. */
  static setSceneZoom(zoom: number): void {
    stage.find('main/scene')?.scale.set(zoom);
  }

  private static read(entry: string): Partial<Settings> {
    const known = SetManager.stored.get(entry);
    if (known) return known;
    const settings = parse(storage.get(entry));
    SetManager.stored.set(entry, settings);
    return settings;
  }
}

/** Another window may have kept other settings in the same entry meanwhile: those stay. */
function keep(entry: string, changes: Partial<Settings>): void {
  storage.set(entry, JSON.stringify({ ...parse(storage.get(entry)), ...changes }));
}

function parse(text: string | null): Partial<Settings> {
  try {
    return { ...JSON.parse(text ?? '{}') };
  } catch {
    return {};
  }
}
