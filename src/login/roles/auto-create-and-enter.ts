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
import { refusalOf, TAKEN } from './refusals';
import { createRole } from './requests';

/** Where the channel wants it so, whoever has no character gets one and is in the game at once. */
export class AutoCreateAndEnter extends Singleton {
  /** Nobody has chosen the name: when it is taken, another one will do. */
  autoCreate(tries = 5): void {
    const vocation = MyUtils.randomNum(VOCATION.WARRIOR, VOCATION.HUNTER);
    const race = vocation === VOCATION.MAGE ? 1 : 2;
    createRole({ race, vocation, name: randomName() }, (code, id) => {
      if (code === 0 && id) this.enter(id);
      else if (code === TAKEN && tries > 1) this.autoCreate(tries - 1);
      else {
        if (code !== 0) MyLog.error(refusalOf(code));
        LayerManager.showDlgById(DialogName.CreateRolesDlg);
      }
    });
  }

  private enter(id: string): void {
    GlobalConfig.selectedRoleId = id;
    EventCenter.instance.emit(EventType.CLOSE_DIALOG, DialogName.HomeEnterDlg);
  }
}
