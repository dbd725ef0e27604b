import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';
import * as lists from './attribute-lists';
import * as texts from './attribute-texts';

/** The texts of attributes: what they are called, and how much of them there is. */
export const MagicManager = { getMagicCfgById, getMagicNameById, ...texts, ...lists };
