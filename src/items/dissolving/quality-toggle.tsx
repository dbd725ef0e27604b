/*
 * A row with a tinted gem, a text and a checkbox, whose look depends on the on state and the
 * quality together. The `quality` setter stores the id and draws the current state again through
 * renderOn, which reads that id for the label's colour.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Toggle } from '../../engine/touch/toggle';
import { Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { type QualityId, qualities, textColor } from '../../ui/kit/theme';

const OFF_ALPHA = 0.6;

/** Toggle that selects gear of one quality for dissolving. */
export class QualityToggle extends Toggle {
  private readonly gem = make(SkinPicture, { skin: 'lozenge' });
  private readonly label = make(Label, { look: 'heavy', fit: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly tick = make(Icon, { icon: 'tick', size: 30, outline: 0, visible: false });
  /**
   * Until a quality is set, renderOn looks up the colours of quality 1.
   */
  private id: QualityId = 1;

  constructor(node?: Node) {
    super(node);
    this.style = { height: 64, flexGrow: 1, flexBasis: 0, alignItems: 'center', gap: 10, paddingHorizontal: 14 };
    this.append([
      this.gem,
      this.label,
      <Row justify="center" skin="checkbox" style={{ width: 40, height: 40 }}>
        {this.tick}
      </Row>,
    ]);
    this.on = false;
  }

  set quality(id: QualityId) {
    this.id = id;
    this.gem.tint = qualities[id].rim;
    // The label's colour depends on the quality too, so a toggle that is already on would
    // otherwise keep the colour of the previous one.
    this.renderOn(this.on);
  }

  set text(text: string) {
    this.label.text = text;
  }

  override renderOn = (on: boolean) => {
    setSkin(this, on ? 'segmentOn' : 'sunk');
    this.tick.visible = on;
    this.gem.node.alpha = on ? 1 : OFF_ALPHA;
    this.label.color = on ? qualities[this.id].onVellum : textColor.vellum.muted;
  };
}
