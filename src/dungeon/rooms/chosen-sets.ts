import { MyLog } from '../../core/my-log';
import { SetManager } from '../../core/set-manager';
import type { UserConfigConst } from '../../core/user-config-const';

type Setting = (typeof UserConfigConst)['partnersProgramsSetTeamFuben' | 'partnersProgramsSetTuan'];

/** The skill sets that the player has chosen for partners; 0 is everybody's first. The device remembers them. */
export class ChosenSets {
  constructor(
    private readonly setting: Setting,
    /** Before what the log says of a setting that can't be read: it is left as it is. */
    private readonly mark: string,
  ) {}

  get(partnerId: string): number {
    return (partnerId && this.read()?.[partnerId]) || 0;
  }

  set(partnerId: string, index: number): void {
    const sets = this.read();
    if (sets) SetManager.setGlobalConfig(this.setting, JSON.stringify({ ...sets, [partnerId]: index }), true);
  }

  private read(): Record<string, number> | undefined {
    try {
      return JSON.parse(SetManager.getGlobalConfig(this.setting) || '{}');
    } catch (error) {
      MyLog.error(this.mark, error);
      return undefined;
    }
  }
}
