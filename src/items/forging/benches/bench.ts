import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import type { AnswerBody, RequestBody, RequestId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { tellLossLater } from '../../../net/refusals';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { findPiece, pieceOf } from '../../model/holdings';
import type { OwnPiece } from '../../model/piece';
import type { PickRequest } from '../picking/candidates';
import { PieceStand } from '../stage/piece-stand';
import { Workshop } from '../workshop';

/** What is done on a bench, as the screens see it that have one. */
export interface Operation {
  /** On its tab and its button. */
  text: string;
  /** What its button is called. */
  button: string;
  /** The key of its help. */
  rule: string;
  /** Asks for a piece while none is there. */
  hint: string;
  /** Which pieces the list offers. */
  choice?: Partial<PickRequest>;
}

/** What the player does next, and what that may cost him. */
export type Leaving = 'tab' | 'close' | 'piece';

const { net_money, net_bind_money, net_gold, net_bind_gold, net_spiritExp, net_lv } = NET_ATT;
const shown = [net_money, net_bind_money, net_gold, net_bind_gold, net_spiritExp, net_lv];

/**
 * Where a smith works on a piece. It holds the name of the piece, and reads the piece whenever it is drawn: that may
 * have changed or moved meanwhile, or be gone.
 */
export abstract class Bench extends BaseView {
  uuid = '';
  protected readonly stand = make(PieceStand, {});
  private onGone?: () => void;
  /** It has asked for something itself, or the hammer is falling: what comes of it is shown when that lands. */
  private isWorking = false;
  private isStriking = false;

  constructor(readonly operation: Operation) {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14 };
    this.stand.hint = operation.hint;
    if (operation.choice) this.stand.onChoose = () => this.choose();
  }

  override onLoad(): void {
    const follow = () => this.node.isShown && this.refresh();
    this.on.addEvent(EventType.ITEM_CHANGE, follow);
    this.on.addEvent(EventType.JINGZAO_UPDATE, follow);
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (shown.some((key) => changes[key])) follow();
    });
  }

  /** The piece can't be changed, and somebody wants to know when it is gone. */
  fix(onGone: () => void): void {
    this.onGone = onGone;
    this.stand.onChoose = undefined;
  }

  /** As it is now. */
  get piece(): OwnPiece | undefined {
    return this.uuid ? pieceOf(findPiece(this.uuid)) : undefined;
  }

  /** Lays another piece on it, or none. That needn't wait for what is done to the one before. */
  lay(uuid: string): void {
    this.uuid = uuid;
    this.isStriking = this.isWorking = false;
    Button.free(this.node);
    if (this.node.isShown) this.refresh();
  }

  override refresh(): void {
    const { piece } = this;
    if (this.uuid && !piece) {
      this.uuid = '';
      this.onGone?.();
      if (!this.isValid) return;
    }
    if (this.isStriking || (this.isWorking && this.isWaiting)) return;
    this.stand.piece = piece;
    this.draw(piece);
  }

  /** Whether the player may go on at once. Else he is asked, and `go` runs when he doesn't mind. */
  leave(_way: Leaving, _go: () => void): boolean {
    return true;
  }

  protected abstract draw(piece: OwnPiece | undefined): void;

  /** Those that lie on it. */
  protected get uuids(): readonly string[] {
    return [this.uuid];
  }

  /** What was asked for is on its way, or isn't to be seen yet. */
  protected get isWaiting(): boolean {
    return this.isStriking || Workshop.getInstance().isBusy(...this.uuids);
  }

  /** `done` tells what there is to be told; `show` runs when the hammer has fallen, and everything is drawn. */
  protected work<N extends RequestId>(
    button: Button,
    id: N,
    body: RequestBody<N>,
    done: (answer: AnswerBody<N>) => string | undefined,
    show?: () => void,
    lost?: () => void,
  ): void {
    const { uuids } = this;
    if (this.isWaiting) return;
    this.isWorking = true;
    const finish = (answer: AnswerBody<N>) => {
      this.isStriking = this.isValid && this.uuids.join() === uuids.join();
      const news = done(answer);
      if (this.isStriking) this.strike(news, () => this.land(show));
    };
    const lose = () => {
      lost?.();
      if (!NetClient.isOpen) tellLossLater();
    };
    Workshop.getInstance().work(button, uuids, id, body, finish, lose);
  }

  /** It is done; `land` shows what has changed. */
  protected strike(news: string | undefined, land: () => void): void {
    this.stand.strike(news, land);
  }

  private land(show?: () => void): void {
    this.isStriking = false;
    this.refresh();
    show?.();
  }

  private choose(): void {
    if (this.leave('piece', () => this.openList())) this.openList();
  }

  private openList(): void {
    const callback: PickRequest['callback'] = ({ uuid }) => {
      if (this.isValid) this.lay(uuid);
    };
    const request: PickRequest = { ...this.operation.choice, itemInfo: this.piece?.item, callback };
    LayerManager.instance?.showDlg(DialogName.SelExtendEquipDlg, request);
  }
}
