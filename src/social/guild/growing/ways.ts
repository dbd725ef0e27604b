import { COST_MONEY_TYPE } from '../../../core/constants/codes';
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { escapeRich } from '../../../engine/rich-text/parse';
import type { Answers } from '../../../net/message-proto';
import type { IconName } from '../../../ui/kit/icon-names';
import type { QualityId } from '../../../ui/kit/theme';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';

const { MONEY_B, GOLD, GOLD_B } = COST_MONEY_TYPE;

/** Something that members give, in the order of the table. */
export interface Way {
  /** The currency's number. */
  code: number;
  title: string;
  /** Of its button. */
  name: string;
  icon: IconName;
  mood: QualityId;
  dot: RedPoint;
}

export const ways: readonly Way[] = [
  {
    code: MONEY_B,
    title: 'Gold Donate',
    name: 'btnYuanBao',
    icon: 'boundCoins',
    mood: 5,
    dot: RedPointId.guildJuanxian,
  },
  {
    code: GOLD_B,
    title: 'Diamond Donate',
    name: 'btnZuanShi',
    icon: 'boundGems',
    mood: 4,
    dot: RedPointId.guildJuanxianGold,
  },
];

/** To which of them an entry of the server belongs: whatever isn't gold is gems. */
export const wayOf = (code: number): number => (code === MONEY_B ? 0 : 1);

type Donation = Answers[258]['list'][number];

/** An entry of the records. */
export function donationText({ strValue, intValue, intValue2 }: Donation): string {
  const name = escapeRich(GameUtils.getRealName(strValue));
  const what = intValue2 === GOLD || intValue2 === GOLD_B ? 'Bound Diamonds' : 'Bound Gold';
  return StringUtils.formatStr(LanguageConst.bangpai_txt1, name, MyUtils.formatNum2(intValue), what);
}

type Total = Answers[259]['list'][number];

/** Who has given most comes first: the sums arrive as texts. */
export const byTotal = (donors: readonly Total[]): Total[] =>
  donors.toSorted((a, b) => Number(b.strValue2) - Number(a.strValue2));
