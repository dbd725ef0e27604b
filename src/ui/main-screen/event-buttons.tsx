import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { functionDots, type MenuRow } from '../dialogs/functions';
import { ButtonGroup, buttonsAt } from './button-group';
import type { MainButton } from './main-buttons';

/** A function of the game that may be an event of the town. */
export interface EventRow extends MenuRow {
  name: string;
  /** 1: it isn't a house of the town. */
  aid: number;
  /** Names its button and its picture; empty: there is none. */
  btnId: string;
}

export const eventTable = table<EventRow>(DataFileName.SystemOpenData);

const pictureOf = (btnId: string) => () =>
  make(Image, { src: DownLoadManager.getRemoteUrl(`images/huodong/${btnId}.png`), style: { width: 50, height: 50 } });

const buttonOf = ({ id, name, btnId }: Readonly<EventRow>, place: number): [string, MainButton] => [
  btnId,
  { order: 500 + place, icon: pictureOf(btnId), text: name, system: id, dots: functionDots.of(id), firstLook: id },
];

/** What goes on for a time, as a row of buttons in the town: the first at the right, further rows below. */
export class EventButtons extends ButtonGroup {
  override view = () => {
    this.style = { flexDirection: 'row-reverse', flexWrap: 'wrap', columnGap: 6, rowGap: 14 };
    return this.entries.map(({ button }) => button);
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.present(id));
  }

  protected rows() {
    const events = eventTable.all().filter(({ aid, btnId }) => aid === 1 && btnId);
    return [...buttonsAt('town'), ...events.map(buttonOf)];
  }
}
