import { GlobalData } from '../../../core/record/global-data';
import { isBattleground } from './strongholds';

/** Scale of the current map in the dialog. It is smaller on a battleground, so that all flags are in view. */
export const mapScale = (): number => (isBattleground(GlobalData.playerData.curMapId) ? 0.208 : 0.6);
