import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { LayerManager } from '../dialogs/layer-manager';
import { appear, vanish } from '../kit/appear';
import { Box, Column, Row, whole } from '../kit/box';
import { Button } from '../kit/button';
import { SkinPicture } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { questionArea } from '../main-screen/areas';
import { type Moment, moments } from './moments';
import { type Turn, takeTurn } from './turns';

/** Something that the player may want, in one row over the world. */
export interface Question extends Pick<Turn, 'key' | 'isOver' | 'endsAt' | 'waitsFor'> {
  /** 72 wide. A tap tells what it does. */
  picture: () => Component;
  name: string;
  color?: string;
  /** How much stronger he gets. */
  gain?: () => number;
  /** What he says to it: "Equip". */
  button: string;
  onAgree: () => void;
  onDecline?: () => void;
  /** In which it is seen, until it goes by itself. */
  seconds?: number;
}

/** Seconds for which something that makes him stronger waits: a run, and the look at what it has brought. */
const LONG = 600;
/** Seconds for which a question is asked, unless it says otherwise. */
const PATIENCE = 15;
/** Seconds in which it rises, and until a finger can mean it. */
const REST = 0.22 + 0.4;
/** Seconds between two looks whether it is still a question. */
const LOOK = 0.3;
/** How high its buttons are: a hint's ring needs room round them. */
const ANSWER = 54;
const CROSS = 44;
/** It comes back as it was. */
const givesWayTo = ['boss', 'fightInRun', 'death', 'talk'] as const satisfies Moment[];

/** The only question that is asked over the world, below the player. */
export class QuestionRow extends MyComponent {
  static instance?: QuestionRow;
  question?: Question;
  private left = 0;
  private seen = 0;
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
    style: { height: ANSWER },
    onTap: () => this.agree(),
  });
  private readonly time = make(Image, {
    frame: 'waiting',
    fill: 'radial',
    style: { position: 'absolute', left: 8, top: (ANSWER - CROSS) / 2, width: CROSS, height: CROSS },
  });
  /** Keeps fingers from the buttons that were on their way already. */
  private readonly shield = make(Box, { name: 'shield', style: whole });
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
          <Row name="btnDecline" justify="center" style={{ width: 60, height: ANSWER }} onTap={() => this.decline()}>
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
    this.schedule(() => this.look(), LOOK);
  }

  override onDestroy(): void {
    if (QuestionRow.instance === this) QuestionRow.instance = undefined;
  }

  /** Whoever can't wait takes the place of another one, which comes again. */
  show(question: Question): void {
    if (this.question) askInPassing(this.question);
    this.question = question;
    this.left = question.seconds ?? PATIENCE;
    this.isAway = false;
    this.picture.refill(question.picture());
    this.txtName.text = question.name;
    this.txtName.color = question.color ?? textColor.ink.text;
    this.btnAgree.text = question.button;
    this.look();
    this.rise();
  }

  /** What lies over it takes none of its time. */
  override update(seconds: number): void {
    if (!this.question) return;
    const { endsAt, waitsFor = givesWayTo, seconds: patience = PATIENCE } = this.question;
    const isAway = waitsFor.some((moment) => moments[moment]());
    if (isAway !== this.isAway) {
      this.isAway = isAway;
      if (isAway) this.sink();
      else this.rise();
    }
    if (this.isSeen) {
      this.seen += seconds;
      // He reads what the guide says to it.
      if (!moments.hint()) this.left -= seconds;
    } else this.seen = 0;
    if (endsAt) this.left = (endsAt - SvrTimeUtils.svrCurTime) / 1000;
    this.shield.visible = this.seen < REST;
    this.time.part = this.left / patience;
    if (this.left <= 0) this.end();
  }

  end(question = this.question): void {
    if (!question || question !== this.question) return;
    this.question = undefined;
    if (!this.isAway) this.sink();
  }

  get isSeen(): boolean {
    return !!this.question && !this.isAway && !LayerManager.instance?.topDialog && !moments.page();
  }

  private look(): void {
    const { question } = this;
    if (!question) return;
    if (question.isOver?.()) this.end();
    const gain = question.gain?.() ?? 0;
    this.txtGain.text = gain.toLocaleString('en');
    this.gain.node.alpha = gain > 0 ? 1 : 0;
  }

  private agree(): void {
    const { question } = this;
    this.end();
    question?.onAgree();
  }

  private decline(): void {
    const { question } = this;
    this.end();
    question?.onDecline?.();
  }

  private rise(): void {
    this.seen = 0;
    this.row.visible = true;
    appear(this.row.node, 'dialog');
  }

  private sink(): void {
    vanish(this.row.node, 'dialog', () => {
      this.row.visible = false;
    });
  }
}

/** Asks it when his hands are free. The function that comes back takes it back. */
export function askInPassing(question: Question): () => void {
  const { key, isOver, endsAt, waitsFor, gain } = question;
  const takeBack = takeTurn('question', {
    key,
    isOver,
    endsAt,
    waitsFor,
    ...(gain && { worth: gain, patience: LONG }),
    open: () => QuestionRow.instance?.show(question),
    isShown: () => !!QuestionRow.instance?.question,
    isDue: () => !!QuestionRow.instance,
  });
  return () => {
    takeBack();
    QuestionRow.instance?.end(question);
  };
}
