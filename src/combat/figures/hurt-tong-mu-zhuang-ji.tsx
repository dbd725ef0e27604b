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
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Cross } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';
import { playerIdOf } from './hurt-tongji-mu-zhuang-item';
import { KeyedRows } from './rows';
import { damageOf, StrikerRow } from './striker-row';

/** Seconds between two requests for the statistics during a fight. */
const REFRESH_SECONDS = 1;
/** Height of the list: four rows are visible. */
const LIST_HEIGHT = 4 * 50;

/**
 * Panel on the main screen with the damage of each player to a training dummy during the fight. A tap opens the
 * details.
 */
export class HurtTongMuZhuangJi extends BaseView {
  private readonly hurtList = make(ScrollView, {
    name: 'hurtList',
    contentStyle: { gap: 8 },
    style: { maxHeight: LIST_HEIGHT },
  });
  private readonly rows = new KeyedRows<StrikerRow, Body<'MzPlayerHarm'>>(this.hurtList, () => new StrikerRow());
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
  /** Whether the player has closed the panel. It then stays closed in the next fight. */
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
    this.on.handleMessage(MsgId.S2C_1080, ({ mzHarmList: [fight] }) => {
      if (fight && this.isFighting) this.show(fight);
    });
    this.schedule(() => this.requestStatistics(), REFRESH_SECONDS);
  }

  /** `isFighting`: whether a fight against a training dummy is going on. */
  init(isFighting: boolean): void {
    const isNew = isFighting && !this.isFighting;
    this.isFighting = isFighting;
    if (isNew && !this.isClosed) this.btnClick();
  }

  /** Empties the list for another fight. */
  override refresh(): void {
    this.rows.show([], playerIdOf, () => {});
    this.txtTime.text = '';
  }

  btnClick(): void {
    this.isClosed = false;
    this.boxs.visible = true;
    this.btn_hurt.visible = false;
    this.requestStatistics();
  }

  btnCloseClick(): void {
    this.isClosed = true;
    this.boxs.visible = false;
    this.btn_hurt.visible = true;
  }

  showDetailed(): void {
    LayerManager.showDlgById(DialogName.HurtMuZhuangDetailedDlg);
  }

  /** Shows the players, the one with the most damage first. */
  private show({ mzPlayerHarmList, zhandouShichang }: Body<'MzHarm'>): void {
    const ranked = mzPlayerHarmList.toSorted((a, b) => Number(b.playerHarmBili) - Number(a.playerHarmBili));
    const most = ranked[0] ? damageOf(ranked[0]) : 0;
    this.txtTime.text = MyUtils.formatTime(zhandouShichang);
    this.rows.show(ranked, playerIdOf, (row, striker) => row.show(striker, most, Math.max(1, zhandouShichang)));
  }

  private requestStatistics(): void {
    if (this.isFighting && this.boxs.visible) NetClient.sendMsg(MsgId.C2S_1080);
  }
}
