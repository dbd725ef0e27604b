import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Cross } from '../../ui/kit/float';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PlayerRows } from './hurt-tongji-mu-zhuang-item';
import './icons';

/** Seconds between two looks at a fight that goes on. */
const BEAT = 2;

/** Who does how much to the dummy, while the player fights it. */
export class HurtTongMuZhuangJi extends BaseView {
  private readonly hurtList = make(ScrollView, {
    name: 'hurtList',
    contentStyle: { gap: 6 },
    style: { maxHeight: 174 },
  });
  private readonly rows = new PlayerRows(this.hurtList, false);
  private readonly boxs = make(Column, {
    name: 'boxs',
    skin: 'plate',
    gap: 8,
    visible: false,
    style: { width: 280, padding: 10 },
  });
  private readonly btn_hurt = make(Row, {
    name: 'btn_hurt',
    skin: 'activity',
    justify: 'center',
    style: { width: 62, height: 62 },
    onTap: () => this.btnClick(),
    children: make(Icon, { icon: 'dummy', size: 46 }),
  });
  private isFighting = false;

  override view = () => {
    this.style = { flexDirection: 'column', alignItems: 'flex-end' };
    this.boxs.node.blocksTouch = true;
    this.boxs.children = [
      <Row justify="space-between">
        <Label look="plate" color={textColor.ink.gold} text="View DMG Details" />
        <Cross onTap={() => this.btnCloseClick()} />
      </Row>,
      this.hurtList,
      <Row name="btnDetails" justify="center" style={{ height: 44 }} onTap={() => this.showDetailed()}>
        <Label look="plate" color={textColor.ink.link} text="[Details]" />
      </Row>,
    ];
    return [this.btn_hurt, this.boxs];
  };

  override onLoad(): void {
    this.on.addEvent(MsgId.S2C_1080, (code, body) => {
      const fight = code === 0 && body?.mzHarmList[0];
      if (fight) this.rows.showPlayers(fight.mzPlayerHarmList);
    });
    this.schedule(() => this.ask(), BEAT);
  }

  init(isFighting: boolean): void {
    this.isFighting = isFighting;
  }

  /** Another fight: the list is empty. */
  override refresh(): void {
    this.rows.showPlayers([]);
  }

  btnClick(): void {
    this.boxs.visible = true;
    this.btn_hurt.visible = false;
    this.ask();
  }

  btnCloseClick(): void {
    this.boxs.visible = false;
    this.btn_hurt.visible = true;
  }

  showDetailed(): void {
    LayerManager.showDlgById(DialogName.HurtMuZhuangDetailedDlg);
  }

  private ask(): void {
    if (this.isFighting && this.boxs.visible) NetClient.sendMsg(MsgId.C2S_1080);
  }
}
