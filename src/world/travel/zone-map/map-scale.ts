import { GlobalData } from '../../../core/record/global-data';
import { isBattleground } from './strongholds';

/** Pixels of the dialog to one of the map on which the player is. Of a battle all flags are in view. */
export const mapScale = (): number => (isBattleground(GlobalData.playerData.curMapId) ? 0.208 : 0.6);
