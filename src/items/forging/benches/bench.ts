import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import type { AnswerBody, RequestBody, RequestId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { showAnswerLostLater } from '../../../net/refusals';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { findPiece, pieceOf } from '../../model/owned-items';
import type { OwnPiece } from '../../model/piece';
import type { PiecePickRequest } from '../picking/candidates';
import { PieceStand } from '../stage/piece-stand';
import { Workshop } from '../workshop';

/** Operation of a forge page (refining, for example): its texts, and the pieces that can be chosen. */
export interface ForgeOperation {
  /** Text of the tab and the button. */
  text: string;
  /** Node name of the button. */
  button: string;
  /** Key of the help text. */
  rule: string;
  /** Text that asks for a piece while none is chosen. */
  hint: string;
  /** Options of the list from which the player chooses a piece. */
  choice?: Partial<PiecePickRequest>;
}

/** Action of the player that may make him lose an unsaved result. */
export type LeaveAction = 'tab' | 'close' | 'piece';

const { net_money, net_bind_money, net_gold, net_bind_gold, net_spiritExp, net_lv } = NET_ATT;
const shownCurrencies = [net_money, net_bind_money, net_gold, net_bind_gold, net_spiritExp, net_lv];

/**
 * Base class of the forge pages: each works on one piece of gear. It stores only the uuid and finds the piece for each
 * redraw, as the piece may have changed, moved or vanished meanwhile.
 */
export abstract class Bench extends BaseView {
  uuid = '';
  protected readonly stand = make(PieceStand, {});
  private onGone?: () => void;
  /** Whether this page has sent a request. Its result is shown when the hammer has fallen. */
  private hasSentRequest = false;
  /** Whether the hammer animation is running. */
  private isHammerFalling = false;

  constructor(readonly operation: ForgeOperation) {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14 };
    this.stand.hint = operation.hint;
    if (operation.choice) this.stand.onChoose = () => this.choosePiece();
  }

  override onLoad(): void {
    const follow = () => this.node.isShown && this.refresh();
    this.on.addEvent(EventType.ITEM_CHANGE, follow);
    this.on.addEvent(EventType.JINGZAO_UPDATE, follow);
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (shownCurrencies.some((key) => changes[key])) follow();
    });
  }

  /** Keeps the player from choosing another piece. `onGone` is called when the piece no longer exists. */
  preventPieceChange(onGone: () => void): void {
    this.onGone = onGone;
    this.stand.onChoose = undefined;
  }

  /** Current data of the chosen piece; `undefined` if there is none. */
  get piece(): OwnPiece | undefined {
    return this.uuid ? pieceOf(findPiece(this.uuid)) : undefined;
  }

  /** Sets the piece to work on; "" for none. A request for the previous piece may still be under way. */
  setPiece(uuid: string): void {
    this.uuid = uuid;
    this.isHammerFalling = this.hasSentRequest = false;
    Button.endBusyBelow(this.node);
    if (this.node.isShown) this.refresh();
  }

  override refresh(): void {
    const { piece } = this;
    if (this.uuid && !piece) {
      this.uuid = '';
      this.onGone?.();
      if (!this.isValid) return;
    }
    if (this.isHammerFalling || (this.hasSentRequest && this.isWaiting)) return;
    this.stand.piece = piece;
    this.draw(piece);
  }

  /** Whether the player may leave at once. Otherwise he is asked, and `go` is called when he agrees. */
  confirmLeaving(_way: LeaveAction, _go: () => void): boolean {
    return true;
  }

  protected abstract draw(piece: OwnPiece | undefined): void;

  /** Uuids of the pieces that this page works on. */
  protected get uuids(): readonly string[] {
    return [this.uuid];
  }

  /** Whether a request is under way, or its result isn't shown yet. */
  protected get isWaiting(): boolean {
    return this.isHammerFalling || Workshop.getInstance().hasOpenRequest(...this.uuids);
  }

  /**
   * Sends a request for the pieces. `done` handles the answer and returns the text to show with the hammer, if any.
   * `show` is called when the hammer has fallen and the page is redrawn.
   */
  protected runOperation<N extends RequestId>(
    button: Button,
    id: N,
    body: RequestBody<N>,
    done: (answer: AnswerBody<N>) => string | undefined,
    show?: () => void,
    lost?: () => void,
  ): void {
    const { uuids } = this;
    if (this.isWaiting) return;
    this.hasSentRequest = true;
    const finish = (answer: AnswerBody<N>) => {
      this.isHammerFalling = this.isValid && this.uuids.join() === uuids.join();
      const news = done(answer);
      if (this.isHammerFalling) this.playHammer(news, () => this.showResult(show));
    };
    const lose = () => {
      lost?.();
      if (!NetClient.isOpen) showAnswerLostLater();
    };
    Workshop.getInstance().runRequest(button, uuids, id, body, finish, lose);
  }

  /** Plays the hammer animation. `onLand` is called when the hammer has fallen, to show what has changed. */
  protected playHammer(news: string | undefined, onLand: () => void): void {
    this.stand.playHammer(news, onLand);
  }

  private showResult(show?: () => void): void {
    this.isHammerFalling = false;
    this.refresh();
    show?.();
  }

  private choosePiece(): void {
    if (this.confirmLeaving('piece', () => this.openList())) this.openList();
  }

  private openList(): void {
    const callback: PiecePickRequest['callback'] = ({ uuid }) => {
      if (this.isValid) this.setPiece(uuid);
    };
    const request: PiecePickRequest = { ...this.operation.choice, itemInfo: this.piece?.item, callback };
    LayerManager.instance?.showDlg(DialogName.SelExtendEquipDlg, request);
  }
}
