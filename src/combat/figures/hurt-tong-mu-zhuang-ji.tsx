import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Cross } from '../../ui/kit/float';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { idOf } from './hurt-tongji-mu-zhuang-item';
import { Rows } from './rows';
import { harmOf, StrikerRow } from './striker-row';

/** Seconds between two looks at a fight that goes on. */
const BEAT = 1;
/** Of the list: so many of them are in view. */
const VIEW = 4 * 50;

/** Who does how much to the dummy, while the player fights it. A touch leads to all that is known of it. */
export class HurtTongMuZhuangJi extends BaseView {
  private readonly hurtList = make(ScrollView, {
    name: 'hurtList',
    contentStyle: { gap: 8 },
    style: { maxHeight: VIEW },
  });
  private readonly rows = new Rows<StrikerRow, Body<'MzPlayerHarm'>>(this.hurtList, () => new StrikerRow());
  private readonly txtTime = make(Label, { name: 'time', look: 'plate', color: textColor.ink.muted });
  private readonly boxs = make(Column, {
    name: 'boxs',
    skin: 'plate',
    gap: 8,
    visible: false,
    style: { width: 340, padding: 14, paddingTop: 10 },
    onTap: () => this.showDetailed(),
  });
  private readonly btn_hurt = <EdgeButton name="btn_hurt" icon="power" text="Damage" onTap={() => this.btnClick()} />;
  private isFighting = false;
  /** He doesn't want to see it, also with the next fight. */
  private isClosed = false;

  override view = () => {
    this.style = { flexDirection: 'column', alignItems: 'flex-start' };
    this.boxs.children = [
      <Row gap={8} style={{ height: 36, paddingRight: 40 }}>
        <Icon icon="info" size={30} />
        <Row grow={1}>
          <Label look="plate" color={textColor.ink.gold} text="DMG Dealt" />
        </Row>
        {this.txtTime}
      </Row>,
      this.hurtList,
      <Box style={{ position: 'absolute', right: 0, top: 0 }}>
        <Cross height={56} onTap={() => this.btnCloseClick()} />
      </Box>,
    ];
    return [this.btn_hurt, this.boxs];
  };

  override onLoad(): void {
    this.on.hear(MsgId.S2C_1080, ({ mzHarmList: [fight] }) => {
      if (fight && this.isFighting) this.show(fight);
    });
    this.schedule(() => this.ask(), BEAT);
  }

  /** A fight goes on, or none. */
  init(isFighting: boolean): void {
    const isNew = isFighting && !this.isFighting;
    this.isFighting = isFighting;
    if (isNew && !this.isClosed) this.btnClick();
  }

  /** Another fight: the list is empty. */
  override refresh(): void {
    this.rows.show([], idOf, () => {});
    this.txtTime.text = '';
  }

  btnClick(): void {
    this.isClosed = false;
    this.boxs.visible = true;
    this.btn_hurt.visible = false;
    this.ask();
  }

  btnCloseClick(): void {
    this.isClosed = true;
    this.boxs.visible = false;
    this.btn_hurt.visible = true;
  }

  showDetailed(): void {
    LayerManager.showDlgById(DialogName.HurtMuZhuangDetailedDlg);
  }

  /** Whoever did most stands first. */
  private show({ mzPlayerHarmList, zhandouShichang }: Body<'MzHarm'>): void {
    const ranked = mzPlayerHarmList.toSorted((a, b) => Number(b.playerHarmBili) - Number(a.playerHarmBili));
    const most = ranked[0] ? harmOf(ranked[0]) : 0;
    this.txtTime.text = MyUtils.formatTime(zhandouShichang);
    this.rows.show(ranked, idOf, (row, striker) => row.show(striker, most, Math.max(1, zhandouShichang)));
  }

  private ask(): void {
    if (this.isFighting && this.boxs.visible) NetClient.sendMsg(MsgId.C2S_1080);
  }
}
