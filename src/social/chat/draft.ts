import type { MenuPlayer } from '../../ui/services';

/** Position of the player, as links in the chat hold it. */
export interface OwnPosition {
  type: 'pos';
  pos: [x: number, y: number];
  name: string;
  id: string;
}

export interface MessageDestination {
  channel: number;
  /** Player to whom a whisper goes; null on other channels. */
  target: MenuPlayer | null;
}

/** Text that the player has sent, kept until it is certain that others have received it. */
export interface Draft extends MessageDestination {
  text: string;
  /** Position that is sent in place of the text. */
  place?: OwnPosition;
}
