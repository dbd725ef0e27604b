import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';
import * as lists from './attribute-lists';
import * as texts from './attribute-texts';

/** Names and formatted values of attributes. */
export const MagicManager = { getMagicCfgById, getMagicNameById, ...texts, ...lists };
