import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GlobalData } from '../../../core/record/global-data';
import { getFamilyAllSkill, getFamilySkillByIdAndLv } from '../../../core/tables/queries/guild';
import { growthsBetween } from '../../../growth/widgets/growths';
import { parseAttValue } from '../../../items/model/attribute-texts';
import type { Growth } from '../../../ui/kit/growth-table';
import type { SkillKind, SkillPicture } from '../../../ui/kit/medallion';
import { guildLevelTable } from '../tables';
import type { GuildSkillRow } from './skill-tables';

type Row = Readonly<GuildSkillRow>;

/** A skill of the guild as the player has it. */
export interface GuildSkill {
  now: Row;
  /** Nothing at its highest level. */
  next?: Row;
  /** How far the guild's level lets it grow. */
  cap: number;
  /** The guild is too small for it. */
  isLocked: boolean;
  /** What the guild has to be before it grows any more. */
  lacks: string;
}

const gainsOf = ({ magics, magicsPars }: Row): (readonly [id: string, value: number])[] =>
  magics.map((id, i) => [id, Number(parseAttValue(magicsPars[i], GlobalData.playerData.vocation))]);

export const growthsOf = ({ now, next }: GuildSkill): Growth[] =>
  growthsBetween(gainsOf(now), next && gainsOf(next), { sign: '+' });

/** The first level of the guild at which a skill may grow so far. */
const levelFor = (lv: number): number | undefined => guildLevelTable.all().find(({ skillLv }) => skillLv >= lv)?.lv;

/** All of them, with what has been learned: levels by their ids. */
export function guildSkills(learned: ReadonlyMap<string, number>, guildLv: number): GuildSkill[] {
  const cap = guildLevelTable.get(guildLv)?.skillLv ?? 0;
  return getFamilyAllSkill<GuildSkillRow>().map((first) => {
    const lv = learned.get(`${first.id}`) ?? 0;
    const next = getFamilySkillByIdAndLv<GuildSkillRow>(first.id, lv + 1);
    const now = getFamilySkillByIdAndLv<GuildSkillRow>(first.id, lv) ?? first;
    const isLocked = guildLv < first.guildLv;
    const isFull = !!next && lv >= cap;
    const lacks = isLocked
      ? `Unlocks at Guild Lv ${first.guildLv}`
      : isFull
        ? `Needs Guild Lv ${levelFor(lv + 1)}`
        : '';
    return { now, ...(next && { next }), cap, isLocked, lacks };
  });
}

export const pictureOf = ({ icon, colour }: Row): SkillPicture => ({
  kind: colour as SkillKind,
  picture: DownLoadManager.getRemoteUrl(`images/skillicon/${icon}.png`),
});
