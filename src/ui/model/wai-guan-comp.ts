import { SkinType } from '../../core/constants/codes';
import { visibleGear } from '../../core/record/worn-looks';
import { MyComponent } from '../../core/start/my-component';
import { skinTable, starTable } from './skins';
import { UISpineComp } from './ui-spine-comp';
import { Weapons, type WornItems } from './weapons';

/** Shows weapons in the hands of the character on the same node. */
export class WaiGuanComp extends MyComponent {
  pifuComp = this.node.getComponent(UISpineComp);
  private weapons?: Weapons;

  /** `piFuId` is the key of the character's appearance: costumes have weapons of their own. */
  updateWeapon(piFuId: string, items: WornItems): void {
    const star = starTable.get(piFuId);
    if (!this.pifuComp || !star || star.type === SkinType.Other) return;
    this.weapons ??= new Weapons(this.pifuComp);
    this.weapons.wear(skinTable.get(star.id)?.job ?? 0, visibleGear(items));
  }

  override onDestroy(): void {
    this.weapons?.release();
  }
}
