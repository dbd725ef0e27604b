import type { Body } from '../../net/bodies';

/** A line as it came, with what the client adds. */
export type ChatLine = Body<'LiaotianRes'> & {
  /** The words of a voice line. */
  voiceStr?: string;
  /** Finished markup, which only the client writes. */
  text?: string;
};
