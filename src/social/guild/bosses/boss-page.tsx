/*
 * Shows one guild boss at a time on a stage, with his damage bar, chest and attackers, above a
 * strip to choose from and the buttons to fight. Data comes in through the list setter, which
 * works out the locks, picks a boss and hands him to showBoss; a tap on the strip enters at
 * showBoss directly. That method fills all parts and then asks the server for the attackers, who
 * arrive later. The page never loads the bosses itself: after attacks, unlocks, claims and the end
 * of the countdown it calls onStale and expects a new list.
 */
import { MyUtils } from '../../../core/my-utils';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { RulesButton } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Stage } from '../../../ui/kit/showcase/stage';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { ChestButton } from '../../../ui/rewards/chest-track';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { BestHunters, type Hunter } from './best-hunters';
import { chestStateOf, msUntilRevival } from './boss-checks';
import { BossFoot } from './boss-foot';
import { type BossStatus, bossSkyQuality, bossStatuses, nextBossOf } from './boss-statuses';
import { BossStrip } from './boss-strip';
import { type BossAttack, LastAttacks } from './last-attacks';

const { muted, text } = textColor.vellum;

/** Page with the guild's bosses: the chosen one on a stage, and all of them below. */
export class BossPage extends Column {
  onRules?: () => void;
  /** Called when the bosses have to be requested again. */
  onStale?: () => void;
  /** Id of the boss who is chosen with the next list; empty for none. */
  wantedId = '';
  private bosses: readonly BossStatus[] = [];
  private chosenId = '';
  /**
   * Attackers of the chosen boss. They are kept here because they arrive in two separate answers,
   * while the last attacks are drawn from both lists.
   */
  private hunters: readonly Hunter[] = [];
  private attacks: readonly BossAttack[] = [];
  private readonly txtChests = make(Label, { look: 'small', color: text });
  private readonly timer = make(TimerComp, { name: 'timer', look: 'small', color: text });
  private readonly stage = make(Stage, {
    right: (
      <Box style={{ width: 60, height: 60 }}>
        <RulesButton side={{ right: 0, top: 0 }} onTap={() => this.onRules?.()} />
      </Box>
    ),
    over: (
      <Row justify="space-between" style={{ position: 'absolute', left: 0, right: 0, bottom: 0, height: 44 }}>
        <Row gap={6}>
          <Icon icon="chestClosed" size={34} />
          <Column>{[<Label look="small" color={muted} text="Personal Chest:" />, this.txtChests]}</Column>
        </Row>
        <Row gap={6}>
          <Icon icon="time" size={34} />
          <Column>{[<Label look="small" color={muted} text="Reset in" />, this.timer]}</Column>
        </Row>
      </Row>
    ),
  });
  private readonly bar = make(ProgressBar, { kind: 'rage', text: '', style: { flexGrow: 1 } });
  private readonly chest = make(ChestButton, {
    name: 'btnChest',
    style: { marginLeft: -16 },
    onTap: () => this.openChest(),
  });
  private readonly best = make(BestHunters, { name: 'btnRank', onTap: () => this.openDamageStats(0) });
  private readonly last = make(LastAttacks, { name: 'btnRecord', onTap: () => this.openDamageStats(1) });
  private readonly cards = make(BossStrip, { onChoose: (boss: BossStatus) => this.showBoss(boss) });
  private readonly foot = make(BossFoot, { onDone: (isAttack) => this.handleDone(isAttack) });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 14;
    // When the countdown runs out the bosses have revived, so the shown states are out of date.
    // The next list starts the timer again.
    this.timer.init('{0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1, () => this.onStale?.());
  }

  view = () => [
    this.stage,
    <Row style={{ height: 60, marginVertical: -6 }}>{[this.bar, this.chest]}</Row>,
    <Column gap={10}>{[this.best, this.last]}</Column>,
    this.cards,
    this.foot,
  ];

  /** Shows the bosses. Without a choice of the player, the first one who can be fought is on the stage. */
  set list(bosses: readonly GuildBoss[]) {
    this.bosses = bossStatuses(bosses);
    this.timer.startTimer(msUntilRevival(SvrTimeUtils.svrCurTime));
    // A wanted boss goes before the one chosen so far. If the id isn't in the list, or neither is
    // set, nextBossOf decides; it gives undefined for an empty list, and then nothing is drawn.
    const boss = this.bosses.find(({ row }) => row.id === (this.wantedId || this.chosenId)) ?? nextBossOf(this.bosses);
    // The wish holds for a single list. If it stayed, each later update would pull the player back
    // to that boss.
    this.wantedId = '';
    if (boss) this.showBoss(boss);
  }

