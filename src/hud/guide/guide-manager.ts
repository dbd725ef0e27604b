import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { type Turn, type TurnClass, takeTurn } from '../../ui/turns/turns';
import { MapBgLayer } from '../../world/maps/map-bg-layer';
import { MainScene } from '../../world/scene/main-scene';
import { type GuideGroupRow, type GuideStepRow, guideGroups, guideSteps } from './guide-tables';
import { guideProgress } from './progress';
import { findTarget } from './targets';
import { isGroupTriggered, isTriggered } from './triggers';

type GuideStep = Readonly<GuideStepRow>;

interface ActiveGroup {
  /** Id of the group. Empty: a single step, which a tester looks at. */
  readonly group: string;
  readonly steps: readonly GuideStep[];
  at: number;
  /** At least one step with a text was shown. */
  isSeen: boolean;
  /** The player has done what a hint of the group said, and doesn't need the rest of the group. */
  isFollowed: boolean;
  /** The group was requested by another feature, so its trigger needn't hold. */
  readonly isAsked: boolean;
}

/** Seconds for which the target of a step may be missing. */
const MAX_MISSING_TARGET_SECONDS = 3;
/** Seconds until an interrupted group may be shown again: players who have just left it did so on purpose. */
const INTERRUPTED_GROUP_RETRY_SECONDS = 60;

/** Id of the group that is shown again to players who start the game once more. */
const START_GROUP = 'start';
/** Groups with the first steps of a newcomer. */
const NEWCOMER_GROUPS = [START_GROUP, 'fight', 'gather'];
/** Values of `next` that are no events: taps on the target or on the hint's own button. */
const TAP_CONDITIONS = ['tap', 'button'];
/** Triggers for groups about a dialog or page, which may cover the world. */
const PAGE_TRIGGERS = ['dialog', 'seen'];

