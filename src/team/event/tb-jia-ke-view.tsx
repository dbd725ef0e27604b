import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { getAllItemCountById } from '../../items/model/holdings';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { GiftState } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { LevelTrack } from '../../ui/rewards/level-track';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { hasLevel, stateOf, things } from './gifts';
import { levelTable, questTable, Track } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const words = { [Track.Jiake]: 'Shell', [Track.JieJing]: 'Crystal' } as const;
const { muted } = textColor.vellum;
/** A quest that was missed isn't there. */
const known = (state: GiftState | 'missed'): GiftState => (state === 'missed' ? 'open' : state);

/** Giving raises the certificate; what can be given comes from the quests below. */
export class TBJiaKeView extends BaseView {
  private readonly word: string;
  private readonly exp = make(Label, { name: 'exp', look: 'heavy' });
  private readonly bar = make(ProgressBar, { kind: 'layerGold', text: '' });
  private readonly levels = new LevelTrack();
  private readonly btnLevels = make(Button, {
    ...{ name: 'btnLevels', text: 'Claim', look: 'primary', size: 'small' },
    onTap: () => this.claimLevels(),
    children: <Seal count={0} />,
  });
  private readonly quests = new List<TaskRow, Task>({
    name: 'taskList',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });
  private readonly stepper = make(NumberStepper, { name: 'count' });
  private readonly thing = make(GiftCells, { size: 56 });
  private readonly held = make(Label, { name: 'held', look: 'heading' });
  private readonly btnDonate = make(Button, {
    ...{ name: 'btnDonate', text: 'Donate to Upgrade', look: 'primary', grow: 1 },
    onTap: () => this.give(),
  });
  private count = 0;

  constructor(private readonly track: Track = Track.Jiake) {
    super();
    this.word = words[track];
  }

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 10 };
    return [
      <Row justify="space-between" style={{ minHeight: 60 }}>
        <Label look="heading" text={`${this.word} Certificate`} />
        <Row gap={8}>
          <Label look="caption" color={muted} text="Current EXP" />
          {[this.exp, this.btnLevels]}
        </Row>
      </Row>,
      this.bar,
      this.levels,
      <Heading text={`${this.word} Quest`} />,
      this.quests,
      <Foot
        line={
          <Row justify="space-between" style={{ height: 66, paddingHorizontal: 8 }}>
            <Row gap={8}>
              {this.thing}
              <Label look="caption" color={muted} text={`${this.word}s Owned:`} />
              {this.held}
            </Row>
            {this.stepper}
          </Row>
        }
      >
        {this.btnDonate}
      </Foot>,
    ];
  };

  override onLoad(): void {
    this.btnDonate.onRefuse = () => MsgManager.showText(`You have no ${this.word.toLowerCase()}s to give.`);
    drawnBy(this, () => this.draw(), { on: [EventType.JUANXIAN_UPDATE, EventType.ITEM_CHANGE] });
  }

  override refresh(): void {
    this.ask();
    this.count = -1;
    this.draw();
  }

  private ask(): void {
    NetClient.sendMsg(MsgId.C2S_1206, { it: this.track });
  }

  private draw(): void {
    const { track } = this;
    const certificate = TBActivityManager.getInstance().certificateOf(track);
    const exp = certificate?.exp ?? 0;
    const rows = levelTable.all().filter(({ type }) => type === track);
    const next = rows.find((row) => row.exp > exp) ?? rows.at(-1);
    this.exp.text = `${withCommas(exp)}/${withCommas(next?.exp ?? 0)}`;
    this.bar.runTo(next ? Math.min(1, exp / next.exp) : 0);
    const stateAt = (level: number) => certificate?.list.find(({ it1 }) => it1 === level)?.it2 ?? 1;
    this.levels.levels = rows.map(({ level, award }) => ({
      ...{ level, item: award, state: known(stateOf(stateAt(level))) },
    }));
    this.btnLevels.visible = hasLevel(track);
    this.quests.setData((certificate?.tasks ?? []).flatMap((task) => this.taskOf(task)));
    this.drawHeld();
  }

  private taskOf({ strValue, intValue, intValue2 }: { strValue: string; intValue: number; intValue2: number }): Task[] {
    const row = questTable.get(strValue);
    if (!row) return [];
    const { id, text, need, award, cmd } = row;
    const go = () => {
      LayerManager.instance?.closeDlg(DialogName.TBActivityDlg);
      CmdUtils.doCmdOption([...cmd]);
    };
    return [
      {
        ...{ id, text, need, done: Math.min(need, intValue2), items: [award], state: known(stateOf(intValue)) },
        ...(cmd.length && { onGo: go }),
      },
    ];
  }

  /** The player begins with all that he has. */
  private drawHeld(): void {
    const id = things[this.track];
    const count = getAllItemCountById(id);
    this.thing.items = [[id, 1]];
    this.held.text = `${count}`;
    if (count !== this.count) this.stepper.init(Math.max(1, count), 1, 1);
    if (count !== this.count) this.stepper.value = Math.max(1, count);
    this.count = count;
    this.btnDonate.active = count > 0;
  }

  private give(): void {
    const body = { it1: this.track, it2: this.stepper.value };
    ask(this.btnDonate, MsgId.C2S_1207, body, () => NetClient.sendMsg(MsgId.C2S_1215));
  }

  private claimLevels(): void {
    ask(this.btnLevels, MsgId.C2S_1208, { it: this.track }, () => this.ask());
  }

  private claim({ id }: Task, button: Button): void {
    ask(button, MsgId.C2S_1204, { intValue: this.track, strValue: id }, () => this.ask());
  }
}
