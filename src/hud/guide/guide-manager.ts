import { EventCenter } from '../../core/events/event-center';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { MapBgLayer } from '../../world/maps/map-bg-layer';
import { MainScene } from '../../world/scene/main-scene';
import { type GuideGroupRow, type GuideStepRow, guideGroups, guideSteps } from './guide-tables';
import { isItsMoment } from './occasions';
import { progress } from './progress';
import { findTarget } from './targets';

type Step = Readonly<GuideStepRow>;

interface Run {
  /** Empty: a single step that somebody wants to look at. */
  readonly group: string;
  readonly steps: readonly Step[];
  at: number;
  /** There has been something to see of it. */
  isSeen: boolean;
  /** Somebody has asked for it: it needs no occasion. */
  readonly isAsked: boolean;
}

/** Seconds between two looks whether it is the moment for something. */
const LOOK = 1;
/** Seconds that a target may be away. */
const PATIENCE = 3;
/** Seconds until a group that was interrupted may come once more: whoever has just left it knows what he does. */
const QUIET = 60;

/** What whoever begins afresh is shown again. */
const FIRST = 'start';
const EVENTLESS = ['tap', 'button'];

/** Decides which hints a newcomer gets, and when they are in his way. */
export class GuideManager extends Singleton {
  private readonly events = EventProxy.create();
  private timer = 0;
  private run?: Run;
  private missing = 0;
  private isWarned = false;
  /** When groups were interrupted. */
  private readonly ends = new Map<string, number>();
  private stopListening?: () => void;

  override _init(): void {
    this.events.addEvent(EventType.MAP_WILL_CHANGE, () => this.interrupt());
    this.events.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.interrupt());
    this.events.addEvent(EventType.OPEN_GUIDE_VIEW, () => {
      progress.forget(FIRST);
      this.begin(FIRST, stepsOf(FIRST), true);
    });
    this.timer = TimeManager.doLoop(() => this.look(), LOOK);
  }

  override destroy(): void {
    this.events.destroy();
    TimeManager.clearTimer(this.timer);
    this.end();
  }

  get step(): Step | undefined {
    return this.run?.steps[this.run.at];
  }

  /** The group whose step is shown, or waits. */
  get group(): string {
    return this.run?.group ?? '';
  }

  isGuideGroupShow(group: string): boolean {
    return this.group === group;
  }

  /** Shows a single step, for a look at it. */
  showGuideView(id: string): void {
    const step = guideSteps.get(id);
    if (step) this.begin('', [step], true);
  }

  /** Begins a group that the character hasn't had yet. With `replaces` it takes the place of another one. */
  manualTriggerGuide(group: string, replaces: boolean): void {
    const { lvlimit = 0 } = guideGroups.get(group) ?? {};
    if (this.group === group || !this.mayCome(group) || GlobalData.playerData.level > lvlimit) return;
    const steps = stepsOf(group);
    if (steps.length && (replaces || (!this.isSpeaking && isFree(steps)))) this.begin(group, steps, true);
  }

  /** All groups come anew. */
  reset(): void {
    this.end();
    this.ends.clear();
    for (const { id } of guideGroups.all()) progress.forget(id);
  }

  // What the player does

  /** The step has done its work. */
  next(): void {
    const { run } = this;
    if (!run) return;
    run.at++;
    this.enter();
  }

  /** He touches something else: from the second time on he is left alone. */
  stray(): void {
    if (this.isWarned) this.dismiss();
    this.isWarned = true;
  }

  /** There has been nothing to point at for so many seconds. The way to somebody takes its time. */
  miss(seconds: number): void {
    if (!GlobalData.playerData.isAutoMoving) this.missing += seconds;
    if (this.missing >= PATIENCE) this.interrupt();
  }

  found(): void {
    this.missing = 0;
  }

  /** One that only waits for something to happen keeps nobody else from speaking. */
  private get isSpeaking(): boolean {
    return !!this.step?.text;
  }

  private mayCome(group: string): boolean {
    const end = this.ends.get(group);
    const isQuiet = end !== undefined && SvrTimeUtils.clientTime - end < QUIET * 1000;
    return !isQuiet && !progress.isOver(group);
  }

  private look(): void {
    const row = this.run && !this.run.isAsked ? guideGroups.get(this.run.group) : undefined;
    if (row && !isItsMoment(row)) this.interrupt();
    if (this.isSpeaking) return;
    for (const group of guideGroups.all()) {
      if (group.id === this.group || !this.mayCome(group.id) || !canBegin(group)) continue;
      const steps = stepsOf(group.id);
      if (isFree(steps)) {
        this.begin(group.id, steps, false);
        return;
      }
    }
  }

  private begin(group: string, steps: readonly Step[], isAsked: boolean): void {
    this.interrupt();
    this.run = { group, steps, at: 0, isSeen: false, isAsked };
    this.enter();
  }

  private enter(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    this.missing = 0;
    this.isWarned = false;
    const { run, step } = this;
    if (run && step?.text) run.isSeen = true;
    // Whoever has seen the last one knows it all.
    if (run?.group && run.at >= run.steps.length - 1) progress.finish(run.group);
    if (!step) this.end();
    else if (!EVENTLESS.includes(step.next))
      this.stopListening = EventCenter.instance.on(step.next as EventType, () => this.next());
  }

  private dismiss(): void {
    if (this.group) progress.finish(this.group);
    this.end();
  }

  private interrupt(): void {
    const { group, run } = this;
    if (group && run?.isSeen && !progress.isOver(group)) {
      progress.interrupt(group);
      this.ends.set(group, SvrTimeUtils.clientTime);
    }
    this.end();
  }

  private end(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    this.run = undefined;
  }
}

const stepsOf = (id: string): Step[] =>
  guideSteps
    .all()
    .filter(({ group }) => group === id)
    .sort((a, b) => a.order - b.order);

/** What begins in the world waits until it is seen: its map has to come first, and its bar stays in view below the town. */
const isWorldSeen = (): boolean =>
  MainScene.instance?.node.renderable !== false && MapBgLayer.instance?.isSharp !== false;

const canBegin = (group: Readonly<GuideGroupRow>): boolean =>
  isItsMoment(group) && (group.trigger[0] === 'dialog' || isWorldSeen());

/** Nothing lies over what it begins with. */
function isFree([first]: readonly Step[]): boolean {
  return !!first && (!first.target || !!findTarget(first.target)?.area);
}
