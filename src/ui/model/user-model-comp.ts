import { ItemIndex, SkinType, VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Weapons as InHands, NetData } from '../../core/record/net-data';
import { looksOf } from '../../core/record/worn-looks';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { Shade } from './shade';
import { skinTable, starTable } from './skins';
import { UISpineComp } from './ui-spine-comp';
import { Weapons, type WornItems } from './weapons';

/** What is known of a character's looks. */
export interface PlayerLook {
  playerMsg: { race: number; vocation?: number; pifuId?: string; mountId?: string };
  /** The set that he wears, of two. */
  currEquipUse?: number;
  equipList?: WornItems;
  cpEquipList?: WornItems;
}

/** How a character in the world looks now, by his bag. */
export function lookFrom(bag: NetData): PlayerLook {
  const { zhu, fu, looks = [zhu, fu] } = (bag.getValue(NET_ATT.net_weapon) ?? { zhu: '', fu: '' }) as InHands;
  const [race, vocation] = [bag.getNumber(NET_ATT.net_race), bag.getNumber(NET_ATT.net_job)];
  const pifuId = bag.getString(NET_ATT.net_pifuId);
  return { playerMsg: { race, vocation, pifuId }, equipList: looks.map((tempId) => ({ tempId })) };
}

/** The player's character as he looks now. */
export function ownLook(): PlayerLook {
  const { race, vocation, netData } = GlobalData.playerData;
  const { playerMsg, ...worn } = lookFrom(netData);
  return { ...worn, playerMsg: { ...playerMsg, race, vocation } };
}

const mountTable = table<{ id: string; resId: string }>(DataFileName.MountSystemData);
/** How far it looks out before him. */
const AHEAD = 60;

/** A character from head to foot, weapons in hand, perhaps with his mount behind him. Until he has come his shade stands there. */
export class UserModelComp extends UISpineComp {
  /** As on a mount, or by a fire. */
  isSeated = false;
  private readonly weapons = new Weapons(this);
  private mount?: UISpineComp;
  private shade?: Shade;

  /** Without a record the player's own. */
  showPlayer(look: PlayerLook = ownLook(), loaded?: () => void): void {
    const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = look;
    const skin = starTable.get(playerMsg.pifuId ?? '');
    const vocation = playerMsg.vocation || skinTable.get(skin?.id ?? '')?.job || VOCATION.WARRIOR;
    const path = skin ? `pifu/${skin.avatarSpine}` : ConfigManager.getPlayerSpineRes(playerMsg.race, vocation);
    const worn = currEquipUse === ItemIndex.bodyEquip2 ? cpEquipList : equipList;
    const dress = () => {
      this.endShade();
      // A costume brings its own weapons.
      if (skin?.type === SkinType.Other) this.weapons.release();
      else this.weapons.wear(vocation, looksOf(worn));
      this.showMount(playerMsg.mountId);
      loaded?.();
    };
    if (!path) return;
    this.play(this.isSeated ? `${path}_ride` : path, 'idle', dress);
    if (this.skeleton.data || this.isSeated || this.shade) return;
    this.shade = new Shade();
    this.node.addChild(this.shade.node);
    this.shade.stand();
  }

  /** Makes room for somebody else. */
  leave(): void {
    this.skeleton.src = '';
    if (this.mount) this.mount.visible = false;
    this.endShade();
  }

  protected override miss(): void {
    super.miss();
    this.endShade();
  }

  private endShade(): void {
    this.shade?.leave();
    this.shade = undefined;
  }

  private showMount(id = ''): void {
    const row = mountTable.get(id);
    const { data } = this.skeleton;
    if (this.mount) this.mount.visible = !!row;
    if (!row || !data) return;
    this.mount ??= new UISpineComp();
    this.node.addChildAt(this.mount.node, 0);
    this.mount.node.position.set(AHEAD - data.x, data.y + data.height);
    this.mount.play(`mounts/${row.resId}`, 'idle');
  }

  onDestroy(): void {
    this.weapons.release();
  }
}
