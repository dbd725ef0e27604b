import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { LayerManager } from '../dialogs/layer-manager';
import { appear, vanish } from '../kit/appear';
import { Box, Column, fillParent, Row } from '../kit/box';
import { Button } from '../kit/button';
import { SkinPicture } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { questionArea } from '../main-screen/areas';
import { type Moment, moments } from './moments';
import { type Turn, takeTurn } from './turns';

/** Offer that the player may accept, in one row over the world. */
export interface Question extends Pick<Turn, 'key' | 'isOver' | 'endsAt' | 'waitsFor'> {
  /** Creates a picture that is 72 pixels wide. A tap on it explains the offer. */
  picture: () => Component;
  name: string;
  color?: string;
  /** Returns by how much the player's power would grow. */
  gain?: () => number;
  /** Text of the button that accepts: "Equip". */
  button: string;
  onAgree: () => void;
  onDecline?: () => void;
  /** Seconds for which the question is visible before it disappears by itself. */
  seconds?: number;
}

/**
 * Maximum seconds for which an offer that makes the player stronger waits: longer than a dungeon run and a look at its
 * loot.
 */
const MAX_GAIN_OFFER_WAIT_SECONDS = 600;
/** Seconds for which a question is visible, unless it says otherwise. */
const DEFAULT_QUESTION_SECONDS = 15;
/** Seconds for which taps on a new question are ignored: while it slides in, and a moment longer. */
const IGNORE_TAPS_SECONDS = 0.22 + 0.4;
/** Seconds between two checks whether the question still makes sense. */
const CHECK_SECONDS = 0.3;
/** Height of the buttons, which leaves room for the ring of a hint. */
const BUTTON_HEIGHT = 54;
const CLOSE_BUTTON_SIZE = 44;
/** Situations in which the question is hidden. It comes back as it was. */
const hidingMoments = ['boss', 'fightInRun', 'death', 'talk'] as const satisfies Moment[];

/** Row with the only question that is asked over the world, below the player. */
export class QuestionRow extends MyComponent {
  static instance?: QuestionRow;
  question?: Question;
  private secondsLeft = 0;
  private seenSeconds = 0;
  private isAway = false;
  private readonly picture = make(Box, { style: { width: 72, height: 72 } });
  private readonly txtName = make(Label, { look: 'plate', fit: true });
  private readonly txtGain = make(Label, { look: 'heavy', color: textColor.ink.good });
  private readonly gain = make(Row, {
    gap: 8,
    grow: 1,
    children: [<SkinPicture skin="up" tint={textColor.ink.good} />, this.txtGain],
  });
  private readonly btnAgree = make(Button, {
    name: 'btnAgree',
    look: 'primary',
    size: 'small',
    style: { height: BUTTON_HEIGHT },
    onTap: () => this.acceptQuestion(),
  });
  private readonly time = make(Image, {
    frame: 'waiting',
    fill: 'radial',
    style: {
      position: 'absolute',
      left: 8,
      top: (BUTTON_HEIGHT - CLOSE_BUTTON_SIZE) / 2,
      width: CLOSE_BUTTON_SIZE,
      height: CLOSE_BUTTON_SIZE,
    },
  });
  /** Blocks taps that were on their way before the question appeared. */
  private readonly shield = make(Box, { name: 'shield', style: fillParent });
  private readonly row = (
    <Row
      name="question"
      skin="tooltip"
      gap={12}
      visible={false}
      style={{ width: questionArea.width, height: questionArea.height, paddingLeft: 16, paddingRight: 4 }}
    >
      {this.picture}
      <Column grow={1} gap={6}>
        {this.txtName}
        <Row>
          {this.gain}
          {this.btnAgree}
          <Row
            name="btnDecline"
            justify="center"
            style={{ width: 60, height: BUTTON_HEIGHT }}
            onTap={() => this.declineQuestion()}
          >
            {this.time}
            <SkinPicture skin="cross" />
          </Row>
        </Row>
      </Column>
      {this.shield}
    </Row>
  );

  override view = () => this.row;

  override onLoad(): void {
    QuestionRow.instance = this;
    this.row.node.blocksTouch = this.shield.node.blocksTouch = true;
    this.schedule(() => this.refreshQuestion(), CHECK_SECONDS);
  }

  override onDestroy(): void {
    if (QuestionRow.instance === this) QuestionRow.instance = undefined;
  }

  /** Shows a question. It replaces one that is open, which waits and comes again. */
  show(question: Question): void {
    if (this.question) askInPassing(this.question);
    this.question = question;
    this.secondsLeft = question.seconds ?? DEFAULT_QUESTION_SECONDS;
    this.isAway = false;
    this.picture.replaceChildren(question.picture());
    this.txtName.text = question.name;
    this.txtName.color = question.color ?? textColor.ink.text;
    this.btnAgree.text = question.button;
    this.refreshQuestion();
    this.slideIn();
  }

  /** Counts down the remaining time, but not while something covers the question. */
  override update(seconds: number): void {
    if (!this.question) return;
    const { endsAt, waitsFor = hidingMoments, seconds: patience = DEFAULT_QUESTION_SECONDS } = this.question;
    const isAway = waitsFor.some((moment) => moments[moment]());
    if (isAway !== this.isAway) {
      this.isAway = isAway;
      if (isAway) this.slideOut();
      else this.slideIn();
    }
    if (this.isSeen) {
      this.seenSeconds += seconds;
      // The time stands still while the guide explains the question.
      if (!moments.hint()) this.secondsLeft -= seconds;
    } else this.seenSeconds = 0;
    if (endsAt) this.secondsLeft = (endsAt - SvrTimeUtils.svrCurTime) / 1000;
    this.shield.visible = this.seenSeconds < IGNORE_TAPS_SECONDS;
    this.time.part = this.secondsLeft / patience;
    if (this.secondsLeft <= 0) this.closeQuestion();
  }

  closeQuestion(question = this.question): void {
    if (!question || question !== this.question) return;
    this.question = undefined;
    if (!this.isAway) this.slideOut();
  }

  get isSeen(): boolean {
    return !!this.question && !this.isAway && !LayerManager.instance?.topDialog && !moments.page();
  }

  private refreshQuestion(): void {
    const { question } = this;
    if (!question) return;
    if (question.isOver?.()) this.closeQuestion();
    const gain = question.gain?.() ?? 0;
    this.txtGain.text = gain.toLocaleString('en');
    this.gain.node.alpha = gain > 0 ? 1 : 0;
  }

  private acceptQuestion(): void {
    const { question } = this;
    this.closeQuestion();
    question?.onAgree();
  }

  private declineQuestion(): void {
    const { question } = this;
    this.closeQuestion();
    question?.onDecline?.();
  }

  private slideIn(): void {
    this.seenSeconds = 0;
    this.row.visible = true;
    appear(this.row.node, 'dialog');
  }

  private slideOut(): void {
    vanish(this.row.node, 'dialog', () => {
      this.row.visible = false;
    });
  }
}

/** Asks a question as soon as the player isn't busy. Returns a function that withdraws it. */
export function askInPassing(question: Question): () => void {
  const { key, isOver, endsAt, waitsFor, gain } = question;
  const takeBack = takeTurn('question', {
    key,
    isOver,
    endsAt,
    waitsFor,
    ...(gain && { worth: gain, patience: MAX_GAIN_OFFER_WAIT_SECONDS }),
    open: () => QuestionRow.instance?.show(question),
    isShown: () => !!QuestionRow.instance?.question,
    isDue: () => !!QuestionRow.instance,
  });
  return () => {
    takeBack();
    QuestionRow.instance?.closeQuestion(question);
  };
}
