import { GlobalData } from '../../core/record/global-data';
import { XP_BONUS_LEVEL_RANGE } from '../../growth/heirlooms/heirloom-rules';

/** Adds the player's level to a text about the levels of the experience bonus, if the player doesn't get the bonus. */
export function addOwnLevel(text: string): string {
  const { level } = GlobalData.playerData;
  const [first, last] = XP_BONUS_LEVEL_RANGE;
  return level < first || level > last ? `${text} · you are Lv ${level}` : text;
}
