import { anybody } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { OwnPiece } from '../../model/piece';
import { previewKey, transform } from '../operations/transform';
import { Workshop } from '../workshop';
import { GrowthBench } from './growth-bench';

/** Seconds for which a piece from the abyss is admired before it makes room for another. */
const FEAST = 1.5;

/** Where gear goes to the abyss and comes back stronger. */
export class MagicZhuanHuaView extends GrowthBench {
  /** What it has asked about once by itself: without an answer the player may ask again. */
  private asked = '';

  constructor() {
    super(transform);
  }

  protected override draw(piece: OwnPiece | undefined): void {
    super.draw(piece);
    if (!piece || Workshop.getInstance().previews.has(previewKey(piece.item))) return;
    if (piece.item.source === 1) {
      this.foot.rest('Already transformed', () => MsgManager.showText(transform.refusal));
      return;
    }
    if (previewKey(piece.item) !== this.asked) this.foresee(piece);
    this.foot.rest(this.isWaiting ? '' : 'Preview not loaded. Tap to reload', () => this.foresee(piece));
  }

  protected step({ item: { uuid: str } }: OwnPiece): void {
    const end = () => {
      if (this.uuid === str) this.lay('');
    };
    this.work(
      this.foot.button,
      MsgId.C2S_1292,
      { str },
      () => 'Abyss',
      () => this.scheduleOnce(end, FEAST),
    );
  }

  private foresee({ item }: OwnPiece): void {
    const workshop = Workshop.getInstance();
    const { uuid } = item;
    const key = previewKey(item);
    this.asked = key;
    workshop.work(anybody, [uuid], MsgId.C2S_1291, { str: uuid }, (preview) => workshop.previews.set(key, preview));
  }
}
