import { addSkins, lip, shape } from '../../../ui/kit/skins';
import { color, radius } from '../../../ui/kit/theme';

const raidRunSkins = addSkins({
  /** Background of a team, and of the player's own team. */
  raidTeam: {
    radius: radius.row,
    layers: [shape(color.vellum4, 2), shape(['#FFFDF6', '#F7EDD7']), lip(5, '#E6D7B4')],
  },
  raidTeamOwn: {
    radius: radius.row,
    layers: [shape('#7DB98A', 2), shape(['#E9F6E6', '#D5EBD2']), lip(5, '#B9D9B8')],
  },
});

type RaidRunSkins = typeof raidRunSkins;
declare module '../../../ui/kit/skins' {
  interface Skins extends RaidRunSkins {}
}
