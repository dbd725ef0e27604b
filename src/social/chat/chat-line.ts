import type { Body } from '../../net/bodies';

/** Chat line from the server, with fields that the client adds. */
export type ChatLine = Body<'LiaotianRes'> & {
  /** Text of a voice message. */
  voiceStr?: string;
  /** Finished markup, which only the client sets. */
  text?: string;
};
