import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GlobalData } from '../../../core/record/global-data';
import { getFamilyAllSkill, getFamilySkillByIdAndLv } from '../../../core/tables/queries/guild';
import { growthsBetween } from '../../../growth/widgets/growths';
import { parseAttValue } from '../../../items/model/attribute-texts';
import type { Growth } from '../../../ui/kit/growth-table';
import type { SkillKind, SkillPicture } from '../../../ui/kit/medallion';
import { guildLevelTable } from '../tables';
import type { GuildSkillRow } from './skill-tables';

type SkillRow = Readonly<GuildSkillRow>;

/** Guild skill with the player's level. */
export interface GuildSkill {
  now: SkillRow;
  /** Next level; undefined at the highest one. */
  next?: SkillRow;
  /** Highest level that the guild's level allows. */
  cap: number;
  /** Whether the guild's level is too low for the skill. */
  isLocked: boolean;
  /** Requirement for the next level, as text; empty if the guild meets it. */
  lacks: string;
}

const attributeBonuses = ({ magics, magicsPars }: SkillRow): (readonly [id: string, value: number])[] =>
  magics.map((id, i) => [id, Number(parseAttValue(magicsPars[i], GlobalData.playerData.vocation))]);

export const growthsOf = ({ now, next }: GuildSkill): Growth[] =>
  growthsBetween(attributeBonuses(now), next && attributeBonuses(next), { sign: '+' });

/** Lowest guild level that allows the given skill level. */
const guildLevelFor = (lv: number): number | undefined =>
  guildLevelTable.all().find(({ skillLv }) => skillLv >= lv)?.lv;

/** All guild skills with the player's levels. `learned`: levels by skill id. */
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
        ? `Needs Guild Lv ${guildLevelFor(lv + 1)}`
        : '';
    return { now, ...(next && { next }), cap, isLocked, lacks };
  });
}

export const skillPictureOf = ({ icon, colour }: SkillRow): SkillPicture => ({
  kind: colour as SkillKind,
  picture: DownLoadManager.getRemoteUrl(`images/skillicon/${icon}.png`),
});
