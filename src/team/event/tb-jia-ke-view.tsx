/*
 * Draws the page for one track from the certificate that the manager holds, and sends the player's
 * donations and claims. `refresh` requests the certificate and draws the stored one at once; the
 * manager's update event then draws the answer. Claims request the certificate again after
 * success, so new states arrive the same way. A donation first plays a flight of icons, which
 * holds back drawing until they land. `count` carries the held number from one draw to the next
 * and tells a first draw from a later one.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Counter } from '../../ui/kit/counter';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { pourIcons } from '../../ui/kit/pour';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { GiftState } from '../../ui/rewards/gift-state';
import { LevelTrack } from '../../ui/rewards/level-track';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { canReachNextLevel, certificateLevels, contributionItems, hasLevelReward, rewardStateOf } from './rewards';
import './icons';
import { questTable, Track } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const itemNames = { [Track.Jiake]: 'Shell', [Track.JieJing]: 'Crystal' } as const;
const itemIcons = { [Track.Jiake]: 'singingShell', [Track.JieJing]: 'clapperCrystal' } as const;
const { muted, text } = textColor.vellum;
/** State as a row shows it. Quests and levels can't be missed. */
const shownState = (state: GiftState | 'missed'): GiftState => (state === 'missed' ? 'open' : state);

/**
 * Page of the event dialog for one kind of contribution: the certificate with its levels, and quests for items to
 * contribute.
 */
export class TBJiaKeView extends BaseView {
  /**
   * Capitalized singular. The labels lowercase it or append a plain "s", as in "Shells Owned:", so
   * a name with an irregular plural would read wrongly.
   */
  private readonly word: string;
  private readonly exp = make(Counter, { name: 'exp', size: 24, color: text });
  private readonly bar = make(ProgressBar, { kind: 'layerGold', text: '' });
  private readonly levels = new LevelTrack();
  private readonly btnLevels = make(Button, {
    name: 'btnLevels',
    text: 'Claim',
    look: 'primary',
    size: 'small',
    onTap: () => this.claimLevels(),
    children: <Seal count={0} />,
  });
  private readonly quests = new List<TaskRow, Task>({
    name: 'taskList',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });
  private readonly stepper = make(NumberStepper, { name: 'stepper' });
  private readonly thing = make(GiftCells, { size: 56 });
  private readonly held = make(Label, { name: 'held', look: 'heading' });
  private readonly due = make(Seal, { count: 0 });
  private readonly btnDonate = make(Button, {
    name: 'btnDonate',
    text: 'Donate to Upgrade',
    look: 'primary',
    grow: 1,
    onTap: () => this.contribute(),
    children: this.due,
  });
  /** Number of items that the player had when the page was last updated; -1: not shown yet. */
  private count = -1;
  /** Whether contributed items are still flying to the certificate. Meanwhile the page isn't updated. */
  private isPouring = false;

