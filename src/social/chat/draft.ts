import type { MenuPlayer } from '../../ui/services';

/** Where the player stands, as links tell it. */
export interface OwnPlace {
  type: 'pos';
  pos: [x: number, y: number];
  name: string;
  id: string;
}

export interface Address {
  channel: number;
  /** To whom he whispers. */
  target: MenuPlayer | null;
}

/** What he has written, until it is certain that others have it. */
export interface Draft extends Address {
  text: string;
  /** Goes out in place of the words. */
  place?: OwnPlace;
}
