import { HurtTongJi } from '../../combat/figures/hurt-tong-ji';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { appear } from '../../ui/kit/appear';
import { Box, Row, whole } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { whileFree } from '../../ui/messages/while-free';
import { uiServices } from '../../ui/services';
import { AutoSwitch } from './auto-switch';
import { BossList } from './boss-list';
import { askToLeave, leaveRun, mustStay, stopAsking } from './leave-run';
import { PartyColumn } from './party-column';
import { RunButtons } from './run-buttons';
import { RunClock } from './run-clock';
import { isDone, type RunKind, type RunState } from './run-kind';
import { WayToBoss } from './way-to-boss';

/** Where the next boss stands, and then the fight with him. */
const TOP = 190;
const BREATH = 0.8;
/** "Damage", as long as there is nothing to tell. */
const PALE = 0.5;

/**
 * What lies over the world in every run: who comes next, the party, the time, who has done how much, and the way out. A
 * screen says by map which messages fill these pieces, and what is asked of whoever leaves.
 */
export abstract class RunView extends BaseView {
  protected mapId = '';
  protected run: RunState = {};
  protected readonly bosses = make(BossList, {
    name: 'fubenNode',
    style: { position: 'absolute', left: 12, top: TOP },
  });
  private readonly way = new WayToBoss();
  private readonly party = new PartyColumn();
  protected readonly clock = make(RunClock, { style: { position: 'absolute', right: 12, top: 124 } });
  private readonly hurtTongJiView = make(HurtTongJi, { name: 'hurtTongJiView', hasButton: false });
  private readonly btnDamage = (
    <EdgeButton name="btnDamage" icon="power" text="Damage" onTap={() => this.openFigures()} />
  );
  /** It breathes behind the words, which stand still. */
  private readonly plate = make(Box, { skin: 'plateGold', style: whole });
  private readonly nodeExitGuide = make(Row, {
    name: 'nodeExitGuide',
    visible: false,
    style: { position: 'absolute', right: 100, top: 222, height: 50, paddingHorizontal: 22 },
    onTap: () => this.onExit(),
    children: [this.plate, <Label look="heavy" color={textColor.ink.gold} text="Click to Exit" />],
  });
  private kind?: RunKind;
  /** Whether the player himself leads the others. */
  private isLeader?: boolean;
  /** Its time has run out: only unopened chests can still be lost. */
  private isLate = false;
  /** What whoever wanted to leave was asked last. */
  private asked?: RunKind['questions'][number];
  private readonly ears = EventProxy.create(this.node);

  protected abstract kindOf(mapId: string): RunKind;

  /** Between "Damage" and what lies below it. */
  protected makeButtons(): Component[] {
    return [];
  }

  /** Those who are here with the player. */
  protected makeParty(): Component {
    return this.party;
  }

  view = () => {
    this.style = whole;
    this.bosses.onGo = (id) => whileFree(() => this.way.setOut(id));
    this.way.onWait = () => this.bosses.beckon();
    return [
      this.makeParty(),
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
    this.hasFigures = this.bosses.visible = false;
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.forget());
    this.on.hear(MsgId.S2C_318, ({ timeout }) => this.end(!!timeout));
    for (const end of [MsgId.S2C_280, MsgId.S2C_751] as const) this.on.hear(end, () => this.end());
    this.on.hear(MsgId.S2C_340, (figures) => {
      if (!this.hasFigures) {
        this.hasFigures = true;
        HurtTongJi.cacheHurtState.clear();
        HurtTongJi.cacheCureState.clear();
      }
      this.hurtTongJiView.refresh(figures);
    });
  }

  /** Also when he comes from one such place to another, or gets up again there. */
  override refresh(): void {
    const { curMapId } = GlobalData.playerData;
    const kind = this.kindOf(curMapId);
    this.mapId = curMapId;
    this.kind = kind;
    this.ears.destroy();
    for (const source of kind.sources) {
      source.hear(this.ears, (news) => this.take(news));
      source.ask(this, curMapId);
    }
  }

  /** The plate of a boss takes the place of the way to him. */
  override update(): void {
    const isShown = !!this.run.bosses?.length && !uiServices.isBossThere();
    if (isShown === this.bosses.visible) return;
    this.bosses.visible = isShown;
    if (isShown) appear(this.bosses.node, 'gain');
  }

  protected take(news: RunState): void {
    const wasDone = isDone(this.run);
    this.run = { ...this.run, ...news };
    // Whoever hesitates may lose something else by now.
    if (this.asked?.[0](this.atStake) === false) this.stopAsking();
    const { left, bosses, members, chests } = news;
    if (left !== undefined) this.clock.left = left;
    if (bosses) {
      this.bosses.bosses = bosses;
      this.clock[this.kind?.isClimb ? 'climb' : 'fallen'] = bosses;
      this.showWayOut(isDone(this.run));
      if (!wasDone && isDone(this.run)) this.onDone();
    }
    if (members) {
      this.party.members = members;
      this.tellLeader(!members.some(({ isLeader }) => isLeader));
    }
    if (chests !== undefined) this.clock.chests = chests;
  }

  /** When the leader leaves, whoever leads on hears of it. */
  protected tellLeader(isSelf: boolean): void {
    if (isSelf && this.isLeader === false) MsgManager.showText('The leader left. You are the leader now.');
    this.isLeader = isSelf;
  }

  /** The last boss has fallen. */
  protected onDone(): void {}

  protected end(isLate = true): void {
    this.isLate = isLate;
    this.stopAsking();
  }

  private stopAsking(): void {
    this.asked = undefined;
    stopAsking();
  }

  protected leave(): void {
    this.showWayOut(false);
    leaveRun(this.mapId);
  }

  /** He leaves for another map. */
  protected forget(): void {
    this.run = {};
    this.isLate = false;
    this.asked = this.isLeader = undefined;
    this.party.members = [];
    this.hasFigures = false;
    this.showWayOut(false);
  }

  /** Somebody has struck, or healed. */
  private get hasFigures(): boolean {
    return this.btnDamage.node.alpha === 1;
  }

  private set hasFigures(has: boolean) {
    this.btnDamage.node.alpha = has ? 1 : PALE;
  }

  private openFigures(): void {
    if (this.hasFigures) this.hurtTongJiView.onClickHandler(0);
    else MsgManager.showText('No damage yet.');
  }

  private showWayOut(isShown: boolean): void {
    if (isShown === this.nodeExitGuide.node.visible) return;
    this.nodeExitGuide.visible = isShown;
    const { node } = this.plate;
    stopMotions(node);
    node.scale.set(1);
    if (!isShown) return;
    move(node, this).to(BREATH, { scale: 0.9 }, 'sineInOut').to(BREATH, { scale: 1 }, 'sineInOut').repeat().start();
  }

  /** When its time has run out, a run is over: nobody can still lose his entry. */
  private get atStake(): RunState {
    if (!this.isLate) return this.run;
    return { ...this.run, bosses: this.run.bosses?.map((boss) => ({ ...boss, isDead: true })) };
  }

  private onExit(): void {
    if (mustStay()) return;
    const canLose = !this.isLate || !!this.run.unopened;
    const question = canLose ? this.kind?.questions.find(([isDue]) => isDue(this.atStake)) : undefined;
    const leave = () => {
      if (this.isValid && !mustStay()) this.leave();
    };
    this.asked = question;
    if (question) askToLeave(question[1], leave, question[2]);
    else leave();
  }
}
