import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import type { OwnPiece } from '../../model/piece';
import { previewKey, transform } from '../operations/transform';
import { Workshop } from '../workshop';
import { GrowthBench } from './growth-bench';

/** Where gear goes to the abyss and comes back stronger. */
export class MagicZhuanHuaView extends GrowthBench {
  /** The piece that it has asked about. */
  private asked = '';

  constructor() {
    super(transform);
  }

  override lay(uuid: string): void {
    this.asked = '';
    super.lay(uuid);
  }

  /** Nobody knows what a piece becomes before the server has told it. */
  protected override draw(piece: OwnPiece | undefined): void {
    super.draw(piece);
    const workshop = Workshop.getInstance();
    const key = piece && previewKey(piece.item);
    if (!key || piece.item.source === 1 || key === this.asked || workshop.previews.has(key)) return;
    this.asked = key;
    const { uuid } = piece.item;
    const keep = (preview: Body<'AttrTypeReq'>) => workshop.previews.set(key, preview);
    const lose = () => {
      this.asked = '';
    };
    workshop.work([uuid], MsgId.C2S_1291, { str: uuid }, keep, lose);
  }

  protected step({ item: { uuid: str } }: OwnPiece): void {
    this.work(
      MsgId.C2S_1292,
      { str },
      () => 'Abyss',
      () => this.lay(''),
    );
  }
}
