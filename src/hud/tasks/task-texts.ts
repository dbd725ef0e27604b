import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, type TaskRow } from '../../core/record/quests';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { escapeRich } from '../../engine/rich-text/parse';
import { talkerTable } from './task-tables';

type ConditionParameters = TaskRow['finishConditionPars'];

/** Type of quests without texts. */
const TYPE_WITHOUT_TEXTS = -1;

/** Index of the number to reach among the parameters of each condition. Default: the first one. */
const TARGET_INDEXES: Readonly<Record<string, number>> = {
  F_KillMonsterByTid: 1,
  F_KillMonRandomByTid: 1,
  F_KillMonsterByQuality: 1,
  F_KillMonsterMType: 1,
  F_KillMonsterSType: 1,
  F_PlayerLevel: 0,
  F_SkillUpgradeCount: 0,
  F_EquipStreng: 0,
  F_PackageEquipCount: 1,
  F_GuildJXCount: 0,
  F_ShopItem: 0,
  F_PlayerFight: 0,
  F_Dianjin: 0,
  F_Advert: 0,
  F_EverydaySignin: 0,
  F_OpenBox: 0,
  F_ActivateCard: 0,
  F_UpgradeCard: 0,
  F_RSCard: 0,
  F_FinishTaskMType: 1,
  F_FinishTaskById: 1,
  F_AreaShop: 1,
  F_EmbassyLevel: 1,
  F_ShengWangShopItemByType: 2,
  F_ShengWangShopItem: 2,
  F_ShengWangShopLv: 1,
  F_CostItem: 1,
  F_CopyMapSuccType: 1,
};

/** Returns what remains to be done, as text. `count` holds the progress of each condition. */
export function getTaskText(row: Partial<TaskRow>, status: number, count: number | readonly number[]): string {
  if (row.type === TYPE_WITHOUT_TEXTS) return '';
  const text = status === TASK_STATUS.TASK_STATE_COMPLETE ? completeText(row) : objectiveText(row, count);
  return text === undefined ? `${row.name ?? ''}error` : spaceBeforeNumber(text);
}

function completeText({ completeDesc, relayNpcId }: Partial<TaskRow>): string | undefined {
  if (!relayNpcId || !completeDesc?.includes('%')) return completeDesc;
  return StringUtils.formatStr(completeDesc, talkerTable.get(relayNpcId)?.name ?? relayNpcId);
}

function objectiveText(row: Partial<TaskRow>, count: number | readonly number[]): string | undefined {
  const { desc, finishCondition, finishConditionPars } = row;
  if (!desc || !finishCondition || !finishConditionPars?.length) return desc;
  const places = desc.split('%').length - 1;
  const values = getTaskConditions(count, finishCondition, finishConditionPars).slice(0, places);
  return StringUtils.formatStr(desc, ...values.map(String));
}

/** Adds a blank before the first number that isn't part of the markup. */
const spaceBeforeNumber = (text: string): string => text.replace(/(^|>)([^<]*?)(?=\d)/, '$1$2 ');

/** Returns the progress of a condition, and the number to reach. */
export function getTaskConditions<Count extends number | readonly number[]>(
  count: Count,
  condition: string,
  pars: ConditionParameters,
  _row?: Partial<TaskRow>,
): [progress: Count, target: ConditionParameters[number], ...rest: number[]] {
  if (condition === 'F_CopyMapSucc') return [count, pars.length > 1 ? pars[1]! : pars[0]!];
  const place = TARGET_INDEXES[condition];
  return place === undefined ? [count, pars[0] ?? 0, 0] : [count, pars[place]!];
}

/** Replaces placeholders by the character's name, class and race. */
export function replaceMiaoShuString(text: string): string {
  const { name, vocation, race } = GlobalData.playerData;
  return text
    .replaceAll('[name]', () => escapeRich(name))
    .replaceAll('[job]', LanguageConst.vocation[vocation] ?? '')
    .replaceAll('[race]', LanguageConst.race[race] ?? '');
}
