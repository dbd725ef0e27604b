/*
 * Shows one slot: its cell and worn gear, two names, and the step from its level to the next. show
 * fills in everything and ends with showLevel, which is enough by itself when only the level has
 * changed. flashCell plays an effect on the cell and leaves the texts alone. The slot isn't
 * stored, so both show methods need it as an argument.
 */
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { ItemCell } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { slotIcons } from '../../ui/kit/showcase/worn-stage';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { getItemName } from '../model/item-rows';
import { getItemInfo } from '../model/owned-items';
import { cellContentOf } from '../widgets/item-cell';
import { isHighestSlotLevel, slotLevelOf } from './slot-levels';

const { good, muted } = textColor.vellum;

/**
 * Size of the cells on the stage. Pictures of this size are loaded already, so the cell in the header only scales them.
 */
const CELL_SIZE = 84;
/**
 * The cell is enlarged by 96 / 84, about 1.14.
 */
const HEADER_CELL_SIZE = 96;

/** Header of the enhancement page: the chosen slot, the gear worn there, the slot's level and its next one. */
export class PlaceHead extends Row {
  private readonly cell = make(ItemCell, { name: 'selectItem', size: CELL_SIZE });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtPiece = make(Label, { look: 'caption', color: muted, fit: true });
  private readonly txtNow = make(Label, { look: 'step' });
  private readonly becomes = make(SkinPicture, { skin: 'becomes', tint: muted });
  private readonly txtNext = make(Label, { look: 'step', color: good });
  /**
   * Has to stay below `cell`, whose node it needs: fields are initialised in order.
   */
  private readonly upSp = UISpineComp.create(this.cell.node);

  constructor(node?: Node) {
    super(node);
    this.gap = 16;
    this.style = { height: 112 };
    this.cell.node.scale.set(HEADER_CELL_SIZE / CELL_SIZE);
    // Measured in CELL_SIZE because the cell's scale applies to the effect too: 42 is the middle
    // of the unscaled cell and appears at 48 in the header.
    this.upSp.node.position.set(CELL_SIZE / 2, CELL_SIZE);
    this.upSp.node.scale.set(0.6);
    // The frame has the enlarged size of 96, while the cell itself is still made with 84.
    this.append([
      <Row justify="center" style={{ width: HEADER_CELL_SIZE, height: HEADER_CELL_SIZE }}>
        {this.cell}
      </Row>,
      <Column gap={10} grow={1}>
        {[this.txtName, this.txtPiece]}
      </Column>,
      <Row gap={14}>{[this.txtNow, this.becomes, this.txtNext]}</Row>,
    ]);
  }

  /** Called when the cell is tapped. */
  override set onTap(run: () => void) {
    // The cell gets the handler instead of the whole row, so a tap on the texts doesn't run it.
    this.cell.onTap = run;
  }

  show(place: number): void {
    const item = getItemInfo(place, GlobalData.playerData.usingEquipIndex);
    // Set whether or not gear is worn. For an empty slot the content becomes null, which also
    // removes the gear of the slot shown before.
    this.cell.slot = slotIcons[place];
    this.cell.content = item ? cellContentOf(item, {}) : null;
    this.txtName.text = LanguageConst.equipParts[place]!;
    this.txtPiece.text = item ? getItemName(item.tempId) : 'Nothing worn';
    this.showLevel(place);
  }

  showLevel(place: number): void {
    const level = slotLevelOf(place);
    // At level 12 the texts are "+12" and "+13". At the highest level the second text is emptied
    // and the sign between them hidden, so no level is promised that can't be reached.
    const isLast = isHighestSlotLevel(level, place);
    this.txtNow.text = `+${level}`;
    this.txtNext.text = isLast ? '' : `+${level + 1}`;
    this.becomes.visible = !isLast;
  }

  flashCell(): void {
    this.upSp.play('other/zhuangbeiqianghua', 'animation', undefined, 'default', false);
  }
}
