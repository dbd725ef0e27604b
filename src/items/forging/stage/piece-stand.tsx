import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Flash, Sparks } from '../../../ui/kit/burst';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { color, qualities, textColor } from '../../../ui/kit/theme';
import { gearKindText, levelText, type Piece } from '../../model/piece';
import { ItemCell, qualityOf } from '../../widgets/item-cell';
import { Hammer } from './hammer';
import '../skins';

const CELL_SIZE = 136;
/** Space below the piece for the anvil. */
const ANVIL_HEIGHT = 84;
const CHANGE_BUTTON_LEFT = { left: -76, right: CELL_SIZE + 14 } as const;
/** Seconds for which a result is shown above the piece. */
const RESULT_SECONDS = 0.9;

/** Stand for one piece on a forge page: its name and icon, or a "+" while none is chosen. */
export class PieceStand extends Column {
  private readonly txtName = make(Label, { look: 'motto', fit: true });
  private readonly txtFacts = make(Label, { look: 'nameTag', color: textColor.ink.muted, fit: true });
  private readonly txtHint = make(RichText, { look: 'heavy', ground: 'map', align: 'center' });
  private readonly txtResult = make(Label, {
    look: 'triumph',
    color: color.gold1,
    visible: false,
    style: { position: 'absolute', top: -6 },
  });
  private readonly title = make(Column, { align: 'center', gap: 8, children: [this.txtName, this.txtFacts] });
  private readonly cell = make(ItemCell, { name: 'piece', size: CELL_SIZE });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly sparks = make(Sparks, { from: { x: 0.7, y: 0.04 }, style: fillParent });
  private readonly hammer = make(Hammer, { style: { left: CELL_SIZE * 0.42, top: -CELL_SIZE * 0.92 } });
  private readonly btnAdd = make(Row, {
    name: 'button_add',
    skin: 'slotEmpty',
    justify: 'center',
    style: { position: 'absolute', left: 0, top: 0, width: CELL_SIZE, height: CELL_SIZE },
    children: <SkinPicture skin="add" />,
  });
  private readonly btnChange = make(Row, {
    name: 'btnChangeEquip',
    skin: 'activity',
    justify: 'center',
    style: { position: 'absolute', left: CHANGE_BUTTON_LEFT.right, top: 37, width: 62, height: 62 },
    children: <Icon icon="bag" size={44} />,
  });
  private isChangeable = false;
  private wasEmpty = false;

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.gap = 8;
    this.style = { width: 310, marginBottom: ANVIL_HEIGHT };
    this.append([
      this.title,
      this.txtHint,
      <Box style={{ width: CELL_SIZE, height: CELL_SIZE, marginTop: 6 }}>
        {[this.flash, this.cell, this.btnAdd, this.btnChange, this.sparks, this.hammer]}
      </Box>,
      this.txtResult,
    ]);
  }

  /** Called when the player taps "+" or the change button. `undefined`: the piece can't be changed. */
  set onChoose(choose: (() => void) | undefined) {
    this.btnAdd.onTap = this.btnChange.onTap = choose;
    this.isChangeable = !!choose;
  }

  /** Node name of the "+" button. */
  set addButtonName(name: string) {
    this.btnAdd.name = name;
  }

  /** Text shown while no piece is chosen. */
  set hint(hint: string) {
    this.txtHint.text = hint;
  }

  /** Side of the piece on which the change button stands. */
  set side(side: keyof typeof CHANGE_BUTTON_LEFT) {
    this.btnChange.style = { left: CHANGE_BUTTON_LEFT[side] };
  }

  set piece(piece: Piece | undefined) {
    for (const part of [this.cell, this.title]) part.visible = !!piece;
    for (const part of [this.btnAdd, this.txtHint]) part.visible = !piece;
    this.btnChange.visible = !!piece && this.isChangeable;
    if (piece) this.showNameAndIcon(piece);
    else if (!this.wasEmpty) pulseTwice(this.btnAdd.node);
    this.wasEmpty = !piece;
  }

  /** Whether a result is still shown: a player who taps in a steady rhythm hasn't read it yet. */
  get isShowingResult(): boolean {
    return this.txtResult.visible;
  }

  /**
   * Plays the hammer. `done` is called when it lands, and shows what has changed. `result` is shown above the piece for
   * a moment.
   */
  playHammer(result: string | undefined, done: () => void): void {
    this.hammer.playStrike(() => {
      this.playSparks(result);
      done();
    });
  }

  /** Plays the sparks without the hammer, and shows `result` above the piece. */
  playSparks(result?: string): void {
    this.sparks.play();
    bounceOnce(this.cell.node);
    if (!result) return;
    this.flash.play();
    this.showResult(result);
  }

  private showNameAndIcon(piece: Piece): void {
    const { name, quality } = piece.row;
    this.cell.init(piece.item, { showLock: true });
    this.txtName.text = name;
    this.txtName.color = qualities[qualityOf(quality)].onInk;
    this.txtFacts.text = `Lv ${levelText(piece)} · ${gearKindText(piece.row)}`;
  }

  private showResult(result: string): void {
    const { node } = this.txtResult;
    const title = this.title.node;
    stopMotions(node);
    this.txtResult.text = result;
    Object.assign(node, { visible: true, alpha: 0, y: 30 });
    node.scale.set(0.5);
    title.alpha = 0;
    animate(node, this)
      .delay(0.12)
      .call(() => {
        node.alpha = 1;
      })
      .to(0.22, { scale: 1, y: 0 }, 'backOut')
      .delay(RESULT_SECONDS)
      .to(0.2, { alpha: 0, y: -24 }, 'cubicIn')
      .call(() => {
        node.visible = false;
        title.alpha = 1;
      })
      .start();
  }
}

function bounceOnce(node: Node): void {
  stopMotions(node);
  animate(node)
    .to(0.05, { scale: 0.9 }, 'quadOut')
    .to(0.1, { scale: 1.12 }, 'quadOut')
    .to(0.16, { scale: 1 }, 'backOut')
    .start();
}

/** Pulses twice, and not again until the stand is emptied anew. */
function pulseTwice(node: Node): void {
  stopMotions(node);
  animate(node).to(0.5, { scale: 1.05 }, 'sineIn').to(0.5, { scale: 1 }, 'sineIn').repeat(2).start();
}
