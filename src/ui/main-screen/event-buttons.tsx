import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { featureDots, type MenuRow } from '../dialogs/features';
import { Icon } from '../kit/icon';
import { buttonsAt } from './button-group';
import { LitPicture } from './lit-picture';
import type { MainButton } from './main-buttons';
import { PagedButtons } from './paged-buttons';

/** Feature of the game that may be an event with a button in the town. */
export interface EventRow extends MenuRow {
  name: string;
  /** 1: the feature is an event, not a house of the town. */
  aid: number;
  /** Name of the button and of its picture. Empty: there is no button. */
  btnId: string;
  /** Start and end, if the event lasts only for a limited time. */
  opentime: readonly number[];
}

export const eventTable = table<EventRow>(DataFileName.SystemOpenData);

/** Returns a function that creates the picture on an event's button. */
export const eventPicture = (btnId: string) => () =>
  make(Image, { src: DownLoadManager.getRemoteUrl(`images/huodong/${btnId}.png`), style: { width: 50, height: 50 } });

/** Lowest order numbers of seasonal events, which come first, and of all other events. */
const [SEASONAL_ORDER, DEFAULT_ORDER] = [300, 500];

const eventButtonOf = (row: Readonly<EventRow>, place: number): [string, MainButton] => {
  const { id, name, btnId, opentime } = row;
  const order = (opentime?.length ? SEASONAL_ORDER : DEFAULT_ORDER) + place;
  return [btnId, { order, icon: eventPicture(btnId), text: name, system: id, dots: featureDots.of(id) }];
};

/** Names of the buttons with an animated light. */
const ANIMATED_BUTTONS: readonly string[] = ['specialBtn', 'careerStationOrder', 'labourDayBtn'];

/** Adds a red dot that stays until the player has opened the event once. */
function withFirstLookDot([name, row]: readonly [string, MainButton]): readonly [string, MainButton] {
  const { icon, system, dialog } = row;
  const picture = () => (typeof icon === 'string' ? make(Icon, { icon, size: 46 }) : icon());
  const lit = ANIMATED_BUTTONS.includes(name) && { icon: () => new LitPicture(picture()) };
  return [name, { firstLook: system ?? dialog, ...row, ...lit }];
}

/** All buttons that can appear in the town. */
export function townButtons(): readonly (readonly [name: string, row: MainButton])[] {
  const events = eventTable.all().filter(({ aid, btnId }) => aid === 1 && btnId);
  return [...buttonsAt('town'), ...events.map(eventButtonOf)].map(withFirstLookDot);
}

/** Pixels from one button of a row to the next, and from row to row. Some buttons have a time below their name. */
const BUTTON_PITCH = { across: 90, down: 104 };
const BUTTON_GAP = 6;
/** A third row would cover the clock tower. */
const MAX_ROWS = 2;

/** Buttons of current events in the town, in rows that begin at the right. Seasonal events come first. */
export class EventButtons extends PagedButtons {
  override view = () => {
    this.style = { flexGrow: 1 };
    return [...this.entries.map(({ button }) => button), this.more];
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.showNewButton(id));
  }

  protected get buttonSpace() {
    return { lines: MAX_ROWS, length: Math.max(1, Math.floor((this.node.width + BUTTON_GAP) / BUTTON_PITCH.across)) };
  }

  protected styleAt(line: number, place: number) {
    return { right: place * BUTTON_PITCH.across, top: line * BUTTON_PITCH.down };
  }

  /** Makes the group as high as its visible rows. */
  protected override arrangeButtons(): void {
    super.arrangeButtons();
    const count = this.entries.filter(({ button }) => button.visible).length;
    this.style = { height: BUTTON_PITCH.down * Math.min(MAX_ROWS, Math.ceil(count / this.buttonSpace.length)) };
  }

  protected buttonRows() {
    return townButtons();
  }
}
