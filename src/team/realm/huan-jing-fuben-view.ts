/*
 * Runs the screen of a floor in progress. Two server answers each deliver a part of the run's
 * state, which applyState passes on to the monster counter and, for the floor, to the rest of the
 * program. The result message ends the run and opens the settlement dialog.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { readMembers } from '../../dungeon/run/fuben-kinds';
import { answerSource, type RunKind, type RunState } from '../../dungeon/run/run-kind';
import { RunView } from '../../dungeon/run/run-view';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { uiServices } from '../../ui/services';
import { HuanjingManager } from './huanjing-manager';
import { MonsterCount } from './monster-count';

const noParameters = () => undefined;

/**
 * One answer brings the members and the floor, the other the time left and the number of monsters.
 * Either part can arrive without the other. The condition of the question is true at any time, so
 * leaving is asked about in each state.
 */
const floorRun: RunKind = {
  sources: [
    answerSource(MsgId.C2S_950, noParameters, (party) => ({ ...readMembers(party), floor: party.floor })),
    answerSource(MsgId.C2S_951, noParameters, ({ leftime, boxCount }) => ({ left: leftime, monsters: boxCount })),
  ],
  questions: [[() => true, 'Leave unfinished Phantom Realm?']],
};

/** Screen during a run on a floor of the illusion realm. */
export class HuanJingFubenView extends RunView {
  private readonly count = new MonsterCount();

  protected override readonly kindOf = () => floorRun;

  override onLoad(): void {
    super.onLoad();
    this.append(this.count);
    this.on.handleMessage(MsgId.S2C_952, (result) => {
      this.endRun();
      LayerManager.showDlgById(DialogName.HuanJingSettlementDlg, result);
    });
  }

  /** Hides the monster count while the panel of a boss is shown in its place. */
  override update(): void {
    super.update();
    // Stays hidden until a number of monsters is known. Zero is a known number, hence the
    // comparison with undefined.
    this.count.visible = this.run.monsters !== undefined && !uiServices.isBossThere();
  }

  protected override applyState(news: RunState): void {
    super.applyState(news);
    const { floor, monsters } = news;
    // News may hold just a part of the state. A missing value leaves the counter as it is.
    if (monsters !== undefined) this.count.monsters = monsters;
    if (floor === undefined) return;
    this.count.floor = floor;
    // Stored before the event goes out, so that listeners who read the floor from the manager get
    // the new one.
    HuanjingManager.huanjingFloor = floor;
    EventCenter.instance.emit(EventType.FUBEN_HUANJING_CENG_UPDATE);
  }

  protected override leaveDungeon(): void {
    NetClient.sendMsg(MsgId.C2S_214, { str: this.mapId });
  }
}
