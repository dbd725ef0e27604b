import { EventCenter, type EventKey } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { isCause } from '../../core/record/causes';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import type { Component } from '../../engine/component';
import { isHurried } from '../../engine/game';
import { guard } from '../../engine/report';
import { hasClaimable } from '../rewards/gift-state';
import { firstLook } from './first-look';
import { LitDots } from './lit-dots';
import { type RedDotCheck, redDots } from './red-dots';
import { RedPointComp } from './red-point-comp';
import type { RedPoint } from './red-point-id';

/** Where a holiday event stands, tab by tab. */
interface HolidayState {
  intValue: number;
  intValue2: number;
  intValue3: number;
  intValue4: number;
}

/** A step of the preview of coming functions. */
interface PreviewTask {
  /** 2: its reward can be claimed. */
  status: number;
}

/** Seconds between two looks whether there is time for what was left for later. */
const LOOK = 0.2;
const untouched: HolidayState = { intValue: 0, intValue2: 0, intValue3: 0, intValue4: 0 };

/** Decides which red dots are lit, whenever that may have changed. */
export class RedPointManager extends Singleton {
  /** By `HuoDongType`: "1" where something can be claimed. */
  static activityStatus: readonly string[];
  static newyearStatus: HolidayState;
  static qrj_Status: HolidayState;
  /** Draws of runes that cost nothing, or an advert. */
  static freeFuWenCallCount: number;
  static freeVideoCallCount: number;
  static fuWenFuliRed: number;

  private readonly byMessage = new Map<number, string[]>();
  /** Before the main screen is there, checks have nothing to read. */
  private isAwake = false;
  /** Wait until the player stands on his map. */
  private readonly due = new Set<string>();
  private timer = 0;

  static {
    RedPointManager.forget();
  }

  /** For features, when they have changed what a check reads. */
  static run(name: string): void {
    const check = redDots.get(name);
    if (check) guard(name, () => decide(check));
    else MyLog.log('no such red-dot check:', name);
  }

  /** For what a screen decides by itself: the dot on the corner of a button or a row. */
  static showOrHideRed({ node }: Component, isShown: boolean): void {
    const there = node.nodes.map((child) => child.getComponent(RedPointComp)).find(Boolean);
    const dot = there ?? new RedPointComp();
    if (!there) node.addChild(dot.node);
    dot.forcedShow(isShown);
  }

  override _init(): void {
    LitDots.getInstance();
    this.timer = TimeManager.doLoop(() => isHurried() || this.catchUp(), LOOK);
    this.initData();
    for (const [name, { on = [] }] of redDots.entries()) for (const key of on) this.follow(key, name);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
    RedPointManager.forget();
  }

  /** Whether the player has still to open what has this name. */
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
    // Comes after all listeners of the message itself: what they have stored can be read.
    this.on.addEvent(EventType.RECEIVE_MSG, (number: number) => this.runAll(this.byMessage.get(number) ?? []));
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => this.runAll(namesWhere((check) => isCause(check, changes))));
    // Then there is another record.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.runAll(namesWhere(() => true)));
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.runAll(namesWhere(({ gate }) => gate === id)));
    this.on.addEvent(EventType.SYSTEM_CLOSE, ({ id }) => {
      for (const [, check] of redDots.entries()) if (check.gate === id) announce(check, false);
    });
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.isAwake = true;
      this.runAll(namesWhere(() => true));
    });
  }

  private follow(key: EventKey, name: string): void {
    if (typeof key === 'string') this.on.addEvent(key, () => this.runAll([name]));
    else this.byMessage.set(key, [...(this.byMessage.get(key) ?? []), name]);
  }

  private runAll(names: readonly string[]): void {
    if (!this.isAwake) return;
    for (const name of names) this.due.add(name);
    if (!isHurried()) this.catchUp();
  }

  private catchUp(): void {
    for (const name of this.due) {
      this.due.delete(name);
      RedPointManager.run(name);
    }
  }

  private static forget(): void {
    RedPointManager.activityStatus = Array<string>(13).fill('0');
    RedPointManager.newyearStatus = { ...untouched };
    RedPointManager.qrj_Status = { ...untouched };
    RedPointManager.freeFuWenCallCount = 0;
    RedPointManager.freeVideoCallCount = 0;
    RedPointManager.fuWenFuliRed = 0;
  }
}

const namesWhere = (test: (check: RedDotCheck) => boolean): string[] =>
  redDots.entries().flatMap(([name, check]) => (test(check) ? name : []));

function decide(check: RedDotCheck): void {
  if (check.gate && !services.isOpenById(check.gate)) return;
  const answer = check.check();
  if (answer !== undefined) announce(check, answer);
}

/** The dot of the whole event comes last. */
function announce({ ids, group }: RedDotCheck, answer: boolean | readonly boolean[]): void {
  let isAnyLit = false;
  ids.forEach((id, place) => {
    const isLit = typeof answer === 'boolean' ? answer : Boolean(answer[place]);
    isAnyLit ||= isLit;
    tell(id, isLit);
  });
  if (group !== undefined) tell(group, isAnyLit);
}

const tell = (id: RedPoint, isShow: boolean): void =>
  EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id, isShow });

function deal531(code: number, body?: { strs: readonly string[] }): void {
  if (code === 0 && body) RedPointManager.activityStatus = body.strs;
}

function deal671(code: number, body?: HolidayState): void {
  if (code === 0 && body) RedPointManager.newyearStatus = body;
}

function deal674(code: number, body?: HolidayState): void {
  if (code === 0 && body) RedPointManager.qrj_Status = body;
}

function deal1051(_code: number, body?: { robotTask: readonly PreviewTask[] }): void {
  if (body) GlobalData.playerData.gongnengPreRed = hasClaimable(body.robotTask);
}

function deal1053(_code: number, body?: PreviewTask): void {
  if (body) GlobalData.playerData.gongnengPreRed = hasClaimable([body]);
}
