import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { legendTable } from '../../core/tables/packs';
import { type BodyStarRow, starTable } from '../../ui/model/skins';
import { isLookOwned, WaiGuanType } from '../looks/look-rules';
import { WaiGuanManager } from '../looks/wai-guan-manager';

/** Race in the name of a model, which consists of a race and a costume. */
const raceInModel = (model: string): string => model.slice(model.lastIndexOf('/') + 1).split('_')[0]!;

/** All outfits for sale, as a character of the player's race looks in them. */
export const outfitsForSale = () =>
  legendTable.all().flatMap((row) => {
    const drawn = starTable.get(row.piFuId);
    if (!drawn) return [];
    const outfit = variantForOwnRace(drawn);
    return { row, outfit, model: `pifu/${outfit.avatarSpine}` };
  });

/** The same outfit with the same stars, for the player's race. */
function variantForOwnRace(drawn: Readonly<BodyStarRow>): Readonly<BodyStarRow> {
  const { race, vocation } = GlobalData.playerData;
  const people = raceInModel(ConfigManager.getPlayerSpineRes(race, vocation) ?? '');
  const own = drawn.avatarSpine.replace(raceInModel(drawn.avatarSpine), people);
  return starTable.all().find(({ avatarSpine, lv }) => avatarSpine === own && lv === drawn.lv) ?? drawn;
}

/** Whether the player has the outfit with at least as many stars. */
export function hasOutfitWithStars({ id, lv }: Readonly<BodyStarRow>): boolean {
  const [look] = WaiGuanManager.getInstance().getWaiGuanData(WaiGuanType.Skin, id);
  return !!look && isLookOwned(look.status) && look.lv >= lv;
}
