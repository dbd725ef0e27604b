/*
 * Draws one look as a cell of the list and works out its state on the shelf. `shelfStateOf` is
 * shared with the page, so the plaque and the cell agree on a look.
 */
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getCfgById, itemPicture } from '../../items/model/item-rows';
import { qualityOf } from '../../items/widgets/item-cell';
import { Icon } from '../../ui/kit/icon';
import { ShelfCell, type ShelfState } from '../../ui/kit/showcase/shelf-cell';
import { HuanhuaManager } from './huanhua-manager';
import { HuanHuaStatus, suitsClass } from './look-rules';
import type { LookRow } from './tables';

const UNUSABLE_ALPHA = 0.6;

export interface ShownLook {
  look: Readonly<LookRow>;
  isWorn: boolean;
}

export function shelfStateOf({ look, isWorn }: ShownLook): ShelfState {
  // Being worn outranks the stored state.
  if (isWorn) return 'worn';
  // The original look has no gear id and counts as unlocked. A look that the manager has no record
  // of ends up as 'locked'.
  const state = look.showEquipId
    ? HuanhuaManager.getInstance().huanInfos.get(look.huanHuaId)?.state
    : HuanHuaStatus.UnLocked;
  if (state === HuanHuaStatus.UnLocked) return 'owned';
  return state === HuanHuaStatus.CanUnlock ? 'ready' : 'locked';
}

/** Cell with a look that a slot can have. The first cell is the original look of the piece. */
export class LookCell extends ShelfCell {
  private readonly ban = make(Icon, { name: 'ban', icon: 'refused', size: 34 });
  private readonly plain = make(Icon, { name: 'empty', icon: 'refresh', size: 56 });

  constructor(node?: Node) {
    super(node);
    this.ban.node.position.set(4, 4);
    this.plain.node.position.set(23, 20);
    this.node.addChild(this.plain.node, this.ban.node);
  }

  /**
   * Sets the whole cell in one go. `undefined` clears it, since cells are also used as empty
   * fillers.
   */
  set shownLook(shown: ShownLook | undefined) {
    const gear = shown?.look.showEquipId ?? '';
    this.name = shown ? `look${shown.look.huanHuaId}` : '';
    this.plain.visible = !!shown && !gear;
    this.ban.visible = !!shown && !suitsClass(shown.look, GlobalData.playerData.vocation);
    // Reads `ban.visible`, so it has to follow the line that sets it.
    this.node.alpha = this.ban.visible ? UNUSABLE_ALPHA : 1;
    this.dataSource = shown && {
      quality: gear ? qualityOf(getCfgById(gear)?.quality ?? 0) : 1,
      state: shelfStateOf(shown),
      picture: gear && itemPicture(gear),
    };
  }
}
