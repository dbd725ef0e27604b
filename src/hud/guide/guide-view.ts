import { hasPrey, isCaster } from '../../combat/own';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Touch } from '../../engine/touch/touch';
import { whole } from '../../ui/kit/box';
import { moments } from '../../ui/turns/moments';
import { QuestionRow } from '../../ui/turns/question-row';
import { headOf } from '../quests/person';
import { forCamp } from '../tasks/npc-talk';
import { talkerTable } from '../tasks/task-tables';
import { GuideManager } from './guide-manager';
import { GuideOverlay } from './guide-overlay';
import { type GuideStepRow, guideGroups } from './guide-tables';
import { HintSeat } from './hint-seat';
import { findTarget, reveal } from './targets';

/** Seconds for which a hint stays in a fight, where nobody has a hand free. */
const PASSING = 7;
/** Seconds between two looks for what isn't there yet, or done already: they go through all that is shown. */
const LOOK = 0.2;
/** For so many seconds at most does a frame count: one that makes a page takes long, and shows a hint only once. */
const FRAME = 0.1;

/** Shows the step that the guide has come to, and tells it what the player does. */
export class GuideView extends Component {
  private readonly overlay = make(GuideOverlay, { onNext: () => this.guide?.next() });
  private step?: Readonly<GuideStepRow>;
  private isRevealed = false;
  private isThere = false;
  /** Until the next look. */
  private rest = 0;
  /** It is said in the middle of a fight. */
  private isInPassing = false;
  private shown = 0;

  view = () => {
    this.style = whole;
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

  /** When all that moves stands at its place of this frame. */
  override lateUpdate(seconds: number): void {
    const { guide } = this;
    this.rest -= seconds;
    const looks = this.rest <= 0 || guide?.step !== this.step;
    if (looks) {
      this.rest = LOOK;
      guide?.check();
    }
    const step = guide?.step;
    if (step !== this.step) this.turnTo(step);
    if (!guide || !step?.text) return;
    if (looks) this.isRevealed ||= reveal(step.target);
    const seen = Math.min(seconds, FRAME);
    const target = looks || this.isThere ? findTarget(step.target) : undefined;
    this.isThere = !!target;
    if (target) guide.found();
    else guide.miss(seen);
    this.isInPassing ||= hasPrey() || GlobalData.playerData.isAutoFighting;
    // Nobody likes to walk in the dark.
    this.overlay.isDim = !this.isInPassing && !GlobalData.playerData.isAutoMoving;
    this.overlay.isInFight = this.isInPassing;
    this.overlay.isAsked = !!QuestionRow.instance?.isSeen;
    const isInWorld = !moments.page() && !moments.dialog() && !moments.talk();
    this.overlay.seat = isInWorld ? HintSeat.instance : undefined;
    this.overlay.point(target);
    if (this.isInPassing && target?.area) this.shown += seen;
    if (this.shown > PASSING) guide.pass();
  }

  private get guide(): GuideManager | undefined {
    return SingletonManager.find(GuideManager);
  }

  private turnTo(step?: Readonly<GuideStepRow>): void {
    this.step = step;
    this.isRevealed = this.isThere = this.isInPassing = false;
    this.shown = 0;
    this.overlay.point();
    if (!step) return;
    const speaker = talkerTable.get(forCamp(guideGroups.get(step.group)?.npcId ?? ''));
    const text = (isCaster() && step.textOfCasters) || step.text;
    this.overlay.say(text, speaker ? headOf(speaker) : '', step.next === 'button');
  }

  private onPress(finger: { x: number; y: number }): void {
    if (this.overlay.isMeant(finger) !== false) return;
    this.overlay.flash();
    this.guide?.stray();
  }

  /** The control has answered by now. */
  private onTap({ startX, startY, target }: Touch): void {
    if (this.step?.next === 'tap' && this.overlay.isMeant({ x: startX, y: startY })) this.guide?.next();
    this.guide?.learn(namesRound(target));
  }
}

/** Of all that a touch was meant for. */
function namesRound(target: Node): ReadonlySet<string> {
  const names = new Set<string>();
  for (let node: Node | null = target; node; node = node.parentNode) names.add(node.label);
  return names;
}
