import { HurtTongJi } from '../../combat/figures/hurt-tong-ji';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { appear } from '../../ui/kit/appear';
import { Box, fillParent, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { uiServices } from '../../ui/services';
import { AutoSwitch } from './auto-switch';
import { BossList } from './boss-list';
import { closeExitQuestion, confirmExit, isExitBlocked, leaveRun } from './leave-run';
import { PartyColumn } from './party-column';
import { RunButtons } from './run-buttons';
import { RunClock } from './run-clock';
import { areAllBossesDead, type RunKind, type RunState } from './run-kind';
import { WayToBoss } from './way-to-boss';

/** Distance of the boss list from the top. During a fight the plate of the boss is in the same place. */
const BOSS_LIST_TOP = 190;
const HALF_PULSE_SECONDS = 0.8;
/** Opacity of the Damage button as long as there are no statistics. */
const INACTIVE_ALPHA = 0.5;

/**
 * Base of the screens that lie over the world during a run: the next boss, the team, the time, the statistics, and the
 * exit. A subclass says for each map which messages fill these parts, and what is asked of players who want to leave.
 */
export abstract class RunView extends BaseView {
  protected mapId = '';
  protected run: RunState = {};
  protected readonly bosses = make(BossList, {
    name: 'fubenNode',
    style: { position: 'absolute', left: 12, top: BOSS_LIST_TOP },
  });
  private readonly way = new WayToBoss();
  private readonly party = new PartyColumn();
  protected readonly clock = make(RunClock, { style: { position: 'absolute', right: 12, top: 124 } });
  private readonly hurtTongJiView = make(HurtTongJi, { name: 'hurtTongJiView', hasButton: false });
  private readonly btnDamage = (
    <EdgeButton name="btnDamage" icon="power" text="Damage" onTap={() => this.openStatistics()} />
  );
  /** Background of the exit sign. Pulses behind the text, which doesn't move. */
  private readonly plate = make(Box, { skin: 'plateGold', style: fillParent });
  private readonly nodeExitGuide = make(Row, {
    name: 'nodeExitGuide',
    visible: false,
    style: { position: 'absolute', right: 100, top: 222, height: 50, paddingHorizontal: 22 },
    onTap: () => this.onExit(),
    children: [this.plate, <Label look="heavy" color={textColor.ink.gold} text="Click to Exit" />],
  });
  private kind?: RunKind;
  /** Whether the player leads the team. `undefined`: not known yet. */
  private isLeader?: boolean;
  /** Whether the time of the run is over. After that only unopened chests can be lost. */
  private isTimeUp = false;
  /** Last question that the player was asked before leaving. */
  private exitQuestion?: RunKind['questions'][number];
  private readonly messageEvents = EventProxy.create(this.node);

  protected abstract kindOf(mapId: string): RunKind;

  /** Makes additional buttons, which stand below the Damage button. */
  protected makeButtons(): Component[] {
    return [];
  }

  /** Makes the part that shows the other players. */
  protected makeTeamPart(): Component {
    return this.party;
  }

  view = () => {
    this.style = fillParent;
    this.bosses.onGo = (id) => runUnlessAfk(() => this.way.walkToBoss(id));
    this.way.onWait = () => this.bosses.highlightGoButton();
    return [
      this.makeTeamPart(),
      this.clock,
      <AutoSwitch />,
      <RunButtons>
        <EdgeButton name="tuichuBtn" icon="leave" text="Exit" onTap={() => this.onExit()} />
        {[this.btnDamage, ...this.makeButtons()]}
      </RunButtons>,
      this.nodeExitGuide,
      this.bosses,
      this.way,
      this.hurtTongJiView,
    ];
  };

  override onLoad(): void {
    this.hasStatistics = this.bosses.visible = false;
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.resetRun());
    this.on.handleMessage(MsgId.S2C_318, ({ timeout }) => this.endRun(!!timeout));
    for (const end of [MsgId.S2C_280, MsgId.S2C_751] as const) this.on.handleMessage(end, () => this.endRun());
    this.on.handleMessage(MsgId.S2C_340, (figures) => {
      if (!this.hasStatistics) {
        this.hasStatistics = true;
        HurtTongJi.cacheHurtState.clear();
        HurtTongJi.cacheCureState.clear();
      }
      this.hurtTongJiView.refresh(figures);
    });
  }

  /**
   * Subscribes to the state of the run and requests it, also when the player changes from one dungeon to another or
   * revives.
   */
  override refresh(): void {
    const { curMapId } = GlobalData.playerData;
    const kind = this.kindOf(curMapId);
    this.mapId = curMapId;
    this.kind = kind;
    this.messageEvents.destroy();
    for (const source of kind.sources) {
      source.subscribe(this.messageEvents, (news) => this.applyState(news));
      source.request(this, curMapId);
    }
  }

  /** Hides the boss list while the plate of a boss is shown in its place. */
  override update(): void {
    const isShown = !!this.run.bosses?.length && !uiServices.isBossThere();
    if (isShown === this.bosses.visible) return;
    this.bosses.visible = isShown;
    if (isShown) appear(this.bosses.node, 'gain');
  }

  protected applyState(news: RunState): void {
    const wasDone = areAllBossesDead(this.run);
    this.run = { ...this.run, ...news };
    // Closes the question if the player can't lose any more what it warns of.
    if (this.exitQuestion?.[0](this.stateForExitQuestion) === false) this.closeQuestion();
    const { left, bosses, members, chests } = news;
    if (left !== undefined) this.clock.remainingMs = left;
    if (bosses) {
      this.bosses.bosses = bosses;
      this.clock[this.kind?.isClimb ? 'realmBosses' : 'dungeonBosses'] = bosses;
      this.highlightExit(areAllBossesDead(this.run));
      if (!wasDone && areAllBossesDead(this.run)) this.onDone();
    }
    if (members) {
      this.party.members = members;
      this.updateLeader(!members.some(({ isLeader }) => isLeader));
    }
    if (chests !== undefined) this.clock.chestCount = chests;
  }

  /** Informs the player who has become the leader because the old one has left. */
  protected updateLeader(isSelf: boolean): void {
    if (isSelf && this.isLeader === false) MsgManager.showText('The leader left. You are the leader now.');
    this.isLeader = isSelf;
  }

  /** Called when the last boss is dead. */
  protected onDone(): void {}

  protected endRun(isLate = true): void {
    this.isTimeUp = isLate;
    this.closeQuestion();
  }

  private closeQuestion(): void {
    this.exitQuestion = undefined;
    closeExitQuestion();
  }

  protected leaveDungeon(): void {
    this.highlightExit(false);
    leaveRun(this.mapId);
  }

  /** Clears the state of the run when the player leaves the map. */
  protected resetRun(): void {
    this.run = {};
    this.isTimeUp = false;
    this.exitQuestion = this.isLeader = undefined;
    this.party.members = [];
    this.hasStatistics = false;
    this.highlightExit(false);
  }

  /** Whether somebody has dealt damage or healed. */
  private get hasStatistics(): boolean {
    return this.btnDamage.node.alpha === 1;
  }

  private set hasStatistics(has: boolean) {
    this.btnDamage.node.alpha = has ? 1 : INACTIVE_ALPHA;
  }

  private openStatistics(): void {
    if (this.hasStatistics) this.hurtTongJiView.onClickHandler(0);
    else MsgManager.showText('No damage yet.');
  }

  private highlightExit(isShown: boolean): void {
    if (isShown === this.nodeExitGuide.node.visible) return;
    this.nodeExitGuide.visible = isShown;
    const { node } = this.plate;
    stopMotions(node);
    node.scale.set(1);
    if (!isShown) return;
    animate(node, this)
      .to(HALF_PULSE_SECONDS, { scale: 0.9 }, 'sineInOut')
      .to(HALF_PULSE_SECONDS, { scale: 1 }, 'sineInOut')
      .repeat()
      .start();
  }

  /**
   * State on which the exit questions depend. When the time is over all bosses count as dead, as the entry can't be
   * lost any more.
   */
  private get stateForExitQuestion(): RunState {
    if (!this.isTimeUp) return this.run;
    return { ...this.run, bosses: this.run.bosses?.map((boss) => ({ ...boss, isDead: true })) };
  }

  private onExit(): void {
    if (isExitBlocked()) return;
    const canLose = !this.isTimeUp || !!this.run.unopened;
    const question = canLose ? this.kind?.questions.find(([isDue]) => isDue(this.stateForExitQuestion)) : undefined;
    const leave = () => {
      if (this.isValid && !isExitBlocked()) this.leaveDungeon();
    };
    this.exitQuestion = question;
    if (question) confirmExit(question[1], leave, question[2]);
    else leave();
  }
}
