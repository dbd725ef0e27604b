import { VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { MyUtils } from '../../core/my-utils';
import { Singleton } from '../../core/start/singleton';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { randomName } from './random-name';
import { NAME_TAKEN, refusalText } from './refusals';
import { createRole } from './requests';

/** Creates a random character for players without one, and enters the game at once. Only some channels do so. */
export class AutoCreateAndEnter extends Singleton {
  /** Creates the character. If the random name is taken, another one is tried. */
  autoCreate(tries = 5): void {
    const vocation = MyUtils.randomNum(VOCATION.WARRIOR, VOCATION.HUNTER);
    const race = vocation === VOCATION.MAGE ? 1 : 2;
    createRole({ race, vocation, name: randomName() }, (code, id) => {
      if (code === 0 && id) this.enter(id);
      else if (code === NAME_TAKEN && tries > 1) this.autoCreate(tries - 1);
      else {
        if (code !== 0) MyLog.error(refusalText(code));
        LayerManager.showDlgById(DialogName.CreateRolesDlg);
      }
    });
  }

  private enter(id: string): void {
    GlobalConfig.selectedRoleId = id;
    EventCenter.instance.emit(EventType.CLOSE_DIALOG, DialogName.HomeEnterDlg);
  }
}
