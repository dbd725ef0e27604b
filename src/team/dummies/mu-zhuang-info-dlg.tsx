import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { textColor } from '../../ui/kit/theme';
import { HerdStage } from '../herd-stage';
import { describeAttributes } from './attributes';
import { DummyFace, materialOf } from './dummy-face';
import { allDummies } from './dummy-table';

/** Dialog with the attributes of each training dummy. */
export class MuZhuangInfoDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  private readonly dummies = allDummies();
  private readonly stage = new HerdStage();
  private readonly heads = make(Row, { gap: 28, justify: 'center', style: { flexWrap: 'wrap' } });
  private readonly attributes = new Bonuses();

  view = () => (
    <Popup
      title="Attribute"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 16, padding: 24, alignItems: 'stretch' }}
    >
      <Column style={{ height: 420 }}>{this.stage}</Column>
      {this.heads}
      {this.attributes}
    </Popup>
  );

  override refresh(index = 0): void {
    const dummy = this.dummies[index];
    if (!dummy) return;
    this.stage.show(`monster/${dummy.resId}`);
    Object.assign(this.stage.plaque, { text: dummy.name, note: `Dummy ${index + 1} of ${this.dummies.length}` });
    this.heads.replaceChildren(
      this.dummies.map((one, i) => (
        <Column name={one.id} align="center" gap={8} onTap={() => this.refresh(i)} isSelected={i === index}>
          <DummyFace dummy={one} size={86} isChosen={i === index} />
          <Label look="small" color={textColor.vellum.muted} text={materialOf(one)} />
        </Column>
      )),
    );
    this.attributes.list = describeAttributes(dummy);
  }
}
