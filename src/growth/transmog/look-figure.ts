import { UserModelComp } from '../../ui/model/user-model-comp';
import type { Preview } from './huanhua-manager';

/** Somebody who tries on looks. */
export class LookFigure extends UserModelComp {
  private shown = '';

  wear({ equipList, ...somebody }: Preview): void {
    // What he seems to wear is all that is known of him here.
    const looks = Array.from(equipList, (look) => ({
      tempId: '',
      ...look,
      ...(look && { tempId: look.huanHEquipId }),
    }));
    const shown = JSON.stringify([somebody, looks]);
    if (shown === this.shown || !somebody.playerMsg.race) return;
    this.shown = shown;
    this.showPlayer({ ...somebody, equipList: looks });
  }

  /** He likes it. */
  cheer(): void {
    if (this.findAnim('attack')) this.playAni2('attack', 0, () => this.playAni2('idle', -1));
  }
}
