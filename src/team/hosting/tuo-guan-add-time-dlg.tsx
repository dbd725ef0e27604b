import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { TASK_STATUS } from '../../core/record/quests';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { TaskManager } from '../../hud/tasks/task-manager';
import { ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { circle, type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { swell } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { seeded } from '../../ui/kit/random';
import { Scene } from '../../ui/kit/scene';
import { Seal } from '../../ui/kit/seal';
import { wear } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { whileFree } from '../../ui/messages/while-free';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { ListItem } from '../../ui/widgets/list-item';
import { AIManager } from './ai-manager';
import { longerTable } from './tables';

type Task = Body<'RobotAccepttask'>['robotTask'][number];

const { TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const HIGH = 230;
const LIST = 690;
const BUTTON = 116;
const { good, muted } = textColor.vellum;
const between = seeded(8);
const stars: Drawing = Array.from({ length: 46 }, () => ({
  d: circle(between(0, 654), between(0, 150), between(0.9, 2.6)),
  fill: '#FFF3D2',
  alpha: between(0.3, 1),
}));

/** A night that could be longer. */
const night: Drawing = [
  { d: rect(0, 0, 654, HIGH), fill: fade(0, HIGH, '#101540', '#3A3C8C', '#8A74BE') },
  ...stars,
  { d: circle(120, 84, 50), fill: '#FFF3D2' },
  { d: circle(142, 72, 44), fill: '#1A2058' },
  { d: 'M0 176Q110 128 240 170T470 158T654 174V230H0Z', fill: '#4A4C96' },
  { d: 'M0 206Q160 170 330 194T654 200V230H0Z', fill: '#2B3270' },
];

class LongerTask extends ListItem<Task> {
  onLeave: () => void = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = { height: 108, alignItems: 'center', gap: 14, paddingHorizontal: 16, paddingBottom: 4 };
  }

  protected override updateByDataSource(): void {
    const { dataSource: task } = this;
    const row = longerTable.get(task?.id ?? '');
    if (!task || !row) return;
    const { status } = task;
    const done = task.list[0]?.it2 ?? 0;
    const { finishCondition, finishConditionPars } = row;
    const [, target] = TaskManager.getTaskConditions(done, finishCondition, finishConditionPars as never, row as never);
    const need = Number(target);
    wear(this, status === TASK_STATE_COMPLETE ? 'rowOwn' : 'row');
    this.node.alpha = status === TASK_STATE_PASSED ? 0.72 : 1;
    this.refill([
      <Column align="center" style={{ width: 74 }}>
        <Label look="step" color={good} text={`+${row.addTimeLimit}`} />
        <Label look="small" color={muted} text="Hour" />
      </Column>,
      <Column grow={1} gap={9} style={{ flexBasis: 0 }}>
        <Label look="heavy" text={row.desc} fit />
        {make(ProgressBar, { text: `${Math.min(done, need)}/${need}`, part: Math.min(1, done / need) })}
      </Column>,
      this.makeEnd(task, row.cmd),
    ]);
  }

  private makeEnd({ id, status }: Task, command: readonly string[]) {
    if (status === TASK_STATE_PASSED)
      return (
        <Row justify="center" style={{ width: BUTTON }}>
          <Icon icon="done" size={44} />
        </Row>
      );
    if (status === TASK_STATE_COMPLETE)
      return (
        <Button
          name="btnClaim"
          text="Claim"
          look="primary"
          size="small"
          style={{ width: BUTTON }}
          onTap={(button) => ask(button, MsgId.C2S_412, { str: id })}
        >
          <Seal count={0} />
        </Button>
      );
    if (command.length > 0)
      return <Button name="btnGo" text="Go" size="small" style={{ width: BUTTON }} onTap={() => this.go(command)} />;
    return (
      <Row justify="center" style={{ width: BUTTON }}>
        <Label look="chip" color={muted} text="Incomplete" />
      </Row>
    );
  }

  private go(command: readonly string[]): void {
    whileFree(() => {
      this.onLeave();
      CmdUtils.doCmdOption(command);
    });
  }
}

/** What makes his nights longer. */
export class TuoGuanAddTimeDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly lbTuoGuanTime = make(Label, {
    ...{ name: 'lbTuoGuanTime', look: 'triumph', color: textColor.ink.gold },
  });
  private readonly rewardList = new List<LongerTask, Task>({
    name: 'rewardList',
    gap: 10,
    makeRow: () => make(LongerTask, { onLeave: () => this.leave() }),
  });

  view = () => (
    <Popup
      title="Increase AFK Duration"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, alignItems: 'stretch' }}
    >
      <Box style={{ height: HIGH }}>
        <Scene makeDrawing={() => night} />
        <Row justify="center" gap={18} style={{ position: 'absolute', left: 60, right: 0, top: 0, bottom: 0 }}>
          <Icon icon="time" size={130} />
          <Column gap={2}>
            <Label look="nameTag" color={textColor.ink.text} text="AFK Time:" />
            {this.lbTuoGuanTime}
          </Column>
        </Row>
      </Box>
      <Box style={{ height: LIST, flexDirection: 'column' }}>{this.rewardList}</Box>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [EventType.TUOGUAN_TIME_UPDATE] });
  }

  override refresh(): void {
    this.draw();
    NetClient.sendMsg(MsgId.C2S_410);
  }

  private draw(): void {
    const manager = AIManager.getInstance();
    const text = `${manager.getTGMaxTime()} Hour`;
    if (this.lbTuoGuanTime.text && text !== this.lbTuoGuanTime.text) swell(this.lbTuoGuanTime.node, this);
    this.lbTuoGuanTime.text = text;
    this.rewardList.setData(manager.tasks);
  }

  private leave(): void {
    this.close();
    LayerManager.instance?.closeDlg(DialogName.TuoGuanGuaJi);
  }
}
