import type { MsgType } from '../../core/constants/const';
import { Registry } from '../../core/registry';

export type MsgPlace = (typeof MsgType)[keyof typeof MsgType];

/** Functions that show a short message, by its position on the screen. */
export const msgPanels = new Registry<MsgPlace, (text: string, color?: string) => void>();
