import { MsgId } from '../../../net/message-proto';
import { unboundSender } from '../../../net/send-request';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { OwnPiece } from '../../model/piece';
import { previewKey, transform } from '../operations/transform';
import { Workshop } from '../workshop';
import { GrowthBench } from './growth-bench';

/** Seconds for which a transformed piece is shown before it makes room for another. */
const RESULT_SECONDS = 1.5;

/** Forge page that transforms gear into stronger abyss gear. */
export class MagicZhuanHuaView extends GrowthBench {
  /** Key of the last preview that was requested automatically. If no answer came, the player can request it again. */
  private requestedPreview = '';

  constructor() {
    super(transform);
  }

  protected override draw(piece: OwnPiece | undefined): void {
    super.draw(piece);
    if (!piece || Workshop.getInstance().previews.has(previewKey(piece.item))) return;
    if (piece.item.source === 1) {
      this.foot.disableStep('Already transformed', () => MsgManager.showText(transform.refusal));
      return;
    }
    if (previewKey(piece.item) !== this.requestedPreview) this.requestPreview(piece);
    this.foot.disableStep(this.isWaiting ? '' : 'Preview not loaded. Tap to reload', () => this.requestPreview(piece));
  }

  protected requestStep({ item: { uuid: str } }: OwnPiece): void {
    const end = () => {
      if (this.uuid === str) this.setPiece('');
    };
    this.runOperation(
      this.foot.button,
      MsgId.C2S_1292,
      { str },
      () => 'Abyss',
      () => this.scheduleOnce(end, RESULT_SECONDS),
    );
  }

  private requestPreview({ item }: OwnPiece): void {
    const workshop = Workshop.getInstance();
    const { uuid } = item;
    const key = previewKey(item);
    this.requestedPreview = key;
    workshop.runRequest(unboundSender, [uuid], MsgId.C2S_1291, { str: uuid }, (preview) =>
      workshop.previews.set(key, preview),
    );
  }
}
