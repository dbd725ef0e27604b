import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { legendTable } from '../../core/tables/packs';
import { type BodyStarRow, starTable } from '../../ui/model/skins';
import { isOwned, WaiGuanType } from '../looks/look-rules';
import { WaiGuanManager } from '../looks/wai-guan-manager';

/** Their models are named after a people and a costume. */
const peopleOf = (model: string): string => model.slice(model.lastIndexOf('/') + 1).split('_')[0]!;

/** All that are for sale, as somebody of the player's people looks in them. */
export const legends = () =>
  legendTable.all().flatMap((row) => {
    const drawn = starTable.get(row.piFuId);
    if (!drawn) return [];
    const outfit = fit(drawn);
    return { row, outfit, model: `pifu/${outfit.avatarSpine}` };
  });

/** The same outfit with the same stars, in the player's size. */
function fit(drawn: Readonly<BodyStarRow>): Readonly<BodyStarRow> {
  const { race, vocation } = GlobalData.playerData;
  const people = peopleOf(ConfigManager.getPlayerSpineRes(race, vocation) ?? '');
  const own = drawn.avatarSpine.replace(peopleOf(drawn.avatarSpine), people);
  return starTable.all().find(({ avatarSpine, lv }) => avatarSpine === own && lv === drawn.lv) ?? drawn;
}

/** Whether the player has this outfit already, with as many stars. */
export function isComplete({ id, lv }: Readonly<BodyStarRow>): boolean {
  const [look] = WaiGuanManager.getInstance().getWaiGuanData(WaiGuanType.Skin, id);
  return !!look && isOwned(look.status) && look.lv >= lv;
}
