import { ItemIndex, SkinType, VOCATION } from '../../core/constants/codes';
import { ConfigManager } from '../../core/tables/config-manager';
import { skinTable, starTable } from './skins';
import { UISpineComp } from './ui-spine-comp';
import { inHands, Weapons, type WornItems } from './weapons';

/** What is known of a character's looks. */
export interface PlayerLook {
  playerMsg: { race: number; vocation?: number; pifuId?: string };
  /** The set that he wears, of two. */
  currEquipUse?: number;
  equipList?: WornItems;
  cpEquipList?: WornItems;
}

/** A character from head to foot, weapons in hand. */
export class UserModelComp extends UISpineComp {
  private readonly weapons = new Weapons(this);

  showPlayer({ playerMsg, currEquipUse, equipList = [], cpEquipList = [] }: PlayerLook): void {
    const skin = starTable.get(playerMsg.pifuId ?? '');
    const vocation = playerMsg.vocation || skinTable.get(skin?.id ?? '')?.job || VOCATION.WARRIOR;
    const path = skin ? `pifu/${skin.avatarSpine}` : ConfigManager.getPlayerSpineRes(playerMsg.race, vocation);
    const worn = currEquipUse === ItemIndex.bodyEquip2 ? cpEquipList : equipList;
    const dress = () => this.weapons.wear(vocation, ...inHands(worn));
    // A costume brings its own weapons.
    if (path) this.play(path, 'idle', skin?.type === SkinType.Other ? undefined : dress);
  }

  onDestroy(): void {
    this.weapons.release();
  }
}
