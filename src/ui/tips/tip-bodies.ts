import { Registry } from '../../core/registry';
import type { BaseTips, TipsSource } from './base-tips';
import type { TipsViewType } from './tips-const';

/** Functions that create the body of a tip, by its view type. */
export const tipBodies = new Registry<TipsViewType, (source: TipsSource) => BaseTips>();
