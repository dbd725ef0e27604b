import { Pressable } from '../../engine/touch/pressable';
import { UserModelComp } from '../../ui/model/user-model-comp';
import type { CharacterPreview } from './huanhua-manager';

/** Model of a character who tries on looks. */
export class LookFigure extends UserModelComp {
  private shown = '';

  constructor() {
    super();
    Object.assign(this.node.addComponent(Pressable), { firm: true, onTap: () => this.playAttack() });
  }

  showLooks({ equipList, ...somebody }: CharacterPreview): void {
    // Each slot shows the gear that it looks like. The worn pieces themselves aren't known here.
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
}
