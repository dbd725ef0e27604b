/*
 * Lays out a card with a stage for a figure, a title plate over it, an area for progress, a lock
 * and a red dot. The card asks for no data itself: its owner pushes each part in through a setter
 * or method, in any order and as often as needed. Badge, note and lock start hidden and appear
 * when their content is set. The note and the countdown share one label.
 */
import { TimeDisplay } from '../../../core/time/time-display';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import type { Exhibit } from '../../../ui/kit/showcase/exhibit';
import { Performer } from '../../../ui/kit/showcase/performer';
import { Theatre } from '../../../ui/kit/showcase/theatre';
import { type QualityId, textColor } from '../../../ui/kit/theme';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import type { RedPoint } from '../../../ui/red-dots/red-point-id';
import { TimerComp } from '../../../ui/widgets/timer-comp';

const { text, muted, gold } = textColor.ink;

/** Card of a guild event: a figure on a stage, and the guild's progress below. */
export class EventCard extends Column {
  readonly theatre = make(Theatre, { style: fillParent });
  private readonly performer = new Performer(this.theatre);
  private readonly badge = make(Image, { visible: false, style: { width: 48, height: 48 } });
  private readonly txtTitle = make(Label, { look: 'heading', color: text });
  private readonly txtNote = make(TimerComp, { look: 'caption', color: muted, visible: false });
  private readonly txtLock = make(Label, { look: 'motto', color: gold });
  private readonly lock = make(Column, {
    skin: 'plate',
    align: 'center',
    justify: 'center',
    gap: 12,
    visible: false,
    style: fillParent,
    children: [<Icon icon="lock" size={84} />, this.txtLock],
  });
  private readonly dot = new RedPointComp();
  private readonly progress = make(Column, {});

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 12;
    this.append([
      <Column grow={1}>
        {this.theatre}
        <Box style={{ flexGrow: 1 }} />
        <Row style={{ padding: 14 }}>
          <Column skin="tooltip" justify="center" style={{ minHeight: 80, paddingHorizontal: 22 }}>
            <Row gap={10}>{[this.badge, this.txtTitle]}</Row>
            {this.txtNote}
          </Column>
        </Row>
      </Column>,
      this.progress,
      this.lock,
      this.dot,
    ]);
  }

  set mood(mood: QualityId) {
    this.theatre.mood = mood;
  }

  set title(title: string) {
    this.txtTitle.text = title;
  }

  set redDots(ids: readonly RedPoint[]) {
    this.dot.setRedPointIdList(ids);
  }

  /** Reason why the event is closed; empty if it is open. */
  set closedReason(reason: string) {
    // The empty string is the signal for "open", so the owner can set this on each redraw, and the
    // lock goes away once the reason does.
    this.lock.visible = reason !== '';
    this.txtLock.text = reason;
  }

  /** Address of the picture before the title. */
  set emblem(src: string) {
    // The title stands alone until the first address arrives; after that nothing hides the picture
    // again.
    this.badge.visible = true;
    this.badge.src = src;
  }

  set progressContent(progress: Child) {
    // Replaces what was there, so repeated answers from the server don't pile up in the card.
    this.progress.replaceChildren(progress);
  }

  set note(note: string) {
    // Writes to the same label as `showCountdown`, so a card should use one or the other: the boss
    // card uses the note, the duel card the countdown.
    this.txtNote.visible = true;
    this.txtNote.text = note;
  }

  show(who: Pick<Exhibit, 'model' | 'look'>): void {
    // Callers give just a model or a look; the quality is fixed at 1, and the cast covers the
    // remaining fields.
    this.performer.show({ ...who, quality: 1 } as Exhibit);
  }

  /** Shows a countdown with its caption. */
  showCountdown(what: string, seconds: number): void {
    this.txtNote.visible = true;
    // With "Battle:" the two texts are "Battle: {0}", where the time goes in, and "Battle:
    // 00:00:00".
    this.txtNote.init(`${what} {0}`, `${what} 00:00:00`, TimeDisplay.DISPLAY_SPECIAL_1);
    // Callers count in seconds but the timer in milliseconds: 90 becomes 90,000.
    this.txtNote.startTimer(seconds * 1000);
  }
}
