import { GlobalData } from '../../../core/record/global-data';
import { fubenTable } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot, Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import { isChestLost, MAX_DEATHS } from './glory';
import './icons';

const CHEST_SIZE = 190;
const CELL_SIZE = 92;
const LOST_TINT = '#A79B8C';
const { good, bad, muted } = textColor.vellum;

const chestHall =
  (isLost: boolean) =>
  (width: number, height: number): Drawing => {
    const [x, y] = [width / 2, height - 96];
    const sky = isLost ? ['#2A3050', '#5B668C', '#9AA4BE'] : ['#2C2A78', '#A4528C', '#FFC87A'];
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, ...sky) },
      { d: raysPath(x, y, 20, width), fill: '#FFE9B0', alpha: isLost ? 0 : 0.18 },
      { d: circle(x, y, 150), fill: '#FFF1C4', alpha: isLost ? 0.08 : 0.32 },
      { d: circle(x, height - 24, 190, 26), fill: isLost ? '#8F9AB8' : '#E9D9B2', line: '#161C38', width: 7 },
      { d: circle(x, height - 32, 181, 21), fill: isLost ? '#B4BDD2' : '#FFF4D4' },
    ];
  };

/** Dialog about the reward chest for players with few deaths, and how often the player has died. */
export class TeamFubenDeadRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly scene = make(Scene, { makeDrawing: chestHall(false) });
  private readonly img_show = make(Icon, { name: 'img_show', icon: 'chestClosed', size: CHEST_SIZE });
  private readonly skulls = Array.from({ length: MAX_DEATHS }, () => make(Icon, { icon: 'fallen', size: 52 }));
  private readonly txt_deadcount = make(Label, { name: 'txt_deadcount', look: 'heading', color: good, text: '0' });
  private readonly cells = ['cell0', 'cell1'].map((name) =>
    Object.assign(uiServices.createItemCell(CELL_SIZE), { name }),
  );

  view = () => (
    <Popup
      title="Challenger's Glory"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 270 }}>
        {this.scene}
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 22 }}>
          {this.img_show}
        </Row>
      </Box>
      <Row gap={12} justify="center" style={{ height: 56 }}>
        {this.skulls}
      </Row>
      <Row justify="center" gap={10}>
        <Label color={muted} text="Death Count:" />
        {this.txt_deadcount}
      </Row>
      <RichText
        align="center"
        text="Complete with <color=#2EEF15>≤5 deaths</color> for <color=#ffa64c>[Glory Reward]</color>"
      />
      <Column skin="sunk" gap={10} style={{ padding: 14, paddingTop: 10 }}>
        <Label look="heading" text="Glory Rewards" />
        <Row gap={12} justify="center">
          {this.cells}
        </Row>
        <Label align="center" look="small" color={muted} text="Chest contains all raid zone Gear/materials" />
      </Column>
      <Foot>
        <Button name="btnConfirm" text="Confirm" grow={1} onTap={this.onClickCloseBtn} />
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_336, (deaths) => this.showDeaths(deaths.it));
    this.showDeaths(0);
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_336);
    const rewards = fubenTable.get(GlobalData.playerData.curMapId)?.teamDeadReward ?? [];
    for (const [i, cell] of this.cells.entries()) {
      const [, tempId, count] = rewards[i] ?? [];
      cell.visible = !!tempId;
      if (tempId) cell.init({ tempId, count: Number(count) });
    }
  }

  /** Shows the number of deaths. With too many, the picture turns dark, as the chest is lost. */
  private showDeaths(count: number): void {
    const isLost = isChestLost(count);
    this.scene.makeDrawing = chestHall(isLost);
    this.img_show.tint = isLost ? LOST_TINT : '#FFFFFF';
    this.txt_deadcount.text = `${count}`;
    this.txt_deadcount.color = isLost ? bad : good;
    for (const [i, skull] of this.skulls.entries()) skull.node.alpha = i < count ? 1 : 0.22;
    for (const { node } of this.cells) node.tint = isLost ? LOST_TINT : '#FFFFFF';
  }
}
