/*
 * Shows the pieces that suit a forge request and hands the one the player confirms to the
 * request's callback. Opening stores the request and resets the marks; draw then computes the
 * offer, and does so again on each item change. Only uuids are remembered between redraws, so the
 * data that is shown and passed on is looked up afresh. A tap on a row or "Quick Select" changes
 * the choice, and "Confirm" passes it on and closes the dialog.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { List } from '../../../ui/widgets/list';
import { canWear } from '../../model/better';
import { gearPowerOf } from '../../model/compare-with-worn';
import { findPiece, pieceOf } from '../../model/owned-items';
import type { ItemInfo } from '../../model/piece';
import { candidatesFor, isItemWorn, type PieceCandidates, type PiecePickRequest } from './candidates';
import { PieceRow } from './piece-row';

/** Seconds in which the list scrolls to the chosen piece. */
const SCROLL_SECONDS = 0.3;

/** Dialog in which the player chooses a piece to forge. */
export class SelExtendEquipDlg extends BaseDialog<PiecePickRequest> {
  override closesOutside = true;
  private request?: PiecePickRequest;
  /**
   * The offer of the last redraw. The next one compares against it to notice that the chosen piece
   * has dropped out.
   */
  private offer: PieceCandidates = { pieces: [], can: '' };
  /** Uuid of the piece that "Confirm" passes on. */
  private chosen?: string;
  /** Uuid of the piece that is highlighted until the player chooses one. */
  private marked?: string;
  /** Uuid of the piece that the forge page has now. */
  private current?: string;
  private readonly list = new List<PieceRow, ItemInfo>({
    name: 'pieces',
    cell: PieceRow,
    renderCallback: (row, _index, item) => item && this.updateMarks(row, item),
  });
  private readonly txtWants = make(Label, { align: 'center', wrap: true, color: textColor.vellum.muted });
  private readonly nodeHint = make(Column, {
    grow: 1,
    children: (
      <EmptyState icon="bag" text="No eligible Gear">
        {this.txtWants}
      </EmptyState>
    ),
  });
  private readonly txtCount = make(Label, { align: 'center', fit: true, color: textColor.vellum.muted });
  private readonly btnQuick = make(Button, { text: 'Quick Select', grow: 1, onTap: () => this.chooseBest() });
  private readonly btn1 = make(Button, {
    name: 'btn1',
    text: 'Confirm',
    look: 'primary',
    grow: 1.2,
    onTap: () => this.confirm(),
    // A tap on the inactive button must reach confirm as well, since that is where the player is
    // told to select a piece.
    onRefuse: () => this.confirm(),
  });

  view = () => (
    <DialogFrame title="Choose Gear" onClose={this.onClickCloseBtn}>
      {[this.list, this.nodeHint]}
      <Foot line={this.txtCount}>{[this.btnQuick, this.btn1]}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.draw());
  }

  override refresh(request?: PiecePickRequest): void {
    const { itemInfo, selItemInfo } = request ?? {};
    this.request = request;
    // Without this reset, draw could find selItemInfo in the offer of the previous request and
    // deselect it. With an empty offer it counts as not offered before, so it stays chosen even if
    // the new offer lacks it.
    this.offer = { pieces: [], can: '' };
    this.chosen = selItemInfo?.uuid;
    this.marked = itemInfo?.uuid;
    this.current = (selItemInfo ?? itemInfo)?.uuid;
    this.draw();
    // Comes after draw, because the index refers to the new offer. A piece that isn't listed gives
    // -1, which becomes the top of the list.
    this.list.scrollTo(Math.max(0, this.indexOfPiece(this.chosen ?? this.marked)));
  }

  /** Lists the current pieces. A chosen piece that is no longer offered is deselected. */
  private draw(): void {
    if (!this.request) return;
    // Must be read before the offer is replaced. A piece that goes from index 1 to -1 is
    // deselected; one that was at -1 already is kept.
    const wasOffered = this.indexOfPiece(this.chosen) >= 0;
    this.offer = candidatesFor(this.request);
    if (wasOffered && this.indexOfPiece(this.chosen) < 0) this.chosen = undefined;
    const { pieces, can, wants = '' } = this.offer;
    const hasAny = pieces.length > 0;
    for (const part of [this.list, this.btnQuick, this.txtCount]) part.visible = hasAny;
    this.nodeHint.visible = !hasAny;
    this.txtWants.text = wants;
    this.btn1.active = !!this.chosenPiece;
    // The check also protects sortOrderText, which reads the first and the last piece.
    if (hasAny)
      this.txtCount.text = `${pieces.length} ${pieces.length > 1 ? 'pieces' : 'piece'} ${can}${sortOrderText(pieces)}`;
    this.list.setData(pieces);
  }

  /** Current data of the chosen piece. */
  private get chosenPiece(): ItemInfo | undefined {
    // Searches what the player owns, not the offer, so a piece chosen beforehand can be confirmed
    // although it isn't listed.
    return findPiece(this.chosen ?? '');
  }

  private indexOfPiece(uuid?: string): number {
    return this.offer.pieces.findIndex((item) => item.uuid === uuid);
  }

  /**
   * Sets each mark to true or false, because a row may have shown another piece before.
   */
  private updateMarks(row: PieceRow, item: ItemInfo): void {
    const { uuid } = item;
    row.own = uuid === this.chosen || uuid === this.marked;
    row.isChosen = uuid === this.chosen;
    row.isCurrent = uuid === this.current;
    row.isFull = !!this.offer.isFull?.(pieceOf(item)!);
    row.onTap = () => this.choosePiece(uuid);
  }

  private choosePiece(uuid: string): void {
    // Moving both marks takes the highlight away from the piece that was marked on opening.
    this.chosen = this.marked = uuid;
    this.btn1.active = true;
    this.list.updateAll();
  }

  private chooseBest(): void {
    const best = mostUsefulPiece(this.offer);
    this.choosePiece(best.uuid);
    this.list.scrollTo(this.indexOfPiece(best.uuid), SCROLL_SECONDS);
  }

  private confirm(): void {
    const { chosenPiece: piece } = this;
    if (piece) {
      this.request?.callback(piece);
      this.close();
    } else MsgManager.showText('Select Gear');
  }
}

/** The strongest worn piece that can still be improved. If there is none, one that the player could wear. */
function mostUsefulPiece({ pieces, isFull }: PieceCandidates): ItemInfo {
  // Usefulness comes before strength: 3 for worn, 2 for wearable, 1 for other pieces, and 0 for a
  // full one even if it is worn. A weak piece of rank 1 therefore beats a strong full one.
  const useOf = (item: ItemInfo): number => {
    const piece = pieceOf(item)!;
    if (isFull?.(piece)) return 0;
    if (isItemWorn(item)) return 3;
    return canWear(piece) ? 2 : 1;
  };
  const strengthOf = (item: ItemInfo): number => gearPowerOf(pieceOf(item)!);
  // Sorts a copy, so the order of the list stays as it is. There must be at least one piece;
  // "Quick Select" is hidden otherwise.
  return pieces.toSorted((a, b) => useOf(b) - useOf(a) || strengthOf(b) - strengthOf(a))[0]!;
}

/**
 * Compares only the two ends of the list, so the hint is left out if all pieces are worn, if none
 * is, or if there is just one.
 */
const sortOrderText = (pieces: readonly ItemInfo[]): string =>
  isItemWorn(pieces[0]!) && !isItemWorn(pieces.at(-1)!) ? ', worn ones first' : '';
