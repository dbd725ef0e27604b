import { ItemIndex, SkinType, VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Weapons as InHands, NetData } from '../../core/record/net-data';
import { visibleGear } from '../../core/record/worn-looks';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { Shade } from './shade';
import { skinTable, starTable } from './skins';
import { UISpineComp } from './ui-spine-comp';
import { Weapons, type WornItems } from './weapons';

/** Data that decide how a character looks. */
export interface PlayerLook {
  playerMsg: { race: number; vocation?: number; pifuId?: string; mountId?: string };
  /** Which of two gear sets the character wears. */
  currEquipUse?: number;
  equipList?: WornItems;
  cpEquipList?: WornItems;
}

/** Returns how a character in the world looks now, from its network data. */
export function lookFrom(bag: NetData): PlayerLook {
  const { zhu, fu, looks = [zhu, fu] } = (bag.getValue(NET_ATT.net_weapon) ?? { zhu: '', fu: '' }) as InHands;
  const [race, vocation] = [bag.getNumber(NET_ATT.net_race), bag.getNumber(NET_ATT.net_job)];
  const pifuId = bag.getString(NET_ATT.net_pifuId);
  return { playerMsg: { race, vocation, pifuId }, equipList: looks.map((tempId) => ({ tempId })) };
}

/** Returns how the player's own character looks now. */
export function ownLook(): PlayerLook {
  const { race, vocation, netData } = GlobalData.playerData;
  const { playerMsg, ...worn } = lookFrom(netData);
  return { ...worn, playerMsg: { ...playerMsg, race, vocation } };
}

const mountTable = table<{ id: string; resId: string }>(DataFileName.MountSystemData);
/** Pixels by which the mount stands out in front of the character. */
const MOUNT_OFFSET = 60;

/**
 * Character in full figure with its weapons, perhaps in front of its mount. A shade stands there until the model has
 * loaded.
 */
export class UserModelComp extends UISpineComp {
  /** The character sits, as on a mount or by a fire. */
  isSeated = false;
  private readonly weapons = new Weapons(this);
  private mount?: UISpineComp;
  private shade?: Shade;

  /** Shows a character; by default, the player's own. */
  showPlayer(look: PlayerLook = ownLook(), loaded?: () => void): void {
    const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = look;
    const skin = starTable.get(playerMsg.pifuId ?? '');
    const vocation = playerMsg.vocation || skinTable.get(skin?.id ?? '')?.job || VOCATION.WARRIOR;
    const path = skin ? `pifu/${skin.avatarSpine}` : ConfigManager.getPlayerSpineRes(playerMsg.race, vocation);
    const worn = currEquipUse === ItemIndex.bodyEquip2 ? cpEquipList : equipList;
    const dress = () => {
      this.removeShade();
      // Costumes have weapons of their own.
      if (skin?.type === SkinType.Other) this.weapons.release();
      else this.weapons.wear(vocation, visibleGear(worn));
      this.showMount(playerMsg.mountId);
      loaded?.();
    };
    if (!path) return;
    this.play(this.isSeated ? `${path}_ride` : path, 'idle', dress);
    if (this.skeleton.data || this.isSeated || this.shade) return;
    this.shade = new Shade();
    this.node.addChild(this.shade.node);
    this.shade.placeOnFeet();
  }

  /** Removes the character, to make room for another one. */
  clearFigure(): void {
    this.skeleton.src = '';
    if (this.mount) this.mount.visible = false;
    this.removeShade();
  }

  protected override handleMissingModel(): void {
    super.handleMissingModel();
    this.removeShade();
  }

  private removeShade(): void {
    this.shade?.fadeOut();
    this.shade = undefined;
  }

  private showMount(id = ''): void {
    const row = mountTable.get(id);
    const { data } = this.skeleton;
    if (this.mount) this.mount.visible = !!row;
    if (!row || !data) return;
    this.mount ??= new UISpineComp();
    this.node.addChildAt(this.mount.node, 0);
    this.mount.node.position.set(MOUNT_OFFSET - data.x, data.y + data.height);
    this.mount.play(`mounts/${row.resId}`, 'idle');
  }

  onDestroy(): void {
    this.weapons.release();
  }
}
