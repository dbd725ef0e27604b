import { AudioManager } from '../core/audio-manager';
import { DownLoadManager } from '../core/content/down-load-manager';
import { DownLoadUtils } from '../core/content/down-load-utils';
import { EventType } from '../core/events/event-type';
import { MyUtils, withCommas } from '../core/my-utils';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import type { AttChanges } from '../core/record/player-attr-change-manager';
import { services } from '../core/services';
import { MyComponent } from '../core/start/my-component';
import { make } from '../engine/make';
import { DialogName } from '../ui/dialogs/dialog-name';
import { featureDots } from '../ui/dialogs/features';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { ProgressBar, SlimBar } from '../ui/kit/bar';
import { Column, fillParent, Row } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import { Label } from '../ui/kit/label';
import { Portrait } from '../ui/kit/portrait';
import { textColor } from '../ui/kit/theme';
import { MsgManager } from '../ui/messages/msg-manager';
import { RedPointComp } from '../ui/red-dots/red-point-comp';
import { classResource } from '../world/heads/resources';
import { hudServices } from './services';
import '../combat/injuries';

const { net_currHp, net_maxHp, net_currMp, net_zhanli, net_resData } = NET_ATT;

/** Plate with the player's portrait, name, power and health. */
export class PlayerPlate extends MyComponent {
  private readonly head = make(Portrait, {
    name: 'vocationPic',
    color: 'Teal',
    style: { marginLeft: 4, marginBottom: 10 },
    onTap: openAppearances,
  });
  private readonly txtName = make(Label, { name: 'txtName', look: 'plate', color: textColor.ink.text, fit: true });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'chip', color: textColor.ink.gold });
  private readonly health = make(ProgressBar, { kind: 'health', text: '' });
  private readonly resource = make(SlimBar, {});

  override view = () => (
    <Row style={{ width: 344, height: 112 }}>
      <Row skin="plate" style={{ ...fillParent, left: 46 }} />
      <Column>
        {this.head}
        <RedPointComp redPointIdList={featureDots.of('so_waiguan')} />
      </Column>
      <Column grow={1} gap={6} style={{ marginLeft: 12, marginRight: 14 }}>
        <Row gap={8} justify="space-between">
          {this.txtName}
          <Row gap={2}>
            <Icon icon="power" size={26} />
            {this.txtPower}
          </Row>
        </Row>
        {this.health}
        {this.resource}
      </Column>
    </Row>
  );

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, this.onChange, this);
    this.on.addEvent(EventType.NAME_CHANGE, this.show, this);
    this.on.addEvent(EventType.WAIGUAN_DATA_CHANGE, this.show, this);
    this.on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, () => AudioManager.getInstance().playSound('ui_leveup_a.mp3'));
    this.on.addEvent(EventType.SELF_INJURY, (delay) => this.scheduleOnce(() => this.showHealth(), delay));
    this.show();
    this.showHealth();
  }

  /** Updates the plate. The health after a hit is known before the hit lands: `SELF_INJURY` tells when to show it. */
  private onChange(changes: AttChanges): void {
    this.show();
    if (changes[net_currHp] || changes[net_maxHp]) this.showHealth();
  }

  private show(): void {
    const { playerData } = GlobalData;
    const { bar, most } = classResource(playerData.vocation);
    const portrait = DownLoadUtils.getPortraitUrl(playerData.getNetString(net_resData));
    this.head.src = DownLoadManager.getRemoteUrl(hudServices.wornAvatar() || portrait);
    this.head.level = playerData.level;
    this.txtName.text = playerData.name;
    this.txtPower.text = MyUtils.formatNum2(ownAttribute(net_zhanli));
    this.resource.kind = bar;
    this.resource.runTo(attributeShare(net_currMp, most));
  }

  private showHealth(): void {
    this.health.text = withCommas(ownAttribute(net_currHp));
    this.health.runTo(attributeShare(net_currHp, net_maxHp));
  }
}

function openAppearances(): void {
  if (services.isOpenById('so_waiguan')) LayerManager.instance?.showOrHideDlg(DialogName.HuanhuaDlg, 1);
  else MsgManager.showErrorText('Feature not available');
}

const ownAttribute = (key: number): number => GlobalData.playerData.getNetNumber(key);
const attributeShare = (key: number, most: number): number => ownAttribute(key) / Math.max(1, ownAttribute(most));
