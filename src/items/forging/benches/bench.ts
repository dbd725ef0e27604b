import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import type { AnswerBody, RequestBody, RequestId } from '../../../net/message-proto';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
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
  /** The hammer is falling: what it changes is shown when it lands. */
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
    return this.uuid ? (pieceOf(findPiece(this.uuid)) as OwnPiece | undefined) : undefined;
  }

  /** Lays another piece on it, or none. */
  lay(uuid: string): void {
    this.uuid = uuid;
    this.isStriking = false;
    if (this.node.isShown) this.refresh();
  }

  override refresh(): void {
    const { piece } = this;
    if (this.uuid && !piece) {
      this.uuid = '';
      this.onGone?.();
      if (!this.isValid) return;
    }
    if (this.isWaiting) return;
    this.stand.piece = piece;
    this.draw(piece);
  }

  /** Whether the player may go on at once. Else he is asked, and `go` runs when he doesn't mind. */
  leave(_way: Leaving, _go: () => void): boolean {
    return true;
  }

  protected abstract draw(piece: OwnPiece | undefined): void;

  /** What was asked for is on its way, or isn't to be seen yet. */
  protected get isWaiting(): boolean {
    return this.isStriking || (!!this.uuid && Workshop.getInstance().isBusy(this.uuid));
  }

  /** `done` tells what there is to be told; `show` runs when the hammer has fallen, and everything is drawn. */
  protected work<N extends RequestId>(
    id: N,
    body: RequestBody<N>,
    done: (answer: AnswerBody<N>) => string | undefined,
    show?: () => void,
    lost?: () => void,
  ): void {
    const { uuid } = this;
    if (this.isWaiting) return;
    const finish = (answer: AnswerBody<N>) => {
      const news = done(answer);
      if (this.isValid && this.uuid === uuid) this.strike(news, show);
    };
    Workshop.getInstance().work([uuid], id, body, finish, lost);
  }

  private strike(news: string | undefined, show?: () => void): void {
    this.isStriking = true;
    this.stand.strike(news, () => {
      this.isStriking = false;
      this.refresh();
      show?.();
    });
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
