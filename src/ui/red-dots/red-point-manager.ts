import { EventCenter, type EventKey } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { isTriggeredBy } from '../../core/record/update-triggers';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import type { Component } from '../../engine/component';
import { hasUrgentTask } from '../../engine/game';
import { guard } from '../../engine/report';
import { hasClaimable } from '../rewards/gift-state';
import { firstLook } from './first-look';
import { LitDots } from './lit-dots';
import { type RedDotCheck, redDots } from './red-dots';
import { RedPointComp } from './red-point-comp';
import type { RedPoint } from './red-point-id';

/** State of a holiday event, with a number for each tab. */
interface HolidayState {
  intValue: number;
  intValue2: number;
  intValue3: number;
  intValue4: number;
}

/** Task in the preview of coming features. */
interface PreviewTask {
  /** State of the task. 2: the reward can be claimed. */
  status: number;
}

/** Seconds between two attempts to run checks that had to wait. */
const CHECK_RETRY_SECONDS = 0.2;
const emptyHolidayState: HolidayState = { intValue: 0, intValue2: 0, intValue3: 0, intValue4: 0 };

/** Runs the checks for red dots whenever their result may have changed. */
export class RedPointManager extends Singleton {
  /** States by `HuoDongType`. "1": something can be claimed. */
  static activityStatus: readonly string[];
  static newyearStatus: HolidayState;
  static qrj_Status: HolidayState;
  /** Number of free rune draws, and of rune draws for a video ad. */
  static freeFuWenCallCount: number;
  static freeVideoCallCount: number;
  static fuWenFuliRed: number;

  private readonly byMessage = new Map<number, string[]>();
  /** The main screen is there. Before that, checks have nothing to read. */
  private isReady = false;
  /** Names of checks that wait until the player stands on the map. */
  private readonly dueChecks = new Set<string>();
  private timer = 0;

  static {
    RedPointManager.resetState();
  }

  /** Runs a check, and lights or hides its red dots. Called by features that have changed what the check reads. */
  static run(name: string): void {
    const check = redDots.get(name);
    if (check) guard(name, () => runCheck(check));
    else MyLog.log('no such red-dot check:', name);
  }

  /** Shows or hides the red dot on the corner of a component, for screens that decide it themselves. */
  static showOrHideRed({ node }: Component, isShown: boolean): void {
    const there = node.nodes.map((child) => child.getComponent(RedPointComp)).find(Boolean);
    const dot = there ?? new RedPointComp();
    if (!there) node.addChild(dot.node);
    dot.forcedShow(isShown);
  }

  override _init(): void {
    LitDots.getInstance();
    this.timer = TimeManager.doLoop(() => hasUrgentTask() || this.runDueChecks(), CHECK_RETRY_SECONDS);
    this.initData();
    for (const [name, { on = [] }] of redDots.entries()) for (const key of on) this.runCheckAfter(key, name);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
    RedPointManager.resetState();
  }

  /** Whether the player has never opened the feature with this name. */
  getForceStatus(name: string): boolean {
    return firstLook.isPending(name);
  }

  updateForceRedStatus(name: string): void {
    firstLook.end(name);
  }

  private initData(): void {
    this.on.addEvent(531, deal531);
    this.on.addEvent(671, deal671);
    this.on.addEvent(674, deal674);
    this.on.addEvent(1051, deal1051);
    this.on.addEvent(1053, deal1053);
    // Emitted after all listeners of the message itself, so checks can read what these have stored.
    this.on.addEvent(EventType.RECEIVE_MSG, (number: number) => this.queueChecks(this.byMessage.get(number) ?? []));
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) =>
      this.queueChecks(namesWhere((check) => isTriggeredBy(check, changes))),
    );
    // After a reconnect, all data may be different.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.queueChecks(namesWhere(() => true)));
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.queueChecks(namesWhere(({ gate }) => gate === id)));
    this.on.addEvent(EventType.SYSTEM_CLOSE, ({ id }) => {
      for (const [, check] of redDots.entries()) if (check.gate === id) emitStates(check, false);
    });
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.isReady = true;
      this.queueChecks(namesWhere(() => true));
    });
  }

  private runCheckAfter(key: EventKey, name: string): void {
    if (typeof key === 'string') this.on.addEvent(key, () => this.queueChecks([name]));
    else this.byMessage.set(key, [...(this.byMessage.get(key) ?? []), name]);
  }

  private queueChecks(names: readonly string[]): void {
    if (!this.isReady) return;
    for (const name of names) this.dueChecks.add(name);
    if (!hasUrgentTask()) this.runDueChecks();
  }

  private runDueChecks(): void {
    for (const name of this.dueChecks) {
      this.dueChecks.delete(name);
      RedPointManager.run(name);
    }
  }

  private static resetState(): void {
    RedPointManager.activityStatus = Array<string>(13).fill('0');
    RedPointManager.newyearStatus = { ...emptyHolidayState };
    RedPointManager.qrj_Status = { ...emptyHolidayState };
    RedPointManager.freeFuWenCallCount = 0;
    RedPointManager.freeVideoCallCount = 0;
    RedPointManager.fuWenFuliRed = 0;
  }
}

const namesWhere = (test: (check: RedDotCheck) => boolean): string[] =>
  redDots.entries().flatMap(([name, check]) => (test(check) ? name : []));

function runCheck(check: RedDotCheck): void {
  if (check.gate && !services.isOpenById(check.gate)) return;
  const answer = check.check();
  if (answer !== undefined) emitStates(check, answer);
}

/** Emits the states of the dots, and that of the whole event last. */
function emitStates({ ids, group }: RedDotCheck, answer: boolean | readonly boolean[]): void {
  let isAnyLit = false;
  ids.forEach((id, place) => {
    const isLit = typeof answer === 'boolean' ? answer : Boolean(answer[place]);
    isAnyLit ||= isLit;
    emitState(id, isLit);
  });
  if (group !== undefined) emitState(group, isAnyLit);
}

const emitState = (id: RedPoint, isShow: boolean): void =>
  EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id, isShow });

/** Stores for which activities something can be claimed. */
function deal531(code: number, body?: { strs: readonly string[] }): void {
  if (code === 0 && body) RedPointManager.activityStatus = body.strs;
}

/** Stores the state of the New Year event. */
function deal671(code: number, body?: HolidayState): void {
  if (code === 0 && body) RedPointManager.newyearStatus = body;
}

/** Stores the state of the Valentine event. */
function deal674(code: number, body?: HolidayState): void {
  if (code === 0 && body) RedPointManager.qrj_Status = body;
}

/** Stores whether the preview of coming features has a reward to claim. */
function deal1051(_code: number, body?: { robotTask: readonly PreviewTask[] }): void {
  if (body) GlobalData.playerData.gongnengPreRed = hasClaimable(body.robotTask);
}

/** Stores the same when a single task of the preview has changed. */
function deal1053(_code: number, body?: PreviewTask): void {
  if (body) GlobalData.playerData.gongnengPreRed = hasClaimable([body]);
}
