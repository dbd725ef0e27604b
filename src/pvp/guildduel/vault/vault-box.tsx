import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import type { Body } from '../../../net/bodies';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, fillParent } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import { paintDoor } from './vault-wall';

export type BoxState = Body<'GuildWarBox'>;

const CELL_SIZE = 64;
const FRAME_OFFSET = -4;
/** Seconds in which the door opens and the item appears, and the scale from which the item grows. */
const DOOR_OPEN_SECONDS = 0.16;
const ITEM_APPEAR_SECONDS = 0.2;
const ITEM_START_SCALE = 0.6;
const { title, text, gold } = textColor.ink;

/** Box of the vault: its number, or the item that was in it with the name of the finder. */
export class VaultBox extends Column {
  onOpen?: (box: VaultBox) => void;
  private readonly number = make(Label, { look: 'motto', color: title });
  private readonly place = make(Column, { align: 'center' });
  private readonly txtFinder = make(Label, { look: 'bar', color: text, fit: true });
  private readonly frame = make(Box, {
    skin: 'selection',
    visible: false,
    style: { position: 'absolute', left: FRAME_OFFSET, right: FRAME_OFFSET, top: FRAME_OFFSET, bottom: FRAME_OFFSET },
  });
  private readonly openFront = make(Column, { align: 'center', children: [this.place, this.txtFinder] });
  private readonly closedFront = make(Column, { style: { marginBottom: 26 }, children: this.number });
  private cell?: ReturnType<typeof uiServices.createItemCell>;

  view = () => {
    this.style = { alignItems: 'center', justifyContent: 'center' };
    return [this.closedFront, this.openFront, this.frame];
  };

  show(index: number, find: BoxState | undefined, canOpen: boolean): void {
    const isOpen = find?.isOpen === 1;
    const isOwn = isOpen && find.playerId === GlobalData.selfId;
    this.name = `box${index}`;
    this.closedFront.visible = !isOpen;
    this.openFront.visible = isOpen;
    this.frame.visible = isOwn;
    this.number.text = `${index + 1}`;
    this.onTap = !isOpen && canOpen ? () => this.onOpen?.(this) : undefined;
    if (!isOpen) return;
    this.cell ??= this.addCell();
    if (find.itemInfo) this.cell.init(find.itemInfo);
    this.txtFinder.text = GameUtils.getRealName(find.playerName);
    this.txtFinder.color = isOwn ? gold : text;
  }

  /** Plays the animation of a box that the player has opened: the door turns aside, and the item appears. */
  reveal(index: number): void {
    if (motion.isReduced) return;
    const leaf = make(Painting, { makeDrawing: paintDoor(index), style: fillParent });
    this.append(leaf);
    animate(leaf.node, this)
      .to(DOOR_OPEN_SECONDS, { scale: { x: 0, y: 1 } }, 'quadIn')
      .call(() => leaf.destroy())
      .start();
    this.openFront.node.scale.set(ITEM_START_SCALE);
    this.openFront.node.alpha = 0;
    animate(this.openFront.node, this)
      .delay(DOOR_OPEN_SECONDS)
      .to(ITEM_APPEAR_SECONDS, { scale: 1, alpha: 1 }, 'backOut')
      .start();
  }

  private addCell() {
    const cell = uiServices.createItemCell(CELL_SIZE);
    this.place.children = cell;
    return cell;
  }
}
