/*
 * Draws a card from a background scene, an icon or a picture, a title, a line of text and a seal.
 * The owner fills it through setters, in any order. The line of text is a timer component that
 * serves both for fixed notes and for countdowns, so `note` and `showCountdown` replace each
 * other.
 */
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { duskBackground } from '../../../ui/kit/art/dusk';
import { Column } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { Seal } from '../../../ui/kit/seal';
import { type QualityId, textColor } from '../../../ui/kit/theme';
import { TimerComp } from '../../../ui/widgets/timer-comp';

const PICTURE_SIZE = 100;
const { text, good, muted } = textColor.ink;

/** Card of a guild activity. Its seal says how often the player can still take part today. */
export class OccasionCard extends Column {
  private readonly ground = make(Scene, {});
  /**
   * Icon and image both start hidden. Setting `picture` or `portrait` makes the matching one
   * visible.
   */
  private readonly icon = make(Icon, { size: PICTURE_SIZE, visible: false });
  private readonly image = make(Image, { visible: false, style: { width: PICTURE_SIZE, height: PICTURE_SIZE } });
  private readonly txtTitle = make(Label, { look: 'motto', color: text, style: { marginTop: -4 } });
  private readonly txtNote = make(TimerComp, { look: 'bar', ground: 'map', color: muted });
  private readonly seal = make(Seal, {});

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.style = { height: 172, paddingTop: 10, alignItems: 'center' };
    this.append([this.ground, this.icon, this.image, this.txtTitle, this.txtNote, this.seal]);
  }

  set mood(mood: QualityId) {
    this.ground.makeDrawing = duskBackground(mood);
  }

  set title(title: string) {
    this.txtTitle.text = title;
  }

  set picture(name: IconName) {
    this.icon.icon = name;
    this.icon.visible = true;
  }

  /** Address of a picture that replaces the icon. */
  set portrait(address: string) {
    this.image.src = address;
    this.image.visible = true;
  }

  set note(note: string) {
    // The countdown must end first, because it writes to the same label as the note.
    this.txtNote.stop();
    this.txtNote.text = note;
  }

  /** Shows a countdown with its caption, in place of a note. */
  showCountdown(what: string, seconds: number): void {
    this.txtNote.init(`${what} {0}`, `${what} 00:00:00`, TimeDisplay.DISPLAY_SPECIAL_1);
    // The timer takes milliseconds: 90 seconds are passed as 90000.
    this.txtNote.startTimer(seconds * 1000);
  }

  /**
   * With 3, the note gets the `good` colour and the seal shows 3. With 0, the note is muted and
   * the seal is hidden instead of showing a zero.
   */
  set remainingCount(waits: number) {
    this.txtNote.color = waits ? good : muted;
    if (waits) this.seal.count = waits;
    else this.seal.visible = false;
  }
}
