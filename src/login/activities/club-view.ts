import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { ClubButton } from './club-button';
import type { Club } from './clubs';

/** Base class for pages about the host's club, which update when the player comes back from the club. */
export abstract class ClubView extends BaseView {
  club!: Club;
  protected readonly btnEnter = make(ClubButton, { text: 'Go' });

  override onLoad(): void {
    const { club, btnEnter } = this;
    btnEnter.hostText = club.buttonText;
    this.on.addEvent(club.update, this.redraw, this);
    this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, (isInBackground) => {
      if (!isInBackground) club.requestClubData();
    });
  }

  override refresh(): void {
    this.club.requestClubData();
    this.redraw();
  }

  protected abstract redraw(): void;
}
