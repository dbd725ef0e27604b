import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { taskOfCountedRow } from '../../hud/tasks/counted-tasks';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swell } from '../../ui/kit/animations';
import { circle, crescent, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { seededRandom } from '../../ui/kit/random';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { AIManager } from './ai-manager';
import { afkTimeTaskTable } from './tables';

const PICTURE_HEIGHT = 230;
const LIST_HEIGHT = 690;
const randomBetween = seededRandom(8);
const stars: Drawing = Array.from({ length: 46 }, () => ({
  d: circle(randomBetween(0, 654), randomBetween(0, 150), randomBetween(0.9, 2.6)),
  fill: '#FFF3D2',
  alpha: randomBetween(0.3, 1),
}));

/** Night sky behind the AFK time. */
const nightSky: Drawing = [
  { d: rect(0, 0, 654, PICTURE_HEIGHT), fill: verticalGradient(0, PICTURE_HEIGHT, '#101540', '#3A3C8C', '#8A74BE') },
  ...stars,
  { d: crescent(120, 84, 50), fill: '#FFF3D2' },
  { d: 'M0 176Q110 128 240 170T470 158T654 174V230H0Z', fill: '#4A4C96' },
  { d: 'M0 206Q160 170 330 194T654 200V230H0Z', fill: '#2B3270' },
];

/** Dialog with tasks that extend the AFK time. */
export class TuoGuanAddTimeDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly lbTuoGuanTime = make(Label, {
    name: 'lbTuoGuanTime',
    look: 'triumph',
    color: textColor.ink.gold,
  });
  private readonly rewardList = new List<TaskRow, Task>({
    name: 'rewardList',
    gap: 10,
    makeRow: () =>
      make(TaskRow, { compact: true, onClaim: ({ id }, button) => sendRequest(button, MsgId.C2S_412, { str: id }) }),
  });

  view = () => (
    <Popup
      title="Increase AFK Duration"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, alignItems: 'stretch' }}
    >
      <Box style={{ height: PICTURE_HEIGHT }}>
        <Scene makeDrawing={() => nightSky} />
        <Row justify="center" gap={18} style={{ position: 'absolute', left: 60, right: 0, top: 0, bottom: 0 }}>
          <Icon icon="time" size={130} />
          <Column gap={2}>
            <Label look="nameTag" color={textColor.ink.text} text="AFK Time:" />
            {this.lbTuoGuanTime}
          </Column>
        </Row>
      </Box>
      <Box style={{ height: LIST_HEIGHT, flexDirection: 'column' }}>{this.rewardList}</Box>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [EventType.TUOGUAN_TIME_UPDATE] });
  }

  override refresh(): void {
    this.draw();
    queryServer(this, MsgId.C2S_410);
  }

  private draw(): void {
    const manager = AIManager.getInstance();
    const text = `${manager.getTGMaxTime()} Hour`;
    if (this.lbTuoGuanTime.text && text !== this.lbTuoGuanTime.text) swell(this.lbTuoGuanTime.node, this);
    this.lbTuoGuanTime.text = text;
    this.rewardList.setData(
      manager.tasks.flatMap(({ id, status, list }) => {
        const row = afkTimeTaskTable.get(id);
        if (!row) return [];
        const task = taskOfCountedRow(row, status, list[0]?.it2 ?? 0, () => this.closeDialogs());
        return { ...task, gain: `+${row.addTimeLimit} Hour` };
      }),
    );
  }

  private closeDialogs(): void {
    this.close();
    LayerManager.instance?.closeDlg(DialogName.TuoGuanGuaJi);
  }
}
