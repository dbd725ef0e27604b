import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { type Turn, type TurnClass, takeTurn } from '../../ui/turns/turns';
import { MapBgLayer } from '../../world/maps/map-bg-layer';
import { MainScene } from '../../world/scene/main-scene';
import { type GuideGroupRow, type GuideStepRow, guideGroups, guideSteps } from './guide-tables';
import { isItsMoment, isNow } from './occasions';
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
  /** He has done what it said, and knows the rest. */
  isFollowed: boolean;
  /** Somebody has asked for it: it needs no occasion. */
  readonly isAsked: boolean;
}

/** Seconds that a target may be away. */
const PATIENCE = 3;
/** Seconds until a group that was interrupted may come once more: whoever has just left it knows what he does. */
const QUIET = 60;

/** What whoever begins afresh is shown again. */
const FIRST = 'start';
const FIRST_STEPS = [FIRST, 'fight', 'gather'];
const EVENTLESS = ['tap', 'button'];
/** Occasions that lie over the world. */
const ON_PAGES = ['dialog', 'seen'];

/** Decides which hints a newcomer gets, and when they are in his way. */
export class GuideManager extends Singleton {
  private run?: Run;
  private missing = 0;
  private isWarned = false;
  /** When groups were interrupted. */
  private readonly ends = new Map<string, number>();
  private stopListening?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.interrupt());
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.interrupt());
    this.on.addEvent(EventType.OPEN_GUIDE_VIEW, () => {
      progress.forget(FIRST);
      this.begin(FIRST, stepsOf(FIRST), true);
    });
    this.enlistAll();
  }

  override destroy(): void {
    this.stopListening?.();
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
    this.enlistAll();
  }

  // What the player does

  /** The step has done its work. */
  next(): void {
    const { run, isSpeaking } = this;
    if (!run) return;
    run.isFollowed ||= isSpeaking;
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

  /** What it says was of no use to him in time: neither is what would follow. */
  pass(): void {
    this.interrupt();
  }

  /** He has found by himself what a group begins with: nobody needs to tell him. */
  learn(names: ReadonlySet<string>): void {
    for (const group of guideGroups.all()) {
      const [first] = stepsOf(group.id);
      if (first?.target && names.has(first.target) && group.id !== this.group && isItsMoment(group))
        progress.finish(group.id);
    }
  }

  /** What he has done already is left out. What has begun by itself ends with its occasion, unless he follows it. */
  check(): void {
    this.skip();
    const { run } = this;
    const row = run && !run.isAsked && !run.isFollowed ? guideGroups.get(run.group) : undefined;
    if (row && !isItsMoment(row)) this.interrupt();
  }

  private skip(): void {
    while (this.step && isNow(this.step.done)) this.next();
  }

  /** The first steps of a newcomer: some of them are still to come. */
  get isBeginning(): boolean {
    const { level } = GlobalData.playerData;
    return FIRST_STEPS.some((id) => !progress.isOver(id) && level <= (guideGroups.get(id)?.lvlimit ?? 0));
  }

  /** One that only waits for something to happen keeps nobody else from speaking. */
  get isSpeaking(): boolean {
    return !!this.step?.text;
  }

  private mayCome(group: string): boolean {
    const end = this.ends.get(group);
    const isQuiet = end !== undefined && SvrTimeUtils.clientTime - end < QUIET * 1000;
    return !isQuiet && !progress.isOver(group);
  }

  private enlistAll(): void {
    for (const group of guideGroups.all()) this.enlist(group);
  }

  /** It comes with its occasion, when the player has time for it. */
  private enlist(group: Readonly<GuideGroupRow>): void {
    const { id, lvlimit, trigger } = group;
    const steps = stepsOf(id);
    if (!trigger.length || !steps.length) return;
    const [kind, how] = howItComes(trigger[0], steps);
    takeTurn(kind, {
      key: `guide ${id}`,
      isDue: () => id !== this.group && this.mayCome(id) && canBegin(group) && isFree(steps),
      isOver: () => progress.isOver(id) || GlobalData.playerData.level > lvlimit,
      open: () => this.begin(id, steps, false),
      isShown: () => id === this.group && this.isSpeaking,
      ...how,
    });
  }

  private begin(group: string, steps: readonly Step[], isAsked: boolean): void {
    this.interrupt();
    this.run = { group, steps, at: 0, isSeen: false, isFollowed: false, isAsked };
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
      if (run.isFollowed) progress.finish(group);
      else progress.interrupt(group);
      this.ends.set(group, SvrTimeUtils.clientTime);
    }
    this.end();
  }

  private end(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    const row = guideGroups.get(this.group);
    this.run = undefined;
    if (row && !progress.isOver(row.id)) this.enlist(row);
  }
}

const stepsOf = (id: string): Step[] =>
  guideSteps
    .all()
    .filter(({ group }) => group === id)
    .sort((a, b) => a.order - b.order);

/**
 * What is said of a dialog or a question can't wait until that has gone, and what begins silently disturbs nobody. Only in
 * runs nothing is said of dialogs: whoever falls there wants to get back to his party at once.
 */
function howItComes(occasion: string | undefined, [first]: readonly Step[]): [TurnClass, Partial<Turn>] {
  if (ON_PAGES.includes(occasion ?? '')) return ['visitor', { waitsFor: ['feast', 'hint', 'finger', 'run'] }];
  if (occasion !== 'question' && first?.text) return ['visitor', {}];
  return ['passing', { waitsFor: ['hint'], patience: Number.POSITIVE_INFINITY }];
}

/** What begins in the world waits until it is seen: its map has to come first, and its bar stays in view below the town. */
const isWorldSeen = (): boolean => MainScene.instance?.node.renderable !== false && !MapBgLayer.instance?.isAwaited;

const canBegin = (group: Readonly<GuideGroupRow>): boolean =>
  isItsMoment(group) && (ON_PAGES.includes(group.trigger[0] ?? '') || isWorldSeen());

/** Nothing lies over what it begins with. */
function isFree([first]: readonly Step[]): boolean {
  return !!first && (!first.target || !!findTarget(first.target)?.area);
}
