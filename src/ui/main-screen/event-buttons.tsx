import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { functionDots, type MenuRow } from '../dialogs/functions';
import { Icon } from '../kit/icon';
import { buttonsAt } from './button-group';
import { LitPicture } from './lit-picture';
import type { MainButton } from './main-buttons';
import { PagedButtons } from './paged-buttons';

/** A function of the game that may be an event of the town. */
export interface EventRow extends MenuRow {
  name: string;
  /** 1: it isn't a house of the town. */
  aid: number;
  /** Names its button and its picture; empty: there is none. */
  btnId: string;
  /** What lasts only for a time begins and ends then. */
  opentime: readonly number[];
}

export const eventTable = table<EventRow>(DataFileName.SystemOpenData);

/** What stands on such a button, by its name. */
export const eventPicture = (btnId: string) => () =>
  make(Image, { src: DownLoadManager.getRemoteUrl(`images/huodong/${btnId}.png`), style: { width: 50, height: 50 } });

/** Their places: feasts come first. */
const [FEAST, USUAL] = [300, 500];

const buttonOf = (row: Readonly<EventRow>, place: number): [string, MainButton] => {
  const { id, name, btnId, opentime } = row;
  const order = (opentime?.length ? FEAST : USUAL) + place;
  return [btnId, { order, icon: eventPicture(btnId), text: name, system: id, dots: functionDots.of(id) }];
};

/** These are never still. */
const LIVELY: readonly string[] = ['specialBtn', 'careerStationOrder', 'labourDayBtn'];

/** Each has a dot until he has opened it once. */
function asActivity([name, row]: readonly [string, MainButton]): readonly [string, MainButton] {
  const { icon, system, dialog } = row;
  const picture = () => (typeof icon === 'string' ? make(Icon, { icon, size: 46 }) : icon());
  const lit = LIVELY.includes(name) && { icon: () => new LitPicture(picture()) };
  return [name, { firstLook: system ?? dialog, ...row, ...lit }];
}

/** All that may go on in the town. */
export function townButtons(): readonly (readonly [name: string, row: MainButton])[] {
  const events = eventTable.all().filter(({ aid, btnId }) => aid === 1 && btnId);
  return [...buttonsAt('town'), ...events.map(buttonOf)].map(asActivity);
}

/** From one button of a row to the next, and from row to row: some have their time below the name. */
const PITCH = { across: 90, down: 104 };
const GAP = 6;
/** A third one would stand on the clock tower. */
const ROWS = 2;

/** What goes on for a time, as rows of buttons in the town: the first at the right, feasts before all else. */
export class EventButtons extends PagedButtons {
  override view = () => {
    this.style = { flexGrow: 1 };
    return [...this.entries.map(({ button }) => button), this.more];
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.present(id));
  }

  protected get room() {
    return { lines: ROWS, length: Math.max(1, Math.floor((this.node.width + GAP) / PITCH.across)) };
  }

  protected styleAt(line: number, place: number) {
    return { right: place * PITCH.across, top: line * PITCH.down };
  }

  /** As high as the rows that it has. */
  protected override arrange(): void {
    super.arrange();
    const count = this.entries.filter(({ button }) => button.visible).length;
    this.style = { height: PITCH.down * Math.min(ROWS, Math.ceil(count / this.room.length)) };
  }

  protected rows() {
    return townButtons();
  }
}
