import { SkillOrderType } from '../../core/constants/codes';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { QuickSkill } from '../../core/record/login-records';
import { NET_ATT } from '../../core/record/net-att';
import { type Asker, anybody, ask } from '../../net/ask';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { PopManager } from '../../ui/popups/pop-manager';
import { QuickBarManager } from '../quick-bar/quick-bar-manager';
import { SkillManager } from '../skills/skill-manager';
import type { SkillOrderRow } from '../skills/skill-order-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** A set of the player has another name, or has kept its old one. */
    PRESET_NAME_CHANGED: [];
  }
}

/** What a player can know of a set before he uses it. */
export interface SkillSet {
  name: string;
  slots: readonly QuickSkill[];
  /** The page of talents that it brings along; 0: none. */
  page: number;
  pageName: string;
  pageIcon: string;
  isOpen: boolean;
  isUsed: boolean;
}

export const isOwn = ({ typeValue }: SkillOrderRow): boolean => typeValue === SkillOrderType.Custom;

/** What the row offers, or what the player has made of it. The index is its place among those of its type. */
export function readSet(row: SkillOrderRow, index: number): SkillSet {
  const { SkillPreSetIdx, skillPresetPlan } = SkillManager.getInstance();
  const { playerData } = GlobalData;
  const plan = isOwn(row) ? skillPresetPlan.get(index) : undefined;
  const page = isOwn(row) ? (plan?.talentIdx ?? 0) : row.skillGift;
  const vocation = isOwn(row) ? playerData.vocation : row.vocation;
  const icon = DownLoadUtils.getImgUrl(`pub_talentIcon_${vocation}${page}`, 'png', IMG_URL_TYPE.BUFF_ICON);
  return {
    name: isOwn(row) ? (plan?.name ?? row.skillOrderTxt) : row.skillOrderTxt,
    slots: isOwn(row) ? (plan?.skillQuicks ?? []) : row.skillIds.map((id, slot) => ({ index: slot, skillId: `${id}` })),
    page,
    pageName: VocationTalentsStr[vocation]?.[page] ?? '',
    pageIcon: page ? DownLoadManager.getRemoteUrl(icon) : '',
    isOpen: !isOwn(row) || playerData.getNetNumber(NET_ATT.net_lv) >= row.unclock,
    isUsed: isOwn(row) && index === SkillPreSetIdx,
  };
}

const RECOMMENDED = 0;
const OWN = 1;

const use = (button: Asker, it1: number, it2: number): void =>
  ask([button, anybody], MsgId.C2S_196, { it1, it2 }, ({ index, plans }) => {
    const slots = plans.find((plan) => plan.index === index)?.skillQuicks;
    // Only another set can be empty: of the same one it has been left out.
    if (slots && (it1 === OWN || slots.length)) QuickBarManager.getInstance().takeAll(slots);
    EventCenter.instance.emit(EventType.SKILL_PRESET_USE);
  });

/** The set in use becomes what the game recommends. Whoever has arranged one himself would lose it: he is asked. */
export function useRecommended(button: Asker, rowId: number): void {
  const { SkillPreSetIdx, skillPresetPlan } = SkillManager.getInstance();
  const { name, skillQuicks = [] } = skillPresetPlan.get(SkillPreSetIdx) ?? {};
  const go = () => use(button, RECOMMENDED, rowId);
  if (!skillQuicks.some(({ skillId }) => skillId)) go();
  else
    PopManager.showPop(
      `This replaces your set “${name}”, its skills and its talent page. To keep it, switch to another set first.`,
      go,
      null,
      { okStr: 'Replace' },
    );
}

export const switchTo = (button: Asker, index: number): void => use(button, OWN, index);

/** All who show the name hear of it, also when the old one stays. */
export function renameSet(index: number, name: string): void {
  const tell = () => EventCenter.instance.emit(EventType.PRESET_NAME_CHANGED);
  const plan = SkillManager.getInstance().skillPresetPlan.get(index);
  if (!plan || !name.trim() || name === plan.name) {
    tell();
    return;
  }
  const keep = ({ strValue }: AnswerBody<198>) => {
    plan.name = strValue;
    tell();
  };
  ask(anybody, MsgId.C2S_198, { intValue: index, strValue: name }, keep, tell, tell);
}