  /** Redraws the page after a change of the guild's funds or level. */
  redraw(): void {
    // Goes through the setter with the raw states, because the locks depend on the guild's level
    // and the player's rank and have to be worked out anew.
    this.list = this.bosses.map(({ state }) => state);
  }

  private get shownBoss(): BossStatus | undefined {
    return this.bosses.find(({ row }) => row.id === this.chosenId);
  }

  private showBoss(boss: BossStatus): void {
    const { row, state, lock } = boss;
    // Has to be compared before chosenId is overwritten. It separates a change of boss from an
    // update of the same one.
    const isNew = this.chosenId !== row.id;
    this.chosenId = row.id;
    this.stage.show({
      name: row.name,
      model: `monster/${row.model}`,
      picture: '',
      quality: bossSkyQuality(row),
      note: 'Guild Boss',
      state: lock === undefined ? 'owned' : 'locked',
    });
    this.txtChests.text = `${state.lefttimeBox} / ${row.maxChest}`;
    const part = state.sumDamage / row.needDamage;
    // For another boss the bar jumps to its place; for the same one it runs there, so that new
    // damage is seen as movement. 50 of 100 damage gives 0.5.
    if (isNew) this.bar.part = part;
    else this.bar.runTo(part);
    const [damage, goal] = [state.sumDamage, row.needDamage].map((amount) => MyUtils.formatNum(amount));
    this.bar.text = `Total Guild Member DMG: ${damage} / ${goal}`;
    this.chest.state = chestStateOf(state);
    this.cards.show(this.bosses, boss);
    this.foot.show(boss);
    // Without this the former boss's attackers would stand beside the new one until the answers
    // come. On an update of the same boss the old lists stay, which avoids a flicker.
    if (isNew) Object.assign(this, { hunters: [], attacks: [] });
    this.showAttackers();
    this.requestAttackers(row.id);
  }

  private requestAttackers(mapId: string): void {
    // Each answer brings one of the two lists, and Object.assign leaves the other untouched, so
    // they may come in either order.
    const hear = (news: { hunters?: readonly Hunter[]; attacks?: readonly BossAttack[] }) => {
      Object.assign(this, news);
      this.showAttackers();
    };
    queryServer(this, MsgId.C2S_275, { str: mapId }, ({ arenaRankPlayer }) => hear({ hunters: arenaRankPlayer }));
    queryServer(this, MsgId.C2S_276, { str: mapId }, ({ logs }) => hear({ attacks: logs }));
  }

  private showAttackers(): void {
    this.best.hunters = this.hunters;
    this.last.show(this.attacks, this.hunters);
  }

  private openDamageStats(tab: number): void {
    const mapId = this.chosenId;
    // The dialog opens with the answer, not with the tap. The id is read beforehand, so the dialog
    // gets the boss that was asked for even if another is chosen meanwhile.
    sendRequest(this, MsgId.C2S_275, { str: mapId }, (msg) =>
      LayerManager.showDlgById(DialogName.GuildBossHarmDlgUI, { msg, mapId, tab }),
    );
  }

  /** Animates the boss after an attack, and has the bosses requested again. */
  private handleDone(isAttack: boolean): void {
    // Only quick challenges end up here with isAttack set, so this is the attack that the player
    // sees in place of the fight.
    if (isAttack) this.stage.playAttack();
    this.onStale?.();
  }

  private openChest(): void {
    const { shownBoss: boss } = this;
    if (!boss) return;
    const { row, state } = boss;
    // The table holds pairs of strings: ['I1', '2'] becomes tempId 'I1' with a count of 2.
    const awards = row.awards.map(([tempId, count]) => ({ tempId, count: Number(count) }));
    // A chest that isn't earned yet, or is already claimed, only shows what is in it.
    if (chestStateOf(state) !== 'claimable') {
      TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items: awards }, target: this.chest.node });
      return;
    }
    const { weekJXNum = 0 } = GuildManager.getGuildInfo();
    // Checked here so that the player learns the number of donations he needs: with 2 of 3 he
    // reads the message and no request is sent. A missing count is taken as 0.
    if (weekJXNum < row.awardsCondition) {
      MsgManager.showText(`Guild Donate for ${row.awardsCondition} times to claim`);
      return;
    }
    // The panel shows the awards from the table, since the answer isn't read. The new list then
    // brings the chest's claimed state.
    sendRequest(this, MsgId.C2S_273, { str: row.id }, () => {
      PopManager.showRewardPanel(awards);
      this.onStale?.();
    });
  }
}
