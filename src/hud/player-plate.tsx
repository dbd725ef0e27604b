import { DownLoadManager } from '../core/content/down-load-manager';
import { EventType } from '../core/events/event-type';
import { MyUtils, withCommas } from '../core/my-utils';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { MyComponent } from '../core/start/my-component';
import { make } from '../engine/make';
import { ProgressBar } from '../ui/kit/bar';
import { Column, Row } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import { Label } from '../ui/kit/label';
import { Portrait } from '../ui/kit/portrait';
import { textColor } from '../ui/kit/theme';

/** Who the player is and how he is doing. */
export class PlayerPlate extends MyComponent {
  private readonly head = make(Portrait, { color: 'Teal' });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', color: textColor.ink.text, fit: true });
  private readonly txtLevel = make(Label, { name: 'txtLevel', look: 'chip', color: '#5B4E34' });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'plate', color: textColor.ink.gold });
  private readonly health = make(ProgressBar, { kind: 'health', text: '' });
  private readonly mana = make(ProgressBar, { kind: 'mana', text: '' });
  private readonly experience = make(ProgressBar, { kind: 'progress' });

  override view = () => (
    <Row skin="plate" gap={14} style={{ width: 372, padding: 10, paddingRight: 16 }}>
      <Column align="center" style={{ width: 96 }}>
        {this.head}
        <Row skin="chip" justify="center" style={{ height: 32, minWidth: 48, marginTop: -20, paddingHorizontal: 10 }}>
          {this.txtLevel}
        </Row>
      </Column>
      <Column gap={7} style={{ flexGrow: 1, flexBasis: 0 }}>
        <Row gap={6} justify="space-between">
          {this.txtName}
          <Row gap={4}>
            <Icon icon="power" size={26} />
            {this.txtPower}
          </Row>
        </Row>
        {this.health}
        {this.mana}
        {this.experience}
      </Column>
    </Row>
  );

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, this.show, this);
    this.on.addEvent(EventType.NAME_CHANGE, this.show, this);
    this.head.src = DownLoadManager.getRemoteUrl(
      `images/portrait/${GlobalData.playerData.getNetString(NET_ATT.net_resData)}.png`,
    );
    this.show();
  }

  private show(): void {
    const { playerData } = GlobalData;
    this.txtName.text = playerData.name;
    this.txtLevel.text = `${playerData.level}`;
    this.txtPower.text = MyUtils.formatNum2(playerData.getNetNumber(NET_ATT.net_zhanli));
    fill(this.health, NET_ATT.net_currHp, NET_ATT.net_maxHp);
    fill(this.mana, NET_ATT.net_currMp, NET_ATT.net_maxMp);
    this.experience.runTo(partOf(NET_ATT.net_exp, NET_ATT.net_maxExp));
  }
}

const attribute = (key: number): number => GlobalData.playerData.getNetNumber(key);
const partOf = (key: number, most: number): number => attribute(key) / Math.max(1, attribute(most));

function fill(bar: ProgressBar, key: number, most: number): void {
  bar.text = withCommas(attribute(key));
  bar.runTo(partOf(key, most));
}
