import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { DummyFace, materialOf } from './dummy-face';
import type { DummyRow } from './dummy-table';

const PORTRAIT_SIZE = 72;
/** Maximum number of dummies in one row. */
const MAX_PER_ROW = 5;
const { gold, text, muted } = textColor.ink;

/** Panel with all training dummies, and the button that starts or ends a fight with the selected one. */
export class DummyList extends Column {
  onChoose?: (index: number) => void;
  onStart?: (button: Button) => void;
  onEnd?: (button: Button) => void;
  onInfo?: () => void;
  onFold?: () => void;
  private readonly faces = make(Row, { name: 'bossList', gap: 8, style: { flexWrap: 'wrap' } });
  private readonly txtName = make(Label, { look: 'heavy', color: gold, fit: true });
  private readonly startNode = this.makeButton('startNode', 'Start', () => this.onStart?.(this.startNode));
  private readonly endNode = this.makeButton('endNode', 'End', () => this.onEnd?.(this.endNode));

  constructor(node?: Node) {
    super(node);
    this.skin = 'plateGold';
    this.style = { width: 420, gap: 12, padding: 14, paddingBottom: 16 };
    this.node.blocksTouch = true;
    this.endNode.look = 'danger';
  }

  view = () => [
    this.faces,
    <Row gap={10}>
      <Row name="btnInfo" grow={1} gap={8} style={{ height: 60 }} onTap={() => this.onInfo?.()}>
        <Icon icon="info" size={36} />
        {this.txtName}
      </Row>
      <Row name="btnFold" justify="center" style={{ width: 48, height: 60 }} onTap={() => this.onFold?.()}>
        <SkinPicture skin="fold" tint={muted} />
      </Row>
      {[this.startNode, this.endNode]}
    </Row>,
  ];

  show(dummies: readonly DummyRow[], chosen: number, isFighting: boolean): void {
    this.txtName.text = dummies[chosen]?.name ?? '';
    this.startNode.visible = !isFighting;
    this.endNode.visible = isFighting;
    this.faces.justify = dummies.length > MAX_PER_ROW ? 'flex-start' : 'space-between';
    this.faces.replaceChildren(
      dummies.map((dummy, i) => (
        <Column name={dummy.id} align="center" gap={6} onTap={() => this.onChoose?.(i)}>
          <DummyFace dummy={dummy} size={PORTRAIT_SIZE} isChosen={i === chosen} />
          <Label look="small" color={i === chosen ? gold : text} text={materialOf(dummy)} />
        </Column>
      )),
    );
  }

  private makeButton(name: string, text: string, onTap: () => void): Button {
    return make(Button, { name, text, onTap, look: 'primary', size: 'small', style: { width: 132 } });
  }
}