  constructor(private readonly track: Track = Track.Jiake) {
    super();
    this.word = itemNames[track];
  }

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 10 };
    return [
      <Row justify="space-between" style={{ height: 66, paddingBottom: 6 }}>
        <Label look="heading" text={`${this.word} Certificate`} />
        <Row gap={8}>
          <Label look="caption" color={muted} text="Current EXP" />
          {[this.exp, this.btnLevels]}
        </Row>
      </Row>,
      this.bar,
      this.levels,
      <Row justify="space-between" style={{ marginTop: -4, marginBottom: -8 }}>
        <Label look="small" color={muted} text={`Each ${this.word.toLowerCase()} you donate: 1 EXP`} />
        <Label look="small" color={muted} text="Repeatable reward after each upgrade" />
      </Row>,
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
    // Item changes matter too: the held number, the stepper's limit and the seal on the donate
    // button depend on the player's items as well as on the certificate.
    drawnBy(this, () => this.draw(), { on: [EventType.JUANXIAN_UPDATE, EventType.ITEM_CHANGE] });
  }

  override refresh(): void {
    this.requestCertificate();
    // Makes the next draw count as the first one: the EXP is set without running up, and the
    // stepper starts again with all held items.
    this.count = -1;
    this.draw();
  }

  private requestCertificate(): void {
    queryServer(this, MsgId.C2S_1206, { it: this.track });
  }

  private draw(): void {
    // Updates during the flight are dropped, not queued. Nothing is lost, because the manager
    // keeps the newest certificate and `land` draws again at the end.
    if (this.isPouring) return;
    const { track } = this;
    const { exp, levels, next } = certificateLevels(track);
    const need = next?.exp ?? 0;
    this.exp.format = (amount) => `${withCommas(amount)}/${withCommas(need)}`;
    // The EXP runs up only if the page was already drawn and the value differs: going from 120 to
    // 150 on an open page runs, a first draw sets 150 directly. This has to happen before
    // `drawHeldItems`, which overwrites `count`.
    if (this.count < 0 || this.exp.amount === exp) this.exp.amount = exp;
    else this.exp.runTo(exp);
    // Compares total EXP with the total that the next level needs, not with the part gained since
    // the last level: 150 of 200 gives 0.75. If no listed level lies above the player's EXP,
    // `need` is 0 and the bar gets 0 instead of the result of a division by zero.
    this.bar.runTo(need && exp / need);
    this.bar.text = next ? `To Lv ${next.level}` : '';
    this.levels.levels = levels.map(({ row: { level, award }, state }) => ({
      level,
      item: award,
      state: shownState(state),
    }));
    this.btnLevels.visible = hasLevelReward(track);
    // Quests whose id isn't in the quest table yield an empty array in `toTask`, so they don't
    // appear in the list.
    this.quests.setData((TBActivityManager.getInstance().certificateOf(track)?.tasks ?? []).flatMap(toTask));
    this.drawHeldItems();
  }

  /**
   * Shows the items that the player holds. The stepper starts with all of them; a number that the player has chosen
   * stays.
   */
  private drawHeldItems(): void {
    const { track, stepper } = this;
    const id = contributionItems[track];
    const count = getAllItemCountById(id);
    this.thing.items = [[id, 1]];
    this.held.text = withCommas(count);
    // At least 1 even with no items, since the stepper gets 1 as its value then. The inactive
    // button and the limit in `contribute` cover that case.
    const most = Math.max(1, count);
    // A stepper that stood at the former maximum follows the new one. With 10 held and 10 chosen,
    // a gain of 5 moves it to 15; with 4 chosen it stays at 4. If only 3 items remain, 4 is too
    // many and it drops to 3.
    if (this.count < 0 || stepper.value >= this.count || stepper.value > most) stepper.value = most;
    stepper.init(most, 1, 1);
    // Stored only after the stepper was compared with the former number; earlier, a stepper at the
    // old maximum would no longer be recognized after a gain.
    this.count = count;
    this.btnDonate.active = count > 0;
    this.due.visible = canReachNextLevel(track);
  }

  private contribute(): void {
    // The stepper shows 1 even when the player holds nothing; the smaller number is then 0, so the
    // request never names more items than the last draw counted.
    const count = Math.min(this.stepper.value, this.count);
    sendRequest(this.btnDonate, MsgId.C2S_1207, { it1: this.track, it2: count }, () => {
      NetClient.sendMsg(MsgId.C2S_1215);
      this.flyToCertificate(count);
    });
  }

  /** Lets the contributed items fly into the certificate. */
  private flyToCertificate(count: number): void {
    const { thing, bar, track } = this;
    // Set before the icons start, so that certificate and item updates arriving meanwhile don't
    // move the bar and the held number ahead of the flight.
    this.isPouring = true;
    // Runs as the callback of the flight. The flag is cleared first, because `draw` returns early
    // while it is set. The page may be gone by then, hence the check before drawing.
    const land = () => {
      this.isPouring = false;
      if (this.isValid) this.draw();
    };
    // Both ends are the centers of their nodes, given in each node's own coordinates.
    const from = { node: thing.node, x: thing.node.width / 2, y: thing.node.height / 2 };
    const to = { node: bar.node, x: bar.node.width / 2, y: bar.node.height / 2 };
    pourIcons(itemIcons[track], from, to, land, count);
  }

  private claimLevels(): void {
    // The request names only the track, not a level. The certificate is fetched again afterwards,
    // and its update event redraws the levels and this button.
    sendRequest(this.btnLevels, MsgId.C2S_1208, { it: this.track }, () => this.requestCertificate());
  }

  private claim({ id }: Task, button: Button): void {
    sendRequest(button, MsgId.C2S_1204, { intValue: this.track, strValue: id }, () => this.requestCertificate());
  }
}

/** Converts a quest from the server's message to a row of the list. */
function toTask({ strValue, intValue, intValue2 }: Body<'JuanXianPanel'>['tasks'][number]): Task[] {
  const row = questTable.get(strValue);
  if (!row) return [];
  const { id, text, need, award, cmd } = row;
  // Closes the event dialog before the command leads the player elsewhere. The command gets a copy
  // of the array, so the table row can't be changed through it.
  const go = () => {
    LayerManager.instance?.closeDlg(DialogName.TBActivityDlg);
    CmdUtils.doCmdOption([...cmd]);
  };
  // Progress is capped at the goal: 7 of 5 shows as 5. A quest with an empty command spreads 0,
  // which adds nothing, so its row gets no `onGo`.
  return [
    {
      id,
      text,
      need,
      done: Math.min(need, intValue2),
      items: [award],
      state: shownState(rewardStateOf(intValue)),
      ...(cmd.length && { onGo: go }),
    },
  ];
}
