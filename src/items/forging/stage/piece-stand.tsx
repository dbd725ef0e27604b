import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Box, Column, Row, whole } from '../../../ui/kit/box';
import { Flash, Sparks } from '../../../ui/kit/burst';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { color, qualities, textColor } from '../../../ui/kit/theme';
import { kindOf, type Piece, shownLevel } from '../../model/piece';
import { ItemCell, qualityOf } from '../../widgets/item-cell';
import { Hammer } from './hammer';
import '../skins';

const SIDE = 136;
/** How high the piece lies. */
const ANVIL = 84;
const BESIDE = { left: -76, right: SIDE + 14 } as const;
/** Seconds for which a result stands over the piece. */
const STAY = 0.9;

/** The place of one piece: its name, and below it the piece, or a "+" as long as none is chosen. */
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
  private readonly cell = make(ItemCell, { name: 'piece', size: SIDE });
  private readonly flash = make(Flash, { style: whole });
  private readonly sparks = make(Sparks, { from: { x: 0.7, y: 0.04 }, style: whole });
  private readonly hammer = make(Hammer, { style: { left: SIDE * 0.42, top: -SIDE * 0.92 } });
  private readonly btnAdd = make(Row, {
    name: 'button_add',
    skin: 'slotEmpty',
    justify: 'center',
    style: { position: 'absolute', left: 0, top: 0, width: SIDE, height: SIDE },
    children: <SkinPicture skin="add" />,
  });
  private readonly btnChange = make(Row, {
    name: 'btnChangeEquip',
    skin: 'activity',
    justify: 'center',
    style: { position: 'absolute', left: BESIDE.right, top: 37, width: 62, height: 62 },
    children: <Icon icon="bag" size={44} />,
  });
  private isChangeable = false;
  private wasEmpty = false;

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.gap = 8;
    this.style = { width: 310, marginBottom: ANVIL };
    this.append([
      this.title,
      this.txtHint,
      <Box style={{ width: SIDE, height: SIDE, marginTop: 6 }}>
        {[this.flash, this.cell, this.btnAdd, this.btnChange, this.sparks, this.hammer]}
      </Box>,
      this.txtResult,
    ]);
  }

  /** Without it the piece can't be changed. */
  set onChoose(choose: (() => void) | undefined) {
    this.btnAdd.onTap = this.btnChange.onTap = choose;
    this.isChangeable = !!choose;
  }

  /** What the button is called that adds a piece. */
  set addName(name: string) {
    this.btnAdd.name = name;
  }

  /** Asked for as long as the place is empty. */
  set hint(hint: string) {
    this.txtHint.text = hint;
  }

  /** Where the change button stands. */
  set side(side: keyof typeof BESIDE) {
    this.btnChange.style = { left: BESIDE[side] };
  }

  set piece(piece: Piece | undefined) {
    for (const part of [this.cell, this.title]) part.visible = !!piece;
    for (const part of [this.btnAdd, this.txtHint]) part.visible = !piece;
    this.btnChange.visible = !!piece && this.isChangeable;
    if (piece) this.describe(piece);
    else if (!this.wasEmpty) beckon(this.btnAdd.node);
    this.wasEmpty = !piece;
  }

  /** A result stands there still: whoever taps in a steady rhythm hasn't read it yet. */
  get isTelling(): boolean {
    return this.txtResult.visible;
  }

  /** The hammer falls; `done` shows what has changed. A result worth telling stands over the piece for a moment. */
  strike(result: string | undefined, done: () => void): void {
    this.hammer.strike(() => {
      this.shine(result);
      done();
    });
  }

  /** The same without a hammer. */
  shine(result?: string): void {
    this.sparks.play();
    jump(this.cell.node);
    if (!result) return;
    this.flash.play();
    this.proclaim(result);
  }

  private describe(piece: Piece): void {
    const { name, quality } = piece.row;
    this.cell.init(piece.item, { showLock: true });
    this.txtName.text = name;
    this.txtName.color = qualities[qualityOf(quality)].onInk;
    this.txtFacts.text = `Lv ${shownLevel(piece)} · ${kindOf(piece.row)}`;
  }

  private proclaim(result: string): void {
    const { node } = this.txtResult;
    const title = this.title.node;
    stopMotions(node);
    this.txtResult.text = result;
    Object.assign(node, { visible: true, alpha: 0, y: 30 });
    node.scale.set(0.5);
    title.alpha = 0;
    move(node, this)
      .delay(0.12)
      .call(() => {
        node.alpha = 1;
      })
      .to(0.22, { scale: 1, y: 0 }, 'backOut')
      .delay(STAY)
      .to(0.2, { alpha: 0, y: -24 }, 'cubicIn')
      .call(() => {
        node.visible = false;
        title.alpha = 1;
      })
      .start();
  }
}

function jump(node: Node): void {
  stopMotions(node);
  move(node)
    .to(0.05, { scale: 0.9 }, 'quadOut')
    .to(0.1, { scale: 1.12 }, 'quadOut')
    .to(0.16, { scale: 1 }, 'backOut')
    .start();
}

/** Twice, and no more until the place is empty anew. */
function beckon(node: Node): void {
  stopMotions(node);
  move(node).to(0.5, { scale: 1.05 }, 'sineIn').to(0.5, { scale: 1 }, 'sineIn').repeat(2).start();
}
