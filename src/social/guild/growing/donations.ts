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

/** Type of donation, in the order of the table. */
export interface DonationType {
  /** Number of the currency. */
  code: number;
  title: string;
  /** Name of the donation's button. */
  name: string;
  icon: IconName;
  mood: QualityId;
  dot: RedPoint;
}

export const donationTypes: readonly DonationType[] = [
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

/** Index of the donation type for a currency from the server: everything but gold counts as gems. */
export const donationTypeIndex = (code: number): number => (code === MONEY_B ? 0 : 1);

type Donation = Answers[258]['list'][number];

/** Text for an entry of the donation records. */
export function donationText({ strValue, intValue, intValue2 }: Donation): string {
  const name = escapeRich(GameUtils.getRealName(strValue));
  const what = intValue2 === GOLD || intValue2 === GOLD_B ? 'Bound Diamonds' : 'Bound Gold';
  return StringUtils.formatStr(LanguageConst.bangpai_txt1, name, MyUtils.formatNum2(intValue), what);
}

type DonorTotal = Answers[259]['list'][number];

/** Sorts members by their total donations, which arrive as texts. */
export const sortByTotal = (donors: readonly DonorTotal[]): DonorTotal[] =>
  donors.toSorted((a, b) => Number(b.strValue2) - Number(a.strValue2));
