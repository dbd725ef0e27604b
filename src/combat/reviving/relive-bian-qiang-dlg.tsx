import { make } from '../../engine/make';
import { escapeRich } from '../../engine/rich-text/parse';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Heading } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { combatServices, type WayToGrow } from '../services';
import { RestingPlace } from './resting-place';
import type { WaysBack } from './revival';
import { WayRow } from './way-row';

const GREETING = 'Catch your breath. How do you want to go on?';

/** For a character who was defeated: the ways back, and below them what would make him stronger. */
export class ReliveBianQiangDlg extends BaseDialog<WaysBack> {
  override kind = 'popup' as const;
  override staysOnMapChange = true;
  private readonly txtDesc = make(RichText, { name: 'txt_desc', look: 'popup', align: 'center' });
  private readonly relive = make(Column, { name: 'relive', gap: 12, style: { alignSelf: 'stretch' } });
  private readonly bianQiang = make(Column, { name: 'bianQiang', gap: 10, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Back on Your Feet" pageStyle={{ gap: 18, padding: 24 }}>
      <RestingPlace />
      {this.txtDesc}
      {this.relive}
      {this.bianQiang}
    </Popup>
  );

  override refresh({ victor, ways }: WaysBack = { victor: '', ways: [] }): void {
    const defeat = victor && `${escapeRich(victor)} was too much for you this time.<br/>`;
    this.txtDesc.text = defeat + GREETING;
    this.relive.refill(ways.map((way) => make(WayRow, { dataSource: way })));
    this.advise(combatServices.waysToGrow());
  }

  /** Only who gets up leaves it. */
  override onClickCloseBtn(): void {}

  private advise(advice: readonly WayToGrow[]): void {
    this.bianQiang.visible = advice.length > 0;
    this.bianQiang.refill([
      <Heading text="Develop yourself by">
        <Button name="onHideBianQiang" text="Hide" size="small" onTap={() => this.onHideBianQiang()} />
      </Heading>,
      advice.map(({ icon, text, onGo }) => (
        <ListRow style={{ height: 84 }}>
          <Icon icon={icon} size={46} />
          <Row grow={1}>
            <Label text={text} wrap />
          </Row>
          <Button text="Go" size="small" onTap={onGo} />
        </ListRow>
      )),
    ]);
  }

  private onHideBianQiang(): void {
    this.bianQiang.visible = false;
  }
}
