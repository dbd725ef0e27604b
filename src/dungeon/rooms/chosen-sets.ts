import { MyLog } from '../../core/my-log';
import { SetManager } from '../../core/set-manager';
import type { UserConfigConst } from '../../core/user-config-const';

type StorageKey = (typeof UserConfigConst)['partnersProgramsSetTeamFuben' | 'partnersProgramsSetTuan'];

/**
 * Skill sets that the player has chosen for partners, by the partners' ids; 0 is the first set. Stored on the device.
 */
export class ChosenSkillSets {
  constructor(
    private readonly setting: StorageKey,
    /** Prefix of the log message when the stored setting can't be read. The setting is left unchanged then. */
    private readonly logPrefix: string,
  ) {}

  get(partnerId: string): number {
    return (partnerId && this.readStoredSets()?.[partnerId]) || 0;
  }

  set(partnerId: string, index: number): void {
    const sets = this.readStoredSets();
    if (sets) SetManager.setGlobalConfig(this.setting, JSON.stringify({ ...sets, [partnerId]: index }), true);
  }

  private readStoredSets(): Record<string, number> | undefined {
    try {
      return JSON.parse(SetManager.getGlobalConfig(this.setting) || '{}');
    } catch (error) {
      MyLog.error(this.logPrefix, error);
      return undefined;
    }
  }
}
