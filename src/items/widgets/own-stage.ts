import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { WornStage } from '../../ui/kit/showcase/worn-stage';
import { WORN_SET } from '../model/containers';
import { getItemInfo, getItemsInfo } from '../model/holdings';
import { contentOf } from './item-cell';

/** The player himself in one of his sets. Levels belong to the places, whichever set he wears. */
export class OwnStage extends WornStage {
  private shown: number = ItemIndex.bodyEquip1;

  draw(set: number): void {
    const { race, vocation } = GlobalData.playerData;
    this.shown = set;
    for (let place = 0; place < WORN_SET; place++) this.drawPlace(place);
    const equipList = getItemsInfo(set).map((item) => item ?? { tempId: '' });
    if (race) this.figure.showPlayer({ playerMsg: { race, vocation }, equipList });
  }

  /** While a piece is on its way its place still looks empty. */
  drawPlace(place: number, isComing = false): void {
    const item = isComing ? undefined : getItemInfo(place, this.shown);
    const level = GlobalData.playerData.getEquipStrengthLv(place);
    this.setSlot(place, { content: item ? contentOf(item, {}) : null, level });
  }
}
