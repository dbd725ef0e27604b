import type { MsgType } from '../../core/constants/const';
import { Registry } from '../../core/registry';

export type MsgPlace = (typeof MsgType)[keyof typeof MsgType];

/** What shows a short message at each place of the screen. */
export const msgPanels = new Registry<MsgPlace, (text: string, color?: string) => void>();
