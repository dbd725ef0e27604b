import { CHANNEL_TAG } from '../../core/constants/codes';
import { chipName } from '../../ui/kit/channel-chip';
import type { ChatLine } from '../chat/chat-line';

const { ALL, WORLD } = CHANNEL_TAG;
const HEIGHT = 26;

/** The mark of the channel, as markup. The game itself speaks on none. */
export const chipOf = ({ type }: Pick<ChatLine, 'type'>): string =>
  type === undefined ? '' : `<img src='${chipName(type === ALL ? WORLD : type)}' height=${HEIGHT}/> `;
