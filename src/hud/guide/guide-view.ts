import { hasMonsterTarget, isCaster } from '../../combat/own';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Touch } from '../../engine/touch/touch';
import { fillParent } from '../../ui/kit/box';
import { moments } from '../../ui/turns/moments';
import { QuestionRow } from '../../ui/turns/question-row';
import { npcPortraitUrl } from '../quests/npc-portrait';
import { textForCamp } from '../tasks/npc-talk';
import { talkerTable } from '../tasks/task-tables';
import { GuideManager } from './guide-manager';
import { GuideOverlay } from './guide-overlay';
import { type GuideStepRow, guideGroups } from './guide-tables';
import { HintSeat } from './hint-seat';
import { findTarget, revealTarget } from './targets';

/** Seconds for which a hint stays in a fight, where the player has no time for it. */
const HINT_SECONDS_IN_FIGHT = 7;
/**
 * Seconds between two searches for a missing target or a step that is done already: they go through all visible nodes.
 */
const TARGET_SEARCH_SECONDS = 0.2;
/**
 * Maximum seconds that one frame adds to the time of a hint: a frame that creates a page takes long, but shows the hint
 * only once.
 */
const MAX_FRAME_SECONDS = 0.1;

/** Shows the current step of the guide, and tells the guide what the player does. */
export class GuideView extends Component {
  private readonly overlay = make(GuideOverlay, { onNext: () => this.guide?.startNextStep() });
  private step?: Readonly<GuideStepRow>;
  private isRevealed = false;
  private isThere = false;
  /** Seconds until the next search. */
  private secondsToSearch = 0;
  /** The hint is shown in the middle of a fight. */
  private isDuringFight = false;
  private shownSeconds = 0;

  view = () => {
    this.style = fillParent;
    return this.overlay;
  };

  override onLoad(): void {
    touches.on('press', this.onPress, this);
    touches.on('tap', this.onTap, this);
  }

  override onDestroy(): void {
    touches.off('press', this.onPress, this);
    touches.off('tap', this.onTap, this);
  }

  /** Runs after everything has moved to its position of this frame. */
  override lateUpdate(seconds: number): void {
    const { guide } = this;
    this.secondsToSearch -= seconds;
    const looks = this.secondsToSearch <= 0 || guide?.step !== this.step;
    if (looks) {
      this.secondsToSearch = TARGET_SEARCH_SECONDS;
      guide?.checkRun();
    }
    const step = guide?.step;
    if (step !== this.step) this.showStep(step);
    if (!guide || !step?.text) return;
    if (looks) this.isRevealed ||= revealTarget(step.target);
    const seen = Math.min(seconds, MAX_FRAME_SECONDS);
    const target = looks || this.isThere ? findTarget(step.target) : undefined;
    this.isThere = !!target;
    if (target) guide.handleFoundTarget();
    else guide.handleMissingTarget(seen);
    this.isDuringFight ||= hasMonsterTarget() || GlobalData.playerData.isAutoFighting;
    // The screen isn't dim while the character walks.
    this.overlay.isDim = !this.isDuringFight && !GlobalData.playerData.isAutoMoving;
    this.overlay.isInFight = this.isDuringFight;
    this.overlay.isAsked = !!QuestionRow.instance?.isSeen;
    const isInWorld = !moments.page() && !moments.dialog() && !moments.talk();
    this.overlay.textSpace = isInWorld ? HintSeat.instance : undefined;
    this.overlay.pointAt(target);
    if (this.isDuringFight && target?.area) this.shownSeconds += seen;
    if (this.shownSeconds > HINT_SECONDS_IN_FIGHT) guide.handleTimeout();
  }

  private get guide(): GuideManager | undefined {
    return SingletonManager.find(GuideManager);
  }

  private showStep(step?: Readonly<GuideStepRow>): void {
    this.step = step;
    this.isRevealed = this.isThere = this.isDuringFight = false;
    this.shownSeconds = 0;
    this.overlay.pointAt();
    if (!step) return;
    const speaker = talkerTable.get(textForCamp(guideGroups.get(step.group)?.npcId ?? ''));
    const text = (isCaster() && step.textOfCasters) || step.text;
    this.overlay.setText(text, speaker ? npcPortraitUrl(speaker) : '', step.next === 'button');
  }

  private onPress(finger: { x: number; y: number }): void {
    if (this.overlay.isOnTarget(finger) !== false) return;
    this.overlay.flashRing();
    this.guide?.handleStrayTap();
  }

  /** Runs when the control has already reacted to the tap. */
  private onTap({ startX, startY, target }: Touch): void {
    if (this.step?.next === 'tap' && this.overlay.isOnTarget({ x: startX, y: startY })) this.guide?.startNextStep();
    this.guide?.finishKnownGroups(namesAround(target));
  }
}

/** Names of the touched node and of all nodes that contain it. */
function namesAround(target: Node): ReadonlySet<string> {
  const names = new Set<string>();
  for (let node: Node | null = target; node; node = node.parentNode) names.add(node.label);
  return names;
}
