import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { ClubButton } from './club-button';
import type { Club } from './clubs';

/** Follows what the player does in the host's club. */
export abstract class ClubView extends BaseView {
  club!: Club;
  protected readonly btnEnter = make(ClubButton, { text: 'Go' });

  override onLoad(): void {
    const { club, btnEnter } = this;
    btnEnter.hostText = club.buttonText;
    this.on.addEvent(club.update, this.redraw, this);
    this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, (isInBackground) => {
      if (!isInBackground) club.askData();
    });
  }

  override refresh(): void {
    this.club.askData();
    this.redraw();
  }

  protected abstract redraw(): void;
}
