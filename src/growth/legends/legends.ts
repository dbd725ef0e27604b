import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { type LegendRow, legendTable } from '../../core/tables/packs';
import { starTable } from '../../ui/model/skins';

/** Their models are named after a people and a costume. */
const peopleOf = (model: string): string => model.slice(model.lastIndexOf('/') + 1).split('_')[0]!;

/** All that are for sale, as somebody of the player's people looks in them. */
export const legends = (): { row: Readonly<LegendRow>; model: string }[] =>
  legendTable.all().flatMap((row) => {
    const drawn = starTable.get(row.piFuId)?.avatarSpine;
    return drawn ? { row, model: `pifu/${fit(drawn)}` } : [];
  });

function fit(drawn: string): string {
  const { race, vocation } = GlobalData.playerData;
  const own = drawn.replace(peopleOf(drawn), peopleOf(ConfigManager.getPlayerSpineRes(race, vocation) ?? ''));
  return starTable.all().some(({ avatarSpine }) => avatarSpine === own) ? own : drawn;
}