/** Decides which hints a newcomer gets, and when. */
export class GuideManager extends Singleton {
  private run?: ActiveGroup;
  private missingSeconds = 0;
  private isWarned = false;
  /** Times at which groups were interrupted, by their ids. */
  private readonly interruptedAt = new Map<string, number>();
  private stopListening?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.interruptGroup());
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.interruptGroup());
    this.on.addEvent(EventType.OPEN_GUIDE_VIEW, () => {
      guideProgress.forget(START_GROUP);
      this.startGroup(START_GROUP, stepsOf(START_GROUP), true);
    });
    this.queueAllGroups();
  }

  override destroy(): void {
    this.stopListening?.();
  }

  get step(): GuideStep | undefined {
    return this.run?.steps[this.run.at];
  }

  /** Id of the group whose step is shown, or waits. Empty: none. */
  get group(): string {
    return this.run?.group ?? '';
  }

  isGuideGroupShow(group: string): boolean {
    return this.group === group;
  }

  /** Shows a single step, so that testers can look at it. */
  showGuideView(id: string): void {
    const step = guideSteps.get(id);
    if (step) this.startGroup('', [step], true);
  }

  /**
   * Starts a group that the character hasn't had yet. `replaces`: also if another hint is shown or the first target is
   * covered.
   */
  manualTriggerGuide(group: string, replaces: boolean): void {
    const { lvlimit = 0 } = guideGroups.get(group) ?? {};
    if (this.group === group || !this.canBeShown(group) || GlobalData.playerData.level > lvlimit) return;
    const steps = stepsOf(group);
    if (steps.length && (replaces || (!this.hasHintText && isTargetFree(steps)))) this.startGroup(group, steps, true);
  }

  /** Deletes which groups the character has had, so that all groups are shown again. */
  resetProgress(): void {
    this.endGroup();
    this.interruptedAt.clear();
    for (const { id } of guideGroups.all()) guideProgress.forget(id);
    this.queueAllGroups();
  }

  // Actions of the player

  /** Goes on to the next step, as the current one is done. */
  startNextStep(): void {
    const { run, hasHintText } = this;
    if (!run) return;
    run.isFollowed ||= hasHintText;
    run.at++;
    this.startStep();
  }

  /** Called when the player taps something else. From the second time on, the group isn't shown any more. */
  handleStrayTap(): void {
    if (this.isWarned) this.dismissGroup();
    this.isWarned = true;
  }

  /**
   * Called with the seconds for which there was no target to point at. They don't count while the character walks to
   * the target.
   */
  handleMissingTarget(seconds: number): void {
    if (!GlobalData.playerData.isAutoMoving) this.missingSeconds += seconds;
    if (this.missingSeconds >= MAX_MISSING_TARGET_SECONDS) this.interruptGroup();
  }

  handleFoundTarget(): void {
    this.missingSeconds = 0;
  }

  /** Ends the group, as the player hasn't followed its hint in time. */
  handleTimeout(): void {
    this.interruptGroup();
  }

  /** Marks groups as finished whose first target the player has found without help. */
  finishKnownGroups(names: ReadonlySet<string>): void {
    for (const group of guideGroups.all()) {
      const [first] = stepsOf(group.id);
      if (first?.target && names.has(first.target) && group.id !== this.group && isGroupTriggered(group))
        guideProgress.finish(group.id);
    }
  }

  /**
   * Skips steps that the player has done already. Ends a group whose trigger no longer holds, unless the player follows
   * its hints.
   */
  checkRun(): void {
    this.skipDoneSteps();
    const { run } = this;
    const row = run && !run.isAsked && !run.isFollowed ? guideGroups.get(run.group) : undefined;
    if (row && !isGroupTriggered(row)) this.interruptGroup();
  }

  private skipDoneSteps(): void {
    while (this.step && isTriggered(this.step.done)) this.startNextStep();
  }

  /** Whether some of the first steps of a newcomer are still to come. */
  get hasNewcomerSteps(): boolean {
    const { level } = GlobalData.playerData;
    return NEWCOMER_GROUPS.some((id) => !guideProgress.isOver(id) && level <= (guideGroups.get(id)?.lvlimit ?? 0));
  }

  /** Whether a hint has a text. A step that only waits for an event keeps nothing else from opening. */
  get hasHintText(): boolean {
    return !!this.step?.text;
  }

  private canBeShown(group: string): boolean {
    const interrupted = this.interruptedAt.get(group);
    const isQuiet =
      interrupted !== undefined && SvrTimeUtils.clientTime - interrupted < INTERRUPTED_GROUP_RETRY_SECONDS * 1000;
    return !isQuiet && !guideProgress.isOver(group);
  }

  private queueAllGroups(): void {
    for (const group of guideGroups.all()) this.queueGroup(group);
  }

  /** Queues a group: it is shown with its trigger, when the player isn't busy. */
  private queueGroup(group: Readonly<GuideGroupRow>): void {
    const { id, lvlimit, trigger } = group;
    const steps = stepsOf(id);
    if (!trigger.length || !steps.length) return;
    const [kind, how] = turnOfGroup(trigger[0], steps);
    takeTurn(kind, {
      key: `guide ${id}`,
      isDue: () => id !== this.group && this.canBeShown(id) && canGroupBegin(group) && isTargetFree(steps),
      isOver: () => guideProgress.isOver(id) || GlobalData.playerData.level > lvlimit,
      open: () => this.startGroup(id, steps, false),
      isShown: () => id === this.group && this.hasHintText,
      ...how,
    });
  }

  private startGroup(group: string, steps: readonly GuideStep[], isAsked: boolean): void {
    this.interruptGroup();
    this.run = { group, steps, at: 0, isSeen: false, isFollowed: false, isAsked };
    this.startStep();
  }

  private startStep(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    this.missingSeconds = 0;
    this.isWarned = false;
    const { run, step } = this;
    if (run && step?.text) run.isSeen = true;
    // A player who has seen the last step knows the whole group.
    if (run?.group && run.at >= run.steps.length - 1) guideProgress.finish(run.group);
    if (!step) this.endGroup();
    else if (!TAP_CONDITIONS.includes(step.next))
      this.stopListening = EventCenter.instance.on(step.next as EventType, () => this.startNextStep());
  }

  private dismissGroup(): void {
    if (this.group) guideProgress.finish(this.group);
    this.endGroup();
  }

  private interruptGroup(): void {
    const { group, run } = this;
    if (group && run?.isSeen && !guideProgress.isOver(group)) {
      if (run.isFollowed) guideProgress.finish(group);
      else guideProgress.interrupt(group);
      this.interruptedAt.set(group, SvrTimeUtils.clientTime);
    }
    this.endGroup();
  }

  private endGroup(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    const row = guideGroups.get(this.group);
    this.run = undefined;
    if (row && !guideProgress.isOver(row.id)) this.queueGroup(row);
  }
}

const stepsOf = (id: string): GuideStep[] =>
  guideSteps
    .all()
    .filter(({ group }) => group === id)
    .sort((a, b) => a.order - b.order);

/**
 * Returns how a group opens. Hints about a dialog or a question can't wait until that is closed, and a group that
 * begins without a text disturbs nobody. In dungeon runs there are no hints about dialogs: a player who is defeated
 * there wants to get back to the team at once.
 */
function turnOfGroup(occasion: string | undefined, [first]: readonly GuideStep[]): [TurnClass, Partial<Turn>] {
  if (PAGE_TRIGGERS.includes(occasion ?? '')) return ['visitor', { waitsFor: ['feast', 'hint', 'finger', 'run'] }];
  if (occasion !== 'question' && first?.text) return ['visitor', {}];
  return ['passing', { waitsFor: ['hint'], patience: Number.POSITIVE_INFINITY }];
}

/**
 * Whether the world is visible. Hints that begin in the world wait for it: the map has to load first, and the bottom
 * bar alone, which stays in view below the town, isn't enough.
 */
const isWorldSeen = (): boolean => MainScene.instance?.node.renderable !== false && !MapBgLayer.instance?.isAwaited;

const canGroupBegin = (group: Readonly<GuideGroupRow>): boolean =>
  isGroupTriggered(group) && (PAGE_TRIGGERS.includes(group.trigger[0] ?? '') || isWorldSeen());

/** Whether nothing covers the target of the first step. */
function isTargetFree([first]: readonly GuideStep[]): boolean {
  return !!first && (!first.target || !!findTarget(first.target)?.area);
}
